#include "shell/account/HandoverManager.h"

#include "shell/account/HandoverProcess.h"

namespace Tessmoor::Rix::Handover {

namespace {

ROUTINE_ENUM(NoProcessRoutine, Idling);

class NoProcess : public StateMachine::StateBase<HandoverManager, EState, NoProcessRoutine> {
 public:
  NoProcess() { SetRoutines<Idling>(); }

 private:
  struct Idling : RoutineBase {};
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::Idling); }
};

}  // namespace

HandoverManager::HandoverManager() { SetStates<NoProcess, HandoverProcess>(); }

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
