/*
 * Lets code treat the separately named bonus columns as one array, so that they can be set and
 * summed in a loop. One function gives pointers into an `ArmsData` for writing, the other two give
 * copies of a master row's values. `ArmsData::CalculateParameter` sets its own values through the
 * pointers and then adds further rows at the same index. Only the position ties a source column to
 * its target, so the three lists must keep the same order.
 */
#pragma once
// The columns of what arms give, as arrays in one order.
#include "core/records/UnitRecords.h"

namespace Tessmoor::Rix::Data {

// These are hp, patk, pdef, matk, mdef and agi; `addMove` has no place in the arrays.
inline constexpr size_t kArmsStatNr = 6;
inline constexpr int kArmsElementNr = RixDef::Unit::AttributeRange::ElementNr;
inline constexpr int kArmsAilmentNr = RixDef::Battle::DebuffStatusCategoryRange::Nr;

/// The six stats, the resistances to the six elements and to the eight ailments.
template <class T>
using Bonuses = std::array<T, kArmsStatNr + kArmsElementNr + kArmsAilmentNr>;

// The pointers aim into `a` itself and hold only as long as it lives; a copy of the arms needs an
// array of its own.
inline Bonuses<int32_t*> BonusesOf(ArmsData& a) {
  // Stats take places 0 to 5, elements 6 to 11 and ailments 12 to 19. A list that is too short
  // would still compile and end in null pointers.
  return {&a.addHp,
          &a.addPatk,
          &a.addPdef,
          &a.addMatk,
          &a.addMdef,
          &a.addAgi,
          &a.addElementResist1,
          &a.addElementResist2,
          &a.addElementResist3,
          &a.addElementResist4,
          &a.addElementResist5,
          &a.addElementResist6,
          &a.addStatusAilmentResist1,
          &a.addStatusAilmentResist2,
          &a.addStatusAilmentResist3,
          &a.addStatusAilmentResist4,
          &a.addStatusAilmentResist5,
          &a.addStatusAilmentResist6,
          &a.addStatusAilmentResist7,
          &a.addStatusAilmentResist8};
}

inline Bonuses<int32_t> BonusesOf(const M_arms_parameter& r) {
  return {r.hp,
          r.patk,
          r.pdef,
          r.matk,
          r.mdef,
          r.agi,
          r.element_resist_1,
          r.element_resist_2,
          r.element_resist_3,
          r.element_resist_4,
          r.element_resist_5,
          r.element_resist_6,
          r.status_ailment_resist_1,
          r.status_ailment_resist_2,
          r.status_ailment_resist_3,
          r.status_ailment_resist_4,
          r.status_ailment_resist_5,
          r.status_ailment_resist_6,
          r.status_ailment_resist_7,
          r.status_ailment_resist_8};
}

/// The rows that add to the arms' own values name their columns alike.
template <class Row>
Bonuses<int32_t> AddedBy(const Row& r) {
  // Fits any row type with these columns; one that lacks a column fails to compile where it is
  // used.
  return {r.add_hp,
          r.add_patk,
          r.add_pdef,
          r.add_matk,
          r.add_mdef,
          r.add_agi,
          r.add_element_resist_1,
          r.add_element_resist_2,
          r.add_element_resist_3,
          r.add_element_resist_4,
          r.add_element_resist_5,
          r.add_element_resist_6,
          r.add_status_ailment_resist_1,
          r.add_status_ailment_resist_2,
          r.add_status_ailment_resist_3,
          r.add_status_ailment_resist_4,
          r.add_status_ailment_resist_5,
          r.add_status_ailment_resist_6,
          r.add_status_ailment_resist_7,
          r.add_status_ailment_resist_8};
}

}  // namespace Tessmoor::Rix::Data
