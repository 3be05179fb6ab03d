#pragma once

namespace Tessmoor::Rix {

void RegisterMediaTypes();

}  // namespace Tessmoor::Rix
