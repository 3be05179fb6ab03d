/*
 * Parses a direction text into one shared tree and hands out views into it. Each view holds a
 * pointer to its own value that keeps the whole tree alive, and a key that points into the same
 * tree. Lookups produce further views, and the typed readers check the kind before they convert,
 * so a mismatch ends in Fail with the key in its message.
 */
#include "battle/direction/DirectionJson.h"

#include <nlohmann/json.hpp>

namespace Tessmoor::Rix::Battle::Direction {

namespace {

constexpr int kMaxDepth = 32;  // writing a value recurses

// Counts nested arrays and objects; plain values add no level. With 32 levels the 33rd container
// inside another is too deep, even an empty one.
bool IsDeeperThan(int levels, const nlohmann::ordered_json& value) {
  if (!value.is_structured()) return false;
  return levels == 0 || std::ranges::any_of(value, std::bind_front(IsDeeperThan, levels - 1));
}

}  // namespace

DirectionJson::DirectionJson() : DirectionJson(std::make_shared<Json>(Json::object()), "") {}

DirectionJson DirectionJson::Read(std::string_view text) {
  // With exceptions turned off the parser returns a discarded value for bad text, which becomes an
  // Error like other failures here.
  auto value = std::make_shared<Json>(Json::parse(text, nullptr, false));
  if (value->is_discarded()) throw Error("the text is no JSON");
  if (IsDeeperThan(kMaxDepth, *value)) throw Error("the text is nested too deeply");
  return {std::move(value), ""};
}

DirectionJson DirectionJson::FromPacked(std::string_view bytes) {
  return {std::make_shared<Json>(Json::from_msgpack(bytes)), ""};
}

std::string DirectionJson::Write(bool prettyPrint) const { return m_Value->dump(prettyPrint ? 2 : -1); }

std::string DirectionJson::Quote(const std::string& text) { return Json(text).dump(); }

void DirectionJson::Fail(std::string_view wanted) const { throw Error(Fill("\"{0}\" has to be {1}", m_Key, wanted)); }

bool DirectionJson::Has(std::string_view key) const { return m_Value->contains(key); }

DirectionJson DirectionJson::operator[](std::string_view key) const {
  const auto found = m_Value->find(key);
  if (found == m_Value->end()) throw Error(Fill("\"{0}\" is missing", key));
  // The key is taken from the tree and not from the argument, which may be a temporary that is
  // gone before the view is used.
  return {{m_Value, &*found}, found.key()};
}

std::vector<std::pair<std::string, DirectionJson>> DirectionJson::Members() const {
  if (!m_Value->is_object()) Fail("an object");
  std::vector<std::pair<std::string, DirectionJson>> members;
  for (auto it = m_Value->begin(); it != m_Value->end(); ++it) {
    members.emplace_back(it.key(), DirectionJson({m_Value, &*it}, it.key()));
  }
  return members;
}

std::vector<DirectionJson> DirectionJson::Items() const {
  if (!m_Value->is_array()) Fail("an array");
  std::vector<DirectionJson> items;
  // Items have no key of their own and carry that of the array, so an error in one names the
  // array.
  for (const Json& item : *m_Value) items.push_back({{m_Value, &item}, m_Key});
  return items;
}

int32_t DirectionJson::Int() const {
  // Unsigned has to be asked first, as the library also counts unsigned numbers as integers. Each
  // is range-checked in its own 64-bit type, so 3000000000 fails instead of wrapping to a negative
  // number.
  const bool fits = m_Value->is_number_unsigned()
                        ? std::in_range<int32_t>(m_Value->get<uint64_t>())
                        : m_Value->is_number_integer() && std::in_range<int32_t>(m_Value->get<int64_t>());
  if (!fits) Fail("an integer");
  return m_Value->get<int32_t>();
}

float DirectionJson::Real() const {
  // The check is made after narrowing to float: 1e300 is finite as a double but not as a float,
  // and fails.
  if (!m_Value->is_number_float() || !std::isfinite(m_Value->get<float>())) Fail("a real");
  return m_Value->get<float>();
}

bool DirectionJson::Bool() const {
  if (!m_Value->is_boolean()) Fail("true or false");
  return m_Value->get<bool>();
}

const std::string& DirectionJson::String() const {
  if (!m_Value->is_string()) Fail("a string");
  return m_Value->get_ref<const std::string&>();
}

Color DirectionJson::ColorRGB() const {
  const auto channel = [this](std::string_view key) { return float((*this)[key].Int()) / 255; };
  return {channel("r"), channel("g"), channel("b"), 1};
}

}  // namespace Tessmoor::Rix::Battle::Direction
