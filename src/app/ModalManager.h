#pragma once
#include <functional>
#include <string>

#include "app/ModalObject.h"
#include "app/SceneWindows.h"
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix {

class ItemPurchaseConfirmModal;
class PolicyModalObject;
namespace Modal {
class ItemModalObject;
}
namespace Common::UI {
class UnitDetailModal;
}
namespace UI {
class SimpleTextModal;
class AppDestoryConfirmModal;  // sic
class UnitSortFilterModal;
class ArmsSortFilterModal;
}  // namespace UI
namespace SortFilterUtility {
enum class SortType : int32_t;
enum class UnitFilterFlag : int32_t;
enum class ArmsFilterFlag : int32_t;
}  // namespace SortFilterUtility

/// Where dialogs live: one root for each open scene and one that all share, and the one stack of dialogs on screen.
/// What it offers is given; not all of it is used.
class ModalManager : public SingletonComponent<ModalManager> {
 public:
  static constexpr const char* kCommonModalRootName = SceneWindows<UI::ModalObject>::kCommonRootName;

  ModalManager();
  void OnCreate() override;

  /// Null when the present scene has a dialog of that name.
  UI::ModalObject* CreateSceneModal(const std::string& name);
  /// The one of that name, if there is one.
  UI::ModalObject* CreateCommonModal(const std::string& name);
  void CreateSceneModalRoot(const std::string& sceneName) { m_Windows.CreateRoot(sceneName); }
  void ShowModalRoot(const std::string& sceneName) { m_Windows.ShowRoot(sceneName, true); }
  void HideModalRoot(const std::string& sceneName) { m_Windows.ShowRoot(sceneName, false); }
  void DestroySceneModal(const std::string& sceneName) { m_Windows.Destroy(sceneName); }
  void AddSceneModal(UI::ModalObject& dialog);
  void AddCommonModal(UI::ModalObject& dialog) { m_Windows.Add(kCommonModalRootName, dialog); }
  void MoveParentScene(UI::ModalObject& dialog, const std::string& fromScene, const std::string& toScene) {
    m_Windows.Move(dialog, fromScene, toScene);
  }
  void MoveParentSceneAll(const std::string& fromScene, const std::string& toScene) {
    m_Windows.MoveAll(fromScene, toScene);
  }
  bool IsExistSceneModal(const std::string& sceneName, const std::string& modalName) const {
    return m_Windows.Find(sceneName, modalName) != nullptr;
  }

  void PushStackModal(UI::ModalObject& dialog) { m_Windows.Push(dialog); }
  void PopStackModal(UI::ModalObject& dialog) { m_Windows.Pop(dialog); }
  /// Takes the dialog off, and the hidden ones below it that were kept for the way back.
  void FinishStackModal(UI::ModalObject& dialog);
  void ClearStackModal() { m_Windows.ClearStack(); }
  /// Those that are on screen.
  int StackModalCount();
  /// Above all that are on screen.
  int NextOrder(const UI::ModalObject& dialog);
  /// In place of the top dialog, which stays on the stack for `ShowPrev`. Nothing is shown when the stack is empty.
  Task<> ShowNext(Ref<UI::ModalObject> nextModal);
  /// Back to the dialog that lies so many below the top one.
  Task<> ShowPrev(int prevCount = 1);
  /// Above the top dialog, which stays.
  void ShowOverlaid(UI::ModalObject& dialog);

  // The top dialog on screen, for the back key. Closing gives false when nothing happens, as right after its show.
  bool IsActiveCloseBtnForegroundModal();
  bool CloseForegroundModal();
  bool IsSetBackKeyCloseEventForegroundModal();
  bool BackKeyCloseEventForegroundModal();

  /// The dim layer that all dialogs share.
  void SetOverlay(bool enable);
  void Show() { SetShown(true); }
  void Hide() { SetShown(false); }
  Node* Root() const { return m_Root; }

  static Common::UI::CommonButton& CreateOkButton(Node* parent = nullptr);
  static Common::UI::CommonButton& CreateCancelButton(Node* parent = nullptr);
  static Common::UI::CommonButton& CreateCloseButton(Node* parent = nullptr);
  static Common::UI::CommonButton& CreateYesButton(Node* parent = nullptr);
  static Common::UI::CommonButton& CreateNoButton(Node* parent = nullptr);

  // The dialogs that all screens share.
  ::Tessmoor::Rix::ItemPurchaseConfirmModal* ItemPurchaseConfirmModal() const;
  PolicyModalObject* PolicyModal() const;
  bool IsShowPolicyModal() const;
  bool IsAnimationPolicyModal() const;
  Modal::ItemModalObject* ItemModal() const;
  Common::UI::UnitDetailModal* UnitDetailModal() const;
  UI::AppDestoryConfirmModal* AppDestoryConfirmModal() const;  // sic
  void ShowAppDestoryConfirmModal();
  bool IsShowAppDestoryConfirmModal() const;
  void ShowUnitSortFilterModal(
      SortFilterUtility::SortType sortType, SortFilterUtility::UnitFilterFlag filterFlag,
      std::function<void(SortFilterUtility::SortType, SortFilterUtility::UnitFilterFlag)> closeAction);
  void ShowArmsSortFilterModal(
      SortFilterUtility::SortType sortType, SortFilterUtility::ArmsFilterFlag filterFlag,
      std::function<void(SortFilterUtility::SortType, SortFilterUtility::ArmsFilterFlag)> closeAction);
  bool IsShowUnitSortFilterModal() const;
  bool IsAnimationUnitSortFilterModal() const;
  bool IsShowArmsSortFilterModal() const;
  bool IsAnimationArmsSortFilterModal() const;
  void ShowSimpleTextModal(const std::string& title, const std::string& message, std::function<void()> closeEvent,
                           bool displayCloseBtn, UI::ModalObject::SizeType sizeType);
  void HideSimpleTextModal();
  void ShowTessmoorIdModal();

 private:
  void Init();
  void SetShown(bool shown);
  UI::ModalObject* Foreground();
  template <class T>
  T* InitShared();

  Child<Canvas> m_Canvas{this, "ModalCamera/ModalCanvas"};
  Child<Image> m_OverlayImage{this, "ModalCamera/ModalCanvas/Overlay"};
  Child<Node> m_Root{this, "ModalCamera/ModalCanvas/Overlay/ModalRoot"};
  Child<Node> m_DefaultButtonParent{this, "DefaultButtonParent"};
  Child<Node> m_CommonModalBase{this, "CommonModalBase"};

  SceneWindows<UI::ModalObject> m_Windows;
  bool m_IsInit = false;
  bool m_OverlayEnabled = false;
  Tween m_OverlayTween;
  Ref<::Tessmoor::Rix::ItemPurchaseConfirmModal> m_ItemPurchaseConfirmModal;
  Ref<PolicyModalObject> m_PolicyModal;
  Ref<Modal::ItemModalObject> m_ItemModal;
  Ref<Common::UI::UnitDetailModal> m_UnitDetailModal;
  Ref<UI::UnitSortFilterModal> m_UnitSortFilterModal;
  Ref<UI::ArmsSortFilterModal> m_ArmsSortFilterModal;
  Ref<UI::SimpleTextModal> m_SimpleTextModal;
  Ref<UI::AppDestoryConfirmModal> m_AppDestoryConfirmModal;
};

}  // namespace Tessmoor::Rix
