#pragma once

namespace Tessmoor::Rix {

void RegisterBattleResultTypes();

}  // namespace Tessmoor::Rix
