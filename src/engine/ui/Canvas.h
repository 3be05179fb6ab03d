#pragma once
#include <string>
#include <vector>

#include "engine/ui/Visual.h"

namespace Engine {

/// Draws the canvases that belong to it. Deeper ones (higher depth) come later, so that they lie on top; of equal ones
/// the later made. Its node's scale acts on the canvases below it.
class Camera : public Component {
 public:
  Prop<float> depth{this, "depth", 0.0f};
  Prop<bool> clear{this, "clear", false};
  Prop<Color> clearColor{this, "clearColor", Color::Black()};

  void OnEnable() override;
  void OnDisable() override;
  uint64_t Order() const { return m_Order; }
  /// From the world to clip space.
  virtual Mat4 View() const;
  /// Window pixels (y from below) of a point in the world, and back at this distance in front.
  Vec3 WorldToPixels(Vec3 world) const;
  Vec3 PixelsToWorld(Vec2 pixels, float distance = 0) const;
  /// Those that are on, in drawing order.
  static std::vector<Camera*> All();

 private:
  uint64_t m_Order = 0;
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

  void OnEnable() override;
  void OnDisable() override;
  bool HidesBelow() const override { return true; }
  bool Enter(PaintState&) override;
  bool EnterTouch(TouchState&) override;

  /// The nearest one above, unless code has set another.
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

  /// The sheets that are drawn one after another, from back to front.
  struct Sheet {
    Camera* camera;
    Canvas* canvas;
  };
  static std::vector<Sheet> Sheets();

 private:
  Prop<Ref<Camera>> m_Camera{this, "camera"};
};

/// Draws all cameras.
void PaintAll(Painter& painter);
/// The front-most node that catches a tap at this pixel (y from below), or null.
Node* TouchAt(Vec2 pixels);
/// All of them, front to back.
std::vector<Node*> AllTouchedAt(Vec2 pixels);
/// A node's rectangle in window pixels; its place must not be turned out of the screen's plane.
Rect PixelsOf(const Node& node);
/// From window pixels to the node's own space, from its pivot.
Vec2 PixelsToLocal(const Node& node, Vec2 pixels);

}  // namespace Engine
