/*
 * Decides which quest kinds take tickets and which name a supporter goes by, and instantiates
 * Describes for the supporter lists' request and responses.
 */
#include "base/Record.h"

#include "core/definitions/RixDef.h"
#include "core/player/PlayerUnit.h"
#include "quest/sortie/SupportRecords.h"

namespace Tessmoor::Rix {

template struct Describes<Quest::NpcListRequest, Quest::NpcListResponse, Quest::SupporterListResponse>;

bool Quest::TakesTickets(int32_t questKind) {
  using namespace RixDef::Quest;
  return questKind != kKindChara && questKind != kKindInfinite && questKind != kKindWar;
}

// An NPC needs its mainUnit set, as it is dereferenced here.
const std::string& Quest::Supporter::GetName() const { return isNpc ? mainUnit->name : name; }

}  // namespace Tessmoor::Rix
