#pragma once
#include "base/SingletonComponent.h"
#include "follow/FollowPlayer.h"
#include "follow/FollowRecords.h"

namespace Tessmoor::Rix::Follow {

/// The players around the user and the units that the user lends, as far as they have been fetched, with the calls that
/// fetch and change them. A call that fails changes nothing; the player has been told then.
class FollowDataManager : public SingletonComponent<FollowDataManager> {
 public:
  using PlayerCallback = std::function<void(const PlayerPtr&)>;

  struct GetTopData {
    using Response = TopResponse;
    static Task<bool> WWW();
  };
  struct GetFollowData {
    using Response = FollowListResponse;
    static Task<> WWW();
  };
  struct GetFollowerData {
    using Response = FollowerListResponse;
    static Task<> WWW();
  };
  struct GetBlockData {
    using Response = BlockListResponse;
    static Task<> WWW();
  };
  /// Follows, or stops it.
  struct Follow {
    using Request = FollowRequest;
    static Task<> WWW(PlayerPtr player, PlayerCallback callback);
  };
  /// Blocks, or stops it.
  struct Block {
    using Request = BlockRequest;
    static Task<> WWW(PlayerPtr player, PlayerCallback callback);
  };
  /// Shows the player of this number, if there is one.
  struct Search {
    using Request = SearchRequest;
    using Response = SearchResponse;
    static Task<> WWW(Request req);
  };
  struct SetSupportUnit {
    using Request = Data::TSupporter;
    using Response = SetSupportResponse;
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
