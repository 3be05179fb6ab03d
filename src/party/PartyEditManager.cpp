#include "party/PartyEditManager.h"

#include "app/ModalManager.h"
#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "engine/ui/UiTweens.h"
#include "party/PartyResourceManager.h"
#include "ui/UnitDetailModal.h"

namespace Tessmoor::Rix::Party {

PartyEditManager::PartyEditManager() = default;

void PartyEditManager::Init(CanvasGroup* sceneCanvasGroup, bool isUseSuppoterBtn) {
  PartyResourceManager::Instance()->Init();
  m_SceneCanvasGroup = sceneCanvasGroup;
  m_PartySlider->Init(isUseSuppoterBtn);
}

Task<> PartyEditManager::Setup(RixDef::Party::Kind kind, RixDef::Party::JoinSuppoter joinSuppoter) {
  return m_PartySlider->Setup(kind, joinSuppoter);
}

Task<> PartyEditManager::OnReturn() {
  co_await m_PartySlider->ReflectSelectUnit();
  co_await Fade(1);
}

Tween PartyEditManager::Fade(float alpha) { return FadeTo(*m_SceneCanvasGroup, alpha, 0.18); }

Task<> PartyEditManager::Open(SCENE scene) {
  {
    const TouchBlock block;
    co_await Fade(0);
  }
  co_await TransitionSceneManager::Instance()->PushTransition(
      TransitionScene::Create(std::string(Name(scene)), LoadMode::Additive, true, LoadingParam::Transparent(0)));
}

Sprite PartyEditManager::GetSprite(const std::string& name) {
  return PartyResourceManager::Instance()->GetSprite(name);
}

Task<> PartyEditManager::ShowUnitDetailModal(std::shared_ptr<Data::PlayerUnit> main,
                                             std::shared_ptr<Data::PlayerUnit> sub) {
  co_await ModalManager::Instance()->UnitDetailModal()->Show(main, sub);
}

}  // namespace Tessmoor::Rix::Party
