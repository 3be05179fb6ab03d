// Direct effects of skills on units, recorded damage and heals that become real, and what the battle's flow drives in
// all units.
#include "battle/events/EventBase.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {

using SkillParam::AffectedTargets;
using Type = AffectedTargetBase::Type;
using ReserveStatus = AnimationScenario::ReserveStatus;

namespace {

/// Debuffs that do their harm when their time is up: what shortens the others lengthens these.
constexpr std::array kReduceDebuffStackUp = {EventId::DBF_Doom, EventId::DBF_CharmPdamage, EventId::DBF_CharmMdamage};

BattleAnimationManager& Scenarios() { return *BattleAnimationManager::Instance(); }

/// Entries of another kind carry no value that would make sense: nothing happens then.
bool IsOf(Type type, std::string_view name, const AffectedTargets& targets) {
  // True for an empty list as well, so targets[0] below is read only when there is an entry.
  if (std::ranges::all_of(targets, [type](const AffectedTargetBase& it) { return it.type == type; })) return true;
  BattleException::Throw("targetData(type:{0}) isn't {1}[]", int32_t(targets[0].type), name);
  return false;
}

}  // namespace

// --- direct effects ---

BattleUnitManager::Flags BattleUnitManager::ReleaseEvents(EventKind kind, const AffectedTargets& targets,
                                                          Units& released) {
  // One flag for each target, in the order of the targets, while released gets only the units on
  // which something was cancelled. With three targets of which the second had nothing to lose,
  // there are three flags and two released units.
  Flags flags;
  for (const AffectedTargetBase& target : targets) {
    BattleUnit& unit = *target.targetUnit;
    flags.push_back(unit.CancelEvent(CancelTiming::Released, unit, nullptr, kind));
    if (flags.back()) released.push_back(&unit);
  }
  return flags;
}

BattleUnitManager::Flags BattleUnitManager::ReleaseBuff(ActionRoot& root, ScenarioTiming, BattleUnit& activeUnit,
                                                        const AffectedTargets& targets) {
  Units released;
  // Has to run before the scenario call, as it fills released. The scenario thus names only the
  // units that really lost a buff, and it is called even when there are none.
  Flags flags = ReleaseEvents(EventKind::Buff, targets, released);
  Scenarios().ReflectReleaseBuffScenario(root, ReserveStatus::Confirmed, &activeUnit, released);
  return flags;
}

BattleUnitManager::Flags BattleUnitManager::ReleaseDebuff(ActionRoot& root, ScenarioTiming, BattleUnit& activeUnit,
                                                          const AffectedTargets& targets) {
  Units released;
  // Same order as in ReleaseBuff: the scenario needs the units that this call collects.
  Flags flags = ReleaseEvents(EventKind::Debuff, targets, released);
  Scenarios().ReflectReleaseDebuffScenario(root, ReserveStatus::Confirmed, &activeUnit, released);
  return flags;
}

BattleUnitManager::Flags BattleUnitManager::ReduceDebuffStack(ActionRoot&, ScenarioTiming, BattleUnit&,
                                                              const AffectedTargets& targets) {
  // Entries of the wrong type give one false for each target, so the caller still gets as many
  // flags as it passed targets.
  if (!IsOf(Type::ReduceDebuffStack, "ReduceDebuffStackData", targets)) return Flags(targets.size());
  for (const AffectedTargetBase& target : targets) {
    // The ids come from the kind, not from the unit, so the calls below are made also for debuffs
    // that the target doesn't carry.
    for (EventId id : BattleUnit::GetEventIds(EventKind::Debuff)) {
      // With a value of 2, DBF_Poison is asked to lose 2 stacks, but DBF_Doom to gain 2: losing
      // them would bring its harm closer.
      if (std::ranges::count(kReduceDebuffStackUp, id)) {
        target.targetUnit->AddStackNum(target.value, {id});
      } else {
        target.targetUnit->ReduceStackNum(target.value, {id});
      }
    }
  }
  // True for each target, whether or not a stack has changed.
  return Flags(targets.size(), true);
}

BattleUnitManager::Flags BattleUnitManager::DecreaseRecastAll(ActionRoot& root, ScenarioTiming timing,
                                                              BattleUnit& activeUnit, const AffectedTargets& targets) {
  if (!IsOf(Type::DecreaseRecastAll, "DecreaseRecastAllData", targets)) return Flags(targets.size());
  for (const AffectedTargetBase& target : targets) {
    target.targetUnit->DecreaseRecastAll(target.value);
    // Each target is shown by a call of its own, right after its recast has changed, with the
    // timing of the caller.
    Scenarios().ReflectDecreaseRecast(timing, ReserveStatus::Confirmed, root, &activeUnit, {target.targetUnit});
  }
  return Flags(targets.size(), true);
}

BattleUnitManager::Flags BattleUnitManager::IncreaseRecastAll(ActionRoot& root, ScenarioTiming, BattleUnit& activeUnit,
                                                              const AffectedTargets& targets) {
  if (!IsOf(Type::IncreaseRecastAll, "IncreaseRecastAllData", targets)) return Flags(targets.size());
  for (const AffectedTargetBase& target : targets) {
    // The mirror of DecreaseRecastAll, except that the scenario call takes no timing.
    target.targetUnit->IncreaseRecastAll(target.value);
    Scenarios().ReflectIncreaseRecast(root, ReserveStatus::Confirmed, &activeUnit, {target.targetUnit});
  }
  return Flags(targets.size(), true);
}

BattleUnitManager::Flags BattleUnitManager::DecreaseWait(ActionRoot& root, ScenarioTiming timing,
                                                         BattleUnit& activeUnit, const AffectedTargets& targets) {
  if (!IsOf(Type::DecreaseWait, "DecreaseWait", targets)) return Flags(targets.size());
  Flags flags;
  for (const AffectedTargetBase& target : targets) {
    // The wait is changed through the battle by the unit's tag, not on the unit, and the battle's
    // answer becomes the flag. The scenario call below doesn't depend on that answer.
    flags.push_back(BattleManager::Instance()->DecreaseWait(target.targetUnit->UniqueTag(), target.value));
    Scenarios().ReflectDecreaseWait(timing, ReserveStatus::Confirmed, root, &activeUnit, {target.targetUnit});
  }
  return flags;
}

BattleUnitManager::Flags BattleUnitManager::BlowUpBomb(ActionRoot&, ScenarioTiming, BattleUnit&,
                                                       const AffectedTargets& targets) {
  // The flags are true whatever the bombs do, and no scenario is asked for here.
  for (const AffectedTargetBase& target : targets) target.targetUnit->BlowUpBomb(target.value);
  return Flags(targets.size(), true);
}

void BattleUnitManager::Revive(ScenarioTiming timing, ActionRoot& root, BattleUnit& activeUnit,
                               const Units& targetUnits, int32_t hpRate) {
  std::vector<int32_t> revivedHps;
  Tags tags;
  for (BattleUnit* unit : targetUnits) {
    // The gain is counted from 0 even if the HP were below it: a unit at -30 that comes back with
    // 200 HP is shown as gaining 200, not 230.
    int32_t before = std::max(unit->CurrentHp(), 0);
    unit->Revive(hpRate);
    revivedHps.push_back(unit->CurrentHp() - before);
    tags.push_back(unit->UniqueTag());
  }
  // revivedHps runs parallel to targetUnits, one gain for each unit in the same order.
  Scenarios().ReflectReviveScenario(timing, ReserveStatus::Confirmed, root, &activeUnit, targetUnits, revivedHps);
  BattleManager::Instance()->AddReviveLog(activeUnit.UniqueTag(), std::move(tags));
}

// --- recorded damage and heals ---

bool BattleUnitManager::ReflectDamageData(DamageKind kind) {
  // Works through the records one by one: each target takes its recorded damage, then the record
  // goes to the log with its amounts and its dead. The result tells whether any target of any
  // record was hit for more than 0.
  BattleManager& battle = *BattleManager::Instance();
  bool isDamaged = false;
  // Copies: a death may make skills record more.
  std::vector<DamageData> records;
  for (const DamageData* record : battle.GetDamageData(kind)) records.push_back(*record);
  for (const DamageData& record : records) {
    std::vector<int32_t> damages;
    Tags deads;
    for (const std::string& tag : record.targetUnitTagList) {
      BattleUnit* unit = GetUnit(tag);
      // Kept in the order of targetUnitTagList, since the log gets both lists and matches them by
      // position.
      damages.push_back(record.GetTargetReceiveDamage(tag));
      unit->Damage(record.kind, damages.back());
      // Asked after the damage has been dealt, so that a unit felled by this record is listed
      // under its attacker.
      if (!unit->IsAlive()) deads.push_back(tag);
      isDamaged |= damages.back() > 0;
    }
    battle.AddDamageLog(kind, record.damageAttribute, record.id, record.attackUnitTag, record.targetUnitTagList,
                        std::move(damages));
    // Called for each record, also with an empty list when nobody is dead.
    battle.AddDeadLog(record.attackUnitTag, std::move(deads));
  }
  return isDamaged;
}

bool BattleUnitManager::ReflectHealData(HealKind kind) {
  BattleManager& battle = *BattleManager::Instance();
  bool isHealed = false;
  // Copies, because the pointers lead to the battle's own records, which are cleared before the
  // first heal.
  std::vector<HealData> records;
  for (const HealData* record : battle.GetHealData(kind)) records.push_back(*record);
  // Cleared before the heals are applied, not after: whatever gets recorded while they run stays
  // for a later call instead of being wiped with these.
  battle.ClearHeal(kind);
  for (const HealData& record : records) {
    std::vector<int32_t> heals;
    for (const std::string& tag : record.targetUnitTagList) {
      heals.push_back(record.GetTargetReceiveHeal(tag));
      GetUnit(tag)->Heal(heals.back());
      // Counts the recorded heal, not the HP gained: a heal of 50 on a unit with full HP still
      // makes the result true.
      isHealed |= heals.back() > 0;
    }
    battle.AddHealLog(record.kind, record.id, record.attackUnitTag, record.targetUnitTagList, std::move(heals));
  }
  return isHealed;
}

// --- timings ---

void BattleUnitManager::ActiveSkill(Timing timing, const EnableActiveDamaged* data, const Units& units) {
  // Walks a copy. Callers pass lists such as unitList itself, and if a skill changed that list
  // during the walk, the loop's iterators would no longer be valid.
  for (BattleUnit* unit : Units(units)) unit->ActiveSkill(timing, data);
}

void BattleUnitManager::ActiveSelectedCommandSkill() {
  BattleManager& battle = *BattleManager::Instance();
  RixDef::Skill::Kind kind = battle.selectedCommandSkillKind();
  // Only a selectable kind can be used as a command. It then runs on the acting unit at
  // ActCommand, with Main as the owner of the skill.
  if (RixDef::SkillFunc::IsSelectableSkill(kind)) {
    battle.ActiveUnit()->ActiveSkill(Timing::ActCommand, SkillParam::CreateUniqueKind(SkillParam::Owner::Main, kind));
  } else {
    BattleException::Throw(
        "[BattleUnitManager] ActiveSelectedCommandSkill / RixDef.SkillFunc.IsSelectableSkill(kind={0}) is false", kind);
  }
}

void BattleUnitManager::ActiveSkillDeadUnit(DamageKind deadByDamageKind) {
  // The dead are taken down before any skill runs, so the cancelling below concerns the same units
  // that set off the skills.
  const Units deads = GetNowDeadUnits(deadByDamageKind);
  if (deads.empty()) return;
  // All units get their Dead timing first. Cancelling before it would take away events tied to the
  // dead while skills that answer to the death have yet to run.
  ActiveSkill(Timing::Dead, nullptr, unitList);
  for (const BattleUnit* dead : deads) {
    // Each unit is told of each dead one, the dead themselves included, as unitList isn't cut down
    // to the living.
    for (BattleUnit* unit : unitList) unit->CancelEvent(CancelTiming::Left, *dead);
  }
}

void BattleUnitManager::ActiveArms(Timing timing) {
  for (BattleUnit* unit : GetActiveArmsUnits(timing)) unit->ActiveArms(timing);
}

// At the start of the battle the arms of all units act, at the three timings of a turn those of
// the acting unit alone. Any other timing is an error.
Units BattleUnitManager::GetActiveArmsUnits(Timing timing) const {
  switch (timing) {
    case Timing::BattleStart:
      return unitList;
    case Timing::SelfTurnStart:
    case Timing::BeforeCommandActive:
    case Timing::AfterCommandActive: {
      BattleUnit* active = BattleManager::Instance()->ActiveUnit();
      // Without an acting unit the list is empty, and ActiveArms does nothing.
      return active ? Units{active} : Units();
    }
    default:
      BattleException::Throw("timing is error(timing:{0})", timing);
      return {};
  }
}

void BattleUnitManager::TurnStartInit() {
  BattleEntityManager::Instance()->ResetUnitTurnParam();
  for (BattleUnit* unit : GetAliveAllUnits()) unit->TurnStartInitEvent();
  // Goes over all units, unlike the event step above, which takes only the living. A unit that is
  // revived later in the turn thus doesn't bring along flags from an earlier one.
  for (BattleUnit* unit : unitList) {
    unit->isAvoided = false;
    unit->isBarriered = RixDef::Battle::BarrierKind::None;
    unit->ClearUnitTurnFlg();
  }
}

void BattleUnitManager::ActiveTurnEndInit() {
  for (BattleUnit* unit : GetAliveAllUnits()) unit->AcitveTurnEndInitEvent();
  // The fallen are included here as well, so that no unit keeps flags from the command.
  for (BattleUnit* unit : unitList) {
    unit->isAvoided = false;  // the command: a barrier still helps against what comes at the turn's end
    unit->ClearUnitTurnFlg();
  }
}

void BattleUnitManager::TurnDecreaseRecast(int32_t value) {
  // Only the acting unit's recasts go down, so each unit's recasts follow its own turns.
  BattleManager::Instance()->ActiveUnit()->DecreaseRecastAll(value);
}

}  // namespace Tessmoor::Rix::Battle
