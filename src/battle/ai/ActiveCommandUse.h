#pragma once
#include "battle/ai/JudgeBase.h"
#include "battle/ai/UseRules.h"

namespace Tessmoor::Rix::Battle {

/// Uses a special, secret or cooperation skill, by the rule of the skill's AI category.
class ActiveCommandUse : public JudgeBase {
 public:
  /// Throws for a skill whose AI category has no rule in this slot.
  ActiveCommandUse(BattleUnit& npcUnit, Personality personality, Kind skillKind);

 protected:
  bool IsEnableJudge() const override;
  Choice SelectTarget() override { return m_Rule(*this); }

 private:
  const Kind m_Kind;
  UseRule m_Rule;  // empty without such a skill
};

}  // namespace Tessmoor::Rix::Battle
