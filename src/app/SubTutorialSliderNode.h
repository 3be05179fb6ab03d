#pragma once
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

/// The one picture that the pager of the help slides shows at a time.
class SubTutorialSliderNode : public Component {
 public:
  void SetSprite(const Sprite& sprite) { m_Image->SetSprite(sprite); }

 private:
  Child<Image> m_Image{this, ""};
};

}  // namespace Tessmoor::Rix
