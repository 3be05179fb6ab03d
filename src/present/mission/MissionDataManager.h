#pragma once
#include "base/SingletonComponent.h"
#include "core/records/PlayerRecords.h"
#include "present/mission/MissionRecords.h"

namespace Tessmoor::Rix::Mission {

/// The missions as the server last told them: cleared ones first, then by their ids. Each answer replaces a whole list.
/// The calls give none when they fail; the player has been told then.
class MissionDataManager : public SingletonComponent<MissionDataManager> {
 public:
  struct GetData {
    using Response = MissionsResponse;
    static Task<bool> WWW();
  };
  using RecieveRequest = Rix::Mission::RecieveRequest;
  struct DailyRecieve {
    using Request = RecieveRequest;
    using Response = DailyRecieveResponse;
    static Task<std::optional<Response>> WWW(Request request);
  };
  struct TotalRecieve {
    using Request = RecieveRequest;
    using Response = TotalRecieveResponse;
    static Task<std::optional<Response>> WWW(Request request);
  };

  std::vector<TMissionDaily> tMissionDailyList;
  std::vector<TMissionTotal> tMissionTotalList;
  bool m_ClanFlg = false;  // the player is in a clan
};

}  // namespace Tessmoor::Rix::Mission
