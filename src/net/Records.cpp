// The fields of the records that the server connection alone reads.
#include "base/Record.h"
#include "core/records/AssetBundleData.h"

namespace Tessmoor::Rix {

template struct Describes<AssetBundleData>;

}  // namespace Tessmoor::Rix
