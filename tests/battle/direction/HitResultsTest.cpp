// Numbers and results on the battle's real tree.
#include "battle/direction/DirectionParameters.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleUnit.h"
#include "battle/presentation/IconEffect.h"
#include "battle/ui/BattleUIManager.h"
#include "battle/ui/HpBarDisp.h"
#include "battle/ui/PassiveSkillActiveDisp.h"
#include "engine/figure/Figure.h"
#include "tests/battle/direction/DirectionStage.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

using IconEffectKind::MoveKind;
using IconEffectKind::TextKind;
using RixDef::Battle::EffectKind;
using RixDef::Battle::NumEffect;

// Plays queued results and damage actions and reads what is seen from the tree. No test here
// expects a report, so the listener turns each message into a failure at once and needs no store.
class HitResultsTest : public GameTest {
 protected:
  HitResultsTest() {
    BattleException::listener = [](const std::string& message) { ADD_FAILURE() << message; };
  }
  ~HitResultsTest() override { BattleException::listener = nullptr; }

  // Queues one result for one unit. Several calls with the same kind are merged when the results
  // are played.
  void Queue(EffectKind kind, const BattleUnit& unit, NumEffectInfo number = {},
             std::vector<IconEffectInfo> icons = {}) {
    player.AddHitDirection(
        {kind, {std::make_shared<UnitData>(UnitData{unit.UniqueTag(), kind, number, std::move(icons), {}, {}})}});
  }
  /// Those that are seen, the oldest first.
  std::string Numbers() const {
    // Each number is followed by a space, and a total has "=" before it: "308 926 " are two
    // shares, "=1234 " is a total. Displays with an alpha of 0 still hang in the tree and are
    // passed over.
    std::string seen;
    for (const Node* display : root.FindDeep("DisplayDamage")->Children()) {
      if (display->Get<CanvasGroup>()->alpha == 0) continue;
      seen += (display->Find<Text>("TotalLabel")->IsEnabled() ? "=" : "") + display->Get<Text>()->GetText() + " ";
    }
    return seen;
  }
  // Waits for the exact text, so an extra number or a wrong order runs into the time limit. With
  // "" it waits until nothing is seen.
  void WaitNumbers(const std::string& numbers) {
    WaitFor("the numbers " + numbers, [&] { return Numbers() == numbers; }, 3);
  }
  // The red channel stands for the whole figure's brightness: 1 is normal, 0.5 is darkened.
  static float Shade(const BattleUnit& unit) { return DirectionStage::FigureOf(unit).Red(); }

  DirectionStage stage{*this};
  BattleUnit& hero = stage.Add(1000, UnitType::Player, {6, 3});
  BattleUnit& foe = stage.Add(1000001000, UnitType::Enemy, {3, 3});
  BattleDirectManager& player = *BattleDirectManager::Instance();
  Node& root = player.GetNode().Root();
};

TEST_F(HitResultsTest, DamageComesInSharesAndThenAsATotal) {
  stage.Cast(hero, {&foe});
  // Two elements count for the damage, with weights 1 and 3: 1234 / 4 = 308, and the rest is 926.
  // The heal and the element aimed at the actor find nothing to show and must not take a share.
  stage.Load(1.5f,
             {MakeElement(0, DirectDisplayInstantDamage{}), MakeElement(0, DirectDisplayInstantDamage{.Type = "Heal"}),
              MakeElement(0, DirectDisplayInstantDamage{.Target = 1}),
              MakeElement(0.2f, DirectDisplayInstantDamage{.Weight = 3})});
  stage.Begin();
  WaitNumbers("308 ");
  WaitNumbers("308 926 ");
  WaitNumbers("=1234 ");
  WaitNumbers("");
}

TEST_F(HitResultsTest, AUnitShowsWhatAPairHealsAlsoWhenItsBuddyLeads) {
  stage.AddBuddy(hero, 2000);
  for (const auto pair : {DirectionStage::Pair::UnitLeads, DirectionStage::Pair::BuddyLeads}) {
    stage.Cast(hero, {&hero}, pair);
    stage.Load(1, {MakeElement(0, DirectDisplayInstantDamage{.Target = 1, .Type = "Heal"})});
    stage.Begin();
    WaitNumbers("567 ");
    WaitNumbers("=567 ");
    WaitNumbers("");
    // Ends the first direction before the next round casts the other leader.
    stage.Finish();
  }
}

TEST_F(HitResultsTest, NumbersOfACrowdLieSideBySide) {
  Units crowd = {&foe};
  // With the foe these make ten units, nine of them in a block of neighbouring cells.
  for (const Vec2 pos : {Vec2{2, 3}, {4, 3}, {2, 2}, {3, 2}, {4, 2}, {2, 4}, {3, 4}, {4, 4}, {5, 3}}) {
    crowd.push_back(&stage.Add(1000001000, UnitType::Enemy, pos));
  }
  stage.Cast(hero, crowd);
  stage.Load(0.1f, {MakeElement(0, DirectDisplayInstantDamage{})});
  stage.Begin();
  WaitFor("the totals", [&] { return Numbers().starts_with("="); }, 5);
  // The places are measured a little later than the totals are first seen.
  Wait(0.25);
  Shot("numbers-of-a-crowd");
  std::vector<Rect> seen;
  for (const Node* display : root.FindDeep("DisplayDamage")->Children()) {
    // The text's own size times its scale, laid around its centre, gives the area that is really
    // covered.
    const Vec2 size = display->Get<Text>()->Wanted(0) * display->Scale().y;
    seen.emplace_back(display->Position().x - size.x / 2, display->Position().y - size.y / 2, size.x, size.y);
  }
  ASSERT_EQ(seen.size(), 10u);
  for (size_t i = 0; i < seen.size(); ++i) {
    // Compares each pair once, 45 in all. Two numbers are apart if their centres differ by 95% of
    // the width or by 60% of the height.
    for (size_t k = 0; k < i; ++k) {
      const Vec2 way = seen[i].Center() - seen[k].Center();
      // A digit is lower than its line.
      EXPECT_TRUE(std::abs(way.x) > seen[i].width * 0.95f || std::abs(way.y) > seen[i].height * 0.6f) << i << " " << k;
    }
  }
}

TEST_F(HitResultsTest, TotalsStandTheirTimeAlsoWhereAShareWasStillSeen) {
  Units crowd = {&foe};
  for (float x = 0; x < 5; ++x) crowd.push_back(&stage.Add(1000001000, UnitType::Enemy, {x, 5}));
  stage.Cast(hero, crowd);
  stage.Load(9, {MakeElement(0, DirectDisplayInstantDamage{})});
  stage.Begin();
  Wait(0.2);
  // Skipped while the shares of the first element are still seen, so totals and shares meet on the
  // same units.
  player.ForceSkipDirection();
  const auto totals = [&] { return std::ranges::count(Numbers(), '='); };
  WaitFor("the totals", [&] { return totals() == 6; }, 1);
  // All six must still stand after 0.7; a share's fading must not take the total along.
  Wait(0.7);
  EXPECT_EQ(totals(), 6);
  WaitNumbers("");
}

TEST_F(HitResultsTest, KindsPlayOneAfterAnotherAndLeaveAllAsItWas) {
  // The bars start out different, the hero's shown and the foe's hidden, so that the end can prove
  // that each got its own state back.
  hero.hpBar->SetVisible(true);
  foe.hpBar->SetVisible(false);
  Queue(EffectKind::CommonHeal, hero, {NumEffect::Heal, 120});
  Queue(EffectKind::CommonDebuff, foe, {}, {{MoveKind::Down, EventId::DBF_PatkDown, 3, {TextKind::PatkDown}}});
  // Queued after the debuff, yet it joins the first heal: 120 + 30 = 150 is shown before the
  // debuff begins.
  Queue(EffectKind::CommonHeal, hero, {NumEffect::Heal, 30});
  player.AddHitDirection(
      {EffectKind::CommonDebuff, {}, {{1, "不屈の守り", UnitType::Player, SkillParam::Owner::Main, hero.UniqueTag()}}});
  const TaskHandle results = player.Start(player.HitDirectionStart(true));

  WaitNumbers("150 ");
  Wait(0.3);
  Shot("results-heal");
  // The unit concerned keeps its brightness and the other is darkened. When the debuff plays, the
  // two change places.
  EXPECT_TRUE(Shade(hero) == 1 && Shade(foe) == 0.5f);
  // Two heals were queued for the hero, but being merged they play one effect.
  EXPECT_EQ(root.FindDeep("CharaFrontEffect0")->ChildCount(), 1);
  EXPECT_FALSE(foe.iconEffect->Find("TextTop/Text0"));

  WaitFor("the label", [&] { return foe.iconEffect->Find("TextTop/Text0"); });
  Wait(0.25);
  Shot("results-debuff");
  EXPECT_TRUE(Shade(hero) == 0.5f && Shade(foe) == 1);
  EXPECT_TRUE(!hero.hpBar->IsShown() && foe.hpBar->IsShown());
  EXPECT_TRUE(Sees("不屈の守り"));

  WaitFor("the end", [&] { return results.IsDone(); });
  // Gives the figures a moment to return to full brightness after the task is done.
  Wait(0.1);
  EXPECT_TRUE(Shade(hero) == 1 && Shade(foe) == 1);
  EXPECT_TRUE(hero.hpBar->IsShown() && !foe.hpBar->IsShown());
}

TEST_F(HitResultsTest, TheBarOfAHitMovesToItsEndWhileTheResultsPlay) {
  const Image& trail = *foe.hpBar->Find<Image>("BarTop/Bar/Damage");
  // The trail's width as a share of the bar: 1 is full, 0.5 is where half the hit points end.
  const auto left = [&] { return trail.GetNode().Size().x / foe.hpBar->Find("BarTop")->Size().x; };
  const int32_t hp = foe.Hp();
  foe.SetCurrentHp(hp / 2);
  Queue(EffectKind::CommonBuff, hero, {}, {{MoveKind::Up, EventId::BF_PatkUp, 3, {TextKind::PatkUp}}});
  player.Start(player.HitDirectionStart(true));
  BattleUIManager::Instance()->PlayHpBar({.uniqueTag = foe.UniqueTag(), .beforeHp = {hp, hp}, .afterHp = {hp / 2, hp}});
  Wait(0.45);
  Shot("bar-of-a-hit");
  // The results concern the hero alone, but the bar of a unit that was just hit stays in view.
  EXPECT_TRUE(trail.IsEnabled() && foe.hpBar->IsShown());
  // The trail waits at its old length first; at 0.45 it has not begun to move.
  EXPECT_EQ(left(), 1);
  // The next turn sets all bars anew.
  BattleUIManager::Instance()->ReflectHpBarAnimeAll(0);
  Wait(0.2);
  // Setting all bars anew must not make the trail jump: it is on its way here, and 0.3 later it
  // has arrived at half.
  EXPECT_TRUE(left() > 0.5f && left() < 1);
  Wait(0.3);
  EXPECT_NEAR(left(), 0.5f, 0.01f);
}

TEST_F(HitResultsTest, WhatCantBeSeenNeverHoldsTheBattleUp) {
  Queue(EffectKind::TurnEndHp, hero, {NumEffect::Damage, 5});
  // A kind with nothing to show is done within the call to Start, without costing a frame.
  EXPECT_TRUE(player.Start(player.HitDirectionStart(false)).IsDone());

  // Nobody sees a heal on the dead.
  foe.SetUnitState(UnitState::Dead);
  Queue(EffectKind::CommonHeal, foe, {NumEffect::Heal, 5});
  const TaskHandle onTheDead = player.Start(player.HitDirectionStart(false));
  Wait(0.25);
  EXPECT_TRUE(onTheDead.IsDone());
  EXPECT_EQ(Numbers(), "");

  // Switches off the hero's object and the display of passive skills. Waiting for an animation
  // there could last forever, so the limit of 2 is the real check.
  DirectionStage::ObjectOf(hero).SetActive(false);
  BattleUIManager::Instance()->passiveSkillActiveDisp().SetActive(false);
  Queue(EffectKind::CommonBuff, hero, {}, {{MoveKind::Up, EventId::BF_Avoid, 1, {TextKind::Avoid}}});
  player.AddHitDirection(
      {EffectKind::CommonBuff, {}, {{1, "x", UnitType::Player, SkillParam::Owner::Main, hero.UniqueTag()}}});
  const TaskHandle switchedOff = player.Start(player.HitDirectionStart(false));
  WaitFor("the end", [&] { return switchedOff.IsDone(); }, 2);
}

TEST_F(HitResultsTest, AChestDropsAtTheUnitAndItsLightReachesTheCounter) {
  BattleUIManager& ui = *BattleUIManager::Instance();
  ui.AddDropTreasureEffect(foe.UniqueTag());
  // The effect is added once and played twice, so a run must leave it ready for the next one.
  for (int round = 0; round < 2; ++round) {
    const TaskHandle drop =
        ui.Start(ui.PlayDropTreasure({{foe.UniqueTag(), DirectionStage::ObjectOf(foe).WorldPosition()}}));
    const Node& light = *root.FindDeep("btl_treasure_eff_up");
    Wait(0.9);
    // The chest comes first: at 0.9 it lies by the unit and the light is still off. At 1.4 the
    // light is on its way.
    EXPECT_FALSE(light.IsActive());
    EXPECT_LT(root.FindDeep("chest")->WorldPosition().x, -50);
    Wait(0.5);
    Shot("treasure");
    EXPECT_TRUE(light.IsActive());
    WaitFor("the end", [&] { return drop.IsDone(); }, 1);
    // Where the light stops is compared with the counter in world space, as the two hang under
    // different parents.
    EXPECT_LT((light.WorldPosition() - root.FindDeep("CommonUI")->FindDeep("TreasureText")->WorldPosition()).Length(),
              1);
  }
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle::Direction
