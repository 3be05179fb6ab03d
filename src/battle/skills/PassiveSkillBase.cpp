/*
 * Undoes a passive skill on its owner and tells whether the selected command is a normal attack.
 */
#include "battle/skills/PassiveSkillBase.h"

#include "battle/model/BattleManager.h"

namespace Tessmoor::Rix::Battle {

void PassiveSkillBase::InvalidateMain(BattleUnit& masterUnit) {
  if (!RixDef::SkillFunc::IsTargetKindSelf(skillData->TargetKind())) return;
  InvalidateDerived(masterUnit);
  // InvalidateDerived may read the count, so it's cleared afterwards.
  activeNum() = 0;
}

bool PassiveSkillBase::IsNomalSkillAttack() {
  return BattleManager::Instance()->selectedCommandSkillKind() == RixDef::Skill::Kind::ActiveNormal;
}

}  // namespace Tessmoor::Rix::Battle
