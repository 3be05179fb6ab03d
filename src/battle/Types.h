#pragma once

namespace Tessmoor::Rix {

/// Makes this folder's classes known to scene files.
void RegisterBattleTypes();

}  // namespace Tessmoor::Rix
