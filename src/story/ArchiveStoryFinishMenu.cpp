/*
 * Shows a small dialog when a story of a book ends and leads to its neighbours, to the same story
 * again or back to the choice. The book's position lives in the record under
 * `KEY_ARCHIVE_STORY_MENU_DATA`, which is read afresh for each decision. `Init` must run first, as
 * it makes the dialog that the other methods use; `Setup` then fits the buttons to the position,
 * and `Show` opens the dialog. A story button moves the stored position, so `Setup` is needed
 * again before the next `Show`.
 */
#include "story/ArchiveStoryFinishMenu.h"

#include "app/ModalManager.h"
#include "app/TransitionSceneManager.h"
#include "storage/SaveDataManager.h"
#include "story/StoryManager.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::Story {

static constexpr char kOwnScene[] = "Story", kPlayerScene[] = "PlayStory";

// Read many times between two saves, hence `isFlush` false; `OnBackButton` does the flushing. With
// no record the default one is used.
static Archive::StoryMenuData Book() {
  constexpr bool isFlush = false;
  const auto book =
      SaveDataManager::Instance()->TmpLoad<Archive::StoryMenuData>(SaveKeys::KEY_ARCHIVE_STORY_MENU_DATA, isFlush);
  return book.value_or(Archive::StoryMenuData());
}

/// A story that could not be had has no screen.
static bool IsPlayerOpen() { return TransitionSceneManager::Instance()->NowScene() == SCENE::PlayStory; }

ArchiveStoryFinishMenu::ArchiveStoryFinishMenu() = default;

void ArchiveStoryFinishMenu::Init() {
  repeatStoryBtn->Setup("もう一度見る");
  backMenuBtn->Setup("選択画面に戻る");
  backMenuBtn->button()->SetButtonOnClick([this] { OnBackButton(); });
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::Small)
      .SetDisplayTitle(false)
      .SetDisplayWindowImage(false)
      .SetDisplayCloseBtn(false)
      .SetContents(GetNode());
}

void ArchiveStoryFinishMenu::Setup() {
  const std::pair<StoryButtonType, ButtonExtension*> buttons[] = {{StoryButtonType::Prev, prevStoryBtn},
                                                                  {StoryButtonType::Next, nextStoryBtn},
                                                                  {StoryButtonType::Repeat, repeatStoryBtn->button()}};
  for (const auto& [type, button] : buttons) {
    button->SetActive(GetStoryId(type) != 0);
    // The button keeps its type, not a story's id, so a press looks the id up at the position
    // stored by then.
    button->SetButtonOnClick([this, type] { OnStoryButton(type); });
  }
}

// A position outside the list gives 0 for every type, which makes `Setup` hide all three story
// buttons: with 3 entries, -1 and 3 do so.
int ArchiveStoryFinishMenu::GetStoryId(StoryButtonType type) const {
  const Archive::StoryMenuData book = Book();
  if (book.m_Position < 0 || book.m_Position >= int(book.m_StoryIdsList.size())) return 0;
  const Archive::StoryIds& ids = book.m_StoryIdsList[size_t(book.m_Position)];
  return type == StoryButtonType::Next   ? ids.m_NextStoryId
         : type == StoryButtonType::Prev ? ids.m_PrevStoryId
                                         : ids.m_CurrentStoryId;
}

void ArchiveStoryFinishMenu::Show() {
  if (IsPlayerOpen()) ModalManager::Instance()->MoveParentScene(*m_ModalObject, kOwnScene, kPlayerScene);
  m_ModalObject->Show();
}

void ArchiveStoryFinishMenu::Hide(std::function<void()> action) {
  m_ModalObject->SetHideEndEvent(std::move(action));
  m_ModalObject->Hide();
}

void ArchiveStoryFinishMenu::OnStoryButton(StoryButtonType type) {
  m_ModalObject->SetTouchEnable(false);  // one story at a time
  // The id is taken before the position moves, else a step would be counted twice. At position 1,
  // Next starts the `m_NextStoryId` of entry 1 and then stores position 2.
  StoryManager::Instance()->ChangeStory(GetStoryId(type));
  Archive::StoryMenuData book = Book();
  book.m_Position += type == StoryButtonType::Next ? 1 : type == StoryButtonType::Prev ? -1 : 0;
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_ARCHIVE_STORY_MENU_DATA, book);
  // It would go with the player's screen.
  if (IsPlayerOpen()) ModalManager::Instance()->MoveParentScene(*m_ModalObject, kPlayerScene, kOwnScene);
}

void ArchiveStoryFinishMenu::OnBackButton() {
  SaveDataManager::Instance()->TmpFlush(SaveKeys::KEY_ARCHIVE_STORY_MENU_DATA);
  Hide(nullptr);
  CloseStory();
}

}  // namespace Tessmoor::Rix::Story
