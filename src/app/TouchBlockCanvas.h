#pragma once
#include "engine/ui/Canvas.h"

namespace Tessmoor::Rix {

/// Lies behind the interface of a screen that was opened over another, and catches the taps that would reach that one.
class TouchBlockCanvas : public Component {
 public:
  TouchBlockCanvas() = default;
  /// A copy of this one, behind everything that the camera shows.
  void AttachTo(Camera& camera) const;

 private:
  Child<Canvas> m_Canvas{this, ""};
};

}  // namespace Tessmoor::Rix
