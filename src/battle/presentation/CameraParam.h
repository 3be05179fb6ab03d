#pragma once

/// The battle's cameras and its standard views: places and turns of the cameras' common root.
namespace Tessmoor::Rix::Battle::CameraParam {

enum class Type : int32_t {
  Main = 1,
  Stage = 11,
  Background = 12,
  BackEffect = 21,
  BackEffect2D = 22,
  FrontEffect = 31,
  FrontEffect2D = 32,
  ForegroundEffect = 41,
  ForegroundEffect2D = 42
};

inline const Vec3 DEFAULT_POS{0, 380, -520}, DEFAULT_ROTATION{45, 0, 0};
inline const Vec3 CENTER_POS{0, 500, -400}, CENTER_ROTATION{45, 0, 0};
inline const Vec3 BATTLE_DIRECT_POS{0, 150, -300}, BATTLE_DIRECT_ROTATION{20, 0, 0};
inline const Vec3 ALLUNIT_VIEW_POS{0, 500, -400}, ALLUNIT_VIEW_ROTATION{45, 0, 0};
inline const Vec3 TARGET_SELECT_VIEW_POS{0, 480, -600}, TARGET_SELECT_VIEW_ROTATION{50, 0, 0};
inline constexpr float DefaultBlurAmount = 0.88f;

/// `CENTER_POS`, or farther away on a screen that is less wide.
Vec3 GetCenterPos();

}  // namespace Tessmoor::Rix::Battle::CameraParam
