#pragma once

namespace Tessmoor::Rix {

/// The film that plays, whichever screen shows it. There are none yet.
class MovieUtility {
 public:
  static bool IsPlayingMovie() { return false; }
  /// Asks whether to skip it.
  static void SkipConf() {}
};

}  // namespace Tessmoor::Rix
