#pragma once
#include "core/definitions/SceneNames.h"
#include "header/CommonMenuObject.h"
#include "header/menu/CampaignIcon.h"
#include "home/HomeDataManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

/// The quest entry page: five kinds of quests, of which the player chooses one. Who shows the page opens the scene.
class QuestLandingPageObject : public CommonMenuObject {
 public:
  QuestLandingPageObject();
  void Init();
  Task<> Setup() { return {}; }
  Task<> HomeDataSetup(Home::HomeData homeData);
  void SetClanState(bool isClanParticipate) { m_isClanParticipate = isClanParticipate; }
  void Show(bool is_soon) override;

  SCENE GetTransitionScene() const { return m_TransitionSceneName; }
  void ResetTransitionScene() { m_TransitionSceneName = SCENE::None; }

 private:
  void Choose(SCENE scene) { m_TransitionSceneName = scene; }

  Child<ButtonExtension> m_CloseButton{this, "Overlay/QuestLandingPageRoot/CloseButton"};
  Child<ButtonExtension> m_War{this, "Overlay/QuestLandingPageRoot/Buttons/QuestWarBtn"};
  Child<ButtonExtension> m_Guild{this, "Overlay/QuestLandingPageRoot/Buttons/QuestGuildBtn"};
  Child<ButtonExtension> m_Story{this, "Overlay/QuestLandingPageRoot/Buttons/QuestStoryBtn"};
  Child<ButtonExtension> m_Chara{this, "Overlay/QuestLandingPageRoot/Buttons/QuestCharaBtn"};
  Child<ButtonExtension> m_Infinity{this, "Overlay/QuestLandingPageRoot/Buttons/QuestInfinityBtn"};
  Child<Text> m_QuestInfinityScheduleText{this, "Overlay/QuestLandingPageRoot/Buttons/QuestInfinityBtn/ScheduleText"};
  Child<Campaign::CampaignIcon> m_GuildCampaignIcon{this,
                                                    "Overlay/QuestLandingPageRoot/Buttons/QuestGuildBtn/CampaignIcon"};
  Child<Campaign::CampaignIcon> m_CharaCampaignIcon{this,
                                                    "Overlay/QuestLandingPageRoot/Buttons/QuestCharaBtn/CampaignIcon"};
  bool m_isClanParticipate = false;
  SCENE m_TransitionSceneName = SCENE::None;
};

}  // namespace Tessmoor::Rix
