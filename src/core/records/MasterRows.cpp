/*
 * Reports whether a stage's quest kind is neither the infinite nor the war one.
 */
#include "core/records/MasterRows.h"

#include "core/definitions/RixDef.h"

namespace Tessmoor::Rix::Data {

bool M_quest_stage::IsSelectSupporter() const {
  return quest_kind != RixDef::Quest::kKindInfinite && quest_kind != RixDef::Quest::kKindWar;
}

}  // namespace Tessmoor::Rix::Data
