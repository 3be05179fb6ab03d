/*
 * Drives the follow screen against a local server and checks its lists, its counts and the
 * requests it sends. The fixture starts each test with the same player on that screen, and its
 * helpers read a tab's count and names by node path, so that a test can compare what is shown
 * before and after an action. Where a change has to be kept by the server, the test restarts into
 * the same screen and reads again.
 */
#include "Game.h"
#include "engine/drive/Sight.h"
#include "engine/platform/Device.h"
#include "follow/FollowDataManager.h"
#include "localserver/Missions.h"
#include "localserver/Server.h"

namespace Tessmoor::Rix::Follow {
namespace {

using testing::HasSubstr;
using testing::Not;

class FollowTest : public GameTest {
 protected:
  void SetUp() override { Start("veteran", "Follow"); }
  void OpenTab(const std::string& tab) {
    Tap("Tabs/" + tab);
    Settle();
  }
  static std::string Count(const std::string& tab) { return TextAt("TabContents/" + tab + "/CountText"); }
  /// Also those beyond the window.
  static std::string Names(const std::string& tab) {
    // Joined in the order shown, with a bar after each name, so that a test can check the order by
    // the beginning or the end of the string.
    std::string names;
    for (const Node* name : Sight::Nodes("TabContents/" + tab + "//PlayerNameText")) {
      names += name->Get<Text>()->GetText() + "|";
    }
    return names;
  }
  void Search(const std::string& number) {
    Tap("SearchTab//InputField");
    // Clears what the search before left: nine strokes are enough for a number such as 200000003.
    // The 19-digit number comes last in its test, so nothing is typed after it.
    for (int i = 0; i < 9; ++i) Key("Backspace");
    Type(number);
    Key("Return");
    TapText("検索", "TabContents");
  }
};

TEST_F(FollowTest, UnfollowingKeepsTheRowAndLowersTheCount) {
  const std::string names = Names("FollowTab");
  // The first attempt is refused and must leave the count at 5; the second goes through and lowers
  // it to 4.
  Refuse("follow/follow");
  TapText("フォロー解除");
  AnswerError();
  Settle();
  EXPECT_EQ(Count("FollowTab"), "5 / 50");

  TapText("フォロー解除");
  WaitText("4 / 50");
  // The row stays, with a button to follow again, until the screen is built anew. After the
  // restart the list lacks just its first name, which is why that name is put back in front for
  // the comparison.
  EXPECT_EQ(Names("FollowTab"), names);
  EXPECT_TRUE(IsSeen("FollowTab//FollowNode[0]//FollowButton"));
  Restart("Follow");
  EXPECT_EQ("灯台守ゲン|" + Names("FollowTab"), names);
}

TEST_F(FollowTest, TheOrderIsChosenAndTurned) {
  EXPECT_THAT(Names("FollowTab"), testing::StartsWith("灯台守ゲン|宵待ちのアヤ|")) << "were here last";
  Tap("FollowTab/DisplayExchangeObject");
  EXPECT_THAT(Names("FollowTab"), testing::StartsWith("灯台守ゲン|チドリ|")) << "have the highest levels";
  Tap("FollowTab/SortOrderButton");
  // Turning the order puts the two highest at the end, in reverse.
  EXPECT_THAT(Names("FollowTab"), testing::EndsWith("チドリ|灯台守ゲン|"));
}

TEST_F(FollowTest, AFollowerIsBlockedAfterAQuestionAndLetInAgain) {
  const std::string block = "FollowerTab//FollowNode[1]//BlockButton";
  OpenTab("FollowerTab");
  const std::string name = TextAt("FollowerTab//FollowNode[1]//PlayerNameText");
  Tap(block);
  TapText("キャンセル");
  Settle();
  // Cancelling the question must send nothing.
  EXPECT_THAT(Calls(), Not(HasSubstr("follow/block")));
  Tap(block);
  TapText("OK");
  OpenTab("BlockTab");
  EXPECT_THAT(Names("BlockTab"), HasSubstr(name));
  // One player is blocked from the start, so the count goes from 1 to 2 and back.
  EXPECT_EQ(Count("BlockTab"), "2 / 50");
  TapText("ブロック解除", "BlockTab");
  WaitText("1 / 50");
}

TEST_F(FollowTest, APlayerIsFoundByNumberAndFollowedOnce) {
  OpenTab("SearchTab");
  TapText("コピー");
  EXPECT_EQ(Device::GetClipboard(), TextAt("CopyField/Text"));
  TapText("OK");
  // The same number twice: the first time the player is followed, the second time the answer says
  // that this may be so already.
  for (const char* answer : {"フォローしました", "すでにフォローしているか"}) {
    Search("200000003");
    WaitText("このプレイヤーをフォローしますか？");
    TapText("OK");
    WaitText(answer);
    Settle();
    TapText("OK");
    Settle();
  }
  OpenTab("FollowTab");
  EXPECT_THAT(Names("FollowTab"), HasSubstr("ナナセ"));
}

TEST_F(FollowTest, ASearchThatFindsNobodySaysSo) {
  OpenTab("SearchTab");
  const std::string own = TextAt("CopyField/Text");
  // Nineteen nines are more than a signed 64-bit number holds (9223372036854775807), yet the
  // answer has to be the same as for an unknown number.
  for (const std::string& number : {std::string("123456789"), own, std::string(19, '9')}) {
    Search(number);
    WaitText(number == own ? "自分のIDは検索できません" : "プレイヤーが見つかりませんでした");
    AnswerError();
    Settle();
  }
}

TEST_F(FollowTest, TheMissionCountsWhomThePlayerHasFollowed) {
  const auto followed = [&] {
    // Stays -1 if the state is never read, so that this can't pass for a count of 0.
    int32_t count = -1;
    server.Change([&](LocalServer::State& state) {
      count = TimesDone(state.accounts.begin()->second, LocalServer::Deed::Follow);
    });
    return count;
  };
  // Following again whom the player followed from the start is no new deed: two rounds leave the
  // mission at 0.
  for (int i = 0; i < 2; ++i) {  // somebody from the start
    TapText("フォロー解除");
    WaitText("4 / 50");
    Tap("FollowTab//FollowNode[0]//FollowButton");
    WaitText("5 / 50");
  }
  EXPECT_EQ(followed(), 0);
  OpenTab("SearchTab");
  Search("200000003");
  WaitText("このプレイヤーをフォローしますか？");
  TapText("OK");
  WaitText("フォローしました");
  EXPECT_EQ(followed(), 1);
}

TEST_F(FollowTest, TheUnitThatIsPickedIsLentFromThenOn) {
  const auto lent = [] { return FollowDataManager::Instance()->SupporterDic.at(1).main_unit_id; };
  const std::string before = lent();
  OpenTab("EditTab");
  Tap("EditTab//Unit1//MainUnit");
  WaitText("メイン設定中");
  const auto isFaded = [](const char* row) { return At(row).Get<CanvasGroup>()->alpha < 1; };
  EXPECT_TRUE(isFaded("SupportUnitSelect//Content/*[0]"));
  EXPECT_FALSE(isFaded("SupportUnitSelect//Content/*[4]"));
  TryTap("SupportUnitSelect//Content/*[0]");
  // Gives a request time to go out before its absence is checked.
  Wait(0.5);
  EXPECT_THAT(Calls(), Not(HasSubstr("support/set"))) << "is lent already";
  Tap("SupportUnitSelect//Content/*[4]");
  Settle();
  const std::string after = lent();
  EXPECT_NE(after, before);
  // Without the restart this would show just what the client remembers.
  Restart("Follow");
  EXPECT_EQ(lent(), after);
}

TEST_F(FollowTest, Monkey) { Monkey({.failing = true}); }

}  // namespace
}  // namespace Tessmoor::Rix::Follow
