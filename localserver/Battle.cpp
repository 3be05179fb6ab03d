// Battles: who meets where, and what a victory brings.
#include "base/Record.h"
#include "base/SecureRandom.h"
#include "battle/flow/BattleRecords.h"
#include "battle/model/BattleRequest.h"
#include "localserver/BattleUnits.h"
#include "localserver/Goods.h"
#include "localserver/Master.h"
#include "localserver/Missions.h"
#include "localserver/Players.h"
#include "localserver/Progress.h"
#include "localserver/Server.h"

namespace LocalServer {

using Battle::RequestGetBattleInitData;
using Battle::UnitPtr;
using PartyKind = RixDef::Party::Kind;

/// A row of data/battle/places.json.
struct BattlePlace {
  int32_t background = 0;
  std::vector<int64_t> crowd;  // characters, from the front
  int64_t boss = 0;            // enters last stages when its first follower has fallen
  std::vector<int32_t> drops;  // items
  std::vector<Vec2> obstacle;
  std::vector<Battle::FieldEffect> effects;
};

/// A row of data/battle/stages.json; data/source/battles.py explains it.
struct BattleStage {
  int32_t id = 0;
  int64_t leader = 0;
  int64_t buddy = 0;
  bool escapes = false;
  std::vector<int64_t> latecomers;
  std::vector<int32_t> personalities;
  std::vector<Battle::BattleStoryData> stories;
  std::vector<Data::MClanCircleLv> circles;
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

template struct Tessmoor::Rix::Describes<LocalServer::BattlePlace, LocalServer::BattleStage, LocalServer::TutorialUnit>;

namespace LocalServer {
namespace {

constexpr size_t kMaxEnemies = 5;
constexpr int32_t kPartySize = 5;

const Data::M_quest_stage* FindStage(const State& state, int32_t id) {
  const Data::M_quest_stage* stage = Master<Data::M_quest_stage>(state).Find(id);
  return stage && !stage->is_story_only ? stage : nullptr;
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

// --- the enemies of a stage ---

const BattleStage& SpecialsOf(const State& state, const Data::M_quest_stage& stage) {
  static const BattleStage none;
  const BattleStage* found = Sample<BattleStage>(state, "battle/stages.json").Find(stage.id);
  return found ? *found : none;
}

struct Lineup {
  std::vector<Battle::EnemyUnitParam> params;
  std::vector<Battle::EnemyAppearance> appearances;
  std::vector<UnitPtr> units, buddies;
  std::vector<Battle::PlayerUnitCoopSkill> coopSkills;
};

Lineup MakeLineup(const State& state, const BattleUnits& builder, const Data::M_quest_stage& stage,
                  const BattlePlace& place, Vec2 mapSize) {
  const bool isLast = stage.next_stage_ids.empty() && place.boss;
  const int32_t level = 1 + (stage.difficulty - 1) * 4, rare = std::min(1 + stage.difficulty / 3, 5);
  const size_t num = std::min(size_t(2 + stage.difficulty / 2), kMaxEnemies) + isLast;
  const auto& items = Master<Data::M_item>(state);
  const BattleStage& special = SpecialsOf(state, stage);
  const auto make = [&](const std::string& id, int64_t chara) {
    const int64_t unitId = chara * 10 + rare;
    return builder.Make({.id = id, .m_unit_id = unitId, .exp = builder.ExpOf(unitId, level)});
  };
  Lineup lineup;
  for (size_t i = 0; i < num + special.latecomers.size(); ++i) {
    const bool isBoss = isLast && i + 1 == num, isLate = i >= num;
    const int64_t chara = isBoss                     ? place.boss
                          : isLate                   ? special.latecomers[i - num]
                          : i == 0 && special.leader ? special.leader
                                                     : place.crowd[i % place.crowd.size()];
    const std::string id = "e" + std::to_string(i + 1);
    lineup.units.push_back(make(id, chara));
    Battle::EnemyUnitParam param{
        .uniqueTag = id, .aiPersonality = 1, .gil = 40 * level, .mana = 20 * level, .isBoss = isBoss};
    if (!special.personalities.empty()) param.aiPersonality = special.personalities[i % special.personalities.size()];
    param.isEscape = i == 0 && special.escapes;
    if (i == 0 && special.buddy) {
      param.subUniqueTag = id + "b";
      const UnitPtr& buddy = lineup.buddies.emplace_back(make(param.subUniqueTag, special.buddy));
      if (auto coop = builder.MakeCoopSkill(*lineup.units[0], *buddy)) lineup.coopSkills.push_back(std::move(*coop));
    }
    if (!place.drops.empty() && i % 2 == 0) {
      const int32_t item = place.drops[i / 2 % place.drops.size()];
      param.dropItem = std::make_shared<Battle::EnemyUnitParam::DropItem>(
          Battle::EnemyUnitParam::DropItem{item, items.At(item).type, 1});
    }
    lineup.params.push_back(param);
    using Condition = Battle::EnemyAppearance::Condition;
    const Vec2 pos = {float(i % 2), float((i * 2 + 1) % size_t(mapSize.y))};
    const Condition condition = isLate ? Condition::MultipleDefeat : isBoss ? Condition::Defeat : Condition::Init;
    lineup.appearances.push_back({id, int32_t(condition), isLate ? "e1,e2" : isBoss ? "e1" : "", pos});
  }
  return lineup;
}

std::shared_ptr<Battle::BattleInitData> MakeBattle(const State& state, const Data::M_quest_stage& stage) {
  const auto& sizes = Master<Data::M_battle_field_size>(state);
  const auto& size = sizes.At(stage.m_battle_fieldsize_id);
  auto battle = std::make_shared<Battle::BattleInitData>();
  battle->stageId = stage.id;
  battle->stageTitle = stage.title;
  battle->mapSize = {float(size.x), float(size.y)};
  battle->backgroundId = stage.battle_background_id;
  battle->bgm = stage.bgm;
  battle->clearConditional = stage.clear_conditional;
  return battle;
}

const BattlePlace& FindPlace(const State& state, const Data::M_quest_stage& stage) {
  for (const BattlePlace& place : Sample<BattlePlace>(state, "battle/places.json")) {
    if (place.background == stage.battle_background_id) return place;
  }
  throw std::runtime_error("nobody fights at " + std::to_string(stage.battle_background_id));
}

/// Null when the player has no such unit. `mark` goes before its id: those of two players may be the same.
UnitPtr MakeOwned(const BattleUnits& builder, const PlayerAccount& account, const std::string& id,
                  const std::string& mark = "") {
  const auto owned = std::ranges::find(account.units, id, &Data::T_Unit::id);
  if (id.empty() || owned == account.units.end()) return nullptr;
  Data::T_Unit row = *owned;
  row.id = mark + id;
  return builder.Make(row, account.arms);
}

/// Null when none was chosen. Only what another player lends can be had.
std::shared_ptr<Battle::SuppoterUnit> Borrow(Call& call, const BattleUnits& builder,
                                             const RequestGetBattleInitData& asked) {
  const auto& chosen = asked.select_supporter;
  if (!chosen || chosen->main_unit_id.empty()) return nullptr;
  const PlayerAccount* lender = FindMember(call.state, chosen->t_member_id);
  const auto isChosen = [&](const Data::TSupporter& lent) {
    return lent.main_unit_id == chosen->main_unit_id && lent.sub_unit_id == chosen->sub_unit_id;
  };
  if (!lender || lender == call.account || std::ranges::none_of(lender->supporters, isChosen) || chosen->party_no < 1 ||
      chosen->party_no > kPartySize) {
    throw Answer::Http(400);
  }
  return std::make_shared<Battle::SuppoterUnit>(
      Battle::SuppoterUnit{chosen->party_no, MakeOwned(builder, *lender, chosen->main_unit_id, "s"),
                           MakeOwned(builder, *lender, chosen->sub_unit_id, "s")});
}

/// The supporter stands in the place of whoever has its slot.
void JoinParty(Battle::BattleInitData& battle, const State& state, const BattleUnits& builder,
               const PlayerAccount& account, const Data::TParty& party, const Data::M_quest_stage& stage) {
  const auto make = [&](const std::string& id) { return MakeOwned(builder, account, id); };
  const auto& supporter = battle.suppoterUnit;
  const auto& cells = Master<Data::M_battle_player_appearance_pos>(state);
  std::vector<Vec2> starts;
  for (const auto& cell : cells) {
    // The table counts from the players' own edge, and they come from the right.
    if (cell.m_battle_player_appearance_id != stage.m_battle_player_appearance_id) continue;
    starts.push_back({battle.mapSize.x - 1 - float(cell.x), float(cell.y)});
  }
  for (const Data::PartyUnit& place : party.main_units) {
    const UnitPtr unit = make(place.id);
    if (!unit || (supporter && supporter->no == place.no)) continue;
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
  if (!supporter) return;
  battle.playerAppearances.push_back({supporter->mainUnit->uniqueTag, starts.at(battle.playerAppearances.size())});
  if (!supporter->subUnit) return;
  if (auto coop = builder.MakeCoopSkill(*supporter->mainUnit, *supporter->subUnit)) {
    battle.playerUnitCoopSkill.push_back(std::move(*coop));
  }
}

Answer GetBattle(Call& call) {
  const auto asked = call.Read<RequestGetBattleInitData>();
  const Data::M_quest_stage* stage = asked ? FindStage(call.state, asked->stage_id) : nullptr;
  if (!stage) return Answer::Http(400);
  const bool isWar = stage->quest_kind == RixDef::Quest::kKindWar;
  const Data::TParty* party =
      FindParty(*call.account, isWar ? PartyKind::War : PartyKind::Default, asked->main_party_no);
  if (!party) return Answer::Http(400);

  const BattleUnits builder(call.state);
  const BattlePlace& place = FindPlace(call.state, *stage);
  auto battle = MakeBattle(call.state, *stage);
  battle->battleId = asked->battle_id.empty() ? BattleId{stage->id, party->no}.Make() : asked->battle_id;
  battle->battleType = int32_t(isWar ? RixDef::Battle::BattleType::War : RixDef::Battle::BattleType::Normal);
  battle->mEventId = asked->m_event_id;
  battle->itemIds = asked->item_ids;
  battle->partyNo = party->no;
  battle->suppoterUnit = Borrow(call, builder, *asked);
  battle->battleStory = SpecialsOf(call.state, *stage).stories;
  battle->clanCircleLvs = SpecialsOf(call.state, *stage).circles;
  JoinParty(*battle, call.state, builder, *call.account, *party, *stage);
  Lineup lineup = MakeLineup(call.state, builder, *stage, place, battle->mapSize);
  battle->enemyUnits = std::move(lineup.units);
  battle->enemySubUnits = std::move(lineup.buddies);
  battle->enemyUnitCoopSkill = std::move(lineup.coopSkills);
  battle->enemyUnitParams = std::move(lineup.params);
  battle->enemyAppearances = std::move(lineup.appearances);
  const auto isInside = [&](Vec2 pos) { return pos.x < battle->mapSize.x - 2 && pos.y < battle->mapSize.y; };
  for (Vec2 pos : place.obstacle) {
    if (isInside(pos)) battle->obstacle.push_back({pos});
  }
  for (const Battle::FieldEffect& effect : place.effects) {
    if (isInside(effect.pos)) battle->fieldEffects.push_back(effect);
  }
  return Answer::Of(Battle::InitDataResponse{battle, {}});
}

Answer GetTutorial(Call& call) {
  const Data::M_quest_stage* stage = FindStage(call.state, RixDef::Battle::kTutorialStageId);
  if (!stage) return Answer::Http(400);
  const BattleUnits builder(call.state);
  auto battle = MakeBattle(call.state, *stage);
  battle->battleId = BattleId{stage->id, 1}.Make();
  battle->battleType = int32_t(RixDef::Battle::BattleType::Tutorial);
  for (const TutorialUnit& row : Sample<TutorialUnit>(call.state, "battle/tutorial.json")) {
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
  return Answer::Of(Battle::InitDataResponse{battle, {}});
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
  const BattlePlace& place = FindPlace(call.state, stage);
  std::vector<Goods> loot;
  for (const auto& param : MakeLineup(call.state, builder, stage, place, {10, 7}).params) {
    if (defeated && !std::ranges::count(*defeated, param.uniqueTag)) continue;
    result.loot.gil += param.gil;
    result.loot.mana += param.mana;
    if (!param.dropItem) continue;
    const auto& drop = *param.dropItem;
    result.loot.drop_item_arr.push_back({{drop.m_item_id, drop.m_item_type, drop.num}, {}});
    loot.push_back({drop.m_item_type, drop.m_item_id, drop.num});
  }
  result.loot.exp = 10 * stage.difficulty;
  result.loot.free_exp = 20 * stage.difficulty;
  loot.push_back(Items(call.state, RixDef::Item::kGilID, result.loot.gil));
  loot.push_back(Items(call.state, RixDef::Item::kManaID, result.loot.mana));
  loot.push_back(Items(call.state, RixDef::Item::kFreeExpID, result.loot.free_exp));
  Changes changes;
  GiveOrSend(call, loot, stage.title, changes);
  result.t_item_arr = account.items;
  if (stage.quest_kind == RixDef::Quest::kKindStory) Tell(call, Deed::ClearStoryQuest);
  if (stage.quest_kind == RixDef::Quest::kKindChara) Tell(call, Deed::ClearCharaQuest);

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
  const auto& episodes = Master<Data::M_quest_episode>(state);
  const auto& chapters = Master<Data::M_quest_chapter>(state);
  const auto& episode = episodes.At(stage.m_quest_episode_id);
  const auto& chapter = chapters.At(episode.m_quest_chapter_id);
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
  const Data::M_quest_stage* stage = id ? FindStage(call.state, id->stage) : nullptr;
  if (!stage) return Answer::Http(400);
  if (stage->quest_kind == RixDef::Quest::kKindWar) {
    Battle::WarResultResponse answer;
    answer.result_data.victory_flg = sent->victoryFlg;
    return Answer::Of(answer);
  }
  const Data::TParty* party = FindParty(*call.account, PartyKind::Default, id->party);
  if (!party) return Answer::Http(400);
  Battle::ResultResponse answer;
  if (sent->victoryFlg) answer.result_data = TakeRewards(call, *stage, *party, sent->defeatEnemyIds);
  Describe(call.state, *stage, answer.result_data);
  return Answer::Of(answer);
}

Answer Skip(Call& call) {
  const auto asked = call.Read<RequestGetBattleInitData>();
  const Data::M_quest_stage* stage = asked ? FindStage(call.state, asked->stage_id) : nullptr;
  const Data::TParty* party = asked ? FindParty(*call.account, PartyKind::Default, asked->main_party_no) : nullptr;
  Changes spent;
  if (!stage || !party || !stage->skip_flg || !Take(call, {Items(call.state, RixDef::Item::kQuestSkipID, 1)}, spent)) {
    return Answer::Http(400);
  }
  Battle::ResultResponse answer{TakeRewards(call, *stage, *party, std::nullopt)};
  answer.result_data.consumption_t_item_arr = spent.items;
  Describe(call.state, *stage, answer.result_data);
  return Answer::Of(answer);
}

}  // namespace

void AddEnemiesAndDrops(const State& state, const StageRow& stage, Quest::StageInfo& info) {
  const Lineup lineup = MakeLineup(state, BattleUnits(state), stage, FindPlace(state, stage), {10, 7});
  for (const UnitPtr& unit : lineup.units) info.stageEnemys.push_back({unit->mCharaId, unit->rare});
  for (const auto& param : lineup.params) {
    if (!param.dropItem) continue;
    const Data::M_item& item = Master<Data::M_item>(state).At(param.dropItem->m_item_id);
    if (std::ranges::count(info.stageDropItems, item.id, &Quest::StageDropItem::id)) continue;
    info.stageDropItems.push_back({item.id, item.type, item.name, item.description, param.dropItem->num, item.rare});
  }
}

void AddBattle(Server& server) {
  server.Add("battle/get", Access::Player, GetBattle);
  server.Add("battle/get_tutorial", Access::Player, GetTutorial);
  server.Add("battle/result", Access::Player, TakeResult);
  server.Add("battle/skip", Access::Player, Skip);
}

}  // namespace LocalServer
