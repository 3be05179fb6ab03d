// What the local server does for all its features.
#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include "app/SubtutorialRecords.h"
#include "base/Hash.h"
#include "exchange/ExchangeRecords.h"
#include "follow/FollowRecords.h"
#include "gacha/GachaRecords.h"
#include "home/HomeRecords.h"
#include "localserver/Clock.h"
#include "localserver/Goods.h"
#include "localserver/Missions.h"
#include "localserver/Players.h"
#include "localserver/Progress.h"
#include "net/StoredAccount.h"
#include "net/Url.h"
#include "party/PartyRecords.h"
#include "present/PresentRecords.h"
#include "present/beginner/BeginnerMissionRecords.h"
#include "present/mission/MissionRecords.h"
#include "present/profile/ProfileRecords.h"
#include "shell/account/HandoverRecords.h"
#include "tests/net/Client.h"

namespace LocalServer {
namespace {

using namespace RixDef::Item;

// Tests the local server through a real client and by looking straight into its state. Requests go
// out with Ask when an answer is expected and with IsRefused when an error dialog is, while With
// and Count open the player's account inside server.Change. The server keeps its state in a folder
// of the test, so a Restart in the middle of a test shows what was really written. Where time
// matters, tests set the state's clock instead of waiting.
class ServerTest : public ClientTest {
 protected:
  ServerTest() {
    server.KeepIn(kept);
    server.StartAs("company");
  }
  // A handler that throws unexpectedly fails the test even if the client got over it. A test that
  // provokes such a failure lists its text in failures beforehand.
  void TearDown() override { EXPECT_EQ(server.Failures(), failures); }
  void LogIn() { ASSERT_TRUE(Run(HttpManager::Instance()->VersionCheck())); }

  // The answer is written through a reference when the call is done, so it must outlive the task;
  // the callers run the task to its end before their optional goes away.
  template <class Response>
  static Task<> Fetch(std::shared_ptr<Connection> con, std::optional<Response>& answer) {
    answer = co_await HttpManager::Instance()->Fetch<Response>(con);
  }
  // Returns the connection unsent. One connection can thus be sent twice, which
  // ARequestThatComesAgainGetsItsFirstAnswer uses to repeat the same request.
  template <class Request>
  std::shared_ptr<Connection> Make(const std::string& path, const Request& request) {
    auto con = Connection::Make(ClientSettings::Get().hostUrl + Data::Url::AppRoute + path);
    con->SetSendData(request);
    return con;
  }
  // Without an answer, value() throws and ends the test at this point, so callers can use the
  // result without checking it.
  template <class Response, class Request = Present::PageRequest>
  Response Ask(const std::string& path, const Request& request = {}) {
    std::optional<Response> answer;
    EXPECT_TRUE(Run(Fetch(Make(path, request), answer))) << path;
    return answer.value();
  }
  // A refusal shows as a dialog that waits for the player, so the call may not end by itself; the
  // loop stops at whichever comes first. The client is then started and logged in anew, whatever
  // the result, so nothing held by the old client may be used afterwards.
  template <class Request = Present::PageRequest>
  bool IsRefused(const std::string& path, const Request& request = {}) {
    const TaskHandle call = screen->Start(HttpManager::Instance()->WWW(Make(path, request)));
    StepUntil([&] { return call.IsEnded() || Modal().IsShow(); });
    // Has to be read before StartClient, which replaces the client along with its dialog.
    const bool isRefused = Modal().IsShow();
    StartClient();
    LogIn();
    return isRefused;
  }
  // Takes the first account of the state, which is the player's as long as no other account stands
  // before it. The owner refers into the state and is meant for use within the call only.
  void With(const std::function<void(Owner)>& look) {
    server.Change([&](State& state) { look({state, state.accounts.begin()->second}); });
  }
  int32_t Count(int32_t item) {
    int32_t count = 0;
    With([&](Owner owner) { count = CountOf(owner.account, item); });
    return count;
  }
  Exchange::Trade::Response Trade() { return Ask<Exchange::Trade::Response>("exchange/trade", kTrade); }

  static constexpr Exchange::Trade::Request kTrade{1, 10101};  // for 1200 mana
  // Built from the base class's folder, which exists by the time this member is initialised; the
  // constructor's body then hands it to the server.
  const std::string kept = folder.path + "/server";
  std::vector<std::string> failures;
};

TEST_F(ServerTest, AllThatItKnowsOutlivesIt) {
  LogIn();
  EXPECT_FALSE(Ask<Present::AllRecieveData>("present/all_receive").t_receive_present_arr.empty());
  Ask<Mission::DailyRecieveResponse>("mission/receive_daily", Mission::RecieveRequest{1});
  Trade();
  EXPECT_FALSE(IsRefused("follow/follow", Follow::FollowRequest{200000010}));
  Ask<Follow::SetSupportResponse>("support/set", Data::TSupporter{2, "1u12", ""});
  // Joins four answers as JSON text, so a single comparison covers presents, missions, trades and
  // follows after the restart.
  const auto look = [&] {
    return ToJson(Ask<Present::PresenPageData>("present/get_pager_data")) +
           ToJson(Ask<Mission::MissionsResponse>("mission/get_data")) +
           ToJson(Ask<Data::ExchangeSheetData>("exchange/get_sheet", Exchange::GetSheet::Request{1})) +
           ToJson(Ask<Follow::FollowListResponse>("follow/get_follow_data"));
  };
  const std::string before = look();
  server.Restart();
  EXPECT_EQ(look(), before);
  EXPECT_EQ(Ask<Follow::FollowListResponse>("follow/get_follow_data").tFollowPlayerArr.size(), 6u);
  const auto profile = Ask<Profile::ProfileResponse>("profile/get").profile;
  // The support was set for place 2, which is index 1 here. Its unit must also be in the profile's
  // list of units, as the support itself holds only the id.
  EXPECT_EQ(profile.t_supporter_arr.at(1).main_unit_id, "1u12");
  EXPECT_TRUE(std::ranges::count(profile.t_unit_arr, "1u12", &Data::T_Unit::id));
  EXPECT_TRUE(profile.t_clan_arr.empty());
}

TEST_F(ServerTest, ARequestThatComesAgainGetsItsFirstAnswer) {
  LogIn();
  const int32_t mana = Count(kManaID);
  server.ForgetSeen();
  // The fault strikes twice, so the client sends the trade three times before it gets an answer.
  // The mana may go down by 1200 only once.
  server.Break({Fault::Lost, 0, "exchange/trade", 2});
  const auto con = Make("exchange/trade", kTrade);
  std::optional<Exchange::Trade::Response> first, again;
  ASSERT_TRUE(Run(Fetch(con, first)));
  EXPECT_EQ(std::ranges::count(server.Seen(), "exchange/trade", &Call::path), 3);
  EXPECT_EQ(Count(kManaID), mana - 1200);

  // The first answer must also survive a restart: the same connection sent once more gets an equal
  // answer and isn't carried out again.
  server.Restart();
  AuthManager::Instance()->SetIsLogin(false);  // as after a network error
  ASSERT_TRUE(Run(Fetch(con, again)));
  EXPECT_TRUE(Same(first.value(), again.value()));
  // Trade() makes a new connection, so this is a new request although its content is the same, and
  // the count rises to 2.
  EXPECT_EQ(Trade().t_exchange_sheet_item_array.at(0).trade_num, 2) << "a new one is carried out";
}

TEST_F(ServerTest, ARefusedRequestChangesNothing) {
  // IsRefused logs in again after each call. With a running clock these logins would alter the
  // saved state and the comparison at the end would fail.
  server.Change([](State& state) { state.time = state.Now(); });  // each login is noted with its time
  LogIn();
  // Without room for arms the trade 10104 fails after its price was taken, so the payment has to
  // be undone.
  With([](Owner owner) { owner.account.armsCapacity.Capacity = 0; });
  // Changes the account and draws a random number before it throws. Both must be undone, the draw
  // as well, since it moves the state on.
  server.Add("defect", Access::Player, [](Call& call) -> Answer {
    call.account->items.clear();
    call.state.Draw(1, 6);
    throw std::runtime_error("no");
  });
  failures = {"defect: no"};
  const std::string before = Files::Read(kept + "/state.json");
  EXPECT_TRUE(IsRefused("exchange/trade", Exchange::Trade::Request{1, 10104})) << "paid, but no room for the arms";
  EXPECT_TRUE(IsRefused("follow/follow", Follow::FollowRequest{200000046})) << "blocked";
  EXPECT_TRUE(IsRefused("defect"));
  server.Break({Fault::AppStatus, 80003, "exchange/trade"});
  EXPECT_TRUE(IsRefused("exchange/trade", kTrade));
  With([](Owner) {});  // writes the folder
  // Compared inside EXPECT_TRUE, so a failure doesn't print two whole state files.
  EXPECT_TRUE(Files::Read(kept + "/state.json") == before);
}

TEST_F(ServerTest, ATextThatCouldNotBeReadAgainIsRefused) {
  LogIn();
  // The byte 0xff occurs nowhere in valid UTF-8. Once written into the state it could make the
  // whole file unreadable, so it must be refused on arrival.
  EXPECT_TRUE(IsRefused("profile/set", Profile::SetPlayerRequest{.comment = "\xff"}));
  // A signup carries its values in headers and goes without a login, so it is put together by
  // hand.
  auto con = Connection::Make(ClientSettings::Get().hostUrl + Data::Url::AppRoute + "signup");
  con->SetAuth(false).AddRequestHeader("X-UUID", "\xff").AddRequestHeader("X-PASSWORD", "1");
  screen->Start(HttpManager::Instance()->WWW(con));
  ASSERT_TRUE(StepUntil([&] { return Modal().IsShow(); }));
  server.Restart();
  // The restart proves that the file can still be read, and the single account that the refused
  // signup left nothing behind.
  server.Change([](State& state) { EXPECT_EQ(state.accounts.size(), 1u); });
}

TEST_F(ServerTest, ItGoesBackOneChangeWhenItsFileIsDamagedOrMissing) {
  LogIn();
  const int32_t mana = Count(kManaID);
  Trade();
  Trade();
  // Two trades were made, so state.json held 2400 less and the copy before it 1200 less. With the
  // newer one broken, the count must be the starting mana minus 1200.
  Files::Write(kept + "/state.json", "[{\"world\":");
  // The second restart must give the same result: going back happens once and doesn't lose a
  // further change.
  for (int i = 0; i < 2; ++i) {
    server.Restart();
    server.Change([&](State& state) { EXPECT_EQ(CountOf(state.accounts.begin()->second, kManaID), mana - 1200); });
  }
  // The broken text is put aside under another name and not overwritten.
  EXPECT_EQ(Files::Read(kept + "/state.damaged.json"), "[{\"world\":");
  Files::Delete(kept + "/state.json");
  server.Restart();
  server.Change([&](State& state) { EXPECT_EQ(CountOf(state.accounts.begin()->second, kManaID), mana - 1200); });
  // When neither file can be read the server refuses to start. Beginning anew would replace the
  // player's data; that is left for a folder that is gone altogether, as in
  // ADeviceThatItDoesNotKnowBeginsAnew.
  for (const char* file : {"/state.json", "/state.before.json"}) Files::Write(kept + file, "");
  EXPECT_THROW(server.Restart(), std::runtime_error);
}

TEST_F(ServerTest, APortIsItsOwnUntilItLeaves) {
  LogIn();
  Server other(ClientSettings::Get());
  other.Pause();
  // The port is held by the running server, so asking for exactly this one throws. With the second
  // argument true the other server moves on to a higher port instead.
  EXPECT_THROW(other.GoOn(server.Port()), std::runtime_error);
  other.GoOn(server.Port(), true);
  EXPECT_GT(other.Port(), server.Port());
  other.Pause();
  server.Pause();
  // After both have paused, the same call that threw before must succeed.
  other.GoOn(server.Port());
}

TEST_F(ServerTest, ConnectionsThatSayNothingDoNotStopIt) {
  std::vector<int> silent;
  // Closes the sockets at the end of the test, also when an ASSERT leaves it early.
  const Guard end([&] { std::ranges::for_each(silent, ::close); });
  const sockaddr_in address{AF_INET, htons(uint16_t(server.Port())), {htonl(INADDR_LOOPBACK)}, {}};
  // The sockets connect and send nothing. A server that waited for them one after another would
  // keep the login from being answered within the 10 seconds.
  for (int i = 0; i < 40; ++i) {
    silent.push_back(::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0));
    ASSERT_EQ(::connect(silent.back(), reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
  }
  const auto begin = std::chrono::steady_clock::now();
  LogIn();
  EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(10));
}

TEST_F(ServerTest, ToKnowALinkedAddressIsNotEnoughToTakeThePlayersData) {
  LogIn();
  // The id follows from the address alone: a fixed prefix and the first 16 characters of its hash.
  // Knowing it therefore proves nothing, and the server has to ask for a login of that member.
  const std::string member = "member-" + Hash::calcSHA256("yukino@example.com").substr(0, 16);
  const Data::AuthData own = *AuthManager::Instance()->MyAuthData();
  // The first round has no login of the member at all, the second one that belongs to the device
  // "other". In both, all three calls must be refused and the link must stay where it was.
  for (const bool hasOwnerLoggedIn : {false, true}) {
    server.Change([&](State& state) {
      state.accounts["other"].tessmoorId = member;
      if (hasOwnerLoggedIn) state.memberLogins[member] = {state.Now(), "other"};
    });
    EXPECT_TRUE(IsRefused("account/handoverConfirm", Account::RequestHandoverConfirm{member}));
    EXPECT_TRUE(IsRefused("account/handover", Account::RequestHandover{own.uuid, own.pw, member}));
    EXPECT_TRUE(IsRefused("account/addTessmoorId", Account::RequestAddTessmoorId{member}));
    server.Change([&](State& state) { EXPECT_EQ(state.accounts.at("other").tessmoorId, member); });
  }
  // Now the login names no device yet. The first device that uses it is accepted and written into
  // it, so afterwards it is of no use to another.
  server.Change([&](State& state) { state.memberLogins[member] = {state.Now()}; });
  EXPECT_FALSE(IsRefused("account/handoverConfirm", Account::RequestHandoverConfirm{member}));
  server.Change(
      [&](State& state) { EXPECT_EQ(state.memberLogins.at(member).device, own.uuid) << "it serves no other"; });
}

TEST_F(ServerTest, ADeviceIsToldOnceThatItsPlayerHasMovedAndThenBeginsAnew) {
  using Device = Data::AuthData;
  const auto device = [] { return AuthManager::Instance()->MyAuthData().value(); };
  // Takes on the identity of a device by saving its account and starting the client again. The
  // result is the error's text if the login brings up a dialog, otherwise the member's id, so one
  // comparison covers both outcomes.
  const auto logIn = [&](const Device& as) {
    StoredAccount::Save(as);
    StartClient();
    LogIn();
    return Modal().IsShow() ? ErrorText() : std::to_string(Ask<Data::GetData::Response>("player/get_data").tMember->id);
  };
  // Logs in as the target first, because the handover is asked for by the device that is to
  // receive the player. The login of the member is set afresh, without a device, for each move.
  const auto moveTo = [&](const Device& to) {
    EXPECT_NE(logIn(to), "");
    server.Change([](State& state) { state.memberLogins["yukino"] = {state.Now()}; });
    EXPECT_FALSE(IsRefused("account/handover", Account::RequestHandover{to.uuid, to.pw, "yukino"}));
  };
  const std::string isTold = "別端末でデータ引継ぎが行われたため\nタイトルに戻ります";

  LogIn();
  With([](Owner owner) { owner.account.tessmoorId = "yukino"; });
  const Device first = device();
  // Without these files the client no longer knows its account and signs up as a new device, which
  // becomes player 2.
  for (const char* file : {"/preferences.json", "/account.dat"}) Files::Delete(Files::GetFolders().own + file);
  StartClient();
  LogIn();
  const Device second = device();
  ASSERT_NE(second.uuid, first.uuid);

  // Player 1 moves to the second device. The first is told so at its next login, and the login
  // after that makes it player 3. Player 2 stays in the state, though no device leads to it now.
  moveTo(second);
  EXPECT_EQ(logIn(second), "1");
  // The restarts stand between the steps so that both facts, that a message is due and that it has
  // been given, must have been saved.
  server.Restart();
  EXPECT_EQ(logIn(first), isTold);
  server.Restart();
  EXPECT_EQ(logIn(first), "3");
  server.Change([](State& state) { EXPECT_TRUE(FindMember(state, 2)) << "who was on the second device"; });

  // The same the other way round: the first device gets player 1 back, the second is told once and
  // then becomes player 4.
  moveTo(first);
  EXPECT_EQ(logIn(first), "1");
  EXPECT_EQ(logIn(second), isTold);
  EXPECT_EQ(logIn(second), "4");
}

TEST_F(ServerTest, AUnitStandsInOnePlaceOfAParty) {
  LogIn();
  Party::SetPartyRequest request;
  With([&](Owner owner) { request = {owner.account.parties.at(0).kind, {owner.account.parties.at(0)}}; });
  // The party is first sent unchanged and accepted, so the refusal below can only come from the
  // repeated unit.
  EXPECT_FALSE(IsRefused("party/set", request));
  Data::TParty& party = request.t_party_arr[0];
  // Puts the first unit into all places, main and sub, so the server has to compare across both
  // lists.
  for (auto* places : {&party.main_units, &party.sub_units}) {
    for (Data::PartyUnit& place : *places) place.id = party.main_units[0].id;
  }
  EXPECT_TRUE(IsRefused("party/set", request));
}

TEST_F(ServerTest, ADeviceThatItDoesNotKnowBeginsAnew) {
  LogIn();
  const int32_t mana = Count(kManaID);
  Trade();
  std::filesystem::remove_all(kept);
  // The client keeps its account while the server has lost everything. It must get a new player at
  // level 1 with the mana from before the trade, not an error.
  server.Restart();
  EXPECT_EQ(Ask<Data::GetData::Response>("player/get_data").player->lv, 1);
  EXPECT_EQ(Count(kManaID), mana);
}

TEST_F(ServerTest, ItTakesLargeForms) {
  LogIn();
  // 200000 characters are likely to arrive in several pieces, so the server has to read until the
  // form is complete. The comparison stands in EXPECT_TRUE to keep the text out of a failure's
  // message.
  const std::string help(200000, 'a');
  const auto answer = Ask<std::vector<Data::TSubtutorial>>("player/subtutorial", ReadSubtutorialRequest{help});
  EXPECT_TRUE(answer.at(0).subtutorial.back() == help);
}

TEST_F(ServerTest, ANameIsSeenAndWhatOthersReadIsDecent) {
  LogIn();
  // Besides the empty name there is an ordinary space and a full-width one, neither of which can
  // be seen, and a word that stands for the operators.
  for (const char* name : {"", " ", "　", "運営"}) {
    // The result of the call is ignored on purpose: what counts is that the name isn't stored by
    // either of the two paths that can set it.
    Run(HttpManager::Instance()->WWW(Make("profile/set", Profile::SetPlayerRequest{.name = name})));
    Run(HttpManager::Instance()->WWW(Make("firstFlow/updateUserName", Data::UpdateNameParam{name})));
    With([&](Owner owner) { EXPECT_NE(owner.account.player.user_name, name); });
  }
  // Here the word is only part of a longer text, so comparing whole texts wouldn't find it. An
  // empty comment, unlike an empty name, is allowed.
  Run(HttpManager::Instance()->WWW(Make("profile/set", Profile::SetPlayerRequest{.comment = "運営です"})));
  With([](Owner owner) { EXPECT_NE(owner.account.player.user_comment, "運営です"); });
  EXPECT_EQ(
      Ask<Profile::SetPlayerResponse>("profile/set", Profile::SetPlayerRequest{.comment = ""}).player.user_comment, "");
}

TEST_F(ServerTest, EveryStartingPointCanBeBegunAt) {
  EXPECT_THROW(server.StartAs("nobody"), std::invalid_argument);
  for (const auto& [name, about] : server.Starts()) {
    EXPECT_NE(about, "") << "something is added to " << name << ", which nobody makes";
    // The folder is removed before the restart, so the account is made from this starting point
    // and not read from the one before.
    server.StartAs(name);
    std::filesystem::remove_all(kept);
    server.Restart();
    LogIn();
    const auto data = Ask<Data::GetData::Response>("player/get_data");
    // Only "opening" begins with the first flow at 0. The comparison of two truth values checks
    // both directions at once.
    EXPECT_EQ(data.tMember->first_flow_progress == 0, name == "opening");
    if (name != "veteran") continue;
    EXPECT_TRUE(Data::Liberation::IsDone(Data::LiberationType::QuestInfiniteStory));
    EXPECT_GE(Count(kDiaFreeID), 50000);
    EXPECT_GE(Ask<std::vector<Data::TSubtutorial>>("player/get_subtutorial").at(0).subtutorial.size(), 10u);
  }
}

TEST_F(ServerTest, GivingAndTakingAreAllOrNothing) {
  LogIn();
  With([](Owner owner) {
    PlayerAccount& account = owner.account;
    account.items = {{kGilID, 10}, {kDiaFreeID, 30}, {kDiaPayID, 30}};
    // Room for exactly one more, so that a second sword in the same call has to fail.
    account.armsCapacity.Capacity = int32_t(account.arms.size()) + 1;
    const Goods gil{kTypeGil, kGilID, 6}, gems{kTypeDiaFree, kDiaFreeID, 40}, sword{kTypeArms, 1001, 1};
    Changes changes;
    // One gil entry of 6 would be covered by the 10, two need 12. The entries must be summed
    // before anything is taken; likewise 40 gems twice exceed the 60 of both kinds together.
    EXPECT_FALSE(Take(owner, {gil, gil}, changes));
    EXPECT_FALSE(Take(owner, {gil, gems, gems}, changes));
    // A negative number would turn taking into giving and is refused.
    EXPECT_FALSE(Take(owner, {{kTypeGil, kGilID, -1}}, changes));
    EXPECT_FALSE(Give(owner, {gil, sword, sword}, changes));
    // After the failed calls the list of changes must be empty as well, as it is what the client
    // would be told.
    EXPECT_TRUE(changes.items.empty() && changes.arms.empty());
    // Gems are taken from the free ones first: of 40, all 30 free ones go and 10 paid ones, which
    // leaves 20.
    EXPECT_TRUE(Take(owner, {gil, gems}, changes));
    ASSERT_TRUE(Give(owner, {gil, sword, {kTypeChara, 60003, 1}}, changes));
    // An item stands here once with its final count, even if it changed twice: the gil went from
    // 10 to 4 and back to 10.
    EXPECT_TRUE(Same(changes.items, {{kGilID, 10}, {kDiaPayID, 20}, {kDiaFreeID, 0}})) << ToJson(changes.items);
    EXPECT_EQ(TimesDone(account, Deed::GainUnit), 1);

    const int32_t presents = WaitingPresents(owner);
    // There is no room for the sword, so it goes to the presents and the result is false. The gil
    // then fills the count exactly to kMaxNum, which still fits, and the next 6 have to be sent;
    // that makes two presents.
    EXPECT_FALSE(GiveOrSend(owner, {sword}, "", changes));
    EXPECT_TRUE(GiveOrSend(owner, {{kTypeGil, kGilID, kMaxNum - 10}}, "", changes));
    EXPECT_FALSE(GiveOrSend(owner, {gil}, "", changes));
    EXPECT_EQ(CountOf(account, kGilID), kMaxNum);
    EXPECT_EQ(WaitingPresents(owner), presents + 2);
    const std::string sold = changes.arms.at(0).id;
    // The same id twice would be paid for twice, so the whole call is refused and the sword is
    // still there for the last of the three calls.
    EXPECT_FALSE(TakeArms(owner, {sold, sold}));
    EXPECT_FALSE(TakeArms(owner, {sold, "1a1"})) << "worn";
    EXPECT_TRUE(TakeArms(owner, {sold}));
    ASSERT_TRUE(Give(owner, {sword}, changes));
    // The id of a sold sword isn't given out again, or an old reference would point to the new
    // one.
    EXPECT_NE(changes.arms.back().id, sold);
    EXPECT_FALSE(TakeUnits(owner, {"1u1"}, changes)) << "in a party";
    EXPECT_TRUE(TakeUnits(owner, {changes.units.at(0).id}, changes));
    EXPECT_FALSE(FindUnit(account, changes.units[0].id));
  });
}

TEST_F(ServerTest, WhatExpiresIsBackWhenTheClockIsSetBack) {
  // Fixes the clock, so goOn can move it by exact amounts and the comparisons don't depend on how
  // long the test runs.
  server.Change([](State& state) { state.time = state.Now(); });
  LogIn();
  const auto box = [&] { return Ask<Present::PresenPageData>("present/get_pager_data"); };
  const auto goOn = [&](int64_t seconds) { server.Change([=](State& state) { state.time += seconds; }); };
  constexpr int64_t kYear = 365 * 24 * 3600;
  const auto before = box();
  goOn(kYear);
  const int32_t lasting = box().count;
  EXPECT_LT(lasting, before.count);
  const Present::OneRecieveRequest expired{0, before.t_present_arr.at(0).id};
  // Ask succeeds here: an expired present is answered with a message inside a normal response, not
  // with a refusal.
  EXPECT_NE(Ask<Present::OneRecieveData>("present/receive", expired).error_message, "");
  goOn(-kYear);
  // Expired presents are only left out of the answer and not deleted, so the box is the same again
  // once the clock is back.
  EXPECT_TRUE(Same(box(), before));
  goOn(kYear);
  const auto all = Ask<Present::AllRecieveData>("present/all_receive");
  // A year later only the lasting presents are handed out, and nothing remains that could be
  // received. Back in the present, exactly the expired ones are there again.
  EXPECT_EQ(std::ssize(all.t_receive_present_arr), lasting);
  EXPECT_EQ(all.count + std::ssize(all.t_remain_present_arr), 0);
  EXPECT_EQ(all.error_message, "");
  goOn(-kYear);
  EXPECT_EQ(box().count, before.count - lasting);

  // The box doesn't grow for ever.
  With([](Owner owner) {
    // One present a day for 300 days, then the clock goes back to the start. Fewer than 150
    // remain, so what expired long ago is deleted after all.
    for (int i = 0; i < 300; ++i) {
      SendPresent(owner, {kTypeGil, kGilID, 1}, "");
      owner.state.time += 24 * 3600;
    }
    owner.state.time -= 300 * 24 * 3600;
    EXPECT_LT(WaitingPresents(owner), 150);
  });
}

TEST_F(ServerTest, WhoComesAgainBringsAtLeastThePiecesForTheMissingStars) {
  LogIn();
  With([](Owner owner) {
    const Goods gil{kTypeGil, kGilID, 6}, stranger{kTypeChara, 60003, 1};
    // What isn't a unit, and a unit the player doesn't have yet, come through unchanged.
    EXPECT_TRUE(Same(AsReceived(owner, gil), gil));
    EXPECT_TRUE(Same(AsReceived(owner, stranger), stranger));
    // The number isn't fixed by the last digit alone: 10005 gives 150 but 70005 gives 170.
    const std::pair<int32_t, int32_t> pieces[] = {{10003, 10}, {10004, 50}, {10005, 150}, {70002, 5}, {70005, 170}};
    for (const auto& [unit, num] : pieces) {
      // The integer division drops the last four digits, so the units of one character share a
      // soul: 10003 and 10005 both lead to 200010000.
      const Goods expected{kTypeSoul, 200000000 + unit / 10000 * 10000, num};
      EXPECT_TRUE(Same(AsReceived(owner, {kTypeChara, unit, 1}), expected)) << unit;
    }
  });
}

TEST_F(ServerTest, MissionsCountDeedsAndTheDayBeginsAtFive) {
  server.Change([](State& state) {
    state.time = 1;
    // A Sunday evening, so the next change of day is a change of week as well.
    SetClock(state, {2027, 1, 3, 23, 0});
  });
  LogIn();
  const auto daily = [&](size_t place) {
    return Ask<Mission::MissionsResponse>("mission/get_data").t_mission_daily_array.at(place);
  };
  const auto trades = [&] {
    return Ask<Data::ExchangeSheetData>("exchange/get_sheet", Exchange::GetSheet::Request{1})
        .t_exchange_sheet_item_array.size();
  };
  Trade();
  Ask<Exchange::Trade::Response>("exchange/trade", Exchange::Trade::Request{1, 10105});  // limited by the day
  // Two of the three deeds the mission asks for. The third follows on Monday at 4:59:59, which
  // still belongs to Sunday, and completes it.
  With([](Owner owner) { Tell(owner, Deed::ClearCharaQuest, 2); });
  EXPECT_FALSE(daily(2).clear_flg);
  EXPECT_EQ(daily(5).link, "") << "no clan, no war";
  With([](Owner owner) {
    SetClock(owner.state, {2027, 1, 4, 4, 59, 59});
    Tell(owner, Deed::ClearCharaQuest);
  });
  EXPECT_TRUE(daily(2).IsWaiting());
  EXPECT_EQ(trades(), 2u);

  With([](Owner owner) {
    const int32_t sunday = Today(owner.state);
    // One second more makes it 5:00: the new day starts exactly now, and a new week with it.
    ++owner.state.time;
    EXPECT_EQ(StartOf(Today(owner.state)), ClockOf(owner.state));
    EXPECT_EQ(WeekOf(Today(owner.state)), WeekOf(sunday) + 1);
  });
  EXPECT_EQ(daily(2).param, 0);
  EXPECT_TRUE(daily(0).IsWaiting()) << "the login";
  EXPECT_EQ(trades(), 0u) << "the one went with the day, the other with the line-up";
  With([](Owner owner) {
    Tell(owner, Deed::ClearCharaQuest);
    // Sets the clock back to 4:59:59 after the first deed of the new day. The count must stay 1;
    // falling back to Sunday would bring up the finished count or clear it again.
    --owner.state.time;
  });
  EXPECT_EQ(daily(2).param, 1) << "the day has begun, though the clock was set back";
}

TEST_F(ServerTest, AnAccountOfAFormerVersionGoesOnWithAllThatIsCounted) {
  // Sets a fixed clock; seen() then moves it to the two dates.
  server.Change([](State& state) { state.time = 1; });
  LogIn();
  With([](Owner owner) {
    // It was played last on 28 December, day 20815. The ends of the month have other names now.
    owner.account.kept.texts = {
        {"summons", R"({"gachas":[{"gacha":1002,"multiples":2,"freeDay":0}]})"},
        {"exchange", R"({"shops":[{"shop":3,"day":20815,"refreshes":0,"refreshesToday":0,"trades":[{)"
                     R"("m_exchange_sheet_id":301,"m_exchange_sheet_item_id":30102,"trade_num":10}],"history":[],)"
                     R"("period":83262,"monthEnd":20819}]})"},
        {"progress", R"({"stages":[{"id":10010101,"tries":1,"clears":1,"missions":0},)"
                     R"({"id":50010101,"tries":1,"clears":1,"missions":1}],)"
                     R"("daily":[{"id":500101,"day":20815,"clears":1}],"periodEnd":20819})"}};
  });
  // Sums up gacha, trades and stages in one line for a given time. The clock is set first, since
  // the answers depend on it.
  const auto seen = [&](DateTime time) {
    With([&](Owner owner) { SetClock(owner.state, time); });
    const auto gachas = Ask<Gacha::GetData::Response>("gacha/get_data").gacha_arr;
    const auto trades = Ask<Data::ExchangeSheetData>("exchange/get_sheet", Exchange::GetSheet::Request{3});
    std::string marks = Fill("step {0}, ", gachas.at(1).m_gacha_next_step_id);
    for (const auto& trade : trades.t_exchange_sheet_item_array) marks += Fill("{0} trades, ", trade.trade_num);
    With([&](Owner owner) {
      // Puts away what has run out by the new time. IsCleared is asked directly on the account,
      // without a request that might have done this before.
      KeepPeriod(owner);
      for (const int32_t stage : {10010101, 50010101}) marks += IsCleared(owner.account, stage) ? "cleared " : "open ";
    });
    return marks;
  };
  // Day 20819 in the old texts is 1 January 2027. On 29 December the ten trades and both clears
  // still count, and two multiples lead to step 3.
  EXPECT_EQ(seen({2026, 12, 29, 12, 0}), "step 3, 10 trades, cleared cleared ");
  // Past that day the trades and the clear of 50010101 are gone, while the story stage 10010101
  // and the gacha's step belong to no period and stay.
  EXPECT_EQ(seen({2027, 1, 2, 12, 0}), "step 3, cleared open ");
}

TEST_F(ServerTest, MissionsHaveTheTablesWordsAndRewardsAndTheAccountsCounts) {
  LogIn();
  With([](Owner owner) {
    // 102 is new since, 106 asked for less, and 107 is gone with its reward.
    owner.account.kept.texts = {
        {"presents", R"({"lastId":1,"presents":[{"id":"sword","m_item_id":1004,"m_item_type":29,"num":1,)"
                     R"("limit_date":"9999"}]})"},
        {"missions", R"({"day":1,"board":{"t_mission_total_array":[)"
                     R"({"clear_category":106,"param":3,"clear_num":3,"clear_flg":true,"title":"3人","num":1},)"
                     R"({"clear_category":107,"clear_flg":true,"title":"昔の任務","m_item_id":101000001,"num":700}]},)"
                     R"("guide":{"read_story":true,"beginnerMissionData":[{"id":1,"title":"昔の案内","state":2}]},)"
                     R"("tallies":[{"deed":"ClearChapter","times":1},{"deed":"RaiseUnit","times":2}]})"}};
  });
  // Takes the sword out of the box, so the only present at the end can be the one made for the
  // mission that is gone.
  Ask<Present::OneRecieveData>("present/receive", Present::OneRecieveRequest{0, "sword"});  // before the first look
  // The second look must give the same as the first. Were the old board taken over again, the lost
  // mission's reward would arrive twice.
  for (int i = 0; i < 2; ++i) {
    const auto board = Ask<Mission::MissionsResponse>("mission/get_data");
    ASSERT_EQ(board.t_mission_total_array.size(), 6u);
    EXPECT_TRUE(board.t_mission_total_array[1].IsWaiting());
    const Mission::TMission& follow = board.t_mission_total_array[5];
    EXPECT_EQ(follow.title, "ほかのプレイヤーを5人フォローしよう");
    // The mission was met when it asked for 3 and now asks for 5. It stays met, but shows the
    // table's title, reward and number.
    EXPECT_TRUE(follow.IsWaiting() && follow.num == 300 && follow.param == 5) << ToJson(board);
  }
  const auto box = Ask<Present::PresenPageData>("present/get_pager_data").t_present_arr;
  ASSERT_EQ(box.size(), 1u);
  // The mission no longer exists, yet its reward hadn't been fetched, so it comes as a present
  // with the old title as its message.
  EXPECT_EQ(box[0].message + std::to_string(box[0].num), "昔の任務700");
  const auto guide = Ask<BeginnerMission::GetBeginnerMissionDataResponse>("beginnerMission/get_data");
  std::string states;
  for (const auto& mission : guide.beginnerMissionData) states += std::to_string(mission.state);
  // One digit per mission: the first keeps the state 2 it was saved with, while its title comes
  // from the table and not from the saved text.
  EXPECT_EQ(states, "21000");
  EXPECT_TRUE(guide.read_story);
  EXPECT_EQ(guide.beginnerMissionData.at(0).title, "はじめての編成");
}

TEST_F(ServerTest, ABannersAddressChangesWithItsPictureAndAFormerOneServes) {
  LogIn();
  std::set<std::string> marks;
  for (const BannerData& banner : Ask<Home::HomeResponse>("home/getData", Home::HomeRequest{}).banner_arr) {
    const std::string& address = banner.imagePath;
    // Splits the address at the '?': the front part names the picture, the rest is the mark that
    // changes with its content.
    const std::string plain = address.substr(0, address.find('?'));
    marks.insert(address.substr(plain.size()));
    // The full address, the bare one and one with an outdated mark must all bring a picture,
    // because a client may still hold an older address.
    for (const std::string& path : {address, plain, plain + "?former"}) {
      bool isThere = false;
      const auto look = [&](std::shared_ptr<Texture> picture) { isThere = picture != nullptr; };
      EXPECT_TRUE(Run(HttpManager::Instance()->GetImage(path, look, true)) && isThere) << path;
    }
  }
  // Four different marks, so pictures with different content don't share one.
  EXPECT_EQ(marks.size(), 4u);
}

TEST_F(ServerTest, SamplePlayersGoOnPlaying) {
  server.Change([](State& state) {
    state.time = state.Now();
    // Level 1 stands for old saved data; the last check wants 42, so the samples must be brought
    // up to date and not just kept.
    SamplePlayers(state)[0].player.lv = 1;  // as a former version had it
    // The steps go from a day to 300 days, then 200 days back. The final 0 stands for one hour
    // back, a small change within a day.
    for (const int64_t days : {1, 6, 8, 16, 300, -200, 0}) {
      if (days == 0) state.time -= 3600;  // back within a day
      state.time += days * 24 * 3600;
      LetSamplesPlay(state);
      const auto seenSince = [&](int hours) {
        // Counts the samples whose last login is later than the given number of hours ago. With 0
        // hours it counts logins in the future, which must not exist even after the clock went
        // back.
        const auto isHere = [&](const auto& sample) { return sample.player.last_login > TimeText(state, -hours); };
        return std::ranges::count_if(SamplePlayers(state), isHere);
      };
      EXPECT_GE(seenSince(24), 35) << days;
      EXPECT_EQ(seenSince(14 * 24), 46) << "two stay away";
      EXPECT_EQ(seenSince(0), 0);
    }
    EXPECT_EQ(SamplePlayers(state)[0].player.lv, 42);
  });
}

TEST_F(ServerTest, SamplePlayersCanFightAndDrawsFollowTheSeed) {
  server.Change([](State& state) {
    for (const PlayerAccount& sample : SamplePlayers(state)) {
      EXPECT_GT(PowerOf(state, sample, RixDef::Party::Kind::War), 0);
      // Compares addresses: the number must lead to this very sample and not to another with the
      // same number.
      EXPECT_EQ(FindByNumber(state, sample.member.scramble_id), &sample);
    }
    // Setting the seed starts the sequence anew, so equal seeds must give equal draws. Sixty draws
    // from three values are enough to meet both ends of the range, and the fixed seed makes the
    // result repeatable.
    const auto draws = [&](uint64_t seed) {
      state.seed = seed;
      std::vector<int32_t> drawn(60);
      for (int32_t& one : drawn) one = state.Draw(-1, 1);
      return drawn;
    };
    EXPECT_EQ(draws(7), draws(7));
    EXPECT_NE(draws(7), draws(8));
    const auto drawn = draws(7);
    EXPECT_EQ(std::set(drawn.begin(), drawn.end()), std::set({-1, 0, 1}));
    std::set<int32_t> regions;  // with an equal for a player of a month
    for (const PlayerAccount& sample : SamplePlayers(state)) {
      // A sample may be without a clan, so this is asked before the clan's region is read.
      const auto clan = ClanOf(state, sample);
      if (clan && PowerOf(state, sample) > 44000) regions.insert(clan->clan.m_region_id);
    }
    EXPECT_EQ(regions.size(), 3u);
  });
  LogIn();
  server.Restart();
  // The samples must not use up the player's id: after the restart the player is still member 1.
  EXPECT_EQ(Ask<Data::GetData::Response>("player/get_data").tMember->id, 1);
}

}  // namespace
}  // namespace LocalServer
