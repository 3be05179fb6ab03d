#pragma once
#include "media/MovieBaseManager.h"

namespace Tessmoor::Rix::Quest {

/// Plays the films between the chapters.
class QuestMovieManager : public MovieBaseManager<QuestMovieManager> {};

}  // namespace Tessmoor::Rix::Quest
