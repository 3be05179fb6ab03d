#pragma once
#include "base/SingletonComponent.h"
#include "battle/presentation/CameraParam.h"
#include "engine/Tween.h"

namespace Engine {
class Camera;
class CameraPicture;
class Canvas;
class MotionBlur;
}  // namespace Engine

namespace Tessmoor::Rix::Battle {

/// Moves, turns, shakes and blurs the stack of cameras that shows the battle. It sits on "BattlePrefab" itself.
class BattleCameraManager : public SingletonComponent<BattleCameraManager> {
 public:
  BattleCameraManager();
  ~BattleCameraManager() override;

  void Init();
  void OnLateFrame() override;
  bool IsInit() const { return m_IsInit; }
  Camera* GetCamera(CameraParam::Type type) const;
  /// With the interface.
  void ShowAll() { SetAllEnabled(true); }
  void HideAll() { SetAllEnabled(false); }

  // --- the common root, in the world ---
  Vec3 GetPosition() const;
  void SetPosition(Vec3 pos);
  /// x is the view's pitch.
  Vec3 GetLocalEulerAngles() const;
  Tween MoveCameraPos(Vec3 movePos, float time);
  Tween RotateCamera(Vec3 rotate, float time);
  Tween MoveCamera(Vec3 movePos, float time, Ease ease, float delay);
  Tween MovePathCamera(const std::vector<Vec3>& movePath, float time, PathType pathType, Ease ease, float delay);
  /// About the axis `direction` of the root through `pos`, by `power` degrees a second.
  Task<> RotateAroundCamera(Vec3 pos, Vec3 direction, float power, float time);
  /// Follows this frame's slide of the finger, as long as it looks at the map.
  void BattleCameraSlide();
  /// While somebody aims, the eye draws back and aside: the field is clear of the target's window and the skill's.
  void SetAiming(bool isAiming) { m_IsAiming = isAiming; }

  void SaveBackPos();
  void SaveBackRotate();
  void BackMoveCameraPos(float time);
  void BackRotateCamera(float time);

  // --- shakes end where they began, killed or not. There is no tween for a time of 0 or less. ---
  Tween ShakeAllCamraSync(float time, float strength, int vibrato, float randomness);  // sic
  Tween ShakeCamera(float time, float strength, int vibrato, float randomness, CameraParam::Type type);

  // --- blur, and the picture of the whole stack that a direction is drawn into ---
  /// The background has none.
  void SetMotionBlur(bool enable, float blurAmount, const std::vector<CameraParam::Type>& types);
  /// Of the whole picture, while the direction render is on.
  void SetMotionBlurAll(bool enable, float blurAmount);
  void SwitchDirectionRender(bool directionRender);
  void EnableDirectionRenderImage(bool enable);
  /// Whatever a direction has left: no blur, every camera in its place, the direction render's image shown.
  void ResetEffects();

 private:
  void SetAllEnabled(bool enabled);
  /// The point of the ground that the root aims at.
  Vec3 Focus() const;
  /// How far the eye has drawn back in this frame, from 0 to 1. A tall window has room without that.
  float NextAimView();

  Child<Node> battleCameraRoot{this, "BattleCamera"};
  Child<Node> m_MapMiddle{this, "CanvasRoot/FieldCanvas"};
  Child<Camera> bgCamera{this, "BgCamera"};
  Child<Camera> directionRenderCamera{this, "DirectionRenderCamera"};
  Child<MotionBlur> directionRenderMotionBlur{this, "DirectionRenderCamera"};
  Child<CameraPicture> directionRenderImage{this, "DirectionRenderCamera/Canvas/DirectionRender"};
  std::map<CameraParam::Type, Ref<Camera>> cameraDic;
  Ref<Canvas> directUICanvas;
  Ref<Camera> uiCamera;
  Vec3 backPos, backRotate;
  float m_AimView = 0;
  bool m_IsAiming = false, m_IsInit = false;
};

}  // namespace Tessmoor::Rix::Battle
