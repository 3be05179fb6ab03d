// The logo and the title: the permission, the picture, the maintenance check, the terms and the support dialog.
#include "engine/anim/Animator.h"
#include "engine/platform/Permissions.h"
#include "engine/ui/ScrollView.h"
#include "shell/Road.h"
#include "shell/title/LogoController.h"
#include "shell/title/MaintenanceModal.h"
#include "shell/title/PolicyModalObject.h"
#include "shell/title/TitleManager.h"

namespace Tessmoor::Rix {
namespace {

using LocalServer::Fault;

// Starts at the logo or the title. The permissions are set through static calls and outlive a
// test, so they are reset when it ends.
class TitleTest : public RoadTest {
 protected:
  ~TitleTest() override { Permissions::Reset(); }
  /// To where a tap leads into the game.
  void OpenTitle() {
    Begin("Title");
    // Before the picture is enabled, a tap would merely skip the intro.
    ASSERT_TRUE(Until([] {
      const Node* touch = Node::FindInWorld("TouchImage");
      return touch && touch->Get<Image>()->IsEnabled();
    }));
    // From here on Calls() lists only what the tap itself has sent.
    server.ForgetSeen();
  }
  void TapTitle() { Tap("TouchButton"); }
};

TEST_F(TitleTest, NobodyPassesTheLogoWithoutThePermission) {
  const std::string name = LogoController::kStoragePermission;
  Permissions::Set(name, false, Permissions::Answer::Refused);
  Begin("Logo");
  const std::string why = "ゲームプレイ前に許可をお願いします";
  ASSERT_TRUE(Comes(why));
  Dialog(why)->Hide();  // without its button
  Wait(0.2);
  ASSERT_TRUE(Comes(why));
  Press(why, "OK");
  Wait(0.3);
  ASSERT_TRUE(Comes(why)) << "refused";
  // The player is asked once more and refuses for good. Only the next OK leads to the settings, so
  // this answer takes two presses.
  Permissions::Set(name, false, Permissions::Answer::NeverAskAgain);
  Press(why, "OK");
  Wait(0.5);
  ASSERT_TRUE(Comes(why));
  Press(why, "OK");  // now it leads to the settings
  Wait(0.2);
  ASSERT_TRUE(Comes(why)) << "nothing was changed there";
  // Grants the permission as if it were switched on in the settings, the one way that is left to
  // the title.
  Permissions::SetAfterSettings(name, true);
  Press(why, "OK");
  EXPECT_TRUE(Reaches("Title"));
}

TEST_F(TitleTest, ATapDuringTheIntroSkipsItAndDoesNoMore) {
  Begin("Title");
  // The node may not exist while the scene is still opening, so it is looked up anew each time and
  // may be null.
  const auto animator = [] {
    Node* node = Node::FindInWorld("TitleAnimation");
    return node ? node->Get<Animator>() : nullptr;
  };
  ASSERT_TRUE(Until([&] { return animator() && animator()->State() == "TitleAnimation"; }));
  EXPECT_FALSE(Node::FindInWorld("FooterMenu")->Get<Canvas>()->IsEnabled());
  TapTitle();
  Wait(0.1);
  EXPECT_EQ(animator()->State(), "TitleAnimation_loop");
  EXPECT_TRUE(Node::FindInWorld("FooterMenu")->Get<Canvas>()->IsEnabled());
  // The intro has been skipped, but the title doesn't take a tap yet. This one must not send a
  // request.
  TapTitle();
  Wait(0.5);
  EXPECT_EQ(Calls(), "") << "it can't be tapped yet";
}

TEST_F(TitleTest, AMaintenanceEndsTheTapWithItsNotice) {
  OpenTitle();
  // Static, because the handler captures nothing. Changing the list later changes the answer
  // without adding the handler again.
  static std::vector<Data::MMaintenance> announced;
  announced = {{"", "", "今夜は点検です"}, {"", "", "明日も点検です"}};
  server.Add("maintenance", LocalServer::Access::Anyone,
             [](LocalServer::Call&) { return LocalServer::Answer::Of(Data::Maintenance::Response{announced}); });
  TapTitle();
  ASSERT_TRUE(Comes("今夜は点検です"));
  Press("今夜は点検です", "閉じる");
  // The service itself now fails with 503. The player must still see a notice and not the general
  // error dialog.
  server.Break({Fault::HttpStatus, 503, "maintenance"});
  Wait(0.5);
  TapTitle();
  ASSERT_TRUE(Comes("終了まで、今しばらくお待ちください。")) << "from the host, while the service is down";
  EXPECT_FALSE(LoadingManager::Instance()->GetErrorModal()->IsShow());
  Press("今しばらく", "閉じる");
  Wait(1);
  EXPECT_TRUE(IsAt("Title"));
  EXPECT_EQ(Dialog("利用規約"), nullptr);
  announced.clear();
  TapTitle();
  EXPECT_TRUE(Comes("利用規約")) << "each tap asks again";
}

TEST_F(TitleTest, AFailedCheckLetsNobodyThroughOnceItsDialogIsClosed) {
  OpenTitle();
  Refuse("maintenance");
  TapTitle();
  AnswerError("閉じる");
  Wait(2);
  EXPECT_TRUE(IsAt("Title"));
  // The check is the only request: closing the error neither repeats it nor goes on to the terms.
  EXPECT_EQ(Calls(), "maintenance ");
}

TEST_F(TitleTest, OnlyTermsThatWereReadCanBeAccepted) {
  OpenTitle();
  // Terms that arrive damaged must not be put up for acceptance, so the error stands in place of
  // their dialog.
  server.Break({Fault::DamagedBody, 0, "master/getAgreementText"});
  TapTitle();
  CommonErrorModal& error = *LoadingManager::Instance()->GetErrorModal();
  ASSERT_TRUE(Until([&] { return error.IsShow(); }));
  EXPECT_FALSE(ModalManager::Instance()->IsShowPolicyModal());
  error.Hide();
  Wait(1);

  TapTitle();
  ASSERT_TRUE(Comes("第1条"));
  Wait(1);
  Back();
  Wait(0.5);
  EXPECT_EQ(Dialog("第1条"), nullptr);
  EXPECT_FALSE(IsAgreed()) << "closed without its button";
  TapTitle();
  ASSERT_TRUE(Comes("第1条"));
  // Set on purpose, so that accepting the terms can be seen to clear it.
  SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_BINARY_FROM_TITLE_FLG, true);
  Press("第1条", "OK");
  EXPECT_FALSE(IsAgreed()) << "not before it is gone";
  Wait(0.3);
  EXPECT_TRUE(IsAgreed());
  EXPECT_FALSE(SaveDataManager::Instance()->BinaryLoad<bool>(SaveKeys::KEY_BINARY_FROM_TITLE_FLG));
  EXPECT_TRUE(Until([&] { return IsAt("Download"); }));
}

// Shows the terms for reading only. The button closes them and runs the callback at once, without
// waiting for the dialog to fade, and nothing is recorded as accepted.
TEST_F(TitleTest, ATextToReadHasItsOwnButtonAndBeginsAtTheTop) {
  OpenTitle();
  PolicyModalObject& policy = *ModalManager::Instance()->PolicyModal();
  ScrollView& scroll = *policy.GetNode().GetBelow<ScrollView>(true);
  int closed = 0;
  for (int i = 1; i <= 2; ++i) {
    policy.ShowConfirm(PolicyModalObject::PolicyType::AgreementService, false, [&] { ++closed; });
    ASSERT_TRUE(Comes("第1条"));
    Wait(0.1);
    EXPECT_FLOAT_EQ(scroll.GetPosition().y, 1);
    // Position 1 is the top and 0 the bottom. The first round leaves the text at the bottom, so
    // the second one proves that opening goes back to the top.
    scroll.SetVertical(0);
    Press("第1条", "閉じる");
    EXPECT_EQ(closed, i) << "at once";
    Wait(0.3);
  }
  EXPECT_FALSE(IsAgreed());
}

TEST_F(TitleTest, TheRepairsKeepWhatThePlayerHasAccepted) {
  OpenTitle();
  SaveDataManager& store = *SaveDataManager::Instance();
  const std::vector<int32_t> seen{7, 9};
  // One value that the repair must keep and one that it must delete; without the second, a repair
  // that did nothing would pass.
  store.BinarySave(SaveKeys::KEY_BINARY_CACHE_INTERMISSION, seen);
  store.BinarySave("Something", true);
  Tap("FooterMenu/MenuButton");
  ASSERT_TRUE(Comes("サポート"));
  Press("サポート", "キャッシュデータ削除");
  ASSERT_TRUE(Comes("キャッシュデータを削除します"));
  // The confirmation takes the place of the support buttons, and cancelling brings them back.
  EXPECT_FALSE(IsSeen("MenuButtons/InfoButton"));
  Press("キャッシュデータを削除します", "キャンセル");
  Wait(0.5);
  EXPECT_TRUE(IsSeen("MenuButtons/InfoButton"));
  Press("サポート", "キャッシュデータ削除");
  ASSERT_TRUE(Comes("キャッシュデータを削除します"));
  Press("キャッシュデータを削除します", "OK");
  ASSERT_TRUE(Comes("キャッシュデータを削除しました"));
  EXPECT_FALSE(IsAgreed()) << "it never was";
  EXPECT_FALSE(store.ExistBinary("Something"));
  EXPECT_EQ(store.BinaryLoad<std::vector<int32_t>>(SaveKeys::KEY_BINARY_CACHE_INTERMISSION), seen);

  // Accepted only now, after the first repair, so that the second one has something to keep.
  store.BinarySave(SaveKeys::KEY_POLICY_DATA, true);
  Press("キャッシュデータを削除しました", "閉じる");
  Wait(0.3);
  TitleManager::Instance()->ShowAssetDeleteConfModal();
  ASSERT_TRUE(Comes("DLデータを削除します"));
  Press("DLデータを削除します", "OK");
  ASSERT_TRUE(Comes("DLデータを削除しました"));
  EXPECT_TRUE(IsAgreed());
}

// Goes to the contact screen and back. The title must return in its loop with the footer enabled,
// not play its intro again, so that the next tap leads straight to the terms.
TEST_F(TitleTest, AScreenAboveLeavesTheTitleAsItWas) {
  OpenTitle();
  Tap("FooterMenu/MenuButton");
  ASSERT_TRUE(Comes("サポート"));
  Press("サポート", "お問い合わせ");
  ASSERT_TRUE(Reaches("Contact"));
  EXPECT_TRUE(SaveDataManager::Instance()->BinaryLoad<bool>(SaveKeys::KEY_BINARY_FROM_TITLE_FLG));
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  scenes.Start(scenes.PopTransition());
  ASSERT_TRUE(Reaches("Title"));
  EXPECT_EQ(Node::FindInWorld("TitleAnimation")->Get<Animator>()->State(), "TitleAnimation_loop");
  EXPECT_TRUE(Node::FindInWorld("FooterMenu")->Get<Canvas>()->IsEnabled());
  TapTitle();
  EXPECT_TRUE(Comes("第1条"));
}

}  // namespace
}  // namespace Tessmoor::Rix
