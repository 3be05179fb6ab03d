#pragma once
#include "engine/ui/Canvas.h"

namespace Engine {

/// Looks along its node's z axis. Farther things are smaller and are drawn first; canvases `inSpace`, figures and
/// particles stand in its world, other canvases lie flat on the window.
class PerspectiveCamera : public Camera {
 public:
  Prop<float> fieldOfView{this, "fieldOfView", 60.0f};  // degrees from the layout's lower to its upper edge
  /// The eye lies so far behind the node. With a smaller field of view that is a longer lens: less distortion.
  Prop<float> standBack{this, "standBack", 0.0f};
  /// And so far beside it, in the world. For those who place the eye anew in every frame.
  Vec3 shift;
  Mat4 View() const override;
  bool SeesDepth() const override { return true; }
  Vec3 PixelsToWorld(Vec2 pixels, float distance = 0) const override;
  Ray RayAt(Vec2 pixels) const override;

 private:
  Vec3 Eye() const;
};

}  // namespace Engine
