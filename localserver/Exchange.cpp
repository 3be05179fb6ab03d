// The exchange shops. A line-up changes only when the player refreshes it, and starts anew with the server.
#include "exchange/ExchangeDataManager.h"

#include "base/Record.h"
#include "core/definitions/RixDef.h"
#include "engine/Files.h"
#include "localserver/PresentGifts.h"

namespace LocalServer {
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
  int32_t update_flg = 0;
  int32_t days = 0;           // until it closes; 0: never
  int32_t campaign_days = 0;  // the same for its campaign
  std::vector<SampleSheet> sheets;
  std::vector<Data::MItemGroup> groups;
};
}  // namespace LocalServer
template struct Tessmoor::Rix::Describes<LocalServer::SampleOffer, LocalServer::SampleSheet, LocalServer::SampleShop>;

namespace LocalServer {

using Shops = Exchange::ExchangeDataManager;
using Status = ResponseStatusExtension::Exchange;

static constexpr size_t kPageSize = 10;
static constexpr int kPiecesKept = 50;  // of each character; the others become medals
static const std::vector<Data::ManualUpdateRate> kRates = {{0, 10}, {1, 20}, {3, 50}};
static const std::vector<std::string> kUpdateTimes = {"05:00", "12:00", "18:00", "22:00"};

namespace {
struct Visits {
  std::map<int32_t, int32_t> refreshes;                                // by shop
  std::map<int32_t, int32_t> trades;                                   // by offer
  std::map<int32_t, std::vector<Data::TExchangeItemHistory>> history;  // by shop, newest first
};
}  // namespace

static Visits& VisitsOf(const Call& call) {
  static std::map<std::string, Visits> s_Visits;
  return s_Visits[call.account->login.uuid];
}

static const std::vector<SampleShop>& All() {
  static const std::vector<SampleShop> s_Shops = [] {
    auto shops = ReadRows<SampleShop>(Files::Read(SampleFolder() + "shops.json"));
    if (!shops) throw std::runtime_error("shops.json is damaged");
    return std::move(*shops);
  }();
  return s_Shops;
}

static const SampleShop* Find(int32_t id) {
  const auto found = std::ranges::find(All(), id, &SampleShop::id);
  return found == All().end() ? nullptr : &*found;
}

static Answer Refuse(int status, const std::string& message) {
  return Answer::Error(status, message, RixDef::ErrorModal::kButtonPatternClose);
}
static Answer Closed() { return Refuse(Status::kErrorShopTimeover, "この交換所は閉店しました"); }

static int32_t SheetId(const SampleShop& shop, size_t place) { return shop.id * 100 + static_cast<int32_t>(place) + 1; }

static Data::MExchangeSheet PresentSheet(const Call& call, const SampleShop& shop) {
  return {SheetId(shop, VisitsOf(call).refreshes[shop.id] % shop.sheets.size()), shop.id};
}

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

static std::vector<Data::TExchangeSheetItem> TradesOf(const Call& call, const SampleShop& shop) {
  std::vector<Data::TExchangeSheetItem> rows;
  for (const auto& [id, count] : VisitsOf(call).trades) {
    if (id / 10000 == shop.id) rows.push_back({id / 100, id, count});
  }
  return rows;
}

static int32_t CountOf(const PlayerAccount& account, int32_t id) {
  const auto item = std::ranges::find(account.items, id, &Data::T_Item::m_item_id);
  return item == account.items.end() ? 0 : item->num;
}

/// False, and nothing is taken, when the player has too little. Free premium currency goes before the paid one.
static bool Pay(Call& call, int32_t type, int32_t id, int32_t price, Changes& changes) {
  const bool isDia = id == RixDef::Item::kDiaFreeID;
  const int32_t own = CountOf(*call.account, id), paid = isDia ? CountOf(*call.account, RixDef::Item::kDiaPayID) : 0;
  if (own + paid < price) return false;
  Give(call, type, id, -std::min(own, price), changes);
  if (price > own) Give(call, RixDef::Item::kTypeDiaPay, RixDef::Item::kDiaPayID, own - price, changes);
  return true;
}

static Answer GetShops(Call& call) {
  Shops::GetExchange::Response answer;
  const auto date = [&](int days) { return days ? TimeText(call.state, days * 24).substr(0, 16) : std::string(); };
  for (const SampleShop& shop : All()) {
    Data::ExchangeShopData row;
    row.m_exchange = {shop.id, shop.no, shop.name, shop.type, shop.banner, 0, shop.update_flg};
    row.end_date = date(shop.days);
    if (shop.campaign_days) row.exchange_campaign_data = {date(shop.campaign_days)};
    answer.exchange_shop_data_arr.push_back(std::move(row));
  }
  return Answer::Of(answer);
}

static Answer GetSheet(Call& call) {
  const auto asked = call.Read<Shops::GetSheet::Request>();
  if (!asked) return Answer::Http(400);
  const SampleShop* shop = Find(asked->m_exchange_id);
  if (!shop) return Closed();
  Data::ExchangeSheetData sheet;
  if (shop->update_flg) {
    sheet.manual_update_rate_array = kRates;
    sheet.manual_update_count = VisitsOf(call).refreshes[shop->id];
    sheet.auto_update_time_array = kUpdateTimes;
    const auto next = std::ranges::upper_bound(kUpdateTimes, TimeText(call.state).substr(11, 5));
    sheet.next_auto_update_time = next == kUpdateTimes.end() ? kUpdateTimes.front() : *next;
  }
  sheet.m_exchange_sheet = PresentSheet(call, *shop);
  sheet.exchange_shop_item_data_array = OffersOf(*shop);
  sheet.t_exchange_sheet_item_array = TradesOf(call, *shop);
  sheet.m_item_group_array = shop->groups;
  return Answer::Of(sheet);
}

static Answer GetHistory(Call& call) {
  const auto asked = call.Read<Shops::GetHistory::Request>();
  if (!asked) return Answer::Http(400);
  const auto& all = VisitsOf(call).history[asked->m_exchange_id];
  const size_t from = std::min(static_cast<size_t>(std::max(asked->offset, 0)), all.size());
  return Answer::Of(
      Shops::GetHistory::Response{{all.begin() + from, all.begin() + std::min(from + kPageSize, all.size())}});
}

static Answer UpdateSheet(Call& call) {
  const auto asked = call.Read<Shops::UpdateSheet::Request>();
  if (!asked) return Answer::Http(400);
  const SampleShop* shop = Find(asked->m_exchange_id);
  if (!shop || !shop->update_flg) return Closed();
  Data::ExchangeSheetData prices;
  prices.manual_update_rate_array = kRates;
  prices.manual_update_count = VisitsOf(call).refreshes[shop->id];
  Changes changes;
  if (!Pay(call, RixDef::Item::kTypeDiaFree, RixDef::Item::kDiaFreeID, prices.GetManualUpdateAmount(), changes)) {
    return Refuse(static_cast<int>(ResponseStatus::ERROR_VALIDATE), "神煌石が足りません");
  }
  ++VisitsOf(call).refreshes[shop->id];
  std::erase_if(VisitsOf(call).trades, [&](const auto& row) { return row.first / 10000 == shop->id; });
  return Answer::Of(Shops::UpdateSheet::Response{changes.items, PresentSheet(call, *shop), {}});
}

static Answer Trade(Call& call) {
  const auto asked = call.Read<Shops::Trade::Request>();
  if (!asked) return Answer::Http(400);
  const SampleShop* shop = Find(asked->m_exchange_id);
  if (!shop) return Closed();
  const auto offers = OffersOf(*shop);
  const auto offer = std::ranges::find_if(
      offers, [&](const auto& other) { return other.m_exchange_sheet_item.id == asked->m_exchange_sheet_item_id; });
  if (offer == offers.end() || offer->m_exchange_sheet_item.m_exchange_sheet_id != PresentSheet(call, *shop).id) {
    return Refuse(Status::kErrorTradeSheetUpdate, "ラインアップが更新されました");
  }
  const Data::MExchangeSheetItem& row = offer->m_exchange_sheet_item;
  int32_t& count = VisitsOf(call).trades[row.id];
  if (count >= row.limited_num) return Refuse(Status::kErrorTradeLimitover, "交換できる回数を超えています");

  Changes changes;
  if (!Pay(call, row.amount_m_item_type, row.amount_m_item_id, offer->price, changes)) {
    return Refuse(static_cast<int>(ResponseStatus::ERROR_VALIDATE), "アイテムが足りません");
  }
  bool isPack = false;
  for (const Data::MItemGroup& part : shop->groups) {
    if (part.group_no != row.m_item_id) continue;
    isPack = true;
    Give(call, part.m_item_type, static_cast<int32_t>(part.m_item_id), part.num, changes);
  }
  if (!isPack && !Give(call, row.m_item_type, row.m_item_id, row.m_item_num, changes)) {
    Give(call, row.amount_m_item_type, row.amount_m_item_id, offer->price, changes);
    return Refuse(static_cast<int>(ResponseStatus::ERROR_VALIDATE), "装備がいっぱいです");
  }
  ++count;
  auto& history = VisitsOf(call).history[shop->id];
  history.insert(history.begin(), {static_cast<int32_t>(history.size()) + 1, row.m_item_id, row.m_item_type,
                                   row.m_item_num, "", TimeText(call.state)});
  return Answer::Of(Shops::Trade::Response{changes.units, changes.arms, changes.items, TradesOf(call, *shop)});
}

static Answer ConvertPieces(Call& call) {
  Shops::ConversionCharaPiece::Response answer;
  Changes changes;
  for (const Data::T_Item& item : std::vector(call.account->items)) {
    const bool isPiece = item.m_item_id / 100000000 == 2;
    if (!isPiece || item.num <= kPiecesKept) continue;
    answer.conversion_num += item.num - kPiecesKept;
    Give(call, RixDef::Item::kTypeSoul, item.m_item_id, kPiecesKept - item.num, changes);
  }
  if (answer.conversion_num) Give(call, 0, RixDef::Item::kRareMedalID, answer.conversion_num, changes);
  answer.t_item_array = std::move(changes.items);
  return Answer::Of(answer);
}

void AddExchange(Server& server) {
  server.Add("exchange/top", Access::Player, GetShops);
  server.Add("exchange/get_sheet", Access::Player, GetSheet);
  server.Add("exchange/history", Access::Player, GetHistory);
  server.Add("exchange/update_sheet", Access::Player, UpdateSheet);
  server.Add("exchange/trade", Access::Player, Trade);
  server.Add("exchange/conversion_chara_piece", Access::Player, ConvertPieces);
}

}  // namespace LocalServer
