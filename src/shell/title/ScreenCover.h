#pragma once
#include "engine/Component.h"
#include "engine/ui/Screen.h"

namespace Tessmoor::Rix {

/// Lets a picture of 960 x 540 fill a window of any shape without being distorted.
class ScreenCover : public Component {
 public:
  void OnEnable() override { Fit(); }
  void OnFrame() override { Fit(); }

 private:
  void Fit() { GetNode().SetScale(Screen::Cover()); }
};

}  // namespace Tessmoor::Rix
