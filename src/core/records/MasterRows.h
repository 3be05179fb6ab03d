#pragma once
// The rows of the 29 master tables: items, characters, units, skills, arms, quests and battle fields. Loaded rows are
// never changed.
#include "base/Codec.h"

namespace Tessmoor::Rix::Data {

// --- items and characters -------------------------------------------------------------------------------------------

struct M_item {
  int32_t id = 0;
  int32_t sort = 0;
  int32_t type = 0;  // RixDef::Item::kType...
  int32_t rare = 0;
  std::string name;
  std::string description;
};

/// A character in one class.
struct M_chara {
  static constexpr int64_t kCommonCharaIdOver = 1000000000;

  int64_t id = 0;
  int32_t base_id = 0;  // shared by all versions of the character
  int32_t base_rare = 0;
  int32_t m_item_id = 0;  // the pieces that its evolution takes
  std::string name;
  std::string fullname;
  std::string class_name;
  int32_t next_stage_id = 0;
  int32_t role = 0;  // RixDef::Unit::Role
  std::string resist;
  std::string debuff_resist;
  std::string weak_chara_ids;
  int32_t growth_type = 0;
  int32_t evo_type = 0;
  int32_t board_type = 0;
  int64_t auto_skill_id = 0;
  int32_t secret_command_type = 0;
  std::vector<int64_t> command_skill_ids;  // ActiveNormal, ActiveSpecial1, ActiveSpecial2, ActiveSecret; 0 for none
  std::string flavor_text;
  std::string first_get_text;
  Vec2 home_illust_offset;
  Vec2 story_illust_offset;
  int32_t archive_sort_id = 0;
  bool archive_unit_flg = false;
  std::string height_weight;
  std::string gender;
  std::string hometown;
  std::string weapon;
  std::string cv;
  int64_t enemy_resource_m_chara_id = 0;  // above 0: the character whose pictures an enemy shows

  /// Enemies and others that nobody can own.
  bool IsCommonChara() const { return id >= kCommonCharaIdOver; }
  bool IsClassChange() const { return id % 1000 >= 500; }
  int64_t GetClassChangeId() const { return IsClassChange() ? id : id + 500; }
};

/// A status effect that battle events show.
struct M_battle_unit_status {
  int64_t id = 0;
  std::string name;
  std::string description;
  int32_t direct_param = 0;
  int32_t percent_param = 0;
};

// --- skills ---------------------------------------------------------------------------------------------------------

/// Lists are by skill level, the first for level 1.
struct M_skill_active {
  int64_t id = 0;
  std::string name;
  std::string nameRuby;
  int32_t mSkillType = 0;
  int32_t attackRange = 0;
  int32_t impactRange = 0;
  std::vector<int32_t> weights;
  std::optional<std::vector<int32_t>> attackTypes;  // RixDef::Unit::Attribute
  std::vector<int32_t> effectParams1, effectParams2, effectParams3, effectParams4, effectParams5, effectParams6;
  std::vector<int32_t> recasts;
  int32_t directId = 0;
};

struct M_skill_passive {
  int64_t id = 0;
  std::string name;
  int32_t mSkillType = 0;
  std::vector<int32_t> effectParams1, effectParams2, effectParams3, effectParams4, effectParams5, effectParams6;
};

/// What a skill does.
struct M_skill_type {
  int64_t id = 0;
  int32_t sort = 0;
  int32_t category = 0;    // RixDef::Skill::Category::Kind
  int32_t aiCategory = 0;  // RixDef::Skill::AiCategory::Id
  int32_t iconId = 0;
  int32_t targetKind = 0;  // Battle::TargetKind
  int32_t damageAttribute = 0;
  std::string description;
};

struct M_coopskill {
  int32_t id = 0;
  int64_t m_skill_active_id = 0;
};

/// The cooperation skill of two characters of these types, in this order.
struct M_coopskill_combination {
  int32_t id = 0;
  int32_t secret_command_type_1 = 0;
  int32_t secret_command_type_2 = 0;
  int32_t m_skill_coop_id = 0;
};

/// A cooperation skill with a name of its own, for one pair of characters.
struct M_special_coopskill {
  int32_t id = 0;
  int32_t direct_id = 0;
  std::string skillname;
  std::string skillname_ruby;
  int32_t m_chara_id_1 = 0;
  int32_t m_chara_id_2 = 0;
};

// --- units ----------------------------------------------------------------------------------------------------------

/// A character at one rarity.
struct M_unit {
  int64_t id = 0;
  int64_t mCharaId = 0;
  int32_t rare = 0;
  int32_t hp = 0, patk = 0, pdef = 0, matk = 0, mdef = 0, agi = 0;
  int32_t move = 0;

  bool IsClassChangeUnit() const { return mCharaId % 1000 >= 500; }
};

/// What a unit of a growth type gains on reaching a level, and the experience from the level before.
struct M_unit_lv {
  int32_t id = 0;
  int32_t growthType = 0;
  int32_t lv = 0;
  int32_t exp = 0;
  int32_t addHp = 0, addPatk = 0, addPdef = 0, addMatk = 0, addMdef = 0, addAgi = 0;
};

/// The cost of evolving from `rare`.
struct M_unit_evolution {
  int32_t id = 0;
  int32_t evoType = 0;
  int32_t rare = 0;
  int32_t useGil = 0;
  int32_t usePiece = 0;
};

struct M_unit_class_change {
  int64_t beforeMCharaId = 0;
  int64_t afterMCharaId = 0;
  int32_t mQuestStageId = 0;
  int32_t useGil = 0;
  int32_t mItemId1 = 0, num1 = 0;
  int32_t mItemId2 = 0, num2 = 0;
  int32_t mItemId3 = 0, num3 = 0;
  int32_t mItemId4 = 0, num4 = 0;
};

struct SphereRelaseItem {  // sic
  int32_t id = 0;
  int32_t num = 0;
};

/// A cell of a sphere board.
struct M_unit_board {
  int32_t id = 0;
  int32_t boardType = 0;
  int32_t no = 0;
  int32_t rare = 0;
  int32_t diaOpen = 0;
  int32_t addType = 0;
  int32_t addParam = 0;
  int32_t nextId = 0;
  int32_t useGil = 0;
  std::vector<SphereRelaseItem> sphereRelaseItems;  // sic
};

/// Where a cell number is drawn.
struct M_unit_board_position {
  int32_t id = 0;
  int32_t no = 0;
  float posX = 0;
  float posY = 0;
};

// --- arms -----------------------------------------------------------------------------------------------------------

struct M_arms_equipment {
  int32_t id = 0;
  std::string name;
  int32_t equipment_type = 0;  // EquipmentType
  int32_t base_rare = 0;
  std::vector<int32_t> unit_type;  // the roles that may equip it
  int32_t m_arms_only_for_chara_id = 0;
  int32_t slot_num = 0;
  std::string flavor_text;
};

/// An arms kind at one rarity and level.
struct M_arms_parameter {
  int32_t id = 0;
  int32_t m_arms_equipment_id = 0;
  int32_t rare = 0;
  int32_t lv = 0;
  int32_t hp = 0, patk = 0, pdef = 0, matk = 0, mdef = 0, agi = 0;
  int32_t element_resist_1 = 0, element_resist_2 = 0, element_resist_3 = 0;
  int32_t element_resist_4 = 0, element_resist_5 = 0, element_resist_6 = 0;
  int32_t status_ailment_resist_1 = 0, status_ailment_resist_2 = 0;
  int32_t status_ailment_resist_3 = 0, status_ailment_resist_4 = 0;
  int32_t status_ailment_resist_5 = 0, status_ailment_resist_6 = 0;
  int32_t status_ailment_resist_7 = 0, status_ailment_resist_8 = 0;
  int32_t m_arms_effect_id_1 = 0, m_arms_effect_id_2 = 0, m_arms_effect_id_3 = 0;
  int32_t need_lvup_mana = 0;

  std::array<int32_t, 3> m_arms_effect_ids() const {
    return {m_arms_effect_id_1, m_arms_effect_id_2, m_arms_effect_id_3};
  }
};

/// What arms add when one certain character wears them.
struct M_arms_only_for_chara {
  int32_t id = 0;
  int32_t m_chara_base_id = 0;
  int32_t add_hp = 0, add_patk = 0, add_pdef = 0, add_matk = 0, add_mdef = 0, add_agi = 0;
  int32_t add_element_resist_1 = 0, add_element_resist_2 = 0, add_element_resist_3 = 0;
  int32_t add_element_resist_4 = 0, add_element_resist_5 = 0, add_element_resist_6 = 0;
  int32_t add_status_ailment_resist_1 = 0, add_status_ailment_resist_2 = 0;
  int32_t add_status_ailment_resist_3 = 0, add_status_ailment_resist_4 = 0;
  int32_t add_status_ailment_resist_5 = 0, add_status_ailment_resist_6 = 0;
  int32_t add_status_ailment_resist_7 = 0, add_status_ailment_resist_8 = 0;
  int32_t m_arms_effect_id = 0;
};

/// What an arms kind adds from `release_rare` on.
struct M_arms_release_power {
  int32_t id = 0;
  int32_t m_arms_equipment_id = 0;
  int32_t release_rare = 0;
  int32_t add_hp = 0, add_patk = 0, add_pdef = 0, add_matk = 0, add_mdef = 0, add_agi = 0;
  int32_t add_element_resist_1 = 0, add_element_resist_2 = 0, add_element_resist_3 = 0;
  int32_t add_element_resist_4 = 0, add_element_resist_5 = 0, add_element_resist_6 = 0;
  int32_t add_status_ailment_resist_1 = 0, add_status_ailment_resist_2 = 0;
  int32_t add_status_ailment_resist_3 = 0, add_status_ailment_resist_4 = 0;
  int32_t add_status_ailment_resist_5 = 0, add_status_ailment_resist_6 = 0;
  int32_t add_status_ailment_resist_7 = 0, add_status_ailment_resist_8 = 0;
  int32_t m_arms_effect_id = 0;
};

/// An effect that arms give in battle.
struct M_arms_effect {
  int32_t id = 0;
  std::string name;
  std::string description;
  int32_t effect_type = 0;  // Battle::UnitArmsParam::EffectType
  int32_t equipment_type = 0;
  int32_t turn = 0;
  int32_t grant_rate = 0;
  int32_t param = 0;
};

struct M_arms_evolve_mana {
  int32_t id = 0;
  int32_t base_rare = 0;
  int32_t rare = 0;
  int32_t need_evolve_mana = 0;
};

struct M_arms_sell {
  int32_t id = 0;
  int32_t rare = 0;
  int32_t lv = 0;
  int32_t gain_mana = 0;
};

// --- quests and battle fields ---------------------------------------------------------------------------------------

struct M_story {
  int32_t id = 0;
  int32_t m_quest_stage_id = 0;
  std::string skip_summary;
};

struct M_quest_map {
  int32_t id = 0;
  int32_t kind = 0;
  std::string name;
};

struct M_quest_chapter {
  enum class NodeIcon : int32_t { None, New, Clear, Complete };

  int32_t id = 0;
  int32_t quest_kind = 0;
  int32_t m_quest_map_id = 0;
  int32_t no = 0;
  std::string title;
  std::string description;
  int32_t last_m_quest_episode_id = 0;
  int32_t nodeIcon = 0;
};

struct M_quest_episode {
  enum class NodeIcon : int32_t { None, New, Clear, Complete };

  int32_t id = 0;
  int32_t quest_kind = 0;
  int32_t m_quest_chapter_id = 0;
  int32_t no = 0;
  std::string title;
  std::string description;
  std::string place_name;
  Vec2 map_pos;
  int32_t last = 0;
  bool is_release_in_item = false;
  int32_t last_m_quest_stage_id = 0;
  int32_t nodeIcon = 0;
};

struct M_quest_stage {
  int32_t id = 0;
  int32_t quest_kind = 0;
  int32_t m_quest_episode_id = 0;
  int32_t no = 0;
  std::string title;
  int32_t m_battle_fieldsize_id = 0;
  int32_t battle_background_id = 0;
  int32_t stage_background_id = 0;
  int32_t m_chara_id = 0;  // who talks on the stage's screen
  std::string chara_name;
  std::string chara_talk;
  std::string bgm;
  std::string next_stage_ids;
  std::string specific_next_stage;
  bool is_story_only = false;
  int32_t difficulty = 0;
  int32_t before_story_id = 0;
  int32_t after_story_id = 0;
  int32_t m_battle_player_appearance_id = 0;
  bool is_instance_item = false;
  int32_t clear_conditional = 0;
  int32_t clear_limit_count = 0;
  std::string open_date;
  std::string close_date;
  std::string mission_1_reward, mission_2_reward, mission_3_reward;
  bool display_flg = false;
  bool skip_flg = false;

  bool IsSelectSupporter() const;
};

/// In cells.
struct M_battle_field_size {
  int32_t id = 0;
  int32_t x = 0;
  int32_t y = 0;
};

/// One start cell of the player's units.
struct M_battle_player_appearance_pos {
  int32_t id = 0;
  int32_t m_battle_player_appearance_id = 0;
  int32_t x = 0;
  int32_t y = 0;
};

/// The master rows of one unit; the loaded rows themselves.
struct MasterUnit {
  std::shared_ptr<const M_unit> mUnit;
  std::shared_ptr<const M_chara> mChara;
  std::shared_ptr<const M_skill_passive> mSkillPassive;
  std::shared_ptr<const M_unit_class_change> mUnitClassChange;

  /// With four empty rows.
  static MasterUnit Make() {
    return {std::make_shared<M_unit>(), std::make_shared<M_chara>(), std::make_shared<M_skill_passive>(),
            std::make_shared<M_unit_class_change>()};
  }

  /// Throws when the unit or its character isn't in the tables.
  void Setup(int64_t mUnitId);
  /// Of the cell at this place of the character's sphere board, from 0.
  int32_t GetSphereType(int32_t no) const;
  int32_t GetSphereAddParam(int32_t no) const;
};

/// An entry of the server's list of tables.
struct ResponseMasterVersionData {
  std::string table_name;
  std::string hash;
  int64_t size = 0;
};

/// A downloaded table; its rows are JSON text.
struct ResponseMasterData {
  std::string table_name;
  std::string master_data;
};

}  // namespace Tessmoor::Rix::Data
