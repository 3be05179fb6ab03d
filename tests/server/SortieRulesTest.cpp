// Who may set out, and what the server pays for a battle.
#include "Game.h"
#include "battle/flow/BattleRecords.h"
#include "battle/model/BattleInitData.h"
#include "localserver/BattleUnits.h"
#include "localserver/ClanWorld.h"
#include "localserver/Goods.h"
#include "localserver/Master.h"
#include "localserver/Missions.h"
#include "localserver/Players.h"
#include "localserver/Server.h"
#include "localserver/Sortie.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "quest/sortie/SupportRecords.h"

namespace Tessmoor::Rix {
namespace {

using Battle::RequestGetBattleInitData;
using BattleResult::ResultData;
using LocalServer::Owner;
using BattleUrl = Data::Url::Battle;
using Ticket = Quest::TicketItemId;

// The tests rest on where the rookie account stands: kCleared has its three missions done, kNext
// is open but not yet won, and kLocked is refused until kNext is cleared.
constexpr int32_t kCleared = 10010102, kNext = 10010201, kLocked = 10010202, kCharaStage = 20010101;
constexpr int32_t kExpUp = int32_t(Ticket::ExpUp), kDropUp = int32_t(Ticket::DropUp),
                  kSkip = RixDef::Item::kQuestSkipID;

// Every test starts from the "rookie" state. Begin, End and Held go through real requests as the
// client does, while OnServer, Count and Leave reach into the server's state directly, so a test
// can compare what was told with what was booked.
class SortieRulesTest : public GameTest {
 protected:
  SortieRulesTest() { Start("rookie"); }

  // The coroutine writes through a reference into the caller's optional, so the caller has to stay
  // alive until the task has ended.
  template <class Answer>
  static Task<> Fetch(std::shared_ptr<Connection> con, std::optional<Answer>& answer) {
    answer = co_await HttpManager::Instance()->Fetch<Answer>(con);
  }
  // Returns an empty optional when the call fails. An error dialog holds the call open, so the
  // first wait ends on either outcome, the dialog is answered, and the second wait lets the task
  // finish before the local answer that it refers to goes away.
  template <class Answer>
  std::optional<Answer> Ask(std::shared_ptr<Connection> con) {
    std::optional<Answer> answer;
    const TaskHandle call = HttpManager::Instance()->Start(Fetch(con, answer));
    WaitFor("the answer", [&] { return call.IsEnded() || HasError(); });
    if (HasError()) AnswerError();
    WaitFor("the call's end", [&] { return call.IsEnded(); });
    return answer;
  }
  template <class Answer, class Request>
  std::optional<Answer> Ask(const std::string& url, const Request& request) {
    auto con = Connection::Make(url);
    con->SetSendData(request);
    return Ask<Answer>(con);
  }
  static RequestGetBattleInitData To(int32_t stage, std::vector<int32_t> items = {}) {
    return {.stage_id = stage, .main_party_no = 1, .item_ids = std::move(items)};
  }
  // value() throws when the server refuses, so a test that expects a refusal has to use Ask and
  // look at the optional instead.
  std::string Begin(const RequestGetBattleInitData& request) {
    return Ask<Battle::InitDataResponse>(BattleUrl::GetInitDataUrl, request).value().battle_init_data->battleId;
  }
  ResultData End(const Battle::ResultSendData& sent) {
    return Ask<Battle::ResultResponse>(BattleUrl::ResultUrl, sent).value().result_data;
  }
  // There are two layers of optional: the outer one must be filled, since the request itself has
  // to succeed, and the inner one is empty when the server holds no result.
  std::optional<ResultData> Held() {
    const auto con = Connection::Make(BattleUrl::GetBattleResultTmpUrl, Connection::MethodType::Get);
    return Ask<Battle::ResultTmpResponse>(con).value().battle_result_data;
  }
  // The result is built empty first and assigned inside Change, so the function passed in must
  // return something default-constructible and not void. That is why several callers end with a
  // plain return true. The Owner refers to the first account in the map.
  template <class F>
  auto OnServer(F look) {
    std::invoke_result_t<F, Owner> seen{};
    server.Change([&](LocalServer::State& state) { seen = look(Owner{state, state.accounts.begin()->second}); });
    return seen;
  }
  int32_t Count(int32_t item) {
    return OnServer([&](Owner owner) { return CountOf(owner.account, item); });
  }
  // Takes away the surplus: with 4 held and a count of 1, it takes 3. The count must not exceed
  // what is held, or the amount to take would be negative.
  void Leave(int32_t item, int32_t count) {
    ASSERT_TRUE(OnServer([&](Owner owner) {
      LocalServer::Changes spent;
      return Take(owner, {Items(owner.state, item, CountOf(owner.account, item) - count)}, spent);
    }));
  }
  // One letter for each mission: o was cleared before this battle, N is cleared by it, - is still
  // open. The earlier clearing is tested first, so it wins when both flags are set.
  static std::string Missions(const ResultData& result) {
    std::string marks;
    for (const auto& it : result.mission_reward_arr) marks += it.already_clear_flg ? 'o' : it.clear_flg ? 'N' : '-';
    return marks;
  }
};

TEST_F(SortieRulesTest, QuestsLeaveWhatStarsAndSpheresAskFor) {
  // Each name is followed by a space, so the lists of two stages can be joined and compared as one
  // text. The order of the drops counts too.
  const auto drops = [&](int32_t stage) {
    return OnServer([=](Owner owner) {
      Quest::StageInfo info;
      AddEnemiesAndDrops(owner.state, LocalServer::NeedBattleStage(owner.state, stage), info);
      std::string names;
      for (const auto& drop : info.stageDropItems) names += drop.name + " ";
      return names;
    });
  };
  EXPECT_EQ(drops(20010101) + drops(20170103), "トモリの欠片 ツチマルの欠片 ");
  EXPECT_EQ(drops(30010101), "剣の夜露 術の夜露 盾の夜露 ");
  EXPECT_EQ(drops(30020102), "術の月雫 盾の月雫 祈りの月雫 剣の月雫 ");
  EXPECT_EQ(drops(30030103), "盾の星砂 祈りの星砂 剣の星砂 術の星砂 経験値アップチケット ");
}

TEST_F(SortieRulesTest, AVictoryPaysOnceAndIsHeldUntilTheNextBattle) {
  const int32_t gil = Count(RixDef::Item::kGilID), presents = OnServer(LocalServer::WaitingPresents);
  const auto party = OnServer([](Owner owner) { return owner.account.parties.at(0); });
  auto request = To(kNext, {kExpUp});
  request.battle_id = Begin(request);
  // The battle must outlive the server: asking again with its battle_id yields the same id. The
  // tickets are counted after this second request, so one taken again would show.
  RestartServer();
  EXPECT_EQ(Begin(request), request.battle_id);
  EXPECT_EQ(Count(kExpUp), 4) << "going on costs nothing";
  EXPECT_FALSE(Held());

  // The log mixes both sides on purpose. The enemy e2 has the highest damage, 900, but only the
  // party competes for mvp_no: 70 beats 5, and index 2 gives place 3. One of the party's own units
  // is also among the dead.
  Battle::ResultSendData sent{.battleId = request.battle_id, .victoryFlg = true, .defeatEnemyIds = {"e1"}};
  sent.battleLog = {.dead_unit_unique_tag = {"e1", party.main_units[0].id},
                    .applied_damage_list = {{party.main_units[1].id, 5}, {"e2", 900}, {party.main_units[2].id, 70}}};
  const ResultData result = End(sent);
  EXPECT_EQ(Missions(result), "N--");
  EXPECT_EQ(result.mvp_no, 3);
  // A base of 100 gives 100 * 2 * 2 = 400. The unit's 2400 further down is the 1200 of a first win
  // without a ticket, doubled once.
  EXPECT_EQ(result.loot.exp, 400) << "twice for the ticket, twice for the first time";
  EXPECT_EQ(std::pair(result.player.after_lv, result.player.after_bar_exp), std::pair(4, 110));
  EXPECT_EQ(OnServer(LocalServer::WaitingPresents), presents + 1) << "one for three levels";
  EXPECT_EQ(result.after_t_unit.at(0).exp - result.before_t_unit.at(0).exp, 2400);
  EXPECT_TRUE(result.is_new_stage_open);

  // Sending the same end again must return the stored result and book nothing more. The gil and
  // the deed are therefore checked after the second End: one payment, one clearing.
  EXPECT_TRUE(Same(End(sent), result));
  EXPECT_TRUE(Same(Held().value(), result));
  EXPECT_EQ(Count(RixDef::Item::kGilID), gil + result.loot.gil);
  EXPECT_EQ(OnServer([](Owner owner) { return TimesDone(owner.account, LocalServer::Deed::ClearStoryQuest); }), 1);

  // Setting out anew drops the held result and makes the old battle id invalid, which NeedRunning
  // reports by throwing an Answer.
  const std::string next = Begin(To(kNext));
  EXPECT_FALSE(Held());
  EXPECT_THROW(OnServer([&](Owner owner) { return NeedRunning(owner, request.battle_id); }), LocalServer::Answer);
  // With five enemies beaten and nobody in the log of the dead, the two open missions are cleared
  // as well, while the first now counts as done before.
  EXPECT_EQ(Missions(End({next, true, {}, {"e1", "e2", "e3", "e4", "e5"}})), "oNN");
}

TEST_F(SortieRulesTest, ABattleGoesOnAndEndsAsItWasSentThoughItsStageHasChanged) {
  server.Change(LocalServer::OpenAllStages);
  // The rows are changed in a copy and written back as the table's JSON text. Clearing read in the
  // same change leaves nothing there that was read from the old text.
  const auto setDifficulty = [&](int32_t difficulty) {
    server.Change([&](LocalServer::State& state) {
      auto rows = LocalServer::Master<LocalServer::StageRow>(state);
      std::ranges::find(rows, kCharaStage, &LocalServer::StageRow::id)->difficulty = difficulty;
      state.tables["m_quest_stage"] = ToJson<std::vector<LocalServer::StageRow>>(rows);
      state.read.clear();
    });
  };
  const auto get = [&](const RequestGetBattleInitData& request) {
    return *Ask<Battle::InitDataResponse>(BattleUrl::GetInitDataUrl, request).value().battle_init_data;
  };
  // The second round renames the key "sent" in the stored sorties, so that the record looks like
  // one without that field. If the key were not found, replace would throw and the test would
  // fail. Each round first sets the difficulty back to 2, as the one before leaves it at 9.
  for (const bool isOfAFormerVersion : {false, true}) {
    setDifficulty(2);
    auto request = To(kCharaStage);
    const Battle::BattleInitData sent = get(request);
    request.battle_id = sent.battleId;
    setDifficulty(9);
    if (isOfAFormerVersion) {
      server.Change([](LocalServer::State& state) {
        auto& texts = state.accounts.begin()->second.kept.texts;
        std::string& json = std::ranges::find(texts, "sorties", &LocalServer::KeptText::name)->json;
        json.replace(json.find(R"("sent")"), 6, R"("none")");
      });
    }
    EXPECT_TRUE(Same(get(request), sent));
    // Three beaten enemies pay three times the gil named in the data sent at the start, at
    // difficulty 2, although the table says 9 by now.
    EXPECT_EQ(End({request.battle_id, true, {}, {"e1", "e2", "e3"}}).loot.gil, 3 * sent.enemyUnitParams.at(0).gil);
  }
}

TEST_F(SortieRulesTest, BehindTheStorysEndItsBattlesBringAnEighthOfTheExperience) {
  OnServer([](Owner owner) {
    for (const LocalServer::StageRow& stage : LocalServer::Master<LocalServer::StageRow>(owner.state)) {
      // All story stages but kNext are marked as cleared, so the first win below is the one that
      // completes the story.
      if (stage.quest_kind == RixDef::Quest::kKindStory && stage.id != kNext) SetCleared(owner.account, stage.id);
    }
    return true;
  });
  const auto win = [&] {
    const ResultData result = End({Begin(To(kNext)), true});
    return result.after_t_unit.at(0).exp - result.before_t_unit.at(0).exp;
  };
  EXPECT_EQ(win(), 1200);
  // The same battle again, now with the whole story cleared: 1200 / 8 = 150.
  EXPECT_EQ(win(), 150);
}

TEST_F(SortieRulesTest, AStageTellsThatSomebodyWhoIsThereCameAsPieces) {
  // The character is given beforehand, so the stage's reward has to come as pieces. Clearing kNext
  // opens kLocked. The count is read after this, so the difference is due to the battle alone.
  const int32_t piece = OnServer([](Owner owner) {
    LocalServer::Changes changes;
    EXPECT_TRUE(Give(owner, {{RixDef::Item::kTypeChara, 60003, 1}}, changes));
    LocalServer::SetCleared(owner.account, kNext);
    return 200060000;
  });
  const int32_t before = Count(piece);
  const ResultData result = End({.battleId = Begin(To(kLocked)), .victoryFlg = true});
  EXPECT_EQ(result.mission_reward_arr.at(0).item.m_item_id, piece);
  EXPECT_EQ(Count(piece), before + result.mission_reward_arr[0].item.num);
}

TEST_F(SortieRulesTest, WhoJoinsIsAsFarAsTheWeakestWhoFought) {
  server.Change(LocalServer::OpenAllStages);
  const ResultData result = End({Begin(To(kLocked)), true, {}, {"e1"}});
  const Data::T_Unit joined = result.after_t_unit.back();
  ASSERT_EQ(joined.m_unit_id, 60003);
  OnServer([&](Owner owner) {
    const LocalServer::BattleUnits builder(owner.state);
    // Places whose id finds no unit are skipped. The check that the weakest is above level 1
    // matters: otherwise a newcomer who simply starts at level 1 would pass.
    int32_t weakest = 99;
    for (const Data::PartyUnit& place : owner.account.parties.at(0).main_units) {
      if (const Data::T_Unit* unit = FindUnit(owner.account, place.id))
        weakest = std::min(weakest, builder.Make(*unit)->lv);
    }
    EXPECT_GT(weakest, 1);
    EXPECT_EQ(builder.Make(joined)->lv, weakest);
    EXPECT_EQ(FindUnit(owner.account, joined.id)->exp, joined.exp);
    return true;
  });
}

TEST_F(SortieRulesTest, TheClansFacilitiesAddToTheLoot) {
  // The stage has been cleared before, so neither win gets the extra for a first time and the two
  // differ by the facilities alone.
  const auto win = [&] { return End({Begin(To(kCleared)), true, {}, {"e1", "e2"}}).loot; };
  const BattleResult::Loot alone = win();
  OnServer([](Owner owner) {
    auto& circles = Found(owner.state, owner.account, {}).circles;
    return circles.at(0).gil = circles.at(1).gil = 2500000;  // 15 %; that for mana stays at 1.5 %
  });
  const BattleResult::Loot loot = win();
  EXPECT_EQ(loot.exp, alone.exp * 115 / 100);
  EXPECT_EQ(loot.gil, alone.gil * 115 / 100);
  EXPECT_EQ(loot.mana, alone.mana * 1015 / 1000);
}

TEST_F(SortieRulesTest, ADefeatBringsNothingAndCannotBeTurned) {
  const std::string id = Begin(To(kNext));
  EXPECT_EQ(End({id, false}).back_scene_name, "QuestStory_Stage_1001_100102");
  // A second end for the same battle returns the result already stored, so a defeat stays a defeat
  // and the stage stays uncleared.
  EXPECT_FALSE(End({id, true}).victory_flg);
  EXPECT_FALSE(OnServer([](Owner owner) { return IsCleared(owner.account, kNext); }));
}

TEST_F(SortieRulesTest, TheTicketsOfABattleThatNeverEndsComeBackWithTheNext) {
  Leave(kExpUp, 1);
  Leave(kDropUp, 1);
  // The counts run from 1 and 1 to 0 and 0 here. The next start gives both tickets back and takes
  // one kExpUp again, which leaves 0 and 1, and the answer must tell both counts so that the
  // client shows them rightly.
  Begin(To(kNext, {kExpUp, kDropUp}));
  const auto next = Ask<Battle::InitDataResponse>(BattleUrl::GetInitDataUrl, To(kNext, {kExpUp})).value();
  std::map<int32_t, int64_t> told;
  for (const Data::T_Item& item : next.t_item_arr.value()) told[item.m_item_id] = item.num;
  EXPECT_EQ(told, (decltype(told){{kExpUp, 0}, {kDropUp, 1}}));

  // This battle is ended, though lost, so its ticket stays spent when the next one begins.
  End({next.battle_init_data->battleId, false});
  Begin(To(kNext));
  EXPECT_EQ(std::pair(Count(kExpUp), Count(kDropUp)), std::pair(0, 1)) << "a defeat is an end";
}

TEST_F(SortieRulesTest, WhatIsNotOpenOrNotOwnedIsRefused) {
  // With no GilUp left, its request fails for want of a ticket. The account has several kExpUp, so
  // naming it twice is refused for the repetition and not for a shortage.
  Leave(int32_t(Ticket::GilUp), 0);
  auto withStranger = To(kNext);
  withStranger.select_supporter = std::make_shared<RequestGetBattleInitData::SelectSupporter>();
  *withStranger.select_supporter = {.is_npc = true, .party_no = 5, .main_unit_id = "npc9"};
  for (const auto& request :
       {To(kLocked), To(10010101), To(kNext, {int32_t(Ticket::GilUp)}), To(kNext, {kExpUp, kExpUp}), To(kNext, {kSkip}),
        To(kCharaStage, {kExpUp}), withStranger}) {
    LocalServer::Changes spent;
    // SetOut is called directly, without a connection, so the refusal is seen as the thrown Answer
    // and no error dialog has to be closed.
    EXPECT_THROW(OnServer([&](Owner owner) { return SetOut(owner, request, spent); }), LocalServer::Answer)
        << ToJson(request);
  }
}

TEST_F(SortieRulesTest, ASkipNeedsAllMissionsAndATicket) {
  const auto skip = [&](int32_t stage, std::vector<int32_t> items) {
    return Ask<Battle::ResultResponse>(BattleUrl::SkipUrl, To(stage, std::move(items)));
  };
  Leave(kSkip, 2);
  Leave(kDropUp, 1);
  // The refused skip must not take a ticket: two are left before it, the successful skip below
  // uses one, and the count is then 1.
  EXPECT_FALSE(skip(kNext, {kSkip}));
  const ResultData result = skip(kCleared, {kDropUp, kSkip}).value().result_data;
  EXPECT_EQ(Missions(result), "ooo");
  EXPECT_EQ(result.mvp_no, 1);
  EXPECT_EQ(result.m_story_id, 0);
  EXPECT_EQ(result.loot.drop_item_arr.at(0).num, 2);
  EXPECT_EQ(Count(kSkip), 1);
  // One skip ticket is still there at this point, so the refusal comes from the missing drop
  // ticket. The last case is the reverse: no skip ticket at all.
  EXPECT_FALSE(skip(kCleared, {kDropUp, kSkip})) << "the only drop ticket is gone";
  Leave(kSkip, 0);
  EXPECT_FALSE(skip(kCleared, {kSkip}));
}

}  // namespace
}  // namespace Tessmoor::Rix
