/*
 * Brings up the sortie screen for the stage chosen in the list, and hands the work on to the party
 * editor and the sortie object. Init has to come first, since it looks up the stage row that Setup
 * and mStage() read. Setup loads the background, fills in both children and then switches the
 * camera on. OnReturn handles coming back from another scene and does not go through Setup again.
 */
#include "quest/sortie/QuestReadyManager.h"

#include "app/SubtutorialManager.h"
#include "app/TransitionSceneManager.h"
#include "assets/BackgroundManager.h"
#include "assets/ResourceManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "party/PartyEditDataManager.h"
#include "party/PartyEditManager.h"
#include "quest/stage/QuestStageDataManager.h"

namespace Tessmoor::Rix::Quest {

using Party::PartyEditManager;
using Stage::QuestStageDataManager;

QuestReadyManager::QuestReadyManager() = default;

void QuestReadyManager::Init() {
  SceneBaseManager::Init();
  Hide();
  m_QuestReadyObject->Init(*m_QuestFieldModal, *m_QuestSkipWarningModal);
  if (const auto* list = QuestStageDataManager::Instance(); list && list->selectQuestStage()) {
    m_MStage = MasterDataManager::Instance()->GetMQuestStage(list->selectQuestStage()->MQuestStageId);
  }
  // Without a chosen stage the second argument is false, the same as for an infinite quest.
  PartyEditManager::Instance()->Init(m_MainCanvasGroup,
                                     m_MStage && m_MStage->quest_kind != RixDef::Quest::kKindInfinite);
}

Task<> QuestReadyManager::Setup() {
  // Everything below reads the stage row, so its absence has to be caught first.
  Need(m_MStage != nullptr);
  Need(co_await DataManager::Instance()->GetCommonData());
  co_await ResourceManager::Instance()->PreloadBackground(m_MStage->stage_background_id);
  m_QuestReadyObject->Setup(*QuestStageDataManager::Instance()->selectQuestStage());
  const auto kind = Party::PartyEditDataManager::computePartyKindFromQuestKind(m_MStage->quest_kind);
  co_await PartyEditManager::Instance()->Setup(kind, RixDef::Party::JoinSuppoter::On);
  ShowHeader();
  // Made transparent before the camera goes on, so that the canvas doesn't appear at once at full
  // strength.
  m_MainCanvasGroup->alpha = 0;
  Show();
  SubtutorialManager& help = *SubtutorialManager::Instance();
  if (!help.IsReadSubtutorial(Data::SubtutorialKind::Quest)) co_await help.Show(Data::SubtutorialKind::Quest);
}

void QuestReadyManager::Show() {
  m_MainCamera->SetEnabled(true);
  PartyEditManager::Instance()->Show();
}

static void ShowSortieTitle() {
  using namespace RixDef::Common;
  CommonHeaderManager::Instance()->SetImageHeaderTitle(HeaderTitle::QuestReady);
}

void QuestReadyManager::ShowHeader() {
  PartyEditManager::Instance()->GuardScreen();
  CommonHeaderManager::Instance()->ShowCommonHeader();
  ShowSortieTitle();
}

Task<> QuestReadyManager::OnReturn() {
  ShowSortieTitle();
  m_MainCamera->SetEnabled(true);
  // Only the unit detail scene calls for the stage's background and music to be put back. The
  // music is started without waiting for it.
  if (TransitionSceneManager::Instance()->PopSceneName() == SCENE::UnitDetail) {
    const QuestStageDataManager& list = *QuestStageDataManager::Instance();
    co_await BackgroundManager::Instance()->ShowImage(list.GetBackgroundId());
    Start(SoundManager::Instance()->PlayBgm(list.GetBgm()));
  }
  co_await PartyEditManager::Instance()->OnReturn();
  Show();
  co_await Seconds(0.5);
  ShowHeader();
  co_await LoadingManager::Instance()->HideAsync();
}

Task<> QuestReadyController::Setup() {
  co_await QuestReadyManager::Instance()->Setup();
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Quest
