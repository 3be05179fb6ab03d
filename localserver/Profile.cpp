// Profiles, with what a player has done and lends to others.
#include "core/records/MasterRows.h"
#include "localserver/Server.h"
#include "present/profile/ProfileDataManager.h"

namespace LocalServer {

using Profiles = Profile::ProfileDataManager;

/// A unit as other players get it: its own fields, without the master rows.
static std::shared_ptr<Data::PlayerUnit> LentUnit(const std::vector<Data::M_unit>& units,
                                                  const std::vector<Data::M_chara>& charas, const Data::T_Unit& row) {
  auto unit = std::make_shared<Data::PlayerUnit>();
  unit->tUnitId = row.id;
  unit->mUnitId = row.m_unit_id;
  unit->mCharaId = row.m_unit_id / 10;
  unit->exp = row.exp;
  unit->lv = 30;
  const auto master = std::ranges::find(units, row.m_unit_id, &Data::M_unit::id);
  const auto chara = std::ranges::find(charas, unit->mCharaId, &Data::M_chara::id);
  if (master == units.end() || chara == charas.end()) throw std::runtime_error("the tables lack a unit");
  unit->uniqueCharaId = chara->base_id;
  unit->name = chara->name;
  unit->className = chara->class_name;
  unit->role = chara->role;
  unit->growthType = chara->growth_type;
  unit->rare = master->rare;
  unit->hp = master->hp;
  unit->patk = master->patk;
  unit->pdef = master->pdef;
  unit->matk = master->matk;
  unit->mdef = master->mdef;
  return unit;
}

static Profile::ProfileData ProfileOf(Call& call, const PlayerAccount& account) {
  Profile::ProfileData profile;
  profile.player = account.player;
  profile.record_arr = {{1, "ログイン日数", std::to_string(account.player.total_login_count), "日"},
                        {2, "ユニット数", std::to_string(account.units.size()), "人"},
                        {3, "装備数", std::to_string(account.arms.size()), "個"},
                        {4, "ストーリークエストの踏破", "3", "話"},
                        {5, "クラン戦の最高順位", "128", "位"},
                        {6, "絆を結んだ仲間", "4", "人"},
                        {7, "宵の塔の最高到達階", "12", "階"},
                        {8, "召喚した回数", "27", "回"},
                        {9, "もっとも長い旅", "なし", ""}};
  for (const Data::T_Unit& unit : account.units) profile.m_chara_id_arr.push_back(unit.m_unit_id / 10);
  // The first party is lent.
  if (!account.parties.empty()) {
    const Data::TParty& party = account.parties.front();
    for (const Data::PartyUnit& place : party.main_units) {
      const auto buddy = std::ranges::find(party.sub_units, place.no, &Data::PartyUnit::no);
      profile.t_supporter_arr.push_back({place.no, place.id, buddy == party.sub_units.end() ? "" : buddy->id});
    }
  }
  const auto units = ReadRows<Data::M_unit>(call.state.tables["m_unit"]);
  const auto charas = ReadRows<Data::M_chara>(call.state.tables["m_chara"]);
  for (const Data::T_Unit& unit : account.units) {
    const bool isLent = std::ranges::any_of(profile.t_supporter_arr, [&](const Data::TSupporter& place) {
      return place.main_unit_id == unit.id || place.sub_unit_id == unit.id;
    });
    if (!isLent) continue;
    profile.t_unit_arr.push_back(unit);
    profile.player_unit_arr.push_back(LentUnit(units.value(), charas.value(), unit));
  }
  if (account.member.id % 2 == 1) {
    profile.t_clan_arr = {
        {1, "暁の旅団", "のんびり旅をする仲間を募集しています。\n初心者さんも大歓迎です。", 2, 1, 2, 1}};
    profile.clan_leader_name = "ヒナギ";
    profile.clan_member_num = 7;
  }
  return profile;
}

static Answer Get(Call& call) { return Answer::Of(Profiles::GetData::Response{ProfileOf(call, *call.account)}); }

static Answer GetOther(Call& call) {
  const auto asked = call.Read<Profiles::GetOtherData::Request>();
  if (!asked) return Answer::Http(400);
  for (const auto& [uuid, account] : call.state.accounts) {
    if (account.member.scramble_id != asked->scramble_id) continue;
    Profile::ProfileData profile = ProfileOf(call, account);
    if (&account != call.account) profile.player.uuid.clear();  // the other device's login
    return Answer::Of(Profiles::GetData::Response{std::move(profile)});
  }
  return Answer::Error(80100, "プレイヤーが見つかりませんでした", RixDef::ErrorModal::kButtonPatternClose);
}

static Answer Set(Call& call) {
  const auto asked = call.Read<Profiles::SetPlayer::Request>();
  if (!asked) return Answer::Http(400);
  Data::Player& player = call.account->player;
  if (asked->m_chara_id > 0) player.m_chara_id = asked->m_chara_id;
  if (asked->name) {
    if (asked->name->empty()) return Answer::Http(400);
    player.user_name = *asked->name;
  }
  if (asked->comment) player.user_comment = *asked->comment;
  return Answer::Of(Profiles::SetPlayer::Response{player});
}

void AddProfile(Server& server) {
  server.Add("profile/get", Access::Player, Get);
  server.Add("profile/get_other", Access::Player, GetOther);
  server.Add("profile/set", Access::Player, Set);
}

}  // namespace LocalServer
