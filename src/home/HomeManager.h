#pragma once
#include "app/SceneBaseManager.h"
#include "header/menu/HomeObjectGroup.h"
#include "header/menu/HomeQuestObject.h"

namespace Tessmoor::Rix {
class HomeHeaderObject;
}

namespace Tessmoor::Rix::Home {

/// The home screen: who the player is, a greeting face, and the ways to everything.
class HomeManager : public SceneBaseManager<HomeManager> {
 public:
  HomeManager();
  void Init() override;
  /// Fetches the player's state and shows it.
  Task<> Setup();
  void Show() override { m_MainCamera->SetEnabled(true); }
  void Hide() override { m_MainCamera->SetEnabled(false); }
  Task<> OnReturn() override;

 private:
  static Task<> ShowHomeBg();
  /// Opens what the player has chosen.
  Task<> CheckScene();

  Child<HomeHeaderObject> m_HeaderObject{this, "MainCamera/MainCanvas/HomeHeaderObject"};
  Child<HomeMenuObject> m_MenuObject{this, "MainCamera/MainCanvas/HomeMenuObject"};
  Child<HomeSubMenuObject> m_SubMenuObject{this, "MainCamera/MainCanvas/HomeSubMenuObject"};
  Child<HomeBeginnerMissionObject> m_BeginnerMissionObject{this, "MainCamera/MainCanvas/HomeBeginnerMissionObject"};
  Child<HomeBannerObject> m_BannerObject{this, "MainCamera/MainCanvas/HomeBannerObject"};
  Child<HomeClanObject> m_ClanObject{this, "MainCamera/MainCanvas/HomeClanObject"};
  Child<HomeQuestObject> m_QuestObject{this, "MainCamera/MainCanvas/HomeQuestObject"};
  HomeObjectGroup m_HomeObjectGroup;
};

}  // namespace Tessmoor::Rix::Home
