#pragma once
#include "battle/skills/SkillBase.h"

namespace Tessmoor::Rix::Battle {

/// A skill that the battle fires by itself. Constructors say when, for whose doings and how often.
class PassiveSkillBase : public SkillBase {
 public:
  using SkillBase::SkillBase;

  /// Undoes what the skill has done to its owner.
  virtual void InvalidateDerived(BattleUnit& masterUnit) {}
  /// Only skills that can serve their owner have something to undo.
  void InvalidateMain(BattleUnit& masterUnit);
  /// The acting unit's command is its normal attack.
  static bool IsNomalSkillAttack();  // sic
};

}  // namespace Tessmoor::Rix::Battle
