#include "battle/presentation/BattleCameraManager.h"

#include "app/TouchManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/presentation/BattleImageManager.h"
#include "engine/ui/Screen.h"
#include "engine/view/CameraPicture.h"
#include "engine/view/ImageEffect.h"
#include "engine/view/PerspectiveCamera.h"
#include "engine/view/Space.h"
#include "ui/ScreenUtility.h"

namespace Tessmoor::Rix::Battle {

using CameraType = CameraParam::Type;

namespace {

constexpr std::pair<CameraType, const char*> kCameraNames[] = {
    {CameraType::Main, "MainCamera"},
    {CameraType::Stage, "FieldCamera"},
    {CameraType::BackEffect, "BackEffectCamera"},
    {CameraType::BackEffect2D, "BackEffect2DCamera"},
    {CameraType::FrontEffect, "FrontEffectCamera"},
    {CameraType::FrontEffect2D, "FrontEffect2DCamera"},
    {CameraType::ForegroundEffect, "ForegroundEffectCamera"},
    {CameraType::ForegroundEffect2D, "ForegroundEffect2DCamera"}};

constexpr float kEyeLean = 0.12f;  // the share of the root's way over the map that the eye goes

// The view from above. Below the first height the root looks at a close-up, from the second on at the field.
constexpr float kCloseHeight = 250, kAboveHeight = 370;
constexpr float kBackPerHeight = 1.2f, kMostBack = 440;   // how far the lens stands back
constexpr float kUsualDepth = 620, kBackPerDepth = 0.9f;  // a deeper map is seen from farther away
// It looks at a point before the map's middle, the more the deeper the map and the higher the view: the nearest row is
// clear of the buttons.
constexpr float kBefore = 70, kBeforePerDepth = 0.4f, kBeforePerHeight = 0.8f;
// During an aim it stands back by a share of its distance, and looks farther ahead and aside: the figures are clear of
// the windows. Wide and high screens have room without that.
constexpr float kAimBack = 0.24f, kAimAhead = 112, kAimAheadPerDepth = 0.38f, kAimAside = 170;
constexpr float kRoomyWidth = 1300, kRoomyHeight = 660;
// The eye looks a little above what the root aims at: a unit then stands below the middle, clear of the windows. On the
// close-up stage, which the root sees from less high, it is lower and nearer: the fighters stand before the horizon.
constexpr float kLookUp = 7, kStageLookUp = 17, kStageLower = 100, kStageNearer = 0.25f;

void SetBlur(MotionBlur* blur, bool enable, float amount) {
  if (!blur) return;
  blur->SetEnabled(enable);
  blur->amount = amount;
}

template <class T>
T* FindByName(const Node& root, std::string_view name) {
  const Node* node = root.FindDeep(name);
  return node ? node->Get<T>() : nullptr;
}

}  // namespace

Vec3 CameraParam::GetCenterPos() {
  const bool isTall = ScreenUtility::AspectRatioRate() >= ScreenUtility::kAspectRatio_3_2;
  return isTall ? CENTER_POS + Vec3{0, 120, -30} : CENTER_POS;
}

BattleCameraManager::BattleCameraManager() = default;
BattleCameraManager::~BattleCameraManager() = default;

void BattleCameraManager::Init() {
  for (const auto& [type, name] : kCameraNames) cameraDic[type] = battleCameraRoot->Find<Camera>(name);
  cameraDic[CameraType::Background] = bgCamera;
  directUICanvas = FindByName<Canvas>(GetNode(), "DirectUICanvas");
  uiCamera = FindByName<Camera>(GetNode(), "UICamera");
  SetPosition(CameraParam::GetCenterPos());
  SwitchDirectionRender(false);
  m_IsInit = true;
}

/// From above, the field is seen through a longer lens, so that near and far units are of nearly one size. And the eye
/// only leans towards what the root aims at, so that both sides stay in the picture. Close-ups have neither.
void BattleCameraManager::OnLateFrame() {
  const float height = GetPosition().y;
  const float above = std::clamp((height - kCloseHeight) / (kAboveHeight - kCloseHeight), 0.0f, 1.0f);
  const float aim = NextAimView();
  const float moreDepth = std::max(BattleFieldManager::Instance()->mapRectSize().y - kUsualDepth, 0.0f);
  const float toGround = height / std::sin(kPi / 4);

  float back = std::clamp(height * kBackPerHeight, 0.0f, kMostBack) + above * moreDepth * kBackPerDepth;
  back += above * aim * (kAimBack * (back + toGround) + moreDepth);
  const float before = kBefore + std::max(moreDepth * kBeforePerDepth, (height - kAboveHeight) * kBeforePerHeight) -
                       aim * (kAimAhead + moreDepth * kAimAheadPerDepth);
  const float tightness = std::clamp((kRoomyWidth - Screen::Units().x) / (kRoomyWidth - Screen::kWidth), 0.0f, 1.0f);

  const Vec3 rest = m_MapMiddle->WorldPosition() - Vec3{aim * kAimAside * tightness, 0, before};
  const float usualPitch = CameraParam::CENTER_ROTATION.x, stagePitch = CameraParam::BATTLE_DIRECT_ROTATION.x;
  const float level = std::clamp((usualPitch - GetLocalEulerAngles().x) / (usualPitch - stagePitch), 0.0f, 1.0f);
  const Vec3 shift = (rest - Focus()) * (above * (1 - kEyeLean)) - Vec3{0, kStageLower * level, 0};
  for (auto* camera : battleCameraRoot->GetAllBelow<PerspectiveCamera>()) {
    camera->GetNode().SetTurn({std::lerp(-kLookUp, -kStageLookUp, level), 0, 0});
    camera->standBack = back * (1 - kStageNearer * level);
    camera->shift = shift;
  }
}

float BattleCameraManager::NextAimView() {
  constexpr float kTime = 0.2f;
  m_AimView = std::clamp(m_AimView + (m_IsAiming ? 1 : -1) * World::Get().GetClock().delta / kTime, 0.0f, 1.0f);
  const float need = std::clamp((kRoomyHeight - Screen::Units().y) / (kRoomyHeight - Screen::kHeight), 0.0f, 1.0f);
  return need * m_AimView * m_AimView * (3 - 2 * m_AimView);
}

Vec3 BattleCameraManager::Focus() const {
  const Vec3 pos = GetPosition();
  const float pitch = GetLocalEulerAngles().x;
  return {pos.x, 0, pitch > 0 && pitch < 90 ? pos.z + pos.y / std::tan(pitch * kPi / 180) : pos.z};
}

Camera* BattleCameraManager::GetCamera(CameraType type) const { return cameraDic.at(type).Get(); }

void BattleCameraManager::SetAllEnabled(bool enabled) {
  for (const auto& [type, camera] : cameraDic) camera->SetEnabled(enabled);
  if (directUICanvas) directUICanvas->SetEnabled(enabled);
  if (uiCamera) uiCamera->SetEnabled(enabled);
}

// --- moves ---

Vec3 BattleCameraManager::GetPosition() const { return battleCameraRoot->WorldPosition(); }
void BattleCameraManager::SetPosition(Vec3 pos) { battleCameraRoot->SetWorldPosition(pos); }
Vec3 BattleCameraManager::GetLocalEulerAngles() const { return battleCameraRoot->Turn(); }

Tween BattleCameraManager::MoveCameraPos(Vec3 movePos, float time) {
  return WorldMoveTo(battleCameraRoot, movePos, time);
}
Tween BattleCameraManager::RotateCamera(Vec3 rotate, float time) { return TurnTo(battleCameraRoot, rotate, time); }
Tween BattleCameraManager::MoveCamera(Vec3 movePos, float time, Ease ease, float delay) {
  return MoveCameraPos(movePos, time).SetEase(ease).SetDelay(delay);
}
Tween BattleCameraManager::MovePathCamera(const std::vector<Vec3>& movePath, float time, PathType pathType, Ease ease,
                                          float delay) {
  return WorldMoveAlong(battleCameraRoot, movePath, time, pathType).SetEase(ease).SetDelay(delay);
}

Task<> BattleCameraManager::RotateAroundCamera(Vec3 pos, Vec3 direction, float power, float time) {
  for (float elapsed = 0;;) {
    const float delta = World::Get().GetClock().delta;
    elapsed += delta;
    TurnAround(*battleCameraRoot, pos, WorldTurnMatrix(*battleCameraRoot).Direction(direction), power * delta);
    if (elapsed > time) co_return;
    co_await NextFrame();
  }
}

void BattleCameraManager::BattleCameraSlide() {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  const Vec3 middle = field.GetFieldObjCenterPos({0, 0}, field.mapSize());
  const Vec2 half = field.mapRectSize() / 2;
  const Vec3 slide = TouchManager::Instance()->GetSlideDistancePerFrame() / (Screen::PixelsPerUnit() * kEyeLean);
  const Vec3 pos = GetPosition();
  const float ahead = Focus().z - pos.z;
  SetPosition({std::clamp(pos.x - slide.x, middle.x - half.x, middle.x + half.x), pos.y,
               std::clamp(pos.z - slide.y + ahead, middle.z - half.y, middle.z + half.y) - ahead});
}

void BattleCameraManager::SaveBackPos() { backPos = GetPosition(); }
void BattleCameraManager::SaveBackRotate() { backRotate = WorldTurn(*battleCameraRoot); }
void BattleCameraManager::BackMoveCameraPos(float time) {
  BattleImageManager& images = *BattleImageManager::Instance();
  images.MoveBackgroundPos(backPos.x, images.m_BgDefaultPos.y, time, Ease::OutQuad, 0);
  MoveCameraPos(backPos, time);
}
void BattleCameraManager::BackRotateCamera(float time) { RotateCamera(backRotate, time); }

// --- shakes and blur ---

Tween BattleCameraManager::ShakeAllCamraSync(float time, float strength, int vibrato, float randomness) {
  return Shake(battleCameraRoot, time, strength, vibrato, randomness);
}

Tween BattleCameraManager::ShakeCamera(float time, float strength, int vibrato, float randomness, CameraType type) {
  // A shake that begins during another one would end beside the camera's place.
  const Ref<Node> node = &GetCamera(type)->GetNode();
  return Shake(node, time, strength, vibrato, randomness).OnComplete([node] { node->SetLocalPosition({}); });
}

void BattleCameraManager::SetMotionBlur(bool enable, float blurAmount, const std::vector<CameraType>& types) {
  for (CameraType type : types) SetBlur(GetCamera(type)->Get<MotionBlur>(), enable, blurAmount);
}

void BattleCameraManager::SetMotionBlurAll(bool enable, float blurAmount) {
  SetBlur(directionRenderMotionBlur, enable, blurAmount);
}

void BattleCameraManager::SwitchDirectionRender(bool directionRender) {
  directionRenderCamera->SetEnabled(directionRender);
  for (const auto& [type, camera] : cameraDic)
    camera->SetTarget(directionRender ? directionRenderImage.Get() : nullptr);
}

void BattleCameraManager::EnableDirectionRenderImage(bool enable) { directionRenderImage->SetEnabled(enable); }

void BattleCameraManager::ResetEffects() {
  for (const auto& [type, camera] : cameraDic) {
    SetBlur(camera->Get<MotionBlur>(), false, CameraParam::DefaultBlurAmount);
    KillTweens(camera);
    camera->GetNode().SetLocalPosition({});
  }
  SetMotionBlurAll(false, CameraParam::DefaultBlurAmount);
  EnableDirectionRenderImage(true);
}

}  // namespace Tessmoor::Rix::Battle
