/*
 * Keeps the program-wide table from class names to their descriptions and turns attribute text
 * into values. Types::Add fills the table with pointers that it doesn't own, and Types::Find reads
 * it. The type of the target picks the ParseValue overload, while ParsePath looks for a node from
 * the owner upwards.
 */
#include "engine/Types.h"

#include "engine/Component.h"
#include "engine/Parse.h"

namespace Engine {

TypeInfo* Detail::g_Describing = nullptr;

static std::map<std::string, TypeInfo*, std::less<>>& Table() {
  // Built on first use, so an early Add finds it ready. The transparent comparison lets Find
  // search by string_view without making a string.
  static std::map<std::string, TypeInfo*, std::less<>> table;
  return table;
}

const PropInfo* TypeInfo::FindProp(std::string_view wanted) const {
  for (const PropInfo& prop : props) {
    if (prop.name == wanted) return &prop;
  }
  return nullptr;
}

void Types::Add(std::string name, TypeInfo& info) {
  info.name = name;
  // The name is moved only after the copy above. Adding a name again replaces its entry.
  Table()[std::move(name)] = &info;
}

TypeInfo* Types::Find(std::string_view name) {
  const auto found = Table().find(name);
  if (found != Table().end()) return found->second;
  // The last part alone will do where it names one class only.
  TypeInfo* only = nullptr;
  for (const auto& [full, info] : Table()) {
    // Names that aren't longer are skipped first, which keeps the index on the next line from
    // wrapping below zero.
    if (full.size() <= name.size() || !std::string_view(full).ends_with(name)) continue;
    // The match has to begin right after a dot: "ClanAdminManager" finds "Clan.ClanAdminManager",
    // "Manager" doesn't.
    if (full[full.size() - name.size() - 1] != '.') continue;
    if (only) return nullptr;
    only = info;
  }
  return only;
}

const std::map<std::string, TypeInfo*, std::less<>>& Types::All() { return Table(); }

bool ParseValue(std::string_view text, bool& value, Component&) {
  if (text != "true" && text != "false") return false;
  value = text == "true";
  return true;
}
bool ParseValue(std::string_view text, int& value, Component&) { return ParseNumber(text, value); }
bool ParseValue(std::string_view text, int64_t& value, Component&) { return ParseNumber(text, value); }
bool ParseValue(std::string_view text, float& value, Component&) { return ParseNumber(text, value); }
bool ParseValue(std::string_view text, std::string& value, Component&) {
  value = text;
  // Attributes can't hold line breaks.
  for (size_t at = 0; (at = value.find("\\n", at)) != std::string::npos; ++at) value.replace(at, 2, "\n");
  return true;
}
bool ParseValue(std::string_view text, Vec2& value, Component&) { return ParseNumbers(text, {&value.x, &value.y}); }
bool ParseValue(std::string_view text, Vec3& value, Component&) {
  return ParseNumbers(text, {&value.x, &value.y, &value.z});
}
bool ParseValue(std::string_view text, Color& value, Component&) { return Color::Parse(text, value); }

Node* ParsePath(std::string_view text, Component& owner) {
  // The owner's own node is asked first, then its parents in turn, so the nearest match wins.
  for (Node* node = &owner.GetNode(); node; node = node->Parent()) {
    if (Node* found = node->Find(text)) return found;
  }
  return nullptr;
}

}  // namespace Engine
