/*
 * Carries a skill from construction, through the test of whether it may fire, to its effect and
 * the counting of its uses. InitCommon has to run early, since it fills the event and
 * direct-effect tables that later methods read, and SetTriggerUnit has to name the units whose
 * doings set the skill off. IsEnableActiveMain then weighs a timing against those units and the
 * use limit, and ActiveMain picks the servant units and runs the derived hooks around Active.
 * Counters, range and event tags live in the entity record obtained from BattleEntityManager; the
 * tables and unit lists belong to the object.
 */
#include "battle/skills/SkillBase.h"

#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/skills/Families.h"

namespace Tessmoor::Rix::Battle {

using SkillParam::ActiveTrigger;
using SkillParam::AffectedKind;

const SkillClasses& SkillBase::Classes() {
  // The lambda runs once, at the first call; later calls get the same table. A family of skills
  // enters it through its Add call here.
  static const SkillClasses classes = [] {
    SkillClasses made;
    AddStatusSkills(made);
    AddActiveSkills(made);
    AddSpecialSkills(made);
    AddCoopSkills(made);
    AddPassiveSkills(made);
    return made;
  }();
  return classes;
}

SkillBase::SkillBase(const CtorDataBase& data)
    : skillData(data.skillData),
      skillLv(data.skillLv),
      uniqueKind(data.uniqueKind),
      entitySkill(BattleEntityManager::Instance()->RegisterSkill(data.unitUniqueTag, data.uniqueKind)) {
  // Has to precede SkillRange(), which writes through entitySkill.
  if (!entitySkill) throw std::logic_error("a skill needs a unit in the snapshot");
  const Data::ActiveSkill* active = skillData.Active();
  SkillRange() = active ? active->SkillRange() : 0;
}

// m_Class keeps the name as a view, so the text behind it must outlive the skill.
void SkillBase::SetClass(const ClassInfo& info) {
  m_Class = info;
  m_ClassName = info.name;
}

void SkillBase::CheckEffectValueLength(int32_t expected) const {
  using enum SkillParam::TypeId;
  // The list decides only the wording: these types are reported by class name, the others by skill
  // id and level.
  constexpr std::array kReportedByClass = {AS1000902_PatkDamageCharm,
                                           AS1002502_MatkDamageCharm,
                                           AS1001901_MoveUpNecromancy,
                                           AS1009405_HpAtkDefAgiMoveUpHpMaxHeal,
                                           PS2002601_ReduceWaitInBattleStart,
                                           PS2002703_PatkDamageToPassActTurn,
                                           PS2002803_MatkDamageToPassActTurn,
                                           PS2003206_TurnEndPatkDamageBarrierRange,
                                           PS2003306_TurnEndMatkDamageBarrierRange};
  if (EffectValueLength() == expected) return;
  if (std::ranges::count(kReportedByClass, SkillParam::TypeId(SkillTypeId()))) {
    BattleException::Throw("EffectValueLength(={0}) != Param.Nr(={1}) (className:{2})", EffectValueLength(), expected,
                           ClassName());
  } else {
    BattleException::Throw("EffectValueLength(={0}) != (int)Param.Nr(={1}) (skillId:{2}, skillLv:{3})",
                           EffectValueLength(), expected, skillData->id, skillData->lv);
  }
}

std::string SkillBase::GetDescription(BattleUnit&) { return skillData->GetLevelEffect(skillLv).description; }

void SkillBase::InitFirst() {
  // m_ActiveTiming starts as None, so an active skill whose constructors never set it is reported
  // here too.
  if (IsActiveSkill() && m_ActiveTiming != Timing::ActCommand) {
    BattleException::Throw("{0} is derived ActiveSkillBase, but m_ActiveTiming is {1}", ClassName(), m_ActiveTiming);
  }
}

// Can't move into the constructor: virtual calls made there would reach the empty base versions.
// Both tables must be filled before DeriveAffectedKind reads them.
void SkillBase::InitCommon() {
  m_RegisterEventTable = CreateRegisterEventTableDerived();
  m_CreateAffectedTargetDic = CreateAffectedUnitFunc();
  m_AffectedKind = DeriveAffectedKind();
  if (skillData->TargetKind() != TargetKind::Map && IsActiveSkill() && m_AffectedKind == AffectedKind::None) {
    BattleException::Throw("affectedKind == SkillParam.AffectedKind.None (skillId;{0})", skillData->id);
  }
}

// Better is tested before Worse and wins in a mix: an Attack skill that also registers a buff
// event counts as Better. If neither test decides, the kind of the direct effects stands.
AffectedKind SkillBase::DeriveAffectedKind() const {
  using Category = RixDef::Skill::Category::Kind;
  std::vector<SkillParam::AffectedUnitFunc> funcs;
  for (const auto& [func, create] : m_CreateAffectedTargetDic) funcs.push_back(func);
  AffectedKind direct = SkillParam::CheckAffectedUnitFunc(funcs);
  auto registers = [this](auto isKind) {
    return std::ranges::any_of(m_RegisterEventTable, [&](const auto& entry) { return isKind(entry.first); });
  };
  // Without active data the category is None, and the tables alone decide.
  Category category = skillData.Active() ? skillData->Category() : Category::None;
  if (category == Category::Heal || direct == AffectedKind::Better || registers(UnitEventParam::IsBuffId)) {
    return AffectedKind::Better;
  }
  if (category == Category::Attack || registers(UnitEventParam::IsDebuffId)) return AffectedKind::Worse;
  return direct;
}

void SkillBase::SetTriggerUnit(BattleUnit& masterUnit) {
  const BattleUnitManager& units = *BattleUnitManager::Instance();
  activeTriggerUnitList.clear();
  switch (activeTrigger) {
    case ActiveTrigger::BattleWhole:
      // The list stays empty, because isEnabelActiveLocal accepts BattleWhole before it looks at
      // any unit.
      break;
    case ActiveTrigger::Master:
      activeTriggerUnitList = {&masterUnit};
      break;
    case ActiveTrigger::MasterMember:
      activeTriggerUnitList = units.GetAllyMemberUnits(masterUnit);
      break;
    case ActiveTrigger::Rival:
      activeTriggerUnitList = units.GetRivalAllUnits(masterUnit);
      break;
    default:
      BattleException::Throw("activeTrigger(={0}) is error", activeTrigger);
  }
}

bool SkillBase::IsEnableActiveMain(Timing timing, BattleUnit& masterUnit, const EnableActiveDamaged* data) {
  if (!IsNoError()) return false;
  // kUseNumInfinity is the smallest int32_t, so without the first test every count would reach it
  // and the skill would never fire. With useNum 1, a count of 0 passes and 1 is refused.
  if (useNum != kUseNumInfinity && activeNum() >= useNum) return false;
  if (!isEnabelActiveLocal(timing, masterUnit, data)) return false;
  // Has to stay the last test: placed earlier, it would let ActiveDisableDerived run at timings
  // that aren't the skill's own.
  if (IsEnableActive(masterUnit)) return true;
  ActiveDisableDerived(masterUnit);
  return false;
}

bool SkillBase::isEnabelActiveLocal(Timing timing, BattleUnit& masterUnit, const EnableActiveDamaged* data) const {
  if (timing != m_ActiveTiming) return false;
  // Stands before the BattleWhole shortcut, so the event silences those passive skills as well.
  if (IsPassiveSkill() && masterUnit.ExistsEvent(EventId::DBF_InvalidateAutoSkill)) return false;
  if (activeTrigger == ActiveTrigger::BattleWhole) return true;

  BattleManager& battle = *BattleManager::Instance();
  // A null unit matches nothing, so the timings that ask for the active unit don't fire while
  // there is none.
  auto isTrigger = [this](const BattleUnit* unit) {
    return unit && std::ranges::any_of(activeTriggerUnitList, [&](BattleUnit* it) { return it->IsSame(*unit); });
  };
  switch (timing) {
    case Timing::BattleStart:
      // Turn 0 passes, turn 1 no longer does.
      return battle.nowTurnNum() < 1;
    case Timing::UnitAppear:
    case Timing::EveryTurnStart:
    case Timing::SelfAfterBuffProcess:
    case Timing::EveryTurnEnd:
      return true;
    case Timing::SelfTurnStart:
    case Timing::BeforeCommandActive:
    case Timing::AfterCommandActive:
    case Timing::HpReflectedActive:
    case Timing::Kill:
      return isTrigger(battle.ActiveUnit());
    case Timing::BeforeCommandTarget:
    case Timing::AfterCommandTarget:
    case Timing::HpReflectedTarget:
      return std::ranges::any_of(battle.GetTargetUnitAll(), isTrigger);
    case Timing::ActCommand: {
      const Data::ActiveSkill* selected = battle.selectedCommandSkill();
      return selected && selected->TypeId() == SkillTypeId();
    }
    case Timing::Attack:
      return std::ranges::any_of(battle.GetDamageData(RixDef::Battle::DamageKind::ActiveSkill),
                                 [](DamageData* record) { return record->GetAttackGiveDamage() > 0; });
    case Timing::Damaged:
      // Only this timing reads `data`; for the others it may be null.
      if (!data) {
        BattleException::Throw("data == null");
        return false;
      }
      return battle.GetDamageSum(masterUnit.UniqueTag(), data->damageKind) > 0;
    case Timing::Dead:
      // Here the master is the one leaving, so it can't be required to be alive as below.
      // SetTriggerUnit must have put it in the list.
      if (activeTrigger == ActiveTrigger::Master) return activeTriggerUnitList[0]->IsNowTurnLeave();
      return masterUnit.IsAlive() && std::ranges::any_of(activeTriggerUnitList, &BattleUnit::IsNowTurnLeave);
    case Timing::SelfTurnEnd: {
      const BattleUnit* active = battle.ActiveUnit();
      // A unit that died in its own turn sets off nothing at the end of it.
      return active && active->IsAlive() && isTrigger(active);
    }
    default:
      BattleException::Throw("timing(={0}) is error", timing);
      return false;
  }
}

void SkillBase::ActiveMain(BattleUnit& masterUnit) {
  BattleManager& battle = *BattleManager::Instance();
  battle.AddSkillActiveLog(masterUnit, skillData->id, uniqueKind);
  // A passive skill finds its units by range around its master; the others take the targets
  // already chosen in the battle.
  m_ServantUnits = IsPassiveSkill()
                       ? BattleUnitManager::Instance()->GetUnitInSkillRange(masterUnit, *this, SkillRange())
                       : battle.GetTargetUnitAll();
  AnimationScenarioInitDerived(masterUnit);
  ActiveSkillScenarioTargetSet(m_ServantUnits);
  Active(masterUnit, m_ServantUnits);
  AnimationScenarioFinishDerived(masterUnit);
  ActiveFinish(masterUnit);
  // Counted last, so the hooks still see the number of earlier uses: while activeNum goes from 0
  // to 1, Active reads 0.
  ++totalActiveNum();
  ++activeNum();
}

std::vector<bool> SkillBase::RegisterEvent(const RegisterEventTable::value_type& entry, RegisterType registerType,
                                           ScenarioTiming timing, BattleUnit& masterUnit, const Units& servantUnits,
                                           int32_t rndRate) {
  const auto& [id, create] = entry;
  // create() runs now, so the parameters reflect this moment and not that of InitCommon.
  return BattleUnitManager::Instance()->RegisterEvent(registerType, m_ActiveTiming, id, *this, timing, create(),
                                                      rndRate, &masterUnit, servantUnits);
}

void SkillBase::AffectedUnitFunc(ScenarioTiming timing, BattleUnit& masterUnit, const Units& servantUnits) {
  // Entries run in table order, and each makes its targets just before its own call, so a later
  // one can see what an earlier one changed.
  for (const auto& [func, create] : m_CreateAffectedTargetDic) {
    (BattleUnitManager::Instance()->*func)(*this, timing, masterUnit, create(servantUnits));
  }
}

bool SkillBase::IsReleaseDebuff() const {
  return std::ranges::any_of(m_CreateAffectedTargetDic,
                             [](const auto& entry) { return entry.first == &BattleUnitManager::ReleaseDebuff; });
}

void SkillBase::CancelEvent(BattleUnit& cancelUnit, const BattleUnit& triggerUnit) {
  // The tags must be handed over before the list is cleared, or the unit would get an empty one.
  cancelUnit.CancelEvent(CancelTiming::Released, triggerUnit, nullptr, registerEventTags());
  registerEventTags().clear();
}

void SkillBase::RemoveEvent(BattleUnit& removeUnit) {
  removeUnit.RemoveEvent(registerEventTags());
  registerEventTags().clear();
}

void SkillBase::ThrustAwayAdd(Vec2 center, const Units& targetUnits) {
  // The centre goes in first, as the call below passes only the units.
  BattleFieldManager::Instance()->SetThrustAwayCenter(center);
  BattleFieldManager::Instance()->ThrustAwayAdd(targetUnits);
}

int32_t SkillBase::EffectValue(int32_t index) const {
  const std::vector<int32_t>& values = EffectValues();
  // With three values, 0 to 2 are valid, while -1 and 3 are reported.
  if (index >= 0 && index < int32_t(values.size())) return values[size_t(index)];
  BattleException::Throw("idx(={0}) < 0 || EffectValueLength(={1}) <= idx (className:{2})", index, EffectValueLength(),
                         ClassName());
  return 0;
}

// Tells what the skill can attach, not what a unit carries now. Before InitCommon the table is
// empty and the answer is false.
bool SkillBase::HasRegisterEventId(EventId id) const {
  return std::ranges::any_of(m_RegisterEventTable, [id](const auto& entry) { return entry.first == id; });
}

}  // namespace Tessmoor::Rix::Battle
