#pragma once
// The gachas on offer, and what a draw gives.
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix::GachaResult {

/// One drawn thing.
struct DirectItem {
  int32_t no = 0;
  bool new_flg = false;
  int32_t m_item_id = 0;  // of the unit, also when it came as pieces
  int32_t m_item_type = 0;
  int32_t m_item_rare = 0;
  int32_t changed_m_item_id = 0;  // those pieces
  int32_t num = 0;
};

struct PlayGachaData {
  enum class PlayStatus : int32_t { None, Playing, Finish };

  std::string direct_name = "Standard";  // the script of the show
  int32_t max_rare_pattern = 0;
  std::vector<DirectItem> direct_item_arr;
  PlayStatus play_status = PlayStatus::None;

  /// By `no`.
  std::vector<DirectItem> GetDirectItemList() const;
};

struct MGachaBonus {
  int32_t m_item_id = 0;
  int32_t m_item_type = 0;
  int32_t num = 0;
  std::string message;
};

struct GachaBonusData {
  std::string title;
  std::vector<MGachaBonus> m_gacha_bonus_arr;
};

struct GachaResultData {
  std::vector<Data::T_Unit> t_unit_arr;
  std::vector<Data::T_Item> t_item_arr;
  std::vector<Data::T_Arms> t_arms_arr;
  PlayGachaData play_gacha_data;
  std::optional<GachaBonusData> gacha_bonus_data = GachaBonusData();  // only nil says that there is no bonus
};

}  // namespace Tessmoor::Rix::GachaResult

namespace Tessmoor::Rix::Gacha {

struct GachaData {
  enum class FreeKind : int32_t { None, PeriodsByDay };
  /// What one of the two buttons stands for.
  struct Offer {
    int32_t gachaId, cost, num;
    FreeKind freeKind;
    int32_t buttonImageId;

    bool IsFree() const { return freeKind != FreeKind::None; }
  };

  int32_t m_gacha_id = 0;
  int32_t m_gacha_type = 0;
  int32_t sort = 0;
  int32_t single_gacha_id = 0;
  int32_t single_cost = 0;
  int32_t single_num = 0;
  int32_t single_free_kind = 0;
  int32_t single_button_image_id = 0;
  int32_t multiple_gacha_id = 0;
  int32_t multiple_cost = 0;
  int32_t multiple_num = 0;
  int32_t multiple_free_kind = 0;
  int32_t multiple_button_image_id = 0;
  int32_t m_item_id = 0;  // what it is paid with
  std::string end_date_time;
  int32_t campaign_message_image_id = 0;
  std::string campaign_message;
  std::string step_message;
  std::string bonus_message;
  int32_t m_gacha_next_step_id = 0;

  FreeKind singleFreeKind() const { return FreeKind(single_free_kind); }
  FreeKind multipleFreeKind() const { return FreeKind(multiple_free_kind); }
  Offer OfferOf(bool isMultiple) const;
  /// A multiple draw needs two summons at least.
  bool HasOffer(bool isMultiple) const { return isMultiple ? multiple_num >= 2 : single_num >= 1; }
  bool IsTicket() const;
  bool IsTimer() const { return !end_date_time.empty(); }
  std::string GetTimeText() const;
};

struct GetData {
  struct Response {
    int32_t story_id = 0;
    std::vector<GachaData> gacha_arr;
  };
};

struct Draw {
  struct Request {
    int32_t m_gacha_id = 0;
    bool multiple_flg = false;
    int32_t free_kind = 0;
  };
  struct Response {
    std::optional<GachaResult::GachaResultData> gacha_result;
  };
};

}  // namespace Tessmoor::Rix::Gacha
