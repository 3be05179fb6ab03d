#pragma once

namespace Tessmoor::Rix {

void RegisterSortieTypes();

}  // namespace Tessmoor::Rix
