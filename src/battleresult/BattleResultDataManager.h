#pragma once
#include "battleresult/ResultData.h"
#include "core/player/PlayerUnit.h"
#include "follow/FollowRecords.h"

namespace Tessmoor::Rix::BattleResult {

/// The stored result, and the party's units before and after the battle: copies, apart from the player's own.
class BattleResultDataManager : public SingletonComponent<BattleResultDataManager> {
 public:
  using UnitPtr = std::shared_ptr<Data::PlayerUnit>;
  /// Both are null for an empty slot.
  struct UnitPair {
    UnitPtr before, after;
  };
  struct Follow {
    using Request = Rix::Follow::FollowRequest;
    /// The callback runs when the server has taken it.
    static Task<> WWW(Request req, std::function<void()> callback);
  };

  BattleResultDataManager();
  ~BattleResultDataManager() override;

  /// False when the tables can't be had; the player has been told.
  Task<bool> Setup();
  static void DeleteResultData();

  /// Null when none is stored.
  const ResultData* resultData() const { return m_ResultData ? &*m_ResultData : nullptr; }
  const OrderedMap<std::string, UnitPair>& units() const { return m_PlayerUnitDic; }
  UnitPair GetUnit(const std::string& tUnitId) const;

  int64_t MvpMCharaId = 0;  // 0: there is none

 private:
  std::optional<ResultData> m_ResultData;
  OrderedMap<std::string, UnitPair> m_PlayerUnitDic;
};

}  // namespace Tessmoor::Rix::BattleResult
