#pragma once
// Components that fit a part of a screen to the device.
#include "engine/Math.h"

namespace Engine {
class WebView;
}

namespace Tessmoor::Rix {

namespace SafeAreaBounds {
/// In pixels.
Rect GetSafeAreaRect();
}  // namespace SafeAreaBounds

/// Moves its anchors into the part of the screen that nothing covers.
class SafeAreaBoundsRectTransform : public Component {
 public:
  void OnCreate() override;
};

/// Shrinks its node on the one screen shape whose corners are cut.
class IPhoneXScale : public Component {
 public:
  Prop<Vec3> m_IPhoneXScale{this, "scaled", Vec3{0.94f, 0.94f, 0.94f}};
  void OnCreate() override;
};

/// Enlarges a standing figure in a window that is taller than the layout, so that it doesn't sink to the lower edge.
class GrowsWithHeight : public Component {
 public:
  Prop<float> most{this, "most", 1.2f};
  void OnEnable() override { OnFrame(); }
  void OnFrame() override;
};

namespace WebViewExtension {
/// Free room around a page, in units of the layout.
void SetMarginsVariableDisplaySize(WebView& webViewObject, int top, int side, int bottom);
}  // namespace WebViewExtension

}  // namespace Tessmoor::Rix
