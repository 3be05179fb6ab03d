/*
 * Fetches shops, line-ups and history from the server, sends trades and refreshes, and keeps the
 * answers in public fields for the screen. Calls that go through `Ask` share one `m_ResultState`,
 * so it has to be read before the next of them starts. Line-ups are stored by shop, and `View` and
 * `ViewTrades` copy the rows of the current sheet from there into the view arrays. When a call
 * brings no answer, the stored shops, line-ups and history stay as they were.
 */
#include "exchange/ExchangeDataManager.h"

#include "app/BaseController.h"
#include "core/player/DataManager.h"
#include "exchange/ExchangeResourceManager.h"
#include "net/AppManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix::Exchange {

using Url = Data::Url::Exchange;
using Status = ResponseStatusExtension::Exchange;

void ExchangeDataManager::OnTaskError(std::exception_ptr) { BaseController::TaskFailed(); }

template <class Answer>
Task<std::optional<Answer>> ExchangeDataManager::Ask(std::shared_ptr<Connection> con, Outcomes outcomes) {
  // Reset first, so that an earlier call's result isn't taken for this one's. It stays `None` when
  // the call fails with a status that `outcomes` doesn't list.
  m_ResultState = ResultState::None;
  auto answer = co_await HttpManager::Instance()->Fetch<Answer>(con);
  if (answer) {
    m_ResultState = ResultState::Success;
  } else if (const auto known = outcomes.find(static_cast<int>(con->GetResponseStatus())); known != outcomes.end()) {
    m_ResultState = known->second;
  }
  co_return std::move(answer);
}

Task<bool> ExchangeDataManager::GetExchangeData() {
  auto answer = co_await HttpManager::Instance()->Fetch<GetExchange::Response>(Connection::Make(Url::Top));
  if (!answer) co_return false;
  const auto number = [](const Data::ExchangeShopData& shop) { return shop.m_exchange.no; };
  auto& shops = m_ExchangeShopDataArray;
  shops.clear();
  for (Data::ExchangeShopData& shop : answer->exchange_shop_data_arr) {
    // Inserts after shops of the same number, which keeps the server's order among equals: 2, 1, 2
    // becomes 1, 2, 2 with the first 2 still ahead.
    shops.insert(std::ranges::upper_bound(shops, number(shop), {}, number), std::move(shop));
  }
  m_StoryId = answer->m_story_id;
  co_return true;
}

Task<> ExchangeDataManager::GetSheetData(int mExchangeId) {
  auto con = Connection::Make(Url::GetSheet);
  con->SetSendData(GetSheet::Request{mExchangeId});
  auto sheet = co_await Ask<Data::ExchangeSheetData>(con, {{Status::kErrorShopTimeover, ResultState::TopReload}});
  if (!sheet) co_return;
  // Replaces all that was kept for this shop. `kept` refers to the entry in the map, not to the
  // answer, which has been moved from.
  const auto& kept = m_ExchangeSheetData[mExchangeId] = std::move(*sheet);
  View(kept);
  m_ViewMItemGroupArray = kept.m_item_group_array;
  ExchangeResourceManager& resources = *ExchangeResourceManager::Instance();
  // Not awaited: the call ends without waiting for the icons.
  resources.Start(resources.LoadItemIcon(m_ViewExchangeShopItemDataArray));
}

Task<> ExchangeDataManager::GetHistoryData(int mExchangeId, int offset) {
  auto con = Connection::Make(Url::GetHistory);
  // The request takes the offset first, the other way round from this method. Both are plain
  // numbers, so a swap would compile.
  con->SetSendData(GetHistory::Request{offset, mExchangeId});
  auto page = co_await Ask<GetHistory::Response>(con, {{Status::kErrorShopTimeover, ResultState::TopReload}});
  // Holds one page, not the whole history; the caller has to add its rows before asking for the
  // next.
  if (page) m_TExchangeItemHistoryArray = std::move(page->t_exchange_item_history_array);
}

Task<> ExchangeDataManager::ExecuteUpdateSheet(UpdateSheet::Request req) {
  auto con = Connection::Make(Url::UpdateSheet);
  con->SetSendData(req);
  auto answer =
      co_await Ask<UpdateSheet::Response>(con, {{Status::kErrorShopTimeover, ResultState::GoToTop},
                                                {Status::kErrorManualupdateSheetUpdate, ResultState::ListReload}});
  if (!answer) co_return;
  DataManager::Instance()->InsertOrUpdateItemData(answer->t_item_array);
  // The goods in the entry stay, and just the sheet and its trade rows are replaced. `View` then
  // picks by the new id: if it goes from 11 to 12, goods of 11 drop out and those of 12 come in.
  Data::ExchangeSheetData& sheet = m_ExchangeSheetData[req.m_exchange_id];
  sheet.m_exchange_sheet = answer->m_exchange_sheet;
  sheet.t_exchange_sheet_item_array = std::move(answer->t_exchange_sheet_item_array);
  View(sheet);
}

Task<> ExchangeDataManager::ExecuteTrade(Trade::Request req) {
  auto con = Connection::Make(Url::Trade);
  con->SetSendData(req);
  auto answer = co_await Ask<Trade::Response>(con, {{Status::kErrorShopTimeover, ResultState::GoToTop},
                                                    {Status::kErrorTradeSheetUpdate, ResultState::ListReload},
                                                    {Status::kErrorTradeLimitover, ResultState::ListReload}});
  if (!answer) co_return;
  Data::ExchangeSheetData& sheet = m_ExchangeSheetData[req.m_exchange_id];
  // Copied, not moved, because the whole answer goes to `m_TradeResultData` at the end and should
  // still have these rows.
  sheet.t_exchange_sheet_item_array = answer->t_exchange_sheet_item_array;
  ViewTrades(sheet);
  DataManager::Instance()->InsertOrUpdateItemData(answer->t_item_array);
  DataManager::Instance()->InsertOrUpdateArmsData(answer->t_arms_array);
  // Has to come last, as the lines above still read the answer.
  m_TradeResultData = std::move(*answer);
}

Task<> ExchangeDataManager::ExecuteConversionCharaPiece() {
  // After a failure the screen finds 0 here, not the number from an earlier conversion.
  // `m_ResultState` isn't touched by this call.
  m_ConversionCharaPieceNum = 0;
  const auto answer = co_await HttpManager::Instance()->Fetch<ConversionCharaPiece::Response>(
      Connection::Make(Url::ConversionCharaPiece));
  if (!answer) co_return;
  m_ConversionCharaPieceNum = answer->conversion_num;
  DataManager::Instance()->InsertOrUpdateItemData(answer->t_item_array);
}

Task<> ExchangeDataManager::CommonDataSet() {
  co_await AppManager::GetData::WWW();
  co_await DataManager::Instance()->GetCommonData();
}

void ExchangeDataManager::View(const Data::ExchangeSheetData& sheet) {
  m_ViewExchangeShopItemDataArray.clear();
  for (const Data::ExchangeShopItemData& item : sheet.exchange_shop_item_data_array) {
    if (item.m_exchange_sheet_item.m_exchange_sheet_id == sheet.m_exchange_sheet.id) {
      m_ViewExchangeShopItemDataArray.push_back(item);
    }
  }
  ViewTrades(sheet);
}

// Apart from `View` because a trade changes these rows but not the goods on the sheet.
void ExchangeDataManager::ViewTrades(const Data::ExchangeSheetData& sheet) {
  m_ViewTExchangeSheetItemArray.clear();
  for (const Data::TExchangeSheetItem& row : sheet.t_exchange_sheet_item_array) {
    if (row.m_exchange_sheet_id == sheet.m_exchange_sheet.id) m_ViewTExchangeSheetItemArray.push_back(row);
  }
}

}  // namespace Tessmoor::Rix::Exchange
