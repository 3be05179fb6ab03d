#pragma once
#include "core/player/PlayerUnit.h"
#include "quest/sortie/SupportRecords.h"

namespace Tessmoor::Rix::Data::SupportUnitSort {

// What the list of supporters is ordered by. The names are stored, and tell a slot what to show.
NAMED_ENUM(Type, Power, Hp, Patk, Pdef, Matk, Mdef, Agi, Skill)

std::string GetName(Type type);
/// The number that is shown, or the passive skill's rank. Without a buddy `sub` is null.
int32_t GetValue(Type type, const PlayerUnit& unit, const PlayerUnit* sub);
int32_t GetSkillValue(const PlayerUnit& main, const PlayerUnit* sub);
/// For a stable sort. The stage's own supporters stay first, in their order.
bool IsBefore(Type type, bool isDesc, const Quest::Supporter& a, const Quest::Supporter& b);

}  // namespace Tessmoor::Rix::Data::SupportUnitSort
