/*
 * Draws a camera's picture through the image effects on its node. The `EffectChain` constructor
 * collects the effects and points the painter at the first layer; the camera then draws, and
 * `Finish` passes the picture from effect to effect, the last of which draws into the real target.
 * Both layers are shared by all chains, so one chain has to be finished before the next is made.
 * Without effects the painter's target is left alone and `Finish` does nothing.
 */
#include "engine/view/ImageEffect.h"

namespace Engine {

void ImageEffect::DrawWhole(Painter& painter, const std::shared_ptr<Texture>& picture) {
  painter.SetView({});
  painter.Quad(picture, {Vec3(-1, -1), Vec3(-1, 1), Vec3(1, 1), Vec3(1, -1)}, {0, 1}, {1, 0}, Pack32(Color::White()));
}

void MotionBlur::Draw(Painter& painter, const std::shared_ptr<Texture>& picture, RenderTarget* into) {
  // Asked before `Fit`, which may put a new target in place and so hide that there is no last
  // picture to blend with.
  const bool isFirst =
      !m_Last.Get() || m_Last.Get()->Width() != picture->Width() || m_Last.Get()->Height() != picture->Height();
  RenderTarget* last = m_Last.Fit({static_cast<float>(picture->Width()), static_cast<float>(picture->Height())});
  painter.SetTarget(last);
  // At an amount of 0.88 the new picture goes over the kept one with a weight of 0.12. The target
  // isn't cleared, since its old content is the trail.
  painter.SetLook({Look::Blend, isFirst ? 1 : 1 - Clamp01(amount)});
  DrawWhole(painter, picture);
  painter.SetLook({});
  painter.SetTarget(into);
  DrawWhole(painter, last->Picture());
}

void Greyscale::Draw(Painter& painter, const std::shared_ptr<Texture>& picture, RenderTarget* into) {
  painter.SetTarget(into);
  painter.SetLook({Look::Grey, Clamp01(amount)});
  DrawWhole(painter, picture);
  painter.SetLook({});
}

void SepiaTone::Draw(Painter& painter, const std::shared_ptr<Texture>& picture, RenderTarget* into) {
  painter.SetTarget(into);
  painter.SetLook({Look::Sepia, Clamp01(amount)});
  DrawWhole(painter, picture);
  painter.SetLook({});
}

void Blur::Draw(Painter& painter, const std::shared_ptr<Texture>& picture, RenderTarget* into) {
  const Vec2 pixels{static_cast<float>(picture->Width()), static_cast<float>(picture->Height())};
  // Half the size does for what is out of focus. The reach is the same share of every window.
  const Vec2 half{std::ceil(pixels.x / 2), std::ceil(pixels.y / 2)};
  const float reach = Clamp01(size) * 0.0045f;
  // Keeps the reach equal in pixels both ways: at size 1 in 1920 x 1080, 0.0045 of the height and
  // about 0.00253 of the width are both 4.86 pixels.
  const Vec2 step{reach * pixels.y / pixels.x, reach};
  RenderTarget *across = m_Across.Fit(half), *up = m_Up.Fit(half);
  std::shared_ptr<Texture> from = picture;
  // Each pass reads what the one before has filled, so no target is read while it is written. The
  // second round, at half the step, ends with the upward pass into `into`.
  for (const auto& [target, way] :
       {std::pair(across, Vec2{step.x, 0}), std::pair(up, Vec2{0, step.y}), std::pair(across, Vec2{step.x / 2, 0})}) {
    painter.SetTarget(target);
    painter.Clear({0, 0, 0, 0});
    painter.SetLook({Look::Blur, 1, way});
    DrawWhole(painter, from);
    from = target->Picture();
  }
  painter.SetTarget(into);
  painter.SetLook({Look::Blur, 1, {0, step.y / 2}});
  DrawWhole(painter, from);
  painter.SetLook({});
}

namespace {
// What a camera draws before its effects; each effect reads one and fills the other.
FittedTarget s_Layers[2];
}  // namespace

EffectChain::EffectChain(Painter& painter, const Camera& camera, RenderTarget* into)
    : m_Painter(painter), m_Into(into) {
  if (!Gpu::Context()) return;
  for (Component* component : camera.GetNode().Components()) {
    if (!component->IsOn()) continue;
    ImageEffect* effect = dynamic_cast<ImageEffect*>(component);
    if (effect && effect->IsNeeded()) m_Effects.push_back(effect);
  }
  if (m_Effects.empty()) return;
  painter.SetTarget(s_Layers[0].Fit(painter.Pixels()));
  painter.Clear({0, 0, 0, 0});
}

void EffectChain::Finish() {
  // With three effects the picture goes from layer 0 to 1, back to 0 and then into `m_Into`, which
  // isn't cleared here.
  for (size_t i = 0; i < m_Effects.size(); ++i) {
    RenderTarget* drawn = s_Layers[i % 2].Get();
    RenderTarget* next = m_Into;
    if (i + 1 < m_Effects.size()) {
      next = s_Layers[(i + 1) % 2].Fit(m_Painter.Pixels());
      m_Painter.SetTarget(next);
      m_Painter.Clear({0, 0, 0, 0});
    }
    m_Effects[i]->Draw(m_Painter, drawn->Picture(), next);
  }
}

}  // namespace Engine
