#pragma once
#include "base/SingletonComponent.h"
#include "header/HomeHeaderObject.h"
#include "header/menu/HomeObjectGroup.h"
#include "header/menu/HomeQuestObject.h"
#include "home/HomeVipObject.h"

namespace Tessmoor::Rix {
class NotifyModalObject;
}

namespace Tessmoor::Rix::Home {

class HomeCharacterObject;

/// The home screen's panels and dialogs. It fills them from the home data; the states say when.
class HomeUIManager : public SingletonComponent<HomeUIManager> {
 public:
  HomeUIManager();
  void Init();
  Task<> Setup();
  /// Badges and campaign icons.
  Task<> SetData();
  void SetBadges();
  /// Shows a badge with a text, popping up; without a text it hides the badge.
  static void SetData(Node& badge, const std::string& text);

  static Task<> ShowHomeBg();
  void ShowCharacter();
  void ShowBeginnerMission();

  // The day's dialogs. Each task ends when its last one is closed.
  Task<> DownloadImages(bool useCache);
  Task<> ShowLoginBonus(ReadData readData);
  Task<> ShowKizunaBonus(ReadData readData);
  /// Takes each out of the day's record as it is shown.
  Task<> ShowAd();
  void ShowNotify(const Data::Notify& notify);
  bool IsShowNotifyModal() const;
  /// Ends when the lock is gone and the notice opens.
  Task<> ShowClanRelease();
  void ShowBattleModal() { m_ContinueModalObject->Show(); }
  ContinueModalObject::PushedBtn GetPushedBtnContinueModal() const { return m_ContinueModalObject->pushedBtn(); }
  void ShowVipModal(std::vector<Present::Present> data);
  /// A move that replaces the screen ends its dialogs some frames before the rest.
  bool HasLostDialogs() const { return !m_HomeLoginBonusModalObject; }

  void ResetObjectGroup() const { m_ObjectGroup.Reset(); }
  TransitionScene::Ptr CheckTransitionScene() const { return m_ObjectGroup.CheckTransitionScene(); }
  Rix::HomeHeaderObject* HomeHeaderObject() { return m_HomeHeaderObject; }

 private:
  Task<> SetupClan();

  Child<HomeMenuObject> menuObject{this, "MainCamera/MainCanvas/MainRoot/HomeMenuObject"};
  Child<HomeSubMenuObject> subMenuObject{this, "MainCamera/MainCanvas/MainRoot/HomeSubMenuObject"};
  Child<HomeBeginnerMissionObject> beginnerMissionObject{this,
                                                         "MainCamera/MainCanvas/MainRoot/HomeBeginnerMissionObject"};
  Child<HomeBannerObject> bannerObject{this, "MainCamera/MainCanvas/MainRoot/HomeBannerObject"};
  Child<HomeClanObject> clanObject{this, "MainCamera/MainCanvas/MainRoot/HomeClanObject"};
  Child<Rix::HomeHeaderObject> m_HomeHeaderObject{this, "MainCamera/MainCanvas/MainRoot/HomeHeaderObject"};
  Child<HomeCharacterObject> m_HomeCharacterObject{this, "MainCamera/MainCanvas/HomeCharacterObject"};
  Child<HomeQuestObject> m_QuestObject{this, "MainCamera/MainCanvas/MainRoot/HomeQuestObject"};
  Child<HomeVipObject> m_HomeVipObject{this, "MainCamera/MainCanvas/MainRoot/HomeVipObject"};
  Child<HomeLoginBonusModalObject> m_HomeLoginBonusModalObject{
      this, "ModalCamera/ModalCanvas/OverlayImage/HomeLoginBonusModalObject"};
  Child<HomeKizunaBounsModalObject> m_HomeKizunaBounsModalObject{
      this, "ModalCamera/ModalCanvas/OverlayImage/HomeKizunaBounsModalObject"};
  Child<HomeAdModalObject> m_HomeAdModalObject{this, "ModalCamera/ModalCanvas/OverlayImage/HomeAdModalObject"};
  Child<NotifyModalObject> m_NotifyModalObject{this, "ModalCamera/ModalCanvas/OverlayImage/NotifyModalObject"};
  Child<ContinueModalObject> m_ContinueModalObject{this, "ModalCamera/ModalCanvas/OverlayImage/ContinueModalObject"};
  Child<HomeVipModalObject> m_HomeVipModalObject{this, "ModalCamera/ModalCanvas/OverlayImage/HomeVipModalObject"};
  HomeObjectGroup m_ObjectGroup;
};

}  // namespace Tessmoor::Rix::Home
