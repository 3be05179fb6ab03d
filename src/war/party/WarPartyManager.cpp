/*
 * Puts the shared party editor into a screen for the war party. PartyEditManager does the editing
 * and saving, while this screen adds the decide button, the stage settings and the header. The
 * stage comes from the enemy list's data manager, which must therefore exist before Setup.
 */
#include "war/party/WarPartyManager.h"

#include "app/ModalManager.h"
#include "app/TransitionSceneManager.h"
#include "header/CommonHeaderManager.h"
#include "party/PartyEditDataManager.h"
#include "party/PartyEditManager.h"
#include "war/enemy/WarEnemyListDataManager.h"

namespace Tessmoor::Rix::War {

using Party::PartyEditManager;

WarPartyManager::WarPartyManager() = default;

void WarPartyManager::Init() {
  SceneBaseManager::Init();
  PartyEditManager::Instance()->Init(m_MainCanvasGroup, false);
  m_TextModalObject = ModalManager::Instance()->CreateSceneModal(NodeName() + "TextModal");
  m_TextModalObject->Init();
  m_DecideButton->Setup("決定");
  // The steps are nested: OnDecide is handed a step that shows the saved notice, and the notice is
  // handed `leave`, which pops this screen.
  m_DecideButton->button()->SetButtonOnClick([this] {
    const auto leave = [this] { Start(TransitionSceneManager::Instance()->PopTransition()); };
    Start(PartyEditManager::Instance()->OnDecide(
        [this, leave] { PartyEditManager::ShowSaved(*m_TextModalObject, leave); }));
  });
  m_QuestReadySettingObject->Init(*m_QuestFieldModal);
}

// Asked anew on each call, so the button follows the editor without being told of changes. It
// needs changes to save and no exchange under way.
void WarPartyManager::OnFrame() {
  m_DecideButton->SetInteractable(Party::PartyEditDataManager::Instance()->isDirty() &&
                                  !PartyEditManager::Instance()->IsExchange());
}

Task<> WarPartyManager::Setup() {
  Need(WarEnemyListDataManager::Instance() != nullptr);
  co_await ShowBattlefield();
  showHeader();
  m_QuestReadySettingObject->Setup(WarEnemyListDataManager::Instance()->GetResponseData().stage);
  co_await PartyEditManager::Instance()->Setup(RixDef::Party::Kind::War, RixDef::Party::JoinSuppoter::Off);
  co_await LoadingManager::Instance()->HideAsync();
}

Task<> WarPartyManager::OnReturn() {
  co_await PartyEditManager::Instance()->OnReturn();
  showHeader();
  co_await LoadingManager::Instance()->HideAsync();
}

void WarPartyManager::showHeader() {
  SetTitle(HeaderTitle::WarParty);
  CommonHeaderManager::Instance()->ShowCommonHeader();
  PartyEditManager::Instance()->GuardScreen();
}

}  // namespace Tessmoor::Rix::War
