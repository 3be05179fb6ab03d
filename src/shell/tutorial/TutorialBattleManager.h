#pragma once
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix::Tutorial {

/// Leads a new player through the first battle. There is no script yet.
class TutorialBattleManager : public SingletonComponent<TutorialBattleManager> {
 public:
  /// Gives the battle the order of turns that the script tells of.
  void RewriteData() {}
  Task<> Load() { return {}; }
  void Play() {}
};

}  // namespace Tessmoor::Rix::Tutorial
