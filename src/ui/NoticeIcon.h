#pragma once
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

/// A small mark with a count or "！" on it.
class NoticeIcon : public Component {
 public:
  void SetBadgeNum(int num) { Set(num >= 1, std::to_string(num)); }
  void SetBadge(bool on) { Set(on, "！"); }

 private:
  void Set(bool on, const std::string& text) {
    SetActive(on);
    if (on) m_Text->SetText(text);
  }
  Child<Text> m_Text{this, "Text"};
};

}  // namespace Tessmoor::Rix
