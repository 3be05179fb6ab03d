/*
 * Wraps a common dialog and keeps one close action of its own. Init makes the dialog and must run
 * before the setters that pass through to it. The Close button and the dialog's close event both
 * lead to CloseEvent, which runs the action and then hides the dialog.
 */
#include "app/SimpleTextModal.h"

#include "app/ModalManager.h"

namespace Tessmoor::Rix::UI {

void SimpleTextModal::Init() {
  m_ModalObject = ModalManager::Instance()->CreateCommonModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(ModalObject::SizeType::Medium)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::Close)
      .SetButtonEvent(0, [this] { CloseEvent(); })
      .SetCloseEvent([this] { CloseEvent(); });
}

SimpleTextModal& SimpleTextModal::SetWindowSize(ModalObject::SizeType sizeType) {
  m_ModalObject->SetWindowSize(sizeType);
  return *this;
}
SimpleTextModal& SimpleTextModal::SetDisplayCloseBtn(bool display) {
  m_ModalObject->SetDisplayCloseBtn(display);
  return *this;
}
SimpleTextModal& SimpleTextModal::SetDisplayTitle(bool display, const std::string& titleText) {
  m_ModalObject->SetDisplayTitle(display, titleText);
  return *this;
}
SimpleTextModal& SimpleTextModal::SetMessageText(bool display, const std::string& text, float lineSpacing) {
  m_ModalObject->SetMessageText(display, text, lineSpacing);
  return *this;
}
// A later call replaces the action. Calling Hide directly doesn't run it, so it stays set until
// the next CloseEvent.
SimpleTextModal& SimpleTextModal::SetCloseEvent(std::function<void()> action) {
  m_CloseEvent = std::move(action);
  return *this;
}

void SimpleTextModal::Show() { m_ModalObject->Show(); }
void SimpleTextModal::Hide() { m_ModalObject->Hide(); }

void SimpleTextModal::CloseEvent() {
  // The member is emptied before the call, so a nested close can't run the action again, and a new
  // action set from inside it is kept.
  if (const auto close = std::exchange(m_CloseEvent, nullptr)) close();
  Hide();
}

}  // namespace Tessmoor::Rix::UI
