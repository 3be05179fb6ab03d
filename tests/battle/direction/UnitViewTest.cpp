// What units, cells and the camera show outside of directions.
#include "assets/ResourceManager.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/MapEffect.h"
#include "battle/presentation/UnitEffect.h"
#include "engine/figure/Figure.h"
#include "tests/battle/direction/DirectionStage.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

using RixDef::Battle::MapEffectId;
using RixDef::Battle::UnitEffectId;

// The hero and a foe on the field with no direction loaded. Tests run a movement or an effect,
// then compare places, colours, durations and numbers of effects.
class UnitViewTest : public GameTest {
 protected:
  /// Seconds to its end, and the most effects that stood below the canvas meanwhile. None may stay.
  std::pair<double, int> Watch(Task<> task, const char* canvas = "CharaFrontEffect0") {
    const Node& parent = *cameras.GetNode().FindDeep(canvas);
    const TaskHandle handle = effects.Start(std::move(task));
    int frames = 0, most = 0;
    // Counts before each step, so effects that are made within Start are seen too. The limit of
    // 600 frames, 10 seconds, keeps a task that hangs from blocking the run.
    for (; !handle.IsDone() && frames < 600; ++frames, Step()) most = std::max(most, parent.ChildCount());
    EXPECT_EQ(parent.ChildCount(), 0);
    // Rounded to tenths, so tests can compare for equality: 72 frames / 6 = 12, and 12 / 10 = 1.2
    // seconds.
    return {std::round(frames / 6.0) / 10, most};
  }

  DirectionStage stage{*this};
  BattleUnit& hero = stage.Add(1000, UnitType::Player, {6, 3});
  BattleUnit& foe = stage.Add(1000001000, UnitType::Enemy, {3, 3});
  Node &heroObject = stage.ObjectOf(hero), &foeObject = stage.ObjectOf(foe);
  Figure &heroSa = stage.FigureOf(hero), &foeSa = stage.FigureOf(foe);
  BattleAnimationManager& figures = *BattleAnimationManager::Instance();
  BattleFieldManager& field = *BattleFieldManager::Instance();
  BattleCameraManager& cameras = *BattleCameraManager::Instance();
  UnitEffect& effects = *UnitEffect::Instance();
};

TEST_F(UnitViewTest, AUnitTurnsRoundOnlyWhileItWalksBackwardsAndTheCameraFollows) {
  // At rest the hero is mirrored, looking towards the foes at lower x. Walking to x = 9 leads away
  // from them, and there the mirroring is off; on the way back it stays on.
  for (const auto& [from, to, isMirrored] : {std::tuple(Vec2{6, 3}, Vec2{9, 3}, false), {{9, 3}, {6, 3}, true}}) {
    figures.Start(figures.MoveDirect(hero, from, to));
    Wait(0.3);
    EXPECT_EQ(std::pair(heroSa.MotionName(), heroSa.IsMirrored()), std::pair(std::string("run"), isMirrored));
    // The walk ends between 0.3 and 0.35, after which the hero idles and looks at the foes again.
    Wait(0.05);
    EXPECT_EQ(std::pair(heroSa.MotionName(), heroSa.IsMirrored()), std::pair(std::string("idling"), true));
    EXPECT_LT((heroObject.WorldPosition() - field.GetMapchipPos(to)).Length(), 0.1f);
    // The camera keeps a fixed distance of (30, 370, -370) from the cell that was reached.
    EXPECT_LT((cameras.GetPosition() - field.GetMapchipPos(to) - Vec3(30, 370, -370)).Length(), 0.1f);
  }
}

TEST_F(UnitViewTest, TheCameraFramesUnitsAndComesBackFromTheOverview) {
  using Manager = BattleAnimationManager;
  const Vec3 feet = heroObject.WorldPosition();
  const auto expectCameraAt = [&](Vec3 place) {
    // The zooms take 0.1, so 0.15 is enough to let them arrive.
    Wait(0.15);
    EXPECT_LT((cameras.GetPosition() - place).Length(), 0.1f) << place.y;
  };
  figures.CameraUnitZoom(Manager::ZoomKind::Middle, Manager::UnitPart::Head, {6, 3}, {1, 1}, 0.1f);
  expectCameraAt(feet + Vec3(0, 350, 70.71f - 350));
  figures.TargetUnitCameraZoom(UnitType::Player, {6, 3}, 0.1f);
  // Here only x follows the unit; height and depth are fixed.
  expectCameraAt({feet.x, 482, -221});
  figures.CameraDefeatUnitZoom({6, 3}, {1, 1}, 0.1f);
  expectCameraAt(feet + Vec3(0, 130, -70));

  // Saved before the overview, for the way back: the last lines expect the close-up of the
  // defeated unit again, not the camera's starting place.
  cameras.SaveBackPos();
  cameras.SaveBackRotate();
  Run(figures.StageAllViewZoomOut());
  expectCameraAt(CameraParam::ALLUNIT_VIEW_POS);
  // In the overview units are smaller and stand 50 nearer. Both must be undone by the zoom in.
  EXPECT_EQ(heroObject.Scale().x, 0.8f);
  EXPECT_NEAR(heroObject.WorldPosition().z, feet.z - 50, 0.1f);
  Run(figures.StageAllViewZoomIn());
  expectCameraAt(feet + Vec3(0, 130, -70));
  EXPECT_EQ(heroObject.Scale().x, 1);
  EXPECT_NEAR(heroObject.WorldPosition().z, feet.z, 0.1f);
}

TEST_F(UnitViewTest, GreyAndWhiteLeaveTheAlphaAlone) {
  UnitEffect::Alpha(&heroSa, 0, 0.2f, true);
  // Checked in the same frame: the figure starts black and clear at once and then comes up to
  // white.
  EXPECT_EQ(heroSa.color.Get(), (Color{0, 0, 0, 0}));
  Wait(0.3);
  EXPECT_EQ(heroSa.color.Get(), Color::White());
  UnitEffect::Fade(&heroSa, 0.25f, 0.1f);
  // Started while the fade runs. Each works on its own channels, so the end has grey 0.5 together
  // with an alpha of 0.25.
  UnitEffect::Gray(&heroSa, 0.2f);
  Wait(0.3);
  EXPECT_EQ(heroSa.color.Get(), (Color{0.5f, 0.5f, 0.5f, 0.25f}));
}

TEST_F(UnitViewTest, UnitsLeaveTheFieldAndComeBack) {
  const Vec3 place = heroObject.WorldPosition();
  // A unit that has left is put far away at x = 3000 and is invisible as well.
  const auto isGone = [](Node& object, Figure& sa) { return object.LocalPosition().x == 3000 && sa.Alpha() < 0.01f; };
  const auto revive = [&](Node& object, Figure& sa) {
    EXPECT_TRUE(isGone(object, sa));
    // Lasts 1 second with one effect. The unit comes back at the place it is given, raised by 10,
    // so the foe too reappears at the hero's old place.
    EXPECT_EQ(Watch(effects.HitStateEffect(&object, &sa, place, UnitEffectId::HitRevive)), std::pair(1.0, 1));
    EXPECT_LT((object.WorldPosition() - place - Vec3(0, 10, 0)).Length(), 0.1f);
    EXPECT_GT(sa.Alpha(), 0.98f);
  };
  EXPECT_EQ(Watch(effects.Defeat(&heroObject, &heroSa)), std::pair(1.2, 1));
  revive(heroObject, heroSa);
  EXPECT_EQ(Watch(effects.Escape(&foeObject, &foeSa)), std::pair(0.6, 0));
  // Gives the escaped unit a few frames to be gone, which revive checks first.
  Step(5);
  revive(foeObject, foeSa);
  // Both units leave together: two effects at once, and still 1 second in all.
  EXPECT_EQ(Watch(effects.DefeatEnemy({&hero, &foe}, {&heroObject, &foeObject}, {&heroSa, &foeSa})), std::pair(1.0, 2));
  EXPECT_TRUE(isGone(heroObject, heroSa) && isGone(foeObject, foeSa));
}

TEST_F(UnitViewTest, ACellsEffectTakesItsSecondAndCallsBackAlsoWithoutItsTemplate) {
  MapEffect& cells = *MapEffect::Instance();
  // The round without templates has to come first, since nothing here unloads them. The number
  // doubles as the expected count: 0 effects without the template, 1 with it. The second and the
  // single callback are the same in both, so whoever waits for the effect is not held up.
  for (const int isLoaded : {0, 1}) {
    if (isLoaded) Run(ResourceManager::Instance()->PreloadAllBattleMapEffect());
    int calls = 0;
    EXPECT_EQ(Watch(cells.HitMapEffect({1, 1}, MapEffectId::PlaceMapEffect, [&] { ++calls; }), "MapFrontEffect0"),
              std::pair(1.0, isLoaded));
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(cells.CreateMapEffect({1, 1}, MapEffectId::StateHeal) != nullptr, isLoaded);
  }
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle::Direction
