/*
 * Turns taps on the three main buttons into flags in pushedBtn, and fills badges and campaign
 * icons from the home data.
 */
#include "header/menu/HomeMenuObject.h"

#include "core/definitions/RixDef.h"
#include "home/HomeUIManager.h"

namespace Tessmoor::Rix::Home {

HomeMenuObject::HomeMenuObject() = default;

void HomeMenuObject::Init() {
  pushedBtn.Clear();
  auto bind = [this](ButtonExtension& button, HomeMenuKind kind) {
    // The kind is captured by value, since bind's parameters are gone by the time of a tap.
    button.SetButtonOnClick([this, kind] { pushedBtn.SetFlg(kind, true); });
  };
  bind(*partyButton, HomeMenuKind::Party);
  bind(*unitButton, HomeMenuKind::Unit);
  bind(*gachaButton, HomeMenuKind::Gacha);
  m_UnitCampaignIcon->Init();
  m_GachaCampaignIcon->Init();
}

Task<> HomeMenuObject::SetData(HomeData homeData) {
  // Badges come before the first wait, so they don't depend on the icon pictures, which load one
  // after the other.
  SetBadge(homeData);
  const Campaign::CampaignData& campaigns = homeData->campaign_data;
  co_await m_UnitCampaignIcon->Setup(campaigns.GetMCampaignIcon(RixDef::Campaign::POS_ID_HOME_UNIT_ARMS_ICON));
  co_await m_GachaCampaignIcon->Setup(campaigns.GetMCampaignIcon(RixDef::Campaign::POS_ID_HOME_GACHA_ICON));
}

void HomeMenuObject::SetBadge(const HomeData& homeData) {
  HomeUIManager::SetData(*unitNoticeObject, homeData->unitDisplayFlg());
  HomeUIManager::SetData(*gachaNoticeObject, homeData->gachaDisplayFlg());
}

}  // namespace Tessmoor::Rix::Home
