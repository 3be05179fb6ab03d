// What shows on units and between characters.
#include "battle/flow/BattleAnimePlayCondition.h"
#include "battle/flow/BattleStoryManager.h"
#include "tests/battle/BattleTest.h"

namespace Tessmoor::Rix::Battle {
namespace {

TEST_F(BattleTest, NobodySeesABuffOnTheDead) {
  using K = RixDef::Battle::EffectKind;
  BattleUnit& unit = Player();
  const auto shown = [&] {
    std::string kinds;
    // One digit for each kind in this order, so "101100" means None, PoisonDamage and
    // BomberExplosion are shown.
    for (K kind : {K::None, K::Poison, K::PoisonDamage, K::BomberExplosion, K::Miss, K::Hidden}) {
      kinds += BattleAnimePlayCondition::IsPlay(kind, unit) ? '1' : '0';
    }
    return kinds;
  };
  EXPECT_EQ(shown(), "111110");
  battle.TurnCountUp();
  unit.Damage(RixDef::Battle::DamageKind::Other, 9999);
  // In the turn of its death the unit still shows the bomb that goes off on it, but no longer
  // Poison or Miss.
  EXPECT_EQ(shown(), "101100");
  battle.TurnCountUp();
  // One turn later the explosion is gone as well; the poison's damage still shows.
  EXPECT_EQ(shown(), "101000");
}

TEST_F(BattleTest, AStoryPlaysOnceForTheTwoWhoMeet) {
  using Type = BattleStoryManager::GetBattleStoryDataType;
  auto& stories = Node::Make("BattleStoryManager").Add<BattleStoryManager>();
  BattleUnit &player = Player(), &ally = Player(), &enemy = Enemy();
  player.uniqueCharaId = 1;
  // The ally and the enemy share one character, so nothing but the side of the target tells story
  // 7 from 8 and 9.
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
  // Keep has left story 8 in place; Remove takes it, then 9, and then nothing is left for this
  // pair.
  EXPECT_EQ(next(player, enemy, Type::Remove), 8);
  EXPECT_EQ(next(player, enemy, Type::Remove), 9);
  EXPECT_EQ(next(player, enemy, Type::Remove), 0);
  // The roles aren't interchangeable: the same two with the enemy acting find no story.
  EXPECT_EQ(next(enemy, player, Type::Remove), 0);
  EXPECT_EQ(next(player, ally, Type::Remove), 7);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
