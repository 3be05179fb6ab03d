/*
 * Builds on the battle fixture to give units skills and a mind of their own. AddSkilled places a
 * unit and registers its skills by slot, AddNpc also enrols it with the NPC manager, and Decide
 * then runs one decision: begin the turn, reset the manager's choice, judge. Tests read the
 * outcome from npcs, which is shared by the units of a test.
 */
#pragma once
// A battle whose units decide for themselves.
#include "battle/ai/BattleNpcManager.h"
#include "tests/battle/BattleTest.h"

namespace Tessmoor::Rix::Battle {

class AiTest : public BattleTest {
 protected:
  using Kind = RixDef::Skill::Kind;
  using Id = RixDef::Skill::AiCategory::Id;
  using Personality = BattleNpcParam::Personality;
  using JudgeType = BattleNpc::JudgeType;

  // The search is set up for the current map, so a test that calls MakeMap later has to repeat
  // this call.
  AiTest() { npcs.AstarAlgorithmInit(); }

  /// An event whose presence alone counts.
  void Put(BattleUnit& unit, EventId id) { ASSERT_TRUE(Attach(unit, id, {.stackNum = 9, .m_Int = {0, 1}})); }

  /// Reaches `range` cells and deals plain damage.
  static Data::ActiveSkill Skill(Id id, TargetKind targetKind, int32_t range = 9) {
    Data::ActiveSkill skill;
    skill.id = 1;
    skill.lv = 1;
    skill.skillType = 1000102;
    skill.aiCategory = int32_t(id);
    skill.targetKind = int32_t(targetKind);
    skill.category = 1;
    skill.damageAttribute = 1;
    skill.levelEffects = {{1, {}, "text"}};
    (RixDef::SkillFunc::IsTargetKindSingle(targetKind) ? skill.attackRange : skill.impactRange) = range;
    return skill;
  }
  /// The skills are the normal attack, the special ones, the secret one and the cooperation skill.
  BattleUnit& AddSkilled(UnitType side, Vec2 pos, Stats stats, std::vector<Data::ActiveSkill> skills) {
    BattleUnit& unit = AddUnit(side, pos, stats, std::move(skills));
    for (size_t i = 0; i < unit.activeSkills.size(); ++i) {
      // The position in the list decides the slot, so a skill can't be left out in the middle. The
      // unit's own copies are registered, as the argument has been moved from.
      const Kind kind = RixDef::Skill::kSelectableSkillTable[i];
      unit.RegisterSkill(SkillParam::Owner::Main, kind, unit.activeSkills[i], 1);
    }
    return unit;
  }
  BattleUnit& AddNpc(UnitType side, Vec2 pos, Stats stats, std::vector<Data::ActiveSkill> skills) {
    BattleUnit& unit = AddSkilled(side, pos, stats, std::move(skills));
    npcs.AddNpc(unit, RixDef::Unit::Role::PatkClose, Personality::Combative);
    return unit;
  }
  JudgeBase& GetJudge(const BattleUnit& unit, JudgeType type) {
    return *npcs.GetNpc(unit.UniqueTag())->GetJudgeClass(type);
  }
  void Decide(BattleUnit& unit) {
    BeginTurn(unit);
    npcs.TurnStartInit(unit.UniqueTag());
    npcs.Judge(unit.UniqueTag());
  }
  static std::string Tags(const Units& units) {
    std::string tags;
    for (const BattleUnit* unit : units) tags += unit->UniqueTag();
    return tags;
  }

  BattleNpcManager& npcs = Node::Make("BattleNpcManager").Add<BattleNpcManager>();
};

}  // namespace Tessmoor::Rix::Battle
