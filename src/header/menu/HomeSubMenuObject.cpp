/*
 * Collects taps on the six smaller buttons as flags, and fills four badges and two campaign icons
 * from the home data. The flags stay set until pushedBtn is cleared, and SetData can run again
 * without touching them.
 */
#include "header/menu/HomeSubMenuObject.h"

#include "core/definitions/RixDef.h"
#include "home/HomeUIManager.h"

namespace Tessmoor::Rix::Home {

HomeSubMenuObject::HomeSubMenuObject() = default;

void HomeSubMenuObject::Init() {
  pushedBtn.Clear();
  auto bind = [this](ButtonExtension& button, HomeSubMenuKind kind) {
    // Only this and the kind are captured; the button reference is needed just while bind runs.
    button.SetButtonOnClick([this, kind] { pushedBtn.SetFlg(kind, true); });
  };
  bind(*presentButton, HomeSubMenuKind::Present);
  bind(*infoButton, HomeSubMenuKind::Information);
  bind(*missionButton, HomeSubMenuKind::Mission);
  bind(*followButton, HomeSubMenuKind::Follow);
  bind(*exchangeButton, HomeSubMenuKind::Exchange);
  bind(*otherButton, HomeSubMenuKind::Other);
  m_MissionCampaignIcon->Init();
  m_ExchangeCampaignIcon->Init();
}

Task<> HomeSubMenuObject::SetData(HomeData homeData) {
  // The badges are set before the first wait, so they show without waiting for the pictures below.
  SetBadge(homeData);
  const Campaign::CampaignData& campaigns = homeData->campaign_data;
  co_await m_MissionCampaignIcon->Setup(campaigns.GetMCampaignIcon(RixDef::Campaign::POS_ID_HOME_MISSION_ICON));
  // Starts only when the mission icon is done.
  co_await m_ExchangeCampaignIcon->Setup(campaigns.GetMCampaignIcon(RixDef::Campaign::POS_ID_HOME_EXCHANGE_ICON));
}

// Goes through the single setters, so a badge is written the same way whether all are refreshed or
// just one. Information and Other have no badge.
void HomeSubMenuObject::SetBadge(const HomeData& homeData) {
  SetPresentBadge(homeData->presentDisplayNumber());
  SetMissionBadge(homeData->missionDisplayNumber());
  SetFollowBadge(homeData->followDisplayFlg());
  SetExchangeBadge(homeData->exchangeDisplayFlg());
}

void HomeSubMenuObject::SetPresentBadge(const std::string& badge) {
  HomeUIManager::SetData(*presentNoticeObject, badge);
}
void HomeSubMenuObject::SetMissionBadge(const std::string& badge) {
  HomeUIManager::SetData(*missionNoticeObject, badge);
}
void HomeSubMenuObject::SetFollowBadge(const std::string& badge) { HomeUIManager::SetData(*followNoticeObject, badge); }
void HomeSubMenuObject::SetExchangeBadge(const std::string& badge) {
  HomeUIManager::SetData(*exchangeNoticeObject, badge);
}

}  // namespace Tessmoor::Rix::Home
