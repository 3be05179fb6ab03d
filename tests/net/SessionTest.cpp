// The client's life with the server, over real HTTP: the account, the login, versions and what the player is told.
#include "base/Hash.h"
#include "engine/draw/Texture.h"
#include "net/AppServerTessmoorIdConnection.h"
#include "net/Client.h"
#include "net/Liberation.h"
#include "net/Url.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix {
namespace {

using LocalServer::Fault;

// Each test puts the client into a known state, arranges one fault or change in the local server,
// sends a call and steps frames until it settles. What happened is then read from three places:
// the paths that the server saw, the handlers noted by the calls, and the error dialog. The order
// matters: faults are set before the call that should meet them, and `LogIn` comes before them
// because it makes requests of its own. A test uses `Run` when the call can end by itself, and
// `Start` with `StepUntil` when it must act in between.
class SessionTest : public ClientTest {
 protected:
  /// Signed up, with the server's versions known; "someone" has just logged in as a member.
  void LogIn() {
    // On a fresh folder this one call brings sign-up, login and registration with it. A failing
    // ASSERT leaves just this helper, so the test goes on after it.
    ASSERT_TRUE(Run(HttpManager::Instance()->VersionCheck()));
    ASSERT_TRUE(AuthManager::Instance()->IsLogin());
    server.Change([](LocalServer::State& state) { state.memberLogins["someone"] = {state.Now()}; });
    // Drops the requests made above, so that `Paths()` and the indexes into `Seen()` begin with
    // the test's own calls.
    server.ForgetSeen();
  }
  /// A call with a record and a login, that notes which handlers run.
  std::shared_ptr<Connection> MakeCall(std::string url = Data::Url::Account::AddTessmoorIdUrl) {
    auto con = Connection::Make(url);
    con->SetSendData(Account::RequestAddTessmoorId{"someone"});
    con->SetSuccessHandler([this](ResponseStatus, const HttpRequest*) { handlers += "success "; });
    con->SetErrorHandler([this](ResponseStatus status, const HttpRequest*) {
      // The number and a space are appended, so an error followed by a good retry reads "80003
      // success ".
      handlers += std::to_string(static_cast<int>(status)) + " ";
    });
    return con;
  }
  // Shared by all calls of a test, in the order in which their handlers run. `MakeCall` doesn't
  // empty it, so a test that compares anew clears it first.
  std::string handlers;
};

TEST_F(SessionTest, TheFirstCallSignsUpLogsInAndRegistersAndALaterStartOnlyLogsIn) {
  EXPECT_EQ(AppManager::Instance()->ResourceVersion(), "0.0.0");
  EXPECT_TRUE(AppManager::Instance()->IsNullTMember());
  ASSERT_TRUE(Run(HttpManager::Instance()->VersionCheck()));
  // `Paths()` puts a space after each path, hence the one at the end. One call from the caller's
  // view became four requests in this order.
  EXPECT_EQ(Paths(), "signup login account/register account/versionCheck ");
  const std::string uuid = AuthManager::Instance()->UUID();
  EXPECT_EQ(server.Seen()[0].Header("X-UUID"), uuid);
  EXPECT_EQ(server.Seen()[0].Header("X-PASSWORD").size(), 64u);
  EXPECT_EQ(AppManager::Instance()->TMember->uuid, uuid);
  EXPECT_EQ(AppManager::Instance()->ResourceVersion(), "1.0.0");

  server.ForgetSeen();
  // The world is built anew, but the folder and the server stay, so the stored account is found
  // again and no sign-up is sent. The login isn't carried over and has to be made again.
  StartClient();
  ASSERT_TRUE(Run(AppManager::GetData::WWW()));
  EXPECT_EQ(Paths(), "login player/get_data ");
  EXPECT_EQ(AuthManager::Instance()->UUID(), uuid);
  EXPECT_TRUE(AppManager::Instance()->Player);
}

TEST_F(SessionTest, TwoFirstCallsAtOnceMakeOneAccount) {
  // Started without waiting, so that the second call begins while the first is still on its way to
  // an account.
  screen->Start(HttpManager::Instance()->SyncServerTime());
  ASSERT_TRUE(Run(HttpManager::Instance()->SyncServerTime()));
  // `Run` waited for the second call alone; the first may still be open and could add to the
  // paths.
  EXPECT_TRUE(StepUntil([&] { return !HttpManager::Instance()->IsConnection(); }));
  const std::string paths = Paths();
  // The first and the last find agree when the word occurs once, but also when it is absent. The
  // login check below rules out the latter, as a new folder has no account to log in with.
  EXPECT_EQ(paths.find("signup"), paths.rfind("signup"));
  EXPECT_EQ(AuthManager::Instance()->IsLogin(), true);
}

TEST_F(SessionTest, NoCallGoesOutBeforeTheNewAccountIsRegistered) {
  // Holds the registration open, so that there is a time when the client counts as logged in but
  // isn't registered yet. The wait for `IsLogin` below stops in that gap, and the call made there
  // must still queue behind the registration.
  server.Break({Fault::Slow, 100, "account/register"});
  screen->Start(AuthManager::Instance()->Login(false));
  ASSERT_TRUE(StepUntil([] { return AuthManager::Instance()->IsLogin(); }));
  ASSERT_TRUE(Run(HttpManager::Instance()->WWW(MakeCall())));
  EXPECT_EQ(Paths(), "signup login account/register account/addTessmoorId ");
}

TEST_F(SessionTest, AFailedRegistrationGoesOnWithTheSameAccountAndAFailedSignUpWithANewOne) {
  server.Break({Fault::HttpStatus, 404, "signup"});
  auto con = MakeCall();
  // Started rather than run, because the dialog has to be closed before the test waits for the
  // handler.
  screen->Start(HttpManager::Instance()->WWW(con));
  ASSERT_TRUE(StepUntil([&] { return Modal().IsShow(); }));
  const std::string first = server.Seen()[0].Header("X-UUID");
  CloseError();
  ASSERT_TRUE(StepUntil([&] { return handlers == "81001 "; }));
  EXPECT_EQ(Paths(), "signup ");

  server.Break({Fault::AppStatus, 80001, "account/register"});
  // The task ends normally although the registration failed; the failure shows in `IsLogin`, not
  // in the result of `Run`.
  ASSERT_TRUE(Run(AuthManager::Instance()->Login(false)));
  EXPECT_FALSE(AuthManager::Instance()->IsLogin());
  // Nothing was forgotten since the failed sign-up at index 0, so index 1 is the new one.
  const std::string second = server.Seen()[1].Header("X-UUID");
  EXPECT_NE(second, first);
  server.ForgetSeen();
  ASSERT_TRUE(Run(AuthManager::Instance()->Login(false)));
  // No sign-up this time: the server had accepted the account before its registration failed, so
  // login and registration are repeated under the same id.
  EXPECT_EQ(Paths(), "login account/register ");
  EXPECT_EQ(AuthManager::Instance()->UUID(), second);
}

TEST_F(SessionTest, ASignUpThatEndsWithItsScreenLeavesTheWayFree) {
  screen->Start(AuthManager::Instance()->Login(false));
  // No frame has been stepped yet: `Start` runs the task up to its first wait, which is enough to
  // raise the flag.
  EXPECT_TRUE(AuthManager::Instance()->RuntimeSignup());
  screen->StopAll();
  // A stopped task doesn't reach its normal end, so the flag has to fall when the task is taken
  // down.
  EXPECT_FALSE(AuthManager::Instance()->RuntimeSignup());
  EXPECT_TRUE(Run(AuthManager::Instance()->Login(false)));
  EXPECT_TRUE(AuthManager::Instance()->IsLogin());
}

TEST_F(SessionTest, ASuccessfulAnswerSetsTheTokenTheClockAndTheOpenedFeatures) {
  LogIn();
  server.Change([](LocalServer::State& state) {
    state.time = 1'600'000'000;
    for (auto& [uuid, account] : state.accounts) account.liberation = 1;
  });
  ASSERT_TRUE(Run(HttpManager::Instance()->SyncServerTime()));
  // The clock reads the server's time plus 32400 seconds, so a comparison with the bare server
  // time would be off by that much.
  EXPECT_EQ(UnixTime::NowServerUnixTime(), 1'600'000'000 + 32400);
  EXPECT_TRUE(Data::Liberation::IsDone(Data::LiberationType::Clan));
  ASSERT_TRUE(Run(Data::Liberation::Done(Data::LiberationType::ClanAnimation)));
  EXPECT_TRUE(Data::Liberation::IsDone(Data::LiberationType::ClanAnimation));

  server.Break({Fault::NoToken});
  ASSERT_TRUE(Run(HttpManager::Instance()->SyncServerTime()));
  // A successful answer without a token empties the stored one instead of leaving the old one in
  // place. The following call therefore logs in first.
  EXPECT_EQ(HttpManager::Instance()->Token(), "");
  server.ForgetSeen();
  ASSERT_TRUE(Run(HttpManager::Instance()->SyncServerTime()));
  EXPECT_EQ(Paths(), "login account/syncServerTime ");
}

TEST_F(SessionTest, AnExpiredLoginIsRenewedAndTheCallIsSentAgain) {
  LogIn();
  // Clears the tokens on the server's side alone. The client still believes in its login, so it
  // learns of the expiry from the refused call.
  server.Change([](LocalServer::State& state) {
    for (auto& [uuid, account] : state.accounts) account.token.clear();
  });
  ASSERT_TRUE(Run(HttpManager::Instance()->WWW(MakeCall())));
  EXPECT_EQ(Paths(), "account/addTessmoorId login account/addTessmoorId ");
  EXPECT_EQ(handlers, "success ");
  const auto seen = server.Seen();
  // Index 1 is the login between the two. The second sending counts as a new request and gets a
  // new id with the same data, unlike the retry after a dropped connection, which keeps its id.
  EXPECT_NE(seen[0].Header("X-REQUEST-ID"), seen[2].Header("X-REQUEST-ID"));
  EXPECT_EQ(seen[0].data, seen[2].data);
}

TEST_F(SessionTest, ADroppedConnectionIsTriedFourTimesUnderOneRequestId) {
  LogIn();
  // Four drops, limited to this path so that the logins between the tries get through. A fifth try
  // would succeed and note "success ", so the 81002 below shows that the client stops at four.
  server.Break({Fault::Drop, 0, "account/addTessmoorId", 4});
  ASSERT_TRUE(Run(HttpManager::Instance()->WWW(MakeCall())));
  const auto seen = server.Seen();
  EXPECT_EQ(
      Paths(),
      "account/addTessmoorId login account/addTessmoorId login account/addTessmoorId login account/addTessmoorId ");
  // The same id on the first and the last try marks them as one request sent repeatedly.
  EXPECT_EQ(seen.front().Header("X-REQUEST-ID"), seen.back().Header("X-REQUEST-ID"));
  EXPECT_EQ(handlers, "81002 ");
  EXPECT_TRUE(Modal().IsShow());
  // The result is a sum of button bits: 1 is the first button alone.
  EXPECT_EQ(ErrorButtons(), 1);
}

TEST_F(SessionTest, EveryFailingAnswerIsToldAndEndsTheCall) {
  constexpr char kUnread[] = "通信エラーが発生しました\n\n<size=14>[C:UN00000]</size>";
  struct Case {
    Fault fault;
    std::string handlers;  // the caller's own that ran
    // `shown` is compared with a bool, so it is 0 or 1. `buttons` is the pattern from
    // `ErrorButtons()`, where bit 4 stands for the third child of the row.
    int shown, buttons;
    std::string text;
    bool login;  // still logged in
  } cases[] = {
      {{Fault::WrongHash}, "80002 ", 1, 1, kUnread, true},
      {{Fault::AppStatus, 80001}, "", 1, 1, "だめでした{0}\n\n<size=14>[C:80001]</size>", true},
      {{Fault::HttpStatus, 426}, "", 1, 4, "アプリバージョンが更新されました\nストアから更新してください", true},
      {{Fault::HttpStatus, 427}, "", 1, 1, "データが更新されました\nタイトルに戻ります", true},
      {{Fault::HttpStatus, 503},
       "",
       1,
       1,
       "現在メンテナンス中です。\nメンテナンス終了まで、\n今しばらくお待ちください。",
       true},
      {{Fault::AppStatus, 99999}, "", 1, 1, "だめでした{{0}}\n\n<size=14>[C:99999]</size>", true},
      {{Fault::AppStatus, 99990}, "", 1, 1, "別端末でデータ引継ぎが行われたため\nタイトルに戻ります", true},
      {{Fault::UnuseModal, 100003}, "100003 ", 0, 0, "", true},
  };
  for (const Case& c : cases) {
    // Names the failing row by one number. The factor is larger than any value in the table, so
    // kind and value don't run into each other.
    SCOPED_TRACE(c.fault.kind * 1000000 + c.fault.value);
    // Repeated for each row, since the fault names no path and would otherwise strike a login or
    // version request instead of the call under test.
    LogIn();
    // Empties the dialog of the row before. The last row expects no text and no buttons, which
    // leftovers would spoil.
    Modal().Setup();
    CloseError();
    handlers.clear();
    server.Break(c.fault);
    // The call ends here while its dialog may still be open; these errors don't make the caller
    // wait for the player.
    ASSERT_TRUE(Run(HttpManager::Instance()->WWW(MakeCall())));
    EXPECT_EQ(handlers, c.handlers);
    EXPECT_EQ(Modal().IsShow(), c.shown);
    EXPECT_EQ(ErrorButtons(), c.buttons);
    EXPECT_EQ(ErrorText(), c.text);
    EXPECT_EQ(AuthManager::Instance()->IsLogin(), c.login);
    EXPECT_FALSE(HttpManager::Instance()->IsConnection());
  }
}

TEST_F(SessionTest, AfterAGeneralErrorTheCallerWaitsForTheDialogAndARetryCanSaveTheCall) {
  LogIn();
  server.Break({Fault::AppStatus, 80003});
  auto con = MakeCall();
  const TaskHandle call = screen->Start(HttpManager::Instance()->WWW(con));
  ASSERT_TRUE(StepUntil([&] { return Modal().IsShow(); }));
  EXPECT_EQ(ErrorText(), "だめでした{0}\n\n<size=14>[C:80003]</size>");
  // 3 is 1 + 2: the first button and the one that sends the call again.
  EXPECT_EQ(ErrorButtons(), 3);
  EXPECT_EQ(ErrorButton(16).text(), "戻る");
  // The caller would have ended within these frames if it didn't wait for the player's choice.
  for (int i = 0; i < 10; ++i) world->Step(0.01);
  EXPECT_TRUE(call.IsRunning());
  // The fault was good for one answer, so the repeated call succeeds. Both outcomes reach the
  // handlers of the same connection, first the error and then the success.
  ErrorButton(2).button()->Click();
  EXPECT_TRUE(StepUntil([&] { return call.IsDone(); }));
  EXPECT_EQ(handlers, "80003 success ");
}

TEST_F(SessionTest, ARetryDoesNotCallBackIntoAScreenThatHasGone) {
  LogIn();
  server.Break({Fault::AppStatus, 80003});
  auto con = MakeCall();
  screen->Start(HttpManager::Instance()->WWW(con));
  ASSERT_TRUE(StepUntil([&] { return Modal().IsShow(); }));
  ErrorButton(2).button()->Click();
  // After the click and before the answer, so the retry is under way when the tasks of its screen
  // end.
  screen->StopAll();
  // The handlers can't tell when the retry is through, as they must stay silent. The test holds
  // the connection itself and reads its status instead.
  EXPECT_TRUE(StepUntil([&] { return con->GetResponseStatus() == ResponseStatus::SUCCESS; }));
  EXPECT_EQ(handlers, "80003 ");
}

TEST_F(SessionTest, AnErrorThatTheCallerDealsWithLeavesTheDialogToTheOthers) {
  LogIn();
  server.Break({Fault::AppStatus, 80003});
  // `Run` would step until its time is up, because this call doesn't end while the dialog waits.
  const TaskHandle call = screen->Start(HttpManager::Instance()->WWW(MakeCall()));
  ASSERT_TRUE(StepUntil([&] { return Modal().IsShow(); }));
  const std::string text = ErrorText();
  server.Break({Fault::UnuseModal, 100003, "account/addTessmoorId"});
  ASSERT_TRUE(Run(HttpManager::Instance()->WWW(MakeCall())));
  // The second call failed and ended without touching the dialog, which still belongs to the
  // first.
  EXPECT_EQ(ErrorText(), text);
  EXPECT_EQ(ErrorButtons(), 3);

  server.ForgetSeen();
  // The retry meets an error that its caller handles. That ends the waiting call too, without a
  // new dialog.
  server.Break({Fault::UnuseModal, 100004, "account/addTessmoorId"});
  ErrorButton(2).button()->Click();
  EXPECT_TRUE(StepUntil([&] { return call.IsDone(); }));
  EXPECT_EQ(Paths(), "account/addTessmoorId ") << "only the one that waited";
  EXPECT_EQ(handlers, "80003 100003 100004 ");
}

TEST_F(SessionTest, ARetrySendsOnlyWhatStillWaits) {
  LogIn();
  server.Break({Fault::HttpStatus, 427, "account/addTessmoorId"});
  ASSERT_TRUE(Run(HttpManager::Instance()->WWW(MakeCall())));
  server.Break({Fault::AppStatus, 80003, "account/addTessmoorId"});
  const TaskHandle call = screen->Start(HttpManager::Instance()->WWW(MakeCall()));
  // Waiting for `IsShow` wouldn't do: the dialog of the 427 above is still open with button
  // pattern 1. Pattern 3 shows that the second error has taken it over.
  ASSERT_TRUE(StepUntil([&] { return ErrorButtons() == 3; }));
  server.ForgetSeen();
  ErrorButton(2).button()->Click();
  EXPECT_TRUE(StepUntil([&] { return call.IsDone() && !HttpManager::Instance()->IsConnection(); }));
  // The call that ended with 427 isn't sent again; it would add a second account/addTessmoorId
  // here.
  EXPECT_EQ(Paths(), "login account/addTessmoorId ");
}

TEST_F(SessionTest, CallsThatFindTheLoginExpiredShareANewOne) {
  LogIn();
  for (int round = 0; round < 5; ++round) {
    server.Change([](LocalServer::State& state) {
      for (auto& [uuid, account] : state.accounts) account.token.clear();
    });
    handlers.clear();
    // All six start before a frame is stepped, so they share the token that the server no longer
    // knows.
    for (int i = 0; i < 6; ++i) screen->Start(HttpManager::Instance()->WWW(MakeCall()));
    ASSERT_TRUE(StepUntil([&] { return !HttpManager::Instance()->IsConnection(); }));
    EXPECT_EQ(handlers, "success success success success success success ");
    // The requests aren't forgotten between rounds, so the count grows by one per round: after the
    // third round it is 3, not 18.
    EXPECT_EQ(std::ranges::count(server.Seen(), "login", &LocalServer::Call::path), round + 1);
  }
}

TEST_F(SessionTest, ALoginThatEndsWithItsScreenIsDoneByTheNextThatWaits) {
  LogIn();
  AuthManager::Instance()->SetIsLogin(false);
  screen->Start(AuthManager::Instance()->Login(false));
  // A component of its own, because `StopAll` on the first screen ends all tasks started there.
  // The call here waits for a login that then vanishes and has to make one itself.
  Screen& other = Node::Make("Other").Add<Screen>();
  other.Start(HttpManager::Instance()->WWW(MakeCall()));
  screen->StopAll();
  EXPECT_TRUE(StepUntil([&] { return handlers == "success "; }));
}

TEST_F(SessionTest, ADamagedAnswerGivesNoneAndChangesNothing) {
  LogIn();
  ASSERT_TRUE(Run(AppManager::GetData::WWW()));
  const std::string uuid = AppManager::Instance()->TMember->uuid;
  server.Break({Fault::DamagedBody, 0, "player/get_data"});
  ASSERT_TRUE(Run(AppManager::GetData::WWW()));
  EXPECT_EQ(AppManager::Instance()->TMember->uuid, uuid);

  std::string log;
  // `log` is a parameter, not a capture: a coroutine reaches captures through the lambda object,
  // whereas its parameters are kept in its own frame.
  auto fetch = [](std::string& log) -> Task<> {
    auto con = Connection::Make(Data::Url::User::GetDataUrl, Connection::MethodType::Get);
    auto answer = co_await HttpManager::Instance()->Fetch<Data::GetData::Response>(con);
    log += answer ? answer->tMember->uuid : "none ";
  };
  // Set again, since the fault before was used up by the call above. It strikes the first `fetch`;
  // the second gets a good answer, which gives "none " followed by the id.
  server.Break({Fault::DamagedBody, 0, "player/get_data"});
  ASSERT_TRUE(Run(fetch(log)));
  EXPECT_THAT(ErrorText(), testing::HasSubstr("通信エラーが発生しました"));
  ASSERT_TRUE(Run(fetch(log)));
  EXPECT_EQ(log, "none " + uuid);

  AppServerTessmoorIdConnection link;
  server.Break({Fault::DamagedBody});
  ASSERT_TRUE(Run(link.RegisteredConfirm("someone")));
  // The status tells of the transport and the server, not of the body. A caller has to check the
  // answer for null even after SUCCESS.
  EXPECT_EQ(link.responseStatus(), ResponseStatus::SUCCESS);
  EXPECT_FALSE(link.responseRegisteredConfirm());
  ASSERT_TRUE(Run(link.AddTessmoorId("someone")));
  ASSERT_TRUE(Run(link.RegisteredConfirm("someone")));
  EXPECT_TRUE(link.responseRegisteredConfirm()->isRegistered);
}

TEST_F(SessionTest, ASlowAnswerIsGivenUpAndAClosedServerIsToldOnce) {
  LogIn();
  // The scale is shared by all calls and stays for the rest of this test; the fixture's destructor
  // sets it back to 1.
  Http::SetTimeoutScale(0.05);  // a POST gives up after 1.5 s
  server.Break({Fault::Slow, 2000, "account/addTessmoorId"});
  ASSERT_TRUE(Run(HttpManager::Instance()->WWW(MakeCall())));
  EXPECT_EQ(handlers, "success ") << "the second try";
  server.Pause();
  handlers.clear();
  ASSERT_TRUE(Run(HttpManager::Instance()->WWW(MakeCall())));
  EXPECT_EQ(handlers, "81001 ") << "the login before the second try got no answer";
  EXPECT_FALSE(AuthManager::Instance()->IsLogin());
  server.GoOn();
  ASSERT_TRUE(Run(HttpManager::Instance()->WWW(MakeCall())));
  // `handlers` wasn't cleared after the pause, so the earlier error stands before the success.
  EXPECT_EQ(handlers, "81001 success ");
}

TEST_F(SessionTest, WithoutANetworkOrWhileSendingIsOffNothingIsSentAndNoHandlerRuns) {
  Http::SetReachable(false);
  ASSERT_TRUE(Run(HttpManager::Instance()->WWW(MakeCall())));
  EXPECT_THAT(ErrorText(), testing::HasSubstr("[C:N100000]"));
  EXPECT_TRUE(Modal().IsShow());
  // Closed so that the check after the next call speaks of that call alone: with sending disabled,
  // no dialog may open.
  CloseError();
  Http::SetReachable(true);
  HttpManager::Instance()->DisableSend(true);
  ASSERT_TRUE(Run(HttpManager::Instance()->WWW(MakeCall())));
  EXPECT_FALSE(Modal().IsShow());
  // One comparison for both: no request, not even a sign-up, and no handler.
  EXPECT_EQ(Paths() + handlers, "");
}

TEST_F(SessionTest, AFinishedWarBattleIsNotOfferedAgain) {
  LogIn();
  SaveDataManager& store = *SaveDataManager::Instance();
  store.BinaryCacheSave(SaveKeys::KEY_BINARY_CACHE_BATTLE_APP_VERSION, "1.0.0");
  store.BinaryCacheSave(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA, std::vector<uint8_t>{1, 2});
  server.Break({Fault::AppStatus, 150003});
  screen->Start(HttpManager::Instance()->WWW(MakeCall()));
  ASSERT_TRUE(StepUntil([&] { return Modal().IsShow(); }));
  // The stored battle is already gone when the dialog appears, so it doesn't depend on the
  // player's click.
  EXPECT_FALSE(store.ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_APP_VERSION));
  EXPECT_FALSE(store.ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA));
}

TEST_F(SessionTest, AHandoverClearsThePlayersDataButNeitherTheTermsNorTheAccount) {
  LogIn();
  SaveDataManager& store = *SaveDataManager::Instance();
  store.BinarySave("SOMETHING", 1);
  store.BinarySave("list", 1, "Assets");
  store.TmpSave("key", 1);
  server.Break({Fault::AppStatus, 99990});
  ASSERT_TRUE(Run(HttpManager::Instance()->WWW(MakeCall())));
  EXPECT_FALSE(store.ExistBinary("SOMETHING") || store.IsTmpSave("key"));
  // The call doesn't wait for this folder to be cleared, so the entry may outlive it by some
  // frames.
  EXPECT_TRUE(StepUntil([&] { return !store.ExistBinary("list", "Assets"); }));
  EXPECT_TRUE(store.BinaryLoad<bool>(SaveKeys::KEY_POLICY_DATA));
  const std::string uuid = AuthManager::Instance()->UUID();
  // A restart makes the id come from storage, which shows that the handover left it there and not
  // just in memory.
  StartClient();
  EXPECT_EQ(AuthManager::Instance()->UUID(), uuid);
}

TEST_F(SessionTest, NewVersionsMakeStoredListsVoidAndUnnamedOnesChangeNothing) {
  LogIn();
  AppManager& app = *AppManager::Instance();
  SaveDataManager& store = *SaveDataManager::Instance();
  // Also deletes the update mark, so that finding it later means that a version change has set it.
  auto storeLists = [&] {
    store.BinarySave(SaveKeys::KEY_BINARY_ASSET_VERSION_DATA, 1, "Assets");
    store.BinarySave(SaveKeys::KEY_BINARY_DB_VERSION_DATA, 1, "AppMasterData");
    store.BinaryDelete(SaveKeys::KEY_BINARY_UPDATE_DB);
  };
  auto lists = [&] {
    return std::array{store.ExistBinary(SaveKeys::KEY_BINARY_ASSET_VERSION_DATA, "Assets"),
                      store.ExistBinary(SaveKeys::KEY_BINARY_DB_VERSION_DATA, "AppMasterData"),
                      store.ExistBinary(SaveKeys::KEY_BINARY_UPDATE_DB)};
  };
  storeLists();
  ASSERT_TRUE(Run(HttpManager::Instance()->VersionCheck()));
  // The server named the versions already known, so the lists stay and no update is marked.
  EXPECT_EQ(lists(), (std::array{true, true, false}));
  server.Change([](LocalServer::State& state) { state.resourceVersion = state.dbVersion = ""; });
  ASSERT_TRUE(Run(HttpManager::Instance()->VersionCheck()));
  EXPECT_EQ(app.ResourceVersion() + " " + app.DbVersion(), "1.0.0 1");
  // A version that is far too long, one with path parts and one outside ASCII. The version becomes
  // part of the asset URL, where "1.0/../9" would lead to another folder. All three are passed
  // over like an empty one.
  for (const std::string& version : {std::string(9000, '1'), std::string("1.0/../9"), std::string("版")}) {
    server.Change([&](LocalServer::State& state) { state.resourceVersion = state.dbVersion = version; });
    ASSERT_TRUE(Run(HttpManager::Instance()->VersionCheck()));
    EXPECT_EQ(app.ResourceVersion() + " " + app.DbVersion(), "1.0.0 1");
  }
  // The next call that needs present data learns of the new ones by its error.
  server.Change([](LocalServer::State& state) { state.resourceVersion = "1.1.0", state.dbVersion = "2"; });
  ASSERT_TRUE(Run(AppManager::GetData::WWW()));
  EXPECT_EQ(app.ResourceVersion() + " " + app.DbVersion(), "1.1.0 2");
  EXPECT_EQ(lists(), (std::array{false, false, true}));
  StartClient();
  EXPECT_EQ(AppManager::Instance()->ResourceVersion(), "1.1.0");
  // Writes past the checks that an answer goes through, so the check at the start has to catch it.
  SaveDataManager::Instance()->Save(AppManager::KEY_MY_RESOURCE_VERSION, std::string(9000, '1'));
  StartClient();
  EXPECT_EQ(AppManager::Instance()->ResourceVersion(), "0.0.0") << "what an earlier program has taken doesn't stay";
}

TEST_F(SessionTest, TheAssetListIsPlainAndCallsBackOnceWhateverComes) {
  // No call has brought a version yet, so the list is asked for under the initial 0.0.0.
  const std::string path = "assets/android/0.0.0/downloadList.dat";
  std::string log;
  auto get = [&] {
    return Run(
        HttpManager::Instance()->GetAssetBundleList([&](std::vector<AssetBundleData> list, ResponseStatus status) {
          log += std::to_string(list.size()) + ":" + std::to_string(static_cast<int>(status)) + " ";
        }));
  };
  ASSERT_TRUE(get());
  server.AddFile(path, "damaged");
  ASSERT_TRUE(get());
  server.AddFile(path, Pack(std::vector<AssetBundleData>{{"character/1", 7, 100, {"a", "b"}}}));
  ASSERT_TRUE(get());
  server.Pause();
  ASSERT_TRUE(get());
  // One entry per request, in order: no file, unreadable file, a list of one, and a paused server.
  // A failure gives an empty list with its status, so the callback runs once in all four cases.
  EXPECT_EQ(log, "0:80000 0:80000 1:10000 0:81002 ");
}

TEST_F(SessionTest, APictureIsFetchedOnceAWeek) {
  const std::string picture = *Hash::FromHex(
      "89504e470d0a1a0a0000000d4948445200000002000000010806000000f4227f8a0000000e49444154789c63f8cfc0f01f84"
      "0111f703fde3c5f5ef0000000049454e44ae426082");
  std::string log;
  auto get = [&](const std::string& path, bool useCache) {
    // Notes the width of a picture, or "-" when there is none.
    auto note = [&](std::shared_ptr<Texture> image) { log += image ? std::to_string(image->Width()) : "-"; };
    ASSERT_TRUE(Run(HttpManager::Instance()->GetImage(path, note, useCache)));
  };
  get("ad/1.png", true);
  server.AddFile("images/ad/1.png", "no picture");
  get("ad/1.png", true);
  server.AddFile("images/ad/1.png", picture);
  get("ad/1.png", true);
  server.ForgetSeen();
  get("ad/1.png", true);
  EXPECT_EQ(Paths(), "");
  // Moves the device's clock just past a week, so the stored picture is too old. The request after
  // that is sent although the picture is fresh again, because it declines the cache.
  UnixTime::SetDeviceTime(UnixTime::NowDeviceTime() + UnixTime::Week + 10);
  get("ad/1.png", true);
  get("ad/1.png", false);
  // Back to the real clock before the checks, as the set time isn't part of the fixture.
  UnixTime::SetDeviceTime(std::nullopt);
  EXPECT_EQ(Paths(), "images/ad/1.png images/ad/1.png ");
  // Two dashes for the missing and the unreadable file, then the width 2 four times. Failures
  // aren't kept, or the third request wouldn't have found the picture.
  EXPECT_EQ(log, "--2222");
}

TEST_F(SessionTest, ComingBackFromTheBackgroundSetsTheClockAnew) {
  LogIn();
  HttpManager::Instance()->OnPause(true);
  HttpManager::Instance()->OnPause(false);
  // Nothing hands back a task to wait for, so the test watches the server. `LogIn` beforehand
  // keeps sign-up and login out of the paths.
  ASSERT_TRUE(StepUntil([&] { return Paths() == "account/syncServerTime "; }));
}

}  // namespace
}  // namespace Tessmoor::Rix
