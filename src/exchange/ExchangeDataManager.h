#pragma once
#include "base/SingletonComponent.h"
#include "exchange/ExchangeRecords.h"

namespace Tessmoor::Rix {

class Connection;

namespace Exchange {

/// The shops and line-ups as the server last told them, and the calls that fetch, trade and refresh. The screen reads
/// `m_ResultState` right after its call has ended.
class ExchangeDataManager : public SingletonComponent<ExchangeDataManager> {
 public:
  enum class ResultState {
    None,  // the player has been told
    Success,
    TopReload,   // the shop has closed before its line-up was there
    ListReload,  // the line-up is not the one that the player saw
    GoToTop,     // the open shop has closed
  };
  using GetExchange = Exchange::GetExchange;
  using GetSheet = Exchange::GetSheet;
  using GetHistory = Exchange::GetHistory;
  using UpdateSheet = Exchange::UpdateSheet;
  using Trade = Exchange::Trade;
  using ConversionCharaPiece = Exchange::ConversionCharaPiece;

  Task<bool> GetExchangeData();
  Task<> GetSheetData(int mExchangeId);
  Task<> GetHistoryData(int mExchangeId, int offset);
  /// The line-up of the new sheet is taken from what the last `GetSheetData` has brought.
  Task<> ExecuteUpdateSheet(UpdateSheet::Request req);
  /// Received units are left to the caller.
  Task<> ExecuteTrade(Trade::Request req);
  Task<> ExecuteConversionCharaPiece();
  /// What the player owns, for the header and the counts.
  static Task<> CommonDataSet();
  void OnTaskError(std::exception_ptr) override;

  std::vector<Data::ExchangeShopData> m_ExchangeShopDataArray;     // by their numbers
  std::map<int32_t, Data::ExchangeSheetData> m_ExchangeSheetData;  // by shop
  // Of the line-up that came last.
  std::vector<Data::ExchangeShopItemData> m_ViewExchangeShopItemDataArray;
  std::vector<Data::TExchangeSheetItem> m_ViewTExchangeSheetItemArray;
  std::vector<Data::MItemGroup> m_ViewMItemGroupArray;
  Trade::Response m_TradeResultData;
  ResultState m_ResultState = ResultState::None;
  std::vector<Data::TExchangeItemHistory> m_TExchangeItemHistoryArray;
  int m_ConversionCharaPieceNum = 0;
  int m_StoryId = 0;  // to be told when the screen opens

 private:
  using Outcomes = std::map<int, ResultState>;  // by the server's status
  /// Keeps in `m_ResultState` how the call has ended.
  template <class Answer>
  Task<std::optional<Answer>> Ask(std::shared_ptr<Connection> con, Outcomes outcomes);
  void View(const Data::ExchangeSheetData& sheet);
  void ViewTrades(const Data::ExchangeSheetData& sheet);
};

}  // namespace Exchange
}  // namespace Tessmoor::Rix
