#include "header/menu/HomeQuestObject.h"

#include "base/Record.h"
#include "core/definitions/RixDef.h"
#include "header/CommonHeaderManager.h"
#include "header/quest/QuestLandingPageObject.h"
#include "quest/QuestRequestParam.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

template struct Describes<Quest::QuestRequestParam>;

namespace Home {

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
  SaveDataManager::Instance()->BinarySave(Quest::QuestRequestParam::kRequestParamKey, Quest::QuestRequestParam(), "",
                                          false, false);
  CommonHeaderManager::Instance()->GetQuestLandingPageObject()->Show(false);
}

}  // namespace Home
}  // namespace Tessmoor::Rix
