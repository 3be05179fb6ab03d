#pragma once
#include "battle/model/BattleTypes.h"

namespace Tessmoor::Rix::Battle {

/// Makes the objects of units below "CanvasRoot/UnitCanvas/Units". They begin inactive, far from the field.
///
/// A unit's object stands upright in the world at its feet, at scale 1, and is named by its tag. Its children are the
/// model (a `Figure` that faces the camera), the widgets and the effect pool. A buddy's object is its model itself.
class FieldUnit {
 public:
  static inline const Vec3 FieldUnitSize{48, 48, 1}, DirectionUnitSize{45, 45, 1};  // scales of a model
  static inline const Vec3 DefaultUnitPos{5000, 0, 0};

  FieldUnit() = delete;
  static Node& fieldUnitParent();
  /// False when the unit's model isn't loaded: then the game starts anew.
  static bool Instantiate(BattleUnit& battleUnit);
  static bool InstantiateSubUnit(const BattleUnit& mainUnit, const BattleUnit& subUnit);

  /// Where its head and body are seen, in the window's pixels.
  static Rect PixelsOfFigure(const BattleUnit& unit);
  /// The foremost living unit that is seen there, or null.
  static BattleUnit* UnitAt(Vec2 pixels);
  /// The same, of these alone.
  static BattleUnit* UnitAt(Vec2 pixels, Units among);
};

}  // namespace Tessmoor::Rix::Battle
