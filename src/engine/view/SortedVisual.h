#pragma once
#include <string>
#include <vector>

#include "engine/ui/Visual.h"

namespace Engine {

/// What can stand in the world by itself: particles and figures. On a flat canvas it is drawn there, in the order of
/// the tree. With a sorting of its own, in space or outside of canvases it has its own place in the drawing order:
/// after the cameras come sorting layer, number, and in perspective the distance.
class SortedVisual : public Visual {
 public:
  Prop<bool> ownSorting{this, "ownSorting", false};
  Prop<std::string> sortingLayer{this, "sortingLayer", ""};  // see Canvas::LayerRank
  Prop<int> order{this, "order", 0};
  void SetSorting(const std::string& layer, int number) {
    ownSorting = true;
    sortingLayer = layer;
    order = number;
  }

  void OnEnable() override;
  void OnDisable() override;
  /// Not drawn as part of a canvas.
  bool IsAlone() const;
  void Paint(const PaintState& state) final {
    if (!IsAlone()) Draw(state);
  }
  virtual void Draw(const PaintState& state) = 0;
  /// Those that are on.
  static const std::vector<SortedVisual*>& All();
};

}  // namespace Engine
