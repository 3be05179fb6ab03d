#pragma once
#include "engine/Component.h"
#include "engine/draw/Painter.h"

namespace Engine {

class Canvas;

/// What goes down the tree while a canvas is drawn.
struct PaintState {
  Painter& painter;
  Mat4 place;  // the node's pivot, in the view's space
  Vec2 size;   // of the node's rectangle
  Vec2 pivot;
  float alpha = 1;
  bool interactable = true;
  const Canvas* sheet = nullptr;  // the one being drawn
  Rect Area() const { return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}; }
};

/// What goes down the tree while the front-most thing under a finger is looked for.
struct TouchState {
  Vec2 point;  // in the node's own space, from its pivot
  Vec2 size;
  Vec2 pivot;
  bool takesTaps = true;
  bool inSpace = false;           // the finger's line into the world counts, and meets each node's plane somewhere else
  Vec3 from, way;                 // that line in the node's own space
  const Canvas* sheet = nullptr;  // the one being searched
  Rect Area() const { return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}; }
};

class MeshEffect;

/// A component that draws something or changes how everything below it is drawn and tapped.
class Visual : public Component {
 public:
  /// Switched off it hides all below it, too.
  virtual bool HidesBelow() const { return false; }
  /// Before the node and all below it are drawn. False leaves them out.
  virtual bool Enter(PaintState&) { return true; }
  virtual void Paint(const PaintState&) {}
  /// After all below it.
  virtual void Leave(const PaintState&) {}
  /// The same for taps: false when nothing here and below can be tapped at this point.
  virtual bool EnterTouch(TouchState&) { return true; }
  /// Catches a tap at the state's point.
  virtual bool Catches(const TouchState&) const { return false; }
  virtual MeshEffect* AsMeshEffect() { return nullptr; }
};

/// Changes the corners of what the graphics of its node have just drawn: gradients, corner colours.
class MeshEffect : public Visual {
 public:
  MeshEffect* AsMeshEffect() override { return this; }
  virtual void Change(std::span<Vertex> corners, const PaintState& state) = 0;
};

}  // namespace Engine
