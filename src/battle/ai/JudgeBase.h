#pragma once
#include <variant>

#include "base/OrderedMap.h"
#include "battle/ai/Mapping.h"
#include "battle/model/BattleFieldManager.h"

namespace Tessmoor::Rix::Battle {

/// What a unit does in its turn.
struct NpcDecision {
  Vec2 movePos = BattleFieldManager::kFiledOutPos;
  BattleUnit* targetUnit = nullptr;  // null when nobody stands where the command is aimed
  Vec2 targetPos = BattleFieldManager::kFiledOutPos;
  RixDef::Skill::Kind command = RixDef::Skill::Kind::None;  // None: it only moves
};

/// Answers whether a unit can do one kind of action now and, if so, from which cell and at whom. The operations that
/// rules are built from are here too.
class JudgeBase {
 public:
  using Kind = RixDef::Skill::Kind;
  using Personality = BattleNpcParam::Personality;
  using Filter = std::function<bool(const BattleUnit&)>;
  /// Units, the preferred one first, or a cell.
  using Targets = std::variant<Units, Vec2>;
  /// None: the judge declines.
  using Choice = std::optional<Targets>;

  static constexpr int32_t RAND_CORRECTION = 10;

  JudgeBase(BattleUnit& npcUnit, Personality personality, Kind skillKind, const Mapping& distance);
  virtual ~JudgeBase() = default;

  /// True when the judge has found an action.
  bool JudgeMain();
  const NpcDecision& Decision() const { return m_Decision; }
  /// Whom the skill is meant for, the target unit first. Empty for a skill that is aimed at a cell.
  const Units& TargetableUnits() const { return m_TargetableUnits; }

  // --- for rules ---
  BattleUnit& NpcUnit() const { return m_NpcUnit; }
  /// The cell on which its turn began.
  Vec2 NpcPos() const { return m_NpcPos; }
  SkillBase* SkillClass() const { return m_SkillClassRef; }
  // Rules are written for combative units. For all others every number in them reads 0.
  float GetJudgeValue(float combative) const { return m_Personality == Personality::Combative ? combative : 0; }
  bool IsHpRateAtMost(const BattleUnit& unit, float rate) const { return unit.HpRate() <= GetJudgeValue(rate); }
  bool IsHpRateAtLeast(const BattleUnit& unit, float rate) const { return GetJudgeValue(rate) <= unit.HpRate(); }
  /// Draws once, for a chance in percent. Even 0 hits one time in a thousand.
  bool IsHitRandom(float hit) const;
  static int32_t MakeRand();
  /// Whom the skill can select from the cell.
  Units GetSelectableUnit(Vec2 npcPos) const { return GetSelectableUnit(npcPos, npcPos, SkillRange()); }
  Units GetSelectableUnit(Vec2 npcPos, Vec2 attackPos, int32_t range) const;
  /// The most units that the skill can select from one cell within reach. It becomes the cell to move to.
  Units GetMovableSelectableUnitMax(const Filter& filter = nullptr);
  /// The cell at which the skill reaches those.
  Vec2 SelectedAttackPos() const { return m_SelectedAttackPos; }
  void SetSelectedMovePos(Vec2 pos) { m_Decision.movePos = pos; }

  // The scores of the latest search for a cell.
  const OrderedMap<std::string_view, MappingArray>& mappingValueTable() const { return m_MappingValueDic; }
  const MappingArray& mappingValueSum() const { return m_MappingValueSum; }
  /// The cell with the highest score.
  Vec2 SelectMovePos(const BattleUnit* selectedTarget, Kind selectedCommand);

 protected:
  virtual bool IsEnableJudge() const { return true; }
  virtual Choice SelectTarget() = 0;

 private:
  TargetKind SkillTargetKind() const;
  int32_t SkillRange() const { return m_SkillDataRef ? m_SkillDataRef->SkillRange() : 0; }
  void ResolveTarget(const Targets& targets);

  BattleUnit& m_NpcUnit;
  const Personality m_Personality;
  const Kind m_SkillKind;
  const std::array<const Mapping*, 3> m_MappingArray;
  SkillBase* m_SkillClassRef = nullptr;  // both null without the skill
  const Data::ActiveSkill* m_SkillDataRef = nullptr;

  Vec2 m_NpcPos;
  Vec2 m_SelectedAttackPos;
  NpcDecision m_Decision;
  Units m_TargetableUnits;
  OrderedMap<std::string_view, MappingArray> m_MappingValueDic;
  MappingArray m_MappingValueSum;
};

// Orders for candidates. Of equal ones the higher level comes first; otherwise they stay as they were.
Units LowestHpFirst(Units units);
Units HighestHpFirst(Units units);
/// The first one with the least HP. Throws for no units.
const BattleUnit& GetWeakest(const Units& units);

}  // namespace Tessmoor::Rix::Battle
