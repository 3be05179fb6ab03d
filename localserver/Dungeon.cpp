// The infinite dungeon: a floor opens with the one above it, and each of its stages sends a present once a month.
#include "localserver/Master.h"
#include "localserver/Players.h"
#include "localserver/QuestKinds.h"
#include "localserver/Server.h"
#include "quest/infinity/InfinityRecords.h"

namespace LocalServer {
namespace {

using namespace Quest::Infinity;
using Episode = Data::M_quest_episode;
namespace Item = RixDef::Item;

constexpr int32_t kChapter = 4001, kOpeningStory = 4001001;

void NeedDungeon(Owner owner) {
  // Comes before the check, so the calls and the quest rules that use this function begin with the
  // period brought up to date.
  KeepPeriod(owner);
  if (!IsOpen(owner.account, Data::LiberationType::QuestInfinite)) {
    throw Answer::Refuse("無限ダンジョンはまだ解放されていません");
  }
}

/// More with each floor; gems at its end.
Goods RewardOf(const State& state, const StageRow& stage) {
  const Episode& floor = Master<Episode>(state).At(stage.m_quest_episode_id);
  // The last stage is tested first, so it gives gems even where it is also the first. On floor 3
  // it gives 50 * 3 = 150, stage 1 gives 9000 mana, and the stages between give 3 skip items each.
  if (stage.id == floor.last_m_quest_stage_id) return Items(state, Item::kDiaFreeID, 50 * floor.no);
  return stage.no == 1 ? Items(state, Item::kManaID, 3000 * floor.no) : Items(state, Item::kQuestSkipID, floor.no);
}

Answer GetDungeonTop(Call& call) {
  NeedDungeon(call);
  QuestInfinityData top{.questEpisodeList = EpisodesOf(call.state, kChapter), .endDate = EndOfMonthText(call.state)};
  // Locked floors are left out here, while the list of rewards shows them all.
  std::erase_if(top.questEpisodeList, [&](const Episode& floor) { return !IsReached(call, floor); });
  if (!IsOpen(*call.account, Data::LiberationType::QuestInfiniteStory)) top.storyId = kOpeningStory;
  return Answer::Of(top);
}

Answer GetDungeonStages(Call& call) {
  NeedDungeon(call);
  const Episode& floor = NeedEpisode(call.state, call.Need<Quest::Stage::RequestQuestInfinityData>().mQuestEpisodeId,
                                     Quest::QuestMapKind::Infinite);
  // The floor comes from the request, so one that the top screen didn't list can still be asked
  // for and must be refused here.
  if (!IsReached(call, floor)) return Answer::Refuse("この層はまだ解放されていません");
  return Answer::Of(Quest::Stage::StageList{ListStages(call, floor.id)});
}

Answer GetDungeonRewards(Call& call) {
  // No NeedDungeon here: the rewards can be read before the dungeon opens. The period is still
  // kept first, as the marks for cleared stages depend on it.
  KeepPeriod(call);
  TotalRewardData all;
  for (const Episode& floor : EpisodesOf(call.state, kChapter)) {
    FloorRewardData& page = all.floorRewardDataList.emplace_back(FloorRewardData{Fill("第{0}層", floor.no)});
    for (const StageRow& stage : Master<StageRow>(call.state)) {
      if (stage.m_quest_episode_id != floor.id) continue;
      // The same function fills the present after a clear, so list and present can't differ.
      const Goods goods = RewardOf(call.state, stage);
      page.rewardDataList.push_back(
          {IsCleared(*call.account, stage.id), goods.id, goods.type, goods.num, Fill("「{0}」をクリア", stage.title)});
    }
  }
  return Answer::Of(all);
}

}  // namespace

KindRules DungeonRules() {
  return {.check = [](Owner owner, const StageRow&) { NeedDungeon(owner); },
          .onClear =
              [](Owner owner, const StageRow& stage, bool isFirst, Changes&) {
                // Repeated clears send nothing.
                if (isFirst) SendPresent(owner, RewardOf(owner.state, stage), "無限ダンジョンの報酬です");
              }};
}

void AddDungeon(Server& server) {
  server.Add("questInfinity/getTopData", Access::Player, GetDungeonTop);
  server.Add("questInfinity/getQuestStageData", Access::Player, GetDungeonStages);
  server.Add("questInfinity/getRewardList", Access::Player, GetDungeonRewards);
}

}  // namespace LocalServer
