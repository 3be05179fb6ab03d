#pragma once
// Rounding as the stats and damage rules need it, checks of typed names, and positions between cameras.
#include "base/Decimal.h"

namespace Engine {
class Camera;
class Canvas;
}  // namespace Engine

namespace Tessmoor::Rix::Utility {

/// To this many decimal places, none when negative; halves go away from zero. An unknown kind throws.
float Rounding(float value, int decimals, RoundKind kind);
Decimal Rounding(Decimal value, int decimals, RoundKind kind);

/// Japanese spaces count too.
bool IsNullOrWhiteSpace(std::string_view value);
bool IsNameValid(std::string_view value);

/// Where a UI mark stands over something that another camera sees.
Vec3 WorldToUIPos(const Camera& uiCam, const Canvas& uiCanvas, const Camera& srcCam, Vec3 srcWorldPos);
/// The centre of the rectangle, wherever its pivot is.
Vec3 GetWorldPosWithPivot(const Node& obj);
Vec3 GetLocalPosWithPivot(const Node& obj);

float Vector2Cross(Vec2 lhs, Vec2 rhs);
/// To the line through both points; to an end when the dot is level with it.
float DistanceDotAndSegment(Vec2 dot, Vec2 segment0, Vec2 segment1);

}  // namespace Tessmoor::Rix::Utility
