// The fields of all records in this folder.
#include "base/Record.h"

#include "battleresult/ResultData.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix {

template struct Describes<BattleResult::ResultData>;

std::string BattleResult::Supporter::GetLastLoginDate() const { return UnixTime::DatetimeStringToShort(lastLoginDate); }

}  // namespace Tessmoor::Rix
