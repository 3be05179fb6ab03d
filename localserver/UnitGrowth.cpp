// Raising a unit: levels, evolution, class change and spheres. It takes what the client shows as the price, and no
// more. The client leaves the stage of a class change to the server, so its refusal says what to do.

#include "localserver/UnitGrowth.h"

#include "core/definitions/RixDef.h"
#include "localserver/BattleUnits.h"
#include "localserver/Goods.h"
#include "localserver/Master.h"
#include "localserver/Missions.h"
#include "localserver/Progress.h"
#include "localserver/Server.h"
#include "unitdetail/UnitGrowthRecords.h"

namespace LocalServer {
namespace {

using namespace UnitDetail;
using RixDef::Item::kGilID;

/// One of the player's units with its master rows.
struct OwnUnit {
  OwnUnit(Call& asking, const std::string& id)
      : call(asking),
        row(Owned(call, id)),
        base(Master<Data::M_unit>(call.state).At(row.m_unit_id)),
        chara(Master<Data::M_chara>(call.state).At(base.mCharaId)) {}

  // Returns a reference into the account, so what the calls below write to row changes the
  // player's own unit. An unknown id ends the request here, before the master rows are looked up.
  static Data::T_Unit& Owned(Call& call, const std::string& id) {
    Data::T_Unit* found = FindUnit(*call.account, id);
    if (!found) throw Answer::Refuse("ユニットを所持していません");
    return *found;
  }

  // The answer carries the row as it stands now, so a caller changes the unit first and pays last.
  // The deed is told only when the price was taken.
  Answer Pay(const std::vector<Data::UseItem>& items) const {
    std::vector<Goods> price;
    for (const Data::UseItem& item : items) {
      // An id of 0 marks a slot without an item, so a class change that needs fewer than four
      // materials is not charged for the rest.
      if (item.id > 0) price.push_back(Items(call.state, item.id, item.num));
    }
    Changes changes;
    if (!Take(call, price, changes)) return Answer::Refuse("必要なアイテムが不足しています");
    Tell(call, Deed::RaiseUnit);
    return Answer::Of(GrowthResponse{row, changes.items});
  }

  // The order of these fields matters: members are initialised as they are declared, and row needs
  // call, base needs row, and chara needs base. The references are bound once, so base and chara
  // still show the unit as it was after row.m_unit_id has changed.
  Call& call;
  Data::T_Unit& row;
  const Data::M_unit& base;
  const Data::M_chara& chara;
};

// Takes the first row that fits. A missing row is an expected case, such as a unit with no further
// rarity, and ends the request with the caller's own message.
template <class Row, class Fits>
const Row& NeedRow(const Call& call, const char* refusal, Fits fits) {
  const Table<Row>& table = Master<Row>(call.state);
  const auto found = std::ranges::find_if(table, fits);
  if (found == table.end()) throw Answer::Refuse(refusal);
  return *found;
}

int64_t NeedUnitId(const Call& call, const char* refusal, int64_t mCharaId, int32_t rare) {
  return NeedRow<Data::M_unit>(call, refusal,
                               [&](const auto& it) { return it.mCharaId == mCharaId && it.rare == rare; })
      .id;
}

Answer Grow(Call& call) {
  const auto asked = call.Need<InjectionExpRequest>();
  const OwnUnit unit(call, asked.t_unit_id);
  const BattleUnits units(call.state);
  // What is left up to the unit's highest level. If that level needs 1000 and the unit has 900,
  // the room is 100: 100 points are accepted and 101 refused. Each point costs one kFreeExpID
  // item.
  const int32_t room = units.ExpOf(unit.row.m_unit_id, units.Make(unit.row)->GetMaxLv()) - unit.row.exp;
  if (asked.injection_exp < 1) return Answer::Http(400);
  if (asked.injection_exp > room) return Answer::Refuse("これ以上レベルを上げられません");
  unit.row.exp += asked.injection_exp;
  return unit.Pay({{RixDef::Item::kFreeExpID, asked.injection_exp}});
}

// The cost row is that of the present rarity, and the new unit is the same character one rarity
// higher: a unit of rarity 3 pays the row for 3 and becomes 4. A missing cost row and a missing
// next unit give the same refusal.
Answer EvolveUnit(Call& call) {
  constexpr char kRefusal[] = "これ以上進化できません";
  const OwnUnit unit(call, call.Need<UnitRequest>().t_unit_id);
  const auto& cost = NeedRow<Data::M_unit_evolution>(
      call, kRefusal, [&](const auto& it) { return it.evoType == unit.chara.evo_type && it.rare == unit.base.rare; });
  unit.row.m_unit_id = NeedUnitId(call, kRefusal, unit.chara.id, unit.base.rare + 1);
  return unit.Pay({{kGilID, cost.useGil}, {unit.chara.m_item_id, cost.usePiece}});
}

Answer ChangeClass(Call& call) {
  constexpr char kRefusal[] = "クラスチェンジできません";
  const OwnUnit unit(call, call.Need<UnitRequest>().t_unit_id);
  const auto& change = NeedRow<Data::M_unit_class_change>(
      call, kRefusal, [&](const auto& it) { return it.beforeMCharaId == unit.chara.id; });
  // Find may give null: a class change whose stage is not in the master has no quest to clear
  // first.
  const StageRow* stage = Master<StageRow>(call.state).Find(change.mQuestStageId);
  if (stage && !IsCleared(*call.account, stage->id)) {
    return Answer::Refuse(Fill("先にキャラクタークエスト\n「{0}」\nをクリアしてください", stage->title));
  }
  unit.row.m_unit_id = NeedUnitId(call, kRefusal, change.afterMCharaId, unit.base.rare);
  unit.row.class_change_flg = true;
  // Arms note their wearer twice, as unit and as character. The unit's id stays the same but its
  // character changes, so the second note has to follow.
  for (Data::T_Arms& arms : call.account->arms) {
    if (arms.equip_t_unit_id == unit.row.id) arms.equip_m_chara_id = change.afterMCharaId;
  }
  return unit.Pay({{kGilID, change.useGil},
                   {change.mItemId1, change.num1},
                   {change.mItemId2, change.num2},
                   {change.mItemId3, change.num3},
                   {change.mItemId4, change.num4}});
}

/// Each sphere only after the one that leads to it.
Answer OpenSpheres(Call& call, bool withGems) {
  const auto asked = call.Need<ReleaseRequest>();
  const OwnUnit unit(call, asked.t_unit_id);
  if (asked.ids.empty()) return Answer::Http(400);
  const auto& board = Master<Data::M_unit_board>(call.state);
  // The request and nextId name spheres by id, while the unit keeps their no, so a sphere's row is
  // needed to tell whether it is open.
  const auto isOpen = [&](const Data::M_unit_board& it) {
    return std::ranges::count(unit.row.completed_board_nos, it.no) > 0;
  };
  std::vector<Data::UseItem> price;
  // Each sphere is marked open before the next id is checked, so one request can open a chain if
  // it is in order: with A leading to B, {A, B} passes and {B, A} is refused. An id given twice is
  // refused as already open.
  for (int32_t id : asked.ids) {
    const Data::M_unit_board* sphere = board.Find(id);
    // The sphere that leads here is the one whose nextId is this id. The first of a chain has
    // none, and needs nothing before it.
    const auto before = std::ranges::find(board, id, &Data::M_unit_board::nextId);
    if (!sphere || sphere->boardType != unit.chara.board_type || sphere->rare > unit.base.rare || isOpen(*sphere) ||
        (before != board.end() && !isOpen(*before))) {
      return Answer::Refuse("このスフィアは強化できません");
    }
    unit.row.completed_board_nos.push_back(sphere->no);
    if (withGems) {
      price.push_back({RixDef::Item::kDiaFreeID, sphere->diaOpen});
    } else {
      price.push_back({kGilID, sphere->useGil});
      for (const auto& item : sphere->sphereRelaseItems) price.push_back({item.id, item.num});
    }
  }
  return unit.Pay(price);
}

}  // namespace

// Uses the same match of evolution type and rarity as EvolveUnit and the same two costs, so a
// change to one belongs in the other as well. One unit that qualifies is enough.
bool CanEvolveUnit(Owner owner) {
  return std::ranges::any_of(owner.account.units, [&](const Data::T_Unit& unit) {
    const Data::M_unit& base = Master<Data::M_unit>(owner.state).At(unit.m_unit_id);
    const Data::M_chara& chara = Master<Data::M_chara>(owner.state).At(base.mCharaId);
    return std::ranges::any_of(Master<Data::M_unit_evolution>(owner.state), [&](const auto& cost) {
      return cost.evoType == chara.evo_type && cost.rare == base.rare &&
             CountOf(owner.account, chara.m_item_id) >= cost.usePiece && CountOf(owner.account, kGilID) >= cost.useGil;
    });
  });
}

void AddUnitGrowth(Server& server) {
  server.Add("unit/grow", Access::Player, Grow);
  server.Add("unit/evolve", Access::Player, EvolveUnit);
  server.Add("unit/class_change", Access::Player, ChangeClass);
  server.Add("unit/release", Access::Player, [](Call& call) { return OpenSpheres(call, false); });
  server.Add("unit/dia_open", Access::Player, [](Call& call) { return OpenSpheres(call, true); });
}

}  // namespace LocalServer
