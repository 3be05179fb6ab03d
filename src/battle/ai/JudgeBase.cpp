/*
 * Runs the common part of a unit's decision. JudgeMain resets the state, asks the derived judge's
 * SelectTarget for units or a cell, and turns the answer into move cell, target and command in
 * m_Decision. GetMovableSelectableUnitMax, which rules call from SelectTarget, leaves its cell in
 * m_Decision.movePos and its aim in m_SelectedAttackPos, so nothing may reset these before
 * JudgeMain has read them.
 */
#include "battle/ai/JudgeBase.h"

#include "base/Extensions.h"
#include "base/Random.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {

using SkillParam::Owner;

// The address of the distance criterion is kept, so it must outlive the judge. With Kind::None
// both skill pointers stay null and the unit searches come back empty.
JudgeBase::JudgeBase(BattleUnit& npcUnit, Personality personality, Kind skillKind, const Mapping& distance)
    : m_NpcUnit(npcUnit),
      m_Personality(personality),
      m_SkillKind(skillKind),
      m_MappingArray{&distance, &MappingMovable, &MappingSelectableTarget} {
  if (skillKind == Kind::None) return;
  m_SkillClassRef = npcUnit.GetSkillClass(Owner::Main, skillKind);
  m_SkillDataRef = npcUnit.GetSkillData(Owner::Main, skillKind).Active();
}

bool JudgeBase::JudgeMain() {
  // Declining here leaves the preceding decision in place, so Decision() counts only after
  // JudgeMain has returned true.
  if (!IsEnableJudge()) return false;
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  m_Decision = {};
  m_SelectedAttackPos = BattleFieldManager::kFiledOutPos;
  m_TargetableUnits.clear();
  m_NpcPos = GetMoveStartPos(m_NpcUnit);
  const Choice choice = SelectTarget();
  // An empty Choice declines, whereas a Choice that holds an empty unit list is accepted as an
  // action without a target.
  if (!choice) return false;

  // Must come before ResolveTarget, which copies movePos into targetPos when the unit targets
  // itself.
  if (m_Decision.movePos == BattleFieldManager::kFiledOutPos) m_Decision.movePos = field.GetUnitPos(m_NpcUnit);
  ResolveTarget(*choice);
  m_Decision.command = m_SkillKind;
  if (m_Decision.movePos == BattleFieldManager::kFiledOutPos) {
    m_Decision.movePos = SelectMovePos(m_Decision.targetUnit, m_SkillKind);
  }
  // A skill that reaches nobody is aimed at its user's cell: it must be aimed somewhere to be used.
  if (m_SkillKind != Kind::None && field.IsPosFieldOut(m_Decision.targetPos)) m_Decision.targetPos = m_Decision.movePos;
  if (!field.IsPosFieldOut(m_Decision.movePos)) return true;
  BattleException::Throw("m_SelectedMovePos is out of filed");
  return false;
}

void JudgeBase::ResolveTarget(const Targets& targets) {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  const Units* units = std::get_if<Units>(&targets);
  if (units && units->empty()) return;
  const bool isArea = RixDef::SkillFunc::IsTargetKindArea(SkillTargetKind());
  m_Decision.targetPos = units ? field.GetUnitPos(*units->front()) : std::get<Vec2>(targets);
  // An area skill keeps just the cell and whoever stands there; m_TargetableUnits stays empty for
  // it.
  if (isArea) {
    m_Decision.targetUnit = field.GetAliveUnitByPos(m_Decision.targetPos);
  } else if (units) {
    m_TargetableUnits = *units;
    m_Decision.targetUnit = units->front();
    if (units->front()->IsSame(m_NpcUnit)) m_Decision.targetPos = m_Decision.movePos;
  }
}

TargetKind JudgeBase::SkillTargetKind() const {
  return m_SkillDataRef ? m_SkillDataRef->TargetKind() : TargetKind::None;
}

int32_t JudgeBase::MakeRand() { return Random::Range(0, 999); }

// The rate is cut to a whole number before scaling: 30 gives 30 * 10 + 1 = 301, so draws 0 to 300
// hit, and 12.9 counts as 12.
bool JudgeBase::IsHitRandom(float hit) const { return MakeRand() < int32_t(GetJudgeValue(hit)) * RAND_CORRECTION + 1; }

Units JudgeBase::GetSelectableUnit(Vec2 npcPos, Vec2 attackPos, int32_t range) const {
  if (!m_SkillClassRef) return {};
  return BattleUnitManager::Instance()->GetSelectableUnit(m_NpcUnit, npcPos, attackPos, *m_SkillClassRef, range);
}

Units JudgeBase::GetMovableSelectableUnitMax(const Filter& filter) {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  // Drops the cell of an earlier search, so that finding nobody lets JudgeMain fall back to the
  // unit's own cell.
  m_Decision.movePos = BattleFieldManager::kFiledOutPos;
  Units best;
  if (!m_SkillDataRef || !m_SkillClassRef) return best;
  auto look = [&](Vec2 movePos, Vec2 attackPos, int32_t range) {
    Units units = GetSelectableUnit(movePos, attackPos, range);
    if (filter) std::erase_if(units, [&](const BattleUnit* unit) { return !filter(*unit); });
    // Only a strictly larger group replaces the best, so the first cell found wins a tie and an
    // empty group never sets movePos.
    if (units.size() <= best.size()) return false;
    best = std::move(units);
    m_Decision.movePos = movePos;
    m_SelectedAttackPos = attackPos;
    return true;
  };
  const bool isFree = RixDef::SkillFunc::IsTargetKindFree(m_SkillDataRef->TargetKind());
  for (Vec2 cell : field.GetMovablePos(m_NpcPos, m_NpcUnit)) {
    if (!isFree) {
      // Without free aim the range is measured from the cell itself, and the attack position
      // becomes that of the first unit found.
      if (look(cell, cell, SkillRange())) m_SelectedAttackPos = field.GetUnitPos(*best.front());
      continue;
    }
    for (Vec2 aim : field.GetActiveSkillAttackRange(cell, m_NpcUnit.objSize, *m_SkillClassRef)) {
      look(cell, aim, m_SkillDataRef->impactRange);
    }
  }
  return best;
}

Vec2 JudgeBase::SelectMovePos(const BattleUnit* selectedTarget, Kind selectedCommand) {
  m_MappingValueDic.clear();
  m_MappingValueSum = MappingFunc::CreateMappingArray();
  for (const Mapping* mapping : m_MappingArray) {
    MappingArray& values = m_MappingValueDic[mapping->name] = mapping->Calc(m_NpcUnit, selectedTarget, selectedCommand);
    // Criteria add up per cell: 10 for being reachable, 0.5 for distance and 10 for the target
    // make 20.5.
    m_MappingValueSum = MappingFunc::AddMappingArray(std::move(m_MappingValueSum), values);
  }
  return MappingFunc::GetMaxPos(m_MappingValueSum);
}

Units LowestHpFirst(Units units) {
  // HP decides first, then the negated level: (HP 30, level 5), (30, 8), (10, 1) become (10, 1),
  // (30, 8), (30, 5).
  std::ranges::stable_sort(units, {}, [](const BattleUnit* unit) { return std::pair(unit->CurrentHp(), -unit->lv); });
  return units;
}

Units HighestHpFirst(Units units) {
  std::ranges::stable_sort(units, {}, [](const BattleUnit* unit) { return std::pair(-unit->CurrentHp(), -unit->lv); });
  return units;
}

const BattleUnit& GetWeakest(const Units& units) {
  return **std::ranges::min_element(units, {}, [](const BattleUnit* unit) { return unit->CurrentHp(); });
}

}  // namespace Tessmoor::Rix::Battle
