#pragma once

namespace Tessmoor::Rix {

void RegisterAppTypes();

}  // namespace Tessmoor::Rix
