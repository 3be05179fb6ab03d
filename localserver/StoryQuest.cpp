// The story's map and stage lists, and stages that are only read.
#include "base/Record.h"
#include "localserver/Master.h"
#include "localserver/Players.h"
#include "localserver/Progress.h"
#include "localserver/Server.h"
#include "localserver/Story.h"

namespace LocalServer {

// Ids of the chapters whose film has been watched, each listed once through `AddOnce`.
struct WatchedFilms {
  static constexpr char kKeptAs[] = "films";
  std::vector<int32_t> chapters;
};

}  // namespace LocalServer

template struct Tessmoor::Rix::Describes<LocalServer::WatchedFilms>;

namespace LocalServer {
namespace {

using Chapter = Data::M_quest_chapter;
using Episode = Data::M_quest_episode;

// Follows each stage to its episode, that one's chapter and the chapter's map, and keeps those
// whose map was asked for. The result has the order of the stage table and points into it.
std::vector<const StageRow*> StagesOnMaps(Call& call) {
  const auto maps = call.Need<std::vector<int32_t>>();
  std::vector<const StageRow*> stages;
  for (const StageRow& stage : Master<StageRow>(call.state)) {
    const int32_t chapter = Master<Episode>(call.state).At(stage.m_quest_episode_id).m_quest_chapter_id;
    if (std::ranges::count(maps, Master<Chapter>(call.state).At(chapter).m_quest_map_id)) stages.push_back(&stage);
  }
  return stages;
}

void AddOnce(std::vector<int32_t>& ids, int32_t id) {
  if (!std::ranges::count(ids, id)) ids.push_back(id);
}

// Many stages share an episode and a chapter, so those ids go through `AddOnce`; a stage comes up
// only once and is simply appended.
Answer GetMasterList(Call& call) {
  Quest::QuestMasterData all;
  for (const StageRow* stage : StagesOnMaps(call)) {
    AddOnce(all.MQuestChapterId, Master<Episode>(call.state).At(stage->m_quest_episode_id).m_quest_chapter_id);
    AddOnce(all.MQuestEpisodeId, stage->m_quest_episode_id);
    all.MQuestStageId.push_back(stage->id);
  }
  return Answer::Of(all);
}

Answer GetReached(Call& call) {
  Quest::MemberStoryQuestData reached{.played_intermission_array = call.account->kept.Get<WatchedFilms>().chapters};
  for (const StageRow* stage : StagesOnMaps(call)) {
    if (IsReached(call, *stage)) reached.TQuestStage.push_back(RecordOf(call, *stage));
  }
  // Until the first walk is read, the answer names it as the story to tell. `SetRead` ends this,
  // either through "story/read" or at a start.
  if (!HasRead(*call.account, kFirstWalk)) reached.m_story_id = kFirstWalk;
  return Answer::Of(reached);
}

Answer GetStoryStages(Call& call) {
  const Episode* episode =
      Master<Episode>(call.state).Find(call.Need<Quest::Stage::RequestQuestStoryData>().mQuestEpisodeId);
  // An unknown episode or one of another kind is a bad request, while a story episode that isn't
  // reached yet gets a message the player can read.
  if (!episode || episode->quest_kind != RixDef::Quest::kKindStory) return Answer::Http(400);
  if (!IsReached(call, *episode)) return Answer::Refuse("このクエストはまだ解放されていません");
  return Answer::Of(Quest::Stage::StageList{ListStages(call, episode->id)});
}

Answer GetWarStages(Call& call) {
  const auto& episodes = Master<Episode>(call.state);
  const auto field = std::ranges::find(episodes, RixDef::Quest::kKindWar, &Episode::quest_kind);
  // The first episode of the war kind is taken. Without one, stages are listed for episode 0.
  return Answer::Of(Quest::Stage::StageList{ListStages(call, field == episodes.end() ? 0 : field->id)});
}

Answer WatchFilm(Call& call) {
  const int32_t chapter = call.Need<Quest::IntermissionRequest>().m_chapter_id;
  // Only chapters in the master table are noted, so the kept list can't fill up with unknown ids.
  if (!Master<Chapter>(call.state).Find(chapter)) return Answer::Http(400);
  AddOnce(call.account->kept.Get<WatchedFilms>().chapters, chapter);
  return {};
}

Answer PlayStoryStage(Call& call) {
  const StageRow* stage =
      Master<StageRow>(call.state).Find(call.Need<Quest::Stage::StoryOnlyRequest>().m_quest_stage_id);
  // Stages with a battle are turned away here, so they can't be cleared just by reading.
  if (!stage || !stage->is_story_only) return Answer::Http(400);
  // `NeedPlayable` stands before anything is recorded. The try is then recorded ahead of the
  // clear, as for a stage that is tried and won at once.
  NeedPlayable(call, *stage);
  RecordTry(call, *stage);
  Changes none;
  const StageClear clear = RecordClear(call, *stage, {}, none);
  // The answer has no place for changed items.
  if (clear.isFirst) SendPresent(call, kStoryReward, Fill("「{0}」の報酬です", stage->title));
  return Answer::Of(Quest::Stage::StoryOnlyResponse{{clear.backSceneName, clear.isNewStageOpen}});
}

/// Only the story's last battle is left, and what is told after it.
void ClearStory(Owner owner) {
  // Holds the stages from the latest battle on that aren't cleared yet. Each further battle clears
  // what has gathered before it. With reading R and battle B in the order R1 B1 R2 B2 R3, B1
  // clears R1, B2 clears B1 and R2, and B2 and R3 are left. This relies on the table having the
  // story's order.
  std::vector<const StageRow*> left;
  for (const StageRow& stage : Master<StageRow>(owner.state)) {
    if (stage.quest_kind != RixDef::Quest::kKindStory) continue;
    if (!stage.is_story_only) {
      // `std::exchange` empties `left` while the old list is walked, so the battle pushed below
      // begins a new one.
      for (const StageRow* before : std::exchange(left, {})) {
        SetCleared(owner.account, before->id, !before->is_story_only);
      }
    }
    left.push_back(&stage);
    // Films count as watched for the chapters of all story stages, including those left over.
    AddOnce(owner.account.kept.Get<WatchedFilms>().chapters, RecordOf(owner, stage).m_quest_chapter_id);
  }
}

// Clears stages in table order and opens what is due after each one. The test comes first in the
// loop, so it stops right after the stage that opens the dungeon; if the dungeon is open already,
// nothing is cleared.
void ReachDungeon(Owner owner) {
  for (const StageRow& stage : Master<StageRow>(owner.state)) {
    if (IsOpen(owner.account, Data::LiberationType::QuestInfinite)) break;
    SetCleared(owner.account, stage.id, false);
    OpenWhatIsDue(owner);
  }
}

}  // namespace

void AddStoryQuest(Server& server) {
  server.Add("quest/get_master_list", Access::Player, GetMasterList);
  server.Add("quest/get_stage_list", Access::Player, GetReached);
  server.Add("quest/get_stage_detail_list", Access::Player, GetStoryStages);
  server.Add("quest/set_already_read_intermission", Access::Player, WatchFilm);
  server.Add("war/get_stage_list", Access::Player, GetWarStages);
  server.Add("battle/story", Access::Player, PlayStoryStage);
  server.AddStart("dungeon-news", "has just opened the dungeon in the story", "new", ReachDungeon);
  server.AddToStart("veteran", ClearStory);
}

}  // namespace LocalServer
