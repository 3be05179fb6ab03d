#pragma once
#include <chrono>

namespace Engine {

/// Tells when each frame begins. Where showing the last one has waited for the display, that is at once. Else the clock
/// tells, by equal steps: a frame that woke up late doesn't put off the next ones. So it does while nothing is shown,
/// since nothing moves. The display then takes the next pictures without waiting, and a little time has to lie between
/// them, else they would all be of one moment.
class Pace {
 public:
  using Moment = std::chrono::steady_clock::time_point;
  using Length = std::chrono::steady_clock::duration;

  /// `now` is when the last frame has ended. `isPaced`: the driver says that it has waited.
  Moment Next(Moment now, Length frame, bool isPaced);

 private:
  /// Not all drivers do what they say, and a window that is covered may not wait at all.
  bool Waits(Moment now, Length frame);

  Moment m_Due;
  Moment m_Since;  // the last frames are measured from here
  int m_Count = 0;
  bool m_IsPaced = false, m_Waits = false;
};

}  // namespace Engine
