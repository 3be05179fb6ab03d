/*
 * Instantiates the descriptions of the gacha's records and works out values from their fields,
 * such as the offer behind a button.
 */
#include "gacha/GachaRecords.h"

#include "base/Record.h"
#include "core/definitions/RixDef.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix {

template struct Describes<GachaResult::DirectItem, GachaResult::PlayGachaData, GachaResult::MGachaBonus,
                          GachaResult::GachaBonusData, GachaResult::GachaResultData, Gacha::GachaData,
                          Gacha::GetData::Response, Gacha::Draw::Request, Gacha::Draw::Response>;

std::vector<GachaResult::DirectItem> GachaResult::PlayGachaData::GetDirectItemList() const {
  // Sorts a copy, so the record keeps its own order; things with an equal `no` stay in that order
  // too.
  std::vector<DirectItem> items = direct_item_arr;
  std::ranges::stable_sort(items, {}, &DirectItem::no);
  return items;
}

Gacha::GachaData::Offer Gacha::GachaData::OfferOf(bool isMultiple) const {
  // Filled by position: id, cost, number, free kind, image. Four of the five are `int32_t`, so two
  // swapped ones would still compile.
  if (isMultiple) return {multiple_gacha_id, multiple_cost, multiple_num, multipleFreeKind(), multiple_button_image_id};
  return {single_gacha_id, single_cost, single_num, singleFreeKind(), single_button_image_id};
}

bool Gacha::GachaData::IsTicket() const { return m_gacha_type == RixDef::Gacha::kTicketType; }

std::string Gacha::GachaData::GetTimeText() const {
  return UnixTime::GetRemainingDateLineByDateTimeString(end_date_time, "HH:mm");
}

}  // namespace Tessmoor::Rix
