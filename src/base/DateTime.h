#pragma once
#include <chrono>

namespace Tessmoor::Rix {

using TimeSpan = std::chrono::duration<int64_t, std::ratio<1, 10'000'000>>;

/// A calendar date and a clock time, without a zone. The server's texts and the server's clock both read as UTC+9.
class DateTime {
 public:
  /// 1970-01-01 00:00:00.
  constexpr DateTime() = default;
  constexpr explicit DateTime(TimeSpan since1970) : m_Time(since1970) {}
  DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

  /// The usual forms: "2021-03-04", "2021/3/4 5:06", "2021-03-04T05:06:07.5", also with "Z" or an offset, which is
  /// turned into the server's zone.
  static std::optional<DateTime> Parse(std::string_view text);
  /// Runs of y, M, d, H, m and s are the parts, with at least so many digits; all else stands for itself.
  std::string Format(std::string_view format = "yyyy/MM/dd HH:mm:ss") const;

  int Year() const;
  int Month() const;
  int Day() const;
  int Hour() const;
  int Minute() const;
  int Second() const;
  /// 0 is Sunday.
  int DayOfWeek() const;
  /// At midnight.
  DateTime Date() const;
  TimeSpan Since1970() const { return m_Time; }

  DateTime operator+(TimeSpan span) const { return DateTime(m_Time + span); }
  DateTime operator-(TimeSpan span) const { return DateTime(m_Time - span); }
  TimeSpan operator-(DateTime other) const { return m_Time - other.m_Time; }
  auto operator<=>(const DateTime&) const = default;

 private:
  TimeSpan m_Time{0};
};

}  // namespace Tessmoor::Rix
