#pragma once

namespace Tessmoor::Rix {

void RegisterDialogTypes();

}  // namespace Tessmoor::Rix
