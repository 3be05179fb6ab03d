#include "war/Types.h"

#include "war/WarGradeIcon.h"

namespace Tessmoor::Rix {

void RegisterWarTypes() { Types::Add<War::WarGradeIcon>("War.WarGradeIcon"); }

}  // namespace Tessmoor::Rix
