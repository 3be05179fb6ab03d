#pragma once

namespace Engine {

/// What moves by itself in every frame: after the tweens, before the tasks, so that what ends in a frame has ended when
/// that frame's tasks look at it.
class Moving {
 public:
  enum Kind { Animators, Figures, Particles };  // in this order
  virtual ~Moving() = default;
  /// Game time since the last frame. The frame in which it was switched on counts as 0.
  virtual void Move(double seconds) = 0;
  /// Before the layout of each frame: what has begun since `Move` is shown from its first picture on.
  virtual void Settle() {}

 protected:
  /// Between the enable and the disable hook.
  void StartMoving(Kind kind);
  void StopMoving();
};

}  // namespace Engine
