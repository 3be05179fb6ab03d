#pragma once
#include "engine/Tween.h"
#include "engine/platform/Device.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

/// A bar at the screen's lower edge, with the text that its scene gives it.
class FooterInfoEx : public Component {
 public:
  void OnCreate() override { text = GetNode().GetBelow<Text>(); }

 private:
  inline static Ref<Text> text;
};

/// The device's clipboard.
class EditorBoard {
 public:
  void SetText(const std::string& str) { Device::SetClipboard(str); }
  std::string GetText() { return Device::GetClipboard(); }
};

}  // namespace Tessmoor::Rix
