#pragma once

namespace Tessmoor::Rix {

void RegisterUnitDetailTypes();

}  // namespace Tessmoor::Rix
