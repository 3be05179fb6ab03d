// From the first start to the player's data, over real HTTP: what is fetched, what the device keeps, what fails.
#include "base/DateTime.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "core/player/SortFilterUtility.h"
#include "net/Client.h"
#include "net/Url.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix {
namespace {

using LocalServer::Fault;

// Begin stands for a start of the app and may be called again within a test to play a restart: the
// managers are made anew while the server and the stored files stay. The log is not cleared by it,
// so it gathers the outcomes of several starts.
class StartTest : public ClientTest {
 protected:
  StartTest() { Begin(); }
  void Begin() {
    StartClient();
    Make<MasterDataManager>();
    Make<DataManager>();
  }
  // The instance is looked up at each call, so after Begin these reach the managers made last.
  static MasterDataManager& Tables() { return *MasterDataManager::Instance(); }
  static DataManager& Player() { return *DataManager::Instance(); }

  /// As the title and the download scene do it.
  static Task<> Enter() {
    // The order matters: the tables in memory are released before the lists are drawn up, and
    // loading needs those lists. If either list fails, the coroutine just returns, so Run(Enter())
    // succeeds even then and a test has to look at IsLoaded to learn how it went.
    co_await HttpManager::Instance()->VersionCheck();
    Tables().ReleaseAll();
    if (!co_await Tables().DownloadList() || !co_await Tables().CreateDownloadList()) co_return;
    co_await Tables().LoadMasterAll();
  }
  static Task<> Load() { co_await Tables().LoadMasterAll(); }
  // Adds one word for each call, so the log shows how many calls ended and in what order, even
  // when two run side by side. The string must outlive the task.
  static Task<> AskForPlayer(std::string& log) {
    const bool good = co_await Player().GetCommonData();
    log += good ? "good " : "failed ";
  }
  // Counts the requests the server has seen for this path; tests call ForgetSeen first to count
  // from a certain point.
  int Count(const std::string& path) const {
    return static_cast<int>(std::ranges::count(server.Seen(), path, &LocalServer::Call::path));
  }

  static constexpr char kTable[] = "master/downloadMasterData";
  std::string log;
};

TEST_F(StartTest, TheFirstStartFetchesEverythingAndTheSecondOnlyThePlayer) {
  ASSERT_TRUE(Run(Enter()));
  ASSERT_TRUE(Run(AskForPlayer(log)));
  EXPECT_TRUE(Paths().starts_with("signup login account/register account/versionCheck master/getMastersDataVersion "));
  EXPECT_EQ(Count(kTable), 29);
  EXPECT_EQ(Tables().LoadCount(), 29);
  EXPECT_GT(Tables().downloadSize(), 1'000'000);
  const auto units = Player().GetAllPlayerUnit();
  ASSERT_FALSE(units.empty());
  EXPECT_EQ(units[0]->name, "トモリ");
  EXPECT_EQ(units[0]->GetArmsData(Data::EquipmentType::Weapon)->equip_t_unit_id, units[0]->tUnitId);
  EXPECT_EQ(Player().ArmsCapacity(), 100);
  EXPECT_TRUE(Player().GetPartyDataDicDic().at(RixDef::Party::Kind::Default).contains(1));

  // After the restart the stored login and tables are used: no signup, no table versions, no table
  // downloads. The player is asked for twice but requested once, since the second call finds the
  // data in memory. The third "good" in the log is from the first start.
  server.ForgetSeen();
  Begin();
  ASSERT_TRUE(Run(Enter()));
  EXPECT_EQ(Tables().downloadSize(), 0);
  EXPECT_TRUE(Tables().IsLoaded());
  ASSERT_TRUE(Run(AskForPlayer(log)));
  ASSERT_TRUE(Run(AskForPlayer(log)));
  EXPECT_EQ(Paths(), "login account/versionCheck player/get_common_data ");
  EXPECT_EQ(log, "good good good ");
  EXPECT_EQ(Player().GetAllPlayerUnit()[0]->tUnitId, units[0]->tUnitId);
}

TEST_F(StartTest, OnlyAChangedTableIsFetchedAgainAndADamagedCopyToo) {
  ASSERT_TRUE(Run(Enter()));
  server.ForgetSeen();
  // Both parts are needed: the new dbVersion tells the client that something has changed, and the
  // new text of m_item is what it should then find.
  server.Change([](LocalServer::State& state) {
    state.dbVersion = "2";
    state.tables["m_item"] = R"([{"id":7,"name":"new"}])";
  });
  ASSERT_TRUE(Run(Enter()));
  EXPECT_EQ(Paths(), "account/versionCheck master/getMastersDataVersion master/downloadMasterData ");
  // The size is that of the changed table alone: [{"id":7,"name":"new"}] has 23 characters.
  EXPECT_EQ(Tables().downloadSize(), 23);
  EXPECT_EQ(Tables().GetMitem(7)->name, "new");

  server.ForgetSeen();
  SaveDataManager& store = *SaveDataManager::Instance();
  // The stored table and the stored version record are both overwritten. The versions are asked
  // for again, yet a single table is fetched, so the other 28 copies still count.
  Files::Write(store.GetBinaryFilePath("MasterData_m_item", "AppMasterData"), "damaged");
  Files::Write(store.GetBinaryFilePath(SaveKeys::KEY_BINARY_DB_VERSION_DATA, "AppMasterData"), "damaged");
  ASSERT_TRUE(Run(Enter()));
  EXPECT_EQ(Paths(), "account/versionCheck master/getMastersDataVersion master/downloadMasterData ");
  EXPECT_TRUE(Tables().IsLoaded());

  server.ForgetSeen();
  // After this call no stored copy counts any more, although the files were not deleted, and all
  // 29 tables come anew.
  ASSERT_TRUE(Run(Tables().FirstSetVersionIOS()));
  ASSERT_TRUE(Run(Enter()));
  EXPECT_EQ(Count(kTable), 29);

  Tables().ReleaseAll();
  Tables().CacheDeleteAll();
  server.ForgetSeen();
  // Load goes without the version check and the list steps of Enter, and must still fetch every
  // table once memory and cache are empty.
  ASSERT_TRUE(Run(Load()));
  EXPECT_EQ(Count(kTable), 29);
}

TEST_F(StartTest, AnOldTableDoesNotPassForANewOneThatFoundNoRoom) {
  ASSERT_TRUE(Run(Enter()));
  server.Change([](LocalServer::State& state) {
    state.dbVersion = "2";
    state.tables["m_item"] = R"([{"id":7,"name":"new"}])";
  });
  const std::string table = SaveDataManager::Instance()->GetBinaryFilePath("MasterData_m_item", "AppMasterData");
  // Only writes to the file of m_item fail. Everything else can still be stored, so the old table
  // stays on the disk beside newer records, and the client must not take it for the new one.
  const Files::Trouble full = [&table](const std::string& path, Files::Access access) {
    if (access == Files::Access::Write && path == table) throw std::runtime_error("no room, but for smaller files");
  };
  Files::SetTrouble(&full);
  // SetTrouble gets the address of a local object. The guard is declared after it and so runs
  // before it is destroyed, even when an ASSERT leaves the test early.
  const Guard end([] { Files::SetTrouble(nullptr); });
  // Within a run, the second Enter must manage without a download, although it releases the tables
  // first. Begin then ends the run, and the next one has to fetch the table again since it was
  // never stored.
  for (int run = 1; run <= 2; ++run) {
    ASSERT_TRUE(Run(Enter()));
    const auto item = Tables().GetMitem(7);
    ASSERT_TRUE(item) << "run " << run;
    EXPECT_EQ(item->name, "new");
    server.ForgetSeen();
    ASSERT_TRUE(Run(Enter()));
    EXPECT_EQ(Count(kTable), 0) << "it has been had in this run";
    EXPECT_EQ(Tables().GetMitem(7)->name, "new");
    Begin();
  }
}

TEST_F(StartTest, WhateverFailsThePlayerIsToldAndTheNextLoadGoesOn) {
  const struct {
    const char* path;
    // The fields are kind, value, path and times. The path is left blank here and filled in by the
    // loop.
    Fault fault;
  } cases[] = {{kTable, {Fault::Drop, 0, "", 4}},
               {kTable, {Fault::WrongHash}},
               {kTable, {Fault::DamagedBody}},
               {kTable, {Fault::HttpStatus, 401, "", 4}},
               {kTable, {Fault::HttpStatus, 426}},
               {kTable, {Fault::HttpStatus, 427}},
               {kTable, {Fault::HttpStatus, 503}},
               {kTable, {Fault::AppStatus, 80001}},
               {"master/getMastersDataVersion", {Fault::HttpStatus, 503}},
               {"master/getMastersDataVersion", {Fault::DamagedBody}}};
  ASSERT_TRUE(Run(HttpManager::Instance()->VersionCheck()));
  for (const auto& [path, fault] : cases) {
    SCOPED_TRACE(path + std::string(" ") + std::to_string(fault.kind) + " " + std::to_string(fault.value));
    // The round before ended with all tables stored. Without emptying memory and cache there would
    // be nothing to fetch, and the fault would not be met.
    Tables().ReleaseAll();
    Tables().CacheDeleteAll();
    Fault broken = fault;
    broken.path = path;
    server.Break(broken);
    ASSERT_TRUE(Run(Enter()));
    EXPECT_TRUE(Modal().IsShow());
    EXPECT_FALSE(Tables().IsLoaded());
    CloseError();
    server.ForgetSeen();
    // Nothing lifts the fault between the two runs, so it must be used up by the first. All 29
    // requests come again, as the failed load stored no table.
    ASSERT_TRUE(Run(Enter()));
    EXPECT_TRUE(Tables().IsLoaded());
    EXPECT_EQ(Count(kTable), 29);
  }
}

TEST_F(StartTest, ALoadThatBreaksOffKeepsWhatItHas) {
  ASSERT_TRUE(Run(HttpManager::Instance()->VersionCheck()));
  const TaskHandle entering = screen->Start(Enter());
  // The server is paused once five tables are in, which breaks the load off halfway.
  ASSERT_TRUE(StepUntil([] { return Tables().LoadCount() == 5; }));
  server.Pause();
  ASSERT_TRUE(StepUntil([&] { return Modal().IsShow(); }));
  EXPECT_EQ(ErrorText(), "通信エラーが発生しました\n\n<size=14>[C:UN00000]</size>");
  CloseError();
  ASSERT_TRUE(StepUntil([&] { return entering.IsEnded(); }));
  EXPECT_FALSE(Tables().IsLoaded());
  server.GoOn();
  server.ForgetSeen();
  ASSERT_TRUE(Run(Enter()));
  EXPECT_TRUE(Tables().IsLoaded());
  // At least five of the 29 tables were kept, so at most 24 are left to fetch. It may be fewer, as
  // more can arrive before the pause takes hold.
  EXPECT_LE(Count(kTable), 24);

  // A screen that closes in the midst leaves the way free.
  screen->Start(Load());
  screen->StopAll();
  EXPECT_TRUE(Run(Load()));
}

TEST_F(StartTest, TablesThatTheServerLacksOrSpoilsEndTheLoadWithItsOwnError) {
  // The first round leaves m_story out altogether; the second supplies text that is not valid
  // JSON. Both must end with the same message and the button that leads to the title.
  for (const char* rows : {"", "[{"}) {
    server.Change([&](LocalServer::State& state) {
      state.tables.erase("m_story");
      if (*rows) state.tables["m_story"] = rows;
    });
    ASSERT_TRUE(Run(Enter()));
    EXPECT_EQ(ErrorText(), MasterDataManager::kDownloadErrorMsg);
    EXPECT_EQ(ErrorButtons(), RixDef::ErrorModal::kButtonPatternTitle);
    EXPECT_FALSE(Tables().IsLoaded());
    // The load stops at the bad table, with 22 of 29 loaded.
    EXPECT_EQ(Tables().LoadCount(), 22);
    CloseError();
  }
  // A valid table without rows is enough. The lists from the last Enter still stand, so Load alone
  // can finish the work.
  server.Change([](LocalServer::State& state) { state.tables["m_story"] = "[]"; });
  ASSERT_TRUE(Run(Load()));
  EXPECT_TRUE(Tables().IsLoaded());
}

TEST_F(StartTest, ThePlayersTablesAreAskedForUntilTheyCome) {
  ASSERT_TRUE(Run(Enter()));
  server.Break({Fault::AppStatus, 80001, "player/get_common_data"});
  ASSERT_TRUE(Run(AskForPlayer(log)));
  EXPECT_TRUE(Modal().IsShow());
  CloseError();
  // Three things change at once: the token is gone, so the next request is turned down and a login
  // must come between, and both arms and parties are empty, to show which of them is asked for
  // again.
  server.Change([](LocalServer::State& state) {
    auto& account = state.accounts.begin()->second;
    account.token.clear();  // the login expires
    account.arms.clear();
    account.parties.clear();
  });
  server.ForgetSeen();
  // Two callers ask at the same time. The first request is refused, then comes the login and the
  // repeat; the last request belongs to the second caller and names just the table that is still
  // unknown.
  screen->Start(AskForPlayer(log));
  ASSERT_TRUE(Run(AskForPlayer(log)));
  EXPECT_EQ(log, "failed good good ");
  EXPECT_EQ(Paths(), "player/get_common_data login player/get_common_data player/get_common_data ");
  const auto asked = server.Seen().back().Read<Data::CommonDataRequest>();
  EXPECT_THAT(asked->tables, testing::ElementsAre("PartyData")) << "an empty box for arms is known, no parties aren't";

  server.Change([](LocalServer::State& state) { state.accounts.begin()->second.armsCapacity.Capacity = 110; });
  ASSERT_TRUE(Run(Player().DownloadArmsCapacity()));
  EXPECT_EQ(Player().ArmsCapacity(), 110);
}

TEST_F(StartTest, AccountsOutliveTheServerAndShareNoIds) {
  const std::string accounts = folder.path + "/server";
  server.KeepIn(accounts);
  ASSERT_TRUE(Run(Enter()));
  ASSERT_TRUE(Run(AskForPlayer(log)));
  const std::string unit = Player().GetAllPlayerUnit()[0]->tUnitId;
  // The state is written to disk, but the account's password must not stand in it as plain text.
  EXPECT_EQ(Files::Read(accounts + "/state.json").find(AuthManager::Instance()->MyAuthData()->pw), std::string::npos);

  // A second server reads the same folder, and the client is pointed to it before its restart. Its
  // first call is a login and not a signup, so the account was recognised.
  LocalServer::Server next(ClientSettings::Get());
  next.KeepIn(accounts);
  ClientSettings::Set(next.ForClient());
  Begin();
  ASSERT_TRUE(Run(Enter()));
  ASSERT_TRUE(Run(AskForPlayer(log)));
  EXPECT_EQ(Player().GetAllPlayerUnit()[0]->tUnitId, unit);
  EXPECT_EQ(next.Seen()[0].path, "login");

  // Without these two files the client no longer knows its account and signs up as somebody new,
  // whose units must have other ids than those of the first account.
  for (const char* file : {"/preferences.json", "/account.dat"}) Files::Delete(Files::GetFolders().own + file);
  Begin();
  ASSERT_TRUE(Run(Enter()));
  ASSERT_TRUE(Run(AskForPlayer(log)));
  EXPECT_FALSE(Player().ContainsKeyPlayerUnit(unit));
  EXPECT_EQ(log, "good good good ");
}

TEST_F(StartTest, ANewPlayerTakesNobodysNumber) {
  // A single account exists here, with number 2. Counting the accounts and adding one would give 2
  // again, so the new number has to come from the highest one in use: 3.
  server.Change([](LocalServer::State& state) { state.accounts["somebody"].member.id = 2; });  // 1 has moved away
  ASSERT_TRUE(Run(HttpManager::Instance()->VersionCheck()));
  EXPECT_EQ(AppManager::Instance()->TMember->id, 3);
}

/// A call's answer as JSON; "none" when it failed.
template <class Answer, class Record>
Task<> Ask(std::string& log, std::string url, Record record) {
  // The url and the record are parameters by value, because a coroutine may go on after the
  // temporaries passed to it are gone. The log is a reference and has to outlive the call.
  auto con = Connection::Make(url);
  con->SetSendData(record);
  const auto answer = co_await HttpManager::Instance()->Fetch<Answer>(con);
  log += (answer ? ToJson(*answer) : "none") + "\n";
}

TEST_F(StartTest, TheServerRecordsTheFirstRun) {
  server.Change([](LocalServer::State& state) { state.firstRun = true; });
  ASSERT_TRUE(Run(HttpManager::Instance()->VersionCheck()));
  using namespace Data;
  ASSERT_TRUE(Run(Ask<FirstFlowData>(log, Url::FirstFlow::GetDataUrl, GetData::Request())));
  ASSERT_TRUE(Run(Ask<FirstFlowStep::Response>(log, Url::FirstFlow::StepUrl, FirstFlowStep::Request{3000})));
  // A step lower than the one reached does not set the progress back: the answer to 2000 is still
  // 3000, and so is the progress read afterwards.
  ASSERT_TRUE(Run(Ask<FirstFlowStep::Response>(log, Url::FirstFlow::StepUrl, FirstFlowStep::Request{2000})));
  ASSERT_TRUE(Run(Ask<FirstFlowData>(log, Url::FirstFlow::GetDataUrl, GetData::Request())));
  EXPECT_EQ(log, "{\"firstFlowProgress\":0}\n{\"step\":3000}\n{\"step\":3000}\n{\"firstFlowProgress\":3000}\n");

  auto con = Connection::Make(Url::FirstFlow::UpdateUserNameUrl);
  con->SetSendData(UpdateNameParam{"アオイ"});
  ASSERT_TRUE(Run(HttpManager::Instance()->WWW(con)));
  ASSERT_TRUE(Run(AppManager::GetData::WWW()));
  const Data::Player& player = *AppManager::Instance()->Player;
  EXPECT_EQ(player.user_name, "アオイ");
  EXPECT_TRUE(player.GetModified());
  // The log is emptied so that the two checks below concern the search alone: other players may
  // see the name but not the uuid.
  log.clear();
  ASSERT_TRUE(Run(Ask<Search::Response>(log, Url::User::Search, Search::Request{{player.scramble_id, 5}})));
  EXPECT_THAT(log, testing::HasSubstr("アオイ"));
  EXPECT_THAT(log, testing::Not(testing::HasSubstr(player.uuid)));
}

TEST_F(StartTest, ListsOpenAsThePlayerLeftThem) {
  using namespace SortFilterUtility;
  const std::string_view key = RixDef::CacheKeys::UnitScene::kUnitSortTypeCacheKey;
  EXPECT_EQ(GetSortType(key, SortType::Rare), SortType::Rare);
  // Asking for a setting that is not stored also stores the default given, so the second call gets
  // Rare although it offers Hp.
  EXPECT_EQ(GetSortType(key, SortType::Hp), SortType::Rare) << "the first default is kept";
  SaveSortType(key, SortType::Agi);
  EXPECT_EQ(GetSortType(key, SortType::Rare), SortType::Agi);
  SaveArmsFilterFlag("filter", ArmsFilterFlag::All);
  // After a restart the values must come from the disk. The defaults offered below differ from the
  // saved values, so a lost setting would show.
  Begin();
  EXPECT_EQ(GetSortType(key, SortType::Rare), SortType::Agi);
  EXPECT_EQ(GetArmsFilterFlag("filter", ArmsFilterFlag::Rare1), ArmsFilterFlag::All);
  EXPECT_EQ(GetSortOrder("order", SortOrder::Desc), SortOrder::Desc);

  EXPECT_EQ(Player().GetPlayerNative().unit_look_time, Data::PlayerNative::kDefaultTime);
  UnixTime::SetServerUnixTime(1'600'000'000);
  Player().UnitRead();
  // The time kept is the server's plus 32400 seconds: 1'600'032'400.
  EXPECT_EQ(Player().GetPlayerNative().unit_look_time, 1'600'000'000 + 32400);
  Files::Write(SaveDataManager::Instance()->GetBinaryFilePath("player_native_param_key", "", false), "damaged");
  // There is no restart in between, so the value is read from the file at each call, and a file
  // that cannot be read gives the default time.
  EXPECT_EQ(Player().GetPlayerNative().unit_look_time, Data::PlayerNative::kDefaultTime);
}

TEST(FaultTest, SwitchesAreReadFromText) {
  // The form is kind:value@path. The value must be a whole number and is required for http, while
  // drop takes none; without a given number of times the field is -1. Text that does not fit gives
  // an empty result.
  const auto all = Fault::Parse("http:503@player/get_data");
  EXPECT_TRUE(all && all->kind == Fault::HttpStatus && all->value == 503 && all->path == "player/get_data");
  EXPECT_EQ(Fault::Parse("drop")->times, -1);
  for (const char* text : {"", "http", "http:", "http:5x", "drop:1", "other"}) EXPECT_FALSE(Fault::Parse(text)) << text;
}

}  // namespace
}  // namespace Tessmoor::Rix
