#pragma once

namespace Tessmoor::Rix {

void RegisterStoryTypes();

}  // namespace Tessmoor::Rix
