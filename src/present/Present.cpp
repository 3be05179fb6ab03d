/*
 * Turns the date texts of present box entries into what the rows display.
 */
#include "present/PresentRecords.h"

#include "base/Record.h"
#include "base/Text.h"
#include "present/PresentDataManager.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix {

using M = Present::PresentDataManager;
template struct Describes<Present::Present, Present::History, Present::PresenPageData, Present::HistoryPageData,
                          M::PageRequest, M::OneRecieveRequest, M::OneRecieveData, M::AllRecieveData>;

namespace Present {

static DateTime Read(const std::string& text) {
  const auto date = DateTime::Parse(text);
  if (!date) throw std::runtime_error(Fill("datetime parse failed. {0}", text));
  return *date;
}

/// Whole days, rounded toward zero.
static int64_t DaysLeft(const std::string& limit) {
  // Both 23 hours left and 5 hours past the limit give 0, so GetLimitFlg is true for either.
  return std::chrono::duration_cast<std::chrono::days>(Read(limit) - UnixTime::NowServerDateTime()).count();
}

std::string Present::GetLimitDate() const {
  // 364 days and 23 hours count as 364 and still show the date; from 365 whole days on, the entry
  // counts as having no limit.
  return DaysLeft(limit_date) > 364 ? "なし" : Read(limit_date).Format("M/d HH:mm");
}
bool Present::GetLimitFlg() const { return DaysLeft(limit_date) < 1; }
std::string History::GetReciveDate() const { return Read(modified).Format("M/d HH:mm"); }

}  // namespace Present
}  // namespace Tessmoor::Rix
