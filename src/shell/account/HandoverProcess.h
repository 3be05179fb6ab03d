#pragma once
#include "shell/account/HandoverManager.h"
#include "statemachine/StateBase.h"

namespace Tessmoor::Rix::Handover {

ROUTINE_ENUM(HandoverRoutine, HandoverNoticeShow, HandoverModalShow, HandoverModalIdling, TessmoorIdServerRequest,
             AppServerRequest, HandoverRequest, HandoverConfirmShow, HandoverConfirmRequest, Finish);

struct HandoverWork : StateMachine::WorkBase {
  ResponseHandoverConfirm responseHandoverConfirm;
};

/// The whole way of a handover: notice, login at the account-ID service, login at the game, whose data it is, the
/// handover itself, and a new start.
class HandoverProcess : public StateMachine::StateBase<HandoverManager, EState, HandoverRoutine, HandoverWork> {
 public:
  HandoverProcess();

 private:
  struct HandoverNotice;
  struct HandoverModalShow;
  struct HandoverModalIdling;
  struct TessmoorIdServerRequest;
  struct AppServerRequest;
  struct HandoverRequest;
  struct HandoverConfirmShow;
  struct HandoverConfirmRequest;
  struct Finish;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::HandoverNoticeShow); }
};

}  // namespace Tessmoor::Rix::Handover
