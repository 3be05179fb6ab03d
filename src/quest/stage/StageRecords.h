/*
 * Holds the plain records in which stage lists are asked for and answered. A Stage joins the
 * player's record, an optional lock and the contents of the info dialog; the list screen reads the
 * first two and the dialog the last. Most kinds of quest share one list type, while the character
 * quest has its own with counters and campaigns.
 */
#pragma once
// The stage lists of all kinds of quest, and the calls that fetch them.
#include "quest/QuestRecords.h"

namespace Tessmoor::Rix::Campaign {

struct MCampaignQuest {
  int32_t type = 0;  // RixDef::Quest::kCampaignType...
  int32_t param = 0;
};

struct QuestCharaCampaignData {
  MCampaignQuest m_campaign_quest;
  std::string end_date;
};

}  // namespace Tessmoor::Rix::Campaign

namespace Tessmoor::Rix::Quest {

// A lock that is present but not released closes the stage, and StageNode then shows
// releaseCondition.
struct StageLock {
  bool released = false;
  std::string releaseCondition;
};

struct StageReward {
  int32_t id = 0;
  int32_t type = 0;  // RixDef::Item::kType...
  std::string name;
  std::string description;
  int32_t num = 0;
  int32_t rare = 0;
  std::string rewardCondition;
  bool isComplete = false;
};

struct StageEnemy {
  int64_t mCharaId = 0;
  int32_t rare = 0;
};

struct StageDropItem {
  int32_t id = 0;
  int32_t type = 0;
  std::string name;
  std::string description;
  int32_t num = 0;
  // ShownDrops replaces this with the rarity that ItemUtil finds for the id and type, so the value
  // set here doesn't affect the order.
  int32_t rare = 0;
};

struct StageInfo {
  std::vector<StageReward> stageRewards;
  std::vector<StageEnemy> stageEnemys;  // sic
  std::vector<StageDropItem> stageDropItems;
};

struct StoryOnlyResultData {
  std::string back_scene_name;
  bool is_new_stage_open = false;
};

namespace Stage {

/// One entry of a list.
struct Stage {
  int32_t MQuestStageId = 0;
  // The type is written with Quest:: because the member has the same name and would otherwise hide
  // it.
  std::optional<Quest::TQuestStage> TQuestStage;
  std::optional<StageLock> stageLock;
  StageInfo stageInfo;
  int32_t MBattleFieldSizeId = 0;
  std::vector<int32_t> MBattlePlayerAppearancePosIds;

  bool IsOpen() const { return !stageLock || stageLock->released; }
};

/// From top to bottom; the last one is the newest.
struct StageList {
  std::vector<Stage> stageList;
};
using QuestStoryStageData = StageList;
using QuestEventStageData = StageList;
using QuestGuerrillaStageData = StageList;
using QuestInfinityStageData = StageList;
using QuestWarStageData = StageList;

struct QuestCharaStageData {
  int64_t m_chara_id = 0;
  int32_t progress = 0;  // a place in the list, from 1
  int32_t remaining_count = 0;
  int32_t remaining_count_max = 0;
  std::vector<Stage> stage_list;
  std::vector<Campaign::QuestCharaCampaignData> quest_chara_campaign_data_arr;
};

// The guerrilla and infinity requests are aliases of this struct, not types of their own: a field
// added here appears in all three, and overloads can't tell them apart.
struct RequestQuestStoryData {
  int32_t mQuestEpisodeId = 0;
};
using RequestQuestGuerrillaData = RequestQuestStoryData;
using RequestQuestInfinityData = RequestQuestStoryData;

struct RequestQuestCharaData {
  int64_t mCharaId = 0;
};

struct RequestQuestEventData {
  int32_t m_event_id = 0;
  int32_t m_quest_episode_id = 0;
};

struct StoryOnlyRequest {
  int32_t m_quest_stage_id = 0;
};
struct StoryOnlyResponse {
  StoryOnlyResultData result_data;
};

}  // namespace Stage
}  // namespace Tessmoor::Rix::Quest
