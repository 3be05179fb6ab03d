#pragma once
#include "battle/model/BattleTypes.h"

namespace Tessmoor::Rix::Battle {

class Mapchip;

/// What the battle's model asks of the screen. This one does nothing: without a window the battle runs as it is. The
/// battle scene puts its own in place.
class IBattleView {
 public:
  virtual ~IBattleView() = default;

  /// Never null.
  static IBattleView& Now() { return *s_Now; }
  /// Null: nothing is shown any more.
  static void Set(IBattleView* view);

  /// Loads a character's pictures ahead of their use.
  virtual void PreloadChara(int64_t mCharaId) {}

  /// The chips of the whole grid are there. Their looks may take a frame.
  virtual void BuildMap(Vec2 mapSize) {}
  /// The laid-out size of the chip grid.
  virtual Vec2 MapRectSize() { return {}; }
  /// Where the chip lies, in the world or within the grid.
  virtual Vec3 ChipPos(const Mapchip& chip, bool isLocal) { return {}; }
  virtual void ShowChipBase(const Mapchip& chip, bool animation) {}
  virtual void ShowChipAbove(const Mapchip& chip, bool animation) {}
  /// The marker of the chip's map effect, or none.
  virtual void ShowChipEffect(const Mapchip& chip) {}
  virtual void ShowAllChips(bool visible) {}

  /// The unit is pushed to its new cell.
  virtual void ThrustAway(const BattleUnit& unit, Vec2 pos, float duration) {}
  virtual void ReflectStatusIcon(BattleUnit& unit) {}

 private:
  static IBattleView* s_Now;
};

}  // namespace Tessmoor::Rix::Battle
