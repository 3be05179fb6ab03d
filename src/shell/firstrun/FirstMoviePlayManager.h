#pragma once
#include "media/MovieBaseManager.h"

namespace Tessmoor::Rix::FirstMovie {

/// Plays the opening film.
class FirstMoviePlayManager : public MovieBaseManager<FirstMoviePlayManager> {};

}  // namespace Tessmoor::Rix::FirstMovie
