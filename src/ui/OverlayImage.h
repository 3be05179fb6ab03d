#pragma once
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

/// Marks the full-screen image of a screen's dialog layer.
class OverlayImage : public Image {};

}  // namespace Tessmoor::Rix
