#pragma once

namespace Tessmoor::Rix {

void RegisterQuestTypes();

}  // namespace Tessmoor::Rix
