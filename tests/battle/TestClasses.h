/*
 * Gives tests a few skills and one arms effect with plain numbers, and puts them into the tables
 * from which the game creates its classes. A Scope copies both tables, adds the classes and writes
 * the copies back at its end. The tables belong to the whole program, so a Scope must exist before
 * a test registers skills, and nested ones must end in reverse order.
 */
#pragma once
// Classes that stand in for the game's own of the same names while a test runs.
#include "battle/events/ArmsBase.h"
#include "battle/events/StatusDebuffs.h"
#include "battle/skills/ActiveSkillBase.h"
#include "battle/skills/PassiveSkillBase.h"

namespace Tessmoor::Rix::Battle::TestClasses {

/// Damage at the first effect value, in percent.
class AS1000102_PatkNormalDamage : public ActiveSkillBase {
 public:
  // The names are positions in the skill's list of effect values, so their order must be that of
  // the data. Nr is their count.
  enum class Param { Damage, Nr };
  using ActiveSkillBase::ActiveSkillBase;
  float GetDamageRate(BattleUnit&, BattleUnit&) override { return float(EffectValue(Param::Damage)) / 100; }
  DamageResults CalculateTargetUnitDamage(BattleUnit& unit, const Units& targets,
                                          DamageCalculate::CriticalKind critical, float min, float max) override {
    return CalculateTargetUnitDamageDefault(unit, targets, critical, min, max);
  }
  void Active(BattleUnit& unit, const Units& targets) override { ActiveSkillScenarioDamageHeal(unit, targets); }
};

/// A curse, with a chance.
class AS1011902_Cursed : public ActiveSkillBase {
 public:
  enum class Param { Rate, StackNum, Nr };
  using ActiveSkillBase::ActiveSkillBase;
  RegisterEventTable CreateRegisterEventTableDerived() override {
    // The value is read when the event is made and not when the table is. The lambda holds this,
    // so the table mustn't outlive the skill.
    return {{EventId::DBF_Cursed, [this] { return DBF_Cursed::Param::Create(EffectValue(Param::StackNum), true, 1); }}};
  }
  void Active(BattleUnit& unit, const Units& targets) override {
    RegisterEvents(unit, targets, EffectValue(Param::Rate));
  }
};

/// Releases debuffs.
class AS1009905_ReleaseDebuffSelf : public ActiveSkillBase {
 public:
  using ActiveSkillBase::ActiveSkillBase;
  AffectedUnitTable CreateAffectedUnitFunc() override {
    // Pairs the manager's method with the function that makes its data. AffectedUnitFunc goes
    // through this table when the skill is used.
    return {{&BattleUnitManager::ReleaseDebuff, AffectedTargetBase::Create}};
  }
  void Active(BattleUnit& unit, const Units& targets) override {
    AffectedUnitFunc(ScenarioTiming::FightAfter, unit, targets);
  }
};

/// A tenth more physical attack from the first appearance on.
class PS2000201_PatkUp : public PassiveSkillBase {
 public:
  explicit PS2000201_PatkUp(const CtorDataBase& data) : PassiveSkillBase(data) {
    m_ActiveTiming = Timing::UnitAppear;
    activeTrigger = SkillParam::ActiveTrigger::Master;
    ServantOption = SkillParam::ServantOption::Field;
  }
  void Active(BattleUnit& unit, const Units&) override { unit.SetPercentPatkDelta(10); }
  // Must name the same 10 as Active, or the attack wouldn't return to its old value.
  void InvalidateDerived(BattleUnit& unit) override { unit.SetPercentPatkDeltaReciprocal(10); }
};

class AttributeDamageUp_Fire : public AttributeDamageUpBase {
 public:
  explicit AttributeDamageUp_Fire(const CtorDataBase& data)
      : AttributeDamageUpBase(RixDef::Unit::Attribute::Fire, data) {}
};

/// Puts them into the tables for its own life.
struct Scope {
  // The members below are initialized before this body runs, so they hold the tables as they were
  // without these classes.
  Scope() {
    Skills().Add<AS1000102_PatkNormalDamage, AS1011902_Cursed, AS1009905_ReleaseDebuffSelf, PS2000201_PatkUp>();
    Arms().Add<AttributeDamageUp_Fire>();
  }
  ~Scope() {
    Skills() = skills;
    Arms() = arms;
  }

  // Classes() hands out a const reference. The cast changes the one shared table in place, so
  // lookups elsewhere see the added classes too.
  static SkillClasses& Skills() { return const_cast<SkillClasses&>(SkillBase::Classes()); }
  static ArmsClasses& Arms() { return const_cast<ArmsClasses&>(ArmsBase::Classes()); }
  SkillClasses skills = Skills();
  ArmsClasses arms = Arms();
};

}  // namespace Tessmoor::Rix::Battle::TestClasses
