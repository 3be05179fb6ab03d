/*
 * Leads the player from question to result. Setup builds the dialogs and puts Exec on the last
 * question's second button; Exec awaits the derived class's Send, tells OnOutcome, and then moves
 * to Complete or Error.
 */
#include "clan/ConfirmFlow.h"

#include "app/Waiting.h"
#include "base/Text.h"
#include "clan/ClanScreens.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Clan {

using Buttons = UI::ModalObject::DefaultButtonsType;

void ConfirmFlow::Setup() {
  // `last` is the question whose second button sends: Confirm if the player is asked once,
  // Confirm2 if twice, in which case Confirm only leads on to it.
  UI::ModalObject* last = &AddDialog(Confirm, m_Wording.confirm, Buttons::CancelOK);
  if (m_Wording.confirm2) {
    last->SetButtonEvent(1, [this] { ChangeFlow(Confirm2); });
    last = &AddDialog(Confirm2, m_Wording.confirm2, Buttons::CancelOK);
  }
  last->SetButtonEvent(1, [this] { Start(Exec()); });
  AddDialog(Complete, m_Wording.complete, Buttons::OK);
}

UI::ModalObject& ConfirmFlow::AddDialog(Flow step, const std::string& message, Buttons buttons) {
  // MakeDialog refuses a name used twice in a scene, so the dialogs are numbered: a flow that asks
  // twice gets 1, 2 and 3.
  const std::string name = Fill("Tessmoor.Rix.{0}{1}", Type().name, ++m_DialogCount);
  UI::ModalObject& dialog = MakeMessageDialog(name, m_Wording.title, message, buttons);
  AddModal(step, &dialog);
  return dialog;
}

// The step's dialog must have been added before this is called.
void ConfirmFlow::SetWayOut(Flow step, const std::function<void()>& action) {
  GetModal(step)->SetButtonEvent(0, action).SetCloseEvent(action);
}

Task<> ConfirmFlow::Exec() {
  Overlay overlay = co_await Overlay::Show();
  const Outcome outcome = co_await Send();
  OnOutcome(outcome);
  if (outcome) {
    ChangeFlow(Complete);
  } else if (outcome.errorModal) {
    AddModal(Error, outcome.errorModal.Get()).ChangeFlow(Error);
  }
  co_await overlay.Hide();
}

ButtonExtension& RowFlow::MakeButton(Common::UI::CommonButton& pattern, std::function<void()> onTap) const {
  Common::UI::CommonButton& button = AddCopy(pattern);
  button.Setup(m_ButtonType, m_ButtonText);
  button.button()->SetButtonOnClick(std::move(onTap));
  return *button.button();
}

}  // namespace Tessmoor::Rix::Clan
