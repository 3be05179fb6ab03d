#pragma once

namespace Tessmoor::Rix {

void RegisterShellTypes();

}  // namespace Tessmoor::Rix
