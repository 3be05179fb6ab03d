/*
 * Sends the clan's requests and stores what their answers change in the shared `ClanDataManager`.
 * `Endpoint::WWW` gets address and method from `RouteOf`, attaches the body if the call has one
 * and awaits `Send`. On success the call's `Success::Apply` updates the cache before the caller
 * resumes; after a failure the cache stays as it was and the result carries the status, for some
 * errors with a dialog to show. The CALL lines at the end bind each record struct to its route and
 * instantiate its endpoint, which lets the templates stay in this source file.
 */
#include "clan/ClanCall.h"

#include "app/CommonErrorModal.h"
#include "app/ModalObject.h"
#include "app/Waiting.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanErrorModalManager.h"
#include "core/player/DataManager.h"
#include "media/LoadingManager.h"
#include "net/Url.h"
#include "shell/tracking/FoxManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Clan {

namespace {

using Cache = ClanDataManager;
using Data::TClanBattleMemberPoint, Data::TClanCircle, Data::TClanMember;

constexpr int64_t kJapanOffset = 32400;  // seconds that the server clock is ahead of UTC

// Adds or overwrites rows by key and leaves the others alone; of two rows with the same key the
// later one stays. `Key` is deduced from the map and from the member pointer, so both must have
// exactly the same type.
template <class Key, class Row>
void Put(OrderedMap<Key, Row>& map, const std::vector<Row>& rows, Key Row::* key) {
  for (const Row& row : rows) map[row.*key] = row;
}

// For answers that hold the full list: rows that are no longer sent disappear, and an empty list
// empties the map.
template <class Key, class Row>
void Refill(OrderedMap<Key, Row>& map, const std::vector<Row>& rows, Key Row::* key) {
  map.clear();
  Put(map, rows, key);
}

// An answer without a clan row keeps the previous clan. Whether the player is in a clan is
// therefore asked of the member rows, by `IsClanEntry`, and not of `m_TClanSelf`.
void TakeOwnClan(Cache& cache, const std::vector<Data::TClan>& rows) {
  if (!rows.empty()) cache.m_TClanSelf = rows.back();
}

/// What the device remembers of one clan must not count for the next.
void RememberClan(int64_t t_clan_id) {
  SaveDataManager& store = *SaveDataManager::Instance();
  // This runs after each successful `GetData` of a player in a clan, so the same id must leave the
  // stored marks alone. Only a changed id sets both back to 0.
  if (store.BinaryLoad<int64_t>(SaveKeys::KEY_BINARY_CLAN_ID) == t_clan_id) return;
  store.BinarySave(SaveKeys::KEY_BINARY_CLAN_ID, t_clan_id);
  store.BinarySave(SaveKeys::KEY_BINARY_CLAN_ACTIVITY_ID, int64_t{0});
  store.BinarySave(SaveKeys::KEY_BINARY_CLAN_BECOME_LEADER_DATE, int64_t{0});
}

// --- what an answer changes -----------------------------------------------------------------------------------------

template <class Records>
struct Success {
  // `req` and `res` refer to objects in the coroutine frame of `Endpoint::WWW`, so `Apply` must
  // copy what it wants to keep.
  Cache& cache;
  const typename Records::Request& req;
  const typename Records::Response& res;

  // A call without a specialization changes nothing here, and its answer goes to the caller alone.
  // A new specialization must stand above the CALL line that instantiates its endpoint.
  void Apply() const {}
};

template <>
void Success<Wire::GetMaster>::Apply() const {
  cache.m_MClanRegion = res.ClanRegion;
  cache.m_MClanCircle = res.mClanCircle;
  cache.m_MClanCircleLv = res.mClanCircleLv;
}

template <>
void Success<Wire::GetData>::Apply() const {
  TakeOwnClan(cache, res.tClan);
  Refill(cache.m_TClanMemberDicSelf, res.tClanMember, &TClanMember::t_member_id);
  // Without war data an empty default takes its place, which clears the points. The temporary
  // lives until the end of the whole statement, so the reference passed to `Refill` stays valid.
  Refill(cache.m_TClanBattleMemberPointDicSelf,
         res.ClanTopWarData.value_or(Data::ClanTopWarData()).t_clan_battle_member_point_arr,
         &TClanBattleMemberPoint::t_member_id);
  Refill(cache.m_TClanCircleDicSelf, res.tClanCircle, &TClanCircle::m_clan_circle_id);
  Refill(cache.m_PlayerDicSelf, res.Player, &Data::Player::id);
  Refill(cache.m_PartyCombatPowerDicSelf, res.PartyCombatPower, &Data::PartyCombatPower::t_member_id);
  // `IsClanEntry` reads the member rows stored just above, so this can't move ahead of them.
  if (cache.IsClanEntry()) RememberClan(cache.m_TClanSelf.id);
  cache.m_ActivityID = res.ActivityID;
  cache.m_BecomeLeaderEvent = Cache::BecomeLeaderEvent(res.BecomeLeaderEvent);
  cache.m_Notify = res.Notify.value_or(Data::Notify());
  cache.m_ClanBoardBadge = res.ClanBoardBadge;
  cache.m_ClanAdminBadge = res.ClanAdminBadge;
  cache.m_ClanApplyBadge = res.ClanApplyBadge;
  cache.m_ClanTopWarData = res.ClanTopWarData;
  cache.m_CharaSelectDataList = res.CharaSelectDataList;
  // Shifts UTC seconds to the server clock's scale by nine hours: a sent 0 is stored as 32400.
  cache.m_UnlockChangeAffiliateUnixTime = res.UnlockChangeAffiliateUnixTime + kJapanOffset;
  if (res.tPartyWar) DataManager::Instance()->UpdateUserPartyDic(*res.tPartyWar);
}

// Merges the new clan's rows into the own maps instead of replacing them. Badges, log id and
// combat powers aren't in this answer and stay as they are until `GetData`.
template <>
void Success<Wire::Regist>::Apply() const {
  TakeOwnClan(cache, res.tClan);
  Put(cache.m_TClanMemberDicSelf, res.tClanMember, &TClanMember::t_member_id);
  Put(cache.m_TClanCircleDicSelf, res.tClanCircle, &TClanCircle::m_clan_circle_id);
  Put(cache.m_PlayerDicSelf, res.Player, &Data::Player::id);
  Common::FoxManager::Instance()->EventMeasureEstablishedClan();
}

// Fills only the maps of the listed clan, even if the own clan was asked for; the `Self` maps
// don't change.
template <>
void Success<Wire::ClanMemberList>::Apply() const {
  Refill(cache.m_TClanDic, res.tClan, &Data::TClan::id);
  Refill(cache.m_TClanMemberDic, res.tClanMember, &TClanMember::t_member_id);
  Refill(cache.m_TClanBattleMemberPointDic, res.tClanBattleMemberPoint, &TClanBattleMemberPoint::t_member_id);
  Refill(cache.m_PlayerDic, res.Player, &Data::Player::id);
  Refill(cache.m_PartyCombatPowerDic, res.PartyCombatPower, &Data::PartyCombatPower::t_member_id);
}

// Members and facilities that aren't sent keep their rows. The items belong to the player, not the
// clan, and so go to `DataManager`.
template <>
void Success<Wire::Contribution>::Apply() const {
  Put(cache.m_TClanMemberDicSelf, res.tClanMember, &TClanMember::t_member_id);
  Put(cache.m_TClanCircleDicSelf, res.tClanCircle, &TClanCircle::m_clan_circle_id);
  DataManager::Instance()->InsertOrUpdateItemData(res.tItem);
}

template <>
void Success<Wire::Setting>::Apply() const {
  TakeOwnClan(cache, res.tClan);
}
template <>
void Success<Wire::BecomeLeader>::Apply() const {
  Put(cache.m_TClanMemberDic, res.tClanMember, &TClanMember::t_member_id);
}
template <>
void Success<Wire::SubscribeAgreement>::Apply() const {
  Put(cache.m_TClanMemberDicSelf, res.tClanMember, &TClanMember::t_member_id);
}
// The answer has no record, so the request has to say which member goes.
template <>
void Success<Wire::Exile>::Apply() const {
  cache.RemoveMemberSelf(req.t_member_id);
}
// Both searches share one slot for the answer, and `m_Search` tells which of them filled it last.
template <>
void Success<Wire::SearchConditions>::Apply() const {
  cache.m_SearchResponse = res;
  cache.m_Search = Wire::SearchKind::Conditions;
}
template <>
void Success<Wire::SearchName>::Apply() const {
  cache.m_SearchResponse = res;
  cache.m_Search = Wire::SearchKind::Name;
}
template <>
void Success<Wire::ClanAdmin>::Apply() const {
  cache.m_ClanAdminResponse = res;
}
template <>
void Success<Wire::ClanAdminScout>::Apply() const {
  cache.m_ClanAdminScoutResponse = res;
}
template <>
void Success<Wire::ClanApply>::Apply() const {
  cache.m_ClanApplyResponse = res;
}

// --- the way to the server ------------------------------------------------------------------------------------------

enum How { Get, Post, PostUnderOverlay };

struct Route {
  Data::Url::Clan::To url;
  How how;
};

// Has no general definition: each CALL line supplies the one for its record struct.
template <class Records>
Route RouteOf();

/// Where the error handler leaves the dialog of a clan status.
std::shared_ptr<Ref<UI::ModalObject>> WatchErrors(Connection& con) {
  // Shared between the handler, which may run long after this function has returned, and `Send`,
  // which reads it after the wait. A further error overwrites the dialog of the one before.
  auto dialog = std::make_shared<Ref<UI::ModalObject>>();
  con.AddErrorHandler([dialog](ResponseStatus status, const HttpRequest* request) {
    *dialog = ClanErrorModalManager::Instance()->GetErrorModal(status, request);
  });
  return dialog;
}

template <class Response>
Task<Result<Response>> Send(std::shared_ptr<Connection> con) {
  const auto dialog = WatchErrors(*con);
  Result<Response> result;
  // With no body to read, the status alone decides. Otherwise there is a result only if `Fetch`
  // delivers an answer.
  if constexpr (std::is_same_v<Response, Wire::Nothing>) {
    co_await HttpManager::Instance()->WWW(con);
    if (con->GetResponseStatus() == ResponseStatus::SUCCESS) result.emplace();
  } else if (auto answer = co_await HttpManager::Instance()->Fetch<Response>(con)) {
    result.emplace(std::move(*answer));
  }
  result.status = con->GetResponseStatus();
  if (result || !*dialog) co_return result;  // a retry may have mended it
  // The common error dialog may have told it, too. As long as that can be seen, the clan's would take its place and not
  // that of the question.
  const CommonErrorModal& common = *LoadingManager::Instance()->GetErrorModal();
  // Waits until the common dialog is neither shown nor animating. It may have no modal object,
  // hence the null test before `IsAnimation`.
  co_await While(
      [&common] { return common.IsShow() || (common.ModalObject() && common.ModalObject()->IsAnimation()); });
  // If the common dialog is leaving, the caller gets the status without a clan dialog.
  if (!common.IsLeaving()) result.errorModal = *dialog;
  co_return result;
}

}  // namespace

// `req` is taken by value because the coroutine outlives the expression that started it; a
// reference to a temporary would dangle after the first suspension.
template <class Records>
auto Endpoint<Records>::WWW(Request req) -> Task<Result<Response>> {
  const auto [url, how] = RouteOf<Records>();
  auto con = Connection::Make(url, how == Get ? Connection::MethodType::Get : Connection::MethodType::Post);
  if constexpr (kHasBody) con->SetSendData(req);
  Overlay overlay;
  if (how == PostUnderOverlay) overlay = co_await Overlay::Show();
  Result<Response> result = co_await Send<Response>(con);
  // The cache is up to date before the overlay goes, so the screen beneath can read the new state
  // as soon as it is uncovered.
  if (result) Success<Records>{*Cache::Instance(), req, *result}.Apply();
  co_await overlay.Hide();
  co_return result;
}

// The route's specialization must come before the instantiation, since `WWW` uses it. Record and
// address are separate arguments because their names can differ, as in `ClanAdmin` and
// `GetClanAdminData`.
#define CALL(Records, url, how)         \
  namespace {                           \
  template <>                           \
  Route RouteOf<Wire::Records>() {      \
    return {Data::Url::Clan::url, how}; \
  }                                     \
  }                                     \
  template struct Endpoint<Wire::Records>

CALL(Activity, Activity, Post);
CALL(Authority, Authority, PostUnderOverlay);
CALL(BecomeLeader, BecomLeader, Post);
CALL(Board, Board, Post);
CALL(BoardDelete, BoardDelete, Post);
CALL(BoardNice, BoardNice, Post);
CALL(BoardNicePlayer, BoardNicePlayer, Post);
CALL(BoardPost, BoardPost, Post);
CALL(ClanAdmin, GetClanAdminData, Post);
CALL(ClanAdminScout, GetClanAdminScoutData, Post);
CALL(ClanApply, GetClanApplyData, Post);
CALL(ClanMemberList, GetClanMemberData, Post);
CALL(Contribution, Contribution, Post);
CALL(Dissolution, Dissolution, PostUnderOverlay);
CALL(Escape, Escape, Post);
CALL(Exile, Exile, PostUnderOverlay);
// The calls sent with `Get` all have `Nothing` as their request. The reverse doesn't hold:
// `Escape` has no body either and is posted.
CALL(GetData, GetData, Get);
CALL(GetMaster, GetMaster, Get);
CALL(GetReceiveInvitation, GetReceiveInvitation, Get);
CALL(GetRegionSelectData, GetClanRegionSelectData, Post);
CALL(GetSendInvitation, GetSendInvitation, Get);
CALL(GetSubscribe, GetSubscribe, Get);
CALL(GetSubscribeRequest, GetSubscribeRequest, Get);
CALL(Invitation, Invitation, Post);
CALL(InvitationAgreement, InvitationAgreement, Post);
CALL(InvitationCancel, InvitationCancel, Post);
CALL(InvitationRejection, InvitationRejection, Post);
CALL(RecommendMember, RecommendMember, Get);
CALL(Regist, Regist, Post);
CALL(SearchConditions, SearchConditions, Post);
CALL(SearchName, SearchName, Post);
CALL(SearchUserID, SearchUserID, Post);
CALL(Setting, Setting, Post);
CALL(Subscribe, Subscribe, Post);
CALL(SubscribeAgreement, SubscribeAgreement, Post);
CALL(SubscribeCancel, SubscribeCancel, Post);
CALL(SubscribeRejection, SubscribeRejection, Post);

}  // namespace Tessmoor::Rix::Clan
