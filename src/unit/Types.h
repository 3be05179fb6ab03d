#pragma once

namespace Tessmoor::Rix {

void RegisterUnitTypes();

}  // namespace Tessmoor::Rix
