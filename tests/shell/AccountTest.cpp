// The account ID: its service, the link with the game, and the way of the data to another device.
#include "shell/account/AccountManager.h"

#include "base/DateTime.h"
#include "base/Record.h"
#include "engine/Http.h"
#include "engine/Log.h"
#include "engine/platform/Device.h"
#include "net/Url.h"
#include "shell/MenuFixture.h"
#include "shell/account/HandoverManager.h"

namespace Tessmoor::Rix {
namespace {

using Account::AccountManager;
using LocalServer::Fault;
using StatusCode = TessmoorIdServerConnection::StatusCode;

// Tests built on this work from two sides: Type(), Press() and Shown() act on the dialogs of the
// one AccountManager, while GamePaths() and LinkOf() read what the local server was asked and what
// it now holds. Login() goes straight to the account ID service without a dialog, which is how a
// test learns the member ID it needs for its set-up.
class AccountTest : public MenuFixture {
 protected:
  void SetUp() override {
    MenuFixture::SetUp();
    Open("Contact");  // a screen without a part in all this
    // Requests made while the menu and the screen opened must not show up in GamePaths() or in the
    // checks on Seen().
    server.ForgetSeen();
  }
  static AccountManager& Link() { return *AccountManager::Instance(); }
  static TessmoorIdServerConnection& Service() { return Link().tessmoorIdServerConnection(); }
  // Runs the request to its end and joins what the callback reports as "status text;". An empty
  // result therefore means that no error was told, and a second report would show as a second
  // entry. The callback writes to a member, not to a local of this method.
  std::string Login(const std::string& email, const std::string& password) {
    errors.clear();
    EXPECT_TRUE(
        Run(Service().Request(Data::Url::Account::LoginTessmoorIdUrl, Data::Url::Account::GetMemberTessmoorIdUrl, email,
                              password, [this](StatusCode status, const std::string& error) {
                                errors += std::to_string(static_cast<int>(status)) + " " + error + ";";
                              })));
    return errors;
  }
  static void Type(const Node& dialog, const std::string& email, const std::string& password) {
    dialog.Find<InputField>("Contents/Email/InputField")->SetText(email);
    dialog.Find<InputField>("Contents/Password/InputField")->SetText(password);
  }
  /// Until the dialog is there to be used.
  bool Shown(const Account::AccountDialog& dialog) {
    // A dialog that exists may still be moving, so its state has to be Showed and the menu has to
    // be ready as well before a button is pressed.
    const bool shown = Until(
        [&] { return dialog.modalObject()->state() == UI::ModalObject::State::Showed && MenuFixture::IsReady(); });
    Step(2);
    return shown;
  }
  // Holds only when the whole modal stack is empty, so it can't be used to wait for a message that
  // lies on top of a login dialog that stays open.
  bool Gone() {
    return Until([] { return ModalManager::Instance()->StackModalCount() == 0 && MenuFixture::IsReady(); });
  }
  void Press(const Account::AccountDialog& dialog, const std::string& button) { Push(*dialog.modalObject(), button); }
  // Errors and successes come in the same message modal, so a test must first wait with Shown()
  // and then tell them apart by this text.
  static std::string Message() {
    return Link().accountMessageModal()->modalObject()->contents()->GetBelow<Text>()->GetText();
  }
  std::string GamePaths() {
    std::string paths;
    // "account/" has 8 characters, so "account/addTessmoorId" becomes "addTessmoorId ". Calls with
    // other paths add nothing, and each kept name ends with a space, which the expected strings
    // must have too.
    for (const auto& call : server.Seen()) paths += call.path.starts_with("account/") ? call.path.substr(8) + " " : "";
    return paths;
  }
  /// Another player, whose account may be linked.
  void AddPlayer(const std::string& tessmoorId) {
    server.Change([&](LocalServer::State& state) {
      auto& other = state.accounts["other"];
      other.login = {"other", ""};
      other.registered = true;
      other.tessmoorId = tessmoorId;
      other.player.user_name = "カエデ";
      other.player.lv = 57;
      other.player.m_chara_id = 1000;
      // The two dates differ in form on purpose of the checks: this one is expected on the switch
      // dialog just as it stands, while last_login has dashes here and is expected with slashes on
      // the handover dialog.
      other.linkedAt = "2018/05/01 12:34:56";
      other.player.last_login = "2018-06-02 08:00:00";
    });
  }
  // An empty result means that the account has no link.
  std::string LinkOf(const std::string& uuid) {
    std::string id;
    server.Change([&](LocalServer::State& state) { id = state.accounts[uuid].tessmoorId; });
    return id;
  }
  std::string errors;
};

TEST_F(AccountTest, TheServiceGivesAMemberOrTellsOneError) {
  EXPECT_EQ(Login("yukino@example.com", "password"), "");
  // Copied now, so that the check after the failed login can show that the earlier member ID is
  // still in place.
  const std::string member = Service().tessmoorId;
  EXPECT_THAT(member, testing::StartsWith("member-"));

  // No member is asked for after a failed login.
  server.ForgetSeen();
  // Throws away what was logged so far, so that the next look at the log covers the failed login
  // alone.
  Log::Taken();
  EXPECT_EQ(Login("yukino@example.com", "wr\"o\\ng"), "401 メールアドレスまたはパスワードが違います;");
  // A second request would be the one for the member. This also has to hold before the first entry
  // is read.
  ASSERT_EQ(server.Seen().size(), 1u);
  EXPECT_EQ(server.Seen()[0].data, R"({"email":"yukino@example.com","password":"wr\"o\\ng"})");
  // "ng" is the end of the password after the backslash, so it would be found in the raw and in
  // the escaped form alike. The check is wide: a log line with "ng" in some other word would fail
  // it too.
  EXPECT_THAT(Log::Taken(), testing::Not(testing::HasSubstr("ng")));
  EXPECT_EQ(Service().tessmoorId, member);

  // The paused server never answers, so the request has to run into its timeout; at this scale a
  // wait of 10 seconds would take 0.2. The scale outlives this request and must be set back to 1.
  // The check in between is an EXPECT, so a mismatch doesn't skip that.
  Http::SetTimeoutScale(0.02);
  server.Pause();
  EXPECT_EQ(Login("yukino@example.com", "password"), "999 サーバーに接続できません;");
  server.GoOn();
  Http::SetTimeoutScale(1);
}

TEST_F(AccountTest, ANewAccountIdIsLinkedAfterAWrongPassword) {
  AccountManager::StartLinkTessmoorId();
  auto& login = *Link().tessmoorIdModal();
  ASSERT_TRUE(Shown(login));
  Shot("link_login");
  Type(login.GetNode(), "yukino@example.com", "wrong");
  Press(login, "OkButton");
  ASSERT_TRUE(Shown(*Link().accountMessageModal()));
  Shot("link_error");
  EXPECT_EQ(Message(), "メールアドレスまたはパスワードが違います");
  // The login dialog stays open beneath the error, so the player can try again without starting
  // over.
  EXPECT_TRUE(login.IsShow());
  Press(*Link().accountMessageModal(), "OkButton");
  // Gives the message time to go. Gone() would not do, because the login dialog is still on the
  // stack.
  Step(30);

  Type(login.GetNode(), "yukino@example.com", "password");
  Press(login, "OkButton");
  ASSERT_TRUE(Shown(*Link().accountMessageModal()));
  Shot("link_done");
  EXPECT_THAT(Message(), testing::StartsWith("テスムーアIDと連携が完了しました"));
  EXPECT_FALSE(login.IsShow());
  Press(*Link().accountMessageModal(), "OkButton");
  ASSERT_TRUE(Gone());
  // addTessmoorId stands here once and last, so the attempt with the wrong password linked
  // nothing.
  EXPECT_EQ(GamePaths(), "registeredConfirmTessmoorId registeredConfirmTessmoorId addTessmoorId ");
  EXPECT_EQ(LinkOf(AuthManager::Instance()->UUID()), Service().tessmoorId);

  // From now on it only says so.
  AccountManager::StartLinkTessmoorId();
  ASSERT_TRUE(Shown(*Link().accountMessageModal()));
  EXPECT_EQ(Message(), "連携済み");
  Press(*Link().accountMessageModal(), "OkButton");
  ASSERT_TRUE(Gone());
  // Leaves time for a login dialog that might still follow the message; without it the next check
  // could pass too early.
  Step(10);
  EXPECT_FALSE(login.IsShow());
}

TEST_F(AccountTest, ALinkWithAnotherGameAccountMovesOnlyWhenThePlayerWantsIt) {
  // The dialogs will log in with the same address, so this gives the member ID that the other
  // player must already hold for the conflict to arise.
  ASSERT_EQ(Login("yukino@example.com", "password"), "");
  const std::string member = Service().tessmoorId;
  AddPlayer(member);
  // The order matters: cancelling leaves the other player's link in place, so the second round
  // meets the same conflict. After "OkButton" the link has moved and there would be nothing left
  // to ask.
  for (const char* answer : {"CancelButton", "OkButton"}) {
    SCOPED_TRACE(answer);
    AccountManager::StartLinkTessmoorId();
    ASSERT_TRUE(Shown(*Link().tessmoorIdModal()));
    Type(Link().tessmoorIdModal()->GetNode(), "yukino@example.com", "password");
    Press(*Link().tessmoorIdModal(), "OkButton");
    ASSERT_TRUE(Shown(*Link().tessmoorIdSwitchModal()));
    Shot("link_switch");
    EXPECT_EQ(TextAt("UserData/UserName"), "カエデ");
    EXPECT_EQ(TextAt("UserData/Date"), "2018/05/01 12:34:56");
    Press(*Link().tessmoorIdSwitchModal(), answer);
    // The answer is a plain character pointer, so one side is made a std::string to compare the
    // text and not the addresses. Only the agreed move ends with a message; after a cancel the
    // stack has to empty by itself.
    if (answer == std::string("OkButton")) {
      ASSERT_TRUE(Shown(*Link().accountMessageModal()));
      Press(*Link().accountMessageModal(), "OkButton");
    }
    ASSERT_TRUE(Gone());
    Step(10);
    EXPECT_EQ(LinkOf("other"), answer == std::string("OkButton") ? "" : member);
  }
  const std::string own = AuthManager::Instance()->UUID();
  EXPECT_EQ(LinkOf(own), member);
  // The time of the link is written when the link moves, so only its form can be checked, not a
  // fixed value.
  server.Change([&](LocalServer::State& state) {
    EXPECT_TRUE(DateTime::Parse(state.accounts.at(own).linkedAt)) << state.accounts.at(own).linkedAt;
  });
}

TEST_F(AccountTest, AFailedLinkLeavesNoDialogThatCannotBeClosed) {
  AccountManager::StartLinkTessmoorId();
  ASSERT_TRUE(Shown(*Link().tessmoorIdModal()));
  Type(Link().tessmoorIdModal()->GetNode(), "yukino@example.com", "password");
  server.Break({Fault::UnuseModal, 100003, "account/addTessmoorId"});
  Press(*Link().tessmoorIdModal(), "OkButton");
  // Waits for the failing request itself, so that the empty stack checked next is the state after
  // the failure and not a moment before the request went out. The space at the end comes from
  // GamePaths().
  ASSERT_TRUE(Until([this] { return GamePaths().ends_with("addTessmoorId "); }));
  ASSERT_TRUE(Gone());
}

// The icon may arrive after its dialog is shown, so callers poll this with WaitFor(). It is a free
// function because HandoverTest and NewDeviceTest, which both need it, have no fixture of this
// file in common.
bool HasUnitIcon() {
  const Image& icon = *Hand::At("UserDataNode").FindDeep("UnitListNodeUnitIconImage")->Get<Image>();
  return icon.IsEnabled() && icon.HasSprite();
}

class HandoverTest : public AccountTest {
 protected:
  void SetUp() override {
    AccountTest::SetUp();
    OpenTitle();
  }
  void OpenTitle() {
    // The login has to come first, since it fills in the member ID that AddPlayer() links to the
    // other player.
    ASSERT_EQ(Login("yukino@example.com", "password"), "");
    AddPlayer(Service().tessmoorId);
    // A bare node stands for the title, so the handover runs here without the title scene being
    // opened.
    Node& title = Node::Make("TitleManager");
    manager = Create("Title/HandoverManager", &title).Get<Handover::HandoverManager>();
    manager->Init(title);
    server.ForgetSeen();
  }
  // Waits for the dialog by itself, so it can be called again after an error message has been
  // closed. A failed ASSERT in here ends only this helper; the test goes on with its next line.
  void TypeLogin(const std::string& password) {
    ASSERT_TRUE(Shown(*manager->handoverModal()));
    Type(manager->handoverModal()->GetNode(), "yukino@example.com", password);
    Press(*manager->handoverModal(), "OkButton");
  }
  /// As far as the login.
  void Begin() {
    manager->StartHandover();
    ASSERT_TRUE(Shown(*manager->handoverNoticeModal()));
    Shot("handover_notice");
    Press(*manager->handoverNoticeModal(), "OkButton");
    ASSERT_TRUE(Shown(*manager->handoverModal()));
  }
  /// What of the player's data is on the device.
  static std::string Kept() {
    // The words are added in a fixed order and compared as a whole, so a test sees both what is
    // missing and what shouldn't be there. For example, binary data and a temporary value alone
    // give "binary temporary ".
    SaveDataManager& store = *SaveDataManager::Instance();
    std::string kept;
    if (store.ExistBinary("SOME_DATA")) kept += "binary ";
    if (store.ExistBinaryCache("SOME_CACHE")) kept += "cache ";
    if (store.IsTmpSave("SOME_VALUE")) kept += "temporary ";
    if (store.BinaryLoad<bool>(SaveKeys::KEY_POLICY_DATA)) kept += "policy ";
    return kept;
  }
  Handover::HandoverManager* manager = nullptr;
};

TEST_F(HandoverTest, TheLinkedDataComesAndTheOldDataGoes) {
  SaveDataManager& store = *SaveDataManager::Instance();
  store.BinarySave("SOME_DATA", 1);
  store.BinaryCacheSave("SOME_CACHE", 1);
  store.TmpSave("SOME_VALUE", 1);
  // Taken before the handover to show at the end that the device keeps its own UUID and that the
  // other player's data has come to that account.
  const std::string uuid = AuthManager::Instance()->UUID();

  Begin();
  TypeLogin("wrong");
  ASSERT_TRUE(Shown(*Link().accountMessageModal()));
  EXPECT_TRUE(manager->handoverModal()->IsShow());
  Press(*Link().accountMessageModal(), "OkButton");
  Step(30);
  Shot("handover_login");
  TypeLogin("password");
  ASSERT_TRUE(Shown(*manager->handoverConfirmModal()));
  WaitFor("the icon", HasUnitIcon);
  Shot("handover_confirm");
  EXPECT_EQ(TextAt("Player/PlayerNameText"), "カエデ");
  EXPECT_EQ(TextAt("Player/PlayerLvText"), "57");
  EXPECT_EQ(TextAt("LastLogin/LastLoginText"), "2018/06/02 08:00:00");
  // Up to the confirmation nothing on the device may be touched, as the player can still turn
  // back.
  EXPECT_EQ(Kept(), "binary cache temporary ");

  Press(*manager->handoverConfirmModal(), "OkButton");
  ASSERT_TRUE(Shown(*Link().accountMessageModal()));
  EXPECT_EQ(Message(), "引継ぎに成功しました\nアプリを再起動します");
  // The old data is gone before the message is answered, and the policy entry, which wasn't there
  // before, has been written.
  EXPECT_EQ(Kept(), "policy ");
  // Two logins were tried but versionCheck stands here once, so a wrong password leads to no call
  // to the game.
  EXPECT_EQ(GamePaths(), "versionCheck handoverConfirm handover ");
  Press(*Link().accountMessageModal(), "OkButton");
  ASSERT_TRUE(Until([] { return Stack().NowScene() == SCENE::Logo; }));
  EXPECT_EQ(AuthManager::Instance()->UUID(), uuid);
  server.Change([&](LocalServer::State& state) { EXPECT_EQ(state.accounts.at(uuid).player.user_name, "カエデ"); });
}

TEST_F(HandoverTest, EachWayOutLeavesTheDataAlone) {
  SaveDataManager::Instance()->BinarySave("SOME_DATA", 1);
  // Empty strings steer the loop: no failing path means that no fault is set, no calls mean that
  // the login is cancelled, and no message means that none is waited for.
  struct Case {
    const char *name, *failing, *message, *calls;
  };
  for (const Case& c :
       {Case{"cancelled login", "", "", ""},
        {"cancelled at the end", "", "", "versionCheck handoverConfirm "},
        {"nothing is linked", "account/handoverConfirm", "エラーが発生しました", "versionCheck handoverConfirm "},
        {"the move failed", "account/handover", "引継ぎに失敗しました", "versionCheck handoverConfirm handover "}}) {
    SCOPED_TRACE(c.name);
    server.ForgetSeen();
    if (*c.failing) server.Break({Fault::UnuseModal, 100003, c.failing});
    Begin();
    if (!*c.calls) {
      Press(*manager->handoverModal(), "CancelButton");
    } else {
      TypeLogin("password");
      if (c.failing != std::string("account/handoverConfirm")) {
        ASSERT_TRUE(Shown(*manager->handoverConfirmModal()));
        // Only two cases get here. The one that cancels at the end has no failing path and presses
        // "CancelButton"; the one with "account/handover" must press "OkButton" to reach its
        // failing call.
        Press(*manager->handoverConfirmModal(), *c.failing ? "OkButton" : "CancelButton");
      }
    }
    if (*c.message) {
      ASSERT_TRUE(Shown(*Link().accountMessageModal()));
      EXPECT_EQ(Message(), c.message);
      Press(*Link().accountMessageModal(), "OkButton");
    }
    ASSERT_TRUE(Gone());
    // A late request would show up in these steps, before the calls are compared.
    Step(10);
    EXPECT_EQ(GamePaths(), c.calls);
    EXPECT_EQ(Kept(), "binary ");
  }
}

/// By the player's fingers, on the real screens.
class LinkTest : public GameTest {
 protected:
  void LogIn() {
    for (const auto& [field, text] : {std::pair("Email", "yukino@example.com"), {"Password", "password"}}) {
      Tap(std::string(field) + "/InputBtn");
      // Clears what an earlier attempt left in the field. The address has 18 characters, so 20
      // presses are enough; a longer text would need more.
      for (int i = 0; i < 20; ++i) Key("Backspace");
      Type(text);
    }
    TapText("OK");
  }
  static const std::string& Password() { return AccountManager::Instance()->tessmoorIdModal()->password(); }
};

TEST_F(LinkTest, TheMissionsLearnOfALinkWhenTheyAreOnTop) {
  Start("new", "Mission");
  Tap("Tabs/AchievementTab");
  Settle();
  // Finds the mission by its text, then climbs from parent to parent until one of them has the
  // wanted button. It searches anew on each call, so a list that was rebuilt after the link gives
  // its present row and not an old node.
  const auto button = [](const char* name) -> Node& {
    for (const Text* text : At("MissionObject").GetAllBelow<Text>(true)) {
      if (text->GetText() != "テスムーアIDと連携しよう") continue;
      for (const Node* row = &text->GetNode(); row; row = row->Parent()) {
        if (Node* found = row->Find(std::string("Button/") + name)) return *found;
      }
    }
    throw std::runtime_error("there is no such mission");
  };
  EXPECT_FALSE(button("ReceiveButton").IsActive());
  Tap(button("ChallengeButton"));
  LogIn();
  WaitText("連携が完了しました");
  // Checked while the message is still open, so the mission must have changed without waiting for
  // it to be closed.
  EXPECT_TRUE(button("ReceiveButton").IsActive());
  EXPECT_EQ(Password(), "");
}

TEST_F(LinkTest, WhoHasNoAccountIdIsToldHowToGetOne) {
  Start("veteran", "Other");
  TapText("データ連携");
  TapText("テスムーアIDをお持ちでない方");
  const auto opened = Device::TakeOpened();
  ASSERT_EQ(opened.size(), 1);
  for (const std::string& address : {opened[0], std::string(Data::Url::Twitter::OfficialUrl)}) {
    HttpRequest page(address);
    // The request is passed as a parameter and not captured: a coroutine copies its parameters
    // into its own frame, while captures stay in the lambda object.
    Run([](HttpRequest* request) -> Task<> { co_await request->Send(); }(&page));
    EXPECT_EQ(page.Status(), 200) << address;
    EXPECT_THAT(*page.Header("Content-Type"), testing::StartsWith("text/html")) << "a browser would save it";
    // The page has to name the address ending and the password that LogIn() types right after
    // this.
    EXPECT_THAT(page.Bytes(),
                testing::AllOf(testing::HasSubstr("「@example.com」"), testing::HasSubstr("「password」")));
  }
  LogIn();
  WaitText("連携が完了しました");
}

TEST_F(LinkTest, EveryWayOutClosesTheDialogAndEmptiesThePassword) {
  Start("veteran", "Other");
  TapText("データ連携");
  Tap("Password/InputBtn");
  Type("secret");
  TapText("キャンセル");
  Settle();
  EXPECT_EQ(Password(), "");

  TapText("データ連携");
  WaitNode("Email/InputBtn");
  // Set once the login dialog is there, so the damaged answer meets the check that follows the
  // login. This time the way out leads over the title, not over the cancel button.
  Break("damaged@account/registeredConfirmTessmoorId");
  LogIn();
  AnswerError("タイトルへ");
  WaitScene("Title");
  EXPECT_EQ(ModalManager::Instance()->StackModalCount(), 0);
  EXPECT_FALSE(IsSeen("Email/InputBtn"));
  EXPECT_EQ(Password(), "");
}

/// The game has never been started here, and the player's data is linked to the account ID.
class NewDeviceTest : public LinkTest {
 protected:
  NewDeviceTest() {
    Install("new", "Title");
    WaitScene("Title");
    auto& service = AccountManager::Instance()->tessmoorIdServerConnection();
    // Logs in without a dialog to learn the member ID. Run() has to finish before the other
    // account is given that ID below.
    Run(service.Request(Data::Url::Account::LoginTessmoorIdUrl, Data::Url::Account::GetMemberTessmoorIdUrl,
                        "yukino@example.com", "password", [](StatusCode, const std::string&) {}));
    server.Change([&](LocalServer::State& state) {
      auto& other = state.accounts["other"];
      other.login = {"other", ""};
      other.registered = true;
      other.tessmoorId = service.tessmoorId;
      other.player.user_name = "カエデ";
      other.player.m_chara_id = 1000;
    });
  }
  void Begin() {
    TapText("引継ぎ");
    TapText("OK");
    LogIn();
  }
  void Finish() {
    TapText("OK");
    WaitText("引継ぎに成功しました");
    // The device must have an account by now, or value() throws. The handover has to carry exactly
    // this uuid and password, as the data is to land on this account.
    const auto device = AuthManager::Instance()->MyAuthData().value();
    const auto sent = LastSent<Account::RequestHandover>("account/handover");
    EXPECT_EQ(sent.uuid + sent.pw, device.uuid + device.pw);
    TapText("OK");
    WaitScene("Title");
    server.Change(
        [&](LocalServer::State& state) { EXPECT_EQ(state.accounts.at(device.uuid).player.user_name, "カエデ"); });
  }
};

TEST_F(NewDeviceTest, TheDataComesToAnAccountThatIsMadeForIt) {
  // Three attempts follow: a refused signup ends with a message and stays on the title, a signup
  // with a broken hash goes back to the title, and the third succeeds, so neither failure may
  // leave anything that blocks the next try.
  Refuse("signup");
  Begin();
  AnswerError("閉じる");
  WaitText("ゲームにログインできませんでした");
  TapText("OK");
  Break("hash@signup");
  Begin();
  AnswerError("タイトルへ");
  WaitScene("Title");

  Begin();
  WaitFor("the icon", HasUnitIcon);
  Settle();
  Shot("handover_new_device");
  Finish();
}

TEST_F(NewDeviceTest, NoPictureStopsIt) {
  Break("http:404@assets/android/1.0.0/downloadList.dat", -1);
  Begin();
  WaitText("カエデ");
  // An error over the missing picture could come after the name is shown, so the checks that
  // nothing is there wait a little first.
  Wait(2);
  EXPECT_FALSE(HasError());
  EXPECT_FALSE(HasUnitIcon());
  Finish();
}

}  // namespace
}  // namespace Tessmoor::Rix
