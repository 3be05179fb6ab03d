#pragma once
#include "core/definitions/RixDef.h"
#include "core/records/PlayerRecords.h"
#include "engine/Task.h"

namespace Tessmoor::Rix {

/// Tells the server how far the first run has come. A run that was broken off goes on behind the step recorded last.
struct FirstFlowStep : Data::FirstFlowStep {
  /// Ends when the request has ended, whatever came of it.
  static Task<> ReflectStep(RixDef::FirstFlow::Step step);
};

}  // namespace Tessmoor::Rix
