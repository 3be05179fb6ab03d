#pragma once
#include "engine/Task.h"

namespace Tessmoor::Rix::Home::BattleResume {

/// Where a battle that was cut off goes on.
enum class Phase { None, Battle, Result, WarResult };

/// Looks at the device and asks the server. A result that the server holds is stored for its screen.
Task<Phase> Find();
/// Deletes the snapshot and its version record.
void Forget();
const char* SceneOf(Phase phase);

}  // namespace Tessmoor::Rix::Home::BattleResume
