// How skills, arms and events put status events on units.
#include "base/FixedMap.h"
#include "battle/events/EventBase.h"
#include "battle/events/MapchipEffect.h"
#include "battle/events/PlacedMapEffects.h"
#include "battle/events/StatusDebuffs.h"
#include "battle/events/UnitEventTable.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {

using Direction::HpInfo;
using RixDef::Battle::EffectKind;

namespace {

/// What each target shows. Only these events can be registered.
const EffectKind* FindTargetEffect(EventId id) {
  using I = EventId;
  using E = EffectKind;
  // Built once, at the first call, and kept until the program ends, so the pointers handed out
  // stay valid.
  static const std::unordered_map<I, E> kEffectKindTable = [] {
    std::unordered_map<I, E> table;
    auto add = [&table](E kind, std::initializer_list<I> ids) {
      for (I each : ids) table[each] = kind;
    };
    add(E::StatusUpBuff, {I::BF_HpUp, I::BF_PatkUp, I::BF_PdefUp, I::BF_MatkUp, I::BF_MdefUp, I::BF_AgiUp, I::BF_HealUp,
                          I::BF_MoveUp, I::BF_MapEffectUp, I::BF_ReceiveDamageDown, I::BF_Necromancy, I::BF_MountUpPatk,
                          I::BF_MountUpMatk, I::OTH_ReduceDamage});
    add(E::CommonBuff, {I::BF_Regene, I::BF_Avoid, I::BF_Surehit});
    add(E::AttachBarrier, {I::BF_PatkBarrier, I::BF_MatkBarrier, I::BF_DebuffBarrier});
    add(E::Hidden, {I::BF_Hidden});
    add(E::CommonDebuff,
        {I::DBF_HpDown, I::DBF_PatkDown, I::DBF_PdefDown, I::DBF_MatkDown, I::DBF_MdefDown, I::DBF_AgiDown,
         I::DBF_HealDown, I::DBF_MapEffectDown, I::DBF_ReceiveDamageUp, I::DBF_InvalidateAutoSkill, I::DBF_Doom,
         I::DBF_CharmPdamage, I::DBF_CharmMdamage, I::DBF_DebuffRateUp});
    add(E::Silent, {I::DBF_Silent});
    add(E::Stone, {I::DBF_Stone});
    add(E::Sleep, {I::DBF_Sleep});
    add(E::Numb, {I::DBF_Numb});
    add(E::Poison, {I::DBF_Poison});
    add(E::DeadlyPoison, {I::DBF_DeadlyPoison});
    add(E::Cursed, {I::DBF_Cursed});
    add(E::Bleed, {I::DBF_Bleed});
    add(E::Stun, {I::DBF_Stun});
    // None is a real entry: these events can be registered but show nothing on the target. An id
    // without an entry gives a null pointer instead, and RegisterEvent refuses it.
    add(E::None, {I::BF_Scapegoat, I::OTH_FinalDamageRateChange, I::OTH_Reattack, I::OTH_BomberPdamage,
                  I::OTH_BomberMdamage, I::OTH_AddMapEffect, I::OTH_Drain});
    return table;
  }();
  auto found = kEffectKindTable.find(id);
  return found == kEffectKindTable.end() ? nullptr : &found->second;
}

/// One for each target: a charm holds what the giver's normal attack would deal now.
std::vector<ReserveEventData> MakeCharms(EventId id, EventParam eventParam, const BattleUnit& giver,
                                         const Data::ActiveSkill& normalSkill, const Units& targets) {
  // The charm has to match the giver's normal attack: a PatkDamage skill goes with
  // DBF_CharmPdamage, a MatkDamage skill with DBF_CharmMdamage. A normal attack that is neither
  // isn't checked.
  if (normalSkill.IsPatkDamage() && id != EventId::DBF_CharmPdamage) {
    BattleException::Throw("normalSkill.IsPatkDamage () && id(={0}) != UnitEventParam.Id.DBF_CharmPdamage", id);
  } else if (normalSkill.IsMatkDamage() && id != EventId::DBF_CharmMdamage) {
    BattleException::Throw("normalSkill.IsMatkDamage () && id(={0}) != UnitEventParam.Id.DBF_CharmMdamage", id);
  }
  std::vector<ReserveEventData> charms;
  for (const BattleUnit* target : targets) {
    // Worked out for each target on its own, as the result depends on the target too, and with
    // criticals set to AllMiss. The amount is fixed at registration, so later changes to the giver
    // don't reach it.
    const int32_t damage =
        DamageCalculate::CalculateFinalDamage(giver, RixDef::Skill::Kind::ActiveNormal, &normalSkill, *target,
                                              DamageCalculate::CriticalKind::AllMiss, 1, DamageCalculate::kRndDeltaMin,
                                              DamageCalculate::kRndDeltaMax)
            .damage;
    // Only the damage is new; the number of stacks and the damage rate are carried over from the
    // caller's parameter.
    charms.push_back({.stackOption = UnitEventParam::StackOption::RegisterNextTurn,
                      .eventParam = DBF_CharmBase::Param::Create(eventParam.stackNum, damage,
                                                                 DBF_CharmBase::Param(eventParam).damageRate())});
  }
  return charms;
}

}  // namespace

// What one call of RegisterEvent has gathered: Attach puts it on the units, and Show then tells
// the animation what has landed. It refers to the root without owning it and so must not outlive
// the call.
struct BattleUnitManager::Registration {
  RegisterType registerType;
  Timing registerTiming;
  EventId id;
  ActionRoot& registerRoot;
  ScenarioTiming timing;
  BattleUnit* activeUnit;
  Units targetUnits;
  EffectKind targetEffectKind;
  // Its size has to be 1 or that of targetUnits, because Attach picks the entry by position.
  std::vector<ReserveEventData> dataArray;  // one for all targets, or one for each
  int32_t turnNum;                          // beside the icon
  // Stays at this value unless RegisterEvent takes over the caller's rate, which it does only for
  // ids without a case of their own.
  int32_t rndRate = UnitEventParam::kRndRate100;
  // Filled only for OTH_AddMapEffect.
  std::vector<Direction::MapEffectInfo> mapEffects = {};

  /// Tells for each target whether the event has landed.
  Flags Attach() const;
  void Show(const Flags& landed, const std::vector<HpInfo>& hpsBefore, EffectKind unitEffect) const;
};

BattleUnitManager::Flags BattleUnitManager::RegisterEvent(RegisterType registerType, Timing registerTiming, EventId id,
                                                          ActionRoot& registerRoot, ScenarioTiming timing,
                                                          EventParam eventParam, int32_t rndRate,
                                                          BattleUnit* activeUnit, const Units& targetUnits) {
  // Looks up what the target shows, then adjusts the common registration by the id: who is linked,
  // how it stacks, which rate counts and what number stands beside the icon. The rest is left to
  // registerEventLocal.
  const EffectKind* effectKind = FindTargetEffect(id);
  if (!effectKind) {
    BattleException::Throw("kEffectKindTable.ContainsKey (id(={0})) is false", id);
    return Flags(targetUnits.size());
  }
  // The values follow the order of the fields. The last one is turnNum, which starts as the number
  // of stacks; rate and map effects keep their defaults.
  Registration registration{registerType,       registerTiming, id,
                            registerRoot,       timing,         activeUnit,
                            targetUnits,        *effectKind,    {{.eventParam = eventParam}},
                            eventParam.stackNum};
  // Refers into dataArray and is no longer valid once the charm case has replaced that vector, so
  // it must not be used after that.
  ReserveEventData& data = registration.dataArray[0];
  const auto nextTurn = UnitEventParam::StackOption::RegisterNextTurn;
  switch (id) {
    case EventId::BF_Scapegoat:
    case EventId::OTH_Drain:
      data.stackOption = nextTurn;
      // Ties the event to the unit that gives it. The caller's rate isn't used for these two.
      data.linkedUnit = activeUnit;
      break;
    case EventId::OTH_FinalDamageRateChange:
    case EventId::OTH_ReduceDamage:
      break;
    case EventId::OTH_Reattack:
      // The icon gets -1 in place of the number of stacks.
      registration.turnNum = -1;
      break;
    case EventId::DBF_CharmPdamage:
    case EventId::DBF_CharmMdamage: {
      const Data::ActiveSkill* normalSkill =
          activeUnit ? activeUnit->GetActiveSkill(RixDef::Skill::Kind::ActiveNormal) : nullptr;
      // A charm is measured by the giver's normal attack. Without a giver or such a skill nothing
      // is registered, and each target gets a false.
      if (!normalSkill) return Flags(targetUnits.size());
      // Replaces the single entry by one for each target, as the damage differs between them.
      registration.dataArray = MakeCharms(id, eventParam, *activeUnit, *normalSkill, targetUnits);
      break;
    }
    case EventId::OTH_AddMapEffect: {
      using RixDef::Battle::MapEffectId;
      data.wakeUpTiming = Timing::EveryTurnStart;
      data.sleepCount = 1;
      data.stackOption = nextTurn;
      // The event sits on the unit that places the effect, not on the targets passed in. The
      // returned flags therefore have one entry, or none without an acting unit, whatever the size
      // of the caller's list.
      registration.targetUnits = activeUnit ? Units{activeUnit} : Units();
      const bool isHeal = OTH_AddMapEffect::Param(eventParam).effectKind() == MapchipEffect::Kind::Heal;
      // The place is the one last logged as tapped for the target. Only a healing effect shows
      // PlaceMapEffect there; any other kind passes None.
      registration.mapEffects = {{isHeal ? MapEffectId::PlaceMapEffect : MapEffectId::None,
                                  BattleManager::Instance()->GetTapPosLog(BattleManager::TapPosKind::SelectTarget)}};
      break;
    }
    default:
      data.stackOption = nextTurn;
      // The caller's rate counts only in this branch; the cases above keep kRndRate100.
      registration.rndRate = rndRate;
  }
  return registerEventLocal(registration);
}

BattleUnitManager::Flags BattleUnitManager::registerEventLocal(const Registration& asked) {
  // Another table than the one for the targets: this kind selects the scenario in which the event
  // is shown.
  const EffectKind* effect = UnitEventTable::FindUnitEffect(asked.id);
  if (!effect) {
    BattleException::Throw("UnitEventTable.kEffectTypeTable.ContainsKey(id(={0})) is false", asked.id);
  }
  // The root need not be a skill. If it is one, the event must be among those that the skill
  // declares; other roots skip this check.
  const auto* skill = dynamic_cast<const SkillBase*>(&asked.registerRoot);
  if (skill && !skill->HasRegisterEventId(asked.id)) {
    BattleException::Throw("Array.IndexOf (skill(id={0}).RegisterEventId, id(={1})) < 0", skill->skillData->id,
                           asked.id);
  }
  // Comes after the checks, so a wrong id is reported even when there is nobody to put it on.
  if (asked.targetUnits.empty()) return {};
  // Shown for a debuff whose giver has a raised rate, before it is known whether the debuff lands.
  if (asked.activeUnit && UnitEventParam::IsDebuffId(asked.id) && asked.activeUnit->GetGiveEventRate(asked.id) > 0) {
    BattleAnimationManager::Instance()->ReflectGiveEventUp(asked.registerRoot, *asked.activeUnit);
  }
  // Has to be read before Attach, so that a change of HP caused by attaching lies between the HP
  // before and after in Show.
  const std::vector<HpInfo> hpsBefore = HpInfo::Create(asked.targetUnits);
  const Flags landed = asked.Attach();
  // If no target was reached, nothing is shown. The pointer is tested again because a missing
  // entry above doesn't end the method by itself.
  if (effect && *effect != EffectKind::None && std::ranges::count(landed, true)) {
    asked.Show(landed, hpsBefore, *effect);
  }
  return landed;
}

BattleUnitManager::Flags BattleUnitManager::Registration::Attach() const {
  std::vector<ReservePtr> records;
  // Takes copies and fills in what all entries share, so whoever builds dataArray sets only what
  // is special to the event.
  for (ReserveEventData data : dataArray) {
    data.id = id;
    data.registerTiming = registerTiming;
    // The root must already be held by a shared_ptr; otherwise shared_from_this throws.
    data.registerRoot = registerRoot.shared_from_this();
    records.push_back(std::make_shared<ReserveEventData>(std::move(data)));
  }
  Flags landed(targetUnits.size());
  for (size_t i = 0; i < targetUnits.size(); ++i) {
    // A single record is shared by all targets. With three charms, target 0 gets record 0, target
    // 1 record 1 and target 2 record 2.
    const ReservePtr& data = records[records.size() == 1 ? 0 : i];
    switch (registerType) {
      case RegisterType::Reserve:
        // The unit itself decides whether the event lands, by the rate passed along; its answer is
        // the flag.
        landed[i] = targetUnits[i]->ReserveEvent(data, activeUnit, rndRate);
        break;
      case RegisterType::AttachForce:
        landed[i] = targetUnits[i]->AttachEventForce(data, activeUnit, rndRate);
        break;
      default:
        // The flag of this target stays false.
        BattleException::Throw("registerType(={0}) is error", registerType);
    }
  }
  return landed;
}

/// With what the action has recorded of these units already.
void BattleUnitManager::Registration::Show(const Flags& landed, const std::vector<HpInfo>& hpsBefore,
                                           EffectKind unitEffect) const {
  BattleAnimationManager& scenarios = *BattleAnimationManager::Instance();
  // What the same root has already shown at this timing with this effect; null if there is nothing
  // yet.
  const auto scenario = scenarios.GetScenario(timing, unitEffect, &registerRoot);
  ScenarioHit hit{.timing = timing,
                  .reserveStatus = registerType == RegisterType::Reserve ? AnimationScenario::ReserveStatus::Reserved
                                                                         : AnimationScenario::ReserveStatus::Confirmed,
                  .effectKind = unitEffect,
                  .root = &registerRoot,
                  .activeUnit = activeUnit,
                  .mapEffects = mapEffects};
  // Continues from the HP recorded in the scenario, so the display doesn't jump. Otherwise before
  // and after are both the present HP, which shows no change for the acting unit.
  if (scenario && !scenario->IsEmptyActiveUnit()) {
    hit.activeBeforeHp = scenario->activeUnitInfo().beforeHp;
    hit.activeAfterHp = scenario->activeUnitInfo().afterHp;
  } else if (activeUnit) {
    hit.activeBeforeHp = hit.activeAfterHp = HpInfo{activeUnit->CurrentHp(), activeUnit->Hp()};
  }
  const Direction::IconEffectInfo icon{IconEffectKind::TranslateMoveKind(id), id, turnNum,
                                       UnitEventTable::GetTextKinds(id)};
  for (size_t i = 0; i < targetUnits.size(); ++i) {
    // Leaves the target out of all lists of the hit, which are filled together and matched by
    // position. If targets 0 and 2 of three landed, each list has two entries, while hpsBefore is
    // still read by the index among all targets.
    if (!landed[i]) continue;
    BattleUnit* unit = targetUnits[i];
    auto entry = scenario ? scenario->GetTargetUnit(unit->UniqueTag()) : nullptr;
    hit.targetUnits.push_back(unit);
    hit.targetEffectKinds.push_back(targetEffectKind);
    hit.targetIconEffects.push_back(icon);
    // HP already recorded for this unit wins over the values read around Attach.
    hit.targetBeforeHps.push_back(entry ? entry->beforeHp : hpsBefore[i]);
    hit.targetAfterHps.push_back(entry ? entry->afterHp : HpInfo{unit->CurrentHp(), unit->Hp()});
  }
  scenarios.ReflectHitAnimationScenario(hit);
}

BattleUnitManager::Flags BattleUnitManager::RegisterNextAttack(BattleUnit& activeUnit, const Units& targetUnits) {
  Flags flags;
  // Goes straight to the unit: OTH_NextAttack has no entry in the table of target effects, so
  // RegisterEvent would refuse it. No scenario is made here.
  for (BattleUnit* unit : targetUnits) flags.push_back(unit->ReserveEvent(EventId::OTH_NextAttack, &activeUnit));
  return flags;
}

void BattleUnitManager::WakeUpEvent(Timing wakeUpTiming, const Units& masterUnits) {
  // Walks the caller's own list, not a copy as ActiveSkill does, so the list must not change while
  // events wake up.
  for (BattleUnit* unit : masterUnits) unit->WakeUp(wakeUpTiming);
}

void BattleUnitManager::ActiveEvent(Timing timing, const Units& masterUnits) {
  // Here too the list must stay as it is until the last event has run.
  for (BattleUnit* unit : masterUnits) unit->ActiveEvent(timing);
}

}  // namespace Tessmoor::Rix::Battle
