/*
 * Fetches the player's tables from the server and turns their rows into shared objects kept by id.
 * `GetCommonData` reads the setup flags to see what is missing and leaves it to
 * `DownloadUserTable`, which hands each table that came with rows to its setup method. Units and
 * arms arrive separately, so changes to either set end in `LinkArms`, which joins them once both
 * are loaded. `EquipArms` instead changes just the slots concerned. The `PlayerNative` record
 * takes no part in this: it is read from and written to the device's storage.
 */
#include "core/player/DataManager.h"

#include "app/Waiting.h"
#include "core/master/MasterDataManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "storage/SaveDataManager.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix {
using namespace Data;

void DataManager::ReleaseAll() {
  m_PlayerUnitDic.clear();
  m_PlayerItemDic.clear();
  m_PlayerArmsDic.clear();
  m_PlayerPartyDicDic.clear();
  // The capacity numbers themselves stay readable; clearing their flag is what makes the next
  // `GetCommonData` fetch them again.
  m_IsItemSetup = m_IsUnitSetup = m_IsArmsSetup = m_IsArmsCapacitySetup = m_IsPartySetup = false;
}

// --- fetching -------------------------------------------------------------------------------------------------------

Task<bool> DataManager::GetCommonData() {
  // Screens and the header ask at the same time: the second finds what the first has fetched.
  co_await While([this] { return m_IsFetching; });
  // Nothing may suspend between the end of the wait and this line, or two callers could both get
  // past it and fetch the same tables.
  m_IsFetching = true;
  // Clears the flag on each way out, the early return and exceptions included. A flag left set
  // would keep all later callers waiting.
  Guard fetching([this] { m_IsFetching = false; });

  MasterDataManager& tables = *MasterDataManager::Instance();
  if (!tables.IsLoaded() && !co_await tables.LoadMasterAll()) co_return false;  // units and arms are built from them

  std::vector<DataType> missing;
  if (!m_IsItemSetup) missing.push_back(DataType::ItemData);
  if (!m_IsUnitSetup) missing.push_back(DataType::UnitData);
  if (!m_IsArmsSetup) missing.push_back(DataType::ArmsData);
  if (!m_IsArmsCapacitySetup) missing.push_back(DataType::ArmsCapacity);
  if (!m_IsPartySetup) missing.push_back(DataType::PartyData);
  // One request covers all missing tables. With nothing missing the answer is true without any
  // request.
  co_return missing.empty() || co_await DownloadUserTable(std::move(missing));
}

Task<> DataManager::DownloadArmsCapacity() {
  // Cleared before the request, so that after a failure the next `GetCommonData` tries again. The
  // old numbers can still be read meanwhile.
  m_IsArmsCapacitySetup = false;
  co_await DownloadUserTable({DataType::ArmsCapacity});
}

Task<bool> DataManager::DownloadUserTable(std::vector<DataType> dataType) {
  CommonDataRequest request;
  for (DataType type : dataType) request.tables.emplace_back(Name(type));
  const auto data = co_await FetchByPost<CommonData>(Url::User::GetCommonDataUrl, request);
  if (!data) co_return false;

  // A table that is absent or empty changes neither the data nor its flag. An empty item table
  // thus leaves `m_IsItemSetup` as it was, and if that is false, the next `GetCommonData` asks
  // again. Arms are the exception below.
  const auto hasRows = [](const auto& rows) { return rows && !rows->empty(); };
  if (hasRows(data->tItem)) SetupItemData(*data->tItem);
  if (hasRows(data->tUnit)) SetupUnitData(*data->tUnit);
  if (hasRows(data->tArms)) {
    SetupArmsData(*data->tArms);
  } else if (std::ranges::count(dataType, DataType::ArmsData) && !m_IsArmsSetup) {
    // Counts as loaded only if arms were asked for in this request; an answer about other tables
    // says nothing about the box. Without the flag `LinkArms` would go on doing nothing and
    // `GetCommonData` would ask each time.
    m_IsArmsSetup = true;  // an empty box
  }
  if (data->ArmsCapacity) {
    m_ArmsCapacity = *data->ArmsCapacity;
    m_IsArmsCapacitySetup = true;
  }
  if (hasRows(data->tParty)) SetupPartyData(*data->tParty);
  co_return true;
}

Task<std::optional<std::vector<Player>>> DataManager::Search::WWW(Request req) {
  auto con = Connection::Make(Url::User::Search);
  con->SetSendData(req);
  auto answer = co_await CallServer<Response>(con, LoadingParam());
  if (!answer) co_return std::nullopt;
  co_return std::move(answer->Player);
}

// --- units ----------------------------------------------------------------------------------------------------------

static DataManager::UnitPtr MakeUnit(const T_Unit& row) {
  auto unit = std::make_shared<PlayerUnit>();
  // The unit gets a copy of the row for itself, because `DoEvolve` and `DoClassChange` write to
  // it. This also looks up the master rows, which `UpdateItem` needs.
  unit->SetupData(std::make_shared<T_Unit>(row));
  unit->UpdateItem();
  return unit;
}

void DataManager::SetupUnitData(const std::vector<T_Unit>& rows) {
  m_IsUnitSetup = false;
  m_PlayerUnitDic.clear();
  for (const T_Unit& row : rows) m_PlayerUnitDic[row.id] = MakeUnit(row);
  m_IsUnitSetup = true;
  // The new objects wear nothing yet. On a first load the arms are still missing and this does
  // nothing; `SetupArmsData` makes the link then.
  LinkArms();
}

// Leaves `m_IsUnitSetup` alone: a few merged rows don't stand for the whole table, which is still
// fetched if it was missing. The replaced units have empty slots, hence the new link.
void DataManager::InsertOrUpdateUnitData(const std::vector<T_Unit>& rows) {
  for (const T_Unit& row : rows) m_PlayerUnitDic[row.id] = MakeUnit(row);
  LinkArms();
}

static DataManager::UnitPtr FirstWith(const std::vector<DataManager::UnitPtr>& units, int64_t UnitFields::* field,
                                      int64_t value) {
  // Scans in the map's order; the pointer to member lets both look-ups share the loop.
  const auto found = std::ranges::find_if(units, [&](const auto& unit) { return unit.get()->*field == value; });
  return found == units.end() ? nullptr : *found;
}

DataManager::UnitPtr DataManager::GetPlayerUnitByMUnitId(int64_t mUnitId) const {
  return FirstWith(GetAllPlayerUnit(), &UnitFields::mUnitId, mUnitId);
}
DataManager::UnitPtr DataManager::GetPlayerUnitByMCharaId(int64_t mCharaId) const {
  return FirstWith(GetAllPlayerUnit(), &UnitFields::mCharaId, mCharaId);
}
bool DataManager::IsHaveUnitByMCharaIds(const std::vector<int64_t>& mCharaIds) const {
  return std::ranges::any_of(mCharaIds, [this](int64_t id) { return GetPlayerUnitByMCharaId(id) != nullptr; });
}

// --- items ----------------------------------------------------------------------------------------------------------

void DataManager::SetupItemData(const std::vector<T_Item>& rows) {
  m_PlayerItemDic.clear();
  InsertOrUpdateItemData(rows);
  m_IsItemSetup = true;
}

void DataManager::InsertOrUpdateItemData(const std::vector<T_Item>& rows) {
  for (const T_Item& row : rows) {
    auto item = std::make_shared<PlayerItem>();
    item->Init(row);
    m_PlayerItemDic[row.m_item_id] = std::move(item);
  }
}

// Asking is enough to enter the item: from then on `ExsistItem` is true and `GetAllItem` lists it.
// This lets callers read a count without checking first.
DataManager::ItemPtr DataManager::GetItem(int32_t mItemId) {
  if (!ExsistItem(mItemId)) InsertOrUpdateItemData({T_Item{mItemId, 0}});
  return m_PlayerItemDic.at(mItemId);
}

std::vector<DataManager::ItemPtr> DataManager::GetPlayerItemByItemType(const std::vector<int32_t>& itemTypes) const {
  std::vector<ItemPtr> items = GetAllItem();
  std::erase_if(items, [&](const ItemPtr& item) { return !std::ranges::count(itemTypes, item->GetItemType()); });
  return items;
}

// --- arms -----------------------------------------------------------------------------------------------------------

void DataManager::SetupArmsData(const std::vector<T_Arms>& rows) {
  m_PlayerArmsDic.clear();
  // Must come before the rows are entered, since that ends in `LinkArms`, which does nothing while
  // the flag is off.
  m_IsArmsSetup = true;
  InsertOrUpdateArmsData(rows);
}

void DataManager::InsertOrUpdateArmsData(const std::vector<T_Arms>& rows) {
  for (const T_Arms& row : rows) m_PlayerArmsDic[row.id] = ArmsData::Make(row);
  LinkArms();
}

void DataManager::DeleteArmsData(const std::vector<std::string>& tArmsId) {
  // Ids that aren't held are passed over. The link afterwards empties the slots that still point
  // to the erased arms.
  for (const std::string& id : tArmsId) m_PlayerArmsDic.erase(id);
  LinkArms();
}

void DataManager::LinkArms() {
  if (m_IsUnitSetup && m_IsArmsSetup) AssociateEquipArms();
}

// Works in three passes: all slots are emptied so that arms taken off or deleted don't linger,
// then filled from the arms' side, and the parameters are worked out last, once per unit, when
// every slot is final.
void DataManager::AssociateEquipArms() {
  for (const auto& [id, unit] : m_PlayerUnitDic) {
    for (EquipmentType slot : RixDef::Arms::kEquipmentTypeTable) unit->SetArmsData(slot, nullptr);
  }
  for (const auto& [id, arms] : m_PlayerArmsDic) {
    const auto wearer = m_PlayerUnitDic.find(arms->equip_t_unit_id);
    // Arms whose wearer isn't in the map, unworn ones included, stay out of all slots.
    if (wearer != m_PlayerUnitDic.end()) wearer->second->SetArmsData(arms->equipmentType(), arms);
  }
  for (const auto& [id, unit] : m_PlayerUnitDic) unit->CalculateArmsParameter();
}

void DataManager::EquipArms(const std::string& tUnitId, int32_t equipmentType, const std::string& tArmsId) {
  const auto slot = EquipmentType(equipmentType);
  // Both look-ups can throw, so they come before the first change: an unknown id leaves everything
  // as it was.
  const UnitPtr unit = GetPlayerUnit(tUnitId);
  const ArmsPtr arms = tArmsId.empty() ? nullptr : GetArmsData(tArmsId);
  if (const ArmsPtr old = unit->GetArmsData(slot)) {
    old->RemoveArms();
    old->CalculateParameter(0);
  }
  if (arms) {
    // The previous wearer has to be found before `arms->EquipArms` below names the new one. If it
    // is the same unit, its slot is left to the code further down.
    const auto other = m_PlayerUnitDic.find(arms->equip_t_unit_id);
    if (other != m_PlayerUnitDic.end() && other->second != unit) other->second->SetArmsData(slot, nullptr);
    arms->EquipArms(unit->mCharaId, unit->tUnitId);
  }
  // Null arms leave the slot empty, which is how taking off ends.
  unit->SetArmsData(slot, arms);
  unit->CalculateArmsParameter();
}

// --- parties --------------------------------------------------------------------------------------------------------

void DataManager::SetupPartyData(const std::vector<TParty>& rows) {
  using enum RixDef::Party::Kind;
  // Both kinds get an entry even without rows, which is how `UpdateUserPartyDic` tells loaded from
  // not loaded. Rows of another kind are dropped below.
  m_PlayerPartyDicDic = {{Default, {}}, {War, {}}};
  for (const TParty& row : rows) {
    const auto kind = m_PlayerPartyDicDic.find(row.GetKind());
    if (kind != m_PlayerPartyDicDic.end()) kind->second[row.no] = row;
  }
  m_IsPartySetup = true;
}

void DataManager::UpdateUserPartyDic(const TParty& tParty) {
  const auto kind = m_PlayerPartyDicDic.find(tParty.GetKind());
  if (kind == m_PlayerPartyDicDic.end()) return;  // not loaded: the next `GetCommonData` brings it
  const auto known = kind->second.find(tParty.no);
  if (known == kind->second.end()) {
    kind->second[tParty.no] = tParty;
    return;
  }
  // Places are matched by number, not by position, and none are added: if the known party has
  // places 1, 2 and 3 and the new one brings 2 and 5, only 2 changes. The party's other fields
  // keep their values.
  const auto update = [](std::vector<PartyUnit>& places, const std::vector<PartyUnit>& from) {
    for (PartyUnit& place : places) {
      const auto found = std::ranges::find(from, place.no, &PartyUnit::no);
      if (found != from.end()) place = *found;
    }
  };
  update(known->second.main_units, tParty.main_units);
  update(known->second.sub_units, tParty.sub_units);
}

// --- on the device --------------------------------------------------------------------------------------------------

static void Save(const PlayerNative& native) {
  SaveDataManager::Instance()->BinarySave(std::string(PlayerNative::kRequestParamKey), native,
                                          std::string(PlayerNative::kBinaryDir), PlayerNative::kIsBinaryBackup,
                                          PlayerNative::kIsHashName);
}

PlayerNative DataManager::GetPlayerNative() {
  const auto stored = SaveDataManager::Instance()->BinaryLoad<PlayerNative>(
      std::string(PlayerNative::kRequestParamKey), std::string(PlayerNative::kBinaryDir), PlayerNative::kIsHashName);
  if (stored) return *stored;
  // The first call on a device makes the record and stores it at once, so that later calls read
  // the same one.
  const PlayerNative made = PlayerNative::Make();
  Save(made);
  return made;
}

void DataManager::UnitRead() {
  // Loads the whole record and writes it back, so the other fields survive the new time.
  PlayerNative native = GetPlayerNative();
  native.unit_look_time = UnixTime::NowServerUnixTime();
  Save(native);
}

}  // namespace Tessmoor::Rix
