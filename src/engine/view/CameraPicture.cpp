/*
 * `Open` fits the target to the window for the cameras, while `Paint` just reads it with `Get` and
 * draws nothing until a target exists in the present context.
 */
#include "engine/view/CameraPicture.h"

#include "engine/ui/Screen.h"

namespace Engine {

RenderTarget* CameraPicture::Open() { return m_Target.Fit(Screen::Pixels()); }

void CameraPicture::Paint(const PaintState& state) {
  const Color shown = Shown(state);
  const RenderTarget* target = m_Target.Get();
  if (!target || shown.a <= 0) return;
  PaintQuad(state, target->Picture(), state.Area(), {0, 1}, {1, 0}, Pack32(shown));
}

}  // namespace Engine
