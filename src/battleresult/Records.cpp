// The fields of all records in this folder.
#include "base/Record.h"

#include "battleresult/ResultData.h"

namespace Tessmoor::Rix {

template struct Describes<BattleResult::ResultData>;

}  // namespace Tessmoor::Rix
