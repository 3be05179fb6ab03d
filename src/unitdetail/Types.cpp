#include "unitdetail/Types.h"

#include "unitdetail/info/UnitProfileObject.h"

namespace Tessmoor::Rix {

void RegisterUnitDetailTypes() { Types::Add<UnitDetail::UnitProfileObject>("UnitDetail.UnitProfileObject"); }

}  // namespace Tessmoor::Rix
