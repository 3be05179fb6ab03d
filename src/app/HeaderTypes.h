#pragma once

namespace Tessmoor::Rix {

/// The classes of the shared header, the home menu and the help slides.
void RegisterHeaderTypes();

}  // namespace Tessmoor::Rix
