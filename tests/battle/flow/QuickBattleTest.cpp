// The battle without a window against the one in the game's own scene.
#include "FlowTest.h"
#include "battle/flow/BattleRecords.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "tests/battle/QuickBattle.h"

namespace Tessmoor::Rix::Battle {
namespace {

// Plays each stage twice from the same seed, first without a window on data fetched from the
// server, then on auto in the game's own scene, and compares what Describe tells of the two ends.
// Describe reads whichever battle is current, so the first course is written down while its
// QuickBattle still exists.
TEST_F(FlowTest, OneSeedGivesOneBattleWithAWindowAndWithout) {
  for (int32_t stage : {kEasyStage, 10010302, 10020102, kHardStage}) {
    SCOPED_TRACE(stage);
    auto request = RequestGetBattleInitData::Make();
    request.stage_id = stage;
    request.main_party_no = 1;
    auto con = Connection::Make(Data::Url::Battle::GetInitDataUrl);
    con->SetSendData(request);
    std::shared_ptr<BattleInitData> data;
    con->AddSuccessHandler([&](ResponseStatus, const HttpRequest* http) {
      data = HttpManager::Instance()->Unpack<InitDataResponse>(http->Bytes()).value().battle_init_data;
    });
    ASSERT_TRUE(Run(HttpManager::Instance()->WWW(con)) && data);
    data->Init();
    std::string course;
    {
      QuickBattle battle(*data);
      Random::Seed(7);
      while (battle.TakeTurn()) {
      }
      course = Describe();
    }

    Enter(stage, true);
    HurryTo("the opening", [] { return BattleHand::State() == EState::BattleStart; });
    // Seeded only once the opening is reached, so that random numbers drawn during loading can't
    // shift the sequence.
    Random::Seed(7);
    HurryTo("the result", [&] {
      if (Top() == "PlayStory") TapAt({480, 300});
      return Top() == "Battle" && TheBattle().battleResult != BattleManager::Result::None;
    });
    EXPECT_EQ(Describe(), course);
    Step(10);
    TapResult();
    Settle();
  }
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
