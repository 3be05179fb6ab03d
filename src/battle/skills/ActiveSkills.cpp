// Command skills that deal damage or heal, and what comes with it.
#include "battle/events/Evasion.h"
#include "battle/events/Regeneration.h"
#include "battle/events/StatChanges.h"
#include "battle/events/StatusDebuffs.h"
#include "battle/skills/CommandSkillBase.h"
#include "battle/skills/Families.h"

namespace Tessmoor::Rix::Battle {
namespace {

using enum SkillValue;
using SkillParam::ServantOption;
using Step = SkillPlan::Step;

/// The registration puts in what the charm will deal.
SkillEvent Charm(EventId id) { return EventOf<DBF_CharmBase>(id, StackNum, 0, Amount); }

}  // namespace

// Links skill ids to a class and a plan. A plan gives first the values the skill uses, then its
// events, and last, where needed, the steps. The values that the events written out here take,
// such as StackNum, are also in the plan's value list.
void AddActiveSkills(SkillClasses& classes) {
  using enum SkillParam::TypeId;
  // All ids of one call share one plan, so an edit to it changes every skill in the list. A skill
  // that is to differ needs a call of its own.
  auto damage = [&](SkillClasses::Ids ids, const SkillPlan& plan) { classes.AddShared<DamageSkill>(ids, plan); };
  // The empty plan adds no values and no events, which leaves the plain attack.
  damage({AS1000102_PatkNormalDamage, AS1000202_MatkNormalDamage}, {});
  damage({AS1000302_PatkNormalDamageBleed, AS1002002_MatkNormalDamageBleed},
         {{Rate, StackNum}, {Event<DBF_Bleed>(StackNum, true)}});
  damage({AS1000602_PatkDamageStun, AS1002302_MatkDamageStun}, {{Rate, StackNum}, {Event<DBF_Stun>(StackNum, true)}});
  damage({AS1000902_PatkDamageCharm}, {{StackNum, Amount}, {Charm(EventId::DBF_CharmPdamage)}});
  damage({AS1002502_MatkDamageCharm}, {{StackNum, Amount}, {Charm(EventId::DBF_CharmMdamage)}});
  // The empty braces in third place only lead on to the steps. These put the change of HP first
  // and then give the event to the user, not to the target.
  damage({AS1004902_Hidden}, {{}, {Event<BF_Hidden>(1)}, {}, {Step::Hp, Step::EventsOnUser}});

  damage({AS1000402_PatkDamage, AS1001403_PatkDamageRange, AS1003804_PatkDamageAll, AS1004108_PatkDamageHorizon,
          AS1005402_PatkPercentDamage, AS1002202_MatkDamage, AS1003003_MatkDamageRange, AS1004404_MatkDamageAll,
          AS1004608_MatkDamageHorizon},
         {{Damage}});
  // Named fields let the plan set the servant option and leave what lies between at its defaults.
  // Field has to be repeated, because the value replaces the default instead of adding to it.
  damage({AS1005102_PatkDamageDebuffTargetOnly},
         {.values = {Damage}, .servantOption = ServantOption::Field | ServantOption::Debuff});
  damage({AS1000802_PatkAttackDouble, AS1001602_PatkAttackQuadruple, AS1003202_MatkAttackQuadruple,
          AS1003702_PatkAttackTriple},
         {{Damage, DamageNum}});
  damage({AS1001303_PatkDamageBleedRange, AS1002903_MatkDamageBleedRange},
         {{Damage, Rate, StackNum}, {Event<DBF_Bleed>(StackNum, true)}});
  damage({AS1006403_PatkDamageStunRange, AS1007104_PatkDamageStunAll, AS1007903_MatkDamageStunRange,
          AS1008104_MatkDamageStunAll},
         {{Damage, Rate, StackNum}, {Event<DBF_Stun>(StackNum, true)}});
  damage({AS1007403_PatkDamagePdefDownRange, AS1007404_PatkDamagePdefDownAll},
         {{Damage, StackNum, Amount}, {Event<DBF_PdefDown>(StackNum, Amount)}});
  damage({AS1008303_MatkDamageMdefDownRange, AS1008304_MatkDamageMdefDownAll},
         {{Damage, StackNum, Amount}, {Event<DBF_MdefDown>(StackNum, Amount)}});
  // Both events take the same StackNum and Amount, so the two defences cannot be lowered by
  // different amounts with this plan.
  damage({AS1001802_PatkDamagePdefMdefDown, AS1003402_MatkDamagePdefMdefDown},
         {{Damage, StackNum, Amount}, {Event<DBF_PdefDown>(StackNum, Amount), Event<DBF_MdefDown>(StackNum, Amount)}});
  // Amount is a whole percentage with the base of 100 in it, while the event takes only the part
  // above: 130 becomes a rise of 30, and 100 one of 0. The rise goes to the user, after the
  // damage.
  damage({AS1003903_PatkDamageNextTurnPatkDamageRange},
         {{Damage, Amount}, {Event<BF_PatkUp>(1, Amount - 100)}, {}, {Step::Hp, Step::EventsOnUser}});
  damage({AS1004503_MatkDamageRangeNextTurnMatkDamage},
         {{Damage, Amount}, {Event<BF_MatkUp>(1, Amount - 100)}, {}, {Step::Hp, Step::EventsOnUser}});

  classes.AddShared<HealSkill>(
      {AS1002405_HealMember, AS1007501_HealSelf, AS1007806_HealRange, AS1008605_HealMember, AS1008707_HealAllyAll},
      SkillPlan{{Heal}});
  classes.AddShared<HealSkill>({AS1009306_HealMiddleRegeneRange, AS1009307_HealMiddleRegeneAll},
                               SkillPlan{{StackNum, Heal}, {Event<BF_Regene>(StackNum)}});
  // The shared list of rises is extended by one for movement, which has its own value, Amount2.
  // The list is moved into the plan below and must not be used after that.
  SkillEvents blessing = HpAtkDefAgiUp();
  blessing.push_back(Event<BF_MoveUp>(StackNum, Amount2));
  // Here the events come before the HP step, the reverse of the damage plans above. The rise in HP
  // is then in place when the unit is healed; the other way round, the heal would stop at the old
  // maximum.
  classes.AddShared<FullHealSkill>(
      {AS1009405_HpAtkDefAgiMoveUpHpMaxHeal},
      SkillPlan{{StackNum, Amount, Amount2}, std::move(blessing), {}, {Step::Events, Step::Hp}});
}

}  // namespace Tessmoor::Rix::Battle
