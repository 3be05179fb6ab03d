/*
 * Turns JSON rows into typed tables and holds them in the state. Master finds a table's name from
 * the row type through the TableOf overloads and passes it to Sample, which looks into state.read
 * and on a miss parses what TextOfRows returns. Later requests for the same name and row type
 * share that one Table by const reference, so a change in the source text doesn't show once its
 * table has been read.
 */
#pragma once
// The master tables and the sample files, each read once:
//
//   const Data::M_item& item = Master<Data::M_item>(state).At(id);
//   for (const SampleShop& shop : Sample<SampleShop>(state, "shops.json"))
#include "core/records/MasterRows.h"
#include "localserver/State.h"

namespace LocalServer {

// Only Find and At need the column `id`. Members of a class template are instantiated when used,
// so a Row without an `id` can still be held and read by position.
template <class Row>
struct Table : std::vector<Row> {
  /// By the column `id`; null when there is none.
  const Row* Find(int64_t id) const {
    // A linear scan: a miss costs the whole table, and of several rows with the same id the first
    // one wins.
    for (const Row& row : *this) {
      if (row.id == id) return &row;
    }
    return nullptr;
  }
  /// Throws when there is none.
  const Row& At(int64_t id) const {
    if (const Row* row = Find(id)) return *row;
    throw std::out_of_range("no row has the id " + std::to_string(id));
  }
};

// The pointer only carries the row type and is never read; Master passes null. The overloads must
// stand above Master, because lookup by argument searches the row's namespace Data and not this
// one.
constexpr const char* TableOf(const Data::M_item*) { return "m_item"; }
constexpr const char* TableOf(const Data::M_chara*) { return "m_chara"; }
constexpr const char* TableOf(const Data::M_battle_unit_status*) { return "m_battle_unit_status"; }
constexpr const char* TableOf(const Data::M_skill_active*) { return "m_skill_active"; }
constexpr const char* TableOf(const Data::M_skill_passive*) { return "m_skill_passive"; }
constexpr const char* TableOf(const Data::M_skill_type*) { return "m_skill_type"; }
constexpr const char* TableOf(const Data::M_coopskill*) { return "m_coopskill"; }
constexpr const char* TableOf(const Data::M_coopskill_combination*) { return "m_coopskill_combination"; }
constexpr const char* TableOf(const Data::M_special_coopskill*) { return "m_special_coopskill"; }
constexpr const char* TableOf(const Data::M_unit*) { return "m_unit"; }
constexpr const char* TableOf(const Data::M_unit_lv*) { return "m_unit_lv"; }
constexpr const char* TableOf(const Data::M_unit_evolution*) { return "m_unit_evolution"; }
constexpr const char* TableOf(const Data::M_unit_class_change*) { return "m_unit_class_change"; }
constexpr const char* TableOf(const Data::M_unit_board*) { return "m_unit_board"; }
constexpr const char* TableOf(const Data::M_unit_board_position*) { return "m_unit_board_position"; }
constexpr const char* TableOf(const Data::M_arms_equipment*) { return "m_arms_equipment"; }
constexpr const char* TableOf(const Data::M_arms_parameter*) { return "m_arms_parameter"; }
constexpr const char* TableOf(const Data::M_arms_only_for_chara*) { return "m_arms_only_for_chara"; }
constexpr const char* TableOf(const Data::M_arms_release_power*) { return "m_arms_release_power"; }
constexpr const char* TableOf(const Data::M_arms_effect*) { return "m_arms_effect"; }
constexpr const char* TableOf(const Data::M_arms_evolve_mana*) { return "m_arms_evolve_mana"; }
constexpr const char* TableOf(const Data::M_arms_sell*) { return "m_arms_sell"; }
constexpr const char* TableOf(const Data::M_story*) { return "m_story"; }
constexpr const char* TableOf(const Data::M_quest_map*) { return "m_quest_map"; }
constexpr const char* TableOf(const Data::M_quest_chapter*) { return "m_quest_chapter"; }
constexpr const char* TableOf(const Data::M_quest_episode*) { return "m_quest_episode"; }
constexpr const char* TableOf(const Data::M_quest_stage*) { return "m_quest_stage"; }
// This table's name has no underscore before "size", unlike its row type, so the names can't be
// derived from the types by a rule.
constexpr const char* TableOf(const Data::M_battle_field_size*) { return "m_battle_fieldsize"; }
constexpr const char* TableOf(const Data::M_battle_player_appearance_pos*) { return "m_battle_player_appearance_pos"; }

/// The rows of a master table, or with ".json" of a sample file, as a JSON array.
std::string TextOfRows(const State& state, const std::string& name);

/// A file below data/: an array of rows, or one object, which is then the only row.
template <class Row>
const Table<Row>& Sample(const State& state, const std::string& file) {
  // The entry is a shared_ptr<void> that has forgotten its type, so the row type is part of the
  // key. One file read as two row types gets two entries, and the cast at the end meets the type
  // that was stored.
  std::shared_ptr<void>& table = state.read[file + " as " + typeid(Row).name()];
  if (!table) {
    auto rows = FromJson<std::vector<Row>>(TextOfRows(state, file));
    // The entry is still null here, so the next request tries to read the file again.
    if (!rows) throw std::runtime_error(file + " is damaged");
    // Made as a Table<Row>, so the shared_ptr<void> keeps the matching deleter.
    table = std::make_shared<Table<Row>>(Table<Row>{std::move(*rows)});
  }
  return *static_cast<const Table<Row>*>(table.get());
}

template <class Row>
const Table<Row>& Master(const State& state) {
  return Sample<Row>(state, TableOf(static_cast<const Row*>(nullptr)));
}

}  // namespace LocalServer
