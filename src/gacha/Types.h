#pragma once

namespace Tessmoor::Rix {

void RegisterGachaTypes();

}  // namespace Tessmoor::Rix
