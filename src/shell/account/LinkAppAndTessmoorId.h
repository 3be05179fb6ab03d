#pragma once
#include "shell/account/AccountManager.h"
#include "statemachine/StateBase.h"

namespace Tessmoor::Rix::Account {

ROUTINE_ENUM(LinkRoutine, RegistrdConfirm, TessmoorIdModalShow, TessmoorIdModalIdling, LoginTessmoorId, LinkTessmoorId,
             Finish);  // sic

/// The whole way of a link: login at the account-ID service, question if it is linked elsewhere, link.
class LinkAppAndTessmoorId : public StateMachine::StateBase<AccountManager, EState, LinkRoutine> {
 public:
  LinkAppAndTessmoorId();

 private:
  struct RegistrdConfirm;
  struct TessmoorIdModalShow;
  struct TessmoorIdModalIdling;
  struct LoginTessmoorId;
  struct LinkTessmoorId;
  struct Finish;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::RegistrdConfirm); }
};

}  // namespace Tessmoor::Rix::Account
