/*
 * Sets or fades a node's alpha, with at most one fade kept at a time.
 */
#include "quest/QuestNode.h"

#include "engine/anim/Animator.h"

namespace Tessmoor::Rix::Quest {

QuestNode::QuestNode() = default;

void QuestNode::SetAlpha(float alpha) {
  // A fade still running would overwrite the new value on its next step.
  m_Fade.Kill();
  MyCanvasGroup->alpha = alpha;
}

Tween QuestNode::Fade(float alpha) {
  m_Fade.Kill();
  return m_Fade = FadeTo(*MyCanvasGroup, alpha, 0.12).SetEase(Ease::Linear);
}

void QuestNode::DeactiveAfterHide() {
  Fade(0).OnComplete([this] { SetActive(false); });
}

}  // namespace Tessmoor::Rix::Quest
