// What the characters' secret skills are worth: each is held against the plain attack whose turn it takes.
#include "SkillsTest.h"
#include "localserver/BattleUnits.h"
#include "localserver/Master.h"

namespace Tessmoor::Rix::Battle {
namespace {

using SkillKind = RixDef::Skill::Kind;

/// A unit and its party against five, in need of whatever a skill can do. The players are wounded and weakened, and one
/// has fallen. The enemies are strengthened, evade, and weaken whom they hit; the foremost is weak and wears a charm.
class Skirmish : public SkillsTest {
 public:
  Skirmish(const Data::UnitFields& unit, Stats other, uint32_t luck) : m_Luck(luck) {
    Enter(UnitType::Player, {5, 3}, {unit.hp, unit.patk, unit.pdef, unit.matk, unit.mdef, unit.agi}, unit.activeSkills);
    for (Vec2 pos : {Vec2{6, 2}, Vec2{6, 4}, Vec2{7, 1}, Vec2{7, 5}}) {
      Enter(UnitType::Player, pos, other, {Skill(TypeId::AS1000102_PatkNormalDamage, {})});
    }
    other.patk = other.matk = other.patk * 2 / 3;
    for (Vec2 pos : {Vec2{4, 3}, Vec2{3, 2}, Vec2{4, 4}, Vec2{2, 3}, Vec2{1, 5}}) {
      const bool isMagic = units.CountUnit(UnitType::Enemy) % 2;
      const auto attack = isMagic ? TypeId::AS1003402_MatkDamagePdefMdefDown : TypeId::AS1001802_PatkDamagePdefMdefDown;
      Enter(UnitType::Enemy, pos, other, {Skill(attack, {100, 3, 25})});
    }

    const auto change = [&](BattleUnit& it, std::initializer_list<EventId> stats, int32_t percent) {
      for (EventId id : stats) Attach(it, id, {.stackNum = 3, .m_Int = {percent}});
    };
    const Units players = units.GetPlayerUnits(), enemies = units.GetEnemyUnits();
    for (BattleUnit* it : players) {
      it->SetCurrentHp(it->Hp() * 2 / 3);
      change(*it, {EventId::DBF_PdefDown}, 20);
    }
    change(*players[0], {EventId::BF_HpUp, EventId::BF_MdefUp}, 20);
    players.back()->Damage(RixDef::Battle::DamageKind::Other, other.hp);
    for (BattleUnit* it : enemies) change(*it, {EventId::BF_PatkUp}, 30);
    for (size_t i = 2; i < enemies.size(); ++i) Attach(*enemies[i], EventId::BF_Avoid, {.stackNum = 1});
    change(*enemies[0], {EventId::DBF_PatkDown, EventId::DBF_AgiDown}, 20);
    Attach(*enemies[0], EventId::DBF_CharmMdamage, {.stackNum = 2, .m_Int = {other.hp / 5, 150}});
  }
  void TestBody() override {}

  /// How far the party is ahead in HP some rounds later, when the unit has begun with this and all go on with plain
  /// attacks.
  double Play(SkillKind kind) {
    constexpr int32_t kFrom = 1500, kTo = 3000;
    double lead = 0;
    for (int32_t time = 0; time < kTo; kind = SkillKind::ActiveNormal) {
      battle.SortWaitList();
      const int32_t next = time + battle.GetActiveUnitWaitData().Value;
      lead += Lead() * (std::clamp(next, kFrom, kTo) - std::clamp(time, kFrom, kTo)) / (kTo - kFrom);
      time = next;
      battle.SubtractionWaitList();
      Act(*battle.ActiveUnit(), kind);
    }
    return lead;
  }

 private:
  void Enter(UnitType side, Vec2 pos, Stats stats, std::vector<Data::ActiveSkill> skills) {
    BattleUnit& unit = AddUnit(side, pos, stats, std::move(skills));
    // The first player begins, then the sides take turns.
    battle.GetWaitData(unit.UniqueTag())->Value = (units.CountUnit(side) - 1) * 200 + (side == UnitType::Enemy) * 100;
    for (SkillKind kind : {SkillKind::ActiveNormal, SkillKind::ActiveSecret}) {
      if (const Data::ActiveSkill* skill = unit.GetActiveSkill(kind)) unit.RegisterSkill(Owner::Main, kind, skill, 1);
    }
  }
  void Act(BattleUnit& unit, SkillKind kind) {
    const int no = unit.UniqueTag()[1] - '1', turn = unit.totalActTurnNum();
    // Each turn of each unit has a luck of its own, so that few fights tell the difference between two beginnings.
    Random::Seed(m_Luck * 1000 + uint32_t(turn * 10 + no + (unit.unitType == UnitType::Enemy) * 5));
    BeginTurn(unit);
    const Units rivals = units.GetRivalAllAliveUnits(unit);
    if (!rivals.empty() && !unit.ExistsEventOr(UnitEventParam::kNotDisableActDebuff)) {
      Use(kind, kind == SkillKind::ActiveSecret ? Aim(unit) : Units{rivals[size_t(no + turn) % rivals.size()]});
    }
    EndTurn();
    for (const ReviveData& it : units.GetReviveAllData()) units.GetUnit(it.uniqueTag)->SetUnitState(UnitState::Alive);
    units.ClearReviveData();
    battle.AddWaitForActiveUnit();
    battle.RemoveWaitData();
  }
  Units Aim(BattleUnit& unit) const {
    SkillBase& skill = *unit.GetSkillClass(Owner::Main, SkillKind::ActiveSecret);
    Units targets = units.GetSelectableUnit(unit, field.GetUnitPos(unit), skill, std::max(skill.SkillRange(), 1));
    const bool isSingle = RixDef::SkillFunc::IsTargetKindSingle(unit.activeSkills.back().TargetKind());
    const auto weakness = [](const BattleUnit* it) { return it->HasCountEvent(EventKind::Debuff); };
    return isSingle ? Units{std::ranges::max(targets, {}, weakness)} : targets;
  }
  /// Who has turned to stone or is doomed counts as fallen.
  double Lead() const {
    double hp = 0;
    for (const BattleUnit* it : units.GetAliveAllUnits()) {
      if (it->ExistsEvent(EventId::DBF_Stone) || it->ExistsEvent(EventId::DBF_Doom)) continue;
      hp += it->unitType == UnitType::Player ? it->CurrentHp() : -it->CurrentHp();
    }
    return hp;
  }

  const uint32_t m_Luck;
};

TEST(SecretSkills, AreWorthMoreThanThePlainAttack) {
  std::vector<Data::UnitFields> characters;
  int64_t evaders = 0;  // among the enemies
  {
    World world;
    LocalServer::State state;
    for (const MasterTableBase* table : Node::Make("MasterDataManager").Add<MasterDataManager>().Tables()) {
      state.tables[std::string(table->name)] = ReadSample("master/" + std::string(table->name) + ".json");
    }
    const LocalServer::BattleUnits builder(state);
    for (const Data::M_unit& row : LocalServer::Master<Data::M_unit>(state)) {
      if (row.rare != 3) continue;
      const UnitPtr unit = builder.Make({.id = "any", .m_unit_id = row.id, .exp = builder.ExpOf(row.id, 10)});
      if (row.mCharaId < 900000)
        characters.push_back(*unit);
      else
        evaders += std::ranges::count(unit->activeSkills, int32_t(SkillParam::TypeId::AS1003601_Avoid),
                                      &Data::ActiveSkill::skillType);
    }
  }
  ASSERT_FALSE(characters.empty());
  EXPECT_GT(evaders, 0) << "without them there is no use for sure hits";
  const Data::UnitFields& any = characters[0];
  const Stats other{any.hp, any.patk, any.pdef, any.patk, any.pdef, any.agi};
  for (const Data::UnitFields& unit : characters) {
    using enum SkillParam::TypeId;
    const Data::ActiveSkill& secret = unit.activeSkills.at(3);
    // They serve healers and special skills, which nobody has here.
    constexpr std::array kUnseen = {AS1008807_HealUpAllyAll, AS1010807_DecreaseRecastMoveUpAll,
                                    AS1013604_IncreaseRecastAll};
    if (std::ranges::count(kUnseen, SkillParam::TypeId(secret.skillType))) continue;
    double gain = 0;
    for (uint32_t luck = 1; luck <= 3 || (gain <= 0 && luck <= 20); ++luck) {  // more for what has a small chance
      gain += Skirmish(unit, other, luck).Play(SkillKind::ActiveSecret);
      gain -= Skirmish(unit, other, luck).Play(SkillKind::ActiveNormal);
    }
    EXPECT_GT(gain, 0) << unit.name << ", " << secret.name;
  }
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
