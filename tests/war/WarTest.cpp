/*
 * Plays a clan war against the local server: battles, rankings, rewards, the change of season,
 * limited challenges and the war's party. Tests go through the screens with SetOut, Decide and
 * LeaveResult, or skip them by writing scores into the server with Score and sending requests with
 * Fetched. SetClock moves the time, and a season is settled when the next request or login
 * arrives, so its order with the other steps matters.
 */
#include "app/Waiting.h"
#include "battle/flow/BattleHand.h"
#include "battle/flow/BattleStateManager.h"
#include "battle/model/BattleRequest.h"
#include "battle/model/BattleUnitManager.h"
#include "clan/ClanGame.h"
#include "home/HomeRecords.h"
#include "localserver/Goods.h"
#include "localserver/Players.h"
#include "localserver/Server.h"
#include "localserver/War.h"
#include "net/Url.h"
#include "present/PresentRecords.h"
#include "storage/SaveDataManager.h"
#include "war/WarDataManager.h"
#include "war/top/WarTopManager.h"

namespace Tessmoor::Rix::War {
namespace {

// Adds battles and the war's data to the clan fixture. Common and Now read what the client last
// received, while Owned and Score work on the server.
class WarTest : public Clan::ClanGame {
 protected:
  // A reference to live data: a test that wants the state before a step has to copy it.
  static const CommonData& Common() { return WarDataManager::Instance()->m_CommonData; }
  static const WarBattleData& Now() { return Common().war_battle_data; }

  /// From the top screen against the opponent in that row, up to the player's first turn.
  void SetOut(int row) {
    Tap("CurrentMenu/BattleButton");
    WaitScene("WarEnemyList");
    Tap(Fill("EnemyList/*[{0}]/VsBtn", row));
    Tap("Content/BattleButton");
    battle.WaitTurn();
  }
  /// One side is made far stronger; the computer plays the rest.
  void Decide(bool isWon) {
    const auto& units = *Battle::BattleUnitManager::Instance();
    for (Battle::BattleUnit* unit : isWon ? units.GetPlayerUnits() : units.GetEnemyUnits()) {
      // Leaves index 0 alone and sets the entries 1 to 4. It has to happen before the automatic
      // play starts, so that each blow already counts with the new values.
      std::fill_n(unit->entityUnit->noResetValueParam.begin() + 1, 4, 99999);  // attacks and defences
    }
    Tap("AutoBtn");
    battle.HurryTo("the end", [] { return IsSeen("TouchScreenTop"); });
    battle.TapResult();
    WaitScene("WarResult");
  }
  void LeaveResult() {
    Wait(8);
    Shot("war-result");
    Tap("WarTopButton");
    WaitScene("WarTop");
  }
  int32_t Owned(int32_t item) {
    int32_t count = 0;
    // Asks the server for the first player's count, so the result doesn't depend on what the
    // client has loaded.
    server.Change([&](auto& state) { count = CountOf(*LocalServer::AllPlayers(state).front(), item); });
    return count;
  }

  template <class Response>
  Response Fetched(Task<std::optional<Response>> call) {
    std::optional<Response> answer;
    // The coroutine writes into the local answer by reference, so Run has to carry it to its end
    // before the answer is read. The call is moved into a parameter and lives in the coroutine's
    // frame.
    Run([](auto call, auto& answer) -> Task<> { answer = co_await call; }(std::move(call), answer));
    // Throws if the request brought no answer, which ends the test there.
    return answer.value();
  }
  void Score(int64_t clanId, int32_t points) {
    // Credits the points to the player's own member without a battle.
    WithClan(clanId, [&](auto& state, auto& clan) { AddWarPoints(state, clan, Clan::OwnMemberId(), points); });
  }

  Battle::BattleHand battle{*this};
};

TEST_F(WarTest, AWinAndALossReachTheMemberTheClanAndTheRegion) {
  Start("member", "WarTop");
  // Copied, because the totals below are compared with the state before both battles.
  const CommonData before = Common();
  SetOut(0);
  Decide(true);
  LeaveResult();
  const int32_t won = Now().member_point;
  EXPECT_GT(won, 100);
  EXPECT_EQ(Now().battle_num, 1);

  // Decide taps the auto button, which has to turn automatic play on. Left on from the first
  // battle, it would be turned off by the tap.
  SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_BINARY_BATTLE_AUTO, int32_t(RixDef::Battle::AutoPlayKind::Off));
  SetOut(4);  // a computer's party
  Decide(false);
  LeaveResult();
  const int32_t points = Now().member_point, region = before.t_clan.m_region_id;
  // A loss still brings 30 points, and they are added to those of the win.
  EXPECT_EQ(points, won + 30);
  // The same points must arrive in three places: with the member, in the clan's total and in the
  // total of the clan's region.
  EXPECT_EQ(Now().clan_point, before.war_battle_data.clan_point + points);
  EXPECT_EQ(Common().war_region_data.GetPoint(region), before.war_region_data.GetPoint(region) + points);

  Tap("RankingButton");
  WaitScene("WarRanking");
  // Looks for a text that is exactly the number, so 130 isn't found within 1130.
  const auto shows = [](const std::string& list, int32_t score) {
    return std::ranges::count(At(list).GetAllBelow<Text>(), std::to_string(score), &Text::GetText) > 0;
  };
  const int32_t clanPoints = Now().clan_point;
  EXPECT_TRUE(shows("ClanRankingList", clanPoints));
  // The name of the tab is also the beginning of its list's name.
  for (const std::string tab : {"Member", "ClanMember"}) {
    Tap(tab + "Tab");
    Settle();
    EXPECT_TRUE(shows(tab + "RankingList", points)) << tab;
  }
  Tap("RewardButton");
  WaitScene("WarReward");
  EXPECT_TRUE(shows("ClanRewardList", clanPoints) && shows("MemberRewardList", points));

  const int32_t gems = Owned(RixDef::Item::kDiaFreeID);
  const auto presents = [this] {
    int32_t count = 0;
    server.Change(
        [&](auto& state) { count = LocalServer::WaitingPresents({state, *LocalServer::AllPlayers(state).front()}); });
    return count;
  };
  SetClock("2026-04-20 06:00:00");
  // Counted after the clock has moved but before the login that settles the old season, so the
  // difference is exactly what that season pays.
  const int32_t waiting = presents();
  Restart("Home");
  EXPECT_EQ(presents(), waiting + 4) << "the last one is paid";
  Restart("WarTop");
  EXPECT_EQ(Now().member_point, 0) << "a new season";
  EXPECT_EQ(presents(), waiting + 4) << "once";
  // The rewards wait among the presents, and the gems the player owns stay as they were until they
  // are collected.
  EXPECT_EQ(Owned(RixDef::Item::kDiaFreeID), gems);
}

TEST_F(WarTest, ASeasonEndsAsItStoodWhateverItsClansDoAfterwards) {
  Start("leader");
  Score(13, 90000);
  Open("WarTop");
  // A copy of the last standing, against which the result is compared after the season has ended.
  const CommonData end = Common();
  const auto isUnread = [this] { return Fetched(WarDataManager::GetUnreadResultFlg::WWW()).unread_flg; };
  const auto story = [this] { return Fetched(WarDataManager::GetStory::WWW()).m_story_id; };
  EXPECT_FALSE(isUnread());
  EXPECT_EQ(story(), 0);

  SetClock("2026-04-20 05:00:00");
  EXPECT_TRUE(isUnread());
  // Asking may change the answer: the story's id is given here and again with the clan's data, and
  // the next question brings 0. Keep the order of these lines.
  const int32_t waiting = story();
  EXPECT_GT(waiting, 0);
  EXPECT_EQ(Ask(Api::GetData::WWW())->ClanTopWarData->m_story_id, waiting);
  EXPECT_EQ(story(), 0);

  // After the end the clan changes its region and loses a member. The result must still show the
  // points as they stood, for the clan and for each region.
  WithClan(13, [](auto&, auto& clan) { clan.clan.m_region_id = 3, clan.members.pop_back(); });
  Tap("CurrentMenu/PreResultButton");
  WaitScene("WarTopPreSeason");
  EXPECT_EQ(Now().clan_point, end.war_battle_data.clan_point);
  EXPECT_TRUE(Same(Common().war_region_data.region_point_arr, end.war_region_data.region_point_arr));
  // Opening the result has marked it as read.
  EXPECT_FALSE(isUnread());
}

TEST_F(WarTest, ASeasonIsRewardedOnceHoweverTheClockGoesAndThenItsScoresGo) {
  Start("leader", "Empty");
  const auto gemsSent = [this](const std::string& time) {
    SetClock(time);
    // Asking for the home data is what makes the server settle a season that has ended; moving the
    // clock alone sends nothing.
    Fetched(FetchByPost<Home::HomeResponse>(Data::Url::Home::GetDataUrl, Home::HomeRequest{}));
    int64_t gems = 0;
    // count starts at 1 so that the first page is asked for, and the answer then brings the real
    // total. With 45 presents in pages of 20, the requests start at 0, 20 and 40.
    for (int32_t seen = 0, count = 1; seen < count;) {
      const auto page =
          Fetched(FetchByPost<Present::PresenPageData>(Data::Url::Present::GetDataUrl, Present::PageRequest{seen}));
      for (const auto& it : page.t_present_arr) {
        // Counts just the gems of the personal war reward, as other presents may be waiting too.
        if (it.message == "無限戦争の個人報酬" && it.m_item_id == RixDef::Item::kDiaFreeID) gems += it.num;
      }
      seen += int32_t(page.t_present_arr.size());
      count = page.count;
    }
    return gems;
  };
  const auto scores = [this] {
    std::string kept;
    server.Change([&](LocalServer::State& state) {
      kept = std::ranges::find(state.kept.texts, "war scores", &LocalServer::KeptText::name)->json;
    });
    // Cuts the text off before "ended", so that the search covers the running scores and not what
    // is kept of ended seasons.
    return kept.substr(0, kept.find(R"("ended")"));
  };
  EXPECT_EQ(gemsSent("2026-04-15 12:00:00"), 0);
  Score(13, 600);
  // The jump to September ends the April season early, and its 600 points bring 40 gems. Going
  // back to April must not pay them again.
  EXPECT_EQ(gemsSent("2026-09-15 12:00:00"), 40);
  EXPECT_EQ(gemsSent("2026-04-16 12:00:00"), 40);
  Score(13, 1000);
  // The season now stands at 600 + 1000 = 1600 points, worth 60 gems. As 40 were already sent, 20
  // follow.
  EXPECT_EQ(gemsSent("2026-04-20 12:00:00"), 60) << "the rest";
  EXPECT_THAT(scores(), testing::HasSubstr("1600"));
  // A week later nothing more is paid, and the season's scores have been dropped.
  EXPECT_EQ(gemsSent("2026-04-27 12:00:00"), 60);
  EXPECT_THAT(scores(), testing::Not(testing::HasSubstr("1600")));

  gemsSent("2026-09-15 12:00:00");  // by now the presents of April have expired
  Score(13, 600);
  // The 40 sent during the first visit to September and 40 for the new 600 points make 80; the 20
  // sent on 20 April have expired at this date.
  EXPECT_EQ(gemsSent("2026-09-22 12:00:00"), 80);
  // Back in April those 20 count again, which makes 100. The next 600 points add 40, although a
  // later season has already been rewarded.
  EXPECT_EQ(gemsSent("2026-04-28 12:00:00"), 100) << "and they are back";
  Score(13, 600);
  EXPECT_EQ(gemsSent("2026-05-04 12:00:00"), 140) << "a far season that was rewarded keeps no other reward back";
}

TEST_F(WarTest, ADissolvedClanKeepsItsPlace) {
  Start("leader", "Empty");
  Score(13, 90000);
  Ask(Api::Dissolution::WWW());
  // Looks at the ranking as another player, since the leader has just dissolved the clan. The clan
  // must still be first, with the mark of its dissolution.
  Words().Do("device second member WarRanking");
  EXPECT_TRUE(Sees("灯守りの集い", "ClanRankingList//Content/*[0]"));
  EXPECT_TRUE(IsSeen("ClanRankingList//Content/*[0]/Dissolution"));
  Shot("dissolved");
  Tap("ClanMemberTab");
  Settle();
  EXPECT_TRUE(Sees("圏外", "ClanMemberRankingList")) << "a member who hasn't fought";
  Shot("not-fought");
}

TEST_F(WarTest, AStreakEndsWithABattleThatIsLeftAndAnEmptyPartyIsNoOpponent) {
  Start("member", "WarTop");
  const auto list = [this] {
    return Fetched(FetchByPost<EnemyListResponse>(Data::Url::War::GetEnemyList, EnemyListRequest{1, 2}))
        .questWarEnemyList;
  };
  const auto bonusOfAWin = [&](bool isEnded) {
    Battle::RequestGetBattleInitData asked;
    asked.pvp_target_t_member_id = list().PlayerAt(0)->t_member_id;
    asked.pvp_target_m_clan_region_id = 2;
    int32_t bonus = 0;
    server.Change([&](LocalServer::State& state) {
      const LocalServer::Owner owner{state, state.accounts.begin()->second};
      // Beginning and ending are separate steps. With isEnded false the battle stays open, as if
      // the player had left it, and the bonus remains 0.
      BeginWarBattle(owner, asked);
      if (isEnded) bonus = EndWarBattle(owner, true).winning_streak_bonus;
    });
    return bonus;
  };
  // The first win has no streak behind it and the second brings 20. The battle that is left breaks
  // the streak, so the win after it brings 0 again.
  EXPECT_EQ(bonusOfAWin(true), 0);
  EXPECT_EQ(bonusOfAWin(true), 20);
  bonusOfAWin(false);
  EXPECT_EQ(bonusOfAWin(true), 0);

  server.Change([](LocalServer::State& state) {
    for (auto& sample : SamplePlayers(state)) {
      // Empties the last party of each sample player, so that no one is left who could be offered
      // as an opponent.
      for (auto& place : sample.parties.back().main_units) place.id.clear();
    }
  });
  EXPECT_FALSE(list().PlayerAt(0));
}

TEST_F(WarTest, UsedUpChallengesAreBoughtBackOrReturnAtTheReset) {
  Start("member", "WarTop");
  const auto useUp = [this] {
    for (int i = 0; i < 5; ++i) {
      Tap("CurrentMenu/BattleButton");
      Tap("EnemyList/*[0]/VsBtn");
      // Forgets the call of the previous round, which would otherwise satisfy the wait below
      // before the new battle has begun.
      ForgetCalls();
      Tap("Content/BattleButton");
      // A challenge counts once the battle has been requested, so the restart may follow at once.
      // The space after the path keeps longer paths that begin alike from matching.
      WaitFor("the battle", [this] { return Calls().find("battle/get ") != std::string::npos; });
      Restart("WarTop");
    }
    EXPECT_EQ(Now().battle_num, 5);
  };
  // The restoration may be paid with the item or with paid gems, so the two are added up and a
  // payment by either shows.
  const auto means = [this] { return Owned(RixDef::Item::kWarChallengeCountUpID) + Owned(RixDef::Item::kDiaPayID); };
  useUp();
  const int32_t before = means();
  Tap("CurrentMenu/BattleButton");
  WaitText("挑戦回数を全回復しますか？");
  TapText("はい");
  WaitText("挑戦回数が全回復しました");
  const int32_t after = means();
  EXPECT_LT(after, before);

  Restart("WarTop");
  useUp();
  SetClock("2026-04-15 23:00:00");  // when the reminder says that an hour is left
  Restart("WarTop");
  EXPECT_THAT(TextAt("RemainTime/Text"), testing::HasSubstr("00:59:"));
  SetClock("2026-04-16 04:59:55");
  Restart("WarTop");
  // In the hours before the reset the button is dead, so the challenges can't be bought back
  // either.
  EXPECT_FALSE(At("CurrentMenu/BattleButton").Get<Button>()->IsInteractable());
  SetClock("2026-04-16 05:00:01");
  // No restart here: the open screen has to notice the reset by itself and turn the button on
  // again.
  Wait(7);
  Tap("CurrentMenu/BattleButton");
  WaitScene("WarEnemyList");
  // The reset gives the challenges back without payment.
  EXPECT_EQ(means(), after);
}

TEST_F(WarTest, FromTheGateAMemberRenewsTheOpponentsAndSetsAParty) {
  Start("member", "ClanTop");
  Tap("ClanCircle/Gate");
  WaitScene("WarTop");
  Tap("CurrentMenu/BattleButton");
  WaitScene("WarEnemyList");
  const std::string first = Texts("EnemyListObject/EnemyList");
  Tap("UpdateButton");
  Wait(4);
  EXPECT_NE(Texts("EnemyListObject/EnemyList"), first);

  Tap("EnemyList/*[0]/VsBtn");
  Settle();
  const std::string power = TextAt("SelfParty/Status/Power/Text");
  Tap("PartyEditButton");
  WaitScene("WarParty");
  // The editor must begin with the very party that the opponent's dialog showed.
  EXPECT_EQ(TextAt("TotalPowerImage/Text"), power);
  Tap("Slot5//MainUnit");
  TapText("設定しない");
  WaitScene("WarParty");
  // Only the first attempt to save fails. The question is still there afterwards, so a second yes
  // saves the edits.
  Refuse("party/set");
  Back();
  TapText("はい");
  AnswerError("閉じる");
  Settle();
  EXPECT_TRUE(Scenes::Find("WarParty")) << "a failed save keeps the edits";
  TapText("はい");
  WaitScene("WarEnemyList");
  // One unit fewer must show in the power, which proves that the second attempt was stored.
  EXPECT_LT(std::stoi(TextAt("SelfParty/Status/Power/Text")), std::stoi(power));
}

TEST_F(WarTest, TheFirstPartyServesUntilTheWarHasItsOwn) {
  Start("member");
  std::string power;
  server.Change([&](LocalServer::State& state) {
    LocalServer::PlayerAccount& account = state.accounts.begin()->second;
    // Without a party of the war's own, the first party has to take its place.
    std::erase_if(account.parties, [](const Data::TParty& it) { return it.GetKind() == RixDef::Party::Kind::War; });
    // The swap changes the first party on the server, and its power is computed afterwards, so the
    // screen has to show this arrangement.
    std::swap(account.parties[0].main_units[0].id, account.parties[0].sub_units[0].id);
    power = std::to_string(PowerOf(state, account, RixDef::Party::Kind::Default));
  });
  Restart("WarTop");
  Tap("CurrentMenu/BattleButton");
  WaitScene("WarEnemyList");
  Tap("EnemyList/*[0]/VsBtn");
  Settle();
  EXPECT_EQ(TextAt("SelfParty/Status/Power/Text"), power);
}

TEST_F(WarTest, ARankingKeepsItsFilterAndOutlivesAFailedCall) {
  Start("member", "WarRanking");
  Tap("ClanRankingList//DisplayExchangeObject");
  EXPECT_THAT(Texts("ClanRankingList/ListController"), testing::HasSubstr("4 / 100|暁の国"));
  // Makes the neighbouring tab fail, to see that the clan tab stays usable.
  Refuse("war/get_member_ranking_list");
  Tap("MemberTab");
  AnswerError("閉じる");
  Tap("ClanTab");
  Tap("ClanRankingList//DisplayExchangeObject");
  // The second tap moves on to the next country instead of repeating the first, so the filter has
  // outlived the failed call.
  EXPECT_THAT(Texts("ClanRankingList/ListController"), testing::HasSubstr("4 / 100|宵の国"));
}

TEST_F(WarTest, AFailedRestoreCostsNothingAndLeavesTheScreenUsable) {
  // This player starts with the challenges used up, so the button leads straight to the question
  // about restoring them.
  Start("weary", "WarTop");
  const int32_t books = Owned(RixDef::Item::kWarChallengeCountUpID);
  Refuse("war/release");
  Tap("CurrentMenu/BattleButton");
  TapText("はい");
  AnswerError("閉じる");
  Tap("CurrentMenu/BattleButton");
  // The button still works after the failure and tells again that no challenges remain, and no
  // item was spent.
  WaitText("残り挑戦回数がありません");
  EXPECT_EQ(Owned(RixDef::Item::kWarChallengeCountUpID), books);
}

TEST_F(WarTest, WithoutAClanThePlayerIsToldAndLedHome) {
  Start("veteran");
  Open("WarTop");
  WaitText("クランに所属していません");
  AnswerError("ホームへ");
  WaitScene("Home");
}

TEST_F(WarTest, AnswersNeedNotFitTheLayout) {
  // Both answers replace the server's own before the client starts. One opponent has seven
  // characters and the other rows have none; nine rewards carry nine items each, and the members'
  // list is empty. The screens must cope with too much as well as with too little.
  server.Add("war/update_enemy_list", LocalServer::Access::Player, [](LocalServer::Call&) {
    UpdateEnemyListResponse answer;
    answer.questWarEnemyList.quest_war_cpu_enemy_party_list_item_arr = {
        {.m_chara_id = 4000, .user_name = "ひとり", .main_m_chara_id_arr = std::vector<int64_t>(7, 4000)}};
    return LocalServer::Answer::Of(answer);
  });
  server.Add("war/get_reward_list", LocalServer::Access::Player, [](LocalServer::Call&) {
    const Reward crowded{.title = "境目", .item_arr = std::vector(9, MReward{RixDef::Item::kGilID, 1, 1})};
    return LocalServer::Answer::Of(RewardResponse{{0, 0, 20, 3, std::vector(9, crowded), {}}});
  });
  Start("member", "WarReward");
  EXPECT_THAT(Texts("ClanRewardList"), testing::HasSubstr("境目"));
  EXPECT_THAT(Texts("MemberRewardList"), testing::Not(testing::HasSubstr("×")));
  Open("WarTop");
  Tap("CurrentMenu/BattleButton");
  Tap("UpdateButton");
  Wait(4);
  // With a single opponent in the answer, the second row has to be hidden and not keep an earlier
  // one.
  EXPECT_FALSE(At("EnemyListObject/EnemyList").ChildAt(1)->IsActive());
  Tap("EnemyList/*[0]/VsBtn");
  Settle();
  EXPECT_EQ(TextAt("EnemyParty/Status/Name"), "ひとり");
}

TEST_F(WarTest, AnErrorInAnInnerPartTakesTheOverlayAway) {
  Start("member", "WarTop");
  const auto fail = []() -> Task<> {
    // The overlay is covering the screen when the exception comes. Unless it is taken away, the
    // player can't reach the message about the error.
    co_await Overlay::Cover();
    throw std::runtime_error("a row is missing");
  };
  At("MainCanvas/MainRoot").Get<WarTopManagerBase>()->Start(fail());
  ExpectLoggedError("a row is missing");
  WaitText("予期せぬエラー");
}

TEST(WarRegions, EqualPointsShareAPlace) {
  // Regions 1 and 2 have 2^33 points each, which doesn't fit into 32 bits, so a narrower type
  // would spoil the comparison.
  const CommonData data{.t_clan = {.m_region_id = 1},
                        .m_clan_region_arr = {{1}, {2}, {3}},
                        .war_region_data = {{{1, 1LL << 33}, {2, 1LL << 33}, {3, 100}}}};
  EXPECT_EQ(data.war_region_data.GetRank(2), 1);
  // Two regions share first place, so the next one is third. The player's own region is one of the
  // two, which makes the other one the first target.
  EXPECT_EQ(data.war_region_data.GetRank(3), 3);
  EXPECT_EQ(data.GetFirstTargetId(), 2) << "nobody is second";
}

TEST_F(WarTest, Monkey) { Start("member", "WarTop"), Monkey(); }
// Starts among the opponents of the tour instead of on the top screen, with requests failing on
// the way.
TEST_F(WarTest, FailingMonkey) { Tour("war", "opponents"), Monkey({.failing = true}); }

}  // namespace
}  // namespace Tessmoor::Rix::War
