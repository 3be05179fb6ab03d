#pragma once
#include "engine/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/view/FittedTarget.h"

namespace Engine {

/// Changes what the camera on its own node draws, and nothing else on the screen. Several act one after another. It is
/// off until code switches it on (`SetEnabled`), unless its file says otherwise.
class ImageEffect : public Component {
 public:
  Prop<bool> startsOn{this, "startsOn", false};
  void OnCreate() override {
    if (!startsOn) SetEnabled(false);
  }
  /// False: at present it would change nothing.
  virtual bool IsNeeded() const { return true; }
  /// Draws the changed picture into this target; null is the window.
  virtual void Draw(Painter& painter, const std::shared_ptr<Texture>& picture, RenderTarget* into) = 0;

 protected:
  /// The picture over the whole present target.
  static void DrawWhole(Painter& painter, const std::shared_ptr<Texture>& picture);
  friend class EffectChain;
};

/// A share of the last picture stays in the new one. Switched off it forgets that picture.
class MotionBlur : public ImageEffect {
 public:
  Prop<float> amount{this, "amount", 0.88f};
  void OnDisable() override { m_Last.Forget(); }
  void Draw(Painter& painter, const std::shared_ptr<Texture>& picture, RenderTarget* into) override;

 private:
  FittedTarget m_Last;
};

class Greyscale : public ImageEffect {
 public:
  Prop<float> amount{this, "amount", 1.0f};
  bool IsNeeded() const override { return amount > 0; }
  void Draw(Painter& painter, const std::shared_ptr<Texture>& picture, RenderTarget* into) override;
};

class SepiaTone : public ImageEffect {
 public:
  Prop<float> amount{this, "amount", 1.0f};
  bool IsNeeded() const override { return amount > 0; }
  void Draw(Painter& painter, const std::shared_ptr<Texture>& picture, RenderTarget* into) override;
};

/// Out of focus, by a size of 0 to 1.
class Blur : public ImageEffect {
 public:
  Prop<float> size{this, "blurSize", 0.0f};
  float Size() const { return size; }
  void SetSize(float value) { size = value; }
  bool IsNeeded() const override { return size > 0; }
  void Draw(Painter& painter, const std::shared_ptr<Texture>& picture, RenderTarget* into) override;

 private:
  FittedTarget m_Across, m_Up;
};
inline Tween BlurTo(Blur& blur, float size, double seconds) {
  return Animate(blur, &Blur::Size, &Blur::SetSize, size, seconds);
}

/// The effects of one camera in one frame: catches what it draws and puts the result where it belongs.
class EffectChain {
 public:
  EffectChain(Painter& painter, const Camera& camera, RenderTarget* into);
  void Finish();

 private:
  Painter& m_Painter;
  RenderTarget* m_Into;
  std::vector<ImageEffect*> m_Effects;
};

}  // namespace Engine
