#include "shell/tutorial/TutorialBattleManager.h"

#include "app/BalloonManager.h"
#include "app/CommonErrorModal.h"
#include "app/ModalManager.h"
#include "app/TouchManager.h"
#include "app/TransitionSceneManager.h"
#include "assets/ResourceManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/ui/BattleButtonManager.h"
#include "engine/ui/UiTweens.h"
#include "shell/tutorial/ScenarioBase.h"
#include "shell/tutorial/TutorialBattleParam.h"
#include "shell/tutorial/TutorialGuideManager.h"

namespace Tessmoor::Rix::Tutorial {

using Battle::BattleButtonManager;
using Battle::BattleManager;

TutorialBattleManager::TutorialBattleManager() : kScenarioTable(MakeScenarioTable()) {}
TutorialBattleManager::~TutorialBattleManager() = default;

void TutorialBattleManager::OnCreate() {
  if (TouchManager* touch = TouchManager::Instance()) touch->SetIsEnableDrag(false);
}

/// An error leads out of the lesson without its last step.
void TutorialBattleManager::OnDestroy() {
  if (TouchManager* touch = TouchManager::Instance()) touch->SetIsEnableDrag(true);
}

void TutorialBattleManager::RewriteData() {
  using RixDef::Skill::Kind;
  constexpr int32_t kGaugeOfATurn = 50;
  const auto& turns = TutorialBattleParam::kUnitOrder;
  for (auto entry = turns.rbegin(); entry != turns.rend(); ++entry) {
    const auto& [turn, order] = *entry;
    Battle::BattleUnit* unit = Battle::BattleUnitManager::Instance()->GetUnit(
        [&](const Battle::BattleUnit& it) { return it.tUnitId == order.tUnitId; });
    Battle::WaitData* wait = unit ? BattleManager::Instance()->GetWaitData(unit->UniqueTag()) : nullptr;
    if (!wait) throw std::runtime_error(Fill("unit == null(key:{0}, tUnitID:{1})", turn, order.tUnitId));

    wait->Value = turn - int32_t(turns.size());  // all others wait 0 or more
    if (order.useSkill == Kind::ActiveSecret) {
      unit->SetSecretGaugeValueDirect(unit->GetSecretGaugeMax() - kGaugeOfATurn * (turn - 1));
    } else if (order.useSkill == Kind::ActiveSpecial1 || order.useSkill == Kind::ActiveSpecial2) {
      unit->DecreaseRecast(order.useSkill, unit->GetSkillRecastRemain(order.useSkill));
    }
  }
}

Task<> TutorialBattleManager::Load() {
  return ResourceManager::Instance()->PreloadCharaIllustHome(RixDef::Tutorial::kCharaIdVazeruv);
}

Task<> TutorialBattleManager::RunSteps() {
  try {
    for (m_ScenarioIdx = 0; m_ScenarioIdx < std::ssize(kScenarioTable); ++m_ScenarioIdx) {
      ScenarioBase& step = *kScenarioTable[size_t(m_ScenarioIdx)];
      step.InitMain();
      if (m_ScenarioIdx > 0) co_await NextFrame();  // at most one step ends in a frame
      for (step.UpdateMain(); !step.IsFinish(); step.UpdateMain()) co_await NextFrame();
      step.Finish();
    }
  } catch (const std::exception&) {
    // Every button is locked: without the dialog there would be no way out.
    CommonErrorModal::ShowUnexpectedError();
    throw;
  }
}

void TutorialBattleManager::AllowOnly(std::vector<std::string> btnNames) {
  m_AllowedBtn = std::move(btnNames);
  BattleButtonManager::Instance()->DisableBtnAll();
  BattleButtonManager::Instance()->EnableBtn(m_AllowedBtn);
}

/// The battle frees its buttons whenever a turn or a choice begins. This comes after its step and before any tap.
void TutorialBattleManager::OnLateFrame() {
  if (BattleButtonManager* buttons = BattleButtonManager::Instance()) buttons->DisableBtnAllBut(m_AllowedBtn);
}

/// The time scale is written only at a change, since directions have speeds of their own.
void TutorialBattleManager::OnFrame() {
  const ModalManager* dialogs = ModalManager::Instance();
  // A move to another screen, as after an error, needs the clock.
  const bool isAsked =
      dialogs && dialogs->IsShowAppDestoryConfirmModal() && !TransitionSceneManager::Instance()->IsMoving();
  if (std::exchange(m_IsAskedToQuit, isAsked) == isAsked) return;
  m_Canvas->SetEnabled(!isAsked);
  BalloonManager::Instance()->SetEnabledAllCanvas(!isAsked);
  World::Get().SetTimeScale(isAsked ? 0 : BattleManager::Instance()->AllBattleSpeed());
}

Task<> TutorialBattleManager::ShowWhiteOut(std::function<void()> onComplete) {
  m_Camera->depth = TutorialGuideManager::kForceCameraDepth;
  m_White->SetColor(Color::White().WithAlpha(0));
  m_White->SetEnabled(true);
  co_await FadeTo(*m_White, 1, kWhiteOutTime);
  if (onComplete) onComplete();
}

}  // namespace Tessmoor::Rix::Tutorial
