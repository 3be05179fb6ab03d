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
/// Months have numbers, too. They begin at 05:00 of their first day.
int32_t MonthOf(int32_t day);
int32_t ThisMonth(const State& state);
/// 05:00 of that day.
DateTime StartOf(int32_t day);
/// Weeks begin on Monday.
constexpr int32_t WeekOf(int32_t day) { return (day + 3) / 7; }
/// The number of a day, week or month is a new one for who saw `last`. A clock that is set back by one begins nothing
/// twice; one farther ahead was only a visit, and is forgotten.
constexpr bool HasBegun(int32_t now, int32_t last) { return last < now || last > now + 1; }

}  // namespace LocalServer
