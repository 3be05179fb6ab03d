/*
 * Picks the rule by which a computer-controlled unit judges one of its active skills. The
 * constructor looks the rule up by the skill's category, and IsEnableJudge needs it before it asks
 * whether the command can be used.
 */
#include "battle/ai/ActiveCommandUse.h"

#include "base/Text.h"
#include "battle/skills/SkillFunc.h"

namespace Tessmoor::Rix::Battle {

namespace AiCategory = RixDef::Skill::AiCategory;

namespace {

// Built once, on the first lookup, and shared by all units afterwards.
const UseRules& AllRules() {
  static const UseRules rules = [] {
    UseRules made;
    AddAttackUses(made);
    AddHealUses(made);
    AddBuffUses(made);
    AddDebuffUses(made);
    AddCoopUses(made);
    return made;
  }();
  return rules;
}

// No skill in the slot gives a null rule, not an error.
UseRule FindRule(const Data::ActiveSkill* skill, RixDef::Skill::Kind kind) {
  if (!skill) return nullptr;
  const AiCategory::Id id = skill->AiCategoryId();
  // The division strips the lower digits of the id and leaves the skill group.
  const bool isCoopId = AiCategory::Skill(int32_t(id) / AiCategory::kSkillKeta) == AiCategory::Skill::Coop;
  const bool isCoopSlot = kind == RixDef::Skill::Kind::Coop;
  // Throws for a category without a rule, and for a cooperation category in a plain slot or the
  // reverse, HealSingle excepted.
  auto rule = AllRules().find(id);
  // A healing cooperation skill may have the category of a plain one.
  if (rule == AllRules().end() || (isCoopId != isCoopSlot && !(isCoopSlot && id == AiCategory::Id::HealSingle))) {
    throw std::invalid_argument(Fill("activeSkill.AiCategoryId(enum:{0}, id:{1}) is error(skill id={2})", Name(id),
                                     skill->aiCategory, skill->id));
  }
  return rule->second;
}

}  // namespace

ActiveCommandUse::ActiveCommandUse(BattleUnit& npcUnit, Personality personality, Kind skillKind)
    : JudgeBase(npcUnit, personality, skillKind, MappingRivalDistanceFar),
      m_Kind(skillKind),
      m_Rule(FindRule(npcUnit.GetSkillData(SkillParam::Owner::Main, skillKind).Active(), skillKind)) {}

bool ActiveCommandUse::IsEnableJudge() const {
  return m_Rule && RixDef::SkillFunc::IsEnableAcitveCommand(NpcUnit(), m_Kind);
}

}  // namespace Tessmoor::Rix::Battle
