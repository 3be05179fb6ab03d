// The fields of all records in this folder.
#include "base/Record.h"

#include "battle/model/BattleInitData.h"
#include "battle/model/EntityData.h"

namespace Tessmoor::Rix {

template struct Describes<Battle::EntityData, Battle::BattleInitData, Battle::BattleUnit,
                          Battle::RequestGetBattleInitData>;

}  // namespace Tessmoor::Rix
