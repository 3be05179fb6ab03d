#pragma once

namespace Tessmoor::Rix {

void RegisterNewsTypes();

}  // namespace Tessmoor::Rix
