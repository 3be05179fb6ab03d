#pragma once
// What arms can do in battle, as the master rows number it.
#include "battle/model/BattleTypes.h"

namespace Tessmoor::Rix::Battle::UnitArmsParam {

inline constexpr int kMajorCategoryBit = 10;
inline constexpr int kMinorCategoryBit = 12;
enum class BitShift : int32_t { Minor = 0, Major = 12 };
enum class MaskBit : uint32_t { Minor = 4095, Major = 4190208 };

NAMED_ENUM(MajorCategory, None, AttributeDamageUp, DebuffStatusAttack, SecretGaugeUpStart, HealUpAlways,
           SelfDebuffStatus)
/// An element or an ailment, whose numbers it shares.
enum class MinorCategory : int32_t {
  None = 0,
  AttributeMin = 1,
  Fire = 1,
  Water,
  Ground,
  Wind,
  Shine,
  Dark,
  AttributeMax = 6,
  DebuffStatusMin = 1,
  Poison = 1,
  Sleep,
  Silent,
  Stun,
  Cursed,
  Bleed,
  Stone,
  Numb,
  DeadlyPoison,
  DeadlyInjury,
  DebuffStatusMax = 15
};

/// The major category x 4096 + the minor one. An effect's class is named like its member here.
NAMED_ENUM(EffectType, None = 0, AttributeDamageUp_Fire = 4097, AttributeDamageUp_Water, AttributeDamageUp_Ground,
           AttributeDamageUp_Wind, AttributeDamageUp_Shine, AttributeDamageUp_Dark, DebuffStatusAttack_Poison = 8193,
           DebuffStatusAttack_Sleep, DebuffStatusAttack_Silent, DebuffStatusAttack_Stun, DebuffStatusAttack_Cursed,
           DebuffStatusAttack_Bleed, DebuffStatusAttack_Stone, DebuffStatusAttack_Numb, DebuffStatusAttack_DeadlyPoison,
           DebuffStatusAttack_DeadlyInjury, SecretGaugeUpStart = 12288, HealUpAlways = 16384,
           SelfDebuffStatus_Poison = 20481, SelfDebuffStatus_Sleep, SelfDebuffStatus_Silent, SelfDebuffStatus_Stun,
           SelfDebuffStatus_Cursed, SelfDebuffStatus_Bleed, SelfDebuffStatus_Numb = 20488,
           SelfDebuffStatus_DeadlyPoison, SelfDebuffStatus_DeadlyInjury)

/// Whom an effect acts on.
NAMED_ENUM(ServantType, None, Self, AllyMember, AllyAll, Attacker, Target, EnemyAll)

constexpr MajorCategory MaskMajorCategory(EffectType self) {
  return MajorCategory((uint32_t(self) & uint32_t(MaskBit::Major)) >> 12);
}
constexpr MinorCategory MaskMinorCategory(EffectType self) {
  return MinorCategory(uint32_t(self) & uint32_t(MaskBit::Minor));
}
/// The element whose damage an AttributeDamageUp effect raises.
RixDef::Unit::Attribute MaskAttributeDamageUpAttribute(EffectType effectType);
/// The ailment that an effect gives to its wearer or to whom it hits.
RixDef::Battle::DebuffStatus MaskMinorCategoryDebuffStatus(EffectType effectType);

}  // namespace Tessmoor::Rix::Battle::UnitArmsParam
