/*
 * Plays the tutorial battle by taps and checks the state of the battle at chosen lesson steps.
 * Each test begins through Begin, which opens the game, stores a setting, starts the battle and
 * then lets the FirstRun player tap its way to the wanted step. From there a test either plays on,
 * or does what the lesson doesn't ask for and compares the battle before and after. The last tests
 * damage the battle or have it refused, and then play it again from the title.
 */
#include "app/BalloonManager.h"
#include "app/ModalManager.h"

#include "battle/flow/Managers.h"
#include "battle/ui/BattleButtonManager.h"
#include "core/records/PlayerRecords.h"
#include "engine/drive/Sight.h"
#include "shell/firstrun/TransitionTutorialBattle.h"

#include "storage/SaveDataManager.h"
#include "tests/battle/flow/BattleHand.h"
#include "tests/shell/FirstRun.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Battle {
namespace {

class TutorialTest : public GameTest {
 protected:
  // The numbers are those that FirstRun::LessonStep reports and PlayToLesson takes. The enum is
  // unscoped so that they pass as int.
  enum Steps { kIntro = 2, kMove = 4, kAttack = 6, kAim = 7, kEnemy = 15, kFourthTurn = 16, kSecret = 25, kEnd = 26 };

  // The stored auto play must be there before the battle starts, since it is the start that could
  // pick it up. OnlyWhatIsAskedForCanBeUsed then expects Off in spite of it.
  void Begin(int step) {
    Start("opening");
    // What an earlier player of this device has left doesn't count.
    SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_BINARY_BATTLE_AUTO,
                                            int32_t(RixDef::Battle::AutoPlayKind::On));
    Tutorial::TransitionTutorialBattle::Start();
    player.PlayToLesson(step);
  }
  static BattleUnit& Unit(const std::string& id) { return *TheUnits().GetUnit(id); }
  static size_t Enemies() { return TheUnits().GetAliveUnits(UnitType::Enemy).size(); }
  /// The turn, and where everyone is.
  static std::string Standing() {
    // One string for everything a stray tap could change: a step, a turn, a move or a death makes
    // it differ, and a failed comparison shows where.
    std::string text = Fill("step {0}, turn {1}:", FirstRun::LessonStep(), TheBattle().nowTurnNum());
    for (const BattleUnit* unit : TheUnits().GetAliveAllUnits())
      text += " " + BattleHand::Chip(BattleHand::PosOf(*unit));
    return text;
  }

  FirstRun player{*this};
};

TEST_F(TutorialTest, EveryStepIsPlayedByTapsWhereItPoints) {
  Begin(kIntro);
  EXPECT_EQ(ActingUnit().tUnitId, "119999993");
  EXPECT_FALSE(Unit("119999992").IsEnableSecretSkill());
  const size_t enemies = Enemies();

  // Plays through the attack and the command in one go; the count taken before must then be three
  // higher.
  player.PlayToLesson(kEnemy);
  EXPECT_EQ(At("Special2Btn").Scale().x, 1) << "back from its press";
  EXPECT_EQ(Enemies(), enemies - 3) << "one by the attack, two by the command";
  EXPECT_EQ(Unit("119999992").CurrentHp(), Unit("119999992").Hp());

  player.PlayToLesson(kFourthTurn);
  EXPECT_EQ(BattleHand::PosOf(Unit("800000003")), Vec2(5, 3));
  EXPECT_EQ(ActingUnit().tUnitId, "119999992");
  EXPECT_LT(ActingUnit().CurrentHp(), ActingUnit().Hp()) << "she speaks of the blow as past";
  EXPECT_EQ(TheUnits().GetUnit(TheBattle().GetWaitData(4)->UniqueTag)->unitType, UnitType::Enemy) << "the one to study";
  // The tutorial leaves no battle to be resumed.
  EXPECT_FALSE(SaveDataManager::Instance()->ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA));

  player.PlayToLesson(kEnd);
  EXPECT_EQ(Enemies(), 0u);
  WaitScene("PlayStory");
  // The server hears of the end through the step 2000 alone; a result would be for a battle that
  // it counts.
  EXPECT_EQ(Calls().find("battle/result"), std::string::npos);
  EXPECT_EQ(LastSent<Data::FirstFlowStep::Request>("firstFlow/step").step, 2000);
  EXPECT_EQ(BalloonManager::Instance()->StackBalloonCount(), 0);
}

TEST_F(TutorialTest, OnlyWhatIsAskedForCanBeUsed) {
  Begin(kIntro);
  // The button that each step is about; the others have none.
  const std::map<int, std::string> asked = {{6, "NormalBtn"},
                                            {8, "DecideBtn"},
                                            {11, "chip5_6"},
                                            {13, "Special2Btn"},
                                            {18, "ActOrder4"},
                                            {20, "ActOrder4"},
                                            {22, "UnitDetailModalMiniCloseButton"},
                                            {25, "SecretBtn"}};
  // A std::map is walked in rising order of its keys, so the battle is played onward once, from
  // step 6 to step 25.
  for (const auto& [step, button] : asked) {
    player.PlayToLesson(step);
    Wait(0.3);
    const std::string before = Standing();
    // Looked up anew for each step, because every step has another button.
    const Vec2 pixel = PixelsOf(BattleButtonManager::Instance()->GetBtnObj(button)->GetNode()).Center();
    // A grid of 9 by 6 points over the screen: x runs from 50 to 890, y from 30 to 480.
    for (float y = 30; y < 540; y += 90) {
      for (float x = 50; x < 960; x += 105) {
        // PixelsOf and TapAt count y from opposite edges, so a tap at y = 30 is compared as 510.
        // Points within 95 pixels of the asked button are left out, as a tap there may rightly go
        // on with the lesson.
        if ((Vec2{x, 540 - y} - pixel).Length() > 95) TapAt({x, y});
      }
    }
    HoldAt({158, 30}, 60);
    DragAt({480, 300}, {-200, 0}, 30);
    EXPECT_EQ(Standing(), before);
    // At step 22 the unit's details are open, and the button asked for is the one that closes
    // them.
    EXPECT_EQ(ModalManager::Instance()->StackModalCount(), step == 22 ? 1 : 0) << step;
    EXPECT_EQ(TheBattle().autoPlayKind(), RixDef::Battle::AutoPlayKind::Off) << step;
  }
  player.PlayToLesson(kEnd);
}

TEST_F(TutorialTest, TheFirstUnitMayWanderAndFindsTheCircleFromEverywhere) {
  Begin(kMove);
  for (Vec2 cell : TheField().GetMovablePos(ActingUnit())) {
    // The goal would end the step, and a tap on the unit's own cell gives no move to wait for.
    if (cell == Vec2(5, 0) || cell == ActingUnitPos()) continue;
    Tap(BattleHand::Chip(cell));
    WaitFor("the move", [&] { return ActingUnitPos() == cell; });
    // The next tap counts only when the unit's turn has come round again.
    BattleHand(*this).WaitTurn();
    EXPECT_EQ(FirstRun::LessonStep(), kMove);
    // Wherever the unit now stands, the goal must not be covered or out of the picture.
    EXPECT_TRUE(Sight::Reach(At("chip5_0"))) << "from " << BattleHand::Chip(cell);
  }
  player.PlayToLesson(kAttack);
}

TEST_F(TutorialTest, ATapCompletesTheTalkAndTwoMoreCloseIt) {
  Begin(kIntro);
  for (int tap = 0; tap < 3; ++tap) {
    EXPECT_EQ(FirstRun::LessonStep(), kIntro);
    TapAt({480, 200});
    Step(2);
    // After the taps 0 and 1 the text is still there, the first having only completed it; after
    // tap 2 both the text and its window are gone.
    EXPECT_EQ(Sees("まずは移動だ") && Sees("ヴァゼル", "TalkWindow"), tap < 2);
  }
  EXPECT_TRUE(Sees("青いマスをタップして"));
}

TEST_F(TutorialTest, TheBackKeyTurnsBalloonsAndElseHoldsAllForTheQuestionToQuit) {
  // No balloon is open at this step, so the key asks whether to quit. At kAim below one is, and
  // there the same key turns it.
  Begin(kAttack);
  Back();
  WaitFor("the question", [] { return ModalManager::Instance()->IsShowAppDestoryConfirmModal(); });
  Settle();
  EXPECT_EQ(World::Get().GetClock().scale, 0);
  EXPECT_FALSE(IsSeen("GuideTop//AnimeTop"));
  Back();
  WaitNode("GuideTop//AnimeTop");
  Step();
  EXPECT_EQ(World::Get().GetClock().scale, 1);

  player.PlayToLesson(kAim);
  Back();
  WaitText("攻撃可能な敵の情報が");
  // Less than a pixel between the two centres: the frame lies around the thing the new text speaks
  // of.
  EXPECT_LT((PixelsOf(At("GuideFrame")).Center() - PixelsOf(At("Window/TargetStatus")).Center()).Length(), 1);
}

TEST_F(TutorialTest, ABattleThatDoesNotFitEndsInTheErrorDialog) {
  Begin(kIntro);
  // Puts a unit on the cell the lesson sends the player to. An occupied cell isn't among the
  // movable ones, so the search for the goal gives an index below 0.
  BattleHand::Put(Unit("800000001"), {5, 0});
  ExpectLoggedError("Array.IndexOf(movablePos, goalPos(x:5, y:0)) < 0");
  player.PlayUntil("the error", HasError);
  AnswerError("タイトルへ");
  WaitScene("Title");
  // The error has spoilt only that battle; from the title the lesson can be played anew.
  player.PlayToLesson(kAttack);
}

TEST_F(TutorialTest, ARefusedBattleLeadsToTheTitleAndIsAskedForAgain) {
  Start("opening");
  Restart("Title");
  Refuse("battle/get_tutorial");
  player.PlayUntil("the error", HasError);
  // Two dialogs follow each other: the refusal itself, then the one that leads to the title.
  AnswerError("閉じる");
  AnswerError("タイトルへ");
  WaitScene("Title");
  player.PlayToLesson(kIntro);
}

TEST_F(TutorialTest, Monkey) {
  Begin(kIntro);
  Monkey({.steps = 80, .roams = true});
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
