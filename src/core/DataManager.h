#pragma once
#include "app/SingletonComponent.h"
#include "core/OrderedMap.h"
#include "core/PlayerItem.h"
#include "core/UnitRecords.h"

namespace Tessmoor::Rix {

/// What the player owns, as the server last told it.
class DataManager : public SingletonComponent<DataManager> {
 public:
  using ItemPtr = std::shared_ptr<Data::PlayerItem>;
  using ArmsPtr = std::shared_ptr<Data::ArmsData>;

  void OnCreate() override { BecomeInstance(); }
  void ReleaseAll();
  Task<> GetCommonData() { return {}; }

  // Items.
  void SetupItemData(const std::vector<Data::T_Item>& rows);
  /// An item that the player never had is entered with a count of 0.
  ItemPtr GetItem(int32_t mItemId);

  // Arms.
  void SetupArmsData(const std::vector<Data::T_Arms>& rows);
  /// Throws for an id that the player doesn't have.
  ArmsPtr GetArmsData(const std::string& tArmsId) const { return m_PlayerArmsDic.at(tArmsId); }
  int32_t HaveArmsCount() const { return int32_t(m_PlayerArmsDic.size()); }
  int32_t ArmsCapacity() const { return m_ArmsCapacity; }

 private:
  OrderedMap<int32_t, ItemPtr> m_PlayerItemDic;
  OrderedMap<std::string, ArmsPtr> m_PlayerArmsDic;
  int32_t m_ArmsCapacity = 0;
};

}  // namespace Tessmoor::Rix
