#pragma once
#include "base/SingletonComponent.h"
#include "war/WarCallRecords.h"

namespace Tessmoor::Rix::War {

/// The opponents on offer, the own war party and the stage. A call that has failed gives false and changes nothing.
class WarEnemyListDataManager : public SingletonComponent<WarEnemyListDataManager> {
 public:
  struct GetData {
    using Request = EnemyListRequest;
    using Response = EnemyListResponse;
    static Task<bool> WWW(Request request);
  };
  struct UpdateEnemyList {
    using Request = UpdateEnemyListRequest;
    using Response = UpdateEnemyListResponse;
    static Task<bool> WWW(Request request);
  };
  struct GetSelfParty {
    using Response = SelfPartyResponse;
    static Task<bool> WWW();
  };

  const EnemyListResponse& GetResponseData() const { return m_Data; }

 private:
  EnemyListResponse m_Data;
};

}  // namespace Tessmoor::Rix::War
