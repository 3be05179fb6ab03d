#pragma once
// Short ways to what the actions of a direction work on.
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleImageManager.h"

namespace Tessmoor::Rix::Battle::Direction {

inline BattleCameraManager& Cameras() { return *BattleCameraManager::Instance(); }
inline BattleImageManager& Images() { return *BattleImageManager::Instance(); }

}  // namespace Tessmoor::Rix::Battle::Direction
