/*
 * Sets up the manager for linking an account ID, along with its dialogs and service connection,
 * and starts its state machine.
 */
#include "shell/account/AccountManager.h"

#include "engine/Resources.h"
#include "shell/account/LinkAppAndTessmoorId.h"
#include "shell/account/NoProcess.h"

namespace Tessmoor::Rix::Account {

// The order matches EState: NoProcess is 0, LinkAppAndTessmoorId is 1.
AccountManager::AccountManager() { SetStates<NoProcess<AccountManager, EState>, LinkAppAndTessmoorId>(); }

void AccountManager::Init(Node& commonModalBase) {
  // An existing manager is reused, so the template is instantiated only when none is found.
  AccountManager* manager = commonModalBase.GetBelow<AccountManager>(true);
  if (!manager) {
    const Node* source = Resources::Template("Prefabs/Common/UI/Modal/AccountManager");
    manager = Node::Instantiate(*source, &commonModalBase).Get<AccountManager>();
  }
  manager->m_TessmoorIdModal = commonModalBase.GetBelow<TessmoorIdModal>(true);
  manager->m_AccountMessageModal = commonModalBase.GetBelow<AccountMessageModal>(true);
  manager->m_TessmoorIdSwitchModal = commonModalBase.GetBelow<TessmoorIdSwitchModal>(true);
  manager->m_TessmoorIdModal->Init();
  manager->m_AccountMessageModal->Init();
  manager->m_TessmoorIdSwitchModal->Init();
  manager->m_TessmoorIdServerConnection = std::make_unique<TessmoorIdServerConnection>();
  // Comes last, so the states start with dialogs and connection in place.
  manager->StateMachineManager::Init();
}

void AccountManager::StartLinkTessmoorId() { Instance()->ForceState(EState::LinkAppAndTessmoorId); }

}  // namespace Tessmoor::Rix::Account
