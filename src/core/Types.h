#pragma once

namespace Tessmoor::Rix {

void RegisterCoreTypes();

}  // namespace Tessmoor::Rix
