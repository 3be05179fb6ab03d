#pragma once
#include <initializer_list>
#include <string>
#include <vector>

#include "engine/Component.h"

namespace Engine {

/// The states that a class plays or waits for, so that the content check can look for them in the animator's file:
///
///   Child<Animator> m_Door{this, "Door"};
///   PlayedStates m_DoorStates{this, "Door", {"Open", "Close"}};
class PlayedStates {
 public:
  PlayedStates(Component*, const char* path, std::initializer_list<const char*> states);
  PlayedStates(const PlayedStates&) = delete;

  /// What the component has declared and its animators lack.
  static std::vector<std::string> Faults(Component& component);
};

}  // namespace Engine
