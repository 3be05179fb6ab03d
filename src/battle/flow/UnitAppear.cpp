/*
 * Brings waiting units onto the field one after another, then fires the skills tied to their
 * appearance. At the first entry of the battle it also fires the skills and arms tied to the
 * battle's start, after those of the appearance. The work's IsFirst carries that distinction to
 * both routines. DecideOrder follows in either case.
 */
#include "battle/flow/BattleStates.h"
#include "battle/flow/Managers.h"
#include "engine/figure/Figure.h"

namespace Tessmoor::Rix::Battle {

void UnitAppear::StartDerived(Work& work) {
  work.IsFirst = TheBattle().nowTurnNum() < 1;
  SetNextRoutine(ERoutine::SortieUnits);
  ChangeUIState(UIState::UnitSortie);
}

struct UnitAppear::SortieUnits : RoutineBase {
  Task<> UpdateDerived() override {
    BattleUnitManager& units = TheUnits();
    Units entered;
    for (const SortieData& data : units.GetSortieAllData()) {
      BattleUnit* unit = units.GetUnit(data.uniqueTag);
      // Remembered because the list of sorties is cleared before the skills fire, and these are
      // given just the units that entered now.
      entered.push_back(unit);
      co_await sortie(*unit, data.pos);
      co_await Seconds(0.1);
    }
    units.ClearSortieData();
    units.ActiveSkill(Timing::UnitAppear, nullptr, entered);
    // Three units in a later turn take about 0.3 seconds each and 0.5 at the end, 1.4 in all. With
    // nobody entering, only 0.05 is spent.
    co_await Seconds(entered.empty() ? 0.05 : 0.5);
  }
  void Next() override { SetNextRoutine(ERoutine::BattleStartSkillActive); }

 private:
  Task<> sortie(BattleUnit& unit, Vec2 pos) {
    constexpr float kSlide = 50;
    BattleFieldManager& field = TheField();
    unit.SetUnitState(UnitState::Alive);
    unit.IsDisp = true;
    // The wished cell may be exchanged for another, so the result replaces pos and the field,
    // camera and animation agree on it.
    pos = field.GetPopPos(pos);
    field.UpdateUnitPos(pos, unit.UniqueTag());
    if (!WorkRef()->IsFirst) {
      TheAnimations().CameraUnitZoom(pos, 0.1f, false);
      co_await Seconds(0.2);
    }
    ObjectOf(unit)->SetActive(true);
    // The sign of the slide follows the way the figure faces: 50 if mirrored, otherwise -50.
    TheAnimations().Sortie(*ObjectOf(unit), *FigureOf(unit), field.GetFieldObjCenterPos(pos, unit.objSize),
                           FigureOf(unit)->IsMirrored() ? kSlide : -kSlide, 0.3f, unit.hpBar.Get());
  }
};

struct UnitAppear::BattleStartSkillActive : RoutineBase {
  void StartDerived() override {
    // Later entries must not fire the battle's start again.
    if (!WorkRef()->IsFirst) return;
    BattleUnitManager& units = TheUnits();
    units.ActiveSkill(Timing::BattleStart, nullptr, units.GetAllUnits());
    units.ActiveArms(Timing::BattleStart);
  }
  void Next() override { SetNextState(EState::DecideOrder); }
};

UnitAppear::UnitAppear() { SetRoutines<SortieUnits, BattleStartSkillActive>(); }

}  // namespace Tessmoor::Rix::Battle
