#pragma once

namespace Tessmoor::Rix {

/// For a picture that the player can do without: while this lives, a bundle or list that can't be had shows no error
/// dialog, whose only way leads to the title. That goes for all that loads meanwhile; who asks the store itself can be
/// quiet alone (`LoadFromCacheOrDownload`).
class [[nodiscard]] QuietDownloads {
 public:
  QuietDownloads() { ++s_Count; }
  QuietDownloads(const QuietDownloads&) = delete;
  ~QuietDownloads() { --s_Count; }
  static bool IsOn() { return s_Count > 0; }

 private:
  inline static int s_Count = 0;
};

}  // namespace Tessmoor::Rix
