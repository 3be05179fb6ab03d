// The banners of a battle: its title, its start and its end, the passive skills that fire, and its numbers.
#include "battle/direction/DisplayDamage.h"
#include "battle/presentation/BattleEffectManager.h"
#include "battle/presentation/BattleStartEffect.h"
#include "battle/presentation/ResultEffect.h"
#include "battle/ui/PassiveSkillActiveDisp.h"
#include "tests/battle/ui/BattleWidgetTest.h"

namespace Tessmoor::Rix::Battle {
namespace {

using BannersTest = BattleWidgetTest;

// The bar is checked in mid-flight: its value is read right after two calls in a row, then again
// once half of the second run has passed.
TEST_F(BannersTest, TheTitleCoversTheLoadingAndGoes) {
  BattleEffectManager& effects = *Create("Battle/BattleEffectManager").Get<BattleEffectManager>();
  effects.Init();
  BattleTitleEffect& title = effects.battleTitleEffect();
  title.Show();
  title.Play("第1話 旅立ちの朝");
  title.SetMaxLoadingProgress(10);
  title.SetNowLoadingProgress(4, 5);
  // This comes before any time has passed, so the first run has covered none of its 5 seconds. The
  // slider must still read 4 at once: a new call puts the bar at the earlier goal and runs on from
  // there.
  title.SetNowLoadingProgress(8, 2);
  const Slider& progress = *title.GetNode().GetBelow<Slider>();
  EXPECT_EQ(progress.value, 4);
  Wait(1);
  // One of the run's two seconds has gone: 4 + (8 - 4) * 1 / 2 = 6.
  EXPECT_NEAR(progress.value, 6, 0.1);
  EXPECT_EQ(title.Find<Text>("BattleTitleEffectText")->Alpha(), 1);
  Shot("title");
  title.Hide();
  Wait(0.25);
  EXPECT_FALSE(title.IsActive());
}

TEST_F(BannersTest, TheStartPlaysOnceAndOneResultShows) {
  BattleStartEffect& start = Make<BattleStartEffect>("Prefabs/Battle/BattleStartEffect");
  start.SetVisible(true);
  start.Play();
  Wait(0.55);
  Shot("start");
  EXPECT_FALSE(start.IsFinish());
  // Together the two waits bound the length of the play: still running at 0.55 seconds, over by
  // 1.75.
  Wait(1.2);
  EXPECT_TRUE(start.IsFinish());

  ResultEffect& result = Make<ResultEffect>("Prefabs/Battle/ResultEffect");
  result.SetActive(true);
  result.ShowLose();
  Wait(1.5);
  Shot("lose");
  // The same object still shows the defeat, so this also has to switch btl_failed off.
  result.ShowWin();
  result.SetDispTouchScreen(true);
  Wait(1.2);
  Shot("win");
  EXPECT_TRUE(result.Find("EffectTop/btl_clear")->IsActive());
  EXPECT_FALSE(result.Find("EffectTop/btl_failed")->IsActive());
}

TEST_F(BannersTest, PassiveSkillsStackAtTheirSidesEdgeRowByRow) {
  auto& disp = Make<PassiveSkillActiveDisp>("Prefabs/Battle/PassiveSkillActiveDisp");
  std::vector<PassiveSkillActiveDisp::PlayData> pairs;
  for (UnitType side : {UnitType::Enemy, UnitType::Player, UnitType::Enemy}) {
    // The pair is pushed only afterwards, so the size counts 0, 1, 2 and gives each unit a face of
    // its own.
    const auto unit = Combatant(side, pairs.size());
    pairs.push_back({side, {{"不屈の守り", SkillParam::Owner::Main, unit->UniqueTag()}}});
    const TaskHandle load = disp.Start(ResourceManager::Instance()->PreloadCharaIllustIcon(unit->mCharaId));
    // The icons are loaded before Play, so that loading takes no part in the timings below.
    ASSERT_TRUE(Load([&] { return load.IsDone(); }));
  }
  pairs[1].dispList.push_back(pairs[1].dispList[0]);
  // A pair of no side must get no banner, only the report that the fixture's listener collects.
  pairs.push_back({UnitType::None, pairs[0].dispList});

  const TaskHandle play = managers.battle.Start(disp.Play(pairs));
  // The banners are collected without a step in between, so Start itself must already have run
  // Play up to the point where all of them are placed.
  const auto banners = disp.GetNode().GetAllBelow<PassiveSkillActiveNode>();
  std::vector<Vec2> places;
  for (const auto* banner : banners) places.push_back(banner->GetNode().LocalPosition().XY());
  // Enemies stand at the left edge, players at the right. A second skill of the same pair goes 230
  // inwards, from 370 to 140; a second pair of the same side goes 54 down, from 110 to 56.
  EXPECT_EQ(places, (std::vector<Vec2>{{-370, 110}, {370, 110}, {140, 110}, {-370, 56}}));
  EXPECT_THAT(reports, testing::ElementsAre("playData.unitType(=None) is error"));
  Wait(0.25);
  EXPECT_GT(banners[0]->Get<CanvasGroup>()->alpha, 0.9f);
  // The lower row starts later than the first, so it is still unseen at 0.25 seconds.
  EXPECT_EQ(banners[3]->Get<CanvasGroup>()->alpha, 0);
  Wait(0.45);
  Shot("passive");
  Wait(0.5);
  // 0.25 + 0.45 + 0.5 = 1.2 seconds have passed; the end falls between here and 1.35.
  EXPECT_FALSE(play.IsDone());
  Wait(0.15);
  EXPECT_TRUE(play.IsDone());
  EXPECT_EQ(disp.GetNode().ChildCount(), 1);

  disp.SetActive(false);
  // With the display inactive, Play must end within two steps instead of holding up its caller for
  // the full time.
  const TaskHandle unseen = managers.battle.Start(disp.Play({pairs[0]}));
  Step(2);
  EXPECT_TRUE(unseen.IsDone());
}

TEST_F(BannersTest, ANumberPopsOverItsPlaceAndReadsNormally) {
  using RixDef::Battle::NumEffect;
  Node& ui = Create("Battle/DirectUI");
  const auto displays = ui.GetAllBelow<Direction::DisplayDamage>();
  ASSERT_EQ(displays.size(), 10);
  Camera& camera = *sheet->GetAbove<Camera>();
  TaskHandle shown;
  for (int i = 0; i < 4; ++i) {
    displays[i]->SetCamera(&camera);
    // The places run -300, -100, 100, 300. Only the fourth gets the last flag, and shown ends up
    // holding that one's task.
    shown = managers.battle.Start(
        displays[i]->ShowNumEffect({float(i) * 200 - 300, 0}, NumEffect(i + 1), 2481, 0.5f, i == 3));
  }
  ui.Find<CanvasGroup>("UseCommandName")->alpha = 1;
  ui.Find<Text>("UseCommandName/Text/Default/Name")->SetText("夕焼け断ち");
  Wait(0.4);
  Shot("numbers");
  const Node& total = displays[3]->GetNode();
  EXPECT_NEAR(total.WorldPosition().x, 300, 0.1);
  // A positive x means the digits run from left to right, where a mirrored node would give a
  // negative one; 0.9 is the scale at this moment.
  EXPECT_NEAR(total.WorldMatrix().Direction({1, 0, 0}).x, 0.9, 0.01);
  EXPECT_TRUE(total.Find<Text>("TotalLabel")->IsEnabled());
  EXPECT_FALSE(displays[0]->Find<Text>("TotalLabel")->IsEnabled());
  Wait(0.4);
  EXPECT_FALSE(shown.IsDone());
  Wait(0.1);
  EXPECT_TRUE(shown.IsDone());
  EXPECT_EQ(total.Get<CanvasGroup>()->alpha, 0);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
