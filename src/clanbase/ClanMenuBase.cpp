/*
 * Fades the clan panels in and out and clears the rows of their lists. Show and Hide share one
 * tween, and the canvas is enabled from the start of a fade-in to the end of a fade-out, which is
 * what IsShow reports.
 */
#include "clanbase/ClanMenuBase.h"

#include "header/CommonHeaderManager.h"

namespace Tessmoor::Rix::Clan {

static constexpr double kShowDuration = 0.18, kHideDuration = 0.1;

void ClanMenuBase::Init() {
  m_Canvas->SetEnabled(false);
  m_CanvasGroup->alpha = 0;
  if (m_CloseButton) m_CloseButton->onClick.Set(GoBack);
}

void ClanMenuBase::GoBack() {
  if (const auto back = CommonHeaderManager::Instance()->GetBackBtnEvent()) back();
}

void ClanMenuBase::Show(bool isSoon) {
  // Ends a fade-out still running, whose completion would otherwise disable the canvas of the
  // panel just shown again.
  m_Fade.Kill();
  m_Canvas->SetEnabled(true);
  m_CanvasGroup->blocksTaps = true;
  m_Fade = FadeTo(*m_CanvasGroup, 1, isSoon ? 0 : kShowDuration);
}

void ClanMenuBase::Hide(bool isSoon) {
  m_Fade.Kill();
  m_CanvasGroup->blocksTaps = false;  // a second tap on the close button would leave the screen
  m_Fade = FadeTo(*m_CanvasGroup, 0, isSoon ? 0 : kHideDuration).OnComplete([this] { m_Canvas->SetEnabled(false); });
}

void ClearRows(Component& model) {
  model.SetActive(false);
  const Node& list = *model.GetNode().Parent();
  // Goes from the last child to the first, so a removal can't shift those still to come. The model
  // is recognised by its address and kept.
  for (int i = list.ChildCount(); i-- > 0;) {
    if (list.ChildAt(i) != &model.GetNode()) Node::Destroy(list.ChildAt(i));
  }
}

}  // namespace Tessmoor::Rix::Clan
