#pragma once
// The calls of the profile screen.
#include "core/records/ClanRecords.h"
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix::Data {
class PlayerUnit;
struct M_chara;
}  // namespace Tessmoor::Rix::Data

namespace Tessmoor::Rix::Profile {

/// A line of the record page.
struct Record {
  int32_t id = 0;
  std::string title;
  std::string value;
  std::string per_name;  // the value's unit
};

struct ProfileData {
  Data::Player player;
  std::vector<Record> record_arr;
  std::vector<int64_t> m_chara_id_arr;                             // who may be shown
  std::vector<std::shared_ptr<Data::PlayerUnit>> player_unit_arr;  // lent to others
  std::vector<Data::T_Unit> t_unit_arr;                            // the rows of those units
  std::vector<Data::TClan> t_clan_arr;                             // the first is the player's; empty without one
  std::vector<Data::TSupporter> t_supporter_arr;
  std::string clan_leader_name;
  int32_t clan_member_num = 0;

  bool IsSelf() const;
  /// In the order of the archive. Characters that the tables lack are left out.
  std::vector<std::shared_ptr<const Data::M_chara>> GetSortMCharaList() const;
};

struct ProfileResponse {
  Profile::ProfileData profile;
};

struct OtherProfileRequest {
  int64_t scramble_id = 0;
};

struct SetPlayerRequest {
  int64_t m_chara_id = 0;
  std::optional<std::string> name;
  std::optional<std::string> comment;
};

struct SetPlayerResponse {
  Data::Player player;
};

}  // namespace Tessmoor::Rix::Profile
