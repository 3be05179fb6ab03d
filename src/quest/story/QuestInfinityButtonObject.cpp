/*
 * Switches the dungeon's button between open and locked, with an animated change from one to the
 * other.
 */
#include "quest/story/QuestInfinityButtonObject.h"

#include "engine/anim/Animator.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Quest {

QuestInfinityButtonObject::QuestInfinityButtonObject() = default;

void QuestInfinityButtonObject::SetEnable(bool b) {
  m_Button->SetEnabled(b);
  m_ButtonImage->SetEnabled(b);
  m_LockButton->SetActive(!b);
}

// Image and lock are both off while the light plays. The end handlers are added before Play, so
// they are in place when it ends.
void QuestInfinityButtonObject::PlayOpenAnimation(std::function<void()> animEndEvent) {
  m_ButtonImage->SetEnabled(false);
  m_LockButton->SetActive(false);
  m_OpenEffect->AddOpenAnimationEndEvent(std::move(animEndEvent));
  m_OpenEffect->AddOpenAnimationEndEvent([this] { SetEnable(true); });
  m_OpenEffectAnimator->Play("Open");
}

}  // namespace Tessmoor::Rix::Quest
