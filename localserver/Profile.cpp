// Profiles, with what a player has done and lends to others.
#include "localserver/ClanWorld.h"
#include "localserver/Master.h"
#include "localserver/Missions.h"
#include "localserver/Players.h"
#include "localserver/Server.h"
#include "present/profile/ProfileRecords.h"

namespace LocalServer {

static std::vector<Profile::Record> RecordsOf(const PlayerAccount& account) {
  std::vector<Profile::Record> records;
  const auto add = [&](const char* title, int64_t value, const char* unit) {
    // Records are numbered by their position from 1, so the order of the calls below is also the
    // order of the numbers.
    records.push_back({int32_t(records.size()) + 1, title, std::to_string(value), unit});
  };
  add("ログイン日数", account.player.total_login_count, "日");
  add("ユニット数", std::ssize(account.units), "人");
  add("装備数", std::ssize(account.arms), "個");
  add("ストーリークエストのクリア", TimesDone(account, Deed::ClearStoryQuest), "回");
  add("キャラクタークエストのクリア", TimesDone(account, Deed::ClearCharaQuest), "回");
  add("星待ちの塔で越えた階", TimesDone(account, Deed::ClearTowerFloor), "階");
  add("無限戦争への参加", TimesDone(account, Deed::FightWarBattle), "回");
  add("無限戦争での勝利", TimesDone(account, Deed::WinWarBattle), "回");
  add("召喚した回数", TimesDone(account, Deed::Summon), "回");
  return records;
}

/// Who may stand for the player: a class change doesn't take the first form away.
static std::vector<int64_t> FacesOf(const State& state, const PlayerAccount& account) {
  std::vector<int64_t> faces;
  for (const Data::T_Unit& unit : account.units) {
    // Leads from the owned unit to its master row and on to the character.
    const auto& chara = Master<Data::M_chara>(state).At(Master<Data::M_unit>(state).At(unit.m_unit_id).mCharaId);
    // Adds the base form as well as the present one. Where both are the same, or several units
    // share a character, the check below keeps the id from being listed twice.
    for (const int64_t id : {int64_t(chara.base_id), int64_t(chara.id)}) {
      if (!std::ranges::count(faces, id)) faces.push_back(id);
    }
  }
  return faces;
}

// Builds the same profile for one's own screen and for another player's; the differences lie in
// who asks and in what the account holds.
static Answer ProfileOf(Call& call, const PlayerAccount& account) {
  Profile::ProfileData profile;
  // Compares addresses, not ids: the account that makes the call gets its row unchanged, while
  // anyone else's goes through Shown, which removes the uuid and rewrites the dates.
  profile.player = &account == call.account ? account.player : Shown(account);
  profile.record_arr = RecordsOf(account);
  profile.t_supporter_arr = account.supporters;
  profile.m_chara_id_arr = FacesOf(call.state, account);
  for (const Data::T_Unit& unit : account.units) {
    // A unit is lent as a main unit or as a buddy; either place is enough.
    const bool isLent = std::ranges::any_of(account.supporters, [&](const Data::TSupporter& place) {
      return place.main_unit_id == unit.id || place.sub_unit_id == unit.id;
    });
    if (!isLent) continue;
    // The row and its LentUnit are added together, so both lists have the same length and order. A
    // unit that isn't lent appears in neither, though it still counts in the records and the
    // faces.
    profile.t_unit_arr.push_back(unit);
    profile.player_unit_arr.push_back(LentUnit(call.state, unit));
  }
  // For a player in no clan these fields keep their defaults.
  if (const auto clan = ClanOf(call.state, account)) {
    profile.t_clan_arr = {clan->clan};
    profile.clan_leader_name = clan->leaderName;
    profile.clan_member_num = clan->memberNum;
  }
  return Answer::Of(Profile::ProfileResponse{std::move(profile)});
}

static Answer Get(Call& call) { return ProfileOf(call, *call.account); }

static Answer GetOther(Call& call) {
  const PlayerAccount* other = FindByNumber(call.state, call.Need<Profile::OtherProfileRequest>().scramble_id);
  // An unknown number is refused with a status and a message for the player, not with an HTTP
  // error.
  return other ? ProfileOf(call, *other) : Answer::Refuse(kPlayerRefused, "プレイヤーが見つかりませんでした");
}

static Answer SetProfile(Call& call) {
  const auto asked = call.Need<Profile::SetPlayerRequest>();
  Data::Player& player = call.account->player;
  // 0 or less means that the character isn't to change. Any other id must be among the player's
  // faces, or the request fails with 400 before name and comment are looked at.
  if (asked.m_chara_id > 0) {
    if (!std::ranges::count(FacesOf(call.state, *call.account), asked.m_chara_id)) return Answer::Http(400);
    player.m_chara_id = asked.m_chara_id;
  }
  // A field missing from the request leaves the stored value alone, so a client can change the
  // name without sending the comment. The check stands before the assignment.
  if (asked.name) {
    NeedWritten(*asked.name, kUserNameLimit, "名前");
    player.user_name = *asked.name;
  }
  if (asked.comment) {
    NeedDecent(*asked.comment, kUserCommentLimit);
    player.user_comment = *asked.comment;
  }
  // Answers with the whole row as it now stands, including what wasn't changed.
  return Answer::Of(Profile::SetPlayerResponse{player});
}

void AddProfile(Server& server) {
  server.Add("profile/get", Access::Player, Get);
  server.Add("profile/get_other", Access::Player, GetOther);
  server.Add("profile/set", Access::Player, SetProfile);
}

}  // namespace LocalServer
