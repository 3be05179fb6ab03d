/*
 * Answers lookups on the exchange records by scanning their vectors, with no index to keep in
 * step. Both refresh prices come from PriceOf; ExchangeSheetData passes its own refresh count,
 * while ExchangeData takes the count from its caller.
 */
#include "core/records/ExchangeRecords.h"

namespace Tessmoor::Rix::Data {
namespace {

// The result points into the caller's vector, so it must not be kept once that vector grows or is
// replaced.
template <class T>
const T* Find(const std::vector<T>& rows, int32_t T::* field, int32_t value) {
  auto found = std::ranges::find(rows, value, field);
  return found == rows.end() ? nullptr : &*found;
}

int32_t PriceOf(const std::vector<ManualUpdateRate>& steps, int32_t count) {
  const ManualUpdateRate* best = nullptr;
  for (const ManualUpdateRate& step : steps) {
    // Steps may come in any order, as the highest update_cnt not above count wins. With steps at
    // 0, 3 and 10, a count of 5 takes the amount of step 3.
    if (step.update_cnt <= count && (!best || step.update_cnt > best->update_cnt)) best = &step;
  }
  if (!best) throw std::out_of_range("no price for refresh " + std::to_string(count));
  return best->amount;
}

}  // namespace

std::vector<int32_t> MExchangeSheetItemExtensions::GetAmountMItemID(const std::vector<MExchangeSheetItem>& items) {
  std::vector<int32_t> ids;
  for (const MExchangeSheetItem& item : items) {
    if (std::ranges::find(ids, item.amount_m_item_id) == ids.end()) ids.push_back(item.amount_m_item_id);
  }
  return ids;
}

int32_t ExchangeSheetData::GetManualUpdateAmount() const {
  return PriceOf(manual_update_rate_array, manual_update_count);
}

std::vector<int64_t> ExchangeSheetData::GetItemIdsInGroup(int32_t groupNo) const {
  std::vector<int64_t> ids;
  for (const MItemGroup& row : m_item_group_array) {
    if (row.group_no == groupNo) ids.push_back(row.m_item_id);
  }
  return ids;
}

int32_t ExchangeData::GetManualUpdateAmount(int32_t count) const { return PriceOf(manualUpdateRate, count); }

const MExchange* ExchangeData::GetMExchangeDataById(int32_t mExchangeId) const {
  return Find(mExchange, &MExchange::id, mExchangeId);
}

const TExchange* ExchangeData::GetTExchange(int32_t mExchangeId) const {
  return Find(tExchange, &TExchange::m_exchange_id, mExchangeId);
}

const TExchangeSheetItem* ExchangeData::GetTExchangeSheetItemByMExchangeSheetItemId(int32_t id) const {
  return Find(tExchangeSheetItem, &TExchangeSheetItem::m_exchange_sheet_item_id, id);
}

void ExchangeData::OverwriteTExchangeSheetItem(const TExchangeSheetItem& item) {
  auto found = std::ranges::find(tExchangeSheetItem, item.m_exchange_sheet_item_id,
                                 &TExchangeSheetItem::m_exchange_sheet_item_id);
  // The whole row is assigned in place, so pointers handed out earlier stay valid and show the new
  // values.
  if (found != tExchangeSheetItem.end()) *found = item;
}

}  // namespace Tessmoor::Rix::Data
