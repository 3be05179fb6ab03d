#pragma once
#include <functional>
#include <string>

#include "engine/anim/Cue.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/InputField.h"

namespace Tessmoor::Rix {

class ButtonExtension;

/// Keeps its node turned to a camera.
class Billboard : public Component {
 public:
  Prop<Ref<Camera>> m_Camera{this, "camera"};
  Prop<Vec3> m_Rotate{this, "rotate"};  // degrees, about its own axes
  void OnFrame() override;
};

/// What a tap leaves on the screen for a moment. Its animation ends it.
class TouchEffect : public Component {
 public:
  Task<> OnStart() override;
  void AnimationEnd() { Node::Destroy(&GetNode()); }

 private:
  Cue m_End{this, "AnimationEnd", &TouchEffect::AnimationEnd};
};

/// Keeps characters beyond the basic ones, such as emoji, out of a text field.
class ValidateInputText : public Component {
 public:
  ValidateInputText();
  Task<> OnStart() override;
  /// The character, or 0 when it is refused.
  static char32_t ValidateInput(char32_t addedChar);

 private:
  Child<InputField> input{this, ""};
};

struct AlertViewOptions {
  std::string cancelButtonTitle;  // without a title there is no such button
  std::function<void()> cancelDelegate;
  std::string okButtonTitle;
  std::function<void()> okDelegate;
};

/// A plain message above a screen that has an "Overlay".
class AlertView : public Component {
 public:
  AlertView();
  /// `path` names the node whose child "Overlay" takes the alert.
  static AlertView& Show(const std::string& path, const std::string& title, const std::string& message,
                         const AlertViewOptions* options = nullptr);
  void OnCreate() override;
  void UpdateContent(const std::string& title, const std::string& message, const AlertViewOptions* options = nullptr);
  void OnPressCancelButton() { Close(m_Options.cancelDelegate); }
  void OnPressOKButton() { Close(m_Options.okDelegate); }

 private:
  void Close(const std::function<void()>& then);

  Child<Text> m_Title{this, "Title"}, m_Message{this, "Message"};
  Child<ButtonExtension> m_CancelButton{this, "Buttons/CancelButton"}, m_OKButton{this, "Buttons/OKButton"};
  Child<Text> m_CancelText{this, "Buttons/CancelButton/ButtonText"}, m_OKText{this, "Buttons/OKButton/ButtonText"};
  AlertViewOptions m_Options;
};

}  // namespace Tessmoor::Rix
