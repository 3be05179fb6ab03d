/*
 * Gathers the title scene's handover dialogs and runs the state machine that uses them.
 */
#include "shell/account/HandoverManager.h"

#include "shell/account/HandoverProcess.h"
#include "shell/account/NoProcess.h"

namespace Tessmoor::Rix::Handover {

HandoverManager::HandoverManager() { SetStates<Account::NoProcess<HandoverManager, EState>, HandoverProcess>(); }

// Dialogs are found and initialised before the machine starts, because HandoverProcess reaches
// them through this manager's accessors without null checks.
void HandoverManager::Init(Node& title) {
  m_HandoverNoticeModal = title.GetBelow<HandoverNoticeModal>(true);
  m_HandoverModal = title.GetBelow<HandoverModal>(true);
  m_HandoverConfirmModal = title.GetBelow<HandoverConfirmModal>(true);
  m_HandoverNoticeModal->Init();
  m_HandoverModal->Init();
  m_HandoverConfirmModal->Init();
  StateMachineManager::Init();
}

}  // namespace Tessmoor::Rix::Handover
