#pragma once
#include <functional>
#include <string>
#include <vector>

#include "app/WindowObject.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::UI {

/// A dialog: a window with a title, a message or a content, a row of buttons and a dim layer behind it.
///   ModalObject& dialog = *ModalManager::Instance()->CreateSceneModal("Sell");
///   dialog.Init();
///   dialog.SetWindowSize(SizeType::Small).SetDisplayTitle(true, "売却").SetMessageText(true, text)
///       .SetDefaultButtons(DefaultButtonsType::CancelOK).SetButtonEvent({close, sell}).SetCloseEvent(close);
///   dialog.Show();
class ModalObject : public WindowObject {
 public:
  enum class SizeType { DoubleSmall, MediumSmall, LightSmall, Small, Medium, Large, ExLarge, Free };
  enum class DefaultButtonsType { OK, Cancel, Close, CancelOK, OKCancel, NoYes, YesNo };

  static constexpr Vec2 DoubleSmallSize{400, 240}, MediumSmallSize{460, 270}, LightSmallSize{460, 300},
      SmallSize{460, 350}, MediumSize{610, 350}, LargeSize{760, 400}, ExLargeSize{910, 460};
  static constexpr float kWindowMessageTextFontSize = 18, kWindowMessageTopOffset = -25,
                         kWindowMessageBottomOffset = 50;
  // Taps and the back key close a dialog only when it has been seen for so long.
  static constexpr double kCloseButtonTime = 0.5, kOverlayTime = 0.8;

  static ModalObject& Create(Node* parent, const std::string& modalName);
  virtual void Init();

  /// DoubleSmall has no title. Free has no size until one is given.
  ModalObject& SetWindowSize(SizeType size);
  ModalObject& SetWindowSize(float width, float height);
  ModalObject& SetWindowSize(const Node& rect);
  ModalObject& SetDisplayTitle(bool display, const std::string& text = "");
  ModalObject& SetMessageText(bool display, const std::string& text = "", float lineSpacing = 0.7f);
  /// In place of all that is there; it keeps its local place.
  ModalObject& SetContents(Node& contents);
  ModalObject& SetButtons(const std::vector<Common::UI::CommonButton*>& buttons);
  /// Also says which of them the back key presses: the one that cancels or closes.
  ModalObject& SetDefaultButtons(DefaultButtonsType type);
  ModalObject& SetButtonEvent(const std::vector<Action>& actions);
  ModalObject& SetButtonEvent(int idx, Action action);
  ModalObject& SetButtonInteractable(const std::vector<bool>& interactable);
  ModalObject& SetButtonInteractable(int idx, bool interactable);
  /// Where no button has this number, the key runs the close event.
  ModalObject& SetBackKeyEventIdx(int idx);
  /// What the small close button, a tap beside the window and the back key do.
  ModalObject& SetCloseEvent(Action action);
  ModalObject& SetDisplayCloseBtn(bool display);
  ModalObject& SetDisplayWindowImage(bool display);
  ModalObject& SetModalInteractable(bool interactable);

  virtual void Show() { ShowImpl(); }
  virtual void Hide(bool hideRootOverlay = true, bool popStack = true) { HideImpl(hideRootOverlay, popStack); }
  void ShowImpl();
  void HideImpl(bool hideRootOverlay, bool popStack);
  Node* contents() const { return m_Contents.Get(); }
  bool IsSetBackKeyEvent() const { return m_BackKeyEventIdx >= 0; }
  bool IsActiveCloseBtn();
  void ResetShowStartTime();
  void SetTouchEnable(bool enable) { m_Canvas->takesTaps = enable; }
  void SetEnable(bool enable);

  void AddShowEvent(Action action) { m_ShowEvent.Add(std::move(action)); }
  void ClearShowEvent() { m_ShowEvent.Clear(); }
  void SetShowEvent(Action action) { m_ShowEvent.Set(std::move(action)); }

  // These give false when nothing happens.
  bool OnMiniCloseButton() { return CloseEvent(kCloseButtonTime); }
  bool OnOverlayEvent() { return IsActiveCloseBtn() && CloseEvent(kOverlayTime); }
  bool ExecCloseEvent() { return OnOverlayEvent(); }
  bool BackKeyCloseEvent();

 private:
  bool IsShownFor(double seconds) const;
  bool CloseEvent(double time);

  SizeType m_SizeType = SizeType::Free;
  double m_ShowStartTime = 0;  // real time
  Ref<ButtonExtension> m_MiniCloseButton;
  Ref<Node> m_Contents, m_Buttons;
  std::vector<Ref<Common::UI::CommonButton>> m_ButtonList;
  int m_BackKeyEventIdx = -1;  // -1: none
  Action m_CloseEvent;
  Event<> m_ShowEvent;
  bool m_IsInit = false;
};

}  // namespace Tessmoor::Rix::UI
