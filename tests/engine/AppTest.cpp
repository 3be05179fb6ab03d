// The program in its window: pauses and what goes on meanwhile.
#include "engine/App.h"

#include <SDL.h>

#include "engine/Pace.h"
#include "engine/ui/Input.h"

namespace Engine {
namespace {

TEST(AppTest, OnlyAnErrandGoesOnInTheBackgroundAndAWindowThatComesBackAtOnceDoesToo) {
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
    {
      const App::Errand errand;
      EXPECT_EQ(frames(3), 3u);
    }
    EXPECT_EQ(frames(3), 0u) << "it ends with its errand";
    send(comeBack);
    EXPECT_EQ(frames(2), 2u);
    EXPECT_EQ(heard, "away back ");
    send(leave);
    send(comeBack);
    EXPECT_EQ(frames(3), 3u);
  }
}

/// Plays a minute at 60 frames a second, each with 5 ms of work, and tells when the frames began.
std::vector<double> Minute(bool isPaced, bool waits) {
  using std::chrono::duration, std::chrono::duration_cast;
  Pace pace;
  const auto span = [](double seconds) { return duration_cast<Pace::Length>(duration<double>(seconds)); };
  std::vector<double> begun;
  double now = 0;
  while (now < 60) {
    const double due =
        duration<double>(pace.Next(Pace::Moment(span(now)), span(1 / 60.0), isPaced).time_since_epoch()).count();
    if (due > now) now = due + 0.0002 * double(begun.size() % 4);  // waking up takes a little
    begun.push_back(now);
    now += 0.005;
    if (waits) now = std::ceil(now * 59.94) / 59.94;
  }
  return begun;
}

TEST(PaceTest, EveryPictureOfTheDisplayGetsAFrame) {
  const std::vector<double> begun = Minute(true, true);
  EXPECT_EQ(begun.size(), 3597u);
  for (size_t i = 1; i < begun.size(); ++i) ASSERT_NEAR(begun[i] - begun[i - 1], 1 / 59.94, 1e-6) << i;
}

TEST(PaceTest, WithoutADisplayThatWaitsTheClockCountsOnFromWhatWasDue) {
  for (const bool isPaced : {false, true}) {
    const std::vector<double> begun = Minute(isPaced, false);
    EXPECT_NEAR(double(begun.size()), 3600, isPaced ? 30 : 1) << "a driver that doesn't do what it says is found out";
    for (size_t i = 100; i < begun.size(); ++i) ASSERT_NEAR(begun[i] - begun[i - 1], 1 / 60.0, 0.0007) << i;
  }
}

}  // namespace
}  // namespace Engine
