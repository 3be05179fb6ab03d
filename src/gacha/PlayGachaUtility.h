#pragma once

namespace Tessmoor::Rix {

/// The show that follows a draw.
class PlayGachaUtility {
 public:
  static void PlayGacha() { SetIsPlayingGacha(true); }
  static void EndGacha() { SetIsPlayingGacha(false); }
  static bool IsPlayingGacha() { return m_IsPlayingGacha; }
  static void SetIsPlayingGacha(bool playing) { m_IsPlayingGacha = playing; }

 private:
  inline static bool m_IsPlayingGacha = false;
};

}  // namespace Tessmoor::Rix
