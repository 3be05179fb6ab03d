#pragma once
// How far each player has come in the quests of every kind. Stages open one after another: within their episode, and in
// the story, the dungeon and the tower also from one episode to the next. A few wait for a stage elsewhere besides.
#include "core/definitions/RixDef.h"
#include "core/records/MasterRows.h"
#include "localserver/Goods.h"
#include "quest/stage/StageRecords.h"

namespace LocalServer {

using StageRow = Data::M_quest_stage;
using StageMissions = std::array<bool, 3>;

/// The three missions of every battle stage.
inline constexpr std::array<const char*, 3> kMissionTitles = {"クエストをクリア", "誰も倒されずにクリア",
                                                              "敵をすべて倒してクリア"};
/// What a stage without a battle gives once.
inline constexpr Goods kStoryReward{RixDef::Item::kTypeDiaFree, RixDef::Item::kDiaFreeID, 10};
/// None where the stage has no such mission; they count from 0.
std::optional<Goods> MissionReward(const StageRow& stage, size_t mission);

// --- asking ---

/// With zero counts for a stage that was never tried.
Quest::TQuestStage RecordOf(Owner owner, const StageRow& stage);
bool IsCleared(const PlayerAccount& account, int32_t stageId);
/// The stage before it has been cleared, or there is none, and so has what it waits for elsewhere.
bool IsReached(Owner owner, const StageRow& stage);
/// An episode is reached with its first stage and cleared with its last.
bool IsReached(Owner owner, const Data::M_quest_episode& episode);
inline bool IsCleared(const PlayerAccount& account, const Data::M_quest_episode& episode) {
  return IsCleared(account, episode.last_m_quest_stage_id);
}
/// Ends the request with a refusal unless the stage is reached, the player's level is enough, the day has a clear left
/// and its kind's rules agree.
void NeedPlayable(Owner owner, const StageRow& stage);

/// Clears since 05:00 in an episode or a chapter, by its id. An episode allows its stages' `clear_limit_count`.
int32_t ClearsToday(Owner owner, int32_t episodeOrChapterId);
void ResetClearsToday(Owner owner, int32_t episodeOrChapterId);
/// For a stage with a limit: with what a campaign adds today.
int32_t DailyLimit(const State& state, const StageRow& stage);
int32_t ClearsLeft(Owner owner, const StageRow& stage);

/// The stages of an episode as a stage list shows them: those that are reached, or all with locks on the others.
enum class Listed { Reached, All };
std::vector<Quest::Stage::Stage> ListStages(Owner owner, int32_t episodeId, Listed which = Listed::Reached);
/// Who waits in a stage and what they may drop.
void AddEnemiesAndDrops(const State& state, const StageRow& stage, Quest::StageInfo& info);

// --- playing ---

/// The dungeon and the tower begin anew each month, with their rewards. Call it before telling of either.
void KeepPeriod(Owner owner);
void RecordTry(Owner owner, const StageRow& stage);

struct StageClear {
  bool isFirst = false;
  StageMissions doneBefore{}, doneNow{};  // `doneNow`: for the first time, and paid
  std::array<Goods, 3> paid;
  std::string backSceneName;
  bool isNewStageOpen = false;
};
/// Counts the clear, pays the missions that are new, opens what follows and tells the player's missions.
StageClear RecordClear(Owner owner, const StageRow& stage, StageMissions achieved, Changes& changes);
/// The way back to the stage's list when nothing has opened.
std::string BackSceneOf(const State& state, const StageRow& stage);
/// The same after a battle: to the dungeon's gate when the month has closed the stage meanwhile.
std::string WayBackFrom(Owner owner, const StageRow& stage);
/// For starting points: cleared, and nothing is paid or told.
void SetCleared(PlayerAccount& account, int32_t stageId, bool withMissions = true);
/// Opens the features that the player's level and progress allow. Call it after a rise in level.
void OpenWhatIsDue(Owner owner);

/// What a kind of quest adds; `RulesOf` in Progress.cpp has the table.
struct KindRules {
  /// Throws `Answer::Refuse` when the stage can't be played now.
  void (*check)(Owner, const StageRow&) = nullptr;
  /// After the clear is recorded.
  void (*onClear)(Owner, const StageRow&, bool isFirst, Changes&) = nullptr;
  /// What a campaign adds to today's limit.
  int32_t (*moreClears)(const State&, const StageRow&) = nullptr;
};

}  // namespace LocalServer
