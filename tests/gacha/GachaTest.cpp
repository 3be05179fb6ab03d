/*
 * Plays the gacha from its offers through a draw and its show to the result, and compares what the
 * client holds with what the local server has kept. A draw passes a question, the request, a show
 * that moves from step to step, and the result screen; the fixture has helpers for these
 * stretches, which are called in that order. A test that needs certain items or offers replaces
 * the server's handler with one that answers from a static field. The tests at the end check the
 * records and the show's script without a running game.
 */
#include "Game.h"
#include "app/SubtutorialManager.h"
#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"
#include "engine/anim/Animator.h"
#include "gacha/GachaDataManager.h"
#include "gacha/GachaStateManager.h"
#include "gacha/PlayGachaUtility.h"
#include "gacha/play/EffectNames.h"
#include "gacha/play/PlayGachaManager.h"
#include "gacha/play/PlayGachaResourceManager.h"
#include "gacha/top/GachaTopResourceManager.h"
#include "localserver/Goods.h"
#include "localserver/Server.h"
#include "net/Connection.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "ui/ArmsListNode.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Gacha {
namespace {

using namespace GachaResult;
using LocalServer::Access;
using LocalServer::Answer;
using LocalServer::Call;
using Show = RixDef::PlayGacha::State;
using Names = std::vector<std::string>;

constexpr int kBell = 105000001;
constexpr char kSingle[] = "GachaTopObject//SingleButton", kMultiple[] = "GachaTopObject//MultipleButton";
// The values are the places of the tab buttons, from which Choose makes the node's path, so their
// order must be that of the screen.
enum Tab { Gems, Steps, Bonus, Bond, Tickets };

// no, new, id, type, rarity, pieces, number
const DirectItem kOboro{3, true, 120005, 4, 5, 0, 1}, kTomoriPieces{2, false, 10003, 2, 3, 200010000, 10},
    kSword{1, true, 1004, 29, 4, 0, 1}, kGil{4, false, 101000001, 1, 1, 0, 2000};

class GachaTest : public GameTest {
 protected:
  /// From here on the server answers every draw so.
  void Rig(std::vector<DirectItem> items, std::string script = "Standard") {
    // Without a bonus in the answer, no bonus dialog follows the result.
    rigged = {.play_gacha_data = {std::move(script), 5, std::move(items)}, .gacha_bonus_data = std::nullopt};
    server.Add("gacha/draw", Access::Player, [](Call&) { return Answer::Of(Draw::Response{rigged}); });
  }
  void Offer(GetData::Response response) {
    offered = std::move(response);
    server.Add("gacha/get_data", Access::Player, [](Call&) { return Answer::Of(offered); });
  }
  void Begin(const std::string& point = "veteran") {
    Start(point, "Other");
    Open("Gacha");
    WaitScene("GachaTop");
  }
  void Choose(Tab tab) {
    Tap("GachaButtonNode[" + std::to_string(tab) + "]");
    Settle();
  }
  void Confirm(const std::string& button) {
    Tap(button);
    TapText("はい");
  }
  static Show Now() {
    // None while there is no manager, so that WaitStep can begin to ask before the show exists.
    return PlayGachaStateManager::Instance() ? PlayGachaStateManager::Instance()->NowState() : Show::None;
  }
  void WaitStep(Show step, double seconds = kPatience) {
    WaitFor(std::string(Name(step)), [step] { return Now() == step; }, seconds);
  }
  void TapScreen() { TapAt({480, 400}); }
  // Takes the show over its first tap. The step that follows has to come within 0.1 seconds, so
  // the tap itself must have caused it.
  void Kindle() {
    WaitStep(Show::StartTap);
    Wait(0.3);
    TapScreen();
    WaitStep(Show::AppearanceChara, 0.1);
  }
  void SkipShow() {
    Kindle();
    Tap("AllSkipBtn");
    WaitScene("GachaResult");
  }
  /// Taps through them; gives their names. The back key doesn't reach the header behind them.
  Names MeetAll() {
    Names met;
    // Settles before each look, since the next character appears with a delay. With nobody new the
    // loop ends at once, so calling this again does no harm.
    for (Settle(); IsSeen("GetNewChara//TapBtn") || IsSeen("GetNewChara//CharaImg"); Settle()) {
      // The name is read after the back key, which proves that the key has not closed the picture.
      Key("Back");
      met.push_back(TextAt("SpeakerWindow/Speaker"));
      Tap("GetNewChara//TapBtn");
      Step(2);
    }
    return met;
  }
  // New characters lie over the button and have to be met first. Their names are dropped here: a
  // test that needs them calls MeetAll before.
  void CloseResult() {
    MeetAll();
    Tap("GachaResultObject//OkButton");
    WaitScene("GachaTop");
  }
  static int GemCount() { return UserItemManager::Instance()->GetDia(); }
  /// Items, units and arms.
  static std::vector<int> Owned() {
    DataManager& data = *DataManager::Instance();
    // FailingDrawTest relies on this order: gems at 0, bells at 1, units at 2, and from 3 on the
    // pieces of each character. The pieces' id comes from the character's number: 1 gives
    // 200010000, which is also the id in kTomoriPieces.
    std::vector<int> counts{GemCount(), data.GetItem(kBell)->Num(), int(data.GetAllPlayerUnit().size())};
    for (int chara = 1; chara <= 49; ++chara)
      counts.push_back(UserItemManager::Instance()->GetItemNum(200000000 + chara * 10000));
    return counts;
  }
  /// What the client shows is what it gets from the server after a new start.
  void ExpectServerAgrees() {
    // Read before the restart, which fetches everything from the server again.
    const auto shown = Owned();
    Restart("Gacha");
    WaitScene("GachaTop");
    EXPECT_EQ(Owned(), shown);
  }
  static const std::vector<DirectItem>& Drawn() {
    // Refers into the manager's result, so it holds only as long as that result does.
    return GachaDataManager::Instance()->resultData.value().play_gacha_data.direct_item_arr;
  }

  // Static because the handlers capture nothing and read these fields when a request comes. Rig
  // and Offer fill them before they add the handler.
  static inline GachaResultData rigged;
  static inline GetData::Response offered;
};

TEST_F(GachaTest, APlayerDrawsOnceTenTimesAndByTicketAndFindsEverythingInTheBoxes) {
  Start("veteran");
  Tap("GachaButton");
  WaitScene("GachaTop");
  const int gems = GemCount();
  const size_t units = DataManager::Instance()->GetAllPlayerUnit().size();
  EXPECT_EQ(Texts("GachaTopObject/ButtonList"), "1回召喚|250|10回召喚|2500|★3以上1体確定|");

  Confirm(kSingle);
  // The first draw is watched up to the result of its item, without the skip button.
  Kindle();
  WaitStep(Show::ResultDirection);
  Wait(2);
  TapScreen();
  WaitScene("GachaResult");
  EXPECT_EQ(GemCount(), gems - 250);
  EXPECT_EQ(At("GachaResultObject/Content").ChildCount(), 1);
  // Counted before CloseResult, whose own MeetAll then finds nobody left.
  size_t met = MeetAll().size();
  CloseResult();

  Confirm(kMultiple);
  SkipShow();
  // Both draws together: 250 + 2500.
  EXPECT_EQ(GemCount(), gems - 2750);
  EXPECT_EQ(At("GachaResultObject/Content").ChildCount(), 10);
  // The last place keeps the promise on the button, three stars or more.
  EXPECT_GE(Drawn().back().m_item_rare, 3);
  met += MeetAll().size();
  Back();
  WaitScene("GachaTop");

  Choose(Tickets);
  Confirm("TicketGachaNode[0]//MultipleButton");
  WaitScene("GachaResult");  // without a show
  met += MeetAll().size();
  CloseResult();
  // 500 tickets less the ten of this draw.
  EXPECT_EQ(TextAt("TicketGachaNode[0]/HaveText"), "490") << "the tickets are shown again";
  EXPECT_GT(met, 0u);
  // Each character that was met adds exactly one unit. Those who come as pieces add none and
  // aren't met.
  EXPECT_EQ(DataManager::Instance()->GetAllPlayerUnit().size(), units + met);
  ExpectServerAgrees();
  Back();
  WaitScene("Home");
  Open("Unit");
  Wait(2);
  EXPECT_EQ(Scenes::Find("Unit")->Roots().front()->GetAllBelow<Common::UI::UnitListNode>().size(), units + met);
}

TEST_F(GachaTest, TheDetailPageTellsTheRatesOfTheSelectedGachaAndItsStep) {
  Begin();
  Choose(Steps);
  EXPECT_FALSE(IsSeen(kSingle));
  Tap("DetailButton");
  WaitScene("GachaDetail");
  Step(10);
  // The address ends with the gacha's id and the step that is next.
  EXPECT_THAT(Calls(), testing::HasSubstr("gacha/detail/1002/1"));
  Tap("HeaderObject/BackButton");
  WaitScene("GachaTop");
  EXPECT_TRUE(Sees("STEP1"));

  // Asks for the same page directly to read its bytes. Two characters at 1.000% each make the
  // 2.00% of their row.
  HttpRequest page(Data::Url::Gacha::GachaDetailUrl + "1002/1");
  ASSERT_TRUE(Run([](HttpRequest* request) -> Task<> { co_await request->Send(); }(&page)));
  EXPECT_THAT(page.Bytes(),
              testing::HasSubstr("<span>ルリネ、</span><span>ヨミカ</span></td><td class=rate>2.00%<p>各 1.000%"));
  EXPECT_THAT(page.Bytes(), testing::HasSubstr("<span>ルリネ、</span><span>ヨミカ</span></td><td class=rate>50.00%"))
      << "where ★5 is sure";
}

TEST_F(GachaTest, TheSurePlaceHoldsACharacter) {
  Begin();
  // Repeated because a single draw could keep the promise by chance. The requests bypass the
  // screen, so no show has to be watched.
  for (int i = 0; i < 12; ++i) {
    std::optional<Draw::Response> drawn;
    ASSERT_TRUE(Run([](auto& drawn) -> Task<> {
      drawn = co_await FetchByPost<Draw::Response>(Data::Url::Gacha::DrawUrl, Draw::Request{100101, true});
    }(drawn)));
    const DirectItem& sure = drawn.value().gacha_result->play_gacha_data.direct_item_arr.back();
    // A character the player already has arrives as pieces. Its type is then another one, but
    // changed_m_item_id is set, so either sign will do.
    EXPECT_TRUE(sure.m_item_type == RixDef::Item::kTypeChara || sure.changed_m_item_id > 0) << ToJson(sure);
    EXPECT_GE(sure.m_item_rare, 3);
  }
}

TEST_F(GachaTest, TheStepsBeginAnewWithTheMonth) {
  Begin("summoner");
  Choose(Steps);
  EXPECT_TRUE(Sees("STEP3"));
  // The step is back at 1 although the third had not been drawn.
  SetClock("2026-05-01 05:00:00");
  Restart("Gacha");
  Choose(Steps);
  EXPECT_TRUE(Sees("STEP1"));
}

TEST_F(GachaTest, StepsGoRoundWithTheirPricesAndPromises) {
  Begin();
  Choose(Steps);
  // Price and lowest rarity of the last item for steps 1 to 3. After the third the round begins
  // again.
  for (const auto& [cost, sure] : {std::pair(1000, 3), {2000, 4}, {2500, 5}}) {
    // Read anew in each round, so that each price is checked by itself.
    const int gems = GemCount();
    EXPECT_EQ(TextAt("MultipleButton/CostText"), std::to_string(cost));
    Confirm(kMultiple);
    SkipShow();
    EXPECT_EQ(GemCount(), gems - cost);
    EXPECT_GE(Drawn().back().m_item_rare, sure);
    CloseResult();
  }
  EXPECT_TRUE(Sees("STEP1"));
}

TEST_F(GachaTest, TheBonusFollowsTheNewCharacters) {
  Begin();
  Choose(Bonus);
  Confirm(kMultiple);
  SkipShow();
  // The bonus dialog comes after the new characters.
  MeetAll();
  EXPECT_EQ(Texts("GachaBonusModal/ScrollView"), "召喚の鈴|× 1|レアメダル|× 10|ギル|× 10000|");
  // 500 bells from the start and the one of the bonus.
  EXPECT_EQ(UserItemManager::Instance()->GetItemNum(kBell), 501);
  // Closes the bonus dialog, which would keep CloseResult from the button.
  Back();
  CloseResult();
}

TEST_F(GachaTest, OneBondDrawADayIsFree) {
  Begin();
  Choose(Bond);
  EXPECT_EQ(TextAt("HaveKizunaPoint/Text"), "52000");
  Tap(kSingle);
  WaitText("無料で1回召喚を行いますか？");
  // Leaves the question without an answer; the draw itself begins with the next line.
  Back();
  Confirm(kSingle);
  SkipShow();
  const auto sent = LastSent<Draw::Request>("gacha/draw");
  EXPECT_TRUE(Same(sent, Draw::Request{200100, false, 1}));
  CloseResult();
  // The free draw takes no points. From now on the button shows the price of 200.
  EXPECT_EQ(TextAt("HaveKizunaPoint/Text"), "52000");
  EXPECT_EQ(Texts(kSingle), "1回召喚|200|");

  // The next day's is free: the server doesn't take the price that is still shown.
  SetClock("2026-04-16 05:00:01");
  Confirm(kSingle);
  AnswerError();
  // The refused draw leads back to the top screen, which now has the new day's offer, and the
  // points are still whole.
  WaitScene("GachaTop");
  EXPECT_EQ(Texts(kSingle), "1回無料|無料|");
  EXPECT_EQ(TextAt("HaveKizunaPoint/Text"), "52000");
}

TEST_F(GachaTest, ANewPlayerGetsHelpHasNoTicketsAndCantDrawBeyondTheirMeans) {
  Begin("company");
  WaitFor("the help", [] { return SubtutorialManager::Instance()->IsShow(); });
  Back();
  Choose(Tickets);
  EXPECT_TRUE(Sees("使えるチケットを持っていません"));
  TapAt({452, 490});  // where the faded panel's button lies
  Settle();
  EXPECT_FALSE(Sees("召喚を行いますか"));

  Choose(Gems);
  // Takes the gems on the server alone: the client still counts 3000 and asks for the draw, while
  // the server has 2400, too few for the price of 2500.
  server.Change([](LocalServer::State& state) {
    LocalServer::Changes changes;
    ASSERT_TRUE(Take({state, state.accounts.begin()->second}, {{20, 104000002, 600}}, changes));
  });
  Confirm(kMultiple);
  WaitText("神煌石が足りません");
  AnswerError();
  WaitScene("GachaTop");
  Restart("Gacha");
  WaitScene("GachaTop");
  EXPECT_EQ(GemCount(), 2400);
  // Now the client knows the count itself, so the question comes without a button to agree.
  Tap(kMultiple);
  WaitText("10回召喚を行いますか？");
  EXPECT_FALSE(Sees("はい"));
}

TEST_F(GachaTest, TheShowIsWatchedAndSkippedStepByStep) {
  Begin();
  Rig({kOboro, kTomoriPieces, kSword, kGil});
  const int gems = GemCount();
  Confirm(kMultiple);
  WaitStep(Show::Start);
  EXPECT_EQ(GemCount(), gems - 2500) << "also when the answer doesn't tell the count";
  // Neither a tap nor the back key may move the show on, or bring up the skip button, before it
  // can be started.
  TapScreen();
  Key("Back");
  EXPECT_FALSE(IsSeen("AllSkipBtn"));
  Kindle();
  TapScreen();
  EXPECT_EQ(Now(), Show::AppearanceChara) << "too early";
  WaitStep(Show::RaiseBallRank);
  EXPECT_TRUE(At("change_max_rare_ball_up_5").IsActive());
  TapScreen();
  // A tap cuts the raising of the ball short instead of waiting for its end.
  WaitStep(Show::ConfirmBallRank, 0.1);
  TapScreen();
  Wait(1);
  Names balls;
  // Four items, five balls: rarities 5, 3, 4 and 1 give balls 3, 2, 3 and 1, so 4 and 5 look
  // alike, and the last ball, which has no item, keeps its first state.
  for (const char* ball : {"ball_0", "ball_1", "ball_2", "ball_3", "ball_4"})
    balls.push_back(At(ball).Get<Animator>()->State());
  EXPECT_EQ(balls, (Names{"gacha_ball_3", "gacha_ball_2", "gacha_ball_3", "gacha_ball_1", "gacha_ball_init"}));
  TapScreen();
  WaitStep(Show::ResultInit, 0.1);

  // In the array's order. Each is hurried, and left as soon as that can be done.
  const struct {
    const char *object, *name, *stars;
  } results[] = {{"change_item_chara", "オボロ", "change_rare_star_5"},
                 {"change_item_chara_piece", "トモリ", "change_rare_star_3"},
                 {"change_item_arms", nullptr, "change_rare_star_4"},
                 {"change_item_item", nullptr, nullptr}};
  for (const auto& [object, name, stars] : results) {
    // The first tap hurries the item, so that 0.65 seconds later its animation has to be through;
    // the second tap goes on to the next.
    WaitStep(Show::ResultDirection);
    TapScreen();
    Wait(0.65);
    EXPECT_GE(At(object).Get<Animator>()->NormalizedTime(), 1) << object;
    EXPECT_TRUE(At(object).IsActive());
    EXPECT_EQ(PlayGachaResourceManager::Instance()->FindEffect("change_name")->IsActive(), stars != nullptr);
    if (stars) EXPECT_TRUE(At(stars).IsActive());
    if (name) EXPECT_EQ(TextAt("Text_name"), name);
    TapScreen();
  }
  WaitScene("GachaResult");
  EXPECT_EQ(SavedResult::Status(), SavedResult::PlayStatus::Finish);
  EXPECT_FALSE(PlayGachaUtility::IsPlayingGacha());
  // The sword is new as well, but only characters are met.
  EXPECT_EQ(MeetAll(), Names{"オボロ"});

  // The list goes by `no`.
  EXPECT_TRUE(IsSeen("GachaResultObject/Content/*[0]/ArmsListNodeArmsIconImage"));
  EXPECT_EQ(TextAt("GachaResultObject/Content/*[1]"), "×10");
  EXPECT_EQ(At("GachaResultObject/Content/*[2]/UnitListNodeRareImage").Get<Image>()->sprite->name, "rare_5_0");
  EXPECT_EQ(TextAt("GachaResultObject/Content/*[3]"), "×2000");
  // The index counts nodes of this name alone. The sword and the character have other nodes, so 0
  // is the pieces and 1 the gil, which has no rarity to show.
  EXPECT_FALSE(At("Content/GachaItemNode[1]/RareImage").Get<Image>()->IsEnabled());
  Tap("Content/GachaItemNode[0]");
  WaitText("トモリの欠片");
}

TEST_F(GachaTest, EachNewCharacterIsMetOnceAndPiecesTellWhenTheyAreEnough) {
  Begin();
  // `again` is the same new character a second time and must not be met twice; `known` isn't new
  // and must not be met at all.
  DirectItem again = kOboro, other = kOboro, known = kOboro, enough = kTomoriPieces;
  other.m_item_id = 140003;
  known.m_item_id = 20003, known.new_flg = false;
  enough.changed_m_item_id = 200030000;
  // With a script that doesn't exist there is no show, and the draw goes straight to the result.
  Rig({kOboro, again, other, known, kTomoriPieces, enough}, "NoSuchScript");
  Confirm(kMultiple);
  WaitScene("GachaResult");
  // Of four characters two are met: one is a repetition, one was known.
  EXPECT_EQ(MeetAll(), (Names{"オボロ", "テンマ"}));
  EXPECT_FALSE(At("Content/GachaItemNode[0]/CanEvolveImage").Get<Image>()->IsEnabled()) << "has five stars";
  EXPECT_TRUE(At("Content/GachaItemNode[1]/CanEvolveImage").Get<Image>()->IsEnabled());
  // Two kinds of pieces and four characters make six places, the last of which holds `known`.
  Tap("GachaResultObject/Content/*[5]");  // the pieces come first
  WaitText("シズハ");
}

TEST_F(GachaTest, WhoComesAgainWithMoreStarsBringsThePiecesThatThoseCost) {
  Begin("summoner");
  server.Change([](LocalServer::State& state) {
    LocalServer::Changes changes;
    // Gives each of these characters with three stars. The test relies on the five-star character
    // of the sure place being among them, so that it comes as pieces.
    for (const int chara : {5, 6, 10, 12, 14, 16, 19, 20})
      ASSERT_TRUE(Give({state, state.accounts.begin()->second}, {{4, chara * 10000 + 3, 1}}, changes));
  });
  // This player's next step is the third, where five stars are sure.
  Choose(Steps);
  Confirm(kMultiple);
  SkipShow();
  MeetAll();
  const DirectItem& sure = Drawn().back();
  EXPECT_EQ(sure.m_item_rare, 5);
  EXPECT_EQ(sure.num, 150);
  // The pieces have to reach the player's items, not just the result.
  EXPECT_GE(UserItemManager::Instance()->GetItemNum(sure.changed_m_item_id), 150);
  EXPECT_TRUE(Sees("×150"));
}

TEST_F(GachaTest, AShowLeftByTheAllSkipStartsNoFurtherStep) {
  Begin();
  Rig({kSword});
  Confirm(kSingle);
  Kindle();
  GachaStateManager::Instance()->Pause();  // else the screen is closed before anything could follow
  Tap("AllSkipBtn");
  // The second tap must do no harm while the first is still waiting for the screen to change.
  Tap("AllSkipBtn");
  Wait(6);
  TapScreen();
  // Neither the six seconds nor a tap may have moved the show on from where it was left.
  EXPECT_EQ(Now(), Show::AppearanceChara);
  GachaStateManager::Instance()->Replay();
  WaitScene("GachaResult");
}

// One way in which a draw can fail, and what has to come of it.
struct Failure {
  const char* fault;
  // Passed on to Break: 1 for a single failing request, -1 for a failure that lasts until Mend.
  int times;
  // The button that is pressed there. Null means that no dialog appears and the client has to
  // manage by itself.
  const char* answer;  // in the error dialog
  // Whether the draw has been made once the test is through, be it by a retry or because the
  // server made it and just the answer didn't arrive whole.
  bool isDrawn;
};
class FailingDrawTest : public GachaTest, public testing::WithParamInterface<Failure> {};

TEST_P(FailingDrawTest, ChargesExactlyWhenTheUnitsArriveAndNeverShowsTheOldResult) {
  const auto [fault, times, answer, isDrawn] = GetParam();
  Begin();
  Choose(Tickets);
  // A first draw that works leaves an old result behind, which the failing one must not show.
  Confirm("TicketGachaNode[1]//SingleButton");
  WaitScene("GachaResult");
  CloseResult();
  const auto before = Owned();

  Break(std::string(fault) + "@gacha/draw", times);
  Confirm("TicketGachaNode[0]//MultipleButton");
  // Empty when no dialog is expected, so that the comparisons below need no null check.
  const std::string_view way = answer ? answer : "";
  if (answer) {
    WaitFor("the error", HasError);
    // Time in which something could go on behind the dialog. The screen must stay, and neither the
    // memory nor the saved result may hold a draw.
    Wait(2);
    EXPECT_EQ(Top(), "Gacha");
    EXPECT_FALSE(GachaDataManager::Instance()->resultData);
    EXPECT_FALSE(SavedResult::Load());
    const bool isHandedOver = fault == std::string_view("app:99990");  // this device forgets the player
    // Such a device counts nothing at all, so each number is 0 until the restart brings the player
    // back.
    EXPECT_EQ(Owned(), isHandedOver ? std::vector<int>(before.size()) : before);
    // Has to come before the answer, since a retry sends the request again at once.
    Mend();
    AnswerError(answer);
  }
  if (way == "タイトルへ") {
    WaitScene("Title");
    Wait(1);
    // After a second the title must still be there and not have gone on to a result.
    EXPECT_EQ(Top(), "Title");
    Restart("Gacha");
  } else if (isDrawn) {
    WaitScene("GachaResult");
    EXPECT_EQ(Drawn().size(), 10u);
    CloseResult();
  }
  WaitScene("GachaTop");
  const auto after = Owned();
  // isDrawn counts as 1 or 0, so exactly ten bells are taken, also when the request was sent
  // twice, or none.
  EXPECT_EQ(after[1], before[1] - 10 * isDrawn);
  // Units and pieces start at index 2, and at least one of them differs exactly when the draw was
  // made.
  EXPECT_EQ(std::equal(after.begin() + 2, after.end(), before.begin() + 2), !isDrawn);
  // After the title the client has already started anew, and `after` came from the server.
  if (way != "タイトルへ") ExpectServerAgrees();
}

// After app:80003 the retry draws. A lost answer is fetched without a dialog. With a wrong hash or
// damaged bytes the server has drawn, but the client can't use the answer, so the units are found
// after the restart. In the other cases nothing is charged.
INSTANTIATE_TEST_SUITE_P(
    Gacha, FailingDrawTest,
    testing::Values(Failure{"refuse", 1, "閉じる", false}, Failure{"app:80003", 1, "リトライ", true},
                    Failure{"app:80001", 1, "タイトルへ", false}, Failure{"http:503", 1, "タイトルへ", false},
                    Failure{"lost", 1, nullptr, true}, Failure{"drop", -1, "タイトルへ", false},
                    Failure{"hash", 1, "タイトルへ", true}, Failure{"damaged", 1, "タイトルへ", true},
                    Failure{"app:90001", 1, "タイトルへ", false}, Failure{"app:99990", 1, "タイトルへ", false}));

TEST_F(GachaTest, ADrawWithAnOldProgramChargesNothingAndLeadsToTheStore) {
  Begin();
  const auto before = Owned();
  Break("app:90000@gacha/draw");
  Confirm(kSingle);
  WaitText("ストアから更新してください");
  // The dialog has to stay and the screen behind it must not change. It isn't answered here; the
  // restart in ExpectServerAgrees ends it.
  Wait(2);
  EXPECT_TRUE(HasError());
  EXPECT_EQ(Top(), "Gacha");
  EXPECT_FALSE(SavedResult::Load());
  EXPECT_EQ(Owned(), before);
  ExpectServerAgrees();
}

TEST_F(GachaTest, DrawnArmsAreFoundInTheirBox) {
  Begin();
  const int before = DataManager::Instance()->HaveArmsCount();
  Choose(Tickets);
  Confirm("TicketGachaNode[1]//MultipleButton");
  WaitScene("GachaResult");
  // A copy, since it is needed after the result has been closed.
  const auto drawn = GachaDataManager::Instance()->resultData->t_arms_arr;
  ASSERT_FALSE(drawn.empty());
  CloseResult();
  Open("Unit");
  Wait(2);
  Tap("ArmsTabBtn");
  Names listed;
  for (auto* row : At("ArmsList").GetAllBelow<Common::UI::ArmsListNode>()) listed.push_back(row->tArmsId());
  // One row for each of the arms, old and new, so none is missing or listed twice.
  EXPECT_EQ(listed.size(), before + drawn.size());
  for (const auto& arms : drawn) EXPECT_THAT(listed, testing::Contains(arms.id));
}

TEST_F(GachaTest, WithoutOffersThePlayerIsToldAndGoesHome) {
  Start("veteran", "Other");
  // Two ways to have no offers: first the request fails, then it succeeds with an empty list. Both
  // lead home after a dialog.
  Refuse("gacha/get_data");
  Open("Gacha");
  AnswerError();
  WaitScene("Home");
  Offer({});
  Tap("GachaButton");
  WaitText("現在開催中の召喚はありません");
  AnswerError("戻る");
  WaitScene("Home");
  for (const char* scene : {"GachaTop", "PlayGacha", "GachaResult", "GachaDetail"}) {  // without their frame
    Open(scene);
    WaitScene("Home");
  }
}

TEST_F(GachaTest, ATabStandsForTheLastGachaOfItsTypeAfterTheStory) {
  // The price is set to the id, so the button's text tells which gacha is selected.
  const auto gacha = [](int id, int type, int sort) {
    return GachaData{.m_gacha_id = id,
                     .m_gacha_type = type,
                     .sort = sort,
                     .single_cost = id,
                     .single_num = 1,
                     .single_button_image_id = 1,
                     .multiple_num = 1,
                     .m_item_id = 104000002};
  };
  // Ids that equal a type or come twice share their pictures.
  Offer({100101021, {gacha(1002, 1, 2), gacha(3, 3, 1), gacha(1, 1, 0), gacha(3, 3, 1)}});
  Start("veteran", "Other");
  Open("Gacha");
  WaitScene("PlayStory");
  Tap("SkipBtn");
  TapText("OK");
  WaitScene("GachaTop");
  // By `sort` the order is 1, 3, 3, 1002. The screen opens with the first, id 1; tapping the tab
  // of its type then selects the last of that type, 1002.
  EXPECT_EQ(Texts("GachaTopObject/ButtonList"), "1回召喚|1|");
  EXPECT_EQ(At("GachaButtonListObject/Viewport/Content").ChildCount(), 3) << "two and their pattern";
  Choose(Tab(0));
  EXPECT_EQ(Texts("GachaTopObject/ButtonList"), "1回召喚|1002|");
  // The unknown number has to be found out before the image, here null, is used.
  EXPECT_THROW(
      GachaTop::GachaTopResourceManager::Instance()->SetResourceToImage(GachaTop::GachaResourceKind::Num, nullptr, 13),
      std::out_of_range);
}

TEST_F(GachaTest, Monkey) { Begin(), Monkey({.steps = 80}); }
TEST_F(GachaTest, FailingMonkey) { Begin(), Monkey({.seed = 2, .steps = 80, .failing = true}); }

TEST(GachaRecords, OnlyNilMeansNoBonus) {
  // The bytes are MessagePack: a map without entries, then one whose entry is nil, then one with a
  // title. A missing key leaves the record's default, which has a bonus, so only an explicit nil
  // takes it away.
  const auto bonusOf = [](std::string_view bytes) { return Unpack<GachaResultData>(bytes).value().gacha_bonus_data; };
  EXPECT_TRUE(bonusOf("\x80"));
  EXPECT_FALSE(bonusOf("\x81\xB0gacha_bonus_data\xC0"));
  EXPECT_EQ(bonusOf("\x81\xB0gacha_bonus_data\x81\xA5title\xA1T")->title, "T");
}

TEST(GachaScript, ParametersKeepTheirDefaultsAndMovesAddUp) {
  using A = PlayGachaDirectAction;
  const auto show = A{"ShowEffect", R"({"EffectName":"a","PosX":3})"}.Read<A::ShowEffectParam>();
  EXPECT_TRUE(Same(*show, A::ShowEffectParam{.EffectName = "a", .PosX = 3}));
  // An empty text, a cut one, a value of the wrong type and two objects in a row: each gives no
  // parameters instead of defaults.
  for (const char* text : {"", "{", R"({"Delay":"x"})", "{},{}"})
    EXPECT_FALSE((A{"", text}.Read<A::ShowEffectParam>())) << text;
  // Names of actions are case-sensitive.
  EXPECT_EQ(A{"showEffect"}.GetAction(), A::Action::None);

  const auto path = [](const char* text) {
    return Waypoints({1, 0, 0}, A{"", text}.Read<A::MoveEffectParam>().value());
  };
  // Each value is a move from the point before: from x = 1, 10 leads to 11 and another 10 to 21,
  // while y goes from 0 to 0 and then to 5.
  EXPECT_EQ(path(R"({"PosX":[10,10],"PosY":[0,5],"PosZ":[0,0]})"), (std::vector<Vec3>{{11, 0, 0}, {21, 5, 0}}));
  // Without a value for each axis there is no path at all.
  EXPECT_TRUE(path(R"({"PosX":[10,10]})").empty());
}

TEST(GachaScript, AFamilysNameMeansTheMemberThatFitsTheDraw) {
  // The 2 is what changing the ball refers to; showing it goes by the best item of the draw, here
  // rarity 5, whichever item is at hand.
  const PlayGachaData draw{"", 2, {kTomoriPieces, kOboro, kSword}};
  const struct {
    const char* name;
    EffectUse use;
    DirectItem item;
    // Empty when nothing fits, as with the stars of an item that has none to show.
    Names meant;
  } cases[] = {
      {"change_rare_star", EffectUse::Show, kSword, {"change_rare_star_4"}},
      {"change_rare_star", EffectUse::Show, kGil, {}},
      {"change_rare_star", EffectUse::Change, kGil, {"change_rare_star_1"}},
      {"change_rare_effect_result_x", EffectUse::Show, kGil, {"change_rare_effect_result_1"}},
      {"change_max_rare_ball_up", EffectUse::Show, kSword, {"change_max_rare_ball_up_5"}},
      {"change_max_rare_ball_up", EffectUse::Change, kSword, {"change_max_rare_ball_up_2"}},
      {"change_item", EffectUse::Show, kTomoriPieces, {"change_item_chara_piece"}},
      {"change_item",
       EffectUse::Hide,
       kGil,
       {"change_item_chara", "change_item_chara_piece", "change_item_arms", "change_item_item"}},
      {"change_name", EffectUse::Change, kGil, {}},
      {"change_name", EffectUse::Hide, kGil, {"change_name"}},
      {"gacha_ball", EffectUse::Show, kGil, {"gacha_ball"}},
  };
  for (const auto& [name, use, item, meant] : cases) EXPECT_EQ(ResolveEffectName(name, use, draw, item), meant) << name;
  // Hiding doesn't ask which one is shown: it means all five stars.
  EXPECT_EQ(ResolveEffectName("change_rare_star", EffectUse::Hide, draw, kGil).size(), 5u);
}

}  // namespace
}  // namespace Tessmoor::Rix::Gacha
