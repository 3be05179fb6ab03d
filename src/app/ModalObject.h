#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/Component.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::UI {

/// A dialog: a window with a title, a message or a content, a row of buttons and a dim layer behind it.
///   ModalManager::Instance()->CreateSceneModal("Sell")->SetWindowSize(ModalObject::SizeType::Small)
///       .SetDisplayTitle(true, "売却").SetMessageText(true, text, 0.7f).SetDefaultButtons(ModalObject::DefaultButtonsType::OK)
class ModalObject : public Component {
 public:
  enum class SizeType { DoubleSmall, MediumSmall, LightSmall, Small, Medium, Large, ExLarge, Free };
  enum class DefaultButtonsType { OK, Cancel, Close, CancelOK, OKCancel, NoYes, YesNo };
  enum class State { None, Showing, Showed, Hiding, Hided };
  using Action = std::function<void()>;

  static ModalObject& Create(Node* parent, const std::string& modalName) {
    return Node::Make(modalName, parent).Add<ModalObject>();
  }
  virtual void Init() {}

  ModalObject& SetWindowSize(SizeType size) { return *this; }
  ModalObject& SetWindowSize(float width, float height) { return *this; }
  ModalObject& SetWindowSize(const Node& rect) { return *this; }
  ModalObject& SetDisplayTitle(bool display, const std::string& text = "") { return *this; }
  ModalObject& SetMessageText(bool display, const std::string& text = "", float lineSpacing = 0.7f) { return *this; }
  ModalObject& SetContents(Node& contents) { return *this; }
  ModalObject& SetButtons(const std::vector<Common::UI::CommonButton*>& buttons) { return *this; }
  ModalObject& SetDefaultButtons(DefaultButtonsType type) { return *this; }
  ModalObject& SetButtonEvent(const std::vector<Action>& actions) { return *this; }
  ModalObject& SetButtonEvent(int idx, Action action) { return *this; }
  ModalObject& SetButtonInteractable(const std::vector<bool>& interactable) { return *this; }
  ModalObject& SetButtonInteractable(int idx, bool interactable) { return *this; }
  ModalObject& SetBackKeyEventIdx(int idx) { return *this; }
  ModalObject& SetCloseEvent(Action action) { return *this; }
  ModalObject& SetDisplayCloseBtn(bool display) { return *this; }
  ModalObject& SetDisplayWindowImage(bool display) { return *this; }
  ModalObject& SetModalInteractable(bool interactable) { return *this; }

  virtual void Show() {}
  virtual void Hide(bool hideRootOverlay = true, bool popStack = true) {}
  bool IsShow() const { return false; }
  bool IsAnimation() const { return false; }
  State state() const { return State::None; }
  Node* contents() const { return nullptr; }
  bool IsSetBackKeyEvent() const { return false; }
  bool IsActiveCloseBtn() { return false; }
  void ResetShowStartTime() {}
  void SetTouchEnable(bool enable) {}
  void SetEnable(bool enable) {}

  void AddShowEvent(Action action) {}
  void ClearShowEvent() {}
  void SetShowEvent(Action action) {}
  void AddShowEndEvent(Action action) {}
  void ClearShowEndEvent() {}
  void SetShowEndEvent(Action action) {}
  void AddHideEndEvent(Action action) {}
  void ClearHideEndEvent() {}
  void SetHideEndEvent(Action action) {}

  void OnMiniCloseButton() {}
  void OnOverlayEvent() {}
  void ExecCloseEvent() {}
  void BackKeyCloseEvent() {}
};

}  // namespace Tessmoor::Rix::UI
