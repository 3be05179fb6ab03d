#pragma once
// A battle whose units have skills of the game, with the kinds and categories of the sample data.
#include "tests/battle/BattleTest.h"
#include "tests/core/GameData.h"

namespace Tessmoor::Rix::Battle {

class SkillsTest : public BattleTest {
 protected:
  using Kind = RixDef::Skill::Kind;
  using Owner = SkillParam::Owner;
  using TypeId = SkillParam::TypeId;

  SkillsTest() {
    for (const char* name : {"m_skill_type", "m_battle_unit_status"}) {
      EXPECT_TRUE(tables.FindTable(name)->ReadJson(ReadSample("master/" + std::string(name) + ".json")));
    }
  }

  template <class Record = Data::ActiveSkill>
  Record Skill(TypeId typeId, std::vector<int32_t> values) const {
    const auto& type = *tables.GetMSkillType(int64_t(typeId));
    Record skill;
    skill.id = type.id * 10;
    skill.lv = 1;
    skill.category = type.category;
    skill.skillType = int32_t(type.id);
    skill.targetKind = type.targetKind;
    skill.damageAttribute = type.damageAttribute;
    skill.levelEffects = {{1, std::move(values), ""}};
    if constexpr (requires { skill.impactRange; }) {
      skill.impactRange = RixDef::SkillFunc::IsTargetKindArea(skill.TargetKind());
    }
    return skill;
  }
  /// A player's unit with a plain attack and the skill as its first special one.
  BattleUnit& User(TypeId typeId, std::vector<int32_t> values, Stats stats = {}) {
    BattleUnit& unit = AddUnit(UnitType::Player, {1, 3}, stats,
                               {Skill(TypeId::AS1000102_PatkNormalDamage, {}), Skill(typeId, std::move(values))});
    unit.RegisterSkill(Owner::Main, Kind::ActiveNormal, unit.activeSkills[0], 1);
    unit.RegisterSkill(Owner::Main, Kind::ActiveSpecial1, unit.activeSkills[1], 1);
    return unit;
  }
  static SkillBase& SkillOf(const BattleUnit& unit) { return *unit.GetSkillClass(Owner::Main, Kind::ActiveSpecial1); }
  /// The unit uses it in a turn of its own.
  void Cast(BattleUnit& unit, const Units& targets) {
    BeginTurn(unit);
    Use(Kind::ActiveSpecial1, targets);
  }
  BattleUnit& PassiveUser(TypeId typeId, std::vector<int32_t> values, Stats stats = {}, Vec2 pos = {1, 3}) {
    BattleUnit& unit = AddUnit(UnitType::Player, pos, stats, {Skill(TypeId::AS1000102_PatkNormalDamage, {})});
    unit.RegisterSkill(Owner::Main, Kind::ActiveNormal, unit.activeSkills[0], 1);
    GivePassive(unit, typeId, std::move(values));
    return unit;
  }
  void GivePassive(BattleUnit& unit, TypeId typeId, std::vector<int32_t> values) {
    unit.passiveSkill = Skill<Data::PassiveSkill>(typeId, std::move(values));
    unit.RegisterSkill(Owner::Main, Kind::Passive, unit.passiveSkill, 1);
  }
  /// What the forecast says of the HP, without chance.
  static std::map<std::string, int32_t> HpChange(BattleUnit& unit, const Units& targets) {
    std::map<std::string, int32_t> change;
    for (const auto& [tag, delta] : SkillOf(unit).ForecastHpDelta(unit, targets, 0)) {
      if (delta.hpDelta) change[tag] = delta.hpDelta;
    }
    return change;
  }
  /// "BF_PatkUp 3 25, DBF_Sleep 2 0": the stacks and the first number of each.
  static std::string EventsOf(const BattleUnit& unit) {
    std::string text;
    for (const auto& event : unit.HasEvents()) {
      text += (text.empty() ? "" : ", ") + std::string(Name(event->Id())) + " " +
              std::to_string(event->eventParam().stackNum) + " " + std::to_string(event->eventParam().m_Int[0]);
    }
    return text;
  }
};

}  // namespace Tessmoor::Rix::Battle
