/*
 * Samples the blink function sixty times a second through ten simulated minutes and bounds how
 * many blinks there are, how long each lasts and how far apart they begin.
 */
#include "assets/LivingPicture.h"

namespace Tessmoor::Rix {
namespace {

TEST(LivingPictureTest, EyesCloseForAMomentEveryFewSeconds) {
  constexpr double kStep = 1 / 60.0;
  double closedAt = 0, longest = 0, shortest = 100;
  int blinks = 0;
  bool wasClosed = false;
  for (double time = 0; time < 600; time += kStep) {
    const bool isClosed = LivingPicture::AreEyesClosed(time, 1000);
    if (isClosed && !wasClosed) {
      // The first blink has none before it, so it sets closedAt without adding a gap.
      if (blinks++) {
        longest = std::max(longest, time - closedAt);
        shortest = std::min(shortest, time - closedAt);
      }
      closedAt = time;
    }
    if (isClosed) EXPECT_LT(time - closedAt, 0.2);
    wasClosed = isClosed;
  }
  EXPECT_GT(blinks, 150);  // every four seconds, and some twice
  EXPECT_LT(blinks, 210);
  EXPECT_LT(longest, 5.1);
  EXPECT_NEAR(shortest, 0.24, 0.03);
}

}  // namespace
}  // namespace Tessmoor::Rix
