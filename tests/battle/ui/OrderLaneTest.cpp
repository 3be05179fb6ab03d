// The icons of the order of turns, their lane, and the clock of a wait.
#include "battle/ui/OrderIconUI.h"
#include "battle/ui/TotalWaitGaugeUI.h"
#include "battle/ui/UnitLaneUI.h"
#include "tests/battle/ui/BattleWidgetTest.h"

namespace Tessmoor::Rix::Battle {
namespace {

// Tests of the lane of turn icons, of a single icon and of the clock for waits. MakeLane() returns
// after the pictures are loaded, so a test can animate the lane and read positions at once.
class OrderLaneTest : public BattleWidgetTest {
 protected:
  UnitLaneUI& MakeLane(UnitLaneUI::Layout layout, size_t count) {
    UnitLaneUI& lane = Make<UnitLaneUI>("Prefabs/Battle/Preload/UnitLane");
    Units units;
    while (units.size() < count)
      units.push_back(Combatant(units.size() % 2 ? UnitType::Enemy : UnitType::Player, units.size() % 4).get());
    lane.SetLayout(layout, {960, 100});
    lane.ReflectIcon(units);
    EXPECT_TRUE(Load([&] { return lane.IsLoaded(); }));
    return lane;
  }
  /// Of the icons that are seen; the acting unit's second one comes last.
  static std::vector<float> Places(const UnitLaneUI& lane) {
    std::vector<float> places;
    for (const Node* icon : lane.GetNode().Children()) {
      // Full opacity marks an icon as seen, so one that is still fading in is left out, as in the
      // count of 4 shortly after an insertion.
      if (icon->Get<CanvasGroup>()->alpha == 1) places.push_back(icon->LocalPosition().x);
    }
    return places;
  }
};

TEST_F(OrderLaneTest, TheNewestFaceWinsAndAHiddenIconStaysHidden) {
  ResourceManager& resources = *ResourceManager::Instance();
  const int64_t quick = Unit(0)->mCharaId, slow = Unit(1)->mCharaId;
  OrderIconUI& icon = Make<OrderIconUI>("Prefabs/Battle/Preload/OrderIcon");
  icon.ReflectIcon(UnitType::Player, quick);
  EXPECT_EQ(icon.alphaGroup().alpha, 0);
  icon.SetVisible(false);
  icon.SetActive(false);
  // Loading goes on while the icon is inactive, and its end must not make a hidden icon appear.
  ASSERT_TRUE(Load([&] { return icon.IsReflected(); }));
  EXPECT_EQ(icon.alphaGroup().alpha, 0);

  icon.SetActive(true);
  icon.ReflectIcon(UnitType::Enemy, slow);
  icon.ReflectIcon(UnitType::Player, quick);
  // The outdated request has to finish before the check, or a late picture that replaces the newer
  // one would go unnoticed.
  ASSERT_TRUE(Load([&] { return resources.IsAlreadyLoadCharaIllustIcon(slow); }));
  Step(2);
  EXPECT_EQ(icon.Find<Image>("IconMask/Icon")->sprite->texture, resources.GetCharaIllustIcon(quick).texture);
  EXPECT_TRUE(icon.Find("Bg/Player")->IsActive() && !icon.Find("Bg/Enemy")->IsActive());
  EXPECT_EQ(icon.alphaGroup().alpha, 1);

  Input::Tap(*icon.Find("BtnTrigger"));
  EXPECT_TRUE(icon.isClicked && !icon.isLongTapped);
}

TEST_F(OrderLaneTest, AGapOpensWhereTheActingUnitComesAgain) {
  UnitLaneUI& left = MakeLane(UnitLaneUI::Layout::Left, 5);
  left.InsertIcon(0, 2);
  Wait(0.55);
  // Places lie 69 apart. After -170 the place -239 is left free, the later units move on to -308
  // and -377, and the second icon, last in the list, fills the gap.
  EXPECT_EQ(Places(left), (std::vector<float>{-32, -101, -170, -308, -377, -239}));
  left.SetVisible(false);

  UnitLaneUI& centred = MakeLane(UnitLaneUI::Layout::Center, 4);
  centred.InsertIcon(0, 1);
  Wait(0.3);
  EXPECT_EQ(Places(centred).size(), 4);
  Wait(0.8);
  Shot("lane");
  EXPECT_EQ(Places(centred), (std::vector<float>{138, 69, -69, -138, 0}));
  EXPECT_EQ(centred.GetNode().Scale().x, 1.5625f);
}

TEST_F(OrderLaneTest, TooManyUnitsAreCutAndNoneHidesTheLane) {
  UnitLaneUI& lane = MakeLane(UnitLaneUI::Layout::Right, 17);
  EXPECT_EQ(Places(lane).size(), 16);
  lane.ReflectIcon({});
  EXPECT_FALSE(lane.IsActive());
}

TEST_F(OrderLaneTest, AWaitIsAddedRoundByRound) {
  auto& clock = Make<TotalWaitGaugeUI>("Prefabs/Battle/Preload/TotalWaitGauge");
  const auto shownBy = [&](const char* hand) {
    // A full turn stands for 1000, so one unit is 0.36 degrees, and a longer wait lowers the
    // angle. The 2000 keeps the value positive before the remainder is taken: -108 degrees gives
    // 2300 and thus 300, and 252 degrees gives 1300 and the same 300.
    return int(std::lround(2000 - clock.Find(hand)->Turn().z / 0.36f)) % 1000;
  };
  clock.SetWait(2300);
  clock.SetDiffVisible(true);
  clock.SetDiffWait(300, 1200);
  Step();
  Shot("clock");
  EXPECT_EQ(shownBy("ClockHand"), 300);
  // 300 + 1200 is 1500; the whole round drops out and leaves 500.
  EXPECT_EQ(shownBy("DiffClockHand"), 500);
  EXPECT_TRUE(clock.Find<Image>("RoundWaitGauge")->IsEnabled());

  clock.AddWaitWithAnimation(2600, 300);
  Wait(0.3);
  EXPECT_NEAR(shownBy("ClockHand"), 550, 100);
  Wait(0.35);
  // 2600 + 300 is 2900, so the hand ends at 900 and the gauge at 0.9 of a round.
  EXPECT_EQ(shownBy("ClockHand"), 900);
  EXPECT_FLOAT_EQ(clock.Find<Image>("WaitGauge")->fill, 0.9f);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
