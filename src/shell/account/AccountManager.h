#pragma once
#include "shell/account/AccountModals.h"
#include "shell/account/TessmoorIdServerConnection.h"
#include "statemachine/StateMachineManager.h"

namespace Tessmoor::Rix::Account {

enum class EState : int32_t {
  None = -1,
  NoProcess,
  LinkAppAndTessmoorId,
  End,
  Min = -1,
  Prev = -2,
  Next = 3,
  Max = 2,
  Nr = 4
};

/// Links the game account with the player's account at the maker, so that another device can take the data over.
/// It lives as long as the program, with the dialogs that all screens share.
class AccountManager : public StateMachine::StateMachineManager<AccountManager, EState> {
 public:
  AccountManager();
  /// Once, by the dialog manager.
  static void Init(Node& commonModalBase);
  /// Begins anew when a link is under way.
  static void StartLinkTessmoorId();

  TessmoorIdModal* tessmoorIdModal() const { return m_TessmoorIdModal.Get(); }
  AccountMessageModal* accountMessageModal() const { return m_AccountMessageModal.Get(); }
  TessmoorIdSwitchModal* tessmoorIdSwitchModal() const { return m_TessmoorIdSwitchModal.Get(); }
  TessmoorIdServerConnection& tessmoorIdServerConnection() { return *m_TessmoorIdServerConnection; }

 protected:
  void InitDerived() override { SetNextState(EState::NoProcess); }

 private:
  Ref<TessmoorIdModal> m_TessmoorIdModal;
  Ref<AccountMessageModal> m_AccountMessageModal;
  Ref<TessmoorIdSwitchModal> m_TessmoorIdSwitchModal;
  std::unique_ptr<TessmoorIdServerConnection> m_TessmoorIdServerConnection;
};

}  // namespace Tessmoor::Rix::Account
