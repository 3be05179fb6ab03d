#pragma once
#include "app/SceneBaseManager.h"
#include "gacha/GachaRecords.h"
#include "statemachine/StateMachineManager.h"

namespace Tessmoor::Rix::Gacha {

/// The screen that lies below all of the gacha's: it keeps the player's choice while they come and go.
class GachaManager : public SceneBaseManager<GachaManager> {
 public:
  GachaManager();
  void Init() override;
  /// The overlay stays for the next of them.
  Task<> OnReturn() override { co_return; }
  /// The background and the header's title.
  Task<> Setup();
  void OnBackButton();
  void SetSelectedGacha(GachaData gachaData) { selectedGachaData = std::move(gachaData); }

  bool isMultiple = false;
  std::optional<GachaData> selectedGachaData;

 private:
  Child<Canvas> m_BackCanvas{this, "MainCamera/BackCanvas"};
};

/// The states of a screen that the frame pushes. The last of them waits until the frame has read `finishKind`.
template <class TManager, class TState, class TFinishKind>
class PushedStateManager : public StateMachine::StateMachineManager<TManager, TState> {
 public:
  using FinishKind = TFinishKind;

  void ToFinish(FinishKind kind) {
    finishKind = kind;
    this->SetNextState(TState::Max);
  }

  FinishKind finishKind = FinishKind::None;
};

/// Begins a screen that the frame pushes, and whose states take the overlay away. Opened by itself, it goes back.
template <class TStateManager>
class PushedController : public BaseController {
  void Prepare() override {
    if (GachaManager::Instance()) {
      TStateManager::Instance()->Init();
    } else {
      TStateManager::Instance()->SetEnabled(false);
    }
  }
  Task<> Setup() override {
    Need(GachaManager::Instance() != nullptr);
    co_return;
  }
};

}  // namespace Tessmoor::Rix::Gacha
