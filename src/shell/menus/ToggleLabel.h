#pragma once
#include "engine/ui/Button.h"

namespace Tessmoor::Rix {

/// A switch that is on has its caption "Text" in the common gradient, the other one in dark grey.
inline void PaintToggleLabel(const Toggle& toggle) {
  Text& label = *toggle.Find<Text>("Text");
  label.gradient = toggle.isOn.Get();
  label.SetColor(toggle.isOn ? Color::White() : Color{0x3C / 255.0f, 0x3C / 255.0f, 0x3C / 255.0f, 1});
}

}  // namespace Tessmoor::Rix
