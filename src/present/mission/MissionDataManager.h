#pragma once
#include "base/SingletonComponent.h"
#include "core/records/PlayerRecords.h"
#include "present/mission/TMission.h"

namespace Tessmoor::Rix::Mission {

/// The missions as the server last told them: cleared ones first, then by their ids. Each answer replaces a whole list.
/// The calls give none when they fail; the player has been told then.
class MissionDataManager : public SingletonComponent<MissionDataManager> {
 public:
  struct GetData {
    struct Response {
      std::vector<TMissionDaily> t_mission_daily_array;
      std::vector<TMissionTotal> t_mission_total_array;
      bool clan_flg = false;
    };
    static Task<bool> WWW();
  };
  struct RecieveRequest {  // sic, as the next ones
    int32_t clearCategory = 0;
  };
  struct DailyRecieve {
    using Request = RecieveRequest;
    struct Response {
      std::string message;
      std::vector<TMissionDaily> t_mission_daily_array;
      std::vector<Data::T_Item> t_item_array;
      std::vector<Data::T_Unit> t_unit_array;
    };
    static Task<std::optional<Response>> WWW(Request request);
  };
  struct TotalRecieve {
    using Request = RecieveRequest;
    struct Response {
      std::string message;
      std::vector<TMissionTotal> t_mission_total_array;
      std::vector<Data::T_Item> t_item_array;
      std::vector<Data::T_Unit> t_unit_array;
    };
    static Task<std::optional<Response>> WWW(Request request);
  };

  std::vector<TMissionDaily> tMissionDailyList;
  std::vector<TMissionTotal> tMissionTotalList;
  bool m_ClanFlg = false;  // the player is in a clan
};

}  // namespace Tessmoor::Rix::Mission
