/*
 * Changes a party in place when one unit is set, and builds a new party from the strongest units.
 * Both treat main units and buddies as two lists of places, matched by their slot number.
 */
#include "party/Formation.h"

#include <set>

namespace Tessmoor::Rix::Party::Formation {

using Places = std::vector<Data::PartyUnit>;

void Put(Data::TParty& party, int32_t no, bool isBuddy, const std::string& tUnitId, const std::string& replaced) {
  Places &mains = party.main_units, &buddies = party.sub_units;
  Places& edited = isBuddy ? buddies : mains;
  const auto place = std::ranges::find(edited, no, &Data::PartyUnit::no);
  if (place == edited.end()) throw std::out_of_range("the party has no such place");
  // The old place is looked up before anything is written; afterwards the search could find the
  // unit at its new place. With A in slot 1 and B in slot 2, putting A into 2 with B as replaced
  // leaves B in 1 and A in 2.
  Data::PartyUnit* before = nullptr;
  for (Places* places : {&mains, &buddies}) {
    const auto found = std::ranges::find(*places, tUnitId, &Data::PartyUnit::id);
    if (!before && found != places->end()) before = &*found;
  }
  if (before) before->id = replaced;
  // Written after the old place, since both may be the same one: when a unit replaces itself, the
  // empty id has to win.
  place->id = tUnitId == replaced ? "" : tUnitId;
  // Runs over the whole party, so taking out a main unit also clears its buddy, and a buddy just
  // put behind an empty slot goes again.
  for (Data::PartyUnit& buddy : buddies) {
    const auto main = std::ranges::find(mains, buddy.no, &Data::PartyUnit::no);
    if (main == mains.end() || main->id.empty()) buddy.id.clear();
  }
}

Data::TParty Strongest(RixDef::Party::Kind kind, int32_t no, std::vector<DataManager::UnitPtr> units) {
  std::ranges::stable_sort(units, std::greater(), [](const auto& unit) { return unit->GetMainPower(); });
  Data::TParty party{.kind = int32_t(kind), .no = no};
  for (int32_t slot = 1; slot <= RixDef::Party::kSetUnitMaxCount; ++slot) {
    party.main_units.push_back({"", slot});
    party.sub_units.push_back({"", slot});
  }
  // The pointers are taken once both lists have their full length, because a later push_back could
  // move the strings. Main places come first, so buddies are filled last.
  std::vector<std::string*> places;
  for (Places* side : {&party.main_units, &party.sub_units}) {
    for (Data::PartyUnit& place : *side) places.push_back(&place.id);
  }
  std::set<int32_t> characters;
  auto place = places.begin();
  for (const auto& unit : units) {
    if (place == places.end()) break;
    // insert reports false for a character already taken, and by the sort order its strongest unit
    // came first. Powers 90 and 80 of one character and 70 of another put the 90 and the 70 into
    // slots 1 and 2. Places left over stay empty.
    if (characters.insert(unit->uniqueCharaId).second) **place++ = unit->tUnitId;
  }
  return party;
}

}  // namespace Tessmoor::Rix::Party::Formation
