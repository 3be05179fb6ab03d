#pragma once

namespace Tessmoor::Rix {

void RegisterWarTypes();

}  // namespace Tessmoor::Rix
