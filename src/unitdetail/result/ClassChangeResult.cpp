/*
 * Stages and plays the class-change result, in which the old figure and its stars give way to the
 * new. The controller loads the record, preloads the voice and both models, and then runs the
 * manager's setup. Setup places everything while it is still out of sight, and PlayAnimation
 * reveals it on a fixed timeline, so it relies on the effects and figures that Setup stored.
 */
#include "unitdetail/result/ClassChangeResult.h"

#include "assets/ResourceManager.h"
#include "engine/figure/Figure.h"
#include "media/SoundManager.h"
#include "unitdetail/UnitDisplay.h"
#include "unitdetail/result/UnitStatusObject.h"

namespace Tessmoor::Rix::Unit::ClassChangeResult {

using namespace UnitDetail;

static const UnitClassChangeReusltData& Result() { return UnitClassChangeResultDataManager::Instance()->ResultData(); }

Task<> UnitClassChangeResultController::ResourceSetup() {
  // Must come first, as each Result() below reads the loaded record.
  UnitClassChangeResultDataManager::Instance()->LoadData();
  co_await SoundManager::Instance()->PreloadVoice(Result().GetAfterMCharaID());
  co_await ResourceManager::Instance()->PreloadCharaModel(Result().GetBeforeMCharaID());
  co_await ResourceManager::Instance()->PreloadCharaModel(Result().GetAfterMCharaID());
  co_await UnitClassChangeResultManager::Instance()->Setup();
}

UnitClassChangeResultObject::UnitClassChangeResultObject() = default;

void UnitClassChangeResultObject::Init() {
  GrowthResultObject::Init(true);
  // Both rows start transparent. Setup shows the first, and the animation fades one into the
  // other.
  m_Rare1->alpha = 0;
  m_Rare2->alpha = 0;
}

void UnitClassChangeResultObject::Setup() {
  const auto& effects = *UnitClassChangeResultResourceManager::Instance();
  m_TransitionEffect = &CopyEffect(effects.GetTransitionEffect(), *m_EffectCanvas);
  m_SubjectEffect = &CopyEffect(effects.GetSubjectEffect(), *m_EffectCanvas);
  m_ChangeRareEffect = &CopyEffect(effects.GetChangeRareEffect(), *m_EffectCanvas);
  // This copy hangs on the effect canvas, not on the figures' parent, so it has to be moved to
  // their place.
  m_ChangeRareEffect->SetWorldPosition(m_UnitModelParent->WorldPosition());

  m_BeforeUnitModel = StageCharaModel(Result().GetBeforeMCharaID(), *m_UnitModelParent, "BeforeUnitModelObj");
  m_AfterUnitModel = StageCharaModel(Result().GetAfterMCharaID(), *m_UnitModelParent, "AfterUnitModelObj");
  // The new figure is staged now but stays hidden until SwapModels.
  if (m_AfterUnitModel) m_AfterUnitModel->SetColor(kUnseen);
  ShowStars(m_Rare1->GetNode(), Result().GetBeforeRare());
  ShowStars(m_Rare2->GetNode(), Result().GetAfterRare());
  m_Rare1->alpha = 1;

  m_BeforeStatusObject->SetStatus(UnitStatusObject::Type::ClassChange, Result().m_BeforeUnit, false);
  // The second panel also starts from the old unit, because PlayStatusUpAnimation later raises it
  // to the new one.
  m_AfterStatusObject->SetStatus(UnitStatusObject::Type::ClassChange, Result().m_BeforeUnit, true);
  m_AfterStatusObject->SetEffect(effects.GetChangeClassNameEffect(), effects.GetChangeParamEffect());
}

Task<> UnitClassChangeResultObject::PlayAnimation() {
  m_Canvas->SetEnabled(true);
  m_TransitionEffect->SetActive(true);
  co_await Seconds(0.3);
  // Fades aren't awaited, so they run alongside the waits. Counted from the start, the title
  // effect comes at 0.7 s, the star effect at 1.3 s, the swap at 1.5 s and the second panel at 2.0
  // s.
  FadeTo(*m_CanvasGroup, 1, 0.3);
  m_BeforeStatusObject->Show();
  co_await Seconds(0.4);
  m_SubjectEffect->SetActive(true);
  co_await Seconds(0.6);
  m_ChangeRareEffect->SetActive(true);
  co_await Seconds(0.2);
  FadeTo(*m_Rare1, 0, 0.2);
  FadeTo(*m_Rare2, 1, 0.2);
  SwapModels();
  // Started as a task of its own, so the timeline doesn't wait for the voice to end.
  Start(SoundManager::Instance()->PlayVoice(Result().GetAfterMCharaID(), RixDef::Voice::VoiceList::LevelUp1, false));
  co_await Seconds(0.5);
  ShowAfterStatus();
  co_await m_AfterStatusObject->PlayStatusUpAnimation(Result().m_AfterUnit);
  co_await AskForTap();
}

void UnitClassChangeResultObject::SwapModels() {
  Tween fadeOut, fadeIn;
  FadeModel(m_BeforeUnitModel, {1, 1, 1, 0}, 0.12, fadeOut);
  if (!m_AfterUnitModel) return;
  // White with no alpha, so the fade to full white changes opacity alone and doesn't tint the
  // figure.
  m_AfterUnitModel->SetColor({1, 1, 1, 0});
  FadeModel(m_AfterUnitModel, Color::White(), 0.12, fadeIn);
  // The motion waits until the figure is fully visible.
  fadeIn.OnComplete([this] { m_AfterUnitModel->SetMotion("win", true); });
}

}  // namespace Tessmoor::Rix::Unit::ClassChangeResult
