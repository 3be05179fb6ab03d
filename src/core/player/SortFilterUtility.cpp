/*
 * Remembers the player's sort and filter choices in two stores, and turns such choices into
 * ordered lists of unit and arms ids. Reading a choice asks the temporary store first, then the
 * saved file, and falls back to the caller's default; saving writes to both. The list methods
 * don't read the stores: they take the choices as arguments, drop what the filter excludes, sort
 * the rest and return the ids. What differs between units and arms is in the overloads of `Passes`
 * and `KeyOf`, so both share the same sorting and flag tests.
 */
#include "core/player/SortFilterUtility.h"

#include "base/Extensions.h"
#include "core/player/DataManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

// --- what the player chose ------------------------------------------------------------------------------------------

namespace SortFilterUtility {
namespace {

// Must write to both stores: `Get` asks the temporary one first and would go on returning the old
// value if only the file had changed.
template <class E>
void Save(std::string_view cacheKey, E value) {
  const std::string key(cacheKey);
  SaveDataManager::Instance()->BinarySave(key, value);
  SaveDataManager::Instance()->TmpSave(key, value);
}

/// The temporary store saves reading the file again.
template <class E>
E Get(std::string_view cacheKey, E defaultValue) {
  SaveDataManager& store = *SaveDataManager::Instance();
  const std::string key(cacheKey);
  if (store.IsTmpSave(key)) return store.TmpLoad<E>(key, false);
  // The optional tells "nothing stored" apart from a stored value, which no value of `E` itself
  // could do for certain.
  const auto stored = store.BinaryLoad<std::optional<E>>(key);
  if (!stored) {
    // From here on the default counts as the player's choice: a later call with another default
    // still gets this one.
    Save(cacheKey, defaultValue);
    return defaultValue;
  }
  store.TmpSave(key, *stored);
  return *stored;
}

}  // namespace

// Nothing of the value's type goes into the key, so a list's sort type, order and filter each need
// a key of their own.
SortType GetSortType(std::string_view cacheKey, SortType defaultSortType) { return Get(cacheKey, defaultSortType); }
SortOrder GetSortOrder(std::string_view cacheKey, SortOrder defaultSortOrder) {
  return Get(cacheKey, defaultSortOrder);
}
UnitFilterFlag GetUnitFilterFlag(std::string_view cacheKey, UnitFilterFlag defaultFilterFlag) {
  return Get(cacheKey, defaultFilterFlag);
}
ArmsFilterFlag GetArmsFilterFlag(std::string_view cacheKey, ArmsFilterFlag defaultFilterFlag) {
  return Get(cacheKey, defaultFilterFlag);
}

void SaveSortType(std::string_view cacheKey, SortType sortType) { Save(cacheKey, sortType); }
void SaveSortOrder(std::string_view cacheKey, SortOrder sortOrder) { Save(cacheKey, sortOrder); }
void SaveUnitFilterFlag(std::string_view cacheKey, UnitFilterFlag filterFlag) { Save(cacheKey, filterFlag); }
void SaveArmsFilterFlag(std::string_view cacheKey, ArmsFilterFlag filterFlag) { Save(cacheKey, filterFlag); }

}  // namespace SortFilterUtility

// --- the lists ------------------------------------------------------------------------------------------------------

using namespace SortFilterUtility;

namespace {

/// Whether the flag for this number is set; `first` is the flag of number 1, `last` the highest number with a flag.
template <class E>
bool HasNumber(E flags, E first, int32_t number, int32_t last) {
  // Flags of one group are neighbouring bits, so number 3 counted from `Rare1` is 1 shifted by 2,
  // which is 4 or `Rare3`. The range is checked first because the next group follows directly: a
  // rarity of 6 would give 32, which is `Role1`.
  return number >= 1 && number <= last && EnumExtensions::HasFlag(flags, EnumExtensions::ShiftL(first, number - 1));
}

/// Sorts by the key in the given order. Those that are equal come by `id`, always upwards, then as they were.
template <class T, class Key, class Id>
void Sort(std::vector<T>& list, SortOrder order, const Key& key, const Id& id) {
  // Key, id and former index, compared in this order. The index settles what is still equal and
  // also tells which element to fetch afterwards.
  std::vector<std::tuple<int64_t, int64_t, size_t>> places;
  for (size_t i = 0; i < list.size(); ++i) {
    // Computed once for each element and not in every comparison, which matters for keys that are
    // calculated, such as the power.
    const int64_t value = key(*list[i]);
    // Descending order negates the key instead of reversing the result, so that ids still go
    // upwards. Powers of 300 and 500 become -300 and -500, and 500 comes first.
    places.emplace_back(order == SortOrder::Asc ? value : -value, id(*list[i]), i);
  }
  std::ranges::sort(places);
  std::vector<T> sorted;
  for (const auto& place : places) sorted.push_back(list[std::get<size_t>(place)]);
  list = std::move(sorted);
}

// 64 bits wide because `created` is; the other keys are widened to fit.
int64_t KeyOf(const Data::PlayerUnit& unit, SortType type) {
  switch (type) {
    case SortType::Rare:
      return unit.rare;
    case SortType::Level:
      return unit.lv;
    case SortType::GetDate:
      return unit.created;
    case SortType::Power:
      return unit.GetMainPower();
    case SortType::Hp:
      return unit.TotalHp();
    case SortType::Patk:
      return unit.TotalPatk();
    case SortType::Pdef:
      return unit.TotalPdef();
    case SortType::Matk:
      return unit.TotalMatk();
    case SortType::Mdef:
      return unit.TotalMdef();
    case SortType::Agi:
      return unit.TotalAgi();
    case SortType::Move:
      return unit.TotalMove();
  }
  // Only for a value outside of the enum. All keys are then equal and the ids decide.
  return 0;
}

int64_t KeyOf(const Data::ArmsData& arms, SortType type) {
  switch (type) {
    case SortType::Rare:
      return arms.rare;
    case SortType::Level:
      return arms.lv;
    case SortType::GetDate:
      return arms.created;
    case SortType::Power:
      return arms.GetArmsPower();
    case SortType::Hp:
      return arms.AddHp();
    case SortType::Patk:
      return arms.AddPatk();
    case SortType::Pdef:
      return arms.AddPdef();
    case SortType::Matk:
      return arms.AddMatk();
    case SortType::Mdef:
      return arms.AddMdef();
    case SortType::Agi:
      return arms.AddAgi();
    case SortType::Move:
      return arms.rare;  // arms never add to it
  }
  return 0;
}

// Rarity and role must both pass. Flags with no role set therefore let no unit through, even with
// every rarity set.
bool Passes(const Data::PlayerUnit& unit, UnitFilterFlag flags) {
  return HasNumber(flags, UnitFilterFlag::Rare1, unit.rare, 5) && HasNumber(flags, UnitFilterFlag::Role1, unit.role, 8);
}

bool Passes(const Data::ArmsData& arms, ArmsFilterFlag flags) {
  // Evolution materials have a flag of their own, as `Type91` doesn't follow from counting on from
  // `Type1`. All others need an `equipment_type` from 1 to 3.
  const bool type = arms.equipmentType() == Data::EquipmentType::EvolveMaterial
                        ? EnumExtensions::HasFlag(flags, ArmsFilterFlag::Type91)
                        : HasNumber(flags, ArmsFilterFlag::Type1, arms.equipment_type, 3);
  // One role in common with the filter is enough. Arms without any role in `unit_type` don't pass.
  return type && HasNumber(flags, ArmsFilterFlag::Rare1, arms.rare, 5) &&
         std::ranges::any_of(arms.unit_type,
                             [&](int32_t role) { return HasNumber(flags, ArmsFilterFlag::Role1, role, 8); });
}

}  // namespace

std::vector<std::string> DataManager::GetSortAndFilterTUnitIdList(SortType sortType, SortOrder sortOrder,
                                                                  UnitFilterFlag filterFlag) const {
  // A list of its own, so erasing and sorting leave the player's units alone.
  std::vector<UnitPtr> units = GetAllPlayerUnit();
  std::erase_if(units, [&](const UnitPtr& unit) { return !Passes(*unit, filterFlag); });
  // With an undefined sort type the filtered units stay in the order they came in. Otherwise units
  // with equal keys are ordered by character.
  if (IsDefined(sortType)) {
    Sort(
        units, sortOrder, [&](const Data::PlayerUnit& unit) { return KeyOf(unit, sortType); },
        [](const Data::PlayerUnit& unit) { return unit.mCharaId; });
  }
  std::vector<std::string> ids;
  for (const UnitPtr& unit : units) ids.push_back(unit->tUnitId);
  return ids;
}

// Same steps as for units, but on the arms that the caller passes in; that list itself is not
// changed. Arms with equal keys are ordered by `m_arms_equipment_id`, so those with the same id
// stand together.
std::vector<std::string> DataManager::GetSortAndFilterTArmsIdList(const std::vector<ArmsPtr>& armsDataArray,
                                                                  SortType sortType, SortOrder sortOrder,
                                                                  ArmsFilterFlag filterFlag) {
  std::vector<ArmsPtr> list = armsDataArray;
  std::erase_if(list, [&](const ArmsPtr& arms) { return !Passes(*arms, filterFlag); });
  if (IsDefined(sortType)) {
    Sort(
        list, sortOrder, [&](const Data::ArmsData& arms) { return KeyOf(arms, sortType); },
        [](const Data::ArmsData& arms) { return arms.m_arms_equipment_id; });
  }
  std::vector<std::string> ids;
  for (const ArmsPtr& arms : list) ids.push_back(arms->t_arms_id);
  return ids;
}

}  // namespace Tessmoor::Rix
