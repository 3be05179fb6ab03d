// What the home screen and its menu show, and the help slides that a player has read.
#include "app/SubtutorialRecords.h"
#include "engine/Resources.h"
#include "home/HomeRecords.h"
#include "localserver/QuestKinds.h"
#include "localserver/Server.h"
#include "net/Url.h"

namespace LocalServer {

static Answer GetHome(Call& call) {
  Home::HomeResponse home;
  home.t_clan_arr.resize(1);  // in no clan
  home.banner_arr = {
      {.imagePath = "banner/chapter.png", .homeLink = "QuestStory"},
      {.imagePath = "banner/summon.png", .closeDate = "12月31日", .homeLink = "Gacha", .displayDateFlg = true},
      {.imagePath = "banner/exchange.png", .homeLink = "Exchange"}};
  home.present_count = 3;
  home.mission_count = 1;
  home.gacha_flg = true;
  home.campaign_data.m_campaign_icon_arr = {{5, 4}, {1, 5}};  // summoning, currencies
  auto& icons = home.campaign_data.m_campaign_icon_arr;
  if (HasGuildCampaign(call.state)) icons.push_back({RixDef::Campaign::POS_ID_QUEST_LANDING_GUILD, kMoreAttemptsIcon});
  if (HasCharaCampaign(call.state)) icons.push_back({RixDef::Campaign::POS_ID_QUEST_LANDING_CHARA, kMoreAttemptsIcon});
  home.quest_infinity_end_date = EndOfMonthText(call.state);
  home.special_mission_data_arr = {{0, "はじめの一歩", "パーティーを編成しよう", false}};
  return Answer::Of(home);
}

static Answer ReadHelps(Call& call) {
  return Answer::Of(std::vector<Data::TSubtutorial>{{1, call.account->member.id, call.account->readHelps}});
}

static Answer AddReadHelp(Call& call) {
  const auto read = call.Read<ReadSubtutorialRequest>();
  if (!read) return Answer::Http(400);
  auto& readHelps = call.account->readHelps;
  if (!std::ranges::count(readHelps, read->subtutorial)) readHelps.push_back(read->subtutorial);
  return ReadHelps(call);
}

static void ReadAllHelps(Owner owner) {
  for (const auto& [name, kind] : AllOf<Data::SubtutorialKind>()) {
    if (kind != Data::SubtutorialKind::None) owner.account.readHelps.emplace_back(Data::SubtutorialExt::GetName(kind));
  }
}

void AddHome(Server& server) {
  server.AddToStart("veteran", ReadAllHelps);
  server.Add("home/getData", Access::Player, GetHome);
  server.Add("player/get_subtutorial", Access::Player, ReadHelps);
  server.Add("player/subtutorial", Access::Player, AddReadHelp);
  for (const std::string name : {"chapter", "summon", "exchange"}) {
    std::string picture;
    if (Resources::Read("Sprites/Banner/" + name + ".png", picture))
      server.AddFile(Data::Url::ImageRoute + ("banner/" + name + ".png"), picture);
  }
}

}  // namespace LocalServer
