#pragma once
// What a battle is asked for with, and what its enemies drop.
#include <optional>

namespace Tessmoor::Rix::Battle {

/// The start request of a battle. The screen that opens the battle scene leaves it in the cache.
struct RequestGetBattleInitData {
  struct SelectSupporter {
    bool is_npc = false;
    int64_t t_member_id = 0;
    int32_t no = 0;
    int32_t party_no = 0;
    std::string main_unit_id;
    std::string sub_unit_id;  // empty without a buddy
  };

  int32_t m_event_id = 0;
  int32_t stage_id = 0;
  int32_t main_party_no = 0;
  std::string battle_id;  // empty in a new request
  std::shared_ptr<SelectSupporter> select_supporter;
  std::vector<int32_t> item_ids;
  int32_t pvp_target_t_member_id = 0;
  int32_t pvp_target_m_clan_cpu_user_id = 0;
  int32_t pvp_target_m_clan_region_id = 0;

  /// With an empty supporter, as a new request has it.
  static RequestGetBattleInitData Make() { return {.select_supporter = std::make_shared<SelectSupporter>()}; }
};

struct EnemyDropItem {
  struct Treasure {
    int32_t itemId = 0;
    int32_t num = 0;
  };

  int32_t gil = 0;
  int32_t mana = 0;
  std::shared_ptr<Treasure> treasure;
};

}  // namespace Tessmoor::Rix::Battle
