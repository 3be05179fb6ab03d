/*
 * Fades the title plate in and out and ties its help button to the present scene. m_IsShow records
 * the wish and not the progress of the fade, so IsShow is false as soon as Hide is called, while
 * the plate may still be visible.
 */
#include "header/ImageHeaderObject.h"

#include "app/SubtutorialManager.h"
#include "app/TransitionSceneManager.h"
#include "core/records/Notify.h"
#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix {

ImageHeaderObject::ImageHeaderObject() = default;

void ImageHeaderObject::Fade(float alpha) {
  m_Fade.Kill();
  m_Fade = FadeTo(*m_CanvasGroup, alpha, 0.2f);
}

void ImageHeaderObject::Show() {
  const TransitionSceneManager* scenes = TransitionSceneManager::Instance();
  const SCENE scene = scenes ? scenes->NowScene() : SCENE::None;
  // Comes before the early return below, because the scene may have changed while the plate stayed
  // up.
  VisibleHelpBtn(Data::SubtutorialExt::ExistSubtutorialScene(scene), [scene] {
    if (SubtutorialManager* help = SubtutorialManager::Instance()) help->Start(help->Show(scene));
  });
  m_CanvasGroup->blocksTaps = true;
  if (m_IsShow) return;
  m_IsShow = true;
  Fade(1);
}

void ImageHeaderObject::Hide() {
  m_IsShow = false;
  m_CanvasGroup->blocksTaps = false;
  Fade(0);
}

void ImageHeaderObject::VisibleHelpBtn(bool visible, std::function<void()> action) {
  // The earlier scene's action goes first, so a hidden button is left without one.
  m_TitleHelpBtn->Clear();
  m_TitleHelpCanvasGroup->alpha = visible ? 1 : 0;
  m_TitleHelpCanvasGroup->blocksTaps = visible;
  if (visible) m_TitleHelpBtn->SetButtonOnClick(std::move(action));
}

}  // namespace Tessmoor::Rix
