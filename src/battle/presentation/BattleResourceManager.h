#pragma once
#include "base/SingletonComponent.h"
#include "core/records/UnitRecords.h"

namespace Tessmoor::Rix::Battle {

/// The presentations of skills and the battle's own effects and sounds. There are none yet.
class BattleResourceManager : public SingletonComponent<BattleResourceManager> {
 public:
  Task<> PreloadDirection(int64_t mCharaId) { return {}; }
  Task<> PreloadEnemyCommandDirection(RixDef::Skill::Kind kind, Data::ActiveSkill skill) { return {}; }
  Task<> PreloadCoopDirection(int32_t directId) { return {}; }
  Task<> PreloadTutorialDirection() { return {}; }
  void ClearTutorialDirection() {}
  Task<> PreloadBattleEffects() { return {}; }
  Task<> PreloadBattleSe() { return {}; }
};

}  // namespace Tessmoor::Rix::Battle
