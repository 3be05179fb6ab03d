#pragma once
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix::PlayStory {

/// Whether the story's screen has shown the first line.
class SetupManager : public SingletonComponent<SetupManager> {
 public:
  void CompleteSetup() { m_isSetupComplete = true; }
  bool IsCompleteSetup() const { return m_isSetupComplete; }

 private:
  bool m_isSetupComplete = false;
};

}  // namespace Tessmoor::Rix::PlayStory
