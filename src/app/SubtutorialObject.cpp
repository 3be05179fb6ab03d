/*
 * Fades the help window in and out and hands its pictures to the slider. Init must come first,
 * then Setup and Show for each opening. The flags follow the fade, so the manager can tell an open
 * window from one that is closing.
 */
#include "app/SubtutorialObject.h"

#include "app/SubTutorialSlider.h"
#include "app/SubtutorialManager.h"
#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix {

SubtutorialObject::SubtutorialObject() = default;

void SubtutorialObject::Init() {
  m_Slider->Init(true, 300);
  m_CanvasGroup->alpha = 0;
  m_CanvasGroup->blocksTaps = false;
}

void SubtutorialObject::Setup(std::vector<Sprite> sprites, std::function<void()> closeEvent) {
  m_CloseButton->SetButtonOnClick(std::move(closeEvent));
  m_Slider->SetSlideSprites(std::move(sprites));
}

void SubtutorialObject::Show(bool enableWindowImage) {
  // Reopened during a fade-out, the window would otherwise lose its new slides when the old fade
  // completes.
  m_Fade.Kill();
  m_Scale.Kill();
  m_IsDisp = m_IsShowing = true;
  m_IsHiding = false;
  m_WindowImage->SetEnabled(enableWindowImage);
  m_CloseButtonImage->SetAlpha(1);
  m_Slider->SetCloseButtonImage(enableWindowImage ? nullptr : m_CloseButtonImage.Get());
  SubtutorialManager::Instance()->EnableOverlay(true);
  GetNode().SetScale(0);
  m_Scale = ScaleTo(GetNode(), 1, 0.2f);
  m_Fade = FadeTo(*m_CanvasGroup, 1, 0.2f).OnComplete([this] { m_IsShowing = false; });
  m_CanvasGroup->blocksTaps = true;
}

void SubtutorialObject::Hide() {
  if (!m_IsDisp || m_IsHiding) return;
  m_Fade.Kill();
  m_IsShowing = false;
  m_IsHiding = true;
  SubtutorialManager::Instance()->EnableOverlay(false);
  // The slides are cleared and taps let through only when the window can no longer be seen.
  m_Fade = FadeTo(*m_CanvasGroup, 0, 0.2f).OnComplete([this] {
    m_IsDisp = m_IsHiding = false;
    m_CanvasGroup->blocksTaps = false;
    m_Slider->ClearSlide();
  });
}

}  // namespace Tessmoor::Rix
