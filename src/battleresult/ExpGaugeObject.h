#pragma once
#include "ui/PointGaugeObject.h"

namespace Tessmoor::Rix {

/// The experience gauge of a battle's result. It is set up with the two percentages and the number of level-ups, or
/// with `SetParam`, which also lets two texts count along.
class ExpGaugeObject : public PointGaugeObject {};

}  // namespace Tessmoor::Rix
