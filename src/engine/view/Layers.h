#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/Component.h"
#include "engine/Parse.h"

namespace Engine {

/// The names of the render layers that `Node::Layer` numbers. 0 is what has none.
class Layers {
 public:
  static constexpr std::string_view kNames[] = {
      "Default",          "Background",         "Field",       "Unit",
      "BackEffect",       "BackEffect2D",       "FrontEffect", "FrontEffect2D",
      "ForegroundEffect", "ForegroundEffect2D", "UI"};
  /// 0 for an unknown name.
  static int Number(std::string_view name) {
    int number = 0;
    ParseName(name, number, kNames);
    return number;
  }
};

/// A set of render layers: "Unit, FrontEffect".
struct LayerSet {
  uint32_t bits = 0;
  bool Has(int layer) const { return layer >= 0 && layer < 32 && (bits >> layer & 1); }
  bool operator==(const LayerSet&) const = default;
};
inline bool ParseValue(std::string_view text, LayerSet& value, Component&) {
  value = {};
  while (!text.empty()) {
    const size_t end = std::min(text.find(','), text.size());
    std::string_view name = text.substr(0, end);
    while (!name.empty() && name.front() == ' ') name.remove_prefix(1);
    int number = 0;
    if (!ParseName(name, number, Layers::kNames)) return false;
    value.bits |= 1u << number;
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  return true;
}

}  // namespace Engine
