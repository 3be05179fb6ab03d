// What the local server sends for the sample stages.
#include "FlowTest.h"
#include "battle/flow/BattleNetworkManager.h"
#include "battle/model/BattleException.h"
#include "core/master/MasterDataManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix::Battle {
namespace {

// Fetches the opening data of sample stages from the local server and looks for faults without
// playing them. Check returns the faults as one text, so an empty one means that the stage passed
// and a failed test names what is wrong.
class SampleBattleTest : public FlowTest {
 protected:
  /// The names of what is wrong with the record.
  std::string Check(int32_t stage) {
    auto request = RequestGetBattleInitData::Make();
    request.stage_id = stage;
    request.main_party_no = 1;
    auto con = Connection::Make(Data::Url::Battle::GetInitDataUrl);
    con->SetSendData(request);
    std::optional<BattleNetworkManager::GetBattleInitData::Response> answer;
    con->AddSuccessHandler([&](ResponseStatus, const HttpRequest* http) {
      answer = HttpManager::Instance()->Unpack<BattleNetworkManager::GetBattleInitData::Response>(http->Bytes());
    });

    if (!Run(HttpManager::Instance()->WWW(con)) || !answer) return "no answer";
    BattleInitData& data = *answer->battle_init_data;
    std::string faults;
    // Collects what Init reports instead of stopping at the first fault. The listener refers to a
    // local variable, so it is taken away again before the method returns.
    BattleException::listener = [&](const std::string& report) { faults += report + "; "; };
    data.Init();
    BattleException::listener = nullptr;
    std::set<std::pair<float, float>> cells;
    const auto take = [&](Vec2 pos) {
      // The set refuses a cell it already holds, so units, obstacles and field effects may not
      // share one.
      if (!cells.emplace(pos.x, pos.y).second) faults += Fill("two at {0},{1}; ", int(pos.x), int(pos.y));
    };
    for (const auto& it : data.playerAppearances) take(it.pos);
    for (const auto& it : data.enemyAppearances) take(it.pos);
    for (const auto& it : data.obstacle) take(it.pos);
    for (const auto& it : data.fieldEffects) take(it.pos);
    if (data.GetPlayerMainUnitDic().size() != 5 || data.enemyUnits.size() < 2) faults += "too few units; ";
    return faults;
  }
};

TEST_F(SampleBattleTest, EveryStageHasABattle) {
  std::set<std::pair<int32_t, int32_t>> seen;
  for (const auto& stage : MasterDataManager::Instance()->GetMQuestStageAll()) {
    // Stages with the same background and difficulty count as one, and only the first of them is
    // considered.
    const bool isNew = seen.emplace(stage->battle_background_id, stage->difficulty).second;
    if (stage->is_story_only || !isNew || stage->id == RixDef::Battle::kTutorialStageId) continue;
    EXPECT_EQ(Check(stage->id), "") << stage->id << " " << stage->title;
  }
  EXPECT_GT(seen.size(), 30);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
