#pragma once
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix::Data {

/// How many of an item the player has.
struct PlayerItem {
  int32_t m_MItemType = 0;  // 0 when only the master table knows it
  int32_t m_MItemId = 0;
  int32_t m_Num = 0;

  int32_t MItemType() const { return m_MItemType; }
  int32_t MItemId() const { return m_MItemId; }
  int32_t Num() const { return m_Num; }

  void Init(const T_Item& tItem) { Init(tItem.m_item_id, tItem.num); }
  void Init(int32_t mItemType, int32_t mItemId, int32_t num) {
    m_MItemType = mItemType;
    Init(mItemId, num);
  }
  void Init(int32_t mItemId, int32_t num) {
    m_MItemId = mItemId;
    m_Num = num;
  }

  int32_t GetItemType() const;
  void Increase(int32_t num) { m_Num += num; }
  /// Without a lower bound.
  void Consumption(int32_t num) { m_Num -= num; }
};

}  // namespace Tessmoor::Rix::Data
