#pragma once
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Component.h"

namespace Engine {

/// An operation that clips can call on the component beside them. A class declares it where it uses it:
///
///   Cue m_RankUp{this, "RankUpEvent", &ClanCircleRankUp::RankUpEvent};
///   Cue m_End{this, "PlayAnimationEndEvent", &ClanCircleRankUp::PlayAnimationEndEvent, {"RankUp", "Contribute"}};
///
/// The states named last always bring it at their end: also when their clip doesn't have it, when the state is left
/// before or the animator is switched off. Once, and not when the node is destroyed.
class Cue {
 public:
  template <class T, class B>
    requires std::is_base_of_v<B, T>
  Cue(T*, const char* name, void (B::*operation)(), std::initializer_list<const char*> endOf = {}) {
    if (Detail::g_Describing) {
      Declare({name, [operation](Component& c) { (static_cast<T&>(c).*operation)(); }, {endOf.begin(), endOf.end()}});
    }
  }
  Cue(const Cue&) = delete;

  /// Calls it on the first component of the node that has it. False when none has.
  static bool Call(Node& node, std::string_view name);
  /// What the components of the node want to hear at the end of this state.
  static std::vector<std::string> EndsOf(const Node& node, std::string_view state);
  /// For checks: whether a component of the node has it, and all states whose ends they want to hear of.
  static bool Has(const Node& node, std::string_view name);
  static std::vector<std::string> StatesOf(const Node& node);

 private:
  struct Info {
    std::string name;
    std::function<void(Component&)> call;
    std::vector<std::string> endOf;
  };
  static void Declare(Info info);
  static std::vector<Info>& Of(const TypeInfo& type);
};

}  // namespace Engine
