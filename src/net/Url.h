/*
 * Names the server's endpoints as compile-time paths and joins each with a base address only when
 * it is read as text. Each group of endpoints has its own `Endpoint` type, and with it one `Bases`
 * object that is filled at the first use of one of them and again after a later `Init`. `Init` has
 * to run before an endpoint is read: until then the base addresses are empty and only the bare
 * path comes out.
 */
#pragma once

namespace Tessmoor::Rix {
struct ClientSettings;
}

/// The one table of server addresses: `con->SetUrl(Data::Url::Battle::ResultUrl)`.
namespace Tessmoor::Rix::Data::Url {

/// Takes the base addresses from the settings, and has all endpoints built anew.
void Init(const ClientSettings& settings);

// Base addresses end in "/". Features whose endpoints have been used keep the ones that they began with.
const std::string& GetHostUrl();
// With host "A/" changed to "B/" after an Account endpoint has been read, VersionCheckUrl still
// gives "A/game/account/versionCheck", while a feature first read afterwards begins with
// "B/game/". `GetImageUrl` and `GetMovieUrl` follow at once.
void ChangeHostUrl(const std::string& newUrl);
// Takes effect with the next `GetAssetsUrl`, since asset addresses don't pass through `Bases`. The
// text has to end in "/", as "android/" is joined straight on.
void ChangeAssetsUrl(const std::string& newAssetsUrl);

// Ends in "/" because endpoint paths begin without one: host "A/" and "arms/equip" give
// "A/game/arms/equip".
inline constexpr char AppRoute[] = "game/";
inline constexpr char ImageRoute[] = "images/";

std::string GetImageUrl(const std::string& path);
// Version "7" and name "x.dat" give the assets base + "android/7/x.dat"; both parts are joined
// unescaped.
std::string GetAssetsUrl(const std::string& version, const std::string& assetName);
std::string GetAssetDownloadListUrl(const std::string& version);
std::string GetMovieUrl();

// The values index `Bases::m_Addresses`, which `Bases::Get` fills in this same order, so a new
// base needs its place in both. `Nr` is the number of bases, here 5, and must stay last; it is not
// a base to ask for.
enum class Base { Game, Host, TessmoorId, OfficialPage, ClanBoard, Nr };

/// The base addresses as they were when a feature's endpoints were first used.
class Bases {
 public:
  // Rebuilds all five addresses when `Init` has run since the last fill, else returns the stored
  // one. The reference points into the array, so a later rebuild changes its text; `Endpoint`
  // makes a new string from it at once.
  const std::string& Get(Base base);

 private:
  std::array<std::string, static_cast<size_t>(Base::Nr)> m_Addresses;
  // 0 matches the counter before the first `Init`, so nothing is filled then; the first `Init`
  // makes the counter 1, and the next `Get` fills the array.
  int m_Init = 0;  // number of the `Init` that they come from
};

/// An endpoint's path; reads as its whole address.
template <class Feature>
struct Endpoint {
  // Held as a bare pointer, so the text must outlive the endpoint; the string literals below last
  // as long as the program.
  const char* path;
  // Game unless stated, which puts "game/" between the host and the path.
  Base base = Base::Game;

  // Not explicit, so that an endpoint can stand where a `std::string` is wanted, as in the return
  // statements of `DoneUrl`. The static is one per `Feature`, not per endpoint: the first endpoint
  // of a feature to be read fixes the base addresses for its siblings too.
  operator std::string() const {
    static Bases bases;
    return bases.Get(base) + path;
  }
  // The standard `+` for strings is a template and would not convert an endpoint by itself. With
  // this one, `GachaDetailUrl + "12"` gives the base + "gacha/detail/12". `rest` is appended
  // without a separator or escaping.
  friend std::string operator+(const Endpoint& endpoint, std::string_view rest) {
    return std::string(endpoint).append(rest);
  }
};

// `Feature` serves only as a tag, which is why `Endpoint<Account>` can be named while Account is
// still incomplete. Endpoints of two bases share one `Bases` here, so reading VersionCheckUrl
// first also fixes the address behind LoginTessmoorIdUrl.
struct Account {
  using To = Endpoint<Account>;
  // An empty path gives the base address itself.
  static constexpr To TessmoorIdSiteUrl{"", Base::TessmoorId};
  static constexpr To LoginTessmoorIdUrl{"login", Base::TessmoorId};
  static constexpr To GetMemberTessmoorIdUrl{"getMember", Base::TessmoorId};
  static constexpr To VersionCheckUrl{"account/versionCheck"};
  static constexpr To SyncServerTimeUrl{"account/syncServerTime"};
  static constexpr To RegisteredConfirmTessmoorIdUrl{"account/registeredConfirmTessmoorId"};
  static constexpr To AddTessmoorIdUrl{"account/addTessmoorId"};
  static constexpr To HandoverConfirmUrl{"account/handoverConfirm"};
  static constexpr To HandoverUrl{"account/handover"};
};

struct Archive {
  using To = Endpoint<Archive>;
  static constexpr To GetDataUrl{"archive/get"};
  static constexpr To GetMainStoryUrl{"archive/get_main_story_list"};
  static constexpr To GetCharaStoryUrl{"archive/get_chara_story_list"};
  static constexpr To GetClanStoryUrl{"archive/get_clan_story_list"};
  static constexpr To GetOtherStoryUrl{"archive/get_other_story_list"};
  static constexpr To GetStoryCharaUrl{"archive/get_story_chara_list"};
  static constexpr To ReadStoryCharaUrl{"archive/read_story_chara"};
  static constexpr To GetTermUrl{"archive/get_term_list"};
  static constexpr To ReadTermUrl{"archive/read_term"};
  static constexpr To GetConfirmDirectUrl{"archive/get_confirm_direct_list"};
};

struct Arms {
  using To = Endpoint<Arms>;
  static constexpr To EquipUrl{"arms/equip"};
  static constexpr To LockUrl{"arms/lock"};
  static constexpr To SellUrl{"arms/sell"};
  static constexpr To LvUpUrl{"arms/lvup"};
  static constexpr To EvolveUrl{"arms/evolve"};
  static constexpr To ExtensionCapacityUrl{"arms/extension_capacity"};
};

struct Battle {
  using To = Endpoint<Battle>;
  static constexpr To GetInitDataUrl{"battle/get"};
  static constexpr To ResultUrl{"battle/result"};
  static constexpr To StoryUrl{"battle/story"};
  static constexpr To SkipUrl{"battle/skip"};
  static constexpr To GetBattleResultTmpUrl{"battle/get_battle_result_tmp"};
};

struct BeginnerMission {
  using To = Endpoint<BeginnerMission>;
  static constexpr To GetData{"beginnerMission/get_data"};
  static constexpr To ReadStory{"beginnerMission/read_story"};
  static constexpr To ReceiveReward{"beginnerMission/receive_reward"};
};

// These paths have no feature folder: LoginUrl gives the host + "game/login", unlike
// LoginTessmoorIdUrl, whose "login" follows another base.
struct Bridgegate {
  using To = Endpoint<Bridgegate>;
  static constexpr To SignupUrl{"signup"};
  static constexpr To LoginUrl{"login"};
};

struct Clan {
  using To = Endpoint<Clan>;
  static constexpr To LobiOfficialClanBoard{"", Base::ClanBoard};
  static constexpr To GetMaster{"clan/get_master"};
  static constexpr To GetData{"clan/get_data"};
  static constexpr To GetClanMemberData{"clan/get_clan_member"};
  static constexpr To Regist{"clan/regist"};
  static constexpr To Setting{"clan/setting"};
  static constexpr To RecommendMember{"clan/recommend_member"};
  static constexpr To GetReceiveInvitation{"clan/get_invitation"};
  static constexpr To GetSendInvitation{"clan/get_invitation_request"};
  static constexpr To Invitation{"clan/invitation"};
  static constexpr To InvitationAgreement{"clan/invitation_agreement"};
  static constexpr To InvitationRejection{"clan/invitation_rejection"};
  static constexpr To Exile{"clan/exile"};
  static constexpr To InvitationCancel{"clan/invitation_cancel"};
  static constexpr To GetSubscribe{"clan/get_subscribe"};
  static constexpr To GetSubscribeRequest{"clan/get_subscribe_request"};
  static constexpr To Subscribe{"clan/subscribe"};
  static constexpr To SubscribeAgreement{"clan/subscribe_agreement"};
  static constexpr To SubscribeRejection{"clan/subscribe_rejection"};
  static constexpr To SubscribeCancel{"clan/subscribe_cancel"};
  static constexpr To Escape{"clan/escape"};
  static constexpr To Dissolution{"clan/dissolution"};
  static constexpr To Authority{"clan/authority"};
  static constexpr To SearchConditions{"clan/search_conditions"};
  static constexpr To SearchName{"clan/search_name"};
  static constexpr To BecomLeader{"clan/become_leader"};
  static constexpr To Contribution{"clan/contribution"};
  static constexpr To Board{"clan/board"};
  static constexpr To BoardPost{"clan/board_post"};
  static constexpr To BoardDelete{"clan/board_delete"};
  static constexpr To BoardNice{"clan/board_nice"};
  static constexpr To BoardNicePlayer{"clan/board_nice_player"};
  static constexpr To Activity{"clan/activity"};
  static constexpr To SearchUserID{"clan/search_user_id"};
  // Called by `Liberation::Done` for ClanAnimation; a success there sets the bit in the local
  // mask.
  static constexpr To DoneLiberateAnimation{"clan/done_liberate_animation"};
  static constexpr To GetClanAdminData{"clan/get_clan_admin_data"};
  static constexpr To GetClanAdminScoutData{"clan/get_clan_admin_scout_data"};
  static constexpr To GetClanApplyData{"clan/get_clan_apply_data"};
  static constexpr To GetClanRegionSelectData{"clan/get_clan_region_select_data"};
  static constexpr To GetClanRegionChangeData{"clan/get_clan_region_change_data"};
};

struct Event {
  using To = Endpoint<Event>;
  static constexpr To GetTowerEventDataUrl{"event/get_tower_event_data"};
  static constexpr To RecoverChallnageCountUrl{"event/recover_challnage_count"};
  static constexpr To GetStageListUrl{"event/get_stage_detail_list"};
};

struct Exchange {
  using To = Endpoint<Exchange>;
  static constexpr To Top{"exchange/top"};
  static constexpr To GetSheet{"exchange/get_sheet"};
  static constexpr To GetHistory{"exchange/history"};
  static constexpr To UpdateSheet{"exchange/update_sheet"};
  static constexpr To Trade{"exchange/trade"};
  static constexpr To ConversionCharaPiece{"exchange/conversion_chara_piece"};
};

// The spelling of a path, camel case here and underscores elsewhere, is what goes to the server,
// so it can't be made uniform on this side alone.
struct FirstFlow {
  using To = Endpoint<FirstFlow>;
  static constexpr To GetFirstDownloadListUrl{"firstFlow/getFirstDownloadList"};
  static constexpr To GetPolicyUrl{"firstFlow/getPolicy"};
  static constexpr To GetDataUrl{"firstFlow/getData"};
  static constexpr To StepUrl{"firstFlow/step"};
  static constexpr To GetSelectCharaDataUrl{"firstFlow/getSelectCharaData"};
  static constexpr To UpdateUserNameUrl{"firstFlow/updateUserName"};
  static constexpr To GiveSelectCharaUrl{"firstFlow/giveSelectChara"};
};

struct Follow {
  using To = Endpoint<Follow>;
  static constexpr To GetTopDataUrl{"follow/get_top_data"};
  static constexpr To GetFollowListUrl{"follow/get_follow_data"};
  static constexpr To GetFollowerListUrl{"follow/get_follower_data"};
  static constexpr To GetBlockListUrl{"follow/get_block_data"};
  static constexpr To FollowUrl{"follow/follow"};
  static constexpr To BlockUrl{"follow/block"};
  static constexpr To SearchUrl{"follow/search"};
};

struct Gacha {
  using To = Endpoint<Gacha>;
  static constexpr To GetDataUrl{"gacha/get_data"};
  static constexpr To DrawUrl{"gacha/draw"};
  // Ends in "/" so that the rest of the path can be appended directly with `+`.
  static constexpr To GachaDetailUrl{"gacha/detail/"};
};

struct Help {
  using To = Endpoint<Help>;
  static constexpr To GetHelpDataUrl{"help/get"};
};

struct Home {
  using To = Endpoint<Home>;
  static constexpr To GetDataUrl{"home/getData"};
  static constexpr To GetReceiveUrl{"home/receive"};
};

struct Information {
  using To = Endpoint<Information>;
  static constexpr To GetNewInformationUrl{"information/getList"};
  // This and AccessUrl are to be completed like GachaDetailUrl: `DetailUrl + "5"` gives the base +
  // "information/detail/5".
  static constexpr To DetailUrl{"information/detail/"};
  static constexpr To AccessUrl{"information/access/"};
};

struct Maintenance {
  using To = Endpoint<Maintenance>;
  static constexpr To IndexUrl{"maintenance"};
  // Lies directly under the host: "A/maintenance.txt", where IndexUrl gives "A/game/maintenance".
  static constexpr To Txt{"maintenance.txt", Base::Host};
};

struct MasterData {
  using To = Endpoint<MasterData>;
  static constexpr To GetMasterDataVersionUrl{"master/getMastersDataVersion"};
  static constexpr To GetMasterDataUrl{"master/getMastersData"};
  static constexpr To DownloadMasterDataUrl{"master/downloadMasterData"};
  static constexpr To GetAgreementUrl{"master/getAgreementText"};
};

struct Mission {
  using To = Endpoint<Mission>;
  static constexpr To GetDataUrl{"mission/get_data"};
  static constexpr To ReceiveDailyUrl{"mission/receive_daily"};
  static constexpr To ReceiveTotalUrl{"mission/receive_total"};
};

struct Party {
  using To = Endpoint<Party>;
  static constexpr To GetPartyUrl{"party/getMyPartyData"};
  static constexpr To SetPartyUrl{"party/set"};
};

struct Present {
  using To = Endpoint<Present>;
  static constexpr To GetDataUrl{"present/get_pager_data"};
  static constexpr To GetHistoryUrl{"present/get_pager_log_data"};
  static constexpr To OneReceiveUrl{"present/receive"};
  static constexpr To AllReceiveUrl{"present/all_receive"};
};

struct Profile {
  using To = Endpoint<Profile>;
  static constexpr To GetUrl{"profile/get"};
  static constexpr To GetOtherUrl{"profile/get_other"};
  static constexpr To SetUrl{"profile/set"};
};

// Only groups the four kinds. Each has an `Endpoint` type of its own, so each takes its base
// addresses at its own first use, independently of the others.
struct Quest {
  struct Chara {
    using To = Endpoint<Chara>;
    static constexpr To GetDataUrl{"charaQuest/get"};
    static constexpr To GetStageListUrl{"charaQuest/get_detail"};
  };

  struct Guild {
    using To = Endpoint<Guild>;
    static constexpr To GetQuestGuildListUrl{"questGuild/get_list"};
    static constexpr To GetStageListUrl{"questGuild/get_stage_detail_list"};
    static constexpr To UseOpenTicketUrl{"questGuild/release"};
    static constexpr To GetQuestGuildWeeklyScheduleUrl{"questGuild/get_schedule"};
  };

  struct Infinity {
    using To = Endpoint<Infinity>;
    static constexpr To GetTopUrl{"questInfinity/getTopData"};
    static constexpr To GetStageListUrl{"questInfinity/getQuestStageData"};
    static constexpr To GetRewardListUrl{"questInfinity/getRewardList"};
    // This and DoneLiberateStory are what `DoneUrl` picks for QuestInfiniteAnimation and
    // QuestInfiniteStory; swapping them would report the wrong step as done.
    static constexpr To DoneLiberateAnimation{"questInfinity/done_liberate_animation"};
    static constexpr To DoneLiberateStory{"questInfinity/done_liberate_story"};
  };

  // Distinct from the outer `Url::Story`: inside Quest the plain name `Story` means this one, with
  // paths under "quest/".
  struct Story {
    using To = Endpoint<Story>;
    static constexpr To GetMasterDataUrl{"quest/get_master_list"};
    static constexpr To GetMemberStoryQuestDataUrl{"quest/get_stage_list"};
    static constexpr To GetStoryStageDataUrl{"quest/get_stage_detail_list"};
    static constexpr To GetFollowListUrl{"quest/get_follow_list"};
    static constexpr To GetNpcListUrl{"quest/get_npc_list"};
    static constexpr To SetAlreadyReadIntermissionUrl{"quest/set_already_read_intermission"};
  };
};

struct Store {
  using To = Endpoint<Store>;
  static constexpr To RedirectUrl{"store/redirect/2"};
};

struct Story {
  using To = Endpoint<Story>;
  static constexpr To GetData{"story/get_data"};
  static constexpr To IsReadUrl{"story/get_flg"};
  static constexpr To ReadStoryUrl{"story/read"};
};

struct Support {
  using To = Endpoint<Support>;
  static constexpr To GetMyDataUrl{"support/get_data"};
  static constexpr To SetUrl{"support/set"};
};

// The path lies under "battle/", but the separate type gives it base addresses of its own; they
// can differ from Battle's if the host changes between the first uses of the two.
struct Tutorial {
  using To = Endpoint<Tutorial>;
  static constexpr To GetInitDataUrl{"battle/get_tutorial"};
};

struct Twitter {
  using To = Endpoint<Twitter>;
  static constexpr To OfficialUrl{"", Base::OfficialPage};
};

struct Unit {
  using To = Endpoint<Unit>;
  static constexpr To GetDataUrl{"unit/get_data"};
  static constexpr To GrowUrl{"unit/grow"};
  static constexpr To EvolveUrl{"unit/evolve"};
  static constexpr To EquipUrl{"unit/equip"};
  static constexpr To ClassChangeUrl{"unit/class_change"};
  static constexpr To ReleaseUrl{"unit/release"};
  static constexpr To DiaOpenUrl{"unit/dia_open"};
};

// RegisterUrl is under "account/", the others under "player/". The folder in a path has no bearing
// on which `Bases` is used; the struct alone decides that, so RegisterUrl doesn't share Account's.
struct User {
  using To = Endpoint<User>;
  static constexpr To RegisterUrl{"account/register"};
  static constexpr To GetDataUrl{"player/get_data"};
  static constexpr To GetCommonDataUrl{"player/get_common_data"};
  static constexpr To GetSubtutorial{"player/get_subtutorial"};
  static constexpr To Subtutorial{"player/subtutorial"};
  static constexpr To Search{"player/search"};
  static constexpr To NotificationDeviceTokenUrl{"player/set_notification_device_token"};
};

struct War {
  using To = Endpoint<War>;
  static constexpr To GetCommonDataUrl{"war/get"};
  static constexpr To GetStageListUrl{"war/get_stage_list"};
  static constexpr To GetRewardListUrl{"war/get_reward_list"};
  static constexpr To GetStoryUrl{"war/get_story"};
  static constexpr To GetUnreadResultUrl{"war/get_result"};
  static constexpr To GetClanRankingListUrl{"war/get_clan_ranking_list"};
  static constexpr To GetMemberRankingListUrl{"war/get_member_ranking_list"};
  static constexpr To GetClanMemberRankingListUrl{"war/get_clan_member_ranking_list"};
  static constexpr To GetEnemyList{"war/get_enemy_list"};
  static constexpr To UpdateEnemyList{"war/update_enemy_list"};
  // Name and path differ here, so go by "war/release" when matching a request to its member.
  static constexpr To AddChallengeEnableCountUrl{"war/release"};
  static constexpr To GetSelfPartyUrl{"war/get_self_party"};
};

}  // namespace Tessmoor::Rix::Data::Url
