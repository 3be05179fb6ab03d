#pragma once
#include "quest/stage/StageRecords.h"
#include "war/WarRecords.h"

namespace Tessmoor::Rix::War {

// --- the common record ---

struct TClanBattleRegionPoint {
  int32_t m_region_id = 0;
  int64_t point = 0;
};
struct RegionClanCount {
  int32_t m_region_id = 0;
  int32_t clan_count = 0;
};
struct MClanRegionComment {
  int64_t m_chara_id = 0;
  int32_t expression_id = 0;  // below 1: no face
  std::string comment;
};

/// A region that a list lacks has no points and no clans.
struct WarRegionData {
  std::vector<TClanBattleRegionPoint> region_point_arr;
  std::vector<RegionClanCount> region_clan_count_arr;
  MClanRegionComment m_clan_region_comment;

  int64_t GetPoint(int32_t regionId) const;
  int32_t GetClanCount(int32_t regionId) const;
  /// Equal points share a place, and the next one is skipped.
  int32_t GetRank(int32_t regionId) const;
  /// The first region in that place; 0 when there is none.
  int32_t GetRegionIdByRank(int32_t rank) const;
  bool IsRegionPointAllZero() const;
};

struct CommonData {
  Data::TClan t_clan;
  std::vector<Data::MClanRegion> m_clan_region_arr;
  WarBattleData war_battle_data;
  WarRegionData war_region_data;
  bool pre_result_flg = false;
  int32_t consumption_dia_num = 0;  // gems for a restore
  Data::TParty t_party_war;

  /// The strongest other region, which the top screen offers first; 0 when there is none.
  int32_t GetFirstTargetId() const;
};

struct SeasonRequest {
  int32_t type = 1;  // RixDef::War::Season
};
struct ReleaseResponse {
  std::vector<Data::T_Item> t_item_arr;
};
struct StoryResponse {
  int32_t m_story_id = 0;
};
struct UnreadResultResponse {
  bool unread_flg = false;
};

// --- rankings ---

struct ClanRankingData {
  int32_t rank = 0;
  int64_t score = 0;
  int32_t grade = 0;
  Data::TClan t_clan;
  int32_t member_num = 0;  // 0: dissolved
  std::string leader_name;
};
struct MemberRankingData {
  int32_t rank = 0;
  int64_t score = 0;
  int32_t m_region_id = 0;
  Data::Player player;
};
struct ClanRankingResponse {
  std::vector<ClanRankingData> clan_ranking_data_arr;
};
struct MemberRankingResponse {
  std::vector<MemberRankingData> member_ranking_data_arr;
};

// --- rewards ---

struct MReward {
  int32_t m_item_id = 0;
  int32_t m_item_type = 0;
  int32_t num = 0;
};
struct Reward {
  int32_t grade = 0;
  int64_t point = 0;
  std::string title;
  std::vector<MReward> item_arr;
};
struct RewardData {
  int32_t t_clan_battle_point = 0;
  int32_t t_member_battle_point = 0;
  int32_t clan_reward_grade = 0;  // 0: none reached
  int32_t member_reward_grade = 0;
  std::vector<Reward> clan_reward_arr;  // the highest first
  std::vector<Reward> member_reward_arr;
};
struct RewardResponse {
  RewardData reward_data;
};

// --- opponents ---

struct TargetRegion {
  int32_t region_id = 0;
  std::string name;
  int32_t point = 0;
};
struct TalkChara {
  int64_t m_chara_id = 0;
  std::string name;
  std::string message;
};

/// A player's war party.
struct QuestWarPartyListItem {
  int32_t t_member_id = 0;
  int64_t m_chara_id = 0;
  std::string user_name;
  int32_t lv = 0;
  int32_t power = 0;
  int32_t point = 0;
  Data::TParty t_party;
  std::vector<Data::T_Unit> t_unit_arr;
  std::vector<Data::T_Arms> t_arms_arr;
};
struct QuestWarCpuPartyListItem {
  int32_t m_clan_cpu_user_id = 0;
  int32_t m_chara_id = 0;
  std::string user_name;
  int32_t lv = 0;
  int32_t power = 0;
  int32_t point = 0;
  std::vector<int64_t> main_m_chara_id_arr;  // below 1: an empty slot
  std::vector<int64_t> sub_m_chara_id_arr;
};

/// One index runs over both lists, the players first.
struct QuestWarEnemyList {
  int32_t t_member_id = 0;
  int32_t target_m_region_id = 0;
  std::vector<QuestWarPartyListItem> quest_war_enemy_party_list_item_arr;
  std::vector<QuestWarCpuPartyListItem> quest_war_cpu_enemy_party_list_item_arr;

  /// Null when that opponent is of the other kind, or there is none.
  const QuestWarPartyListItem* PlayerAt(size_t index) const;
  const QuestWarCpuPartyListItem* CpuAt(size_t index) const;
};

struct EnemyListRequest {
  int32_t self_region_id = 0;
  int32_t target_region_id = 0;
};
struct EnemyListResponse {
  int32_t stageId = 0;
  TalkChara talkChara;
  TargetRegion targetRegion;
  QuestWarPartyListItem selfPartyData;
  QuestWarEnemyList questWarEnemyList;
  Quest::Stage::Stage stage;
};
struct UpdateEnemyListRequest {
  int32_t target_region_id = 0;
};
struct UpdateEnemyListResponse {
  QuestWarEnemyList questWarEnemyList;
};
struct SelfPartyResponse {
  QuestWarPartyListItem selfPartyData;
};

}  // namespace Tessmoor::Rix::War
