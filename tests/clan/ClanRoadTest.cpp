// Ways through several of the clan's screens by taps alone, also with two clients of one server.
#include "engine/drive/Sight.h"
#include "tests/clan/ClanGame.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::Clan {
namespace {

// Both clients share one server, and Become switches between them. What one player does, the other
// learns on entering a screen.
class ClanRoadTest : public ClanGame {
 protected:
  /// The button on the row of that player or clan.
  void TapOnRowOf(const std::string& name, const std::string& row, const std::string& button) {
    Settle();
    for (Node* node : Sight::Nodes(row)) {
      // The name must match a whole text on the row, so a name that merely contains it doesn't
      // count. The first button with the wanted label is tapped, and without one the test fails.
      if (std::ranges::none_of(node->GetAllBelow<Text>(), [&](Text* text) { return text->GetText() == name; }))
        continue;
      for (auto* candidate : node->GetAllBelow<Common::UI::CommonButton>()) {
        if (candidate->text() == button) return Tap(candidate->GetNode());
      }
    }
    Fail("no row of " + name + " has " + button);
  }
  void SearchByName(const std::string& name) {
    Tap("SubscribeButton");
    Tap("ToggleSearchName");
    Tap("SearchNameInput");
    Type(name);
    Key("Return");
    TapText("OK");
    WaitScene("ClanSearchResult");
  }

  void Found(const std::string& name) {
    // Starts on ClanTop with a player who has no clan. Founding leads through a story, which is
    // skipped, before ClanTop returns.
    Tap("RegistButton");
    Tap("Atari");
    TapText("決定");
    Tap("NameInput");
    Type(name);
    Key("Return");
    TapText("OK");
    Agree("この内容で");
    WaitScene("PlayStory");
    Tap("SkipBtn");
    TapText("OK");
    WaitScene("ClanTop");
  }

  /// The second player, カエデ, applies to the first one's clan and is admitted.
  void Meet() {
    Become("second", "Home");
    // The server knows player 2 only after Become. The name is set before ClanTop opens, and it is
    // what TapOnRowOf later finds the row by.
    server.Change([](LocalServer::State& state) { LocalServer::FindMember(state, 2)->player.user_name = "カエデ"; });
    Open("ClanTop");
    // A part of the name is enough. The check below makes sure that exactly one clan is found, so
    // the tap on 申請 can't hit another.
    SearchByName("灯守り");
    EXPECT_EQ(Texts("LeaderText"), "リクス|");
    TapText("申請", "ClanSearchResultList");
    Agree("加入申請を行いますか", "加入申請が完了しました");

    Become("first", "ClanTop");
    OpenMenu("Manage");
    Tap("ScoutButton");
    Tap("Tabs/SubscribeTab");
    TapOnRowOf("カエデ", "ApplyMemberList//ClanMemberListNode", "承認");
    Agree("承認しますか", "承認しました");
    // Ends on ClanAdmin as the first player, which is where both tests go on.
    Back();
    WaitScene("ClanAdmin");
  }
};

TEST_F(ClanRoadTest, AnApplicantBecomesSubLeaderAndLeaves) {
  Start("leader", "Empty");
  Meet();
  Tap("SubLeaderButton");
  TapOnRowOf("カエデ", "ClanMemberListNode", "任命");
  TapText("キャンセル");  // back to the picker, which has neither of the leaders
  TapOnRowOf("カエデ", "ClanMemberListNode", "任命");
  // Four members and カエデ make five. Without the leader and the sub-leader three are left to choose
  // from.
  EXPECT_EQ(Sight::Nodes("ClanMemberListNode").size(), 3u);
  Agree("サブリーダーにしますか", "サブリーダーにしました");
  WaitScene("ClanTop");

  Become("second", "ClanTop");
  // The notice covers the screen on the first visit after the admission and has to be closed
  // before the menu can be used.
  WaitText("承認されました");
  Settle();
  Back();
  OpenMenu("Activity");
  EXPECT_TRUE(Sees("カエデがサブリーダーになりました"));
  Tap("MenuButtons/Manage");
  Tap("EscapeButton");
  Agree("クランを脱退します", "脱退しました");
  WaitScene("ClanTop");
  EXPECT_TRUE(IsSeen("RegistButton"));

  Become("first", "ClanTop");
  OpenMenu("Activity");
  EXPECT_TRUE(Sees("カエデがクランを脱退しました"));
}

TEST_F(ClanRoadTest, AnExileIsInvitedBackTakesTheLeadAndDissolvesTheClan) {
  Start("veteran", "ClanTop");
  // Takes the name that Meet searches for, since this player begins without a clan.
  Found("灯守りの集い");
  Meet();
  Tap("ExileButton");
  TapOnRowOf("カエデ", "ClanMemberListNode", "追放");
  // An exile is asked about twice before it happens, and the third dialog tells the result.
  Agree("追放しますか", "本当に追放", "追放しました");
  Tap("ScoutButton");
  TapOnRowOf("カエデ", "RecommendMemberList//ClanMemberListNode", "勧誘");
  Agree("スカウト申請しますか", "送りました");

  Become("second", "ClanTop");
  WaitText("追放されました");
  Settle();
  Back();
  Tap("ScoutRequestButton");
  // The clock hasn't moved since the exile, so an exiled player can come back on the same day.
  TapOnRowOf("灯守りの集い", "InviteList//ClanListNode", "承認");
  Agree("承認しますか", "承認しました");
  WaitScene("ClanTop");

  Become("first", "ClanTop");
  OpenMenu("Manage");
  Tap("AuthorityButton");
  TapOnRowOf("カエデ", "ClanMemberListNode", "譲渡");
  Agree("リーダーにしますか", "リーダーにしました");
  WaitScene("ClanTop");

  Become("second", "ClanTop");
  OpenMenu("Manage");
  // By now カエデ leads the clan and may dissolve it. The founder, a plain member, learns of it on
  // the next visit.
  Tap("DissolutionButton");
  Agree("クランを解散します", "本当に解散", "解散しました");

  Become("first", "ClanTop");
  WaitText("解散しました");
  EXPECT_FALSE(Cache().IsClanEntry());
}

TEST_F(ClanRoadTest, TheSearchNeedsANameAndOutlivesAFailure) {
  Start("veteran", "ClanTop");
  Tap("SubscribeButton");
  Tap("ToggleSearchName");
  Tap("SearchNameInput");
  // A full-width space doesn't count as a name, so both the button and the choice of conditions
  // stay locked.
  Type("　");
  Key("Return");
  EXPECT_FALSE(At("ClanSearch/Buttons/OkButton").Get<Button>()->IsInteractable());
  EXPECT_FALSE(At("ClanSearch//AutoToggle").Get<Button>()->IsInteractable());

  Tap("ToggleSearchCondition");
  Tap("ClanSearch//AutoToggle");
  Tap("ClanSearch//AdvancedToggle");
  Refuse("clan/search_conditions");
  TapText("OK");
  AnswerError();
  WaitScene("ClanTop");
  // Nothing is chosen again after the failure: the dialog has kept the choices. The request shows
  // them as 2 for the rule and 3 for the rank, with a policy that wasn't touched.
  TapText("OK");
  WaitScene("ClanSearchResult");
  EXPECT_TRUE(Same(LastSent<Wire::SearchConditions::Request>("clan/search_conditions"),
                   {.policy = 1, .subscribe = 2, .rank = 3}));
  EXPECT_TRUE(Sees("見つかりませんでした"));
}

TEST_F(ClanRoadTest, AClosedClanStaysClosedUntilARuleIsPicked) {
  Start("leader");
  WithClan(13, [](auto&, auto& clan) { clan.clan.subscribe = int32_t(Data::ClanSubscribe::Not); });
  Open("ClanTop");
  OpenMenu("Manage");
  // The order matters: Earnest leaves the closed rule at 3, and only then does Auto replace it
  // with 2. The other way round there would be no closed rule left to keep.
  for (const auto& [toggle, rule] : {std::pair("EarnestToggle", 3), {"AutoToggle", 2}}) {
    Tap("PolicyButton");
    Tap(std::string("ClanPolicyEdit//") + toggle);
    TapText("OK");
    Agree("方針を変更しました");
    EXPECT_EQ(Cache().GetTClan().subscribe, rule);
  }
}

}  // namespace
}  // namespace Tessmoor::Rix::Clan
