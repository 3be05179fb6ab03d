/*
 * Looks up what a skill does at a level, turns raw numbers of skill records into enum values,
 * works out the range and fills in description texts. Levels count from 1 and the vectors from 0,
 * so both level lookups subtract one and throw for a level that has no entry. The two category
 * getters differ on unknown numbers: one falls back to None, the other throws.
 */
#include "core/units/Skill.h"

namespace Tessmoor::Rix::Data {

const SkillLevelEffect& SkillCommon::GetLevelEffect(int32_t level) const {
  if (level <= 0 || int32_t(levelEffects.size()) < level) {
    throw std::out_of_range("_lv(=" + std::to_string(level) +
                            ") <= 0 || levelEffects.Length(=" + std::to_string(levelEffects.size()) + ") < _lv");
  }
  return levelEffects[level - 1];
}

RixDef::Skill::Category::Kind SkillCommon::Category() const {
  using RixDef::Skill::Category::Kind;
  return IsDefined(Kind(category)) ? Kind(category) : Kind::None;
}

RixDef::Skill::AiCategory::Id SkillCommon::AiCategoryId() const {
  using RixDef::Skill::AiCategory::Id;
  if (!IsDefined(Id(aiCategory))) {
    throw std::out_of_range("Enum.IsDefined (typeof(RixDef.Skill.AiCategory.Id), aiCategory(=" +
                            std::to_string(aiCategory) + ")) is false(skill_id=" + std::to_string(id) + ")");
  }
  return Id(aiCategory);
}

std::vector<RixDef::Unit::Attribute> ActiveSkill::AttackTypes() const {
  using RixDef::Unit::Attribute;
  // No list at all gives one None, while an empty list gives an empty result.
  if (!attackTypes) return {Attribute::None};
  std::vector<Attribute> types;
  for (int32_t type : *attackTypes) types.push_back(Attribute(type));
  return types;
}

int32_t ActiveSkill::SkillRange() const {
  // A free target kind can put the centre of the impact anywhere within the attack range, so both
  // add up: 3 and 2 reach 5.
  if (RixDef::SkillFunc::IsTargetKindFree(TargetKind())) return attackRange + impactRange;
  return RixDef::SkillFunc::IsTargetKindSingle(TargetKind()) ? attackRange : impactRange;
}

std::string SkillLevelLib::GetDescription(int64_t skillId, const std::vector<SkillLevelEffect>& levelEffects,
                                          int32_t effectLv) {
  const SkillLevelEffect& effect = levelEffects.at(effectLv - 1);
  const std::string_view pattern = effect.description;
  std::vector<std::string_view> pieces;
  size_t from = 0;
  // Cuts the template at each marker, so there is one piece more than there are markers: "a%sb%sc"
  // gives a, b and c.
  for (size_t at; (at = pattern.find("%s", from)) != pattern.npos; from = at + 2) {
    pieces.push_back(pattern.substr(from, at - from));
  }
  pieces.push_back(pattern.substr(from));

  // Surplus values are ignored; only too few are an error.
  if (effect.effectValues.size() + 1 < pieces.size()) {
    throw std::out_of_range("levelEffects [" + std::to_string(effectLv - 1) +
                            "].effectValues.Length(=" + std::to_string(effect.effectValues.size()) +
                            ") < descriptionArray.Length(=" + std::to_string(pieces.size()) +
                            ") - 1 (skillId:" + std::to_string(skillId) + ")");
  }
  std::string text;
  for (size_t i = 0; i < pieces.size(); ++i) {
    std::string_view rest = pieces[i];
    // A doubled percent sign becomes one: the first is copied and the second skipped. This happens
    // piece by piece, after the split, so the inserted numbers are not scanned.
    for (size_t at; (at = rest.find("%%")) != rest.npos; rest.remove_prefix(at + 2)) text += rest.substr(0, at + 1);
    text += rest;
    if (i + 1 < pieces.size()) text += std::to_string(effect.effectValues[i]);
  }
  return text;
}

}  // namespace Tessmoor::Rix::Data
