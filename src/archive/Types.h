#pragma once

namespace Tessmoor::Rix {

void RegisterArchiveTypes();

}  // namespace Tessmoor::Rix
