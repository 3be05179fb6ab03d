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
  static constexpr char kNoNumber[] = "hidden";  // the text of a badge that counts nothing

  int32_t m_bg_id = 0;
  int32_t play_story_id = 0;
  std::vector<int64_t> m_chara_id_arr;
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
  static std::string DisplayFlg(bool flg) { return flg ? kNoNumber : ""; }
  std::string followDisplayFlg() const { return DisplayFlg(follow_flg); }
  std::string exchangeDisplayFlg() const { return DisplayFlg(exchange_flg); }
  std::string unitDisplayFlg() const { return DisplayFlg(unit_flg); }
  std::string gachaDisplayFlg() const { return DisplayFlg(gacha_flg); }
  std::string presentDisplayNumber() const { return DisplayNumber(present_count); }
  std::string missionDisplayNumber() const { return DisplayNumber(mission_count); }

  /// The daily pack has days left.
  bool shouldVIPButtonAppear() const;
  int countOfRemainingVIPRewards() const { return vip_data_arr.at(0).max_count - vip_data_arr.at(0).current_count; }
  std::string countOfRemainingVIPRewardsAsString() const { return std::to_string(countOfRemainingVIPRewards()) + "日"; }

  Data::TClan OwnClan() const { return t_clan_arr.empty() ? Data::TClan() : t_clan_arr[0]; }
  /// Null when there is none.
  const SpecialMissionData* GetSpecialMissionData(int specialMissionId) const;
};

/// What the server has handed out today and the player hasn't seen yet. It is kept on the device.
struct ReadData {
  bool battleContinueFlg = false;
  std::vector<LoginData> loginDataList;
  std::vector<AdData> adDataList;
  bool infoFlg = false;
  std::optional<Data::Notify> notify;

  /// Adds what an answer hands out.
  void Merge(const HomeResponse& answer);
};

}  // namespace Tessmoor::Rix::Home
