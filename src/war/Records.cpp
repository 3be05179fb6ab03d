// The fields of all records in this folder.
#include "base/Record.h"

#include "war/WarRecords.h"

namespace Tessmoor::Rix {

template struct Describes<War::Result::WarResultData>;

}  // namespace Tessmoor::Rix
