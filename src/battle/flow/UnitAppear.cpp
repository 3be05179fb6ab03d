#include "battle/flow/BattleStates.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/FieldUnit.h"
#include "battle/ui/BattleUIStateManager.h"

namespace Tessmoor::Rix::Battle {

void UnitAppear::StartDerived(Work&) {
  SetNextRoutine(ERoutine::SortieUnits);
  BattleUIStateManager::Instance()->ChangeUIState(BattleUIStateManager::State::UnitSortie);
}

struct UnitAppear::SortieUnits : RoutineBase {
  Task<> UpdateDerived() override {
    BattleUnitManager& units = *BattleUnitManager::Instance();
    Units entered;
    for (const SortieData& data : units.GetSortieAllData()) {
      BattleUnit* unit = units.GetUnit(data.uniqueTag);
      entered.push_back(unit);
      co_await sortie(*unit, data.pos);
      co_await Seconds(0.1);
    }
    units.ClearSortieData();
    units.ActiveSkill(Timing::UnitAppear, nullptr, entered);
    co_await Seconds(entered.empty() ? 0.05 : 0.5);
    WorkRef()->IsFirst = false;
  }
  void Next() override { SetNextRoutine(ERoutine::BattleStartSkillActive); }

 private:
  Task<> sortie(BattleUnit& unit, Vec2 pos) {
    BattleFieldManager& field = *BattleFieldManager::Instance();
    unit.SetUnitState(UnitState::Alive);
    unit.IsDisp = true;
    pos = field.GetPopPos(pos);
    field.UpdateUnitPos(pos, unit.UniqueTag());
    if (!WorkRef()->IsFirst) {
      co_await Seconds(0.2);
    }
  }
};

struct UnitAppear::BattleStartSkillActive : RoutineBase {
  void StartDerived() override {
    if (BattleManager::Instance()->nowTurnNum() >= 1) return;
    BattleUnitManager& units = *BattleUnitManager::Instance();
    units.ActiveSkill(Timing::BattleStart, nullptr, units.GetAllUnits());
    units.ActiveArms(Timing::BattleStart);
  }
  void Next() override { SetNextState(EState::DecideOrder); }
};

UnitAppear::UnitAppear() { SetRoutines<SortieUnits, BattleStartSkillActive>(); }

}  // namespace Tessmoor::Rix::Battle
