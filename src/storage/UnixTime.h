#pragma once
#include "base/DateTime.h"

namespace Tessmoor::Rix {

/// The client's clock: the server's time, carried on from its last answer by the program's own running time. Changing
/// the device's date changes nothing but `NowDeviceTime`.
class UnixTime {
 public:
  static constexpr int64_t UnixTimeTimeZoneOffset = 32400;
  static constexpr int64_t Second = 1, Minute = 60, Hour = 3600, Day = 86400, Week = 604800, Month = 2592000,
                           Year = 31536000;
  /// The day changes at this hour.
  static constexpr int DateChangeHour = 5;

  /// True seconds since 1970, as the server sends them.
  static void SetServerUnixTime(int64_t unixTime);
  /// The program has gone to the background or come back. It may run no frames there, but time goes on.
  static void OnPause(bool paused);
  static int64_t GetElapsedTime();
  static DateTime NowServerDateTime();
  /// Shifted to UTC+9, like all server date-times.
  static int64_t NowServerUnixTime();

  /// True seconds since 1970 by the device's clock.
  static int64_t NowDeviceTime();
  /// Tests set the device's clock; none gives it back.
  static void SetDeviceTime(std::optional<int64_t> fixed) { fixedDeviceTime = fixed; }

  static DateTime FromUnixTime(int64_t unixTime);
  static int64_t FromDateTime(DateTime dateTime);

  /// The next change of day after the last answer of the server; past once the program has run beyond it.
  static DateTime GetDateLineToday();
  static TimeSpan GetRemainingDateLineToday();
  static bool CheckEventDateTime(DateTime openTime, DateTime closeTime);

  /// "あと2日" or "あと02:05".
  static std::string GetRemainingDateLineByDateTimeString(DateTime datetime, const std::string& format = "HH:mm");
  /// Raises an error when the text is no date-time.
  static std::string GetRemainingDateLineByDateTimeString(const std::string& datetimeStr,
                                                          const std::string& format = "HH:mm");
  /// How long ago it was: "5分前". "－" when the text is no date-time.
  static std::string DatetimeStringToShort(const std::string& datetimeStr);
  static bool IsDate(const std::string& date) { return DateTime::Parse(date).has_value(); }

 private:
  static float RunningTime();

  inline static int64_t serverUnixTime = 0;
  inline static float startupTime = 0;
  inline static double timeAway = 0;              // seconds in the background so far that no frame has counted
  inline static std::optional<double> leftAhead;  // set while there: the device's clock less the world's
  inline static std::optional<int64_t> fixedDeviceTime;
};

}  // namespace Tessmoor::Rix
