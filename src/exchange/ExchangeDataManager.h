#pragma once
#include "base/SingletonComponent.h"
#include "core/records/ExchangeRecords.h"
#include "core/records/PlayerRecords.h"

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
  struct GetExchange {
    struct Response {
      int32_t m_story_id = 0;
      std::vector<Data::ExchangeShopData> exchange_shop_data_arr;
    };
  };
  struct GetSheet {
    struct Request {
      int32_t m_exchange_id = 0;
    };
  };
  struct GetHistory {
    struct Request {
      int32_t offset = 0;  // rows that the client has already
      int32_t m_exchange_id = 0;
    };
    struct Response {
      std::vector<Data::TExchangeItemHistory> t_exchange_item_history_array;
    };
  };
  struct UpdateSheet {
    struct Request {
      int32_t m_exchange_id = 0;
    };
    struct Response {
      std::vector<Data::T_Item> t_item_array;
      Data::MExchangeSheet m_exchange_sheet;
      std::vector<Data::TExchangeSheetItem> t_exchange_sheet_item_array;
    };
  };
  struct Trade {
    struct Request {
      int32_t m_exchange_id = 0;
      int32_t m_exchange_sheet_item_id = 0;
    };
    struct Response {
      std::vector<Data::T_Unit> t_unit_array;
      std::vector<Data::T_Arms> t_arms_array;
      std::vector<Data::T_Item> t_item_array;
      std::vector<Data::TExchangeSheetItem> t_exchange_sheet_item_array;
    };
  };
  struct ConversionCharaPiece {
    struct Response {
      int32_t conversion_num = 0;
      std::vector<Data::T_Item> t_item_array;
    };
  };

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
