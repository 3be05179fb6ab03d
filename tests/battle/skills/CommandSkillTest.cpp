// What single command skills do, where it isn't plain.
#include "SkillsTest.h"

namespace Tessmoor::Rix::Battle {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

// A test makes a user with one skill of the given type and values, casts it at chosen targets and
// compares the events or the HP afterwards.
class CommandSkillTest : public SkillsTest {
 protected:
  /// So that a plain attack of 100 deals 100.
  static constexpr Stats kFoe{.pdef = 12, .mdef = 12};
};

TEST_F(CommandSkillTest, EventsOnUserAndTarget) {
  // An event is written as its name, its remaining count and its first value. A range of 150
  // becomes a bonus of 50, because the event holds what is added to 100. Stone has a chance of
  // success as its value, so 100 always works and 0 never does, and its count is the largest
  // int32_t.
  struct {
    TypeId typeId;
    std::vector<int32_t> values;
    std::string onUser, onTarget;
  } cases[] = {
      {TypeId::AS1000302_PatkNormalDamageBleed, {100, 3}, "", "DBF_Bleed 3 0"},
      {TypeId::AS1003903_PatkDamageNextTurnPatkDamageRange, {120, 150}, "BF_PatkUp 1 50", ""},
      {TypeId::AS1004902_Hidden, {}, "BF_Hidden 1 0", ""},
      {TypeId::AS1005502_PatkPercentDamageBonusReattack, {100}, "OTH_Reattack 1 1", ""},
      {TypeId::AS1011202_PdefMdefDown, {3, 20}, "", "DBF_PatkDown 3 20, DBF_MatkDown 3 20"},
      {TypeId::AS1012002_Stone, {100}, "", "DBF_Stone 2147483647 0"},
      {TypeId::AS1012002_Stone, {0}, "", ""},
      {TypeId::AS1013704_SilentSleepPoisonCursedAll,
       {100, 2},
       "",
       "DBF_Silent 2 0, DBF_Sleep 2 0, DBF_Poison 2 0, DBF_Cursed 2 1"},
      {TypeId::CS3014202_PatkUpPatkDamage, {30, 100, 3}, "BF_PatkUp 3 30", ""},
      {TypeId::CS3015402_StatusDown,
       {3, 15},
       "",
       "DBF_HpDown 3 15, DBF_PatkDown 3 15, DBF_PdefDown 3 15, DBF_MatkDown 3 15, DBF_MdefDown 3 15, DBF_AgiDown 3 15"},
  };
  for (const auto& [typeId, values, onUser, onTarget] : cases) {
    // New units for each row, so that no event is carried over from the row before.
    BattleUnit& unit = User(typeId, values);
    BattleUnit& enemy = Enemy();
    Cast(unit, {&enemy});
    // Attaches what the cast has left in reserve for the user, before the events are read.
    unit.AttachEventAll();
    EXPECT_EQ(EventsOf(unit), onUser) << Name(typeId);
    EXPECT_EQ(EventsOf(enemy), onTarget) << Name(typeId);
  }
  // A wrong number of values would be reported, so this also checks the table itself.
  EXPECT_THAT(reports, IsEmpty());
}

TEST_F(CommandSkillTest, HelpForAllies) {
  struct {
    TypeId typeId;
    std::vector<int32_t> values;
    std::string events;
  } cases[] = {
      {TypeId::AS1007307_DamageDecreaseHealUpAll,
       {3, 30, 20},
       "DBF_Cursed 5 1, BF_ReceiveDamageDown 3 70, BF_HealUp 3 20"},
      {TypeId::AS1010606_PatkMatkMoveUp, {2, 20}, "DBF_Cursed 5 1, BF_PatkUp 2 20, BF_MatkUp 2 20, BF_MoveUp 2 1"},
      {TypeId::AS1010806_DecreaseRecastMoveUpRange, {1, 3}, "DBF_Cursed 5 1, BF_MoveUp 3 2"},
      {TypeId::AS1010706_ReleaseDebuffDebuffBarrierRange, {2}, "BF_DebuffBarrier 2 0"},
      {TypeId::AS1010906_AvoidAndReleaseAbnormalStatusRange, {2}, "BF_Avoid 2 0"},
      {TypeId::CS3015805_HealMaxAtkDefUpReleaseDebuff,
       {3, 25},
       "BF_PatkUp 3 25, BF_PdefUp 3 25, BF_MatkUp 3 25, BF_MdefUp 3 25"},
  };
  for (const auto& [typeId, values, onAlly] : cases) {
    BattleUnit& unit = User(typeId, values);
    BattleUnit& ally = Player({2, 3});
    // The curse tells the skills apart: those that release debuffs remove it, the others leave it
    // in front of their own events. In the first row a decrease of 30 is stored as the 70 percent
    // that still get through.
    Attach(ally, EventId::DBF_Cursed, {.stackNum = 5, .m_Bool = {true}, .m_Int = {1}});
    Cast(unit, {&ally});
    EXPECT_EQ(EventsOf(ally), onAlly) << Name(typeId);
  }
  EXPECT_THAT(reports, IsEmpty());
}

TEST_F(CommandSkillTest, DamageAndHeals) {
  // The user P has 600 of 1000 HP, the enemy E and the ally A 500 of 1000.
  struct {
    TypeId typeId;
    std::vector<int32_t> values;
    int32_t user, enemy, ally;
  } cases[] = {
      {TypeId::AS1000102_PatkNormalDamage, {}, 0, -100, 0},
      {TypeId::AS1000402_PatkDamage, {150}, 0, -150, 0},
      {TypeId::AS1003702_PatkAttackTriple, {70, 3}, 0, -210, 0},
      {TypeId::AS1004302_Drain, {15}, 75, -75, 0},
      {TypeId::AS1001001_HpDownPatkUpSelf, {20, 3, 30}, -120, 0, 0},
      {TypeId::AS1008605_HealMember, {160}, 0, 0, 80},
      {TypeId::AS1006105_HealMemberBySelfHp, {25}, -75, 0, 75},
      {TypeId::AS1009106_HpUpHealRange, {3, 15}, 0, 0, 150},
      {TypeId::CS3015707_HealMaxAll, {}, 0, 0, 500},
  };
  // Shares are taken from the current HP: 15 percent of the enemy's 500 is 75, and 20 percent of
  // the user's 600 is 120. The raised maximum is the exception, with 15 percent of 1000.
  for (const auto& [typeId, values, onUser, onEnemy, onAlly] : cases) {
    BattleUnit& unit = User(typeId, values);
    BattleUnit& enemy = Enemy({8, 3}, kFoe);
    BattleUnit& ally = Player({2, 3});
    unit.SetCurrentHp(600);
    enemy.SetCurrentHp(500);
    ally.SetCurrentHp(500);
    // Units without a change are missing from the result, so zeros must not be put into the
    // expected map either.
    std::map<std::string, int32_t> expected;
    if (onUser) expected[unit.UniqueTag()] = onUser;
    if (onEnemy) expected[enemy.UniqueTag()] = onEnemy;
    if (onAlly) expected[ally.UniqueTag()] = onAlly;
    // The target is the enemy if the row expects it to be hurt, otherwise the ally.
    EXPECT_EQ(HpChange(unit, {onEnemy ? &enemy : &ally}), expected) << Name(typeId);
  }
  EXPECT_THAT(reports, IsEmpty());
}

TEST_F(CommandSkillTest, TheGiverSharesWhatItGives) {
  BattleUnit& unit = User(TypeId::AS1006105_HealMemberBySelfHp, {50});
  BattleUnit& ally = Player({2, 3});
  ally.SetCurrentHp(100);
  Cast(unit, {&ally});
  // The user pays 50 percent of 1000 HP. These 500 are shared between it and the ally, so each
  // gets 250, and the user ends at 1000 - 500 + 250 = 750.
  EXPECT_EQ(unit.CurrentHp(), 750);
  EXPECT_EQ(ally.CurrentHp(), 350);
}

TEST_F(CommandSkillTest, AHigherMaximumIsFilled) {
  struct {
    TypeId typeId;
    std::vector<int32_t> values;
    // Both skills raise the maximum by 15 percent to 1150. The first adds just those 150 to the
    // current 500, the second fills up everything.
    int32_t hp;
  } cases[] = {{TypeId::AS1009106_HpUpHealRange, {3, 15}, 650},
               {TypeId::AS1009405_HpAtkDefAgiMoveUpHpMaxHeal, {3, 15, 1}, 1150}};
  for (const auto& [typeId, values, hp] : cases) {
    BattleUnit& unit = User(typeId, values);
    BattleUnit& ally = Player({2, 3});
    ally.SetCurrentHp(500);
    Cast(unit, {&ally});
    EXPECT_EQ(ally.Hp(), 1150) << Name(typeId);
    EXPECT_EQ(ally.CurrentHp(), hp) << Name(typeId);
  }
}

TEST_F(CommandSkillTest, DamageByCircumstances) {
  BattleUnit& moved = User(TypeId::AS1005002_PatkDamageByMovedBox, {20});
  BattleUnit& enemy = Enemy({8, 3}, kFoe);
  // Sets the cell from which the movement is counted.
  field.UpdateTurnStartPos(moved);
  EXPECT_THAT(HpChange(moved, {&enemy}), ElementsAre(Pair("E1", -100)));
  field.UpdateUnitPos({3, 4}, moved.UniqueTag());
  // Three boxes at 20 each are added to the 100.
  EXPECT_THAT(HpChange(moved, {&enemy}), ElementsAre(Pair("E1", -160)));

  BattleUnit& buffed = User(TypeId::AS1001102_PatkUpByBuffNum, {120, 150, 200});
  BattleUnit& cruel = User(TypeId::AS1001202_PatkUpByDebuffNum, {120, 150, 200});
  buffed.activeSkills[1].levelEffects[0].description = "x1.2";
  // The values belong to one, two and three or more events, and without any it is a plain 100. The
  // events are attached after the checks, so the first pass has none and the fifth, with four,
  // stays at 200.
  for (int32_t damage : {100, 120, 150, 200, 200}) {
    EXPECT_THAT(HpChange(buffed, {&enemy}), ElementsAre(Pair("E1", -damage)));
    EXPECT_THAT(HpChange(cruel, {&enemy}), ElementsAre(Pair("E1", -damage)));
    // Buffs count on the user and debuffs on the target. These two concern healing, so they don't
    // change the damage in any other way.
    Attach(buffed, EventId::BF_HealUp, {.stackNum = 9, .m_Int = {10}});
    Attach(enemy, EventId::DBF_HealDown, {.stackNum = 9, .m_Int = {10}});
  }
  // The number in the text is replaced by the rate that applies now.
  EXPECT_EQ(SkillOf(buffed).GetDescription(buffed), "x2");

  BattleUnit& big = User(TypeId::AS1006702_PatkDamageByHp, {30}, {.hp = 1234});
  Cast(big, {&enemy});
  // 30 percent of 1234 is 370.2, and the fraction is dropped.
  EXPECT_EQ(EventsOf(big), "OTH_ForceAttackBase 1 370");
}

TEST_F(CommandSkillTest, TurnChangesActOnTheHit) {
  BattleUnit& unit = User(TypeId::CS3014504_PdefMdefDownPatkDamageAll, {50, 100});
  BattleUnit& enemy = Enemy({8, 3}, {.hp = 1000, .pdef = 24});
  Cast(unit, {&enemy});
  EXPECT_EQ(enemy.Pdef(), 12);
  // The cut to a defence of 12 makes the hit about 100, and the random spread can take a little
  // off, so at least 95 are asked for.
  EXPECT_LE(enemy.CurrentHp(), 905);  // 50 without the cut
  // The cut ends with the turn, and the defence is back at 24.
  TakeTurn(unit);
  EXPECT_EQ(enemy.Pdef(), 24);
  EXPECT_THAT(enemy.HasEvents(), IsEmpty());
}

TEST_F(CommandSkillTest, PowerIsGatheredAFewTimesUntilTheNextAttack) {
  BattleUnit& unit = User(TypeId::AS1000501_GatherPowerPatkUp, {40, 2});
  for (int i = 0; i < 3; ++i) Cast(unit, {&unit});
  // The second value is the limit, so the third cast isn't counted. An attack makes the skill
  // available again.
  EXPECT_EQ(SkillOf(unit).totalActiveNum(), 2);
  unit.InvokeSkillAttack();
  EXPECT_TRUE(SkillOf(unit).IsEnableActive(unit));
}

TEST_F(CommandSkillTest, NobodyIsShieldedFromWhatTheirOwnSkillCosts) {
  BattleUnit& unit = User(TypeId::AS1001001_HpDownPatkUpSelf, {20, 3, 35});
  BattleUnit& guard = Player({1, 4});
  for (EventId id : {EventId::BF_Scapegoat, EventId::BF_Avoid, EventId::BF_PatkBarrier}) {
    SCOPED_TRACE(Name(id));
    // Back to full HP, so that the price is 20 percent of 1000 each time.
    unit.SetCurrentHp(1000);
    Attach(unit, id, {.stackNum = 1}, &guard);
    Cast(unit, {&unit});
    EndTurn();
    EXPECT_EQ(unit.CurrentHp(), 800);
    EXPECT_EQ(guard.CurrentHp(), 1000);
    // A single stack would be gone if the event had been used against the cost.
    EXPECT_TRUE(unit.ExistsEvent(id));
  }
}

TEST_F(CommandSkillTest, WhoTakesOverASkillIsItsOnlyTarget) {
  // One skill that hits and one that only weakens, since both have to pass to the guard.
  for (const auto& [typeId, values] : {std::pair(TypeId::AS1000302_PatkNormalDamageBleed, std::vector{100, 3}),
                                       {TypeId::AS1011102_PatkMatkDown, {3, 20}}}) {
    SCOPED_TRACE(Name(typeId));
    BattleUnit& unit = User(typeId, values);
    BattleUnit &enemy = Enemy({2, 3}), &guard = Enemy({2, 4});
    Attach(enemy, EventId::BF_Scapegoat, {.stackNum = 1}, &guard);
    Cast(unit, {&enemy});
    // Not just the effect but also the show must have the guard as its target, and the protected
    // enemy must not appear in it.
    const auto shown = scenarios.GetSelectedActiveSkillScenario()->GetSkillDirectionTargetAll();
    ASSERT_EQ(shown.size(), 1u);
    EXPECT_EQ(shown[0]->uniqueTag, guard.UniqueTag());
    EndTurn();
  }
}

TEST_F(CommandSkillTest, TargetsArePushedAway) {
  BattleUnit& unit = User(TypeId::AS1001702_PatkDamageThrustAway, {130});
  BattleUnit& enemy = Enemy({2, 3});
  field.InitFieldEffect(
      {{{2, 3}, int32_t(MapchipEffect::Kind::Heal), 10000}, {{9, 3}, int32_t(MapchipEffect::Kind::DefUp), 10000}});
  Cast(unit, {&enemy});
  EndTurn();
  // The cast alone doesn't move the enemy: it still has the effect of its old cell. ThrustAway()
  // moves it and exchanges the effect of cell 2,3 for that of cell 9,3.
  EXPECT_THAT(enemy.HasEventIds(), ElementsAre(EventId::MAP_Heal));
  field.ThrustAway(0);
  EXPECT_EQ(field.GetUnitPos(enemy), (Vec2{9, 3}));
  EXPECT_THAT(enemy.HasEventIds(), ElementsAre(EventId::MAP_DefUp));
}

TEST_F(CommandSkillTest, ASkillCantFollowItself) {
  BattleUnit& unit = User(TypeId::AS1005502_PatkPercentDamageBonusReattack, {100});
  BeginTurn(unit);
  EXPECT_TRUE(SkillOf(unit).IsEnableActive(unit));
  // The data holds the user and the skill used before. The skill is refused while its own id
  // stands there, and any other id, like the 1 below, allows it.
  battle.reattackData() = {unit.UniqueTag(), SkillOf(unit).skillData->id};
  EXPECT_FALSE(SkillOf(unit).IsEnableActive(unit));
  battle.reattackData().preSkillId = 1;
  EXPECT_TRUE(SkillOf(unit).IsEnableActive(unit));
}

TEST_F(CommandSkillTest, TheFallenComeBackForALife) {
  BattleUnit& unit = User(TypeId::AS1009207_ReviveFullAll, {});
  BattleUnit& dead = Player({2, 3});
  // More than the unit has, so it is surely dead. The skill must then offer it as a target, though
  // it can't be chosen by most others.
  dead.Damage(RixDef::Battle::DamageKind::Other, 5000);
  battle.TurnCountUp();
  EXPECT_EQ(units.GetSelectableUnit(unit, SkillOf(unit), 0), Units{&dead});
  EXPECT_EQ(SkillOf(unit).ForecastHpDelta(unit, {&dead}, 0)[dead.UniqueTag()].hpDelta, 1000);
  Cast(unit, {&dead});
  EXPECT_TRUE(dead.IsRevive());
  EXPECT_EQ(dead.CurrentHp(), 1000);
  // The revival costs the user its own life.
  EXPECT_TRUE(unit.IsDead());
}

TEST_F(CommandSkillTest, AMapEffectGoesToAnyFreeCell) {
  MakeMap({3, 2}, {{1, 0}});
  BattleUnit& unit = User(TypeId::AS1008511_PlaceMapEffectHeal, {12, 3});
  field.GetMapchip({0, 1})->SetEffect({MapchipEffect::Kind::Heal, nullptr});
  // Of the six cells 1,0 is blocked and 0,1 already has an effect. The rest come column by column,
  // wherever the user stands.
  EXPECT_THAT(field.GetActiveSkillAttackRange({0, 0}, {1, 1}, SkillOf(unit)),
              ElementsAre(Vec2{0, 0}, Vec2{1, 1}, Vec2{2, 0}, Vec2{2, 1}));
  // The cell is taken from the logged tap, so it has to be there before the skill is used.
  battle.SetTapPosLog(BattleManager::TapPosKind::SelectTarget, {2, 1});
  BeginTurn(unit);
  battle.SetSelectedCommandSkill(Kind::ActiveSpecial1);
  units.ActiveSelectedCommandSkill();
  auto reserved = unit.GetReserveEventData();
  ASSERT_EQ(reserved.size(), 1);
  // The tapped cell comes first, then the second value of the skill. The first value, 12, is kept
  // as a float.
  EXPECT_THAT(reserved[0]->eventParam.m_Int, ElementsAre(2, 1, 3, 0));
  EXPECT_EQ(reserved[0]->eventParam.m_Float[0], 12);
}

TEST_F(CommandSkillTest, AWrongNumberOfValuesIsReported) {
  BattleUnit& enemy = Enemy();
  // One value too many is reported, but the skill still works. One too few gives two reports, for
  // the number and for the index that is read in vain.
  BattleUnit& bleed = User(TypeId::AS1000302_PatkNormalDamageBleed, {100, 3, 1});
  BattleUnit& charm = User(TypeId::AS1000902_PatkDamageCharm, {2});
  Cast(bleed, {&enemy});
  EXPECT_EQ(EventsOf(enemy), "DBF_Bleed 3 0");
  Cast(charm, {&enemy});
  // A skill is checked at each timing of the turn.
  EXPECT_THAT(std::set(reports.begin(), reports.end()),
              testing::UnorderedElementsAre(
                  "EffectValueLength(=3) != (int)Param.Nr(=2) (skillId:10003020, skillLv:1)",
                  "EffectValueLength(=1) != Param.Nr(=2) (className:AS1000902_PatkDamageCharm)",
                  "idx(=1) < 0 || EffectValueLength(=1) <= idx (className:AS1000902_PatkDamageCharm)"));
}

TEST_F(CommandSkillTest, SharesOfHugeHpAreRight) {
  // 40 million x 80 is 3.2 billion, more than an int32_t holds, so a share must not be multiplied
  // out in 32 bits before it is divided by 100.
  constexpr int32_t kHp = 40'000'000, kShare = 32'000'000;
  struct {
    TypeId typeId;
    std::vector<int32_t> values;
    int32_t user, target;
  } cases[] = {{TypeId::AS1004302_Drain, {80}, kShare, -kShare},
               {TypeId::AS1001001_HpDownPatkUpSelf, {80, 3, 30}, -kShare, 0},
               {TypeId::AS1006105_HealMemberBySelfHp, {80}, -kShare / 2, kShare / 2},
               {TypeId::AS1009106_HpUpHealRange, {3, 80}, 0, kShare},
               {TypeId::AS1009007_ReviveAll, {80}, 0, kShare}};
  for (const auto& [typeId, values, onUser, onTarget] : cases) {
    BattleUnit& unit = User(typeId, values, {.hp = kHp});
    BattleUnit& target = Player({2, 3}, {.hp = kHp});
    // The giver shares here too, hence half of the 32 million on either side. A unit that is
    // missing from the map reads as 0.
    auto change = HpChange(unit, {&target});
    EXPECT_EQ(change[unit.UniqueTag()], onUser) << Name(typeId);
    EXPECT_EQ(change[target.UniqueTag()], onTarget) << Name(typeId);
  }
  BattleUnit& big = User(TypeId::AS1006702_PatkDamageByHp, {80}, {.hp = kHp});
  Cast(big, {&Enemy()});
  EXPECT_EQ(EventsOf(big), "OTH_ForceAttackBase 1 32000000");
}

TEST_F(CommandSkillTest, HugeHitsKillAndHugeHealsHeal) {
  // With 100000 a hit is 100000 x 100000 x 1.2 / 10 x 0.9, about 1.08 billion. That fits into an
  // int32_t, but four of them don't. With 10 million not even one does. An overflow could turn the
  // damage into a heal.
  for (int32_t patk : {100'000, 10'000'000}) {  // the sum is too big, or each hit is
    BattleUnit& unit = User(TypeId::AS1001602_PatkAttackQuadruple, {90, 4}, {.patk = patk});
    BattleUnit& enemy = Enemy({8, 3}, {.pdef = 1});
    Cast(unit, {&enemy});
    EXPECT_TRUE(enemy.IsDead()) << patk;
  }
  BattleUnit& healer = User(TypeId::AS1008605_HealMember, {1000}, {.matk = 2'000'000'000});
  BattleUnit& ally = Player({2, 3});
  ally.SetCurrentHp(500);
  Cast(healer, {&ally});
  // The heal is far beyond the range too, and must end at the maximum.
  EXPECT_EQ(ally.CurrentHp(), 1000);
}

TEST_F(CommandSkillTest, TheTutorialsSureDefeatIsForRivals) {
  // In this type of battle a hit on the other side kills whatever its strength, while a heal for
  // an ally must stay a heal.
  battle.battleType = RixDef::Battle::BattleType::Tutorial;
  BattleUnit &ally = Player({2, 3}), &enemy = Enemy();
  ally.SetCurrentHp(500);
  Cast(User(TypeId::AS1008605_HealMember, {100}), {&ally});
  EXPECT_GT(ally.CurrentHp(), 500);
  Cast(User(TypeId::AS1000402_PatkDamage, {100}), {&enemy});
  EXPECT_TRUE(enemy.IsDead());
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
