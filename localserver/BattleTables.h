#pragma once
#include "base/Codec.h"
#include "localserver/State.h"

namespace LocalServer {

/// The rows of a master table as the server has it now.
template <class Row>
class Table {
 public:
  Table(const State& state, const std::string& name) {
    auto rows = Tessmoor::Rix::ReadRows<Row>(state.tables.at(name));
    if (!rows) throw std::runtime_error("the master table " + name + " is damaged");
    m_Rows = std::move(*rows);
  }
  auto begin() const { return m_Rows.begin(); }
  auto end() const { return m_Rows.end(); }
  /// Throws when there is none.
  template <class Key>
  const Row& At(Key Row::* column, Key key) const {
    const auto found = std::ranges::find(m_Rows, key, column);
    if (found == m_Rows.end()) throw std::out_of_range("no master row has the key " + std::to_string(key));
    return *found;
  }

 private:
  std::vector<Row> m_Rows;
};

}  // namespace LocalServer
