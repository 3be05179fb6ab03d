// A damaged device, a failing server, no network: the player keeps the account, is told, and has a way on.
#include <filesystem>

#include "Game.h"
#include "engine/Files.h"
#include "engine/Preferences.h"
#include "engine/drive/Sight.h"
#include "engine/platform/Network.h"
#include "localserver/Server.h"
#include "net/AppManager.h"
#include "net/AuthManager.h"
#include "storage/GameSettingManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {
namespace {

namespace fs = std::filesystem;
using LocalServer::Answer;
using LocalServer::Call;
using testing::HasSubstr;
using testing::Not;

class TroubleTest : public GameTest {
 protected:
  // The server name and the pretended network are set through static functions, so they would
  // reach the next test. gtest destroys the fixture after every test, also a failed one, so no
  // test has to put them back itself.
  ~TroubleTest() override {
    Network::SetServer("localhost");
    Network::Pretend(std::nullopt);
  }
  static std::string Own(const char* file) { return Files::GetFolders().own + "/" + file; }
  // Keeps the first 60 bytes, so that what is left breaks off in the middle. The file must be
  // longer than that, or nothing changes.
  static void CutShort(const std::string& path) { Files::Write(path, Files::Read(path).substr(0, 60)); }
  // Counts from the A of AUTH_DATA, which must be in the file. Any character but '0' becomes '0'
  // and '0' becomes '1', so the text is always different while its length stays. With 3 the H is
  // hit and the key reads AUT0_DATA; with 150 the place lies far behind the key.
  static void ChangeADigit(size_t at) {
    std::string text = Files::Read(Own("preferences.json"));
    char& digit = text.at(text.find("AUTH_DATA") + at);
    digit = digit == '0' ? '1' : '0';
    Files::Write(Own("preferences.json"), text);
  }
  void TouchTitle() {
    WaitScene("Title");
    Wait(4);  // its picture has come in
    Tap("TouchButton");
  }
  void ToTitle() {
    AnswerError("タイトルへ");
    WaitScene("Title");
    EXPECT_FALSE(HasError());
  }
};

TEST_F(TroubleTest, TheAccountOutlivesTheDamageOfEitherCopy) {
  Start("new", "Empty");
  // A copy, taken before the first damage; the restarts below must not be able to change what they
  // are measured against.
  const auto account = *AuthManager::Instance()->MyAuthData();
  ExpectLoggedError("the preferences are damaged");
  // Each is followed by one that needs the mended copy.
  const std::function<void()> damages[] = {[] { CutShort(Own("preferences.json")); },
                                           [] { CutShort(Own("account.dat")); },
                                           [] {
                                             ChangeADigit(3); /* in the key */
                                           },
                                           [] { fs::remove(Own("account.dat")); },
                                           [] { ChangeADigit(150); },
                                           [] { fs::remove(Own("preferences.json")); }};
  for (const auto& damage : damages) {
    // The loop variable is a reference into the array, so the difference of the pointers is the
    // index: 2 names the changed key.
    SCOPED_TRACE(&damage - damages);
    damage();
    Restart("Empty");
    EXPECT_TRUE(Same(AuthManager::Instance()->MyAuthData(), std::optional(account)));
  }
}

TEST_F(TroubleTest, NoAccountIsMadeOverAnUnreadableOneUntilThePlayerKnows) {
  Start("new", "Empty");
  CutShort(Own("account.dat"));
  // With the other copy cut short one line above, neither is left to mend from.
  ChangeADigit(150);
  const std::string damaged = Files::Read(Own("account.dat"));
  // Start has signed up itself; without this its call would be found by the check for "signup"
  // below.
  ForgetCalls();
  // The second run shows that being told once, and then restarting, doesn't count as consent: the
  // warning comes again and still no account is asked for.
  for (int run = 0; run < 2; ++run) {
    Restart("Title");
    TouchTitle();
    WaitText("アカウント情報を読み込めません");
    Settle();
    Shot("account-unreadable");
    ToTitle();
    EXPECT_THAT(Calls(), Not(HasSubstr("signup")));
  }
  // Now the player touches the title again in the same run, after the message, and only this makes
  // the new account. The unreadable file is kept beside it, byte for byte.
  TouchTitle();
  WaitFor("a new account", [] { return AuthManager::Instance()->IsSignup(); });
  EXPECT_EQ(Files::Read(Own("account.dat.damaged")), damaged);
}

TEST_F(TroubleTest, ARetryWhoseLoginFailsCanBeTriedAgain) {
  Start("new", "Empty");
  Restart("Title");
  Break("app:80000@firstFlow/getData");
  TouchTitle();
  WaitText("リトライ");
  // Set while the first dialog is still open, so that the login made by the retry is the one that
  // fails.
  Break("drop@login", -1);
  AnswerError("リトライ");
  // The first dialog has to close before the second opens; otherwise the player would be left with
  // the old one and its used button.
  WaitFor("the dialog to go", [] { return !HasError(); });
  WaitText("通信エラーが発生しました");
  Mend();
  AnswerError("リトライ");
  WaitScene("Home");
}

TEST_F(TroubleTest, ADownloadThatEndsWithoutSuccessLeadsToTheTitle) {
  // Eight rounds follow, four calls with two kinds of fault each. Every round ends on the title,
  // where the next one begins.
  Start("new", "Home");  // having been there is no reason to go back to it
  Open("Title");
  for (const char* path : {"login", "firstFlow/getData", "master/getMastersDataVersion", "master/downloadMasterData"}) {
    for (const auto kind : {LocalServer::Fault::Refusal, LocalServer::Fault::UnuseModal}) {
      SCOPED_TRACE(std::string(path) + " " + std::to_string(kind));
      // Without the master data the download is needed again in each round. For a folder that
      // doesn't exist remove_all does nothing.
      fs::remove_all(SaveDataManager::Instance()->GetBinaryDirPath("AppMasterData"));
      server.Break({kind, 100003, path});
      TouchTitle();
      // The comparison with a std::string compares the text; two char pointers would be compared
      // as addresses. Only the round that gets as far as the download itself has a question to
      // confirm.
      if (path == std::string("master/downloadMasterData")) TapText("OK");
      // A refusal first shows a dialog of its own, and the general error comes after it; the other
      // kind goes straight to the general error.
      if (kind == LocalServer::Fault::Refusal) AnswerError("閉じる");
      WaitText("予期せぬエラー");
      EXPECT_EQ(Top(), "Download");
      ToTitle();
    }
  }
}

TEST_F(TroubleTest, TheErrorDialogAlwaysHasAButtonAndStaysBehindTheStore) {
  Start("new", "Empty");
  Restart("Title");
  server.Add("firstFlow/getData", LocalServer::Access::AnyVersion,
             [](Call&) { return Answer::Error(80000, "謎", 96); });
  TouchTitle();
  ToTitle();
  Break("http:426@login");
  TouchTitle();
  AnswerError("ストアへ");
  // Time enough for the dialog to close if the tap on the store button did that. It has to stay,
  // since the player may come back without having updated.
  Wait(2);
  EXPECT_TRUE(HasError() && Sees("ストアへ"));
}

TEST_F(TroubleTest, AVersionCheckWithoutVersionsChangesNothing) {
  Start("new", "Empty");
  AppManager& app = *AppManager::Instance();
  const std::string before = app.ResourceVersion() + " " + app.DbVersion();
  server.Change([](LocalServer::State& state) { state.resourceVersion.clear(); });
  Open("Title");
  // Lets the run stop in a dialog soon after the login, so that the versions can be compared
  // before later steps touch them.
  Refuse("firstFlow/getData");
  TouchTitle();
  WaitText("閉じる");
  EXPECT_EQ(app.ResourceVersion() + " " + app.DbVersion(), before);
  EXPECT_TRUE(SaveDataManager::Instance()->ExistBinary(SaveKeys::KEY_BINARY_ASSET_VERSION_DATA, "Assets"));
}

TEST_F(TroubleTest, OnlyAServerElsewhereNeedsANetwork) {
  Network::Pretend(false);
  Start("new", "Empty");
  Restart("Title");
  // Only now does the missing network matter: the start and the restart above have passed with the
  // same Pretend(false), because the server was localhost.
  Network::SetServer("https://game.example/");
  TouchTitle();
  WaitText("[C:N100000]");
  ToTitle();
}

TEST_F(TroubleTest, AServerThatDoesNotAnswerIsNamedWhileThePlayerWaits) {
  Start("veteran", "Present");
  Lag(600);
  Tap("PresentNode[2]/ReceiveButton");
  // The message has to appear between 5 and 9 in waiting time: a common delay doesn't show it, a
  // long one does.
  Wait(5);
  EXPECT_FALSE(Sees("サーバーの応答を待っています"));
  Wait(4);
  EXPECT_TRUE(Sees("サーバーの応答を待っています"));
  Shot("slow-answer");
  Lag(0);
  Settle();
  EXPECT_FALSE(Sees("サーバーの応答を待っています"));
}

TEST_F(TroubleTest, ASettingIsOnTheDiskWhenTheFingerIsOff) {
  Start("new", "Setting");
  Drag("SettingBgmVolumeObject/Slider", {-80, 0});
  Step(3);
  // Drops what is held in memory, so the values read below can only come from the file.
  Preferences::Reload();  // as if the program were killed
  // The fallback 1 lies outside the expected range, so a volume that was never written fails here
  // too.
  EXPECT_THAT(Preferences::GetReal("BGM_VOLUME", 1), testing::AllOf(testing::Gt(0), testing::Lt(0.5)));
  Tap("SettingFpsObject/Low");
  Step(3);
  Preferences::Reload();
  EXPECT_EQ(Preferences::GetInt("FPS"), 30);
}

TEST_F(TroubleTest, AFullVolumeIsTurnedDownByAnyPartOfItsKnob) {
  Start("new", "Setting");
  const Rect knob = PixelsOf(At("SettingBgmVolumeObject/Slider/Handle"));
  // Takes the knob 3 pixels inside its right edge instead of at its centre.
  DragAt(Sight::ToPlace({knob.Max().x - 3, knob.Center().y}), {-100, 0});  // this half lies beyond the track's end
  EXPECT_LT(GameSettingManager::Instance()->BgmVolume(), 0.8f);
}

TEST_F(TroubleTest, FilesThatStayAreNotSaidToBeDeleted) {
  Install("new", "Title");
  SaveDataManager& store = *SaveDataManager::Instance();
  // Stands for the rest of the saved data: it must still be there when the deletion has failed.
  store.BinarySave(SaveKeys::KEY_POLICY_DATA, true);
  const std::string folder = Files::GetFolders().data + "/Assets";
  // A folder whose files nobody may delete, and one that can't be opened.
  for (const std::string& target : {std::string("/proc/self/fdinfo"), folder}) {
    // In the second round the link points to itself, so opening it fails. create_symlink throws
    // when the name is taken, hence the removal at the end of each round, which takes away the
    // link and not its target.
    fs::create_symlink(target, folder);
    TapText("サポート");
    TapText("DLデータ削除");
    TapText("OK");
    WaitText("DLデータを削除できませんでした");
    TapText("閉じる");
    EXPECT_TRUE(store.BinaryLoad<bool>(SaveKeys::KEY_POLICY_DATA));
    fs::remove(folder);
  }
}

}  // namespace
}  // namespace Tessmoor::Rix
