#pragma once
#include "app/ModalObject.h"

namespace Tessmoor::Rix::UI {

/// The plain text dialog that all screens share. Its close action runs once.
class SimpleTextModal : public Component {
 public:
  void Init();
  SimpleTextModal& SetWindowSize(ModalObject::SizeType sizeType);
  SimpleTextModal& SetDisplayCloseBtn(bool display);
  SimpleTextModal& SetDisplayTitle(bool display, const std::string& titleText);
  SimpleTextModal& SetMessageText(bool display, const std::string& text, float lineSpacing);
  SimpleTextModal& SetCloseEvent(std::function<void()> action);
  void Show();
  void Hide();
  void CloseEvent();

 private:
  Ref<ModalObject> m_ModalObject;
  std::function<void()> m_CloseEvent;
};

}  // namespace Tessmoor::Rix::UI
