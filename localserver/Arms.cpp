// The player's arms: wearing, locking, selling, raising, and the room for them. At weekends raising costs less.
#include "localserver/Arms.h"

#include "base/Record.h"
#include "core/records/UnitRecords.h"
#include "core/units/Discount.h"
#include "localserver/Clock.h"
#include "localserver/Goods.h"
#include "localserver/Master.h"
#include "localserver/Missions.h"
#include "localserver/Server.h"
#include "unit/UnitBoxRecords.h"
#include "unit/arms/ArmsRecords.h"

namespace LocalServer {

namespace Item = RixDef::Item;
using Data::T_Arms;

// Sends back just the rows that a request has changed, sorted into the tables they belong to. What
// is not put into the changes does not reach the client through this answer.
static Answer Changed(const Changes& changes) {
  Data::CommonData rows;
  rows.tItem = changes.items;
  rows.tUnit = changes.units;
  rows.tArms = changes.arms;
  return Answer::Of(rows);
}

// Throws the refusal instead of returning it, so callers can go on with a plain reference. It
// refers to the account's own row: writing to it changes what the player has.
static T_Arms& NeedArms(Call& call, const std::string& id) {
  if (T_Arms* arms = FindArms(*call.account, id)) return *arms;
  throw Answer::Refuse("その装備は所持していません");
}

// Returns the first row that fits, for tables that are searched by something other than their id.
// A missing row is an error in the data, not in the request, hence an exception and no refusal.
// The null pointer only tells TableOf the type of the row.
template <class Row, class Fits>
static const Row& RowWhere(const State& state, Fits fits) {
  const auto& table = Master<Row>(state);
  const auto row = std::ranges::find_if(table, fits);
  if (row == table.end())
    throw std::out_of_range(std::string(TableOf(static_cast<const Row*>(nullptr))) + " lacks a row");
  return *row;
}

// --- wearing and locking ---

static std::string& SlotOf(Data::T_Unit& unit, int32_t type) {
  // Checked here because the type comes straight from the request. The result is a reference, so
  // callers can both read the slot and put something else into it.
  if (type < 1 || type > 3) throw Answer::Http(400);
  return type == 1 ? unit.t_arms_id_1 : type == 2 ? unit.t_arms_id_2 : unit.t_arms_id_3;
}

// The three fields belong together and are changed in one place. An empty unit id means that
// nobody wears the arms, and it goes with character 0.
static void SetWearer(T_Arms& arms, const std::string& unitId, int64_t charaId) {
  arms.is_equipped = !unitId.empty();
  arms.equip_t_unit_id = unitId;
  arms.equip_m_chara_id = charaId;
}

static Answer Equip(Call& call) {
  const auto asked = call.Need<Arms::EquipRequest>();
  Data::T_Unit* unit = FindUnit(*call.account, asked.t_unit_id);
  if (!unit) return Answer::Refuse("そのユニットは所持していません");
  Changes changes;
  const std::string oldId = std::exchange(SlotOf(*unit, asked.equipment_type), asked.t_arms_id);
  // Asking again for the arms already worn must not take them off. With an empty id in the
  // request, this is the only step that concerns arms: the slot is emptied and its old arms are
  // free.
  if (T_Arms* old = FindArms(*call.account, oldId); old && oldId != asked.t_arms_id) {
    SetWearer(*old, "", 0);
    changes.arms.push_back(*old);
  }
  if (!asked.t_arms_id.empty()) {
    T_Arms& arms = NeedArms(call, asked.t_arms_id);
    // The role belongs to the character, not to the unit, so the way leads from the player's row
    // to M_unit and from there to M_chara.
    const auto& chara =
        Master<Data::M_chara>(call.state).At(Master<Data::M_unit>(call.state).At(unit->m_unit_id).mCharaId);
    const auto& kind = Master<Data::M_arms_equipment>(call.state).At(arms.m_arms_equipment_id);
    if (kind.equipment_type != asked.equipment_type || !std::ranges::count(kind.unit_type, chara.role)) {
      return Answer::Refuse("このユニットには装備できません");
    }
    // Arms can be in one slot only, so another wearer loses them first. Its slot has the type
    // asked for, since the kind of the arms was just checked against it.
    if (Data::T_Unit* other = FindUnit(*call.account, arms.equip_t_unit_id); other && other != unit) {
      SlotOf(*other, asked.equipment_type).clear();
      changes.units.push_back(*other);
    }
    SetWearer(arms, unit->id, chara.id);
    changes.arms.push_back(arms);
  }
  changes.units.push_back(*unit);
  return Changed(changes);
}

static Answer Lock(Call& call) {
  T_Arms& arms = NeedArms(call, call.Need<Arms::LockRequest>().t_arms_id);
  // The request names no wanted state, it just flips the lock. Sent twice, it leaves the arms as
  // they were.
  arms.is_lock = !arms.is_lock;
  return Changed({.arms = {arms}});
}

// --- selling and room ---

static Answer Sell(Call& call) {
  const auto sale = call.Need<Arms::Sale>();
  const auto& ids = sale.t_arms_id_array;
  if (ids.empty() || std::ssize(ids) > Arms::Sale::kMaxCount) return Answer::Http(400);
  int32_t gain = 0;
  // The price is added up first, while the arms can still be looked up in the account. It depends
  // on rarity and level, not on the kind of arms.
  for (const std::string& id : ids) {
    const T_Arms& arms = NeedArms(call, id);
    gain += RowWhere<Data::M_arms_sell>(call.state, [&](auto& row) {
              return row.rare == arms.rare && row.lv == arms.lv;
            }).gain_mana;
  }
  if (!TakeArms(call, ids)) return Answer::Refuse("売却できない装備が含まれています");
  Changes changes;
  GiveOrSend(call, {Items(call.state, Item::kManaID, gain)}, "装備の売却", changes);
  return Answer::Of(Arms::SaleAnswer{ids, changes.items});
}

static Answer ExtendCapacity(Call& call) {
  Data::ArmsCapacity& box = call.account->armsCapacity;
  if (box.Capacity >= box.MaxCapacity) return Answer::Refuse("これ以上は拡張できません");
  Changes changes;
  if (!Take(call, {Items(call.state, Item::kDiaFreeID, box.ExtensionCost)}, changes))
    return Answer::Refuse("神煌石が足りません");
  // The last extension may be smaller than the others but costs the same: 95 places and 10 more
  // with a maximum of 100 give 100.
  box.Capacity = std::min(box.Capacity + box.ExtensionCapacityNum, box.MaxCapacity);
  return Changed(changes);
}

// --- raising ---

static std::optional<Campaign::ArmsCampaignData> RunningCampaign(const State& state) {
  // A campaign runs on the last two days of a week as WeekOf counts them: if the day after
  // tomorrow is still in this week, there is none. The number of the week serves as the campaign's
  // id, so both days share it.
  const int32_t today = Today(state), week = WeekOf(today);
  if (WeekOf(today + 2) == week) return std::nullopt;
  // Both days name the same end. On the first, tomorrow is still in the week and the end is two
  // days off; on the second it is one day off.
  const DateTime end = StartOf(today + (WeekOf(today + 1) == week ? 2 : 1));
  return Campaign::ArmsCampaignData{week, 0.8f, end.Format("M/d 04:59")};
}

bool HasArmsCampaign(const State& state) { return RunningCampaign(state).has_value(); }

/// The player pays what the client has shown: in full when it knew of no campaign.
static float RateOf(const State& state, int32_t campaignId) {
  if (campaignId == 0) return 1;
  const auto campaign = RunningCampaign(state);
  // The ids must match too, so a client that still shows an earlier week's campaign is refused and
  // not charged at a price it hasn't seen.
  if (!campaign || campaign->m_campaign_arms_id != campaignId) throw Answer::Refuse("キャンペーンは終了しました");
  return campaign->discount_price_rate;
}

/// Enough of them for the rules of levels and rarities.
static Data::ArmsData RulesOf(const T_Arms& arms) {
  return {.equipment_type = arms.equipment_type, .rare = arms.rare, .lv = arms.lv};
}

// The last step of both ways of raising. The arms are copied into the changes right here, so the
// caller must have raised the level or rarity before. The deed counts for missions only once the
// mana is paid.
static Answer PayForGrowth(Call& call, const T_Arms& arms, int32_t mana) {
  Changes changes{.arms = {arms}};
  if (!Take(call, {Items(call.state, Item::kManaID, mana)}, changes)) return Answer::Refuse("マナが足りません");
  Tell(call, Deed::RaiseArms);
  return Changed(changes);
}

static Answer LvUp(Call& call) {
  const auto asked = call.Need<Arms::LvUpRequest>();
  if (!std::ranges::count(std::array{1, 3, 5, 10}, asked.count)) return Answer::Http(400);
  T_Arms& arms = NeedArms(call, asked.t_arms_id);
  if (RulesOf(arms).IsLvMax()) return Answer::Refuse("これ以上は強化できません");
  // Asked for before the loop, since it throws when the campaign is over, and no level may have
  // changed by then.
  const float rate = RateOf(call.state, asked.m_campaign_arms_id);
  int32_t cost = 0;
  // Stops early at the highest level: asked for 10 with two levels left, it raises and charges
  // two. The price is found by the current level, so it has to be read before the level goes up.
  for (int step = 0; step < asked.count && !RulesOf(arms).IsLvMax(); ++step, ++arms.lv) {
    const auto& level = RowWhere<Data::M_arms_parameter>(call.state, [&](auto& row) {
      return row.m_arms_equipment_id == arms.m_arms_equipment_id && row.rare == arms.rare && row.lv == arms.lv;
    });
    // The discount is taken from each level's price and not from the sum. In whole mana the two
    // can differ by rounding.
    cost += Data::Discounted(level.need_lvup_mana, rate);
  }
  return PayForGrowth(call, arms, cost);
}

static Answer EvolveArms(Call& call) {
  const auto asked = call.Need<Arms::EvolveRequest>();
  // A copy, because it must outlast the taking of the materials, and because the price goes by the
  // rarity before the rise.
  const T_Arms before = NeedArms(call, asked.evolve_t_arms_id);
  const Data::ArmsData rules = RulesOf(before);
  if (rules.IsEvolveArms() || rules.IsRareMax() || !rules.IsLvMax()) return Answer::Refuse("この装備は進化できません");
  const auto& materials = asked.material_t_arms_id;
  // The arms can't be their own material, and materials must have the same rarity. An id that the
  // player doesn't own ends the request inside NeedArms.
  const auto fits = [&](const std::string& id) { return id != before.id && NeedArms(call, id).rare == before.rare; };
  // As many materials as the rarity says: arms of rarity 3 need three. TakeArms stands last
  // because it changes the account, and the checks before it keep it from running on a wrong list.
  if (std::ssize(materials) != before.rare || !std::ranges::all_of(materials, fits) || !TakeArms(call, materials)) {
    return Answer::Refuse("進化の素材が正しくありません");
  }
  const int32_t baseRare = Master<Data::M_arms_equipment>(call.state).At(before.m_arms_equipment_id).base_rare;
  const auto& price = RowWhere<Data::M_arms_evolve_mana>(
      call.state, [&](auto& row) { return row.base_rare == baseRare && row.rare == before.rare; });
  // Looked up again: taking the materials may have moved the rows of the account, so a reference
  // from before can't be relied on.
  T_Arms& arms = NeedArms(call, before.id);
  ++arms.rare;
  return PayForGrowth(call, arms,
                      Data::Discounted(price.need_evolve_mana, RateOf(call.state, asked.m_campaign_arms_id)));
}

void AddArms(Server& server) {
  // Tells the client of the running campaign. Its id is what LvUp and EvolveArms expect back with
  // a request at the lower price.
  server.Add("unit/get_data", Access::Player,
             [](Call& call) { return Answer::Of(Unit::UnitBoxResponse{RunningCampaign(call.state)}); });
  server.Add("arms/equip", Access::Player, Equip);
  server.Add("arms/lock", Access::Player, Lock);
  server.Add("arms/sell", Access::Player, Sell);
  server.Add("arms/extension_capacity", Access::Player, ExtendCapacity);
  server.Add("arms/lvup", Access::Player, LvUp);
  server.Add("arms/evolve", Access::Player, EvolveArms);
}

}  // namespace LocalServer
