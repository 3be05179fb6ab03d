/*
 * Drives the unit's detail, its sphere board, class change, arms and result screens by taps, holds
 * and keys, and compares what they show with the client's data and with the local server's rows.
 * Most tests open with Begin, which logs in, may edit the server's row and pushes the detail; from
 * then on m_Id names the unit for the other helpers. Client and server hold separate copies: an
 * edit made on the server reaches the client through a Restart or through the answer to a request.
 * ExpectAgreement compares the two sides after a step, while Belongings is a snapshot of the
 * client for steps that must change nothing.
 */
#include "Game.h"
#include "app/TransitionSceneManager.h"
#include "battle/model/BattleUnitManager.h"
#include "core/player/DataManager.h"
#include "core/player/PlayerUnit.h"
#include "engine/drive/Driver.h"
#include "engine/figure/Figure.h"
#include "localserver/BattleUnits.h"
#include "localserver/Goods.h"
#include "localserver/Progress.h"
#include "localserver/Server.h"
#include "net/Url.h"
#include "present/profile/ProfileDataManager.h"
#include "storage/SaveDataManager.h"
#include "ui/ArmsListNode.h"
#include "unitdetail/UnitDisplay.h"
#include "unitdetail/UnitGrowthRecords.h"
#include "unitdetail/detail/UnitDetailManager.h"
#include "unitdetail/info/UnitInfoWindows.h"
#include "unitdetail/result/GrowthResultData.h"

namespace Tessmoor::Rix::UnitDetail {
namespace {

using namespace RixDef::Item;
using LocalServer::PlayerAccount;
using testing::HasSubstr;
using testing::Not;

// Of the veteran's units: one at the top of everything, and one of three stars and level 45 in the first party.
constexpr int64_t kHero = 1000, kArcher = 4000;

// Holds the id of the unit under test and the steps that several tests share. Own, Count and
// Belongings read the client's side; OnServer, Prepare and Kept work on the first account of the
// server.
class UnitGrowthTest : public GameTest {
 protected:
  using Change = std::function<void(PlayerAccount&, Data::T_Unit&)>;

  /// On the unit's detail, over the box.
  void Begin(int64_t mCharaId = kArcher, const Change& change = nullptr) {
    Start("veteran", "Unit");
    // Comes before the change, because OnServer finds the row by m_Id.
    m_Id = DataManager::Instance()->GetPlayerUnitByMCharaId(mCharaId)->tUnitId;
    if (change) {
      // The client loaded its data at Start, so it has to log in again to see what was changed on
      // the server.
      OnServer(change);
      Restart("Unit");
    }
    // Pushes the detail over the box, so Back from it returns to "Unit".
    Words().Do(Fill("unit {0}", mCharaId));
    // From here Calls() holds just what the test itself causes.
    ForgetCalls();
  }
  void OnServer(const Change& change) {
    // Both the account and the unit's row are handed over by reference, so the callback edits the
    // server's state in place. The row must exist, since the result of the search is dereferenced.
    server.Change([&](LocalServer::State& state) {
      PlayerAccount& account = state.accounts.begin()->second;
      change(account, *LocalServer::FindUnit(account, m_Id));
    });
  }
  static void SetCount(PlayerAccount& account, int32_t id, int32_t num) {
    // Changes an existing row and adds none, so the account must already have an entry for the
    // item.
    std::ranges::find(account.items, id, &Data::T_Item::m_item_id)->num = num;
  }

  /// A little short of its top level, and with the stage behind it that its class change asks for.
  void Prepare() {
    // Changes the server alone: a client that is already running keeps its old experience and
    // stages until it is restarted. The top level and the stage are taken from the client's unit,
    // so m_Id must be set and the unit must have a class change.
    server.Change([&](LocalServer::State& state) {
      PlayerAccount& account = state.accounts.begin()->second;
      Data::T_Unit& row = *LocalServer::FindUnit(account, m_Id);
      row.exp = LocalServer::BattleUnits(state).ExpOf(row.m_unit_id, Own().GetMaxLv()) - 2000;
      LocalServer::SetCleared(account, Own().GetClassChangeData().conditionStageId);
    });
  }

  // Looked up anew on each call, so a test that needs the old values must copy them before the
  // unit changes.
  Data::PlayerUnit& Own() const { return *DataManager::Instance()->GetPlayerUnit(m_Id); }
  static int32_t Count(int32_t id) { return DataManager::Instance()->GetItem(id)->Num(); }
  static int32_t Number(const std::string& path) { return std::stoi(TextAt(path)); }
  static bool CanTap(const std::string& path) { return At(path).Get<Button>()->IsInteractable(); }
  // The id under the key that the "unit" word writes before it opens the screen; the arrows move
  // it on, so it tells which unit is displayed.
  static std::string Shown() {
    return SaveDataManager::Instance()->TmpLoad<std::string>(SaveKeys::KEY_TMP_UNIT_DETAIL_SELECT_ID, false);
  }
  /// All that a failed request has to leave as it was.
  std::string Belongings() const {
    // The row, the derived fields and the experience go into one string, so two snapshots can be
    // compared with a single EXPECT_EQ.
    std::string text =
        ToJson(*Own().tUnit) + ToJson(static_cast<const Data::UnitFields&>(Own())) + std::to_string(Own().exp);
    for (const auto& item : DataManager::Instance()->GetAllItem()) {
      // Items with a count of zero are left out, so an empty entry that appears in between makes
      // no difference.
      if (item->Num() != 0) text += Fill(" {0}x{1}", item->MItemId(), item->Num());
    }
    return text;
  }
  void Rest() {
    // The state is awaited first, as Settle and the pause would otherwise run out while the screen
    // is still loading or waiting for an answer.
    WaitFor("the screen",
            [] { return UnitDetailManager::Instance()->state() == UnitDetailManager::State::DisplayDetail; });
    Settle();
    Wait(0.7);
  }

  /// The unit as the server would send it into a battle.
  Battle::UnitPtr Kept() {
    Battle::UnitPtr made;
    // Built afresh from the server's row and arms on each call, so level and status follow from
    // what the server has stored and not from what the client believes.
    server.Change([&](LocalServer::State& state) {
      PlayerAccount& account = state.accounts.begin()->second;
      made = LocalServer::BattleUnits(state).Make(*LocalServer::FindUnit(account, m_Id), account.arms);
    });
    return made;
  }
  /// The status tab, the header and the player's items against the server's.
  void ExpectAgreement(const char* after) {
    // Names the step in each failure below, since one test may call this many times.
    SCOPED_TRACE(after);
    // The texts are read after the screen has come to rest, because a request or a counting number
    // could still be under way.
    Rest();
    const auto kept = Kept();
    EXPECT_EQ(Number("Lv/NowLv"), kept->lv);
    EXPECT_EQ(Number("Lv/MaxLv"), kept->GetMaxLv());
    EXPECT_EQ(TextAt("Class/ClassName"), kept->className);
    // The names complete the node paths: "Hp" is read from "PrameterHpText", spelled as the prefab
    // has it.
    for (const auto& [name, value] : {std::pair("Hp", kept->hp),
                                      {"Patk", kept->patk},
                                      {"Pdef", kept->pdef},
                                      {"Matk", kept->matk},
                                      {"Mdef", kept->mdef},
                                      {"Agi", kept->agi}}) {
      EXPECT_EQ(Number(Fill("Prameter{0}Text", name)), value) << name;
    }
    // Goes through the server's items, so each of them must have the same count on the client.
    OnServer([&](PlayerAccount& account, Data::T_Unit& row) {
      EXPECT_EQ(Own().exp, row.exp);
      EXPECT_EQ(Own().tUnit->completed_board_nos, row.completed_board_nos);
      for (const Data::T_Item& item : account.items) EXPECT_EQ(Count(item.m_item_id), item.num) << item.m_item_id;
    });
    // Paid and free gems appear as one sum in the header. The bar that Texts puts after each text
    // closes the number, so 10 doesn't pass for 100.
    for (int32_t shown : {Count(kGilID), Count(kFreeExpID), Count(kDiaPayID) + Count(kDiaFreeID)}) {
      EXPECT_THAT(Texts("CommonHeaderRoot"), HasSubstr(Fill("{0}|", shown)));
    }
  }

  void Evolve() { Tap("UnitEvolveBtn/Btn"), TapText("はい"); }
  void OpenBoard() { Tap("SphereEnhanceBtn/Btn"), WaitScene("UnitSphereBoard"); }
  // The slot is the node's index on the board and not the sphere's id: slot 5 leads to the ids
  // 322, 323 and 324 in one of the tests below.
  void TapSphere(int slot) { Tap(Fill("SphereParent/SphereNode[{0}]", slot)); }
  void AskForClassChange() {
    // Ends with the request on its way. The caller waits for "UnitClassChangeResult" or answers an
    // error, as the case demands.
    Tap("ClassChangeBtn/Btn");
    WaitScene("UnitClassChange");
    Tap("ClassChangeExecBtn");
    TapText("OK");
  }
  void CloseResult(const char* below) {
    // Taps before the prompt is shown don't close the screen, so it has to be awaited.
    WaitFor("the prompt", [] { return At("TouchScreenImage").Get<Image>()->IsEnabled(); });
    Tap("TouchAreaBtn");
    // A quick second tap. It is only tried, because the screen may already be leaving, and it must
    // not carry the player further than the screen below.
    TryTap("TouchAreaBtn");
    WaitScene(below);
  }
  /// The row of the dialog's list whose id ends so; "" is the one that takes arms off.
  void TapArms(const std::string& id) {
    Settle();
    Wait(0.5);
    for (auto* row : At("ArmsSelectableList").GetAllBelow<Common::UI::ArmsListNode>()) {
      // The empty id needs its own branch: every string ends with "", so ends_with alone would
      // pick the first row, whatever it is.
      if (id.empty() ? row->tArmsId().empty() : row->tArmsId().ends_with(id)) return Tap(row->GetNode());
    }
    Fail("no row has the arms " + id);
  }
  void Leave() { Back(), WaitScene("UnitDetail"); }

  // The id of the unit's row, which stays the same through a class change while mCharaId becomes
  // another. It is empty until Begin or the test sets it.
  std::string m_Id;
};

TEST_F(UnitGrowthTest, NothingElseCanBeBegunOnTheWayFromTheUnitsDialog) {
  Start("veteran", "Party");
  Hold("Slot3//MainUnit");
  Wait(2);
  TapText("強化");
  // Back is pressed in the gap between the dialog's going and the detail's being ready. It must
  // have no effect there: the detail still comes up, and the later Back leads to the party.
  Step(11);  // the dialog has gone
  Key("Back");
  Settle();
  EXPECT_EQ(Top(), "UnitDetail");
  Wait(2);
  Back();
  WaitScene("Party");
}

// Takes one unit through experience, evolution, spheres, class change and arms. The steps build on
// each other, and each is checked against the server before the next begins, so a failure points
// to the step that caused it.
TEST_F(UnitGrowthTest, AUnitIsRaisedByTapsAndStaysSoInThePartyAfterARestartAndInBattle) {
  Start("veteran", "Party");
  m_Id = DataManager::Instance()->GetPlayerUnitByMCharaId(kArcher)->tUnitId;
  Prepare();
  // Replaces the experience that Prepare has just set. What remains of Prepare is the cleared
  // stage, which the class change needs later on.
  OnServer([](PlayerAccount&, Data::T_Unit& row) { row.exp = 34000; });  // nearly level 6
  Restart("Party");
  // Taken before the first growth, to be compared at the end with the raised power and the party's
  // changed texts.
  const int32_t firstPower = Own().GetMainPower();
  const std::string firstParty = Texts("Slot3");
  Hold("Slot3//MainUnit");
  TapText("強化");
  WaitScene("UnitDetail");
  ExpectAgreement("the start");

  Hold("LvUpBtn", 1.5);
  ExpectAgreement("experience");
  EXPECT_GE(Own().lv, 6);

  Evolve();
  ExpectAgreement("evolution");
  EXPECT_EQ(Own().rare, 4);
  // The pieces left after paying, against what the next star asks for.
  EXPECT_EQ(TextAt("SoulCountText"), "465/100");

  OpenBoard();
  // One purchase with items and one with gems, so both ways of opening spheres end up in the count
  // of 5 out of 18.
  TapSphere(5);
  Tap("ReleaseButton");
  TapSphere(1);
  Tap("DiaReleaseButton");
  TapText("はい");
  WaitText("5/18");
  Leave();
  ExpectAgreement("spheres");

  // Copied before the request, because afterwards Own() already has the new class and its values.
  const std::string oldClass = Own().className;
  const int32_t oldHp = Own().TotalHp();
  AskForClassChange();
  WaitScene("UnitClassChangeResult");
  TryTap("TouchAreaBtn");  // too early
  Wait(4);
  EXPECT_EQ(TextAt("BeforeStatusObject/Title/ClassName"), oldClass);
  EXPECT_EQ(TextAt("AfterStatusObject/Title/ClassName"), Own().className);
  EXPECT_EQ(Number("BeforeStatusObject/State/Hp"), oldHp);
  EXPECT_EQ(TextAt("AfterStatusObject/State/Hp/Diff/Text"), Fill("+{0}", Own().TotalHp() - oldHp));
  // Movement is the same in both classes, and a value without a change shows no difference.
  EXPECT_FALSE(IsSeen("AfterStatusObject/State/Move/Diff"));
  CloseResult("UnitDetail");
  ExpectAgreement("the class change");
  // The new class is a character of its own: 4000 becomes 4500, and the unit is found under that
  // number from now on.
  EXPECT_EQ(Own().mCharaId, kArcher + 500);
  EXPECT_FALSE(CanTap("ClassChangeBtn/Btn"));
  // The figure of the old class must have gone when the new one stands there.
  EXPECT_EQ(At("CharaModelParent").GetAllBelow<Figure>(true).size(), 1);

  Tap("ArmsAccesary");
  TapArms("a8");
  Tap("ArmsSelectableListOkBtn");
  TapText("はい");
  ExpectAgreement("arms");
  EXPECT_TRUE(Own().armsData3);

  // Kept for the checks after the restart and in battle: index 0 is compared with the main power,
  // index 4 with matk.
  const Parameters raised = ParametersOf(Own());
  EXPECT_GT(raised[0], firstPower);
  Back();
  WaitScene("Party");
  const std::string party = (Wait(1), Texts("Slot3"));
  EXPECT_NE(party, firstParty);
  // The server is restarted as well as the client, so the party that is read back has to come from
  // what the server had stored.
  RestartServer();
  Restart("Party");
  Wait(1);
  EXPECT_EQ(Texts("Slot3"), party);

  Open("Unit");
  // 4500, since the player has no unit of character 4000 after the class change and the word
  // throws when it finds none.
  Words().Do("unit 4500");
  ExpectAgreement("a restart");
  EXPECT_EQ(ParametersOf(Own()), raised);

  Words().Do("battle 10010102");
  const auto fighter = [this] {
    return Battle::BattleUnitManager::Instance()->GetUnit(Battle::UnitType::Player, m_Id);
  };
  // The fighters are looked up after this, when the battle has been set up and waits for the
  // player.
  Words().Do("wait turn");
  EXPECT_EQ(fighter()->mCharaId, kArcher + 500);
  EXPECT_EQ(fighter()->lv, Own().lv);
  EXPECT_EQ(fighter()->matk, raised[4]);
}

TEST_F(UnitGrowthTest, AFailedRequestLeavesAllAsItWas) {
  Begin();
  Rest();
  // Taken at rest, so that no text is caught in the middle of a change.
  const std::string before = Belongings(), texts = Texts();
  // A refusal is used up by one call: further down, the second class change gets past it and meets
  // the server's own rule.
  for (const char* path : {"grow", "evolve", "release", "dia_open", "class_change"}) Refuse(Fill("unit/{0}", path));

  Hold("LvUpBtn", 2.3);
  AnswerError();
  Rest();
  EXPECT_EQ(Texts(), texts);
  Evolve();
  AnswerError();
  Rest();
  EXPECT_EQ(Texts(), texts);

  Tap("ArmsWeapon");
  TapArms("");
  // Refused just before the dialog is confirmed, with the row for taking the weapon off already
  // chosen.
  Refuse("arms/equip");
  Tap("ArmsSelectableListOkBtn");
  AnswerError();
  Rest();
  EXPECT_EQ(Texts(), texts);

  OpenBoard();
  TapSphere(5);
  // The chosen sphere and its price must survive two failed purchases and a declined question, so
  // the player can try again without choosing anew.
  const std::string chosen = Texts("SelectSphereViewer");
  Tap("ReleaseButton");
  AnswerError();
  Tap("DiaReleaseButton");
  TapText("はい");
  AnswerError();
  Tap("DiaReleaseButton");
  TapText("いいえ");
  Settle();
  EXPECT_EQ(Texts("SelectSphereViewer"), chosen);
  Leave();

  AskForClassChange();
  AnswerError();
  // Compared before Prepare, after all five growth requests and the change of arms have failed.
  EXPECT_EQ(Belongings(), before);
  TapText("OK");  // the question still stands
  WaitText("をクリアしてください");
  AnswerError();
  // Changes the server while the question is open. The third OK then succeeds without a restart,
  // so it is the server that decides whether the stage has been cleared.
  Prepare();
  TapText("OK");
  WaitScene("UnitClassChangeResult");
}

// --- the screen ---

TEST_F(UnitGrowthTest, ArrowsGoRoundTheListAndLeadAFilteredUnitIntoIt) {
  Begin(kHero);
  // Waits for the next unit to be fully shown before it reads the id, since an arrow tapped
  // earlier could fall into the change.
  const auto step = [this](const char* way) { return Tap(Fill("CharaChange{0}Btn", way)), Rest(), Shown(); };
  // A unit at the top has no further star, so there is no number of pieces to show, and neither
  // evolving nor levelling can be tapped.
  EXPECT_EQ(TextAt("SoulCountText"), "---/---");
  EXPECT_FALSE(CanTap("UnitEvolveBtn/Btn") || CanTap("LvUpBtn"));
  // The hero stands first in the list, so the left arrow wraps to the last unit and the right one
  // wraps back.
  EXPECT_EQ(step("Left"), UnitList::Load().Ids().back());
  EXPECT_EQ(TextAt("CharaNameText"), DataManager::Instance()->GetPlayerUnit(Shown())->master.mChara->fullname);
  EXPECT_EQ(step("Right"), m_Id);
  EXPECT_EQ(At("CharaModelParent").GetAllBelow<Figure>(true).size(), 1);

  using enum SortFilterUtility::UnitFilterFlag;
  // Both filters leave the archer out, yet the word opens it. With the hero alone in the list, the
  // right arrow leads from the archer to the hero; with an empty list it stays on the archer.
  for (const auto filter : {Rare5 | AllRole, AllRole}) {  // the hero alone, and nobody
    Back();
    WaitScene("Unit");
    SortFilterUtility::SaveUnitFilterFlag(RixDef::CacheKeys::UnitScene::kUnitFilterFlagCacheKey, filter);
    Words().Do("unit 4000");
    const std::string archer = DataManager::Instance()->GetPlayerUnitByMCharaId(kArcher)->tUnitId;
    EXPECT_EQ(Shown(), archer);
    EXPECT_EQ(step("Right"), filter == AllRole ? archer : m_Id);
  }
}

TEST_F(UnitGrowthTest, ArrowsStepFromWhereGrowthHasMovedTheUnit) {
  Begin();
  // Saved under the box's own key, so the list that the arrows follow is sorted by level and the
  // unit moves in it as it grows.
  SortFilterUtility::SaveSortType(RixDef::CacheKeys::UnitScene::kUnitSortTypeCacheKey,
                                  SortFilterUtility::SortType::Level);
  Back();
  WaitScene("Unit");
  Words().Do(Fill("unit {0}", kArcher));
  // Reads the list anew on each call, which gives the unit's index under its present level.
  const auto place = [this] {
    const std::vector<std::string> ids = UnitList::Load().Ids();
    return std::ranges::find(ids, m_Id) - ids.begin();
  };
  const auto before = place();
  Hold("LvUpBtn", 6);
  Rest();
  // If the unit hadn't moved, the check below would pass even with an outdated place, so the test
  // stops here.
  ASSERT_NE(place(), before);
  // Counted from the new place: a unit that went from index 7 to 4 must be followed by the one at
  // 5, not by the one at 8. at() throws if the unit has become the last.
  const std::string next = UnitList::Load().Ids().at(size_t(place()) + 1);
  Tap("CharaChangeRightBtn");
  Rest();
  EXPECT_EQ(Shown(), next);
}

TEST_F(UnitGrowthTest, TheBackKeyRestsWhileAFingerRaisesTheUnit) {
  Begin();
  Rest();
  Wait(2);
  // Back is pressed while the finger is still down. The growth must be sent all the same and the
  // detail must stay on top.
  Hold("LvUpBtn", 2, "Back");
  Rest();
  EXPECT_THAT(Calls(), HasSubstr("unit/grow"));
  EXPECT_EQ(Top(), "UnitDetail");
}

TEST_F(UnitGrowthTest, QuickTabsLeaveTheLastOneShownAndCloseTheResistances) {
  Begin();
  TapText("耐性");
  Wait(0.5);
  // The button names what a tap would lead to: the status while the resistances are shown, and the
  // resistances otherwise.
  EXPECT_EQ(TextAt("ViewResistBtn"), "ステータス");
  // Two tabs without a pause between them. The later one must win, and coming back to the status
  // must have closed the resistances.
  TryTap("ProfileTabBtn");
  TryTap("StatusTabBtn");
  Wait(0.5);
  EXPECT_EQ(TextAt("ViewResistBtn"), "耐性");
  EXPECT_TRUE(IsSeen("LvUpBtn"));
  EXPECT_FALSE(IsSeen("FlavorTextContent"));
  Tap("ProfileTabBtn");
  WaitText(Own().master.mChara->hometown);
  EXPECT_FALSE(IsSeen("BasisInfoContent/Type"));
  Tap("CommandTabBtn");
  WaitText(Own().passiveSkill.name);
  // The rows of the skill list must take the full width of its content.
  const Node& skills = At("SkillDispList//Content");
  EXPECT_EQ(skills.ChildAt(0)->Size().x, skills.Size().x);
}

TEST_F(UnitGrowthTest, AFigureThatIsMissingHoldsNothingUpAndWithoutUnitsTheScreenGoesBack) {
  Start("veteran", "Other");
  DataManager& data = *DataManager::Instance();
  // Changed in the client's data alone, to a character that has no figure. The word finds the unit
  // by this number, and the screen must come to rest without a model.
  data.GetPlayerUnitByMCharaId(kArcher)->mCharaId = 999000;
  Words().Do("unit 999000");
  Rest();
  EXPECT_TRUE(At("CharaModelParent").GetAllBelow<Figure>(true).empty());
  Back();
  WaitScene("Other");

  server.Change([](LocalServer::State& state) { state.accounts.begin()->second.units.clear(); });
  Restart("Other");
  // Pushed directly, because the "unit" word throws when the player has no such unit. The screen
  // has to return by itself.
  Push("UnitDetail");
  WaitScene("Other");
}

// --- experience ---

TEST_F(UnitGrowthTest, TicksGrowWithEachLevelAndAreNeverZero) {
  // Starts from nothing, so the hold passes through the first levels one after the other.
  Begin(kArcher, [](PlayerAccount&, Data::T_Unit& row) { row.exp = 0; });
  std::map<int32_t, int32_t> firstTicks;  // by level
  int32_t exp = 0, lv = 1;
  // The animation changes nothing and serves as a probe that looks at the experience on each
  // update.
  const Tween watch = Animate([] { return 0.0f; },
                              [&](float) {
                                // emplace keeps the first entry for a level and ignores later
                                // ones. lv still has its value from before the tick, so each tick
                                // is booked under the level it started from.
                                if (Own().exp != exp) firstTicks.emplace(lv, Own().exp - exp);
                                exp = Own().exp, lv = Own().lv;
                              },
                              1.0f, 60);
  Hold("LvUpBtn", 7.5);
  // Ends the probe before the ticks are read. They come from integer divisions: 180 / 32 gives 5
  // at level 1, 2055 / 24 gives 85 at level 2, and 16002 / 8 gives 2000 at level 5.
  watch.Kill();
  // What the levels take, in ever larger parts.
  EXPECT_THAT(std::vector({firstTicks[1], firstTicks[2], firstTicks[3], firstTicks[4], firstTicks[5]}),
              testing::ElementsAre(180 / 32, 2055 / 24, 5568 / 16, 10278 / 8, 16002 / 8));
  ExpectAgreement("many levels");

  ForgetCalls();
  // Too short a press, or one with nothing left to give, must not send an empty request.
  Hold("LvUpBtn", 0.3);
  Rest();
  EXPECT_EQ(Calls(), "");
}

TEST_F(UnitGrowthTest, APressEndsAtTheCapOrWithTheLastExperience) {
  // Seven short of the cap, with ten experience in stock. The first press stops at the cap and
  // sends 7; the evolution raises the cap, and the second press sends the remaining 3.
  Begin(3000, [](PlayerAccount& account, Data::T_Unit& row) { row.exp -= 7, SetCount(account, kFreeExpID, 10); });
  const auto press = [this] {
    Hold("LvUpBtn", 1);
    ExpectAgreement("a press");
    // The button goes dead in both cases, at the cap and with an empty stock.
    EXPECT_FALSE(CanTap("LvUpBtn"));
    // What was sent in one request for the whole press, not for a single tick.
    return LastSent<InjectionExpRequest>("unit/grow").injection_exp;
  };
  EXPECT_EQ(press(), 7);
  EXPECT_THAT(Calls(), HasSubstr("home/getData"));
  Evolve();
  EXPECT_EQ(press(), 3);
}

// --- arms ---

TEST_F(UnitGrowthTest, ArmsThatAnotherUnitWearsMoveOnlyAfterAQuestion) {
  Begin();
  const auto hero = DataManager::Instance()->GetPlayerUnitByMCharaId(kHero);
  // Kept as a pointer, so the test can follow the same arms from the hero to the archer and off
  // again.
  const auto charm = hero->armsData3;
  // Closing the dialog by Back, or trying to confirm it without a new choice, must send nothing,
  // whether the slot is filled or not.
  for (const char* slot : {"ArmsWeapon", "ArmsAccesary"}) {  // worn, and empty
    Tap(slot);
    Back();
    Tap(slot);
    Settle();
    TryTap("ArmsSelectableListOkBtn");
    Rest();
  }
  EXPECT_EQ(Calls(), "");

  Tap("ArmsAccesary");
  TapArms(charm->t_arms_id);
  Tap("ArmsSelectableListOkBtn");
  WaitText("から装備が外れます");
  EXPECT_THAT(TextAt("EquipedConfText"), HasSubstr(hero->name));
  // Declining returns to the dialog with the row still chosen, so OK brings the same question
  // again.
  TapText("いいえ");
  Tap("ArmsSelectableListOkBtn");  // the choice is kept
  TapText("はい");
  ExpectAgreement("the move");
  // Both units must be updated: the arms now belong to the archer, and the hero's slot is empty.
  EXPECT_EQ(Own().armsData3, charm);
  EXPECT_FALSE(hero->armsData3);

  Tap("ArmsAccesary");
  // Taking arms off asks no question. The slot shows its add icon again, and the arms name no
  // wearer any more.
  TapArms("");
  Tap("ArmsSelectableListOkBtn");
  ExpectAgreement("taking it off");
  EXPECT_TRUE(IsSeen("ArmsAccesary/ArmsListNodeAddIcon"));
  EXPECT_EQ(charm->equip_t_unit_id, "");
}

TEST_F(UnitGrowthTest, AnErrorWhileEquippingMayLeadToTheTitle) {
  Begin();
  Tap("ArmsWeapon");
  TapArms("");
  // With the token broken the request fails with an error whose button leads to the title, unlike
  // a refusal, after which the screen goes on.
  Break("token", -1);
  Tap("ArmsSelectableListOkBtn");
  AnswerError("タイトル");
  Mend();
  WaitScene("Title");
}

// --- evolution ---

TEST_F(UnitGrowthTest, AnEvolutionSaysWhatIsLackingAndLeadsToThePieces) {
  // Too little gil for the step from three stars, while there are pieces enough. The dialog must
  // name the gil and keep its OK button dead.
  Begin(kArcher, [](PlayerAccount& account, Data::T_Unit&) { SetCount(account, kGilID, 26999); });
  Tap("UnitEvolveBtn/Btn");
  WaitText("進化に必要なギルが不足しています");
  EXPECT_FALSE(CanTap("UnitEvolutionItemPurchaseConfirmModal//OkButton"));
  Back();
  // Changed on the client alone, so the dialog judges by the client's own counts. The gil is still
  // short here, and the missing pieces take precedence in what it says.
  DataManager::Instance()->GetItem(Own().master.mChara->m_item_id)->m_Num = 49;
  Tap("UnitEvolveBtn/Btn");
  WaitText("進化に必要な欠片が不足しています");
  EXPECT_FALSE(Sees("いいえ"));
  TapText("キャラクエストへ");
  WaitScene("QuestStage");
}

TEST_F(UnitGrowthTest, APlayerWhoIsAboutToSetOutIsNotLedToThePieces) {
  Tour("sortie", "ready");
  // The item is written out as a number because m_Id isn't set in this test, so Own() can't be
  // used to look it up.
  DataManager::Instance()->GetItem(200040000)->m_Num = 0;
  Words().Do("unit 4000");
  Tap("UnitEvolveBtn/Btn");
  WaitText("進化に必要な欠片が不足しています");
  // The way to the character's quest would pull the player out of the sortie, so the dialog offers
  // nothing but a refusal, and Back returns to the preparation.
  EXPECT_FALSE(Sees("キャラクエストへ"));
  TapText("いいえ");
  Back();
  WaitScene("QuestReady");
}

// --- spheres ---

TEST_F(UnitGrowthTest, TheBoardSumsUpTheWayToASphere) {
  Begin(kArcher, [](PlayerAccount& account, Data::T_Unit& row) {
    // Completes the first 18 spheres, so the screen opens on the next board.
    for (int32_t no = 2; no <= 18; ++no) row.completed_board_nos.push_back(no);
    // Ten free gems are fewer than the price of 36 below, so the payment has to go on to the paid
    // ones.
    SetCount(account, kDiaFreeID, 10);
  });
  OpenBoard();
  EXPECT_TRUE(IsSeen("Rare2Btn/OnImage"));
  TapSphere(3);
  // A single sphere costs 6 gems. Slot 5 needs the spheres before it too, so the buttons change to
  // the wording for several at once and show the sum for all three.
  EXPECT_EQ(Texts("Btns"), "神煌石強化|6|強化|");
  TapSphere(5);
  EXPECT_EQ(Texts("Btns"), "神煌石一括強化|36|一括強化|");
  // The gil of the three spheres on the way is added up to 7200.
  EXPECT_EQ(Number("UseGil/Text"), 1200 + 2400 + 3600);
  EXPECT_EQ(Texts("NecessaryItems//Use/Text"), "12|4|");
  EXPECT_EQ(TextAt("PrameterDiffHpText") + TextAt("PrameterDiffAgiText"), "+66");
  Tap("NecessaryItem");
  WaitText("アイテム詳細");
  Back();

  // What has gone since the choice is noticed, and the board lives on.
  const int32_t gil = std::exchange(DataManager::Instance()->GetItem(kGilID)->m_Num, 0);
  Tap("ReleaseButton");
  DataManager::Instance()->GetItem(kGilID)->m_Num = gil;
  EXPECT_THAT(Calls(), Not(HasSubstr("unit/release")));
  ForgetCalls();
  Tap("DiaReleaseButton");
  TapText("はい");
  WaitText("3/18");
  Settle();
  EXPECT_THAT(Calls(), HasSubstr("home/getData"));
  // The ids go out in the order of the way, from the nearest sphere to the chosen one; the server
  // refuses them out of order.
  EXPECT_THAT(LastSent<ReleaseRequest>("unit/dia_open").ids, testing::ElementsAre(322, 323, 324));
  // Free gems go first: 10 of the 36 are free, and the other 26 come from the paid ones.
  EXPECT_EQ(Count(kDiaFreeID), 0);
  EXPECT_EQ(Count(kDiaPayID), 50000 - 26);
  // One lit line for each of the three opened spheres.
  EXPECT_EQ(std::ranges::count_if(At("LineParent").Children(),
                                  [](Node* line) { return line->Find<Image>("OnImage")->IsEnabled(); }),
            3);

  TapSphere(0);
  // The board of a star that the unit hasn't reached. Changing to it drops the earlier choice, so
  // the price falls to 0 and both buttons go dead, and its locked spheres can't be chosen.
  Tap("Rare4Btn");
  Wait(0.6);
  TryTap("SphereParent/SphereNode[0]");
  EXPECT_TRUE(IsSeen("SphereParent/SphereNode[0]/LockImage"));
  EXPECT_EQ(Texts("Btns"), "神煌石強化|0|強化|");
  EXPECT_FALSE(CanTap("ReleaseButton") || CanTap("DiaReleaseButton"));
  Leave();
  ExpectAgreement("gems");
}

// --- class change ---

TEST_F(UnitGrowthTest, AClassChangeNeedsARowAndEveryItemOfIt) {
  Begin();
  // A copy takes the place of the master row, so the edits below stay with this unit. The unit and
  // the test share the copy, and later edits to it take effect at once.
  auto row = std::make_shared<Data::M_unit_class_change>(*Own().master.mUnitClassChange);
  row->mItemId4 = row->num4 = 0;
  Own().master.mUnitClassChange = row;
  // First exactly enough of the second item, then one too few: the button has to follow this
  // single item while the others suffice.
  for (const int32_t lacking : {0, 1}) {
    DataManager::Instance()->GetItem(row->mItemId2)->m_Num = row->num2 - lacking;
    Tap("ClassChangeBtn/Btn");
    WaitScene("UnitClassChange");
    EXPECT_EQ(CanTap("ClassChangeExecBtn"), !lacking);
    EXPECT_EQ(Texts("Footer/Content//Use/Text"), "5|2|1|");
    // The unused fourth place has the id 0. Showing the costs must neither list it nor create an
    // item of that id.
    EXPECT_FALSE(DataManager::Instance()->ExsistItem(0));
    // Emptied in the last round before leaving, so the detail finds no class change when it
    // returns and turns its button off.
    if (lacking) *row = {};
    Leave();
  }
  EXPECT_FALSE(CanTap("ClassChangeBtn/Btn"));
}

TEST_F(UnitGrowthTest, AUnitInItsNewClassIsStillTheSameCharacter) {
  Begin(3000);
  AskForClassChange();
  WaitScene("UnitClassChangeResult");
  CloseResult("UnitDetail");
  Rest();
  // mChara belongs to the new class by now. The dialog for missing pieces must still find the
  // quest of the character and open it without an error.
  DataManager::Instance()->GetItem(Own().master.mChara->m_item_id)->m_Num = 0;
  Tap("UnitEvolveBtn/Btn");
  TapText("キャラクエストへ");
  WaitScene("QuestStage");
  Settle();
  EXPECT_FALSE(HasError());
  Open("Profile");
  // The old class stays in the list beside the new one: 3000 and 3500.
  EXPECT_THAT(Profile::ProfileDataManager::Instance()->ProfileData.m_chara_id_arr, testing::IsSupersetOf({3000, 3500}));
}

TEST_F(UnitGrowthTest, TheResultOfAClassChangeShowsAFallWithOneMinus) {
  Start("veteran", "Unit");
  const auto before = DataManager::Instance()->GetPlayerUnitByMCharaId(kArcher), after = before->GetCopy();
  // Lowered on the copy, so the screen gets one value that falls and others that stay equal.
  after->agi -= 3;
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_TMP_UNIT_CLASSCHANGE_RESULT,
                                       Unit::ClassChangeResult::UnitClassChangeReusltData{before, after});
  Push("UnitClassChangeResult");
  Wait(4);
  // All differences together are "-3|": a single sign before the number, and nothing for the
  // values that didn't change.
  EXPECT_EQ(Texts("AfterStatusObject/State//Diff"), "-3|");
}

// --- what no screen opens ---

TEST_F(UnitGrowthTest, TheResultOfAnEvolutionAddsAStarAndCountsUp) {
  Start("veteran", "Unit");
  Words().Do("evolved 4000");
  // Counts the images below the star row, so it grows when the animation adds the star.
  const auto stars = [] { return At("UnitModelParent/Rare1").GetAllBelow<Image>().size(); };
  // Before the animation the screen still shows the old state: three stars and a top level of 60,
  // which become four and 65.
  EXPECT_EQ(stars(), 3);
  EXPECT_EQ(TextAt("AfterStatusObject//LvMax"), "60");
  // The screen removes its data when it takes it, so a later visit can't show an old result.
  EXPECT_FALSE(SaveDataManager::Instance()->IsTmpSave(SaveKeys::KEY_TMP_UNIT_EVLOTION_RESULT));
  TryTap("TouchAreaBtn");
  Wait(4);
  EXPECT_EQ(stars(), 4);
  EXPECT_EQ(TextAt("AfterStatusObject//LvMax"), "65");
  EXPECT_GT(Number("AfterStatusObject/State/Hp"), Number("BeforeStatusObject/State/Hp"));
  EXPECT_FALSE(IsSeen("AfterStatusObject/State/Hp/Diff"));
  CloseResult("Unit");

  // Done on the client alone, so the word finds the unit under 4500. A changed class shows its
  // stars in the other row, Rare2, where index 3 is the fourth star.
  DataManager::Instance()->GetPlayerUnitByMCharaId(kArcher)->DoClassChange();
  Words().Do("evolved 4500");
  Wait(2);
  EXPECT_TRUE(IsSeen("UnitModelParent/Rare2/*[3]"));
  EXPECT_FALSE(IsSeen("UnitModelParent/Rare1/*[0]"));
}

TEST_F(UnitGrowthTest, TheInfoWindowsShowStarsAndFourKindsOfSkills) {
  using enum RixDef::Skill::Kind;
  Start("veteran", "Unit");
  Words().Do("windows 4000");
  const auto unit = DataManager::Instance()->GetPlayerUnitByMCharaId(kArcher);
  // The stars are counted from 0, so three of them end at Star2.
  EXPECT_TRUE(IsSeen("Stars/Star2"));
  EXPECT_FALSE(IsSeen("Stars/Star3"));
  EXPECT_EQ(TextAt("SpecialSkill/Name"), unit->GetActiveSkill(ActiveSecret)->name);
  auto& skills = *At("SkillWindow").Get<UnitInfoUI::SkillWindow>();
  // Command1 belongs to the skill kind ActiveSpecial2, as the lookup below shows. A kind without a
  // place in the window gives null.
  skills.SetSkillLv(UnitInfoUI::SkillWindow::SkillType::Command1, 12);
  EXPECT_EQ(TextAt("CommandSkill1/Lv"), "Lv.12");
  EXPECT_EQ(skills.GetSkillInfo(ActiveSpecial2)->Lv(), 12);
  EXPECT_EQ(skills.GetSkillInfo(Coop), nullptr);
}

// --- the server ---

TEST_F(UnitGrowthTest, TheServerRefusesWhatTheRulesForbid) {
  using Url = Data::Url::Unit;
  Begin(kArcher, [](PlayerAccount& account, Data::T_Unit&) {
    // Enough for hardly anything: 200 gil, and 4 each of experience, free gems and paid gems.
    for (int32_t id : {kGilID, kFreeExpID, kDiaFreeID, kDiaPayID}) SetCount(account, id, id == kGilID ? 200 : 4);
  });
  const std::string hero = DataManager::Instance()->GetPlayerUnitByMCharaId(kHero)->tUnitId;
  const std::string ready = DataManager::Instance()->GetPlayerUnitByMCharaId(3000)->tUnitId;
  const auto expectRefusal = [this](const char* reason, const std::string& url, const auto& request) {
    // Sends the request past the screen's own checks but through its manager, so that the error is
    // shown as usual. The coroutine takes its values as parameters, which are copied into its
    // frame; captures would die with the temporary lambda.
    UnitDetailManager::Instance()->Start(
        [](std::string to, auto sent) -> Task<> { co_await Send(to, sent); }(url, request));
    WaitText(reason);
    // The message has to be closed before the next request, or the next reason might be read from
    // the old one.
    AnswerError();
    Settle();
  };
  constexpr char kLacking[] = "不足しています", kClosed[] = "このスフィアは強化できません";
  expectRefusal("所持していません", Url::GrowUrl, InjectionExpRequest{"nobody", 1});
  // Five against the four in stock.
  expectRefusal(kLacking, Url::GrowUrl, InjectionExpRequest{m_Id, 5});
  expectRefusal("これ以上レベル", Url::GrowUrl, InjectionExpRequest{hero, 1});
  expectRefusal(kLacking, Url::EvolveUrl, UnitRequest{ready});
  expectRefusal("これ以上進化", Url::EvolveUrl, UnitRequest{hero});
  expectRefusal(kLacking, Url::ClassChangeUrl, UnitRequest{ready});
  expectRefusal(kClosed, Url::ReleaseUrl, ReleaseRequest{m_Id, {301}});  // open already
  // The same sphere twice in one request must not be accepted as two.
  expectRefusal(kClosed, Url::DiaOpenUrl, ReleaseRequest{m_Id, {304, 304}});
  expectRefusal(kClosed, Url::DiaOpenUrl, ReleaseRequest{m_Id, {305}});  // out of order
  expectRefusal(kClosed, Url::ReleaseUrl, ReleaseRequest{m_Id, {104}});  // of another board
  // The order is right here, but the 8 gems, free and paid together, don't suffice for both
  // spheres.
  expectRefusal(kLacking, Url::DiaOpenUrl, ReleaseRequest{m_Id, {304, 305}});
  expectRefusal(kClosed, Url::DiaOpenUrl, ReleaseRequest{m_Id, {355}});  // too few stars
  // After all the refusals the client and the server must still have the same counts and values.
  ExpectAgreement("refusals");
}

// --- the monkey ---

TEST_F(UnitGrowthTest, DetailMonkey) { Begin(), Monkey({.steps = 60}); }
TEST_F(UnitGrowthTest, DetailMonkeyWithAFailingServer) { Begin(), Monkey({.seed = 2, .steps = 60, .failing = true}); }
TEST_F(UnitGrowthTest, BoardMonkey) { Begin(), OpenBoard(), Monkey({.steps = 50}); }
TEST_F(UnitGrowthTest, BoardMonkeyWithAFailingServer) { Begin(), OpenBoard(), Monkey({.steps = 50, .failing = true}); }
TEST_F(UnitGrowthTest, ClassChangeMonkeyWithAFailingServer) {
  // Character 3000 can change its class without Prepare, so the monkey can get as far as the
  // result when a request goes through.
  Begin(3000);
  Tap("ClassChangeBtn/Btn");
  WaitScene("UnitClassChange");
  Monkey({.steps = 40, .failing = true});
}

}  // namespace
}  // namespace Tessmoor::Rix::UnitDetail
