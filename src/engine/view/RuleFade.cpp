/*
 * `Run` stores the cover and its direction and tweens `m_Amount` evenly from 0 to 1; `Paint` makes
 * that amount a threshold along the rule or, without one, an alpha.
 */
#include "engine/view/RuleFade.h"

namespace Engine {

Tween RuleFade::Run(Color cover, double seconds, const Sprite& rule, bool goesOut) {
  // An older tween would go on writing `m_Amount` against the new one.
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
  // Nothing shows before a cover comes in or after it has gone out. Going out at 0 still paints it
  // whole, with an alpha factor of 1 - 0.
  if (m_Amount >= 1 ? m_GoesOut : m_Amount <= 0 && !m_GoesOut) return;
  Color shown = Shown(state);
  const bool ruled = m_Rule && m_Amount > 0 && m_Amount < 1;
  if (!ruled) shown.a *= m_GoesOut ? 1 - m_Amount : m_Amount;
  if (ruled) state.painter.SetLook({Look::Rule, m_Amount, {m_GoesOut ? 1.0f : 0.0f, 0}});
  PaintQuad(state, ruled ? m_Rule.texture : Texture::White(), state.Area(), ruled ? m_Rule.UvMin() : Vec2(),
            ruled ? m_Rule.UvMax() : Vec2(), Pack32(shown));
  if (ruled) state.painter.SetLook({});
}

}  // namespace Engine
