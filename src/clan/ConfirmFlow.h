#pragma once
#include "app/ModalFlowHelper.h"
#include "clan/ClanCall.h"

namespace Tessmoor::Rix::Clan {

/// Asks the player, makes one call under the overlay, and tells how it went. After a failure that has no clan dialog
/// the question stays open.
class ConfirmFlow : public ModalFlowHelper {
 public:
  enum Flow { Confirm, Confirm2, Complete, Error, WarningLeader };

  /// Builds the dialogs; once on a screen.
  virtual void Setup();

 protected:
  struct Wording {
    const char* title;
    const char* confirm;
    const char* complete;
    const char* confirm2 = nullptr;  // for what is asked twice
  };

  explicit ConfirmFlow(Wording wording) : m_Wording(wording) {}
  virtual Task<Outcome> Send() = 0;
  /// Before the last dialog is shown.
  virtual void OnOutcome(const Outcome&) {}

  /// Named after the class and its number.
  UI::ModalObject& AddDialog(Flow step, const std::string& message, UI::ModalObject::DefaultButtonsType buttons);
  /// What the first button and the close button of a step do, in place of hiding it.
  void SetWayOut(Flow step, const std::function<void()>& action);

 private:
  Task<> Exec();

  Wording m_Wording;
  int m_DialogCount = 0;
};

/// A flow that has a button on every row of a list.
class RowFlow : public ConfirmFlow {
 public:
  using ButtonType = Common::UI::ButtonType;

  /// A copy of the pattern, beside it, in this flow's look.
  ButtonExtension& MakeButton(Common::UI::CommonButton& pattern, std::function<void()> onTap) const;

 protected:
  using ConfirmFlow::ConfirmFlow;
  /// The server has done it, or has said why it can't be done: either way the row has no more use.
  static bool IsSettled(const Outcome& outcome) { return outcome || outcome.errorModal; }

  ButtonType m_ButtonType = ButtonType::btns_normal_blue_s;
  std::string m_ButtonText;
};

}  // namespace Tessmoor::Rix::Clan
