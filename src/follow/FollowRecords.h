#pragma once
// The calls of the follow screen.
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix::Follow {

struct FollowPlayerFields {
  int64_t t_member_id = 0;
  int64_t scramble_id = 0;  // the public number
  int32_t lv = 0;
  std::string name;
  int32_t m_chara_id = 0;
  bool follow_flg = false;    // the user follows this player
  bool follower_flg = false;  // this player follows the user
  bool block_flg = false;
  std::string last_login_date;
  std::string modified;  // when the relation last changed
  int32_t power = 0;
};

struct TopResponse {
  std::vector<Data::TSupporter> t_supporter_arr;
  bool follower_badge_flg = false;
};

struct FollowListResponse {
  std::vector<FollowPlayerFields> tFollowPlayerArr;
  int32_t limitCount = 0;
};

struct FollowerListResponse {
  std::vector<FollowPlayerFields> tFollowerPlayerArr;
  int32_t limitCount = 0;
};

struct BlockListResponse {
  std::vector<FollowPlayerFields> tBlockPlayerArr;
  int32_t limitCount = 0;
};

struct FollowRequest {
  int64_t scrambleId = 0;
  bool battleFlg = false;  // from a battle's result
};

struct BlockRequest {
  int64_t scrambleId = 0;
};

struct SearchRequest {
  int64_t scrambleId = 0;
};

struct SearchResponse {
  std::vector<FollowPlayerFields> tFollowPlayerArr;
};

struct SetSupportResponse {
  std::vector<Data::TSupporter> t_supporter_arr;
};

}  // namespace Tessmoor::Rix::Follow
