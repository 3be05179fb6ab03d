#pragma once
#include "engine/view/ImageEffect.h"

namespace Tessmoor::Rix::Home {

/// Puts what its camera draws out of focus.
class HomeBgEffectObject : public Component {
 public:
  HomeBgEffectObject();
  void Init() { Disable(); }
  void Disable();
  /// Ends when the blur begins to grow.
  Task<> Enable();

 private:
  Child<Blur> m_Blur{this, ""};
  Tween m_Growth;
};

}  // namespace Tessmoor::Rix::Home
