#pragma once
// The exchange shops: their line-ups, prices, the player's trades; and the other master rows that come with answers.
#include "base/Codec.h"

namespace Tessmoor::Rix::Campaign {

struct ExchangeCampaignData {
  std::string end_date;
};

}  // namespace Tessmoor::Rix::Campaign

namespace Tessmoor::Rix::Data {

// --- master rows ----------------------------------------------------------------------------------------------------

struct MExchange {
  static constexpr int32_t TYPE_NORMAL = 0;
  static constexpr int32_t TYPE_RARE_MEDAL = 1;
  static constexpr int32_t TYPE_CHARA_PIECE = 2;

  int32_t id = 0;
  int32_t no = 0;
  std::string name;
  int32_t type = 0;
  std::string banner;
  int32_t m_schedule_id = 0;
  int32_t update_flg = 0;  // above 0: the player may refresh the line-up

  std::string GetAssetPathForBanner() const { return "Banner/" + banner; }
};

/// A shop's line-up.
struct MExchangeSheet {
  int32_t id = 0;
  int32_t m_exchange_id = 0;
};

/// An offer of a line-up.
struct MExchangeSheetItem {
  int32_t id = 0;
  int32_t m_exchange_sheet_id = 0;
  int32_t m_item_id = 0;
  int32_t m_item_type = 0;
  int32_t m_item_num = 0;
  int32_t limited_type = 0;  // RixDef::Exchange::LimitedItemType
  int32_t limited_num = 0;
  int32_t amount_m_item_type = 0;
  int32_t amount_m_item_id = 0;
  int32_t amount = 0;
};

namespace MExchangeSheetItemExtensions {
/// The items that are paid with, in order of first appearance.
std::vector<int32_t> GetAmountMItemID(const std::vector<MExchangeSheetItem>& items);
}  // namespace MExchangeSheetItemExtensions

/// A content of a pack.
struct MItemGroup {
  int32_t id = 0;
  int32_t group_no = 0;
  int64_t m_item_id = 0;
  int32_t m_item_type = 0;
  int32_t num = 0;
};

/// The price of refreshing a line-up by hand, from this number of refreshes on.
struct ManualUpdateRate {
  int32_t update_cnt = 0;
  int32_t amount = 0;
};

struct M_schedule {
  int32_t id = 0;
  int32_t type = 0;
  int32_t m_event_id = 0;
  std::string start_date;
  std::string end_date;
};

struct M_event {
  int32_t id = 0;
  int32_t unique_event_id = 0;  // names its images and slides
  int32_t m_schedule_id = 0;
  int32_t sort_no = 0;
  std::string name;
  int32_t event_type = 0;
  int32_t background_id = 0;
  std::string bgm;
  int32_t m_quest_chapter_id = 0;
  std::vector<int32_t> first_m_quest_stage_ids;
  int32_t daily_max_challenge_count = 0;
  int32_t recover_m_item_id = 0;
  int32_t recover_dia_num = 0;
  int32_t overview_slide_count = 0;
  bool del_flg = false;
};

struct MMaintenance {
  std::string from;
  std::string to;
  std::string message;
};

/// The call that asks whether there is maintenance; without any the list is empty.
struct Maintenance {
  struct Response {
    std::vector<MMaintenance> maintenance;
  };
};

// --- the player's rows ----------------------------------------------------------------------------------------------

struct TExchange {
  int32_t m_exchange_id = 0;
  int32_t m_exchange_sheet_id = 0;
  std::string auto_update_datetime;
  int32_t manual_update_num = 0;
};

struct TExchangeSheetItem {
  int32_t m_exchange_sheet_id = 0;
  int32_t m_exchange_sheet_item_id = 0;
  int32_t trade_num = 0;
};

struct TExchangeItemHistory {
  int32_t id = 0;
  int32_t m_item_id = 0;
  int32_t m_item_type = 0;
  int32_t m_item_num = 0;
  std::string message;
  std::string created;
};

// --- answers --------------------------------------------------------------------------------------------------------

struct ExchangeShopItemData {
  MExchangeSheetItem m_exchange_sheet_item;
  int32_t price = 0;
  bool is_discount = false;
};

struct ExchangeShopData {
  MExchange m_exchange;
  std::string end_date;
  std::optional<Campaign::ExchangeCampaignData> exchange_campaign_data;
};

/// A shop's present line-up.
struct ExchangeSheetData {
  std::vector<ManualUpdateRate> manual_update_rate_array;
  int32_t manual_update_count = 0;
  std::string next_auto_update_time;
  std::vector<std::string> auto_update_time_array;
  MExchangeSheet m_exchange_sheet;
  std::vector<ExchangeShopItemData> exchange_shop_item_data_array;
  std::vector<TExchangeSheetItem> t_exchange_sheet_item_array;
  std::vector<MItemGroup> m_item_group_array;

  /// The price of the next refresh by hand. Throws when no price step covers it.
  int32_t GetManualUpdateAmount() const;
  std::vector<int64_t> GetItemIdsInGroup(int32_t groupNo) const;
};

/// All shops at once.
struct ExchangeData {
  std::vector<ManualUpdateRate> manualUpdateRate;
  std::string nextAutoUpdateTime;
  std::vector<std::string> autoUpdateTimeArray;
  std::vector<M_schedule> mSchedule;
  std::vector<MExchange> mExchange;
  std::vector<MExchangeSheet> mExchangeSheet;
  std::vector<MExchangeSheetItem> mExchangeSheetItem;
  std::vector<TExchange> tExchange;
  std::vector<TExchangeSheetItem> tExchangeSheetItem;

  int32_t GetManualUpdateAmount(int32_t count) const;
  // Null when there is none.
  const MExchange* GetMExchangeDataById(int32_t mExchangeId) const;
  const TExchange* GetTExchange(int32_t mExchangeId) const;
  const TExchangeSheetItem* GetTExchangeSheetItemByMExchangeSheetItemId(int32_t id) const;
  /// Does nothing when the player hasn't traded the item yet.
  void OverwriteTExchangeSheetItem(const TExchangeSheetItem& item);
};

}  // namespace Tessmoor::Rix::Data
