/*
 * Shows the whole field and lets the player look at units until the return button is pressed. The
 * view zooms out, paints the acting unit's range and then idles, polling taps once a frame: a tap
 * on a unit leads to its range, a long tap to its detail, and both come back to idling. The
 * position in the work is the only thing handed from one routine to the next. After zooming in,
 * control returns to the state that was active before.
 */
#include "battle/flow/TacticsSituation.h"

#include "battle/flow/Managers.h"
#include "battle/presentation/MapEffect.h"
#include "battle/ui/BattleButtonManager.h"

namespace Tessmoor::Rix::Battle {
namespace {
const BattleButtonManager::Names kHiddenButtons = {"AutoBtn", "SpeedUpBtn"};
}

void TacticsSituation::StartDerived(Work& work) {
  SetNextRoutine(ERoutine::ViewZoomOut);
  // Cleared on entry, or a press left from an earlier visit would end this one as soon as it
  // idles.
  TheUI().IsPushedTacticsSituationReturnBtn = false;
  TheUI().SetVisibleOrderUnitInfoBand(false);
  TheUI().ReflectDispActOrder(true, false);  // its icons do nothing here
  // ShowMovableRange runs before the player has tapped anything, so it starts with the acting
  // unit.
  work.TapPos = ActingUnitPos();
  BattleButtonManager::Instance()->InvisibleBtn(kHiddenButtons);
  BattleButtonManager::Instance()->DisableBtn(kHiddenButtons);
  TheField().AllMapchipShow();
  MapEffect::Instance()->ShowStateMapEffect();
}

// Undoes the hiding done in StartDerived. The same list of buttons serves both methods, so that
// each one hidden and disabled there is shown and enabled here.
void TacticsSituation::FinishDerived(Work&) {
  TheUI().HideTacticsUnitInfo();
  TheUI().SetVisibleOrderUnitInfoBand(true);
  BattleButtonManager::Instance()->VisibleBtn(kHiddenButtons);
  BattleButtonManager::Instance()->EnableBtn(kHiddenButtons);
}

struct TacticsSituation::ViewZoomOut : RoutineBase {
  Task<> UpdateDerived() override { return TheAnimations().StageAllViewZoomOut(); }
  void Next() override { SetNextRoutine(ERoutine::ShowMovableRange); }
};

struct TacticsSituation::ShowMovableRange : RoutineBase {
  Task<> UpdateDerived() override {
    BattleFieldManager& field = TheField();
    // Dereferenced without a check: TapPos must hold a unit, which StartDerived and
    // CheckIdlingAction see to.
    BattleUnit& unit = *field.GetFieldUnit(WorkRef()->TapPos);
    const bool isActive = unit.IsSame(ActingUnit());
    // The others' skills will have recharged once more when their turn comes.
    TheUI().ShowTacticsUnitInfo(unit, isActive ? 0 : 1);
    field.ResetMapchip(false);
    // The acting unit may already have moved this turn, so its range is measured from where it
    // began. If it started at (2, 3) and now stands at (4, 3), the cells are counted from (2, 3).
    // Other units are measured from where they stand.
    const Vec2 origin = isActive ? TheBattle().turnStartData().activeUnitPos : field.GetUnitPos(unit);
    for (Vec2 cell : field.GetMovablePos(origin, unit)) field.ChangeMapchipBase(cell, Mapchip::BaseKind::Move, true);
    co_await Seconds(0.2);
  }
  void Next() override { SetNextRoutine(ERoutine::SelectIdling); }
};

struct TacticsSituation::SelectIdling : RoutineBase {
  ERoutine m_Next = ERoutine::None;

  // Drops the tap that led here, which would otherwise be found again and start the same routine
  // once more.
  void StartDerived() override { TheBattle().ResetTapPos(); }
  Task<> UpdateDerived() override {
    do {
      m_Next = CheckIdlingAction();
      co_await NextFrame();
    } while (m_Next == ERoutine::None);
  }
  void Next() override { SetNextRoutine(m_Next); }

 private:
  ERoutine CheckIdlingAction() {
    // The long tap is tested first and wins if both positions hold a unit; the return button
    // counts only if neither does. Taps on cells without a unit are passed over.
    for (auto [pos, routine] : {std::pair(TheBattle().longTapPos, ERoutine::UnitDetail),
                                std::pair(TheBattle().tapPos, ERoutine::ShowMovableRange)}) {
      if (!TheField().ExistsUnit(pos)) continue;
      WorkRef()->TapPos = pos;
      return routine;
    }
    return TheUI().IsPushedTacticsSituationReturnBtn ? ERoutine::ViewZoomIn : ERoutine::None;
  }
};

struct TacticsSituation::UnitDetail : RoutineBase {
  Task<> UpdateDerived() override { return LookAtUnit(TheField().GetFieldUnit(WorkRef()->TapPos)); }
  // Goes straight back to idling, so the range is not painted anew for the unit that was looked
  // at.
  void Next() override { SetNextRoutine(ERoutine::SelectIdling); }
};

struct TacticsSituation::ViewZoomIn : RoutineBase {
  void StartDerived() override { TheField().ResetMapchipBase(false); }
  Task<> UpdateDerived() override { return TheAnimations().StageAllViewZoomIn(); }
  void Next() override { SetNextState(BattleStateManager::Instance()->PreState()); }
};

TacticsSituation::TacticsSituation() {
  SetRoutines<ViewZoomOut, SelectIdling, ShowMovableRange, UnitDetail, ViewZoomIn>();
}

}  // namespace Tessmoor::Rix::Battle
