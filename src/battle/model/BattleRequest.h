#pragma once
// What a battle is asked for with, what its enemies drop, and what the server is told in the end.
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

/// The battle's log in short. Units stand in the order in which they first did something of the kind.
struct BattleLogData {
  struct AppliedDamage {
    std::string unique_tag;  // of the attacker; empty for damage without one
    uint64_t total_damage = 0;
    uint64_t patk_max_damage = 0;  // the largest of one hit
    uint64_t matk_max_damage = 0;
  };
  struct UsageSkillCount {
    std::string unique_tag;
    uint32_t normal = 0;
    uint32_t special1 = 0;
    uint32_t special2 = 0;
    uint32_t secret = 0;
    uint32_t coop = 0;
  };

  std::vector<std::string> dead_unit_unique_tag;  // who is still dead
  std::vector<AppliedDamage> applied_damage_list;
  std::vector<UsageSkillCount> usage_skill_count_list;
};

struct ResultSendData {
  std::string battleId;
  bool victoryFlg = false;
  BattleLogData battleLog;
  std::vector<std::string> defeatEnemyIds;  // `tUnitId`s
  std::vector<int64_t> alreadyReadStoryIds;
};

}  // namespace Tessmoor::Rix::Battle
