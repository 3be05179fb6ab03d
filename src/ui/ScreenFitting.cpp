/*
 * Adapts nodes and a web page to the screen's size by clamping anchors, setting a scale or
 * converting margins. Anchors and the iPhone scale are set once on creation, while GrowsWithHeight
 * recalculates each frame.
 */
#include "ui/ScreenFitting.h"

#include "engine/page/WebView.h"
#include "engine/platform/Device.h"
#include "engine/ui/Screen.h"

namespace Tessmoor::Rix {

Rect SafeAreaBounds::GetSafeAreaRect() { return Device::SafeArea(); }

void SafeAreaBoundsRectTransform::OnCreate() {
  const Rect safe = SafeAreaBounds::GetSafeAreaRect();
  const Vec2 screen = Screen::Pixels();
  // Anchors are fractions of the screen, so the safe edges are divided by its pixels: 100 of 2000
  // gives 0.05.
  auto inside = [&](Vec2 anchor) {
    return Vec2{std::clamp(anchor.x, safe.x / screen.x, (safe.x + safe.width) / screen.x),
                std::clamp(anchor.y, safe.y / screen.y, (safe.y + safe.height) / screen.y)};
  };
  const Place& place = GetNode().GetPlace();
  GetNode().SetAnchors(inside(place.anchorMin), inside(place.anchorMax));
}

void IPhoneXScale::OnCreate() {
  const Vec2 screen = Screen::Pixels();
  if (screen.x == 2436 && screen.y == 1125) GetNode().SetScale(m_IPhoneXScale.Get());
}

// With the default limit a height ratio of 1.1 scales to 1.1, but 1.3 stops at 1.2.
void GrowsWithHeight::OnFrame() { GetNode().SetScale(std::min(Screen::Units().y / Screen::kHeight, most.Get())); }

void WebViewExtension::SetMarginsVariableDisplaySize(WebView& webViewObject, int top, int side, int bottom) {
  const Vec2 screen = Screen::Pixels();
  const int across = int(float(side) * screen.x / Screen::kWidth);
  webViewObject.SetMargins(across, int(float(top) * screen.y / Screen::kHeight), across,
                           int(float(bottom) * screen.y / Screen::kHeight));
}

}  // namespace Tessmoor::Rix
