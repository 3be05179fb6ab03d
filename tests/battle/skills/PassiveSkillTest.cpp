// Passive skills at their timings.
#include "SkillsTest.h"

namespace Tessmoor::Rix::Battle {
namespace {

using RixDef::Battle::DamageKind;
using testing::ElementsAre;
using testing::IsEmpty;

// Passive skills are fired here in a small battle, and what they leave behind is checked. A unit
// is given a passive with chosen values, then the skill is set off either directly, by ActiveSkill
// with a timing, or by a played turn of BeginTurn, Use and EndTurn. What came of it is read from
// stats, attached events, wait data, heal sums, or the scenarios that announce the skill. Tables
// of cases share one battle, so each case kills its units before the next one places its own.
class PassiveSkillTest : public SkillsTest {
 protected:
  // The result of GetSkillClass is dereferenced unchecked, so the unit must have been given a
  // passive skill first.
  static SkillBase& PassiveOf(const BattleUnit& unit) { return *unit.GetSkillClass(Owner::Main, Kind::Passive); }
  // This deals damage and nothing more. A skill that answers a fall has to be fired afterwards
  // with Timing::Dead.
  void Kill(BattleUnit& unit) { unit.Damage(DamageKind::ActiveSkill, 100000); }
  /// The unit's plain attack on these is chosen.
  void Attack(BattleUnit& unit, const Units& targets) {
    // No blow is struck: the command and its targets are only recorded, so that a timing fired
    // later finds them.
    BeginTurn(unit);
    battle.SetSelectedCommandSkill(Kind::ActiveNormal);
    battle.AddTargetUnit(targets);
  }
  /// Over whom something is shown where the unit's passive skill is announced; "" stands for nobody.
  std::set<std::string> Announced(const BattleUnit& unit) const {
    auto isShown = [](const auto& it) { return it->effectKind != RixDef::Battle::EffectKind::None; };
    std::set<std::string> tags;
    for (const auto& scenario : scenarios.GetScenarioAll()) {
      const auto& skills = scenario->passiveSkillActiveInfo();
      if (!std::ranges::count(skills, unit.UniqueTag(), &Direction::PassiveSkillActiveInfo::mainUnitTag)) continue;
      const auto units = scenario->GetAllUnit();
      // none_of also holds for an empty list, so a scenario that shows no unit adds "". An empty
      // result therefore means that the skill was not announced, while {""} means that it was,
      // over nobody.
      if (std::ranges::none_of(units, isShown)) tags.insert("");
      for (const auto& it : units | std::views::filter(isShown)) tags.insert(it->uniqueTag);
    }
    return tags;
  }
};

TEST_F(PassiveSkillTest, StatsRiseWithTheAppearance) {
  BattleUnit& unit = PassiveUser(TypeId::PS2000701_AllStatusUp, {10});
  unit.SetCurrentHp(500);
  unit.ActiveSkill(Timing::UnitAppear);
  // Ten percent of 1000 is 100, and current HP rises by the same 100, from 500 to 600.
  EXPECT_EQ(unit.Hp(), 1100);
  EXPECT_EQ(unit.CurrentHp(), 600);
  EXPECT_EQ(unit.Agi(), 110);
  EXPECT_EQ(unit.Move(), 3);
  unit.ActiveSkill(Timing::UnitAppear);
  // The second raise builds on the first: 1100 and a tenth of it make 1210. Current HP gets no
  // second share, and no second scenario is made.
  EXPECT_EQ(unit.Hp(), 1210);
  EXPECT_EQ(unit.CurrentHp(), 600);
  EXPECT_EQ(scenarios.GetScenarioAll().size(), 1);
  unit.SetCurrentHp(1210);
  unit.InvalidatePassiveSkill();
  // The loss is 110, as much as the second raise had added.
  EXPECT_EQ(unit.CurrentHp(), 1100);
}

TEST_F(PassiveSkillTest, ARaiseIsTakenBackOnceHoweverOftenItIsBanned) {
  BattleUnit& unit = PassiveUser(TypeId::PS2000201_PatkUp, {25});
  unit.ActiveSkill(Timing::UnitAppear);
  EXPECT_EQ(unit.Patk(), 125);
  // If the raise of 25 were taken off at each ban, the second round would end at 75.
  for (int ban = 0; ban < 2; ++ban) {
    unit.InvalidatePassiveSkill();
    EXPECT_EQ(unit.Patk(), 100);
  }
}

TEST_F(PassiveSkillTest, AnUnhurtUnitIsStrongerForATurn) {
  BattleUnit& unit = PassiveUser(TypeId::PS2001601_PatkUpByHpFull, {20});
  // The bonus is judged anew as each turn begins. It is announced only when it comes: the second
  // turn keeps 120 silently, 999 HP loses it silently, and the fourth turn announces it again.
  struct {
    int32_t hp, patk, shown;
  } turns[] = {{1000, 120, 1}, {1000, 120, 0}, {999, 100, 0}, {1000, 120, 1}};
  for (const auto& [hp, patk, shown] : turns) {
    unit.SetCurrentHp(hp);
    // Old scenarios are dropped first, so that the count below belongs to this turn alone.
    scenarios.ClearScenario();
    BeginTurn(unit);
    EXPECT_EQ(unit.Patk(), patk);
    EXPECT_EQ(scenarios.GetScenarioAll().size(), shown);
  }
}

TEST_F(PassiveSkillTest, EveryFallenAllyCountsOnce) {
  BattleUnit *a = &Player({2, 3}), *b = &Player({3, 3}), *c = &Player({4, 3});
  BattleUnit& unit = PassiveUser(TypeId::PS2001201_PatkUpByMemberDead, {10});
  BeginTurn(unit);
  unit.ActiveSkill(Timing::Dead);
  EXPECT_EQ(unit.Patk(), 100);
  Kill(*a);
  Kill(*b);
  // One firing takes in both falls: 100 becomes 110, then 121.
  unit.ActiveSkill(Timing::Dead);
  EXPECT_EQ(unit.Patk(), 121);
  Kill(*c);
  unit.ActiveSkill(Timing::Dead);  // the same turn
  // Only the third fall is added, though the turn is the same: a tenth more than 121 is 133.1,
  // rounded up to 134.
  EXPECT_EQ(unit.Patk(), 134);
  Kill(unit);
  // The raise goes when its owner falls.
  EXPECT_EQ(unit.Patk(), 100);
}

TEST_F(PassiveSkillTest, WhomEventsReach) {
  // Each case fires one timing and names the events expected on the owner, on an ally and on the
  // enemy, as id, stacks and first number; "" stands for none.
  struct {
    TypeId typeId;
    std::vector<int32_t> values;
    Timing timing;
    std::string onSelf, onNeighbour, onFoe;
  } cases[] = {
      {TypeId::PS2002703_PatkDamageToPassActTurn, {2, 1, 60}, Timing::EveryTurnStart, "OTH_BomberPdamage 2 1", "", ""},
      {TypeId::PS2002001_PatkDamageUpByRivalHp,
       {50, 20},
       Timing::BeforeCommandActive,
       "",
       "",
       "OTH_FinalDamageRateChange 1 120"},
      {TypeId::PS2002001_PatkDamageUpByRivalHp, {51, 20}, Timing::BeforeCommandActive, "", "", ""},
      {TypeId::PS2002101_MatkDamageUpByRivalHp, {50, 20}, Timing::BeforeCommandActive, "", "", ""},
      {TypeId::PS2002201_ReducePatkMatkRivalByNormalAtk,
       {2, 100, 10},
       Timing::HpReflectedActive,
       "",
       "",
       "DBF_PatkDown 2 10, DBF_MatkDown 2 10"},
      {TypeId::PS2002201_ReducePatkMatkRivalByNormalAtk, {2, 0, 10}, Timing::HpReflectedActive, "", "", ""},
      {TypeId::PS2001801_PatkUpByRivalDead, {2, 12}, Timing::Kill, "BF_PatkUp 2 12", "", ""},
      {TypeId::PS2002906_TurnEndMoveUpRateRange,
       {100, 1, 2, 1},
       Timing::SelfTurnEnd,
       "BF_MoveUp 2 1",
       "BF_MoveUp 2 1",
       ""},
      {TypeId::PS2003503_TurnEndPatkMatkDownRange,
       {1, 2, 10},
       Timing::SelfTurnEnd,
       "",
       "",
       "DBF_PatkDown 2 10, DBF_MatkDown 2 10"},
  };
  for (const auto& [typeId, values, timing, onSelf, onNeighbour, onFoe] : cases) {
    BattleUnit& unit = PassiveUser(typeId, values);
    BattleUnit& neighbour = Player({1, 4});
    BattleUnit& enemy = Enemy({2, 3});
    // Of 1000 HP this is 50.9 percent, so the cases with 50 and 51 lie on either side of it: the
    // first gives the bonus, the second does not.
    enemy.SetCurrentHp(509);
    Attack(unit, {&enemy});
    unit.ActiveSkill(timing);
    // No turn is ended here, so the events are attached by hand before they are read.
    for (BattleUnit* it : {&unit, &neighbour, &enemy}) it->AttachEventAll();
    EXPECT_EQ(EventsOf(unit), onSelf) << Name(typeId);
    EXPECT_EQ(EventsOf(neighbour), onNeighbour) << Name(typeId);
    EXPECT_EQ(EventsOf(enemy), onFoe) << Name(typeId);
    for (BattleUnit* it : {&unit, &neighbour, &enemy}) Kill(*it);
    battle.TurnCountUp();
  }
  EXPECT_THAT(reports, IsEmpty());
}

TEST_F(PassiveSkillTest, ABonusAgainstAnEnemyIsForOneAttackAndNeverHelpsIt) {
  BattleUnit& unit = PassiveUser(TypeId::PS2002001_PatkDamageUpByRivalHp, {50, 20});
  BattleUnit& enemy = Enemy({2, 3});
  BeginTurn(unit);
  Use(Kind::ActiveNormal, {&enemy});
  EXPECT_EQ(EventsOf(enemy), "OTH_FinalDamageRateChange 1 120");
  EndTurn();
  EXPECT_EQ(EventsOf(enemy), "");

  // What the unit does to itself is no attack, though it hurts.
  const Data::ActiveSkill cost = Skill(TypeId::AS1001001_HpDownPatkUpSelf, {20, 3, 35});
  // If the skill did not count as physical damage, the missing bonus below would prove nothing.
  ASSERT_TRUE(cost.IsPatkDamage());
  unit.RegisterSkill(Owner::Main, Kind::ActiveSpecial1, cost, 1);
  BeginTurn(unit);
  Use(Kind::ActiveSpecial1, {&unit});
  EXPECT_EQ(EventsOf(unit), "BF_PatkUp 3 35");
}

TEST_F(PassiveSkillTest, Heals) {
  // The sums follow from 1005 HP: 10 percent is 100.5, healed as 101, and 5 percent is 50.25,
  // healed as 51. The neighbour gets 51 too, so the share is taken from the owner's HP.
  // HealByAttack gives 30 percent of the 101 dealt to the enemy, which is 30; with the 40 that the
  // unit took itself it would be 42.
  struct {
    TypeId typeId;
    int32_t value;
    Timing timing;
    int32_t self, neighbour;
  } cases[] = {{TypeId::PS2002401_HealBySelfTurn, 10, Timing::SelfTurnStart, 101, 0},
               {TypeId::PS2002501_HealByAttack, 30, Timing::SelfAfterBuffProcess, 30, 0},
               {TypeId::PS2003806_HealHpRateByDamageRange, 5, Timing::Damaged, 51, 51}};
  for (const auto& [typeId, value, timing, self, near] : cases) {
    BattleUnit& unit = PassiveUser(typeId, {value}, {.hp = 1005});
    BattleUnit& neighbour = Player({1, 4});
    BattleUnit& enemy = Enemy();
    Attack(unit, {&enemy});
    for (auto [target, damage] : {std::pair(&enemy, 101), {&unit, 40}}) {
      battle.AddDamageData(DamageKind::ActiveSkill, Timing::ActCommand, {}, 1, true, nullptr, *target, {damage});
    }
    const EnableActiveDamaged damaged{DamageKind::ActiveSkill};
    // The sums below cover both firings, so a heal given at full HP would show in them.
    if (timing != Timing::Damaged) unit.ActiveSkill(timing, &damaged);  // unhurt
    unit.SetCurrentHp(500);
    unit.ActiveSkill(timing, &damaged);
    EXPECT_EQ(battle.GetAllHealSum(unit.UniqueTag()), self) << Name(typeId);
    EXPECT_EQ(battle.GetAllHealSum(neighbour.UniqueTag()), near) << Name(typeId);
    battle.ClearHealAll();
    for (BattleUnit* it : {&unit, &neighbour, &enemy}) Kill(*it);
  }
  EXPECT_THAT(reports, IsEmpty());
}

TEST_F(PassiveSkillTest, WhatTheFallenLeavesIsAnnouncedForThoseWhoGetIt) {
  BattleUnit& foe = AddUnit(UnitType::Enemy, {2, 3}, {.patk = 5000}, {Skill(TypeId::AS1000102_PatkNormalDamage, {})});
  foe.RegisterSkill(Owner::Main, Kind::ActiveNormal, foe.activeSkills[0], 1);
  // The foe carries a bomb as well, so a unit can fall without being attacked.
  GivePassive(foe, TypeId::PS2002703_PatkDamageToPassActTurn, {1, 1, 500});
  const std::string far = Player({9, 6}).UniqueTag();
  struct {
    TypeId typeId;
    std::vector<int32_t> values;
    std::set<std::string> beyond;  // who gets it wherever he stands
  } cases[] = {{TypeId::PS2003806_HealHpRateByDamageRange, {5}},
               {TypeId::PS2004006_PatkUpRangeBySelfDead, {3, 20}},
               {TypeId::PS2004406_DecreaseWaitRagngeBySelfDead, {150}},
               {TypeId::PS2004507_DecreaseRecastBySelfDead, {1}, {far}}};
  // Each skill is tried with three falls: by a blow while alone, by the bomb while alone, and by a
  // blow with an ally near.
  for (const auto& [typeId, values, beyond] : cases) {
    BattleUnit& hit = PassiveUser(typeId, values);
    BeginTurn(foe);
    Use(Kind::ActiveNormal, {&hit});
    EndTurn();
    EXPECT_EQ(Announced(hit), beyond) << Name(typeId);

    BattleUnit& bombed = PassiveUser(typeId, values);
    while (bombed.IsAlive()) TakeTurn(foe);
    EXPECT_EQ(Announced(bombed), beyond) << Name(typeId);

    BattleUnit& befriended = PassiveUser(typeId, values);
    BattleUnit& ally = Player({0, 3});
    // The ally must be wounded, or the healing skill would have nothing to give it.
    ally.SetCurrentHp(500);
    BeginTurn(foe);
    Use(Kind::ActiveNormal, {&befriended});
    EndTurn();
    std::set<std::string> both = beyond;
    both.insert(ally.UniqueTag());
    EXPECT_EQ(Announced(befriended), both) << Name(typeId);
    Kill(ally);
    battle.TurnCountUp();
  }
}

TEST_F(PassiveSkillTest, LastWill) {
  BattleUnit& buffs = PassiveUser(TypeId::PS2004006_PatkUpRangeBySelfDead, {3, 20}, {}, {2, 3});
  BattleUnit& hurries = PassiveUser(TypeId::PS2004406_DecreaseWaitRagngeBySelfDead, {150}, {}, {2, 4});
  BattleUnit& returns = PassiveUser(TypeId::PS2003901_Revive, {40}, {}, {8, 6});
  BattleUnit& ally = Player({2, 2});
  BattleUnit& far = Player({5, 3});
  BeginTurn(ally);
  const int32_t wait = battle.GetWaitData(buffs.UniqueTag())->Value;
  // This one falls first because its effect is read from the wait of another unit, which must
  // still be alive.
  Kill(hurries);
  hurries.ActiveSkill(Timing::Dead);
  EXPECT_EQ(battle.GetWaitData(buffs.UniqueTag())->Value, wait - 150);
  Kill(buffs);
  buffs.ActiveSkill(Timing::Dead);
  EXPECT_EQ(EventsOf(ally), "BF_PatkUp 3 20");
  // This unit stands three columns away and is out of reach.
  EXPECT_EQ(EventsOf(far), "");
  Kill(returns);
  returns.ActiveSkill(Timing::Dead);
  EXPECT_TRUE(returns.IsRevive());
  EXPECT_EQ(returns.CurrentHp(), 400);
}

TEST_F(PassiveSkillTest, EachFallHurriesTheNeighboursOnce) {
  BattleUnit& unit = PassiveUser(TypeId::PS2004406_DecreaseWaitRagngeBySelfDead, {150});
  BattleUnit& ally = Player({1, 4});
  BattleUnit& foe = AddUnit(UnitType::Enemy, {2, 3}, {.patk = 5000}, {Skill(TypeId::AS1000102_PatkNormalDamage, {})});
  foe.RegisterSkill(Owner::Main, Kind::ActiveNormal, foe.activeSkills[0], 1);
  for (int fall = 1; fall <= 2; ++fall) {
    BattleUnit& other = Player({9, 6});
    BeginTurn(foe);
    const int32_t wait = battle.GetWaitData(ally.UniqueTag())->Value;
    Use(Kind::ActiveNormal, {&unit});
    // Two units fall in one turn. If the skill answered both falls, the wait would shrink by 300.
    other.Damage(DamageKind::Other, 100000);  // at the same turn's end
    EndTurn();
    EXPECT_EQ(battle.GetWaitData(ally.UniqueTag())->Value, wait - 150) << fall;
    // Standing again, the unit can fall a second time, and its skill must then work anew.
    unit.Revive(100);
    unit.SetUnitState(UnitState::Alive);
  }
}

TEST_F(PassiveSkillTest, DamageIsCutFromTheEntryOn) {
  BattleUnit& unit = PassiveUser(TypeId::PS2003701_ReduceDamage, {20});
  for (int i = 0; i < 2; ++i) unit.ActiveSkill(Timing::UnitAppear);
  // The number is the share of damage still taken, 100 less 20. Appearing twice leaves a single
  // event, and its stacks are the largest int32_t, which stands for no end.
  EXPECT_EQ(EventsOf(unit), "BF_ReceiveDamageDown 2147483647 80");
}

TEST_F(PassiveSkillTest, TheOwnersDebuffsLandMoreOften) {
  BattleUnit& unit = PassiveUser(TypeId::PS2001001_GiveDebuffRateUp, {15});
  BeginTurn(unit);
  unit.ActiveSkill(Timing::BeforeCommandActive);
  EXPECT_EQ(unit.GetGiveEventRate(EventId::DBF_Poison), 15);
  // The higher chance is for debuffs only; buffs keep 0.
  EXPECT_EQ(unit.GetGiveEventRate(EventId::BF_PatkUp), 0);
}

TEST_F(PassiveSkillTest, EventsEndWithTheSkillsPower) {
  BattleUnit& unit = PassiveUser(TypeId::PS2003006_TurnEndPatkMatkUpRange, {1, 3, 10});
  BeginTurn(unit);
  unit.ActiveSkill(Timing::SelfTurnEnd);
  // The two tags belong to the raises of PATK and MATK, both given to the unit itself.
  EXPECT_EQ(PassiveOf(unit).registerEventTags().size(), 2);
  unit.InvalidatePassiveSkill();
  EXPECT_THAT(PassiveOf(unit).registerEventTags(), IsEmpty());
}

TEST_F(PassiveSkillTest, WhatWasMeantForTheFallenEndsWithTheTurn) {
  BattleUnit& unit = PassiveUser(TypeId::PS2003503_TurnEndPatkMatkDownRange, {1, 3, 20});
  BattleUnit& enemy = Enemy({2, 3}, {.hp = 1});
  BattleUnit& riser = Enemy({1, 4}, {.hp = 1});
  GivePassive(riser, TypeId::PS2003901_Revive, {100});
  BeginTurn(unit);
  Use(Kind::ActiveNormal, {&enemy, &riser});
  EndTurn();
  ASSERT_TRUE(enemy.IsDead());
  ASSERT_TRUE(riser.IsRevive());
  // Both enemies are down when the turn-end skill looks for targets. The one about to revive does
  // not count either.
  EXPECT_THAT(Announced(unit), IsEmpty());
  EXPECT_THAT(enemy.GetReserveEventData(), IsEmpty());
  enemy.Revive(100);
  enemy.SetUnitState(UnitState::Alive);
  // A debuff still in reserve would come out in this turn.
  TakeTurn(enemy);
  EXPECT_EQ(EventsOf(enemy), "");
}

TEST_F(PassiveSkillTest, AShareOfHugeHpHeals) {
  BattleUnit& unit = PassiveUser(TypeId::PS2003806_HealHpRateByDamageRange, {80}, {.hp = 40'000'000});
  BattleUnit& enemy = User(TypeId::AS1000102_PatkNormalDamage, {});
  unit.SetCurrentHp(1000);
  Cast(enemy, {&unit});
  // 80 percent of 40,000,000 is 32,000,000, on top of the 1000 left before the hit. The product
  // 40,000,000 * 80 exceeds int32_t, so the share can't be reckoned in that type by multiplying
  // first. The margin of 20 leaves room for the hit itself.
  EXPECT_NEAR(unit.CurrentHp(), 32'001'000, 20);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
