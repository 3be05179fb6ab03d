#pragma once
#include "base/NamedEnum.h"
#include "follow/FollowRecords.h"
#include "ui/BaseTabContent.h"

namespace Tessmoor::Rix::Follow {

// What the lists can be sorted by; the last one is the time at which the relation began.
namespace FollowSort {
NAMED_ENUM(SortType, Login, Lv, Followed)
std::string DisplayName(SortType type);
}  // namespace FollowSort
namespace FollowerSort {
NAMED_ENUM(SortType, Login, Lv, Follower)
std::string DisplayName(SortType type);
}  // namespace FollowerSort

/// Another player. The lists, their rows and the search dialog share one object, in which the calls turn the flags.
class TFollowPlayer : public FollowPlayerFields, public Data::ITabData {
 public:
  explicit TFollowPlayer(FollowPlayerFields fields);
  std::string getId() const override { return std::to_string(scramble_id); }
  bool IsMutual() const { return follow_flg && follower_flg; }
  int64_t getSortValue(FollowSort::SortType type) const;
  int64_t getSortValue(FollowerSort::SortType type) const { return getSortValue(FollowSort::SortType(type)); }

 private:
  int64_t m_LoginTime, m_ModifiedTime;  // texts that are no date count as now
};

using PlayerPtr = std::shared_ptr<TFollowPlayer>;

}  // namespace Tessmoor::Rix::Follow
