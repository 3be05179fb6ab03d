#include "Types.h"

#include "ui/Types.h"

namespace Tessmoor::Rix {

void RegisterTypes() { RegisterUiTypes(); }

}  // namespace Tessmoor::Rix
