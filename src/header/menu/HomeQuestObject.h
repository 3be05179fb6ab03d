#pragma once
#include "header/menu/CampaignIcon.h"
#include "home/HomeDataManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Home {

/// The quest button: asks for the first story map and opens the quest entry page.
class HomeQuestObject : public Component {
 public:
  HomeQuestObject();
  void Init();
  Task<> SetData(HomeData homeData);
  void OnQuest();

 private:
  Child<ButtonExtension> questButton{this, ""};
  Child<Campaign::CampaignIcon> m_QuestCampaignIcon{this, "CampaignIcon"};
};

}  // namespace Tessmoor::Rix::Home
