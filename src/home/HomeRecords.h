#pragma once
// The call of the home screen and the home menu.
#include "core/records/BannerData.h"
#include "core/records/CampaignData.h"
#include "core/records/ClanRecords.h"
#include "core/records/Notify.h"

namespace Tessmoor::Rix::Home {

struct SpecialMissionData {
  int32_t id = 0;
  std::string name;
  std::string objective;
  bool is_clear = false;
};

struct VipData {
  int32_t current_count = 0;
  int32_t max_count = 0;
  bool is_end = false;
};

struct HomeRequest {
  int32_t party_no = 0;
  bool is_home_menu = false;
};

struct AccompanyData {
  int32_t kizuna = 0;
  int32_t num = 0;
};

struct LoginBonusItem {
  int32_t m_item_id = 0;
  int32_t num = 0;
};

struct LoginBonus {
  int32_t day = 0;
  std::vector<LoginBonusItem> item_arr;  // today's, tomorrow's
};

struct LoginData {
  AccompanyData accompany_data;
  std::vector<LoginBonus> login_bonus;
};

struct AdData {
  int32_t id = 0;
  std::string img;
};

struct HomeResponse {
  static constexpr int MAX_DISPLAY_NUMBER = 99;

  int32_t m_bg_id = 0;
  int32_t play_story_id = 0;
  std::vector<int32_t> m_chara_id_arr;
  std::vector<Data::TClan> t_clan_arr;  // the first is the player's; region id 0 without a clan
  std::vector<Data::TClanMember> t_clan_member_arr;
  std::vector<BannerData> banner_arr;
  std::vector<AdData> ad_arr;
  std::vector<LoginData> login_data_arr;
  Data::Notify notify;
  int32_t present_count = 0;
  int32_t mission_count = 0;
  bool quest_badge_flg = false;
  bool follow_flg = false;
  bool exchange_flg = false;
  bool unit_flg = false;
  bool gacha_flg = false;
  bool info_flg = false;
  bool clan_flg = false;
  bool vip_flg = false;
  std::vector<VipData> vip_data_arr;
  std::vector<SpecialMissionData> special_mission_data_arr;
  Campaign::CampaignData campaign_data;
  std::string quest_infinity_end_date;

  /// The texts of badges; without a text a badge is hidden.
  static std::string DisplayNumber(int count);
  static std::string DisplayFlg(bool flg) { return flg ? "!" : ""; }
  /// Null when there is none.
  const SpecialMissionData* GetSpecialMissionData(int specialMissionId) const;
};

}  // namespace Tessmoor::Rix::Home
