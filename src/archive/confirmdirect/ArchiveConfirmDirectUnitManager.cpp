/*
 * Links the units of a preview to the direction's player. The Add methods find a unit's node and
 * figure by its tag and register them as acting or as target, so the unit must already be on the
 * field. Reset undoes this after the play.
 */
#include "archive/confirmdirect/ArchiveConfirmDirectUnitManager.h"

#include "battle/direction/BattleDirectManager.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/presentation/FieldUnit.h"
#include "engine/figure/Figure.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Archive::ConfirmDirect {

static auto& Director() { return *Battle::Direction::BattleDirectManager::Instance(); }
static auto& Figures() { return *Battle::BattleAnimationManager::Instance(); }
static auto& Units() { return *Battle::BattleUnitManager::Instance(); }

void ArchiveConfirmDirectUnitManager::AddActive(const Battle::BattleUnit& battleUnit) {
  const std::string& tag = battleUnit.UniqueTag();
  Director().AddActiveDirectUnit(battleUnit.mCharaId, tag, Units().GetUnitObject(tag), Figures().GetUnitSa(tag), false,
                                 0, false, 0, false);
}

// The partner has no tag of its own: it goes in under the main unit's tag, but with its own
// character id and figure.
void ArchiveConfirmDirectUnitManager::AddSubActive(const Battle::BattleUnit& battleUnit, int64_t subMCharaId) {
  // Dereferenced at once, so the partner's figure must have been made before.
  Figure& figure = *Figures().GetSubUnitSa(battleUnit.UniqueTag());
  Director().AddActiveDirectUnit(subMCharaId, battleUnit.UniqueTag(), &figure.GetNode(), &figure, false, 0, false, 0,
                                 false);
}

void ArchiveConfirmDirectUnitManager::AddTarget(const Battle::BattleUnit& battleUnit) {
  const std::string& tag = battleUnit.UniqueTag();
  Director().AddTargetDirectUnit(battleUnit.mCharaId, tag, Units().GetUnitObject(tag), Figures().GetUnitSa(tag), false,
                                 0, false, 0);
}

// The registers are emptied first and the nodes destroyed last, so no list is left pointing to
// nodes that are gone.
void ArchiveConfirmDirectUnitManager::Reset() {
  Figures().ClearUnitSa();
  Units().ClearUnitList();
  Battle::BattleEntityManager::Instance()->ClearAll();
  Director().ClearUnitAll();
  SceneNodeExtensions::DestroyChildren(Battle::FieldUnit::fieldUnitParent());
}

}  // namespace Tessmoor::Rix::Archive::ConfirmDirect
