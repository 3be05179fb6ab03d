/*
 * Fades a panel of buttons in and out and can bring in another panel once this one is gone.
 */
#include "archive/top/Menu.h"

namespace Tessmoor::Rix::Archive {

Menu::Menu() = default;

void Menu::Init(bool isTopMenu) {
  isShow = false;
  if (!isTopMenu) SetActive(false);
}

void Menu::Show() {
  SetActive(true);
  Fade(true);
}

void Menu::Hide(Menu* nextMenu) {
  Fade(false);
  // Attached after Fade, which has just replaced m_Fade; set earlier, it would belong to the old
  // tween. A null nextMenu means that this panel goes and none follows.
  m_Fade.OnComplete([this, next = Ref<Menu>(nextMenu)] {
    if (next) next->Show();
    SetActive(false);
  });
}

void Menu::Fade(bool show) {
  isShow = show;
  m_CanvasGroup->blocksTaps = show;
  m_CanvasGroup->alpha = show ? 0.0f : 1.0f;
  m_Fade.Kill();
  m_Fade = FadeTo(*m_CanvasGroup, show ? 1 : 0, kFadeTime);
}

}  // namespace Tessmoor::Rix::Archive
