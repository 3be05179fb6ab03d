#pragma once
// Clans as the server sends them.
#include "base/Codec.h"
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix::Data {

enum class ClanPolicy : int32_t { Carefree = 1, Usually, Earnest };
enum class ClanRank : int32_t { Beginner = 1, Intermediate, Advanced };
enum class ClanRole : int32_t { None, Leader, SubLeader, Member };
enum class ClanSubscribe : int32_t { Manual = 1, Auto, Not };

struct TClan {
  int64_t id = 0;
  std::string name;
  std::string comment;
  int32_t m_region_id = 0;
  int32_t policy = 0;
  int32_t subscribe = 0;
  int32_t rank = 0;

  ClanPolicy GetClanPolicy() const { return ClanPolicy(policy); }
  ClanSubscribe GetClanSubscribe() const { return ClanSubscribe(subscribe); }
  ClanRank GetClanRank() const { return ClanRank(rank); }
};

/// Which clan a player is in.
struct TClanMember {
  static constexpr int32_t kLeaderRelegationNumDays = 14;

  int64_t t_clan_id = 0;
  int64_t t_member_id = 0;
  int32_t role = 0;
  int32_t gil = 0;
  std::string join_date;

  ClanRole GetClanRole() const { return ClanRole(role); }
  bool IsClanEntry() const { return t_clan_id > 0; }
  bool IsLeader() const { return GetClanRole() == ClanRole::Leader; }
  bool IsSubLeader() const { return GetClanRole() == ClanRole::SubLeader; }
};

/// A player and that player's place in a clan.
struct ClanMember {
  Data::Player Player;
  Data::TClanMember TClanMember;
};

/// A post on the clan's board.
struct TClanBoard {
  int64_t id = 0;
  int64_t t_clan_id = 0;
  int64_t t_member_id = 0;
  std::string comment;
  std::vector<int64_t> nice_t_member_id;  // who liked it
  std::string created;
};

struct TClanCapacity {
  int64_t t_clan_id = 0;
  int32_t num = 0;
};

/// What a clan has invested in one facility.
struct TClanCircle {
  int64_t t_clan_id = 0;
  int32_t m_clan_circle_id = 0;
  int32_t gil = 0;
};

struct TClanGrade {
  int64_t t_clan_id = 0;
  int32_t grade = 0;
};

struct TClanActivity {
  int64_t id = 0;
  int64_t t_clan_id = 0;
  int64_t t_member_id = 0;
  int64_t type = 0;
  std::string param;
  std::string message;
  std::string created;
};

struct TClanBattleMemberPoint {
  int64_t t_member_id = 0;
  int32_t t_clan_id = 0;  // 32 bits here
  int32_t m_region_id = 0;
  int32_t point = 0;
};

struct TClanBattlePoint {
  int32_t t_clan_id = 0;  // 32 bits here
  int32_t m_region_id = 0;
  int32_t point = 0;
};

/// The clan war in short, for the clan's top screen.
struct ClanTopWarData {
  int32_t m_story_id = 0;
  bool pre_season_flg = false;
  bool region_change_flg = false;
  int32_t clan_grade = 0;
  std::string clan_grade_name;
  int32_t clan_point = 0;
  int32_t clan_rank = 0;
  int32_t clan_next_rank_point = 0;
  bool out_of_clan_rank_flg = false;
  std::vector<TClanBattleMemberPoint> t_clan_battle_member_point_arr;
};

// --- master rows that come with the clan's answers ------------------------------------------------------------------

struct MClanRegion {
  int32_t id = 0;
  std::string name;
  int32_t m_chara_id = 0;
  std::string description;
};

/// A clan facility.
struct MClanCircle {
  int32_t id = 0;
  std::string name;
  std::string description;  // "{0}" stands for the bonus
  std::string description2;

  std::string GetDescription(float val) const;
};

struct MClanCircleLv {
  static constexpr float kFraction = 10.0f;

  int32_t m_clan_circle_id = 0;
  int32_t lv = 0;
  int32_t gil = 0;        // invested gil that this level needs
  int32_t add_value = 0;  // tenths of a percent

  float GetPercentAddValue() const { return float(add_value) / kFraction; }
};

}  // namespace Tessmoor::Rix::Data
