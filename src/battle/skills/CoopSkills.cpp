// Cooperation skills: the strongest that a unit has, lent by its buddy.
#include "battle/events/StatChanges.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/skills/CommandSkillBase.h"
#include "battle/skills/Families.h"

namespace Tessmoor::Rix::Battle {
namespace {

using enum SkillValue;
using RixDef::Unit::ParamKind;
using Step = SkillPlan::Step;

/// The user's attack is higher for this very hit.
class CS_AtkUpDamage : public DamageSkill {
 public:
  CS_AtkUpDamage(const CtorDataBase& data, SkillPlan plan, ParamKind paramKind)
      : DamageSkill(data, std::move(plan)), m_ParamKind(paramKind) {}
  void PrepareHit(BattleUnit& unit, const Units&) override {
    // Active calls PrepareHit before the first step of the plan, so the raise is in place when the
    // Hp step computes the damage.
    unit.SetTurnPercentParamDelta(m_ParamKind, Values()[Amount]);
  }

 private:
  ParamKind m_ParamKind;
};

/// The targets' defence is lower for this very hit.
class CS_DefDownDamage : public DamageSkill {
 public:
  using DamageSkill::DamageSkill;
  void PrepareHit(BattleUnit&, const Units& targets) override {
    for (BattleUnit* target : targets) {
      // The level gives Amount as a positive number, so 20 is passed on as -20. Both defences go
      // down whichever one the hit is measured against, which lets one class serve both kinds of
      // damage.
      target->SetTurnPercentPdefDelta(-Values()[Amount]);
      target->SetTurnPercentMdefDelta(-Values()[Amount]);
    }
  }
};

/// Those that are healed attack next.
class CS3016005_HealMaxAllNextAttack : public FullHealSkill {
 public:
  // The plan is empty because the heal is worked out from the missing HP and needs no value of the
  // level.
  explicit CS3016005_HealMaxAllNextAttack(const CtorDataBase& data) : FullHealSkill(data, {}) {}
  void Active(BattleUnit& unit, const Units& targets) override {
    FullHealSkill::Active(unit, targets);
    // This comes after the heal and gets the whole list, including targets that had nothing to
    // heal.
    BattleUnitManager::Instance()->RegisterNextAttack(unit, targets);
  }
};

}  // namespace

void AddCoopSkills(SkillClasses& classes) {
  // This has to stay above the using declaration. Below it the name would mean the enumerator,
  // which is no type, and the line would not compile.
  classes.Add<CS3016005_HealMaxAllNextAttack>();
  using enum SkillParam::TypeId;  // hides the class
  classes.AddShared<DamageSkill>(
      {CS3014002_PatkDamage, CS3014104_PatkDamageAll, CS3014602_MatkDamage, CS3014704_MatkDamageAll},
      SkillPlan{{Damage}});

  // What lasts comes to the user before the hit, to the targets after it.
  const std::vector<Step> eventsFirst = {Step::EventsOnUser, Step::Hp};
  // Amount serves twice here: PrepareHit applies it for the hit itself, and the event carries it
  // on for StackNum.
  classes.AddShared<CS_AtkUpDamage>(
      {CS3014202_PatkUpPatkDamage},
      SkillPlan{{Amount, Damage, StackNum}, {Event<BF_PatkUp>(StackNum, Amount)}, {}, eventsFirst}, ParamKind::Patk);
  classes.AddShared<CS_AtkUpDamage>(
      {CS3014802_MatkUpMatkDamage},
      SkillPlan{{Amount, Damage, StackNum}, {Event<BF_MatkUp>(StackNum, Amount)}, {}, eventsFirst}, ParamKind::Matk);
  // Without events in the plan, the raise from PrepareHit is all that the user gets.
  classes.AddShared<CS_AtkUpDamage>({CS3014304_PatkUpPatkDamageAll}, SkillPlan{{Amount, Damage}}, ParamKind::Patk);
  classes.AddShared<CS_AtkUpDamage>({CS3014904_MatkUpMatkDamageAll}, SkillPlan{{Amount, Damage}}, ParamKind::Matk);
  // The steps are left to the plan's default. The two events repeat for StackNum what PrepareHit
  // has done to both defences for the hit.
  classes.AddShared<CS_DefDownDamage>(
      {CS3014402_PdefMdefDownPatkDamage, CS3015002_PdefMdefDownMatkDamage},
      SkillPlan{{Amount, Damage, StackNum},
                {Event<DBF_PdefDown>(StackNum, Amount), Event<DBF_MdefDown>(StackNum, Amount)}});
  classes.AddShared<CS_DefDownDamage>({CS3014504_PdefMdefDownPatkDamageAll, CS3015104_PdefMdefDownMatkDamageAll},
                                      SkillPlan{{Amount, Damage}});

  // The base class is enough, as these skills bring no damage or heal calculation of their own and
  // work through their events.
  classes.AddShared<CommandSkillBase>({CS3015205_StatusUp, CS3015307_StatusUpAll},
                                      SkillPlan{{StackNum, Amount}, HpAtkDefAgiUp()});
  classes.AddShared<CommandSkillBase>(
      {CS3015402_StatusDown, CS3015504_StatusDownAll},
      SkillPlan{{StackNum, Amount},
                {Event<DBF_HpDown>(StackNum, Amount), Event<DBF_PatkDown>(StackNum, Amount),
                 Event<DBF_PdefDown>(StackNum, Amount), Event<DBF_MatkDown>(StackNum, Amount),
                 Event<DBF_MdefDown>(StackNum, Amount), Event<DBF_AgiDown>(StackNum, Amount)}});

  classes.AddShared<FullHealSkill>({CS3015707_HealMaxAll}, SkillPlan{});
  // Events go before Hp because FullHealSkill reads Hp() when its step runs. If the maximum is
  // 1200 by then and 900 HP are left, 300 are healed; with a maximum of 1000 it would be 100.
  classes.AddShared<FullHealSkill>(
      {CS3015605_HpUpMaxHeal},
      SkillPlan{{StackNum, Amount}, {Event<BF_HpUp>(StackNum, Amount)}, {}, {Step::Events, Step::Hp}});
  classes.AddShared<FullHealSkill>({CS3015805_HealMaxAtkDefUpReleaseDebuff},
                                   SkillPlan{{StackNum, Amount},
                                             {Event<BF_PatkUp>(StackNum, Amount), Event<BF_PdefUp>(StackNum, Amount),
                                              Event<BF_MatkUp>(StackNum, Amount), Event<BF_MdefUp>(StackNum, Amount)},
                                             kReleaseDebuff});
  // The empty braces hold the place of the events, so that the direct effect lands in the third
  // field.
  classes.AddShared<HealSkill>({CS3015907_HealReleaseDebuffAll}, SkillPlan{{Heal}, {}, kReleaseDebuff});
  // A direct effect is a pair: the manager's method that carries it out, and the Create function
  // that builds one entry for each target.
  classes.AddShared<HealSkill>({CS3016107_HealReduceWaitAll},
                               SkillPlan{{Amount, Heal}, {}, {&BattleUnitManager::DecreaseWait, DecreaseWait::Create}});
}

}  // namespace Tessmoor::Rix::Battle
