#pragma once
#include "base/SingletonComponent.h"
#include "core/records/PlayerRecords.h"
#include "follow/FollowPlayer.h"

namespace Tessmoor::Rix::Follow {

/// The players around the user and the units that the user lends, as far as they have been fetched, with the calls that
/// fetch and change them. A call that fails changes nothing; the player has been told then.
class FollowDataManager : public SingletonComponent<FollowDataManager> {
 public:
  using PlayerCallback = std::function<void(const PlayerPtr&)>;

  struct GetTopData {
    struct Response {
      std::vector<Data::TSupporter> t_supporter_arr;
      bool follower_badge_flg = false;
    };
    static Task<bool> WWW();
  };
  struct GetFollowData {
    struct Response {
      std::vector<FollowPlayerFields> tFollowPlayerArr;
      int32_t limitCount = 0;
    };
    static Task<> WWW();
  };
  struct GetFollowerData {
    struct Response {
      std::vector<FollowPlayerFields> tFollowerPlayerArr;
      int32_t limitCount = 0;
    };
    static Task<> WWW();
  };
  struct GetBlockData {
    struct Response {
      std::vector<FollowPlayerFields> tBlockPlayerArr;
      int32_t limitCount = 0;
    };
    static Task<> WWW();
  };
  /// Follows, or stops it.
  struct Follow {
    struct Request {
      int64_t scrambleId = 0;
      bool battleFlg = false;  // from a battle's result
    };
    static Task<> WWW(PlayerPtr player, PlayerCallback callback);
  };
  /// Blocks, or stops it.
  struct Block {
    struct Request {
      int64_t scrambleId = 0;
    };
    static Task<> WWW(PlayerPtr player, PlayerCallback callback);
  };
  /// Shows the player of this number, if there is one.
  struct Search {
    struct Request {
      int64_t scrambleId = 0;
    };
    struct Response {
      std::vector<FollowPlayerFields> tFollowPlayerArr;
    };
    static Task<> WWW(Request req);
  };
  struct SetSupportUnit {
    using Request = Data::TSupporter;
    struct Response {
      std::vector<Data::TSupporter> t_supporter_arr;
    };
    static Task<> WWW(Request req, std::function<void()> callback);
  };

  Task<bool> Setup();

  std::vector<PlayerPtr> FollowList, FollowerList, BlockList;
  std::map<int32_t, Data::TSupporter> SupporterDic;  // by number, from 1
  bool FollowerBadgeFlg = false;                     // there are followers whom the user hasn't seen yet
  int32_t Count = 0, LimitCount = 0;                 // of the list that was shown last

 private:
  void SetSupporters(const std::vector<Data::TSupporter>& supporters);
};

}  // namespace Tessmoor::Rix::Follow
