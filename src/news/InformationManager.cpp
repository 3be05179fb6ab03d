/*
 * Runs the news screen: the controller loads the data and the manager switches between the list
 * and the page of one entry. Prepare has to come before Setup, because Init creates the web view
 * that the first ReplaceContents already hides. A tap on a row comes back here through SelectId
 * and ReplaceContents.
 */
#include "news/InformationManager.h"

#include "app/SceneMoves.h"
#include "app/TransitionSceneManager.h"
#include "assets/InfoResourceManager.h"
#include "header/CommonHeaderManager.h"
#include "news/InformationDataManager.h"
#include "news/InformationDetailObject.h"
#include "news/InformationObject.h"

namespace Tessmoor::Rix::Information {

InformationManager::InformationManager() = default;

void InformationManager::Init() {
  SceneBaseManager::Init();
  informationObject->Init();
  informationDetailObject->Init();
}

void InformationManager::Setup() {
  headerObject->backButton->SetButtonOnClick([this] { OnBackButton(); }, ButtonExtension::kCloseBtnSePath);
  // Dereferences the optional unchecked, so pageData must be filled by now; the controller makes
  // sure of it with Need.
  informationObject->Setup(*InformationDataManager::Instance()->pageData);
  ReplaceContents(Phase::List);
}

// For Phase::Detail, SelectId must be set beforehand, as it picks the page to load.
void InformationManager::ReplaceContents(Phase nextPhase) {
  nowPhase = nextPhase;
  if (nextPhase == Phase::Detail) {
    informationObject->Hide();
    informationDetailObject->Show(SelectId);
  } else {
    informationDetailObject->Hide();
    informationObject->Show();
  }
}

void InformationManager::OnBackButton() {
  // The first press on a page leads back to the list, and the next one leaves the screen.
  if (nowPhase == Phase::Detail) return ReplaceContents(Phase::List);
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  // A second press during a running scene change is dropped, so the scene isn't popped twice.
  if (!scenes.IsMoving()) PopScene();
}

void InformationController::Prepare() {
  CommonHeaderManager::Instance()->Hide();
  InformationManager::Instance()->Init();
}

Task<> InformationController::Setup() {
  InformationDataManager& data = *InformationDataManager::Instance();
  co_await data.Setup();
  Need(data.pageData.has_value());
  InformationManager::Instance()->Setup();
  // Gives the new rows a frame before the loading display goes away.
  co_await NextFrame();
  co_await LoadingManager::Instance()->HideAsync();
}

void InformationController::OnDestroy() {
  // Asked first, so that Instance() is reached only while there is one to release.
  if (InfoResourceManager::IsInstance()) InfoResourceManager::Instance()->ReleaseAll();
}

}  // namespace Tessmoor::Rix::Information
