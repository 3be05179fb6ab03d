// A player who comes back every day, and plays for so many minutes.
#include "bench/balance/Traveller.h"
#include "core/definitions/RixDef.h"
#include "exchange/ExchangeRecords.h"
#include "gacha/GachaRecords.h"
#include "home/HomeRecords.h"
#include "localserver/BattleUnits.h"
#include "localserver/Clock.h"
#include "localserver/Master.h"
#include "localserver/Players.h"
#include "unit/arms/ArmsRecords.h"
#include "unitdetail/UnitGrowthRecords.h"

namespace Tessmoor::Rix {

using namespace RixDef::Item;
using LocalServer::Owner;
using LocalServer::StageRow;
using Quest::QuestMapKind;

constexpr int32_t kAround = 60;  // seconds for all that isn't the battle: menus, stories, the result
// The hour at which each day's play begins.
constexpr int32_t kEvening = 19;
constexpr int32_t kManaShop = 1;
constexpr int32_t kBell = 105000001, kRing = 300100;  // the ticket of a summon, and that summon
// Chara quests beyond this number are passed over by Choose until the next day.
constexpr int32_t kNightsADay = 3;

namespace {

/// Quests whose stages wait for one another, and which have something new as long as one isn't cleared.
bool IsRoad(const StageRow& stage) {
  using enum QuestMapKind;
  const auto kind = QuestMapKind(stage.quest_kind);
  return kind == Story || kind == Infinite || kind == Event || kind == Collabo;
}

// NeedPlayable reports a refusal by throwing an Answer, which becomes false here. Other exceptions
// go through.
bool IsPlayable(Owner owner, const StageRow& stage) try {
  LocalServer::NeedPlayable(owner, stage);
  return true;
} catch (const LocalServer::Answer&) {
  return false;
}

// Pairs of item and number, with gil as one item among the others, so that callers need a single
// loop. A slot with number 0 asks for nothing: a count of 0 is enough for it.
std::array<std::pair<int32_t, int32_t>, 5> PriceOf(const Data::M_unit_class_change& change) {
  return {{{kGilID, change.useGil},
           {change.mItemId1, change.num1},
           {change.mItemId2, change.num2},
           {change.mItemId3, change.num3},
           {change.mItemId4, change.num4}}};
}

}  // namespace

// Plays one day and tells how the player stands after it. The clock moves before the first
// request, so that the server answers that one and the later ones for the new day.
Standing Traveller::Live(int32_t minutes) {
  server.Change([](LocalServer::State& state) {
    // Today's evening if it is still to come, else tomorrow's: from 10:00 the clock goes to 19:00
    // of the same day, from 19:00 sharp to 19:00 of the next.
    const DateTime evening = LocalServer::StartOf(LocalServer::Today(state)).Date() + std::chrono::hours(kEvening);
    SetClock(state, evening + std::chrono::hours(evening > LocalServer::ClockOf(state) ? 0 : 24));
  });
  ++m_Day;
  Ask<Home::HomeResponse>("home/getData", Home::HomeRequest{1});
  Prepare();
  Shop();
  m_NightsToday = 0;
  // The time is checked before a quest and not during it, so the last one may run over. With 10
  // minutes and battles of 200 seconds, 600 falls to 340, 80 and -180: three battles.
  for (int32_t left = minutes * 60; left > 0;) {
    const std::optional<StageRow> stage = Choose();
    if (!stage) break;
    // A stage without a battle takes only the time around it, and nothing is upgraded after it.
    if (stage->is_story_only) {
      Pass(*stage);
      left -= kAround;
      continue;
    }
    if (CanSkip(*stage)) {
      Skip(*stage);
    } else {
      // The second argument differs from battle to battle, as m_Battles goes on counting over the
      // days; skipped stages don't raise it.
      const Trials trial = Play(*stage, 600 + ++m_Battles);
      // Without this note Choose would give the same uncleared stage again at once. A lost battle
      // still costs its time.
      if (!trial.wins) m_LostOn[stage->id] = m_Day;
      left -= trial.seconds;
    }
    left -= kAround;
    // Counts skipped and lost nights too.
    if (QuestMapKind(stage->quest_kind) == QuestMapKind::Chara) ++m_NightsToday;
    // Prepare comes last, so that it starts from the new classes and arms before the next battle.
    ChangeClasses();
    EvolveArms();
    Prepare();
  }
  return Stand();
}

/// What is new before all, then some nights of who is nearest to the next star, then the guild's quests in turn: of
/// each the one that leaves most of what is lacking. Who has lost comes back some days later. Who repeats has the
/// story's last battle in place of nights and guild.
std::optional<StageRow> Traveller::Choose() {
  return Look([&](Owner owner) {
    // A copy, so that the erasing below leaves the master table whole.
    std::vector<StageRow> open = LocalServer::Master<StageRow>(owner.state);
    std::erase_if(open, [&](const StageRow& stage) {
      const auto lost = m_LostOn.find(stage.id);
      // Days to stay away after a defeat: a story stage lost on day 4 is back on day 5, another on
      // day 7.
      const int32_t pause = QuestMapKind(stage.quest_kind) == QuestMapKind::Story ? 1 : 3;
      return (lost != m_LostOn.end() && m_Day - lost->second < pause) || !IsPlayable(owner, stage);
    });
    const auto isNew = [&](const StageRow& it) { return IsRoad(it) && !IsCleared(owner.account, it.id); };
    // The first in the table's order, so that order decides between several roads.
    if (const auto next = std::ranges::find_if(open, isNew); next != open.end()) return std::optional(*next);

    const auto isLast = [](const StageRow& it) {
      return QuestMapKind(it.quest_kind) == QuestMapKind::Story && !it.is_story_only;
    };
    // Searched from the end, among the stages that are playable now.
    if (const auto last = std::find_if(open.rbegin(), open.rend(), isLast); m_Habits.repeats && last != open.rend()) {
      return std::optional(*last);
    }

    std::map<int64_t, int64_t> growing;  // stars and pieces of those who lack stars
    for (const Data::T_Unit* unit : Fighters(owner)) {
      // A unit's id is the character's id followed by one digit for the stars: 1000013 is
      // character 100001 with 3 stars.
      if (unit->m_unit_id % 10 == RixDef::Unit::kMaxRare) continue;
      const auto& chara = LocalServer::Master<Data::M_chara>(owner.state).At(unit->m_unit_id / 10);
      // Stars weigh 1000 pieces each: 3 stars with 40 pieces make 3040 and come before 2 stars
      // with 900, which make 2900.
      growing[chara.base_id] = unit->m_unit_id % 10 * 1000 + CountOf(owner.account, chara.m_item_id);
    }
    const std::set<int32_t> wishes = Wishes(owner);
    std::optional<StageRow> best;
    std::array<int64_t, 4> most{};
    for (const StageRow& stage : open) {
      const auto kind = QuestMapKind(stage.quest_kind);
      const bool isNight =
          kind == QuestMapKind::Chara && m_NightsToday < kNightsADay && growing.contains(stage.m_chara_id);
      if (!isNight && kind != QuestMapKind::Guerrilla) continue;
      Quest::StageInfo info;
      AddEnemiesAndDrops(owner.state, stage, info);
      const auto wished =
          std::ranges::count_if(info.stageDropItems, [&](const auto& drop) { return wishes.contains(drop.id); });
      // Compared from left to right, so a later value matters only when those before it are equal.
      // A night has at least its pieces in front and a guild quest 0. Among guild quests, an
      // episode cleared once today has 99 and gives way to one with 100; then the number of wished
      // drops decides, then the higher stage.
      const std::array<int64_t, 4> worth = {isNight ? growing[stage.m_chara_id] : 0,
                                            100 - LocalServer::ClearsToday(owner, stage.m_quest_episode_id), wished,
                                            stage.no};
      if (worth > most) most = worth, best = stage;
    }
    // Empty if nothing suits, which ends the day in Live.
    return best;
  });
}

/// What spheres and class changes of those who fight ask for, beyond what the player has.
std::set<int32_t> Traveller::Wishes(Owner owner) {
  // Summed over the whole party before it is compared with the stock: two spheres at 30 each are a
  // wish for someone who has 40, though either could be paid alone.
  std::map<int32_t, int32_t> price;
  const auto need = [&](int64_t item, int32_t num) { price[int32_t(item)] += num; };
  for (const Data::T_Unit* unit : Fighters(owner)) {
    const auto& chara = LocalServer::Master<Data::M_chara>(owner.state).At(unit->m_unit_id / 10);
    for (const auto& sphere : LocalServer::Master<Data::M_unit_board>(owner.state)) {
      const bool isOpen = std::ranges::count(unit->completed_board_nos, sphere.no) > 0;
      // Leaves out spheres of another board, those that need more stars than the unit has, and
      // those already open.
      if (sphere.boardType != chara.board_type || sphere.rare > unit->m_unit_id % 10 || isOpen) continue;
      for (const auto& cost : sphere.sphereRelaseItems) need(cost.id, cost.num);
    }
    for (const auto& change : LocalServer::Master<Data::M_unit_class_change>(owner.state)) {
      // Counts a class change even while its quest isn't cleared, so that its items are gathered
      // early; ChangeClasses does ask for the quest.
      if (change.beforeMCharaId != chara.id) continue;
      for (const auto& [item, num] : PriceOf(change)) need(item, num);
    }
  }
  std::set<int32_t> wishes;
  for (const auto& [item, num] : price) {
    if (CountOf(owner.account, item) < num) wishes.insert(item);
  }
  return wishes;
}

/// What is lacking, and a bell. All bells are rung.
void Traveller::Shop() {
  const auto isWished = [&](int32_t item) {
    // Worked out anew for each purchase, since the one before may have fulfilled the wish.
    return item == kBell || Look([&](Owner owner) { return Wishes(owner).contains(item); });
  };
  const auto sheet = Ask<Data::ExchangeSheetData>("exchange/get_sheet", Exchange::GetSheet::Request{kManaShop});
  for (const Data::ExchangeShopItemData& offer : sheet.exchange_shop_item_data_array) {
    const Data::MExchangeSheetItem& row = offer.m_exchange_sheet_item;
    if (row.m_exchange_sheet_id != sheet.m_exchange_sheet.id) continue;
    const auto before = std::ranges::find(sheet.t_exchange_sheet_item_array, row.id,
                                          &Data::TExchangeSheetItem::m_exchange_sheet_item_id);
    // What the limit still allows: 10 with 4 traded leaves 6. An offer without a record hasn't
    // been traded yet.
    int32_t left = row.limited_num - (before == sheet.t_exchange_sheet_item_array.end() ? 0 : before->trade_num);
    for (; left > 0 && isWished(row.m_item_id) && Count(kManaID) >= offer.price; --left) {
      Ask<Exchange::Trade::Response>("exchange/trade", Exchange::Trade::Request{kManaShop, row.id});
    }
  }
  while (Count(kBell) > 0) Ask<Gacha::Draw::Response>("gacha/draw", Gacha::Draw::Request{kRing});
}

/// What is worn, with the worst of what isn't.
void Traveller::EvolveArms() {
  // Finds one evolution at most, so several wait for later calls. It needs arms worn by a main
  // member of party 1, at level 10 for each star, and as many spares of the same stars as it has
  // stars: with 3 stars, level 30 and three spares.
  const auto next = Look([](Owner owner) {
    const auto& party = *LocalServer::FindParty(owner.account, RixDef::Party::Kind::Default, 1);
    for (const Data::T_Arms& worn : owner.account.arms) {
      if (worn.rare == RixDef::Unit::kMaxRare || worn.lv < 10 * worn.rare ||
          !party.GetMainUnitIdx(worn.equip_t_unit_id)) {
        continue;
      }
      Arms::EvolveRequest request{.evolve_t_arms_id = worn.id};
      for (const Data::T_Arms& other : owner.account.arms) {
        const bool isSpare = other.rare == worn.rare && !other.is_equipped && !other.is_lock;
        if (isSpare && std::ssize(request.material_t_arms_id) < worn.rare)
          request.material_t_arms_id.push_back(other.id);
      }
      // The price depends on the stars the arms began with as well as on those they have now.
      const int32_t kind =
          LocalServer::Master<Data::M_arms_equipment>(owner.state).At(worn.m_arms_equipment_id).base_rare;
      const auto& prices = LocalServer::Master<Data::M_arms_evolve_mana>(owner.state);
      const auto price =
          std::ranges::find_if(prices, [&](const auto& it) { return it.base_rare == kind && it.rare == worn.rare; });
      const bool isPaid = price != prices.end() && CountOf(owner.account, kManaID) >= price->need_evolve_mana;
      if (isPaid && std::ssize(request.material_t_arms_id) == worn.rare) return request;
    }
    // The empty id tells the caller that there is nothing to evolve.
    return Arms::EvolveRequest();
  });
  if (!next.evolve_t_arms_id.empty()) Send("arms/evolve", next);
}

// Each candidate is measured against the same stock, so two that need 100 of an item are both
// ready with 150, though only one can be paid. Hence only the first is sent, and the rest are
// looked at again after the next battle.
void Traveller::ChangeClasses() {
  const auto ready = Look([](Owner owner) {
    std::vector<std::string> ready;
    for (const Data::T_Unit* unit : Fighters(owner)) {
      for (const auto& change : LocalServer::Master<Data::M_unit_class_change>(owner.state)) {
        if (change.beforeMCharaId != unit->m_unit_id / 10 || !IsCleared(owner.account, change.mQuestStageId)) continue;
        const auto hasIt = [&](const auto& part) { return CountOf(owner.account, part.first) >= part.second; };
        if (std::ranges::all_of(PriceOf(change), hasIt)) ready.push_back(unit->id);
      }
    }
    return ready;
  });
  if (!ready.empty()) Send("unit/class_change", UnitDetail::UnitRequest{ready.front()});
}

// Sums over the fighters, not over all units the player owns; the stock and the story are the
// account's.
Standing Traveller::Stand() {
  return Look([&](Owner owner) {
    Standing now{.day = m_Day, .power = PowerOf(owner.state, owner.account)};
    const LocalServer::BattleUnits builder(owner.state);
    for (const Data::T_Unit* unit : Fighters(owner)) {
      now.stars += int32_t(unit->m_unit_id % 10);
      now.spheres += int32_t(unit->completed_board_nos.size());
      // The level is read from the unit as it is built for battle.
      now.levels += builder.Make(*unit)->lv;
      now.classes += unit->class_change_flg;
    }
    now.gil = CountOf(owner.account, kGilID), now.mana = CountOf(owner.account, kManaID);
    now.exp = CountOf(owner.account, kFreeExpID), now.gems = CountOf(owner.account, kDiaFreeID);
    for (const StageRow& stage : LocalServer::Master<StageRow>(owner.state)) {
      // Counts stages without a battle too.
      now.story += QuestMapKind(stage.quest_kind) == QuestMapKind::Story && IsCleared(owner.account, stage.id);
    }
    return now;
  });
}

}  // namespace Tessmoor::Rix
