#pragma once
#include "battle/model/BattleTypes.h"
#include "core/records/UnitRecords.h"

namespace Tessmoor::Rix::Battle {

/// A damage that an action causes, written down before HP change. Barriers, evasion and others read and change it; then
/// the unit manager applies it.
struct DamageData {
  RixDef::Battle::DamageKind kind = RixDef::Battle::DamageKind::None;
  Battle::Timing timing = Battle::Timing::None;
  Data::DamageAttribute::E damageAttribute = Data::DamageAttribute::E::None;
  int64_t id = 0;         // of the skill or the event
  bool isDirect = false;  // an active skill deals it to its targets; barriers block no other
  std::string attackUnitTag;
  std::vector<std::string> targetUnitTagList;
  std::vector<std::vector<int32_t>> damageList;  // for each target, hit by hit

  int32_t GetAttackGiveDamage() const;
  /// 0 for a unit that isn't a target.
  int32_t GetTargetReceiveDamage(std::string_view uniqueTag) const;
};

/// The same for a heal.
struct HealData {
  RixDef::Battle::HealKind kind = RixDef::Battle::HealKind::None;
  int64_t id = 0;
  std::string attackUnitTag;
  std::vector<std::string> targetUnitTagList;
  std::vector<int32_t> healList;  // for each target

  int32_t GetAttackGiveHeal() const;
  int32_t GetTargetReceiveHeal(std::string_view uniqueTag) const;
};

}  // namespace Tessmoor::Rix::Battle
