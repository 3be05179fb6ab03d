// Command skills that neither hurt nor heal: they put events on their targets, release them or change recasts.
#include "battle/events/Barriers.h"
#include "battle/events/DamageModifiers.h"
#include "battle/events/Evasion.h"
#include "battle/events/Regeneration.h"
#include "battle/events/StatChanges.h"
#include "battle/events/StatusDebuffs.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/skills/CommandSkillBase.h"
#include "battle/skills/Families.h"

namespace Tessmoor::Rix::Battle {
namespace {

using enum SkillValue;
using Manager = BattleUnitManager;
using Step = SkillPlan::Step;

/// One cell a turn.
SkillEvent Curse() { return Event<DBF_Cursed>(StackNum, true, DBF_Cursed::kDefaultMoveBox); }

// Gives ReleaseBuff the same kind of creator as the other direct effects. The leading number is
// ignored, since the parameter is built from the targets alone.
SkillParam::AffectedTargets Plain(int32_t, const Units& units) { return AffectedTargetBase::Create(units); }

// Registers the skills that help. Each plan lists the level's values first, then the events, then
// a direct effect and last the order of the steps; parts left out keep their defaults. A value can
// be used in an event only if it is named in the first list.
void AddHelp(SkillClasses& classes) {
  using enum SkillParam::TypeId;
  // The ids of one call share a single plan, so a change to it reaches the self, member, range and
  // all forms alike.
  auto add = [&](SkillClasses::Ids ids, const SkillPlan& plan) { classes.AddShared<CommandSkillBase>(ids, plan); };
  add({AS1003501_PatkUpSelf, AS1005805_PatkUpMember, AS1006806_PatkUpRange},
      {{StackNum, Amount}, {Event<BF_PatkUp>(StackNum, Amount)}});
  add({AS1004201_MatkUpSelf, AS1007605_MatkUpMember, AS1007706_MatkUpRange},
      {{StackNum, Amount}, {Event<BF_MatkUp>(StackNum, Amount)}});
  add({AS1004701_AgiUpSelf, AS1005307_AgiUpAll, AS1005905_AgiUpMember, AS1006506_AgiUpRange},
      {{StackNum, Amount}, {Event<BF_AgiUp>(StackNum, Amount)}});
  add({AS1006907_PatkMatkUpSelfSide},
      {{StackNum, Amount}, {Event<BF_PatkUp>(StackNum, Amount), Event<BF_MatkUp>(StackNum, Amount)}});
  // Amount feeds the two attack events only. The move event gets a fixed 1, unlike the plain move
  // skill below, where Amount itself is the gain.
  add({AS1010606_PatkMatkMoveUp},
      {{StackNum, Amount},
       {Event<BF_PatkUp>(StackNum, Amount), Event<BF_MatkUp>(StackNum, Amount), Event<BF_MoveUp>(StackNum, 1)}});
  add({AS1009705_MoveUp}, {{StackNum, Amount}, {Event<BF_MoveUp>(StackNum, Amount)}});
  add({AS1008807_HealUpAllyAll}, {{StackNum, Amount}, {Event<BF_HealUp>(StackNum, Amount)}});
  add({AS1010005_MapEffectChange}, {{StackNum, Amount}, {Event<BF_MapEffectUp>(StackNum, Amount)}});
  // Named fields are used to reach the servant option without spelling out the parts between. It
  // makes the skill look for dead servants, and the move gain is a fixed 2 beside the level's
  // Amount.
  add({AS1001901_MoveUpNecromancy}, {.values = {StackNum, Amount},
                                     .events = {Event<BF_MoveUp>(StackNum, 2), Event<BF_Necromancy>(StackNum, Amount)},
                                     .servantOption = SkillParam::ServantOption::Dead});

  // The level states the reduction, but the event is given the rest of 100: an Amount of 30 is
  // passed on as 70. Passing Amount itself would turn a small reduction into a large one.
  add({AS1006001_DamageDecreaseSelf, AS1006305_DamageDecreaseMember, AS1006606_DamageDecreaseRange,
       AS1007007_DamageDecreaseAllyAll},
      {{StackNum, Amount}, {Event<BF_ReceiveDamageDown>(StackNum, 100 - Amount, false)}});
  // Only Amount is turned round by the subtraction. Amount2 goes to the healing event as it is, so
  // with 30 and 20 the events receive 70 and 20.
  add({AS1007307_DamageDecreaseHealUpAll},
      {{StackNum, Amount, Amount2},
       {Event<BF_ReceiveDamageDown>(StackNum, 100 - Amount, false), Event<BF_HealUp>(StackNum, Amount2)}});
  add({AS1003601_Avoid, AS1005707_AvoidAll, AS1009505_AvoidRange}, {{StackNum}, {Event<BF_Avoid>(StackNum)}});
  add({AS1009605_SurehitSingle, AS1010306_SurehitRange, AS1010307_SurehitAll},
      {{StackNum}, {Event<BF_Surehit>(StackNum)}});
  add({AS1009805_DebuffBarrierSingle, AS1010406_DebuffBarrierRange, AS1010407_DebuffBarrierAll},
      {{StackNum}, {Event<BF_DebuffBarrier>(StackNum)}});
  add({AS1016207_MatkBarrierAll}, {{StackNum}, {Event<BF_MatkBarrier>(StackNum)}});
  add({AS1008405_Regene, AS1008906_RegeneRange}, {{StackNum}, {Event<BF_Regene>(StackNum)}});
  add({AS1006205_ScapegoatPercentDamage}, {{StackNum}, {Event<BF_Scapegoat>(StackNum)}});

  // Neither values nor events are needed here: the direct effect is the whole skill.
  add({AS1000701_ReleaseDebufSelf, AS1009905_ReleaseDebuffSelf, AS1010206_ReleaseDebuffRange},
      {{}, {}, kReleaseDebuff});
  add({AS1010906_AvoidAndReleaseAbnormalStatusRange, AS1010907_AvoidAndReleaseAbnormalStatusAll},
      {{StackNum}, {Event<BF_Avoid>(StackNum)}, kReleaseDebuff});
  // The order of steps is given so that the release comes first and the barrier is put on
  // afterwards, when the old debuffs have been dealt with.
  add({AS1010706_ReleaseDebuffDebuffBarrierRange, AS1010707_ReleaseDebuffDebuffBarrierAll},
      {{StackNum}, {Event<BF_DebuffBarrier>(StackNum)}, kReleaseDebuff, {Step::Direct, Step::Events}});
  // No event is attached, so the level has no stack number; Amount is meant for the direct effect.
  add({AS1010506_ReduceDebuffStackRange, AS1010507_ReduceDebuffStackAll},
      {{Amount}, {}, {&Manager::ReduceDebuffStack, ReduceDebuffStackData::Create}});
  // Shared by the two registrations below. Both name Amount as their first value.
  const DirectEffect decreaseRecast{&Manager::DecreaseRecastAll, DecreaseRecastAllData::Create};
  add({AS1010105_DecreaseRecast}, {{Amount}, {}, decreaseRecast});
  // The values stand in the opposite order to the buffs above, Amount before StackNum, because the
  // lists are positional. The recast is shortened before the move buff, a fixed 2, is attached.
  add({AS1010806_DecreaseRecastMoveUpRange, AS1010807_DecreaseRecastMoveUpAll},
      {{Amount, StackNum}, {Event<BF_MoveUp>(StackNum, 2)}, decreaseRecast, {Step::Direct, Step::Events}});
}

// Registers the skills that hinder, with plans built in the same way as for the helping ones.
void AddHarm(SkillClasses& classes) {
  using enum SkillParam::TypeId;
  auto add = [&](SkillClasses::Ids ids, const SkillPlan& plan) { classes.AddShared<CommandSkillBase>(ids, plan); };
  // Those that are called after defence lower the attack all the same.
  add({AS1011102_PatkMatkDown, AS1012403_PatkMatkDownRange, AS1013804_PatkMatkDownAll, AS1011202_PdefMdefDown,
       AS1012503_PdefMdefDownRange, AS1013904_PdefMdefDownAll},
      {{StackNum, Amount}, {Event<DBF_PatkDown>(StackNum, Amount), Event<DBF_MatkDown>(StackNum, Amount)}});
  add({AS1011302_AgiDown, AS1012603_AgiDownRange}, {{StackNum, Amount}, {Event<DBF_AgiDown>(StackNum, Amount)}});
  add({AS1011402_HealDown}, {{StackNum, Amount}, {Event<DBF_HealDown>(StackNum, Amount)}});
  add({AS1011004_DebuffRateUp}, {{StackNum, Amount}, {Event<DBF_DebuffRateUp>(StackNum, Amount)}});
  add({AS1012202_InvalidateAutoSkill}, {{StackNum}, {Event<DBF_InvalidateAutoSkill>(StackNum)}});
  add({AS1012302_Doom}, {{StackNum}, {Event<DBF_Doom>(StackNum)}});

  // Rate stands first in the values of this group but is not handed to the event's creator.
  // Dropping it from the list would shift StackNum to the wrong place.
  add({AS1011502_Silent, AS1012903_SilentRange}, {{Rate, StackNum}, {Event<DBF_Silent>(StackNum, true)}});
  add({AS1011602_Sleep, AS1013003_SleepRange}, {{Rate, StackNum}, {Event<DBF_Sleep>(StackNum, true)}});
  add({AS1011702_Poison, AS1013103_PoisonRange}, {{Rate, StackNum}, {Event<DBF_Poison>(StackNum, true)}});
  add({AS1011802_DeadlyPoison, AS1013203_DeadlyPoisonRange},
      {{Rate, StackNum}, {Event<DBF_DeadlyPoison>(StackNum, true)}});
  add({AS1012102_Numb, AS1013503_NumbRange}, {{Rate, StackNum}, {Event<DBF_Numb>(StackNum, true)}});
  // Uses the helper because this event needs a move limit besides the stack number.
  add({AS1011902_Cursed, AS1013303_CursedRange}, {{Rate, StackNum}, {Curse()}});
  // The stack number is a constant of the event, so the level supplies Rate alone.
  add({AS1012002_Stone, AS1013403_StoneRange}, {{Rate}, {Event<DBF_Stone>(DBF_Stone::kDefaultStackNum)}});
  // One Rate and one StackNum serve all four events; a level cannot set them apart for each
  // status.
  add({AS1013704_SilentSleepPoisonCursedAll}, {{Rate, StackNum},
                                               {Event<DBF_Silent>(StackNum, true), Event<DBF_Sleep>(StackNum, true),
                                                Event<DBF_Poison>(StackNum, true), Curse()}});

  // The counterpart of the recast reduction among the helping skills: a direct effect with Amount
  // and no events.
  add({AS1012702_IncreaseRecast, AS1013604_IncreaseRecastAll},
      {{Amount}, {}, {&Manager::IncreaseRecastAll, IncreaseRecastAllData::Create}});
  // With no values at all, this is the one skill that needs the creator which ignores its number.
  add({AS1012804_ReleaseBuffAll}, {{}, {}, {&Manager::ReleaseBuff, Plain}});
  add({AS1004004_BlowUpBombAddPatkMatkDamage}, {{Amount}, {}, {&Manager::BlowUpBomb, BlowUpBombData::Create}});
}

}  // namespace

// Both halves fill the same collection, and neither reads what the other has added.
void AddStatusSkills(SkillClasses& classes) {
  AddHelp(classes);
  AddHarm(classes);
}

}  // namespace Tessmoor::Rix::Battle
