/*
 * Checks how events, such as buffs and debuffs, are registered, counted down, cancelled and
 * removed on units, and how chance and resistance decide about them. EventTest adds two recorder
 * classes to the shared event table; their hooks append to g_Log, and tests compare that string
 * with the expected order of steps. Their behaviour comes from g_Rules, which a test sets before
 * it attaches an event. The fixture resets both at its start and restores the event table at its
 * end.
 */
#include "battle/events/BuffDebuffBase.h"

#include "BattleTest.h"
#include "battle/events/Evasion.h"
#include "battle/events/RateModifiers.h"
#include "battle/events/StatusDebuffs.h"
#include "battle/events/UnitEventTable.h"

namespace Tessmoor::Rix::Battle {
namespace {

using namespace UnitEventParam;

TEST(EventIds, NumberAndGroup) {
  // An id is its kind's bits plus a number in the seven bits of its group: number 1 in group 1 is
  // 1 << 7 = 0x80, and 127 in group 3 is 127 << 21 = 0x0FE00000.
  EXPECT_EQ(uint32_t(Id::DBF_Poison), 0x20000080u);
  EXPECT_EQ(uint32_t(Id::DBF_Group3Max), 0x2FE00000u);
  EXPECT_EQ(CreateId(1, Kind::Debuff, Group::No1), Id::DBF_Poison);
  EXPECT_EQ(CreateId(126, Kind::Debuff, Group::No1), Id::None);
  EXPECT_EQ(CreateId(127, Kind::Debuff, Group::No1), Id::DBF_Group1Max);
  EXPECT_EQ(MaskNo(Id::DBF_Sleep, Group::No1), 2);
  EXPECT_EQ(MaskNo(Id::DBF_Sleep, Group::No0), 0);
  EXPECT_FALSE(IsGroup(Id::DBF_Sleep, Group::None));
  EXPECT_EQ(DebuffIds().size(), 30);
  EXPECT_EQ(GetAntiId(Id::BF_PatkUp), Id::DBF_PatkDown);
  EXPECT_EQ(GetAntiId(Id::DBF_PatkDown), Id::BF_PatkUp);
  EXPECT_EQ(GetAntiId(Id::BF_HealUp), Id::None);
  EXPECT_EQ(UnitEventTable::GetValueStateTable(Id::DBF_Doom), RixDef::Unit::State::DebuffDoom);
  EXPECT_EQ(UnitEventTable::FindUnitEffect(Id::BF_Reflect), nullptr);
}

// Classes for ids that the game has none for. Each does what its name doesn't say.
EventBase::Rules g_Rules;
std::string g_Log;

template <char Letter>
class Recorder : public EventBase {
 public:
  explicit Recorder(const CtorData& data) : EventBase(data, g_Rules) {}
  void StartDerived(BattleUnit&) override { (g_Log += Letter) += "start "; }
  void SelfTurnEnd(BattleUnit&) override { (g_Log += Letter) += "act "; }
  void Cancel(BattleUnit&) override { (g_Log += Letter) += "cancel "; }
  void StackFinishDerived(BattleUnit&) override { (g_Log += Letter) += "out "; }
  void FinishDerived(BattleUnit&) override { (g_Log += Letter) += "end "; }
};
class BF_PhoenixMark : public Recorder<'P'> {
 public:
  using Recorder::Recorder;
};
class DBF_InfernoMark : public Recorder<'I'> {
 public:
  using Recorder::Recorder;
  // Refuses bosses, so a test can see a registration that the class itself turns down.
  static bool IsEnableRegister(const BattleUnit& unit, const EventParam&) { return !unit.isBoss; }
};

class EventTest : public BattleTest {
 protected:
  using Register = EventBase::Register;
  static EventClasses& Classes() { return const_cast<EventClasses&>(EventBase::Classes()); }

  EventTest() {
    Classes().Add<BF_PhoenixMark, DBF_InfernoMark>();
    g_Rules = {};
    g_Log.clear();
  }
  ~EventTest() override { Classes() = saved; }

  std::string TakeLog() { return std::exchange(g_Log, ""); }
  size_t SavedEvents(const BattleUnit& unit) const { return unit.EntityUnitEvent().m_EventList.size(); }

  // Member initializers run before the constructor's body, so this copy lacks the two classes
  // added there and the destructor can put the shared table back.
  EventClasses saved = EventBase::Classes();
  BattleUnit& unit = Player();
  BattleUnit& enemy = Enemy();
};

TEST_F(EventTest, LivesAsLongAsItsStacks) {
  battle.TurnCountUp();
  Attach(unit, Id::BF_PhoenixMark, {.stackNum = 2});
  EXPECT_EQ(TakeLog(), "Pstart ");
  // Only the unit's own turns take a stack: the enemy's takes none, the first own turn leaves 1,
  // the second 0, which ends the event in the same turn.
  TakeTurn(enemy);
  EXPECT_EQ(TakeLog(), "");
  TakeTurn(unit);
  EXPECT_EQ(TakeLog(), "Pact ");
  TakeTurn(unit);
  EXPECT_EQ(TakeLog(), "Pact Pout Pend ");
  EXPECT_EQ(unit.GetEvent(Id::BF_PhoenixMark), nullptr);
  EXPECT_EQ(SavedEvents(unit), 0);

  Attach(unit, Id::BF_PhoenixMark, {.stackNum = kStackNumInfinity});
  for (int i = 0; i < 5; ++i) TakeTurn(unit);
  EXPECT_TRUE(unit.ExistsEvent(Id::BF_PhoenixMark));
}

TEST_F(EventTest, RegisteringAgain) {
  struct {
    Register type;
    std::vector<int32_t> stacks;
    std::string_view log;
  } cases[] = {{Register::Add, {3, 5}, "Pstart Pstart "},
               {Register::Renew, {5}, "Pstart Pend Pstart "},
               {Register::First, {3}, "Pstart "},
               {Register::StackNumAdd, {4}, "Pstart "}};
  // Each case registers 3 stacks, then 5. Add keeps both events, Renew ends the old one before the
  // new one starts, First ignores the second, and StackNumAdd gives 4: one more, not 3 + 5.
  for (const auto& [type, stacks, log] : cases) {
    g_Rules.registerType = type;
    Attach(unit, Id::BF_PhoenixMark, {.stackNum = 3});
    Attach(unit, Id::BF_PhoenixMark, {.stackNum = 5});
    std::vector<int32_t> found;
    for (const auto& event : unit.HasEvents()) found.push_back(event->stackNum());
    EXPECT_EQ(found, stacks) << Name(type);
    EXPECT_EQ(SavedEvents(unit), stacks.size()) << Name(type);
    EXPECT_EQ(TakeLog(), log) << Name(type);
    // The next case needs a unit without events; the cancel writes to the log itself, hence the
    // clearing after it.
    unit.CancelEvent(CancelTiming::Left, unit);
    g_Log.clear();
  }
}

TEST_F(EventTest, SleepsUntilItsTurnsHavePassed) {
  auto data = std::make_shared<ReserveEventData>(ReserveEventData{
      .id = Id::BF_PhoenixMark, .wakeUpTiming = Timing::SelfTurnStart, .sleepCount = 2, .eventParam = {.stackNum = 1}});
  EXPECT_TRUE(unit.ReserveEvent(data, nullptr, 100));
  EXPECT_FALSE(unit.ExistsEvent(Id::BF_PhoenixMark));
  unit.AttachEventAll();
  EXPECT_TRUE(unit.GetReserveEventData().empty());
  // The first own turn uses up one of the two sleeps, the enemy's none. The second wakes the
  // event, whose single stack is gone by that turn's end.
  TakeTurn(unit);
  TakeTurn(enemy);
  EXPECT_EQ(TakeLog(), "");
  TakeTurn(unit);
  EXPECT_EQ(TakeLog(), "Pstart Pact Pout Pend ");
}

TEST_F(EventTest, TheTurnOfRegistrationCanBeFree) {
  // The event is registered within the unit's own turn, which then costs no stack; the single one
  // lasts until the unit's next turn.
  BeginTurn(unit);
  auto data = std::make_shared<ReserveEventData>(ReserveEventData{
      .id = Id::BF_PhoenixMark, .stackOption = StackOption::RegisterNextTurn, .eventParam = {.stackNum = 1}});
  unit.AttachEventForce(data, nullptr, 100);
  EndTurn();
  EXPECT_TRUE(unit.ExistsEvent(Id::BF_PhoenixMark));
  TakeTurn(unit);
  EXPECT_FALSE(unit.ExistsEvent(Id::BF_PhoenixMark));
}

TEST_F(EventTest, CancelsAskForTheTimingAndTheUnit) {
  g_Rules.cancelTiming = CancelTiming::Released | CancelTiming::Left;
  g_Rules.cancelTriggerType = TriggerType::LinkedUnit;
  Attach(unit, Id::BF_PhoenixMark, {.stackNum = 3}, &enemy);
  Attach(unit, Id::DBF_InfernoMark, {.stackNum = 3}, &enemy);
  // Wrong unit, then wrong timing: neither cancels. The third call has both right, but its filter
  // spares the buff.
  EXPECT_FALSE(unit.CancelEvent(CancelTiming::Left, unit));
  EXPECT_FALSE(unit.CancelEvent(CancelTiming::Damaged, enemy));
  EXPECT_TRUE(unit.CancelEvent(CancelTiming::Released, enemy, nullptr, EventKind::Debuff));
  EXPECT_TRUE(unit.ExistsEvent(Id::BF_PhoenixMark));
  g_Log.clear();
  // 5000 is more than the 1000 hit points; the fall of the linked unit then cancels the mark on
  // the other.
  enemy.Damage(RixDef::Battle::DamageKind::Other, 5000);
  units.ActiveSkillDeadUnit(RixDef::Battle::DamageKind::All);
  EXPECT_EQ(TakeLog(), "Pcancel Pend ");
}

TEST_F(EventTest, StacksCanBeTakenAndGiven) {
  Attach(unit, Id::BF_PhoenixMark, {.stackNum = 2});
  unit.AddStackNum(3, {Id::BF_PhoenixMark});
  EXPECT_EQ(unit.GetEvent(Id::BF_PhoenixMark)->stackNum(), 5);
  g_Log.clear();
  unit.ReduceStackNum(5, EventKind::Buff);
  EXPECT_EQ(TakeLog(), "Pend ");  // without the step for stacks that have run out
}

TEST_F(EventTest, RemovingLeavesWhatItHasDone) {
  std::string tag = Attach(unit, Id::BF_PhoenixMark, {.stackNum = 2})->EventUniqueTag();
  EXPECT_EQ(tag.size(), 42);
  EXPECT_TRUE(tag.starts_with("EVNT1-"));
  g_Log.clear();
  // A tag that no event has is passed over. Removal runs none of the recorded steps, unlike a
  // cancel or an end.
  unit.RemoveEvent({"nothing", tag});
  EXPECT_EQ(TakeLog(), "");
  EXPECT_TRUE(unit.HasEvents().empty());
  EXPECT_EQ(SavedEvents(unit), 0);
}

TEST_F(EventTest, SomeUnitsAndIdsTakeNone) {
  enemy.isBoss = true;
  // Turned down by IsEnableRegister, which leaves no message; only the id without a class does.
  EXPECT_EQ(Attach(enemy, Id::DBF_InfernoMark, {.stackNum = 1}), nullptr);
  EXPECT_NE(Attach(unit, Id::DBF_InfernoMark, {.stackNum = 1}), nullptr);
  EXPECT_EQ(Attach(unit, Id::DBF_MoveDown, {.stackNum = 1}), nullptr);
  EXPECT_THAT(reports, testing::ElementsAre("eventId(=DBF_MoveDown) don't exist class"));
}

TEST_F(EventTest, ChanceAndResistanceDecideWhatLands) {
  auto landed = [&](int32_t rate) {
    int32_t count = 0;
    for (int i = 0; i < 500; ++i) count += unit.checkRegisterRate(Id::DBF_Poison, &enemy, rate);
    return count;
  };
  EXPECT_EQ(landed(100), 500);
  EXPECT_EQ(landed(0), 0);
  // The deviation of 500 even draws is about 11, so 60 leaves ample room.
  EXPECT_NEAR(landed(50), 250, 60);
  // The giver's and the taker's changes add up: 60 + 20 + 20.
  Attach(enemy, Id::OTH_GiveEventRateChange, OTH_GiveEventRateChange::Param::Create(9, 20, DebuffIds()));
  Attach(unit, Id::OTH_TakeEventRateChange, OTH_TakeEventRateChange::Param::Create(9, 20, {Id::DBF_Poison}));
  EXPECT_EQ(landed(60), 500);
  // The added 40 don't turn a chance of 0 into one.
  EXPECT_EQ(landed(0), 0);
  unit.allDebuffResist = {{RixDef::Battle::DebuffStatusCategory::Poison, 0}};
  // Resistance 0 blocks the event even at 100 with 40 added.
  EXPECT_EQ(landed(100), 0);
  // Nobody gives it, or it is forced: no chance is involved.
  auto data = std::make_shared<ReserveEventData>(ReserveEventData{.id = Id::DBF_Cursed});
  unit.allDebuffResist = {{RixDef::Battle::DebuffStatusCategory::Cursed, 0}};
  EXPECT_TRUE(unit.ReserveEvent(data, nullptr, 1));
  // With a giver the resistance counts again, even at a rate of 100.
  EXPECT_FALSE(unit.ReserveEvent(data, &enemy, 100));
  EXPECT_TRUE(unit.AttachEventForce(data, &enemy, 100));
  EXPECT_FALSE(unit.AttachEventForce(data, &enemy, 99));
}

TEST_F(EventTest, ACurseBindsAndCharmsExplode) {
  Attach(unit, Id::DBF_Cursed, DBF_Cursed::Param::Create(1, true, 1));
  unit.SetValueMove(5);
  // The curse holds the move at 1 while the change is kept: released, it is 3 + 5 = 8.
  EXPECT_EQ(unit.Move(), 1);
  EXPECT_TRUE(unit.CancelEvent(CancelTiming::Released, unit));
  EXPECT_EQ(unit.Move(), 8);

  Attach(unit, Id::DBF_CharmPdamage, DBF_CharmBase::Param::Create(3, 300, 150));
  Attach(unit, Id::DBF_CharmPdamage, DBF_CharmBase::Param::Create(3, 100, 100));
  unit.BlowUpBomb(50);
  // The 50 add to each charm's own rate: 300 x 200% + 100 x 150% = 600 + 150. A charm that is
  // cancelled, as below, deals nothing.
  EXPECT_EQ(battle.GetDamageSum("P1", RixDef::Battle::DamageKind::BuffDebuff), 750);
  Attach(unit, Id::DBF_CharmPdamage, DBF_CharmBase::Param::Create(3, 300, 150));
  unit.CancelEvent(CancelTiming::Released, unit);
  EXPECT_EQ(battle.GetAllDamageSum("P1"), 750);
}

TEST_F(EventTest, RegistrationsAreShownWhereTheyLand) {
  BattleUnit& other = Enemy({8, 4});
  other.allDebuffResist = {{RixDef::Battle::DebuffStatusCategory::Cursed, 0}};
  EventBase& root = *Attach(unit, Id::BF_PhoenixMark, {.stackNum = 1});
  auto flags =
      units.RegisterEvent(RegisterType::Reserve, Timing::ActCommand, Id::DBF_Cursed, root, ScenarioTiming::FightAfter,
                          DBF_Cursed::Param::Create(2, true, 1), &unit, {&enemy, &other});
  // One flag for each target, in their order; the scenario shows only the unit on which it landed.
  EXPECT_EQ(flags, (std::vector{true, false}));
  auto scenario = scenarios.GetScenario(ScenarioTiming::FightAfter, RixDef::Battle::EffectKind::Cursed, &root);
  ASSERT_TRUE(scenario);
  ASSERT_EQ(scenario->targetUnitNum(), 1);
  EXPECT_EQ(scenario->GetTargetUnitAll()[0]->iconEffectList[0].turnNum, 2);
  EXPECT_EQ(scenario->reserveStatus(), AnimationScenario::ReserveStatus::Reserved);
  // Reserved only: the debuff is not on the unit before AttachEventAll.
  EXPECT_FALSE(enemy.ExistsEvent(Id::DBF_Cursed));
  enemy.AttachEventAll();
  EXPECT_TRUE(enemy.ExistsEvent(Id::DBF_Cursed));
}

TEST_F(EventTest, ACharmHoldsTheDamageOfANormalAttack) {
  Data::ActiveSkill normal;
  normal.damageAttribute = int32_t(Data::DamageAttribute::E::PatkNormal);
  BattleUnit& giver = AddUnit(UnitType::Player, {2, 2}, {.patk = 1000}, {normal});
  Enemy({8, 4}, {.pdef = 1000});
  // The 0 in Create is the damage, which registration fills in from the giver's normal attack,
  // separately for each target.
  auto flags = units.RegisterEvent(RegisterType::AttachForce, Timing::ActCommand, Id::DBF_CharmPdamage,
                                   *Attach(unit, Id::BF_PhoenixMark, {.stackNum = 1}), ScenarioTiming::FightAfter,
                                   DBF_CharmBase::Param::Create(3, 0, 100), &giver, units.GetEnemyUnits());
  EXPECT_EQ(flags, (std::vector{true, true}));
  auto damageOn = [&](std::string_view tag) {
    return units.GetUnit(tag)->GetEvent(Id::DBF_CharmPdamage)->eventParam().m_Int[0];
  };
  EXPECT_NEAR(damageOn("E1"), 1200, 61);  // 0.12 x 1000 x 1000 / 100
  // 0.12 x 1000 x 1000 / 1000. Both tolerances are 5 percent plus 1.
  EXPECT_NEAR(damageOn("E2"), 120, 7);
}

TEST_F(EventTest, OnlyWhatWasAttachedHasLanded) {
  auto force = [&](EventId id) {
    return unit.AttachEventForce(
        std::make_shared<ReserveEventData>(ReserveEventData{.id = id, .eventParam = {.stackNum = 1}}), nullptr, 100);
  };
  EXPECT_FALSE(force(Id::DBF_MoveDown));  // it has no class
  for (auto [type, again] : {std::pair(Register::First, false), {Register::StackNumAdd, true}}) {
    g_Rules.registerType = type;
    EXPECT_TRUE(force(Id::BF_PhoenixMark));
    // First drops the second event, so nothing landed; StackNumAdd adds to the one there, which
    // counts as landed.
    EXPECT_EQ(force(Id::BF_PhoenixMark), again) << Name(type);
    unit.CancelEvent(CancelTiming::Left, unit);
  }
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
