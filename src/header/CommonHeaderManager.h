#pragma once
#include <functional>
#include <string>

#include "base/SingletonComponent.h"
#include "core/definitions/RixDef.h"
#include "header/CommonHomeMenuObject.h"

namespace Tessmoor::Rix {

class CommonHeaderObject;
class ImageHeaderObject;
class QuestLandingPageObject;

/// The header strip that all screens share, with its home menu and quest entry page. A screen picks a layout, sets the
/// title and the back action when it starts and when it is returned to:
///   header->ShowCommonHeader();
///   header->SetImageHeaderTitle("ユニット");
///   header->SetBackBtnEvent([this] { Start(TransitionSceneManager::Instance()->PopTransition()); });
class CommonHeaderManager : public SingletonComponent<CommonHeaderManager> {
 public:
  static constexpr float kCameraDepthDefault = 80;

  CommonHeaderManager();
  void OnCreate() override {
    if (BecomeInstance()) Init();
  }
  /// Works once; every screen calls it.
  void Init();
  Task<> Setup();
  Task<> HomeDataSetup(Home::HomeData homeData);

  // Layouts.
  void ShowCommonHeader();
  void ShowButtonHeader();
  void ShowHomeHeader();
  void ShowImageHeaderOnly();
  void Hide();
  void EnableImageHeader(bool enable);
  void SetImageHeaderTitle(const std::string& text);
  void SetImageHeaderTitle(RixDef::Common::HeaderTitle title);
  void HideMenuButton();
  void SetInteractableBtn(bool interactable);
  void SetCameraDepth(float depth);

  /// The present screen's, for as long as it is open. While another lies above it, that one's own counts.
  void SetBackBtnEvent(std::function<void()> action);
  std::function<void()> GetBackBtnEvent() const;
  void BackBtnRemoveAllListeners();
  bool IsBackButtonActive() const;
  /// The back key: only where a tap would reach the button.
  void ExecBackButton();
  /// Runs before the home menu opens; an empty task restores plain behaviour.
  /// An empty one also ends a hook that still runs: its screen is being left.
  void SetMenuBtnEvent(Task<> task);

  void ShowHomeMenu(bool isSoon) { m_CommonHomeMenuObject->Show(isSoon); }
  void HideHomeMenu(bool isSoon) { m_CommonHomeMenuObject->Hide(isSoon); }
  bool IsShowHomeMenu() const { return m_CommonHomeMenuObject->IsShow(); }
  CommonHomeMenuObject* GetCommonHomeMenuObject() { return m_CommonHomeMenuObject; }
  bool IsShowQuestLanding() const;
  void HideQuestLanding();
  QuestLandingPageObject* GetQuestLandingPageObject() { return m_QuestLandingPageObject; }

  /// Ways back, last in first out, for screens that are opened from several places. They run on this manager, so they
  /// outlive the screen that left them.
  void AddBackSceneEvent(Task<> routine) { backSceneList.push_back(std::move(routine)); }
  void ClearBackSceneEvent() { backSceneList.clear(); }
  /// Without a way back it goes to "Home".
  Task<> ExecBackSceneEvent();
  void OnHomeButton();

  void UpdateItem();
  /// Counts the header's numbers up or down, for a spend that the player watches.
  void ChangeHavePointAnimation(float animationTime);
  /// Fetches the player's data anew and shows it.
  Task<> Reload();

 private:
  void SetLayout(bool buttons, bool title);
  void OnBackPress();
  void OnMenuPress();
  Task<> OnMenuButton(Task<> hook);

  Child<Camera> m_Camera{this, "CommonHeaderCamera"};
  Child<Canvas> m_Canvas{this, "CommonHeaderCamera/CommonHeaderCanvas"};
  Child<ImageHeaderObject> m_ImageHeaderObject{this, "CommonHeaderCamera/CommonHeaderCanvas/ImageHeaderRoot"};
  Child<CommonHeaderObject> m_CommonHeaderObject{
      this, "CommonHeaderCamera/CommonHeaderCanvas/CommonHeaderRoot/CommonHeaderObject"};
  Child<ButtonExtension> m_BackButton{this, "CommonHeaderCamera/CommonHeaderCanvas/CommonHeaderRoot/BackButton"};
  Child<ButtonExtension> m_MenuButton{this, "CommonHeaderCamera/CommonHeaderCanvas/CommonHeaderRoot/MenuButton"};
  Child<CommonHomeMenuObject> m_CommonHomeMenuObject{this, "CommonHeaderCamera/CommonHomeMenuObject"};
  Child<QuestLandingPageObject> m_QuestLandingPageObject{this, "CommonHeaderCamera/QuestLandingPageObject"};

  Task<> m_MenuButtonEvent;
  TaskHandle m_MenuTask;
  const void* m_RunningHook = nullptr;  // which hook that task began with
  std::vector<Task<>> backSceneList;
  bool m_IsInit = false;
  bool m_IsSetuped = false;
};

}  // namespace Tessmoor::Rix
