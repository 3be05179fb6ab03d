#pragma once
#include <string>

#include "engine/Component.h"

namespace Tessmoor::Rix {

/// Only one button or toggle of the whole app can be pressed at a time: this is who holds the press.
class UIExclusion {
 public:
  static void SetExclusionObj(Component* element) { m_ExclusionObj = element; }
  static void UnsetExclusionObj() { m_ExclusionObj = nullptr; }
  static bool IsExclusion() { return static_cast<bool>(m_ExclusionObj); }
  /// Also true when nobody holds the press and no element is given.
  static bool CompareExclusionObj(const Component* element) { return m_ExclusionObj.Get() == element; }
  /// The holder's object name, or "".
  static std::string GetExclusionName() { return IsExclusion() ? m_ExclusionObj->NodeName() : std::string(); }

 private:
  inline static Ref<Component> m_ExclusionObj;  // a destroyed element counts as none
};

}  // namespace Tessmoor::Rix
