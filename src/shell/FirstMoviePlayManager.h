#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix::FirstMovie {

/// Plays the opening film. There is none yet.
class FirstMoviePlayManager : public SingletonComponent<FirstMoviePlayManager> {
 public:
  void SkipConf() {}
  bool m_PlayMovie = false;
};

}  // namespace Tessmoor::Rix::FirstMovie
