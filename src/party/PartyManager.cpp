/*
 * Runs the formation as a screen of its own, around the shared `PartyEditManager` panel. `Init`
 * wires the panel, the dialog and the save button; `Setup` then loads the parties and lifts the
 * loading cover last. `OnReturn` takes over what was picked on a screen above and claims music and
 * header again. The save button follows the state of the edits frame by frame.
 */
#include "party/PartyManager.h"

#include "app/ModalManager.h"
#include "assets/BackgroundManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "party/PartyEditDataManager.h"
#include "party/PartyEditManager.h"

namespace Tessmoor::Rix::Party {

using Kind = RixDef::Party::Kind;

constexpr int kBackground = 39900101;

PartyManager::PartyManager() = default;

void PartyManager::Init() {
  SceneBaseManager::Init();
  PartyEditManager::Instance()->Init(m_MainCanvasGroup, false);
  m_TextModalObject = ModalManager::Instance()->CreateSceneModal(NodeName() + "TextModal");
  m_TextModalObject->Init();
  m_DecideButton->Setup("決定");
  // The confirmation is the callback of the save, so it doesn't appear when saving fails.
  m_DecideButton->button()->SetButtonOnClick(
      [this] { Start(PartyEditManager::Instance()->OnDecide([this] { ShowSaved(); })); });
}

void PartyManager::OnFrame() {
  // Asked anew in each frame, so no edit has to notify the button. During an exchange it stays off
  // even if there are changes to save.
  m_DecideButton->SetInteractable(PartyEditDataManager::Instance()->isDirty() &&
                                  !PartyEditManager::Instance()->IsExchange());
}

Task<> PartyManager::Setup() {
  co_await BackgroundManager::Instance()->ShowImage(kBackground);
  ShowHeader();
  Start(PlayMusic());
  co_await PartyEditManager::Instance()->Setup(Kind::Default, RixDef::Party::JoinSuppoter::Off);
  co_await LoadingManager::Instance()->HideAsync();
}

Task<> PartyManager::OnReturn() {
  co_await PartyEditManager::Instance()->OnReturn();
  Start(PlayMusic());
  ShowHeader();
  co_await LoadingManager::Instance()->HideAsync();
}

Task<> PartyManager::PlayMusic() {
  return SoundManager::Instance()->PlayBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Home01));
}

void PartyManager::ShowHeader() {
  using RixDef::Common::HeaderTitle;
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetImageHeaderTitle(HeaderTitle::Party);
  header.ShowButtonHeader();
  // Header and hooks are shared between screens, which is why this runs on entering and again on
  // every return.
  PartyEditManager::Instance()->GuardScreen();
}

void PartyManager::ShowSaved() {
  PartyEditManager::ShowSaved(*m_TextModalObject, [this] { m_TextModalObject->Hide(); });
}

}  // namespace Tessmoor::Rix::Party
