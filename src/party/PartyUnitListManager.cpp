/*
 * Runs the unit choice screen: Init prepares the list, SceneStart fills it and uncovers the
 * screen, and PopTransition closes it.
 */
#include "party/PartyUnitListManager.h"

#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "engine/ui/UiTweens.h"
#include "header/CommonHeaderManager.h"
#include "party/PartyUnitListObject.h"

namespace Tessmoor::Rix::Party {

PartyUnitListManager::PartyUnitListManager() = default;

void PartyUnitListManager::Init() {
  SceneBaseManager::Init();
  m_PartyUnitListObject->Init();
}

Task<> PartyUnitListManager::SceneStart() {
  CommonHeaderManager::Instance()->SetBackBtnEvent([this] { PopTransition(); });
  // Not awaited, so the loading cover goes while nodes are still coming.
  m_PartyUnitListObject->Start(m_PartyUnitListObject->CreateList());
  co_await LoadingManager::Instance()->HideAsync();
}

void PartyUnitListManager::PopTransition() {
  // A back tap or a choice made during the fade is dropped here, so the scene is popped once.
  if (!m_Leave.IsRunning()) m_Leave = Start(Leave());
}

Task<> PartyUnitListManager::Leave() {
  const TouchBlock block;
  co_await FadeTo(*m_MainCanvasGroup, 0, 0.18);
  co_await TransitionSceneManager::Instance()->PopTransition();
}

}  // namespace Tessmoor::Rix::Party
