#pragma once
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

/// Lets the home picture in the image beside it breathe and blink.
class LivingPicture : public Visual {
 public:
  LivingPicture();
  /// Closed eyes for a moment every few seconds, sometimes twice. `who` gives everybody another rhythm.
  static bool AreEyesClosed(double time, int64_t who);

  bool Enter(PaintState& state) override;
  void Leave(const PaintState& state) override;

 private:
  Child<Image> m_Image{this, ""};
};

}  // namespace Tessmoor::Rix
