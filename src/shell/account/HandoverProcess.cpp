/*
 * Runs the handover as a chain of routines: each waits in UpdateDerived and names its successor in
 * Next. The login fills the service's account ID, which both later server requests send, while the
 * player found by the first request passes through the shared work record to the confirmation.
 * Refused logins at the account-ID service return to the form; later failures lead to Finish.
 */
#include "shell/account/HandoverProcess.h"

#include "app/ModalManager.h"
#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "base/Record.h"
#include "media/LoadingManager.h"
#include "media/SoundManager.h"
#include "net/AuthManager.h"
#include "net/ErrorHandlers.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "net/WebRequestExtensions.h"
#include "shell/account/AccountManager.h"

namespace Tessmoor::Rix {
// Instantiates the descriptions of the two requests and the one answer used below. It stands
// outside Handover because an explicit instantiation must be in a namespace that encloses its
// template.
template struct Describes<Account::RequestHandoverConfirm, Account::RequestHandover, Handover::ResponseHandoverConfirm>;
}

namespace Tessmoor::Rix::Handover {

using Account::AccountManager;
using Account::LoginDialog;

namespace {

HandoverManager& Dialogs() { return *HandoverManager::Instance(); }
Account::AccountMessageModal& Message() { return *AccountManager::Instance()->accountMessageModal(); }
TessmoorIdServerConnection& Service() { return AccountManager::Instance()->tessmoorIdServerConnection(); }

// Takes the message by value, so the text stays alive in the coroutine while the player reads it.
Task<> Tell(std::string message) {
  Message().SetMessage(message);
  Message().Show();
  co_await Message().Closed();
}

}  // namespace

struct HandoverProcess::HandoverNotice : RoutineBase {
  void StartDerived() override { Dialogs().handoverNoticeModal()->Show(); }
  Task<> UpdateDerived() override {
    co_await Until([] { return Dialogs().handoverNoticeModal()->isPushedOk; });
  }
  void FinishDerived() override {
    Dialogs().handoverNoticeModal()->modalObject()->Hide(false);  // the next dialog needs the dim layer
    ModalManager::Instance()->ClearStackModal();
  }
  void Next() override { SetNextRoutine(ERoutine::HandoverModalShow); }
};

// Showing is kept apart from waiting, so a failed login can return to HandoverModalIdling with the
// form still open and its text untouched.
struct HandoverProcess::HandoverModalShow : RoutineBase {
  void StartDerived() override { Dialogs().handoverModal()->Show(); }
  void Next() override { SetNextRoutine(ERoutine::HandoverModalIdling); }
};

struct HandoverProcess::HandoverModalIdling : RoutineBase {
  Task<> UpdateDerived() override {
    // Reset on each entry: after a failed login the field still holds Ok, and the wait would end
    // at once and send the same login again.
    Dialogs().handoverModal()->pushedBtn = LoginDialog::Btn::None;
    co_await While([] { return Dialogs().handoverModal()->pushedBtn == LoginDialog::Btn::None; });
  }
  void Next() override {
    if (Dialogs().handoverModal()->pushedBtn == LoginDialog::Btn::Ok) {
      SetNextRoutine(ERoutine::TessmoorIdServerRequest);
    } else {
      // Cancel has already closed the dialog in LoginDialog::Push, so only the state changes here.
      SetNextState(EState::NoProcess);
    }
  }
};

struct HandoverProcess::TessmoorIdServerRequest : RoutineBase {
  ERoutine m_NextRoutine = ERoutine::None;

  void StartDerived() override { m_NextRoutine = ERoutine::None; }
  Task<> UpdateDerived() override {
    co_await UnderOverlay(
        Service().Request(Data::Url::Account::LoginTessmoorIdUrl, Data::Url::Account::GetMemberTessmoorIdUrl,
                          Dialogs().handoverModal()->email(), Dialogs().handoverModal()->password(), TellError));
    const bool isMember = Service().statusCode() == TessmoorIdServerConnection::StatusCode::Success;
    // The error dialog was opened by TellError during the request. Waiting for it here keeps the
    // form from taking input until the message is gone.
    if (!isMember) co_await Message().Closed();
    m_NextRoutine = isMember ? ERoutine::AppServerRequest : ERoutine::HandoverModalIdling;
  }
  void Next() override { SetNextRoutine(m_NextRoutine); }

  static void TellError(TessmoorIdServerConnection::StatusCode, const std::string& error) {
    // Pushing OK on the form turned its buttons off; closing the error turns them on, or the
    // player could neither retry nor cancel.
    Message().SetMessage(error, [] { Dialogs().handoverModal()->SetEnableButtonAll(true); });
    ModalManager::Instance()->ShowOverlaid(*Message().modalObject());
  }
};

struct HandoverProcess::AppServerRequest : RoutineBase {
  ERoutine m_NextRoutine = ERoutine::None;

  void StartDerived() override { m_NextRoutine = ERoutine::None; }
  Task<> UpdateDerived() override {
    co_await UnderOverlay(LogIn());
    const CommonErrorModal& error = *LoadingManager::Instance()->GetErrorModal();
    const bool isTold = error.IsShow() || error.IsLeaving();  // and that dialog leads away from here
    // Both conditions are needed: auth data alone isn't enough if an error dialog is already up.
    // For example, data present with an error showing goes to Finish without a second message.
    if (AuthManager::Instance()->MyAuthData() && !isTold) {
      m_NextRoutine = ERoutine::HandoverRequest;
      co_return;
    }
    m_NextRoutine = ERoutine::Finish;
    // The form is still open at this point, as OK never hides it; on success HandoverRequest
    // closes it instead.
    Dialogs().handoverModal()->Hide();
    if (!isTold) co_await Tell("ゲームにログインできませんでした");
  }
  void Next() override { SetNextRoutine(m_NextRoutine); }

  /// A new device doesn't know yet which data the server has.
  static Task<> LogIn() {
    co_await AuthManager::Instance()->Login(false);
    // The version check is made only after a successful login.
    if (AuthManager::Instance()->IsLogin()) co_await HttpManager::Instance()->VersionCheck();
  }
};

struct HandoverProcess::HandoverRequest : RoutineBase {
  ERoutine m_NextRoutine = ERoutine::None;

  void StartDerived() override {
    m_NextRoutine = ERoutine::None;
    Dialogs().handoverModal()->Hide();
  }
  Task<> UpdateDerived() override {
    // Shared between this coroutine and the handler, so the text stays valid whichever of them
    // ends first.
    const auto error = std::make_shared<std::string>();
    auto con = Connection::Make(Data::Url::Account::HandoverConfirmUrl);
    con->SetSendData(Account::RequestHandoverConfirm{Service().tessmoorId})
        .AddErrorHandler([error](ResponseStatus, const HttpRequest* request) {
          // Without a request nothing is stored, and the empty text later means that no message is
          // shown from here.
          if (request) *error = WebRequestExtensions::GetErrorModalMessage();
        });
    const auto answer = co_await CallServer<ResponseHandoverConfirm>(con);
    if (answer) {
      // Kept in the work record because the local answer ends with this routine, while
      // HandoverConfirmShow needs it next.
      WorkRef()->responseHandoverConfirm = *answer;
      m_NextRoutine = ERoutine::HandoverConfirmShow;
      co_return;
    }
    if (!error->empty()) co_await Tell(*error);  // else the pipeline has told all there is
    m_NextRoutine = ERoutine::Finish;
  }
  void Next() override { SetNextRoutine(m_NextRoutine); }
};

struct HandoverProcess::HandoverConfirmShow : RoutineBase {
  void StartDerived() override {
    Dialogs().handoverConfirmModal()->Setup(WorkRef()->responseHandoverConfirm);
    // Cleared before Show, as this dialog doesn't reset its own field; an old Ok would otherwise
    // start the handover without a new press.
    Dialogs().handoverConfirmModal()->pushedBtn = HandoverConfirmModal::Btn::None;
    Dialogs().handoverConfirmModal()->Show();
  }
  Task<> UpdateDerived() override {
    co_await While([] { return Dialogs().handoverConfirmModal()->pushedBtn == HandoverConfirmModal::Btn::None; });
  }
  void Next() override {
    const bool ok = Dialogs().handoverConfirmModal()->pushedBtn == HandoverConfirmModal::Btn::Ok;
    SetNextRoutine(ok ? ERoutine::HandoverConfirmRequest : ERoutine::Finish);
  }
};

struct HandoverProcess::HandoverConfirmRequest : RoutineBase {
  Task<> UpdateDerived() override {
    // Dereferenced without a check because AppServerRequest lets the chain go on only with auth
    // data present. It is copied, so the request doesn't depend on the manager's data staying in
    // place.
    const AuthManager::AuthData device = *AuthManager::Instance()->MyAuthData();
    auto con = Connection::Make(Data::Url::Account::HandoverUrl);
    con->SetSendData(Account::RequestHandover{device.uuid, device.pw, Service().tessmoorId});
    // The server has moved the data: what is here must go, even if nobody waits any more.
    con->AddSuccessHandler([](ResponseStatus, const HttpRequest*) { WipePlayerData(); });
    co_await UnderOverlay(HttpManager::Instance()->WWW(con));
    // On failure the player data is left alone, since the wipe hangs on the success handler, and
    // the chain ends after the message.
    if (con->GetResponseStatus() != ResponseStatus::SUCCESS) {
      co_await Tell("引継ぎに失敗しました");
      co_return;
    }
    co_await Tell("引継ぎに成功しました\nアプリを再起動します");
    SoundManager::Instance()->StopBgm(true);
    // Goes back to the Logo scene only after the player has closed the message, so the restart
    // doesn't cut it off.
    co_await TransitionSceneManager::Instance()->Transition(TransitionScene::Create("Logo"));
  }
  void Next() override { SetNextRoutine(ERoutine::Finish); }
};

// The common end for a declined confirmation, a failed request and a completed handover; it adds
// nothing to the base routine.
struct HandoverProcess::Finish : RoutineBase {};

HandoverProcess::HandoverProcess() {
  // The types must stand in the order of HandoverRoutine, because nothing else ties them to its
  // values: HandoverNotice, for instance, answers to HandoverNoticeShow by being first.
  SetRoutines<HandoverNotice, HandoverModalShow, HandoverModalIdling, TessmoorIdServerRequest, AppServerRequest,
              HandoverRequest, HandoverConfirmShow, HandoverConfirmRequest, Finish>();
}

}  // namespace Tessmoor::Rix::Handover
