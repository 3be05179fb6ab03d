// A turn of the player's, by taps alone.
#include "FlowTest.h"
#include "battle/direction/BattleDirectManager.h"
#include "battle/events/Evasion.h"
#include "battle/events/StatChanges.h"
#include "battle/events/StatusDebuffs.h"
#include "battle/flow/BattleAutoManager.h"
#include "battle/flow/BattleStoryManager.h"
#include "battle/input/CommandSkill.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/FieldUnit.h"
#include "battle/ui/HpBarDisp.h"
#include "battle/ui/TargetMarker.h"
#include "engine/drive/Sight.h"
#include "engine/figure/Figure.h"
#include "localserver/Players.h"
#include "localserver/Server.h"
#include "media/SoundManager.h"
#include "tests/battle/direction/DirectionStage.h"

namespace Tessmoor::Rix::Battle {
namespace {

using RixDef::Skill::Kind;
using Above = Mapchip::AboveKind;
using testing::IsEmpty;
using testing::UnorderedElementsAreArray;

// Plays single turns and whole battles in the running client by taps, drags and holds, then reads
// the outcome from the field, the figures and the windows. The tests enter a battle through Begin,
// or through BeginAs when they need a certain unit, and most then set the board up with BringEnemy
// or Put. Charge follows such changes, so that the acting unit's turn starts anew on the changed
// board, and Choose opens the aim. The field, the units and the managers are reached through
// global accessors, so the helpers need no battle handed to them.
class PlayerTurnTest : public FlowTest {
 protected:
  // The result is a copy of what holds at the moment of the call. A test can therefore keep one,
  // let the battle go on and compare it with a later one. It may be empty, and at(0) then throws.
  static Cells CellsWith(const std::function<bool(const Mapchip&)>& fits) {
    Cells cells;
    for (Vec2 cell : GetCoveredCells({{0, 0}}, TheField().mapSize())) {
      if (fits(*TheField().GetMapchip(cell))) cells.push_back(cell);
    }
    return cells;
  }
  // The marks of aiming and of other units' ranges are read from NowAbove, the acting unit's own
  // range from NowBase. Movable therefore looks at a different value of the same cell.
  static Cells Marked(Above kind) {
    return CellsWith([kind](const Mapchip& chip) { return chip.NowAbove() == kind; });
  }
  static Cells Movable() {
    return CellsWith([](const Mapchip& chip) { return chip.NowBase() == Mapchip::BaseKind::Move; });
  }
  static UIState Shown() { return BattleUIStateManager::Instance()->nowState(); }
  static bool IsDirection() { return Direction::BattleDirectManager::Instance()->IsPlayDirection(); }
  /// Up to the turn of the party's first unit, which is this one, with all its skills ready.
  void BeginAs(int64_t mUnitId) {
    // The unit is exchanged in the server's state before Begin, because the battle is entered with
    // the party that the server holds then.
    server.Change(
        [&](LocalServer::State& state) { LocalServer::AllPlayers(state).front()->units.at(0).m_unit_id = mUnitId; });
    Begin();
    Harden();
    while (&Active() != TheUnits().GetPlayerUnits().front()) Pass();
    // The enemy is placed first and Charge comes last, so that the renewed turn already counts
    // with the enemy's new cell.
    BringEnemy();
    Charge();
  }
  /// Nobody falls, so that the battle goes on.
  static void Harden() {
    for (BattleUnit* unit : TheUnits().GetAllUnits()) {
      // The maximum is raised first, and the current value is then filled up from Hp(), which
      // reads the raised maximum.
      unit->SetValueHp(900000);
      unit->SetCurrentHp(unit->Hp());
    }
  }
  /// Everybody stands on his cell in full colour, at the battle's speed.
  static void ExpectFieldAtRest() {
    // Only the living are looked at: a fallen unit's object is moved far off the field, as
    // AKillPaysForTheAttack checks.
    for (const BattleUnit* unit : TheUnits().GetAliveAllUnits()) {
      SCOPED_TRACE(unit->UniqueTag());
      // The centre depends on objSize, so a unit that covers several cells is measured against the
      // middle of them all.
      const Vec3 place = TheField().GetFieldObjCenterPos(PosOf(*unit), unit->objSize);
      EXPECT_LT((ObjectOf(*unit)->WorldPosition() - place).Length(), 1);
      EXPECT_EQ(FigureOf(*unit)->color.Get(), Color::White());
      EXPECT_EQ(FigureOf(*unit)->IsMirrored(), unit->unitType == UnitType::Player);
    }
    // A direction may change the time scale and the camera's tilt, so both must be back at their
    // usual values.
    EXPECT_EQ(World::Get().TimeScale(), TheBattle().AllBattleSpeed());
    EXPECT_NEAR(BattleCameraManager::Instance()->GetLocalEulerAngles().x, 45, 0.01);
  }
};

// The range belongs to the cell where the turn began. Moving within it must neither shift nor
// shrink it, and the way back to the start stays open.
TEST_F(PlayerTurnTest, AUnitMovesWithinTheRangeOfTheTurnsStart) {
  Begin();
  const Vec2 start = PosOf(Active());
  const Cells range = Movable();
  EXPECT_THAT(range, UnorderedElementsAreArray(TheField().GetMovablePos(Active())));
  EXPECT_EQ(TextAt("CommonUI/FieldEffect"), "地形効果：効果なし");
  Approach();
  const Vec2 moved = PosOf(Active());
  EXPECT_NE(moved, start);
  EXPECT_EQ(Movable(), range);
  ExpectFieldAtRest();

  // These cells are free and at most 2 from the new cell, yet outside the range. A range measured
  // from the new cell would be likely to admit them, so a tap on one tells the two rules apart.
  const Cells beyond = CellsWith([&](const Mapchip& chip) {
    return !TheField().IsMoveRange(chip.Pos()) && TheField().IsEmptyPos(chip.Pos()) &&
           TheField().CalcBoxDistance(chip.Pos(), moved) <= 2;
  });
  TapCell(beyond.at(0));
  Wait(0.5);
  EXPECT_EQ(PosOf(Active()), moved);
  TapCell(start);
  Wait(1);
  EXPECT_EQ(PosOf(Active()), start);
}

TEST_F(PlayerTurnTest, WhoWithdrawsHasNoMoreCellsToChooseFrom) {
  Begin();
  // Without cells before the withdrawal, the empty result at the end would prove nothing.
  ASSERT_FALSE(Movable().empty());
  Withdraw();
  WaitState(EState::Judge);
  EXPECT_THAT(Movable(), IsEmpty());
}

TEST_F(PlayerTurnTest, ASlideMovesTheViewOverTheMapAndNoUnit) {
  Begin();
  const BattleCameraManager& camera = *BattleCameraManager::Instance();
  const Vec2 start = PosOf(Active());
  const Vec3 view = camera.GetPosition();
  // The drag begins on the cell beside the unit. If it were taken for a tap, the unit would walk
  // there, which the check of its position below would show.
  Drag(Chip(start - Vec2{1, 0}), {200, 0}, 70);
  EXPECT_LT(camera.GetPosition().x, view.x - 100);
  // Three long drags are more than enough to reach the border, where the view has to stop at half
  // the map's width.
  for (int i = 0; i < 3; ++i) DragAt({200, 300}, {600, 0}, 60);
  EXPECT_NEAR(camera.GetPosition().x, -TheField().mapRectSize().x / 2, 0.1);
  EXPECT_EQ(PosOf(Active()), start);
  EXPECT_FALSE(TheUI().IsShowUnitDetail());

  // A finger that rests doesn't go on pushing.
  const float before = PixelsOf(At(Chip(start))).x;
  DragAt({600, 300}, {-100, 0}, 30, 60);
  // The cell has to follow the finger to the left, but by no more than the 100 that the finger
  // itself went. Further movement would mean that the view kept sliding during the rest.
  EXPECT_THAT(before - PixelsOf(At(Chip(start))).x, testing::AllOf(testing::Gt(20), testing::Le(100)));
}

TEST_F(PlayerTurnTest, TheFirstTurnShowsBothSidesAndWhoActs) {
  Begin(50010301);
  EXPECT_EQ(TheUnits().GetAliveAllUnits().size(), 15);
  for (const BattleUnit* unit : TheUnits().GetAliveAllUnits()) {
    // The second pair of parentheses keeps the preprocessor from splitting the braces at their
    // commas into several macro arguments.
    EXPECT_TRUE((Rect{0, 70, 960, 470}.Contains(HeadOf(*unit)))) << unit->UniqueTag();
    EXPECT_EQ(unit->targetMarker->IsActive(), unit == &Active());
  }
}

TEST_F(PlayerTurnTest, AWalkOfTheComputersIsMarkedAndTakesItsTime) {
  Begin(50010301);
  // Passes one unit of the player's after another until the computer's is up. The wait ends at
  // SelectPosCommand of any later turn, since WaitTurn would skip over the enemy's.
  while (Active().unitType == UnitType::Player) {
    WaitTurn();
    const int32_t turn = TheBattle().nowTurnNum();
    Tap("CommandUI//Wait");
    WaitFor("the next unit", [turn] { return TheBattle().nowTurnNum() > turn && State() == EState::SelectPosCommand; });
  }
  const BattleUnit& enemy = Active();
  const Vec2 start = PosOf(enemy);
  int frames = 0, marked = 0;
  // Steps frame by frame while the enemy is choosing and walking, and counts the frames in which
  // its marker is on. Two may lack it: of 40 frames, at least 38 must be marked.
  for (; &Active() == &enemy && State() == EState::SelectPosCommand; Step(), ++frames) {
    marked += enemy.targetMarker->IsActive();
  }
  EXPECT_NE(PosOf(enemy), start);
  EXPECT_GT(frames, 30);
  EXPECT_GE(marked, frames - 2);
}

TEST_F(PlayerTurnTest, ATappedCellIsMarkedAndToldOf) {
  Begin(10010201);
  const Cells blocked = CellsWith([](const Mapchip& chip) { return TheField().IsObstaclePos(chip.Pos()); });
  EXPECT_FALSE(IsSeen("MapTargetMarker"));
  TapCell(blocked.at(0));
  Wait(0.5);
  EXPECT_EQ(TextAt("CommonUI/FieldEffect"), "地形効果：通行不可");
  EXPECT_NEAR(At("MapTargetMarker").WorldPosition().x, TheField().GetMapchipPos(blocked[0]).x, 1);
  TapCell(PosOf(*TheUnits().GetAliveUnits(UnitType::Enemy).front()));
  Wait(0.5);
  EXPECT_EQ(TextAt("CommonUI/FieldEffect"), "地形効果：効果なし");
  EXPECT_EQ(TextAt("CommonUI/FieldEffect/Owner"), "マス");
  // A move ends the look at a tapped cell: the mark goes, and the terrain text is again that of
  // the acting unit instead of the cell.
  Approach();
  EXPECT_FALSE(IsSeen("MapTargetMarker"));
  EXPECT_EQ(TextAt("CommonUI/FieldEffect/Owner"), "行動者");
}

TEST_F(PlayerTurnTest, AUnitsBarStandsOverItsHeadAlsoOverAGiants) {
  constexpr int32_t kBelfry = 10010303;
  Begin(kBelfry);
  // The set is sorted, so its first entry is the lowest figure and its last the highest. The final
  // check makes sure that a clearly taller one, by more than a fifth, was among those measured.
  std::set<float> heights;
  for (const BattleUnit* unit : TheUnits().GetAliveAllUnits()) {
    heights.insert(BattleAnimationManager::Instance()->GetUnitSa(unit->UniqueTag())->Bone("top").place.y);
    EXPECT_GT(PixelsOf(unit->hpBar->GetNode()).Center().y, FieldUnit::PixelsOfFigure(*unit).Max().y) << unit->name;
  }
  EXPECT_GT(*heights.rbegin(), 1.2f * *heights.begin()) << "the keeper";
}

TEST_F(PlayerTurnTest, TheWindowsOfTheAimHideNoFaceOnTheLargestField) {
  Begin(50010301);
  BringEnemy();
  Charge();
  Choose(Kind::ActiveNormal);
  // HeadOf gives a place to tap at, while the windows are measured in pixels, so the head is
  // converted before the two are compared.
  for (const char* window : {"Window/TargetStatus", "Window/SelectedActiveSkill"}) {
    for (const BattleUnit* unit : TheUnits().GetAliveAllUnits()) {
      EXPECT_FALSE(PixelsOf(At(window)).Contains(Sight::ToPixels(HeadOf(*unit)))) << window << unit->UniqueTag();
    }
  }
}

// A tap on a figure goes to its unit even where the figure covers another cell, unless that cell
// can be chosen just now. Holding the finger at the same point still opens the details of the
// figure.
TEST_F(PlayerTurnTest, AFigureTakesTheTapsOfTheCellsItHidesUnlessOneIsOnOffer) {
  Begin();
  Harden();
  const Units enemies = TheUnits().GetAliveUnits(UnitType::Enemy);
  BattleUnit &front = *enemies.at(0), &behind = *enemies.at(1);
  const float lastRow = TheField().mapSize().y - 1;
  Put(front, {1, lastRow - 1});
  Put(behind, {1, lastRow});  // its head is over no cell at all
  for (const BattleUnit* unit : {&front, &behind}) {
    TapAt(HeadOf(*unit));
    WaitTurn();
    EXPECT_TRUE(unit->targetMarker->IsActive());
  }

  const Vec2 start = PosOf(Active());
  // Looks for a cell to walk to whose neighbour one row nearer is free as well, because the front
  // enemy is put there to hide it. For a cell at (4,3), the enemy goes to (4,2).
  const Cells free = CellsWith([&](const Mapchip& chip) {
    const Vec2 pos = chip.Pos();
    return TheField().IsMoveRange(pos) && TheField().IsEmptyPos(pos) && TheField().IsEmptyPos(pos - Vec2{0, 1}) &&
           TheField().CalcBoxDistance(pos - Vec2{0, 1}, start) <= 3;
  });
  Put(front, free.at(0) - Vec2{0, 1});
  Charge();
  const Vec2 hidden = Sight::ToPlace(PixelsOf(At(Chip(free[0]))).Center());
  // Makes sure that the figure really covers the point. Otherwise the hold and the tap below would
  // only test an open cell.
  ASSERT_EQ(FieldUnit::UnitAt(Sight::ToPixels(hidden)), &front);
  HoldAt(hidden, 60);
  WaitFor("the dialog", [] { return TheUI().IsShowedUnitDetail(); });
  EXPECT_TRUE(Sees(front.name));
  Back();
  WaitTurn();
  // The same point as in the hold, now tapped briefly: the covered cell lies in the move range, so
  // it wins over the figure.
  TapAt(hidden);
  Wait(1);
  EXPECT_EQ(PosOf(Active()), free[0]);

  Choose(Kind::ActiveNormal);
  TapAt(HeadOf(front));
  WaitState(EState::Fighting);
  EXPECT_LT(front.CurrentHp(), front.Hp());
}

TEST_F(PlayerTurnTest, AGreyFigureLeavesItsTapsToTheTargetBehindIt) {
  BeginAs(10003);         // who strikes only beside her
  Put(Active(), {3, 2});  // away from the party
  const BattleUnit& target = BringEnemy();
  BattleUnit& grey = *TheUnits().GetAliveUnits(UnitType::Enemy).back();
  // One row nearer than the target, so that its figure covers part of the target's while the unit
  // itself is out of reach.
  Put(grey, PosOf(target) - Vec2{0, 1});
  Charge();
  Choose(Kind::ActiveNormal);
  Wait(0.5);
  const Rect head = FieldUnit::PixelsOfFigure(grey), body = FieldUnit::PixelsOfFigure(target);
  // Halfway between the target's lower edge and the upper edge of the grey figure, a height that
  // both share. With a lower edge at 100 and an upper edge at 180, that is 140.
  const Vec2 both{body.Center().x, (body.y + head.y + head.height) / 2};
  ASSERT_EQ(FieldUnit::UnitAt(both), &grey);
  TapAt(Sight::ToPlace(both));  // aimed at already: that decides
  WaitState(EState::Fighting);
  EXPECT_LT(target.CurrentHp(), target.Hp());
}

TEST_F(PlayerTurnTest, AStunnedUnitLosesItsTurnUnasked) {
  Begin();
  BattleUnit& unit = Active();
  const Vec2 pos = PosOf(unit);
  Attach(unit, EventId::DBF_Stun, AilmentBase::Param::Create(1, true));
  // The turn had begun before the stun was attached. Entering the state again makes the battle
  // look at the unit's condition afresh.
  BattleStateManager::Instance()->ForceState(EState::SelectPosCommand);
  WaitFor("the next unit", [&] { return &Active() != &unit; }, 3);
  EXPECT_EQ(PosOf(unit), pos);
}

TEST_F(PlayerTurnTest, ThePlayerLooksAtOthersAndAtTheWholeField) {
  Begin();
  BattleUnit& enemy = BringEnemy();
  const Cells own = Movable();
  TapCell(PosOf(enemy));
  WaitTurn();
  // The other unit's range is shown as OtherMove above the cells. In the view of the whole field
  // further down, the tapped unit's range takes the place of the own one, so Movable finds it
  // there.
  EXPECT_THAT(Marked(Above::OtherMove), UnorderedElementsAreArray(TheField().GetMovablePos(enemy)));
  EXPECT_TRUE(enemy.targetMarker->IsActive());

  HoldAt(HeadOf(enemy), 60);
  WaitFor("the dialog", [] { return TheUI().IsShowedUnitDetail(); });
  EXPECT_TRUE(Sees(enemy.name));
  Back();
  WaitTurn();

  Tap("TacticsSituationBtn");
  WaitNode("TacticsUnitInfo//UnitInfoBand");
  EXPECT_FALSE(enemy.targetMarker->IsActive());
  // Auto can't be switched on while the whole field is being looked at, so the attempt must leave
  // the kind at Off.
  TryTap("AutoBtn");
  EXPECT_EQ(TheBattle().autoPlayKind(), RixDef::Battle::AutoPlayKind::Off);
  Wait(0.3);
  TapCell(PosOf(enemy));
  Wait(0.3);
  EXPECT_THAT(Movable(), UnorderedElementsAreArray(TheField().GetMovablePos(enemy)));
  EXPECT_TRUE(Sees(enemy.name, "TacticsUnitInfo"));
  Tap("TacticsSituationReturnBtn");
  WaitTurn();
  EXPECT_EQ(At("AutoBtn/Off").Get<Image>()->Alpha(), 1);
  EXPECT_THAT(Movable(), UnorderedElementsAreArray(TheField().GetMovablePos(Active())));
  ExpectFieldAtRest();
}

TEST_F(PlayerTurnTest, FacesTappedBeforeTheChoiceAreForgotten) {
  Begin();
  BringEnemy();
  Charge();
  // The half second gives a late reaction to the earlier tap time to appear. Neither a dialog nor
  // another unit's range may come up, and the marker must be the acting unit's.
  const auto expectForgotten = [&] {
    WaitTurn();
    Wait(0.5);
    EXPECT_FALSE(TheUI().IsShowedUnitDetail() || TheUI().IsShowUnitDetail());
    EXPECT_THAT(Marked(Above::OtherMove), IsEmpty());
    EXPECT_TRUE(Active().targetMarker->IsActive());
  };
  Choose(Kind::ActiveNormal);
  Tap("ActOrder2");
  Tap("DecideWindow/CancelBtn");
  WaitState(EState::SelectPosCommand);
  expectForgotten();

  Tap("TacticsSituationBtn");
  WaitNode("TacticsUnitInfo//UnitInfoBand");
  // Silences what is still sounding, so that anything heard afterwards could only come from the
  // tap.
  SoundManager::Instance()->StopSeAll(false);
  TryTap("ActOrder2");
  EXPECT_FALSE(Hears());
  Tap("TacticsSituationReturnBtn");
  WaitState(EState::SelectPosCommand);
  expectForgotten();
  Tap("ActOrder2");  // it takes taps again
}

TEST_F(PlayerTurnTest, AnAttackIsEstimatedCancelledAndThenMade) {
  Begin();
  Harden();
  TryTap(Button(Kind::ActiveNormal));
  Wait(0.3);
  EXPECT_EQ(State(), EState::SelectPosCommand) << "nobody is in reach";

  BattleUnit& enemy = BringEnemy();
  // BringEnemy takes the first living enemy, so the last one stays out of it and can serve as the
  // one that isn't aimed at.
  const BattleUnit& bystander = *TheUnits().GetAliveUnits(UnitType::Enemy).back();
  Charge();
  Choose(Kind::ActiveNormal);
  Wait(0.3);
  EXPECT_EQ(Marked(Above::AttackImpact), Cells{PosOf(enemy)});
  EXPECT_THAT(Movable(), IsEmpty());
  EXPECT_TRUE(Sees(enemy.name, "TargetSelectWindow"));
  // Whoever can't be aimed at is drawn at half brightness. ExpectFieldAtRest checks after the
  // cancelling that full colour has come back.
  EXPECT_EQ(FigureOf(bystander)->Red(), 0.5f);
  const int32_t estimate = std::stoi(TextAt("EstimateDeltaHp/DeltaHp"));
  EXPECT_GT(estimate, 0);

  Tap("DecideWindow/CancelBtn");
  WaitState(EState::SelectPosCommand);
  WaitTurn();
  EXPECT_THAT(Marked(Above::AttackRange), IsEmpty());
  EXPECT_FALSE(IsSeen("TargetSelectWindow/Window"));
  ExpectFieldAtRest();

  Choose(Kind::ActiveNormal);
  TapCell(PosOf(enemy));  // aimed at already: that decides
  WaitState(EState::Fighting);
  // Harden filled the HP up to the maximum, so the difference is just the damage of this attack.
  EXPECT_GE(enemy.Hp() - enemy.CurrentHp(), estimate) << "the estimate is the least that it does";
}

TEST_F(PlayerTurnTest, ASkillForAllEnemiesTellsOfTheNearestAndThenOfTheTappedOne) {
  Begin();
  while (Active().GetActiveSkill(Kind::ActiveSecret)->TargetKind() != TargetKind::EnemyAll) Pass();
  const BattleUnit &nearest = BringEnemy(), &other = *TheUnits().GetAliveUnits(UnitType::Enemy).back();
  // The window is recognised by the name in it, so two enemies of the same name couldn't be told
  // apart.
  ASSERT_NE(nearest.name, other.name);
  Charge();
  Choose(Kind::ActiveSecret);
  EXPECT_TRUE(Sees(nearest.name, "TargetSelectWindow"));
  EXPECT_GT(std::stoi(TextAt("EstimateDeltaHp/DeltaHp")), 0);
  Wait(0.5);
  TapCell(PosOf(other));
  WaitFor("the other", [&] { return Sees(other.name, "TargetSelectWindow"); });
  Tap("DecideBtn");
  WaitState(EState::Fighting);
  // The window tells of one enemy at a time, but the skill still goes to all three.
  EXPECT_EQ(TheBattle().GetTargetUnitAll().size(), 3u);
}

TEST_F(PlayerTurnTest, AFreeAreaFollowsTheFingerAndNeedsSomebodyInIt) {
  BeginAs(170003);
  Choose(Kind::ActiveSpecial2);
  const Cells first = Marked(Above::AttackImpact);
  // Picks the cell with the greatest x - y. A cell at (5,1) counts 4 and wins over (4,3), which
  // counts 1. The enemies are sent the other way, towards (0,4), and Put finds each a free cell
  // near it.
  const Vec2 far = std::ranges::max(Marked(Above::AttackRange), {}, [](Vec2 cell) { return cell.x - cell.y; });
  for (BattleUnit* enemy : TheUnits().GetAliveUnits(UnitType::Enemy)) Put(*enemy, {0, 4});
  TapCell(far);
  Step(5);
  EXPECT_NE(Marked(Above::AttackImpact), first);
  EXPECT_FALSE(TheUI().decideWindow().GetInteractableDecideBtn());
  // A second tap on the aimed cell would normally decide. With nobody in the area, the state has
  // to stay at SelectTarget.
  TapCell(far);
  Wait(0.3);
  EXPECT_EQ(State(), EState::SelectTarget);
}

TEST_F(PlayerTurnTest, ATerrainSkillMarksItsCellAndWithoutAFreeOneIsCancelled) {
  BeginAs(110003);
  const BattleUnit& user = Active();
  const Cells free = CellsWith([](const Mapchip& chip) { return chip.Effect().kind() == MapchipEffect::Kind::None; });
  // Gives every cell that has no effect one, so that the skill finds none to aim at. The list is
  // kept, and later only these effects are taken away again.
  for (Vec2 cell : free) TheField().AddMapEffect(cell, {int32_t(MapchipEffect::Kind::DefUp), 10, false});
  // The button is tapped directly, because Choose waits for an aim that never comes here. The
  // battle passes through SelectTarget and returns to the same unit with nothing spent.
  Tap(Button(Kind::ActiveSpecial2));
  WaitState(EState::SelectTarget);
  WaitTurn();
  EXPECT_EQ(&Active(), &user);
  EXPECT_EQ(user.GetSkillRecastRemain(Kind::ActiveSpecial2), 0);

  for (Vec2 cell : free) TheField().RemoveMapEffect(cell);
  const int marks = At("MapBackEffect0").ChildCount();
  const Vec2 cell = TheField().GetPopPos(PosOf(user));
  Choose(Kind::ActiveSpecial2);
  TapCell(cell);
  Step(5);
  EXPECT_NEAR(At("MapTargetMarker").GetBelow<TargetMarker>()->GetNode().WorldPosition().x,
              TheField().GetMapchipPos(cell).x, 1);
  TapCell(cell);
  WaitState(EState::Fighting);
  WaitTurn();
  EXPECT_NE(TheField().GetMapEffect(cell)->kind(), MapchipEffect::Kind::None);
  EXPECT_EQ(At("MapBackEffect0").ChildCount(), marks + 1);
}

TEST_F(PlayerTurnTest, TheComputerWaitsWhenItsSkillHasNoCellToAimAt) {
  BeginAs(110003);
  const BattleUnit& user = Active();
  const int32_t turn = TheBattle().nowTurnNum();
  for (Vec2 cell : CellsWith([](const Mapchip& chip) { return chip.Effect().kind() == MapchipEffect::Kind::None; })) {
    TheField().AddMapEffect(cell, {int32_t(MapchipEffect::Kind::DefUp), 10, false});
  }
  // The computer's choice is laid down before auto is switched on, so that it goes into the aim
  // with this very skill.
  BattleAutoManager::Instance()->SelectPosCommand(PosOf(user), Kind::ActiveSpecial2);
  Tap("AutoBtn");
  WaitState(EState::SelectTarget);
  WaitFor("the next turn", [&] { return TheBattle().nowTurnNum() > turn; });
  // Other units may have acted in the meantime, so only entries with the user's tag are ruled out.
  // An empty list passes too.
  EXPECT_THAT(TheBattle().ShapeResultLog().applied_damage_list,
              testing::Each(testing::Field(&BattleLogData::AppliedDamage::unique_tag, testing::Ne(user.UniqueTag()))));
  EXPECT_EQ(user.GetSkillClass(SkillParam::Owner::Main, Kind::ActiveSpecial2)->totalActiveNum(), 0);
  EXPECT_TRUE(user.IsEnableSpecial2Skill() && user.IsEnableSecretSkill()) << "nothing is spent";
  EXPECT_THAT(Marked(Above::SupportRange), IsEmpty());
}

TEST_F(PlayerTurnTest, TheStagesOwnStoryPlaysOnceWhenTheHealerTendsTheHero) {
  Begin(10020103);
  Harden();
  BattleUnit& hero = *TheUnits().GetPlayerUnits().front();
  const BattleUnit* healer = TheUnits().GetUnit([](const BattleUnit& unit) { return unit.baseId() == 2000; });
  ASSERT_TRUE(healer && hero.baseId() == 1000);
  // Half the HP leaves room for the healing to show: 900000 becomes 450000, and any healing lifts
  // it above that.
  const auto tend = [&] {
    while (&Active() != healer) Pass();
    hero.SetCurrentHp(hero.Hp() / 2);
    Put(hero, PosOf(Active()) - Vec2{1, 0});
    Charge();
    Choose(Kind::ActiveSpecial1);
    Tap("DecideBtn");
  };
  tend();
  WaitScene("PlayStory");
  WaitText("怪我は隠さないで、と言いましたよね。");
  // The number of taps isn't fixed. The loop ends as soon as the state leaves FightStartTalk, and
  // after 20 taps at the latest, so that a story that hangs fails at the next wait.
  for (int taps = 0; taps < 20 && State() == EState::FightStartTalk; ++taps) {
    TapAt({480, 300});
    Wait(0.5);
  }
  WaitState(EState::Fighting);
  EXPECT_GT(hero.CurrentHp(), hero.Hp() / 2);
  EXPECT_THAT(BattleStoryManager::Instance()->GetAlreadyReadStoryId(), testing::ElementsAre(100201035));

  WaitTurn();
  // Nobody taps a story away this time. The list of stories read must still hold the one entry
  // afterwards.
  tend();
  WaitState(EState::Fighting);
  EXPECT_GT(hero.CurrentHp(), hero.Hp() / 2);
  EXPECT_EQ(BattleStoryManager::Instance()->GetAlreadyReadStoryId().size(), 1);
}

TEST_F(PlayerTurnTest, APushedUnitIsSeenOnItsNewCell) {
  BeginAs(170003);
  BattleUnit& enemy = BringEnemy();
  const Vec2 before = PosOf(enemy);
  Choose(Kind::ActiveSpecial1);
  Tap("DecideBtn");
  // The cell and the figure are both checked in the state after the fight, before another unit's
  // turn could move anything.
  WaitState(EState::UnitAppear);
  EXPECT_NE(PosOf(enemy), before);
  EXPECT_LT((ObjectOf(enemy)->WorldPosition() - TheField().GetMapchipPos(PosOf(enemy))).Length(), 1);
}

TEST_F(PlayerTurnTest, AKillPaysForTheAttack) {
  Begin();
  BattleUnit &active = Active(), &enemy = BringEnemy();
  // With 1 HP left, any damage kills. Harden is left out here, since somebody is meant to fall.
  enemy.SetCurrentHp(1);
  Charge();
  Choose(Kind::ActiveSpecial1);
  Decide();
  EXPECT_NE(&Active(), &active);
  EXPECT_TRUE(enemy.IsDead());
  EXPECT_FALSE(enemy.IsDisp);
  EXPECT_GT(ObjectOf(enemy)->LocalPosition().x, 2000);
  // The fallen unit has no place left in the order of turns, and what it carried is the only money
  // received so far.
  EXPECT_EQ(TheBattle().GetWaitData(enemy.UniqueTag()), nullptr);
  EXPECT_EQ(TheBattle().GetReceivedGil(), TheBattle().GetDropItem(enemy.UniqueTag())->gil);
  EXPECT_GT(active.GetSkillRecastRemain(Kind::ActiveSpecial1), 0);
}

TEST_F(PlayerTurnTest, EveryKindOfCommandPlaysAndLeavesTheFieldAtRest) {
  Begin();
  Harden();
  // Sorted by kind and searched from the end, so each turn tries the last remaining kind that the
  // acting unit can use. The unit passes if there is none, and 20 turns have to be enough for all.
  std::set<Kind> unused(RixDef::Skill::kSelectableSkillTable.begin(), RixDef::Skill::kSelectableSkillTable.end());
  for (int turn = 0; turn < 20 && !unused.empty(); ++turn) {
    BringEnemy();
    // A pair joins hands when it is nearly beaten.
    if (Active().isSubUnit && unused.contains(Kind::Coop)) Active().SetCurrentHp(Active().Hp() / 10);
    Charge();
    const auto usable = std::ranges::find_if(unused | std::views::reverse,
                                             [](Kind kind) { return IsEnableCommandButton(Active(), kind); });
    if (usable == unused.rend()) {
      Pass();
      continue;
    }
    // Copied before the erase, which makes the iterator invalid.
    const Kind kind = *usable;
    SCOPED_TRACE(int(kind));
    unused.erase(kind);
    Choose(kind);
    Tap("DecideBtn");
    // Waiting for the direction first proves that one was played. WaitTurn alone would also be
    // content with a command that shows nothing.
    WaitFor("the direction", IsDirection);
    WaitTurn();
    ExpectFieldAtRest();
  }
  EXPECT_THAT(unused, IsEmpty());
}

TEST_F(PlayerTurnTest, ADirectionIsSkippedAtAnyFrame) {
  Begin();
  for (int frames = 0; frames < 240; frames += 6) {
    SCOPED_TRACE(frames);
    // Every round deals damage again, so the HP are filled up each time to keep the units alive
    // through all 40 rounds, from frame 0 to frame 234.
    Harden();
    BringEnemy();
    Charge();
    Choose(IsEnableCommandButton(Active(), Kind::ActiveSecret) ? Kind::ActiveSecret : Kind::ActiveNormal);
    Tap("DecideBtn");
    WaitFor("the direction", IsDirection);
    Step(frames);
    TapAt({480, 300});
    Step(2);
    EXPECT_FALSE(IsDirection());
    WaitFor("the results", [] { return State() != EState::Fighting; });
    // An assertion, so that the first skip to leave something on the screen ends the test, with
    // its frame named by the trace.
    ASSERT_EQ(Direction::DirectionStage::ScreenDisorder(), "");
    WaitTurn();
    ExpectFieldAtRest();
  }
}

TEST_F(PlayerTurnTest, PlayerAndComputerTakeOverFromEachOtherWhileAiming) {
  Begin();
  Harden();
  const BattleUnit& enemy = BringEnemy();
  Charge();
  Choose(Kind::ActiveNormal);
  Tap("AutoBtn");
  // The computer has to take over within 1.2. It is stopped again during its pause, and the longer
  // wait after that shows that its decision was dropped, not just delayed.
  WaitFor("the computer", [] { return Shown() == UIState::TargetSelectNpc; }, 1.2);
  TryTap("AutoBtn");
  Wait(1.5);
  EXPECT_EQ(Shown(), UIState::TargetSelect) << "it hasn't decided after its pause";
  Tap("AutoBtn");
  WaitState(EState::Fighting);
  EXPECT_LT(enemy.CurrentHp(), enemy.Hp());
}

TEST_F(PlayerTurnTest, WhatTheTurnsStartHasHealedCountsBeforeTheChoiceAndOnce) {
  Begin();
  Active().SetCurrentHp(10);
  TheBattle().AddHealData(RixDef::Battle::HealKind::Skill, 1, nullptr, Active(), 25);
  BringEnemy();
  Charge();
  // 10 and the healing of 25 make 35. After the cancelling it must still be 35: healing applied a
  // second time would give 60.
  EXPECT_EQ(Active().CurrentHp(), 35);
  Choose(Kind::ActiveNormal);
  Tap("DecideWindow/CancelBtn");
  WaitState(EState::SelectPosCommand);
  WaitTurn();
  EXPECT_EQ(Active().CurrentHp(), 35);
}

TEST_F(PlayerTurnTest, AUnitShowsItsStrongestCondition) {
  Begin();
  BattleUnit& unit = BringEnemy();
  // Charge starts the turn anew before each look, so that the figure has caught up with the
  // conditions. The text holds the motion, the number of visible effects and the names of the
  // conditions.
  const auto look = [&] {
    Charge();
    const auto shown = std::ranges::count_if(unit.m_EffectPool->Children(), &Node::IsActiveSelf);
    return Fill("{0} {1} {2}", FigureOf(unit)->MotionName(), int(shown), BattleUnit::GetDebuffText(unit));
  };
  EXPECT_EQ(look(), "idling 0 ");
  Attach(unit, EventId::BF_PatkUp, BF_PatkUp::Param::Create(3, 10));
  Attach(unit, EventId::BF_Avoid, BF_Avoid::Param::Create(1));
  EXPECT_EQ(look(), "idling 1 回避　") << "the one of the two that can be seen";
  unit.CancelEvent(CancelTiming::Left, unit);
  Attach(unit, EventId::DBF_Poison, DBF_Poison::Param::Create(3, true));
  EXPECT_EQ(look(), "wait-debuff 1 毒　");
  Attach(unit, EventId::DBF_Sleep, DBF_Sleep::Param::Create(3, true));
  EXPECT_EQ(look(), "wait-sleep 1 眠り　毒　");
  Attach(unit, EventId::DBF_Numb, DBF_Numb::Param::Create(3, true));
  // The newest condition sets the motion here, but its name stands between the two others, so the
  // names don't follow the order in which they were attached.
  EXPECT_EQ(look(), "wait-palsy 0 眠り　麻痺　毒　");
}

TEST_F(PlayerTurnTest, ABattleIsWonByHand) {
  Begin();
  Tap("SpeedUpBtn");
  while (!TheBattle().IsWinResult()) {
    ASSERT_LT(TheBattle().nowTurnNum(), 100);
    const int32_t turn = TheBattle().nowTurnNum();
    Approach();
    if (IsEnableCommandButton(Active(), Kind::ActiveNormal)) {
      Choose(Kind::ActiveNormal);
      Tap("DecideBtn");
    } else {
      Tap("CommandUI//Wait");
    }
    // A victory brings no further turn, so the wait has to end on it as well. The turn number must
    // have grown, or the wait would end at once in the turn just played.
    HurryTo("the next turn", [turn] {
      return TheBattle().IsWinResult() ||
             (TheBattle().nowTurnNum() > turn && TheBattle().IsHumanTurn() && State() == EState::SelectPosCommand);
    });
    Wait(0.3);
  }
  // Called directly, after the victory is settled. The battle must stay won, and the count below
  // shows that the result is still sent just once.
  TheUI().OnMenuWithdrawBtn();  // too late
  TapResult();
  WaitScene("BattleResult");
  EXPECT_EQ(Count("battle/result"), 1);
}

TEST_F(PlayerTurnTest, WhoOnlyWaitsLosesAndFindsTheWayOut) {
  Begin(kHardStage);
  // With 1 HP each, the party falls soon, which keeps the loop far below its limit of 200 turns.
  for (BattleUnit* unit : TheUnits().GetPlayerUnits()) unit->SetCurrentHp(1);
  const auto isLost = [] { return TheBattle().battleResult == BattleManager::Result::Lose; };
  while (!isLost()) {
    const int32_t turn = TheBattle().nowTurnNum();
    ASSERT_LT(turn, 200);
    Tap("CommandUI//Wait");
    HurryTo("the next turn",
            [&] { return isLost() || (TheBattle().nowTurnNum() > turn && Shown() == UIState::CommandSelect); });
    Wait(0.3);
  }
  EXPECT_THAT(TheUnits().GetAliveUnits(UnitType::Player), IsEmpty());
  TapResult();
  TapText("クエストへ", "LoseTransitionModal//CancelBtn");
  WaitFor("another screen", [] { return Top() != "Battle"; });
  Settle();
  EXPECT_EQ(Count("battle/result"), 1);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
