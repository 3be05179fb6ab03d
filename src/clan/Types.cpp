#include "clan/Types.h"

#include "clan/ClanResourceManager.h"

namespace Tessmoor::Rix {

void RegisterClanTypes() { Types::Add<ClanResourceManager>("ClanResourceManager"); }

}  // namespace Tessmoor::Rix
