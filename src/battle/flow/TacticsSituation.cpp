#include "battle/flow/TacticsSituation.h"

namespace Tessmoor::Rix::Battle {

struct TacticsSituation::ViewZoomIn : RoutineBase {
  void Next() override { SetNextState(BattleStateManager::Instance()->PreState()); }
};

TacticsSituation::TacticsSituation() { SetRoutines<ViewZoomIn>(); }

}  // namespace Tessmoor::Rix::Battle
