// The present box. A new player finds some things in it.
#include "base/Extensions.h"
#include "base/Record.h"
#include "localserver/Clock.h"
#include "localserver/Goods.h"
#include "localserver/Master.h"
#include "localserver/Server.h"
#include "present/PresentRecords.h"

namespace LocalServer {
struct SamplePresent {
  int32_t m_item_type = 0;
  int32_t m_item_id = 0;
  int32_t num = 0;
  std::string message;
  int32_t days = 0;  // to receive it; 0: some hours
};
// What a player's present box keeps. lastId also tells whether the box has had its first presents:
// it is 0 only until MakeEntry has run for it.
struct PlayerBox {
  static constexpr char kKeptAs[] = "presents";

  std::vector<Present::Present> presents;  // also expired ones: the clock may be set back
  std::vector<Present::History> history;   // newest first
  int32_t lastId = 0;
};
}  // namespace LocalServer
template struct Tessmoor::Rix::Describes<LocalServer::SamplePresent, LocalServer::PlayerBox>;

namespace LocalServer {

using Entry = Present::Present;

static constexpr size_t kPresentsOnPage = 10, kExpiredKept = 100;

static Entry MakeEntry(Owner owner, PlayerBox& box, const SamplePresent& gift) {
  Entry entry;
  // The counter goes up and isn't lowered when a present leaves, so ids aren't used twice within a
  // box. Member 12's third present is "12p3".
  entry.id = std::to_string(owner.account.member.id) + "p" + std::to_string(++box.lastId);
  entry.m_item_id = gift.m_item_id;
  entry.m_item_type = gift.m_item_type;
  entry.num = gift.num;
  entry.message = gift.message;
  // Thirty days become 721 hours, and 0 days become 5 hours.
  entry.limit_date = TimeText(owner.state, gift.days ? gift.days * 24 + 1 : 5);
  entry.created = entry.modified = TimeText(owner.state);
  return entry;
}

static PlayerBox& BoxOf(Owner owner) {
  auto& box = owner.account.kept.Get<PlayerBox>();
  // An emptied box isn't filled again, because lastId stays above 0. Other functions get the box
  // through here, so the first presents are there whichever is called first.
  if (box.lastId == 0) {
    for (const auto& gift : Sample<SamplePresent>(owner.state, "player/presents.json")) {
      box.presents.push_back(MakeEntry(owner, box, gift));
    }
  }
  return box;
}

// Compares times as text. A present can still be received at the very time of its limit.
static bool IsWaiting(const State& state, const Entry& entry) { return entry.limit_date >= TimeText(state); }

static std::vector<Entry> AllWaiting(Owner owner) {
  return ArrayExtensions::FindAll(BoxOf(owner).presents,
                                  [&](const Entry& entry) { return IsWaiting(owner.state, entry); });
}

void SendPresent(Owner owner, const Goods& goods, const std::string& message) {
  PlayerBox& box = BoxOf(owner);
  // New presents go to the front. MakeEntry touches the box's counter but not its list, so the
  // position from begin() stays valid.
  box.presents.insert(box.presents.begin(), MakeEntry(owner, box, {goods.type, goods.id, goods.num, message, 30}));
  size_t expired = 0;
  // Counts expired entries from the front and drops those after the hundredth: of 103 expired ones
  // the last three go. Waiting entries aren't counted, since the left side already settles them.
  std::erase_if(box.presents,
                [&](const Entry& entry) { return !IsWaiting(owner.state, entry) && ++expired > kExpiredKept; });
}

int32_t WaitingPresents(Owner owner) { return static_cast<int32_t>(AllWaiting(owner).size()); }

/// An empty list has one, too.
static int32_t PagesOf(size_t rows) {
  // Rounds up: 10 rows make one page, 11 make two, and 0 still make one.
  return static_cast<int32_t>(std::max<size_t>(1, (rows + kPresentsOnPage - 1) / kPresentsOnPage));
}

// Here `to` is the number of rows to skip, not a page: with 25 rows, 20 shows the last five as
// page 3 of 3. A negative value starts at the front. One past the end gives no rows, and now_page
// is then held at the last page.
template <class Page, class Row>
static void FillPage(Page& page, std::vector<Row>& rows, const std::vector<Row>& all, int32_t to) {
  const size_t from = std::min(static_cast<size_t>(std::max(to, 0)), all.size());
  rows.assign(all.begin() + from, all.begin() + std::min(from + kPresentsOnPage, all.size()));
  page.max_page = PagesOf(all.size());
  page.now_page = std::min(static_cast<int32_t>(from / kPresentsOnPage) + 1, page.max_page);
}

static Answer GetPage(Call& call) {
  const auto asked = call.Need<Present::PageRequest>();
  Present::PresenPageData page;
  page.count = WaitingPresents(call);
  FillPage(page, page.t_present_arr, AllWaiting(call), asked.to);
  return Answer::Of(page);
}

static Answer GetReceivedPresents(Call& call) {
  const auto asked = call.Need<Present::PageRequest>();
  Present::HistoryPageData page;
  FillPage(page, page.t_history_arr, BoxOf(call).history, asked.to);
  return Answer::Of(page);
}

/// Moves the entry from the box to the player, and makes it tell what really came. False when there is no room.
static bool Receive(Call& call, PlayerBox& box, Entry& entry, Changes& changes) {
  const Goods received = AsReceived(call, {entry.m_item_type, entry.m_item_id, entry.num});
  // Comes before any change to the entry, so a present that finds no room stays in the box as it
  // was.
  if (!Give(call, {received}, changes)) return false;
  entry.m_item_type = received.type;
  entry.m_item_id = received.id;
  entry.num = received.num;
  Present::History row;
  // Copies the fields that presents and history share. The time of receipt is set afterwards, or
  // this copy would overwrite it.
  static_cast<Present::PresentFields&>(row) = entry;
  row.modified = TimeText(call.state);
  AddToHistory(box.history, row);
  return true;
}

// Takes the changed rows out of `changes`, so it has to be the last step of an answer. Both counts
// describe what is left after receiving.
template <class Gift>
static Answer Finish(Gift& answer, const std::vector<Entry>& waiting, Changes& changes) {
  answer.count = static_cast<int32_t>(waiting.size());
  answer.max_page = PagesOf(waiting.size());
  answer.t_item_arr = std::move(changes.items);
  answer.t_unit_arr = std::move(changes.units);
  answer.t_arms_arr = std::move(changes.arms);
  return Answer::Of(answer);
}

static Answer ReceiveOne(Call& call) {
  const auto asked = call.Need<Present::OneRecieveRequest>();
  PlayerBox& box = BoxOf(call);
  Present::OneRecieveData answer;
  Changes changes;
  const auto entry = std::ranges::find(box.presents, asked.tPresentId, &Entry::id);
  // An expired present may still be in the box, so finding it isn't enough.
  if (entry == box.presents.end() || !IsWaiting(call.state, *entry)) {
    answer.error_message = "このプレゼントは、もう受け取れません";
  } else if (!Receive(call, box, *entry, changes)) {
    answer.error_message = "装備かアイテムがいっぱいのため、受け取れません";
  } else {
    // Copied before the erase, which makes the iterator invalid. By now Receive has rewritten the
    // entry to what really came.
    answer.t_receive_present_arr = {*entry};
    box.presents.erase(entry);
    // The next one that the client doesn't have yet takes its place in the list.
    const auto held = static_cast<size_t>(std::max(asked.to, 0));
    const std::vector<Entry> waiting = AllWaiting(call);
    // With `to` at 9 and 12 still waiting, waiting[9], the tenth, is sent. With 9 waiting the
    // client has them all and gets none.
    if (held < waiting.size()) answer.t_remain_present_arr = {waiting[held]};
  }
  return Finish(answer, AllWaiting(call), changes);
}

static Answer ReceiveAll(Call& call) {
  PlayerBox& box = BoxOf(call);
  Present::AllRecieveData answer;
  Changes changes;
  // Empties the box and goes through the old list. Whatever expired or found no room is put back
  // in the same order, so one present without room doesn't stop the later ones.
  for (Entry& entry : std::exchange(box.presents, {})) {
    const bool isReceived = IsWaiting(call.state, entry) && Receive(call, box, entry, changes);
    (isReceived ? answer.t_receive_present_arr : box.presents).push_back(entry);
  }
  const std::vector<Entry> waiting = AllWaiting(call);
  // Every waiting present has been tried by now, so one that still waits had no room.
  if (!waiting.empty()) {
    answer.error_message = "装備かアイテムがいっぱいのため、受け取れないものがあります";
  }
  // The client's list starts anew from the first page.
  FillPage(answer, answer.t_remain_present_arr, waiting, 0);
  return Finish(answer, waiting, changes);
}

void AddPresent(Server& server) {
  server.Add("present/get_pager_data", Access::Player, GetPage);
  server.Add("present/get_pager_log_data", Access::Player, GetReceivedPresents);
  server.Add("present/receive", Access::Player, ReceiveOne);
  server.Add("present/all_receive", Access::Player, ReceiveAll);
}

}  // namespace LocalServer
