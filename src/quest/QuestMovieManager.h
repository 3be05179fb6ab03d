#pragma once
#include "media/MovieBaseManager.h"

namespace Tessmoor::Rix::Quest {

/// Plays the films between the chapters.
class QuestMovieManager : public MovieBaseManager<QuestMovieManager> {
 public:
  /// Unless it is forced, each plays once. False when it was left out for that; true also without a file.
  bool ShowMovie(int32_t chapterId, bool forcePlay);
  /// Whether it had been watched; from now on it has.
  static bool isPlayedMovie(int32_t chapterId) { return !MarkWatched({chapterId}); }
  /// The same, without marking it.
  static bool IsWatched(int32_t chapterId);
  /// Adds to the device's list. True when one of them was new.
  static bool MarkWatched(const std::vector<int32_t>& chapterIds);
  static Task<> SetAlreadyRead(int32_t chapterId);
};

}  // namespace Tessmoor::Rix::Quest
