#pragma once

namespace Tessmoor::Rix {

void RegisterFollowTypes();

}  // namespace Tessmoor::Rix
