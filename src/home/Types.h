#pragma once

namespace Tessmoor::Rix {

void RegisterHomeTypes();

}  // namespace Tessmoor::Rix
