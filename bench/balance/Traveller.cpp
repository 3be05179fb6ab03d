/*
 * Plays one simulated player against the local server: it fights battles in which the computer
 * moves both sides, and spends what they bring on the party. Look reads the account's state
 * directly, so the steps between battles decide by what it shows and then make their changes
 * through Ask and Send. Try and Play share Fight, but only Play reports the result to the server.
 * Pass repeats Play until the stage is won and then calls Prepare, whose steps build on one
 * another. Party number 1 is the one that fights and the one that gets formed.
 */
#include "bench/balance/Traveller.h"

#include "base/Random.h"
#include "base/Record.h"
#include "battle/flow/BattleRecords.h"
#include "battle/model/BattleRequest.h"
#include "core/master/MasterDataManager.h"
#include "gacha/GachaRecords.h"
#include "localserver/BattleUnits.h"
#include "localserver/Master.h"
#include "localserver/Players.h"
#include "localserver/Sortie.h"
#include "party/PartyRecords.h"
#include "present/PresentRecords.h"
#include "present/beginner/BeginnerMissionRecords.h"
#include "present/mission/MissionRecords.h"
#include "tests/battle/QuickBattle.h"
#include "unit/arms/ArmsRecords.h"
#include "unitdetail/UnitGrowthRecords.h"

template struct Tessmoor::Rix::Describes<Tessmoor::Rix::Trials, Tessmoor::Rix::Visit, Tessmoor::Rix::Standing>;

namespace Tessmoor::Rix {

using namespace Battle;
using namespace RixDef::Item;
using LocalServer::Owner;

// Ends a battle that neither side can finish. The loop in Fight stops at this turn number, and the
// trial then takes whatever IsWinResult says at that point.
constexpr int32_t kMostTurns = 400;
constexpr int32_t kOwnTurn = 8, kEnemyTurn = 4;  // seconds: half of the first is thinking

// Keeps sums, so an average needs dividing: by battles, or by blowsDealt for blows. A field added
// to Trials has to be added here too, or the trials of a Visit lose it. Only Play fills risen, so
// it stays 0 in what Try sums up.
void Trials::Add(const Trials& other) {
  battles += other.battles;
  wins += other.wins;
  turns += other.turns;
  seconds += other.seconds;
  lostHp += other.lostHp;
  crowns += other.crowns;
  blows += other.blows;
  blowsDealt += other.blowsDealt;
  skills += other.skills;
  risen += other.risen;
}

Traveller::Traveller(Habits habits) : m_Habits(habits) {
  server.StartAs("new");
  server.StopWatching();
  server.Change([&](LocalServer::State& state) {
    // A fixed clock and a seed taken from the habits let two runs with the same luck begin from
    // the same state.
    state.time = 1776222000;  // a Wednesday
    state.seed = habits.luck;
  });
  Make<MasterDataManager>();
  if (!Run(HttpManager::Instance()->VersionCheck())) throw std::runtime_error("the player can't log in");
  // Who doesn't raise keeps the party of the start. Prepare has the same guard, so Pass leaves
  // that party alone as well.
  if (!habits.raises) return;
  Receive();
  FormParty();  // the guide's first task: somebody for the free place
  Prepare();
}

// The return type makes Look hand out a vector with its own rows, which outlives the access to the
// server's state.
std::vector<LocalServer::StageRow> Traveller::Stages() {
  return Look([](Owner owner) -> std::vector<LocalServer::StageRow> {
    return LocalServer::Master<LocalServer::StageRow>(owner.state);
  });
}

int32_t Traveller::Count(int32_t item) {
  return Look([&](Owner owner) { return CountOf(owner.account, item); });
}

void Traveller::OpenAll() { server.Change(LocalServer::OpenAllStages); }

// In battle.

namespace {

/// The computer plays it to its end. The log is what the result's call sends.
Trials Fight(const BattleInitData& data, ResultSendData& sent) {
  QuickBattle battle(data);
  const BattleManager& manager = battle.Managers().battle;
  const BattleUnitManager& units = battle.Managers().units;
  Trials trial{.battles = 1};
  // The condition does the work: it takes a turn, then checks the limit. The battle ends when
  // TakeTurn says so or when turn 400 is reached.
  while (battle.TakeTurn() && manager.nowTurnNum() < kMostTurns) {
  }
  trial.turns = manager.nowTurnNum();
  trial.wins = manager.IsWinResult();
  std::string acting;
  for (const EventLogBase& entry : manager.getEventLog()) {
    if (const auto* turn = entry.As<SystemLog>()) {
      acting = turn->data.uniqueTag;
      const BattleUnit* unit = units.GetUnit(acting);
      // A turn whose unit isn't found counts as an enemy's. Three turns of the player's and two of
      // the enemy's make 3 * 8 + 2 * 4 = 32 seconds.
      trial.seconds += unit && unit->unitType == UnitType::Player ? kOwnTurn : kEnemyTurn;
    }
    const auto* hit = entry.As<DamageLog>();
    const bool isBlow = hit && !hit->data.attackUnitTag.empty();  // others come from cells and ailments
    const BattleUnit* attacker = isBlow ? units.GetUnit(hit->data.attackUnitTag) : nullptr;
    // The lines below read the first skill and the first target, so entries without either have to
    // be left out here.
    if (!attacker || attacker->activeSkills.empty() || hit->data.targetUnitTag.empty()) continue;
    const BattleUnit* target = units.GetUnit(hit->data.targetUnitTag[0]);
    // The first active skill is the plain attack. Only its first target and first damage value
    // count, and bosses don't. 300 damage against 1200 HP adds 0.25; 2000 damage adds 1 and no
    // more, so overkill doesn't lift the average.
    if (attacker->unitType == UnitType::Player && hit->data.id == attacker->activeSkills[0].id && !target->isBoss) {
      trial.blows += std::min(1.0f, float(hit->data.damage[0]) / float(target->Hp()));
      ++trial.blowsDealt;
    }
  }
  for (const EventLogBase& entry : manager.getEventLog()) {
    const auto* used = entry.As<SkillActiveLog>();
    const BattleUnit* unit = used ? units.GetUnit(used->activeUnitTag) : nullptr;
    if (!unit || unit->unitType != UnitType::Enemy) continue;
    // Starts at 1 to pass over the plain attack. Each comparison adds 0 or 1.
    for (size_t i = 1; i < unit->activeSkills.size(); ++i) trial.skills += unit->activeSkills[i].id == used->skillId;
  }
  double hp = 0, left = 0;
  // Starts as the win and is cleared by the first unit that has fallen, so a lost battle can't
  // earn a crown even if everybody stands.
  trial.crowns = trial.wins;
  for (const BattleUnit* unit : units.GetPlayerUnits()) {
    hp += unit->Hp();
    left += unit->IsAlive() ? unit->CurrentHp() : 0;
    trial.crowns &= unit->IsAlive();
  }
  // A share of the whole party's HP, not an average of the units' shares. With two units of 1000
  // HP, one fallen and one at 500, it is 1 - 500 / 2000 = 0.75.
  trial.lostHp = float(1 - left / hp);
  sent = {manager.GetBattleId(), trial.wins > 0, manager.ShapeResultLog(), units.GetDeadIds(UnitType::Enemy), {}};
  return trial;
}

}  // namespace

Visit Traveller::Try(const LocalServer::StageRow& stage, int battles) {
  auto request = RequestGetBattleInitData::Make();
  request.stage_id = stage.id;
  request.main_party_no = 1;
  // One request serves all the trials. The answer is kept packed, and each round unpacks its own
  // copy, because a fight changes the units in it and the next one must begin with fresh ones.
  const std::string record = Pack(Ask<InitDataResponse>("battle/get", request));
  Visit visit{stage.id, stage.title, stage.difficulty, {}, Party()};
  visit.playerLevel = Look([](Owner owner) { return int32_t(owner.account.player.lv); });
  visit.gil = Count(kGilID), visit.mana = Count(kManaID), visit.gems = Count(kDiaFreeID);
  for (int i = 0; i < battles; ++i) {
    auto data = Unpack<InitDataResponse>(record).value().battle_init_data;
    data->Init();
    // Seeded after Init and right before the fight, so that a trial depends on luck and its number
    // alone: luck 2 and trial 3 give 2003. Pass starts at offset 501 and so fights with other
    // seeds than the first 501 trials.
    Random::Seed(m_Habits.luck * 1000 + uint32_t(i));
    ResultSendData sent;
    // What Fight put into sent is dropped: without battle/result the server books neither a
    // victory nor its rewards.
    visit.trials.Add(Fight(*data, sent));
  }
  return visit;
}

Trials Traveller::Play(const LocalServer::StageRow& stage, uint32_t luck, bool mustWin) {
  auto request = RequestGetBattleInitData::Make();
  request.stage_id = stage.id;
  request.main_party_no = 1;
  const auto data = Ask<InitDataResponse>("battle/get", request).battle_init_data;
  data->Init();
  Random::Seed(m_Habits.luck * 1000 + luck);
  ResultSendData sent;
  Trials trial = Fight(*data, sent);
  // Sets the flag for the server and the trial's win together. The log, the fallen and the crowns
  // stay as they were fought, so a forced win can come without a crown.
  if (mustWin) trial.wins = sent.victoryFlg = true;
  const auto result = Ask<ResultResponse>("battle/result", sent).result_data;
  // The two lists are matched by index. The records are built into units to learn their levels,
  // and a unit that gains several levels at once still counts as one.
  for (size_t i = 0; i < result.before_t_unit.size(); ++i) {
    trial.risen += Look([&](Owner owner) {
      const LocalServer::BattleUnits builder(owner.state);
      return builder.Make(result.before_t_unit[i])->lv < builder.Make(result.after_t_unit[i])->lv;
    });
  }
  return trial;
}

int32_t Traveller::Pass(const LocalServer::StageRow& stage) {
  constexpr uint32_t kTries = 10;
  Trials last;
  if (stage.is_story_only) {
    Ask<Quest::Stage::StoryOnlyResponse>("battle/story", Quest::Stage::StoryOnlyRequest{stage.id});
  } else {
    // Tries seeds 501, 502 and so on until a win. The tenth try is forced, so the loop ends there
    // at the latest. Only the winning battle's risen is returned; a stage with nothing but story
    // returns 0.
    for (uint32_t i = 1; !last.wins; ++i) last = Play(stage, 500 + i, i == kTries);
  }
  Prepare();
  return last.risen;
}

// The ticket is only of use where the stage allows skipping and all its missions are done. Ask
// this before Skip, which sends its request without looking.
bool Traveller::CanSkip(const LocalServer::StageRow& stage) {
  return stage.skip_flg && Count(kQuestSkipID) > 0 &&
         Look([&](Owner owner) { return RecordOf(owner, stage).IsCompleteMission(); });
}

void Traveller::Skip(const LocalServer::StageRow& stage) {
  auto request = RequestGetBattleInitData::Make();
  request.stage_id = stage.id;
  request.main_party_no = 1;
  request.item_ids = {kQuestSkipID};
  Send("battle/skip", request);
}

// Between the battles.

std::vector<Data::T_Unit*> Traveller::Fighters(Owner owner) {
  // The pointers lead into the owner's account, so use them only inside the Look that gave the
  // owner. Places whose id finds no unit are left out, and the order of the places is kept.
  std::vector<Data::T_Unit*> units;
  for (const auto& place : LocalServer::FindParty(owner.account, RixDef::Party::Kind::Default, 1)->main_units) {
    if (Data::T_Unit* unit = FindUnit(owner.account, place.id)) units.push_back(unit);
  }
  return units;
}

void Traveller::Prepare() {
  if (!m_Habits.raises) return;
  // The order matters. Rewards pay for what follows, and new units must be there before the party
  // is formed. Equip, RaiseUnits, RaiseArms and OpenSpheres look at that party, RaiseArms also at
  // what Equip has put on. Evolve comes before OpenSpheres because a unit's rarity limits its
  // spheres.
  Receive();
  if (m_Habits.summons) Summon();
  FormParty();
  Equip();
  RaiseUnits();
  Evolve();
  RaiseArms();
  OpenSpheres();
}

void Traveller::Receive() {
  using namespace Mission;
  Ask<Present::AllRecieveData>("present/all_receive", Present::PageRequest());
  // A snapshot: a mission that these rewards complete in turn waits for the next Receive. Ask
  // throws when a call fails, so a refused claim ends the run.
  const auto board = Ask<MissionsResponse>("mission/get_data", Present::PageRequest());
  for (const TMission& mission : board.t_mission_daily_array) {
    if (mission.IsWaiting()) Ask<DailyRecieveResponse>("mission/receive_daily", RecieveRequest{mission.clear_category});
  }
  for (const TMission& mission : board.t_mission_total_array) {
    if (mission.IsWaiting()) Ask<TotalRecieveResponse>("mission/receive_total", RecieveRequest{mission.clear_category});
  }
  using namespace BeginnerMission;
  const auto guide = Ask<GetBeginnerMissionDataResponse>("beginnerMission/get_data", Present::PageRequest());
  for (const BeginnerMissionData& mission : guide.beginnerMissionData) {
    if (mission.GetState() != BeginnerMissionData::MissionState::Clear) continue;
    Ask<ReceiveRewardRequestResponse>("beginnerMission/receive_reward", ReceiveRewardRequest{mission.id});
  }
}

/// Ten at a time, as the guide tells.
void Traveller::Summon() {
  // Counts again before each draw. If a draw takes kPrice, 6000 gems give two draws and leave
  // 1000. A refused draw throws, so the loop can't go on asking for it.
  constexpr int32_t kTen = 100101, kPrice = 2500;
  while (Count(kDiaFreeID) >= kPrice) Ask<Gacha::Draw::Response>("gacha/draw", Gacha::Draw::Request{kTen, true});
}

/// The strongest by the shown power, with one healer and no more than two shields. Who is left stands behind them.
void Traveller::FormParty() {
  // Look returns an edited copy of the party. The account itself changes only with party/set
  // below.
  const Data::TParty party = Look([](Owner owner) {
    struct Candidate {
      const Data::T_Unit* unit;
      int32_t chara, role, power;
    };
    const LocalServer::BattleUnits builder(owner.state);
    std::vector<Candidate> candidates;
    for (const Data::T_Unit& unit : owner.account.units) {
      const UnitPtr built = builder.Make(unit, owner.account.arms);
      candidates.push_back({&unit, built->baseId(), built->role, built->GetMainPower()});
    }
    // Stable, so that units of equal power keep the account's order and the same state gives the
    // same party.
    std::ranges::stable_sort(candidates, std::greater(), &Candidate::power);
    Data::TParty party = *LocalServer::FindParty(owner.account, RixDef::Party::Kind::Default, 1);
    std::vector<Candidate> mains, others;
    // Compares characters, not units: a second unit of the same character can't join the mains.
    const auto isIn = [&](const Candidate& it) { return std::ranges::count(mains, it.chara, &Candidate::chara) > 0; };
    const auto isHealer = [](const Candidate& it) { return it.role == 7; };
    const auto isShield = [](const Candidate& it) { return it.role == 5 || it.role == 6; };
    const size_t places = party.main_units.size();
    // The best healer goes in first whatever their power, or stronger units could fill the places
    // before one is reached.
    if (const auto healer = std::ranges::find_if(candidates, isHealer); healer != candidates.end()) {
      mains.push_back(*healer);
    }
    for (const Candidate& it : candidates) {
      if (isIn(it)) continue;
      // With five places and, by falling power, three shields, a healer and two others, the mains
      // become the healer, the first two shields and the two others. The third shield goes to the
      // others.
      const bool isTooMany = isHealer(it) || (isShield(it) && std::ranges::count_if(mains, isShield) > 1);
      (mains.size() < places && !isTooMany ? mains : others).push_back(it);
    }
    // Places still free are filled without regard to roles, since a third shield is better than a
    // gap.
    for (const Candidate& it : others) {
      if (mains.size() < places && !isIn(it)) mains.push_back(it);
    }
    // Drops those just moved up, and also other units of a character who is among the mains by
    // now.
    std::erase_if(others, isIn);
    for (size_t i = 0; i < places; ++i) {
      // Places beyond the mains get an empty id, which clears whoever stood there before. Nobody
      // is put behind an empty place.
      party.main_units[i].id = i < mains.size() ? mains[i].unit->id : "";
      party.sub_units[i].id = i < mains.size() && i < others.size() ? others[i].unit->id : "";
    }
    return party;
  });
  Send("party/set", Party::SetPartyRequest{party.kind, {party}});
}

/// The best that is free into each empty slot, and into a worse one's place.
void Traveller::Equip() {
  const auto requests = Look([](Owner owner) {
    std::vector<Arms::EquipRequest> requests;
    // A copy that serves as the pool of what is still free. Earlier places choose first.
    std::vector<Data::T_Arms> arms = owner.account.arms;
    // Rarity goes before level as long as levels stay below 100: rarity 3 at level 20 gives 320,
    // rarity 2 at level 40 gives 240.
    std::ranges::stable_sort(arms, std::greater(), [](const Data::T_Arms& it) { return it.rare * 100 + it.lv; });
    for (int32_t slot = 1; slot <= 3; ++slot) {
      for (const Data::T_Unit* unit : Fighters(owner)) {
        // The last digit of m_unit_id is the rarity, the rest the character: 10234 is character
        // 1023 with rarity 4.
        const int32_t role = LocalServer::Master<Data::M_chara>(owner.state).At(unit->m_unit_id / 10).role;
        const auto best = std::ranges::find_if(arms, [&](const Data::T_Arms& it) {
          const auto& kind = LocalServer::Master<Data::M_arms_equipment>(owner.state).At(it.m_arms_equipment_id);
          const bool isCursed = it.m_arms_equipment_id == 3005;
          return kind.equipment_type == slot && std::ranges::count(kind.unit_type, role) && !isCursed;
        });
        if (best == arms.end()) continue;
        if (best->equip_t_unit_id != unit->id) requests.push_back({unit->id, slot, best->id});
        // Taken from the pool even if the unit wears it already, or the next one would be given
        // the same piece.
        arms.erase(best);
      }
    }
    return requests;
  });
  for (const Arms::EquipRequest& request : requests) Send("arms/equip", request);
}

/// Always the one who fights with the lowest level.
void Traveller::RaiseUnits() {
  const auto gains = Look([](Owner owner) {
    // The levels are worked out on copies and summed up by unit, so each unit needs one call
    // however many levels it gains.
    std::map<std::string, int32_t> gains;
    const LocalServer::BattleUnits builder(owner.state);
    std::vector<Data::T_Unit> units;
    for (const Data::T_Unit* unit : Fighters(owner)) units.push_back(*unit);
    for (int32_t left = CountOf(owner.account, kFreeExpID); !units.empty();) {
      const auto levelOf = [&](const Data::T_Unit& unit) { return builder.Make(unit)->lv; };
      Data::T_Unit& lowest = *std::ranges::min_element(units, {}, levelOf);
      const UnitPtr built = builder.Make(lowest);
      const int32_t lacking = builder.ExpOf(lowest.m_unit_id, built->lv + 1) - lowest.exp;
      // Stops for everybody once the lowest is at the limit or can't be paid for; the rest of the
      // experience is kept. If a unit has 130 and the next level begins at 200, it lacks 70.
      if (built->lv >= built->GetMaxLv() || lacking > left) break;
      left -= lacking;
      lowest.exp += lacking;
      gains[lowest.id] += lacking;
    }
    return gains;
  });
  for (const auto& [unit, exp] : gains) Send("unit/grow", UnitDetail::InjectionExpRequest{unit, exp});
}

void Traveller::Evolve() {
  const auto ready = Look([](Owner owner) {
    std::vector<std::string> ready;
    for (const Data::T_Unit& unit : owner.account.units) {
      const auto& chara = LocalServer::Master<Data::M_chara>(owner.state).At(unit.m_unit_id / 10);
      for (const auto& cost : LocalServer::Master<Data::M_unit_evolution>(owner.state)) {
        const bool isDue = cost.evoType == chara.evo_type && cost.rare == unit.m_unit_id % 10 &&
                           CountOf(owner.account, chara.m_item_id) >= cost.usePiece;
        // Each unit is checked against the whole balance, though two might need the same gil. That
        // is why only the first is evolved below, and the next has to wait for another Prepare.
        if (isDue && CountOf(owner.account, kGilID) >= cost.useGil) ready.push_back(unit.id);
      }
    }
    return ready;
  });
  if (!ready.empty()) Send("unit/evolve", UnitDetail::UnitRequest{ready.front()});
}

/// Always what somebody who fights wears at the lowest level.
void Traveller::RaiseArms() {
  const auto next = [](Owner owner) {
    const auto& party = *LocalServer::FindParty(owner.account, RixDef::Party::Kind::Default, 1);
    const Data::T_Arms* lowest = nullptr;
    for (const Data::T_Arms& arms : owner.account.arms) {
      const bool isWorn = !arms.equip_t_unit_id.empty() && party.GetMainUnitIdx(arms.equip_t_unit_id);
      // The limit is ten levels for each rarity, so rarity 3 stops at 30. Of equal levels the
      // first found is kept.
      if (isWorn && arms.lv < 10 * arms.rare && (!lowest || arms.lv < lowest->lv)) lowest = &arms;
    }
    const auto& levels = LocalServer::Master<Data::M_arms_parameter>(owner.state);
    const auto level = std::ranges::find_if(levels, [&](const Data::M_arms_parameter& it) {
      // With nothing left to raise, lowest is null, no row matches, and the empty request ends the
      // loop below.
      return lowest && it.m_arms_equipment_id == lowest->m_arms_equipment_id && it.rare == lowest->rare &&
             it.lv == lowest->lv;
    });
    const bool canPay = level != levels.end() && CountOf(owner.account, kManaID) >= level->need_lvup_mana;
    return canPay ? Arms::LvUpRequest{lowest->id, 1} : Arms::LvUpRequest();
  };
  // Looks again after each level, because the mana and the lowest piece have changed.
  for (auto request = Look(next); request.count > 0; request = Look(next)) Send("arms/lvup", request);
}

/// As far as the materials reach, for the strongest first.
void Traveller::OpenSpheres() {
  const auto next = [](Owner owner) {
    using Data::M_unit_board;
    const auto& boards = LocalServer::Master<M_unit_board>(owner.state);
    for (const Data::T_Unit* unit : Fighters(owner)) {
      const int32_t type = LocalServer::Master<Data::M_chara>(owner.state).At(unit->m_unit_id / 10).board_type;
      const auto isOpen = [&](const M_unit_board& it) {
        return std::ranges::count(unit->completed_board_nos, it.no) > 0;
      };
      for (const M_unit_board& sphere : boards) {
        if (sphere.boardType != type || sphere.rare > unit->m_unit_id % 10 || isOpen(sphere)) continue;
        // The sphere that leads to this one. One without a predecessor can be opened at once;
        // otherwise the predecessor must be open already.
        const auto before = std::ranges::find(boards, sphere.id, &M_unit_board::nextId);
        const bool isPaid = std::ranges::all_of(sphere.sphereRelaseItems, [&](const auto& item) {
          return CountOf(owner.account, int32_t(item.id)) >= item.num;
        });
        if ((before != boards.end() && !isOpen(*before)) || !isPaid) continue;
        if (CountOf(owner.account, kGilID) < sphere.useGil) continue;
        // One sphere at a time: the next Look sees the materials that are left, and the spheres
        // that this one has made reachable.
        return UnitDetail::ReleaseRequest{unit->id, {sphere.id}};
      }
    }
    return UnitDetail::ReleaseRequest();
  };
  for (auto request = Look(next); !request.ids.empty(); request = Look(next)) Send("unit/release", request);
}

std::string Traveller::Party() {
  return Look([](Owner owner) {
    const LocalServer::BattleUnits builder(owner.state);
    std::string text;
    for (const Data::T_Unit* unit : Fighters(owner)) {
      const UnitPtr built = builder.Make(*unit);
      text += Fill("{0}★{1}Lv{2} ", built->name, built->rare, built->lv);
    }
    return text;
  });
}

}  // namespace Tessmoor::Rix
