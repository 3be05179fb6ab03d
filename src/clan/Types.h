#pragma once

namespace Tessmoor::Rix {

void RegisterClanTypes();

}  // namespace Tessmoor::Rix
