#pragma once
// The infinite dungeon's floors and rewards.
#include "core/records/MasterRows.h"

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
