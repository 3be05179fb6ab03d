/*
 * Keeps the aim of the acting unit's command, from a first proposal to the decision. Start reads
 * the command from the battle manager, fills the attack range and calls Aim, which derives the
 * selectable units, the looked-at unit and the impact range from one cell. Tap and Judge then
 * either move the aim or report that it is decided; Decide hands the targets over. Start has to
 * come first, because the later steps use the unit and skill that it stores. CalculateHpDelta
 * forecasts from the same aim without changing it.
 */
#include "battle/input/TargetAim.h"

#include "battle/ai/BattleNpcManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/model/Saturated.h"

namespace Tessmoor::Rix::Battle {

using namespace RixDef::SkillFunc;

namespace {

/// Players face to the left, enemies to the right. The cosine of the angle.
float sortSelectableUnitDir(UnitType activeUnitType, Vec2 activeUnitPos, Vec2 unitPos) {
  const Vec2 way = unitPos - activeUnitPos;
  // A player at (5, 5) gets 1 for a unit at (3, 5), 0 for one at (5, 3) and -1 for one at (7, 5).
  // Equal positions would divide by zero, so the caller leaves them out.
  return (activeUnitType == UnitType::Player ? -way.x : way.x) / way.Length();
}

/// Smaller ones come first. The unit's own cell has no direction, and needs none: no other is as near.
auto TargetOrder(const BattleUnit& activeUnit, Vec2 pos) {
  const Vec2 activePos = BattleFieldManager::Instance()->GetUnitPos(activeUnit);
  // Distance is compared first. The cosine is negated because the sort is ascending: straight
  // ahead, 1, becomes -1 and leads.
  return std::pair(BattleFieldManager::CalcBoxDistance(pos, activePos),
                   pos == activePos ? 0 : -sortSelectableUnitDir(activeUnit.unitType, activePos, pos));
}

}  // namespace

Cells sortSelectablePos(const BattleUnit& activeUnit, Cells cells) {
  std::ranges::stable_sort(cells, {}, [&](Vec2 cell) { return TargetOrder(activeUnit, cell); });
  return cells;
}

Units sortSelectableUnit(const BattleUnit& activeUnit, Units units) {
  std::ranges::stable_sort(units, {}, [&](const BattleUnit* unit) {
    return TargetOrder(activeUnit, BattleFieldManager::Instance()->GetUnitPos(*unit));
  });
  return units;
}

bool TargetAim::IsAttackRangeSkill(TargetKind targetKind) {
  return IsTargetKindSingle(targetKind) || IsTargetKindFree(targetKind);
}

void TargetAim::Start(bool isHumanTurn) {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  const BattleManager& battle = *BattleManager::Instance();
  m_ActiveUnit = battle.ActiveUnit();
  m_Skill = battle.selectedCommandSkillClass();
  const Data::ActiveSkill* record = battle.selectedCommandSkill();
  if (!m_ActiveUnit || !m_Skill || !record) throw std::logic_error("targets are selected without a command");
  m_TargetKind = record->TargetKind();
  m_SkillImpactRange = record->impactRange;

  const Vec2 unitPos = field.GetUnitPos(*m_ActiveUnit);
  m_AttackRange = field.GetActiveSkillAttackRange(unitPos, m_ActiveUnit->objSize, *m_Skill);
  if (!isHumanTurn) {
    m_FirstSelectedPos = BattleNpcManager::Instance()->GetSelectedTargetPos();
  } else {
    m_FirstSelectedPos = IsAttackRangeSkill(m_TargetKind) ? getInitTapPos() : unitPos;
  }
  // Aim needs the kind, the skill and its impact range set above. A unit on the first cell is
  // taken as looked at if the skill can select it.
  Aim(m_FirstSelectedPos, field.GetAliveUnitByPos(m_FirstSelectedPos));
}

Vec2 TargetAim::getInitTapPos() const {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  // With no cells, min_element would give the end and front would have nothing to return.
  if (m_AttackRange.empty()) return field.GetUnitPos(*m_ActiveUnit);
  if (!IsTargetForUnit(m_TargetKind)) {
    return *std::ranges::min_element(m_AttackRange, {}, [&](Vec2 cell) {
      return BattleFieldManager::CalcBoxDistance(cell, field.GetUnitPos(*m_ActiveUnit));
    });
  }
  const Cells cells = sortSelectablePos(*m_ActiveUnit, m_AttackRange);
  Vec2 best = cells.front();
  // The cells come nearest first and a later one has to reach more units, so ties go to the
  // nearer. Counts of 0, 2, 2 and 3 pick the fourth cell, or the second for a single target, where
  // one unit is enough. If no cell reaches a unit, the first stays.
  size_t most = 0;
  for (Vec2 cell : cells) {
    const size_t num =
        BattleUnitManager::Instance()->GetSelectableUnit(*m_ActiveUnit, cell, *m_Skill, m_SkillImpactRange).size();
    if (num <= most) continue;
    best = cell;
    most = num;
    if (IsTargetKindSingle(m_TargetKind)) break;
  }
  return best;
}

void TargetAim::Aim(Vec2 pos, BattleUnit* unit) {
  m_TappedPos = pos;
  // This comes before IsSelectable, which searches the list just made.
  m_SelectableUnit = BattleUnitManager::Instance()->GetSelectableUnit(*m_ActiveUnit, pos, *m_Skill);
  m_TappedUnit = IsSelectable(unit) ? unit : nullptr;
  // An area that can't be placed freely lies around its user, whoever is looked at.
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  const bool isAroundUser = IsTargetKindArea(m_TargetKind) && !IsTargetKindFree(m_TargetKind);
  m_ImpactRange = field.GetActiveSkillImapctRange(isAroundUser ? field.GetUnitPos(*m_ActiveUnit) : pos, *m_ActiveUnit,
                                                  m_SelectableUnit, m_TargetKind, m_SkillImpactRange);
}

bool TargetAim::IsSelectable(const BattleUnit* unit) const {
  return unit && std::ranges::any_of(m_SelectableUnit, [unit](const BattleUnit* it) { return it->IsSame(*unit); });
}

// A skill for cells may be decided with nobody in reach.
bool TargetAim::IsEnableDecide() const { return !IsTargetForUnit(m_TargetKind) || !m_SelectableUnit.empty(); }

TargetAim::Finish TargetAim::Tap(Vec2 tapPos) {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  if (field.IsPosFieldOut(tapPos)) return Finish::None;
  BattleUnit* unit = field.GetAliveUnitByPos(tapPos);
  const bool isNewPos = tapPos != m_TappedPos && std::ranges::count(GetSkillRange(m_TargetKind), tapPos);
  const bool isNewUnit = IsSelectable(unit) && (!m_TappedUnit || !m_TappedUnit->IsSame(*unit));

  if (isNewPos && (IsTargetKindFree(m_TargetKind) || !IsTargetForUnit(m_TargetKind))) {
    Aim(tapPos, unit);
    return Finish::ChangedImapctRange;
  }
  // The area stays where it lies; the tap just changes which unit is looked at.
  if (isNewUnit && IsTargetKindFree(m_TargetKind)) {
    m_TappedUnit = unit;
    return Finish::ChangedTarget;
  }
  if (isNewUnit && isNewPos) {
    // For the kinds that take all, the selectable units and the impact range are kept and another
    // unit is just looked at.
    if (!IsTargetKindAll(m_TargetKind)) {
      Aim(tapPos, unit);
      return Finish::ChangedImapctRange;
    }
    m_TappedPos = tapPos;
    m_TappedUnit = unit;
    return Finish::ChangedTarget;
  }

  const bool isCell = !IsTargetForUnit(m_TargetKind) || IsTargetKindArea(m_TargetKind);
  // A single target has to be tapped on the unit itself; its cell alone doesn't decide. The same
  // unit found on another cell counts too.
  const bool isAgain = (isCell && tapPos == m_TappedPos) ||
                       (IsTargetForUnit(m_TargetKind) && unit && m_TappedUnit && m_TappedUnit->IsSame(*unit));
  return isAgain && IsEnableDecide() ? Finish::DecidedTarget : Finish::None;
}

TargetAim::Finish TargetAim::Judge() {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  const BattleNpcManager& npcs = *BattleNpcManager::Instance();
  // Unit, cell and command are as the computer chose them: decided at once, unless the cell lies
  // off the field. Otherwise the present aim is kept if it can be decided; failing that, the first
  // aim is restored.
  if (field.GetUnitPos(*m_ActiveUnit) == npcs.GetSelectedMovePos() && m_TappedPos == npcs.GetSelectedTargetPos() &&
      BattleManager::Instance()->selectedCommandSkillKind() == npcs.GetSelectedCommand()) {
    return field.IsPosFieldOut(m_TappedPos) ? Finish::None : Finish::DecidedTarget;
  }
  if (IsEnableDecide()) return Finish::DecidedTarget;
  Aim(m_FirstSelectedPos, nullptr);
  return Finish::ChangedImapctRange;
}

std::optional<Units> TargetAim::TargetUnits() const {
  return BattleUnitManager::Instance()->GetTargetableUnitByTapPos(m_TappedPos, *m_ActiveUnit, m_SelectableUnit,
                                                                  m_TargetKind, m_ImpactRange);
}

void TargetAim::Decide() const {
  BattleManager& battle = *BattleManager::Instance();
  // An empty list is still handed over; just a missing one is reported.
  if (std::optional<Units> units = TargetUnits()) {
    battle.AddTargetUnit(*units);
  } else {
    BattleException::Throw(
        "m_Finish == Finish.DecidedTarget, but decidedTargetUnits is null(WorkRef.TappedPos:({0}, {1}), "
        "selectedCommandSkillKind:{2})",
        m_TappedPos.x, m_TappedPos.y, battle.selectedCommandSkillKind());
  }
  battle.SetTapPosLog(BattleManager::TapPosKind::SelectTarget, m_TappedPos);
}

TargetAim::HpDeltas TargetAim::CalculateHpDelta() const {
  const Units targets = TargetUnits().value_or(Units());
  SkillBase::HpDeltaResults results = m_Skill->ForecastHpDelta(*m_ActiveUnit, targets, DamageCalculate::kRndDeltaMin);
  const bool isSurehit = m_ActiveUnit->ExistsEvent(EventId::BF_Surehit);
  const Data::SkillCommon& record = *m_Skill->skillData;
  for (const BattleUnit* unit : targets) {
    if (unit == m_ActiveUnit) continue;  // it pays for its skill whatever protects it
    // BF_Surehit overcomes BF_Avoid, but not the barriers.
    const bool isVoid = (!isSurehit && unit->ExistsEvent(EventId::BF_Avoid)) ||
                        (record.IsPatkDamage() && unit->ExistsEvent(EventId::BF_PatkBarrier)) ||
                        (record.IsMatkDamage() && unit->ExistsEvent(EventId::BF_MatkBarrier));
    int32_t& delta = results[unit->UniqueTag()].hpDelta;
    if (isVoid) delta = std::max(delta, 0);  // a heal comes all the same
  }
  HpDeltas deltas;
  int32_t others = 0;
  for (const auto& [tag, result] : results) {
    deltas[tag] = result.hpDelta;
    if (tag != m_ActiveUnit->UniqueTag()) others = Saturated::Add(others, result.hpDelta);
  }
  // Summed after void hits were set to 0: losses of 30 and 20 make -50, so the user's entry
  // becomes 50 in place of its own forecast.
  if (m_Skill->HasRegisterEventId(EventId::OTH_Drain)) deltas[m_ActiveUnit->UniqueTag()] = -others;
  return deltas;
}

}  // namespace Tessmoor::Rix::Battle
