#pragma once

namespace Tessmoor::Rix {

void RegisterUiTypes();

}  // namespace Tessmoor::Rix
