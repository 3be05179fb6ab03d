#include "engine/view/RuleFade.h"

namespace Engine {

Tween RuleFade::Run(Color cover, double seconds, const Sprite& rule, bool goesOut) {
  m_Running.Kill();
  color = cover;
  m_Rule = rule;
  m_GoesOut = goesOut;
  m_Amount = 0;
  m_Running =
      Animate(
          *this, [](RuleFade& f) { return f.m_Amount; }, [](RuleFade& f, float v) { f.m_Amount = v; }, 1.0f, seconds)
          .SetEase(Ease::Linear);
  return m_Running;
}

void RuleFade::Paint(const PaintState& state) {
  if (m_Amount >= 1 ? m_GoesOut : m_Amount <= 0 && !m_GoesOut) return;
  Color shown = Shown(state);
  const bool ruled = m_Rule && m_Amount > 0 && m_Amount < 1;
  if (!ruled) shown.a *= m_GoesOut ? 1 - m_Amount : m_Amount;
  const Rect area = state.Area();
  const Vec2 low = ruled ? m_Rule.UvMin() : Vec2(), high = ruled ? m_Rule.UvMax() : Vec2();
  const uint32_t packed = Pack32(shown);
  if (ruled) state.painter.SetLook({Look::Rule, m_Amount, {m_GoesOut ? 1.0f : 0.0f, 0}});
  auto v = state.painter.Quads(ruled ? m_Rule.texture : Texture::White(), 1);
  v[0] = {state.place.Point(Vec3(area.Min())), low, packed, 0};
  v[1] = {state.place.Point({area.x, area.y + area.height}), {low.x, high.y}, packed, 0};
  v[2] = {state.place.Point(Vec3(area.Max())), high, packed, 0};
  v[3] = {state.place.Point({area.x + area.width, area.y}), {high.x, low.y}, packed, 0};
  if (ruled) state.painter.SetLook({});
}

}  // namespace Engine
