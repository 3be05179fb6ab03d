/*
 * Fills and opens the dialog with one character's history. Init wraps the component's node in a
 * modal object; Show then writes the short texts, loads the picture if it is not there yet and
 * opens the dialog. The content stays transparent until the modal reports that it has opened, and
 * only then gets its description and fades in.
 */
#include "archive/storychara/ArchiveStoryCharaBookModal.h"

#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "assets/ResourceManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Archive::StoryChara {

ArchiveStoryCharaBookModal::ArchiveStoryCharaBookModal() = default;

void ArchiveStoryCharaBookModal::Init() {
  // One closure serves the close button and the modal's own close event, so both ways out behave
  // alike.
  const auto close = [this] { m_ModalObject->Hide(true, true); };
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(GetNode())
      .SetDisplayTitle(false)
      .SetDisplayWindowImage(false)
      .SetContents(GetNode())
      .SetCloseEvent(close)
      .SetBackKeyEventIdx(0)
      .SetDisplayCloseBtn(false);
  m_CloseButton->SetButtonOnClick(close);
  m_CanvasGroup->alpha = 0;
}

Task<> ArchiveStoryCharaBookModal::Show(StoryCharaData data) {
  // A fade left from the last opening would raise alpha again after the reset below.
  m_Fade.Kill();
  m_CanvasGroup->alpha = 0;
  m_Data = std::move(data);
  m_CharaName->SetText(m_Data.name);
  m_Country->SetText(m_Data.country);
  m_Birthday->SetText(m_Data.birthday);

  ResourceManager& resources = *ResourceManager::Instance();
  if (!resources.IsAlreadyLoadCharaIllustHome(m_Data.mCharaId)) {
    // The record was moved into m_Data before this wait, so the code after it must read the member
    // and not the parameter.
    co_await UnderOverlay(resources.PreloadCharaIllustHome(m_Data.mCharaId));
  }
  m_CharaImage->SetSprite(resources.GetCharaIllustHome(m_Data.mCharaId));
  m_ModalObject->SetShowEndEvent([this] { ShowContent(); });
  m_ModalObject->Show();
}

void ArchiveStoryCharaBookModal::ShowContent() {
  m_CharaDescription->SetText(m_Data.description);
  // Leftover momentum would carry the view away from the top, where the next line puts it.
  m_ScrollRect->StopInertia();
  m_ScrollRect->SetVertical(1);
  m_Fade = FadeTo(*m_CanvasGroup, 1, 0.18);
}

}  // namespace Tessmoor::Rix::Archive::StoryChara
