#pragma once

namespace Tessmoor::Rix {
void RegisterClanBaseTypes();
}  // namespace Tessmoor::Rix
