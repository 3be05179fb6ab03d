#pragma once

namespace Tessmoor::Rix {

void RegisterPresentTypes();

}  // namespace Tessmoor::Rix
