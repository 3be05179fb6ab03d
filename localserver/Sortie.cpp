// Setting out, and what a victory or a skip brings.
#include "base/Record.h"

#include "battle/flow/BattleRecords.h"
#include "localserver/BattleUnits.h"
#include "localserver/Clans.h"
#include "localserver/Master.h"
#include "localserver/Players.h"
#include "localserver/QuestKinds.h"
#include "localserver/Server.h"
#include "localserver/Sortie.h"
#include "localserver/War.h"
#include "quest/sortie/SupportRecords.h"

namespace LocalServer {

// Carries a battle from setting out to its payment, with this record in the player's account as
// the thread between requests. `SetOut` checks the request, writes `last` and empties `ended`;
// `TakeResult` gets the battle back through `NeedRunning`, judges a victory and pays it. The
// result is then stored in `ended`, which both marks the battle as over and answers a result that
// is sent again. `Skip` runs through `SetOut` and `Pay` within one request. Until a result is
// stored, the tickets of `last` count as not used, and the next `SetOut` gives them back.
struct Sorties {
  static constexpr char kKeptAs[] = "sorties";
  int32_t begun = 0;
  Sortie last;
  Battle::ResultTmpResponse ended;  // of the last one

  bool HasEnded() const { return ended.battle_result_data || ended.war_result_data; }
};
// Kept in the state and not in an account, so it holds for all players at once.
struct SortieRules {
  static constexpr char kKeptAs[] = "sortie rules";
  bool isAllOpen = false;
};

}  // namespace LocalServer

// Stands outside `LocalServer` because an explicit instantiation must be in a namespace that
// encloses its template.
template struct Tessmoor::Rix::Describes<LocalServer::Sorties, LocalServer::SortieRules>;

namespace LocalServer {
namespace {

namespace Item = RixDef::Item;
using Battle::RequestGetBattleInitData;
using BattleResult::ResultData;
using Quest::TicketItemId;

// Per level gained: who rises by two levels at once gets a single present of 20.
constexpr int32_t kGemsPerLevel = 10;

bool IsWar(const StageRow& stage) { return stage.quest_kind == RixDef::Quest::kKindWar; }

/// The player's own units that fight, mains first.
std::vector<Data::PartyUnit> Fighters(const Sortie& sortie, bool withBuddies) {
  std::vector<Data::PartyUnit> places = sortie.party.main_units;
  if (withBuddies) places.insert(places.end(), sortie.party.sub_units.begin(), sortie.party.sub_units.end());
  // A borrowed unit takes the place with its slot's number, so the player's own unit there doesn't
  // fight and neither earns nor counts. With buddies, the sub place of that number goes too.
  std::erase_if(places, [&](const Data::PartyUnit& place) {
    return place.id.empty() || (sortie.loan && sortie.loan->slot == place.no);
  });
  return places;
}

void SpendTickets(Owner owner, const StageRow& stage, const std::vector<int32_t>& tickets, Changes& spent) {
  for (int32_t id : tickets) {
    const bool isFit = IsDefined(TicketItemId(id)) && Quest::TakesTickets(stage.quest_kind);
    // The count runs over the whole list, so an ID given twice ends the request at its first
    // occurrence, and a battle has at most one ticket of each kind.
    if (!isFit || std::ranges::count(tickets, id) > 1) throw Answer::Http(400);
    if (!Take(owner, {Items(owner.state, id, 1)}, spent)) throw Answer::Refuse("チケットが足りません");
  }
}

/// A ticket doubles what it is for.
int32_t Boost(const Sortie& sortie, TicketItemId ticket) {
  return std::ranges::count(sortie.tickets, int32_t(ticket)) ? 2 : 1;
}

/// How a battle was won.
struct Victory {
  std::vector<Battle::EnemyUnitParam> defeated;
  // In the order of `kMissionTitles`. The first stays true, since a Victory is only made for a
  // battle that was won; `Judge` can take away the other two.
  StageMissions achieved{true, true, true};
  int32_t mvpNo = 0;
};

// Needs `sortie.sent`, which `NeedRunning` guarantees. The client's log names the dead of both
// sides, so the enemies' tags are struck out and what is left are the party's losses: with "e1"
// and "u7" dead and "e1" an enemy, "u7" remains and the second mission fails.
Victory Judge(const Sortie& sortie, const Battle::ResultSendData& sent) {
  Victory victory;
  std::vector<std::string> fallen = sent.battleLog.dead_unit_unique_tag;
  for (const Battle::EnemyUnitParam& enemy : sortie.sent->enemyUnitParams) {
    std::erase_if(fallen, [&](const std::string& tag) { return tag == enemy.uniqueTag || tag == enemy.subUniqueTag; });
    if (std::ranges::count(sent.defeatEnemyIds, enemy.uniqueTag)) {
      victory.defeated.push_back(enemy);
    } else if (!enemy.isEscape) {
      // An enemy that can escape may be missing from the defeated without costing the third
      // mission, but it then brings no loot either.
      victory.achieved[2] = false;
    }
  }
  victory.achieved[1] = fallen.empty();
  const auto damageOf = [&](const Data::PartyUnit& place) {
    const auto& list = sent.battleLog.applied_damage_list;
    const auto dealt = std::ranges::find(list, place.id, &Battle::BattleLogData::AppliedDamage::unique_tag);
    // Who isn't in the list has dealt nothing, and can still be chosen if nobody did any damage.
    return dealt == list.end() ? 0 : dealt->total_damage;
  };
  // At equal damage the first place wins. The maximum of an empty range is undefined; `SetOut` has
  // made sure that at least one own main unit fights. A borrowed unit is never chosen.
  victory.mvpNo = std::ranges::max(Fighters(sortie, false), {}, damageOf).no;
  return victory;
}

// The values are compared with `m_clan_circle_id`, so they must agree with the master table: 1, 2
// and 3.
enum class Facility { ExpUp = 1, GilUp, ManaUp };

int32_t WithClanBonus(Owner owner, Facility facility, int32_t amount) {
  const KeptClan* clan = FindClanOf(owner.state, owner.account);
  if (!clan) return amount;
  const auto levels = CircleLevelsOf(*clan);
  const auto level = std::ranges::find(levels, int32_t(facility), &Data::MClanCircleLv::m_clan_circle_id);
  // `add_value` counts thousandths: with 50, an amount of 1000 becomes 1050. The division rounds
  // down, so 19 would stay 19.
  return level == levels.end() ? amount : amount + amount * level->add_value / 1000;
}

// Tickets double each enemy's share, then the clan's bonus is put on the sums, then the campaign's
// on what the clan has made of them. The order matters, as each step starts from the last one's
// amount.
void GiveLoot(Owner owner, const StageRow& stage, const Sortie& sortie, const Victory& victory, ResultData& result,
              Changes& changes) {
  BattleResult::Loot& loot = result.loot;
  for (const Battle::EnemyUnitParam& enemy : victory.defeated) {
    loot.gil += enemy.gil * Boost(sortie, TicketItemId::GilUp);
    loot.mana += enemy.mana * Boost(sortie, TicketItemId::ManaUp);
    if (!enemy.dropItem) continue;
    const auto& [id, type, num] = *enemy.dropItem;
    // The enemy's drop has its ID before its type, `Goods` has the type first.
    const Goods drop{type, id, num * Boost(sortie, TicketItemId::DropUp)};
    // Whether the item is new to the player must be asked before `GiveOrSend`, which may raise the
    // count.
    loot.drop_item_arr.push_back({{drop.id, drop.type, drop.num}, {CountOf(owner.account, drop.id) == 0}});
    GiveOrSend(owner, {drop}, stage.title, changes);
  }
  loot.gil = WithClanBonus(owner, Facility::GilUp, loot.gil);
  loot.mana = WithClanBonus(owner, Facility::ManaUp, loot.mana);
  // Neither a ticket nor the clan raises this one, only a campaign: at difficulty 3 it is 60
  // before that.
  loot.free_exp = 20 * stage.difficulty;
  loot.kizuna = sortie.loan ? sortie.loan->kizuna : 0;
  Campaign::QuestCampaignBonus& bonus = result.campaign_bonus;
  // The bonus is worked out from the old sum, noted by itself for the result screen, and then
  // added: 1000 with a bonus of 500 is told as 500 and paid as 1500.
  loot.gil += bonus.gil = CampaignBonus(owner.state, stage, RixDef::Quest::kCampaignTypeGilUp, loot.gil);
  loot.mana += bonus.mana = CampaignBonus(owner.state, stage, RixDef::Quest::kCampaignTypeManaUp, loot.mana);
  loot.free_exp += bonus.free_exp = CampaignBonus(owner.state, stage, RixDef::Quest::kCampaignTypeExpUp, loot.free_exp);
  for (const auto& [id, num] : {std::pair{Item::kGilID, loot.gil},
                                {Item::kManaID, loot.mana},
                                {Item::kFreeExpID, loot.free_exp},
                                {Item::kKizunaID, loot.kizuna}}) {
    // Amounts of zero are left out, such as the kizuna of a battle without a supporter.
    if (num > 0) GiveOrSend(owner, {Items(owner.state, id, num)}, stage.title, changes);
  }
}

void RaiseUnits(Owner owner, const Sortie& sortie, int32_t exp, ResultData& result) {
  const BattleUnits builder(owner.state);
  const StageRow& stage = NeedBattleStage(owner.state, sortie.stage);
  // `exp` arrives with ticket and clan bonus already in it; the campaign's share is noted in the
  // result and added for every unit alike.
  exp += result.campaign_bonus.unit_exp = CampaignBonus(owner.state, stage, RixDef::Quest::kCampaignTypeExpUp, exp);
  for (const Data::PartyUnit& place : Fighters(sortie, true)) {
    Data::T_Unit* unit = FindUnit(owner.account, place.id);
    // The party is a copy from the time of setting out. A unit that the account no longer has is
    // left out of both lists, so that before and after still match by position.
    if (!unit) continue;
    result.before_t_unit.push_back(*unit);
    const int32_t most = builder.ExpOf(unit->m_unit_id, builder.Make(*unit)->GetMaxLv());
    // The inner `min` stops at the experience of the highest level, the outer `max` keeps a unit
    // that is already beyond it from losing any. With a limit of 1000, 950 + 100 gives 1000, and
    // 1200 stays 1200.
    unit->exp = std::max(unit->exp, std::min(unit->exp + exp, most));
    result.after_t_unit.push_back(*unit);
  }
}

/// Who joins after a battle has the experience of the weakest who fought, and can fight beside them at once.
void CatchUp(Owner owner, const Sortie& sortie, std::vector<Data::T_Unit>& joined) {
  const BattleUnits builder(owner.state);
  std::vector<int32_t> exps;
  for (const Data::PartyUnit& place : Fighters(sortie, false)) {
    if (const Data::T_Unit* unit = FindUnit(owner.account, place.id)) exps.push_back(unit->exp);
  }
  // Without anyone to compare with, the new units stay as they are; the minimum below needs at
  // least one value.
  if (exps.empty()) return;
  for (Data::T_Unit& unit : joined) {
    const int32_t most = builder.ExpOf(unit.m_unit_id, builder.Make(unit)->GetMaxLv());
    // `joined` holds copies for the answer, so the account's unit and the copy must both be set.
    // The unit must already be in the account.
    unit.exp = FindUnit(owner.account, unit.id)->exp = std::min(std::ranges::min(exps), most);
  }
}

BattleResult::Player RaisePlayer(Owner owner, int32_t exp) {
  Data::Player& player = owner.account.player;
  BattleResult::Player told{player.user_name, player.lv, int32_t(player.lv_exp), int32_t(player.lv_need_exp)};
  player.total_exp += exp;
  // Each level needs 20 more than the one before. With 90 of 100 and 150 gained, 240 pays 100 for
  // the first level and 120 for the second, which leaves 20 of 140.
  for (player.lv_exp += exp; player.lv_exp >= player.lv_need_exp; player.lv_need_exp += 20) {
    player.lv_exp -= player.lv_need_exp;
    ++player.lv;
  }
  if (const int32_t levels = player.lv - told.before_lv; levels > 0) {
    SendPresent(owner, Items(owner.state, Item::kDiaFreeID, kGemsPerLevel * levels),
                Fill("Lv{0}到達のお祝いです", player.lv));
    told.lv_up_text = "レベルアップのお祝いが\nプレゼントボックスに届きました";
  }
  told.after_lv = player.lv;
  told.after_bar_exp = int32_t(player.lv_exp);
  told.after_bar_next_exp = int32_t(player.lv_need_exp);
  return told;
}

/// Null for one who can't be followed, or is already.
std::shared_ptr<BattleResult::Supporter> ToFollow(Owner owner, const Loan& loan) {
  // A lender of 0 is the stage's own supporter, who has no account to follow.
  const PlayerAccount* lender = loan.lender ? FindMember(owner.state, loan.lender) : nullptr;
  if (!lender || BondWith(owner, *lender).follow || BondWith(owner, *lender).block) return nullptr;
  const Data::Player& player = lender->player;
  return std::make_shared<BattleResult::Supporter>(
      BattleResult::Supporter{lender->member.scramble_id, player.m_chara_id, player.user_name, player.lv,
                              PowerOf(owner.state, *lender), player.last_login, true});
}

/// The stage's texts, and the way back to it: all that a defeat has.
ResultData Describe(Owner owner, const StageRow& stage) {
  const State& state = owner.state;
  const auto& episode = Master<Data::M_quest_episode>(state).At(stage.m_quest_episode_id);
  const auto& chapter = Master<Data::M_quest_chapter>(state).At(episode.m_quest_chapter_id);
  return {.stage_background_id = stage.stage_background_id,
          .chapter_title = chapter.title,
          .stage_title = stage.title,
          .back_scene_name = WayBackFrom(owner, stage),
          .stage_quest_kind = stage.quest_kind,
          .stage_no = stage.no,
          .chapter_no = chapter.no};
}

/// Older records have a battle only among the last answers.
std::shared_ptr<Battle::BattleInitData> FindSent(const PlayerAccount& account, const std::string& battleId) {
  for (const GivenAnswer& given : account.answers) {
    // The stored answers are of all kinds; one that doesn't unpack as a battle's start, or holds
    // none, is passed over.
    const auto answer = Unpack<Battle::InitDataResponse>(std::string(given.data.begin(), given.data.end()));
    if (answer && answer->battle_init_data && answer->battle_init_data->battleId == battleId) {
      return answer->battle_init_data;
    }
  }
  return nullptr;
}

bool IsStoryOver(Owner owner) {
  // Other kinds of stages count as done, so only an uncleared story stage makes this false.
  return std::ranges::all_of(Master<StageRow>(owner.state), [&](const StageRow& it) {
    return it.quest_kind != RixDef::Quest::kKindStory || IsCleared(owner.account, it.id);
  });
}

/// As the enemies' levels rise, so that a party that only follows the story keeps up with them. Who plays much beside
/// it isn't far ahead, nor is who repeats its last battles when there is nothing more to follow.
int32_t UnitExpOf(Owner owner, const StageRow& stage) {
  // The `max` keeps difficulty 1 from paying nothing. Difficulties 1, 2 and 3 give 200, 400 and
  // 1200; for 1200, a stage beside the story pays 400, and a story stage pays 150 once the whole
  // story is cleared.
  const int32_t exp = 200 * stage.difficulty * std::max(stage.difficulty - 1, 1);
  if (stage.quest_kind != RixDef::Quest::kKindStory) return exp / 3;
  return IsStoryOver(owner) ? exp / 8 : exp;
}

ResultData Pay(Owner owner, const StageRow& stage, const Sortie& sortie, const Victory& victory) {
  ResultData result = Describe(owner, stage);
  result.victory_flg = true;
  result.t_party = sortie.party;
  result.mvp_no = victory.mvpNo;
  if (sortie.loan) {
    result.supporter_flg = true;
    result.supporter_no = sortie.loan->slot;
    result.supporter = ToFollow(owner, *sortie.loan);
  }

  Changes changes;
  GiveLoot(owner, stage, sortie, victory, result, changes);
  // A first victory counts double. This is asked before `RecordClear`, as is `UnitExpOf`, so that
  // the victory being paid doesn't yet count as an earlier one.
  const int32_t boost = Boost(sortie, TicketItemId::ExpUp), firstTime = IsCleared(owner.account, stage.id) ? 1 : 2;
  // At difficulty 3 the base is 100; a first victory with a ticket makes it 400, before the clan's
  // bonus.
  result.loot.exp = WithClanBonus(owner, Facility::ExpUp, (40 + 20 * stage.difficulty) * boost * firstTime);
  result.player = RaisePlayer(owner, result.loot.exp);
  RaiseUnits(owner, sortie, WithClanBonus(owner, Facility::ExpUp, UnitExpOf(owner, stage) * boost), result);

  const StageClear clear = RecordClear(owner, stage, victory.achieved, changes);
  // Must come after `RaiseUnits`, so that newcomers match the fighters' new experience, and before
  // `changes.units` is copied into the result.
  CatchUp(owner, sortie, changes.units);
  for (size_t i = 0; i < kMissionTitles.size(); ++i) {
    // A mission done just now shows what was really paid, any other what the stage offers. One
    // without a reward gets no row.
    if (const auto reward = clear.doneNow[i] ? clear.paid[i] : MissionReward(stage, i)) {
      result.mission_reward_arr.push_back(
          {kMissionTitles[i], clear.doneNow[i], clear.doneBefore[i], {reward->id, reward->type, reward->num}});
    }
  }
  result.m_story_id = clear.isFirst ? stage.after_story_id : 0;
  result.back_scene_name = clear.backSceneName;
  result.is_new_stage_open = clear.isNewStageOpen;
  result.t_item_arr = changes.items;
  result.t_arms_arr = changes.arms;
  // Units that have just joined stand behind the raised ones and have no counterpart in
  // `before_t_unit`.
  result.after_t_unit.insert(result.after_t_unit.end(), changes.units.begin(), changes.units.end());
  return result;
}

/// A result that comes again gets the first answer, and nothing more.
Answer TakeResult(Call& call) {
  const auto sent = call.Need<Battle::ResultSendData>();
  Sorties& sorties = call.account->kept.Get<Sorties>();
  Battle::ResultTmpResponse& ended = sorties.ended;
  // Only the ID of the battle that ended last skips the payment. Any other ID goes to
  // `NeedRunning`, which refuses it unless that battle is still running.
  if (!sorties.HasEnded() || sorties.last.id != sent.battleId) {
    const Sortie sortie = NeedRunning(call, sent.battleId);
    const StageRow& stage = NeedBattleStage(call.state, sortie.stage);
    if (IsWar(stage)) {
      ended.war_result_data =
          WarOpponent(call) ? EndWarBattle(call, sent.victoryFlg) : War::Result::WarResultData{sent.victoryFlg};
    } else {
      // A defeat is stored as an end too, so its tickets are not given back, and no clear is
      // recorded.
      ended.battle_result_data =
          sent.victoryFlg ? Pay(call, stage, sortie, Judge(sortie, sent)) : Describe(call, stage);
    }
    // The local `sortie` is a copy with its own hold on the data; the record needs the enemies no
    // longer.
    sorties.last.sent = nullptr;
  }
  if (ended.war_result_data) return Answer::Of(Battle::WarResultResponse{*ended.war_result_data});
  return Answer::Of(Battle::ResultResponse{*ended.battle_result_data});
}

Answer Skip(Call& call) {
  auto asked = call.Need<RequestGetBattleInitData>();
  const StageRow& stage = NeedBattleStage(call.state, asked.stage_id);
  // Takes the skip ticket out of the list, which must hold exactly one; what remains are tickets
  // that double something, and `SetOut` spends those.
  if (!stage.skip_flg || std::erase(asked.item_ids, Item::kQuestSkipID) != 1) return Answer::Http(400);
  if (!RecordOf(call, stage).IsCompleteMission()) return Answer::Refuse("ミッションをすべて達成していません");
  Changes spent;
  const Sortie sortie = SetOut(call, asked, spent);
  if (!Take(call, {Items(call.state, Item::kQuestSkipID, 1)}, spent))
    return Answer::Refuse("スキップチケットが足りません");
  // Nothing is fought, so all enemies of the stage count as defeated, all missions stay achieved,
  // and the first main unit is named the best. `at(0)` exists because `SetOut` refuses a party
  // without fighters.
  const Victory victory{.defeated = EnemiesOf(call.state, stage), .mvpNo = Fighters(sortie, false).at(0).no};
  ResultData result = Pay(call, stage, sortie, victory);
  result.consumption_t_item_arr = spent.items;
  // Marks the battle as ended. Without this the next `SetOut` would give back tickets that have
  // already doubled this loot.
  call.account->kept.Get<Sorties>().ended.battle_result_data = result;
  return Answer::Of(Battle::ResultResponse{result});
}

// While a battle is running, or before the first one, the record holds neither kind of result.
Answer GetHeldResult(Call& call) { return Answer::Of(call.account->kept.Get<Sorties>().ended); }

void KnowFirstEpisode(Owner owner) {
  for (int32_t stage : {10010101, 10010102, 10010103}) SetCleared(owner.account, stage);
  Data::Player& player = owner.account.player;
  // Leaves 30 to the next level, less than any victory on a stage pays.
  player.total_exp = player.lv_exp = player.lv_need_exp - 30;
  const BattleUnits builder(owner.state);
  Data::T_Unit& unit = owner.account.units.at(0);
  // 100 short of the next level; a story stage of difficulty 1 pays 200.
  unit.exp = builder.ExpOf(unit.m_unit_id, builder.Make(unit)->lv + 1) - 100;
}

void KnowGuild(Owner owner) {
  for (int32_t stage : {30010101, 30020101, 30030101}) SetCleared(owner.account, stage);
  std::ranges::find(owner.account.items, Item::kQuestSkipID, &Data::T_Item::m_item_id)->num = 1;
  for (Data::TParty& party : owner.account.parties) {
    // `FindParty` points into the same list, so comparing addresses picks out just that one party.
    // Its places stay, with empty IDs, and `SetOut` refuses to start with it unless units are put
    // in.
    if (&party != FindParty(owner.account, RixDef::Party::Kind::Default, 2)) continue;
    for (auto* places : {&party.main_units, &party.sub_units}) {
      for (Data::PartyUnit& place : *places) place.id.clear();
    }
  }
}

}  // namespace

const StageRow& NeedBattleStage(const State& state, int32_t stageId) {
  const StageRow* stage = Master<StageRow>(state).Find(stageId);
  if (!stage || stage->is_story_only) throw Answer::Http(400);
  return *stage;
}

Sortie& SetOut(Owner owner, const RequestGetBattleInitData& asked, Changes& spent) {
  using RixDef::Party::Kind;
  const StageRow& stage = NeedBattleStage(owner.state, asked.stage_id);
  const Data::TParty* party = FindParty(owner.account, IsWar(stage) ? Kind::War : Kind::Default, asked.main_party_no);
  if (!party) throw Answer::Http(400);
  // When everything is open, `BeginWarBattle` is left out as well, not just the check of locks.
  if (!std::as_const(owner.state).kept.Get<SortieRules>().isAllOpen) {
    NeedPlayable(owner, stage);
    if (IsWar(stage)) BeginWarBattle(owner, asked);
  }
  Sorties& sorties = owner.account.kept.Get<Sorties>();
  // The last battle may never have reached the player, and its tickets have doubled nothing.
  if (!sorties.HasEnded()) {
    // Must run before `last` is overwritten, and before the new tickets are spent, so that a
    // returned one can pay for this battle. Before the first battle the list is empty.
    for (int32_t id : sorties.last.tickets) GiveOrSend(owner, {Items(owner.state, id, 1)}, stage.title, spent);
  }
  sorties.ended = {};
  // The running number gives each battle its own ID, such as "10010101-3" for the player's third,
  // so a late result of an earlier one on the same stage doesn't fit. The party is copied, and
  // changes to it during the battle have no effect.
  sorties.last = {.id = Fill("{0}-{1}", stage.id, ++sorties.begun),
                  .stage = stage.id,
                  .event = asked.m_event_id,
                  .party = *party,
                  .tickets = asked.item_ids,
                  .loan = Borrow(owner, stage, asked)};
  // Can only be asked once the loan is known, since the borrowed slot doesn't count. What was
  // written above is undone when the request ends this way.
  if (Fighters(sorties.last, false).empty()) throw Answer::Refuse("メインユニットが編成されていません");
  SpendTickets(owner, stage, asked.item_ids, spent);
  RecordTry(owner, stage);
  // Refers to the account's record, so what the caller puts into it is kept.
  return sorties.last;
}

Sortie NeedRunning(Owner owner, const std::string& battleId) {
  const Sorties& sorties = owner.account.kept.Get<Sorties>();
  Sortie running = sorties.last;
  // Only the returned copy is completed, not the account's record.
  if (!running.sent) running.sent = FindSent(owner.account, battleId);
  const bool isThere = Master<StageRow>(owner.state).Find(running.stage) && running.sent;
  // Before the first battle `running.id` is empty too, so an empty ID would match without its own
  // check. A stage that has left the master tables also ends the battle.
  if (battleId.empty() || running.id != battleId || sorties.HasEnded() || !isThere) {
    // At this status the client doesn't offer the battle again.
    throw Answer::Error(ResponseStatusExtension::War::ERROR_WAR_BATTLE_DATA_IS_OVERTIME,
                        "この戦闘はすでに終了しています", RixDef::ErrorModal::kButtonPatternTransition, "Home");
  }
  return running;
}

void OpenAllStages(State& state) { state.kept.Get<SortieRules>().isAllOpen = true; }

void AddSortie(Server& server) {
  server.Add("battle/result", Access::Player, TakeResult);
  server.Add("battle/skip", Access::Player, Skip);
  server.Add("battle/get_battle_result_tmp", Access::Player, GetHeldResult);
  // The steps of "company" and "veteran" run before these, so `KnowGuild` can count on the item
  // and the parties that it changes.
  server.AddStart("rookie", "has the first episode behind them; player and first unit are about to rise", "company",
                  KnowFirstEpisode);
  server.AddStart("last-skip", "has one ticket to skip a guild's stage, and nobody in party 2", "veteran", KnowGuild);
}

}  // namespace LocalServer
