// Battles: who meets where, and what a victory brings.
#include "base/Record.h"

#include "base/SecureRandom.h"
#include "battle/flow/BattleNetworkManager.h"
#include "battle/model/BattleRequest.h"
#include "engine/Files.h"
#include "localserver/BattleTables.h"
#include "localserver/BattleUnits.h"
#include "localserver/Server.h"

namespace LocalServer {

using Battle::BattleNetworkManager;
using Battle::RequestGetBattleInitData;
using Battle::UnitPtr;

/// A row of data/battle/places.json.
struct BattlePlace {
  int32_t background = 0;
  std::vector<int64_t> crowd;  // characters, from the front
  int64_t boss = 0;            // enters last stages when its first follower has fallen
  std::vector<int32_t> drops;  // items
  std::vector<Vec2> obstacle;
  std::vector<Battle::FieldEffect> effects;
};

/// A row of data/battle/tutorial.json.
struct TutorialUnit {
  std::string id;
  int64_t m_unit_id = 0;
  int32_t lv = 0;
  Vec2 pos;
  bool isEnemy = false;
};

}  // namespace LocalServer

template struct Tessmoor::Rix::Describes<LocalServer::BattlePlace, LocalServer::TutorialUnit>;

namespace LocalServer {
namespace {

constexpr size_t kMaxEnemies = 5;

template <class Row>
std::vector<Row> ReadFile(const std::string& name) {
  auto rows = ReadRows<Row>(Files::Read(SampleFolder() + "battle/" + name));
  if (!rows) throw std::runtime_error("battle/" + name + " is damaged");
  return std::move(*rows);
}

const Data::M_quest_stage* FindStage(const Table<Data::M_quest_stage>& stages, int32_t id) {
  const auto found = std::ranges::find(stages, id, &Data::M_quest_stage::id);
  return found == stages.end() || found->is_story_only ? nullptr : &*found;
}

/// The id tells all that the result needs, so that a battle outlasts the server.
struct BattleId {
  int32_t stage = 0, party = 0;

  std::string Make() const {
    return std::to_string(stage) + "-" + std::to_string(party) + "-" + SecureRandom::Guid().substr(0, 8);
  }
  static std::optional<BattleId> Parse(const std::string& text) {
    BattleId id;
    return std::sscanf(text.c_str(), "%d-%d-", &id.stage, &id.party) == 2 ? std::optional(id) : std::nullopt;
  }
};

const Data::TParty* FindParty(const PlayerAccount& account, int32_t no, bool isWar) {
  const auto kind = isWar ? RixDef::Party::Kind::War : RixDef::Party::Kind::Default;
  const auto found = std::ranges::find_if(account.parties,
                                          [&](const Data::TParty& it) { return it.no == no && it.GetKind() == kind; });
  return found == account.parties.end() ? nullptr : &*found;
}

Data::T_Item& ItemOf(PlayerAccount& account, int32_t id) {
  const auto found = std::ranges::find(account.items, id, &Data::T_Item::m_item_id);
  return found == account.items.end() ? account.items.emplace_back(Data::T_Item{id, 0}) : *found;
}

// --- the enemies of a stage ---

struct Lineup {
  std::vector<Battle::EnemyUnitParam> params;
  std::vector<Battle::EnemyAppearance> appearances;
  std::vector<UnitPtr> units;
};

Lineup MakeLineup(const State& state, const BattleUnits& builder, const Data::M_quest_stage& stage,
                  const BattlePlace& place, Vec2 mapSize) {
  const bool isLast = stage.next_stage_ids.empty() && place.boss;
  const int32_t level = 1 + (stage.difficulty - 1) * 4, rare = std::min(1 + stage.difficulty / 3, 5);
  const size_t num = std::min(size_t(2 + stage.difficulty / 2), kMaxEnemies) + isLast;
  const Table<Data::M_item> items(state, "m_item");
  Lineup lineup;
  for (size_t i = 0; i < num; ++i) {
    const bool isBoss = isLast && i + 1 == num;
    const int64_t chara = isBoss ? place.boss : place.crowd[i % place.crowd.size()];
    const int64_t unitId = chara * 10 + rare;
    const std::string id = "e" + std::to_string(i + 1);
    lineup.units.push_back(builder.Make({.id = id, .m_unit_id = unitId, .exp = builder.ExpOf(unitId, level)}));
    Battle::EnemyUnitParam param{
        .uniqueTag = id, .aiPersonality = 1, .gil = 40 * level, .mana = 20 * level, .isBoss = isBoss};
    if (!place.drops.empty() && i % 2 == 0) {
      const int32_t item = place.drops[i / 2 % place.drops.size()];
      param.dropItem = std::make_shared<Battle::EnemyUnitParam::DropItem>(
          Battle::EnemyUnitParam::DropItem{item, items.At(&Data::M_item::id, item).type, 1});
    }
    lineup.params.push_back(param);
    using Condition = Battle::EnemyAppearance::Condition;
    const Vec2 pos = {float(i % 2), float((i * 2 + 1) % size_t(mapSize.y))};
    lineup.appearances.push_back({id, int32_t(isBoss ? Condition::Defeat : Condition::Init), isBoss ? "e1" : "", pos});
  }
  return lineup;
}

std::shared_ptr<Battle::BattleInitData> MakeBattle(const State& state, const Data::M_quest_stage& stage) {
  const Table<Data::M_battle_field_size> sizes(state, "m_battle_fieldsize");
  const auto& size = sizes.At(&Data::M_battle_field_size::id, stage.m_battle_fieldsize_id);
  auto battle = std::make_shared<Battle::BattleInitData>();
  battle->stageId = stage.id;
  battle->stageTitle = stage.title;
  battle->mapSize = {float(size.x), float(size.y)};
  battle->backgroundId = stage.battle_background_id;
  battle->bgm = stage.bgm;
  battle->clearConditional = stage.clear_conditional;
  return battle;
}

BattlePlace FindPlace(const Data::M_quest_stage& stage) {
  for (const BattlePlace& place : ReadFile<BattlePlace>("places.json")) {
    if (place.background == stage.battle_background_id) return place;
  }
  throw std::runtime_error("nobody fights at " + std::to_string(stage.battle_background_id));
}

void JoinParty(Battle::BattleInitData& battle, const State& state, const BattleUnits& builder,
               const PlayerAccount& account, const Data::TParty& party, const Data::M_quest_stage& stage) {
  const auto make = [&](const std::string& id) -> UnitPtr {
    const auto row = std::ranges::find(account.units, id, &Data::T_Unit::id);
    return id.empty() || row == account.units.end() ? nullptr : builder.Make(*row, account.arms);
  };
  const Table<Data::M_battle_player_appearance_pos> cells(state, "m_battle_player_appearance_pos");
  std::vector<Vec2> starts;
  for (const auto& cell : cells) {
    // The table counts from the players' own edge, and they come from the right.
    if (cell.m_battle_player_appearance_id != stage.m_battle_player_appearance_id) continue;
    starts.push_back({battle.mapSize.x - 1 - float(cell.x), float(cell.y)});
  }
  for (const Data::PartyUnit& place : party.main_units) {
    const UnitPtr unit = make(place.id);
    if (!unit) continue;
    battle.playerUnits.push_back(unit);
    battle.playerUnitParams.push_back({unit->uniqueTag, place.no, false});
    battle.playerAppearances.push_back({unit->uniqueTag, starts.at(battle.playerAppearances.size())});
    const auto sub = std::ranges::find(party.sub_units, place.no, &Data::PartyUnit::no);
    const UnitPtr buddy = sub == party.sub_units.end() ? nullptr : make(sub->id);
    if (!buddy) continue;
    battle.playerUnits.push_back(buddy);
    battle.playerUnitParams.push_back({buddy->uniqueTag, place.no, true});
    if (auto coop = builder.MakeCoopSkill(*unit, *buddy)) battle.playerUnitCoopSkill.push_back(std::move(*coop));
  }
}

Answer GetBattle(Call& call) {
  const auto asked = call.Read<RequestGetBattleInitData>();
  const Table<Data::M_quest_stage> stages(call.state, "m_quest_stage");
  const Data::M_quest_stage* stage = asked ? FindStage(stages, asked->stage_id) : nullptr;
  if (!stage) return Answer::Http(400);
  const bool isWar = stage->quest_kind == RixDef::Quest::kKindWar;
  const Data::TParty* party = FindParty(*call.account, asked->main_party_no, isWar);
  if (!party) return Answer::Http(400);

  const BattleUnits builder(call.state);
  const BattlePlace place = FindPlace(*stage);
  auto battle = MakeBattle(call.state, *stage);
  battle->battleId = asked->battle_id.empty() ? BattleId{stage->id, party->no}.Make() : asked->battle_id;
  battle->battleType = int32_t(isWar ? RixDef::Battle::BattleType::War : RixDef::Battle::BattleType::Normal);
  battle->mEventId = asked->m_event_id;
  battle->itemIds = asked->item_ids;
  battle->partyNo = party->no;
  JoinParty(*battle, call.state, builder, *call.account, *party, *stage);
  Lineup lineup = MakeLineup(call.state, builder, *stage, place, battle->mapSize);
  battle->enemyUnits = std::move(lineup.units);
  battle->enemyUnitParams = std::move(lineup.params);
  battle->enemyAppearances = std::move(lineup.appearances);
  const auto isInside = [&](Vec2 pos) { return pos.x < battle->mapSize.x - 2 && pos.y < battle->mapSize.y; };
  for (Vec2 pos : place.obstacle) {
    if (isInside(pos)) battle->obstacle.push_back({pos});
  }
  for (const Battle::FieldEffect& effect : place.effects) {
    if (isInside(effect.pos)) battle->fieldEffects.push_back(effect);
  }
  return Answer::Of(BattleNetworkManager::GetBattleInitData::Response{battle, {}});
}

Answer GetTutorial(Call& call) {
  const Table<Data::M_quest_stage> stages(call.state, "m_quest_stage");
  const Data::M_quest_stage* stage = FindStage(stages, RixDef::Battle::kTutorialStageId);
  if (!stage) return Answer::Http(400);
  const BattleUnits builder(call.state);
  auto battle = MakeBattle(call.state, *stage);
  battle->battleId = BattleId{stage->id, 1}.Make();
  battle->battleType = int32_t(RixDef::Battle::BattleType::Tutorial);
  for (const TutorialUnit& row : ReadFile<TutorialUnit>("tutorial.json")) {
    const UnitPtr unit =
        builder.Make({.id = row.id, .m_unit_id = row.m_unit_id, .exp = builder.ExpOf(row.m_unit_id, row.lv)});
    if (row.isEnemy) {
      battle->enemyUnits.push_back(unit);
      battle->enemyUnitParams.push_back({.uniqueTag = row.id, .aiPersonality = 1});
      battle->enemyAppearances.push_back({.enemyId = row.id, .pos = row.pos});
    } else {
      battle->playerUnits.push_back(unit);
      battle->playerUnitParams.push_back({row.id, int32_t(battle->playerUnits.size()), false});
      battle->playerAppearances.push_back({row.id, row.pos});
    }
  }
  return Answer::Of(BattleNetworkManager::GetBattleInitData::Response{battle, {}});
}

// --- results ---

/// What the defeated enemies and the fight itself bring. An empty list of enemies stands for all of them.
BattleResult::ResultData TakeRewards(Call& call, const Data::M_quest_stage& stage, const Data::TParty& party,
                                     const std::optional<std::vector<std::string>>& defeated) {
  PlayerAccount& account = *call.account;
  BattleResult::ResultData result;
  result.victory_flg = true;
  result.t_party = party;
  const BattleUnits builder(call.state);
  const BattlePlace place = FindPlace(stage);
  for (const auto& param : MakeLineup(call.state, builder, stage, place, {10, 7}).params) {
    if (defeated && !std::ranges::count(*defeated, param.uniqueTag)) continue;
    result.loot.gil += param.gil;
    result.loot.mana += param.mana;
    if (!param.dropItem) continue;
    const auto& drop = *param.dropItem;
    result.loot.drop_item_arr.push_back({{drop.m_item_id, drop.m_item_type, drop.num}, {}});
    ItemOf(account, drop.m_item_id).num += drop.num;
  }
  result.loot.exp = 10 * stage.difficulty;
  result.loot.free_exp = 20 * stage.difficulty;
  ItemOf(account, RixDef::Item::kGilID).num += result.loot.gil;
  ItemOf(account, RixDef::Item::kManaID).num += result.loot.mana;
  ItemOf(account, RixDef::Item::kFreeExpID).num += result.loot.free_exp;
  result.t_item_arr = account.items;

  for (const auto* places : {&party.main_units, &party.sub_units}) {
    for (const Data::PartyUnit& member : *places) {
      const auto unit = std::ranges::find(account.units, member.id, &Data::T_Unit::id);
      if (unit == account.units.end()) continue;
      result.before_t_unit.push_back(*unit);
      unit->exp += 50 * stage.difficulty;
      result.after_t_unit.push_back(*unit);
      if (result.mvp_no == 0) result.mvp_no = member.no;
    }
  }

  Data::Player& player = account.player;
  result.player = {.name = player.user_name,
                   .before_lv = player.lv,
                   .before_bar_exp = int32_t(player.lv_exp),
                   .before_bar_next_exp = int32_t(player.lv_need_exp)};
  player.total_exp += result.loot.exp;
  player.lv_exp += result.loot.exp;
  if (player.lv_exp >= player.lv_need_exp) {
    player.lv_exp -= player.lv_need_exp;
    player.lv_need_exp += 20;
    ++player.lv;
  }
  result.player.after_lv = player.lv;
  result.player.after_bar_exp = int32_t(player.lv_exp);
  result.player.after_bar_next_exp = int32_t(player.lv_need_exp);
  return result;
}

/// The quest screen that has the stage.
std::string SceneOf(const Data::M_quest_stage& stage) {
  const std::string episode = std::to_string(stage.m_quest_episode_id);
  const std::string chapter = std::to_string(stage.m_quest_episode_id / 100);
  switch (stage.quest_kind) {
    case RixDef::Quest::kKindChara:
      return "QuestChara_" + std::to_string(stage.m_chara_id);
    case RixDef::Quest::kKindGuerrilla:
      return "QuestGuild";
    case RixDef::Quest::kKindInfinite:
      return "QuestInfinity_Stage_" + episode;
    case RixDef::Quest::kKindEvent:
      return "EventTower";
    default:
      return "QuestStory_Stage_" + chapter + "_" + episode;
  }
}

/// The stage's texts, and the way back to it.
void Describe(const State& state, const Data::M_quest_stage& stage, BattleResult::ResultData& result) {
  const Table<Data::M_quest_episode> episodes(state, "m_quest_episode");
  const Table<Data::M_quest_chapter> chapters(state, "m_quest_chapter");
  const auto& episode = episodes.At(&Data::M_quest_episode::id, stage.m_quest_episode_id);
  const auto& chapter = chapters.At(&Data::M_quest_chapter::id, episode.m_quest_chapter_id);
  result.stage_background_id = stage.stage_background_id;
  result.chapter_title = chapter.title;
  result.stage_title = stage.title;
  result.m_story_id = result.victory_flg ? stage.after_story_id : 0;
  result.back_scene_name = SceneOf(stage);
  result.stage_quest_kind = stage.quest_kind;
  result.stage_no = stage.no;
  result.chapter_no = chapter.no;
}

Answer TakeResult(Call& call) {
  const auto sent = call.Read<Battle::ResultSendData>();
  const auto id = sent ? BattleId::Parse(sent->battleId) : std::nullopt;
  const Table<Data::M_quest_stage> stages(call.state, "m_quest_stage");
  const Data::M_quest_stage* stage = id ? FindStage(stages, id->stage) : nullptr;
  if (!stage) return Answer::Http(400);
  if (stage->quest_kind == RixDef::Quest::kKindWar) {
    BattleNetworkManager::WarResult::Response answer;
    answer.result_data.victory_flg = sent->victoryFlg;
    return Answer::Of(answer);
  }
  const Data::TParty* party = FindParty(*call.account, id->party, false);
  if (!party) return Answer::Http(400);
  BattleNetworkManager::BattleResult::Response answer;
  if (sent->victoryFlg) answer.result_data = TakeRewards(call, *stage, *party, sent->defeatEnemyIds);
  Describe(call.state, *stage, answer.result_data);
  return Answer::Of(answer);
}

Answer Skip(Call& call) {
  const auto asked = call.Read<RequestGetBattleInitData>();
  const Table<Data::M_quest_stage> stages(call.state, "m_quest_stage");
  const Data::M_quest_stage* stage = asked ? FindStage(stages, asked->stage_id) : nullptr;
  const Data::TParty* party = asked ? FindParty(*call.account, asked->main_party_no, false) : nullptr;
  Data::T_Item& ticket = ItemOf(*call.account, RixDef::Item::kQuestSkipID);
  if (!stage || !party || !stage->skip_flg || ticket.num < 1) return Answer::Http(400);
  --ticket.num;
  const Data::T_Item left = ticket;
  BattleNetworkManager::BattleSkip::Response answer{TakeRewards(call, *stage, *party, std::nullopt)};
  answer.result_data.consumption_t_item_arr = {left};
  Describe(call.state, *stage, answer.result_data);
  return Answer::Of(answer);
}

}  // namespace

void AddBattle(Server& server) {
  server.Add("battle/get", Access::Player, GetBattle);
  server.Add("battle/get_tutorial", Access::Player, GetTutorial);
  server.Add("battle/result", Access::Player, TakeResult);
  server.Add("battle/skip", Access::Player, Skip);
}

}  // namespace LocalServer
