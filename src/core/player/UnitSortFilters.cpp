/*
 * Gives three unit lists their labels and sort values, each from a table indexed by that list's
 * own sort type. Names and values both go through `Find`, so a type that the table doesn't have
 * ends as an empty label or 0. The filter values don't use the tables but come straight from the
 * unit's `getFlg`.
 */
#include "core/player/UnitSortFilters.h"

namespace Tessmoor::Rix::Data {
namespace {

// Keeps label and value together, so that one index can't give the label of one key and the value
// of another.
struct SortKey {
  std::string_view name;
  int32_t (*value)(const PlayerUnit&);
};

// Reads the master row without a check, so `master.mChara` must be set; the same goes for
// `BaseRare` and `CharaRole`.
int32_t ArchiveId(const PlayerUnit& unit) { return unit.master.mChara->archive_sort_id; }
int32_t BaseRare(const PlayerUnit& unit) { return unit.master.mChara->base_rare; }
int32_t CharaRole(const PlayerUnit& unit) { return unit.master.mChara->role; }
int32_t UnitRole(const PlayerUnit& unit) { return unit.role; }
int32_t Stories(const PlayerUnit& unit) { return unit.clearedStoryNum; }

// In the order of the lists' sort types.
constexpr SortKey kArchiveUnits[] = {{"図鑑ID", ArchiveId}, {"レア", BaseRare}, {"タイプ", UnitRole}};
// Takes the role from the character's master row, where the other two tables take the unit's own.
constexpr SortKey kStoryBooks[] = {
    {"図鑑ID", ArchiveId}, {"レア", BaseRare}, {"タイプ", CharaRole}, {"クリア数", Stories}};
// Has no rarity, so index 1 is the role here but the rarity in the other tables. A new key must go
// at the same position in the enum and the table.
constexpr SortKey kQuestUnits[] = {{"図鑑ID", ArchiveId}, {"タイプ", UnitRole}, {"クリア数", Stories}};

template <class E>
const SortKey* Find(std::span<const SortKey> keys, E type) {
  // A negative type becomes a huge `size_t`, so this one comparison rejects both ends.
  return size_t(type) < keys.size() ? &keys[size_t(type)] : nullptr;
}
template <class E>
std::string_view NameIn(std::span<const SortKey> keys, E type) {
  const SortKey* key = Find(keys, type);
  return key ? key->name : "";
}
template <class E>
int32_t ValueIn(std::span<const SortKey> keys, const PlayerUnit& unit, E type) {
  const SortKey* key = Find(keys, type);
  return key ? key->value(unit) : 0;
}
template <class E>
int32_t Owned(const PlayerUnit& unit, E type) {
  // 1 if the unit's flag is set and `GetFlg` was asked for, otherwise 0.
  return type == E::GetFlg && unit.getFlg;
}

}  // namespace

std::string_view ArchiveUnitSortFilter::GetName(SortType type) { return NameIn(kArchiveUnits, type); }
int32_t ArchiveUnitSortFilter::GetSortValue(const PlayerUnit& unit, SortType type) {
  return ValueIn(kArchiveUnits, unit, type);
}
int32_t ArchiveUnitSortFilter::GetFilterValue(const PlayerUnit& unit, FilterType type) { return Owned(unit, type); }

std::string_view ArchiveCharaStoryBookSortFilter::GetName(SortType type) { return NameIn(kStoryBooks, type); }
int32_t ArchiveCharaStoryBookSortFilter::GetSortValue(const PlayerUnit& unit, SortType type) {
  return ValueIn(kStoryBooks, unit, type);
}
int32_t ArchiveCharaStoryBookSortFilter::GetFilterValue(const PlayerUnit& unit, FilterType type) {
  return Owned(unit, type);
}

std::string_view CharaQuestUnitSortFilter::GetName(SortType type) { return NameIn(kQuestUnits, type); }
int32_t CharaQuestUnitSortFilter::GetSortValue(const PlayerUnit& unit, SortType type) {
  return ValueIn(kQuestUnits, unit, type);
}
int32_t CharaQuestUnitSortFilter::GetFilterValue(const PlayerUnit& unit, FilterType type) { return Owned(unit, type); }

}  // namespace Tessmoor::Rix::Data
