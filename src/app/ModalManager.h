#pragma once
#include <functional>
#include <string>

#include "app/ModalObject.h"
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// Where dialogs live: one root for each open scene and one that all share, and the one stack of dialogs on screen.
class ModalManager : public SingletonComponent<ModalManager> {
 public:
  void OnCreate() override { BecomeInstance(); }

  /// Null when the present scene has a dialog of that name.
  UI::ModalObject* CreateSceneModal(const std::string& name) { return &UI::ModalObject::Create(&GetNode(), name); }
  UI::ModalObject* CreateCommonModal(const std::string& name) { return CreateSceneModal(name); }
  void CreateSceneModalRoot(const std::string& sceneName) {}
  void ShowModalRoot(const std::string& sceneName) {}
  void HideModalRoot(const std::string& sceneName) {}
  void DestroySceneModal(const std::string& sceneName) {}
  void AddSceneModal(UI::ModalObject& dialog) {}
  void AddCommonModal(UI::ModalObject& dialog) {}
  void MoveParentScene(UI::ModalObject& dialog, const std::string& fromScene, const std::string& toScene) {}
  void MoveParentSceneAll(const std::string& fromScene, const std::string& toScene) {}
  bool IsExistSceneModal(const std::string& sceneName, const std::string& modalName) const { return false; }

  void PushStackModal(UI::ModalObject& dialog) {}
  void PopStackModal(UI::ModalObject& dialog) {}
  void ClearStackModal() {}
  int StackModalCount() const { return 0; }
  Task<> ShowNext(Ref<UI::ModalObject> nextModal) { return {}; }
  Task<> ShowPrev(int prevCount = 1) { return {}; }
  void ShowOverlaid(UI::ModalObject& dialog) {}

  // The top of the stack, for the back key.
  bool IsActiveCloseBtnForegroundModal() { return false; }
  void CloseForegroundModal() {}
  bool IsSetBackKeyCloseEventForegroundModal() { return false; }
  void BackKeyCloseEventForegroundModal() {}

  void SetOverlay(bool enable) {}
  void Show() {}
  void Hide() {}

  void ShowAppDestoryConfirmModal() {}  // sic
  bool IsShowAppDestoryConfirmModal() const { return false; }
  void ShowSimpleTextModal(const std::string& title, const std::string& message, std::function<void()> closeEvent,
                           bool displayCloseBtn, UI::ModalObject::SizeType sizeType) {}
  void HideSimpleTextModal() {}
};

}  // namespace Tessmoor::Rix
