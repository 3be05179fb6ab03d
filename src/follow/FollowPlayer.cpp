/*
 * Turns a player's date texts into times once, on construction, so that sorting compares plain
 * integers.
 */
#include "follow/FollowPlayer.h"

#include "storage/UnixTime.h"

namespace Tessmoor::Rix::Follow {

static std::string SortLabel(int type) {
  // Indexed by the enumerators of both sort enums, so the order must match theirs; the third label
  // serves Followed and Follower alike.
  static constexpr const char* kLabels[] = {"ログイン", "Lv", "追加順"};
  return kLabels[type];
}

std::string FollowSort::DisplayName(SortType type) { return SortLabel(static_cast<int>(type)); }
std::string FollowerSort::DisplayName(SortType type) { return SortLabel(static_cast<int>(type)); }

static int64_t TimeOf(const std::string& text) {
  return UnixTime::FromDateTime(DateTime::Parse(text).value_or(UnixTime::NowServerDateTime()));
}

TFollowPlayer::TFollowPlayer(FollowPlayerFields fields)
    : FollowPlayerFields(std::move(fields)), m_LoginTime(TimeOf(last_login_date)), m_ModifiedTime(TimeOf(modified)) {}

int64_t TFollowPlayer::getSortValue(FollowSort::SortType type) const {
  switch (type) {
    case FollowSort::SortType::Lv:
      return lv;
    case FollowSort::SortType::Followed:
      return m_ModifiedTime;
    // Login lands here. Follower values arrive converted by number, so Follower is handled as
    // Followed.
    default:
      return m_LoginTime;
  }
}

}  // namespace Tessmoor::Rix::Follow
