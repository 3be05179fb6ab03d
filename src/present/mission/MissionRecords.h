#pragma once
#include "core/records/ITabData.h"
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix::Mission {

struct TMissionFields {
  int32_t m_mission_id = 0;
  std::string title;
  int32_t clear_category = 0;  // by which a reward is asked for
  int32_t param = 0;           // the progress so far
  bool get_flg = false;        // the reward has been received
  bool clear_flg = false;
  int32_t clear_num = 0;
  int32_t m_item_id = 0;
  int32_t num = 0;
  std::string link;  // where the player can go on with it; empty for nowhere
};

struct TMission : TMissionFields, Data::ITabData {
  using Parts = RecordParts<TMissionFields>;

  std::string getId() const override { return std::to_string(m_mission_id); }
  bool IsWaiting() const { return clear_flg && !get_flg; }
  bool IsReceived() const { return clear_flg && get_flg; }
};

struct TMissionDaily : TMission {};

struct TMissionLevel {
  int32_t lv = 0;
};
struct TMissionTotal : TMission, TMissionLevel {
  using Parts = RecordParts<TMissionFields, TMissionLevel>;
};

struct MissionsResponse {
  std::vector<TMissionDaily> t_mission_daily_array;
  std::vector<TMissionTotal> t_mission_total_array;
  bool clan_flg = false;
};

struct RecieveRequest {  // sic, as the next ones
  int32_t clearCategory = 0;
};

struct DailyRecieveResponse {
  std::string message;
  std::vector<TMissionDaily> t_mission_daily_array;
  std::vector<Data::T_Item> t_item_array;
  std::vector<Data::T_Unit> t_unit_array;
};

struct TotalRecieveResponse {
  std::string message;
  std::vector<TMissionTotal> t_mission_total_array;
  std::vector<Data::T_Item> t_item_array;
  std::vector<Data::T_Unit> t_unit_array;
};

}  // namespace Tessmoor::Rix::Mission
