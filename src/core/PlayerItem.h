#pragma once
#include "core/ItemUtil.h"

namespace Tessmoor::Rix::Data {

/// How many of one item the player has.
class PlayerItem {
 public:
  void Init(int mItemType, int mItemId, int num) { m_MItemType = mItemType, m_MItemId = mItemId, m_Num = num; }
  int MItemType() const { return m_MItemType; }  // 0: look it up
  int MItemId() const { return m_MItemId; }
  int Num() const { return m_Num; }
  int GetItemType() const { return m_MItemType > 0 ? m_MItemType : ItemUtil::GetItemType(m_MItemId); }

 private:
  int m_MItemType = 0;
  int m_MItemId = 0;
  int m_Num = 0;
};

}  // namespace Tessmoor::Rix::Data
