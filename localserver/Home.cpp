// What the home screen and its menu show and hand out, and the help slides that a player has read.
#include "localserver/Home.h"

#include "app/SubtutorialRecords.h"
#include "base/Hash.h"
#include "base/Record.h"
#include "base/Text.h"
#include "engine/Resources.h"
#include "home/DailyPackRecords.h"
#include "localserver/Archive.h"
#include "localserver/Arms.h"
#include "localserver/Clans.h"
#include "localserver/Clock.h"
#include "localserver/Exchange.h"
#include "localserver/Goods.h"
#include "localserver/Master.h"
#include "localserver/Missions.h"
#include "localserver/Players.h"
#include "localserver/QuestKinds.h"
#include "localserver/Server.h"
#include "localserver/UnitGrowth.h"
#include "net/Url.h"

namespace LocalServer {

// Puts together the home screen's answer, hands out the login bonus and the daily pack, and serves
// the banner and ad pictures. GetHome first runs Greet, which acts once a day and pays through
// PayLogin, and then collects counts, flags and campaign icons from the other parts of the server,
// so that they include what the greeting has just sent. HomeVisits is the state that these steps
// share: CountCompany adds to it when units are lent, PayLogin empties that sum, and ReceivePack
// moves the pack on. The help slides are a plain list of names in the account.
struct HomeVisits {
  static constexpr char kKeptAs[] = "home";
  int32_t day = 0;              // of the last visit
  int32_t loginDays = 0;        // days with a visit
  int32_t newsDay = 0;          // on which the news opened by themselves
  Home::AccompanyData company;  // since that day's first
  Home::VipData pack;           // without days for a player who has none
  int32_t packDay = 0;          // on which its last share was taken
};
// Kept with the whole state and not with an account, so it holds for all players at once. While it
// is set, GetHome leaves out the greeting and the clan story, and ReadHelps reports the home
// slides as read.
struct HomeRules {
  static constexpr char kKeptAs[] = "home rules";
  bool isGreeted = false;
};

}  // namespace LocalServer

template struct Tessmoor::Rix::Describes<LocalServer::HomeVisits, LocalServer::HomeRules>;

namespace LocalServer {

namespace Item = RixDef::Item;

// One after another, on the days that the player comes.
static constexpr Home::LoginBonusItem kLoginBonuses[] = {
    {Item::kGilID, 5000},    {Item::kManaID, 3000},   {Item::kDiaFreeID, 20}, {Item::kFreeExpID, 5000},
    {Item::kQuestSkipID, 3}, {Item::kRareMedalID, 5}, {Item::kDiaFreeID, 50}};
// One day's share of the pack. ReceivePack gives all of it at once.
static constexpr Home::LoginBonusItem kDailyPack[] = {{Item::kDiaFreeID, 50}, {Item::kQuestSkipID, 2}};
static constexpr const char* kAds[] = {"summon.png", "tower.png"};
static constexpr int32_t kSampleKizuna = 10;

static bool IsGreeted(const State& state) { return state.kept.Get<HomeRules>().isGreeted; }
void SetGreeted(State& state, bool isGreeted) { state.kept.Get<HomeRules>().isGreeted = isGreeted; }

/// Empty without the content.
static std::string PictureOf(const std::string& file) {
  std::string picture;
  Resources::Read("Sprites/Banner/" + file, picture);
  return picture;
}

/// The client keeps a picture by its address for a week, so that ends in a mark which changes with the picture. Files
/// are found without the mark: a former address leads to the present picture.
static std::string AddressOf(const std::string& path, const std::string& file) {
  return path + "?" + Hash::calcSHA256(PictureOf(file)).substr(0, 8);
}

// Each picture named here also has to be in the list in AddHome, which registers the files under
// the same banner/ paths.
std::vector<BannerData> Banners(const Call& call) {
  const auto banner = [](const std::string& name) { return AddressOf("banner/" + name, name); };
  return {{.imagePath = banner("chapter.png"), .homeLink = "QuestStory"},
          {.imagePath = banner("summon.png"),
           .closeDate = EndOfMonthText(call.state),
           .homeLink = "Gacha",
           .displayDateFlg = true},
          {.imagePath = banner("exchange.png"), .homeLink = "Exchange"},
          {.imagePath = banner("site.png"), .transitionUrl = call.server.ForClient().officialPageUrl}};
}

// Only adds up. The sum is paid on the lender's first visit of a later day, when PayLogin takes it
// out of the record.
void CountCompany(PlayerAccount& lender, int32_t kizuna) {
  if (IsSample(lender)) return;
  Home::AccompanyData& company = lender.kept.Get<HomeVisits>().company;
  company.kizuna += kizuna;
  ++company.num;
}

/// The bonuses go to the present box: the answer has no place for changed items.
static Home::LoginData PayLogin(Owner owner, HomeVisits& visits) {
  // The sample players never set out; some of them count as having taken a lent unit along overnight.
  if (visits.loginDays > 0 && !owner.account.supporters.empty()) {
    // The number of rounds is drawn once, as the loop starts. A draw of 3 adds 30 kizuna and 3 to
    // the count. This has to come before the sum is taken out below, or it would wait for another
    // day.
    for (int32_t left = owner.state.Draw(1, 3); left > 0; --left) CountCompany(owner.account, kSampleKizuna);
  }
  // Taking and clearing in one step keeps the sum from being paid twice. The copy is both the size
  // of the present and what the dialog shows.
  const Home::AccompanyData company = std::exchange(visits.company, {});
  if (company.kizuna > 0)
    SendPresent(owner, Items(owner.state, Item::kKizunaID, company.kizuna), "クエスト同行ボーナス");

  // loginDays still counts the days before this one, so it is the index of today's bonus; the next
  // line raises it and so finds tomorrow's. With 44 days behind, 44 % 7 = 2 gives 20 free gems
  // today, 45 % 7 = 3 gives 5000 of the free exp item tomorrow, and the message says day 45. After
  // the seventh bonus the row starts over.
  const Home::LoginBonusItem today = kLoginBonuses[visits.loginDays % std::ssize(kLoginBonuses)];
  const Home::LoginBonusItem tomorrow = kLoginBonuses[++visits.loginDays % std::ssize(kLoginBonuses)];
  owner.account.player.total_login_count = visits.loginDays;
  SendPresent(owner, Items(owner.state, today.m_item_id, today.num),
              Fill("ログインボーナス {0}日目", visits.loginDays));
  return {company, {{visits.loginDays, {today, tomorrow}}}};
}

/// What only the day's first visit gets. On a player's first day that is the bonus alone: there is enough to read.
static void Greet(Owner owner, Home::HomeResponse& home) {
  HomeVisits& visits = owner.account.kept.Get<HomeVisits>();
  const int32_t today = Today(owner.state);
  if (!HasBegun(today, visits.day)) return;
  visits.day = today;
  // Has to be read before PayLogin, which raises loginDays to at least 1.
  const bool isNew = visits.loginDays == 0;
  home.login_data_arr = {PayLogin(owner, visits)};
  if (isNew) return;
  // The ads take turns by the day's number: with two of them, an even day shows the first, as
  // number 1, and an odd day the second.
  const int32_t ad = today % int32_t(std::size(kAds));
  home.ad_arr = {{ad + 1, AddressOf(kAds[ad], Fill("Ad/{0}", kAds[ad]))}};
  // Asks from the day on which the news last opened, but from yesterday at the latest: on day 103,
  // a newsDay of 100 stays 100, and one of 103 becomes 102. newsDay moves only when there was
  // news.
  home.info_flg = HasNewsSince(owner.state, std::min(visits.newsDay, today - 1));
  if (home.info_flg) visits.newsDay = today;
  if (HasGuildCampaign(owner.state)) {
    home.notify = {int32_t(Data::NotifyCategory::CATEGORY_HOME),
                   "本日は冒険者ギルドの依頼に\nいつもより多く挑戦できます"};
  }
}

static std::vector<Home::VipData> PackOf(const HomeVisits& visits) {
  return visits.pack.max_count > 0 ? std::vector{visits.pack} : std::vector<Home::VipData>();
}
// Needs no check of its own for a player without a pack: 0 < 0 is already false.
static bool IsPackDue(const State& state, const HomeVisits& visits) {
  return visits.pack.current_count < visits.pack.max_count && HasBegun(Today(state), visits.packDay);
}

/// Those of the party's main units; without any, the one of the profile.
static std::vector<int64_t> CharactersOf(Owner owner, int32_t partyNo) {
  std::vector<int64_t> ids;
  if (const Data::TParty* party = FindParty(owner.account, RixDef::Party::Kind::Default, partyNo)) {
    for (const Data::PartyUnit& place : party->main_units) {
      const Data::T_Unit* unit = FindUnit(owner.account, place.id);
      // Places whose unit isn't found are passed over, so the list can be shorter than the party.
      // Only when nothing at all is left does the profile's character step in.
      if (unit) ids.push_back(Master<Data::M_unit>(owner.state).At(unit->m_unit_id).mCharaId);
    }
  }
  if (ids.empty()) ids.push_back(owner.account.player.m_chara_id);
  return ids;
}

static Campaign::CampaignData CampaignsOf(const State& state) {
  namespace Place = RixDef::Campaign;
  constexpr int32_t kLessManaIcon = 3, kBetterChanceIcon = 4, kBargainIcon = 5, kDoubleIcon = 7;
  Campaign::CampaignData campaigns{{{Place::POS_ID_HOME_GACHA_ICON, kBetterChanceIcon}}};
  auto& icons = campaigns.m_campaign_icon_arr;
  if (HasArmsCampaign(state)) icons.push_back({Place::POS_ID_HOME_UNIT_ARMS_ICON, kLessManaIcon});
  if (HasMissionCampaign(state)) icons.push_back({Place::POS_ID_HOME_MISSION_ICON, kDoubleIcon});
  if (HasExchangeCampaign(state)) icons.push_back({Place::POS_ID_HOME_EXCHANGE_ICON, kBargainIcon});
  const bool guild = HasGuildCampaign(state), chara = HasCharaCampaign(state);
  if (guild) icons.push_back({Place::POS_ID_QUEST_LANDING_GUILD, kMoreAttemptsIcon});
  if (chara) icons.push_back({Place::POS_ID_QUEST_LANDING_CHARA, kMoreAttemptsIcon});
  // The quest icon on the home screen stands for both landing places, and is added once even when
  // both have a campaign.
  if (guild || chara) icons.push_back({Place::POS_ID_HOME_QUEST_ICON, kMoreAttemptsIcon});
  return campaigns;
}

static Answer GetHome(Call& call) {
  const auto asked = call.Need<Home::HomeRequest>();
  LetSamplesPlay(call.state);
  Home::HomeResponse home;
  // The menu shows no dialogs: what it was handed would be lost.
  if (!asked.is_home_menu && !IsGreeted(call.state)) {
    Greet(call, home);
    home.play_story_id = UntoldClanStory(call);
  }
  home.m_chara_id_arr = CharactersOf(call, asked.party_no);
  const auto clan = ClanOf(call.state, *call.account);
  // The list has one entry in either case: without a clan it is an empty TClan.
  home.t_clan_arr = {clan ? clan->clan : Data::TClan()};
  if (clan) PaySeason(call);
  home.banner_arr = Banners(call);
  home.mission_count = WaitingMissions(call);  // sends what waited at one that is gone
  // Counted after the greeting and the missions, so that the login bonus and whatever the line
  // above sent are in the number.
  home.present_count = WaitingPresents(call);
  home.follow_flg = HasNewFollowers(call);
  home.exchange_flg = HasNewLineUp(call);
  home.unit_flg = CanEvolveUnit(call);
  home.clan_flg = HasClanNews(call);
  home.gacha_flg = TimesDone(*call.account, Deed::Summon) == 0;
  const HomeVisits& visits = std::as_const(call.account->kept).Get<HomeVisits>();
  home.vip_data_arr = PackOf(visits);
  // Only tells that a share is waiting. The player takes it with home/receive.
  home.vip_flg = IsPackDue(call.state, visits);
  if (const auto step = NextOfGuide(call))
    home.special_mission_data_arr = {{0, step->title, step->objective, step->isClear}};
  home.campaign_data = CampaignsOf(call.state);
  home.quest_infinity_end_date = EndOfMonthText(call.state);
  return Answer::Of(home);
}

static Answer ReceivePack(Call& call) {
  HomeVisits& visits = call.account->kept.Get<HomeVisits>();
  if (!IsPackDue(call.state, visits)) return Answer::Refuse("受け取れるボーナスがありません");
  visits.packDay = Today(call.state);
  // Raised first and then compared: going from 29 to 30 of 30 sets is_end, going from 12 to 13
  // doesn't. The answer below is built afterwards and so shows the new count.
  visits.pack.is_end = ++visits.pack.current_count == visits.pack.max_count;
  Home::DailyPackResponse answer{.vip_data_arr = PackOf(visits)};
  Changes changes;
  for (const auto& [id, num] : kDailyPack) {
    const Goods goods = Items(call.state, id, num);
    // The result can be ignored, since the share is listed in the answer whether it was given
    // directly or went to the present box. Both items share one Changes, which is why t_item_arr
    // is filled after the loop.
    GiveOrSend(call, {goods}, "デイリーパック", changes);
    Present::Present& shown = answer.t_present_arr.emplace_back();
    shown.m_item_id = id;
    shown.m_item_type = goods.type;
    shown.num = num;
  }
  answer.t_item_arr = changes.items;
  return Answer::Of(answer);
}

static Answer ReadHelps(Call& call) {
  // A copy, so the home slides are added to the answer alone and the account's own list stays as
  // it is. Once the rule is off again, they count as unread unless the player has really read
  // them.
  std::vector<std::string> read = call.account->readHelps;
  if (IsGreeted(call.state)) read.emplace_back(Data::SubtutorialExt::GetName(Data::SubtutorialKind::Home));
  return Answer::Of(std::vector<Data::TSubtutorial>{{1, call.account->member.id, read}});
}

static Answer AddReadHelp(Call& call) {
  const auto read = call.Need<ReadSubtutorialRequest>();
  auto& readHelps = call.account->readHelps;
  // The client may report the same slides again; the name is kept once, and the answer is the full
  // list either way.
  if (!std::ranges::count(readHelps, read.subtutorial)) readHelps.push_back(read.subtutorial);
  return ReadHelps(call);
}

static void ReadAllHelps(Owner owner) {
  for (const auto& [name, kind] : AllOf<Data::SubtutorialKind>()) {
    if (kind != Data::SubtutorialKind::None) owner.account.readHelps.emplace_back(Data::SubtutorialExt::GetName(kind));
  }
}

static void AddPicture(Server& server, const std::string& path, const std::string& file) {
  // Without the content there is no picture, and then no file is registered for the path.
  if (const std::string picture = PictureOf(file); !picture.empty())
    server.AddFile(Data::Url::ImageRoute + path, picture);
}

void AddHome(Server& server) {
  server.AddToStart("veteran", ReadAllHelps);
  server.AddToStart("veteran", [](Owner owner) {
    // Replaces the whole record, so the days of the last visit, news and pack go back to 0.
    // loginDays and total_login_count have to agree, as PayLogin overwrites the total with
    // loginDays. Being above 0, they also spare this player the short greeting of a first day.
    owner.account.kept.Get<HomeVisits>() = {.loginDays = 44, .pack = {.current_count = 12, .max_count = 30}};
    owner.account.player.total_login_count = 44;
  });
  server.AddStart("clan-opens", "has just reached level 10, and not seen the clans open", "new", [](Owner owner) {
    owner.account.player.lv = 10;
    Open(owner.account, Data::LiberationType::Clan);
  });
  server.Add("home/getData", Access::Player, GetHome);
  server.Add("home/receive", Access::Player, ReceivePack);
  server.Add("player/get_subtutorial", Access::Player, ReadHelps);
  server.Add("player/subtutorial", Access::Player, AddReadHelp);
  for (const std::string name : {"chapter.png", "summon.png", "exchange.png", "site.png"}) {
    AddPicture(server, "banner/" + name, name);
  }
  // The names are plain char pointers, which + can't join to a literal, so the loop turns each
  // into a std::string.
  for (const std::string name : kAds) AddPicture(server, "ad/" + name, "Ad/" + name);
}

}  // namespace LocalServer
