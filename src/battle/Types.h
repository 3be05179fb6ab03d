#pragma once

namespace Tessmoor::Rix {

/// Makes this folder's classes known to scene files.
void RegisterBattleTypes();
/// Its part for bars, icons, numbers and banners.
void RegisterBattleWidgetTypes();

}  // namespace Tessmoor::Rix
