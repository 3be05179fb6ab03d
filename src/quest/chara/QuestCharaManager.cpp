/*
 * Runs the screen where a unit is picked for its character's quest. The first entry loads the
 * quest data, then the background, and then builds the list; a return skips the loading and the
 * building and only shows again what is there. Both paths set the header and end by taking the
 * loading screen away.
 */
#include "quest/chara/QuestCharaManager.h"

#include "app/SceneMoves.h"
#include "assets/BackgroundManager.h"
#include "header/CommonHeaderManager.h"
#include "quest/KindScreens.h"
#include "quest/chara/QuestCharaDataManager.h"
#include "quest/chara/UnitListObject.h"

namespace Tessmoor::Rix::Quest::Chara {

QuestCharaManager::QuestCharaManager() = default;

void QuestCharaManager::Init() {
  SceneBaseManager::Init();
  unitListObject->Init();
}

void QuestCharaManager::ShowHeader() {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetBackBtnEvent([] { ReplaceScene("Home"); });
  header.ShowButtonHeader();
  header.SetImageHeaderTitle(RixDef::Common::HeaderTitle::QuestCharaTop);
}

Task<> QuestCharaManager::Setup() {
  // This has to come before the list is built, because each of its nodes looks up its quest in the
  // loaded data.
  Need(co_await QuestCharaDataManager::Instance()->Setup());
  ShowHeader();
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::QuestChara);
  // The build is started and not awaited, so the music and the end of the loading screen don't
  // wait for the whole list.
  Start(unitListObject->Build());
  co_await PlayMusic(ToString(RixDef::Bgm::BgmList::Generic04));
  Show();
  co_await LoadingManager::Instance()->HideAsync();
}

Task<> QuestCharaManager::OnReturn() {
  ShowHeader();
  Start(BackgroundManager::Instance()->ShowImage(BgDefine::QuestChara));
  Show();
  co_await LoadingManager::Instance()->HideAsync();
}

void QuestCharaManager::Show() {
  m_MainCamera->SetEnabled(true);
  unitListObject->Show();
}

void QuestCharaManager::Hide() {
  m_MainCamera->SetEnabled(false);
  unitListObject->Hide();
}

}  // namespace Tessmoor::Rix::Quest::Chara
