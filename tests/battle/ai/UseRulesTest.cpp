// When and at whom units use their skills, for each AI category.
#include "AiTest.h"
#include "battle/ai/ActiveCommandUse.h"
#include "battle/events/PlacedMapEffects.h"

namespace Tessmoor::Rix::Battle {
namespace {

class UseRulesTest : public AiTest {
 protected:
  /// An empty field with a unit in the middle that can't move. Its one skill reaches everybody.
  ActiveCommandUse& MakeUser(Id id, TargetKind targetKind, int32_t hp = 1000,
                             Personality personality = Personality::Combative, int32_t skillType = 1000102,
                             std::vector<int32_t> values = {}) {
    // The old judge goes first, as it works on a unit that is about to be removed.
    judge.reset();
    units.ClearUnitList();
    entities.ClearAll();
    entities.EntityData().battleSystem.waitList.clear();
    // Ids whose leading part is 3 belong to the cooperation slot. The rest, those named Secret
    // included, are judged as a special skill, which needs no gauge here.
    const bool isCoop = int32_t(id) / RixDef::Skill::AiCategory::kSkillKeta == 3;
    Data::ActiveSkill skill = Skill(id, targetKind);
    skill.skillType = skillType;
    skill.levelEffects[0].effectValues = std::move(values);
    // Four copies fill the list, but just the second is registered below, under the slot that is
    // judged. With a move of 0 the user's own cell is its one place to act from.
    BattleUnit& user = AddUnit(UnitType::Player, {4, 3}, {.move = 0}, {skill, skill, skill, skill});
    user.SetCurrentHp(hp);
    const Kind kind = isCoop ? Kind::Coop : Kind::ActiveSpecial1;
    user.RegisterSkill(SkillParam::Owner::Main, kind, user.activeSkills[1], 1);
    BeginTurn(user);
    judge = std::make_unique<ActiveCommandUse>(user, personality, kind);
    return *judge;
  }
  static UnitType TargetSide(TargetKind targetKind) {
    return RixDef::SkillFunc::IsTargetKindEnemy(targetKind) ? UnitType::Enemy : UnitType::Player;
  }
  /// The chance that the skill is used, in percent and exact: it is judged once with each draw from 1 to 100, or with
  /// each pair of draws in steps of ten.
  int GetRate(int draws = 1) {
    // Each of the 100 possible outcomes gets one seed that produces it, so counting the uses gives
    // the percentage without sampling error. With one draw, 374 falls under 37. With two, 374 and
    // 812 fall under 3 * 10 + 8 = 38.
    std::map<int, uint32_t> seeds;
    for (uint32_t seed = 0; seeds.size() < 100; ++seed) {
      Random::Seed(seed);
      const int first = Random::Range(0, 999), second = Random::Range(0, 999);
      const int step = draws == 1 ? 10 : 100;
      // A number right on a limit could be counted on either side of it once the rule scales the
      // draw to its own range, so such seeds are passed over.
      if (first % step == 0 || second % step == 0) continue;  // the limits themselves
      // emplace keeps the first seed found for an outcome, and the loop goes on until no outcome
      // is missing.
      seeds.emplace(draws == 1 ? first / 10 : first / 100 * 10 + second / 100, seed);
    }
    int used = 0;
    for (auto [draw, seed] : seeds) {
      // Seeding again right before each judgement makes the rule meet the very numbers sorted
      // above. This holds as long as the rule draws nothing else beforehand.
      Random::Seed(seed);
      used += judge->JudgeMain();
    }
    return used;
  }
  /// Of the inferno's mark, which a rule asks for, the game has no event: another one is taken for it.
  void Mark(BattleUnit& unit, EventId id) {
    if (EventBase::Classes().Find(id)) return Put(unit, id);
    Put(unit, EventId::DBF_PatkDown);
    // The event is found by its own id and its tag noted before the stored entity is relabelled.
    // Afterwards a search for DBF_PatkDown would no longer describe it.
    const std::string& tag = unit.GetEvent(EventId::DBF_PatkDown)->EventUniqueTag();
    entities.GetEvent(unit.UniqueTag(), tag)->id = id;
  }
  /// Whom it is used on when chance allows it; "-" when it never is.
  std::string GetTargets() {
    // The smallest chance among the rules tested is 5 percent, and missing that 300 times in a row
    // happens about twice in ten million runs. An empty answer differs from "-": the skill is
    // used, but the rule lists no units.
    for (int i = 0; i < 300; ++i) {
      if (judge->JudgeMain()) return Tags(judge->TargetableUnits());
    }
    return "-";
  }

  std::unique_ptr<ActiveCommandUse> judge;
};

TEST_F(UseRulesTest, ChancesDependOnTheNumberInReach) {
  using enum TargetKind;
  struct {
    Id id;
    TargetKind targetKind;
    std::array<int, 4> rates;  // with one to four units that count
    EventId mark = EventId::None;
  } cases[] = {{Id::AttackRange, EnemyArea, {30, 80, 80, 80}},
               {Id::AttackAll, EnemyAll, {100, 100, 100, 100}},
               {Id::ConditionDebuffNum, EnemySingle, {100, 100, 100, 100}, EventId::DBF_PatkDown},
               {Id::SecretConditionExplode, EnemyAll, {30, 100, 100, 100}, EventId::DBF_CharmMdamage},
               {Id::SecretConditionInferno, EnemyAll, {30, 100, 100, 100}, EventId::DBF_InfernoMark},
               {Id::BuffAll, AllyMemberAll, {0, 5, 10, 20}},
               {Id::BuffRange, AllyMemberArea, {0, 5, 10, 15}},
               {Id::PowerUpAll, AllyMemberAll, {0, 10, 20, 30}},
               {Id::PowerUpRange, AllyMemberArea, {5, 10, 20, 20}},
               {Id::BuffSingle, AllyMemberSingle, {20, 20, 20, 20}},
               {Id::BuffSingleAvoid, AllyMemberSingle, {40, 40, 40, 40}},
               {Id::BuffSingleAvoid, AllyMemberSingle, {0, 0, 0, 0}, EventId::BF_Avoid},
               {Id::BuffSingleRecast, AllyMemberSingle, {30, 30, 30, 30}},
               {Id::BuffRangeSurehit, AllyMemberArea, {50, 30, 30, 30}, EventId::BF_Avoid},
               {Id::DebuffSingle, EnemySingle, {40, 40, 40, 40}},
               {Id::DebuffAll, EnemyAll, {10, 20, 20, 30}},
               {Id::DebuffRange, EnemyArea, {5, 10, 20, 30}},
               {Id::DebuffReleaseSingle, AllyMemberSingle, {70, 70, 70, 70}, EventId::DBF_PatkDown},
               {Id::DebuffReleaseRange, AllyMemberArea, {10, 20, 30, 40}, EventId::DBF_PatkDown},
               {Id::DebuffReleaseAll, AllyMemberAll, {0, 20, 20, 40}, EventId::DBF_PatkDown},
               {Id::BuffReleaseAll, EnemyAll, {10, 30, 30, 100}, EventId::BF_PatkUp},
               {Id::PowerDownAll, EnemyAll, {40, 40, 40, 40}}};
  for (const auto& test : cases) {
    MakeUser(test.id, test.targetKind);
    // The field isn't rebuilt between the counts: each round adds one more unit, so rates[i] is
    // read with i + 1 of them. A rule for evading or weakened units needs the mark on each new one
    // before its rate is taken.
    for (int i = 0; i < 4; ++i) {
      BattleUnit& unit = AddUnit(TargetSide(test.targetKind), {float(i), 0});
      if (test.mark != EventId::None) Mark(unit, test.mark);
      EXPECT_EQ(GetRate(), test.rates[i]) << Name(test.id) << " with " << i + 1;
    }
  }
}

TEST_F(UseRulesTest, TargetsDependOnHpAndLevel) {
  using enum TargetKind;
  struct Target {
    int32_t current, hp = 1000, lv = 1;
  };
  // The user is P1, so allies start at P2 and enemies at E1, and the order of the tags is the
  // order of preference. HP is compared as a number, not as a share: AttackSingle takes 100 of 200
  // before 300 of 3000. HealSingle picks the ally with the least HP first and tests its share
  // afterwards. With 500 of 5000 and 300 of 500 it looks at the second, finds 60 percent and gives
  // up. Pairs such as 700 and 701 mark the limits.
  struct {
    Id id;
    TargetKind targetKind;
    int32_t userHp;
    std::vector<Target> targets;
    std::string_view chosen;
  } cases[] = {{Id::AttackSingle, EnemySingle, 1000, {{400, 2000}, {100, 400}}, "E2"},
               {Id::AttackSingle, EnemySingle, 1000, {{100, 200}, {300, 3000}}, "E1"},
               {Id::AttackSingle, EnemySingle, 1000, {{100}, {100, 1000, 2}, {100, 1000, 2}}, "E2"},
               {Id::AttackSingleBomb, EnemySingle, 1000, {{750}, {5000, 10000}, {800}}, "E3E1"},
               {Id::AttackSingleBomb, EnemySingle, 1000, {{100}, {900}}, "E2E1"},
               {Id::AbsorbHp, EnemySingle, 700, {{500}, {900}}, "E2"},
               {Id::AbsorbHp, EnemySingle, 701, {{500}, {900}}, "-"},
               {Id::DeathBlow, EnemySingle, 1000, {{290}, {280}, {500}}, "E2E1"},
               {Id::DeathBlow, EnemySingle, 1000, {{300}}, "-"},
               {Id::All, EnemyAll, 1000, {}, ""},
               {Id::HealSingle, AllyMemberSingle, 1000, {{600, 2000}, {200, 600}}, "P3"},
               {Id::HealSingle, AllyMemberSingle, 1000, {{500, 5000}, {300, 500}}, "-"},
               {Id::HealSingleSmall, AllyMemberSingle, 1000, {{500}, {400}, {501}}, "P3P2"},
               {Id::HealSelf, Self, 400, {}, "P1"},
               {Id::HealSelf, Self, 401, {}, "-"},
               {Id::HealRange, AllyMemberArea, 1000, {{500}, {400}}, ""},
               {Id::HealRange, AllyMemberArea, 1000, {{500}, {501}}, "-"},
               {Id::HealAll, AllyMemberAll, 1000, {{500}, {400}, {900}}, "P3P2"},
               {Id::HealAll, AllyMemberAll, 1000, {{500}, {900}}, "-"},
               {Id::SelfSacrifice, Self, 800, {}, "P1"},
               {Id::SelfSacrifice, Self, 799, {}, "-"},
               {Id::ScapegoatSingle, AllyMemberSingle, 1000, {{400}, {300}}, "P3"},
               {Id::ScapegoatSingle, AllyMemberSingle, 1000, {{400}, {300, 500}}, "-"},
               {Id::BuffSingle, AllyMemberSingle, 1000, {{500}, {900}, {900, 1000, 2}}, "P4"},
               {Id::BuffSingleAvoid, AllyMemberSingle, 1000, {{500}, {400}}, "P3P2"},
               {Id::DebuffSingle, EnemySingle, 1000, {{500}, {900}}, "E2"},
               {Id::CoopAttackSingle, EnemySingle, 200, {{450}, {400}}, "E2"},
               {Id::CoopAttackSingle, EnemySingle, 201, {{450}, {400}}, "-"},
               {Id::CoopAttackAll, EnemyAll, 200, {{450}, {400}}, "E1E2"},
               {Id::CoopHealSingle, AllyMemberSingle, 200, {{390}}, "P2"},
               {Id::CoopHealSingle, AllyMemberSingle, 200, {{395}}, "-"},
               {Id::CoopHealAll, AllyMemberAll, 200, {{500}, {400}, {300}, {900}}, "P4P3P2"},
               {Id::CoopHealAll, AllyMemberAll, 200, {{500}, {400}, {900}}, "-"},
               {Id::CoopStausUp, AllyMemberAll, 200, {{700}, {900, 1000, 2}, {600, 1000, 9}}, "P3P2"},
               {Id::CoopStausDown, EnemyAll, 200, {{600}, {500, 1000, 9}, {650}}, "E2E3E1"}};
  for (const auto& test : cases) {
    MakeUser(test.id, test.targetKind, test.userHp);
    for (const Target& target : test.targets) {
      // The user is counted already, so x begins at 1 and each target gets a cell of its own in
      // row 0, clear of the user at (4, 3).
      const Vec2 pos = {float(units.GetAllUnits().size()), 0};
      BattleUnit& unit = AddUnit(TargetSide(test.targetKind), pos, {.hp = target.hp});
      // The maximum is set on creation and the wound afterwards, so both the number and the share
      // are under control.
      unit.SetCurrentHp(target.current);
      unit.lv = target.lv;
    }
    EXPECT_EQ(GetTargets(), test.chosen) << Name(test.id) << " at " << test.userHp;
    // Whoever is chosen, the skill is aimed at a cell.
    if (test.chosen != "-") EXPECT_FALSE(field.IsPosFieldOut(judge->Decision().targetPos)) << Name(test.id);
  }
}

TEST_F(UseRulesTest, OtherPersonalitiesHaveNoThresholds) {
  using enum TargetKind;
  struct {
    Id id;
    TargetKind targetKind;
    std::string_view chosen;
  } cases[] = {{Id::AttackSingle, EnemySingle, "E1"},
               {Id::AttackSingleBomb, EnemySingle, "E2E1"},
               {Id::DeathBlow, EnemySingle, "-"},
               {Id::BuffReleaseAll, EnemyAll, ""},
               {Id::SelfSacrifice, Self, "P1"}};
  for (const auto& test : cases) {
    // With 1 HP the user is far below the 800 that SelfSacrifice demands of a combative one, yet
    // it goes ahead. DeathBlow is the reverse: both enemies are weak enough for a combative user,
    // but a careful one doesn't use it.
    MakeUser(test.id, test.targetKind, 1, Personality::Careful);
    Enemy({1, 0}).SetCurrentHp(10);
    Enemy({2, 0}).SetCurrentHp(20);
    EXPECT_EQ(GetTargets(), test.chosen) << Name(test.id);
  }
  MakeUser(Id::PowerDownAll, EnemyAll, 1000, Personality::None);
  EXPECT_EQ(GetRate(), 0);
}

TEST_F(UseRulesTest, TheFallenCallForHelp) {
  struct {
    Id id;
    int one, two;
  } cases[] = {{Id::Revive, 30, 80}, {Id::Necromancy, 30, 70}};
  for (auto [id, one, two] : cases) {
    MakeUser(id, TargetKind::AllyAll);
    BattleUnit& a = Player({1, 0});
    BattleUnit& b = Player({2, 0});
    EXPECT_EQ(GetRate(), 0);
    a.Damage(RixDef::Battle::DamageKind::Other, 5000);
    EXPECT_EQ(GetRate(), one) << Name(id);
    b.Damage(RixDef::Battle::DamageKind::Other, 5000);
    EXPECT_EQ(GetRate(), two) << Name(id);
    // Reviving lists the fallen, while Necromancy lists its user, although both wait for somebody
    // to fall.
    EXPECT_EQ(GetTargets(), id == Id::Revive ? "P2P3" : "P1");
  }
}

TEST_F(UseRulesTest, EventsOnTheFieldCount) {
  using enum TargetKind;
  // Sure hits are for evading rivals.
  for (Id id : {Id::BuffSingleSurehit, Id::BuffAllSurehit}) {
    MakeUser(id, AllyMemberAll);
    BattleUnit& ally = Player({1, 0});
    BattleUnit& rival = Enemy({2, 0});
    EXPECT_EQ(GetTargets(), "-") << Name(id);
    Put(rival, EventId::BF_Avoid);
    EXPECT_EQ(GetTargets(), "P2") << Name(id);
    Player({3, 0}, {.matk = 500});
    // A second ally without sure hit makes the rule for all hold back, while the rule for one now
    // puts the stronger in magic first. Once P2 has the effect it drops out, and P3 remains for
    // both.
    EXPECT_EQ(GetTargets(), id == Id::BuffAllSurehit ? "-" : "P3P2");
    Put(ally, EventId::BF_Surehit);
    EXPECT_EQ(GetTargets(), "P3") << Name(id);
  }

  MakeUser(Id::BuffMapEffect, AllyMemberAll);
  Player({1, 0});
  EXPECT_EQ(GetTargets(), "-");
  field.AddMapEffect({0, 0}, MapchipEffect(MapchipEffect::Kind::Heal, nullptr));
  // An effect on any cell will do: this one lies far from both units.
  EXPECT_EQ(GetRate(), 10);
  // MakeUser clears units and entities but has no step for map effects, so this one is taken away
  // by hand.
  field.RemoveMapEffect({0, 0});

  MakeUser(Id::ConditionBuffNum, EnemyAll);
  Enemy();
  EXPECT_EQ(GetTargets(), "-");
  // The buffs that count are the user's own, though the skill is aimed at enemies.
  Put(judge->NpcUnit(), EventId::BF_PatkUp);
  EXPECT_EQ(GetTargets(), "E1");

  MakeUser(Id::DebuffReleaseSelf, Self);
  EXPECT_EQ(GetTargets(), "-");
  Put(judge->NpcUnit(), EventId::DBF_PatkDown);
  EXPECT_EQ(GetRate(), 60);

  constexpr int32_t kCurse = 1011902;
  MakeUser(Id::BuffSelf, Self, 1000, Personality::Combative, kCurse);
  EXPECT_EQ(GetRate(), 10);
  Put(judge->NpcUnit(), EventId::DBF_Cursed);
  // A curse already in force halves the chance instead of ruling the skill out.
  EXPECT_EQ(GetRate(), 5);

  MakeUser(Id::DebuffReleaseSingle, AllyMemberSingle);
  Put(Player({1, 0}), EventId::DBF_PatkDown);
  BattleUnit& worst = Player({2, 0});
  Put(worst, EventId::DBF_PatkDown);
  // Two debuffs against one decide the choice, though P2 comes first in the list.
  Put(worst, EventId::DBF_PatkDown);
  EXPECT_EQ(GetTargets(), "P3");
}

TEST_F(UseRulesTest, ChargedEnemiesAreSlowedDown) {
  MakeUser(Id::DebuffSingleRecast, TargetKind::EnemySingle);
  Enemy({1, 0});  // it has no skill
  EXPECT_EQ(GetTargets(), "-");
  Data::ActiveSkill skill = Skill(Id::None, TargetKind::EnemySingle);
  skill.recast = 10;
  BattleUnit& enemy = AddUnit(UnitType::Enemy, {2, 0}, {}, {skill});
  enemy.RegisterSkill(SkillParam::Owner::Main, Kind::ActiveSpecial1, enemy.activeSkills[0], 1);
  EXPECT_EQ(GetTargets(), "E2");
  // A fully charged enemy gets two draws. The result fits chances of 80 and 60 percent, of which
  // one has to succeed: 1 - 0.2 * 0.4 = 0.92. Hence the pairs of draws.
  EXPECT_EQ(GetRate(2), 92);
  enemy.IncreaseRecast(Kind::ActiveSpecial1, 5);
  // At half its wait one draw of 80 percent is left.
  EXPECT_EQ(GetRate(), 80);
  enemy.IncreaseRecast(Kind::ActiveSpecial1, 4);
  // With 5 + 4 = 9 of 10 turns to wait, slowing the enemy down further isn't worth a skill.
  EXPECT_EQ(GetTargets(), "-");
}

TEST_F(UseRulesTest, AChargeComesFromAfar) {
  BattleUnit& unit = AddSkilled(
      UnitType::Player, {4, 3}, {.move = 2},
      {Skill(Id::None, TargetKind::EnemySingle, 1), Skill(Id::AttackSingleMove, TargetKind::EnemySingle, 1)});
  Enemy({5, 4}, {.hp = 10});  // only from one step away
  BattleUnit& far = Enemy({7, 3});
  BeginTurn(unit);
  ActiveCommandUse charge(unit, Personality::Combative, Kind::ActiveSpecial1);
  ASSERT_TRUE(charge.JudgeMain());
  // The far enemy is taken although the near one has a mere 10 HP. Two steps lead to (6, 3), right
  // beside it, and use up the whole move.
  EXPECT_EQ(charge.Decision().targetUnit, &far);
  EXPECT_EQ(charge.Decision().movePos, (Vec2{6, 3}));
}

TEST_F(UseRulesTest, AHealingCellIsPlacedNearTheWounded) {
  constexpr int32_t kPlace = 1008511;
  const auto kHeal = MapchipEffect::Kind::Heal, kAtkUp = MapchipEffect::Kind::AtkUp;
  MakeUser(Id::SetMapEffect, TargetKind::Map, 1000, Personality::Combative, kPlace, {10, 3});
  BattleUnit& ally = Player({6, 3});
  // As long as the ally is unhurt there is no reason to place anything.
  EXPECT_FALSE(judge->JudgeMain());
  ally.SetCurrentHp(300);
  auto expect = [&](std::optional<Vec2> pos) {
    // A fatal check leaves just this lambda, which protects the reading of an empty position
    // below.
    ASSERT_EQ(judge->JudgeMain(), pos.has_value());
    if (!pos) return;
    EXPECT_EQ(judge->Decision().targetPos, *pos);
    EXPECT_EQ(judge->Decision().movePos, (Vec2{4, 3}));
  };
  expect(Vec2{6, 3});
  field.AddMapEffect({6, 3}, {kAtkUp, nullptr});
  field.AddMapEffect({5, 3}, {kAtkUp, nullptr});
  // The wounded ally's own cell and the neighbour towards the user are occupied by other effects,
  // so the next free neighbour is used.
  expect(Vec2{6, 4});
  field.RemoveMapEffect({5, 3});
  field.AddMapEffect({5, 3}, {kHeal, nullptr});
  // A healing cell beside the ally already serves it, so a second one isn't placed.
  expect({});
  MakeMap({10, 7}, {{5, 3}});  // nobody can stand there
  // The new map starts without the earlier effects, so the ally's cell has to be occupied again.
  // The obstacle now rules out (5, 3) in place of an effect.
  field.AddMapEffect({6, 3}, {kAtkUp, nullptr});
  expect(Vec2{6, 4});
  // The user already has a healing cell of its own in force, recorded as an event on itself, and
  // that alone keeps it from placing another.
  Attach(judge->NpcUnit(), EventId::OTH_AddMapEffect, OTH_AddMapEffect::Param::Create(3, {0, 0}, kHeal, 10));
  expect({});

  // The default skill type places nothing on the map. The rule must then refuse and report it, not
  // fail, and the list is cleared first so that it holds this one message.
  MakeUser(Id::SetMapEffect, TargetKind::Map);
  reports.clear();
  expect({});
  EXPECT_THAT(reports, testing::ElementsAre("placeMapEffectSkill(=AS1000102_PatkNormalDamage) == null"));
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
