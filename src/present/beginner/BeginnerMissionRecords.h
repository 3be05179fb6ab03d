#pragma once
// The calls of the guide for new players.
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix::BeginnerMission {

struct BeginnerMissionRewardData {
  int32_t m_item_id = 0;
  int32_t m_item_type = 0;  // RixDef::Item
  int32_t num = 0;
};

struct BeginnerMissionData {
  enum class MissionState : int32_t { NotClear, Clear, Compleate };  // sic; Clear: the reward waits

  int32_t id = 0;
  int32_t sort = 0;
  std::string title;
  std::string objective;
  int64_t m_chara_id = 0;  // who speaks for the mission
  std::string chara_name;
  std::string chara_talk;
  std::string link;  // the scene where it is done
  int32_t m_story_id = 0;
  bool is_open = false;
  int32_t state = 0;
  std::vector<BeginnerMissionRewardData> rewards;

  MissionState GetState() const { return MissionState(state); }
  bool IsOver() const { return GetState() == MissionState::Compleate; }
};

struct GetBeginnerMissionDataResponse {
  std::vector<BeginnerMissionData> beginnerMissionData;
  bool read_story = false;
  int32_t first_m_story_id = 0;
  int32_t all_clear_m_story_id = 0;
  int64_t all_clear_m_chara_id = 0;
  std::string all_clear_chara_name;
  std::string all_clear_chara_talk;
};

struct ReceiveRewardRequest {
  int32_t m_beginner_mission_id = 0;
};

struct ReceiveRewardRequestResponse {
  std::vector<BeginnerMissionData> beginner_mission_data_array;
  std::vector<Data::T_Arms> t_arms_array;
  std::vector<Data::T_Item> t_item_array;
};

}  // namespace Tessmoor::Rix::BeginnerMission
