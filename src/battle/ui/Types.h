#pragma once

namespace Tessmoor::Rix::Battle {

/// The screen's controls and dialogs.
void RegisterControlTypes();

}  // namespace Tessmoor::Rix::Battle
