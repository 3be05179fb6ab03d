#include "shell/account/AccountManager.h"

#include "engine/Resources.h"
#include "shell/account/LinkAppAndTessmoorId.h"

namespace Tessmoor::Rix::Account {

namespace {

ROUTINE_ENUM(NoProcessRoutine, Idling);

class NoProcess : public StateMachine::StateBase<AccountManager, EState, NoProcessRoutine> {
 public:
  NoProcess() { SetRoutines<Idling>(); }

 private:
  struct Idling : RoutineBase {};
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::Idling); }
};

}  // namespace

AccountManager::AccountManager() { SetStates<NoProcess, LinkAppAndTessmoorId>(); }

void AccountManager::Init(Node& commonModalBase) {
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
  manager->StateMachineManager::Init();
}

void AccountManager::StartLinkTessmoorId() { Instance()->ForceState(EState::LinkAppAndTessmoorId); }

}  // namespace Tessmoor::Rix::Account
