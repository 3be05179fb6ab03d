#pragma once

namespace Tessmoor::Rix::Tutorial {

/// The way into the tutorial battle.
class TransitionTutorialBattle {
 public:
  static void Start();
};

}  // namespace Tessmoor::Rix::Tutorial
