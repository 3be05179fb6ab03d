/*
 * Drives the clan screens the way a player would: a test starts from a prepared account, taps
 * nodes by their path, answers dialogs by a piece of their text, and then looks at the screen or
 * at the client's cached clan. Many tests also go behind the client's back by changing the local
 * server's state, setting the clock or refusing a request, and then check how the client copes
 * once it hears of it. Steps build on each other, so a dialog left unanswered or a scene not
 * awaited upsets what follows.
 */
#include "app/ModalManager.h"
#include "app/SubtutorialManager.h"
#include "app/TransitionSceneManager.h"
#include "clan/ClanGame.h"
#include "clanbase/ClanInfoBoard.h"
#include "core/player/UserItemManager.h"

namespace Tessmoor::Rix::Clan {

namespace {

// Own() reads the client's cache while ChangeClan writes the server's copy, so the two may differ
// until the client loads again. Several tests depend on that gap.
class ClanBaseTest : public ClanGame {
 protected:
  static const Data::TClan& Own() { return Cache().GetTClan(); }
  // The node must exist and carry a Button, because the result of Get is dereferenced unchecked.
  static bool CanPress(const std::string& path) { return At(path).Get<Button>()->IsInteractable(); }
  static bool HasBadge(const std::string& button) { return IsSeen(button + "/NoticeIcon"); }

  void Write(const std::string& field, const std::string& text) {
    Tap(field);
    Type(text);
    Key("Return");
  }
  // Skipping asks for confirmation, so the OK belongs to the skip button and has to follow it.
  void SkipStory() {
    WaitScene("PlayStory");
    Tap("SkipBtn");
    TapText("OK");
  }
  // Takes whichever region stands in front, so a caller that wants another one turns the ring
  // first: one step left gives 宵の国 when founding, while no turn gives 暁の国 in the later change of
  // region.
  void ChooseFrontRegion() {
    Tap("Atari");
    TapText("決定");
  }
  /// Up to the dialog that tells its new level.
  void RaiseFacility() {
    // Six taps of 10,000 give the 60,000 that the confirmation names. The last dialog is left open
    // on purpose, so that callers can change the server or the clock before they answer it.
    Start("member", "ClanTop");
    Tap("Circle2");
    for (int i = 0; i < 6; ++i) Tap("10000GilButton");
    Tap("ContributeButton");
    Agree("60,000ギルを投資します");
    WaitText("獲得ギルが");
  }
  // Finds the server's clan by the id in the client's cache, so the client must have loaded its
  // clan before.
  void ChangeClan(const std::function<void(LocalServer::KeptClan&)>& change) {
    WithClan(Own().id, [&](auto&, auto& clan) { change(clan); });
  }
};

TEST_F(ClanBaseTest, APlayerFoundsAClanBuildsItUpAndDissolvesIt) {
  Start("veteran", "ClanTop");
  Tap("RegistButton");
  Tap("RegionSelectTop//LeftButton");
  ChooseFrontRegion();
  // The leading blank is part of the name and is expected again in the text of ClanBaseInfo below.
  Write("NameInput", " 宵の灯台");
  Tap("EarnestToggle");
  TapText("OK");
  Agree("この内容で");
  SkipStory();
  WaitScene("ClanTop");
  EXPECT_EQ(Texts("ClanBaseInfo"), "宵の国| 宵の灯台|階級|ランク外|スコア|0|");
  EXPECT_EQ(Own().GetClanPolicy(), Data::ClanPolicy::Earnest);

  // Read after the founding, so that the difference checked later is the investment alone.
  const int32_t gil = UserItemManager::Instance()->GetGil();
  Tap("Circle2");
  for (int i = 0; i < 6; ++i) Tap("10000GilButton");
  EXPECT_EQ(Texts("LvChange"), "Lv.|1|▶|4|");
  // Kept to show that the picture changes with the level. Levels 1 to 3 share a picture and 4
  // begins the next band, so a smaller investment would not do here.
  const auto hut = At("Circle2").Get<Image>()->sprite->texture;
  Tap("ContributeButton");
  Agree("60,000ギルを投資します");
  Agree("獲得ギルが");
  Tap("Parts/CloseButton");
  EXPECT_EQ(TextAt("Circle2/Status/Lv"), "Lv.4");
  EXPECT_NE(At("Circle2").Get<Image>()->sprite->texture, hut);
  EXPECT_EQ(UserItemManager::Instance()->GetGil(), gil - 60000);

  OpenMenu("Board");
  EXPECT_TRUE(Sees("まだ書き込みはありません"));
  Write("PostInput", "はじめまして");
  Tap("PostButton");
  Settle();
  EXPECT_TRUE(Sees("はじめまして", "ClanBoardNode"));
  EXPECT_FALSE(Sees("まだ書き込みはありません"));
  // A post that was sent leaves the button locked, whereas a refused one keeps its text in the
  // field, as the test about likes checks.
  EXPECT_FALSE(CanPress("PostButton"));
  Back();

  OpenMenu("Manage");
  Tap("NameButton");
  Write("NameInput", "暁の灯台");
  // The counter goes by characters: 暁の灯台 has 4 of them but takes 12 bytes in UTF-8.
  Agree("4/12");
  Agree("クラン名を変更しました");
  Tap("CommentButton");
  Tap("CommentInput");
  Type("！");
  TapText("OK");
  Agree("紹介文を変更しました");
  Tap("PolicyButton");
  Tap("ClanPolicyEdit//AutoToggle");
  TapText("OK");
  Agree("方針を変更しました");
  Tap("RegionButton");
  WaitNode("Atari");
  // Two pictures that face each other on a ring can end up at the same x, where the front one
  // covers the other. The sideways distance is therefore measured, whichever of them is further
  // left.
  const auto& ring = At("RegionSelectTop//CharaListTop").Children();
  ASSERT_EQ(ring.size(), 2u);
  EXPECT_GT(std::abs(ring[0]->LocalPosition().x - ring[1]->LocalPosition().x), 150) << "one hides the other";
  ChooseFrontRegion();
  SkipStory();
  Agree("所属勢力を「暁の国」にしました。");
  WaitScene("ClanTop");
  // Compares the whole cached record at once, so the changes of name, comment, policy and region
  // are proven together, and none of them may have undone another.
  EXPECT_TRUE(Same(Own(), Data::TClan{Own().id, "暁の灯台", "よろしくお願いします！", 1, 3, 2, 1}));

  Tap("CommonHeaderRoot/MenuButton");
  WaitFor("the clan in the home menu", [] { return Sees("暁の灯台", "HomeClanObject"); });
  Back();
  OpenMenu("Activity");
  // The change of region was the last one made and is looked for in the first node, so the newest
  // entry has to come first.
  EXPECT_TRUE(Sees("が勢力を変更しました", "ClanActivityNode[0]"));
  OpenMenu("Manage");
  Tap("DissolutionButton");
  Agree("クランを解散します。");
  Agree("本当に解散しても");
  Agree("クランを解散しました。");
  WaitScene("ClanTop");
  Tap("RegistButton");
  Agree("次の午前5:00まで");
  // Set to exactly the time that the dialog named: 05:00:00 itself must already allow a new
  // founding.
  SetClock("2026-04-16 05:00:00");
  Open("ClanTop");
  Tap("RegistButton");
  WaitNode("Atari");
}

TEST_F(ClanBaseTest, TheLeadIsHandedOverAndTheButtonsFollowTheRole) {
  // Lists the pressable direct children in their order, so an expectation fixes both the set and
  // the sequence. The 6 characters cut off are the length of "Button": "ScoutButton" becomes
  // "Scout ".
  const auto pressable = [] {
    std::string names;
    for (const Node* node : At("MainRoot/Content").Children()) {
      if (node->Get<Button>() && node->Get<Button>()->IsInteractable())
        names += node->Name().substr(0, node->Name().size() - 6) + " ";
    }
    return names;
  };
  Start("leader", "ClanTop");
  EXPECT_EQ(TextAt("MenuButtons/Member/Text"), "4/10");
  OpenMenu("Manage");
  EXPECT_EQ(pressable(), "Name Comment Policy Region Scout SubLeader Authority Exile Search Dissolution ");
  EXPECT_TRUE(HasBadge("ScoutButton"));
  Tap("AuthorityButton");
  TapText("譲渡", "Buttons");
  Agree("このメンバーをリーダーにしますか？");
  Agree("このメンバーをリーダーにしました。");
  WaitScene("ClanTop");
  OpenMenu("Manage");
  EXPECT_EQ(pressable(), "Search Escape ");

  // Only the server learns of the new role here. The client has to pick it up on its way back to
  // ClanTop.
  ChangeClan([](auto& clan) { clan.Member(OwnMemberId())->role = int32_t(Data::ClanRole::SubLeader); });
  Back();
  WaitScene("ClanTop");
  EXPECT_FALSE(IsSeen("ClanBaseInfo")) << "the menu is still open";
  // Even without the admin data the page must offer the buttons of the new role, so the role can't
  // depend on this request. The badge on Scout does, and has to stay off.
  Refuse("clan/get_clan_admin_data");
  Tap("MenuButtons/Manage");
  AnswerError();
  WaitScene("ClanAdmin");
  EXPECT_EQ(pressable(), "Scout SubLeader Search Escape ");
  EXPECT_FALSE(HasBadge("ScoutButton"));
}

TEST_F(ClanBaseTest, TheRingTurnsOnceForAFlickAndARefusedNameLeadsBackToIt) {
  Start("veteran", "ClanTop");
  Tap("RegistButton");
  Settle();
  const auto front = [] { return TextAt("RegionSelectTop/Introduction/RegionName"); };
  DragAt({480, 200}, {-300, 0}, 40);
  EXPECT_EQ(front(), "星の国");
  Tap("RegionSelectTop//LeftButton");
  // The flick comes while the ring still turns from the button. One step left of 星の国 is 暁の国, so
  // any other name would mean that the flick was counted as well.
  DragAt({480, 200}, {300, 0}, 4);
  Wait(0.5);
  EXPECT_EQ(front(), "暁の国") << "a flick during a turn";
  // The nearest picture has to be the last child and at full scale, so the order of the children
  // must follow the turning.
  const Node& nearest = *At("RegionSelectTop//CharaListTop").Children().back();
  EXPECT_EQ(nearest.Name(), "CharaImage_9000");
  EXPECT_NEAR(nearest.Scale().x, 1, 0.001);

  ChooseFrontRegion();
  // A lone ideographic space is not a name, so the button stays locked before anything is sent.
  Write("NameInput", "　");
  EXPECT_FALSE(CanPress("ClanRegist/Buttons/OkButton"));
  Write("NameInput", "運営");
  TapText("OK");
  Agree("この内容で");
  Agree("使用できない言葉");
  Settle();
  EXPECT_TRUE(Sees("運営", "NameInput"));
  // Each Back closes one layer: first the naming, which uncovers the decide button, then the
  // introduction, which uncovers the ring. The last Back below must leave no modal on the stack.
  for (const char* below : {"DecideButton", "Atari"}) {
    Back();
    Settle();
    EXPECT_TRUE(IsSeen(below)) << below;
  }
  Back();
  Settle();
  EXPECT_EQ(ModalManager::Instance()->StackModalCount(), 0);
}

TEST_F(ClanBaseTest, TheIslandComesBackToWhereItWas) {
  Start("leader", "ClanTop");
  // Moves the island off its starting place first. Otherwise a return to the start could not be
  // told from a return to where it was.
  DragAt({480, 100}, {-60, 0}, 12, 20);
  Wait(1);
  const Vec3 place = At("Circle1").WorldPosition();
  Tap("Circle5");
  Tap("Parts/CloseButton");
  // The next facility is tapped only a few steps after the first one closes, so the way back and
  // the way to the next can overlap. The place to return to must still be the one from before the
  // first tap.
  Step(4);
  TryTap("Circle5");
  Tap("Circle6");
  Back();
  Wait(1);
  EXPECT_NEAR(At("Circle1").WorldPosition().x, place.x, 0.01);
  EXPECT_NEAR(At("Circle1").WorldPosition().y, place.y, 0.01);
  Back();
  WaitScene("Home");
}

TEST_F(ClanBaseTest, ARefusedInvestmentKeepsWhatWasPiledUp) {
  Start("leader", "ClanTop");
  Tap("Circle1");
  EXPECT_FALSE(CanPress("ContributeButton"));
  // The 100 is cleared before the 1,000 is added, so the dialog must say 1,000 and not 1,100.
  Tap("100GilButton");
  Tap("ClearButton");
  Tap("1000GilButton");
  Tap("ContributeButton");
  // The request is refused once. After the error the same 1,000 must still be on offer, and only
  // the successful try empties the pile to 0.
  Refuse("clan/contribution");
  TapText("OK");
  AnswerError();
  Agree("1,000ギルを投資します");
  Agree("1000ギル投資しました");
  EXPECT_EQ(TextAt("Contribute/GilText"), "0");

  // The server's gil jumps to the top level unknown to the client, which therefore still lets 100
  // be added. The server has to turn it down, and the 100 must stay piled up until the scene is
  // opened anew.
  ChangeClan([](auto& clan) { clan.circles[0].gil = LocalServer::CircleLevels().back().gil; });
  Tap("100GilButton");
  Tap("ContributeButton");
  Agree("100ギルを投資します");
  Agree("すでに最大レベルです");
  EXPECT_EQ(TextAt("Contribute/GilText"), "100");
  Open("ClanTop");
  Tap("Circle1");
  WaitText("最大レベル");
  EXPECT_FALSE(CanPress("100GilButton"));
}

TEST_F(ClanBaseTest, AMemberLikesPostsAndDeletesOnlyTheirOwn) {
  Start("member", "ClanTop");
  // The two posts are one second apart, on either side of the limit for the new icon: 11:59:59 is
  // without it and 12:00:00 has it. Clearing the likes lets the count go from 0 to 1 and back.
  ChangeClan([](auto& clan) {
    clan.board.resize(2);
    clan.board[0].created = "2026-04-15 11:59:59";
    clan.board[1].created = "2026-04-15 12:00:00";
    clan.board[1].nice_t_member_id.clear();
  });
  OpenMenu("Board");
  Back();
  OpenMenu("Board");
  EXPECT_EQ(TextAt("ClanBoardNode[0]//CreatedText"), "2026/04/15 11:59:59");
  EXPECT_FALSE(At("ClanBoardNode[0]/NewIcon").Get<Image>()->IsEnabled());
  EXPECT_TRUE(At("ClanBoardNode[1]/NewIcon").Get<Image>()->IsEnabled());
  EXPECT_FALSE(IsSeen("DeleteButton"));

  for (const char* count : {"1", "0"}) {
    Tap("ClanBoardNode[1]//NiceButton");
    Settle();
    EXPECT_EQ(TextAt("ClanBoardNode[1]//NiceTextButton"), count);
  }
  Tap("ClanBoardNode[1]//NiceTextButton");
  WaitText("いいねを行ったメンバーはいません。");
  TapText("OK");

  Write("PostInput", "ばか");
  Tap("PostButton");
  Agree("使用できない言葉");
  EXPECT_EQ(TextAt("PostInput/Text"), "ばか");
  // Backspace takes the か off the refused text, so ば and ら make the harmless ばら. This works only
  // because the refusal kept the text.
  Tap("PostInput");
  Key("Backspace");
  Type("ら");
  Key("Return");
  Tap("PostButton");
  // The new post comes after the two prepared ones, at index 2, and is the first to have a delete
  // button.
  Tap("ClanBoardNode[2]/DeleteButton");
  Agree("書き込みを削除しますか？");
  Settle();
  EXPECT_FALSE(Sees("ばら"));
  EXPECT_TRUE(IsSeen("PostInput"));
}

TEST_F(ClanBaseTest, APostOutlivesItsAuthorAndAWholeClanLikesIt) {
  Start("member", "ClanTop");
  ChangeClan([](auto& clan) {
    clan.board.resize(1);
    // No member has this id, so the author's name must come out empty while the post stays.
    clan.board[0].t_member_id = 777;
    clan.board[0].nice_t_member_id.clear();
    for (int64_t i = 0; i < 10; ++i) clan.board[0].nice_t_member_id.push_back(kInAClan + i);
  });
  OpenMenu("Board");
  EXPECT_EQ(TextAt("ClanBoardNode[0]/NameText"), "");
  Tap("ClanBoardNode[0]//NiceTextButton");
  WaitText("コトリ");
  Settle();
  Shot("all-like-it");
}

TEST_F(ClanBaseTest, APageThatIsAskedForWhileItFadesOutStays) {
  Start("member", "ClanTop");
  OpenMenu("Base");
  Tap("MenuButtons/Base");
  // Long enough for a fade to end, because a page that is wrongly switched off afterwards would
  // still be seen at first.
  Wait(1);
  EXPECT_TRUE(Sees("学びの館", "BaseInfo"));
}

TEST_F(ClanBaseTest, TheLogsBadgeStaysOffOnceItWasReadAndAMemberLeadsToTheProfile) {
  Start("member", "ClanTop");
  OpenMenu("Member");
  EXPECT_TRUE(HasBadge("Activity"));
  OpenMenu("Activity");
  EXPECT_FALSE(IsSeen("ClanMemberNode"));
  WaitGone("Activity/NoticeIcon");
  OpenMenu("Member");
  const std::string leader = TextAt("ClanMemberNode[0]/Name");
  EXPECT_TRUE(TextAt("ClanMemberNode[0]//Login/Text").starts_with("2026/04/"));
  Tap("ClanMemberNode[0]/ProfileBtn");
  WaitScene("Profile");
  Tap("ClanInfoBoard");
  Settle();
  EXPECT_EQ(TextAt("Contents/Leader/Text"), leader);
  Back();
  Back();
  WaitScene("ClanTop");
  EXPECT_TRUE(IsSeen("ClanMemberNode"));
  EXPECT_FALSE(HasBadge("Activity"));

  // Exiled while away.
  Tap("ClanMemberNode[0]/ProfileBtn");
  WaitScene("Profile");
  // The player is the last in the server's list, so this removes them. Coming back must then lead
  // to the view without a clan.
  ChangeClan([](auto& clan) { clan.members.pop_back(); });
  Back();
  WaitNode("RegistButton");
  WaitGone("MenuButtons");
}

TEST_F(ClanBaseTest, TheLeadIsOfferedOnceADayAfterTheNotice) {
  Start("heir", "ClanTop");
  TapText("キャンセル");
  Open("ClanTop");
  EXPECT_FALSE(Sees("リーダー昇格"));
  // Ten past midnight is enough for a new offer, although the founding lock waits for 5:00.
  SetClock("2026-04-16 00:10:00");
  server.Change([](LocalServer::State& state) { Notify(state.accounts.begin()->second, "おしらせです"); });
  Open("ClanTop");
  // The offer has to wait its turn: it may appear only once the notice has been answered.
  EXPECT_FALSE(Sees("リーダー昇格"));
  Agree("おしらせです");
  Agree("あなたがリーダーになりますか？");
  Agree("リーダーに昇格しました");
  WaitScene("ClanTop");
  EXPECT_TRUE(Cache().GetMyTClanMember().IsLeader());
}

TEST_F(ClanBaseTest, ANewSeasonTellsItsStoryAndAsksForTheRegion) {
  Start("leader", "ClanTop");
  OpenMenu("Manage");
  // The season turns while the admin page is open. The next request is answered with [C:100031],
  // and leaving the page then leads through the story to the choice of region.
  SetClock("2026-04-20 05:00:00");
  Tap("PolicyButton");
  TapText("OK");
  Agree("[C:100031]");
  Back();
  SkipStory();
  Tap("NewSeasonSelectTop//RightButton");
  ChooseFrontRegion();
  SkipStory();
  Agree("所属勢力を「星の国」にしました。");
  WaitScene("ClanTop");
  EXPECT_TRUE(Sees("星の国", "ClanBaseInfo"));
}

TEST_F(ClanBaseTest, AMemberHearsTheSeasonsStoryOnceAndThenTheNotice) {
  Start("member", "ClanTop");
  // One second before the season begins, so that the facility is opened in the old season and the
  // investment is confirmed in the new one.
  SetClock("2026-04-20 04:59:59");
  Open("ClanTop");
  Tap("Circle1");
  Tap("100GilButton");
  Tap("ContributeButton");
  SetClock("2026-04-20 05:00:00");
  server.Change([](LocalServer::State& state) { Notify(state.accounts.begin()->second, "おしらせです"); });
  TapText("OK");
  Agree("[C:100031]");
  Run(TransitionSceneManager::Instance()->Transition(TransitionScene::Create("ClanTop")));
  SkipStory();
  Agree("おしらせです");
  Tap("Circle1");
}

TEST_F(ClanBaseTest, AStoryThatTheClientDidntOutliveIsToldAgain) {
  Start("member", "Other");
  SetClock("2026-04-20 05:00:00");
  const auto visit = [this] {
    Run(TransitionSceneManager::Instance()->Transition(TransitionScene::Create("ClanTop")));
  };
  visit();
  WaitScene("PlayStory");
  // The client ends before the story does, so the story must not count as told yet.
  Restart("Other");
  visit();
  SkipStory();
  WaitScene("ClanTop");
  Open("ClanTop");
}

TEST_F(ClanBaseTest, WhoIsExiledWhileAFacilityRisesIsToldWhy) {
  RaiseFacility();
  server.Change([](LocalServer::State& state) {
    LocalServer::PlayerAccount& account = state.accounts.begin()->second;
    // Taken out by id on the server while the level dialog is open. That dialog has to be answered
    // first, and only then may the reason appear.
    std::erase_if(FindClanOf(state, account)->members,
                  [&](const auto& member) { return member.t_member_id == account.member.id; });
    Notify(account, "「<size=60>月見の茶会」から\n追放されました。");
  });
  Agree("獲得ギルが");
  WaitText("追放されました");
  Shot("exiled");
  Agree("追放されました");
  Tap("RegistButton");
}

TEST_F(ClanBaseTest, ASeasonThatBeginsWhileAFacilityRisesTellsItsStory) {
  RaiseFacility();
  SetClock("2026-04-20 05:00:00");
  Agree("獲得ギルが");
  SkipStory();
  WaitScene("ClanTop");
}

TEST_F(ClanBaseTest, TheHelpOfTheFirstVisitWaitsForTheStory) {
  Start("member", "Other");
  // With no help marked as read, the visit counts as the first one. The restart below makes the
  // client load this state.
  server.Change([](LocalServer::State& state) { state.accounts.begin()->second.readHelps.clear(); });
  SetClock("2026-04-20 05:00:00");
  Restart("Other");
  Run(TransitionSceneManager::Instance()->Transition(TransitionScene::Create("ClanTop")));
  WaitScene("PlayStory");
  // Gives the help time to appear over the story, which it must not do.
  Wait(1);
  EXPECT_FALSE(SubtutorialManager::Instance()->IsShow());
  SkipStory();
  WaitScene("ClanTop");
  WaitFor("the help", [] { return SubtutorialManager::Instance()->IsShow(); });
  Wait(1);
  Shot("first-visit");
}

TEST_F(ClanBaseTest, AFailedChangeOfRegionEndsOnTheIsland) {
  Start("leader", "ClanTop");
  for (const bool isClanStatus : {false, true}) {
    OpenMenu("Manage");
    Tap("RegionButton");
    ChooseFrontRegion();
    if (isClanStatus) {
      // The own clan is renamed on the server and its old name, which the client still caches,
      // goes to another clan. A change of region then collides over the name. Renaming first
      // matters, as two clans would otherwise hold it.
      ChangeClan([](auto& clan) { clan.clan.name += "！"; });
      server.Change([](LocalServer::State& state) { AllClans(state).front().clan.name = Own().name; });
    } else {
      Refuse("clan/setting");
    }
    SkipStory();
    isClanStatus ? Agree("すでに使われています") : AnswerError();
    WaitScene("ClanTop");
    EXPECT_EQ(Own().m_region_id, 1);
  }
}

TEST_F(ClanBaseTest, AStoryThatCannotBeHadStillLeadsToTheRegions) {
  Start("new-season", "Other");
  Refuse("story/get_data");
  Run(TransitionSceneManager::Instance()->Transition(TransitionScene::Create("ClanTop")));
  AnswerError();
  WaitNode("Atari");
  Back();
  Tap("Circle1");
}

TEST_F(ClanBaseTest, AClanWithoutRegionThatDoesNotRecruitKeepsItsRule) {
  Start("leader", "ClanTop");
  ChangeClan([](auto& clan) {
    // Region 0 stands for none. Changing the policy must leave the rule for joining as it was,
    // even though both are edited in the same dialog.
    clan.clan.m_region_id = 0;
    clan.clan.subscribe = int32_t(Data::ClanSubscribe::Not);
  });
  Open("ClanTop");
  EXPECT_EQ(TextAt("ClanBaseInfo/Status/Name"), "灯守りの集い");
  OpenMenu("Manage");
  Tap("PolicyButton");
  Tap("ClanPolicyEdit//EarnestToggle");
  TapText("OK");
  Agree("方針を変更しました");
  EXPECT_EQ(Own().GetClanSubscribe(), Data::ClanSubscribe::Not);
  EXPECT_EQ(Own().GetClanPolicy(), Data::ClanPolicy::Earnest);
}

TEST_F(ClanBaseTest, FailedLoadsShowNothingFalse) {
  Start("member", "ClanTop");
  Refuse("clan/board");
  Tap("ClanCircle/ClanMenu");
  Tap("MenuButtons/Board");
  AnswerError();
  Settle();
  EXPECT_FALSE(IsSeen("PostInput"));
  // The board was never shown, so its badge must not be cleared.
  EXPECT_TRUE(HasBadge("Board"));

  Restart("Home");
  Refuse("clan/get_data");
  Tap("MainRoot/HomeClanObject");
  AnswerError();
  WaitScene("Home");
}

TEST_F(ClanBaseTest, TheWarBoardTellsTheStanding) {
  Start("member", "ClanTop");
  // The board shows the gap to the next rank: 1500 - 1200 = 300.
  Cache().m_ClanTopWarData = {.clan_grade = 2, .clan_point = 1200, .clan_rank = 3, .clan_next_rank_point = 1500};
  auto& board = *Node::Instantiate(*Resources::Template("Prefabs/Clan/Base/WarInfoBoard"), At("ClanIsland").Parent())
                     .Get<ClanWarInfoBoard>();
  ASSERT_TRUE(Run(board.Setup()));
  EXPECT_EQ(Texts("ClanInfoBoard") + Texts("ClanWarInfo"), "月見の茶会|スコア|1200|3位|次の順位まで|300|");
  // Without war data Setup still succeeds but has to hide the board that it filled before.
  Cache().Flush();
  ASSERT_TRUE(Run(board.Setup()));
  EXPECT_FALSE(board.IsActive());
}

// The comma runs the two calls in order, so the place is reached before Monkey begins.
TEST_F(ClanBaseTest, IslandMonkey) { Start("leader", "ClanTop"), Monkey(); }
TEST_F(ClanBaseTest, BoardMonkeyFailing) { Tour("clan-base", "board"), Monkey({.failing = true}); }
TEST_F(ClanBaseTest, FoundingMonkeyFailing) { Tour("clan-founding", "question"), Monkey({.failing = true}); }
TEST_F(ClanBaseTest, AdminMonkey) { Tour("clan-admin", "admin"), Monkey(); }
TEST_F(ClanBaseTest, AdminMonkeyFailing) { Tour("clan-admin", "admin"), Monkey({.seed = 2, .failing = true}); }

}  // namespace

}  // namespace Tessmoor::Rix::Clan
