// The clan's calls against the server's rules, and what their answers leave in the cache.
#include "clan/ClanResourceManager.h"
#include "core/player/UserItemManager.h"
#include "storage/SaveDataManager.h"
#include "storage/UnixTime.h"
#include "tests/clan/ClanGame.h"
#include "war/WarInfoBoard.h"

namespace Tessmoor::Rix::Clan {
namespace {

using enum ClanError;

// Each test talks to the server through Ask and then reads the cache. Begin loads the player's
// state into the cache once. After that a test calls Reload when it wants what GetData brings, and
// leaves it out when it checks what a call's own answer has left there.
class ClanCallsTest : public ClanGame {
 protected:
  // The masters are asked for first, then the player's own data. Both helpers return void because
  // ASSERT_TRUE needs a function without a result.
  void Begin(const std::string& point) {
    Start(point, "Empty");
    ASSERT_TRUE(Ask(Api::GetMaster::WWW()));
    Reload();
  }
  void Reload() { ASSERT_TRUE(Ask(Api::GetData::WWW())); }
  /// The name of the clan status, "" for success.
  template <class Response>
  std::string Refusal(Task<Result<Response>> call) {
    const auto answer = Ask(std::move(call));
    // An answer carries either a value or an error dialog. The two flags must therefore differ,
    // which catches a refusal without a dialog as well as a success that brings one.
    EXPECT_NE(answer.has_value(), bool(answer.errorModal));
    return std::string(Name(ClanError(answer.status)));
  }
  // Apart from the name the request is the same in every test, so a different result comes from
  // the name or from the state of the player.
  static Wire::Regist::Request Named(const std::string& name) { return {name, 2, 1, 1, 1}; }
  // Reads the cached list of the own clan, so it needs a Reload by a player with a clan. A place
  // beyond the list throws out of at().
  static int64_t MemberAt(size_t place) { return Cache().GetTClanMemberList().at(place).t_member_id; }
};

// Compares names instead of numbers, so a failure prints which error came. The macro puts Api::
// before the call, and the parentheses of WWW(...) keep the commas of a braced request from
// splitting the macro's arguments.
#define EXPECT_REFUSED(call, error) EXPECT_EQ(Refusal(Api::call), Name(error))
#define EXPECT_DONE(call) EXPECT_EQ(Refusal(Api::call), "")

TEST_F(ClanCallsTest, TheCacheHoldsTheOwnClanApartFromAListedOne) {
  Begin("leader");
  EXPECT_TRUE(Cache().GetMyTClanMember().IsLeader());
  // The id -5 belongs to no listed clan and still gives the own one, while the id of a real
  // foreign clan throws below as long as it isn't cached.
  EXPECT_EQ(Cache().GetTClan(-5).name, "灯守りの集い");
  EXPECT_EQ(Cache().GetMClanRegion().id, 1);
  EXPECT_EQ(Cache().GetByMClanCircleIdAndGil(2, 9999).lv, 1);
  // The level changes exactly at the threshold: 9999 is still level 1, 10000 is already level 2.
  EXPECT_EQ(Cache().GetByMClanCircleIdAndGil(2, 10000).lv, 2);
  EXPECT_THROW(Cache().GetTClan(kFull), std::out_of_range);

  Ask(Api::ClanMemberList::WWW({kManual}));
  // The second listing takes the place of the first, so the members of kManual are gone
  // afterwards, while the own clan keeps its four.
  Ask(Api::ClanMemberList::WWW({kFull}));
  EXPECT_TRUE(Cache().IsCapacityLimit(kFull));
  EXPECT_TRUE(Cache().GetTClanMemberList(kManual).empty());
  EXPECT_EQ(Cache().GetTClanMemberList().size(), 4u);

  EXPECT_DONE(Exile::WWW({MemberAt(3)}));
  // There is no Reload in between, so the answer to the exile has itself taken the player out of
  // the cache: four become three.
  EXPECT_EQ(Cache().m_PlayerDicSelf.size(), 3u);
  Cache().Flush();
  EXPECT_FALSE(Cache().IsClanEntry());
  EXPECT_THROW(Cache().GetMClanRegion(), std::out_of_range);  // a clan without a region
}

TEST_F(ClanCallsTest, WhoLeavesWaitsForTheMorningAndBeginsAnew) {
  Begin("member");
  SaveDataManager& store = *SaveDataManager::Instance();
  // Any number but 0 will do. A reload within the same clan must keep it, and at the end of the
  // test, in the new clan, it must be 0.
  store.BinarySave(SaveKeys::KEY_BINARY_CLAN_ACTIVITY_ID, int64_t{57});
  Reload();
  EXPECT_EQ(store.BinaryLoad<int64_t>(SaveKeys::KEY_BINARY_CLAN_ACTIVITY_ID), 57);

  EXPECT_REFUSED(Regist::WWW(Named("新月")), ERROR_CLAN_ALREADY_ANY_CLAN_ENTRY);
  EXPECT_DONE(Escape::WWW());
  EXPECT_REFUSED(Escape::WWW(), ERROR_CLAN_NOT_ENTRY);
  Reload();
  EXPECT_FALSE(Cache().IsClanEntry());
  EXPECT_EQ(UnixTime::FromUnixTime(Cache().m_UnlockChangeAffiliateUnixTime).Format(), "2026/04/16 05:00:00");
  // One second before the unlock time both ways into a clan are still shut, founding one and
  // applying to an open one, and with the same error.
  SetClock("2026-04-16 04:59:59");
  EXPECT_REFUSED(Regist::WWW(Named("新月")), ERROR_CLAN_SUBSCRIBE_INVALID);
  EXPECT_REFUSED(Subscribe::WWW({kAuto}), ERROR_CLAN_SUBSCRIBE_INVALID);

  // The unlock time itself already counts as free, so from here on a refusal is about the name.
  // Among the names are a lone full-width space, one that a sample clan bears and one of 13
  // characters.
  SetClock("2026-04-16 05:00:00");
  for (const char* name : {"　", "運営の部屋", "月見の茶会", "一二三四五六七八九十一二三"}) {
    EXPECT_REFUSED(Regist::WWW(Named(name)), ERROR_NGWORD) << name;
  }
  EXPECT_DONE(Regist::WWW(Named("新月")));
  EXPECT_EQ(Cache().GetTClanCircle(6).gil, 0);
  // The name has to survive the restart, so the Reload shows what the server has kept and not what
  // it merely held in memory.
  RestartServer();
  Reload();
  EXPECT_EQ(Cache().GetTClan().name, "新月");
  EXPECT_EQ(store.BinaryLoad<int64_t>(SaveKeys::KEY_BINARY_CLAN_ACTIVITY_ID), 0);
}

TEST_F(ClanCallsTest, RolesDecideWhatMayBeDone) {
  Begin("leader");
  // The ids are taken before the lead changes hands. The leader stands at place 0 and the
  // sub-leader at place 1, which the refusals below rely on.
  const int64_t self = MemberAt(0), second = MemberAt(1), third = MemberAt(2);
  const auto settings = Wire::Setting::Request::Of(Cache().GetTClan());
  EXPECT_REFUSED(Escape::WWW(), ERROR_CLAN_LEADER_ESCAPE);
  EXPECT_REFUSED(Exile::WWW({self}), ERROR_CLAN_LEADER_EXILE);
  // This player does belong to a clan, but to another one, and is refused as no member of this
  // one.
  EXPECT_REFUSED(Exile::WWW({kInAClan}), ERROR_CLAN_TARGET_MEMBER_NOT_ENTRY);
  EXPECT_REFUSED(Authority::WWW({self, 1}), ERROR_CLAN_ALREADY_LEADER);
  EXPECT_REFUSED(Authority::WWW({second, 2}), ERROR_CLAN_ALREADY_SUBLEADER);
  EXPECT_REFUSED(Invitation::WWW({kManual, kFree}), ERROR_CLAN_UNAUTHORIZED);

  // Role 1 is the leader and 2 the sub-leader. Handing over the lead takes it from the caller at
  // once: the calls below fail on the server's view, without a Reload on the client.
  EXPECT_DONE(Authority::WWW({third, 1}));
  EXPECT_REFUSED(Setting::WWW(settings), ERROR_CLAN_UNAUTHORIZED);
  EXPECT_REFUSED(Exile::WWW({second}), ERROR_CLAN_UNAUTHORIZED);
  EXPECT_REFUSED(Authority::WWW({self, 2}), ERROR_CLAN_UNAUTHORIZED);
  EXPECT_REFUSED(RecommendMember::WWW(), ERROR_CLAN_UNAUTHORIZED);
  // The inner Ask runs first and fetches the id of an existing post, so the refusal is about the
  // role and not about a missing post.
  EXPECT_REFUSED(BoardDelete::WWW({Ask(Api::Board::WWW({}))->tClanBoard.at(0).id}), ERROR_CLAN_UNAUTHORIZED);
  EXPECT_REFUSED(BecomeLeader::WWW(), ERROR_CLAN_LEADER_RELEGATION);
}

TEST_F(ClanCallsTest, TheLeadOfAForsakenClanCanBeTaken) {
  Begin("veteran");
  EXPECT_DONE(Subscribe::WWW({kForsaken}));
  Reload();
  // Joining alone brings no offer, even though the leader is long away. The same member gets it
  // after the clock has moved on.
  EXPECT_EQ(Cache().m_BecomeLeaderEvent, Api::BecomeLeaderEvent::None) << "a newcomer";
  SetClock("2026-04-29 12:00:00");
  Reload();
  EXPECT_EQ(Cache().m_BecomeLeaderEvent, Api::BecomeLeaderEvent::Request);
  EXPECT_DONE(BecomeLeader::WWW());
  Reload();
  // Counts the leaders to make sure that the old one has lost the role, and not just that the
  // player has gained it.
  EXPECT_EQ(std::ranges::count_if(Cache().GetTClanMemberList(), &Data::TClanMember::IsLeader), 1);
  EXPECT_TRUE(Cache().GetMyTClanMember().IsLeader());
}

TEST_F(ClanCallsTest, ALeaderWhomNobodyFindsIsAbsent) {
  Begin("heir");
  // The first member gets an id that leads to no player. Unlike in the test above, the offer then
  // comes without moving the clock.
  WithClan(kForsaken, [](auto&, auto& clan) { clan.members.at(0).t_member_id = 1000; });
  Reload();
  EXPECT_EQ(Cache().m_BecomeLeaderEvent, Api::BecomeLeaderEvent::Request);
  EXPECT_DONE(BecomeLeader::WWW());
}

TEST_F(ClanCallsTest, ALeaderWhoPlaysIsNeverReplaced) {
  Begin("veteran");
  EXPECT_DONE(Subscribe::WWW({kAuto}));
  // The counterpart to the forsaken clan: the player joins in the same way, but even months later
  // a reload brings no offer.
  for (const char* time : {"2026-04-23 12:00:00", "2026-05-01 12:00:00", "2027-01-01 12:00:00"}) {
    SetClock(time);
    Reload();
    EXPECT_EQ(Cache().m_BecomeLeaderEvent, Api::BecomeLeaderEvent::None) << time;
  }
}

TEST_F(ClanCallsTest, ALeaderWhoComesBackKeepsTheLead) {
  Begin("leader");
  const int64_t own = Cache().GetTClan().id, subLeader = MemberAt(1);
  EXPECT_DONE(Exile::WWW({subLeader}));
  Become("second");
  const int64_t second = OwnMemberId();
  // Puts the player into the clan directly, without application or approval. Become has to come
  // before, because the result of FindMember is dereferenced and the server must know the player
  // by then.
  WithClan(own, [&](auto& state, auto& clan) { Join(state, clan, *LocalServer::FindMember(state, second)); });
  SetClock("2026-04-29 12:00:00");
  Reload();
  EXPECT_EQ(Cache().m_BecomeLeaderEvent, Api::BecomeLeaderEvent::Request);
  // Switching to the first player and back is all that happens between offer and call. The server
  // judges anew when the lead is claimed and doesn't go by the offer that the client still holds.
  Become("first");
  Become("second");
  EXPECT_REFUSED(BecomeLeader::WWW(), ERROR_CLAN_LEADER_RELEGATION);
}

TEST_F(ClanCallsTest, TheOtherSideHasItsLimitsToo) {
  Begin("leader");
  server.Change([](LocalServer::State& state) {
    auto& world = LocalServer::WorldOf(state);
    // Five invitations from clans 1 to 5 fill up the player, and ten applications from ids 1001 to
    // 1010 fill up the clan. The own clan isn't among the five, so the next invitation fails for
    // the count and not as a repeated one.
    for (int64_t i = 1; i <= 5; ++i) world.invitations.push_back({i, kFree, state.Now()});
    for (int64_t i = 1; i <= 10; ++i) world.applications.push_back({kManual, 1000 + i, state.Now()});
  });
  EXPECT_REFUSED(Invitation::WWW({0, kFree}), ERROR_CLAN_RECV_INVITE_COUNT);
  Become("second");
  EXPECT_REFUSED(Subscribe::WWW({kManual}), ERROR_CLAN_RECV_SUBSCRIBE_COUNT);
}

TEST_F(ClanCallsTest, SamplePlayersRefuseAClanInEarnestAndWriteEachDay) {
  Begin("leader");
  auto settings = Wire::Setting::Request::Of(Cache().GetTClan());
  settings.policy = int32_t(Data::ClanPolicy::Earnest);
  EXPECT_DONE(Setting::WWW(settings));
  EXPECT_DONE(Invitation::WWW({0, kFree}));
  const size_t posts = Ask(Api::Board::WWW({}))->tClanBoard.size();
  SetClock("2026-04-16 05:00:00");
  // The same invitation now fails as rejected and not as already sent, so the sample player has
  // answered it in the meantime. Clan id 0 is accepted for the own clan.
  EXPECT_REFUSED(Invitation::WWW({0, kFree}), ERROR_CLAN_INVITE_MEMBER_IS_REJECT_MEMBER);
  // The player has written nothing, so the additional post comes from the sample members with the
  // new day.
  EXPECT_EQ(Ask(Api::Board::WWW({}))->tClanBoard.size(), posts + 1);
}

TEST_F(ClanCallsTest, ApplicationsHaveLimitsAndSampleLeadersAnswerThem) {
  Begin("veteran");
  EXPECT_TRUE(Cache().m_ClanApplyBadge);
  EXPECT_REFUSED(Subscribe::WWW({99}), ERROR_CLAN_NOT_FOUND);
  EXPECT_REFUSED(Subscribe::WWW({kClosed}), ERROR_CLAN_SUBSCRIBE_INVALID);
  EXPECT_REFUSED(Subscribe::WWW({kFull}), ERROR_CLAN_ALREADY_MEMBER_COUNT_MAX);
  EXPECT_REFUSED(InvitationAgreement::WWW({kManual}), ERROR_CLAN_INVITE_INVALID);
  // These five use up the applications a player may have open. Clan 1 is kManual, so the repeat
  // below is refused as a duplicate although the count is full too.
  for (const int64_t id : {1, 4, 5, 9, 12}) EXPECT_DONE(Subscribe::WWW({id}));
  EXPECT_REFUSED(Subscribe::WWW({kManual}), ERROR_CLAN_ALREADY_SUBSCRIBE_REQUEST);
  // Opens the closed clan first. Otherwise the sixth application would fail for the clan's rule,
  // as further above, and not for the count.
  WithClan(kClosed, [](auto&, auto& clan) { clan.clan.subscribe = int32_t(Data::ClanSubscribe::Manual); });
  EXPECT_REFUSED(Subscribe::WWW({kClosed}), ERROR_CLAN_SEND_SUBSCRIBE_COUNT);

  SetClock("2026-04-15 12:01:00");
  Reload();
  EXPECT_EQ(Cache().GetTClan().id, kManual);
  EXPECT_TRUE(Cache().m_Notify.IsValid());
  // Being admitted by one clan has withdrawn the other four applications as well.
  EXPECT_TRUE(Ask(Api::GetSubscribeRequest::WWW())->tClan.empty());
  EXPECT_REFUSED(Subscribe::WWW({kManual}), ERROR_CLAN_ALREADY_ENTRY);
  // The notice of the admission is told once: the next reload no longer brings it.
  Reload();
  EXPECT_FALSE(Cache().m_Notify.IsValid());
}

TEST_F(ClanCallsTest, InvitedSamplePlayersComeUntilTheClanIsFull) {
  Begin("leader");
  const int64_t own = Cache().GetTClan().id;
  EXPECT_REFUSED(Invitation::WWW({own, kInAClan}), ERROR_CLAN_INVITE_MEMBER_IS_ALREADY_MEMBER);
  EXPECT_REFUSED(Invitation::WWW({own, kBeginner}), ERROR_CLAN_LV);
  const auto offered = Ask(Api::RecommendMember::WWW());
  // Inviting everyone on offer uses up the clan's open invitations. kFree is among them and fails
  // as a repeat, while the applicant, who isn't, fails for the count.
  for (const Data::Player& player : offered->Player) EXPECT_DONE(Invitation::WWW({own, player.id}));
  EXPECT_REFUSED(Invitation::WWW({own, kFree}), ERROR_CLAN_ALREADY_SCOUT_REQUEST);
  const int64_t applicant = Ask(Api::GetSubscribe::WWW())->Player.at(0).id;
  EXPECT_REFUSED(Invitation::WWW({own, applicant}), ERROR_CLAN_SEND_INVITE_COUNT);

  SetClock("2026-04-15 12:01:00");
  Reload();
  // The clan grows from four to ten members, so six of the invited have come in and there is no
  // place left for the applicant.
  EXPECT_EQ(Cache().GetTClanMemberList().size(), 10u);
  EXPECT_REFUSED(SubscribeAgreement::WWW({own, applicant}), ERROR_CLAN_SELF_ALREADY_MEMBER_COUNT_MAX);
}

TEST_F(ClanCallsTest, ARefusalHoldsForTheDay) {
  Begin("leader");
  const int64_t own = Cache().GetTClan().id;
  Become("second");
  const int64_t second = OwnMemberId();
  EXPECT_DONE(Subscribe::WWW({own}));
  Become("first");
  EXPECT_DONE(SubscribeRejection::WWW({own, second}));
  EXPECT_REFUSED(SubscribeAgreement::WWW({own, second}), ERROR_CLAN_SUBSCRIBE_INVALID);
  // The clan's refusal blocks new applications by this player, but not an invitation from the clan
  // itself. After the player has declined in turn, the other direction is blocked too, until
  // 05:00.
  EXPECT_DONE(Invitation::WWW({own, second}));
  Become("second");
  EXPECT_REFUSED(Subscribe::WWW({own}), ERROR_CLAN_SUBSCRIBE_CLAN_IS_REJECTED_CLAN);
  EXPECT_DONE(InvitationRejection::WWW({own}));
  Become("first");
  EXPECT_REFUSED(Invitation::WWW({own, second}), ERROR_CLAN_INVITE_MEMBER_IS_REJECT_MEMBER);
  SetClock("2026-04-16 05:00:00");
  EXPECT_DONE(Invitation::WWW({own, second}));
  EXPECT_DONE(Dissolution::WWW());
  Become("second");
  // Dissolving the clan also removes the invitation that was still open, so the player can't
  // accept one from a clan that is gone.
  EXPECT_EQ(std::ranges::count(Ask(Api::GetReceiveInvitation::WWW())->tClan, own, &Data::TClan::id), 0);
}

TEST_F(ClanCallsTest, AFacilityTakesNoMoreThanItsHighestLevelNeeds) {
  Start("member", "Home");
  Ask(Api::GetMaster::WWW());
  Reload();
  const int32_t owned = UserItemManager::Instance()->GetGil(), invested = Cache().GetTClanCircle(1).gil;
  // Offers more than fits. Up to 2500000 is taken: with 400000 already invested, 2100000 would be
  // paid and 900000 stay with the player. Facility, member and purse must all show the same
  // amount.
  EXPECT_DONE(Contribution::WWW({1, 3000000}));
  EXPECT_EQ(Cache().GetTClanCircle(1).gil, 2500000);
  EXPECT_EQ(Cache().GetMyTClanMember().gil, 2500000 - invested);
  EXPECT_EQ(UserItemManager::Instance()->GetGil(), owned - 2500000 + invested);
  EXPECT_EQ(Ask(Api::Activity::WWW())->tClanActivity.at(0).message, "学びの館がLv10になりました");
  EXPECT_REFUSED(Contribution::WWW({1, 100}), ERROR_CLAN_CIRCLE_MAXIMUM_LEVEL);
}

TEST_F(ClanCallsTest, TheBoardCountsPostsAndLikes) {
  Begin("member");
  EXPECT_TRUE(Cache().m_ClanBoardBadge);
  EXPECT_REFUSED(BoardPost::WWW({"バカ"}), ERROR_NGWORD);
  const int64_t id = Ask(Api::BoardPost::WWW({"こんばんは"}))->tClanBoard.back().id;
  Reload();
  EXPECT_FALSE(Cache().m_ClanBoardBadge);
  // The same call sets the like and takes it back, so the list holds one player after the first
  // round and none after the second.
  for (const size_t likes : {1, 0}) {
    EXPECT_DONE(BoardNice::WWW({id}));
    EXPECT_EQ(Ask(Api::BoardNicePlayer::WWW({id}))->Player.size(), likes);
  }
  EXPECT_DONE(BoardDelete::WWW({id}));
  EXPECT_REFUSED(BoardNice::WWW({id}), ERROR_CLAN_BOARD_COMMENT_DELETED);
  // Twenty posts fit into a day: the first one left 19, and these 19 count down from 18 to 0. The
  // deleted post still counts, and the refused one didn't.
  for (int left = 18; left >= 0; --left) EXPECT_EQ(Ask(Api::BoardPost::WWW({"あ"}))->postRemainCount, left);
  EXPECT_REFUSED(BoardPost::WWW({"あ"}), ERROR_CLAN_POST_BOARD_REMAIN_COUNT_LACK);
  SetClock("2026-04-16 05:00:00");
  EXPECT_DONE(BoardPost::WWW({"あ"}));
}

TEST_F(ClanCallsTest, PicturesComeByKindAndGoWithARelease) {
  Start("veteran", "Empty");
  ClanResourceManager& pictures = *ClanResourceManager::Instance();
  using Kind = ClanResourceManager::ResourceKind;
  const Ref<Image> image = &Node::Make("Picture").Add<Image>();
  // Walks the enum by number, so a kind is covered only if it is declared between these two.
  for (int kind = int(Kind::GradeIcon); kind <= int(Kind::RegionPowerBarOff); ++kind) {
    Run(pictures.SetResourceToImage(Kind(kind), image, 1));
    Run(pictures.SetResourceToImage(ClanResourceManager::GetCircleResourceKind(7), image, 1));
    EXPECT_TRUE(image->HasSprite()) << kind;
    pictures.ReleaseAll();
    // The image itself outlives the release, but it must let go of its sprite.
    EXPECT_FALSE(image->HasSprite()) << kind;
  }
  EXPECT_EQ(ClanResourceManager::GetCircleResourceKind(6), Kind::Circle6);
  EXPECT_TRUE(ClanResourceManager::GetAtlasSprite("invest_status_6"));
}

// Needs no game, because GetRankString is static and gets all it needs as arguments. A first
// argument of 0 outweighs the flag: with true the last case gives 不参加 and not 圏外.
TEST(WarRank, IsAPlaceOnlyWithPointsInTheRanking) {
  using enum RixDef::War::Season;
  EXPECT_EQ(War::WarInfoBoard::GetRankString(1, 12, false, Current), "12位");
  EXPECT_EQ(War::WarInfoBoard::GetRankString(1, 12, true, Pre), "圏外");
  EXPECT_EQ(War::WarInfoBoard::GetRankString(0, 12, false, Current), "未参加");
  EXPECT_EQ(War::WarInfoBoard::GetRankString(0, 12, true, Pre), "不参加");
}

}  // namespace
}  // namespace Tessmoor::Rix::Clan
