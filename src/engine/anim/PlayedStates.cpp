/*
 * Collects for each component type which animator states it counts on, then compares them with the
 * animators around a real component. The lists fill only while a type is being described; `Faults`
 * reads them later by the same type.
 */
#include "engine/anim/PlayedStates.h"

#include "engine/Node.h"
#include "engine/anim/Animator.h"

namespace Engine {

namespace {
struct Played {
  std::string path, state;
};
std::vector<Played>& Of(const TypeInfo* type) {
  static std::map<const TypeInfo*, std::vector<Played>> declared;
  return declared[type];
}
}  // namespace

PlayedStates::PlayedStates(Component*, const char* path, std::initializer_list<const char*> states) {
  if (!Detail::g_Describing) return;
  for (const char* state : states) Of(Detail::g_Describing).push_back({path, state});
}

std::vector<std::string> PlayedStates::Faults(Component& component) {
  std::vector<std::string> faults;
  for (const auto& [path, state] : Of(&component.Type())) {
    const Animator* animator = component.GetNode().Find<Animator>(path);
    // A path without an animator isn't reported here.
    if (animator && !animator->HasState(state)) faults.push_back(animator->file.Get() + " has no state " + state);
  }
  return faults;
}

}  // namespace Engine
