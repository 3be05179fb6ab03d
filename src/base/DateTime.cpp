/*
 * Converts between calendar parts, text and a count of 100-nanosecond ticks since 1970, which is
 * all that a DateTime holds. Parse leads a Reader through the text from left to right and lets it
 * collect failures, so a result counts only after the last check. Format and the getters go the
 * other way and work out the parts from the count.
 */
#include "base/DateTime.h"

#include <charconv>

namespace Tessmoor::Rix {

namespace chr = std::chrono;

namespace {

// Rounding down, not toward zero, keeps times before 1970 on their own day: one tick before the
// epoch is 1969-12-31.
chr::year_month_day Calendar(TimeSpan time) { return chr::sys_days(chr::floor<chr::days>(time)); }
TimeSpan OfDay(TimeSpan time) { return time - chr::floor<chr::days>(time); }

/// Reads a text from left to right; once something is missing, nothing more fits.
struct Reader {
  std::string_view rest;
  bool good = true;

  bool Skip(std::string_view anyOf) {
    if (rest.empty() || anyOf.find(rest.front()) == anyOf.npos) return false;
    rest.remove_prefix(1);
    return true;
  }
  void Need(std::string_view anyOf) { good = Skip(anyOf) && good; }
  int Number(int min, int max, size_t digits = 2) {
    int value = min - 1;
    // At most `digits` characters are read, which lets an offset of "+0900" split into 09 and 00
    // without a colon.
    auto [end, error] = std::from_chars(rest.data(), rest.data() + std::min(digits, rest.size()), value);
    good = good && error == std::errc() && value >= min && value <= max;
    rest.remove_prefix(static_cast<size_t>(end - rest.data()));
    return value;
  }
};

}  // namespace

// Checks no ranges; the clock parts are added as spans, so hour 24 gives midnight of the next day.
DateTime::DateTime(int year, int month, int day, int hour, int minute, int second)
    : m_Time(chr::sys_days(chr::year(year) / month / day).time_since_epoch() + chr::hours(hour) + chr::minutes(minute) +
             chr::seconds(second)) {}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
  Reader r{text};
  while (r.Skip(" ")) {
  }
  const int year = r.Number(1, 9999, 4);
  r.Need("-/.");
  const int month = r.Number(1, 12);
  r.Need("-/.");
  const int day = r.Number(1, 31);
  // A day up to 31 may still not exist in its month: 2021-02-30 ends here.
  if (!r.good || !(chr::year(year) / month / day).ok()) return std::nullopt;
  DateTime result(year, month, day);
  if (r.Skip("T ") && !r.rest.empty()) {
    while (r.Skip(" ")) {
    }
    if (r.rest.empty()) return result;
    const int hour = r.Number(0, 23);
    r.Need(":");
    const int minute = r.Number(0, 59);
    const int second = r.Skip(":") ? r.Number(0, 59) : 0;
    result = DateTime(year, month, day, hour, minute, second);
    if (r.Skip(".")) {
      // The first digit counts tenths of a second, 1,000,000 ticks each: ".5" adds 5,000,000. The
      // unit reaches 0 after seven digits, so further ones are read but add nothing.
      for (int64_t unit = 1'000'000; !r.rest.empty() && std::isdigit(static_cast<unsigned char>(r.rest.front()));
           unit /= 10) {
        result = result + TimeSpan(unit * r.Number(0, 9, 1));
      }
    }
    // Noted before Skip takes the sign away.
    const bool west = r.rest.starts_with('-');
    if (r.Skip("Z")) {
      result = result + chr::hours(9);
    } else if (r.Skip("+-")) {
      const int hours = r.Number(0, 14);
      r.Skip(":");
      const int minutes = r.rest.empty() ? 0 : r.Number(0, 59);
      const TimeSpan offset = chr::hours(hours) + chr::minutes(minutes);
      // Back to UTC, then on to UTC+9: 12:00+02:00 becomes 19:00, and 12:00-05:00 becomes 02:00 of
      // the next day.
      result = result + (west ? offset : -offset) + chr::hours(9);
    }
  }
  while (r.Skip(" ")) {
  }
  return r.good && r.rest.empty() ? std::optional(result) : std::nullopt;
}

std::string DateTime::Format(std::string_view format) const {
  std::string text;
  while (!format.empty()) {
    const char letter = format.front();
    const size_t run = std::min(format.find_first_not_of(letter), format.size());
    int value = -1;
    switch (letter) {
      case 'y':
        value = Year();
        break;
      case 'M':
        value = Month();
        break;
      case 'd':
        value = Day();
        break;
      case 'H':
        value = Hour();
        break;
      case 'm':
        value = Minute();
        break;
      case 's':
        value = Second();
        break;
    }
    if (value < 0) {
      text.append(run, letter);
    } else {
      const std::string digits = std::to_string(value);
      // A short run cuts nothing: "yy" still gives 2021, while "MM" pads 3 to 03. The inner min
      // keeps the unsigned difference from wrapping.
      text.append(run - std::min(run, digits.size()), '0').append(digits);
    }
    format.remove_prefix(run);
  }
  return text;
}

int DateTime::Year() const { return static_cast<int>(Calendar(m_Time).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(Calendar(m_Time).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(Calendar(m_Time).day())); }
int DateTime::Hour() const { return static_cast<int>(OfDay(m_Time) / chr::hours(1)); }
int DateTime::Minute() const { return static_cast<int>(OfDay(m_Time) / chr::minutes(1) % 60); }
int DateTime::Second() const { return static_cast<int>(OfDay(m_Time) / chr::seconds(1) % 60); }
int DateTime::DayOfWeek() const {
  return static_cast<int>(chr::weekday(chr::sys_days(chr::floor<chr::days>(m_Time))).c_encoding());
}
DateTime DateTime::Date() const { return DateTime(chr::floor<chr::days>(m_Time)); }

}  // namespace Tessmoor::Rix
