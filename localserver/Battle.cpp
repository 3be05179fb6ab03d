// Battles: who meets where.
#include "base/Record.h"
#include "battle/flow/BattleRecords.h"
#include "battle/model/BattleRequest.h"
#include "localserver/BattleUnits.h"
#include "localserver/Clans.h"
#include "localserver/Goods.h"
#include "localserver/Master.h"
#include "localserver/Players.h"
#include "localserver/Progress.h"
#include "localserver/Server.h"
#include "localserver/Sortie.h"
#include "localserver/War.h"

namespace LocalServer {

using Battle::RequestGetBattleInitData;
using Battle::UnitPtr;

/// A row of data/battle/places.json.
struct BattlePlace {
  // The key: FindPlace compares it with the stage's background, and the first row that matches is
  // taken.
  int32_t background = 0;
  // Repeated from the start when a stage wants more enemies than there are characters here. It
  // must not be empty for a stage that draws on it.
  std::vector<int64_t> crowd;  // characters, from the front
  int64_t boss = 0;            // enters last stages when its first followers have fallen
  // Handed out in turn to the first enemy, the third and so on, unless the stage has drops of its
  // own.
  std::vector<int32_t> drops;  // items
  std::vector<Vec2> obstacle;
};

struct StageEnemy {
  int64_t chara = 0;
  Vec2 pos;
  // Added to the steps that LevelOf gives for the stage, before they are turned into the level
  // shown.
  int32_t above = 0;  // steps, of the stage's
  bool isBoss = false;
  bool isLate = false;  // enters when the first have fallen
};

/// A row of data/battle/stages.json; data/source/battles.py explains it.
struct BattleStage {
  int32_t id = 0;
  std::vector<StageEnemy> enemies;  // in place of the place's crowd and boss, like the field
  std::vector<Vec2> obstacle;
  std::vector<Battle::FieldEffect> effects;
  // Comes before the crowd and counts as one of it. Being first, it is also the one whom buddy and
  // escapes concern.
  int64_t leader = 0;
  // Stands behind the first enemy as its second unit; 0 for none.
  int64_t buddy = 0;
  // Takes the place of the place's boss. It too enters only when no stage follows.
  int64_t boss = 0;
  bool escapes = false;
  // How many enemies, the leader included but not the boss; 0 leaves it to the difficulty. The
  // usual limit does not apply to it.
  int32_t crowd = 0;
  std::vector<int32_t> drops;  // one from each enemy, in place of the place's
  // Dealt out in turn, starting over when there are more enemies. If empty, each enemy gets 1.
  std::vector<int32_t> personalities;
  std::vector<Battle::BattleStoryData> stories;
};

/// A row of data/battle/tutorial.json.
struct TutorialUnit {
  std::string id;
  int64_t m_unit_id = 0;
  // For an enemy this counts in steps, and GetTutorial turns it into the level shown. For the
  // player's units it is the level itself.
  int32_t lv = 0;
  Vec2 pos;
  bool isEnemy = false;
};

}  // namespace LocalServer

template struct Tessmoor::Rix::Describes<LocalServer::BattlePlace, LocalServer::StageEnemy, LocalServer::BattleStage,
                                         LocalServer::TutorialUnit>;

namespace LocalServer {
namespace {

constexpr int32_t kUsualEnemies = 4;  // at most, and besides a boss
constexpr size_t kFrontRank = 2;      // when so many have fallen, the late ones enter

bool IsLast(const Data::M_quest_stage& stage) { return stage.next_stage_ids.empty(); }

// --- the enemies of a stage ---

const BattleStage& SpecialsOf(const State& state, const Data::M_quest_stage& stage) {
  // Most callers need no special case this way: the empty row has zeros and empty lists, which
  // mean that the place or the difficulty decides. It is static because a reference to it is
  // returned.
  static const BattleStage none;
  const BattleStage* found = Sample<BattleStage>(state, "battle/stages.json").Find(stage.id);
  return found ? *found : none;
}

// One side of a battle before it goes into the battle's data. Units, params and appearances run in
// step, one entry for each main unit in the same order. Buddies don't: a param names its buddy by
// subUniqueTag.
struct Lineup {
  std::vector<Battle::EnemyUnitParam> params;
  std::vector<Battle::EnemyAppearance> appearances;
  std::vector<UnitPtr> units, buddies;
  std::vector<Battle::PlayerUnitCoopSkill> coopSkills;
};

/// An enemy's level counts in steps. It shows that of a unit that has grown as far: first four steps a level, then one.
/// `levels` in data/source/units.py has the same numbers.
int32_t LevelOfUnit(int32_t steps) { return steps <= 29 ? 1 + (steps - 1) / 4 : steps - 21; }

/// The enemies' steps. Beside the story it rises faster, so that those quests last as long as the story does.
int32_t LevelOf(const Data::M_quest_stage& stage) {
  // At difficulty 5 a story stage gives 1 + 4 * 3 = 13 steps. Another quest's third stage gives 1
  // + 4 * 5 + 2 = 23, since there the number within the quest counts as well. LevelOfUnit shows
  // these as levels 4 and 6.
  const bool isStory = stage.quest_kind == RixDef::Quest::kKindStory;
  return 1 + (stage.difficulty - 1) * (isStory ? 3 : 5) + (isStory ? 0 : stage.no - 1);
}

/// Those whom the stage has placed itself, else as many of the place's crowd as its difficulty tells.
std::vector<StageEnemy> PlaceEnemies(const Data::M_quest_stage& stage, const BattleStage& special,
                                     const BattlePlace& place, Vec2 mapSize) {
  // A stage with its own enemies is taken as it is: leader, crowd and boss are not looked at then.
  std::vector<StageEnemy> enemies = special.enemies;
  if (!enemies.empty()) return enemies;
  // Difficulty 1 gives two enemies, 2 gives three, and from 4 on it stays at four.
  const size_t num = size_t(special.crowd ? special.crowd : std::min(2 + stage.difficulty / 2, kUsualEnemies));
  const auto add = [&](int64_t chara, bool isLate) {
    // Alternates between two columns and goes down two rows at a time, wrapping at the edge. With
    // seven rows the cells are (0,1), (1,3), (0,5), (1,0), (0,2), and none repeats before the
    // fifteenth enemy.
    const size_t i = enemies.size();
    enemies.push_back({chara, {float(i % 2), float((i * 2 + 1) % size_t(mapSize.y))}, 0, isLate, isLate});
  };
  // Must come before the crowd is filled up. The crowd is picked by the number of enemies so far,
  // so after a leader it begins with its second character.
  if (special.leader) add(special.leader, false);
  while (enemies.size() < num) add(place.crowd[enemies.size() % place.crowd.size()], false);
  // Comes on top of the number above. Through this way a boss is also late, which is why one flag
  // sets both fields.
  if (const int64_t boss = special.boss ? special.boss : place.boss; IsLast(stage) && boss) add(boss, true);
  return enemies;
}

Lineup MakeLineup(const State& state, const BattleUnits& builder, const Data::M_quest_stage& stage,
                  const BattlePlace& place, Vec2 mapSize) {
  using Condition = Battle::EnemyAppearance::Condition;
  // The rarity rises by one for every three of difficulty: 1 at difficulty 2, 2 at 3, and 5 from
  // 12 on.
  const int32_t level = LevelOf(stage), rare = std::min(1 + stage.difficulty / 3, 5);
  const auto& items = Master<Data::M_item>(state);
  const BattleStage& special = SpecialsOf(state, stage);
  const auto make = [&](const std::string& id, int64_t chara, int32_t above) {
    // A unit's id is that of its character with the rarity as the last digit: character 123 at
    // rarity 4 is unit 1234.
    const int64_t unitId = chara * 10 + rare;
    // Two measures of one enemy. At 13 steps a common enemy is built with the experience of level
    // 13 and shows level 4; one of the characters is built with the experience of level 4 as well.
    const int32_t steps = level + above, shown = LevelOfUnit(steps);
    const bool isUnit =
        chara < Data::M_chara::kCommonCharaIdOver;  // one of the characters takes the field against them
    const UnitPtr unit =
        builder.Make({.id = id, .m_unit_id = unitId, .exp = builder.ExpOf(unitId, isUnit ? shown : steps)});
    unit->lv = shown;
    return unit;
  };
  std::vector<int32_t> drops = special.drops.empty() ? place.drops : special.drops;
  // A character's quests drop that character's item and nothing else, whatever the stage or the
  // place lists.
  if (stage.quest_kind == RixDef::Quest::kKindChara) {
    drops = {Master<Data::M_chara>(state).At(stage.m_chara_id).m_item_id};
  }
  Lineup lineup;
  std::string first;  // those who are there from the start
  for (const StageEnemy& enemy : PlaceEnemies(stage, special, place, mapSize)) {
    const size_t i = lineup.units.size();
    const std::string id = "e" + std::to_string(i + 1);
    lineup.units.push_back(make(id, enemy.chara, enemy.above));
    // The reward goes by the stage's own steps, without what the single enemy has above them: 13
    // steps give 520 gil and 260 mana.
    Battle::EnemyUnitParam param{.uniqueTag = id, .aiPersonality = 1, .gil = 40 * level, .mana = 20 * level};
    param.isBoss = enemy.isBoss;
    if (!special.personalities.empty()) param.aiPersonality = special.personalities[i % special.personalities.size()];
    param.isEscape = i == 0 && special.escapes;
    if (param.isEscape) {
      // Common enemies have no figure that could flee: this one comes as the character whose looks it has.
      int64_t& figure = lineup.units[0]->mCharaId;
      figure = Master<Data::M_chara>(state).At(figure).enemy_resource_m_chara_id;
    }
    if (i == 0 && special.buddy) {
      // The buddy's tag comes from its partner's, so the first enemy's is \"e1b\" and can't meet
      // another enemy's. It has the stage's steps with nothing above.
      param.subUniqueTag = id + "b";
      const UnitPtr& buddy = lineup.buddies.emplace_back(make(param.subUniqueTag, special.buddy, 0));
      if (auto coop = builder.MakeCoopSkill(*lineup.units[0], *buddy)) lineup.coopSkills.push_back(std::move(*coop));
    }
    // Drops of the place go to every second enemy, those of the stage to each. With four enemies
    // and two items of the place, the first carries item 0, the third item 1, and the others
    // nothing.
    const size_t every = special.drops.empty() ? 2 : 1;
    if (!drops.empty() && i % every == 0) {
      const int32_t item = drops[i / every % drops.size()];
      param.dropItem = std::make_shared<Battle::EnemyUnitParam::DropItem>(
          Battle::EnemyUnitParam::DropItem{item, items.At(item).type, 1});
    }
    lineup.params.push_back(param);
    // A late enemy waits for those listed in `first` as it stands now. Late ones must therefore
    // come after the front rank in the list, or they would wait for too few.
    const Condition condition = enemy.isLate ? Condition::MultipleDefeat : Condition::Init;
    lineup.appearances.push_back({id, int32_t(condition), enemy.isLate ? first : "", enemy.pos});
    // Only the first two places in the list count, so this becomes \"e1,e2\". A late enemy on one
    // of them is left out, as it can't be waited for.
    if (!enemy.isLate && i < kFrontRank) first += (first.empty() ? "" : ",") + id;
  }
  return lineup;
}

/// Another player's war party, on the cells that face the player's own.
Lineup MakeWarLineup(const State& state, const BattleUnits& builder, const Data::M_quest_stage& stage,
                     const PlayerAccount& opponent) {
  // The opponent must have a war party with the number 1; whoever picks opponents has to see to
  // that.
  const Data::TParty& party = *FindParty(opponent, RixDef::Party::Kind::War, 1);
  // Null for a place that is empty or whose unit the opponent no longer has. Callers then leave
  // the place out.
  const auto make = [&](const std::vector<Data::PartyUnit>& places, int32_t no) -> UnitPtr {
    const auto place = std::ranges::find(places, no, &Data::PartyUnit::no);
    if (place == places.end()) return nullptr;
    const auto row = std::ranges::find(opponent.units, place->id, &Data::T_Unit::id);
    return row == opponent.units.end() ? nullptr : builder.Make(*row, opponent.arms);
  };
  Lineup lineup;
  int32_t no = 0;
  for (const auto& cell : Master<Data::M_battle_player_appearance_pos>(state)) {
    if (cell.m_battle_player_appearance_id != stage.m_battle_player_appearance_id) continue;
    // The first part raises the number and the second uses it raised, so both ask for the same
    // place. It goes up for empty places too: a gap in the party stays a gap on the field.
    const UnitPtr unit = make(party.main_units, ++no), buddy = make(party.sub_units, no);
    if (!unit) continue;
    lineup.units.push_back(unit);
    lineup.params.push_back({.uniqueTag = unit->uniqueTag, .aiPersonality = 1});
    // The cells are used as the table has them, while JoinParty mirrors the same ones. That sets
    // the two parties face to face.
    lineup.appearances.push_back({.enemyId = unit->uniqueTag, .pos = {float(cell.x), float(cell.y)}});
    if (!buddy) continue;
    lineup.params.back().subUniqueTag = lineup.buddies.emplace_back(buddy)->uniqueTag;
    if (auto coop = builder.MakeCoopSkill(*unit, *buddy)) lineup.coopSkills.push_back(std::move(*coop));
  }
  return lineup;
}

// Fills in what follows from the stage alone. Id, type, units and obstacles are left to GetBattle
// and GetTutorial.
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
  // A stage with a background that has no row can't be fought at all. This holds for wars too,
  // since GetBattle looks up the place before it knows the opponent.
  throw std::runtime_error("nobody fights at " + std::to_string(stage.battle_background_id));
}

/// Null without one.
std::shared_ptr<Battle::SuppoterUnit> MakeSupporter(const BattleUnits& builder, const std::optional<Loan>& loan) {
  if (!loan) return nullptr;
  // Takes the row by value, because its id is changed below and the loan must keep the real one.
  // An empty id stands for no unit.
  const auto make = [&](Data::T_Unit row) -> UnitPtr {
    if (row.id.empty()) return nullptr;
    row.id = "s" + row.id;  // the ids of two players' units may be the same
    return builder.Make(row, loan->arms);
  };
  return std::make_shared<Battle::SuppoterUnit>(Battle::SuppoterUnit{loan->slot, make(loan->main), make(loan->sub)});
}

/// The supporter stands in the place of whoever has its slot.
void JoinParty(Battle::BattleInitData& battle, const State& state, const BattleUnits& builder,
               const PlayerAccount& account, const Data::TParty& party, const Data::M_quest_stage& stage) {
  // Null for an empty place and for a unit that the account doesn't have.
  const auto make = [&](const std::string& id) -> UnitPtr {
    const auto row = std::ranges::find(account.units, id, &Data::T_Unit::id);
    return id.empty() || row == account.units.end() ? nullptr : builder.Make(*row, account.arms);
  };
  const auto& supporter = battle.suppoterUnit;
  const auto& cells = Master<Data::M_battle_player_appearance_pos>(state);
  std::vector<Vec2> starts;
  for (const auto& cell : cells) {
    // The table counts from the players' own edge, and they come from the right.
    if (cell.m_battle_player_appearance_id != stage.m_battle_player_appearance_id) continue;
    // Mirrors the column: on a field 10 wide, column 0 becomes 9 and column 1 becomes 8.
    starts.push_back({battle.mapSize.x - 1 - float(cell.x), float(cell.y)});
  }
  for (const Data::PartyUnit& place : party.main_units) {
    const UnitPtr unit = make(place.id);
    // Whoever is replaced by the supporter stays out together with the unit behind it, because the
    // second one is looked up only after this.
    if (!unit || (supporter && supporter->no == place.no)) continue;
    battle.playerUnits.push_back(unit);
    battle.playerUnitParams.push_back({unit->uniqueTag, place.no, false});
    // The next start goes to the next unit that really takes part, so gaps in the party close up.
    // The stage needs a cell for each of them and for the supporter; at() throws if they run out.
    battle.playerAppearances.push_back({unit->uniqueTag, starts.at(battle.playerAppearances.size())});
    const auto sub = std::ranges::find(party.sub_units, place.no, &Data::PartyUnit::no);
    const UnitPtr buddy = sub == party.sub_units.end() ? nullptr : make(sub->id);
    if (!buddy) continue;
    battle.playerUnits.push_back(buddy);
    // The second unit has the same number as its partner and is told from it by the flag. It gets
    // no appearance of its own, as it has no cell.
    battle.playerUnitParams.push_back({buddy->uniqueTag, place.no, true});
    if (auto coop = builder.MakeCoopSkill(*unit, *buddy)) battle.playerUnitCoopSkill.push_back(std::move(*coop));
  }
  if (!supporter) return;
  // The supporter takes the first start that the party has left free. Its units stay in
  // suppoterUnit and are not added to playerUnits.
  battle.playerAppearances.push_back({supporter->mainUnit->uniqueTag, starts.at(battle.playerAppearances.size())});
  if (!supporter->subUnit) return;
  if (auto coop = builder.MakeCoopSkill(*supporter->mainUnit, *supporter->subUnit)) {
    battle.playerUnitCoopSkill.push_back(std::move(*coop));
  }
}

Answer GetBattle(Call& call) {
  const auto asked = call.Need<RequestGetBattleInitData>();
  // A battle that is already running is sent again just as it was, with nothing set out or spent a
  // second time. That is what sortie.sent is kept for.
  if (!asked.battle_id.empty()) {
    return Answer::Of(Battle::InitDataResponse{NeedRunning(call, asked.battle_id).sent, std::nullopt});
  }
  Changes spent;
  Sortie& sortie = SetOut(call, asked, spent);
  const Data::M_quest_stage& stage = NeedBattleStage(call.state, sortie.stage);
  const bool isWar = stage.quest_kind == RixDef::Quest::kKindWar;

  const BattleUnits builder(call.state);
  const BattlePlace& place = FindPlace(call.state, stage);
  auto battle = MakeBattle(call.state, stage);
  battle->battleId = sortie.id;
  battle->battleType = int32_t(isWar ? RixDef::Battle::BattleType::War : RixDef::Battle::BattleType::Normal);
  battle->mEventId = sortie.event;
  battle->itemIds = sortie.tickets;
  battle->partyNo = sortie.party.no;
  // Must be set before JoinParty, which reads it from the battle to leave out the unit in that
  // slot.
  battle->suppoterUnit = MakeSupporter(builder, sortie.loan);
  battle->battleStory = SpecialsOf(call.state, stage).stories;
  if (const KeptClan* clan = FindClanOf(call.state, *call.account)) battle->clanCircleLvs = CircleLevelsOf(*clan);
  JoinParty(*battle, call.state, builder, *call.account, sortie.party, stage);
  // A war without another player to meet is fought against the usual enemies of the place.
  const PlayerAccount* opponent = isWar ? WarOpponent(call) : nullptr;
  Lineup lineup = opponent ? MakeWarLineup(call.state, builder, stage, *opponent)
                           : MakeLineup(call.state, builder, stage, place, battle->mapSize);
  battle->enemyUnits = std::move(lineup.units);
  battle->enemySubUnits = std::move(lineup.buddies);
  battle->enemyUnitCoopSkill = std::move(lineup.coopSkills);
  battle->enemyUnitParams = std::move(lineup.params);
  battle->enemyAppearances = std::move(lineup.appearances);
  // The obstacles of a place serve fields of several sizes, so those outside this one are dropped.
  // The last two columns are kept free as well, on the side where the player's party starts: on a
  // field 10 wide, column 7 is the last to have one.
  const auto isInside = [&](Vec2 pos) { return pos.x < battle->mapSize.x - 2 && pos.y < battle->mapSize.y; };
  const BattleStage& special = SpecialsOf(call.state, stage);
  // With its own enemies a stage brings its own obstacles too, even if that means none. They were
  // placed for this very stage, so they aren't filtered.
  const bool hasOwnField = !special.enemies.empty();
  for (Vec2 pos : hasOwnField ? special.obstacle : place.obstacle) {
    if (hasOwnField || isInside(pos)) battle->obstacle.push_back({pos});
  }
  battle->fieldEffects = special.effects;
  // Kept once everything is filled in, so that a later request with this battle's id gets the same
  // enemies, drops and cells.
  sortie.sent = battle;
  return Answer::Of(Battle::InitDataResponse{battle, spent.items});
}

Answer GetTutorial(Call& call) {
  const Data::M_quest_stage& stage = NeedBattleStage(call.state, RixDef::Battle::kTutorialStageId);
  const BattleUnits builder(call.state);
  auto battle = MakeBattle(call.state, stage);
  battle->battleId = "tutorial";
  battle->battleType = int32_t(RixDef::Battle::BattleType::Tutorial);
  for (const TutorialUnit& row : Sample<TutorialUnit>(call.state, "battle/tutorial.json")) {
    const UnitPtr unit =
        builder.Make({.id = row.id, .m_unit_id = row.m_unit_id, .exp = builder.ExpOf(row.m_unit_id, row.lv)});
    if (row.isEnemy) {
      // The unit was built with the experience of its steps; only now does it get the level that
      // is shown, as in MakeLineup.
      unit->lv = LevelOfUnit(unit->lv);
      battle->enemyUnits.push_back(unit);
      battle->enemyUnitParams.push_back({.uniqueTag = row.id, .aiPersonality = 1});
      battle->enemyAppearances.push_back({.enemyId = row.id, .pos = row.pos});
    } else {
      battle->playerUnits.push_back(unit);
      // The unit has just been added, so the size is its number, counting from 1.
      battle->playerUnitParams.push_back({row.id, int32_t(battle->playerUnits.size()), false});
      battle->playerAppearances.push_back({row.id, row.pos});
    }
  }
  return Answer::Of(Battle::InitDataResponse{battle, {}});
}

}  // namespace

// Builds the line-up anew rather than looking up a battle. Nothing in it is left to chance, so it
// names the enemies that MakeLineup gives to GetBattle. The size of the field affects only the
// cells, which are not returned, so a fixed one will do.
std::vector<Battle::EnemyUnitParam> EnemiesOf(const State& state, const StageRow& stage) {
  return MakeLineup(state, BattleUnits(state), stage, FindPlace(state, stage), {10, 7}).params;
}

void AddEnemiesAndDrops(const State& state, const StageRow& stage, Quest::StageInfo& info) {
  const Lineup lineup = MakeLineup(state, BattleUnits(state), stage, FindPlace(state, stage), {10, 7});
  // One entry for each enemy, so the same character can be listed several times. Buddies are not
  // among them.
  for (const UnitPtr& unit : lineup.units) info.stageEnemys.push_back({unit->mCharaId, unit->rare});
  for (const auto& param : lineup.params) {
    if (!param.dropItem) continue;
    const Data::M_item& item = Master<Data::M_item>(state).At(param.dropItem->m_item_id);
    // An item that several enemies carry is listed once, with the number from the first of them.
    if (std::ranges::count(info.stageDropItems, item.id, &Quest::StageDropItem::id)) continue;
    info.stageDropItems.push_back({item.id, item.type, item.name, item.description, param.dropItem->num, item.rare});
  }
}

void AddBattle(Server& server) {
  server.Add("battle/get", Access::Player, GetBattle);
  server.Add("battle/get_tutorial", Access::Player, GetTutorial);
}

}  // namespace LocalServer
