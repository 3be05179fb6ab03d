#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix::Quest {

/// Plays the films between the chapters. There are none yet.
class QuestMovieManager : public SingletonComponent<QuestMovieManager> {
 public:
  void SkipConf() {}
  bool m_PlayMovie = false;
};

}  // namespace Tessmoor::Rix::Quest
