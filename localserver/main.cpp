/*
 * Reads the options, sets up a Server from them and then sleeps until SIGINT or SIGTERM. The
 * server first gets its folder, then the options that change its state, and opens its port after
 * that. The process ends with 0 when it was told to stop or had just something to print, with 2
 * for an option it can't read, and with 1 for an exception while it was being set up.
 */
#include <fcntl.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <iostream>

#include "base/SecureRandom.h"
#include "engine/Files.h"
#include "engine/Parse.h"
#include "localserver/Clock.h"
#include "localserver/FirstFlow.h"
#include "localserver/Server.h"

using namespace LocalServer;

static constexpr char kHelp[] = R"(A small game server for the client on this machine.

  --port N          listens on this port (8350, or the next one that is free)
  --data FOLDER     keeps all that it knows in there, and its messages in "log"; without it that ends with the server
  --start NAME      new accounts begin at this starting point, and not with the first run
  --skip-opening    all accounts have the first run behind them, new ones and those that are kept
  --starts          tells the starting points
  --time TIME       the clock runs on from there (UTC+9): "2027-01-04 04:59"
  --seed N          the same number gives the same draws
  --settings FILE   the client's settings (config/client.json)
  --fail WHAT       makes answers fail; may be given several times:
                      refused:SECONDS   takes no connections at first
                      drop              breaks the connection off
                      lost              carries the request out, then breaks off
                      refuse            an error whose dialog can only be closed
                      slow:MS           answers late
                      hash              sends a wrong digest
                      damaged           sends a damaged body
                      token             sends no login token
                      http:STATUS       any HTTP status: 401 login expired, 426 wrong version of the program,
                                        427 wrong version of the data, 503 maintenance
                      app:STATUS        an error of the game: 80001 and so on
                    WHAT@ENDPOINT is for one endpoint only: slow:3000@player/get_data
)";

/// What keeps it from beginning stands on the console. From now on its messages go into this folder.
static void LogInto(const std::string& folder) {
  const std::string file = folder + "/log";
  std::error_code none;
  // An empty log isn't moved, so it can't replace an older one that says something. A missing file
  // counts as not empty here; the rename then fails, and its error is ignored.
  if (!std::filesystem::is_empty(file, none)) std::filesystem::rename(file, folder + "/old.log", none);
  const int log = ::open(file.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_APPEND | O_CLOEXEC, 0644);
  if (log < 0) return;  // then the console has to do
  ::dup2(log, STDERR_FILENO);
  ::close(log);
}

int main(int argc, char** argv) {
  std::string settingsFile = "config/client.json", data, start = "opening";
  std::optional<DateTime> time;
  uint64_t seed = uint32_t(SecureRandom::Int());
  std::vector<Fault> faults;
  int port = 0, refused = 0;
  bool skipsOpening = false;
  const std::vector<std::string> arguments(argv + 1, argv + argc);
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string& option = arguments[i];
    if (option == "--help" || option == "-h") {
      std::cout << kHelp;
      return 0;
    }
    if (option == "--starts") {
      const auto starts = Server({}).Starts();
      int width = 0;
      for (const auto& [name, about] : starts) width = std::max(width, int(name.size()));
      for (const auto& [name, about] : starts) std::printf("%22s%-*s  %s\n", "", width, name.c_str(), about.c_str());
      return 0;
    }
    if (option == "--skip-opening") {
      skipsOpening = true;
      continue;
    }
    // From here on each option takes a value. A missing one is empty, which leads to the message
    // below.
    const std::string value = i + 1 < arguments.size() ? arguments[++i] : "";
    bool good = !value.empty();
    if (option == "--port") {
      // 0 isn't accepted, so further down it can mean that no port was given.
      good = (port = ParseNumber<uint16_t>(value).value_or(0)) > 0;
    } else if (option == "--data") {
      data = value;
    } else if (option == "--start") {
      start = value;
    } else if (option == "--time") {
      good = (time = DateTime::Parse(value)).has_value();
    } else if (option == "--seed") {
      // A number that can't be read turns into 0, so 0 itself is refused as a seed.
      good = (seed = ParseNumber<uint64_t>(value).value_or(0)) > 0;
    } else if (option == "--settings") {
      settingsFile = value;
    } else if (option == "--fail" && value.starts_with("refused:")) {
      // The number begins after the 8 characters of "refused:". It concerns the connections and
      // not an answer, so it is kept apart from the faults and taken before Fault::Parse.
      good = (refused = ParseNumber<int>(&value[8]).value_or(0)) > 0;
    } else if (const auto fault = Fault::Parse(value); option == "--fail" && fault) {
      faults.push_back(*fault);
    } else {
      good = false;
    }
    if (good) continue;
    std::cerr << "can't read " << option << (value.empty() ? "" : " ") << value << "; --help tells all options\n";
    return 2;
  }
  try {
    const auto settings = ClientSettings::Read(settingsFile);
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    // Blocked signals wait for sigtimedwait and sigwait below instead of ending the process at
    // once.
    sigprocmask(SIG_BLOCK, &ends, nullptr);  // also for the threads that begin now
    if (!data.empty()) {
      Files::MakeFolder(data);
      // The lock comes before the sweep, so that the folder of a running server isn't swept by a
      // second one.
      if (!Files::Lock(data + "/server.lock")) {
        throw std::runtime_error("the game is running already: another server keeps its world in " + data);
      }
      Files::Sweep(data);
    }
    Server server(settings);
    server.StopWatching();
    // With --skip-opening "opening" turns into "new", even when it was named; any other start
    // stays.
    server.StartAs(skipsOpening && start == "opening" ? "new" : start);
    if (!data.empty()) server.KeepIn(data);
    // After KeepIn, so that the options apply to a world that was kept and not just to a fresh
    // one.
    server.Change([&](State& state) {
      state.seed = seed;
      if (skipsOpening) SkipFirstRun(state);
      if (time) SetClock(state, *time);
      state.dbVersion = MasterVersion(state);  // clients learn of tables that were edited,
      state.resourceVersion = AssetVersion();  // and of pictures and sounds
    });
    for (const Fault& fault : faults) server.Break(fault);
    server.Pause();
    // Only now: it has read its folder.
    server.GoOn(port ? port : ClientSettings::kLocalPort, port == 0);
    if (!data.empty()) LogInto(data);
    std::cout << "listening on port " << server.Port() << std::endl;
    // The port had to be found first, so that it could be told; now the server pauses for the
    // seconds asked for.
    if (refused) {
      server.Pause();
      const timespec wait{refused, 0};
      // A signal's number means stop; -1 comes when the time is up, and the server goes on.
      if (sigtimedwait(&ends, nullptr, &wait) > 0) return 0;
      server.GoOn();
    }
    int signal = 0;
    sigwait(&ends, &signal);
    return 0;
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
