#pragma once
// The members by which a component declares what scene files give it: values and child parts.
#include <string>
#include <string_view>
#include <vector>

#include "engine/Math.h"
#include "engine/Node.h"
#include "engine/Object.h"
#include "engine/Types.h"

namespace Engine {

// One overload for each kind of value that scene files can write. Add one beside a new value type; enums with names
// get theirs from `Parse(text, value)` found by argument lookup.
bool ParseValue(std::string_view text, bool& value, Component& owner);
bool ParseValue(std::string_view text, int& value, Component& owner);
bool ParseValue(std::string_view text, int64_t& value, Component& owner);
bool ParseValue(std::string_view text, float& value, Component& owner);
bool ParseValue(std::string_view text, std::string& value, Component& owner);
bool ParseValue(std::string_view text, Vec2& value, Component& owner);
bool ParseValue(std::string_view text, Vec3& value, Component& owner);
bool ParseValue(std::string_view text, Color& value, Component& owner);
/// A path from the owner's node, or from the nearest node above it where there is such a path.
Node* ParsePath(std::string_view text, Component& owner);

template <class E>
  requires std::is_enum_v<E>
bool ParseValue(std::string_view text, E& value, Component&) {
  return Parse(text, value);
}
template <class T>
bool ParseValue(std::string_view text, Ref<T>& value, Component& owner) {
  Node* node = ParsePath(text, owner);
  if (!node) return false;
  if constexpr (std::is_same_v<T, Node>) {
    value = node;
  } else {
    value = node->Get<T>();
  }
  return static_cast<bool>(value);
}
/// Items are separated by commas.
template <class T>
bool ParseValue(std::string_view text, std::vector<T>& value, Component& owner) {
  value.clear();
  while (!text.empty()) {
    size_t end = std::min(text.find(','), text.size());
    std::string_view item = text.substr(0, end);
    while (!item.empty() && item.front() == ' ') item.remove_prefix(1);
    if (!ParseValue(item, value.emplace_back(), owner)) return false;
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  return true;
}

namespace Detail {
template <class T>
void CopyValue(T& to, const T& from, const CopyMap&) {
  to = from;
}
template <class T>
void CopyValue(Ref<T>& to, const Ref<T>& from, const CopyMap& map) {
  T* target = from.Get();
  if constexpr (std::is_same_v<T, Node>) {
    to = target ? map.Find(target) : nullptr;
  } else if (target) {
    // A component's copy has the same class, so that the part of it that is a T lies at the same place.
    auto* original = dynamic_cast<Component*>(target);
    char* copy = reinterpret_cast<char*>(map.Find(original));
    to = reinterpret_cast<T*>(copy + (reinterpret_cast<const char*>(target) - reinterpret_cast<char*>(original)));
  } else {
    to = nullptr;
  }
}
template <class T>
void CopyValue(std::vector<Ref<T>>& to, const std::vector<Ref<T>>& from, const CopyMap& map) {
  to.resize(from.size());
  for (size_t i = 0; i < from.size(); ++i) CopyValue(to[i], from[i], map);
}
}  // namespace Detail

/// A value that scene files can set: `Prop<float> m_FadeTime{this, "fadeTime", 0.2f};`
/// Everything that a copy of the component has to carry is one of these.
template <class T>
class Prop {
 public:
  Prop(Component* owner, const char* name, T value = {}) : m_Value(std::move(value)) {
    if (Detail::g_Describing) {
      Detail::g_Describing->props.push_back({name, reinterpret_cast<char*>(this) - reinterpret_cast<char*>(owner),
                                             [](std::string_view text, void* to, Component& c) {
                                               return ParseValue(text, static_cast<Prop*>(to)->m_Value, c);
                                             },
                                             [](void* to, const void* from, const CopyMap& map) {
                                               Detail::CopyValue(static_cast<Prop*>(to)->m_Value,
                                                                 static_cast<const Prop*>(from)->m_Value, map);
                                             }});
    }
  }
  Prop(const Prop&) = delete;
  Prop& operator=(const Prop& other) {
    m_Value = other.m_Value;
    return *this;
  }
  Prop& operator=(T value) {
    m_Value = std::move(value);
    return *this;
  }
  operator const T&() const { return m_Value; }
  const T& Get() const { return m_Value; }
  /// For changes in place; the value carries no notice of them.
  T& Edit() { return m_Value; }
  const T* operator->() const { return &m_Value; }

 private:
  T m_Value;
};

enum Need { Required, Optional };

/// A part that the component needs, by the path from its own node ("" is the node itself):
/// `Child<Text> m_CountText{this, "Count/Text"};`
/// It is bound before the creation hook, is checked against the scene files, and raises an error that names it when it
/// is used while missing. A class with such members defines its constructor in its source file (`X::X() = default;`),
/// so that its header needs no more than forward declarations.
template <class T>
class Child {
 public:
  Child(Component* owner, const char* path, Need need = Required) {
    if (Detail::g_Describing) {
      Detail::g_Describing->children.push_back(
          {path, TypeName<T>(), reinterpret_cast<char*>(this) - reinterpret_cast<char*>(owner), need == Optional,
           [](void* child, Node* node) {
             auto& ref = static_cast<Child*>(child)->m_Ref;
             if constexpr (std::is_same_v<T, Node>) {
               ref = node;
             } else {
               ref = node ? node->template Get<T>() : nullptr;
             }
             return static_cast<bool>(ref);
           },
           [](void* to, const void* from, const CopyMap& map) {
             Detail::CopyValue(static_cast<Child*>(to)->m_Ref, static_cast<const Child*>(from)->m_Ref, map);
           }});
    }
  }
  Child(const Child&) = delete;
  Child& operator=(const Child&) = delete;
  /// Binds another target by code.
  Child& operator=(T* target) {
    m_Ref = target;
    return *this;
  }

  T* Get() const { return m_Ref.Get(); }
  explicit operator bool() const { return static_cast<bool>(m_Ref); }
  T* operator->() const { return m_Ref.operator->(); }
  T& operator*() const { return *m_Ref; }
  operator T*() const { return m_Ref.Get(); }

 private:
  Ref<T> m_Ref;
};

}  // namespace Engine
