// The starting points that all features know. Each adds its own share in its own file.
#include "localserver/BattleUnits.h"
#include "localserver/Goods.h"
#include "localserver/Master.h"
#include "localserver/Progress.h"
#include "localserver/Server.h"
#include "localserver/Story.h"

namespace LocalServer {

namespace Item = RixDef::Item;

// Builds one list from the master tables and hands it over in a single `GiveOrSend` call. Nothing
// reads `changes` afterwards, since no answer is being made here.
static void GivePlenty(Owner owner) {
  std::vector<Goods> goods;
  for (const Data::M_item& item : Master<Data::M_item>(owner.state)) {
    if (item.type == Item::kTypeGroup) continue;  // packs are opened when they are given
    const bool isMoney = item.id == Item::kGilID || item.id == Item::kManaID || item.id == Item::kFreeExpID;
    const bool isPrice = RixDef::ItemFunc::IsDiaID(item.id) || item.id == Item::kKizunaID ||
                         item.id == Item::kClanPointID || item.id == Item::kRareMedalID;
    // The money test comes first, then the price test: Gil gets 9000000, a clan point item 50000
    // and whatever is left 500.
    goods.push_back({item.type, item.id, isMoney ? 9000000 : isPrice ? 50000 : 500});
  }
  for (const auto& arms : Master<Data::M_arms_equipment>(owner.state)) goods.push_back({Item::kTypeArms, arms.id, 1});
  Changes changes;
  GiveOrSend(owner, goods, "旅の支度です", changes);
}

/// Strong parties that can still grow, one unit at the top and one that is ready to evolve and to change its class.
/// Half of the characters are left to be summoned.
static void RaiseUnits(Owner owner) {
  const BattleUnits builder(owner.state);
  std::vector<Data::T_Unit>& units = owner.account.units;
  // Every unit gets the experience of level 24 first, so that the two below can then be raised
  // above it.
  for (Data::T_Unit& unit : units) unit.exp = builder.ExpOf(unit.m_unit_id, 24);
  // The last digit of a unit's id is its rarity, so adding the difference changes only that digit:
  // with a highest rarity of 5, an id ending in 3 would gain 2. This has to come before the loop,
  // which asks for the top level of the new id. `at` throws when the account has fewer than two
  // units.
  units.at(0).m_unit_id += RixDef::Unit::kMaxRare - units[0].m_unit_id % 10;
  for (Data::T_Unit* unit : {&units.at(0), &units.at(1)}) {
    unit->exp = builder.ExpOf(unit->m_unit_id, builder.Make(*unit)->GetMaxLv());
  }
  // The second unit is the one made ready: each character stage of its `mCharaId` is set as
  // cleared.
  const int64_t ready = Master<Data::M_unit>(owner.state).At(units[1].m_unit_id).mCharaId;
  for (const StageRow& stage : Master<StageRow>(owner.state)) {
    if (stage.quest_kind == RixDef::Quest::kKindChara && stage.m_chara_id == ready) SetCleared(owner.account, stage.id);
  }
}

static void BecomeVeteran(Owner owner) {
  Data::Player& player = owner.account.player;
  // Each pass pays the current need into the total before the need grows by 20. From level 1 with
  // a need of 100, the first pass adds 100 and leaves level 2 with a need of 120. A player already
  // at 60 or above stays as they are.
  for (; player.lv < 60; ++player.lv) {
    player.total_exp += player.lv_need_exp;
    player.lv_need_exp += 20;
  }
  player.user_name = "リクス";
  owner.account.member.first_flow_progress = int32_t(RixDef::FirstFlow::Step::Finish);
  GivePlenty(owner);
  RaiseUnits(owner);
}

// With `kFirstWalk` marked as read, `GetReached` no longer names it as the story to show.
static void BeginAfterFirstRun(Owner owner, const std::string& file) {
  GiveStart(owner.state, owner.account, file);
  SetRead(owner.account, kFirstWalk);
}

// Takes back the marks of `BeginAfterFirstRun` and the name, but leaves units and goods alone. All
// read stories go, so `kFirstWalk` is due again.
static void ForgetFirstRun(Owner owner) {
  ForgetStories(owner.account);
  owner.account.player.user_name.clear();
  owner.account.member.first_flow_progress = int32_t(RixDef::FirstFlow::Step::None);
}

// Where a start names another one in its third argument, that one is added above it. The names are
// also keys for other features: `AddStoryQuest` adds its share to "veteran".
void AddStarts(Server& server) {
  server.AddStart("new", "a player of level 1 who has the first run behind them", "",
                  [](Owner owner) { BeginAfterFirstRun(owner, "player/start.json"); });
  server.AddStart("opening", "before the first run's scenes", "new", ForgetFirstRun);
  server.AddStart("company", "the same with a full party, ten friends and something to spend", "new",
                  [](Owner owner) { BeginAfterFirstRun(owner, "player/company.json"); });
  server.AddStart("veteran", "everything open, plenty to spend, help slides and first visits behind them", "company",
                  BecomeVeteran);
}

}  // namespace LocalServer
