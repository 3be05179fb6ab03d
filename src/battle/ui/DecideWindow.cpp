/*
 * Turns taps on the two buttons into flags that stay set until they are cleared from outside or by
 * the next Show or Hide.
 */
#include "battle/ui/DecideWindow.h"

#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Battle {

DecideWindow::DecideWindow() = default;

void DecideWindow::OnCreate() {
  m_DecideBtn->onClick.Add([this] { isPushedDecideBtn = true; });
  m_CancelBtn->onClick.Add([this] { isPushedCancelBtn = true; });
}

void DecideWindow::SetShown(bool buttons, bool black) {
  // This happens even if the window is already shown or hidden, so repeated calls drop unread
  // taps.
  isPushedDecideBtn = isPushedCancelBtn = false;
  m_Black->SetEnabled(black);
  m_DecideBtn->SetActive(buttons);
  m_CancelBtn->SetActive(buttons);
}

void DecideWindow::SetInteractableDecideBtn(bool interactable) { m_DecideBtn->SetInteractable(interactable); }
bool DecideWindow::GetInteractableDecideBtn() const { return m_DecideBtn->interactable; }

}  // namespace Tessmoor::Rix::Battle
