#pragma once
// The server's clock as the game reads it: UTC+9, with days that begin at 05:00.
#include "base/DateTime.h"
#include "localserver/State.h"

namespace LocalServer {

DateTime ClockOf(const State& state);
/// The clock runs on from there; one that stands still stands there.
void SetClock(State& state, DateTime now);
/// As answers carry it, so many hours from now.
std::string TimeText(const State& state, int hours = 0);

/// The game's days since 1970. What is counted by the day keeps this number beside its count.
int32_t DayOf(DateTime time);
int32_t Today(const State& state);
/// 05:00 of that day.
DateTime StartOf(int32_t day);
/// Weeks begin on Monday.
constexpr int32_t WeekOf(int32_t day) { return (day + 3) / 7; }

}  // namespace LocalServer
