/*
 * Starts the client: it reads the options, takes the lock on the data folder, opens the log, reads
 * the settings and launches the first scene. Then it draws a single frame, plays a script or runs
 * the window's loop, with --one-frame going before --drive. The exit code is 2 for a bad command
 * line, 1 when the start fails or an exception arrives, and 0 otherwise.
 */
#include <chrono>
#include <csignal>
#include <iostream>
#include <thread>

#include "Launch.h"
#include "app/GameHand.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Lockstep.h"
#include "engine/Parse.h"
#include "engine/drive/Driver.h"
#include "engine/platform/Memory.h"
#include "net/ClientSettings.h"

using namespace Tessmoor::Rix;

namespace {

// The script's words come from GameHand itself, so a new word shows up without a change here. The
// options are written by hand and have to be kept in step with main.
void PrintHelp() {
  std::cout
      << "The game client. Without options it opens a window and starts the game.\n\n"
         "  --port N          plays on the local server that listens there, not on that of config/client.json\n"
         "  --offscreen       draws without a display\n"
         "  --drive FILE      plays a script and ends\n"
         "  --unhurried       not faster than a player would, for the ear\n"
         "  --size W H        the window's size in pixels (960 540), as far as the display has room\n"
         "  --scene NAME      begins with this scene\n"
         "  --data FOLDER     keeps what the game stores in there\n"
         "  --one-frame       ends at once after the first frame, to time the start\n\n"
         "A script has one step a line; # begins a comment:\n"
      << GameHand().Words().Help()
      << "\nExample:  printf 'wait scene Title\\nstep 180\\nshot title.png\\n' > t && ./play --offscreen --drive t\n";
}

}  // namespace

int main(int argc, char** argv) {
  Memory::SetUp();
  App::Options options;
  options.window = true;
  options.view.title = "ソルティナ";
  std::string script, scene = "Logo";
  // 0 stands for "not given", in which case the settings file decides on the server.
  uint16_t port = 0;
  bool isOneFrame = false, isUnhurried = false;
  Files::Folders folders = Files::Folders::OfUser("tessmoor-rix");
  const std::vector<std::string> arguments(argv + 1, argv + argc);
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string& argument = arguments[i];
    // Moves i on to the value, so the loop doesn't take it for an option. If nothing is left, the
    // program ends with code 2.
    auto next = [&]() -> std::string {
      if (++i < arguments.size()) return arguments[i];
      std::cerr << argument << (argument == "--size" ? " needs two values\n" : " needs a value\n");
      std::exit(2);
    };
    if (argument == "--help" || argument == "-h") {
      PrintHelp();
      return 0;
    } else if (argument == "--offscreen") {
      options.view.offscreen = true;
    } else if (argument == "--one-frame") {
      isOneFrame = true;
    } else if (argument == "--unhurried") {
      isUnhurried = true;
    } else if (argument == "--drive") {
      script = next();
    } else if (argument == "--scene") {
      scene = next();
    } else if (argument == "--data") {
      folders = Files::Folders::Below(next());
    } else if (argument == "--port") {
      const std::string value = next();
      // What can't be read becomes 0, so it is refused just like a literal 0, which must keep its
      // meaning of "not given".
      port = ParseNumber<uint16_t>(value).value_or(0);
      if (port == 0) {
        std::cerr << "can't read --port " << value << "; --help tells all options\n";
        return 2;
      }
    } else if (argument == "--size") {
      // Declarators are evaluated in order, so the first value is the width.
      const std::string width = next(), height = next();
      options.view.width = ParseNumber<uint16_t>(width).value_or(0);
      options.view.height = ParseNumber<uint16_t>(height).value_or(0);
      if (options.view.width == 0 || options.view.height == 0) {
        std::cerr << "can't read --size " << width << " " << height << "; --help tells all options\n";
        return 2;
      }
    } else {
      std::cerr << "unknown option " << argument << "; --help tells them all\n";
      return 2;
    }
  }
  try {
    Files::SetFolders(folders);
    // Taken before the sweeps and the log, so a second client on the same folder leaves before it
    // touches the files of the first.
    if (!Files::Lock(folders.own + "/client.lock")) {
      std::cerr << "the game is running already, and has its data in " << folders.own << "\n";
      return 1;
    }
    Files::Sweep(folders.own, false);  // the server may have its folder in there
    Files::Sweep(folders.data);
    Files::Sweep(folders.cache);
    // A graphics driver maps its cache of shaders into memory, and on a full disk that ends the program.
    if (Files::FreeSpace() < 16 << 20) ::setenv("MESA_SHADER_CACHE_DISABLE", "true", 1);
    Log::Open(folders.own + "/client.log");
    const ClientSettings settings = ClientSettings::Read("config/client.json");
    ClientSettings::Set(port ? settings.AtLocalServer(port) : settings);
    options.view.isRead = !script.empty();
    App app(options);
    if (!Launch(app, scene)) return 1;
    if (isOneFrame) {
      app.Step(1.0 / 60);
      app.GetWindow()->Pixels();  // so that it is drawn without a display too
      // Leaves without destructors or exit handlers, so shutting down doesn't count in the
      // measured time.
      std::_Exit(0);
    }
    if (!script.empty()) {
      for (const int end : {SIGINT, SIGTERM}) std::signal(end, SIG_DFL);  // a script hears nothing of the window's end
      // Set before the script plays its first step. Offscreen, paints is off.
      Lockstep::Get() = {.on = true, .paints = !options.view.offscreen};
      if (isUnhurried) {
        using Clock = std::chrono::steady_clock;
        // Keeps the time at which the next frame is due, and sleeps until then.
        Lockstep::Get().frameBegins = [next = Clock::now()]() mutable {
          std::this_thread::sleep_until(next);
          // Counting from the due time, not from now, keeps small delays from adding up. After a
          // stall at most 50 ms are made up: if a frame due at 17 ms begins at 200 ms, the next is
          // due at 150 + 16.667, about 167 ms, so a few frames run without sleep and then the pace
          // is regular again.
          next = std::max(next, Clock::now() - std::chrono::milliseconds(50)) + std::chrono::microseconds(16667);
        };
      }
      GameHand hand;
      hand.Words().Play(script);
      return 0;
    }
    app.Run();
  } catch (const std::exception& e) {
    // Reached by whatever is thrown from SetFolders on; the options are read outside the try.
    std::cerr << e.what() << "\n";
    return 1;
  }
  return 0;
}
