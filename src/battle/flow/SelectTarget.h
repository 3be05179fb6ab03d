#pragma once
#include "battle/flow/BattleStates.h"
#include "battle/input/TargetAim.h"

namespace Tessmoor::Rix::Battle {

ROUTINE_ENUM(SelectTargetRoutine, ShowAttackRange, ShowImpactRange, ReflectedSelected, SelectIdling, TargetCancel,
             UnitDetail);
struct SelectTargetWork : StateMachine::WorkBase {
  TargetAim aim;
  bool IsNpcTurn = false;           // as the interface shows it
  bool IsAiming = false;            // neither decided nor cancelled yet
  bool IsAttackRangeAnime = false;  // only its first painting moves
  BattleUnit* UnitForDetail = nullptr;
  TargetAim::HpDeltas HpDeltaDic;
};

/// The chosen command gets its targets, by taps on the field or from the computer, while ranges and estimates show.
class SelectTarget : public BattleStateBase<SelectTargetRoutine, SelectTargetWork> {
 public:
  SelectTarget();

 private:
  struct ShowAttackRange;
  struct ShowImpactRange;
  struct ReflectedSelected;
  struct SelectIdling;
  struct TargetCancel;
  struct UnitDetail;
  void StartDerived(Work& work) override;
  void UpdateDerived(Work& work) override;
  void FinishDerived(Work& work) override;
};

}  // namespace Tessmoor::Rix::Battle
