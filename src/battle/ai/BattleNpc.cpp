/*
 * Builds the seven judges of one unit and asks them in turn for an action. JudgeMain stops at the
 * first that succeeds and remembers it until the next call.
 */
#include "battle/ai/BattleNpc.h"

#include "battle/ai/ActiveCommandUse.h"
#include "battle/ai/NormalJudges.h"

namespace Tessmoor::Rix::Battle {

using RixDef::Skill::Kind;

BattleNpc::BattleNpc(BattleUnit& npcUnit, BattleNpcParam::Category category) : m_Category(category) {
  const BattleNpcParam::Personality personality = BattleNpcParam::CalcPersonality(category);
  auto skillJudge = [&](Kind kind) { return std::make_unique<ActiveCommandUse>(npcUnit, personality, kind); };
  // Must keep the order of JudgeType, since GetJudgeClass turns a type into an index:
  // ActiveNormalUse is 6 and sits at index 5.
  m_Judges = {std::make_unique<ActiveNormalKill>(npcUnit, personality),
              skillJudge(Kind::Coop),
              skillJudge(Kind::ActiveSecret),
              skillJudge(Kind::ActiveSpecial2),
              skillJudge(Kind::ActiveSpecial1),
              std::make_unique<ActiveNormalUse>(npcUnit, personality),
              std::make_unique<Wait>(npcUnit, personality)};
}

bool BattleNpc::JudgeMain() {
  auto found = std::ranges::find_if(m_Judges, [](const JudgePtr& judge) { return judge->JudgeMain(); });
  // Overwritten on failure too, so no earlier decision lingers.
  m_SelectedJudgeClass = found == m_Judges.end() ? nullptr : found->get();
  return m_SelectedJudgeClass;
}

JudgeBase* BattleNpc::GetJudgeClass(JudgeType judgeType) const {
  return judgeType == JudgeType::None ? nullptr : m_Judges.at(size_t(judgeType) - 1).get();
}

}  // namespace Tessmoor::Rix::Battle
