#include "follow/FollowDataManager.h"

#include "app/Waiting.h"
#include "base/Record.h"
#include "core/player/DataManager.h"
#include "follow/FollowManager.h"
#include "header/CommonHeaderManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

using M = Follow::FollowDataManager;
// Explicit instantiation: the template's members for these record types are generated in this
// translation unit.
template struct Describes<Follow::FollowPlayerFields, M::GetTopData::Response, M::GetFollowData::Response,
                          M::GetFollowerData::Response, M::GetBlockData::Response, M::Follow::Request,
                          M::Block::Request, M::Search::Request, M::Search::Response, M::SetSupportUnit::Response>;

namespace Follow {

using Url = Data::Url::Follow;

static std::vector<PlayerPtr> Players(std::vector<FollowPlayerFields>& rows) {
  std::vector<PlayerPtr> players;
  // Moves the rows out, so the answer's array must not be read afterwards.
  for (FollowPlayerFields& row : rows) players.push_back(std::make_shared<TFollowPlayer>(std::move(row)));
  return players;
}

/// For calls whose answer holds nothing.
static Task<bool> Send(std::shared_ptr<Connection> con) {
  // Shared with the handler, so the flag lives as long as either needs it. It stays false unless
  // the success handler runs.
  auto done = std::make_shared<bool>(false);
  con->AddSuccessHandler([done](ResponseStatus, const HttpRequest*) { *done = true; });
  co_await HttpManager::Instance()->WWW(con);
  co_return *done;
}

Task<bool> FollowDataManager::Setup() {
  // Without the common data the second call isn't made. The result goes up through
  // FollowController::Reload.
  if (!co_await DataManager::Instance()->GetCommonData()) co_return false;
  co_return co_await GetTopData::WWW();
}

void FollowDataManager::SetSupporters(const std::vector<Data::TSupporter>& supporters) {
  // Cleared first, so a place that the server no longer sends disappears. If a number comes twice,
  // the last row wins.
  SupporterDic.clear();
  for (const Data::TSupporter& supporter : supporters) SupporterDic[supporter.no] = supporter;
}

Task<bool> FollowDataManager::GetTopData::WWW() {
  const auto answer = co_await FetchByGet<Response>(Url::GetTopDataUrl);
  if (!answer) co_return false;
  Instance()->SetSupporters(answer->t_supporter_arr);
  Instance()->FollowerBadgeFlg = answer->follower_badge_flg;
  co_return true;
}

/// Replaces one of the lists by what the server has.
template <class Response>
static Task<bool> FetchPlayers(std::string url, std::vector<FollowPlayerFields> Response::* rows,
                               std::vector<PlayerPtr> FollowDataManager::* list) {
  // The two member pointers say which array of the answer goes into which list; GetBlockData, for
  // one, pairs tBlockPlayerArr with BlockList. Nothing is written before the answer is checked, so
  // a failure keeps the old list and limit.
  auto answer = co_await FetchByGet<Response>(url);
  if (!answer) co_return false;
  FollowDataManager& data = *FollowDataManager::Instance();
  data.*list = Players((*answer).*rows);
  data.LimitCount = answer->limitCount;
  co_return true;
}

Task<> FollowDataManager::GetFollowData::WWW() {
  co_await FetchPlayers(Url::GetFollowListUrl, &Response::tFollowPlayerArr, &FollowDataManager::FollowList);
}

Task<> FollowDataManager::GetFollowerData::WWW() {
  co_await FetchPlayers(Url::GetFollowerListUrl, &Response::tFollowerPlayerArr, &FollowDataManager::FollowerList);
}

Task<> FollowDataManager::GetBlockData::WWW() {
  Overlay overlay = co_await Overlay::Show();
  if (co_await FetchPlayers(Url::GetBlockListUrl, &Response::tBlockPlayerArr, &FollowDataManager::BlockList)) {
    // Done only on success, so that Count fits the list just stored.
    Instance()->Count = static_cast<int32_t>(Instance()->BlockList.size());
  }
  co_await overlay.Hide();
}

Task<> FollowDataManager::Follow::WWW(PlayerPtr player, PlayerCallback callback) {
  Overlay overlay = co_await Overlay::Show();
  auto con = Connection::Make(Url::FollowUrl);
  con->SetSendData(Request{player->scramble_id});
  if (co_await Send(con)) {
    // The answer holds no new state, so the flag is turned here: false becomes true, and a second
    // call turns it back.
    player->follow_flg = !player->follow_flg;
    if (callback) callback(player);
  }
  co_await overlay.Hide();
}

Task<> FollowDataManager::Block::WWW(PlayerPtr player, PlayerCallback callback) {
  Overlay overlay = co_await Overlay::Show();
  auto con = Connection::Make(Url::BlockUrl);
  con->SetSendData(Request{player->scramble_id});
  if (co_await Send(con)) {
    player->block_flg = !player->block_flg;
    // Blocking also ends the other player's follow. Unblocking doesn't restore it: a follower who
    // is blocked and then unblocked has both flags false.
    if (player->block_flg) player->follower_flg = false;
    if (callback) callback(player);
  }
  co_await overlay.Hide();
}

Task<> FollowDataManager::Search::WWW(Request req) {
  Overlay overlay = co_await Overlay::Show();
  auto answer = co_await FetchByPost<Response>(Url::SearchUrl, req);
  // Only the first row is shown. A failed call and an empty result both open nothing.
  if (answer && !answer->tFollowPlayerArr.empty()) {
    FollowManager::Instance()->ShowFollowSearchModal(Players(answer->tFollowPlayerArr).front());
  }
  co_await overlay.Hide();
}

Task<> FollowDataManager::SetSupportUnit::WWW(Request req, std::function<void()> callback) {
  Overlay overlay = co_await Overlay::Show();
  if (const auto answer = co_await FetchByPost<Response>(Data::Url::Support::SetUrl, req)) {
    // The places are stored before the callback, so it can already draw from SupporterDic.
    Instance()->SetSupporters(answer->t_supporter_arr);
    if (callback) callback();
  }
  CommonHomeMenuObject& menu = *CommonHeaderManager::Instance()->GetCommonHomeMenuObject();
  // Runs whether or not the call succeeded, and on the menu itself, so the overlay doesn't wait
  // for it.
  menu.Start(menu.HomeDataSetup());
  co_await overlay.Hide();
}

}  // namespace Follow
}  // namespace Tessmoor::Rix
