// The grid, the masks and the cameras.
#include "battle/model/BattleFieldManager.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleImageManager.h"
#include "battle/presentation/MapchipDisp.h"
#include "engine/ui/Canvas.h"
#include "tests/battle/direction/DirectionStage.h"

namespace Tessmoor::Rix::Battle {
namespace {

class SceneryTest : public GameTest {
 protected:
  template <class T>
  T& Part(const char* path) {
    return *cameras.Find<T>(path);
  }

  // It must stay the first member: members are initialised in this order, and the stage has to be
  // up before the managers below are fetched and dereferenced.
  Direction::DirectionStage stage{*this};
  BattleFieldManager& field = *BattleFieldManager::Instance();
  BattleCameraManager& cameras = *BattleCameraManager::Instance();
  BattleImageManager& images = *BattleImageManager::Instance();
};

TEST_F(SceneryTest, EveryMapLiesInTheMiddleAndShowsOnlyItsOwnCells) {
  const Vec3 middle = At("FieldCanvas").WorldPosition();
  // The smaller map comes second, so that cells of the larger one are left over and have to be
  // hidden.
  for (Vec2 size : {Vec2{10, 7}, Vec2{7, 4}}) {
    Run(field.MapInit(size, {}));
    field.ResetMapchip(false);
    EXPECT_LT((field.GetFieldObjCenterPos({0, 0}, size) - middle).Length(), 0.01);
    EXPECT_GT(field.GetMapchipPos({0, 1}).z, field.GetMapchipPos({0, 0}).z);
  }
  // Cell 6,3 is the last one of the 7 x 4 map, so something of 2 x 2 cells would stick out.
  EXPECT_EQ(field.GetFieldObjCenterPos({6, 3}, {2, 2}).XY(), BattleFieldManager::kFiledOutPos);
  field.AllMapchipHide();
  EXPECT_FALSE(At("chip6_3/BaseImage").Get<Image>()->IsOn());
  field.AllMapchipShow();
  EXPECT_TRUE(At("chip6_3/BaseImage").Get<Image>()->IsOn());
  // Column 7 belonged to the first map only. Showing all cells must not bring it back.
  EXPECT_FALSE(At("chip7_3/BaseImage").Get<Image>()->IsOn());

  const Color both = MapchipDisp::BaseColor(Mapchip::BaseKind(3));
  EXPECT_NEAR(both.g, 0.695, 1e-5);
  EXPECT_NEAR(both.a, 0.89, 1e-5);
}

TEST_F(SceneryTest, AMaskFollowsItsNewestFade) {
  const Image& mask = Part<Image>("CanvasRoot/BackEffect/FullscreenCanvas/MaskImage");
  images.FadeInMaskBackImage(0.2f, 0.6f, {1, 0, 0, 1}, Ease::Linear);
  // The colour is there at once, and only the alpha starts from 0.
  EXPECT_EQ(mask.color.Get(), (Color{1, 0, 0, 0}));
  Wait(0.3);
  images.FadeOutMaskBackImage(0.2f, Ease::Linear);
  Wait(0.1);
  // The fade out is half done here. Its end falls into the next wait, where it must neither hide
  // the mask nor change its alpha.
  images.FadeInMaskBackImage(0.05f, 0.4f, {0, 0, 1, 1}, Ease::Linear);
  Wait(0.3);
  EXPECT_TRUE(mask.IsActive());
  EXPECT_NEAR(mask.Alpha(), 0.4, 1e-5);
  images.FadeOutMaskBackImage(0.2f, Ease::Linear);
  Wait(0.3);
  EXPECT_FALSE(mask.IsActive());
}

TEST_F(SceneryTest, ASpecialBackgroundIsMirroredOnlySidewaysAndGoes) {
  using Way = Direction::OrientationType;
  const RawImage& picture = Part<RawImage>("CanvasRoot/BackEffect/SpecialBGCanvas/SpecialBGImage");
  // The distance of 0.5 applies in full to each axis of a diagonal way.
  for (const auto& [way, end] : {std::pair(Way::Left, Vec2{-0.5f, 0}), std::pair(Way::Up, Vec2{0, -0.5f}),
                                 std::pair(Way::RightDown, Vec2{0.5f, 0.5f})}) {
    Run(images.PlaySpecialBGImage(0.2f, "missing", way, 0.5f, Ease::Linear, true));
    // The call returns while the picture is still moving, and it goes by itself at the end.
    EXPECT_TRUE(picture.IsActive());
    Wait(0.3);
    EXPECT_EQ(picture.scroll.Get(), end);
    EXPECT_FALSE(picture.IsActive());
  }
}

TEST_F(SceneryTest, ShakesThatOverlapLeaveTheCameraInItsPlace) {
  constexpr auto kMain = CameraParam::Type::Main;
  EXPECT_FALSE(cameras.ShakeCamera(0, 30, 10, 90, kMain));
  cameras.ShakeCamera(0.2f, 30, 10, 90, kMain);
  // The second shake starts while the camera is off its place. If it took that position for its
  // origin, the camera would stay displaced afterwards.
  Step(3);
  cameras.ShakeCamera(0.4f, 30, 10, 90, kMain);
  Wait(0.6);
  EXPECT_EQ(cameras.GetCamera(kMain)->GetNode().LocalPosition(), Vec3());
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
