#pragma once
// The clan war as the server sends it.
#include "core/records/ClanRecords.h"

namespace Tessmoor::Rix::War {

/// How the player and the clan stand.
struct WarBattleData {
  int32_t battle_num = 0;  // challenges of the day
  int32_t battle_max_num = 0;
  std::string rest_date;
  std::string reset_date;
  int32_t clan_point = 0;
  int32_t member_point = 0;
  int32_t clan_next_rank_point = 0;  // below 1 at the highest grade
  int32_t member_next_rank_point = 0;
  int32_t clan_grade = 0;
  int32_t member_grade = 0;
  int32_t region_rank = 0;
  int32_t clan_rank = 0;
  int32_t member_rank = 0;
  bool out_of_clan_rank_flg = false;
  bool out_of_member_rank_flg = false;
};

namespace Result {

/// The score at which a grade is reached.
struct GradeScore {
  int32_t grade = 0;
  int32_t score = 0;
};
struct WarRewardData {
  std::vector<GradeScore> member;
  std::vector<GradeScore> clan;
};

/// What a battle of the war has brought, for its result screen.
struct WarResultData {
  bool victory_flg = false;
  Data::TClan t_clan;
  WarBattleData pre_war_battle_data;
  WarBattleData after_war_battle_data;
  WarRewardData war_reward_data;
  int32_t self_region_id = 0;
  int32_t enemy_region_id = 0;
  int32_t self_region_add_score = 0;
  int32_t enemy_region_add_score = 0;
  int32_t winning_streak_bonus = 0;
};

}  // namespace Result
}  // namespace Tessmoor::Rix::War
