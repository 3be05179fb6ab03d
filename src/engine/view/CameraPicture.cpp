#include "engine/view/CameraPicture.h"

#include "engine/ui/Screen.h"

namespace Engine {

RenderTarget* CameraPicture::Open() { return m_Target.Fit(Screen::Pixels()); }

void CameraPicture::Paint(const PaintState& state) {
  const Color shown = Shown(state);
  const RenderTarget* target = m_Target.Get();
  if (!target || shown.a <= 0) return;
  const Rect area = state.Area();
  const uint32_t color = Pack32(shown);
  auto v = state.painter.Quads(target->Picture(), 1);
  v[0] = {state.place.Point(Vec3(area.Min())), {0, 1}, color, 0};
  v[1] = {state.place.Point({area.x, area.y + area.height}), {0, 0}, color, 0};
  v[2] = {state.place.Point(Vec3(area.Max())), {1, 0}, color, 0};
  v[3] = {state.place.Point({area.x + area.width, area.y}), {1, 1}, color, 0};
}

}  // namespace Engine
