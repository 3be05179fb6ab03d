/*
 * Checks the rules behind the island as plain calculations: what an investment may add and how far
 * it gets, and which picture belongs to a level or a lot.
 */
#include "clanbase/island/ClanCircleObject.h"
#include "clanbase/island/ClanSky.h"
#include "clanbase/island/Investment.h"

namespace Tessmoor::Rix::Clan {

TEST(ClanInvestment, ThePreviewKeepsToWhatIsOwnedAndWhatTheTopNeeds) {
  const std::vector<Data::MClanCircleLv> levels{{1, 3, 10000, 30}, {1, 1, 0, 10}, {1, 2, 4000, 15}};
  // In the row with 3000 invested and 4000 wanted, the total of 7000 lies halfway between 4000 and
  // 10000, so the rate is 0.5 and 3000 are missing. With 9500 invested only 500 can be added.
  const struct {
    int32_t invested, owned, wanted;
    int32_t pending, now, after, missing;
    float rate;
    bool canAdd100;
  } cases[] = {
      {1000, 50, 0, 0, 1, 1, 3000, 0.25f, false},       {0, 150, 100, 100, 1, 1, 3900, 0.025f, false},
      {0, 150, 1000, 150, 1, 1, 3850, 0.0375f, false},  {3000, 9000, 1000, 1000, 1, 2, 6000, 0, true},
      {3000, 9000, 4000, 4000, 1, 2, 3000, 0.5f, true}, {9500, 20000, 10000, 500, 2, 3, 0, 1, false},
      {12000, 20000, 100, 0, 3, 3, -2000, 1, false},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(Fill("{0} + {1}", c.invested, c.wanted));
    const Investment plan = Investment::Preview(levels, c.invested, c.owned, c.wanted);
    EXPECT_EQ(plan.pending, c.pending);
    EXPECT_EQ(plan.now.lv, c.now);
    EXPECT_EQ(plan.after.lv, c.after);
    if (!plan.ReachesTop()) EXPECT_EQ(plan.Missing(), c.missing);
    EXPECT_FLOAT_EQ(plan.Rate(plan.Total()), c.rate);
    EXPECT_EQ(plan.CanAdd(100), c.canAdd100);
  }
  EXPECT_EQ(BonusText(levels[2]) + " " + BonusText(levels[0]), "1.5 3");
}

TEST(ClanIsland, PicturesGoByLevelAndByLot) {
  std::string bands;
  // Levels 0 and 11 lie outside the bands and give 0.
  for (int lv = 0; lv <= 11; ++lv) bands += std::to_string(ClanCircleObject::GetImageId(lv));
  EXPECT_EQ(bands, "011122233340");
  // The limits belong to the lower picture: 0.2 still gives 1, and the sum with 0.35 still gives
  // 2.
  for (const auto& [lot, picture] : {std::pair{0.2f, 1}, {0.21f, 2}, {0.2f + 0.35f, 2}, {0.56f, 3}, {1.0f, 3}}) {
    EXPECT_EQ(ClanCloud::PictureOf(lot), picture) << lot;
  }
}

}  // namespace Tessmoor::Rix::Clan
