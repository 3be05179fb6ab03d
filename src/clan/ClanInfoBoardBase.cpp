#include "clan/ClanInfoBoardBase.h"

namespace Tessmoor::Rix::Clan {

ClanInfoBoardBase::ClanInfoBoardBase() = default;

Task<> ClanInfoBoardBase::Setup(std::string clanName, int region_id) {
  const bool inClan = region_id > 0;
  m_ClanName->SetText(inClan ? clanName : "クラン未所属");
  // One emblem stands for all regions.
  m_RegionIcon->SetActive(inClan);
  co_return;
}

}  // namespace Tessmoor::Rix::Clan
