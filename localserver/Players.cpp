/*
 * Makes up the sample players and answers what other features ask about any player: lists,
 * lookups, parties, power and lent units. SamplePlayers builds state.samples on first use from a
 * fixed list and the master tables, and AllPlayers joins them to the accounts of the devices. The
 * lookups by member id and by number scan that joined list. LetSamplesPlay refreshes the samples
 * when state.samplesDay is no longer today or when the clock has gone back. What it refreshes
 * keeps its ids, so parties and lent units stay valid.
 */
#include "localserver/Players.h"

#include "core/player/PlayerUnit.h"
#include "core/records/ClanRecords.h"
#include "localserver/BattleUnits.h"
#include "localserver/Clock.h"
#include "localserver/Master.h"

namespace LocalServer {

using PartyKind = RixDef::Party::Kind;

namespace {

struct SamplePlayer {
  const char* name;
  int32_t lv;
  int hours;  // since the last login
};

// clang-format off
constexpr SamplePlayer kSamples[] = {
    {"ヒナタ", 42, 0}, {"星見のロク", 18, 3}, {"ナナセ", 77, 30}, {"よもぎ団子", 5, 1}, {"カナデ", 60, 200},
    {"夜更かしのフクロウ", 33, 9}, {"ミオ", 24, 50}, {"トウヤ", 51, 700}, {"白波のセツ", 12, 14}, {"コトリ", 29, 5},
    {"アサヒ", 80, 1}, {"灯台守ゲン", 66, 2}, {"すずらん", 15, 20}, {"ユズリハ", 47, 6}, {"北風のジン", 72, 0},
    {"こもれび", 21, 75}, {"レンゲ", 52, 4}, {"三日月パン", 11, 11}, {"ソウマ", 56, 26}, {"雨宿りのネコ", 27, 2},
    {"チドリ", 63, 8}, {"ほうじ茶", 14, 120}, {"イブキ", 45, 1}, {"鐘つきのマル", 70, 16}, {"ツバキ", 69, 3},
    {"まどろみ", 19, 340}, {"ハクト", 53, 7}, {"峠のオリベ", 31, 44}, {"シグレ", 75, 0}, {"きなこもち", 10, 5},
    {"ワカバ", 23, 13}, {"流れ星のテツ", 58, 28}, {"スミレ", 40, 2}, {"おぼろ", 16, 96}, {"クレハ", 64, 10},
    {"渡し舟のゴロウ", 49, 1}, {"ノノカ", 26, 18}, {"ひだまり", 13, 4}, {"ライゾウ", 71, 55}, {"笛吹きのリン", 36, 6},
    {"カンナ", 54, 0}, {"どんぐり", 20, 160}, {"ミナト", 44, 12}, {"宵待ちのアヤ", 61, 3}, {"フブキ", 74, 22},
    {"金平糖", 17, 9}, {"タツミ", 67, 1}, {"野いちご", 28, 36}};
// clang-format on
constexpr int32_t kFirstMember = 900001;
// A sample's place in the list is added to both first values: place 3 is member 900004 with number
// 200000004. Moving a row in the list would therefore give its identity to somebody else.
constexpr int64_t kFirstNumber = 200000001;

// LetSamplesPlay gives these samples no new logins, so that some players stay away for long.
bool StaysAway(int32_t place) { return kSamples[place].hours >= 24 * Data::TClanMember::kLeaderRelegationNumDays; }

/// Those who can be owned.
std::vector<int64_t> CharasOf(const State& state) {
  std::vector<int64_t> charas;
  for (const Data::M_unit& unit : Master<Data::M_unit>(state)) {
    const bool canBeOwned = unit.mCharaId < Data::M_chara::kCommonCharaIdOver && !unit.IsClassChangeUnit();
    // MakeSample derives the unit id from character and rarity, so taking rows of the top rarity
    // alone keeps a character from being listed once per rarity.
    if (canBeOwned && unit.rare == RixDef::Unit::kMaxRare) charas.push_back(unit.mCharaId);
  }
  // MakeSample takes a remainder by the size of this list, so it must not be empty.
  if (charas.empty()) throw std::runtime_error("the tables have no characters");
  return charas;
}

// Depends on nothing but the place, the tables and the clock. The unit ids follow from the place
// alone, which lets LetSamplesPlay swap in newly made units under an old party.
PlayerAccount MakeSample(const State& state, int32_t place, const std::vector<int64_t>& charas) {
  const auto& [name, lv, hours] = kSamples[place];
  const BattleUnits builder(state);
  const int32_t member = kFirstMember + place;
  PlayerAccount account;
  account.registered = true;
  account.member = {.id = member, .scramble_id = kFirstNumber + place};
  if (lv >= 10) Open(account, Data::LiberationType::Clan);
  Data::TParty party{.t_member_id = member, .no = 1};
  for (int32_t i = 0; i < 2 * RixDef::Party::kSetUnitMaxCount; ++i) {
    // Rarity rises by one every 20 levels up to the cap: level 18 gives 2, level 24 gives 3.
    const int32_t rare = std::min(2 + lv / 20, int32_t(RixDef::Unit::kMaxRare));
    // Each place starts seven characters after the one before, so place 1 takes 7 to 16 and place
    // 2 takes 14 to 23, wrapping round at the end of the list. The rarity becomes the last digit
    // of the unit id.
    const int64_t unitId = charas[size_t(place * 7 + i) % charas.size()] * 10 + rare;
    // Unit levels grow with the square of the player's level and fall by one every four units:
    // level 42 gives 2 + 10 = 12 for the first four, then 11, then 10. The lower bound of 1
    // matters for weak players. Up to level 30 there are no spheres; level 42 gives 24.
    const int32_t level = std::max(2 + lv * lv / 165 - i / 4, 1), spheres = std::clamp(2 * (lv - 30), 0, 18 * rare);
    const std::string id = std::to_string(member) + "u" + std::to_string(i + 1);
    Data::T_Unit& unit = account.units.emplace_back();
    unit = {.id = id, .m_unit_id = unitId, .exp = builder.ExpOf(unitId, level)};
    for (int32_t no = 1; no <= spheres; ++no) unit.completed_board_nos.push_back(no);
    // The first half of the units become main units, the second half their buddies. Both lists
    // number their places from 1, which is how LendFirstParty pairs them.
    auto& places = i < RixDef::Party::kSetUnitMaxCount ? party.main_units : party.sub_units;
    places.push_back({id, int32_t(places.size()) + 1});
  }
  // Both kinds get the same places. The default party goes in first, and that is the one
  // LendFirstParty reads.
  for (PartyKind kind : {PartyKind::Default, PartyKind::War}) {
    party.kind = int32_t(kind);
    account.parties.push_back(party);
  }
  LendFirstParty(account);
  // The account is three days old per level, counted back from the last login: level 5, seen an
  // hour ago, was created 361 hours ago. That fits the login count of three per level below.
  const std::string seen = TimeText(state, -hours), created = TimeText(state, -hours - lv * 72);
  account.player = {.id = member,
                    .scramble_id = account.member.scramble_id,
                    .user_name = name,
                    .user_comment = "よろしくお願いします",
                    .m_chara_id = account.units.front().m_unit_id / 10,
                    .lv = lv,
                    .total_login_count = lv * 3,
                    .last_login_date = seen.substr(0, 10),
                    .last_login = seen,
                    .created = created,
                    .modified = seen};
  return account;
}

}  // namespace

std::vector<PlayerAccount>& SamplePlayers(State& state) {
  if (!state.samples.empty()) return state.samples;
  const std::vector<int64_t> charas = CharasOf(state);
  for (int32_t i = 0; i < std::ssize(kSamples); ++i) state.samples.push_back(MakeSample(state, i, charas));
  // Marks the new samples as fresh, so LetSamplesPlay has nothing to do on the same day.
  state.samplesDay = Today(state);
  return state.samples;
}

void LetSamplesPlay(State& state) {
  std::vector<PlayerAccount>& samples = SamplePlayers(state);
  // Times are compared as text, which works because they start with the date and have a fixed
  // form.
  const auto isAhead = [now = TimeText(state)](const PlayerAccount& sample) { return sample.player.last_login > now; };
  const bool wasAhead = std::ranges::any_of(samples, isAhead);  // the clock has been set back
  // The exchange stores today's day in any case and hands back the earlier one. A clock that was
  // set back within the same day still gets past this line.
  if (std::exchange(state.samplesDay, Today(state)) == Today(state) && !wasAhead) return;
  const std::vector<int64_t> charas = CharasOf(state);
  for (int32_t i = 0; i < std::ssize(samples); ++i) {
    Data::Player& player = samples[i].player;
    PlayerAccount anew = MakeSample(state, i, charas);  // the tables may have changed
    // A newly made sample counts its age from now, so its creation date moves on with the clock.
    // Taking the earlier date keeps the old one, and pulls it back when the clock was set back.
    player.created = std::min(player.created, anew.player.created);
    if (isAhead(samples[i])) {
      player.last_login = anew.player.last_login;
      player.last_login_date = anew.player.last_login_date;
    }
    // Stands after the correction above, so those who stay away also lose a login that lies ahead.
    if (StaysAway(i)) continue;
    // Parties and supporters aren't replaced; they refer to units by ids that come out the same
    // each time.
    samples[i].units = std::move(anew.units);
    player.lv = anew.player.lv;
    player.m_chara_id = anew.player.m_chara_id;
    // Who was away for some days at first comes every so many days, each at another hour.
    const int32_t turn = Today(state) + i, days = turn % (kSamples[i].hours / 24 + 1);
    // With 200 hours in the list the cycle is 200 / 24 + 1 = 9 days; if Today gives 20000, place 4
    // has turn 20004, so 6 days and 12 hours, or 156 hours ago. Anyone below 24 hours has a cycle
    // of one day. The later of the two times wins, so a login doesn't move backwards.
    player.last_login = std::max(player.last_login, TimeText(state, -24 * days - turn * 5 % 24));
    player.last_login_date = player.last_login.substr(0, 10);
  }
}

// Device players need member ids below kFirstMember, or they would pass for samples.
bool IsSample(const PlayerAccount& account) { return account.member.id >= kFirstMember; }

std::vector<PlayerAccount*> AllPlayers(State& state) {
  std::vector<PlayerAccount*> players;
  for (auto& [uuid, account] : state.accounts) {
    // An account whose member id is still 0 is no player yet. The pointers lead into
    // state.accounts and state.samples, so don't keep them past a change to either.
    if (account.member.id) players.push_back(&account);
  }
  for (PlayerAccount& sample : SamplePlayers(state)) players.push_back(&sample);
  return players;
}

PlayerAccount* FindMember(State& state, int64_t memberId) {
  for (PlayerAccount* account : AllPlayers(state)) {
    if (account->member.id == memberId) return account;
  }
  return nullptr;
}

PlayerAccount* FindByNumber(State& state, int64_t scrambleId) {
  for (PlayerAccount* account : AllPlayers(state)) {
    if (account->member.scramble_id == scrambleId) return account;
  }
  return nullptr;
}

Data::Player Shown(const PlayerAccount& account) {
  Data::Player player = account.player;
  player.uuid.clear();  // the device's login
  for (std::string* date : {&player.last_login, &player.created}) {
    std::ranges::replace(*date, '-', '/');  // screens show it as it comes
  }
  return player;
}

const Data::TParty* FindParty(const PlayerAccount& account, PartyKind kind, int32_t no) {
  for (const Data::TParty& party : account.parties) {
    // Numbers repeat between kinds: a sample has a party 1 of each, so both have to match.
    if (party.no == no && party.GetKind() == kind) return &party;
  }
  return nullptr;
}

// Main units add their main power and buddies their sub power, both with the account's arms. Units
// outside the party add nothing, and without a party 1 of that kind the result is 0.
int32_t PowerOf(const State& state, const PlayerAccount& account, PartyKind kind) {
  const Data::TParty* party = FindParty(account, kind, 1);
  const BattleUnits builder(state);
  int32_t power = 0;
  for (const Data::T_Unit& unit : account.units) {
    if (party && party->GetMainUnitIdx(unit.id)) power += builder.Make(unit, account.arms)->GetMainPower();
    if (party && party->GetSubUnitIdx(unit.id)) power += builder.Make(unit, account.arms)->GetSubPower();
  }
  return power;
}

std::shared_ptr<Data::PlayerUnit> LentUnit(const State& state, const Data::T_Unit& row) {
  const Data::M_unit& master = Master<Data::M_unit>(state).At(row.m_unit_id);
  const Data::M_chara& chara = Master<Data::M_chara>(state).At(master.mCharaId);
  auto unit = std::make_shared<Data::PlayerUnit>();
  unit->tUnitId = row.id;
  unit->mUnitId = master.id;
  unit->mCharaId = chara.id;
  unit->exp = row.exp;
  // The level comes from a unit built for this purpose. The stats below are the master row's own
  // values, not raised to that level.
  unit->lv = BattleUnits(state).Make(row)->lv;
  unit->class_change_flg = row.class_change_flg;
  unit->uniqueCharaId = chara.base_id;
  unit->name = chara.name;
  unit->className = chara.class_name;
  unit->role = chara.role;
  unit->resist = chara.resist;
  unit->debuffResist = chara.debuff_resist;
  unit->growthType = chara.growth_type;
  unit->rare = master.rare;
  unit->hp = master.hp;
  unit->patk = master.patk;
  unit->pdef = master.pdef;
  unit->matk = master.matk;
  unit->mdef = master.mdef;
  unit->agi = master.agi;
  unit->move = master.move;
  return unit;
}

void LendFirstParty(PlayerAccount& account) {
  // Throws when the account has no party. The old list is cleared next, so a repeated call
  // replaces what is lent instead of adding to it.
  const Data::TParty& party = account.parties.at(0);
  account.supporters.clear();
  for (const Data::PartyUnit& place : party.main_units) {
    account.supporters.push_back({place.no, place.id, party.GetSubUnitTUnitId(place.no)});
  }
}

// Step 1 is bit 0 and step 3 is bit 2, value 4. A step must lie between 1 and 32 for the shift to
// be valid.
static uint32_t BitOf(Data::LiberationType step) { return 1u << (static_cast<int>(step) - 1); }
bool IsOpen(const PlayerAccount& account, Data::LiberationType step) { return account.liberation & BitOf(step); }
void Open(PlayerAccount& account, Data::LiberationType step) { account.liberation |= BitOf(step); }

}  // namespace LocalServer
