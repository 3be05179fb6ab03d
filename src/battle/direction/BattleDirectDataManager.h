#pragma once
#include "base/SingletonComponent.h"
#include "core/definitions/RixDefSkill.h"

namespace Tessmoor::Rix::Battle::Direction {

/// Loads what the next skill shows. There is nothing yet.
class BattleDirectDataManager : public SingletonComponent<BattleDirectDataManager> {
 public:
  Task<> LoadDirectionData(int64_t mCharaId, RixDef::Skill::Kind kind) { return {}; }
  Task<> LoadCoopDirectionData(int32_t directId) { return {}; }
  Task<> LoadEnemyCommandDirectionData(int32_t directId) { return {}; }
};

}  // namespace Tessmoor::Rix::Battle::Direction
