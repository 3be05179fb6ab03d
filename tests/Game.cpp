/*
 * Runs the whole client against a server in the same program, for tests and scripted tours. The
 * constructor sets up clocks, settings and words, Start or Install boots the first client, and
 * Restart replaces it with a new one on the same stored files. Much of the state is global
 * (settings, folders, random numbers, log), so the order in which it is reset and the client ended
 * matters. Downloads are fetched once into a shared folder and linked into each new device.
 */
#include "Game.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <filesystem>

#include "Launch.h"
#include "assets/AssetBundleManager.h"
#include "assets/ResourceManager.h"
#include "base/Random.h"
#include "core/master/MasterDataManager.h"
#include "engine/App.h"
#include "engine/Lockstep.h"
#include "engine/LoggedErrors.h"
#include "engine/drive/Driver.h"
#include "engine/platform/Advertising.h"
#include "engine/platform/Device.h"
#include "engine/platform/Permissions.h"
#include "gacha/GachaRecords.h"
#include "localserver/Home.h"
#include "localserver/Server.h"
#include "media/SoundManager.h"
#include "net/AuthManager.h"
#include "net/Client.h"
#include "net/HttpManager.h"
#include "net/Liberation.h"
#include "shell/title/LogoController.h"
#include "shell/tracking/FoxEventController.h"
#include "shell/tracking/FoxManager.h"
#include "storage/SaveDataManager.h"
#include "storage/UnixTime.h"
#include "story/StoryMenuData.h"
#include "story/StoryPrepareData.h"
#include "tests/battle/direction/DirectionStage.h"
#include "tests/battle/flow/BattleHand.h"
#include "tests/shell/FirstRun.h"
#include "tests/unitdetail/UnitStage.h"

namespace Tessmoor::Rix {

namespace fs = std::filesystem;

namespace {

constexpr char kEmptyScene[] = "Empty";

/// A device that has downloaded everything. It lies beside the program, and all tests link to its files.
fs::path SharedDevice() { return fs::read_symlink("/proc/self/exe").parent_path() / "test-device"; }

// Tells downloads from stored data, by the file's name or by a parent folder whose name begins
// with "Movie". FillDownloads keeps and links what this accepts, and CopyStored leaves it out.
bool IsDownload(const fs::path& file) {
  return file.filename().string().starts_with(AssetBundleManager::BINARY_ASSETS_PREFIX) ||
         file.parent_path().filename().string().starts_with("Movie");
}

std::vector<fs::path> FilesBelow(const fs::path& folder) {
  // The paths are gathered before any are used, since callers delete files or add links, and
  // changing a tree while iterating over it gives unspecified results.
  std::vector<fs::path> files;
  for (const auto& entry : fs::recursive_directory_iterator(folder)) {
    if (entry.is_regular_file()) files.push_back(entry.path());
  }
  return files;
}

void CopyStored(const fs::path& from, const fs::path& to) {
  for (const fs::path& file : FilesBelow(from)) {
    // Links to downloads count as regular files too, as the check follows them, so they have to be
    // skipped by name.
    if (IsDownload(file)) continue;
    // The path below the folder is kept: "server/state" under one folder becomes "server/state"
    // under the other.
    const fs::path copy = to / file.lexically_relative(from);
    fs::create_directories(copy.parent_path());
    fs::copy_file(file, copy, fs::copy_options::overwrite_existing);
  }
}

/// What the title and the download screen do, without the screens.
Task<> LogInAndLoad() {
  SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_POLICY_DATA, true);
  SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_BINARY_FROM_TITLE_FLG, false);
  co_await AuthManager::Instance()->Login(false);
  Common::FoxManager::Instance()->Initialize();
  co_await HttpManager::Instance()->VersionCheck();
  co_await AssetBundleManager::Instance()->DownloadList();
  MasterDataManager& masters = *MasterDataManager::Instance();
  // The second step isn't begun if the first fails, and either failure ends the task with the same
  // error.
  if (!co_await masters.DownloadList() || !co_await masters.LoadMasterAll()) throw std::runtime_error("no master data");
}

Task<> DownloadAll() {
  AssetBundleManager& bundles = *AssetBundleManager::Instance();
  if (!co_await bundles.AllDownload(false)) throw std::runtime_error("no bundles");
  co_await bundles.CreateMovieFile();
}

Task<> Preload() {
  SoundManager::Instance()->PreloadCommonSe();
  for (const auto& chara : MasterDataManager::Instance()->GetMCharaAll()) {
    if (!chara->IsClassChange() || chara->IsCommonChara()) continue;
    co_await ResourceManager::Instance()->PreloadCharaIllustIcon(chara->id);
  }
}

}  // namespace

// The order of the members matters. The device's path is taken from the folder, and since
// destruction runs backwards, the app goes before the server, and the server before the folder.
struct Game::Inside {
  TestFolder folder;
  std::string device = folder.path;  // where the present client keeps its files
  LocalServer::Server server{ClientSettings::Read(SOURCE_FOLDER "/config/client.json")};
  std::unique_ptr<App> app;
  std::map<std::string, bool> expected;  // parts of errors, and whether they came
  std::string lastShot;
};

// The server member refers into Inside, so m_Inside has to be declared, and thereby constructed,
// before it.
Game::Game() : m_Inside(std::make_unique<Inside>()), server(m_Inside->server) {
  Lockstep::Get() = {.on = true, .paints = std::getenv("WINDOW") != nullptr};
  ClientSettings::Set(server.ForClient());
  server.KeepIn(m_Inside->folder.path + "/server");
  server.Change([](LocalServer::State& state) {
    // The server and the device start at the same moment, so nothing seems to have expired between
    // them.
    state.time = kStartTime;
    LocalServer::SetGreeted(state, true);
  });
  UnixTime::SetDeviceTime(kStartTime);
  Log::Taken();
  // Throws away errors that an earlier game has left, so that CheckLog reports this one's alone.
  Log::TakeErrors();
  AddWords();
}

Game::~Game() {
  // The client ends first and its remaining work is finished, and only then are the globals it
  // uses put back.
  m_Inside->app.reset();
  Lockstep::FinishWork();
  Lockstep::Get() = {};
  UnixTime::SetDeviceTime(std::nullopt);
  Data::Liberation::SetServerHex({});
}

GameTest::~GameTest() {
  // An exception that left a destructor would end the program, so a bad log becomes an ordinary
  // test failure.
  try {
    CheckLog(true);
  } catch (const std::exception& e) {
    ADD_FAILURE() << e.what();
  }
}

void Game::AddWords() {
  Battle::BattleHand::AddWords(*this);
  FirstRun::AddWords(*this);
  using V = const Driver::Values&;
  Driver& words = Words();
  words.Add("start POINT [SCENE]", "logged in at one of the server's starting points",
            [this](V v) { Start(v[0], v.Or(1, "Home")); });
  words.Add("install POINT [SCENE]", "the first start on a new device",
            [this](V v) { Install(v[0], v.Or(1, "Logo")); });
  words.Add("greetings", "from now on home has the day's dialogs, and help slides for new players", [this](V) {
    Act("greetings", [&] { server.Change([](LocalServer::State& state) { LocalServer::SetGreeted(state, false); }); });
  });
  words.Add("restart [SCENE]", "the client, with what it has stored", [this](V v) { Restart(v.Or(0, "Home")); });
  words.Add("device NAME POINT [SCENE]", "another client of the same server, new at first; \"first\" is the start's",
            [this](V v) {
              Act("device " + v[0] + " " + v[1] + " " + v.Or(2, "Home"), [&] {
                // The old client has to be gone before the folders change beneath it. Start and
                // Install also refuse to run while there is an app.
                m_Inside->app.reset();
                Lockstep::FinishWork();
                // "first" is the folder itself, while a device "tab" lies in "device-tab" below
                // it.
                m_Inside->device = m_Inside->folder.path + (v[0] == "first" ? "" : "/device-" + v[0]);
                // A known device only restarts and ignores the starting point. Linking the
                // downloads a second time would fail on the links already there.
                const bool isNew = !fs::exists(m_Inside->device);
                Files::SetFolders(Files::Folders::Below(m_Inside->device));
                const std::string scene = v.Or(2, "Home");
                if (!isNew) return Restart(scene);
                scene == "Logo" ? Install(v[1]) : Start(v[1], scene);
              });
            });
  words.Add("keep FOLDER", "a copy of what the server and the first device have stored, without downloads",
            [this](V v) {
              Lockstep::FinishWork();
              // Emptied first, so that files from an earlier copy don't mix with the new ones.
              fs::remove_all(v[0]);
              CopyStored(m_Inside->folder.path, v[0]);
            });
  words.Add("resume FOLDER", "in place of a start: at the title, with what was kept there", [this](V v) {
    Act("resume " + v[0], [&] {
      // The files have to be in place before the server restarts and reads what it has kept.
      // Downloads aren't among them, so Start can link these afresh.
      CopyStored(v[0], m_Inside->folder.path);
      server.Restart();
      Start("new", "Title");
    });
  });
  words.Add("break FAULT [TIMES]", "the next answer fails: drop, http:503@player/get_data, ...; -1 is always",
            [this](V v) { Break(v[0], int(v.Or(1, 1))); });
  words.Add("refuse PATH [TIMES]", "with an error that can be closed", [this](V v) { Refuse(v[0], int(v.Or(1, 1))); });
  words.Add("reboot", "the server, with what it has kept", [this](V) { RestartServer(); });
  words.Add("mend", "no more faults", [this](V) { Mend(); });
  words.Add("lag FRAMES", "requests stay open for so long", [this](V v) { Lag(int(v.Number(0))); });
  words.Add("clock TIME", "\"2026-05-01 04:59:00\", in Japan", [this](V v) { SetClock(v[0]); });
  words.Add("expect TEXT", "an error with this text will be logged", [this](V v) { ExpectLoggedError(v[0]); });
  words.Add("deny storage", "until the game asks for it",
            [this](V) { Act("deny storage", [] { Permissions::Set(LogoController::kStoragePermission, false); }); });
  words.Add("lose link", "the account ID that is linked goes to another player", [this](V) {
    Act("lose link", [&] {
      server.Change([](LocalServer::State& state) {
        LocalServer::PlayerAccount& own = state.accounts.begin()->second;
        // Copied before the own ID is cleared, so the link passes to the other account. Adding to
        // the map afterwards leaves the reference to the own account valid.
        LocalServer::PlayerAccount other = own;
        own.tessmoorId.clear();
        other.login.uuid = other.member.uuid = "other";
        other.player.user_name = "カエデ";
        state.accounts["other"] = std::move(other);
      });
    });
  });
  words.Add("serve huge", "a list of downloads that no disk has room for", [this](V) {
    // 1 << 46 is 64 TiB when counted in bytes. The shift needs the 64-bit operand, as an int is
    // too narrow for it.
    const std::vector<AssetBundleData> list{{"huge", 1, int64_t(1) << 46, {"huge.png"}}};
    Act("serve huge", [&] { server.AddFile("assets/android/1.0.0/downloadList.dat", Pack(list)); });
  });
  words.Add("withdraw gachas", "from now on the server offers none", [this](V) {
    const auto none = [](LocalServer::Call&) { return LocalServer::Answer::Of(Gacha::GetData::Response{}); };
    Act("withdraw gachas", [&] { server.Add("gacha/get_data", LocalServer::Access::Player, none); });
  });
  words.Add("replay STORY", "as from a book, between the stories of the neighbouring numbers", [this](V v) {
    const auto id = int32_t(v.Number(0));
    Act("replay " + v[0], [&] {
      SaveDataManager& store = *SaveDataManager::Instance();
      // Story 5 is stored with 4 and 6 as its neighbours. Both records have to be saved before the
      // scene is pushed.
      store.TmpSave(SaveKeys::KEY_ARCHIVE_STORY_MENU_DATA, Archive::StoryMenuData{Top(), 0, {{id, id - 1, id + 1}}});
      store.TmpSave(SaveKeys::KEY_STORY_PREPARE_DATA, Story::StoryPrepareData{.storyId = id});
      Push("Story");
    });
  });
  words.Add("stop NAME", "waits until all is at rest and takes a picture", [this](V v) {
    Settle();
    Wait(0.5);
    Shot(v[0]);
  });
  Battle::Direction::DirectionStage::AddWords(*this);
  UnitDetail::AddStageWords(*this);
}

// Starting.

void Game::Boot(const std::string& scene) {
  m_Inside->app.reset();
  Lockstep::FinishWork();
  Preferences::Reload();
  Common::FoxEventController::Reset();
  Advertising::Reset();
  Data::Liberation::SetServerHex({});
  // A fixed seed makes the draws the same on each run.
  Random::Seed(1);
  Device::TakeOpened();
  App::Options options;
  options.view.offscreen = std::getenv("SHOTS") != nullptr;
  // Pictures need something to draw into even when nobody watches, so SHOTS asks for a window as
  // well, but offscreen.
  options.window = options.view.offscreen || std::getenv("WINDOW") != nullptr;
  // "1280 720" sets both values. With a single number the height keeps its default.
  if (const char* size = std::getenv("SIZE")) std::sscanf(size, "%d %d", &options.view.width, &options.view.height);
  m_Inside->app = std::make_unique<App>(options);
  Resources::AddFolder(SOURCE_FOLDER "/tests/app/content");
  if (!Launch(*m_Inside->app, scene)) Fail("there is no scene " + scene);
}

void Game::BootAndLogIn() {
  // An empty scene keeps the title from starting a login of its own beside this one.
  Boot(kEmptyScene);
  Step(2);
  if (!Run(LogInAndLoad())) Fail("the client can't log in");
}

void Game::FillDownloads() {
  const fs::path shared = SharedDevice();
  fs::create_directories(shared);
  LocalServer::AssetList();  // packed before the lock, so that other programs needn't wait for that
  // The folder itself serves as the lock. Closing the descriptor releases it, which the guard does
  // on exceptions too, and O_CLOEXEC keeps child programs from holding it on.
  const int lock = ::open(shared.c_str(), O_RDONLY | O_CLOEXEC);  // other test programs use it too
  const Guard unlock([lock] { ::close(lock); });
  ::flock(lock, LOCK_EX);
  // The shared device is brought up to date once per program, and later calls only link. The flag
  // is set last, so after a failure the next call tries again.
  static bool s_IsFresh = false;
  if (!s_IsFresh) {
    for (const fs::path& file : FilesBelow(shared)) {
      // Stored data goes, so the login is that of a new device, while bundles already there
      // remain.
      if (!IsDownload(file)) fs::remove(file);
    }
    // With a server of its own: the test's one must not hear of this device.
    const LocalServer::Server other(ClientSettings::Read(SOURCE_FOLDER "/config/client.json"));
    // The client is turned to the other server and the shared folder for the download. Both have
    // to be turned back below, before the test's own client boots.
    ClientSettings::Set(other.ForClient());
    Files::SetFolders(Files::Folders::Below(shared));
    BootAndLogIn();
    if (!Run(DownloadAll())) Fail("the bundles can't be downloaded");
    // The client has to end while the other server, a local of this block, still exists.
    m_Inside->app.reset();
    Lockstep::FinishWork();
    ClientSettings::Set(server.ForClient());
    Files::SetFolders(Files::Folders::Below(m_Inside->device));
    s_IsFresh = true;
  }
  for (const fs::path& file : FilesBelow(shared)) {
    if (!IsDownload(file)) continue;
    const fs::path link = m_Inside->device / file.lexically_relative(shared);
    fs::create_directories(link.parent_path());
    // Fails if the link exists, so a device's folder can be filled only once.
    fs::create_symlink(file, link);
  }
}

void Game::Start(const std::string& point, const std::string& scene) {
  if (m_Inside->app) Fail("the game has been started already");
  Act("start " + point + " " + scene, [&] {
    server.StartAs(point);
    FillDownloads();
    Restart(scene);
  });
}

void Game::Install(const std::string& point, const std::string& scene) {
  if (m_Inside->app) Fail("the game has been started already");
  // No downloads are linked here, since a new device has to fetch them itself.
  Act("install " + point + " " + scene, [&] {
    server.StartAs(point);
    Boot(scene);
  });
}

void Game::Restart(const std::string& scene) {
  Act("restart " + scene, [&] {
    // These two scenes lead through the login themselves, so nothing is done ahead of them.
    if (scene == "Logo" || scene == "Title") return Boot(scene);
    BootAndLogIn();
    if (!Run(Preload())) Fail("the client can't load its pictures");
    // Every screen may count on what home has loaded.
    if (scene != kEmptyScene) Open("Home");
    Random::Seed(1);  // what follows doesn't depend on home's draws
    // Drops the requests of login and home, so that Calls lists what the wanted scene has asked
    // for. For "Home" they are kept.
    if (scene != "Home") ForgetCalls();
    if (scene != "Home" && scene != kEmptyScene) Open(scene);
  });
}

bool Game::Hears() {
  // Music doesn't count: the search covers the channels below "Se" alone.
  const std::vector<SoundChannel*> effects =
      SoundManager::Instance()->GetNode().Find("Se")->GetAllBelow<SoundChannel>();
  return std::ranges::any_of(effects, &SoundChannel::IsPlaying);
}

// Steps the game until the task ends, however it ends. The result tells whether it was completed,
// and callers turn false into a failure with their own message.
bool Game::Run(Task<> task) {
  const TaskHandle handle = HttpManager::Instance()->Start(std::move(task));
  WaitFor("the end of a task", [&] { return handle.IsEnded(); }, 4 * kPatience);
  return handle.IsDone();
}

// The server.

void Game::Break(const std::string& text, int times) {
  auto fault = LocalServer::Fault::Parse(text);
  if (!fault) Fail("there is no fault " + text);
  fault->times = times;
  Act("break " + text + " " + std::to_string(times), [&] { server.Break(*fault); });
}

// Refusal is one more kind of fault: for "player/get_data" the text becomes
// "refuse@player/get_data".
void Game::Refuse(const std::string& path, int times) { Break("refuse@" + path, times); }

void Game::Mend() {
  Act("mend", [&] { server.Mend(); });
}

void Game::RestartServer() {
  Act("reboot", [&] { server.Restart(); });
}

void Game::Lag(int frames) {
  Act("lag " + std::to_string(frames), [&] { Lockstep::Get().delay = frames; });
}

void Game::SetClock(const std::string& time) {
  const auto parsed = DateTime::Parse(time);
  if (!parsed) Fail(time + " is no time");
  // The time is meant as Japan's, nine hours ahead of UTC, so 04:59 there becomes 19:59 UTC of the
  // day before.
  const int64_t seconds = UnixTime::FromDateTime(*parsed) - UnixTime::UnixTimeTimeZoneOffset;
  Act("clock \"" + time + "\"", [&] {
    // Both clocks are moved together, or the client and the server would disagree about the time.
    server.Change([&](LocalServer::State& state) { state.time = seconds; });
    UnixTime::SetDeviceTime(seconds);
  });
}

std::string Game::Calls() const {
  std::string paths;
  for (const auto& call : server.Seen()) {
    // Pictures and downloads are left out, as their number depends on what is already stored. Each
    // path is followed by a space, the last one too.
    if (!call.path.starts_with("images/") && !call.path.starts_with("assets/")) paths += call.path + " ";
  }
  return paths;
}

void Game::ForgetCalls() { server.ForgetSeen(); }

std::string Game::LastBody(const std::string& path) const {
  const auto calls = server.Seen();
  // Searched from the back, so the latest of several calls counts. Fail has to leave the method,
  // since the iterator is used right after.
  const auto last = std::find_if(calls.rbegin(), calls.rend(), [&](const auto& call) { return call.path == path; });
  if (last == calls.rend()) Fail(path + " hasn't been called, only " + Calls());
  return last->data;
}

// The log.

void Game::ExpectLoggedError(const std::string& part) {
  // Expecting the same text twice keeps the first entry, along with whether it has come already.
  Act("expect \"" + part + "\"", [&] { m_Inside->expected.emplace(part, false); });
}

// Compares the errors since the last check with the expected ones. Taking them empties the log, so
// an error is judged once, and an expectation has to be stated before the check that meets it.
void Game::CheckLog(bool atEnd) {
  std::string wrong;
  for (const std::string& error : Log::TakeErrors()) {
    bool isExpected = false;
    for (auto& [part, came] : m_Inside->expected) {
      // The search goes on after a match, so one error can fulfil several expectations, and one
      // expectation covers any number of errors.
      if (error.find(part) != error.npos) isExpected = came = true;
    }
    if (!isExpected) wrong += "\n  logged: " + error;
  }
  for (const std::string& failure : server.Failures()) wrong += "\n  in the server: " + failure;
  for (const auto& [part, came] : m_Inside->expected) {
    // Before the end, an expected error that hasn't come may still be on its way.
    if (atEnd && !came) wrong += "\n  never logged: " + part;
  }
  if (!wrong.empty()) Fail("the log isn't as expected" + wrong);
}

// The tour.

void Game::Shot(const std::string& name) {
  Hand::Shot(name);
  // Remembered after the picture is taken, since Tour recognises its stop by this name.
  m_Inside->lastShot = name;
}

void Game::Tour(const std::string& name, const std::string& stop) {
  // A plain "home" means "tests/tour/home.tour" in the sources. A name with a dot or a slash is
  // used as a path.
  const std::string file = name.find_first_of("./") == name.npos ? SOURCE_FOLDER "/tests/tour/" + name + ".tour" : name;
  const auto isThere = [&] { return !stop.empty() && m_Inside->lastShot == stop; };
  Words().Play(file, [&] {
    // The log is checked along the way, so an error shows up near the step that caused it and not
    // just at the end.
    CheckLog();
    return isThere();
  });
  // Reached when the tour ran out without a picture of that name, as after a misspelt stop.
  if (!stop.empty() && !isThere()) Fail(file + " has no stop " + stop);
}

}  // namespace Tessmoor::Rix
