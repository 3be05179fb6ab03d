#include "header/quest/QuestLandingPageObject.h"

#include "core/definitions/RixDef.h"
#include "net/Liberation.h"

namespace Tessmoor::Rix {

using Data::Liberation;
using Data::LiberationType;

QuestLandingPageObject::QuestLandingPageObject() = default;

void QuestLandingPageObject::Init() {
  m_CloseButton->SetButtonOnClick([this] { Hide(false); }, ButtonExtension::kCloseBtnSePath);
  m_War->SetButtonOnClick([this] { Choose(m_isClanParticipate ? SCENE::WarTop : SCENE::ClanTop); });
  m_Guild->SetButtonOnClick([this] { Choose(SCENE::QuestGuild); });
  m_Story->SetButtonOnClick([this] { Choose(SCENE::QuestStory); });
  m_Chara->SetButtonOnClick([this] { Choose(SCENE::QuestChara); });
  m_Infinity->SetButtonOnClick([this] { Choose(SCENE::QuestInfinity); });
  m_GuildCampaignIcon->Init();
  m_CharaCampaignIcon->Init();
}

Task<> QuestLandingPageObject::HomeDataSetup(Home::HomeData homeData) {
  m_isClanParticipate = !homeData->t_clan_arr.empty() && homeData->t_clan_arr[0].m_region_id > 0;
  m_QuestInfinityScheduleText->SetText(
      homeData->quest_infinity_end_date.empty() ? "" : homeData->quest_infinity_end_date + " まで");
  const Campaign::CampaignData& campaigns = homeData->campaign_data;
  co_await m_GuildCampaignIcon->Setup(campaigns.GetMCampaignIcon(RixDef::Campaign::POS_ID_QUEST_LANDING_GUILD));
  co_await m_CharaCampaignIcon->Setup(campaigns.GetMCampaignIcon(RixDef::Campaign::POS_ID_QUEST_LANDING_CHARA));
}

void QuestLandingPageObject::Show(bool is_soon) {
  auto lock = [](ButtonExtension& button, LiberationType step) {
    const bool open = Liberation::IsDone(step);
    button.SetInteractable(open);
    button.Find("Lock")->SetActive(!open);
  };
  lock(*m_War, LiberationType::ClanAnimation);
  lock(*m_Infinity, LiberationType::QuestInfiniteStory);
  CommonMenuObject::Show(is_soon);
}

}  // namespace Tessmoor::Rix
