#pragma once
#include "base/OrderedMap.h"
#include "battle/model/BattleUnit.h"

namespace Tessmoor::Rix::Battle {

/// What the acting unit's chosen command is aimed at while its targets are selected, by taps or by the computer.
class TargetAim {
 public:
  /// What an input leads to.
  enum class Finish : int32_t { None, ChangedImapctRange, ChangedTarget, DecidedTarget, Cancel, UnitDetail };  // sic
  /// By unit tag; negative for a loss.
  using HpDeltas = OrderedMap<std::string, int32_t>;

  /// Proposes a first aim: for the player the nearest good one, else what the computer has decided.
  void Start(bool isHumanTurn);
  /// A tap on the field. On what is aimed at already, it decides.
  Finish Tap(Vec2 tapPos);
  /// What the computer does next in a turn of its own, or in one that it has taken over.
  Finish Judge();
  bool IsEnableDecide() const;
  /// There is no cell that the command could be aimed at.
  bool IsNowhere() const { return IsAttackRangeSkill(m_TargetKind) && m_AttackRange.empty(); }
  bool IsSelectable(const BattleUnit* unit) const;
  /// Hands the targets to the battle manager.
  void Decide() const;

  Vec2 TappedPos() const { return m_TappedPos; }
  /// One of the selectable units, or null.
  BattleUnit* TappedUnit() const { return m_TappedUnit; }
  const Cells& AttackRange() const { return m_AttackRange; }
  const Cells& ImpactRange() const { return m_ImpactRange; }
  const Units& SelectableUnit() const { return m_SelectableUnit; }
  /// Whom the skill would act on. None when the aim isn't a target.
  std::optional<Units> TargetUnits() const;
  /// What the skill would do to the HP of its user and of those that it is aimed at, without any luck.
  HpDeltas CalculateHpDelta() const;

  /// Skills for a single target and free areas are aimed at a cell of the attack range, the others at units of the
  /// impact range.
  static bool IsAttackRangeSkill(TargetKind targetKind);
  const Cells& GetSkillRange(TargetKind targetKind) const {
    return IsAttackRangeSkill(targetKind) ? m_AttackRange : m_ImpactRange;
  }

 private:
  /// Also looks anew at whom the skill reaches.
  void Aim(Vec2 pos, BattleUnit* unit);
  Vec2 getInitTapPos() const;

  BattleUnit* m_ActiveUnit = nullptr;
  SkillBase* m_Skill = nullptr;
  TargetKind m_TargetKind = TargetKind::None;
  int32_t m_SkillImpactRange = 0;
  Vec2 m_FirstSelectedPos;
  Vec2 m_TappedPos;
  BattleUnit* m_TappedUnit = nullptr;
  Cells m_AttackRange;
  Cells m_ImpactRange;
  Units m_SelectableUnit;
};

/// The nearest first; of equally near ones that which lies more in the direction that the unit faces.
Cells sortSelectablePos(const BattleUnit& activeUnit, Cells cells);
Units sortSelectableUnit(const BattleUnit& activeUnit, Units units);

}  // namespace Tessmoor::Rix::Battle
