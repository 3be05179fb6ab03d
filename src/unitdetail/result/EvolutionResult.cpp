/*
 * Stages and plays the evolution result, in which one figure gains a star and its stats rise. The
 * record is loaded first, since the preloads and the setup read from it. Setup picks one of two
 * star rows and leaves the figure inactive, then PlayAnimation brings in figure, title, star and
 * stats in turn. AddStar is awaited, so the second panel appears only after the star effect is
 * over.
 */
#include "unitdetail/result/EvolutionResult.h"

#include "assets/ResourceManager.h"
#include "engine/anim/Animator.h"
#include "engine/figure/Figure.h"
#include "media/SoundManager.h"
#include "unitdetail/UnitDisplay.h"
#include "unitdetail/result/UnitStatusObject.h"

namespace Tessmoor::Rix::Unit::EvolutionResult {

using namespace UnitDetail;

static const UnitEvolutionResultData& Result() { return UnitEvolutionResultDataManager::Instance()->ResultData(); }

Task<> UnitEvolutionResultController::ResourceSetup() {
  UnitEvolutionResultDataManager::Instance()->LoadData();
  co_await SoundManager::Instance()->PreloadVoice(Result().GetMCharaID());
  co_await ResourceManager::Instance()->PreloadCharaModel(Result().GetMCharaID());
  co_await UnitEvolutionResultManager::Instance()->Setup();
}

UnitEvolutionResultObject::UnitEvolutionResultObject() = default;

void UnitEvolutionResultObject::Init() {
  GrowthResultObject::Init(false);
  // Both rows are off, as Setup enables just the one it needs.
  m_Rare1->SetEnabled(false);
  m_Rare2->SetEnabled(false);
}

void UnitEvolutionResultObject::Setup() {
  const auto& effects = *UnitEvolutionResultResourceManager::Instance();
  m_TransitionEffect = &CopyEffect(effects.GetTransitionEffect(), *m_EffectCanvas);
  m_SubjectEffect = &CopyEffect(effects.GetSubjectEffect(), *m_EffectCanvas);
  // Put under the figure's parent, unlike the other two effects, and moved onto the new star in
  // AddStar.
  m_AddRareEffect = &CopyEffect(effects.GetAddRareEffect(), *m_UnitModelParent);
  // Without a model the scene still plays, and m_UnitModelObject stays null.
  if (Figure* model = StageCharaModel(Result().GetMCharaID(), *m_UnitModelParent, "UnitModelObj")) {
    m_UnitModelObject = &model->GetNode();
    m_UnitModelObject->SetActive(false);
  }
  m_TargetRare = Result().GetClassChangeFlg() ? m_Rare2.Get() : m_Rare1.Get();
  m_TargetRare->SetEnabled(true);
  // Shows the old count, so that the new star is still missing.
  ShowStars(m_TargetRare->GetNode(), Result().GetBeforeRare());
  // Both panels begin with the old unit, and the second is raised to the new values during the
  // animation.
  for (UnitStatusObject* panel : {&*m_BeforeStatusObject, &*m_AfterStatusObject}) {
    panel->SetStatus(UnitStatusObject::Type::Evolve, Result().m_BeforeUnit, false);
  }
  m_AfterStatusObject->SetEffect(effects.GetChangeLvEffect(), effects.GetChangeParamEffect());
}

Task<> UnitEvolutionResultObject::PlayAnimation() {
  m_Canvas->SetEnabled(true);
  m_TransitionEffect->SetActive(true);
  co_await Seconds(0.3);
  FadeTo(*m_CanvasGroup, 1, 0.3);
  m_BeforeStatusObject->Show();
  co_await Seconds(0.2);
  if (m_UnitModelObject) m_UnitModelObject->SetActive(true);
  m_SubjectEffect->SetActive(true);
  // Runs the title at double speed if it has an animator.
  if (Animator* title = m_SubjectEffect->Get<Animator>()) title->speed = 2;
  co_await Seconds(0.7);
  Start(SoundManager::Instance()->PlayVoice(Result().GetMCharaID(), RixDef::Voice::VoiceList::LevelUp1, false));
  co_await AddStar();
  ShowAfterStatus();
  // From() reverses the tween: the panel grows from nothing to its present size.
  ScaleTo(m_AfterStatusObject, 0.0f, 0.3).From();
  co_await Seconds(0.1);
  co_await m_AfterStatusObject->PlayStatusUpAnimation(Result().m_AfterUnit);
  co_await AskForTap();
}

Task<> UnitEvolutionResultObject::AddStar() {
  // Children count from 0, so a new rarity of 4 lights the child at index 3. The rarity must be at
  // least 1 and no more than the row's children.
  const Ref<Node> star = m_TargetRare->GetNode().ChildAt(Result().GetAfterRare() - 1);
  co_await NextFrame();
  star->SetActive(true);
  // An added star can shift the row, so it is laid out at once. Otherwise the next line could read
  // an outdated position.
  Layout::Now(m_TargetRare->GetNode());
  m_AddRareEffect->SetWorldPosition(star->WorldPosition());
  m_AddRareEffect->SetActive(true);
  co_await Seconds(0.5);
  m_AddRareEffect->SetActive(false);
  co_await Seconds(0.1);
}

}  // namespace Tessmoor::Rix::Unit::EvolutionResult
