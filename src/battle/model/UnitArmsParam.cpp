/*
 * Splits the number of an arms effect into the element or ailment it concerns. Both lookups check
 * the upper part against the kinds they serve, then read the lower 12 bits as a battle enum: 8194
 * is major 2 and minor 2, an attack that gives Sleep.
 */
#include "battle/model/UnitArmsParam.h"

#include "battle/model/BattleException.h"

namespace Tessmoor::Rix::Battle::UnitArmsParam {

RixDef::Unit::Attribute MaskAttributeDamageUpAttribute(EffectType effectType) {
  MajorCategory major = MaskMajorCategory(effectType);
  if (major != MajorCategory::AttributeDamageUp) {
    BattleException::Throw("major(={0}) != MajorCategory.AttributeDamageUp (effectType:{1})", major, effectType);
  }
  auto attribute = RixDef::Unit::Attribute(MaskMinorCategory(effectType));
  return RixDef::UnitAttribute::IsElement(attribute) ? attribute : RixDef::Unit::Attribute::None;
}

RixDef::Battle::DebuffStatus MaskMinorCategoryDebuffStatus(EffectType effectType) {
  using RixDef::Battle::DebuffStatus;
  MajorCategory major = MaskMajorCategory(effectType);
  if (major != MajorCategory::DebuffStatusAttack && major != MajorCategory::SelfDebuffStatus) {
    BattleException::Throw("major(={0}) is error (effectType:{1})", major, effectType);
  }
  int minor = int(MaskMinorCategory(effectType));
  // 11 to 14 pass too, though MinorCategory has no names for them; from 16 on the answer is None.
  return minor <= int(MinorCategory::DebuffStatusMax) ? DebuffStatus(minor) : DebuffStatus::None;
}

}  // namespace Tessmoor::Rix::Battle::UnitArmsParam
