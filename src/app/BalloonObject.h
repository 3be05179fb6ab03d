/*
 * Declares the tutorial balloon, whose setters return the balloon itself so that a caller can
 * chain them and finish with Show. Showing and hiding work together with BalloonManager, which
 * keeps the stack and the overlay flag.
 */
#pragma once
#include "app/WindowObject.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::UI {

/// A small guide window with a message and one button.
class BalloonObject : public WindowObject {
 public:
  // The order matters: SetWindowSize uses the value as an index into its size table, in which Free
  // has no entry.
  enum class SizeType { DoubleSmall, Small, Medium, Large, Free };
  enum class DefaultButtonsType { Ok };
  static constexpr float kWindowMessageTextFontSize = 22, kWindowMessageTopOffset = -18,
                         kWindowMessageBottomOffset = 80;

  static BalloonObject& Create(Node* parent, const std::string& modalName = "BalloonObject");
  void Init();

  BalloonObject& SetWindowSize(SizeType size);
  BalloonObject& SetWindowSize(float width, float height);
  BalloonObject& SetWindowSize(const Node& rect);
  BalloonObject& SetButton(Common::UI::CommonButton& button);
  BalloonObject& SetButtonEvent(Action action);
  BalloonObject& SetButtonInteractable(bool interactable);
  BalloonObject& SetDefaultButtons(DefaultButtonsType type);
  BalloonObject& SetDisplayTitle(bool display, const std::string& titleText = "");
  BalloonObject& SetMessageText(bool display, const std::string& messageText = "", float lineSpacing = 0.7f);
  BalloonObject& SetDisplayWindowImage(bool display);

  void Show(bool isAnime);
  // The default also switches the overlay flag off; pass false when another balloon follows.
  void Hide(bool isAnime = false, bool hideRootOverlay = true);
  void InvokeBunttonOnClick() { m_CommonButton->button()->Click(); }  // sic

 private:
  // The container below which the button hangs; SetButton destroys what else it holds.
  Ref<Node> m_Button;
  Ref<Common::UI::CommonButton> m_CommonButton;
};

}  // namespace Tessmoor::Rix::UI
