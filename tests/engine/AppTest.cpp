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
    // Machines without a display can't open a window, which skips the test instead of failing it.
    GTEST_SKIP() << "no window on this machine: " << e.what();
  }
  std::string heard;
  Input::Paused().Add([&](bool away) { heard += away ? "away " : "back "; });
  const Clock& clock = app->GetWorld().GetClock();
  // The event only waits in SDL's queue; the app hears of it in its next step.
  auto send = [](SDL_WindowEventID what) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = static_cast<Uint8>(what);
    SDL_PushEvent(&event);
  };
  // Returns how many frames the world's clock really counted, which is fewer than the steps while
  // the app is paused.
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
      // The errand lasts as long as this object, so the world runs on until the end of the block
      // although the window is still away.
      const App::Errand errand;
      EXPECT_EQ(frames(3), 3u);
    }
    EXPECT_EQ(frames(3), 0u) << "it ends with its errand";
    send(comeBack);
    EXPECT_EQ(frames(2), 2u);
    EXPECT_EQ(heard, "away back ");
    // Both events are in the queue before the next step, so the app finds the window back already
    // and loses no frame.
    send(leave);
    send(comeBack);
    EXPECT_EQ(frames(3), 3u);
  }
}

/// How long the frames of a minute are, at 60 a second and with 5 ms of work each. The display takes two pictures
/// ahead, or it `isFree` and never waits. Of so many frames as `round`, half bring a new picture; 0: all do.
std::vector<double> Minute(bool isPaced, bool isFree, int round = 0) {
  using std::chrono::duration, std::chrono::duration_cast;
  // The display is a little slower than the 60 frames a second asked for, so the two drift apart
  // unless the pace follows the display.
  constexpr double kPicture = 1 / 59.94;
  Pace pace;
  const auto span = [](double seconds) { return duration_cast<Pace::Length>(duration<double>(seconds)); };
  std::vector<double> lengths;
  double now = 1, begun = 0, shown = 0;
  for (int i = 0; now < 61; ++i) {
    const bool isNew = round == 0 || i % round < round / 2;
    now += 0.005;
    if (isNew && !isFree) {
      // A picture appears at the next beat of the display, but at least one beat after the picture
      // before it. The program is then held until its picture is at most two beats ahead.
      shown = std::max(shown + kPicture, std::ceil(now / kPicture) * kPicture);
      now = std::max(now, shown - 2 * kPicture);
    }
    const Pace::Moment next = pace.Next(Pace::Moment(span(now)), span(1 / 60.0), isNew && isPaced);
    const double due = duration<double>(next.time_since_epoch()).count();
    // The delays go round through 0, 0.2, 0.4 and 0.6 ms. A moment that is already past isn't
    // waited for.
    if (due > now) now = due + 0.0002 * (i % 4);  // waking up takes a little
    // The first length counts from 0 and not from a real frame, so it is over a second long and
    // the tests leave it out.
    lengths.push_back(now - std::exchange(begun, now));
  }
  return lengths;
}

TEST(PaceTest, EveryPictureOfTheDisplayGetsAFrame) {
  const std::vector<double> lengths = Minute(true, false);
  // A minute has 60 * 59.94, about 3596 pictures. The first 100 frames may settle; after that each
  // must last one picture to within a microsecond.
  EXPECT_NEAR(double(lengths.size()), 3597, 3);
  for (size_t i = 100; i < lengths.size(); ++i) ASSERT_NEAR(lengths[i], 1 / 59.94, 1e-6) << i;
}

TEST(PaceTest, WithoutADisplayThatWaitsTheClockCountsOnFromWhatWasDue) {
  for (const bool isPaced : {false, true}) {
    const std::vector<double> lengths = Minute(isPaced, true);
    // If the pace is told that the display sets the beat, it needs some frames to notice that
    // nothing waits, hence the wider range.
    EXPECT_NEAR(double(lengths.size()), 3600, isPaced ? 30 : 1) << "a driver that doesn't do what it says is found out";
    // The range is just above the largest delay of 0.6 ms, so delays must not add up from frame to
    // frame.
    for (size_t i = 100; i < lengths.size(); ++i) ASSERT_NEAR(lengths[i], 1 / 60.0, 0.0007) << i;
  }
}

TEST(PaceTest, FramesOfAScreenThatMovesNowAndThenDontCrowd) {
  for (const bool isFree : {false, true}) {
    for (const int round : {2, 10, 200}) {
      const std::vector<double> lengths = Minute(true, isFree, round);
      EXPECT_NEAR(double(lengths.size()), 3600, 450) << round;
      // Work alone takes 5 ms, so frames would crowd together if the pace stopped waiting whenever
      // the picture changes between new and old. Each must keep about three quarters of 1/60
      // second.
      for (size_t i = 1; i < lengths.size(); ++i) ASSERT_GT(lengths[i], 0.0126) << round << " " << i;
    }
  }
}

}  // namespace
}  // namespace Engine
