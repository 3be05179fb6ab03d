#pragma once
// Objects by class name: a class of events, skills or arms effects is named like the id that stands for it.
//
//   void AddStatusDebuffs(EventClasses& classes) { classes.Add<DBF_Poison, DBF_Sleep, DBF_Stun>(); }
//
// A family is one source file with its classes and such a function. The functions are called in one place.
#include "base/NamedEnum.h"

namespace Tessmoor::Rix::Battle {

/// Without its namespaces.
template <class T>
constexpr std::string_view ClassName() {
  return TypeName<T>().substr(TypeName<T>().rfind("::") + 2);
}

/// From an id to what makes an object of its class. `Base` has a `ClassInfo`, which `InfoOf<T>` fills at compile time
/// with what the class declares, and a `SetClass` that is told of it right after the construction.
template <class Id, class Base, class CtorData>
class ClassTable {
 public:
  using ClassInfo = typename Base::ClassInfo;
  using Ids = std::initializer_list<Id>;

  /// Throws for a class that no id is named after.
  template <class... T>
  void Add() {
    (AddShared<T>({IdOf(ClassName<T>())}), ...);
  }
  /// For ids that differ in data alone. `T` gets the arguments after the constructor data.
  template <class T, class... Args>
  void AddShared(Ids ids, const Args&... args) {
    for (Id id : ids) {
      m_Entries[id] = {Base::template InfoOf<T>(Name(id)), [args...](const CtorData& data) -> std::shared_ptr<Base> {
                         return std::make_shared<T>(data, args...);
                       }};
    }
  }
  /// Null for an id without a class.
  const ClassInfo* Find(Id id) const {
    auto found = m_Entries.find(id);
    return found == m_Entries.end() ? nullptr : &found->second.info;
  }
  /// Null for an id without a class. What a constructor throws reaches the caller.
  std::shared_ptr<Base> Create(Id id, const CtorData& data) const {
    auto found = m_Entries.find(id);
    if (found == m_Entries.end()) return nullptr;
    std::shared_ptr<Base> made = found->second.make(data);
    made->SetClass(found->second.info);
    return made;
  }

 private:
  struct Entry {
    ClassInfo info;
    std::function<std::shared_ptr<Base>(const CtorData&)> make;
  };

  static Id IdOf(std::string_view className) {
    std::optional<Id> id = ParseEnum<Id>(className);
    if (!id) throw std::logic_error("no id is called " + std::string(className));
    return *id;
  }

  std::unordered_map<Id, Entry> m_Entries;
};

}  // namespace Tessmoor::Rix::Battle
