#include "clan/Types.h"

#include "clan/ClanInfoBoardBase.h"
#include "clan/ClanResourceManager.h"

namespace Tessmoor::Rix {

void RegisterClanTypes() {
  Types::Add<Clan::ClanInfoBoardBase>("Clan.ClanInfoBoardBase");
  Types::Add<ClanResourceManager>("ClanResourceManager");
}

}  // namespace Tessmoor::Rix
