/*
 * Shows the character that the list left in the temporary store. The manager first lets the data
 * manager read it, then builds the buttons and the picture from it. A tap on a button reads the
 * same data again to link the stories, stores the result and opens the story's scene over this
 * one.
 */
#include "archive/charastory/ArchiveCharaStoryBookDetailManager.h"

#include "archive/ArchiveScreen.h"
#include "archive/Replay.h"
#include "archive/charastory/ArchiveCharaStoryBookManager.h"
#include "assets/CharactorImage.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "storage/SaveDataManager.h"
#include "ui/ButtonExtension.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Archive::CharaStoryBookDetail {

using CharaStoryBook::StoryListItem;

// Callers dereference this without a test of their own; they are reached only after Setup has
// found it filled.
static const auto& Selected() {
  return ArchiveCharaStoryBookDetailDataManager::Instance()->selectedCharaStoryBookData();
}

void ArchiveCharaStoryBookDetailDataManager::Init() {
  m_SelectedCharaStoryBookData = SaveDataManager::Instance()->TmpLoad<CharaStoryBook::CharaStoryBookData>(
      CharaStoryBook::Defines::TmpSaveKey, false);
}

// --- a story's button ---

StoryBtn::StoryBtn() = default;

void StoryBtn::Setup(const StoryListItem& item) {
  m_StoryId = item.storyId;
  m_Text->SetText(item.title);
  m_Text->SetAlpha(item.clear_flg ? 1 : 0.5f);
  m_Lock->SetActive(!item.clear_flg);
  m_Button->SetInteractable(item.clear_flg);
  m_Button->SetButtonOnClick([this] { OnTap(); });
}

void StoryBtn::OnTap() {
  setupStoryMenuData();
  SoundManager::Instance()->StopVoiceAll(true);
  Replay::SaveStory(m_StoryId);
  ArchiveScreen::Open(SCENE::Story);
}

// The menu takes the cleared stories up to the first gap. With 11 and 12 cleared, 13 not and 14
// cleared, a tap on 12 stores {11, 12}, while a tap on 14 stores {14} alone.
void StoryBtn::setupStoryMenuData() {
  std::vector<int32_t> ids;
  for (const StoryListItem& story : Selected()->storyList) {
    if (!story.clear_flg) break;
    ids.push_back(story.storyId);
  }
  if (!std::ranges::count(ids, m_StoryId)) ids = {m_StoryId};  // cleared out of turn: it has no neighbours
  StoryMenuData book = Replay::Link(SCENE::Archive_CharaStoryBookDetail, ids);
  Replay::SaveBook(book, m_StoryId);
}

// --- screen ---

void ArchiveCharaStoryBookDetailController::Prepare() { ArchiveCharaStoryBookDetailManager::Instance()->Init(); }

Task<> ArchiveCharaStoryBookDetailController::Setup() {
  ArchiveScreen::ShowHeader(ArchiveScreen::CloseQuietly);
  co_await ArchiveCharaStoryBookDetailManager::Instance()->Setup();
  co_await LoadingManager::Instance()->HideAsync();
}

ArchiveCharaStoryBookDetailManager::ArchiveCharaStoryBookDetailManager() = default;

void ArchiveCharaStoryBookDetailManager::Init() {
  SceneBaseManager::Init();
  CommonHeaderManager::Instance()->SetImageHeaderTitle("キャラストーリー");
}

Task<> ArchiveCharaStoryBookDetailManager::Setup() {
  ArchiveCharaStoryBookDetailDataManager::Instance()->Init();
  // Without a character the screen stays empty, but the controller still goes on to take the
  // overlay away.
  if (Selected()) co_await setupDetail();
}

Task<> ArchiveCharaStoryBookDetailManager::setupDetail() {
  // The buttons are there at once; the picture is waited for, so the overlay hides its loading.
  setupStoryButtons();
  co_await setupStandImage();
}

void ArchiveCharaStoryBookDetailManager::setupStoryButtons() {
  for (const StoryListItem& story : Selected()->storyList) {
    AddCopy<StoryBtn>(*m_StoryBtnPrefab, *m_BtnList).Setup(story);
  }
}

Task<> ArchiveCharaStoryBookDetailManager::setupStandImage() { return m_CharactorImage->Setup(Selected()->mCharaId); }

// The buttons and the picture are kept from Setup, so only the music and the header are restored.
Task<> ArchiveCharaStoryBookDetailManager::OnReturn() {
  co_await ArchiveScreen::PlayBgm();
  // Before the overlay goes: from then on the player can open the next story.
  ArchiveScreen::ShowHeader(ArchiveScreen::CloseQuietly);
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Archive::CharaStoryBookDetail
