// The scout screen, the applications screen and the search results, by taps.
#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "clan/ClanScreens.h"
#include "engine/Http.h"
#include "engine/platform/Device.h"
#include "tests/clan/ClanGame.h"

namespace Tessmoor::Rix::Clan {
namespace {

// Rows are worked in two steps: Confirm taps the button and agrees to the question, then Close
// waits for the dialog that tells the result. Between them a test can handle an error dialog.
class ClanListsTest : public ClanGame {
 protected:
  static constexpr int64_t kOwn = 13;

  static std::string Count(const std::string& list) { return TextAt(list + "//ListCountText"); }
  /// A row's button, and OK to the question.
  void Confirm(const std::string& button, const std::string& list) {
    // Returns without waiting for the outcome, since that may be a result, an error dialog or a
    // lost connection.
    TapText(button, list);
    Settle();
    TapText("OK");
  }
  void Close(const std::string& text) {
    // A part of the dialog's text is enough, such as the bare status number.
    WaitText(text);
    Settle();
    TapText("OK");
    Settle();
  }
  void SearchId(const std::string& id) {
    Open("ClanScout");
    Tap("Tabs/SearchTab");
    Tap("SearchID//InputField");
    Type(id);
    Key("Return");
    // Forgets the calls of opening the screen and its tab, so that Calls() afterwards shows what
    // the search alone has sent.
    ForgetCalls();
    TapText("検索", "TabContents");
  }
  void ShowResults(Data::ClanSubscribe subscribe) {
    // The result screen shows the response kept in the cache, so the search has to be answered
    // before the screen is pushed.
    Ask(Api::Search::Conditions::WWW({1, int32_t(subscribe), 1}));
    Push("ClanSearchResult");
  }
};

TEST_F(ClanListsTest, RowsAreSortedByKeyAndOrderAndTiesById) {
  Start("veteran");
  // Brings clan 9 to three members, as many as 凪の灯台 has. These two tie, and stay in the order of
  // their ids whether the list ascends or descends.
  FillUp(9, 3);
  ShowResults(Data::ClanSubscribe::Manual);
  EXPECT_EQ(Count("ClanSearchResultList"), "3 / 20");
  Tap("OrderObject");
  Tap("DisplayExchangeObject");  // another key begins ascending
  EXPECT_EQ(Texts("ListController"), "件数|3 / 20|人数|▲|");
  EXPECT_EQ(Texts("ClanNameText"), "凪の灯台|星くず郵便局|月見の茶会|");
  Tap("OrderObject");
  EXPECT_EQ(Texts("ClanNameText"), "月見の茶会|凪の灯台|星くず郵便局|");
  Tap("DisplayExchangeObject");
  EXPECT_EQ(TextAt("DisplayExchangeObject"), "ランク");
}

TEST_F(ClanListsTest, RowsThatAnAnswerLacksDoNotStopAList) {
  Start("veteran");
  Ask(Api::Search::Conditions::WWW({1, 1, 1}));
  // A reference into the cache: the changes below reach the screen because it is pushed
  // afterwards. Without capacity and grade rows, and with an unusual policy, the row must still be
  // drawn.
  Wire::Clans& found = Cache().m_SearchResponse;
  found.tClan.resize(1);
  found.tClan[0].policy = 9;
  found.tClanCapacity.clear();
  found.tClanGrade.clear();
  Push("ClanSearchResult");
  EXPECT_EQ(Texts("ClanMemberCount"), "0 / 10|");
  EXPECT_TRUE(IsSeen("Grade/Text"));
}

TEST_F(ClanListsTest, AnApplicationWaitsAndIsTakenBack) {
  Start("veteran");
  ShowResults(Data::ClanSubscribe::Manual);
  Confirm("申請", "ClanSearchResultList");
  Close("クランへの加入申請が完了しました。");
  Confirm("申請", "ClanSearchResultList");
  Close("[C:100009]");
  Back();  // no hidden dialog takes the key
  WaitScene("Home");

  Push("ClanApplyList");
  EXPECT_FALSE(IsSeen("ScoutTab/NoticeIcon"));
  Tap("Tabs/ApplyTab");
  Settle();
  // The repeated application was refused, so one is counted and not two.
  EXPECT_EQ(Count("ApplyList"), "1 / 5");
  Confirm("取り消し", "ApplyList");
  Close("クラン加入申請を取り下げました");
  EXPECT_EQ(Count("ApplyList"), "0 / 5");
  EXPECT_TRUE(Sees("申請中のクランはありません"));
}

TEST_F(ClanListsTest, AnOpenClanAdmitsAtOnceUnlessItHasChanged) {
  Start("veteran");
  ShowResults(Data::ClanSubscribe::Auto);
  // Changes the rule on the server behind the open screen, whose rows still date from the search.
  // Both open clans are changed because the tap doesn't choose between them.
  const auto setRule = [&](int32_t rule) {
    for (const int64_t id : {kAuto, kForsaken}) WithClan(id, [&](auto&, auto& clan) { clan.clan.subscribe = rule; });
  };
  setRule(1);
  Confirm("申請", "ClanSearchResultList");
  Close("クランの設定が手動認証に変更されました。");
  setRule(2);
  Confirm("申請", "ClanSearchResultList");
  Close("クランへの加入が完了しました。");
  WaitScene("ClanTop");

  // Now the cache knows that the player has a clan, so the rows still appear but without their
  // button.
  Ask(Api::GetData::WWW());
  ShowResults(Data::ClanSubscribe::Manual);
  EXPECT_TRUE(Sees("月見の茶会"));
  EXPECT_FALSE(Sees("申請", "ClanSearchResultList"));
}

TEST_F(ClanListsTest, WhoHasGotIntoAClanSinceTheSearchIsWarned) {
  Start("leader");
  ShowResults(Data::ClanSubscribe::Manual);
  // The screen is built before the cache knows of a clan, so its buttons are there. The tap then
  // has to look at the cache again, and a leader is stopped without any call.
  Ask(Api::GetData::WWW());
  ForgetCalls();
  TapText("申請", "ClanSearchResultList");
  Close("リーダーは申請できません。");
  EXPECT_EQ(Calls(), "");

  // Changes the role in the client's cache alone. The client now just warns and goes on, while the
  // server still sees a leader and refuses.
  Cache().m_TClanMemberDicSelf[OwnMemberId()].role = int32_t(Data::ClanRole::Member);
  TapText("申請", "ClanSearchResultList");
  Close("現在所属しているクランを脱退する");
  WaitText("[C:100017]");
}

TEST_F(ClanListsTest, InvitationsAreDeclinedAndAccepted) {
  Start("veteran", "ClanApplyList");
  Confirm("拒否", "InviteList");
  Close("クランからの勧誘を拒否しました");
  EXPECT_EQ(Texts("InviteList//ClanNameText"), "凪の灯台|");
  Confirm("承認", "InviteList");
  Close("クランからの勧誘を承認しました");
  WaitScene("ClanTop");
  Ask(Api::GetData::WWW());
  EXPECT_EQ(Cache().GetTClan().id, kInviting);
}

TEST_F(ClanListsTest, AMemberListShowsItsOwnClanOrNothing) {
  Start("veteran", "ClanApplyList");
  Tap("ClanListNode[1]//ClanMemberButton");
  Settle();
  EXPECT_EQ(Texts("ClanMemberListNode/UserName"), "チドリ|ほうじ茶|イブキ|");
  EXPECT_TRUE(IsSeen("ClanMemberListNode[0]/Chara/Leader") && IsSeen("ClanMemberListNode[1]/Chara/SubLeader"));
  Tap("ClanMemberListNode[2]//DetailButton");
  WaitScene("Profile");
  EXPECT_TRUE(Sees("イブキ") && Sees("凪の灯台") && !Sees("メンバーリスト"));
  Back();
  WaitScene("ClanApplyList");
  // The member list is open again on return from the profile, so one more Back is needed to close
  // it.
  EXPECT_TRUE(Sees("メンバーリスト"));
  Back();

  Refuse("clan/get_clan_member");
  Tap("ClanListNode[0]//ClanMemberButton");
  AnswerError();
  Settle();
  // After the failed call no list may appear, not even the members of the clan shown before.
  EXPECT_FALSE(Sees("メンバーリスト"));
}

TEST_F(ClanListsTest, ARowGoesOnlyWhenTheServerHasSettledIt) {
  Start("leader", "ClanScout");
  const std::string list = "RecommendMemberList";
  Refuse("clan/invitation");
  Confirm("勧誘", list);
  AnswerError();
  Settle();
  EXPECT_EQ(Count(list), "10 / 20");

  // The number decides about the row: after 100022 the player stays on the list, after 100019 the
  // row goes, as it does after a success. That takes the count from 10 to 9 and then to 8.
  Break("app:100022@clan/invitation");
  TapText("OK");  // the question is still open
  Close("[C:100022]");
  EXPECT_EQ(Count(list), "10 / 20");
  Break("app:100019@clan/invitation");
  Confirm("勧誘", list);
  Close("[C:100019]");
  EXPECT_EQ(Count(list), "9 / 20");
  Confirm("勧誘", list);
  Close("スカウト申請を送りました");
  EXPECT_EQ(Count(list), "8 / 20");
  EXPECT_FALSE(Sees("このユーザーに"));

  // Created before the connection is cut, so that it is restored however the test ends and later
  // tests aren't left offline.
  const Guard reconnect([] { Http::SetReachable(true); });
  Http::SetReachable(false);
  Confirm("勧誘", list);
  WaitFor("the error dialog", HasError);
  Settle();
  EXPECT_EQ(Count(list), "8 / 20");
}

TEST_F(ClanListsTest, AReasonThatTheErrorDialogHasToldTakesTheQuestionsPlace) {
  Start("leader", "ClanScout");
  // Answers this call with a reason of its own for the test. Error dialog, question and reason
  // must follow each other without leaving a dialog on the stack.
  server.Add("clan/invitation", LocalServer::Access::Player, [](LocalServer::Call&) {
    return LocalServer::Answer::Refuse(int(ClanError::ERROR_FOLLOW_ID_SEARCH_NOT_FIND), "だめでした");
  });
  Confirm("勧誘", "RecommendMemberList");
  AnswerError();
  Settle();
  EXPECT_FALSE(Sees("このユーザーに"));
  Close("だめでした");
  EXPECT_EQ(ModalManager::Instance()->StackModalCount(), 0);
}

TEST_F(ClanListsTest, SomeErrorsLeadToAnotherScreen) {
  Start("leader");
  for (const auto& [status, scene] :
       {std::pair("100016", "ClanScout"), {"100000", "Home"}, {"100012", "ClanTop"}, {"100028", "ClanTop"}}) {
    // Each status may have led away from the screen, so every round begins by opening it again.
    Open("ClanScout");
    Break(std::string("app:") + status + "@clan/get_subscribe");
    Tap("Tabs/SubscribeTab");
    Close(status);
    WaitScene(scene);
  }
}

TEST_F(ClanListsTest, TheApplicantWhoFillsTheClanEndsTheScouting) {
  Start("leader", "ClanScout");
  EXPECT_TRUE(IsSeen("SubscribeTab/NoticeIcon"));
  // One below the limit of ten. Refusing the first applicant changes nothing about that, and
  // admitting the next one fills the clan and closes the scouting.
  FillUp(kOwn, 9);
  Tap("Tabs/SubscribeTab");
  Confirm("拒否", "ApplyMemberList");
  Close("加入申請を拒否しました");
  EXPECT_FALSE(IsSeen("SubscribeTab/NoticeIcon"));
  Confirm("承認", "ApplyMemberList");
  Close("最大人数に達したため");
  WaitScene("ClanTop");
  EXPECT_TRUE(Cache().IsCapacityLimit());
}

TEST_F(ClanListsTest, AnIdFindsThePlayerWhomOkInvites) {
  Start("leader");
  SearchId("");
  Settle();
  EXPECT_EQ(Calls(), "");
  // Larger than 9223372036854775807, the highest int64, so it can't be an id. It has to end in an
  // error dialog.
  SearchId("9999999999999999999");
  AnswerError();
  Settle();
  TapText("コピー");
  Close("コピーしました");
  EXPECT_EQ(Device::GetClipboard(), "100000001");

  SearchId("100000001");
  AnswerError();
  Settle();
  EXPECT_FALSE(Sees("エラー"));

  SearchId("200000010");
  Close("コトリ");
  WaitText("スカウト申請を送りました");
  // The id typed in and the one sent are different numbers: 200000010 finds the player whom the
  // call names as 900010.
  EXPECT_EQ(LastSent<Wire::OfClanAndMember>("clan/invitation").t_member_id, 900010);

  SearchId("200000027");  // whom the player has blocked
  WaitText("指定IDのユーザーはみつかりませんでした");
}

TEST_F(ClanListsTest, FailedLoadsLeaveTheScreensUsable) {
  Start("leader");
  for (const auto& [scene, badge, list] :
       {std::tuple("ClanScout", "clan/get_clan_admin_scout_data", "clan/recommend_member"),
        {"ClanApplyList", "clan/get_clan_apply_data", "clan/get_invitation"}}) {
    Refuse(badge);
    Refuse(list);
    ReplaceScene(scene);
    // Two calls fail on entry, the one for the badges and the one for the list, so two error
    // dialogs have to be answered.
    AnswerError();
    AnswerError();
    WaitScene(scene);
    EXPECT_EQ(Blocker(), "");
  }
}

TEST_F(ClanListsTest, ScoutMonkey) {
  Start("leader", "ClanScout");
  Monkey();
  // Opens the screen anew, as the first run may have ended anywhere.
  Open("ClanScout");
  Monkey({.seed = 2, .failing = true});
}

TEST_F(ClanListsTest, ApplyMonkey) {
  Start("veteran", "ClanApplyList");
  Monkey({.steps = 60, .failing = true});
  Open("ClanApplyList");
  Monkey({.seed = 2, .steps = 60});
}

TEST_F(ClanListsTest, ResultsMonkey) {
  Start("veteran");
  ShowResults(Data::ClanSubscribe::Manual);
  Monkey({.steps = 60});
  // Comes without a new search, so the screen has to work from what the cache holds by then.
  Open("ClanSearchResult");
  Monkey({.seed = 2, .steps = 60, .failing = true});
}

}  // namespace
}  // namespace Tessmoor::Rix::Clan
