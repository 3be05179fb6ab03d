#pragma once
// The infinite dungeon's floors and rewards.
#include "base/Codec.h"
#include "core/records/MasterRows.h"
#include "quest/stage/StageRecords.h"

namespace Tessmoor::Rix::Quest {

// The whole dungeon in one record. No call sends it at present.

struct InfiniteQuestData {
  int32_t id = 0;
  std::string title;
  std::string description;
  std::vector<Data::M_quest_stage> stages;
};

struct InfiniteRewardFields {
  int32_t tabIdx = 0;
};
struct InfiniteRewardData : StageReward, InfiniteRewardFields {
  using Parts = RecordParts<StageReward, InfiniteRewardFields>;
};

struct InfiniteData {
  std::vector<InfiniteQuestData> quests;
  std::vector<InfiniteRewardData> rewards;
};

}  // namespace Tessmoor::Rix::Quest

namespace Tessmoor::Rix::Quest::Infinity {

struct QuestInfinityData {
  int32_t storyId = 0;                                  // plays at once; below 1: none
  std::vector<Data::M_quest_episode> questEpisodeList;  // the floors that are open
  std::string endDate;
};

struct RewardData {
  bool is_complete = false;
  int32_t m_item_id = 0;
  int32_t m_item_type = 0;
  int32_t num = 0;
  std::string message;
};

struct FloorRewardData {
  std::string floor;
  std::vector<RewardData> rewardDataList;
};

struct TotalRewardData {
  std::vector<FloorRewardData> floorRewardDataList;
};

}  // namespace Tessmoor::Rix::Quest::Infinity
