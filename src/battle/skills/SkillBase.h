#pragma once
#include "base/OrderedMap.h"
#include "battle/events/EventParam.h"
#include "battle/model/ActionRoot.h"
#include "battle/model/ClassTable.h"
#include "battle/model/EntityData.h"
#include "battle/model/HealCalculate.h"
#include "battle/skills/AffectedTarget.h"
#include "battle/skills/DamageCalculate.h"
#include "battle/skills/SkillRecord.h"

namespace Tessmoor::Rix::Battle {

/// A skill in one slot of a battle unit. It fires at one timing and acts on its servant units. See README.md for how
/// one is written. What it offers is given; not all of it is used.
class SkillBase : public ActionRoot {
 public:
  static constexpr int32_t kUseNumInfinity = std::numeric_limits<int32_t>::min();

  struct CtorDataBase {
    std::string unitUniqueTag;
    SkillParam::UniqueKind uniqueKind;
    SkillRecord skillData;
    int32_t skillLv;
  };

  struct DamageResult {
    bool isCriticaled = false;        // any of the hits; sic
    std::vector<int32_t> damages{0};  // hit by hit

    int32_t damageSum() const { return DamageCalculate::CalcucateDamageSum(damages); }
  };
  struct HealResult {
    bool isCriticaled = false;  // sic
    int32_t heal = 0;
  };
  struct HpDeltaResult {
    int32_t hpDelta = 0;  // negative: HP lost
    bool isCriticaledDamage = false;
    bool isCriticaledHeal = false;
  };
  // By unit tag, in the order of the units.
  using DamageResults = OrderedMap<std::string, DamageResult>;
  using HealResults = OrderedMap<std::string, HealResult>;
  using HpDeltaResults = OrderedMap<std::string, HpDeltaResult>;

  /// The events that a skill attaches, each with what makes its parameters.
  using CreateEventParam = std::function<EventParam()>;
  using RegisterEventTable = std::vector<std::pair<EventId, CreateEventParam>>;
  /// Its direct effects, each with what makes the entries for the units.
  using CreateAffectedTargetFunc = std::function<SkillParam::AffectedTargets(const Units&)>;
  using AffectedUnitTable = std::vector<std::pair<SkillParam::AffectedUnitFunc, CreateAffectedTargetFunc>>;

  explicit SkillBase(const CtorDataBase& data);

  // --- what a class of skills says of itself ---
  virtual RegisterEventTable CreateRegisterEventTableDerived() { return {}; }
  virtual AffectedUnitTable CreateAffectedUnitFunc() { return {}; }
  virtual bool IsNoError() { return true; }
  virtual bool IsEnableActive(BattleUnit& masterUnit) { return true; }
  virtual void AnimationScenarioInitDerived(BattleUnit& masterUnit) {}
  /// The effect itself.
  virtual void Active(BattleUnit& masterUnit, const Units& servantUnits) {}
  /// `IsEnableActive` alone has failed.
  virtual void ActiveDisableDerived(BattleUnit& masterUnit) {}
  virtual void ActiveFinish(BattleUnit& masterUnit) {}
  virtual void AnimationScenarioFinishDerived(BattleUnit& masterUnit) {}
  /// The owner has attacked, with whatever skill.
  virtual void AttackDerived(BattleUnit& masterUnit) {}
  /// The owner has left the field.
  virtual void DeadDerived(BattleUnit& masterUnit) {}
  virtual std::string GetDescription(BattleUnit& masterUnit);
  /// A skill with an attack range of its own gives its cells.
  virtual std::optional<Cells> GetTargetSelectRangePos() { return std::nullopt; }
  virtual void ActiveSkillScenarioTargetSet(const Units& targetUnits) {}
  /// What it gives its own hit: changes of stats for the turn.
  virtual void PrepareHit(BattleUnit& masterUnit, const Units& targetUnits) {}
  /// Whose HP it changes besides what it costs its user.
  virtual Units GetHpTargets(BattleUnit& masterUnit, const Units& targetUnits) const { return targetUnits; }
  /// What it strikes with in place of its user's attack.
  virtual std::optional<int32_t> GetAttackBase(const BattleUnit& masterUnit) const { return std::nullopt; }
  virtual float GetDamageRate(BattleUnit& masterUnit, BattleUnit& targetUnit) { return 1; }
  /// What the skill costs its user.
  virtual DamageResult CalculateAcitveDamage(BattleUnit& activeUnit) { return {}; }  // sic
  virtual DamageResults CalculateTargetUnitDamage(BattleUnit& activeUnit, const Units& targetUnits,
                                                  DamageCalculate::CriticalKind criticalKind, float rndDeltaMin,
                                                  float rndDeltaMax) {
    return {};
  }
  virtual float GetHealRate(BattleUnit& masterUnit, BattleUnit& targetUnit) { return 1; }
  virtual HealResults CalculateHeal(BattleUnit& activeUnit, const Units& targetUnits,
                                    HealCalculate::CriticalKind criticalKind, float rndDeltaMin, float rndDeltaMax) {
    return {};
  }

  // --- what the unit does with it ---
  /// Only in a battle that isn't resumed.
  void InitFirst();
  void InitCommon();
  void SetTriggerUnit(BattleUnit& masterUnit);
  bool IsEnableActiveMain(Timing timing, BattleUnit& masterUnit, const EnableActiveDamaged* data);
  void ActiveMain(BattleUnit& masterUnit);
  void AttackMain(BattleUnit& masterUnit) { AttackDerived(masterUnit); }
  void DeadMain(BattleUnit& masterUnit) { DeadDerived(masterUnit); }
  void activeDisableMain(BattleUnit& masterUnit) { ActiveDisableDerived(masterUnit); }

  // --- what skills use ---
  /// An event of its table, with parameters made anew and a chance in percent. Tells for each unit whether it has
  /// landed.
  std::vector<bool> RegisterEvent(const RegisterEventTable::value_type& entry, RegisterType registerType,
                                  ScenarioTiming timing, BattleUnit& masterUnit, const Units& servantUnits,
                                  int32_t rndRate = UnitEventParam::kRndRate100);
  /// Applies its direct effects.
  void AffectedUnitFunc(ScenarioTiming timing, BattleUnit& masterUnit, const Units& servantUnits);
  bool IsReleaseDebuff() const;
  /// Ends what it has attached to the unit; `RemoveEvent` drops it without undoing it.
  void CancelEvent(BattleUnit& cancelUnit, const BattleUnit& triggerUnit);
  void RemoveEvent(BattleUnit& removeUnit);
  void ThrustAwayAdd(Vec2 center, const Units& targetUnits);

  /// 0 for a value that the level doesn't have.
  int32_t EffectValue(int32_t index) const;
  const std::vector<int32_t>& EffectValues() const { return skillData->GetLevelEffect(skillLv).effectValues; }
  int32_t EffectValueLength() const { return int32_t(EffectValues().size()); }

  // Damage and heals, worked out without changing anybody.
  HpDeltaResults CalculateHpDelta(BattleUnit& activeUnit, const Units& targetUnits,
                                  DamageCalculate::CriticalKind criticalDamage,
                                  HealCalculate::CriticalKind criticalHeal, float damageRndDeltaMin,
                                  float damageRndDeltaMax, float healRndDeltaMin, float healRndDeltaMax);
  /// What a use would do now, without critical hits and with a spread of `rndDelta`. Nothing remains of it.
  HpDeltaResults ForecastHpDelta(BattleUnit& activeUnit, const Units& targetUnits, float rndDelta);
  DamageResults CalculateAcitveTargetUnitDamage(BattleUnit& activeUnit, const Units& targetUnits,
                                                DamageCalculate::CriticalKind criticalKind, float rndDeltaMin,
                                                float rndDeltaMax);  // sic
  DamageResults CalculateTargetUnitDamageDefault(BattleUnit& activeUnit, const Units& targetUnits,
                                                 DamageCalculate::CriticalKind criticalKind, float rndDeltaMin,
                                                 float rndDeltaMax);
  HealResults CalculateHealDefault(BattleUnit& activeUnit, const Units& targetUnits,
                                   HealCalculate::CriticalKind criticalKind, float rndDeltaMin, float rndDeltaMax);
  void AddSkillHealData(const BattleUnit& activeUnit, const BattleUnit& targetUnit, float heal);

  // --- what it is ---
  const std::string& RootTag() const override { return entitySkill->uniqueTag; }
  const std::string& SkillUniqueTag() const { return entitySkill->uniqueTag; }
  int32_t SkillTypeId() const { return skillData->TypeId(); }
  RixDef::Skill::Kind skillKind() const { return SkillParam::KindMask(uniqueKind); }
  bool IsActiveSkill() const { return SkillParam::IsActiveSkill(uniqueKind); }
  bool IsPassiveSkill() const { return SkillParam::IsPassiveSkill(uniqueKind); }
  bool IsCoopSkill() const { return SkillParam::IsCoopSkill(uniqueKind); }
  SkillParam::Group::E GetSkillGroup() const { return SkillParam::Group::CalcGroup(SkillTypeId()); }
  SkillParam::Group::Bit GetSkillGroupBit() const { return SkillParam::Group::CalcGroupBit(int32_t(GetSkillGroup())); }
  SkillParam::AffectedKind affectedKind() const { return m_AffectedKind; }
  const RegisterEventTable& registerEventTable() const { return m_RegisterEventTable; }
  bool HasRegisterEventId(EventId id) const;

  // Saved; to read and to write:
  int32_t& activeNum() const { return entitySkill->activeNum; }
  int32_t& totalActiveNum() const { return entitySkill->totalActiveNum; }
  int32_t& SkillRange() const { return entitySkill->skillRange; }
  std::vector<std::string>& registerEventTags() const { return entitySkill->eventTagList; }
  EntityData::SkillWork& EntityWork() const { return entitySkill->work; }

  const Units& ActiveTriggerUnits() const { return activeTriggerUnitList; }
  /// Null without any.
  BattleUnit* ActiveTriggerUnit() const { return activeTriggerUnitList.empty() ? nullptr : activeTriggerUnitList[0]; }
  void ClearActiveTriggerUnits() { activeTriggerUnitList.clear(); }
  void AddActiveTriggerUnit(BattleUnit& unit) { activeTriggerUnitList.push_back(&unit); }

  SkillRecord skillData;
  int32_t skillLv;
  SkillParam::UniqueKind uniqueKind;

  // Constructors say these:
  Timing m_ActiveTiming = Timing::None;
  SkillParam::ActiveTrigger activeTrigger = SkillParam::ActiveTrigger::None;
  SkillParam::ServantOption ServantOption = SkillParam::ServantOption::None;
  int32_t useNum = 1;              // activations in a battle
  int32_t damageCalculateNum = 1;  // hits on each target

  // --- classes by name ---
  struct ClassInfo {
    std::string_view name;
    bool computesDamage;  // overrides `CalculateTargetUnitDamage`
    bool computesHeal;    // overrides `CalculateHeal`
  };
  using ClassTable = Battle::ClassTable<SkillParam::TypeId, SkillBase, CtorDataBase>;
  static const ClassTable& Classes();
  template <class T>
  static ClassInfo InfoOf(std::string_view name);
  virtual void SetClass(const ClassInfo& info);

 protected:
  /// A level with another number of values is only reported.
  void CheckEffectValueLength(int32_t expected) const;

  ClassInfo m_Class = {};

 private:
  SkillParam::AffectedKind DeriveAffectedKind() const;
  bool isEnabelActiveLocal(Timing timing, BattleUnit& masterUnit, const EnableActiveDamaged* data) const;  // sic

  std::shared_ptr<EntityData::Skill> entitySkill;
  Units activeTriggerUnitList;
  Units m_ServantUnits;
  SkillParam::AffectedKind m_AffectedKind = SkillParam::AffectedKind::None;
  RegisterEventTable m_RegisterEventTable;
  AffectedUnitTable m_CreateAffectedTargetDic;
};

template <class T>
SkillBase::ClassInfo SkillBase::InfoOf(std::string_view name) {
  return {.name = name,
          .computesDamage =
              !std::is_same_v<decltype(&T::CalculateTargetUnitDamage), decltype(&SkillBase::CalculateTargetUnitDamage)>,
          .computesHeal = !std::is_same_v<decltype(&T::CalculateHeal), decltype(&SkillBase::CalculateHeal)>};
}

using SkillClasses = SkillBase::ClassTable;

}  // namespace Tessmoor::Rix::Battle
