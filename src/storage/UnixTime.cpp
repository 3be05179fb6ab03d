/*
 * Keeps the server's time between its messages by adding the time that has run since the last one,
 * including time spent in the background. OnPause measures that absence, RunningTime adds it to
 * the frame clock, and the server functions build on the sum. They mean nothing before
 * SetServerUnixTime has run.
 */
#include "storage/UnixTime.h"

#include <ctime>

namespace Tessmoor::Rix {

namespace chr = std::chrono;

float UnixTime::RunningTime() { return static_cast<float>(World::Get().GetClock().realTime + timeAway); }

void UnixTime::OnPause(bool paused) {
  timespec clock{};
  ::clock_gettime(CLOCK_BOOTTIME, &clock);  // it doesn't stand still while the device sleeps
  const double now = static_cast<double>(clock.tv_sec) + static_cast<double>(clock.tv_nsec) * 1e-9;
  const double ahead = now - World::Get().GetClock().realTime;  // grows only while no frames run
  // Left 100 seconds ahead and back at 160, the player was away for 60.
  if (!paused && leftAhead) timeAway += ahead - *leftAhead;
  // A second pause in a row keeps the first mark, and a return clears it, so no absence is counted
  // twice.
  leftAhead = paused ? std::optional(leftAhead.value_or(ahead)) : std::nullopt;
}

void UnixTime::SetServerUnixTime(int64_t unixTime) {
  // The zone's offset stays in the stored value, so NowServerUnixTime carries it too and can't be
  // compared directly with NowDeviceTime.
  serverUnixTime = unixTime + UnixTimeTimeZoneOffset;
  startupTime = RunningTime();
}

int64_t UnixTime::GetElapsedTime() { return static_cast<int64_t>(RunningTime() - startupTime); }
DateTime UnixTime::NowServerDateTime() { return FromUnixTime(serverUnixTime + GetElapsedTime()); }
int64_t UnixTime::NowServerUnixTime() { return FromDateTime(NowServerDateTime()); }

int64_t UnixTime::NowDeviceTime() {
  if (fixedDeviceTime) return *fixedDeviceTime;
  return chr::floor<chr::seconds>(chr::system_clock::now()).time_since_epoch().count();
}

DateTime UnixTime::FromUnixTime(int64_t unixTime) { return DateTime(chr::seconds(unixTime)); }
int64_t UnixTime::FromDateTime(DateTime dateTime) {
  return chr::duration_cast<chr::seconds>(dateTime.Since1970()).count();
}

DateTime UnixTime::GetDateLineToday() {
  const DateTime last = FromUnixTime(serverUnixTime);
  const DateTime line = last.Date() + chr::hours(DateChangeHour);
  // Counts from the server's last message, not from now. Were DateChangeHour 4, a message at 03:59
  // would give 04:00 that day, and one at 04:00 the next day's.
  return last.Hour() < DateChangeHour ? line : line + chr::days(1);
}
TimeSpan UnixTime::GetRemainingDateLineToday() { return GetDateLineToday() - NowServerDateTime(); }

bool UnixTime::CheckEventDateTime(DateTime openTime, DateTime closeTime) {
  const DateTime now = NowServerDateTime();
  // The opening moment belongs to the event, the closing one doesn't.
  return openTime <= now && now < closeTime;
}

std::string UnixTime::GetRemainingDateLineByDateTimeString(DateTime datetime, const std::string& format) {
  const TimeSpan span = datetime - NowServerDateTime();
  // A started day counts as whole: 1 day and 5 hours left gives 2. Less than a day is formatted as
  // a time of day, and a past date as zero.
  if (const int64_t days = span / chr::days(1); days >= 1) return "あと" + std::to_string(days + 1) + "日";
  return "あと" + DateTime(std::max(span, TimeSpan(0))).Format(format);
}

std::string UnixTime::GetRemainingDateLineByDateTimeString(const std::string& datetimeStr, const std::string& format) {
  auto datetime = DateTime::Parse(datetimeStr);
  if (!datetime) throw std::invalid_argument("datetime parse failed. " + datetimeStr);
  return GetRemainingDateLineByDateTimeString(*datetime, format);
}

std::string UnixTime::DatetimeStringToShort(const std::string& datetimeStr) {
  auto datetime = DateTime::Parse(datetimeStr);
  if (!datetime) return "－";
  const int64_t diff = NowServerUnixTime() - FromDateTime(*datetime);
  // Each limit still belongs to the smaller unit, and divisions round down.
  if (diff <= Minute) return std::to_string(diff) + "秒前";
  if (diff <= Hour) return std::to_string(diff / Minute) + "分前";
  if (diff <= Day) return std::to_string(diff / Hour) + "時間前";
  if (diff <= Week) return std::to_string(diff / Day) + "日前";
  return "1週間以上前";
}

}  // namespace Tessmoor::Rix
