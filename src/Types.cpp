#include "Types.h"

namespace Tessmoor::Rix {

void RegisterTypes() {}

}  // namespace Tessmoor::Rix
