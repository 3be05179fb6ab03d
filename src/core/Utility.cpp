/*
 * Offers free functions without any state: rounding, name checks, and geometry for the UI and for
 * flat vectors. Both roundings check their kind first and treat negative decimals as 0.
 */
#include "core/Utility.h"

#include "base/Extensions.h"
#include "engine/ui/Canvas.h"

namespace Tessmoor::Rix::Utility {
namespace {

// Relies on `Round` being the first and `Ceiling` the last value of the enum.
void Check(RoundKind kind) {
  if (kind < RoundKind::Round || kind > RoundKind::Ceiling) {
    throw std::invalid_argument("kind(=" + std::to_string(int(kind)) + ") is error");
  }
}

/// The bytes of the white space that the text begins with; 0 for none.
size_t SpaceAt(std::string_view text) {
  if (text.empty()) return 0;
  if (text[0] == ' ' || (text[0] >= '\t' && text[0] <= '\r')) return 1;
  for (std::string_view space :
       {"\u0085", "\u00a0", "\u1680", "\u2000", "\u2001", "\u2002", "\u2003", "\u2004", "\u2005", "\u2006", "\u2007",
        "\u2008", "\u2009", "\u200a", "\u2028", "\u2029", "\u202f", "\u205f", "\u3000"}) {
    // Compares the whole character, as these take several bytes each in UTF-8.
    if (text.starts_with(space)) return space.size();
  }
  return 0;
}

// Corners 0 and 2 have to be opposite ones, as they are when the four run round the rectangle.
Vec3 Centre(const std::array<Vec3, 4>& corners) { return (corners[0] + corners[2]) / 2; }

}  // namespace

float Rounding(float value, int decimals, RoundKind kind) {
  Check(kind);
  const double unit = std::pow(10.0, std::max(decimals, 0));
  // For 1.25 and one decimal this is 12.5, so `Round` and `Ceiling` give 1.3 and `Floor` gives
  // 1.2.
  const double wide = double(value) * unit;
  const double whole = kind == RoundKind::Round   ? std::round(wide)
                       : kind == RoundKind::Floor ? std::floor(wide)
                                                  : std::ceil(wide);
  return float(whole / unit);
}

Decimal Rounding(Decimal value, int decimals, RoundKind kind) {
  Check(kind);
  return value.Rounded(std::max(decimals, 0), kind);
}

bool IsNullOrWhiteSpace(std::string_view value) {
  while (size_t space = SpaceAt(value)) value.remove_prefix(space);
  return value.empty();
}

bool IsNameValid(std::string_view value) { return !IsNullOrWhiteSpace(value); }

Vec3 WorldToUIPos(const Camera& uiCam, const Canvas& uiCanvas, const Camera& srcCam, Vec3 srcWorldPos) {
  // Depth is taken along z alone, so the UI camera has to look along that axis. The source's own
  // depth is dropped with `XY()`.
  const float distance = uiCanvas.GetNode().WorldPosition().z - uiCam.GetNode().WorldPosition().z;
  return uiCam.PixelsToWorld(srcCam.WorldToPixels(srcWorldPos).XY(), distance);
}

Vec3 GetWorldPosWithPivot(const Node& obj) { return Centre(obj.WorldCorners()); }
Vec3 GetLocalPosWithPivot(const Node& obj) { return Centre(obj.LocalCorners()); }

float Vector2Cross(Vec2 lhs, Vec2 rhs) { return lhs.x * rhs.y - lhs.y * rhs.x; }

float DistanceDotAndSegment(Vec2 dot, Vec2 segment0, Vec2 segment1) {
  // True when the line from `end` to the dot is at right angles to the segment, as the dot product
  // is then near 0.
  const auto isLevel = [dot](Vec2 end, Vec2 other) {
    const Vec2 along = other - end, toDot = dot - end;
    return std::fabs(along.x * toDot.x + along.y * toDot.y) < floatExtensions::EPS;
  };
  // Two equal points end up here too, so the division below never sees a length of 0 from them.
  if (isLevel(segment0, segment1)) return (dot - segment0).Length();
  if (isLevel(segment1, segment0)) return (dot - segment1).Length();
  const Vec2 along = segment1 - segment0;
  // The cross product is the parallelogram's area, and dividing by its base leaves the height.
  // From (0,0) to (4,0) with the dot at (2,3), 12 / 4 gives 3.
  return std::fabs(Vector2Cross(along, dot - segment0)) / along.Length();
}

}  // namespace Tessmoor::Rix::Utility
