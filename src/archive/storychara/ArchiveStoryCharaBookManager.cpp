/*
 * Shows a list of characters and opens a dialog with the history of the one tapped. The controller
 * fetches the records, prepares music and header, lets the manager turn the records into nodes and
 * lifts the loading screen last. A tap on a node clears its mark, reports it as read and passes
 * the node's record through the manager to the dialog.
 */
#include "archive/storychara/ArchiveStoryCharaBookManager.h"

#include "archive/ArchiveCalls.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "shell/menus/MenuScreen.h"
#include "ui/ButtonExtension.h"
#include "ui/PageCharaObject.h"

namespace Tessmoor::Rix::Archive::StoryChara {

Task<> ArchiveStoryCharaDataManager::GetStoryCharaData() {
  auto answer = co_await FetchByGet<std::vector<StoryCharaData>>(Url::GetStoryCharaUrl);
  // After a failure the previous list stays, and the menu is built from that.
  if (answer) m_StoryCharaList = std::move(*answer);
}

Task<> ArchiveStoryCharaDataManager::UpdateStoryCharaNewFlg(int32_t archive_story_chara_id) {
  return SendRead(Url::ReadStoryCharaUrl, StoryCharaUpdateNewFlgParam{archive_story_chara_id});
}

// --- list ---

CharaBtnNode::CharaBtnNode() = default;

void CharaBtnNode::Setup() {
  m_Button->SetButtonOnClick([this] { OnTap(); });
}

void CharaBtnNode::OnTap() {
  // The icon itself tells whether the entry is unread. Once it is off, further taps skip this
  // block and only open the dialog.
  if (IsOnNewIcon()) {
    m_Data.newFlg = false;
    SetNewIcon(false);
    // Nothing waits for this call: the dialog opens meanwhile, and the mark is gone whether or not
    // the server answers.
    Start(ArchiveStoryCharaDataManager::UpdateStoryCharaNewFlg(m_Data.mArchiveStoryCharaId));
  }
  ArchiveStoryCharaBookManager::Instance()->ShowModal(m_Data);
}

void CharaStoryBookMenuObject::Setup() {
  for (const StoryCharaData& data : ArchiveStoryCharaDataManager::Instance()->storyCharaList()) AddNode(data);
}

// --- screen ---

void ArchiveStoryCharaBookController::Prepare() { ArchiveStoryCharaBookManager::Instance()->Init(); }

Task<> ArchiveStoryCharaBookController::Setup() {
  // The records must be in place before the manager's Setup below, which makes the nodes from
  // them.
  co_await ArchiveStoryCharaDataManager::Instance()->GetStoryCharaData();
  co_await MenuScreen::PreloadBgm();
  ArchiveScreen::ShowHeader(ArchiveStoryCharaBookManager::OnBackButton);
  MenuScreen::PlayBgm();
  co_await ArchiveStoryCharaBookManager::Instance()->Setup();
  co_await LoadingManager::Instance()->HideAsync();
}

ArchiveStoryCharaBookManager::ArchiveStoryCharaBookManager() = default;

void ArchiveStoryCharaBookManager::Init() {
  SceneBaseManager::Init();
  m_CharaStoryBookMenuObject->Init();
  m_ArchiveStoryCharaBookModal->Init();
  CommonHeaderManager::Instance()->SetImageHeaderTitle("人物史");
}

Task<> ArchiveStoryCharaBookManager::Setup() {
  m_CharaStoryBookMenuObject->Setup();
  co_await m_PageCharaObject->Setup(PageCharaObject::PageCharaType::Archive);
  m_PageCharaObject->Show();
  // Gives the new nodes a frame before the controller hides the loading screen.
  co_await NextFrame();
}

void ArchiveStoryCharaBookManager::ShowModal(const StoryCharaData& data) {
  SoundManager::Instance()->StopVoiceAll(true);
  // Started as a task of its own, since Show may have to wait for a picture.
  Start(m_ArchiveStoryCharaBookModal->Show(data));
}

}  // namespace Tessmoor::Rix::Archive::StoryChara
