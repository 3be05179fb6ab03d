// The fields of the records that the server connection alone reads.
#include "assets/AssetBundleData.h"
#include "core/Record.h"

namespace Tessmoor::Rix {

template struct Describes<AssetBundleData>;

}  // namespace Tessmoor::Rix
