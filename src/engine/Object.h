#pragma once
#include <compare>
#include <cstddef>
#include <cstdint>
#include <stdexcept>
#include <string_view>
#include <type_traits>
#include <utility>

namespace Engine {

class Object;

/// The class with its namespaces, as the compiler calls it.
template <class T>
constexpr std::string_view TypeName() {
  constexpr std::string_view text = __PRETTY_FUNCTION__;  // "... TypeName() [T = Engine::Image]"
  constexpr size_t begin = text.find("T = ") + 4;
  return text.substr(begin, text.size() - begin - 1);
}

namespace Detail {
/// Outlives its object as long as a `Ref` looks at it; the object itself counts as one.
struct Life {
  Object* object;
  uint32_t refs;
};
[[noreturn]] void ThrowDead(std::string_view type);
}  // namespace Detail

/// Base of nodes and components: what a `Ref` can point to and what a running task keeps in memory.
class Object {
 public:
  Object() = default;
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;
  virtual ~Object();

  bool IsDestroyed() const { return m_Destroyed; }

  /// Memory of a destroyed object is kept while anybody pins it.
  void Pin() const { ++m_Pins; }
  void Unpin() const { --m_Pins; }

 protected:
  /// From here on every `Ref` to this object is false.
  void MarkDestroyed();

 private:
  template <class T>
  friend class Ref;
  friend class World;
  Detail::Life* GetLife() const;

  mutable Detail::Life* m_Life = nullptr;
  mutable uint32_t m_Pins = 0;
  bool m_Destroyed = false;
};

/// A stored reference to a node or component: false once its target is destroyed, and using it then raises an error.
/// Two references to one destroyed object still compare equal.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) { Set(target); }
  Ref(const Ref& other) : m_Target(other.m_Target), m_Life(other.m_Life) { Grab(); }
  Ref(Ref&& other) noexcept
      : m_Target(std::exchange(other.m_Target, nullptr)), m_Life(std::exchange(other.m_Life, nullptr)) {}
  /// From a `Child` or a `Ref` to a derived class.
  template <class H>
    requires(!std::is_same_v<H, Ref> && requires(const H& h) { static_cast<T*>(h.Get()); })
  Ref(const H& other) {
    Set(other.Get());
  }
  ~Ref() { Drop(); }
  Ref& operator=(Ref other) noexcept {
    std::swap(m_Target, other.m_Target);
    std::swap(m_Life, other.m_Life);
    return *this;
  }

  /// The target, or null when it is destroyed or was never set.
  T* Get() const { return m_Life && m_Life->object ? m_Target : nullptr; }
  explicit operator bool() const { return Get() != nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (T* target = Get()) return *target;
    Detail::ThrowDead(TypeName<T>());
  }

  bool operator==(const Ref& other) const { return m_Life == other.m_Life; }
  bool operator==(const T* other) const { return Get() == other; }
  bool operator==(std::nullptr_t) const { return Get() == nullptr; }

 private:
  void Set(T* target) {
    if (!target) return;
    const Object* object;
    if constexpr (std::is_convertible_v<T*, const Object*>) {
      object = target;
    } else {
      object = dynamic_cast<const Object*>(target);
    }
    m_Target = target;
    m_Life = object->GetLife();
    Grab();
  }
  void Grab() {
    if (m_Life) ++m_Life->refs;
  }
  void Drop() {
    if (m_Life && --m_Life->refs == 0) delete m_Life;
  }

  T* m_Target = nullptr;
  Detail::Life* m_Life = nullptr;
};

}  // namespace Engine
