#pragma once
#include <functional>
#include <string>

#include "app/CommonHomeMenuObject.h"
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// The header strip that all screens share, with its home menu and quest entry page.
class CommonHeaderManager : public SingletonComponent<CommonHeaderManager> {
 public:
  void OnCreate() override {
    if (BecomeInstance()) Init();
  }
  void Init() {}
  void ShowCommonHeader() {}
  void ShowButtonHeader() {}
  void ShowHomeHeader() {}
  void ShowImageHeaderOnly() {}
  void Hide() {}
  void SetImageHeaderTitle(const std::string& text) {}
  void SetInteractableBtn(bool interactable) {}
  void SetBackBtnEvent(std::function<void()> action) {}
  bool IsBackButtonActive() const { return false; }
  void ExecBackButton() {}
  /// Runs before the home menu opens; an empty task restores plain behaviour.
  void SetMenuBtnEvent(Task<> task) {}
  void ShowHomeMenu(bool isSoon) {}
  void HideHomeMenu(bool isSoon) {}
  bool IsShowHomeMenu() const { return false; }
  CommonHomeMenuObject* GetCommonHomeMenuObject() { return nullptr; }
  bool IsShowQuestLanding() const { return false; }
  void HideQuestLanding() {}
  void UpdateItem() {}
};

}  // namespace Tessmoor::Rix
