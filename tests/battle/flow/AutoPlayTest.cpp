// What the auto and speed buttons do, and what shows on units and between characters.
#include "battle/flow/BattleAnimePlayCondition.h"
#include "battle/flow/BattleStoryManager.h"
#include "battle/ui/BattleButtonManager.h"
#include "battle/ui/BattleUIManager.h"
#include "battle/ui/BattleUIStateManager.h"
#include "storage/SaveDataManager.h"
#include "tests/battle/BattleTest.h"
#include "tests/net/Client.h"

namespace Tessmoor::Rix::Battle {
namespace {

using Auto = RixDef::Battle::AutoPlayKind;
using State = BattleUIStateManager::State;

class AutoPlayTest : public BattleTest {
 protected:
  struct Settings {
    Settings() { ClientSettings::Set(ClientSettings::Read(SOURCE_FOLDER "/config/client.json")); }
  };
  int32_t Stored() { return store.BinaryLoad<int32_t>(SaveKeys::KEY_BINARY_BATTLE_AUTO); }

  Settings settings;  // the store's cipher
  TestFolder folder;
  SaveDataManager& store = Node::Make("SaveDataManager").Add<SaveDataManager>();
  BattleUIManager& ui = Node::Make("BattleUIManager").Add<BattleUIManager>();
  BattleUIStateManager& uiState = Node::Make("BattleUIStateManager").Add<BattleUIStateManager>();
  BattleButtonManager& buttons = Node::Make("BattleButtonManager").Add<BattleButtonManager>();
};

TEST_F(AutoPlayTest, WhatThePressMeansDependsOnWhatIsShown) {
  // After Off, On, OnMargin, OnReserve and OffReserve.
  const std::pair<State, std::array<Auto, 5>> rows[] = {
      {State::CommandSelect, {Auto::OnMargin, Auto::Off, Auto::Off, Auto::Off, Auto::On}},
      {State::TargetSelectNpc, {Auto::On, Auto::Off, Auto::Off, Auto::Off, Auto::On}},
      {State::UnitMoving, {Auto::Off, Auto::Off, Auto::OnMargin, Auto::OnReserve, Auto::OffReserve}},
      {State::DefeatPlayer, {Auto::OnReserve, Auto::OffReserve, Auto::Off, Auto::Off, Auto::On}},
      {State::UnitSortie, {Auto::On, Auto::Off, Auto::Off, Auto::Off, Auto::On}}};
  for (const auto& [state, next] : rows) {
    uiState.ChangeUIState(state);
    std::array<Auto, 5> found;
    int i = 0;
    for (Auto kind : {Auto::Off, Auto::On, Auto::OnMargin, Auto::OnReserve, Auto::OffReserve}) {
      battle.ForceReflectAutoPlay(kind);
      battle.ReflectClickedBtnAutoPlay();
      found[size_t(i++)] = battle.autoPlayKind();
    }
    EXPECT_EQ(found, next) << int(state);
  }
}

TEST_F(AutoPlayTest, TheComputerTakesOverASecondLaterOrWithTheNextTurn) {
  BattleUnit& unit = Player();
  battle.ForceReflectAutoPlay(Auto::Off);
  uiState.ChangeUIState(State::CommandSelect);
  ui.OnAutoBtn();
  EXPECT_EQ(Stored(), 4);
  world.Step(0.9);
  EXPECT_EQ(unit.controlType(), ControlType::Human);
  ui.OnAutoBtn();
  ui.OnAutoBtn();
  world.Step(0.9);
  EXPECT_EQ(unit.controlType(), ControlType::Human) << "the second starts anew";
  world.Step(0.2);
  EXPECT_EQ(unit.controlType(), ControlType::Npc);
  EXPECT_EQ(Stored(), 1);

  uiState.ChangeUIState(State::Battle);
  ui.OnAutoBtn();
  EXPECT_EQ(unit.controlType(), ControlType::Human);
  EXPECT_EQ(Stored(), 1);
  uiState.ChangeUIState(State::TurnStartEnemy);
  EXPECT_EQ(battle.autoPlayKind(), Auto::Off);
  EXPECT_EQ(Stored(), 4);
}

TEST_F(AutoPlayTest, TheSpeedIsThatOfTheWholeClock) {
  ui.OnSpeedUpBtn();
  EXPECT_EQ(world.TimeScale(), 1.75f);
  battle.DefaultBattleSpeed();
  EXPECT_EQ(world.TimeScale(), 1);
  battle.RestoreBattleSpeed();
  EXPECT_EQ(world.TimeScale(), 1.75f);
  EXPECT_EQ(store.BinaryLoad<int32_t>(SaveKeys::KEY_BINARY_BATTLE_SPEED), 2);
  ui.ChangeBattleSpeed(3);
  EXPECT_EQ(world.TimeScale(), 2.5f);
  ui.ChangeBattleSpeed(0);
  EXPECT_EQ(world.TimeScale(), 2.5f);
  ui.OnSpeedUpBtn();
  EXPECT_EQ(world.TimeScale(), 1);
}

TEST_F(AutoPlayTest, NobodySeesABuffOnTheDead) {
  using K = RixDef::Battle::EffectKind;
  BattleUnit& unit = Player();
  const auto shown = [&] {
    std::string kinds;
    for (K kind : {K::None, K::Poison, K::PoisonDamage, K::BomberExplosion, K::Miss, K::Hidden}) {
      kinds += BattleAnimePlayCondition::IsPlay(kind, unit) ? '1' : '0';
    }
    return kinds;
  };
  EXPECT_EQ(shown(), "111110");
  battle.TurnCountUp();
  unit.Damage(RixDef::Battle::DamageKind::Other, 9999);
  EXPECT_EQ(shown(), "101100");
  battle.TurnCountUp();
  EXPECT_EQ(shown(), "101000");
}

TEST_F(AutoPlayTest, AStoryPlaysOnceForTheTwoWhoMeet) {
  using Type = BattleStoryManager::GetBattleStoryDataType;
  auto& stories = Node::Make("BattleStoryManager").Add<BattleStoryManager>();
  BattleUnit &player = Player(), &ally = Player(), &enemy = Enemy();
  player.uniqueCharaId = 1;
  ally.uniqueCharaId = enemy.uniqueCharaId = 2;
  BattleInitData data;
  data.battleStory = {{.id = 7, .storyTrigger = 2, .actorBaseCharaId = 1, .targetBaseCharaId = 2},
                      {.id = 8, .storyTrigger = 1, .actorBaseCharaId = 1, .targetBaseCharaId = 2},
                      {.id = 9, .storyTrigger = 1, .actorBaseCharaId = 1, .targetBaseCharaId = 2}};
  stories.SetBattleData(data);
  const auto next = [&](BattleUnit& active, BattleUnit& target, Type type) {
    const auto story = stories.GetBattleData(active, target, type);
    return story ? story->id : 0;
  };
  EXPECT_EQ(next(player, enemy, Type::Keep), 8);
  EXPECT_EQ(next(player, enemy, Type::Remove), 8);
  EXPECT_EQ(next(player, enemy, Type::Remove), 9);
  EXPECT_EQ(next(player, enemy, Type::Remove), 0);
  EXPECT_EQ(next(enemy, player, Type::Remove), 0);
  EXPECT_EQ(next(player, ally, Type::Remove), 7);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
