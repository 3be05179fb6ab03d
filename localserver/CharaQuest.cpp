// The characters' quests. One is open while the player owns a unit of its character, in either class.
#include "localserver/Clock.h"
#include "localserver/Master.h"
#include "localserver/QuestKinds.h"
#include "localserver/Server.h"
#include "quest/chara/CharaRecords.h"

namespace LocalServer {
namespace {

// CharaQuestRules grants this many more clears and GetCharaStages announces them, so both read the
// number from here.
constexpr int32_t kCharaCampaignClears = 2;

// Dropping the last three digits gives one id for both classes: 101002 becomes 101000.
int64_t InFirstClass(int64_t mCharaId) { return mCharaId / 1000 * 1000; }

bool IsCharaStage(const StageRow& stage) { return stage.quest_kind == RixDef::Quest::kKindChara; }

void NeedOwned(Owner owner, const StageRow& stage) {
  if (!OwnsChara(owner, stage.m_chara_id)) throw Answer::Refuse("このキャラクターはまだ仲間になっていません");
}

Answer GetQuests(Call& call) {
  std::vector<Quest::Chara::QuestCharaData> quests;
  for (const StageRow& stage : Master<StageRow>(call.state)) {
    if (!IsCharaStage(stage)) continue;
    // A new entry starts when the character changes, so the rows of one character must follow each
    // other among these stages. Otherwise the character would be listed twice.
    if (quests.empty() || quests.back().m_chara_id != stage.m_chara_id) {
      quests.push_back({stage.m_chara_id, OwnsChara(call, stage.m_chara_id)});
    }
    quests.back().stage_state_data.push_back({IsReached(call, stage), IsCleared(*call.account, stage.id)});
  }
  return Answer::Of(quests);
}

Answer GetCharaStages(Call& call) {
  // Stages are searched by the first class's id, so a request for the other class finds the same
  // quest.
  const int64_t mCharaId = InFirstClass(call.Need<Quest::Stage::RequestQuestCharaData>().mCharaId);
  const auto& stages = Master<StageRow>(call.state);
  const auto first = std::ranges::find_if(
      stages, [&](const StageRow& stage) { return IsCharaStage(stage) && stage.m_chara_id == mCharaId; });
  if (first == stages.end()) return Answer::Http(400);
  NeedOwned(call, *first);

  // Both counts are taken from the first stage and shown for the whole quest.
  Quest::Stage::QuestCharaStageData quest{.m_chara_id = mCharaId,
                                          .remaining_count = ClearsLeft(call, *first),
                                          .remaining_count_max = DailyLimit(call.state, *first),
                                          .stage_list = ListStages(call, first->m_quest_episode_id, Listed::All)};
  quest.progress = int32_t(std::ranges::count_if(quest.stage_list, &Quest::Stage::Stage::IsOpen));
  if (HasCharaCampaign(call.state)) {
    quest.quest_chara_campaign_data_arr = {
        {{RixDef::Quest::kCampaignTypeCountUp, kCharaCampaignClears}, EndOfDayText(call.state)}};
  }
  return Answer::Of(quest);
}

}  // namespace

// The highest rarity owned in either class, or 0 without a unit. mCharaId has to be the first
// class's id: 101002 would match nothing here.
int32_t StarsOf(Owner owner, int64_t mCharaId) {
  int32_t stars = 0;
  for (const Data::T_Unit& row : owner.account.units) {
    const Data::M_unit& unit = Master<Data::M_unit>(owner.state).At(row.m_unit_id);
    if (InFirstClass(unit.mCharaId) == mCharaId) stars = std::max(stars, unit.rare);
  }
  return stars;
}

// The weekday is taken at the start of the server's day, so the answer holds until that day is
// over.
bool HasCharaCampaign(const State& state) { return StartOf(Today(state)).DayOfWeek() == 0; }

KindRules CharaQuestRules() {
  return {.check = NeedOwned, .moreClears = [](const State& state, const StageRow&) {
            return HasCharaCampaign(state) ? kCharaCampaignClears : 0;
          }};
}

void AddCharaQuest(Server& server) {
  server.Add("charaQuest/get", Access::Player, GetQuests);
  server.Add("charaQuest/get_detail", Access::Player, GetCharaStages);
}

}  // namespace LocalServer
