#pragma once
#include "core/records/CampaignRecords.h"
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix::BattleResult {

struct Player {
  std::string name;
  int32_t before_lv = 0;
  int32_t before_bar_exp = 0;       // within the level
  int32_t before_bar_next_exp = 0;  // what the level takes
  int32_t after_lv = 0;
  int32_t after_bar_exp = 0;
  int32_t after_bar_next_exp = 0;
  std::string lv_up_text;
};

struct Item {
  int32_t m_item_id = 0;
  int32_t m_item_type = 0;
  int32_t num = 0;
};
struct DropItemFields {
  bool new_flg = false;
};
struct DropItem : Item, DropItemFields {
  using Parts = RecordParts<Item, DropItemFields>;
};

struct Loot {
  int32_t exp = 0;
  int32_t free_exp = 0;
  int32_t gil = 0;
  int32_t mana = 0;
  int32_t kizuna = 0;
  std::vector<DropItem> drop_item_arr;
};

struct MissionReward {
  std::string title;
  bool clear_flg = false;          // in this battle
  bool already_clear_flg = false;  // before
  Item item;
};

/// Who has lent a unit.
struct Supporter {
  int64_t tMemberId = 0;
  int64_t mCharaId = 0;
  std::string name;
  int32_t lv = 0;
  int32_t power = 0;
  std::string lastLoginDate;
  bool allowFlg = false;

  /// How long ago; a dash when that isn't known.
  std::string GetLastLoginDate() const;
};

/// What a battle has brought, for the result screen.
struct ResultData {
  bool victory_flg = false;
  int32_t stage_background_id = 0;
  std::string chapter_title;
  std::string stage_title;
  int32_t m_story_id = 0;  // plays next; below 1: none
  BattleResult::Player player;
  BattleResult::Loot loot;
  int32_t mvp_no = 0;
  Data::TParty t_party;  // who has fought
  std::vector<Data::TParty> t_party_arr;
  std::vector<Data::T_Item> t_item_arr;
  std::vector<Data::T_Arms> t_arms_arr;
  std::vector<Data::T_Unit> before_t_unit;
  std::vector<Data::T_Unit> after_t_unit;
  std::vector<MissionReward> mission_reward_arr;
  std::string back_scene_name;
  bool is_new_stage_open = false;
  int32_t stage_quest_kind = 0;
  int32_t stage_no = 0;
  int32_t chapter_no = 0;
  bool supporter_flg = false;
  int32_t supporter_no = 0;
  std::shared_ptr<Supporter> supporter;
  Campaign::QuestCampaignBonus campaign_bonus;
  std::vector<Data::T_Item> consumption_t_item_arr;
};

}  // namespace Tessmoor::Rix::BattleResult
