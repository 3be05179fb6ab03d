#pragma once

namespace Tessmoor::Rix {

void RegisterHeaderTypes();

}  // namespace Tessmoor::Rix
