/*
 * Sets each frame's start, checking by measurement whether the display really holds frames back.
 */
#include "engine/Pace.h"

namespace Engine {

Pace::Moment Pace::Next(Moment now, Length frame, bool isPaced) {
  if (isPaced != std::exchange(m_IsPaced, isPaced)) m_Waits = isPaced, m_Since = now, m_Count = 0;
  if (m_Waits && Waits(now, frame)) return m_Due = std::max(now, m_Due + frame * 4 / 5);
  m_Due += frame;
  if (now > m_Due + frame) m_Due = now;  // what was missed isn't made up for
  return m_Due;
}

bool Pace::Waits(Moment now, Length frame) {
  constexpr int kMeasured = 60;
  if (++m_Count < kMeasured) return true;
  // With 10 ms frames the 60th call must come over 540 ms after m_Since, else the clock takes over
  // until isPaced changes.
  m_Waits = now - m_Since > frame * (kMeasured * 9 / 10);
  m_Since = now, m_Count = 0;
  return m_Waits;
}

}  // namespace Engine
