/*
 * Keeps the totals of a sphere board cell and compares them with what the player owns.
 * ResetTotalOpen sets them to zero, and the Add methods then sum up costs and gains. Each method
 * that changes the stat totals ends in CalculatePower, which keeps the power in step with them.
 */
#include "core/units/SphereData.h"

#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"
#include "core/units/UnitUtility.h"

namespace Tessmoor::Rix::Data {
namespace {

// Stat kinds 1 to 6 index this table as kind - 1, so the order matters. Move stands last, beyond
// the reach of AddStatusParam, but is still reset and summed with the others.
constexpr std::array kTotals = {&SphereData::m_AddTotalHp,   &SphereData::m_AddTotalPatk, &SphereData::m_AddTotalPdef,
                                &SphereData::m_AddTotalMatk, &SphereData::m_AddTotalMdef, &SphereData::m_AddTotalAgi,
                                &SphereData::m_AddTotalMove};

}  // namespace

void SphereData::Release() {
  m_CompletedFlg = true;
  // The reset must come before the cell's own gain is added, or it would wipe it out. Costs stay
  // at zero afterwards.
  ResetTotalOpen();
  AddStatusParam(m_AddType, m_AddParam);
}

void SphereData::ResetTotalOpen() {
  m_TotalUnopenIdList.clear();
  m_TotalUseItemList.clear();
  m_TotalUseGil = 0;
  m_TotalDiaOpen = 0;
  for (auto total : kTotals) this->*total = 0;
  CalculatePower();
}

void SphereData::AddUnopenIds(const std::vector<int32_t>& ids) {
  m_TotalUnopenIdList.insert(m_TotalUnopenIdList.end(), ids.begin(), ids.end());
}

void SphereData::AddTotalUseItems(const std::vector<UseItem>& items) {
  for (const UseItem& item : items) {
    // One entry for each item lets IsItem compare the whole need: 3 and 2 of the same item ask for
    // 5, while two entries would both pass with 3.
    auto present = std::ranges::find(m_TotalUseItemList, item.id, &UseItem::id);
    if (present == m_TotalUseItemList.end()) {
      m_TotalUseItemList.push_back(item);
    } else {
      present->num += item.num;
    }
  }
}

void SphereData::AddStatusParam(int32_t kind, int32_t amount) {
  if (kind >= 1 && kind <= 6) this->*kTotals[kind - 1] += amount;
  CalculatePower();
}

void SphereData::AddStatusParamAll(const SphereData& other) {
  for (auto total : kTotals) this->*total += other.*total;
  CalculatePower();
}

void SphereData::CalculatePower() {
  m_AddTotalPower = UnitUtility::CalculatePower(m_AddTotalHp, m_AddTotalPatk, m_AddTotalPdef, m_AddTotalMatk,
                                                m_AddTotalMdef, m_AddTotalAgi);
}

bool SphereData::IsGil() const { return UserItemManager::Instance()->GetGil() >= m_TotalUseGil; }

bool SphereData::IsItem() const {
  return std::ranges::all_of(m_TotalUseItemList, [](const UseItem& item) {
    return DataManager::Instance()->GetItem(item.id)->Num() >= item.num;
  });
}

bool SphereData::IsDia() const { return UserItemManager::Instance()->GetDia() >= m_TotalDiaOpen; }

}  // namespace Tessmoor::Rix::Data
