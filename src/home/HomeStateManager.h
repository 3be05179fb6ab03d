#pragma once
#include "app/TransitionScene.h"
#include "statemachine/StateMachineManager.h"

namespace Tessmoor::Rix::Home {

enum class EState : int32_t {
  None,
  HomeInit,
  HomePreModal,
  HomeModal,
  HomeIdling,
  HomeFinish,
  Next,
  Min = -1,
  Prev = -2,
  Max = HomeFinish,
  Nr = 7
};

/// One visit to the home screen, in the order of the states: its data, its building, the day's dialogs, the wait for
/// the player's choice, the way there.
class HomeStateManager : public StateMachine::StateMachineManager<HomeStateManager, EState> {
 public:
  HomeStateManager();
  /// Leaves for this scene.
  void ToFinish(TransitionScene::Ptr scene);

  void OnFrame() override;
  void OnLateFrame() override;

 protected:
  void InitDerived() override { SetNextState(EState::HomeInit); }

 private:
  /// Also by moves that no state has asked for: from a notice, a link or the error dialog.
  bool IsLeft();
};

}  // namespace Tessmoor::Rix::Home
