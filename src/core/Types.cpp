/*
 * Registers `DataManager` under the text "DataManager".
 */
#include "core/Types.h"

#include "core/player/DataManager.h"

namespace Tessmoor::Rix {

void RegisterCoreTypes() { Types::Add<DataManager>("DataManager"); }

}  // namespace Tessmoor::Rix
