// The present box. A new player finds some things in it; they come back when the server is restarted.
#include "present/Present.h"

#include "base/DateTime.h"
#include "base/Record.h"
#include "core/records/MasterRows.h"
#include "engine/Files.h"
#include "localserver/PresentGifts.h"
#include "present/PresentDataManager.h"

namespace LocalServer {
struct SamplePresent {
  int32_t m_item_type = 0;
  int32_t m_item_id = 0;
  int32_t num = 0;
  std::string message;
  int32_t days = 0;  // to receive it; 0: some hours
};
}  // namespace LocalServer
template struct Tessmoor::Rix::Describes<LocalServer::SamplePresent>;

namespace LocalServer {

using Box = Present::PresentDataManager;
using Entry = Present::Present;

static constexpr size_t kPageSize = 10;

namespace {
struct PlayerBox {
  std::vector<Entry> presents;
  std::vector<Present::History> history;  // newest first
  int lastId = 0;
};
}  // namespace

std::string TimeText(const State& state, int hours) {
  return DateTime(std::chrono::seconds(state.Now()) + std::chrono::hours(9 + hours)).Format("yyyy-MM-dd HH:mm:ss");
}

static Entry MakeEntry(Call& call, PlayerBox& box, const SamplePresent& gift) {
  Entry entry;
  entry.id = std::to_string(call.account->member.id) + "p" + std::to_string(++box.lastId);
  entry.m_item_id = gift.m_item_id;
  entry.m_item_type = gift.m_item_type;
  entry.num = gift.num;
  entry.message = gift.message;
  entry.limit_date = TimeText(call.state, gift.days ? gift.days * 24 + 1 : 5);
  entry.created = entry.modified = TimeText(call.state);
  return entry;
}

static PlayerBox& BoxOf(Call& call) {
  static std::map<std::string, PlayerBox> s_Boxes;
  const auto [box, isNew] = s_Boxes.try_emplace(call.account->login.uuid);
  if (isNew) {
    const auto gifts = ReadRows<SamplePresent>(Files::Read(SampleFolder() + "player/presents.json"));
    if (!gifts) throw std::runtime_error("player/presents.json is damaged");
    for (const SamplePresent& gift : *gifts) box->second.presents.push_back(MakeEntry(call, box->second, gift));
  }
  return box->second;
}

void SendPresent(Call& call, int32_t type, int32_t id, int32_t num, const std::string& message) {
  PlayerBox& box = BoxOf(call);
  box.presents.insert(box.presents.begin(), MakeEntry(call, box, {type, id, num, message, 30}));
}

bool Give(Call& call, int32_t type, int32_t id, int32_t num, Changes& changes) {
  PlayerAccount& account = *call.account;
  const std::string newId = std::to_string(account.member.id) + "g";
  if (type == RixDef::Item::kTypeChara) {
    for (int i = 0; i < num; ++i) {
      Data::T_Unit unit;
      unit.id = newId + std::to_string(account.units.size() + 1);
      unit.m_unit_id = id;
      unit.created = static_cast<int32_t>(call.state.Now());
      account.units.push_back(unit);
      changes.units.push_back(unit);
    }
  } else if (type == RixDef::Item::kTypeArms) {
    if (static_cast<int32_t>(account.arms.size()) + num > account.armsCapacity.Capacity) return false;
    const auto table = ReadRows<Data::M_arms_equipment>(call.state.tables["m_arms_equipment"]);
    const auto row = table ? std::ranges::find(*table, id, &Data::M_arms_equipment::id) : decltype(table->end())();
    if (!table || row == table->end()) return false;
    for (int i = 0; i < num; ++i) {
      Data::T_Arms arms;
      arms.id = newId + "a" + std::to_string(account.arms.size() + 1);
      arms.t_member_id = account.member.id;
      arms.m_arms_equipment_id = id;
      arms.equipment_type = row->equipment_type;
      arms.rare = row->base_rare;
      arms.lv = 1;
      arms.created = call.state.Now();
      account.arms.push_back(arms);
      changes.arms.push_back(arms);
    }
  } else {
    auto item = std::ranges::find(account.items, id, &Data::T_Item::m_item_id);
    if (item == account.items.end()) item = account.items.insert(item, {id, 0});
    item->num += num;
    std::erase_if(changes.items, [id](const Data::T_Item& other) { return other.m_item_id == id; });
    changes.items.push_back(*item);
  }
  return true;
}

template <class Page, class Row>
static void FillPage(Page& page, std::vector<Row>& rows, const std::vector<Row>& all, int32_t to) {
  const size_t from = std::min(static_cast<size_t>(std::max(to, 0)), all.size());
  rows.assign(all.begin() + from, all.begin() + std::min(from + kPageSize, all.size()));
  page.max_page = static_cast<int32_t>(std::max<size_t>(1, (all.size() + kPageSize - 1) / kPageSize));
  page.now_page = std::min(static_cast<int32_t>((from + kPageSize) / kPageSize), page.max_page);
}

static Answer GetPage(Call& call) {
  const auto asked = call.Read<Box::PageRequest>();
  if (!asked) return Answer::Http(400);
  Present::PresenPageData page;
  page.count = static_cast<int32_t>(BoxOf(call).presents.size());
  FillPage(page, page.t_present_arr, BoxOf(call).presents, asked->to);
  return Answer::Of(page);
}

static Answer GetHistory(Call& call) {
  const auto asked = call.Read<Box::PageRequest>();
  if (!asked) return Answer::Http(400);
  Present::HistoryPageData page;
  FillPage(page, page.t_history_arr, BoxOf(call).history, asked->to);
  return Answer::Of(page);
}

/// Moves the entry from the box to the player. False when there is no room.
static bool Receive(Call& call, const Entry& entry, Changes& changes) {
  if (!Give(call, entry.m_item_type, entry.m_item_id, entry.num, changes)) return false;
  Present::History row;
  static_cast<Present::PresentFields&>(row) = entry;
  row.modified = TimeText(call.state);
  auto& history = BoxOf(call).history;
  history.insert(history.begin(), row);
  return true;
}

static constexpr char kNoRoom[] = "装備がいっぱいのため、受け取れないものがあります";

template <class Gift>
static Answer Finish(Gift& answer, const PlayerBox& box, Changes& changes) {
  answer.count = static_cast<int32_t>(box.presents.size());
  answer.max_page = static_cast<int32_t>(std::max<size_t>(1, (box.presents.size() + kPageSize - 1) / kPageSize));
  answer.t_item_arr = std::move(changes.items);
  answer.t_unit_arr = std::move(changes.units);
  answer.t_arms_arr = std::move(changes.arms);
  return Answer::Of(answer);
}

static Answer ReceiveOne(Call& call) {
  const auto asked = call.Read<Box::OneRecieveRequest>();
  if (!asked) return Answer::Http(400);
  PlayerBox& box = BoxOf(call);
  Box::OneRecieveData answer;
  Changes changes;
  const auto entry = std::ranges::find(box.presents, asked->tPresentId, &Entry::id);
  if (entry == box.presents.end()) {
    answer.error_message = "このプレゼントは、もう受け取れません";
  } else if (!Receive(call, *entry, changes)) {
    answer.error_message = kNoRoom;
  } else {
    answer.t_receive_present_arr = {*entry};
    box.presents.erase(entry);
    // The next one that the client doesn't have yet takes its place in the list.
    const auto held = static_cast<size_t>(std::max(asked->to, 0));
    if (held < box.presents.size()) answer.t_remain_present_arr = {box.presents[held]};
  }
  return Finish(answer, box, changes);
}

static Answer ReceiveAll(Call& call) {
  PlayerBox& box = BoxOf(call);
  Box::AllRecieveData answer;
  Changes changes;
  for (const Entry& entry : std::exchange(box.presents, {})) {
    (Receive(call, entry, changes) ? answer.t_receive_present_arr : box.presents).push_back(entry);
  }
  if (!box.presents.empty()) answer.error_message = kNoRoom;
  FillPage(answer, answer.t_remain_present_arr, box.presents, 0);
  return Finish(answer, box, changes);
}

void AddPresent(Server& server) {
  server.Add("present/get_pager_data", Access::Player, GetPage);
  server.Add("present/get_pager_log_data", Access::Player, GetHistory);
  server.Add("present/receive", Access::Player, ReceiveOne);
  server.Add("present/all_receive", Access::Player, ReceiveAll);
}

}  // namespace LocalServer
