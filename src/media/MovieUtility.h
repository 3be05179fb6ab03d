#pragma once

namespace Tessmoor::Rix {

/// The film that plays, whichever screen shows it.
class MovieUtility {
 public:
  static bool IsPlayingMovie();
  /// Asks whether to skip it.
  static void SkipConf();
};

}  // namespace Tessmoor::Rix
