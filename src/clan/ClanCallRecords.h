/*
 * Defines the data that the clan's calls exchange with the server. Each call struct under `Wire`
 * offers the types `Request` and `Response`, from which `Endpoint` derives whether a body is sent
 * and whether an answer is read. Most data comes as flat lists of rows that refer to each other by
 * id. The answers are plain values: `Success` in the call code decides which of them reach
 * `ClanDataManager`, and the rest are for the caller alone.
 */
#pragma once
// What the calls of the clan send and get.
#include "core/records/ClanRecords.h"
#include "core/records/Notify.h"

namespace Tessmoor::Rix::CharaSelect {

/// One entry of a carousel of characters.
template <class Detail>
struct CharaSelectData {
  int64_t mCharaId = 0;
  Detail detail;
};

}  // namespace Tessmoor::Rix::CharaSelect

namespace Tessmoor::Rix::Clan {

/// A region that a clan can choose.
struct ClanRegionSelectDetailData {
  int32_t regionId = 0;
  std::string regionName;
  std::string regionDescription;
  int32_t welcomeStoryId = 0;
  int32_t clanCount = 0;
  std::vector<int32_t> rankHistory;  // the last season first; below 1 for none
};
using RegionSelectData = CharaSelect::CharaSelectData<ClanRegionSelectDetailData>;

/// The statuses that have a dialog of the clan's own.
NAMED_ENUM(ClanError, ERROR_NGWORD = 83000, ERROR_CLAN_NOT_ENTRY = 100000, ERROR_CLAN_ALREADY_ENTRY,
           ERROR_CLAN_ALREADY_LEADER, ERROR_CLAN_LEADER_RELEGATION = 100004, ERROR_CLAN_CIRCLE_MAXIMUM_LEVEL = 100006,
           ERROR_CLAN_LV, ERROR_CLAN_ALREADY_SUBSCRIBE_REQUEST = 100009, ERROR_CLAN_ALREADY_SCOUT_REQUEST,
           ERROR_CLAN_ALREADY_MEMBER_COUNT_MAX, ERROR_CLAN_UNAUTHORIZED, ERROR_CLAN_SUBSCRIBE_INVALID,
           ERROR_CLAN_TARGET_MEMBER_NOT_ENTRY, ERROR_CLAN_ALREADY_SUBLEADER, ERROR_CLAN_NOT_FOUND,
           ERROR_CLAN_ALREADY_ANY_CLAN_ENTRY, ERROR_CLAN_POST_BOARD_REMAIN_COUNT_LACK,
           ERROR_CLAN_INVITE_MEMBER_IS_ALREADY_MEMBER, ERROR_CLAN_INVITE_MEMBER_IS_REJECT_MEMBER,
           ERROR_CLAN_SUBSCRIBE_CLAN_IS_REJECTED_CLAN, ERROR_CLAN_SEND_INVITE_COUNT, ERROR_CLAN_RECV_INVITE_COUNT,
           ERROR_CLAN_SEND_SUBSCRIBE_COUNT, ERROR_CLAN_RECV_SUBSCRIBE_COUNT, ERROR_CLAN_BOARD_COMMENT_DELETED,
           ERROR_CLAN_INVITE_INVALID, ERROR_CLAN_SELF_ALREADY_MEMBER_COUNT_MAX, ERROR_CLAN_LEADER_EXILE,
           ERROR_CLAN_LEADER_ESCAPE, ERROR_CLAN_STORY_UPDATE, ERROR_FOLLOW_ID_SEARCH_NOT_FIND = 110004,
           ERROR_FOLLOW_ID_SEARCH_NOT_MYSELF)

/// One struct for each call, with its `Request` and `Response`.
namespace Wire {

inline constexpr int32_t kCircleCount = 6;
// `IsCapacityLimit` compares with `>=`, so a clan is full from its tenth member on.
inline constexpr int32_t kMemberCapacity = 10;

// The answer of `GetData` carries these as bare numbers, 0 to 2, and they are cast without a
// check. The order here must therefore stay.
enum class BecomeLeaderEvent : int32_t { None, Force, Request };
enum class SearchKind : int32_t { Conditions, Name };

/// No body is sent, or the answer's isn't read.
struct Nothing {};

// A call derives from this and nests only the side that has fields of its own, which hides the
// inherited name. `GetData`, for example, nests a `Response` and keeps `Nothing` as its `Request`,
// so it sends no body.
template <class Sent = Nothing, class Got = Nothing>
struct Call {
  using Request = Sent;
  using Response = Got;
};

// --- what several calls share ---------------------------------------------------------------------------------------

struct OfClan {
  int64_t t_clan_id = 0;
};
// `Exile` needs this again after its answer has come, to drop the member from the cache.
struct OfMember {
  int64_t t_member_id = 0;
};
struct OfClanAndMember {
  int64_t t_clan_id = 0;
  int64_t t_member_id = 0;
};
struct OfPost {
  int64_t t_clan_board_id = 0;
};
// `ClanAdmin` and `ClanApply` both answer with this type, but the cache keeps the two answers in
// separate fields.
struct ScoutBadge {
  bool scoutBadge = false;
};
struct Members {
  std::vector<Data::TClanMember> tClanMember;
};
/// The players are the leaders; their member rows name the clans.
struct Clans {
  // The lists are joined by id. For clan 7, the member row with `t_clan_id` 7 may have
  // `t_member_id` 42; the leader is then the player with id 42.
  std::vector<Data::TClan> tClan;
  std::vector<Data::TClanMember> tClanMember;
  std::vector<Data::Player> Player;
  std::vector<Data::TClanCapacity> tClanCapacity;
  std::vector<Data::TClanGrade> tClanGrade;
  int32_t MaxCount = 0;
};
/// Players and powers go side by side.
struct Players {
  std::vector<Data::Player> Player;
  std::vector<Data::PartyCombatPower> PartyCombatPower;
  int32_t MaxCount = 0;
};

// --- the own clan ---------------------------------------------------------------------------------------------------

struct GetMaster : Call<> {
  // These lists have to be loaded before a region or facility is looked up in `ClanDataManager`,
  // whose look-ups throw when they find no row.
  struct Response {
    std::vector<Data::MClanRegion> ClanRegion;
    std::vector<Data::MClanCircle> mClanCircle;
    std::vector<Data::MClanCircleLv> mClanCircleLv;
  };
};
struct GetData : Call<> {
  struct Response {
    std::vector<Data::TClan> tClan;
    std::vector<Data::TClanMember> tClanMember;
    std::vector<Data::TClanCircle> tClanCircle;
    std::vector<Data::Player> Player;
    std::vector<Data::PartyCombatPower> PartyCombatPower;
    int64_t ActivityID = 0;
    // A plain number that becomes the enum of the same name when it is stored. Within this struct
    // the field hides that enum.
    int32_t BecomeLeaderEvent = 0;
    // If absent, an empty notice replaces the stored one; the old one isn't kept.
    std::optional<Data::Notify> Notify;
    bool ClanBoardBadge = false;
    bool ClanAdminBadge = false;
    bool ClanApplyBadge = false;
    // If absent, the cached war data and the own clan's battle points are both cleared.
    std::optional<Data::ClanTopWarData> ClanTopWarData;
    std::vector<RegionSelectData> CharaSelectDataList;
    std::optional<Data::TParty> tPartyWar;
    int64_t UnlockChangeAffiliateUnixTime = 0;  // UTC seconds
  };
};
struct Regist {
  // `subscribe` comes before `policy` here, but after it in `Setting::Request`. Both are
  // `int32_t`, so a list of values in the wrong order would still compile.
  struct Request {
    std::string name;
    int32_t m_region_id = 0;
    int32_t subscribe = 0;
    int32_t policy = 0;
    int32_t rank = 0;
  };
  struct Response {
    std::vector<Data::TClan> tClan;
    std::vector<Data::TClanMember> tClanMember;
    std::vector<Data::TClanCircle> tClanCircle;
    std::vector<Data::Player> Player;
  };
};
struct Setting {
  struct Request {
    std::string name;
    std::string comment;
    int32_t policy = 0;
    int32_t subscribe = 0;
    int32_t rank = 0;
    int32_t m_region_id = 0;

    /// All settings travel each time: a caller begins with the present ones.
    static Request Of(const Data::TClan& clan) {
      // The values go by position and must follow the order of the fields above. The last four
      // have the same type, so the compiler wouldn't notice a swap.
      return {clan.name, clan.comment, clan.policy, clan.subscribe, clan.rank, clan.m_region_id};
    }
  };
  struct Response {
    std::vector<Data::TClan> tClan;
  };
};
struct GetRegionSelectData {
  struct Request {
    bool exclude_self_region_flg = false;
  };
  struct Response {
    // Goes to the caller only; `m_CharaSelectDataList` in the cache comes from `GetData`.
    std::vector<RegionSelectData> charaSelectDataList;
  };
};
// A success leaves the cached member rows as they are, so the new role appears there only once an
// answer with that row is stored.
struct Authority : Call<> {
  struct Request {
    int64_t target_t_member_id = 0;
    int32_t role = 0;
  };
};
struct BecomeLeader : Call<Nothing, Members> {};
struct Exile : Call<OfMember> {};
// Neither this nor `Dissolution` clears the cached clan; `ClanDataManager::Flush` is a separate
// step for the caller.
struct Escape : Call<> {};
struct Dissolution : Call<> {};
struct ClanAdmin : Call<Nothing, ScoutBadge> {};

// --- finding a clan -------------------------------------------------------------------------------------------------

struct SearchConditions : Call<Nothing, Clans> {
  struct Request {
    int32_t policy = 0;
    int32_t subscribe = 0;
    int32_t rank = 0;
    // Each answer replaces the cached one as a whole, so a caller that continues from an offset
    // has to join the parts itself.
    int32_t offset = 0;
  };
};
struct SearchName : Call<Nothing, Clans> {
  struct Request {
    std::string name;
    int32_t offset = 0;
  };
};
struct ClanMemberList : Call<OfClan> {
  struct Response {
    std::vector<Data::TClan> tClan;
    std::vector<Data::TClanMember> tClanMember;
    std::vector<Data::TClanBattleMemberPoint> tClanBattleMemberPoint;
    std::vector<Data::Player> Player;
    std::vector<Data::PartyCombatPower> PartyCombatPower;
  };
};
struct Subscribe : Call<OfClan> {
  /// The player is among the members when the clan has admitted them at once.
  struct Response {
    // Nothing of this answer is cached. After an admission at once, the own clan's maps still need
    // a `GetData`.
    std::vector<Data::TClan> tClan;
    std::vector<Data::TClanMember> tClanMember;
  };
};
struct SubscribeCancel : Call<OfClan> {};
struct InvitationAgreement : Call<OfClan> {};
struct InvitationRejection : Call<OfClan> {};
struct GetSubscribeRequest : Call<Nothing, Clans> {};
struct GetReceiveInvitation : Call<Nothing, Clans> {};
struct ClanApply : Call<Nothing, ScoutBadge> {};

// --- finding members ------------------------------------------------------------------------------------------------

struct ClanAdminScout : Call<> {
  struct Response {
    bool subscribeBadge = false;
  };
};
struct SearchUserID {
  struct Request {
    int64_t scrambleId = 0;
  };
  struct Response {
    std::vector<Data::Player> Player;
    std::vector<Data::PartyCombatPower> PartyCombatPower;
  };
};
struct RecommendMember : Call<Nothing, Players> {};
struct GetSendInvitation : Call<Nothing, Players> {};
struct GetSubscribe : Call<Nothing, Players> {};
struct Invitation : Call<OfClanAndMember> {};
struct InvitationCancel : Call<OfMember> {};
struct SubscribeAgreement : Call<OfClanAndMember, Members> {};
struct SubscribeRejection : Call<OfClanAndMember> {};

// --- facilities, board and log --------------------------------------------------------------------------------------

struct Contribution {
  struct Request {
    int32_t circle = 0;
    int32_t gil = 0;
  };
  struct Response {
    std::vector<Data::TClanMember> tClanMember;
    std::vector<Data::TClanCircle> tClanCircle;
    std::vector<Data::T_Item> tItem;
  };
};
struct Board {
  struct Request {
    int32_t page = 0;
  };
  struct Response {
    std::vector<Data::TClanBoard> tClanBoard;
    std::vector<Data::Player> Player;
    // Handed on as sent, without the nine hours that are added to `UnlockChangeAffiliateUnixTime`
    // when it is stored. The two can't be compared directly.
    int64_t boardCheckLastUnixTime = 0;  // UTC seconds
  };
};
struct BoardPost {
  struct Request {
    std::string comment;
  };
  struct Response {
    std::vector<Data::TClanBoard> tClanBoard;
    std::vector<Data::Player> Player;
    int64_t boardCheckLastUnixTime = 0;
    int32_t postRemainCount = 0;
    int32_t postMaxCount = 0;
  };
};
struct BoardDelete : Call<OfPost> {};
struct BoardNice : Call<OfPost> {};
struct BoardNicePlayer : Call<OfPost> {
  struct Response {
    std::vector<Data::Player> Player;
  };
};
struct Activity : Call<> {
  struct Response {
    // The list may be empty, so check before taking the first entry as the newest.
    std::vector<Data::TClanActivity> tClanActivity;  // the newest first
  };
};

}  // namespace Wire
}  // namespace Tessmoor::Rix::Clan
