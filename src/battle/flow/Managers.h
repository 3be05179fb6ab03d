#pragma once
// Short ways to the managers that nearly every step of the flow speaks to. For the flow's source files only.
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/ui/BattleUIManager.h"
#include "battle/ui/BattleUIStateManager.h"

namespace Tessmoor::Rix::Battle {

using UIState = BattleUIStateManager::State;

inline BattleManager& TheBattle() { return *BattleManager::Instance(); }
inline BattleFieldManager& TheField() { return *BattleFieldManager::Instance(); }
inline BattleUnitManager& TheUnits() { return *BattleUnitManager::Instance(); }
inline BattleAnimationManager& TheAnimations() { return *BattleAnimationManager::Instance(); }
inline BattleUIManager& TheUI() { return *BattleUIManager::Instance(); }

inline BattleUnit& ActingUnit() { return *TheBattle().ActiveUnit(); }
inline Vec2 ActingUnitPos() { return TheField().GetUnitPos(ActingUnit()); }
inline Node* ObjectOf(const BattleUnit& unit) { return TheUnits().GetUnitObject(unit.UniqueTag()); }
inline Figure* FigureOf(const BattleUnit& unit) { return TheAnimations().GetUnitSa(unit.UniqueTag()); }
inline void ChangeUIState(UIState state) { BattleUIStateManager::Instance()->ChangeUIState(state); }

/// Shows the unit's dialog, and ends when that has closed.
inline Task<> LookAtUnit(BattleUnit* unit) {
  TheUI().ShowUnitDetail(*unit);
  co_await While([] { return TheUI().IsShowUnitDetail(); });
}

}  // namespace Tessmoor::Rix::Battle
