/*
 * Decides when an arms effect goes off, finds the units it works on and counts its uses.
 * IsEnableActiveMain joins the timing rules here with the effect's own IsEnableActive. ActiveMain
 * then fills m_ServantUnitList, which has to happen before ActiveDerived, and takes one use off
 * afterwards. SetClass gives the object its name and event table after construction.
 */
#include "battle/events/ArmsBase.h"

#include "battle/events/Families.h"
#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {

const ArmsBase::ClassTable& ArmsBase::Classes() {
  // Built on the first call and then kept, so it doesn't depend on the order in which static
  // objects are made.
  static const ClassTable classes = [] {
    ClassTable made;
    AddArmsEffects(made);
    return made;
  }();
  return classes;
}

ArmsBase::ArmsBase(Timing activeTiming, UnitArmsParam::ServantType servantType, int32_t useNum,
                   const CtorDataBase& data)
    : entityArms(BattleEntityManager::Instance()->RegisterArms(data.unitUniqueTag, data.equipmentType, data.effectType,
                                                               data.armsUniqueTag)),
      m_EffectType(data.effectType),
      m_ActiveTiming(activeTiming),
      m_ServantType(servantType),
      m_UseNum(useNum),
      m_ArmsEffect(data.armsEffect) {
  // No object comes into being without its entry in the snapshot.
  if (!entityArms) throw std::logic_error("an arms effect needs a unit in the snapshot");
}

void ArmsBase::SetClass(const ClassInfo& info) {
  m_ClassName = info.name;
  m_RegisterEventTable = CreateRegisterEventTableDerived();
}

bool ArmsBase::isEnableActiveLocal(Timing timing, BattleUnit& masterUnit) const {
  if (timing != m_ActiveTiming) return false;
  switch (timing) {
    case Timing::BattleStart:
    case Timing::AfterCommandActive:
      return true;
    case Timing::BeforeCommandActive:
      return BattleManager::Instance()->IsActiveUnit(masterUnit);
    // Reached only if m_ActiveTiming itself is a timing without a rule here, as other mismatches
    // have left above.
    default:
      BattleException::Throw("m_ActiveTiming is error(timing:{0})", timing);
      return false;
  }
}

bool ArmsBase::IsEnableActiveMain(Timing timing, BattleUnit& masterUnit) {
  return isEnableActiveLocal(timing, masterUnit) && IsEnableActive(masterUnit);
}

void ArmsBase::ActiveMain(BattleUnit& masterUnit) {
  using enum UnitArmsParam::ServantType;
  // Counted before ActiveDerived runs, whereas m_UseNum goes down after it.
  ++activeNum();
  BattleUnitManager& units = *BattleUnitManager::Instance();
  BattleManager& battle = *BattleManager::Instance();
  // Without this, an Attacker effect with no active unit would keep the units of its last use.
  m_ServantUnitList.clear();
  switch (m_ServantType) {
    case Self:
      m_ServantUnitList = {&masterUnit};
      break;
    case AllyMember:
      m_ServantUnitList = units.GetAllyMemberUnits(masterUnit);
      break;
    case AllyAll:
      m_ServantUnitList = units.GetUnits(masterUnit.unitType);
      break;
    case Attacker:
      if (BattleUnit* active = battle.ActiveUnit()) m_ServantUnitList = {active};
      break;
    case Target:
      m_ServantUnitList = battle.GetTargetUnitAll();
      break;
    case EnemyAll:
      m_ServantUnitList = units.GetUnits(masterUnit.AntiUnitType());
      break;
    default:
      BattleException::Throw("m_ServantType(={0})) is error", m_ServantType);
  }
  ActiveDerived(masterUnit);
  // An unlimited effect leaves before the count is checked or lowered; otherwise 3 uses become 2.
  if (m_UseNum == kUseNumInfinity) return;
  if (m_UseNum < 1) BattleException::Throw("m_UseNum(={0}) <= 0 (effectType:{1})", m_UseNum, m_EffectType);
  --m_UseNum;
}

}  // namespace Tessmoor::Rix::Battle
