/*
 * Works out a whole action in one pass, before any of it is shown: the command first, then the
 * turn's end. Both halves follow the same path: skills fire and leave records of damage, healing
 * and events, reactions such as evasion and barriers answer to them, and only then is HP altered.
 * The records sit in the shared battle manager and are cleared after the damage is applied, so
 * what reads them has to come before that. HP is noted before and after three phases (command,
 * turn's end, revival) in scenarios for the HP bars.
 */
#include "base/Extensions.h"
#include "battle/events/Barriers.h"
#include "battle/events/Drain.h"
#include "battle/events/Evasion.h"
#include "battle/flow/BattleStates.h"
#include "battle/flow/Managers.h"

namespace Tessmoor::Rix::Battle {

using RixDef::Battle::DamageKind;
using RixDef::Battle::HealKind;
using RixDef::Skill::Kind;
using SecretGaugeParam::AddType;

namespace {

/// Skills that answer to this point of the action.
void Fire(Timing timing, const Units& units) { TheUnits().ActiveSkill(timing, nullptr, units); }
void FireDamaged(DamageKind kind, const Units& units) {
  const EnableActiveDamaged damaged{kind};
  TheUnits().ActiveSkill(Timing::Damaged, &damaged, units);
}

/// Ends what damage of this kind ends on the unit.
void CancelDamaged(BattleUnit& unit, DamageKind kind) {
  // Gathers the timings of the unit's damage records of this kind, so it has to run before
  // ClearDamageAll.
  CancelDamagedData data;
  for (const DamageData* record : TheBattle().GetDamageData(unit.UniqueTag(), kind))
    data.damagedTiming.push_back(record->timing);
  unit.CancelEvent(CancelTiming::Damaged, unit, &data);
}

void ConfirmScenarios() {
  for (const auto& scenario : TheAnimations().GetScenarioAll()) scenario->Confirmed();
}

// --- the HP of all units before and after a phase, for the HP bars ---

Direction::HpInfo HpOf(const BattleUnit& unit) { return {unit.CurrentHp(), unit.Hp()}; }

// The acting unit has a place of its own in the scenario; the others are added as targets whether
// or not the command is aimed at them.
void RecordHpBefore(const BattleAnimationManager::ScenarioPtr& scenario) {
  scenario->activeUnitInfo().beforeHp = HpOf(ActingUnit());
  for (const BattleUnit* unit : TheUnits().GetAllUnits()) {
    if (unit->IsSame(ActingUnit())) continue;
    auto entry = AnimationScenario::CreateTargetUnit(unit->UniqueTag());
    entry->beforeHp = HpOf(*unit);
    scenario->AddTargetUnit(entry);
  }
  TheAnimations().RegisterScenario(scenario);
}

// Looks up the entries that RecordHpBefore made, by tag, so it has to follow that call on the same
// scenario.
void RecordHpAfter(const BattleAnimationManager::ScenarioPtr& scenario) {
  for (const BattleUnit* unit : TheUnits().GetAllUnits()) {
    scenario->GetUnitData(unit->UniqueTag())->afterHp = HpOf(*unit);
  }
}

// --- reactions: what keeps damage and events from those they were meant for. Each goes over all units before the next.
// At the turn's end there is no skill that they react to, but the passive skills. ---

/// The one that was registered first.
template <class Event>
Event* FirstRegistered(const BattleUnit& unit, EventId id) {
  const std::vector<Event*> events = unit.GetEventArray<Event>(id);
  // With equal numbers min_element takes the earlier entry: for the turns 3, 1, 1 it is the second
  // event. An empty array gives null.
  const auto first = std::ranges::min_element(events, {}, &EventBase::registerTurnNum);
  return first == events.end() ? nullptr : *first;
}

/// True when the unit has one that stops the hit.
template <class Barrier>
bool ActBarrier(BattleUnit& unit, EventId id, const Data::ActiveSkill* skill) {
  // The answer rests on this check alone. The event found after it is told that it was used, and
  // true is returned even when there is none.
  if (skill ? !Barrier::IsEnableBarrier(unit, skill->id) : !Barrier::IsEnableBarrierPassiveSkill(unit)) return false;
  if (Barrier* barrier = FirstRegistered<Barrier>(unit, id)) {
    skill ? barrier->Barriered(unit, skill->id) : barrier->BarrieredPassiveSkill(unit);
  }
  return true;
}

/// Without a skill: the passive ones.
void Avoid(const Units& units, const Data::ActiveSkill* skill) {
  for (BattleUnit* unit : units) {
    if (skill ? !BF_Avoid::IsEnableAvoid(*unit, skill->id) : !BF_Avoid::IsEnableAvoidPassiveSkill(*unit)) continue;
    if (BF_Avoid* avoid = unit->GetEvent<BF_Avoid>(EventId::BF_Avoid)) {
      skill ? avoid->Avoided(*unit, skill->id) : avoid->AvoidedPassiveSkill(*unit);
    }
  }
}

void Barrier(const Units& units, const Data::ActiveSkill* skill) {
  for (BattleUnit* unit : units) {
    // Avoid has to have gone over the units first: who has avoided the hit needs no barrier.
    if (unit->isAvoided) continue;
    // One of the two is enough for any hit.
    if (!ActBarrier<BF_PatkBarrier>(*unit, EventId::BF_PatkBarrier, skill)) {
      ActBarrier<BF_MatkBarrier>(*unit, EventId::BF_MatkBarrier, skill);
    }
    if (!BF_DebuffBarrier::IsEnableBarrier(*unit)) continue;
    if (auto* barrier = FirstRegistered<BF_DebuffBarrier>(*unit, EventId::BF_DebuffBarrier)) {
      skill ? barrier->Barriered(*unit) : barrier->BarrieredPassiveSkill(*unit);
    }
  }
}

void Drain(const Units& units, const Data::ActiveSkill& skill) {
  for (BattleUnit* unit : units) {
    OTH_Drain* drain = unit->GetEvent<OTH_Drain>(EventId::OTH_Drain);
    if (drain && OTH_Drain::IsEnableDrain()) drain->Drained(*unit, skill.id);
  }
}

void Scapegoat(const Units& units, const Data::ActiveSkill& skill) {
  for (BattleUnit* unit : units) {
    BF_Scapegoat* scapegoat = unit->GetEvent<BF_Scapegoat>(EventId::BF_Scapegoat);
    if (scapegoat && BF_Scapegoat::IsEnableScapegoat(*unit, skill.id)) scapegoat->Scapegoated(*unit, skill.id);
  }
}

}  // namespace

// --- the command ---

struct FightInit::Initialize : RoutineBase {
  void StartDerived() override {
    TheAnimations().ClearScenario();
    TheBattle().AddMoveLog(ActingUnit().UniqueTag(), TheBattle().turnStartData().activeUnitPos, ActingUnitPos());
    for (BattleUnit* unit : TheUnits().GetAllUnits()) unit->AttachedMapEffect();
    TheBattle().reattackData().Reset();
    // Noted before any skill of this action fires, so the bars start from the HP that the units
    // had until now.
    RecordHpBefore(TheAnimations().CreateCommandSkillHpScenario(ActingUnit()));
  }
  void Next() override { SetNextRoutine(ERoutine::BeforeCommandActive); }
};

struct FightInit::BeforeCommandActive : RoutineBase {
  void StartDerived() override {
    Fire(Timing::BeforeCommandActive, {&ActingUnit()});
    TheUnits().ActiveArms(Timing::BeforeCommandActive);
    Fire(Timing::BeforeCommandTarget, TheBattle().GetTargetUnitAll());
  }
  void Next() override { SetNextRoutine(ERoutine::ActiveCommandSkill); }
};

struct FightInit::ActiveCommandSkill : RoutineBase {
  void StartDerived() override {
    // Without a command skill nothing is used, but the routines after this still run, so the
    // turn's end is computed all the same.
    if (TheBattle().selectedCommandSkillKind() == Kind::None) return;
    TheUnits().ActiveSelectedCommandSkill();
    const Data::ActiveSkill* skill = TheBattle().selectedCommandSkill();
    if (skill && skill->IsAttackCategory()) ActingUnit().InvokeSkillAttack();
  }
  void Next() override { SetNextRoutine(ERoutine::AfterCommandActive); }
};

struct FightInit::AfterCommandActive : RoutineBase {
  void StartDerived() override {
    Fire(Timing::AfterCommandActive, {&ActingUnit()});
    Fire(Timing::AfterCommandTarget, TheBattle().GetTargetUnitAll());
    const Units targets = TheBattle().GetTargetUnitAll();  // a scapegoat changes the list
    if (const Data::ActiveSkill* skill = TheBattle().selectedCommandSkill()) {
      Avoid(targets, skill);
      Barrier(targets, skill);
      Drain(targets, *skill);
      Scapegoat(targets, *skill);
    }
    // Only after the reactions, which may still keep events from the units. Attaching first would
    // leave them nothing to prevent.
    ActingUnit().AttachEventAll();
    for (BattleUnit* unit : targets) unit->AttachEventAll();
    ConfirmScenarios();
    Fire(Timing::SelfAfterBuffProcess, {&ActingUnit()});
  }
  void Next() override { SetNextRoutine(ERoutine::UpdateCommandSecretGauge); }
};

struct FightInit::UpdateCommandSecretGauge : RoutineBase {
  void StartDerived() override {
    TheBattle().UpdatePreSecretGaugeValue();
    if (TheBattle().selectedCommandSkillKind() != Kind::None) GainByCommand();
    // Nobody has lost any HP yet: who is about to fall gains as well.
    for (BattleUnit* unit : TheUnits().GetAliveAllUnits()) unit->AddSecretGauge(AddType::TimeGoesBy, 0);
  }
  void Next() override { SetNextRoutine(ERoutine::CommandReflect); }

 private:
  static void GainByCommand() {
    BattleUnit& active = ActingUnit();
    // Has to come before the gains: what this same action earns below would otherwise be lost with
    // the reset.
    if (RixDef::ActiveSkillFunc::IsSecretGaugeSkill(TheBattle().selectedCommandSkillKind())) active.ResetSecretGauge();
    // Each target gains by its own damage, the acting unit once for all: with 300, 0 and 200 two
    // targets gain, damageSum is 500 and a single Attack gain follows.
    int64_t damageSum = 0, healSum = 0;
    for (BattleUnit* unit : Units(TheBattle().GetTargetUnitAll())) {
      const int32_t damage = TheBattle().GetDamageSum(unit->UniqueTag(), DamageKind::ActiveSkill);
      if (damage > 0) {
        unit->AddSecretGauge(AddType::Damaged, float(damage));
        CancelDamaged(*unit, DamageKind::ActiveSkill);
        damageSum += damage;
      }
      healSum += TheBattle().GetHealSum(unit->UniqueTag(), HealKind::Skill);
    }
    if (damageSum > 0) {
      active.CancelEvent(CancelTiming::Attack, active);
      active.AddSecretGauge(AddType::Attack, 0);
    }
    if (healSum > 0) active.AddSecretGauge(AddType::Heal, 0);
  }
};

struct FightInit::CommandReflect : RoutineBase {
  void StartDerived() override {
    // Damage is taken off first, then the skills that answer to it fire, while its records are
    // still there; they are cleared only after that. Healing comes last and is part of the HP
    // noted at the end.
    TheUnits().ReflectAllDamageData();
    if (TheBattle().selectedCommandSkillKind() != Kind::None) {
      Fire(Timing::Attack, {&ActingUnit()});
      FireDamaged(DamageKind::ActiveSkill, TheBattle().GetTargetUnitAll());
    }
    Fire(Timing::HpReflectedActive, {&ActingUnit()});
    Fire(Timing::HpReflectedTarget, TheBattle().GetTargetUnitAll());
    TheBattle().ClearDamageAll();
    TheUnits().ReflectAllHealData();
    RecordHpAfter(TheAnimations().GetCommandSkillHpScenario());
  }
  void Next() override { SetNextRoutine(ERoutine::CommandReflectActive); }
};

struct FightInit::CommandReflectActive : RoutineBase {
  void StartDerived() override {
    // Opens the next phase before the skills of the dead run. It starts from the same HP with
    // which CommandReflect closed the last one.
    RecordHpBefore(TheAnimations().CreateTurnEndHpScenario(ActingUnit()));
    if (TheBattle().selectedCommandSkillKind() == Kind::None) return;
    TheUnits().ActiveSkillDeadUnit(DamageKind::ActiveSkill);
    if (RixDef::SkillFunc::IsTargetKindEnemy(TheBattle().selectedCommandSkillTargetKind()) &&
        TheUnits().GetNowDeadUnitNum() > 0) {
      Fire(Timing::Kill, {&ActingUnit()});
    }
  }
  void Next() override { SetNextRoutine(ERoutine::TurnEndActive); }
};

// --- the end of the turn ---

struct FightInit::TurnEndActive : RoutineBase {
  void StartDerived() override {
    TheUnits().ActiveTurnEndInit();
    // For each timing the skills go before the events. The acting unit comes before all the
    // living, to whom it belongs as well if it still stands.
    Fire(Timing::SelfTurnEnd, {&ActingUnit()});
    TheUnits().ActiveEvent(Timing::SelfTurnEnd, {&ActingUnit()});
    Fire(Timing::EveryTurnEnd, TheUnits().GetAliveAllUnits());
    TheUnits().ActiveEvent(Timing::EveryTurnEnd, TheUnits().GetAliveAllUnits());
    // Taken after the skills and events above, and without those who fell to the command, whose
    // damage is already applied.
    const Units units = TheUnits().GetAliveAllUnits();
    Avoid(units, nullptr);
    Barrier(units, nullptr);
    if (const Data::ActiveSkill* skill = TheBattle().selectedCommandSkill()) Drain(units, *skill);
    for (BattleUnit* unit : units) unit->AttachEventAll();
    ConfirmScenarios();
  }
  void Next() override { SetNextRoutine(ERoutine::UpdateTurnEndSecretGauge); }
};

struct FightInit::UpdateTurnEndSecretGauge : RoutineBase {
  void StartDerived() override {
    // Only living rivals are looked at, and only those whom passive skills have hurt. The records
    // are still needed, so this stands before TurnEndReflect.
    for (BattleUnit* unit : TheUnits().GetRivalAllAliveUnits(ActingUnit())) {
      if (TheBattle().GetDamageSum(unit->UniqueTag(), DamageKind::PassiveSkill) <= 0) continue;
      FireDamaged(DamageKind::PassiveSkill, {unit});
      CancelDamaged(*unit, DamageKind::PassiveSkill);
    }
  }
  void Next() override { SetNextRoutine(ERoutine::TurnEndReflect); }
};

struct FightInit::TurnEndReflect : RoutineBase {
  void StartDerived() override {
    TheUnits().ReflectAllDamageData();
    TheBattle().ClearDamageAll();
    TheUnits().ReflectAllHealData();
  }
  void Next() override { SetNextRoutine(ERoutine::TurnEndReflectActive); }
};

struct FightInit::TurnEndReflectActive : RoutineBase {
  void StartDerived() override {
    // Closes the phase of the turn's end and opens that of the revival before the skills of the
    // dead run, so that HP won back by them is shown on its own.
    RecordHpAfter(TheAnimations().GetTurnEndHpScenario());
    RecordHpBefore(TheAnimations().CreateTurnEndReviveHpScenario(ActingUnit()));
    // Deaths by active skills were handled in CommandReflectActive; this takes the other kinds, so
    // that no kind is gone through twice.
    TheUnits().ActiveSkillDeadUnit(EnumExtensions::Exclude(DamageKind::All, DamageKind::ActiveSkill));
  }
  void Next() override { SetNextRoutine(ERoutine::Finitialize); }
};

struct FightInit::Finitialize : RoutineBase {
  void StartDerived() override {
    for (BattleUnit* unit : TheUnits().GetAllUnits()) unit->AttachedMapEffect();
    TheUnits().ActiveEvent(Timing::FightInitFinitialize, TheUnits().GetAllUnits());
    // What was on its way to the fallen must not land after their revival.
    for (BattleUnit* unit : TheUnits().GetAllUnits()) unit->ClearReserveEventData();
    RecordHpAfter(TheAnimations().GetTurnEndReviveHpScenario());
  }
  void Next() override { SetNextRoutine(ERoutine::CountDropItem); }
};

struct FightInit::CountDropItem : RoutineBase {
  void StartDerived() override {
    // Stands after Finitialize, when no more damage will be applied in this state. Units without a
    // drop are passed over.
    for (const BattleUnit* unit : TheUnits().GetNowDeadUnits()) {
      if (const EnemyDropItem* item = TheBattle().GetDropItem(unit->UniqueTag())) {
        TheBattle().AddReceivedItem(unit->UniqueTag(), *item);
      }
    }
  }
  void Next() override { SetNextState(EState::FightStart); }
};

// The order is that of ROUTINE_ENUM, not the order of running: Finitialize runs before
// CountDropItem though it is listed after it. Next decides what follows.
FightInit::FightInit() {
  SetRoutines<Initialize, BeforeCommandActive, ActiveCommandSkill, AfterCommandActive, UpdateCommandSecretGauge,
              CommandReflect, CommandReflectActive, TurnEndActive, UpdateTurnEndSecretGauge, TurnEndReflect,
              TurnEndReflectActive, CountDropItem, Finitialize>();
}

}  // namespace Tessmoor::Rix::Battle
