#pragma once

namespace Tessmoor::Rix {

void RegisterExchangeTypes();

}  // namespace Tessmoor::Rix
