/*
 * Runs the steps that the class change and evolution results share: loading effect templates,
 * hiding the view's parts at the start, revealing the second panel and closing on a tap. The
 * controller awaits the resources, then starts the animation without awaiting it, so that it plays
 * while the loading overlay goes away. Taps have no effect until AskForTap has raised
 * m_AnimationEnd.
 */
#include "unitdetail/result/GrowthResult.h"

#include "app/SceneMoves.h"
#include "assets/BackgroundManager.h"
#include "assets/BgDefine.h"
#include "base/Record.h"
#include "header/CommonHeaderManager.h"
#include "ui/ButtonExtension.h"
#include "unitdetail/Growth.h"
#include "unitdetail/result/GrowthResultData.h"
#include "unitdetail/result/UnitStatusObject.h"

namespace Tessmoor::Rix {

template struct Describes<Unit::ClassChangeResult::UnitClassChangeReusltData,
                          Unit::EvolutionResult::UnitEvolutionResultData>;

namespace Unit {

Task<> GrowthResultEffects::Load(const char* subjectPath, const char* rarePath, const char* titleLinePath) {
  m_TransitionEffect = Resources::Template(kTransitionEffectPath);
  m_SubjectEffect = Resources::Template(subjectPath);
  m_RareEffect = Resources::Template(rarePath);
  m_TitleLineEffect = Resources::Template(titleLinePath);
  m_ChangeParamEffect = Resources::Template(kChangeParamEffectPath);
  co_await NextFrame();
}

GrowthResultObject::GrowthResultObject() = default;

void GrowthResultObject::Init(bool isDiff) {
  m_CanvasGroup->alpha = 0;
  m_BeforeStatusObject->Init(false);
  // Only this panel can show differences; the one with the old values is always told not to.
  m_AfterStatusObject->Init(isDiff);
  m_ArrowImage->SetEnabled(false);
  m_TouchScreenImage->SetEnabled(false);
  m_TouchAreaBtn->SetButtonOnClick([this] { OnTouch(); });
}

void GrowthResultObject::ShowStars(Node& row, int32_t count) {
  // A count of 3 in a row of 5 leaves children 0 to 2 active; one above the row's length turns on
  // the whole row.
  for (int i = 0; i < row.ChildCount(); ++i) row.ChildAt(i)->SetActive(i < count);
}

void GrowthResultObject::ShowAfterStatus() {
  m_ArrowImage->SetEnabled(true);
  // From() makes the given value the start, so the arrow grows from nothing to its present scale.
  ScaleTo(m_ArrowImage, 0.0f, 0.3).From();
  LocalMoveXTo(m_ArrowImage, -1, 0.3).From();
  m_AfterStatusObject->Show();
}

Task<> GrowthResultObject::AskForTap() {
  co_await Seconds(0.3);
  m_TouchScreenImage->SetEnabled(true);
  // Begins at alpha 0, from where the endless fade swings up and back.
  m_TouchScreenImage->SetColor({1, 1, 1, 0});
  FadeTo(*m_TouchScreenImage, 1, 0.6).SetLoops(-1, Loop::Yoyo);
  m_AnimationEnd = true;
}

void GrowthResultObject::OnTouch() {
  // The exchange lowers the flag at once, so a second tap during the fade can't pop another scene.
  if (std::exchange(m_AnimationEnd, false)) FadeTo(*m_CanvasGroup, 0.8f, 0.1).OnComplete(PopScene);
}

void ShowResultBackground() {
  BackgroundManager& background = *BackgroundManager::Instance();
  background.Start(background.SetBgImage(BgDefine::UnitDetail));
  background.Show();
}

Task<> GrowthResultController::Setup() {
  co_await ResourceSetup();
  CommonHeaderManager::Instance()->Hide();
  Start(PlayAnimation());
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Unit
}  // namespace Tessmoor::Rix
