#pragma once

namespace Tessmoor::Rix {

void RegisterAssetTypes();

}  // namespace Tessmoor::Rix
