/*
 * Fills the plates that show a clan's name, emblem and standing in the war.
 * ClanWarInfoBoard::Setup reads the own clan from ClanDataManager and passes it down: name and
 * region go through ClanInfoBoard to ClanInfoBoardBase, the war record goes to ClanWarInfo.
 */
#include "clanbase/ClanInfoBoard.h"

#include "clan/ClanDataManager.h"
#include "clan/ClanResourceManager.h"
#include "war/WarGradeIcon.h"
#include "war/WarInfoBoard.h"

namespace Tessmoor::Rix::Clan {

using Kind = ClanResourceManager::ResourceKind;

ClanInfoBoardBase::ClanInfoBoardBase() = default;

Task<> ClanInfoBoardBase::Setup(std::string clanName, int region_id) {
  // With a region id of 0 the name passed in is ignored, the text for players without a clan is
  // shown and no emblem is loaded.
  const bool inClan = region_id > 0;
  m_ClanName->SetText(inClan ? clanName : "クラン未所属");
  m_RegionIcon->SetActive(inClan);
  if (inClan)
    co_await ClanResourceManager::Instance()->SetResourceToImage(Kind::RegionIcon, m_RegionIcon.Get(), region_id);
}

ClanInfoBoard::ClanInfoBoard() = default;

Task<> ClanInfoBoard::Setup(std::string clanName, int region_id, bool isPushSe) {
  // The choice affects only the sound; the button's handlers run either way.
  m_InfoButton->ButtonSePath = isPushSe ? ButtonExtension::kDecisionBtnSePath : ButtonExtension::kNoneBtnSePath;
  co_await m_ClanInfoBoardBase->Setup(std::move(clanName), region_id);
}

ClanWarInfo::ClanWarInfo() = default;

void ClanWarInfo::Setup(const Data::ClanTopWarData& data) {
  // Started and not awaited, since this method is no coroutine. The texts are set without waiting
  // for the grade's icon.
  Start(m_Grade->SetGrade(data.clan_grade));
  m_WarScoreText->SetText(std::to_string(data.clan_point));
  m_WarRankingText->SetText(War::WarInfoBoard::GetRankString(data.clan_point, data.clan_rank, data.out_of_clan_rank_flg,
                                                             RixDef::War::Season::Current));
  // Shows the points still missing: a next rank at 1500 with 1200 points gives 300. A next rank
  // below 1 means there is none to reach and gives 0, where the subtraction would turn negative.
  m_WarNextRankScore->SetText(
      std::to_string(data.clan_next_rank_point < 1 ? 0 : data.clan_next_rank_point - data.clan_point));
}

ClanWarInfoBoard::ClanWarInfoBoard() = default;

Task<> ClanWarInfoBoard::Setup() {
  co_await ClanResourceManager::Instance()->SetResourceToImage(Kind::UI, m_Image.Get(),
                                                               ClanResourceManager::UI::WarInfoBase);
  const ClanDataManager& data = *ClanDataManager::Instance();
  if (!data.IsClanEntry()) co_return SetActive(false);
  co_await m_ClanInfoBoard->Setup(data.GetTClan().name, data.GetTClan().m_region_id);
  // A clan without war data is shown with the values of a default record.
  m_ClanWarInfo->Setup(data.m_ClanTopWarData.value_or(Data::ClanTopWarData()));
}

}  // namespace Tessmoor::Rix::Clan
