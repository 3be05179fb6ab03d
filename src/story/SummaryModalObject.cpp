/*
 * Puts the story's title and summary into a modal window whose OK button skips the story. Init has
 * to run before the window can be shown or hidden.
 */
#include "story/SummaryModalObject.h"

#include "app/ModalManager.h"
#include "engine/ui/ScrollView.h"
#include "story/StoryUIManager.h"

namespace Tessmoor::Rix::PlayStory {

SummaryModalObject::SummaryModalObject() = default;

void SummaryModalObject::Init() {
  // Closing the window and pressing Cancel do the same: the story stays where it was.
  const auto close = [this] { m_ModalObject->Hide(); };
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::Medium)
      .SetDefaultButtons(UI::ModalObject::DefaultButtonsType::CancelOK)
      .SetDisplayTitle(true, "あらすじ")
      .SetContents(GetNode())
      .SetCloseEvent(close)
      .SetButtonEvent({close, [this] { OnSkipButton(); }});
}

void SummaryModalObject::SetData(const StoryData& storyData) {
  m_ChapterText->SetText(storyData.title);
  m_SummaryText->SetText(storyData.summary);
}

void SummaryModalObject::Show() {
  m_ModalObject->Show();
  m_ScrollRect->SetVertical(1);  // the beginning
}

// Skipping runs the same end actions as a tap after the last line.
void SummaryModalObject::OnSkipButton() {
  m_ModalObject->Hide();
  StoryUIManager::Instance()->OnEndTalk();
}

}  // namespace Tessmoor::Rix::PlayStory
