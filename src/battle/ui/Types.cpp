/*
 * Registers the battle screen's classes with Types, each under a text key that begins with
 * "Battle." The keys are plain strings that the compiler can't compare with the classes, so
 * renaming a class leaves its key as it was, and whatever looks a type up by key depends on that.
 */
#include "battle/ui/Types.h"

#include "battle/ui/BattleButtonManager.h"
#include "battle/ui/BattleItemInfoUI.h"
#include "battle/ui/BattleUIManager.h"
#include "battle/ui/BattleUIStateManager.h"
#include "battle/ui/CommandBtn.h"
#include "battle/ui/LoseTransitionModal.h"
#include "battle/ui/MenuModal.h"
#include "battle/ui/SecretGauge.h"
#include "battle/ui/TacticsUnitInfo.h"
#include "battle/ui/TargetMarker.h"
#include "battle/ui/UnitInfoBand.h"

namespace Tessmoor::Rix::Battle {

void RegisterControlTypes() {
  Types::Add<BattleUIManager>("Battle.BattleUIManager");
  Types::Add<BattleUIStateManager>("Battle.BattleUIStateManager");
  Types::Add<BattleButtonManager>("Battle.BattleButtonManager");
  // No header here bears this class's name, nor those of DecideWindow, BattleCommandUI and some
  // others, so they come in through the includes above.
  Types::Add<BattleCommonUI>("Battle.BattleCommonUI");
  Types::Add<BattleItemInfoUI>("Battle.BattleItemInfoUI");
  Types::Add<SecretGauge>("Battle.SecretGauge");
  Types::Add<DecideWindow>("Battle.DecideWindow");
  Types::Add<BattleCommandUI>("Battle.BattleCommandUI");
  Types::Add<CommandBtn>("Battle.CommandBtn");
  Types::Add<TargetSelectWindow>("Battle.TargetSelectWindow");
  Types::Add<TargetSelectWindow::UnitStatus>("Battle.TargetSelectWindow.UnitStatus");
  Types::Add<TargetMarker>("Battle.TargetMarker");
  Types::Add<UnitInfoBand>("Battle.UnitInfoBand");
  Types::Add<TacticsUnitInfo>("Battle.TacticsUnitInfo");
  Types::Add<MenuModalFlow>("Battle.MenuModalFlow");
  Types::Add<MenuModal>("Battle.MenuModal");
  Types::Add<MenuConfirmModal>("Battle.MenuConfirmModal");
  Types::Add<LoseTransitionModal>("Battle.LoseTransitionModal");
}

}  // namespace Tessmoor::Rix::Battle
