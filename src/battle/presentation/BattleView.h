#pragma once
#include "battle/model/IBattleView.h"
#include "engine/ui/Input.h"

namespace Engine {
class Grid;
}
namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::Battle {

class MapchipDisp;

/// Shows what the battle's model asks for, as long as it lives. It sits on the field's canvas, where it takes the drags
/// that begin on chips: a slide of the view is no tap on a cell.
class BattleView : public Component, public IBattleView, public IDraggable {
 public:
  BattleView();
  ~BattleView() override;
  void OnCreate() override { Set(this); }
  void OnDestroy() override;
  void OnFrame() override;

  void PreloadChara(int64_t mCharaId) override;
  void BuildMap(Vec2 mapSize) override;
  Vec2 MapRectSize() override { return m_MapRectSize; }
  Vec3 ChipPos(const Mapchip& chip, bool isLocal) override;
  void ShowChipBase(const Mapchip& chip, bool animation) override;
  void ShowChipAbove(const Mapchip& chip, bool animation) override;
  void ShowChipEffect(const Mapchip& chip) override;
  void ShowAllChips(bool visible) override;
  void ThrustAway(const BattleUnit& unit, Vec2 pos, float duration) override;
  void ReflectStatusIcon(BattleUnit& unit) override;

 private:
  MapchipDisp& Disp(const Mapchip& chip) const;
  struct Tap {
    Vec2 cell;  // under the finger; may be none of the grid
    bool isLong = false;
  };
  void Select(Tap tap) const;

  Child<ButtonExtension> m_Rim{this, "chipRim"};  // behind the figures that rise over the map's edges
  Child<Grid> m_Mapchips{this, "Mapchips"};
  Child<MapchipDisp> m_MapchipBase{this, "Mapchips/MapchipBase"};
  Child<Node> m_AboveImages{this, "AboveImage"};  // a child for each overlay picture, by its number
  std::vector<Ref<MapchipDisp>> m_Chips;          // row by row
  Vec2 m_MapRectSize;
  std::optional<Tap> m_Tap;  // buttons hear of it before the finger's place is known
};

}  // namespace Tessmoor::Rix::Battle
