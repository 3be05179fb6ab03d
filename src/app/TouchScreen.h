#pragma once
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::Common {

/// A blinking prompt to tap the screen.
class TouchScreen : public Component {
 public:
  void OnCreate() override;
  /// It goes on blinking while it is hidden.
  void SetDisp(bool enabled) { m_Image->SetEnabled(enabled); }

 private:
  Child<Image> m_Image{this, ""};
};

}  // namespace Tessmoor::Rix::Common
