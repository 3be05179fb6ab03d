/*
 * Takes the detail screen through setting up, waiting and finishing. Setting up shows the page and
 * then removes the loading overlay; the wait ends when `GachaDetailManager` reports the way back.
 * The last state stays until the frame has read the kind and pops the scene.
 */
#include "gacha/detail/GachaDetailStateManager.h"

#include "gacha/GachaStates.h"
#include "gacha/detail/GachaDetailManager.h"
#include "header/CommonHeaderManager.h"

namespace Tessmoor::Rix::GachaDetail {

namespace {

template <class Routine>
using State = Gacha::OrderedState<GachaDetailStateManager, EState, Routine>;

ROUTINE_ENUM(InitRoutine, ManagerInit, SceneSetup);
ROUTINE_ENUM(IdlingRoutine, InputWait);

class GachaDetailInit : public State<InitRoutine> {
 public:
  GachaDetailInit() { SetRoutines<ManagerInit, SceneSetup>(); }

 private:
  struct ManagerInit : RoutineBase {
    void StartDerived() override {
      CommonHeaderManager::Instance()->Hide();
      // Has to precede `SceneSetup`, whose `Show` needs the web view created here.
      GachaDetailManager::Instance()->Init();
    }
    void Next() override { SetNextRoutine(ERoutine::SceneSetup); }
  };
  struct SceneSetup : RoutineBase {
    Task<> UpdateDerived() override {
      GachaDetailManager::Instance()->Show();
      co_await LoadingManager::Instance()->HideAsync();
    }
    void Next() override { SetNextState(EState::Idling); }
  };
};

class GachaDetailIdling : public State<IdlingRoutine> {
 public:
  GachaDetailIdling() { SetRoutines<InputWait>(); }

 private:
  struct InputWait : RoutineBase {
    Task<> UpdateDerived() override {
      co_await Until([] { return GachaDetailManager::Instance()->isOnBack; });
    }
    // `ToFinish` sets the kind before it asks for the last state, which throws at its start if the
    // kind is `None`.
    void Next() override { GachaDetailStateManager::Instance()->ToFinish(FinishKind::Close); }
  };
};

struct GachaDetailFinish : Gacha::FinishState<GachaDetailStateManager, EState> {
  GachaDetailFinish() : FinishState("GachaDetailStateManager") {}
};

}  // namespace

GachaDetailStateManager::GachaDetailStateManager() {
  // The position counts, not the name: `GachaDetailInit` stands for 1, which the enum calls
  // `GachaResultInit`.
  SetStates<GachaDetailInit, GachaDetailIdling, GachaDetailFinish>();
}

}  // namespace Tessmoor::Rix::GachaDetail
