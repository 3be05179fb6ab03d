#pragma once
// How much damage of each element a unit takes and how easily it catches each ailment, in percent of the normal.
#include <string_view>
#include <vector>

#include "core/definitions/RixDefBattle.h"

namespace Tessmoor::Rix::Data {

struct AttributeResist {
  RixDef::Unit::Attribute attribute = RixDef::Unit::Attribute::None;
  int32_t damageRate = 0;

  static RixDef::Unit::ResistKind CalcResistKind(int32_t rate);
  RixDef::Unit::ResistKind resistKind() const { return CalcResistKind(damageRate); }

  /// "Fire,80$Dark,120". A text without "$" gives nothing; anything else that can't be read throws.
  static std::vector<AttributeResist> Parse(std::string_view text);
  /// What several together give, in order of first appearance: 80 and 90 are 70.
  static std::vector<AttributeResist> Merge(const std::vector<std::vector<AttributeResist>>& arrays);
  static void ClampDamageRate(std::vector<AttributeResist>& array);
};

struct DebuffResist {
  RixDef::Battle::DebuffStatusCategory category = RixDef::Battle::DebuffStatusCategory::None;
  int32_t rndRate = 0;

  static RixDef::Unit::ResistKind CalcResistKind(int32_t rate) { return AttributeResist::CalcResistKind(rate); }
  RixDef::Unit::ResistKind resistKind() const { return CalcResistKind(rndRate); }

  /// "Poison,80$Stun,120"; see above.
  static std::vector<DebuffResist> Parse(std::string_view text);
  static std::vector<DebuffResist> Merge(const std::vector<std::vector<DebuffResist>>& arrays);
  static void ClampDamageRate(std::vector<DebuffResist>& array);
};

}  // namespace Tessmoor::Rix::Data
