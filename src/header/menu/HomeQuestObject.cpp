/*
 * Opens the quest page straight from the tap, with no flag of its own; HomeObjectGroup later reads
 * the chosen scene from the page.
 */
#include "header/menu/HomeQuestObject.h"

#include "core/definitions/RixDef.h"
#include "header/CommonHeaderManager.h"
#include "header/quest/QuestLandingPageObject.h"
#include "quest/QuestRequestParam.h"

namespace Tessmoor::Rix::Home {

HomeQuestObject::HomeQuestObject() = default;

void HomeQuestObject::Init() {
  questButton->SetButtonOnClick([this] { OnQuest(); });
  m_QuestCampaignIcon->Init();
}

Task<> HomeQuestObject::SetData(HomeData homeData) {
  co_await m_QuestCampaignIcon->Setup(
      homeData->campaign_data.GetMCampaignIcon(RixDef::Campaign::POS_ID_HOME_QUEST_ICON));
}

void HomeQuestObject::OnQuest() {
  // The default request is saved first, so it is in place before the player can choose anything on
  // the page.
  Quest::QuestRequestParam().Save();
  CommonHeaderManager::Instance()->GetQuestLandingPageObject()->Show(false);
}

}  // namespace Tessmoor::Rix::Home
