#pragma once
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

namespace Tessmoor::Rix::Common::UI {

/// A count on a pill that grows with it.
class NoticeBadge : public Component {
 public:
  /// Its room stays.
  void SetEnable(bool enable) { m_CanvasGroup->alpha = enable ? 1.0f : 0.0f; }
  void SetText(const std::string& text) {
    m_Text->SetText(text);
    Layout::Now(GetNode());
  }
  void SetText(int number) { SetText(std::to_string(number)); }

 private:
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<LayoutGroup> m_LayoutGroup{this, ""};
  Child<Image> m_Image{this, ""};
  Child<Text> m_Text{this, "NoticeBadgeText"};
};

}  // namespace Tessmoor::Rix::Common::UI
