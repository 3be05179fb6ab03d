// What every skill does in a real turn: one table of ids, values and effects.
#include "SkillsTest.h"
#include "base/Text.h"
#include "battle/events/StatusDebuffs.h"
#include "battle/events/UnitEventTable.h"
#include "battle/presentation/IconEffect.h"
#include "battle/ui/UnitStatusIcon.h"

namespace Tessmoor::Rix::Battle {
namespace {

using RixDef::Unit::ParamKind;

/// What happens to the skill's owner.
enum Occasion { Command, Appears, TurnStarts, Attacks, Kills, TurnEnds, IsHit, AllyFalls, Falls };

// One row speaks for all its ids: each is tried alone with the same values and must give the same
// text.
struct Row {
  std::vector<int32_t> ids;
  // Their order is the skill's own. In {200, 100, 3} for 1001303 the 200 is percent of damage and
  // the 3 the stacks of the bleeding.
  std::vector<int32_t> values;
  /// Unit by unit: the change of HP, events that came (with stacks and first number), went or lost stacks, and the
  /// changes of recast, wait and cell. Stats are told where no event has come.
  std::string effect;
  // Rows of active skills leave this out; those of passive skills name what sets them off.
  Occasion occasion = Command;
};

/// The user has 600 of 1000 HP, the ally beside it 500, the foe beside it 800; one more has fallen earlier. All have a
/// debuff and three turns of recast, the foe also a buff and a charm. Against a command the foe takes 100 of a plain
/// physical attack and 50 of a magical one. Where a passive skill is tried, every attack deals 1.
class SkillTrial : public SkillsTest {
 public:
  // With this the class can be instantiated, so the tests can make a trial by hand for each id.
  void TestBody() override {}

  /// What a tap on its icon tells.
  std::string NameOf(EventId id) const {
    // A status without a row in the table gives "", which the icon test below takes as a failure.
    const auto row = tables.GetBattleUnitStatus(int64_t(id));
    return row ? row->name : "";
  }

  // The units are placed and prepared, their state is noted, the occasion is played, and the
  // differences become the text that is compared with the row. Call it once per trial, since it
  // adds its units to the battle anew.
  std::string Run(TypeId id, const Row& row) {
    const bool isCommand = row.occasion == Command;
    // With defences this high a passive skill's effect is not drowned in damage. It also explains
    // the rows with Pdef+1000: ten percent of 10000.
    const Stats hard{.pdef = 10000, .mdef = 10000};
    fallen = &Player({0, 0});
    fallen->Damage(RixDef::Battle::DamageKind::Other, 1000);
    ally = &User(kPlain, {}, isCommand ? Stats{} : hard);
    // The ally is moved off the cell that User gave it, because the user is made by the same
    // helper below.
    field.UpdateUnitPos({1, 4}, ally->UniqueTag());
    // The damage goes down as the defence goes up: 12 lets 100 through, and twice as much, 24,
    // lets 50 through.
    foe = &AddUnit(UnitType::Enemy, {2, 3}, isCommand ? Stats{.pdef = 12, .mdef = 24} : hard,
                   {Skill(kPlain, {}), Skill(kPlain, {})});
    foe->RegisterSkill(Owner::Main, Kind::ActiveNormal, foe->activeSkills[0], 1);
    // The second skill is there so that the foe has a recast that can be lengthened.
    foe->RegisterSkill(Owner::Main, Kind::ActiveSpecial1, foe->activeSkills[1], 1);
    user = isCommand ? &User(id, row.values) : &PassiveUser(id, row.values, hard);
    // The plain attack takes the attribute of the tried skill, so that a passive skill for magical
    // attacks gets one. Where the type has 0, 1 is used.
    user->activeSkills[0].damageAttribute = std::max(tables.GetMSkillType(int64_t(id))->damageAttribute, 1);

    // One HP is enough to fall from an attack that deals 1. Skills for an unhurt unit need all
    // 1000 at the turn's start, while the heal needs a wound and keeps 600.
    user->SetCurrentHp(row.occasion == Falls ? 1 : row.occasion == TurnStarts && !IsHeal(id) ? 1000 : 600);
    // When the ally is to fall, the single point of damage must be enough.
    ally->SetCurrentHp(row.occasion == AllyFalls ? 1 : 500);
    // Likewise the foe must fall to one blow where a kill is tried.
    foe->SetCurrentHp(row.occasion == Kills ? 1 : 800);
    for (BattleUnit* unit : {user, ally, foe}) {
      // Nine stacks outlast the turn and leave something to take away, be it the whole debuff or
      // two stacks of it.
      Attach(*unit, EventId::DBF_MapEffectDown, {.stackNum = 9, .m_Int = {50}});
      // With three turns to go, a recast can be seen to shrink as well as to grow.
      unit->IncreaseRecastAll(3);
    }
    // The buff is for skills that strip buffs. The charm is for those that break it, such as
    // 1004004, whose 100 damage becomes 150.
    Attach(*foe, EventId::BF_Surehit, {.stackNum = 9});
    Attach(*foe, EventId::DBF_CharmPdamage, DBF_CharmBase::Param::Create(9, 100, 100));

    // The state is noted after all preparation and before the play, so nothing done above is told
    // as an effect.
    std::map<const BattleUnit*, Look> before;
    for (const BattleUnit* unit : units.GetAllUnits()) before[unit] = LookAt(*unit);
    Play(row.occasion);

    std::string text;
    // The units are told in this order, and the rows must keep to it.
    for (auto [name, unit] : {std::pair("user", user), {"ally", ally}, {"foe", foe}, {"fallen", fallen}}) {
      const std::string change = Change(*unit, before[unit]);
      if (!change.empty()) text += (text.empty() ? "" : "; ") + std::string(name) + change;
    }
    // Anything reported makes the text differ from its row, so a trial with a complaint cannot
    // pass.
    for (const std::string& report : reports) text += "; " + report;
    return text;
  }

 private:
  static constexpr TypeId kPlain = TypeId::AS1000102_PatkNormalDamage;
  // This is the only skill at the turn's start that needs a wounded owner; Run asks here when it
  // sets the HP.
  static bool IsHeal(TypeId id) { return id == TypeId::PS2002401_HealBySelfTurn; }

  void Play(Occasion occasion) {
    // The turn is not ended after the attack, so an event that goes with the turn's end, such as
    // OTH_FinalDamageRateChange, can still be read.
    auto attack = [this](BattleUnit& unit, BattleUnit& target) {
      BeginTurn(unit);
      Use(Kind::ActiveNormal, {&target});
    };
    switch (occasion) {
      case Command: {
        const SkillBase& skill = SkillOf(*user);
        const TargetKind kind = skill.skillData->TargetKind();
        // The order matters: the target kind is asked first for enemies, then for the user itself.
        // What remains is meant for allies, and there the servant option tells the fallen from the
        // living.
        Units targets = {RixDef::SkillFunc::IsTargetKindEnemy(kind)               ? foe
                         : kind == TargetKind::Self                               ? user
                         : skill.ServantOption == SkillParam::ServantOption::Dead ? fallen
                                                                                  : ally};
        // A skill on the map aims at no unit. Its place is the cell tapped below.
        if (kind == TargetKind::Map) targets.clear();
        battle.SetTapPosLog(BattleManager::TapPosKind::SelectTarget, {7, 5});
        BeginTurn(*user);
        // The forecast has to be made before the skill is used, while the HP and events it rests
        // on are still untouched.
        forecast = HpChange(*user, targets);
        Use(Kind::ActiveSpecial1, targets);
        // This moves a foe that was thrust away, in the rows from column 2 to column 9.
        field.ThrustAway(0);
        break;
      }
      case Appears:
        // Both timings are fired for the user alone, so the other units' skills add nothing.
        for (Timing timing : {Timing::UnitAppear, Timing::BattleStart}) units.ActiveSkill(timing, nullptr, {user});
        break;
      case TurnStarts:
        BeginTurn(*user);
        // No command is given, so whatever is told comes from the turn's beginning.
        Use(Kind::None, {});
        break;
      case Attacks:
      case Kills:
        // The two occasions play alike; only the foe's HP, set in Run, decides whether it
        // survives.
        return attack(*user, *foe);
      case TurnEnds:
        return TakeTurn(*user);
      case IsHit:
      case Falls:
        // Here too the play is the same, and the user's HP makes the difference between a hit and
        // a fall.
        return attack(*foe, *user);
      case AllyFalls:
        return attack(*foe, *ally);
    }
  }

  // Two of these, from before and after the play, are compared in Change. An event is kept by its
  // pointer, and its stacks are copied beside it because the event itself goes on counting down.
  struct Look {
    int32_t hp, recast, wait;
    Vec2 pos;
    std::vector<int32_t> stats;
    std::vector<std::pair<BattleUnit::EventPtr, int32_t>> events;  // with their stacks
  };
  Look LookAt(const BattleUnit& unit) const {
    Look look{unit.CurrentHp(), unit.GetSkillRecastRemain(Kind::ActiveSpecial1),
              battle.GetWaitData(unit.UniqueTag())->Value, field.GetUnitPos(unit)};
    // The loop stops before Move, which leaves six stats. Their order must match the names in
    // Change.
    for (int stat = 0; stat < int(ParamKind::Move); ++stat) look.stats.push_back(unit.GetParam(ParamKind(stat)));
    for (const auto& event : unit.HasEvents()) look.events.emplace_back(event, event->stackNum());
    return look;
  }

  // Every part of the text begins with a blank, so Run can put the unit's name straight before it.
  // An unchanged unit gives "".
  std::string Change(const BattleUnit& unit, const Look& old) const {
    const Look now = LookAt(unit);
    // Of a unit that fell nothing more is told, neither events nor recast. One that was down
    // before and still is gives no text.
    if (now.hp == 0) return old.hp ? " falls" : "";
    std::string text;
    // A change of 0 is left out. A minus comes with the number itself and only the plus is added:
    // "recast" with -2 gives " recast-2", and an empty name with 100 gives " +100".
    auto tell = [&](std::string_view name, int32_t delta) {
      if (delta) text += Fill(" {0}{1}{2}", name, delta > 0 ? "+" : "", delta);
    };
    // Damage and heals have a spread. The forecast has none, and is told if the real change fits it.
    const int32_t real = now.hp - old.hp;
    // Only a command fills the forecast. On other occasions nothing is found, 0 is expected and
    // the real change is told as it is, such as +49 for 2003806: 50 healed less 1 from the hit.
    const auto found = forecast.find(unit.UniqueTag());
    const int32_t expected = found == forecast.end() ? 0 : found->second;
    // The spread grows with the expected change, whichever its sign.
    const float spread = std::abs(expected) * DamageCalculate::kRndDeltaMax + 1;  // and a point that is rounded up
    // A change outside the spread is told as it is, and so fails to match the row.
    tell("", expected && std::abs(real - expected) <= spread ? expected : real);
    // For a unit about to rise, only the HP is told. 2003901 with 40 percent lifts its owner from
    // 1 HP to 400, hence +399.
    if (unit.IsRevive()) return text + " revives";

    bool isAnyNew = false;
    for (const auto& [event, stacks] : old.events) {
      // Events are told apart by pointer, not by id: one replaced by another of the same kind is
      // told as gone and as new.
      if (!std::ranges::count(unit.HasEvents(), event)) {
        text += Fill(" no {0}", Name(event->Id()));
      } else if (event->stackNum() < stacks - 1) {  // one may go with the turn
        // From nine stacks down to eight nothing is told; down to seven it is "-2".
        tell(Name(event->Id()), event->stackNum() - stacks);
      }
    }
    for (const auto& event : unit.HasEvents()) {
      // Events that were there before have been dealt with above.
      if (std::ranges::any_of(old.events, [&](const auto& it) { return it.first == event; })) continue;
      // A new buff also moves the stat behind it. This flag keeps the stats out of the text then,
      // so that BF_PatkUp is not followed by Patk+20.
      isAnyNew = true;
      // A charm's first number is damage, with its spread.
      const int32_t number = event->eventParam().m_Int[dynamic_cast<DBF_CharmBase*>(event.get()) ? 1 : 0];
      const int32_t stacks = event->eventParam().stackNum;
      text += Fill(" {0} {1}", Name(event->Id()),
                   stacks == UnitEventParam::kStackNumInfinity ? std::string("∞") : std::to_string(stacks));
      // A number of 0 is left out, so an event that has only stacks reads like "BF_Avoid 3".
      if (number) text += Fill(" {0}", number);
    }
    // The names follow the order of ParamKind, from which LookAt has filled the stats.
    const char* names[] = {"Hp", "Patk", "Pdef", "Matk", "Mdef", "Agi"};
    for (size_t i = 0; i < now.stats.size() && !isAnyNew; ++i) tell(names[i], now.stats[i] - old.stats[i]);
    tell("recast", now.recast - old.recast);
    tell("wait", now.wait - old.wait);
    // Only pos.x is compared; a change of pos.y leaves no trace in the text.
    tell("x", int32_t(now.pos.x - old.pos.x));
    return text;
  }

  // Run sets these. Until then they are null, so a trial that has not run is good only for lookups
  // such as NameOf.
  BattleUnit *user = nullptr, *ally = nullptr, *foe = nullptr, *fallen = nullptr;
  // The expected change of HP by unique tag, filled only for a command.
  std::map<std::string, int32_t> forecast;
};

// The numbers follow from the state that Run sets up. 1001001 costs 25 percent of the user's 600
// HP, which is 150, and 1004302 drains 10 percent of the foe's 800, which is 80. 3014402 lowers
// the defence before it strikes: 12 less 25 percent is 9, so 200 becomes 200 * 12 / 9, rounded up
// to 267. 3014202 raises PATK by 30 percent first, and 200 becomes 260.
const Row kRows[] = {
    // Damage.
    {{1000102}, {}, "foe -100"},
    {{1000202}, {}, "foe -50"},
    {{1000402, 1001403, 1003804, 1004108, 1005102, 1005402, 3014002, 3014104}, {200}, "foe -200"},
    {{1002202, 1003003, 1004404, 1004608, 3014602, 3014704}, {200}, "foe -100"},
    {{1000802, 1001602, 1003702}, {50, 3}, "foe -150"},
    {{1003202}, {50, 4}, "foe -100"},
    {{1000302}, {100, 3}, "foe -100 DBF_Bleed 3"},
    {{1002002}, {100, 3}, "foe -50 DBF_Bleed 3"},
    {{1000602}, {100, 3}, "foe -100 DBF_Stun 3"},
    {{1002302}, {100, 3}, "foe -50 DBF_Stun 3"},
    {{1000902}, {3, 150}, "foe -100 DBF_CharmPdamage 3 150"},
    {{1002502}, {3, 150}, "foe -50 DBF_CharmMdamage 3 150"},
    {{1001303}, {200, 100, 3}, "foe -200 DBF_Bleed 3"},
    {{1002903}, {200, 100, 3}, "foe -100 DBF_Bleed 3"},
    {{1006403, 1007104}, {200, 100, 3}, "foe -200 DBF_Stun 3"},
    {{1007903, 1008104}, {200, 100, 3}, "foe -100 DBF_Stun 3"},
    {{1007403, 1007404}, {200, 3, 20}, "foe -200 DBF_PdefDown 3 20"},
    {{1008303, 1008304}, {200, 3, 20}, "foe -100 DBF_MdefDown 3 20"},
    {{1001802}, {200, 3, 20}, "foe -200 DBF_PdefDown 3 20 DBF_MdefDown 3 20"},
    {{1003402}, {200, 3, 20}, "foe -100 DBF_PdefDown 3 20 DBF_MdefDown 3 20"},
    {{1003903}, {200, 150}, "user BF_PatkUp 1 50; foe -200"},
    {{1004503}, {200, 150}, "user BF_MatkUp 1 50; foe -100"},
    {{1001702, 1007203, 1007204}, {200}, "foe -200 x+7"},
    {{1003302, 1008203, 1008204}, {200}, "foe -100 x+7"},
    {{1001102, 1005002}, {200}, "foe -100"},  // it has no buff, and hasn't moved
    {{1002702}, {200}, "foe -50"},
    {{1001202}, {150, 200, 400}, "foe -200"},
    {{1002802}, {150, 200, 400}, "foe -100"},
    {{1006702}, {30}, "user OTH_ForceAttackBase 1 300; foe -300"},
    {{1008002}, {30}, "user OTH_ForceAttackBase 1 300; foe -150"},
    {{1004302}, {10}, "user +80; foe -80 OTH_Drain 1"},
    {{1004902}, {}, "user BF_Hidden 1; foe -100"},
    {{1005502}, {200}, "user OTH_Reattack 1 1; foe -200"},
    {{1004004}, {50}, "foe -150 no DBF_CharmPdamage"},
    {{3014202}, {30, 200, 3}, "user BF_PatkUp 3 30; foe -260"},
    {{3014802}, {30, 200, 3}, "user BF_MatkUp 3 30; foe -130"},
    {{3014304}, {30, 200}, "user Patk+30; foe -260"},
    {{3014904}, {30, 200}, "user Matk+30; foe -130"},
    {{3014402}, {25, 200, 3}, "foe -267 DBF_PdefDown 3 25 DBF_MdefDown 3 25"},
    {{3015002}, {25, 200, 3}, "foe -134 DBF_PdefDown 3 25 DBF_MdefDown 3 25"},
    {{3014504}, {25, 200}, "foe -267 Pdef-3 Mdef-6"},
    {{3015104}, {25, 200}, "foe -134 Pdef-3 Mdef-6"},

    // Heals.
    {{1002405, 1007806, 1008605, 1008707}, {200}, "ally +100"},
    {{1007501}, {200}, "user +100"},
    {{1009306, 1009307}, {3, 200}, "ally +100 BF_Regene 3"},
    {{1009106, 1009107}, {3, 20}, "ally +200 BF_HpUp 3 20"},
    {{1006105}, {50}, "user -150; ally +150"},
    {{1009007}, {40}, "fallen +400 revives"},
    {{1009207}, {}, "user falls; fallen +1000 revives"},
    {{1009405},
     {3, 20, 1},
     "ally +700 BF_HpUp 3 20 BF_PatkUp 3 20 BF_PdefUp 3 20 BF_MatkUp 3 20 BF_MdefUp 3 20 BF_AgiUp 3 20 BF_MoveUp 3 1"},
    {{3015605}, {3, 20}, "ally +500 BF_HpUp 3 20"},
    {{3015707}, {}, "ally +500"},
    {{3015805}, {3, 20}, "ally +500 no DBF_MapEffectDown BF_PatkUp 3 20 BF_PdefUp 3 20 BF_MatkUp 3 20 BF_MdefUp 3 20"},
    {{3015907}, {200}, "ally +100 no DBF_MapEffectDown"},
    {{3016005}, {}, "ally +500 OTH_NextAttack 0 wait-900"},
    {{3016107}, {150, 200}, "ally +100 wait-150"},

    // Help.
    {{1000501}, {40, 2}, "user BF_MountUpPatk 1 1"},
    {{1002101}, {40, 2}, "user BF_MountUpMatk 1 3"},
    {{1001001}, {25, 3, 20}, "user -150 BF_PatkUp 3 20"},
    {{1002601}, {25, 3, 20}, "user -150 BF_MatkUp 3 20"},
    {{1001901}, {3, 20}, "user BF_MoveUp 3 2 BF_Necromancy 3 20"},
    {{1003501}, {3, 20}, "user BF_PatkUp 3 20"},
    {{1004201}, {3, 20}, "user BF_MatkUp 3 20"},
    {{1004701}, {3, 20}, "user BF_AgiUp 3 20"},
    {{1006001}, {3, 20}, "user BF_ReceiveDamageDown 3 80"},
    {{1003601}, {3}, "user BF_Avoid 3"},
    {{1000701}, {}, "user no DBF_MapEffectDown"},
    {{1005805, 1006806}, {3, 20}, "ally BF_PatkUp 3 20"},
    {{1007605, 1007706}, {3, 20}, "ally BF_MatkUp 3 20"},
    {{1005307, 1005905, 1006506}, {3, 20}, "ally BF_AgiUp 3 20"},
    {{1006907}, {3, 20}, "ally BF_PatkUp 3 20 BF_MatkUp 3 20"},
    {{1010606}, {3, 20}, "ally BF_PatkUp 3 20 BF_MatkUp 3 20 BF_MoveUp 3 1"},
    {{3015205, 3015307},
     {3, 20},
     "ally BF_HpUp 3 20 BF_PatkUp 3 20 BF_PdefUp 3 20 BF_MatkUp 3 20 BF_MdefUp 3 20 BF_AgiUp 3 20"},
    {{1009705}, {3, 2}, "ally BF_MoveUp 3 2"},
    {{1008807}, {3, 20}, "ally BF_HealUp 3 20"},
    {{1010005}, {3, 150}, "ally BF_MapEffectUp 3 150"},
    {{1006305, 1006606, 1007007}, {3, 20}, "ally BF_ReceiveDamageDown 3 80"},
    {{1007307}, {3, 20, 30}, "ally BF_ReceiveDamageDown 3 80 BF_HealUp 3 30"},
    {{1005707, 1009505}, {3}, "ally BF_Avoid 3"},
    {{1009605, 1010306, 1010307}, {3}, "ally BF_Surehit 3"},
    {{1009805, 1010406, 1010407}, {3}, "ally BF_DebuffBarrier 3"},
    {{1016207}, {3}, "ally BF_MatkBarrier 3"},
    {{1008405, 1008906}, {3}, "ally BF_Regene 3"},
    {{1006205}, {3}, "ally BF_Scapegoat 3"},
    {{1008511}, {12, 3}, "user OTH_AddMapEffect 3 7"},
    {{1009905, 1010206}, {}, "ally no DBF_MapEffectDown"},
    {{1010906, 1010907}, {3}, "ally no DBF_MapEffectDown BF_Avoid 3"},
    {{1010706, 1010707}, {3}, "ally no DBF_MapEffectDown BF_DebuffBarrier 3"},
    {{1010506, 1010507}, {2}, "ally DBF_MapEffectDown-2"},
    {{1010105}, {2}, "ally recast-2"},
    {{1010806, 1010807}, {1, 3}, "ally BF_MoveUp 3 2 recast-1"},

    // Harm. Those that are called after the defences lower the attacks too.
    {{1011102, 1012403, 1013804, 1011202, 1012503, 1013904}, {3, 20}, "foe DBF_PatkDown 3 20 DBF_MatkDown 3 20"},
    {{1011302, 1012603}, {3, 20}, "foe DBF_AgiDown 3 20"},
    {{1011402}, {3, 20}, "foe DBF_HealDown 3 20"},
    {{1011004}, {3, 20}, "foe DBF_DebuffRateUp 3 20 OTH_TakeEventRateChange ∞ 20"},
    {{3015402, 3015504},
     {3, 10},
     "foe DBF_HpDown 3 10 DBF_PatkDown 3 10 DBF_PdefDown 3 10 DBF_MatkDown 3 10 DBF_MdefDown 3 10 DBF_AgiDown 3 10"},
    {{1012202}, {3}, "foe DBF_InvalidateAutoSkill 3"},
    {{1012302}, {3}, "foe DBF_Doom 3"},
    {{1011502, 1012903}, {100, 3}, "foe DBF_Silent 3"},
    {{1011602, 1013003}, {100, 3}, "foe DBF_Sleep 3"},
    {{1011702, 1013103}, {100, 3}, "foe DBF_Poison 3"},
    {{1011802, 1013203}, {100, 3}, "foe DBF_DeadlyPoison 3"},
    {{1012102, 1013503}, {100, 3}, "foe DBF_Numb 3"},
    {{1011902, 1013303}, {100, 3}, "foe DBF_Cursed 3 1"},
    {{1012002, 1013403}, {100}, "foe no DBF_MapEffectDown no BF_Surehit no DBF_CharmPdamage DBF_Stone ∞"},
    {{1013704}, {100, 3}, "foe DBF_Silent 3 DBF_Sleep 3 DBF_Poison 3 DBF_Cursed 3 1"},
    {{1012702, 1013604}, {2}, "foe recast+2"},
    {{1012804}, {}, "foe no BF_Surehit"},

    // Passive skills.
    {{2000101}, {10}, "user +100 Hp+100", Appears},
    {{2000201}, {10}, "user Patk+10", Appears},
    {{2000301}, {10}, "user Pdef+1000", Appears},
    {{2000401}, {10}, "user Matk+10", Appears},
    {{2000501}, {10}, "user Mdef+1000", Appears},
    {{2000601}, {10}, "user Agi+10", Appears},
    {{2000701}, {10}, "user +100 Hp+100 Patk+10 Pdef+1000 Matk+10 Mdef+1000 Agi+10", Appears},
    {{2000801}, {10}, "user Patk+10 Pdef+1000", Appears},
    {{2000901}, {10}, "user Matk+10 Mdef+1000", Appears},
    {{2002601}, {150}, "user wait-150", Appears},
    {{2003701}, {20}, "user BF_ReceiveDamageDown ∞ 80", Appears},
    {{2001601}, {10}, "user Patk+10", TurnStarts},
    {{2001701}, {10}, "user Matk+10", TurnStarts},
    {{2002401}, {25}, "user +250", TurnStarts},
    {{2002703}, {3, 2, 60}, "user OTH_BomberPdamage 3 2", TurnStarts},
    {{2002803}, {3, 2, 60}, "user OTH_BomberMdamage 3 2", TurnStarts},
    {{2001001}, {15}, "user OTH_GiveEventRateChange 1 15; foe -1", Attacks},
    {{2002001, 2002101}, {50, 20}, "foe -1 OTH_FinalDamageRateChange 1 120", Attacks},
    {{2002201}, {3, 100, 20}, "foe -1 DBF_PatkDown 3 20 DBF_MatkDown 3 20", Attacks},
    {{2002301}, {3, 100, 20}, "foe -1 DBF_PdefDown 3 20 DBF_MdefDown 3 20", Attacks},
    {{2002501}, {3000}, "user +30; foe -1", Attacks},
    {{2001801}, {3, 20}, "user BF_PatkUp 3 20; foe falls", Kills},
    {{2001901}, {3, 20}, "user BF_MatkUp 3 20; foe falls", Kills},
    {{2002906}, {100, 1, 3, 2}, "user BF_MoveUp 3 2; ally BF_MoveUp 3 2", TurnEnds},
    {{2003006}, {1, 3, 20}, "user BF_PatkUp 3 20 BF_MatkUp 3 20; ally BF_PatkUp 3 20 BF_MatkUp 3 20", TurnEnds},
    {{2003106}, {1, 3, 20}, "user BF_PdefUp 3 20 BF_MdefUp 3 20; ally BF_PdefUp 3 20 BF_MdefUp 3 20", TurnEnds},
    {{2003206}, {100, 1, 3}, "user BF_PatkBarrier 3; ally BF_PatkBarrier 3", TurnEnds},
    {{2003306}, {100, 1, 3}, "user BF_MatkBarrier 3; ally BF_MatkBarrier 3", TurnEnds},
    {{2003406}, {100, 1, 3}, "user BF_DebuffBarrier 3; ally BF_DebuffBarrier 3", TurnEnds},
    {{2003503}, {1, 3, 20}, "foe DBF_PatkDown 3 20 DBF_MatkDown 3 20", TurnEnds},
    {{2003603}, {1, 3, 20}, "foe DBF_PdefDown 3 20 DBF_MdefDown 3 20", TurnEnds},
    {{2003806}, {5}, "user +49; ally +50", IsHit},
    {{2001101}, {10}, "user Hp+100; ally falls", AllyFalls},
    {{2001201}, {10}, "user Patk+10; ally falls", AllyFalls},
    {{2001301}, {10}, "user Pdef+1000; ally falls", AllyFalls},
    {{2001401}, {10}, "user Matk+10; ally falls", AllyFalls},
    {{2001501}, {10}, "user Mdef+1000; ally falls", AllyFalls},
    {{2003901}, {40}, "user +399 revives", Falls},
    {{2004006}, {3, 20}, "user falls; ally BF_PatkUp 3 20", Falls},
    {{2004106}, {3, 20}, "user falls; ally BF_PdefUp 3 20", Falls},
    {{2004206}, {3, 20}, "user falls; ally BF_MatkUp 3 20", Falls},
    {{2004306}, {3, 20}, "user falls; ally BF_MdefUp 3 20", Falls},
    {{2004406}, {150}, "user falls; ally wait-150", Falls},
    {{2004507}, {2}, "user falls; ally recast-2", Falls},
};

TEST(SkillEffects, EverySkillDoesWhatItsRowSays) {
  std::set<int32_t> ids;
  for (const Row& row : kRows) {
    for (int32_t id : row.ids) {
      ids.insert(id);
      // Each id gets a battle of its own, so no skill meets what another has left.
      EXPECT_EQ(SkillTrial().Run(SkillParam::TypeId(id), row), row.effect) << Name(SkillParam::TypeId(id));
    }
  }
  // This closes the gap from the other side: a new type fails here until some row names it.
  for (auto [name, id] : AllOf<SkillParam::TypeId>()) {
    EXPECT_TRUE(id == SkillParam::TypeId::None || ids.contains(int32_t(id))) << name << " has no row";
  }
}

/// The buffs and debuffs that the rows tell of.
std::set<EventId> StatusesLeftBySkills() {
  std::set<EventId> ids;
  for (const Row& row : kRows) {
    // The effect is read word by word. Unit names and numbers are no event ids and drop out.
    std::istringstream words(row.effect);
    // The word before is remembered because "no" in front of an id means that the status went, not
    // that it came.
    for (std::string last, word; words >> word; last = word) {
      const auto id = ParseEnum<EventId>(word);
      if (id && last != "no" && (UnitEventParam::IsBuffId(*id) || UnitEventParam::IsDebuffId(*id))) ids.insert(*id);
    }
  }
  return ids;
}

TEST(SkillEffects, APlayerSeesEveryStatusThatASkillLeaves) {
  // No skill is run here; the trial only lends its tables to NameOf.
  SkillTrial trial;
  for (EventId id : StatusesLeftBySkills()) {
    EXPECT_TRUE(std::ranges::count(UnitStatusIcon::kEventIdTable(), id)) << Name(id) << " has no icon";
    EXPECT_NE(trial.NameOf(id), "") << Name(id) << " has no name";
    if (id == EventId::BF_Scapegoat) continue;  // nothing is told of it until somebody takes a hit
    const auto& words = UnitEventTable::GetTextKinds(id);
    // An empty list needs a check of its own, since the loop below would pass over it without a
    // word.
    EXPECT_FALSE(words.empty()) << Name(id) << " has no word over the unit";
    for (auto word : words) EXPECT_NE(IconEffect::LabelOf(word), "") << Name(word) << " has no text";
  }
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
