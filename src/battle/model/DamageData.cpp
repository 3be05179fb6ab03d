/*
 * Adds up damage and heals, both for the records of an action and for the logs, over all targets
 * or for a single one. Tags and values lie in parallel lists, so a target's number is found by the
 * place of its tag. Totals go through Saturated.
 */
#include "battle/model/DamageData.h"

#include "battle/model/BattleLogs.h"
#include "battle/model/Saturated.h"

namespace Tessmoor::Rix::Battle {
namespace {

using Saturated::Sum;

/// The value beside the tag's first place, or null.
template <class T>
const T* Beside(const std::vector<std::string>& tags, const std::vector<T>& values, std::string_view tag) {
  // For a tag that isn't in the list, this is the list's size, which the first check below turns
  // into null.
  size_t at = size_t(std::ranges::find(tags, tag) - tags.begin());
  // The second check covers a value list that is shorter than the tag list.
  return at < tags.size() && at < values.size() ? &values[at] : nullptr;
}

int32_t NumberBeside(const std::vector<std::string>& tags, const std::vector<int32_t>& values, std::string_view tag) {
  const int32_t* value = Beside(tags, values, tag);
  return value ? *value : 0;
}

}  // namespace

int32_t DamageData::GetAttackGiveDamage() const {
  int32_t sum = 0;
  // Hits are summed per target, then across targets: {{10, 20}, {5}} gives 35.
  for (const auto& hits : damageList) sum = Saturated::Add(sum, Sum(hits));
  return sum;
}

int32_t DamageData::GetTargetReceiveDamage(std::string_view uniqueTag) const {
  const auto* hits = Beside(targetUnitTagList, damageList, uniqueTag);
  return hits ? Sum(*hits) : 0;
}

int32_t HealData::GetAttackGiveHeal() const { return Sum(healList); }
int32_t HealData::GetTargetReceiveHeal(std::string_view uniqueTag) const {
  return NumberBeside(targetUnitTagList, healList, uniqueTag);
}

int32_t DamageLog::GetAttackAppliedDamage() const { return Sum(data.damage); }
int32_t DamageLog::GetTargetReceiveDamage(std::string_view uniqueTag) const {
  return NumberBeside(data.targetUnitTag, data.damage, uniqueTag);
}

int32_t HealLog::GetAttackGiveHeal() const { return Sum(data.heal); }
int32_t HealLog::GetTargetReceiveHeal(std::string_view uniqueTag) const {
  return NumberBeside(data.targetUnitTag, data.heal, uniqueTag);
}

}  // namespace Tessmoor::Rix::Battle
