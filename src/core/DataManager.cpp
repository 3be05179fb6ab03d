/*
 * Keeps items and arms in two maps that each server list replaces whole.
 */
#include "core/DataManager.h"

namespace Tessmoor::Rix {

void DataManager::ReleaseAll() {
  m_PlayerItemDic.clear();
  m_PlayerArmsDic.clear();
}

void DataManager::SetupItemData(const std::vector<Data::T_Item>& rows) {
  // Items missing from the new rows are forgotten; pointers handed out earlier keep their old
  // objects.
  m_PlayerItemDic.clear();
  for (const Data::T_Item& row : rows) GetItem(row.m_item_id)->Init(row);
}

DataManager::ItemPtr DataManager::GetItem(int32_t mItemId) {
  ItemPtr& item = m_PlayerItemDic[mItemId];
  if (!item) {
    item = std::make_shared<Data::PlayerItem>();
    item->Init(mItemId, 0);
  }
  return item;
}

void DataManager::SetupArmsData(const std::vector<Data::T_Arms>& rows) {
  m_PlayerArmsDic.clear();
  // If an id comes twice, the later row wins.
  for (const Data::T_Arms& row : rows) m_PlayerArmsDic[row.id] = Data::ArmsData::Make(row);
}

}  // namespace Tessmoor::Rix
