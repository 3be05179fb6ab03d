#pragma once

namespace Tessmoor::Rix::Battle {

/// What can cause something in battle: a skill, a status event or an effect of arms.
class ActionRoot : public std::enable_shared_from_this<ActionRoot> {
 public:
  virtual ~ActionRoot() = default;

  /// The tag of the entry in the battle's snapshot.
  virtual const std::string& RootTag() const = 0;
  std::string_view ClassName() const { return m_ClassName; }

  /// The same class with the same tag, or both none.
  static bool Same(const ActionRoot* a, const ActionRoot* b) {
    if (!a || !b) return a == b;
    return a == b || (typeid(*a) == typeid(*b) && a->RootTag() == b->RootTag());
  }

 protected:
  std::string_view m_ClassName;
};

}  // namespace Tessmoor::Rix::Battle
