/*
 * Links this game account to a member of the account-ID service through a chain of routines, each
 * of which picks its successor in Next. The game server is first asked whether a link exists; then
 * the login dialog opens and waits, and its input goes to the service. The member id learned there
 * stays in the shared connection object, where LinkTessmoorId picks it up. A failed login leads
 * back to waiting at the open dialog, while the other endings go through Finish, which puts the
 * state machine into NoProcess.
 */
#include "shell/account/LinkAppAndTessmoorId.h"

#include "app/ModalManager.h"
#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "net/AppServerTessmoorIdConnection.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "present/mission/MissionDataManager.h"
#include "present/mission/MissionManager.h"

namespace Tessmoor::Rix::Account {

namespace {
// The routines pass nothing to each other directly: the dialogs and the service connection are
// shared through the manager.
AccountManager& Dialogs() { return *AccountManager::Instance(); }
LoadingParam Dimmed() { return LoadingParam::Transparent(0.5f); }
}  // namespace

/// Is this game account linked already?
struct LinkAppAndTessmoorId::RegistrdConfirm : RoutineBase {
  // Chosen in UpdateDerived and read in Next; reset at each start, so that the choice of an
  // earlier run can't carry over.
  ERoutine m_NextRoutine = ERoutine::None;

  void StartDerived() override { m_NextRoutine = ERoutine::None; }
  Task<> UpdateDerived() override {
    auto con = Connection::Make(Data::Url::Account::RegisteredConfirmTessmoorIdUrl);
    con->SetSendData(RequestRegisteredConfirm{"", true});
    const auto answer = co_await CallServer<ResponseRegisteredConfirm>(con, Dimmed());
    // Only a clear "not registered" opens the login. A failed call and an existing link both end
    // here, but only the link gets a message from this routine.
    m_NextRoutine = answer && !answer->isRegistered ? ERoutine::TessmoorIdModalShow : ERoutine::Finish;
    if (!answer || !answer->isRegistered) co_return;
    Dialogs().accountMessageModal()->SetMessage("連携済み");
    ModalManager::Instance()->ShowOverlaid(*Dialogs().accountMessageModal()->modalObject());
    co_await Dialogs().accountMessageModal()->Closed();
  }
  void Next() override { SetNextRoutine(m_NextRoutine); }
};

// Kept apart from the waiting, so that a failed login can return to TessmoorIdModalIdling without
// showing the dialog anew.
struct LinkAppAndTessmoorId::TessmoorIdModalShow : RoutineBase {
  void StartDerived() override { Dialogs().tessmoorIdModal()->Show(); }
  void Next() override { SetNextRoutine(ERoutine::TessmoorIdModalIdling); }
};

struct LinkAppAndTessmoorId::TessmoorIdModalIdling : RoutineBase {
  // Must be cleared before the wait: after a failed login it still holds Ok, which would send the
  // same input again at once.
  void StartDerived() override { Dialogs().tessmoorIdModal()->pushedBtn = LoginDialog::Btn::None; }
  Task<> UpdateDerived() override {
    co_await While([] { return Dialogs().tessmoorIdModal()->pushedBtn == LoginDialog::Btn::None; });
  }
  void Next() override {
    const bool ok = Dialogs().tessmoorIdModal()->pushedBtn == LoginDialog::Btn::Ok;
    SetNextRoutine(ok ? ERoutine::LoginTessmoorId : ERoutine::Finish);
  }
};

struct LinkAppAndTessmoorId::LoginTessmoorId : RoutineBase {
  ERoutine m_NextRoutine = ERoutine::None;

  void StartDerived() override {
    m_NextRoutine = ERoutine::None;
    // Stays off while the login runs; after a failure the callback in TellError turns the buttons
    // on again.
    Dialogs().tessmoorIdModal()->SetEnableButtonAll(false);
  }
  Task<> UpdateDerived() override {
    TessmoorIdServerConnection& service = Dialogs().tessmoorIdServerConnection();
    // Forgets the answer and the member of an earlier attempt, so that neither can be taken for
    // this one's.
    service.Init();
    co_await UnderOverlay(
        service.Request(Data::Url::Account::LoginTessmoorIdUrl, Data::Url::Account::GetMemberTessmoorIdUrl,
                        Dialogs().tessmoorIdModal()->email(), Dialogs().tessmoorIdModal()->password(), TellError),
        Dimmed());
    const bool isMember = service.statusCode() == TessmoorIdServerConnection::StatusCode::Success;
    // Request has already called TellError by now, so the message is up. The routine waits for it
    // to close before the dialog takes input again.
    if (!isMember) co_await Dialogs().accountMessageModal()->Closed();
    m_NextRoutine = isMember ? ERoutine::LinkTessmoorId : ERoutine::TessmoorIdModalIdling;
  }
  void Next() override { SetNextRoutine(m_NextRoutine); }

  static void TellError(TessmoorIdServerConnection::StatusCode, const std::string& error) {
    // The buttons come back through the message's callback rather than right away.
    Dialogs().accountMessageModal()->SetMessage(error, [] { Dialogs().tessmoorIdModal()->SetEnableButtonAll(true); });
    ModalManager::Instance()->ShowOverlaid(*Dialogs().accountMessageModal()->modalObject());
  }
};

struct LinkAppAndTessmoorId::LinkTessmoorId : RoutineBase {
  void StartDerived() override { Dialogs().tessmoorIdModal()->SetEnableButtonAll(false); }
  Task<> UpdateDerived() override {
    // On every way out: their buttons are off, so nobody else could close them.
    const Guard close([switchModal = Ref<AccountDialog>(Dialogs().tessmoorIdSwitchModal()),
                       login = Ref<AccountDialog>(Dialogs().tessmoorIdModal())] {
      // This can also run while the scene is being torn down, when the manager or either dialog
      // may be gone; hence the three checks.
      if (!ModalManager::Instance()) return;
      if (switchModal) switchModal->Hide();
      if (login) login->Hide();
    });
    // Link gets the overlay by reference, because it has to take it away for its question and put
    // a new one up afterwards.
    Overlay overlay = co_await Overlay::Show(Dimmed());
    const bool isLinked = co_await Link(Dialogs().tessmoorIdServerConnection().tessmoorId, overlay);
    // Covers all results of Link. After a refused switch the overlay is hidden already, and this
    // is a second Hide.
    co_await overlay.Hide();
    if (!isLinked) co_return;
    Dialogs().accountMessageModal()->Setup(
        "データ連携完了",
        "テスムーアIDと連携が完了しました\n\nテスムーアIDとパスワードを入力することで\n"
        "いつでもデータを引継ぐことができます");
    co_await ModalManager::Instance()->ShowNext(Dialogs().accountMessageModal()->modalObject());
  }
  void Next() override { SetNextRoutine(ERoutine::Finish); }

  /// False when the player doesn't want to, or when a call failed.
  static Task<bool> Link(std::string tessmoorId, Overlay& overlay) {
    AppServerTessmoorIdConnection server;
    co_await server.RegisteredConfirm(tessmoorId);
    const auto& confirm = server.responseRegisteredConfirm();
    // A success without its record counts as a failure too, since the next step reads the record.
    if (server.responseStatus() != ResponseStatus::SUCCESS || !confirm) co_return false;
    // The member already has a game account: the player sees its name and date and decides whether
    // to go on.
    if (confirm->isRegistered) {
      co_await overlay.Hide();
      Dialogs().tessmoorIdSwitchModal()->Setup(confirm->registeredUserName, confirm->registeredDate);
      co_await ModalManager::Instance()->ShowNext(Dialogs().tessmoorIdSwitchModal()->modalObject());
      using Btn = TessmoorIdSwitchModal::Btn;
      co_await While([] { return Dialogs().tessmoorIdSwitchModal()->selectedBtn == Btn::None; });
      if (Dialogs().tessmoorIdSwitchModal()->selectedBtn == Btn::Cancel) {
        Dialogs().tessmoorIdModal()->SetEnableButtonAll(true);
        co_return false;
      }
      // Goes into the caller's variable, so that the caller's Hide takes away this overlay and not
      // the earlier one.
      overlay = co_await Overlay::Show(Dimmed());
    }
    co_await server.AddTessmoorId(tessmoorId);
    if (server.responseStatus() != ResponseStatus::SUCCESS) co_return false;
    // Runs after the link is made and returns no result, so a failed reload doesn't turn the link
    // into a failure.
    if (TransitionSceneManager::Instance()->NowScene() == SCENE::Mission) co_await ReloadMissions();
    co_return true;
  }

  /// There is a mission for the link.
  static Task<> ReloadMissions() {
    const Ref<Mission::MissionManager> screen = Mission::MissionManager::Instance();
    if (!screen || !co_await Mission::MissionDataManager::GetData::WWW()) co_return;
    // Asked a second time because the screen can disappear while the mission data is being
    // fetched.
    if (screen) co_await Ended(screen->Start(screen->UpdateItem()));
  }
};

struct LinkAppAndTessmoorId::Finish : RoutineBase {
  void Next() override { SetNextState(EState::NoProcess); }
};

LinkAppAndTessmoorId::LinkAppAndTessmoorId() {
  // Same routines in the same order as in ROUTINE_ENUM in the header; keep the two lists alike.
  SetRoutines<RegistrdConfirm, TessmoorIdModalShow, TessmoorIdModalIdling, LoginTessmoorId, LinkTessmoorId, Finish>();
}

}  // namespace Tessmoor::Rix::Account
