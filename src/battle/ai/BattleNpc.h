#pragma once
#include "battle/ai/BattleNpcParam.h"
#include "battle/ai/JudgeBase.h"

namespace Tessmoor::Rix::Battle {

/// Decides for one unit: its judges are asked in a fixed order, and the first that finds an action wins.
class BattleNpc {
 public:
  /// The order in which they are asked.
  enum class JudgeType : int32_t {
    None,
    ActiveNormalKill,
    ActiveCoopUse,
    ActiveSecretUse,
    ActiveSpecial2Use,
    ActiveSpecial1Use,
    ActiveNormalUse,
    Wait
  };

  /// Throws when the unit has a skill that no judge knows how to use.
  BattleNpc(BattleUnit& npcUnit, BattleNpcParam::Category category);

  /// True when there is a decision.
  bool JudgeMain();
  BattleNpcParam::Category category() const { return m_Category; }
  /// Of the latest decision; null when no judge found anything.
  const JudgeBase* GetSelectedJudgeClass() const { return m_SelectedJudgeClass; }
  /// Null for None.
  JudgeBase* GetJudgeClass(JudgeType judgeType) const;

 private:
  using JudgePtr = std::unique_ptr<JudgeBase>;

  const BattleNpcParam::Category m_Category;
  std::array<JudgePtr, 7> m_Judges;
  JudgeBase* m_SelectedJudgeClass = nullptr;
};

}  // namespace Tessmoor::Rix::Battle
