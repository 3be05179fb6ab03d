/*
 * Puts items, arms and units into a player's account and takes them out again. Give and the
 * functions that take check the whole list first, so one that returns false has changed nothing.
 * AsReceived turns a character whom the player already has into pieces, both when room is counted
 * and when the unit is given. What doesn't fit goes out as a present through GiveOrSend. Along the
 * way `changes` collects the new state of touched rows, so one object can serve several calls in a
 * row.
 */
#include "localserver/Goods.h"

#include "base/Record.h"
#include "localserver/Master.h"
#include "localserver/Missions.h"
#include "localserver/QuestKinds.h"

template struct Tessmoor::Rix::Describes<LocalServer::Goods>;

namespace LocalServer {

namespace Item = RixDef::Item;

Goods Items(const State& state, int32_t id, int32_t num) { return {Master<Data::M_item>(state).At(id).type, id, num}; }

// An item without a row counts as 0, the same as one that is used up.
int32_t CountOf(const PlayerAccount& account, int32_t itemId) {
  const auto item = std::ranges::find(account.items, itemId, &Data::T_Item::m_item_id);
  return item == account.items.end() ? 0 : item->num;
}

template <class Row>
static Row* FindRow(std::vector<Row>& rows, const std::string& id) {
  const auto found = std::ranges::find(rows, id, &Row::id);
  return found == rows.end() ? nullptr : &*found;
}
Data::T_Unit* FindUnit(PlayerAccount& account, const std::string& id) { return FindRow(account.units, id); }
Data::T_Arms* FindArms(PlayerAccount& account, const std::string& id) { return FindRow(account.arms, id); }

// `num` is negative when something is taken. The limits are the caller's task: HasRoom for the
// upper one, Take for zero.
static void AddItems(PlayerAccount& account, int32_t id, int64_t num, Changes& changes) {
  const auto now = int32_t(CountOf(account, id) + num);
  // `changes` holds totals, not differences, and one row per item: from 30, taking 10 and giving 5
  // leaves a single row with 25.
  for (std::vector<Data::T_Item>* rows : {&account.items, &changes.items}) {
    const auto row = std::ranges::find(*rows, id, &Data::T_Item::m_item_id);
    (row == rows->end() ? rows->emplace_back() : *row) = {id, now};
  }
}

static std::string NewRowId(PlayerAccount& account) {
  // The counter goes up with each row and isn't lowered when one is removed, so an id isn't used
  // twice. The third row of member 12 is "12g3".
  return std::to_string(account.member.id) + "g" + std::to_string(++account.rowsGiven);
}

int32_t PiecesBetween(const State& state, int64_t mCharaId, int32_t from, int32_t to) {
  const int32_t type = Master<Data::M_chara>(state).At(mCharaId).evo_type;
  int32_t pieces = 0;
  for (const auto& step : Master<Data::M_unit_evolution>(state)) {
    // `from` counts and `to` doesn't: from 3 to 5 adds the steps that start at 3 and at 4. If `to`
    // isn't above `from`, the sum is 0.
    if (step.evoType == type && step.rare >= from && step.rare < to) pieces += step.usePiece;
  }
  return pieces;
}

// Works out what a gift turns into without giving it, so it can be asked beforehand, as Summon and
// HasRoom do.
Goods AsReceived(Owner owner, const Goods& goods) {
  static constexpr int32_t kLeastPieces[] = {0, 1, 5, 10, 30, 60};  // by the rarity in which somebody comes again
  if (goods.type != Item::kTypeChara) return goods;
  const Data::M_unit& unit = Master<Data::M_unit>(owner.state).At(goods.id);
  const Data::M_chara& chara = Master<Data::M_chara>(owner.state).At(unit.mCharaId);
  const int32_t stars = StarsOf(owner, chara.base_id);
  if (stars == 0) return goods;
  // Somebody held with three stars who comes with five brings the pieces for steps 3 and 4, but at
  // least 60. Held with five and coming with four, there is no step between, and the least number,
  // 30, applies.
  const int32_t pieces = std::max(kLeastPieces[unit.rare], PiecesBetween(owner.state, chara.id, stars, unit.rare));
  return {Item::kTypeSoul, chara.m_item_id, pieces * goods.num};
}

static void GiveUnit(Owner owner, int32_t id, Changes& changes) {
  // Asked again for each copy, because the one before may just have made the character an owned
  // one.
  const Goods received = AsReceived(owner, {Item::kTypeChara, id, 1});
  if (received.type != Item::kTypeChara) return AddItems(owner.account, received.id, received.num, changes);
  changes.units.push_back({.id = NewRowId(owner.account), .m_unit_id = id, .created = int32_t(owner.state.Now())});
  // The account gets a copy of the same row, so both have the same id.
  owner.account.units.push_back(changes.units.back());
  Tell(owner, Deed::GainUnit);
}

static void GiveArms(Owner owner, int32_t id, Changes& changes) {
  const auto& kind = Master<Data::M_arms_equipment>(owner.state).At(id);
  changes.arms.push_back({.id = NewRowId(owner.account),
                          .t_member_id = owner.account.member.id,
                          .m_arms_equipment_id = id,
                          .equipment_type = kind.equipment_type,
                          .rare = kind.base_rare,
                          .lv = 1,
                          .created = owner.state.Now()});
  owner.account.arms.push_back(changes.arms.back());
  Tell(owner, Deed::GainArms);
}

static bool HasRoom(Owner owner, const std::vector<Goods>& goods) {
  int64_t arms = 0;
  // Summed by id, so that two entries of the same item are measured together against the limit.
  // The wide type keeps the sums from overflowing.
  std::map<int32_t, int64_t> items;
  for (const Goods& one : goods) {
    // Counts a character that is already there as pieces, which need room as items do. New
    // characters need none.
    const auto [type, id, num] = AsReceived(owner, one);
    if (num < 0) throw std::invalid_argument("less than nothing can't be given");
    if (type == Item::kTypeArms) {
      Master<Data::M_arms_equipment>(owner.state).At(id);
      arms += num;
    } else if (type != Item::kTypeChara) {
      items[id] += num;
    }
  }
  const auto fits = [&](const auto& it) {
    // An amount of 0 fits even where the limit is already reached.
    return it.second == 0 || CountOf(owner.account, it.first) + it.second <= Item::kMaxNum;
  };
  // Likewise, a full store of arms doesn't stop a gift without arms.
  return (arms == 0 || std::ssize(owner.account.arms) + arms <= owner.account.armsCapacity.Capacity) &&
         std::ranges::all_of(items, fits);
}

bool Give(Owner owner, const std::vector<Goods>& goods, Changes& changes) {
  if (!HasRoom(owner, goods)) return false;
  for (const auto& [type, id, num] : goods) {
    if (type == Item::kTypeChara || type == Item::kTypeArms) {
      // Units and arms are rows of their own, so a number of 3 makes three calls, each with a new
      // id.
      for (int i = 0; i < num; ++i) (type == Item::kTypeChara ? GiveUnit : GiveArms)(owner, id, changes);
    } else {
      AddItems(owner.account, id, num, changes);
    }
  }
  return true;
}

bool GiveOrSend(Owner owner, const std::vector<Goods>& goods, const std::string& message, Changes& changes) {
  bool hasRoom = true;
  for (const Goods& one : goods) {
    // Each entry is tried alone, so one without room doesn't hold back the others. It isn't split,
    // though: the whole entry is sent.
    if (Give(owner, {one}, changes)) continue;
    SendPresent(owner, one, message);
    hasRoom = false;
  }
  return hasRoom;
}

bool Take(Owner owner, const std::vector<Goods>& price, Changes& changes) {
  std::map<int32_t, int64_t> sums;
  for (const Goods& part : price) {
    // Adding up a negative part would make the price smaller, or even give something.
    if (part.num < 0) return false;
    if (part.num > 0) sums[part.id] += part.num;
  }
  // Free gems go first and paid ones fill the gap: a price of 300 with 200 free gems becomes 200
  // free and 100 paid. Paid gems that the price names itself are added to that.
  if (const auto gems = sums.find(Item::kDiaFreeID); gems != sums.end()) {
    const int64_t lacking = gems->second - CountOf(owner.account, Item::kDiaFreeID);
    if (lacking > 0) {
      gems->second -= lacking;
      // This may insert into the map, which leaves the iterator `gems` valid.
      sums[Item::kDiaPayID] += lacking;
    }
  }
  // All parts are checked before the first is taken, or a price with two items could be half paid.
  for (const auto& [id, num] : sums) {
    if (CountOf(owner.account, id) < num) return false;
  }
  for (const auto& [id, num] : sums) AddItems(owner.account, id, -num, changes);
  return true;
}

bool TakeArms(Owner owner, const std::vector<std::string>& ids) {
  for (const std::string& id : ids) {
    const Data::T_Arms* arms = FindArms(owner.account, id);
    // An id that is named twice refuses the whole request, since one piece would otherwise count
    // as two for the caller.
    if (!arms || arms->is_lock || arms->is_equipped || std::ranges::count(ids, id) > 1) return false;
  }
  std::erase_if(owner.account.arms, [&](const Data::T_Arms& arms) { return std::ranges::count(ids, arms.id) > 0; });
  return true;
}

// In use means in a party or in a pair that is lent to others, in either place of it.
static bool IsInUse(const PlayerAccount& account, const std::string& id) {
  const auto hasIt = [&](const Data::TParty& party) { return party.GetMainUnitIdx(id) || party.GetSubUnitIdx(id); };
  const auto lendsIt = [&](const Data::TSupporter& pair) { return pair.main_unit_id == id || pair.sub_unit_id == id; };
  return std::ranges::any_of(account.parties, hasIt) || std::ranges::any_of(account.supporters, lendsIt);
}

bool TakeUnits(Owner owner, const std::vector<std::string>& ids, Changes& changes) {
  PlayerAccount& account = owner.account;
  for (const std::string& id : ids) {
    if (!FindUnit(account, id) || IsInUse(account, id) || std::ranges::count(ids, id) > 1) return false;
  }
  // Arms outlive the unit that carried them. They are released here, or they would stay equipped
  // by a unit that is gone, and TakeArms would refuse them.
  for (Data::T_Arms& arms : account.arms) {
    if (!std::ranges::count(ids, arms.equip_t_unit_id)) continue;
    arms.is_equipped = false;
    arms.equip_m_chara_id = 0;
    arms.equip_t_unit_id.clear();
    // An earlier state of the same arms is dropped, so `changes` tells the latest one alone.
    std::erase_if(changes.arms, [&](const Data::T_Arms& told) { return told.id == arms.id; });
    changes.arms.push_back(arms);
  }
  std::erase_if(account.units, [&](const Data::T_Unit& unit) { return std::ranges::count(ids, unit.id) > 0; });
  return true;
}

}  // namespace LocalServer
