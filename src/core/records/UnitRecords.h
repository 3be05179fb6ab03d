#pragma once
// Units with their skills and arms, as answers carry them whole.
#include "core/definitions/EquipmentType.h"
#include "core/definitions/RixDefBattle.h"
#include "core/definitions/RixDefSkill.h"
#include "core/records/CampaignRecords.h"
#include "core/records/MasterRows.h"
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix::Data {

namespace DamageAttribute {
enum class E : int32_t { None, PatkNormal, MatkNormal, PatkIgnoreDef, MatkIgnoreDef, Fixed };

constexpr bool IsPatkDamage(E attribute) { return attribute == E::PatkNormal || attribute == E::PatkIgnoreDef; }
constexpr bool IsPatkDamage(int32_t attribute) { return IsPatkDamage(E(attribute)); }
constexpr bool IsMatkDamage(E attribute) { return attribute == E::MatkNormal || attribute == E::MatkIgnoreDef; }
constexpr bool IsMatkDamage(int32_t attribute) { return IsMatkDamage(E(attribute)); }
constexpr bool IsDamageAttribute(int32_t attribute, E e) { return E(attribute) == e; }
}  // namespace DamageAttribute

struct SkillLevelEffect {
  int32_t lv = 0;
  std::vector<int32_t> effectValues;
  std::string description;
};

struct SkillCommon {
  int64_t id = 0;
  std::string name;
  int32_t lv = 0;
  int32_t category = 0;    // RixDef::Skill::Category::Kind
  int32_t aiCategory = 0;  // RixDef::Skill::AiCategory::Id
  int32_t iconId = 0;
  int32_t skillType = 0;
  int32_t targetKind = 0;
  int32_t damageAttribute = 0;
  std::vector<SkillLevelEffect> levelEffects;  // the first for level 1

  /// Throws for a level that the skill doesn't have.
  const SkillLevelEffect& GetLevelEffect(int32_t level) const;
  const SkillLevelEffect& GetNowLevelEffect() const { return GetLevelEffect(lv); }
  /// None for a number that no category has.
  RixDef::Skill::Category::Kind Category() const;
  bool IsAttackCategory() const { return Category() == RixDef::Skill::Category::Kind::Attack; }
  /// Throws for a number that no id has.
  RixDef::Skill::AiCategory::Id AiCategoryId() const;
  Data::DamageAttribute::E DamageAttribute() const { return Data::DamageAttribute::E(damageAttribute); }
  bool IsPatkDamage() const { return Data::DamageAttribute::IsPatkDamage(damageAttribute); }
  bool IsMatkDamage() const { return Data::DamageAttribute::IsMatkDamage(damageAttribute); }
  int32_t TypeId() const { return skillType; }
  Rix::Battle::TargetKind TargetKind() const { return Rix::Battle::TargetKind(targetKind); }
};

struct ActiveSkillFields {
  std::string nameRuby;
  int32_t attackRange = 0;
  int32_t impactRange = 0;
  int32_t weight = 0;
  std::optional<std::vector<int32_t>> attackTypes;  // RixDef::Unit::Attribute
  int32_t recast = 0;
  int32_t directId = 0;
};

struct PassiveSkill : SkillCommon {
  using Parts = RecordParts<SkillCommon>;
};

struct ActiveSkill : SkillCommon, ActiveSkillFields {
  using Parts = RecordParts<SkillCommon, ActiveSkillFields>;

  /// One None where the list is missing; an empty list gives none.
  std::vector<RixDef::Unit::Attribute> AttackTypes() const;
  /// How far from the user the skill can act.
  int32_t SkillRange() const;
};

struct CoopSkill : ActiveSkill {
  enum class Kind : int32_t { None, Normal, Special };
};

/// Arms that somebody owns, with the bonuses worked out from the master rows.
struct ArmsData {
  using EquipmentType = Data::EquipmentType;
  using Campaign = Rix::Campaign::ArmsCampaignData;  // null where none is running
  static constexpr int32_t kMaxRare = 5;

  std::string t_arms_id;
  int32_t m_arms_equipment_id = 0;
  int32_t equipment_type = 0;
  int32_t rare = 0;
  int32_t lv = 0;
  bool is_equipped = false;
  int64_t equip_m_chara_id = 0;
  std::string equip_t_unit_id;
  bool is_lock = false;
  int64_t created = 0;
  std::vector<int32_t> unit_type;
  std::shared_ptr<const M_arms_parameter> m_arms_parameter;
  std::shared_ptr<const M_arms_only_for_chara> m_arms_only_for_chara;
  std::vector<std::shared_ptr<const M_arms_release_power>> m_arms_release_power_array;
  std::vector<std::shared_ptr<const M_arms_effect>> activate_m_arms_effect_array;
  int32_t addHp = 0, addPatk = 0, addPdef = 0, addMatk = 0, addMdef = 0, addAgi = 0, addMove = 0;
  int32_t addElementResist1 = 0, addElementResist2 = 0, addElementResist3 = 0;
  int32_t addElementResist4 = 0, addElementResist5 = 0, addElementResist6 = 0;
  int32_t addStatusAilmentResist1 = 0, addStatusAilmentResist2 = 0;
  int32_t addStatusAilmentResist3 = 0, addStatusAilmentResist4 = 0;
  int32_t addStatusAilmentResist5 = 0, addStatusAilmentResist6 = 0;
  int32_t addStatusAilmentResist7 = 0, addStatusAilmentResist8 = 0;

  /// The player's arms with their master rows, and the bonuses that they give to anybody.
  static std::shared_ptr<ArmsData> Make(const T_Arms& row);

  Data::EquipmentType equipmentType() const { return Data::EquipmentType(equipment_type); }
  int32_t AddHp() const { return addHp; }
  int32_t AddPatk() const { return addPatk; }
  int32_t AddPdef() const { return addPdef; }
  int32_t AddMatk() const { return addMatk; }
  int32_t AddMdef() const { return addMdef; }
  int32_t AddAgi() const { return addAgi; }
  int32_t AddMove() const { return addMove; }
  std::vector<int32_t> AddElementResist() const;
  std::vector<int32_t> AddStatusAilmentResist() const;
  /// Both throw for a value without a resistance.
  int32_t GetAddElementResist(RixDef::Unit::Attribute attribute) const;
  int32_t GetAddStatusAilmentResist(RixDef::Battle::DebuffStatusCategory category) const;
  int32_t GetArmsPower() const;

  /// Works the bonuses out anew for a wearer of this base id, 0 for nobody: some arms give one character more.
  void CalculateParameter(int32_t mCharaBaseId);
  void EquipArms(int64_t mCharaId, const std::string& tUnitId);
  void RemoveArms() { EquipArms(0, ""); }
  /// What the arms can do, whoever wears them; without what they unlock by rarity.
  std::vector<int32_t> GetMArmsEffectIdList() const;

  int32_t GetMaxLv() const;
  bool IsLvMax() const { return lv >= GetMaxLv(); }
  bool IsRareMax() const { return rare >= kMaxRare; }
  /// Material for the evolution of others, which nobody can wear.
  bool IsEvolveArms() const;

  // Costs are in mana. The `Do...` apply what the server has accepted and give the mana spent.
  int32_t GetNeedLvUpMana(int32_t levelUpCount, const Campaign* campaignData) const;
  bool CanLvUp(int32_t haveMana, int32_t levelUpCount, const Campaign* campaignData) const;
  int32_t DoLvUp(int32_t levelUpCount, const Campaign* campaignData);
  int32_t GetEvolveNeedMana(const Campaign* campaignData) const;
  bool CanEvolve(int32_t haveMana, const std::vector<int32_t>& materialEquipmentRarities,
                 const Campaign* campaignData) const;
  int32_t DoEvolve(const Campaign* campaignData);
};

/// The record inside `Unit`, which derives from it: `using Parts = RecordParts<UnitFields>;`
struct UnitFields {
  int32_t uniqueCharaId = 0;  // M_chara::base_id
  int64_t mCharaId = 0;
  int64_t mUnitId = 0;
  std::string tUnitId;
  std::string name, className;
  int32_t rare = 0;
  int32_t role = 0;  // RixDef::Unit::Role
  std::string resist;
  std::string debuffResist;
  int32_t lv = 0;
  int32_t hp = 0, sphereAddHp = 0;
  int32_t patk = 0, sphereAddPatk = 0;
  int32_t pdef = 0, sphereAddPdef = 0;
  int32_t matk = 0, sphereAddMatk = 0;
  int32_t mdef = 0, sphereAddMdef = 0;
  int32_t agi = 0, sphereAddAgi = 0;
  int32_t move = 0, sphereAddMove = 0;
  PassiveSkill passiveSkill;
  std::vector<ActiveSkill> activeSkills;                      // normal attack, special 1, special 2, secret
  std::shared_ptr<ArmsData> armsData1, armsData2, armsData3;  // the player's own belong to `DataManager`
  bool class_change_flg = false;
};

// --- what raising a unit takes and gives ----------------------------------------------------------------------------

struct EvolutionData {
  int32_t requiredLv = 0;
  int32_t useGil = 0;
  int32_t usePiece = 0;
  int32_t havePiece = 0;
};

struct UseItem {
  int32_t id = 0;
  int32_t num = 0;
};

struct ClassChangeData {
  int64_t mCharaId = 0;
  int32_t conditionStageId = 0;
  int32_t useGil = 0;
  std::vector<UseItem> useitems;
};

struct UnitLv {
  int32_t lv = 0;
  int32_t totalExp = 0;
  int32_t hp = 0, patk = 0, pdef = 0, matk = 0, mdef = 0, agi = 0;
};

struct GrowthData {
  std::vector<UnitLv> unitLvs;
};

}  // namespace Tessmoor::Rix::Data
