#pragma once
#include "core/definitions/RixDef.h"

namespace Tessmoor::Rix::Battle::BattleParam {

inline constexpr int32_t UNIT_MAX = 5;      // of a party
inline constexpr int32_t kWaitBase = 1000;  // a unit's wait is this, less its agility
/// The voices that the battle's flow plays.
inline constexpr std::array kVoiceList = {RixDef::Voice::VoiceList::ActStart1, RixDef::Voice::VoiceList::Defeat1};

}  // namespace Tessmoor::Rix::Battle::BattleParam
