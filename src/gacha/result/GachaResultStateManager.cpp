/*
 * Leads through the result screen in a fixed order of states, each cut into routines. The first
 * state sets up the screen and the bonus dialog; the second shows the list, new characters and the
 * bonus, then waits for OK and finishes with FinishKind::Ok. In a routine, StartDerived or
 * UpdateDerived does the work and Next names what follows. The states hold no data of their own;
 * what they wait for lies in the two screen singletons.
 */
#include "gacha/result/GachaResultStateManager.h"

#include "app/Waiting.h"
#include "gacha/GachaStates.h"
#include "gacha/result/GachaResultManager.h"
#include "header/CommonHeaderManager.h"

namespace Tessmoor::Rix::GachaResult {

namespace {

GachaResultManager& Screen() { return *GachaResultManager::Instance(); }
GachaResultUIManager& Ui() { return *GachaResultUIManager::Instance(); }

template <class Routine>
using State = Gacha::OrderedState<GachaResultStateManager, EState, Routine>;

ROUTINE_ENUM(InitRoutine, ManagerInit, SceneSetup);
ROUTINE_ENUM(IdlingRoutine, ShowResultObj, GetNewChara, GetBonus, InputWait);

class GachaResultInit : public State<InitRoutine> {
 public:
  GachaResultInit() { SetRoutines<ManagerInit, SceneSetup>(); }

 private:
  struct ManagerInit : RoutineBase {
    void StartDerived() override {
      CommonHeaderManager::Instance()->Hide();
      Screen().Init();
      Ui().Init();
    }
    void Next() override { SetNextRoutine(ERoutine::SceneSetup); }
  };
  struct SceneSetup : RoutineBase {
    // The header returns only after Ui().Init has cleared the OK flag, which its back button can
    // set.
    void StartDerived() override { Screen().ShowHeader(); }
    Task<> UpdateDerived() override { return Ui().Setup(); }
    void Next() override { SetNextState(EState::Idling); }
  };
};

class GachaResultIdling : public State<IdlingRoutine> {
 public:
  GachaResultIdling() { SetRoutines<ShowResultObj, GetNewChara, GetBonus, InputWait>(); }

 private:
  struct ShowResultObj : RoutineBase {
    Task<> UpdateDerived() override {
      Screen().Show();
      co_await Ui().ShowResultObject();
      // Lives to the end of the coroutine, so taps are blocked while the loading cover goes away.
      const TouchBlock block;
      co_await LoadingManager::Instance()->HideAsync();
    }
    void Next() override { SetNextRoutine(ERoutine::GetNewChara); }
  };
  struct GetNewChara : RoutineBase {
    // Without new characters the introduction isn't played.
    bool IsEnableUpdate() override { return !Screen().mCharaIdArray().empty(); }
    Task<> UpdateDerived() override { return Ui().PlayGetNewChara(Screen().mCharaIdArray()); }
    void Next() override { SetNextRoutine(ERoutine::GetBonus); }
  };
  struct GetBonus : RoutineBase {
    Task<> UpdateDerived() override {
      Ui().ShowGachaBonusModal();
      // Without a bonus the dialog was not opened, so there is nothing to wait for.
      co_await While([] { return Ui().IsShowGachaBonusModal(); });
    }
    void Next() override { SetNextRoutine(ERoutine::InputWait); }
  };
  struct InputWait : RoutineBase {
    Task<> UpdateDerived() override {
      // The back button may have set the flag during an earlier routine; then this ends at once.
      co_await Until([] { return Ui().isPushedOkBtn; });
    }
    void Next() override { GachaResultStateManager::Instance()->ToFinish(FinishKind::Ok); }
  };
};

struct GachaResultFinish : Gacha::FinishState<GachaResultStateManager, EState> {
  GachaResultFinish() : FinishState("GachaResultStateManager") {}
};

}  // namespace

GachaResultStateManager::GachaResultStateManager() {
  SetStates<GachaResultInit, GachaResultIdling, GachaResultFinish>();
}

}  // namespace Tessmoor::Rix::GachaResult
