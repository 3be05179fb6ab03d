#pragma once
#include "core/records/UnitRecords.h"

namespace Tessmoor::Rix::Data::SkillLevelLib {

/// What the skill does at a level: the template of that level with its values in the places of "%s". Too few values
/// throw.
std::string GetDescription(int64_t skillId, const std::vector<SkillLevelEffect>& levelEffects, int32_t effectLv);

}  // namespace Tessmoor::Rix::Data::SkillLevelLib
