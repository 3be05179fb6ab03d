#pragma once
#include "base/SingletonComponent.h"
#include "war/WarCallRecords.h"

namespace Tessmoor::Rix::War {

/// What the war's screens know of it, and their calls. A call that has failed gives false or nothing; the player has
/// been told then.
class WarDataManager : public SingletonComponent<WarDataManager> {
 public:
  static constexpr int kRankingMax = 100;

  /// Replaces `m_CommonData`.
  struct GetCommonData {
    using Request = SeasonRequest;
    static Task<bool> WWW(Request request);
  };
  struct GetClanRankingList {
    using Request = SeasonRequest;
    using Response = ClanRankingResponse;
    static Task<std::optional<Response>> WWW(Request request);
  };
  struct GetMemberRankingList {
    using Request = SeasonRequest;
    using Response = MemberRankingResponse;
    static Task<std::optional<Response>> WWW(Request request);
  };
  struct GetClanMemberRankingList {
    using Request = SeasonRequest;
    using Response = MemberRankingResponse;
    static Task<std::optional<Response>> WWW(Request request);
  };
  struct GetRewardList {
    using Response = RewardResponse;
    static Task<std::optional<Response>> WWW();
  };
  /// Buys the day's challenges back. The player's items and the header follow.
  struct AddChallengeEnableCount {
    using Response = ReleaseResponse;
    static Task<bool> WWW();
  };
  struct GetStory {
    using Response = StoryResponse;
    static Task<std::optional<Response>> WWW();
  };
  struct GetUnreadResultFlg {
    using Response = UnreadResultResponse;
    static Task<std::optional<Response>> WWW();
  };

  CommonData m_CommonData;
  int32_t m_TargetRegionId = 0;  // the last other region that was chosen on the top screen
};

}  // namespace Tessmoor::Rix::War
