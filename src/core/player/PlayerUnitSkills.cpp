// The skills of a player's unit, with their levels from the sphere board.
#include "core/master/MasterDataManager.h"
#include "core/player/PlayerUnit.h"
#include "core/units/Skill.h"

namespace Tessmoor::Rix::Data {
namespace {

// A template, because active and passive rows both carry the six columns but are different types.
// The order matters: `GetSkillLevelEffect` numbers the levels by position, so `effectParams1`
// becomes level 1.
template <class Row>
PlayerUnit::EffectParams EffectParamsOf(const Row& row) {
  return {row.effectParams1, row.effectParams2, row.effectParams3,
          row.effectParams4, row.effectParams5, row.effectParams6};
}

// Shared by the unit's own skills and the cooperation skills. `lv` counts from 1 and must have an
// entry in the row's `weights` and `recasts`.
ActiveSkill MakeActiveSkill(const M_skill_active& row, int32_t lv) {
  const M_skill_type& type =
      *Require(MasterDataManager::Instance()->GetMSkillType(row.mSkillType), "M_skill_type", row.mSkillType);
  ActiveSkill skill;
  skill.id = row.id;
  skill.name = row.name;
  skill.lv = lv;
  skill.skillType = row.mSkillType;
  skill.targetKind = type.targetKind;
  skill.damageAttribute = type.damageAttribute;
  skill.levelEffects = PlayerUnit::GetSkillLevelEffect(row.id, EffectParamsOf(row), row.mSkillType);
  skill.attackRange = row.attackRange;
  skill.impactRange = row.impactRange;
  // Level 1 is at index 0, so a skill of level 3 takes index 2, here and in `recasts`.
  skill.weight = row.weights.at(lv - 1);
  skill.attackTypes = row.attackTypes;
  skill.recast = row.recasts.at(lv - 1);
  skill.directId = row.directId;
  return skill;
}

/// The cooperation skill that these two have a name of their own for; null when they have none.
MasterRow<M_special_coopskill> SpecialPair(int64_t one, int64_t other) {
  const auto& pairs = MasterDataManager::Instance()->GetMSpecialCoopskillAll();
  auto found = std::ranges::find_if(pairs, [&](const auto& pair) {
    return (pair->m_chara_id_1 == one && pair->m_chara_id_2 == other) ||
           (pair->m_chara_id_1 == other && pair->m_chara_id_2 == one);
  });
  return found == pairs.end() ? nullptr : *found;
}

}  // namespace

// Works in two passes, because `GetDescription` is given the whole list and not just one level.
// The first pass makes an entry for each level with the type's pattern as its description, the
// second replaces the pattern by the finished text.
std::vector<SkillLevelEffect> PlayerUnit::GetSkillLevelEffect(int64_t id, const EffectParams& effectParams,
                                                              int32_t skillType) {
  const std::string& pattern =
      Require(MasterDataManager::Instance()->GetMSkillType(skillType), "M_skill_type", skillType)->description;
  std::vector<SkillLevelEffect> effects;
  for (const auto& values : effectParams) effects.push_back({int32_t(effects.size()) + 1, values, pattern});
  // While this runs the list is mixed: at level 3, levels 1 and 2 have their finished text, and
  // level 3 and those above it still have the pattern.
  for (SkillLevelEffect& effect : effects) effect.description = SkillLevelLib::GetDescription(id, effects, effect.lv);
  return effects;
}

// Takes the level from `addPassiveLv`, so `ReflectionSphereBoard` has to run first whenever the
// board has changed.
void PlayerUnit::ReflectionPassiveSkill() {
  const M_skill_passive& row = *master.mSkillPassive;
  // For a row with type 0, no type is looked up and `passiveSkill` stays as it is.
  if (row.mSkillType == 0) return;
  const M_skill_type& type =
      *Require(MasterDataManager::Instance()->GetMSkillType(row.mSkillType), "M_skill_type", row.mSkillType);
  passiveSkill.id = row.id;
  passiveSkill.name = row.name;
  // Without any completed cell the level is 1; two completed passive cells make it 3.
  passiveSkill.lv = addPassiveLv + 1;
  passiveSkill.skillType = row.mSkillType;
  passiveSkill.iconId = type.iconId;
  passiveSkill.targetKind = type.targetKind;
  passiveSkill.damageAttribute = type.damageAttribute;
  passiveSkill.levelEffects = GetSkillLevelEffect(row.id, EffectParamsOf(row), row.mSkillType);
}

// `addActiveLv` must have its full size before this runs, which `ReflectionSphereBoard` sees to.
// The index `i` means the same slot in the character's skill ids, in `addActiveLv` and in
// `activeSkills`.
void PlayerUnit::ReflectionActiveSkills() {
  const M_chara& chara = *master.mChara;
  std::vector<ActiveSkill> skills(RixDef::Unit::kSkillMaxCount);
  for (int i = 0; i < RixDef::Unit::kSkillMaxCount; ++i) {
    const int64_t id = chara.command_skill_ids.at(i);
    // The slot keeps an empty skill instead of being left out, so that the later skills stay at
    // their index.
    if (id <= 0) continue;
    const auto& row = MasterDataManager::Instance()->GetMSkillActive(id);
    if (!row) {
      throw std::out_of_range("mSkillActive == null (skillId:" + std::to_string(id) + ", charaName:" + chara.name +
                              ", skillKind:" + std::string(Name(RixDef::SkillFunc::TranslateSkillKind(i))) + ")");
    }
    skills[i] = MakeActiveSkill(*row, addActiveLv.at(i) + 1);
  }
  // Replaced only when all slots are done: if a skill is missing and the loop throws, the unit
  // keeps its former skills.
  activeSkills = std::move(skills);
}

bool PlayerUnit::IsSpecialSkill(int64_t charaId) const { return SpecialPair(mCharaId, charaId) != nullptr; }

// Empty without a partner, without a cooperation skill for the two secret command types, or when
// one of the two has no secret skill.
std::optional<ActiveSkill> PlayerUnit::GetCombinationActiveSkill(const Unit* unit) const {
  using RixDef::Skill::Kind;
  if (!unit) return {};
  const auto& partner = MasterDataManager::Instance()->GetMChara(unit->mCharaId);
  if (!partner) return {};
  const auto pair = MasterDataManager::Instance()->GetMCoopskillCombination(master.mChara->secret_command_type,
                                                                            partner->secret_command_type);
  if (!pair) return {};
  const auto& coop = MasterDataManager::Instance()->GetMCoopskill(pair->m_skill_coop_id);
  if (!coop) return {};

  const M_skill_active& row = *Require(MasterDataManager::Instance()->GetMSkillActive(coop->m_skill_active_id),
                                       "M_skill_active", coop->m_skill_active_id);
  const ActiveSkill *own = GetActiveSkill(Kind::ActiveSecret), *other = unit->GetActiveSkill(Kind::ActiveSecret);
  if (!own || !other) return {};
  // The secret skills only give their levels, everything else comes from the cooperation skill's
  // row. Levels 2 and 3 make a skill of level 5, with the weight at index 4.
  ActiveSkill skill = MakeActiveSkill(row, own->lv + other->lv);
  skill.nameRuby = row.nameRuby;
  // A special pair changes just the name and its ruby; level, effects and ranges stay those of the
  // common cooperation skill.
  if (const auto special = SpecialPair(mCharaId, unit->mCharaId)) {
    skill.name = special->skillname;
    skill.nameRuby = special->skillname_ruby;
  }
  return skill;
}

}  // namespace Tessmoor::Rix::Data
