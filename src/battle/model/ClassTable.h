#pragma once
// Objects by class name: a class of events, skills or arms effects is named like the id that stands for it.
//
//   void AddStatusDebuffs(EventClasses& classes) { classes.Add<DBF_Poison, DBF_Sleep, DBF_Stun>(); }
//
// A family is one source file with its classes and such a function. The functions are called in one place.
#include "base/NamedEnum.h"

namespace Tessmoor::Rix::Battle {

template <class T>
constexpr std::string_view ClassName() {
  std::string_view text = __PRETTY_FUNCTION__;  // "... [T = Tessmoor::Rix::Battle::DBF_Poison]"
  text.remove_suffix(1);
  return text.substr(text.rfind("::") + 2);
}

/// From an id to what makes an object of its class. `Base` has a `ClassInfo`, which `InfoOf<T>` fills at compile time
/// with what the class declares, and a `SetClass` that is told of it right after the construction.
template <class Id, class Base, class CtorData>
class ClassTable {
 public:
  using ClassInfo = typename Base::ClassInfo;

  /// Throws for a class that no id is named after.
  template <class... T>
  void Add() {
    (AddOne<T>(), ...);
  }
  /// Null for an id without a class.
  const ClassInfo* Find(Id id) const {
    auto found = m_Entries.find(id);
    return found == m_Entries.end() ? nullptr : found->second.info;
  }
  /// Null for an id without a class. What a constructor throws reaches the caller.
  std::shared_ptr<Base> Create(Id id, const CtorData& data) const {
    auto found = m_Entries.find(id);
    return found == m_Entries.end() ? nullptr : found->second.make(data);
  }

 private:
  struct Entry {
    const ClassInfo* info;
    std::shared_ptr<Base> (*make)(const CtorData&);
  };

  template <class T>
  void AddOne() {
    static const ClassInfo info = Base::template InfoOf<T>(ClassName<T>());
    std::optional<Id> id = ParseEnum<Id>(ClassName<T>());
    if (!id) throw std::logic_error("no id is called " + std::string(ClassName<T>()));
    m_Entries[*id] = {&info, [](const CtorData& data) -> std::shared_ptr<Base> {
                        auto made = std::make_shared<T>(data);
                        static_cast<Base&>(*made).SetClass(info);
                        return made;
                      }};
  }

  std::unordered_map<Id, Entry> m_Entries;
};

}  // namespace Tessmoor::Rix::Battle
