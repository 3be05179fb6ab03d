#pragma once
// An event whose floors are episodes.
#include "core/records/ExchangeRecords.h"
#include "core/records/MasterRows.h"

namespace Tessmoor::Rix::Quest::Tower {

struct EventTowerRewardData {
  std::string label_text;
  int32_t m_item_type = 0;
  int32_t m_item_id = 0;
  int32_t m_item_num = 0;
  std::string reward_condition;
  bool is_clear = false;
};

struct EventTowerData {
  int32_t today_challenge_count = 0;  // used
  Data::M_event m_event;
  std::vector<Data::M_quest_episode> m_quest_episodes;
  std::vector<int32_t> open_episode_ids;
  std::vector<EventTowerRewardData> reward_data;

  bool IsMaxChallengeCount() const { return today_challenge_count >= m_event.daily_max_challenge_count; }
};

struct EventDataRequest {
  int32_t m_event_id = 0;
};

struct RecoverChallengeCountRequest {
  int32_t m_event_id = 0;
  bool is_dia = false;  // paid with gems, not with the event's item
};

}  // namespace Tessmoor::Rix::Quest::Tower
