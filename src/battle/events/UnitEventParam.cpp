/*
 * Builds status event ids from their parts and answers lookups on them. CreateId checks its result
 * against the lists of GetIds, so a bit pattern that the enum doesn't name comes back as None.
 */
#include "battle/events/UnitEventParam.h"

#include "base/FixedMap.h"

namespace Tessmoor::Rix::Battle::UnitEventParam {
namespace {

/// Buffs with the debuffs that are their opposites.
constexpr FixedMap<Id, Id, 6> kAntiTable = {{
    {Id::BF_HpUp, Id::DBF_HpDown},
    {Id::BF_PatkUp, Id::DBF_PatkDown},
    {Id::BF_PdefUp, Id::DBF_PdefDown},
    {Id::BF_MatkUp, Id::DBF_MatkDown},
    {Id::BF_MdefUp, Id::DBF_MdefDown},
    {Id::BF_AgiUp, Id::DBF_AgiDown},
}};

}  // namespace

Id CreateId(int eventNo, Kind kind, Group group) {
  if (group < Group::No0 || group > Group::No3) return Id::None;
  // Event 2 of kind Debuff in group No1 gives 2 << 28 | 2 << 7 = 0x20000100, which is DBF_Sleep.
  Id id = Id(uint32_t(kind) << 28 | uint32_t(eventNo) << (kGroupBit * int(group)));
  const Ids& ids = GetIds(kind);
  return std::ranges::find(ids, id) == ids.end() ? Id::None : id;
}

const Ids& GetIds(Kind kind) {
  static const std::map<Kind, Ids> idsByKind = [] {
    std::map<Kind, Ids> table;
    for (auto [name, id] : AllOf<Id>()) {
      if (id != Id::None) table[MaskKind(id)].push_back(id);
    }
    return table;
  }();
  // Static because a reference is returned; a kind without ids, such as None, shares this empty
  // list.
  static const Ids none;
  auto found = idsByKind.find(kind);
  return found == idsByKind.end() ? none : found->second;
}

RixDef::Battle::DebuffStatusCategory GetDebuffCategory(Id id) {
  const auto* category = RixDef::Battle::kDebuffCategoryTable.Find(id);
  return category ? *category : RixDef::Battle::DebuffStatusCategory::None;
}

Id GetAntiId(Id id) {
  // Opposites can't be worked out from the numbers: BF_PdefUp is number 3 of its kind,
  // DBF_PdefDown number 4.
  for (auto [buff, debuff] : kAntiTable) {
    if (id == buff) return debuff;
    if (id == debuff) return buff;
  }
  return Id::None;
}

}  // namespace Tessmoor::Rix::Battle::UnitEventParam
