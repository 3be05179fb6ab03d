#pragma once

namespace Tessmoor::Rix {

void RegisterPartyTypes();

}  // namespace Tessmoor::Rix
