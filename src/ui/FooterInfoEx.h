#pragma once
#include "engine/Tween.h"
#include "engine/platform/Device.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

/// A bar for news at the screen's lower edge. Nothing shows in it yet.
class FooterInfoEx : public Component {
 public:
  void OnCreate() override { text = GetNode().GetBelow<Text>(); }
  static void SetFooterText(const std::string& footerText) {}
  static void SetActive(bool isActive, float duration) {}
  static void ActiveAnimationEnd(bool isActive) {}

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
