/*
 * Checks skills from their slots to their traces: how they are registered, whom they can select,
 * when they may be used and what they leave behind. SkilledPlayer builds a unit with known skills,
 * and BeginTurn and Use then play one as a command. The results are read back from HP and events,
 * from the scenarios for the display, from the event log and from the reports of wrong input.
 * Other tests skip the command and call the managers directly with a skill as the root.
 */
#include "BattleTest.h"
#include "battle/events/ArmsBase.h"
#include "battle/events/StatusDebuffs.h"

namespace Tessmoor::Rix::Battle {
namespace {

using RixDef::Skill::Kind;
using SkillParam::Owner;
using SkillParam::UniqueKind;
using testing::ElementsAre;
using testing::IsEmpty;

// Builds skills from bare numbers, so that expected values can be worked out from the test alone.
class SkillTest : public BattleTest {
 protected:
  static constexpr int32_t kDamage = 1000402, kCurse = 1011902, kRelease = 1009905, kPassive = 2000201;

  // The id comes from the type, so the two damage skills of SkilledPlayer share one id and differ
  // only in slot, values and recast. There is one row of values, for level 1, the level with which
  // they are registered.
  static Data::ActiveSkill Skill(int32_t type, TargetKind targetKind, std::vector<int32_t> values, int32_t recast = 0) {
    Data::ActiveSkill skill;
    skill.id = type * 10;
    skill.lv = 1;
    skill.skillType = type;
    skill.targetKind = int32_t(targetKind);
    skill.category = type == kDamage ? 1 : 3;
    skill.damageAttribute = 1;
    skill.levelEffects = {{1, std::move(values), "text"}};
    skill.recast = recast;
    skill.attackRange = 9;
    return skill;
  }
  // Stands at {1, 3} with five skills: a passive one and four commands. Tests of reach count their
  // distances from this cell.
  BattleUnit& SkilledPlayer(Stats stats = {}) {
    BattleUnit& unit =
        AddUnit(UnitType::Player, {1, 3}, stats,
                {Skill(kDamage, TargetKind::EnemySingle, {100}), Skill(kCurse, TargetKind::EnemySingle, {100, 2}, 3),
                 Skill(kRelease, TargetKind::AllySingle, {}, 2), Skill(kDamage, TargetKind::EnemySingle, {200}, 1000)});
    unit.passiveSkill.id = 1;
    unit.passiveSkill.skillType = kPassive;
    unit.passiveSkill.levelEffects = {{1, {10}, ""}};
    unit.passiveSkill.targetKind = int32_t(TargetKind::Self);
    unit.RegisterSkill(Owner::Main, Kind::Passive, unit.passiveSkill, 1);
    // The kinds from 10 on are the command slots in the order of the list above: ActiveNormal
    // deals damage, ActiveSpecial1 curses, ActiveSpecial2 releases debuffs and ActiveSecret deals
    // double damage.
    for (int i = 0; i < 4; ++i) unit.RegisterSkill(Owner::Main, Kind(10 + i), unit.activeSkills[i], 1);
    return unit;
  }
};

// Owner and kind together give one slot, and the masks take it apart again. Pairs without a slot
// give None: a sub unit has a passive skill but no normal command.
TEST_F(SkillTest, Slots) {
  EXPECT_EQ(SkillParam::CreateUniqueKind(Owner::Main, Kind::ActiveSecret), UniqueKind::MainCommandSecret);
  EXPECT_EQ(SkillParam::CreateUniqueKind(Owner::Sub, Kind::ActiveNormal), UniqueKind::None);
  EXPECT_EQ(SkillParam::CreateUniqueKind(Owner::Out, Kind::Passive), UniqueKind::None);
  EXPECT_EQ(SkillParam::OwnerMask(UniqueKind::SubAuto), Owner::Sub);
  EXPECT_EQ(SkillParam::KindMask(UniqueKind::SubAuto), Kind::Passive);
  EXPECT_EQ(AllOf<SkillParam::TypeId>().size(), 215);
}

TEST_F(SkillTest, ADamageSkillIsRecordedAndThenApplied) {
  BattleUnit& unit = SkilledPlayer({.patk = 200});
  BattleUnit& enemy = Enemy({8, 3}, {.hp = 1000, .pdef = 24});
  BeginTurn(unit);
  Use(Kind::ActiveNormal, {&enemy});
  // By the formula a plain hit gives 4800 / 24 = 200 and a critical one 300. With 16 to either
  // side the ranges are 184 to 216 and 284 to 316, so 250 tells them apart whatever the dice say.
  int32_t damage = 1000 - enemy.CurrentHp();  // 0.12 x 200 x 200 / 24, half more when critical
  EXPECT_NEAR(damage, damage > 250 ? 300 : 200, 16);
  SkillBase* skill = unit.GetSkillClass(Owner::Main, Kind::ActiveNormal);
  EXPECT_EQ(skill->totalActiveNum(), 1);
  // The scenario keeps HP from before and after the hit, so the display doesn't depend on the
  // unit's present state.
  auto scenario = scenarios.GetSelectedActiveSkillScenario();
  ASSERT_TRUE(scenario);
  auto shown = scenario->GetTargetUnit("E1");
  EXPECT_EQ(shown->numEffect.value, damage);
  EXPECT_EQ(shown->beforeHp.current, 1000);
  EXPECT_EQ(shown->afterHp.current, 1000 - damage);
  EXPECT_THAT(reports, IsEmpty());

  const auto& log = battle.getEventLog();
  // Two entries are there before those of the skill. Numbers start at 1, so index 4 has the number
  // 5. The entry for deaths is written even when nobody died, with a count of 0.
  ASSERT_EQ(log.size(), 5);
  EXPECT_EQ(log[2].As<SkillActiveLog>()->uniqueKind, UniqueKind::MainCommandNormal);
  EXPECT_EQ(log[3].As<DamageLog>()->GetTargetReceiveDamage("E1"), damage);
  EXPECT_EQ(log[4].As<DeadLog>()->GetKillNum(), 0);
  EXPECT_EQ(log[4].no, 5);
}

// The skill keeps the tags of its events to be able to take them back. The curse has a chance of
// 100 percent and two stacks, which bring Move from 3 down to 1. Cancelling restores it and
// empties the list of tags.
TEST_F(SkillTest, ASkillKnowsTheEventsThatItHasAttached) {
  BattleUnit& unit = SkilledPlayer();
  BattleUnit& enemy = Enemy();
  BeginTurn(unit);
  Use(Kind::ActiveSpecial1, {&enemy});
  EXPECT_EQ(enemy.Move(), 1);
  SkillBase* skill = unit.GetSkillClass(Owner::Main, Kind::ActiveSpecial1);
  EXPECT_THAT(skill->registerEventTags(), ElementsAre(enemy.GetEvent(EventId::DBF_Cursed)->EventUniqueTag()));
  EXPECT_EQ(skill->affectedKind(), SkillParam::AffectedKind::Worse);
  skill->CancelEvent(enemy, enemy);
  EXPECT_EQ(enemy.Move(), 3);
  EXPECT_THAT(skill->registerEventTags(), IsEmpty());

  Attach(unit, EventId::DBF_Cursed, DBF_Cursed::Param::Create(5, true, 1));
  // Both skills are used in the same turn, so the enemy chosen for the first has to go before the
  // second gets its own target.
  battle.ClearTargetUnit();
  Use(Kind::ActiveSpecial2, {&unit});
  EXPECT_FALSE(unit.ExistsEvent(EventId::DBF_Cursed));
}

TEST_F(SkillTest, PassiveSkillsFireAtTheirTiming) {
  BattleUnit& unit = SkilledPlayer({.patk = 1000});
  // This isn't the timing of the skill, so nothing changes. At UnitAppear ten percent are added,
  // 1000 to 1100, and invalidating takes exactly these back.
  unit.ActiveSkill(Timing::SelfTurnStart);
  EXPECT_EQ(unit.Patk(), 1000);
  unit.ActiveSkill(Timing::UnitAppear);
  EXPECT_EQ(unit.Patk(), 1100);
  unit.InvalidatePassiveSkill();
  EXPECT_EQ(unit.Patk(), 1000);
  // In a tutorial the same call at the right timing has no effect.
  battle.battleType = RixDef::Battle::BattleType::Tutorial;
  unit.ActiveSkill(Timing::UnitAppear);
  EXPECT_EQ(unit.Patk(), 1000);
}

TEST_F(SkillTest, RecastsCountTheTurnsToWait) {
  BattleUnit& unit = SkilledPlayer();
  const Kind kind = Kind::ActiveSpecial1;
  EXPECT_TRUE(unit.IsEnableActiveCommand(kind));
  // A recast counts up from 0 to the skill's 3 turns. Emptied, it has 3 turns remaining, and after
  // a decrease by 2 it stands at 2 of 3, or 66.7 percent.
  unit.EmptySkillRecastAll();
  EXPECT_EQ(unit.GetSkillRecastRemain(kind), 3);
  EXPECT_EQ(unit.GetSkillRecast(kind), 0);
  EXPECT_FALSE(unit.IsEnableActiveCommand(kind));
  unit.DecreaseRecast(kind, 2);
  EXPECT_NEAR(unit.GetRecastRate(kind), 66.7, 0.1);
  unit.DecreaseRecast(kind, 5);
  // The direct value is 0 when the skill is ready and negative by the turns still missing.
  // Decreasing by 5 with one turn left therefore stops at 0 and saves up nothing for later.
  EXPECT_EQ(unit.GetSkillRecastDirect(kind), 0);
  unit.IncreaseRecast(kind, 2);
  EXPECT_EQ(unit.GetSkillRecastDirect(kind), -2);
  unit.EmptySkillRecast(Kind::ActiveSecret);
  // The secret skill has no turns to wait even with its recast of 1000, as the gauge decides about
  // it. The coop slot is empty here and gives a rate of 0.
  EXPECT_EQ(unit.GetSkillRecastRemain(Kind::ActiveSecret), 0);
  EXPECT_EQ(unit.GetRecastPer(Kind::Coop), 0);
}

TEST_F(SkillTest, TheSecretGaugeOpensTheSecretAndTheCoopSkill) {
  BattleUnit& unit = SkilledPlayer({.hp = 1000});
  unit.RegisterSkill(Owner::Main, Kind::Coop, unit.activeSkills[3], 1);
  unit.AddSecretGaugeDirectRate(30);
  EXPECT_EQ(unit.secretGaugeValue(), 300);
  // The gauge goes by the share of HP lost and not by the damage itself: these 305 add 270.
  unit.AddSecretGauge(SecretGaugeParam::AddType::Damaged, 305);  // 30.5 percent of its HP
  EXPECT_EQ(unit.secretGaugeValue(), 570);
  EXPECT_FALSE(unit.IsEnableSecretSkill());
  // What goes beyond the full 1000 is cut off.
  unit.AddSecretGaugeDirect(5000);
  EXPECT_EQ(unit.secretGaugeValue(), 1000);
  EXPECT_TRUE(unit.IsSecretGaugeFulledTurn());
  EXPECT_TRUE(unit.IsEnableActiveCommand(Kind::ActiveSecret));
  // The coop skill needs low HP besides a full gauge. With 1000 HP the limit is 200, a fifth, and
  // the limit itself still counts.
  unit.SetCurrentHp(201);
  EXPECT_FALSE(unit.IsEnableActiveCommand(Kind::Coop));
  unit.SetCurrentHp(200);
  EXPECT_TRUE(unit.IsEnableActiveCommand(Kind::Coop));
  // One use shuts the coop skill, though gauge and HP would still allow it.
  unit.GetSkillClass(Owner::Main, Kind::Coop)->totalActiveNum() = 1;
  EXPECT_FALSE(unit.IsEnableActiveCommand(Kind::Coop));

  // This unit was given no secret skill, and its gauge doesn't become full even with the whole
  // rate added.
  BattleUnit& plain = Player();
  plain.AddSecretGaugeDirectRate(100);
  EXPECT_FALSE(plain.isFullSecretGauge());
}

TEST_F(SkillTest, WrongSkillsAreReportedAndLeftOut) {
  BattleUnit& unit = SkilledPlayer();
  Data::ActiveSkill unknown = Skill(99, TargetKind::EnemySingle, {});
  // A type without a class is reported twice, once by the search for the class and once by the
  // registration, and the slot stays empty. A slot that is taken keeps its first skill, so the
  // count remains at five.
  unit.RegisterSkill(Owner::Main, Kind::Coop, unknown, 1);
  unit.RegisterSkill(Owner::Main, Kind::ActiveNormal, unit.activeSkills[1], 1);
  EXPECT_EQ(unit.CountSkillDic(), 5);
  EXPECT_EQ(unit.GetSkillData(Owner::Main, Kind::ActiveNormal)->skillType, kDamage);
  EXPECT_THAT(reports,
              ElementsAre("[BattleUnit] CreateSkillClass / skillTypeId(=99) don't exist "
                          "class(skillTypeIdName = )",
                          "skillClass == null(skillTypeId=99)", "skillDic.ContainsKey (uniqueKind=MainCommandNormal)"));
}

TEST_F(SkillTest, WhomASkillCanSelect) {
  BattleUnit& unit = SkilledPlayer();
  BattleUnit& ally = Player({2, 3});
  BattleUnit& dead = Player({5, 5});
  BattleUnit& near = Enemy({3, 3});
  BattleUnit& far = Enemy({9, 3});
  // The registered skill reads the unit's own record and not a copy. Changing targetKind here
  // changes whom the skill can select without registering it again.
  Data::ActiveSkill& record = unit.activeSkills[0];
  SkillBase& skill = *unit.GetSkillClass(Owner::Main, Kind::ActiveNormal);
  battle.TurnCountUp();
  dead.Damage(RixDef::Battle::DamageKind::Other, 5000);
  // Puts the death into an earlier turn than the selections that follow.
  battle.TurnCountUp();
  using Option = SkillParam::ServantOption;
  // The reach is 3, and from {1, 3} the enemies are 2 and 8 columns away. EnemySingle finds only
  // the near one, while the kinds for all and for the row ignore the reach. Both distances are
  // even, so the odd row is empty. The AllyMember kinds leave out the unit itself, and the dead
  // are found only with their own option.
  struct {
    TargetKind kind;
    Option option;
    Units selected;
  } cases[] = {{TargetKind::Self, Option::Field, {&unit}},
               {TargetKind::EnemySingle, Option::Field, {&near}},
               {TargetKind::EnemySingle, Option::Dead, {}},
               {TargetKind::EnemyAll, Option::Field, {&near, &far}},
               {TargetKind::EnemyHorizon, Option::Field, {&near, &far}},
               {TargetKind::EnemyHorizonOdd, Option::Field, {}},
               {TargetKind::EnemyHorizonEven, Option::Field, {&near, &far}},
               {TargetKind::AllySingle, Option::Field, {&unit, &ally}},
               {TargetKind::AllyMemberArea, Option::Field, {&ally}},
               {TargetKind::AllyAll, Option::None, {}},
               {TargetKind::AllyAll, Option::Field, {&unit, &ally}},
               {TargetKind::AllyAll, Option::Dead, {&dead}},
               {TargetKind::AllyMemberAll, Option::Field, {&ally}},
               {TargetKind::Map, Option::Field, {}}};
  for (const auto& [kind, option, selected] : cases) {
    record.targetKind = int32_t(kind);
    skill.ServantOption = option;
    EXPECT_EQ(units.GetSelectableUnit(unit, skill, 3), selected) << int(kind) << " " << Name(option);
  }
  // A planned cell counts for the unit itself, and nothing is reached from outside of the map.
  record.targetKind = int32_t(TargetKind::AllyArea);
  skill.ServantOption = Option::Field;
  // Around {2, 3} a reach of 1 includes {1, 3}, where the unit really stands. As it is planned to
  // be at {9, 6}, only the ally is left.
  EXPECT_EQ(units.GetSelectableUnit(unit, {9, 6}, {2, 3}, skill, 1), Units{&ally});
  EXPECT_THAT(units.GetSelectableUnit(unit, {-1, 0}, {2, 3}, skill, 1), IsEmpty());

  record.targetKind = int32_t(TargetKind::EnemySingle);
  skill.ServantOption = Option::Debuff;
  // The near enemy is in reach but has no debuff yet. The curse alone makes it selectable.
  EXPECT_THAT(units.GetSelectableUnit(unit, skill, 3), IsEmpty());
  Attach(near, EventId::DBF_Cursed, DBF_Cursed::Param::Create(5, true, 1));
  EXPECT_EQ(units.GetSelectableUnit(unit, skill, 3), Units{&near});
  // This overload asks about a cell and takes no skill, so the option set above doesn't matter.
  EXPECT_EQ(units.GetSelectableUnit(unit, {9, 3}, 1), Units{&far});
  EXPECT_EQ(units.GetNearestRivalUnit(unit), &near);

  const Cells impact = {{3, 3}};
  EXPECT_EQ(units.GetTargetableUnitByTapPos({3, 3}, unit, {&near}, TargetKind::EnemySingle, impact), Units{&near});
  // A tap that hits no selectable unit gives nullopt, while a skill on the map gives a valid but
  // empty list. Callers must keep the two apart.
  EXPECT_EQ(units.GetTargetableUnitByTapPos({9, 3}, unit, {&near}, TargetKind::EnemySingle, impact), std::nullopt);
  EXPECT_EQ(units.GetTargetableUnitByTapPos({0, 0}, unit, {}, TargetKind::Map, impact), Units());
}

TEST_F(SkillTest, DirectEffects) {
  BattleUnit& unit = SkilledPlayer();
  BattleUnit& enemy = Enemy();
  SkillBase& root = *unit.GetSkillClass(Owner::Main, Kind::ActiveNormal);
  auto timing = ScenarioTiming::FightAfter;
  unit.EmptySkillRecastAll();
  EXPECT_THAT(units.DecreaseRecastAll(root, timing, unit, DecreaseRecastAllData::Create(2, {&unit})),
              ElementsAre(true));
  EXPECT_EQ(unit.GetSkillRecastRemain(Kind::ActiveSpecial1), 1);
  // This data lacks the number of turns, so the effect fails with a report and changes no recast.
  EXPECT_THAT(units.DecreaseRecastAll(root, timing, unit, AffectedTargetBase::Create({&unit})), ElementsAre(false));
  EXPECT_EQ(reports.size(), 1);

  int32_t wait = battle.GetWaitData("E1")->Value;
  units.DecreaseWait(root, timing, unit, DecreaseWait::Create(200, {&enemy}));
  EXPECT_EQ(battle.GetWaitData("E1")->Value, wait - 200);

  Attach(enemy, EventId::DBF_Cursed, DBF_Cursed::Param::Create(3, true, 1));
  Attach(enemy, EventId::DBF_CharmPdamage, DBF_CharmBase::Param::Create(3, 100, 100));
  // Two stacks are taken from the curse's 3, and 1 is left.
  units.ReduceDebuffStack(root, timing, unit, ReduceDebuffStackData::Create(2, {&enemy}));
  EXPECT_EQ(enemy.GetEvent(EventId::DBF_Cursed)->stackNum(), 1);
  EXPECT_EQ(enemy.GetEvent(EventId::DBF_CharmPdamage)->stackNum(), 5);  // it harms when its time is up
  // The answers are per target: there is no buff to release, but there are debuffs, and one call
  // removes both.
  EXPECT_THAT(units.ReleaseBuff(root, timing, unit, AffectedTargetBase::Create({&enemy})), ElementsAre(false));
  EXPECT_THAT(units.ReleaseDebuff(root, timing, unit, AffectedTargetBase::Create({&enemy})), ElementsAre(true));
  EXPECT_THAT(enemy.HasEvents(), IsEmpty());
}

TEST_F(SkillTest, RecordsOfDamageCanBeAskedAndChanged) {
  using RixDef::Battle::DamageKind;
  using E = Data::DamageAttribute::E;
  BattleUnit& a = Enemy({8, 1});
  BattleUnit& b = Enemy({8, 2});
  // The rows go with the targets by index: a gets 100 and 50, b gets 30. With the 5 from the other
  // record, a has 155 in all and 150 under the number 7.
  battle.AddDamageData(DamageKind::ActiveSkill, Timing::ActCommand, E::None, 7, true, nullptr, {&a, &b},
                       {{100, 50}, {30}});
  battle.AddDamageData(DamageKind::BuffDebuff, Timing::SelfTurnEnd, E::None, 8, false, nullptr, a, {5});
  EXPECT_EQ(battle.GetDamageSum("E1", DamageKind::All), 155);
  EXPECT_EQ(battle.GetDamageSum("E1", DamageKind::All, 7), 150);
  EXPECT_EQ(battle.GetDamageData("E2", DamageKind::All).size(), 1);
  // The new list replaces both hits of the record, so a is left with the 5 of the other one.
  battle.RewriteDamage(DamageKind::ActiveSkill, 7, "E1", {0});
  EXPECT_EQ(battle.GetAllDamageSum("E1"), 5);
  // DamageKind::None and the number 0 narrow nothing down here. Both records of E1 go, and only
  // that of E2 remains.
  battle.ClearDamage("E1", DamageKind::None, 0);
  EXPECT_EQ(battle.GetDamageData(DamageKind::All).size(), 1);
  EXPECT_EQ(battle.GetAllDamageSum("E2"), 30);
  EXPECT_TRUE(units.ReflectAllDamageData());
  EXPECT_EQ(b.CurrentHp(), 970);

  // A heal of 0 still gives 1 HP, from 970 to 971. Reflecting uses the records up, so the second
  // call has nothing to do and answers false.
  battle.AddHealData(RixDef::Battle::HealKind::Skill, 7, nullptr, b, 0);
  EXPECT_TRUE(units.ReflectAllHealData());
  EXPECT_EQ(b.CurrentHp(), 971);
  EXPECT_FALSE(units.ReflectAllHealData());
}

TEST_F(SkillTest, GroupsRatesAndRoots) {
  namespace Group = SkillParam::Group;
  // The pairs lie at the edges of the ranges and in the gaps between them, where an id belongs to
  // no group.
  for (auto [id, group] : {std::pair(999, Group::E::None),
                           {1000, Group::E::Normal},
                           {2999, Group::E::AutoSkill},
                           {3500, Group::E::None},
                           {5000, Group::E::CommandSkill},
                           {7999, Group::E::CommandSkill},
                           {8000, Group::E::None}}) {
    EXPECT_EQ(Group::CalcGroup(id), group) << id;
  }
  // Takes the thousands of an id: 5 answers as 5000 does above.
  EXPECT_EQ(Group::CalcGroupBit(5), Group::Bit::CommandSkill);

  using Index = SkillParam::SkillEffect::Rate::E;
  SkillParam::SkillEffect::Rate rate;
  // Prev and Next only mark the ends of the range. Setting them is ignored, and reading them gives
  // 0.
  for (Index index : {Index::Prev, Index::Mdef, Index::Next}) rate.SetRate(index, 2);
  EXPECT_THAT((std::array{rate.GetRate(Index::Prev), rate.GetRate(Index::Mdef), rate.GetRate(Index::Next)}),
              ElementsAre(0, 2, 0));
  SkillParam::DamageRate damage;
  EXPECT_EQ(damage.GetRate(SkillParam::TypeId(kDamage)), 1);
  // A type without a rate counts as 1, so it changes no product. Setting the same type again
  // replaces its rate instead of adding a second.
  for (float value : {2.0f, 3.0f}) damage.SetRate(SkillParam::TypeId(kDamage), value);
  EXPECT_THAT(damage.GetRateValues(), ElementsAre(3));

  BattleUnit& unit = SkilledPlayer();
  const SkillBase* skill = unit.GetSkillClass(Owner::Main, Kind::ActiveNormal);
  EXPECT_EQ(skill->GetSkillGroup(), Group::E::None);
  // The answer is the base class of the root and not its concrete class, so one comparison tells
  // skills from events. No root gives a null type.
  EXPECT_EQ(*AnimationScenario::GetRootType(skill), typeid(SkillBase));
  EXPECT_EQ(*AnimationScenario::GetRootType(Attach(unit, EventId::DBF_Stun, {.stackNum = 1})), typeid(EventBase));
  EXPECT_EQ(AnimationScenario::GetRootType(nullptr), nullptr);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
