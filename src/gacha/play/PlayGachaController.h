#pragma once
#include "app/BaseController.h"
#include "core/definitions/RixDef.h"
#include "gacha/play/EffectNames.h"
#include "gacha/play/PlayGachaDirectData.h"

namespace Engine {
class Animator;
}

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::GachaResult {

class PlayGachaResourceManager;

/// Plays a draw's show: fixed steps, each with the actions that the script has for it. Every step is a task of its own
/// that starts the next; a skip starts a later one, and the step that it leaves behind runs out.
class PlayGachaController : public BaseController {
 public:
  PlayGachaController();
  void OnDestroy() override;

 private:
  using State = RixDef::PlayGacha::State;
  using Step = Task<> (PlayGachaController::*)();

  void Prepare() override;
  Task<> Setup() override;
  Task<> ResourceSetup();

  Task<> PlayGachaStart();
  Task<> PlayGachaStartTap();
  Task<> PlayGachaAppearanceChara();
  Task<> AddSkipAppearanceCharaEvent();
  Task<> SkipAppearanceChara();
  Task<> PlayGachaRaiseBallRank();
  Task<> PlayGachaConfirmBallRank();
  Task<> AddSkipConfirmBallRankEvent();
  Task<> SkipConfirmBallRank();
  Task<> PlayGachaResultInit();
  Task<> PlayGachaResultDirection();
  Task<> SkipResultDirection();
  Task<> PlayGachaResultEnd(bool isSkip);
  Task<> SkipAnimation();
  Task<> NextItem();
  Task<> PlayGachaEnd();
  void SkipAll();

  /// The decision button is empty from here on. Nothing once the show has ended.
  void Go(Step step);
  /// What the next tap starts.
  void OnDecision(Step step);
  void StopActions();

  Task<> PlayGachaCommonDirect(State state);
  Task<> PlayAction(State state, PlayGachaDirectAction action);
  /// After the action's delay. With a step, only if the show is still in it then.
  template <class Param>
  Task<> Act(PlayGachaDirectAction action, std::optional<State> onlyIn, std::function<void(const Param&)> deed);
  template <class Param>
  std::function<void(const Param&)> OnEffects(EffectUse use, void (PlayGachaResourceManager::*deed)(const Param&));

  const DirectItem& CurrentItem() const;

  Child<ButtonExtension> m_AllSkipButton{this, "MainCamera/MainCanvas/AllSkipBtn"};
  Child<CanvasGroup> m_AllSkipCanvasGroup{this, "MainCamera/MainCanvas/AllSkipBtn"};
  size_t m_Count = 0;                    // of the item that is presented
  std::vector<TaskHandle> m_ActionList;  // of the present step
  bool m_SkipAppearanceChara = false;
  bool m_SkipConfirmBallRank = false;
  bool m_IsEnded = false;
};

}  // namespace Tessmoor::Rix::GachaResult
