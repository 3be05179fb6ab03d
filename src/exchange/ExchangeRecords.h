/*
 * Holds the data of each exchange call, one struct per call with a nested Request, Response or
 * both. Ids and counts start at 0 and lists empty.
 */
#pragma once
// The calls of the exchange shops.
#include "core/records/ExchangeRecords.h"
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix::Exchange {

struct GetExchange {
  struct Response {
    // Above 0 it names a story that is told before the shops are shown.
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
    // With 20 rows listed, the next request sends 20.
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
    // Merged into the player's units when a character was traded.
    std::vector<Data::T_Unit> t_unit_array;
    std::vector<Data::T_Arms> t_arms_array;
    std::vector<Data::T_Item> t_item_array;
    std::vector<Data::TExchangeSheetItem> t_exchange_sheet_item_array;
  };
};

struct ConversionCharaPiece {
  struct Response {
    // From 1 up the player gets a message with this number.
    int32_t conversion_num = 0;
    std::vector<Data::T_Item> t_item_array;
  };
};

}  // namespace Tessmoor::Rix::Exchange
