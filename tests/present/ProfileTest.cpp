/*
 * Checks the profile screen for the player and for others: editing name and comment, choosing the
 * display character, looking at lent units, and what happens when a call fails. ProfileTest opens
 * the screen over Home, with another player's number laid down beforehand if it is to show
 * somebody else. The tests then compare what is on the page with the requests sent to profile/set
 * and with the data that the client holds. The tests under ProfileByTaps reach the screen through
 * the game's own buttons instead.
 */
#include "app/ModalManager.h"
#include "engine/drive/Sight.h"
#include "engine/platform/Device.h"
#include "engine/ui/ScrollView.h"
#include "present/Screens.h"
#include "present/profile/ProfileDataManager.h"
#include "present/profile/ProfileHeaderObject.h"
#include "present/profile/ProfileManager.h"
#include "present/profile/ProfileTab.h"
#include "storage/SaveDataManager.h"
#include "ui/UnitDetailModal.h"

namespace Tessmoor::Rix::Profile {
namespace {

using SetPlayer = ProfileDataManager::SetPlayer;

class ProfileTest : public PresentScreens {
 protected:
  static constexpr int64_t kOther = 12345;
  /// Over another screen, as it is always opened.
  void OpenProfile(int64_t number = 0) {
    // Makes a second account with a number and a starting company, so that a lookup of kOther
    // finds somebody. It has to exist before the screen asks for it.
    server.Change([](LocalServer::State& state) {
      auto& other = state.accounts["other"];
      other.login.uuid = other.member.uuid = "other";
      other.member.id = 78;
      other.member.scramble_id = kOther;
      GiveStart(state, other, "player/company.json");
    });
    Open(SCENE::Home);
    // The screen takes the number from this temporary entry. With 0 nothing is stored and the
    // player's own profile opens.
    if (number) SaveDataManager::Instance()->TmpSave(ProfileDataManager::kTMemberIdKey, number);
    Push();
  }
  // Loads the scene on top of the present one, so that leaving it uncovers the screen below. An
  // error ends the wait as well.
  void Push() {
    header->Start(Stack().PushTransition(TransitionScene::Create("Profile", LoadMode::Additive)));
    ASSERT_TRUE(Until([] { return IsReady(SCENE::Profile) || HasError(); }));
    Step(40);
  }
  // Finds an open dialog by the start of one of its texts, or gives null. The canvas is checked
  // too, because the texts of a closed dialog may still hang below the root.
  static Node* Dialog(const std::string& name) {
    for (Text* text : ModalManager::Instance()->Root()->GetAllBelow<Text>()) {
      if (text->GetText().starts_with(name) && Canvas::Of(text->GetNode())->IsEnabled()) return &text->GetNode();
    }
    return nullptr;
  }
  /// In place of the old name or comment; a tap beside the field ends the edit.
  void Write(const std::string& editButton, const std::string& text) {
    Tap(editButton);
    Key("SelectAll");
    // Typing nothing would leave the selected text as it is, so emptying the field takes a key of
    // its own.
    text.empty() ? Key("Backspace") : Type(text);
    TapAt({480, 16});
  }
  // A reference into live data: a test that wants the old value after a change has to copy it
  // first.
  static const Data::Player& Shown() { return ProfileDataManager::Instance()->ProfileData.player; }
  int Sent() const {
    return static_cast<int>(std::ranges::count(server.Seen(), "profile/set", &LocalServer::Call::path));
  }
};

TEST_F(ProfileTest, TheOwnProfileCanBeChanged) {
  OpenProfile();
  Shot("own");
  EXPECT_TRUE(IsSeen("ProfileObject/CharaExchangeButton"));
  EXPECT_FALSE(IsSeen("ProfileObject/SupportButton"));
  Tap("PlayerId/Button");
  EXPECT_EQ(Device::GetClipboard(), TextAt("PlayerIdImage/Text"));
  // The notice about the copied number has to be closed by Back and must not linger over the edits
  // that follow.
  Wait(1);
  Back();
  Settle();
  EXPECT_EQ(Dialog("コピーしました"), nullptr);

  // Three edits that may not reach the server: the name the player already has, an empty name, and
  // the comment as it stands.
  Write("PlayerNameEditButton", "リクス");
  Write("PlayerNameEditButton", "");
  Write("PlayerCommentEditButton", Shown().user_comment);
  EXPECT_EQ(Sent(), 0) << "nothing has changed";

  Write("PlayerNameEditButton", "ヨイ");
  ASSERT_TRUE(Until([] { return Dialog("名前を更新しました"); }));
  EXPECT_EQ(AppManager::Instance()->Player->user_name, "ヨイ");
  auto sent = LastSent<SetPlayer::Request>("profile/set");
  // A change sends just its own field. The others stay unset, or 0 for the character, so that they
  // aren't overwritten.
  EXPECT_TRUE(sent.name == "ヨイ" && !sent.comment && sent.m_chara_id == 0);
  TapText("閉じる");

  // Unlike a name, a comment may be empty. It is sent as an empty text, which is not the same as a
  // field left unset.
  Write("PlayerCommentEditButton", "");
  ASSERT_TRUE(Until([] { return Dialog("コメントを更新しました"); }));
  sent = LastSent<SetPlayer::Request>("profile/set");
  EXPECT_TRUE(sent.comment == "" && !sent.name);
}

TEST_F(ProfileTest, ATapIntoTheCommentThatIsWrittenPutsTheCaret) {
  OpenProfile();
  Tap("PlayerCommentEditButton");
  Key("SelectAll");
  Type("夜");
  const Rect text = PixelsOf(At("PlayerCommentInputField//Text"));
  // One pixel inside the left edge of the text puts the caret before 夜. The next character then
  // gives 月夜; with the caret still at the end it would give 夜月.
  TapAt(Sight::ToPlace({text.x + 1, text.y + text.height - 8}));
  Type("月");
  EXPECT_EQ(At("PlayerCommentInputField").Get<InputField>()->GetText(), "月夜");
  // A tap inside the field being edited only moves the caret; it doesn't end the edit and send.
  EXPECT_EQ(Sent(), 0);

  // Tab ends the edit and sends it, but must not hand the keyboard on to the next field while the
  // answer is awaited.
  Key("Tab");
  EXPECT_EQ(Input::Editing(), nullptr) << "the name can't be typed under the answer";
  ASSERT_TRUE(Until([] { return Dialog("コメントを更新しました"); }));
}

TEST_F(ProfileTest, TheBackKeyDropsWhatWasTyped) {
  OpenProfile();
  // A copy, so that the comparison at the end doesn't follow a change made by the edits.
  const std::string comment = Shown().user_comment;
  for (const std::string button : {"PlayerNameEditButton", "PlayerCommentEditButton"}) {
    Tap(button);
    Type("やめた");
    Key("Back");
    Step(5);
  }
  EXPECT_EQ(Sent(), 0);
  EXPECT_EQ(At("PlayerNameInputField").Get<InputField>()->GetText(), "リクス");
  EXPECT_EQ(At("PlayerCommentInputField").Get<InputField>()->GetText(), comment);
  EXPECT_TRUE(IsReady(SCENE::Profile)) << "the key ends only the edit";
}

TEST_F(ProfileTest, ARejectedNameGivesWayToTheOldOne) {
  OpenProfile();
  // The refusal must be set before the edit, as leaving the field sends the request at once.
  Refuse("profile/set");
  Write("PlayerNameEditButton", "だめ");
  ASSERT_TRUE(Until([] { return HasError(); }));
  EXPECT_TRUE(Dialog("だめでした")) << "the page tells it, too";
  AnswerError();
  ASSERT_TRUE(Until([] { return IsReady(SCENE::Profile); }));
  Step(5);
  // The field and the player's data both return to the name that the server still has.
  EXPECT_EQ(At("PlayerNameInputField").Get<InputField>()->GetText(), "リクス");
  EXPECT_EQ(AppManager::Instance()->Player->user_name, "リクス");
}

TEST_F(ProfileTest, AForbiddenWordIsToldByThePageAlone) {
  OpenProfile();
  for (const char* button : {"PlayerNameEditButton", "PlayerCommentEditButton"}) {
    Write(button, "運営");
    ASSERT_TRUE(Until([] { return Dialog("使用できない言葉が含まれています"); })) << button;
    // The refusal of a word is an answer the page handles itself, so the general error dialog must
    // stay away. The player can go on with the next field after one OK.
    EXPECT_FALSE(HasError()) << button;
    TapText("OK");
    ASSERT_TRUE(Until([] { return IsReady(SCENE::Profile); }));
    Step(20);
  }
}

TEST_F(ProfileTest, TheDisplayCharacterIsChosenFromAList) {
  OpenProfile();
  const int64_t before = Shown().m_chara_id;
  // Opens the list and taps the unit at this place, counted from 0. Place 0 is the character shown
  // at present.
  const auto choose = [&](int place) {
    Tap("CharaExchangeButton");
    EXPECT_TRUE(At("ProfileUnitListObject").Get<Canvas>()->IsEnabled());
    Tap(*At("ListContainer/Scroll View/Viewport/Content").ChildAt(place));
  };
  Tap("CharaExchangeButton");
  Step(30);
  Shot("list");
  // Back closes the list alone and leaves the profile open, so the next choice can start from
  // there.
  Back();
  EXPECT_FALSE(At("ProfileUnitListObject").Get<Canvas>()->IsEnabled());
  choose(0);  // the present one
  // Choosing the character already shown closes the list without a call.
  EXPECT_EQ(Sent(), 0);
  EXPECT_FALSE(At("ProfileUnitListObject").Get<Canvas>()->IsEnabled());
  choose(2);
  ASSERT_TRUE(Until([] { return Dialog("表示キャラクターを変更しました"); }));
  EXPECT_NE(Shown().m_chara_id, before);
  // After a real change the list closes only some time after the dialog appears, so this is
  // awaited rather than checked at once.
  EXPECT_TRUE(Until([] { return !At("ProfileUnitListObject").Get<Canvas>()->IsEnabled(); }));
}

TEST_F(ProfileTest, AnotherPlayersProfileIsOpenedOnceAndShowsTheLentUnits) {
  OpenProfile(kOther);
  // Numbers are shown with ten digits, filled up with zeros from the left: 12345 becomes
  // 0000012345.
  EXPECT_EQ(TextAt("PlayerIdImage/Text"), "0000012345");
  EXPECT_FALSE(IsSeen("PlayerName/PlayerNameEditButton"));
  EXPECT_FALSE(At("PlayerNameInputField").Get<InputField>()->interactable);
  Shot("other");
  Tap("SupportButton");
  ASSERT_TRUE(Until([] { return Dialog("サポートユニット情報"); }));
  Step(60);
  Shot("support");
  // Each text is followed by a bar, so five bars mean five units lent.
  EXPECT_EQ(std::ranges::count(Texts("ModalRoot/Profile/SupporterModal", "ParamText"), '|'), 5);

  // The first Back closes the dialog with the units, the second the profile itself.
  Back();
  Back();
  ASSERT_TRUE(Until([] { return IsReady(SCENE::Home); }));
  // Pushed without a number this time. Had the first opening not used up the stored one, the other
  // player would appear again.
  Push();
  EXPECT_TRUE(ProfileDataManager::Instance()->ProfileData.IsSelf());
}

TEST_F(ProfileTest, APlayerWhoCantBeFoundLeadsBack) {
  // No account has this number, so the server has nobody to show.
  OpenProfile(999);
  ASSERT_TRUE(Until([] { return Dialog("プレイヤーが見つかりませんでした"); }));
  EXPECT_FALSE(HasError()) << "told once";
  ASSERT_TRUE(Until([] { return !LoadingManager::Instance()->IsShow(); }));
  Step(60);
  Shot("not-found");
  Tap(At("ModalRoot/Profile/ProfileControllerTextModal/Buttons").GetBelow<ButtonExtension>()->GetNode());
  EXPECT_TRUE(Until([] { return IsReady(SCENE::Home); }));
}

using ProfileByTaps = GameTest;

TEST_F(ProfileByTaps, WithoutAnAnswerTheScreenCloses) {
  Start("new");
  // The refusal is spent by the first call, so the second tap gets an answer and opens the screen.
  Refuse("profile/get");
  Tap("ProfileButton");
  AnswerError();
  WaitScene("Home");
  Tap("ProfileButton");
  WaitScene("Profile");
  EXPECT_TRUE(Sees("クラン未所属", "ClanInfoBoard"));
}

TEST_F(ProfileByTaps, ALentUnitAndItsBuddyTellWhoTheyAre) {
  Tour("follow", "their-support");
  const auto& detail = *ModalManager::Instance()->UnitDetailModal();
  // Reads the details and closes them again. Waiting for both the opening and the closing keeps
  // the next tap from landing while the dialog is still changing.
  const auto shown = [&] {
    WaitFor("the details", [&] { return detail.IsShowedDetail(); }, 3);
    const std::string texts = Texts("UnitDetailModalContent");
    Back();
    WaitFor("the slots", [&] { return !detail.IsShowDetail(); }, 3);
    return texts;
  };
  const auto& profile = ProfileDataManager::Instance()->ProfileData;
  const std::string& first = profile.t_supporter_arr.at(0).main_unit_id;
  const auto unit = std::ranges::find(profile.player_unit_arr, first, [](const auto& lent) { return lent->tUnitId; });
  // The bars on both sides make the name match a whole text and not a part of another. For the
  // same reason a bar is put before the texts that are compared, as the first has none.
  const auto isMain = testing::HasSubstr("|" + (*unit)->name + "|");
  // The buddy's node lies below the unit's, so a tap or hold on it could also be taken by the
  // unit; the last two checks show that it isn't.
  const std::string main = "SupporterModal//Unit1//MainUnit", buddy = main + "//UnitListNode";
  Tap(main);
  EXPECT_THAT("|" + shown(), isMain);
  Hold(main);
  EXPECT_THAT("|" + shown(), isMain);
  Tap(buddy);
  EXPECT_THAT("|" + shown(), testing::Not(isMain));
  Hold(buddy);
  EXPECT_THAT("|" + shown(), testing::Not(isMain));
}

TEST_F(ProfileByTaps, TheNoteSaysWhoseProfileItIs) {
  // Builds the small tree that the header object writes into, then lets it update. The text node
  // has to exist before UpdateItem, which looks for it there.
  const auto note = [] {
    Node& node = Node::Make("Note", &At("ProfileObject"));
    Text& text = Node::Make("Text", &Node::Make("TitleNoteImage", &node)).Add<Text>();
    node.Add<ProfileHeaderObject>().UpdateItem();
    return text.GetText();
  };
  Tour("follow", "profile");
  EXPECT_EQ(note(), "プロフィール情報を確認することができます。");
  Open("Profile");
  EXPECT_THAT(note(), testing::StartsWith("自分のプロフィール"));
}

}  // namespace
}  // namespace Tessmoor::Rix::Profile
