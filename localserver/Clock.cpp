/*
 * Shifts the state's UTC seconds to UTC+9 and derives days and months from that, all through
 * ClockOf and the 05:00 date line.
 */
#include "localserver/Clock.h"

namespace LocalServer {

namespace chrono = std::chrono;

static constexpr chrono::hours kZone(9), kDateLine(5);

DateTime ClockOf(const State& state) { return DateTime(chrono::seconds(state.Now()) + kZone); }

// Adds the difference to the fixed time if one is set, otherwise to the shift of the running
// clock.
void SetClock(State& state, DateTime now) {
  (state.time ? state.time : state.timeShift) += chrono::floor<chrono::seconds>(now - ClockOf(state)).count();
}

std::string TimeText(const State& state, int hours) {
  return (ClockOf(state) + chrono::hours(hours)).Format("yyyy-MM-dd HH:mm:ss");
}

// 04:59 less five hours is 23:59 of the day before, so it still belongs to that day.
int32_t DayOf(DateTime time) { return int32_t(chrono::floor<chrono::days>(time.Since1970() - kDateLine).count()); }
int32_t Today(const State& state) { return DayOf(ClockOf(state)); }

int32_t MonthOf(int32_t day) {
  const DateTime start = StartOf(day);
  // Numbers run on across years: December 2023 is 24288, January 2024 is 24289.
  return start.Year() * 12 + start.Month();
}
int32_t ThisMonth(const State& state) { return MonthOf(Today(state)); }

DateTime StartOf(int32_t day) { return DateTime(chrono::days(day) + kDateLine); }

}  // namespace LocalServer
