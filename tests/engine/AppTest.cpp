// The program in its window: pauses and what goes on meanwhile.
#include "engine/App.h"

#include <SDL.h>

#include "engine/ui/Input.h"

namespace Engine {
namespace {

TEST(AppTest, NoFramesRunInTheBackgroundAndAWindowThatComesBackAtOnceGoesOn) {
  App::Options options;
  options.window = true;
  options.view = {"test", 100, 100, true};
  std::unique_ptr<App> app;
  try {
    app = std::make_unique<App>(options);
  } catch (const std::exception& e) {
    GTEST_SKIP() << "no window on this machine: " << e.what();
  }
  std::string heard;
  Input::Paused().Add([&](bool away) { heard += away ? "away " : "back "; });
  const Clock& clock = app->GetWorld().GetClock();
  auto send = [](SDL_WindowEventID what) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = static_cast<Uint8>(what);
    SDL_PushEvent(&event);
  };
  auto frames = [&](int steps) {
    const uint64_t before = clock.frame;
    while (steps--) app->Step(1);
    return clock.frame - before;
  };
  frames(1);
  for (const auto& [leave, comeBack] : {std::pair(SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED),
                                        std::pair(SDL_WINDOWEVENT_HIDDEN, SDL_WINDOWEVENT_SHOWN)}) {
    heard.clear();
    send(leave);
    EXPECT_EQ(frames(5), 1u) << "one in which everybody hears of it";
    EXPECT_EQ(heard, "away ");
    send(comeBack);
    EXPECT_EQ(frames(2), 2u);
    EXPECT_EQ(heard, "away back ");
    send(leave);
    send(comeBack);
    EXPECT_EQ(frames(3), 3u);
  }
}

}  // namespace
}  // namespace Engine
