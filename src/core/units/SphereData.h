#pragma once
#include "base/OrderedMap.h"
#include "core/records/UnitRecords.h"

namespace Tessmoor::Rix::Data {

/// A cell of one unit's sphere board. Its totals tell what it takes and gives to open it together with the closed cells
/// on the way to it.
struct SphereData {
  int32_t m_Id = 0;
  int32_t m_No = 0;
  int32_t m_DiaOpen = 0;
  int32_t m_AddType = 0;  // 1 to 6: a stat, 7: the passive skill, 8 to 10: a special or the secret skill
  int32_t m_AddParam = 0;
  int32_t m_NextSphereId = 0;  // below 1 at the end of a path
  int32_t m_UseGil = 0;
  std::vector<UseItem> m_UseItems;
  int32_t m_RequiredRare = 0;
  bool m_OpenFlg = false;  // the unit's rarity suffices
  bool m_OpenConditionFlg = true;
  bool m_CompletedFlg = false;
  std::string m_EffectText;
  Vec3 m_DisplayPos;
  std::vector<int32_t> m_TotalUnopenIdList;  // in the order of opening, this one last
  int32_t m_TotalUseGil = 0;
  std::vector<UseItem> m_TotalUseItemList;
  int32_t m_TotalDiaOpen = 0;
  int32_t m_AddTotalPower = 0;
  int32_t m_AddTotalHp = 0, m_AddTotalPatk = 0, m_AddTotalPdef = 0, m_AddTotalMatk = 0, m_AddTotalMdef = 0;
  int32_t m_AddTotalAgi = 0, m_AddTotalMove = 0;

  /// Opens this cell alone.
  void Release();

  void ResetTotalOpen();
  void AddUnopenIds(const std::vector<int32_t>& ids);
  void AddTotalUseGil(int32_t gil) { m_TotalUseGil += gil; }
  void AddTotalUseItems(const std::vector<UseItem>& items);
  void AddTotalDiaOpen(int32_t dia) { m_TotalDiaOpen += dia; }
  void AddStatusParam(int32_t kind, int32_t amount);
  void AddStatusParamAll(const SphereData& other);

  std::vector<int32_t> TotalUnopenIds() const { return m_TotalUnopenIdList; }
  int32_t TotalOpenCount() const { return int32_t(m_TotalUnopenIdList.size()); }
  int32_t TotalUseGil() const { return m_TotalUseGil; }
  std::vector<UseItem> TotalUseItems() const { return m_TotalUseItemList; }
  int32_t TotalDiaOpen() const { return m_TotalDiaOpen; }
  int32_t AddTotalPower() const { return m_AddTotalPower; }
  int32_t AddTotalHp() const { return m_AddTotalHp; }
  int32_t AddTotalPatk() const { return m_AddTotalPatk; }
  int32_t AddTotalPdef() const { return m_AddTotalPdef; }
  int32_t AddTotalMatk() const { return m_AddTotalMatk; }
  int32_t AddTotalMdef() const { return m_AddTotalMdef; }
  int32_t AddTotalAgi() const { return m_AddTotalAgi; }
  int32_t AddTotalMove() const { return m_AddTotalMove; }

  // Whether the player has what the totals ask for, and whether the cell can be opened with it.
  bool IsGil() const;
  bool IsItem() const;
  bool IsRelease() const { return !m_CompletedFlg && m_OpenFlg && IsGil() && IsItem(); }
  bool IsDia() const;
  bool IsDiaOpen() const { return !m_CompletedFlg && m_OpenFlg && IsDia(); }

 private:
  void CalculatePower();
};

/// The cells of a unit by id, in board order. They don't travel: each side builds them from the master tables.
struct SphereDataDic : OrderedMap<int32_t, std::shared_ptr<SphereData>> {
  using Parts = RecordParts<>;
};

}  // namespace Tessmoor::Rix::Data
