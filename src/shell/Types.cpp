#include "shell/Types.h"

#include "shell/FoxManager.h"

namespace Tessmoor::Rix {

void RegisterShellTypes() { Types::Add<Common::FoxManager>("Common.FoxManager"); }

}  // namespace Tessmoor::Rix
