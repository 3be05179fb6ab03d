#pragma once
#include "base/OrderedMap.h"
#include "base/SingletonComponent.h"
#include "core/player/PlayerItem.h"
#include "core/player/PlayerUnit.h"
#include "core/player/SortFilterUtility.h"

namespace Tessmoor::Rix {

/// What the player owns, as the server last told it. Screens wait for `GetCommonData`; rows that come with later
/// answers are merged in. Lists come in the order in which the server sent them.
///
/// Units know the arms that they wear as long as both are here. A merge replaces the objects of its rows: fetch a unit
/// anew instead of keeping it.
class DataManager : public SingletonComponent<DataManager> {
 public:
  using DataType = Data::DataType;
  using UnitPtr = std::shared_ptr<Data::PlayerUnit>;
  using ItemPtr = std::shared_ptr<Data::PlayerItem>;
  using ArmsPtr = std::shared_ptr<Data::ArmsData>;
  using PartyDic = OrderedMap<int32_t, Data::TParty>;  // by number
  using PartyDicDic = OrderedMap<RixDef::Party::Kind, PartyDic>;

  /// Players by their public numbers. None when the request failed; the player has been told then.
  struct Search : Data::Search {
    static Task<std::optional<std::vector<Data::Player>>> WWW(Request req);
  };

  void OnCreate() override { BecomeInstance(); }
  void ReleaseAll();

  /// Fetches what is missing, the master tables too. False when that failed; the player has been told then.
  Task<bool> GetCommonData();
  Task<> DownloadArmsCapacity();
  Task<bool> DownloadUserTable(std::vector<DataType> dataType);

  // Units.
  void SetupUnitData(const std::vector<Data::T_Unit>& rows);
  void InsertOrUpdateUnitData(const std::vector<Data::T_Unit>& rows);
  std::vector<UnitPtr> GetAllPlayerUnit() const { return ValuesOf(m_PlayerUnitDic); }
  /// Throws for an id that the player doesn't have.
  UnitPtr GetPlayerUnit(const std::string& tUnitId) const { return m_PlayerUnitDic.at(tUnitId); }
  bool ContainsKeyPlayerUnit(const std::string& tUnitId) const { return m_PlayerUnitDic.contains(tUnitId); }
  /// The first that fits, or null.
  UnitPtr GetPlayerUnitByMUnitId(int64_t mUnitId) const;
  UnitPtr GetPlayerUnitByMCharaId(int64_t mCharaId) const;
  bool IsHaveUnitByMCharaIds(const std::vector<int64_t>& mCharaIds) const;
  std::vector<std::string> GetSortAndFilterTUnitIdList(SortFilterUtility::SortType sortType,
                                                       SortFilterUtility::SortOrder sortOrder,
                                                       SortFilterUtility::UnitFilterFlag filterFlag) const;

  // Items. Rows tell how many there are, not how many more.
  void SetupItemData(const std::vector<Data::T_Item>& rows);
  void InsertOrUpdateItemData(const std::vector<Data::T_Item>& rows);
  std::vector<ItemPtr> GetAllItem() const { return ValuesOf(m_PlayerItemDic); }
  /// An item that the player never had is entered with a count of 0.
  ItemPtr GetItem(int32_t mItemId);
  bool ExsistItem(int32_t mItemId) const { return m_PlayerItemDic.contains(mItemId); }  // sic
  std::vector<ItemPtr> GetPlayerItemByItemType(const std::vector<int32_t>& itemTypes) const;
  /// Both throw for an item that isn't entered, and keep to no bounds.
  void IncreaseItem(int32_t mItemId, int32_t increaseNum) { m_PlayerItemDic.at(mItemId)->Increase(increaseNum); }
  void ConsumptionItem(int32_t mItemId, int32_t consumptionNum) {
    m_PlayerItemDic.at(mItemId)->Consumption(consumptionNum);
  }

  // Arms.
  void SetupArmsData(const std::vector<Data::T_Arms>& rows);
  void InsertOrUpdateArmsData(const std::vector<Data::T_Arms>& rows);
  void DeleteArmsData(const std::vector<std::string>& tArmsId);
  std::vector<ArmsPtr> GetAllArmsData() const { return ValuesOf(m_PlayerArmsDic); }
  /// Throws for an id that the player doesn't have.
  ArmsPtr GetArmsData(const std::string& tArmsId) const { return m_PlayerArmsDic.at(tArmsId); }
  int32_t HaveArmsCount() const { return int32_t(m_PlayerArmsDic.size()); }
  /// Applies a change that the server has accepted. An empty `tArmsId` takes the slot's arms off.
  void EquipArms(const std::string& tUnitId, int32_t equipmentType, const std::string& tArmsId);
  /// Puts all worn arms into the slots of their units, and empties the others.
  void AssociateEquipArms();
  static std::vector<std::string> GetSortAndFilterTArmsIdList(const std::vector<ArmsPtr>& armsDataArray,
                                                              SortFilterUtility::SortType sortType,
                                                              SortFilterUtility::SortOrder sortOrder,
                                                              SortFilterUtility::ArmsFilterFlag filterFlag);

  // The box for the arms.
  int32_t ArmsCapacity() const { return m_ArmsCapacity.Capacity; }
  int32_t MaxArmsCapacity() const { return m_ArmsCapacity.MaxCapacity; }
  int32_t ArmsExtensionCost() const { return m_ArmsCapacity.ExtensionCost; }
  int32_t ArmsExtensionCapacityNum() const { return m_ArmsCapacity.ExtensionCapacityNum; }
  bool CanExtensionCapacity() const { return ArmsCapacity() < MaxArmsCapacity(); }

  // Parties. Once they are loaded, each kind has a list.
  void SetupPartyData(const std::vector<Data::TParty>& rows);
  const PartyDicDic& GetPartyDataDicDic() const { return m_PlayerPartyDicDic; }
  void UpdatePartyData(PartyDicDic parties) { m_PlayerPartyDicDic = std::move(parties); }
  /// Takes over the places that both have, or the whole party when it is new.
  void UpdateUserPartyDic(const Data::TParty& tParty);

  // Kept on the device only.
  Data::PlayerNative GetPlayerNative();
  /// The player has looked at the units.
  void UnitRead();

 private:
  template <class K, class V>
  static std::vector<V> ValuesOf(const OrderedMap<K, V>& map) {
    std::vector<V> values;
    for (const auto& [key, value] : map) values.push_back(value);
    return values;
  }
  void LinkArms();

  OrderedMap<std::string, UnitPtr> m_PlayerUnitDic;
  OrderedMap<int32_t, ItemPtr> m_PlayerItemDic;
  OrderedMap<std::string, ArmsPtr> m_PlayerArmsDic;
  PartyDicDic m_PlayerPartyDicDic;
  Data::ArmsCapacity m_ArmsCapacity;
  bool m_IsItemSetup = false;
  bool m_IsUnitSetup = false;
  bool m_IsArmsSetup = false;
  bool m_IsArmsCapacitySetup = false;
  bool m_IsPartySetup = false;
  bool m_IsFetching = false;
};

}  // namespace Tessmoor::Rix
