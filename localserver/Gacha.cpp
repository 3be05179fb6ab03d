// Summoning. The draw and the page that tells its rates read the same table, data/gachas.json.
#include "base/Record.h"
#include "base/Text.h"
#include "core/definitions/RixDefBattle.h"
#include "gacha/GachaRecords.h"
#include "localserver/Clock.h"
#include "localserver/Goods.h"
#include "localserver/Master.h"
#include "localserver/Missions.h"
#include "localserver/QuestKinds.h"
#include "localserver/Server.h"

namespace LocalServer {
/// Things of one type and rarity, each as likely as the others.
struct SamplePrizes {
  int32_t rate = 0;  // of the whole group, as a share of the sum of the gacha's
  int32_t type = 0;
  int32_t rare = 0;
  std::vector<int32_t> ids;  // characters, arms or items; without them all characters or arms of the rarity
  int32_t num = 1;
};
/// What a multiple draw costs and brings. With several, each draw leads on to the next. The last leads to the first,
/// and so does a new month.
struct SampleStep {
  int32_t cost = 0;
  int32_t sure_rare = 0;  // the last summon is a character with it at least
  std::string message;
  std::vector<Goods> bonus;
};
struct SampleGacha {
  int32_t id = 0;
  int32_t type = 0;
  std::string name;
  int32_t m_item_id = 0;
  int32_t single_cost = 0;  // 0: there is no single draw
  bool daily_free = false;  // the day's first single draw
  int32_t label = 0;        // the picture behind `campaign`
  std::string campaign;
  // At least one is needed even without a cycle, because StepOf divides by their number.
  std::vector<SampleStep> steps;
  std::vector<SamplePrizes> prizes;
};

/// What a player has done at one gacha.
struct Summoned {
  int32_t gacha = 0;
  int32_t month = 0;      // 0 in older records, whose steps count on
  int32_t multiples = 0;  // in that month
  int32_t freeDay = 0;    // of the last free draw
};
struct Summons {
  static constexpr char kKeptAs[] = "summons";
  // At most one record for each gacha, which KeepDone sees to.
  std::vector<Summoned> gachas;
};
}  // namespace LocalServer

template struct Tessmoor::Rix::Describes<LocalServer::SamplePrizes, LocalServer::SampleStep, LocalServer::SampleGacha,
                                         LocalServer::Summoned, LocalServer::Summons>;

namespace LocalServer {

namespace {

namespace Item = RixDef::Item;
using Gacha::GachaData;
using GachaResult::DirectItem;

constexpr int32_t kMultiple = 10;
constexpr int32_t kHighestBaseRare = 3;  // no character begins with more stars
constexpr int32_t kGrandFrom = 4;        // a draw with this rarity has the longer show

const Table<SampleGacha>& Gachas(const State& state) { return Sample<SampleGacha>(state, "gachas.json"); }

// Tells how the record stands now, as a copy. The change of month is worked out here on each
// reading and reaches the account when KeepDone stores the result.
Summoned DoneAt(Owner owner, const SampleGacha& gacha) {
  const auto& all = std::as_const(owner.account).kept.Get<Summons>().gachas;
  const auto found = std::ranges::find(all, gacha.id, &Summoned::gacha);
  Summoned done = found == all.end() ? Summoned{gacha.id} : *found;
  if (HasBegun(ThisMonth(owner.state), done.month)) {
    // A record of an earlier month with 3 multiple draws starts again from 0. One with month 0
    // keeps its 3 and takes on the current month, so it resets from the next month on.
    if (done.month != 0) done.multiples = 0;
    done.month = ThisMonth(owner.state);
  }
  return done;
}

// Replaces the old record, if there is one, rather than adding a second that DoneAt might not
// find.
void KeepDone(PlayerAccount& account, const Summoned& done) {
  auto& all = account.kept.Get<Summons>().gachas;
  std::erase_if(all, [&](const Summoned& old) { return old.gacha == done.gacha; });
  all.push_back(done);
}

/// From 0.
size_t StepOf(const SampleGacha& gacha, const Summoned& done) { return size_t(done.multiples) % gacha.steps.size(); }

/// Each step has a draw id of its own, so a request for one that is over fits nothing.
GachaData OnOffer(Owner owner, const SampleGacha& gacha) {
  // The step is worked out from the record as it stands this month, so the offer shows what a draw
  // right now would cost.
  const Summoned done = DoneAt(owner, gacha);
  const SampleStep& step = gacha.steps.at(StepOf(gacha, done));
  // Steps count from 1 here. With gacha 7, three steps and 4 multiple draws done, 4 % 3 = 1 gives
  // step 2 and the draw id 702, while the single draw has 700. DrawGacha divides by 100 to find
  // the gacha again, so a gacha can't have more than 99 steps.
  const auto stepNo = int32_t(StepOf(gacha, done)) + 1;
  const bool isFree = gacha.daily_free && HasBegun(Today(owner.state), done.freeDay), hasSteps = gacha.steps.size() > 1;
  // The step's message goes to one of two fields: to `step_message` if there are several steps,
  // else to `bonus_message`. Without a single price `single_num` becomes 0, which DrawGacha
  // refuses.
  return {.m_gacha_id = gacha.id,
          .m_gacha_type = gacha.type,
          .sort = gacha.id,
          .single_gacha_id = gacha.id * 100,
          .single_cost = gacha.single_cost,
          .single_num = gacha.single_cost > 0,
          .single_free_kind = int32_t(isFree ? GachaData::FreeKind::PeriodsByDay : GachaData::FreeKind::None),
          .single_button_image_id = isFree ? 4 : 1,
          .multiple_gacha_id = gacha.id * 100 + stepNo,
          .multiple_cost = step.cost,
          .multiple_num = kMultiple,
          .multiple_button_image_id = hasSteps ? 3 : 2,
          .m_item_id = gacha.m_item_id,
          .campaign_message_image_id = gacha.label,
          .campaign_message = gacha.campaign,
          .step_message = hasSteps ? step.message : "",
          .bonus_message = hasSteps ? "" : step.message,
          .m_gacha_next_step_id = hasSteps ? stepNo : 0};
}

Answer GetGachas(Call& call) {
  Gacha::GetData::Response offers;
  for (const SampleGacha& gacha : Gachas(call.state)) offers.gacha_arr.push_back(OnOffer(call, gacha));
  return Answer::Of(offers);
}

// --- chance ---

std::vector<int32_t> Members(const State& state, const SamplePrizes& group) {
  // A list of ids goes before the rarity, which then serves for display and for the form a
  // character is given in.
  if (!group.ids.empty()) return group.ids;
  std::vector<int32_t> ids;
  if (group.type == Item::kTypeArms) {
    for (const auto& arms : Master<Data::M_arms_equipment>(state)) {
      if (arms.base_rare == group.rare) ids.push_back(int32_t(arms.id));
    }
    return ids;
  }
  for (const Data::M_chara& chara : Master<Data::M_chara>(state)) {
    // Leaves out variants of a character and those without an item for their pieces, since
    // AsReceived turns a second copy into that item.
    const bool isPlayable = chara.id == chara.base_id && chara.m_item_id > 0;
    // Groups above three stars draw from the characters that begin with three. A group of rarity 5
    // thus holds those with base_rare 3, and Summon gives them out with five stars.
    if (isPlayable && chara.base_rare == std::min(group.rare, kHighestBaseRare)) ids.push_back(int32_t(chara.id));
  }
  return ids;
}

/// A sure place, with its least rarity, is for characters alone.
bool IsDrawn(const SamplePrizes& group, int32_t leastRare) {
  return leastRare == 0 || (group.type == Item::kTypeChara && group.rare >= leastRare);
}

// The whole that a rate is a share of. DrawGroup and RateTable both use it, which keeps the shown
// rates equal to the real ones.
int32_t SumOfRates(const SampleGacha& gacha, int32_t leastRare) {
  int32_t sum = 0;
  for (const SamplePrizes& group : gacha.prizes) sum += IsDrawn(group, leastRare) ? group.rate : 0;
  return sum;
}

// Walks through the groups and takes each rate off the lot until nothing is left. With rates 70,
// 25 and 5, a lot of 96 goes to 26, then 1, then -4 and lands in the third group; a lot of 70 goes
// to 0 and stays in the first.
const SamplePrizes& DrawGroup(State& state, const SampleGacha& gacha, int32_t leastRare) {
  int32_t lot = state.Draw(1, SumOfRates(gacha, leastRare));
  for (const SamplePrizes& group : gacha.prizes) {
    // Groups that aren't drawn are skipped before the subtraction, so they use up nothing of the
    // lot, just as they are missing from the sum.
    if (IsDrawn(group, leastRare) && (lot -= group.rate) <= 0) return group;
  }
  throw std::logic_error(gacha.name + " has nothing to give");
}

/// Draws one thing and gives it.
DirectItem Summon(Owner owner, const SampleGacha& gacha, int32_t leastRare, Changes& changes) {
  const SamplePrizes& group = DrawGroup(owner.state, gacha, leastRare);
  const std::vector<int32_t> ids = Members(owner.state, group);
  // The lot counts from 1 and the index from 0.
  const int32_t id = ids.at(size_t(owner.state.Draw(1, int32_t(ids.size())) - 1));
  DirectItem item{.m_item_id = id, .m_item_type = group.type, .m_item_rare = group.rare, .num = group.num};
  if (group.type == Item::kTypeChara) {
    // Characters are given as units, whose id is the character's followed by the rarity: character
    // 123 with four stars is 1234.
    item.m_item_id = id * 10 + group.rare;
    // Asked before the giving, since afterwards the character would count as owned.
    const Goods received = AsReceived(owner, {group.type, item.m_item_id, 1});
    // An unchanged type means that the player didn't have the character yet.
    item.new_flg = received.type == group.type;
    if (!item.new_flg) {
      // For a second copy `m_item_id` still names the character that was drawn, while the type,
      // the changed id and the number describe the pieces that the player gets instead.
      item.m_item_type = received.type;
      item.changed_m_item_id = received.id;
      item.num = received.num;
    }
  } else if (group.type == Item::kTypeArms) {
    // Compared with what the player holds before the gift, so this too has to come before
    // GiveOrSend.
    item.new_flg = !std::ranges::count(owner.account.arms, id, &Data::T_Arms::m_arms_equipment_id);
  } else {
    // Take leaves a row with 0 when an item is used up, so such an item isn't new again.
    item.new_flg = !std::ranges::count(owner.account.items, id, &Data::T_Item::m_item_id);
  }
  const int32_t given = item.changed_m_item_id ? item.changed_m_item_id : item.m_item_id;
  // Without room the thing goes out as a present, and the result of the draw shows it all the
  // same.
  GiveOrSend(owner, {{item.m_item_type, given, item.num}}, "召喚で手に入れました", changes);
  return item;
}

Answer DrawGacha(Call& call) {
  const auto asked = call.Need<Gacha::Draw::Request>();
  // Undoes the numbering from OnOffer: 702 / 100 is gacha 7. The last two digits are checked below
  // against the offer.
  const SampleGacha* gacha = Gachas(call.state).Find(asked.m_gacha_id / 100);
  if (!gacha) return Answer::Refuse("この召喚は開催されていません");
  const GachaData::Offer offer = OnOffer(call, *gacha).OfferOf(asked.multiple_flg);
  // Never at another price than the player was shown.
  if (offer.num < 1 || offer.gachaId != asked.m_gacha_id || int32_t(offer.freeKind) != asked.free_kind) {
    return Answer::Refuse("召喚の内容が更新されました");
  }
  Changes changes;
  const int32_t currency = gacha->m_item_id;
  // Paying is the last thing that can refuse the draw. Take removes either the whole price or
  // nothing, so a refusal here leaves the account as it was.
  if (!offer.IsFree() && !Take(call, {Items(call.state, currency, offer.cost)}, changes)) {
    const std::string& name = Master<Data::M_item>(call.state).At(currency).name;
    // Free and paid gems have ids of their own but one name for the player, as Take may use both.
    return Answer::Refuse((RixDef::ItemFunc::IsDiaID(currency) ? "神煌石" : name) + "が足りません");
  }

  Summoned done = DoneAt(call, *gacha);
  // Read before `multiples` goes up, or the player would get the next step's bonus and sure place
  // for this step's price. A single draw gets an empty step, with neither.
  const SampleStep step = asked.multiple_flg ? gacha->steps.at(StepOf(*gacha, done)) : SampleStep();
  // The flag adds 1 for a multiple draw and 0 for a single one, so single draws don't move the
  // steps.
  done.multiples += asked.multiple_flg;
  if (offer.IsFree()) done.freeDay = Today(call.state);
  KeepDone(*call.account, done);
  // Counts summons rather than requests: a multiple draw reports ten.
  Tell(call, Deed::Summon, offer.num);

  GachaResult::GachaResultData result{.gacha_bonus_data = std::nullopt};
  GachaResult::PlayGachaData& show = result.play_gacha_data;
  for (int32_t no = 1; no <= offer.num; ++no) {
    // Just the last place can be sure. Each summon is given before the next is drawn, so a
    // character that comes twice in one draw is new the first time and pieces the second.
    show.direct_item_arr.push_back(Summon(call, *gacha, no == offer.num ? step.sure_rare : 0, changes));
    show.direct_item_arr.back().no = no;
    show.max_rare_pattern = std::max(show.max_rare_pattern, show.direct_item_arr.back().m_item_rare);
  }
  if (show.max_rare_pattern >= kGrandFrom) show.direct_name = "Grand";
  if (!step.bonus.empty()) {
    // Comes after the summons and uses the same `changes`, so an item that was both drawn and
    // added as a bonus is told with its final number.
    GiveOrSend(call, step.bonus, "召喚のおまけです", changes);
    auto& bonus = result.gacha_bonus_data.emplace(gacha->name + "のおまけを手に入れました");
    // The answer's order is id, type, number, whereas Goods begin with the type.
    for (const auto& [type, id, num] : step.bonus) bonus.m_gacha_bonus_arr.push_back({id, type, num});
  }
  // Moved out at the very end, when the price, the summons and the bonus have all left their rows
  // in there.
  result.t_unit_arr = std::move(changes.units);
  result.t_item_arr = std::move(changes.items);
  result.t_arms_arr = std::move(changes.arms);
  return Answer::Of(Gacha::Draw::Response{std::move(result)});
}

// --- the page ---

constexpr char kGachaPage[] = R"(<html><head><meta charset="utf-8"><style>
body { color: #FFFFFF; font-size: 16px; margin: 8px 20px; }
h1 { color: #F6E7C1; font-size: 26px; margin: 4px 0 8px; }
h2 { color: #F3DDA4; font-size: 19px; margin: 16px 0 6px; border-bottom: 1px solid #C79A4B; }
p { margin: 4px 0; color: #C9CFEE; }
table { width: 100%; border-collapse: collapse; }
td { padding: 4px 10px; border-bottom: 1px solid #3A4678; }
td p { margin: 0; font-size: 13px; } span { display: inline-block; }
.rare { color: #FFD200; width: 50px; } .rate { text-align: right; width: 100px; } .now { color: #33FF33; }
</style></head><body>{0}</body></html>)";

// For characters it takes the id from Members, not the unit id with the rarity at its end.
std::string NameOf(const State& state, int32_t type, int32_t id) {
  if (type == Item::kTypeChara) return Master<Data::M_chara>(state).At(id).name;
  return type == Item::kTypeArms ? Master<Data::M_arms_equipment>(state).At(id).name
                                 : Master<Data::M_item>(state).At(id).name;
}

// With a least rarity the table shows the rates of a sure place: the same groups that DrawGroup
// would choose from, measured against their own smaller sum.
std::string RateTable(const State& state, const SampleGacha& gacha, int32_t leastRare) {
  std::string rows;
  for (const SamplePrizes& group : gacha.prizes) {
    if (!IsDrawn(group, leastRare)) continue;
    const std::vector<int32_t> ids = Members(state, group);
    std::string names;
    for (const int32_t id : ids) {
      // Each name sits in a span of its own with the comma after it, so lines break between names
      // and not within them.
      names += "<span>" + NameOf(state, group.type, id) + (id == ids.back() ? "" : "、") + "</span>";
    }
    if (group.num > 1) names += Fill(" ×{0}", group.num);
    // If groups with rates 25 and 5 are left for a sure place, the second has 5 of 30, so 16.67%,
    // though it has 5% of an ordinary draw with a sum of 100.
    const double percent = 100.0 * group.rate / SumOfRates(gacha, leastRare);
    char rate[64];
    // The share of each single thing is shown from two things up. The shorter format leaves the
    // last argument unused, which snprintf allows.
    std::snprintf(rate, sizeof rate, ids.size() > 1 ? "%.2f%%<p>各 %.3f%%</p>" : "%.2f%%", percent,
                  percent / double(ids.size()));
    rows += Fill("<tr><td class=rare>★{0}</td><td>{1}</td><td class=rate>{2}</td></tr>", group.rare, names, rate);
  }
  return "<table>" + rows + "</table>";
}

/// "gacha/detail/ID/STEP".
std::optional<std::string> DetailPage(Call& call) {
  int id = 0, stepNo = 0;
  // Nine digits at most fit into an int. A path that doesn't match gives no page at all, whereas
  // an unknown gacha gets one that says so.
  if (std::sscanf(call.path.c_str(), "gacha/detail/%9d/%9d", &id, &stepNo) != 2) return std::nullopt;
  const SampleGacha* gacha = Gachas(call.state).Find(id);
  if (!gacha) return Fill(kGachaPage, "<p>この召喚は開催されていません</p>");
  std::string body = "<h1>" + gacha->name + "</h1>";
  // A set, so that steps with the same sure rarity share one table, and the tables come in rising
  // order.
  std::set<int32_t> sure;
  int no = 0;
  for (const SampleStep& step : gacha->steps) {
    if (!step.message.empty()) body += Fill("<p{0}>{1}</p>", ++no == stepNo ? " class=now" : "", step.message);
    if (step.sure_rare > 0) sure.insert(step.sure_rare);
  }
  if (gacha->steps.size() > 1)
    body += Fill("<p>STEP{0}の次と、毎月1日の5:00に、STEP1へ戻ります。</p>", gacha->steps.size());
  if (gacha->daily_free) body += "<p>1日1回、1回召喚が無料です（毎日5:00に更新）。</p>";
  body +=
      "<p>すでにいる仲間は、その仲間の欠片に変わります。"
      "手持ちより★が多いときは、その★まで進化できるだけの欠片が届きます。</p>"
      "<h2>提供割合</h2>" +
      RateTable(call.state, *gacha, 0);
  for (const int32_t rare : sure) {
    // The highest rarity goes without the words for "or more", as nothing lies above it.
    body += Fill("<h2>★{0}{1}確定枠の提供割合</h2>", rare, rare < RixDef::Unit::kMaxRare ? "以上" : "") +
            RateTable(call.state, *gacha, rare);
  }
  return Fill(kGachaPage, body);
}

// With three steps `multiples` becomes 2, and 2 % 3 is the last step; a gacha with one step gets
// 0. Going through DoneAt matters: it sets the current month, without which the next reading could
// reset the count.
void GoToLastSteps(Owner owner) {
  for (const SampleGacha& gacha : Gachas(owner.state)) {
    Summoned done = DoneAt(owner, gacha);
    done.multiples = int32_t(gacha.steps.size()) - 1;
    KeepDone(owner.account, done);
  }
}

}  // namespace

void AddGacha(Server& server) {
  server.Add("gacha/get_data", Access::Player, GetGachas);
  server.Add("gacha/draw", Access::Player, DrawGacha);
  server.AddFiles(DetailPage);
  server.AddStart("summoner", "stands before the last step of each gacha, where five stars are sure", "veteran",
                  GoToLastSteps);
}

}  // namespace LocalServer
