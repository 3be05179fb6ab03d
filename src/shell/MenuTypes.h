#pragma once

namespace Tessmoor::Rix {

/// The other menu, what it leads to, and the title's dialogs.
void RegisterMenuTypes();

}  // namespace Tessmoor::Rix
