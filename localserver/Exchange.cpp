// The exchange shops. A line-up changes at fixed hours, and when the player refreshes it.
#include "localserver/Exchange.h"

#include "base/Record.h"
#include "core/definitions/RixDefBattle.h"
#include "exchange/ExchangeRecords.h"
#include "localserver/Clock.h"
#include "localserver/Goods.h"
#include "localserver/Master.h"
#include "localserver/QuestKinds.h"
#include "localserver/Server.h"

namespace LocalServer {
// The m_item fields are what the player gets, the amount fields what they pay. The limit says how
// often, and its type when the count starts anew.
struct SampleOffer {
  int32_t m_item_type = 0;
  int32_t m_item_id = 0;
  int32_t m_item_num = 0;
  int32_t limited_type = 0;
  int32_t limited_num = 0;
  int32_t amount_m_item_type = 0;
  int32_t amount_m_item_id = 0;
  int32_t amount = 0;
  int32_t discount = 0;  // the lowered price; 0: none
};
struct SampleSheet {
  std::vector<SampleOffer> offers;
};
struct SampleShop {
  int32_t id = 0;
  int32_t no = 0;
  std::string name;
  int32_t type = 0;
  std::string banner;
  // Not 0 if the line-up changes at the fixed hours and can be refreshed by hand.
  int32_t update_flg = 0;
  bool closes = false;  // with the month, to open anew
  // Needs at least one sheet, because the present one is found by a remainder.
  std::vector<SampleSheet> sheets;
  std::vector<Data::MItemGroup> groups;
};

/// What a player has done at one shop.
struct Visits {
  int32_t shop = 0;
  int32_t day = 0;
  // Counts every renewal, by the clock or by hand, and so decides which sheet is out. It is never
  // set back.
  int32_t refreshes = 0;
  // Only those by hand since the day began; the price of the next one depends on it.
  int32_t refreshesToday = 0;
  // One row for each offer with a count; no row means no trade.
  std::vector<Data::TExchangeSheetItem> trades;
  std::vector<Data::TExchangeItemHistory> history;  // newest first
  int32_t period = 0;                               // between two fixed hours: that of the last visit
  int32_t month = 0;                                // of the last visit; 0 in older records
};
struct KeptVisits {
  static constexpr char kKeptAs[] = "exchange";

  std::vector<Visits> shops;
};
}  // namespace LocalServer
// Stands between the two namespace blocks because an explicit instantiation isn't allowed inside a
// namespace that doesn't enclose its template.
template struct Tessmoor::Rix::Describes<LocalServer::SampleOffer, LocalServer::SampleSheet, LocalServer::SampleShop,
                                         LocalServer::Visits, LocalServer::KeptVisits>;

namespace LocalServer {

using Limit = RixDef::Exchange::LimitedItemType;
using ExchangeStatus = ResponseStatusExtension::Exchange;

static constexpr size_t kTradesOnPage = 10;
static constexpr char kRenewed[] = "ラインアップが更新されました";
// The player is shown these rates and charged by them, so both stay in step.
static const std::vector<Data::ManualUpdateRate> kRates = {{0, 10}, {1, 20}, {3, 50}};
// Compared as text, so they must be ascending and have two digits for the hour. The first must be
// the hour at which the day begins, or PeriodOf would jump back in the middle of a day.
static const std::vector<std::string> kUpdateTimes = {"05:00", "13:00", "17:00", "21:00"};  // as the reminders

static const Table<SampleShop>& AllShops(const State& state) { return Sample<SampleShop>(state, "shops.json"); }

static const SampleShop& OpenShop(const Call& call, int32_t id) {
  const SampleShop* shop = AllShops(call.state).Find(id);
  // Thrown, so callers can use the result without a test.
  if (!shop) throw Answer::Refuse(ExchangeStatus::kErrorShopTimeover, "この交換所は閉店しました");
  return *shop;
}

// Shop 3 has the sheets 301, 302 and so on. Ids stay distinct as long as a shop has fewer than 100
// sheets.
static int32_t SheetId(const SampleShop& shop, size_t place) { return shop.id * 100 + static_cast<int32_t>(place) + 1; }

static Data::MExchangeSheet PresentSheet(const SampleShop& shop, const Visits& visits) {
  // The sheets take turns: after 5 renewals of a shop with 3 sheets, place 5 % 3 = 2 is out.
  return {SheetId(shop, size_t(visits.refreshes) % shop.sheets.size()), shop.id};
}

// Lists the offers of all sheets, not just of the one that is out. Ids follow from the position,
// 30201 being the first on sheet 302, and kept trades refer to them. Reordering offers in the shop
// data would therefore hand old counts to other offers.
static std::vector<Data::ExchangeShopItemData> OffersOf(const SampleShop& shop) {
  std::vector<Data::ExchangeShopItemData> offers;
  for (size_t place = 0; place < shop.sheets.size(); ++place) {
    const int32_t sheet = SheetId(shop, place);
    int32_t id = sheet * 100;
    for (const SampleOffer& offer : shop.sheets[place].offers) {
      offers.push_back({{++id, sheet, offer.m_item_id, offer.m_item_type, offer.m_item_num, offer.limited_type,
                         offer.limited_num, offer.amount_m_item_type, offer.amount_m_item_id, offer.amount},
                        offer.discount ? offer.discount : offer.amount,
                        offer.discount != 0});
    }
  }
  return offers;
}

static void ForgetTrades(Visits& visits, const SampleShop& shop, Limit limit) {
  // A trade doesn't know its kind of limit, so the offers are searched for it and their ids lead
  // to the trades.
  for (const auto& offer : OffersOf(shop)) {
    const Data::MExchangeSheetItem& row = offer.m_exchange_sheet_item;
    if (Limit(row.limited_type) != limit) continue;
    std::erase_if(visits.trades, [&](const auto& trades) { return trades.m_exchange_sheet_item_id == row.id; });
  }
}

/// How many of the fixed hours have struck since midnight.
static size_t HoursPassed(const State& state) {
  // An hour counts from its exact minute: 04:59 gives 0, 13:00 gives 2 and 22:00 gives 4.
  return size_t(std::ranges::upper_bound(kUpdateTimes, ClockOf(state).Format("HH:mm")) - kUpdateTimes.begin());
}

/// Numbers the times between two fixed hours. The day begins with the first of the hours.
static int32_t PeriodOf(const State& state) {
  const size_t count = kUpdateTimes.size();
  // At 05:00 one hour has struck, which gives place (1 + 3) % 4 = 0 of the day. At 21:00 it is
  // place 3. At 02:00 none has struck since midnight, but Today is still the old day and (0 + 3) %
  // 4 = 3, so the night stays in the period that began at 21:00.
  return int32_t(size_t(Today(state)) * count + (HoursPassed(state) + count - 1) % count);
}

/// One of the fixed hours has struck since.
static bool HasNewLineUp(const State& state, const SampleShop& shop, const Visits& visits) {
  return shop.update_flg && HasBegun(PeriodOf(state), visits.period);
}

bool HasNewLineUp(Owner owner) {
  // Only shops that the player has been to can have news. Records of shops that are no longer in
  // the data are passed over.
  return std::ranges::any_of(std::as_const(owner.account).kept.Get<KeptVisits>().shops, [&](const Visits& visits) {
    const SampleShop* shop = AllShops(owner.state).Find(visits.shop);
    return shop && HasNewLineUp(owner.state, *shop, visits);
  });
}

bool HasExchangeCampaign(const State& state) {
  return std::ranges::any_of(AllShops(state), [](const SampleShop& shop) {
    // Looks at every sheet, so a lowered price counts even while its sheet isn't out.
    return std::ranges::any_of(OffersOf(shop), &Data::ExchangeShopItemData::is_discount);
  });
}

static void Renew(Visits& visits, const SampleShop& shop) {
  // Moving the count on puts out the next sheet. Limits that hold for one line-up begin again with
  // it.
  ++visits.refreshes;
  ForgetTrades(visits, shop, Limit::SheetUpdate);
}

static Data::TExchangeSheetItem& TradesOf(Visits& visits, const Data::MExchangeSheetItem& row) {
  const auto made = std::ranges::find(visits.trades, row.id, &Data::TExchangeSheetItem::m_exchange_sheet_item_id);
  // The first use adds a row with count 0. The reference holds until rows are added or removed.
  return made == visits.trades.end() ? visits.trades.emplace_back(row.m_exchange_sheet_id, row.id, 0) : *made;
}

/// A pack is given as what it holds.
static std::vector<Goods> GoodsOf(const SampleShop& shop, const Data::MExchangeSheetItem& row) {
  std::vector<Goods> goods;
  for (const Data::MItemGroup& part : shop.groups) {
    // A pack is recognised by its item id being a group number of the shop, so group numbers must
    // differ from the item ids of the shop's plain offers.
    if (part.group_no == row.m_item_id) goods.push_back({part.m_item_type, int32_t(part.m_item_id), part.num});
  }
  if (goods.empty()) goods.push_back({row.m_item_type, row.m_item_id, row.m_item_num});
  return goods;
}

/// Nobody comes twice: who is with the player counts as traded. In a pack they come as pieces.
static void CloseOffersOfOwned(Owner owner, const SampleShop& shop, Visits& visits) {
  for (const auto& offer : OffersOf(shop)) {
    const Data::MExchangeSheetItem& row = offer.m_exchange_sheet_item;
    const Goods received = AsReceived(owner, {row.m_item_type, row.m_item_id, row.m_item_num});
    // A changed type means that the player would get something else in its place. Setting the
    // count to the limit makes the next trade fail in the same check as a sold-out offer.
    if (received.type != row.m_item_type) TradesOf(visits, row).trade_num = row.limited_num;
  }
}

/// As the player has left the shop.
static Visits& LastVisits(Call& call, const SampleShop& shop) {
  std::vector<Visits>& all = call.account->kept.Get<KeptVisits>().shops;
  const auto visits = std::ranges::find(all, shop.id, &Visits::shop);
  // A new record starts in the current period, so the first visit doesn't count as a changed
  // line-up. Its day stays 0, and VisitsOf brings it up to date.
  return visits == all.end() ? all.emplace_back(Visits{.shop = shop.id, .period = PeriodOf(call.state)}) : *visits;
}

/// As things stand now.
static Visits& VisitsOf(Call& call, const SampleShop& shop) {
  Visits& visits = LastVisits(call, shop);
  // Has to be done before the day is overwritten below: the day of the last visit is all that
  // tells the month of an older record.
  if (visits.month == 0) visits.month = MonthOf(visits.day);
  if (HasBegun(Today(call.state), visits.day)) {
    visits.day = Today(call.state);
    visits.refreshesToday = 0;
    ForgetTrades(visits, shop, Limit::Day);
  }
  if (HasBegun(ThisMonth(call.state), visits.month)) {
    visits.month = ThisMonth(call.state);
    ForgetTrades(visits, shop, Limit::Period);
  }
  // However many hours have struck since the last visit, the line-up moves on by one sheet.
  if (HasNewLineUp(call.state, shop, visits)) {
    visits.period = PeriodOf(call.state);
    Renew(visits, shop);
  }
  // Comes last, because forgetting trades above would also wipe out the counts set here.
  CloseOffersOfOwned(call, shop, visits);
  return visits;
}

static Answer GetShops(Call& call) {
  Exchange::GetExchange::Response answer;
  for (const SampleShop& shop : AllShops(call.state)) {
    Data::ExchangeShopData row;
    row.m_exchange = {shop.id, shop.no, shop.name, shop.type, shop.banner, 0, shop.update_flg};
    // Other shops have no end date.
    if (shop.closes) row.end_date = EndOfMonthText(call.state);
    answer.exchange_shop_data_arr.push_back(std::move(row));
  }
  return Answer::Of(answer);
}

static Answer GetSheet(Call& call) {
  const SampleShop& shop = OpenShop(call, call.Need<Exchange::GetSheet::Request>().m_exchange_id);
  // Must come before the sheet is filled, as it can change the sheet, the counts and the trades.
  const Visits& visits = VisitsOf(call, shop);
  Data::ExchangeSheetData sheet;
  if (shop.update_flg) {
    sheet.manual_update_rate_array = kRates;
    sheet.manual_update_count = visits.refreshesToday;
    sheet.auto_update_time_array = kUpdateTimes;
    // The hours passed are also the place of the next one: at 14:00 two have struck, so it is
    // 17:00. After 21:00, 4 % 4 = 0 leads back to 05:00.
    sheet.next_auto_update_time = kUpdateTimes[HoursPassed(call.state) % kUpdateTimes.size()];
  }
  sheet.m_exchange_sheet = PresentSheet(shop, visits);
  sheet.exchange_shop_item_data_array = OffersOf(shop);
  sheet.t_exchange_sheet_item_array = visits.trades;
  sheet.m_item_group_array = shop.groups;
  return Answer::Of(sheet);
}

static Answer GetTrades(Call& call) {
  const auto asked = call.Need<Exchange::GetHistory::Request>();
  const auto& all = VisitsOf(call, OpenShop(call, asked.m_exchange_id)).history;
  // An offset below 0 is taken as 0 and one past the end gives an empty page. With 23 trades,
  // offset 20 gives the last 3.
  const size_t from = std::min(static_cast<size_t>(std::max(asked.offset, 0)), all.size());
  return Answer::Of(
      Exchange::GetHistory::Response{{all.begin() + from, all.begin() + std::min(from + kTradesOnPage, all.size())}});
}

static Answer UpdateSheet(Call& call) {
  const SampleShop& shop = OpenShop(call, call.Need<Exchange::UpdateSheet::Request>().m_exchange_id);
  if (!shop.update_flg) return Answer::Http(400);
  // Looks at the record as the player left it. VisitsOf would already have moved on to the new
  // line-up, and the player would pay to replace a sheet they have never seen.
  if (HasNewLineUp(call.state, shop, LastVisits(call, shop))) {
    return Answer::Refuse(ExchangeStatus::kErrorManualupdateSheetUpdate, kRenewed);
  }
  Visits& visits = VisitsOf(call, shop);
  Data::ExchangeSheetData prices;
  prices.manual_update_rate_array = kRates;
  // The price goes by the refreshes before this one, hence the count is raised only after it is
  // read.
  prices.manual_update_count = visits.refreshesToday++;
  Changes changes;
  if (!Take(call, {Items(call.state, RixDef::Item::kDiaFreeID, prices.GetManualUpdateAmount())}, changes)) {
    return Answer::Refuse("神煌石が足りません");
  }
  Renew(visits, shop);
  return Answer::Of(Exchange::UpdateSheet::Response{changes.items, PresentSheet(shop, visits), visits.trades});
}

static Answer Trade(Call& call) {
  const auto asked = call.Need<Exchange::Trade::Request>();
  const SampleShop& shop = OpenShop(call, asked.m_exchange_id);
  Visits& visits = VisitsOf(call, shop);
  const auto offers = OffersOf(shop);
  const auto offer = std::ranges::find_if(
      offers, [&](const auto& other) { return other.m_exchange_sheet_item.id == asked.m_exchange_sheet_item_id; });
  // An unknown id and an offer from a sheet that isn't out get the same answer, which tells the
  // player that the line-up has changed.
  if (offer == offers.end() || offer->m_exchange_sheet_item.m_exchange_sheet_id != PresentSheet(shop, visits).id) {
    return Answer::Refuse(ExchangeStatus::kErrorTradeSheetUpdate, kRenewed);
  }
  const Data::MExchangeSheetItem& row = offer->m_exchange_sheet_item;
  // Counts first and compares after: with a limit of 3 the third trade passes and the fourth is
  // refused.
  if (++TradesOf(visits, row).trade_num > row.limited_num) {
    return Answer::Refuse(ExchangeStatus::kErrorTradeLimitover, "交換できる回数を超えています");
  }
  Changes changes;
  // Charges the lowered price where there is one; `amount` in the row is the full one.
  if (!Take(call, {{row.amount_m_item_type, row.amount_m_item_id, offer->price}}, changes)) {
    return Answer::Refuse("アイテムが足りません");
  }
  if (!Give(call, GoodsOf(shop, row), changes)) return Answer::Refuse("装備かアイテムがいっぱいです");
  // The newest entry is in front, so its id is the highest and the next one follows it.
  const int32_t last = visits.history.empty() ? 0 : visits.history.front().id;
  AddToHistory(visits.history,
               {last + 1, row.m_item_id, row.m_item_type, row.m_item_num, "", ClockOf(call.state).Format()});
  return Answer::Of(Exchange::Trade::Response{changes.units, changes.arms, changes.items, visits.trades});
}

/// Pieces that no evolution needs become medals.
static Answer ConvertPieces(Call& call) {
  std::vector<Goods> surplus;
  int32_t sum = 0;
  for (const Data::M_chara& chara : Master<Data::M_chara>(call.state)) {
    const auto item = std::ranges::find(call.account->items, chara.m_item_id, &Data::T_Item::m_item_id);
    // Only base characters count, so pieces shared by several forms are not converted more than
    // once.
    if (chara.id != chara.base_id || item == call.account->items.end()) continue;
    // Never below the rarity the character starts with, whatever StarsOf returns.
    const int32_t stars = std::max(chara.base_rare, StarsOf(call, chara.id));
    // What it takes to get from the present stars to the highest is kept. With 80 pieces and 50
    // still needed, 30 are spare and become 30 medals.
    const int32_t spare = item->num - PiecesBetween(call.state, chara.id, stars, RixDef::Unit::kMaxRare);
    if (spare <= 0) continue;
    surplus.push_back({RixDef::Item::kTypeSoul, item->m_item_id, spare});
    sum += surplus.back().num;
  }
  Changes changes;
  const Goods medals = Items(call.state, RixDef::Item::kRareMedalID, sum);
  // Medals are given before the pieces are taken, so if there is no room for them the player loses
  // nothing. That case and having no spare pieces both give an empty answer, not an error.
  if (sum == 0 || !Give(call, {medals}, changes)) return Answer::Of(Exchange::ConversionCharaPiece::Response{});
  if (!Take(call, surplus, changes)) return Answer::Http(400);
  return Answer::Of(Exchange::ConversionCharaPiece::Response{sum, changes.items});
}

void AddExchange(Server& server) {
  server.Add("exchange/top", Access::Player, GetShops);
  server.Add("exchange/get_sheet", Access::Player, GetSheet);
  server.Add("exchange/history", Access::Player, GetTrades);
  server.Add("exchange/update_sheet", Access::Player, UpdateSheet);
  server.Add("exchange/trade", Access::Player, Trade);
  server.Add("exchange/conversion_chara_piece", Access::Player, ConvertPieces);
}

}  // namespace LocalServer
