// What a player is and owns.
#include "localserver/Clock.h"
#include "localserver/Master.h"
#include "localserver/Players.h"
#include "localserver/Server.h"

namespace LocalServer {

// Builds a new player's belongings from the first entry of the sample file. account.member must be
// filled in before the call, because its id goes into the rows' ids and its scramble_id and uuid
// are copied into the player row.
void GiveStart(State& state, PlayerAccount& account, const std::string& file) {
  const Data::CommonData& data = Sample<Data::CommonData>(state, file).front();
  account.units = *data.tUnit;
  account.items = *data.tItem;
  account.arms = *data.tArms;
  account.parties = *data.tParty;
  account.armsCapacity = *data.ArmsCapacity;

  // Everybody begins with the same rows: their ids become the player's own.
  const int32_t member = account.member.id;
  // Puts the member id in front of a row's id, so member 12 turns "3" into "123". Ids and the
  // references to them go through the same step and so still match. An empty reference stays
  // empty, otherwise an empty arms slot would point to arms that don't exist.
  const auto own = [&](std::string& id) {
    if (!id.empty()) id = std::to_string(member) + id;
  };
  for (Data::T_Unit& unit : account.units) {
    for (std::string* id : {&unit.id, &unit.t_arms_id_1, &unit.t_arms_id_2, &unit.t_arms_id_3}) own(*id);
    unit.created = static_cast<int32_t>(state.Now());
  }
  for (Data::T_Arms& arms : account.arms) {
    own(arms.id);
    own(arms.equip_t_unit_id);
    arms.t_member_id = member;
    arms.created = state.Now();
  }
  for (Data::TParty& party : account.parties) {
    for (auto* places : {&party.main_units, &party.sub_units}) {
      for (Data::PartyUnit& place : *places) own(place.id);
    }
    party.t_member_id = member;
  }
  // Has to come after the renaming, since it copies unit ids out of the first party.
  LendFirstParty(account);

  const std::string now = TimeText(state);
  // The character is the first unit's id without its last digit, which holds the rarity: 10015
  // gives 1001. The sample therefore needs at least one unit.
  account.player = {.id = member,
                    .scramble_id = account.member.scramble_id,
                    .uuid = account.member.uuid,
                    .user_comment = "よろしくお願いします",
                    .m_chara_id = account.units.front().m_unit_id / 10,
                    .lv = 1,
                    .lv_need_exp = 100,
                    .total_login_count = 1,
                    .straight_login_count = 1,
                    .month_login_count = 1,
                    .login_count = 1,
                    .last_login_date = now.substr(0, 10),
                    .last_login = now,
                    .created = now,
                    .modified = now};
  // On a first run the name stays empty and first_flow_progress is left as it was. Otherwise the
  // player gets a name and counts as through with the first flow.
  if (state.firstRun) return;
  account.player.user_name = "リクス";
  account.member.first_flow_progress = static_cast<int32_t>(RixDef::FirstFlow::Step::Finish);
}

static Answer GetPlayerData(Call& call) {
  return Answer::Of(Data::GetData::Response{call.account->member, call.account->player});
}

static Answer GetCommonData(Call& call) {
  const auto asked = call.Need<Data::CommonDataRequest>();
  const PlayerAccount& account = *call.account;
  Data::CommonData data;
  for (const std::string& table : asked.tables) {
    // One unknown table name refuses the whole request. Tables that weren't asked for stay unset
    // in the answer.
    const auto type = ParseEnum<Data::DataType>(table);
    if (!type) return Answer::Http(400);
    switch (*type) {
      case Data::DataType::ItemData:
        data.tItem = account.items;
        break;
      case Data::DataType::UnitData:
        data.tUnit = account.units;
        break;
      case Data::DataType::ArmsData:
        data.tArms = account.arms;
        break;
      case Data::DataType::ArmsCapacity:
        data.ArmsCapacity = account.armsCapacity;
        break;
      case Data::DataType::PartyData:
        data.tParty = account.parties;
        break;
    }
  }
  return Answer::Of(data);
}

static Answer Search(Call& call) {
  const auto asked = call.Need<Data::Search::Request>();
  Data::Search::Response found;
  for (const PlayerAccount* account : AllPlayers(call.state)) {
    // The result follows the order of AllPlayers, not that of the request. A number asked for
    // twice still yields one row, and an unknown number yields none.
    if (std::ranges::count(asked.scramble_id, account->member.scramble_id)) found.Player.push_back(Shown(*account));
  }
  return Answer::Of(found);
}

static Answer SetDeviceToken(Call& call) {
  const auto token = call.Need<Data::SetNotificationDeviceToken::Request>();
  call.account->member.notification_device_token = token.notification_device_token;
  return {};
}

void AddPlayer(Server& server) {
  server.Add("player/get_data", Access::Player, GetPlayerData);
  server.Add("player/get_common_data", Access::Player, GetCommonData);
  server.Add("player/search", Access::Player, Search);
  server.Add("player/set_notification_device_token", Access::Player, SetDeviceToken);
}

}  // namespace LocalServer
