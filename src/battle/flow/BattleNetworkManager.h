#pragma once
#include "base/SingletonComponent.h"
#include "battle/flow/BattleRecords.h"
#include "battle/model/BattleInitData.h"
#include "battle/model/BattleRequest.h"
#include "net/Connection.h"

namespace Tessmoor::Rix::Battle {

/// The battle's calls to the server. Each gives false when it failed: the player has been told then, and nothing of the
/// answer is applied.
class BattleNetworkManager : public SingletonComponent<BattleNetworkManager> {
 public:
  /// The server's initial record; null until it is there.
  const Battle::BattleInitData* BattleInitData() const { return battleInitData.get(); }

  struct GetBattleInitData {
    struct Request {
      std::string url;
      RequestGetBattleInitData request;
    };
    using Response = InitDataResponse;
    static Task<bool> WWW(Request req);
  };

  /// Tells how a battle has ended, and keeps the answer for the result screen.
  struct BattleResult {
    struct Request {
      ResultSendData battleResult;
    };
    using Response = ResultResponse;
    static Task<bool> WWW(Request req);
  };
  /// The same without a fight.
  struct BattleSkip {
    struct Request {
      RequestGetBattleInitData request;
    };
    using Response = BattleResult::Response;
    static Task<bool> WWW(Request req);
  };
  /// For battles of the clan war.
  struct WarResult {
    using Request = BattleResult::Request;
    using Response = WarResultResponse;
    static Task<bool> WWW(Request req);
  };

 private:
  static Task<bool> TakeResult(std::shared_ptr<Connection> con);

  std::shared_ptr<const Battle::BattleInitData> battleInitData;
};

}  // namespace Tessmoor::Rix::Battle
