// The camera's usual ways of looking at the field and at units.
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleImageManager.h"
#include "battle/ui/BattleUIManager.h"
#include "ui/ScreenUtility.h"

namespace Tessmoor::Rix::Battle {
namespace {

using ZoomKind = BattleAnimationManager::ZoomKind;
using UnitPart = BattleAnimationManager::UnitPart;

constexpr float kZoomCameraY = 370;
// Camera heights: the lower the camera, the closer the view.
constexpr FixedMap<ZoomKind, float, 3> kZoomKindCameraYTable = {
    {{ZoomKind::Closed, 100}, {ZoomKind::Middle, 350}, {ZoomKind::Far, 450}}};
constexpr FixedMap<UnitPart, float, 3> kUnitPartHeightTable = {
    {{UnitPart::Head, 100}, {UnitPart::Waist, 50}, {UnitPart::Foot, 0}}};
const Vec3 kDefeatCameraOffset{0, 130, -70};
constexpr float kViewChangeTime = 0.1f;

BattleCameraManager& Cameras() { return *BattleCameraManager::Instance(); }
BattleImageManager& Images() { return *BattleImageManager::Instance(); }
BattleFieldManager& Field() { return *BattleFieldManager::Instance(); }

// The camera's tilt in radians, read at the moment of the call. During a rotation the framings
// below therefore reckon with the angle reached so far.
float Pitch() { return Cameras().GetLocalEulerAngles().x * kPi / 180; }

/// How far ahead a camera at this height sees the ground.
float LookAhead(float height) { return Cameras().GetLocalEulerAngles().x == 90 ? 0 : height / std::tan(Pitch()); }

/// The camera above and ahead of its default place, and the scenery lower by `sink`.
void Frame(float x, float up, float ahead, float sink, float time) {
  // The background follows the camera's x, so both move sideways together.
  Images().MoveBackgroundPos(x, Images().m_BgDefaultPos.y - sink, time, Ease::OutQuad, 0);
  Cameras().MoveCameraPos({x, CameraParam::DEFAULT_POS.y + up, CameraParam::DEFAULT_POS.z + ahead}, time);
}

}  // namespace

Task<> BattleAnimationManager::CameraDefault(float duration, float bgPosY) {
  Cameras().MoveCameraPos(CameraParam::GetCenterPos(), duration);
  Cameras().RotateCamera(CameraParam::CENTER_ROTATION, duration);
  Images().MoveBackgroundPos(0, bgPosY, duration, Ease::OutQuad, 0);
  // The moves above run on their own; this wait of equal length lets the caller go on when they
  // are due to end.
  co_await Seconds(duration);
}

void BattleAnimationManager::CameraUnitZoom(Vec2 unitPos, float time, bool isSelectPosCommand) {
  const Vec3 chip = Field().GetMapchipPos(unitPos);
  // Stands back from the chip so that the line of sight meets the ground there: tilted by 45
  // degrees at height 370, it is 370 behind; looking straight down, it is right above. Choosing a
  // position shifts the view by 30 sideways.
  Cameras().MoveCameraPos({chip.x + (isSelectPosCommand ? 30 : 0), kZoomCameraY, chip.z - LookAhead(kZoomCameraY)},
                          time);
}

void BattleAnimationManager::CameraUnitZoom(ZoomKind kind, UnitPart part, Vec2 unitPos, Vec2 unitSize, float time) {
  const float *y = kZoomKindCameraYTable.Find(kind), *height = kUnitPartHeightTable.Find(part);
  // A kind or part that is not in the tables leaves the camera where it is.
  if (!y || !height) return;
  const Vec3 center = Field().GetFieldObjCenterPos(unitPos, unitSize);
  // Aims at a part above the ground by shifting the view along z. For Middle and Head at a tilt of
  // 30 degrees that is 100 * 0.5 = 50 forward and 350 / tan(30°), about 606, back.
  Cameras().MoveCameraPos({center.x, *y, center.z + *height * std::sin(Pitch()) - LookAhead(*y)}, time);
}

void BattleAnimationManager::TargetUnitCameraZoom(UnitType, Vec2 targetUnitPos, float time) {
  const bool isSquarer = ScreenUtility::AspectRatioRate() >= ScreenUtility::kAspectRatio_3_2;
  const float row = targetUnitPos.y;
  // The further the row, the lower and further ahead the camera goes, and the more the background
  // sinks. Row 2 on a squarer screen gives 120 - 16 = 104 up, 20 + 190 = 210 ahead and a sink of
  // 100; on other screens it is 108, 206 and 100.
  Frame(Field().GetMapchipLocalPos(targetUnitPos).x, 120 - row * (isSquarer ? 8 : 6), 20 + row * (isSquarer ? 95 : 93),
        50 * row, time);
}

void BattleAnimationManager::CameraDefeatUnitZoom(Vec2 unitPos, Vec2 unitSize, float time) {
  // Looks from 130 above the unit's centre and 70 nearer in z, whatever the camera's tilt.
  Cameras().MoveCameraPos(Field().GetFieldObjCenterPos(unitPos, unitSize) + kDefeatCameraOffset, time);
}

// The changes start together and take the same time, so a single wait covers them.
Task<> BattleAnimationManager::StageAllViewZoomOut() {
  AllUnitView(true, kViewChangeTime);
  Images().MoveBackgroundPos(45, Images().m_BgDefaultPos.y, kViewChangeTime, Ease::OutQuad, 0);
  Cameras().RotateCamera(CameraParam::ALLUNIT_VIEW_ROTATION, kViewChangeTime);
  Cameras().MoveCameraPos(CameraParam::ALLUNIT_VIEW_POS, kViewChangeTime);
  AllUnitEffectAlpha(1, kViewChangeTime);
  co_await Seconds(kViewChangeTime);
}

Task<> BattleAnimationManager::StageAllViewZoomIn() {
  AllUnitView(false, kViewChangeTime);
  // No target is passed here or to BackRotateCamera: where the camera returns to is kept by
  // BattleCameraManager, not by this method.
  Cameras().BackMoveCameraPos(kViewChangeTime);
  Cameras().BackRotateCamera(kViewChangeTime);
  AllUnitEffectAlpha(1, kViewChangeTime);
  co_await Seconds(kViewChangeTime);
}

Task<> BattleAnimationManager::AttackRangeViewZoomOut(bool) {
  // Needs an active unit, as the pointer is dereferenced unchecked.
  const BattleUnit& unit = *BattleManager::Instance()->ActiveUnit();
  const Vec2 pos = Field().GetUnitPos(unit);
  // Shifts the view by 200 to one side for a player's unit and to the other side for the rest. Row
  // 3 gives 80 - 18 = 62 up, 279 + 40 = 319 ahead and a sink of 54.
  Frame(Field().GetMapchipLocalPos(pos).x + (unit.unitType == UnitType::Player ? 200 : -200), 80 - 6 * pos.y,
        93 * pos.y + 40, 18 * pos.y, kViewChangeTime);
  co_await Seconds(kViewChangeTime);
}

Task<> BattleAnimationManager::AttackRangeViewZoomIn() {
  constexpr float kTime = 0.2f;
  // Brings back the bars and effects but does not move the camera; a caller that wants the default
  // view has to ask for it.
  BattleUIManager::Instance()->SetAllVisibleHpBar(true);
  AllUnitEffectAlpha(1, kTime);
  co_await Seconds(kTime);
}

Sequence BattleAnimationManager::GetCutinAnimation(std::string_view cutinType, Image& image, bool isReversal) {
  Sequence steps;
  // Other types get an empty sequence, not an error.
  if (cutinType != "Cutin01") return steps;
  const Vec3 pos = image.GetNode().LocalPosition();
  // Mirrors the sideways offsets; the vertical ones stay the same.
  const float side = isReversal ? -1 : 1;
  steps.Append(FadeTo(image, 1, 0.3));
  // From makes the offset place the start, so the picture slides in to where it stands now.
  steps.Join(LocalMoveTo(image, pos + Vec3(-200 * side, 100), 0.3).From().SetEase(Ease::OutCubic));
  steps.Append(LocalMoveTo(image, pos + Vec3(10 * side, -5), 0.4));
  steps.Append(ScaleTo(image, 0.98f, 0.1));
  // The joined steps run along with the scaling: the picture grows, drops by 100 and fades to half
  // at once. The whole takes 0.3 + 0.4 + 0.1 + 0.16 = 0.96 seconds.
  steps.Append(ScaleTo(image, 1.5f, 0.16)).Join(LocalMoveYTo(image, pos.y - 100, 0.16)).Join(FadeTo(image, 0.5f, 0.16));
  return steps;
}

}  // namespace Tessmoor::Rix::Battle
