/*
 * Fills the plate with the clan's region, name, grade and score from the data that ClanDataManager
 * already holds. Init ties a tap to the clan's info dialog, and Setup can be repeated to refresh
 * the plate.
 */
#include "clanbase/ClanBaseInfo.h"

#include "clan/ClanDataManager.h"
#include "clan/ClanInfo.h"
#include "clan/ClanResourceManager.h"
#include "core/definitions/RixDef.h"

namespace Tessmoor::Rix::Clan {

ClanBaseInfo::ClanBaseInfo() = default;

void ClanBaseInfo::Init(ClanInfo& clanInfo) {
  // The base's Init hides the panel until Show. The handler below keeps a reference, so `clanInfo`
  // has to live as long as the button can be tapped.
  Init();
  m_Button->onClick.Set([&clanInfo] { clanInfo.Show(); });
}

Task<> ClanBaseInfo::Setup() {
  const ClanDataManager& data = *ClanDataManager::Instance();
  const Data::TClan& clan = data.GetTClan();
  // Without war data a default record stands in, and an empty grade name then reads as out of
  // rank.
  const Data::ClanTopWarData war = data.m_ClanTopWarData.value_or(Data::ClanTopWarData());
  const auto region = std::ranges::find(data.m_MClanRegion, clan.m_region_id, &Data::MClanRegion::id);
  const bool hasRegion = region != data.m_MClanRegion.end();
  m_RegionName->SetText(hasRegion ? region->name : "");
  m_ClanName->SetText(clan.name);
  m_ClanGrade->SetText(war.clan_grade_name.empty() ? std::string(RixDef::Clan::kOutOfRank) : war.clan_grade_name);
  m_ClanScore->SetText(std::to_string(war.clan_point));
  // A region id that isn't in the master list blanks the name and the icon, and no picture is
  // loaded.
  m_RegionIcon->SetEnabled(hasRegion);
  if (!hasRegion) co_return;
  co_await ClanResourceManager::Instance()->SetResourceToImage(ClanResourceManager::ResourceKind::RegionIcon,
                                                               m_RegionIcon.Get(), clan.m_region_id);
}

}  // namespace Tessmoor::Rix::Clan
