#pragma once
#include <string>
#include <vector>

#include "engine/ui/Visual.h"
#include "engine/view/Layers.h"

namespace Engine {

class Canvas;
class CameraPicture;
class SortedVisual;

/// A straight line into the world.
struct Ray {
  Vec3 from, way;
};

/// Draws the canvases that belong to it. Deeper ones (higher depth) come later, so that they lie on top; of equal ones
/// the later made. Its node's scale acts on the canvases below it.
class Camera : public Component {
 public:
  Prop<float> depth{this, "depth", 0.0f};
  Prop<bool> clear{this, "clear", false};
  Prop<Color> clearColor{this, "clearColor", Color::Black()};
  /// Draws what stands on these render layers, wherever it is. Without them: what belongs to it in the tree.
  Prop<LayerSet> layers{this, "layers"};

  void OnEnable() override;
  void OnDisable() override;
  uint64_t Order() const { return m_Order; }
  /// From the world to clip space.
  virtual Mat4 View() const;
  /// Nearer things hide farther ones.
  virtual bool SeesDepth() const { return false; }
  /// Window pixels (y from below) of a point in the world, and back at this distance in front.
  Vec3 WorldToPixels(Vec3 world) const;
  virtual Vec3 PixelsToWorld(Vec2 pixels, float distance = 0) const;
  /// What lies under a pixel.
  virtual Ray RayAt(Vec2 pixels) const { return {PixelsToWorld(pixels), {0, 0, 1}}; }
  /// Draws into this picture from now on; null is the window.
  void SetTarget(CameraPicture* picture);
  CameraPicture* Target() const;
  /// Those that are on, in drawing order.
  static std::vector<Camera*> All();

 private:
  uint64_t m_Order = 0;
  Prop<Ref<Visual>> m_Target{this, "target"};
};

/// A sheet of UI. One without a canvas above it fills the window. Switched off it hides all below it and takes no taps,
/// while nodes, tasks and layout go on.
class Canvas : public Visual {
 public:
  /// Own place in the drawing order; without it a nested canvas is drawn within the one above.
  Prop<bool> ownSorting{this, "ownSorting", false};
  Prop<std::string> sortingLayer{this, "sortingLayer", ""};
  Prop<int> order{this, "order", 0};
  /// Each canvas has its own switch for taps, also a nested one; `followsTaps` takes over that of the one above.
  Prop<bool> takesTaps{this, "takesTaps", true};
  Prop<bool> followsTaps{this, "followsTaps", false};
  /// Lies in the world with a size of its own, to be seen by the cameras that draw its render layer. Others fill the
  /// window, whatever camera draws them.
  Prop<bool> inSpace{this, "inSpace", false};

  void OnEnable() override;
  void OnDisable() override;
  bool HidesBelow() const override { return true; }
  bool Enter(PaintState&) override;
  bool EnterTouch(TouchState&) override;

  /// The outermost canvas around it lies in the world.
  bool IsInSpace() const { return Outermost().inSpace; }
  const Canvas& Outermost() const;
  /// The nearest one above, unless another is set here or above; else the first that draws its render layer.
  Camera* GetCamera() const;
  void SetCamera(Camera* camera) { m_Camera = camera; }
  bool IsRoot() const;  // no canvas above
  /// The nearest canvas of a node, itself included.
  static Canvas* Of(const Node& node) { return node.GetAbove<Canvas>(); }
  /// "Back", "", "Character", "Front", "UI", from back to front.
  static int LayerRank(const std::string& name);

  /// Gives the sheets without a canvas above them the window's size.
  static void FitAll();
  /// The same for a tree that isn't active yet. True when one has changed.
  static bool FitBelow(Node& root);

  /// The sheets that are drawn one after another, from back to front. What stands for itself between them comes as a
  /// `piece` without a canvas, when that is asked for.
  struct Sheet {
    Camera* camera;
    Canvas* canvas;
    SortedVisual* piece = nullptr;
  };
  static std::vector<Sheet> Sheets(bool withPieces = false);

 private:
  Prop<Ref<Camera>> m_Camera{this, "camera"};
};

/// Draws all cameras.
void PaintAll(Painter& painter);
/// The front-most node that catches a tap at this pixel (y from below), or null.
Node* TouchAt(Vec2 pixels);
/// All of them, front to back.
std::vector<Node*> AllTouchedAt(Vec2 pixels);
/// The smallest rectangle of window pixels that holds the node's own.
Rect PixelsOf(const Node& node);
/// From window pixels to the node's own plane, from its pivot.
Vec2 PixelsToLocal(const Node& node, Vec2 pixels);

}  // namespace Engine
