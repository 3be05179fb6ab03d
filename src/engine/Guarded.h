#pragma once
#include <exception>
#include <string>
#include <type_traits>

#include "engine/Log.h"

namespace Engine {

/// Runs what must not take its surroundings down: an error ends that action, no more. False, and a line in the log,
/// when one came out. `who` is a name for the log, or a function that makes one.
template <class Who, class F>
bool Guarded(const Who& who, const F& action) {
  std::string what = "unknown error";
  try {
    action();
    return true;
  } catch (const std::exception& e) {
    what = e.what();
  } catch (...) {
  }
  if constexpr (std::is_invocable_v<Who>) {
    Log::Error(who() + ": " + what);
  } else {
    Log::Error(who + (": " + what));
  }
  return false;
}

}  // namespace Engine
