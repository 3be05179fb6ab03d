/*
 * Plays one animated effect at a time over the stage: waits for the delay, creates the effect, and
 * destroys it when its animator ends. Starting another one skips the present one first, even if
 * the new type is 0.
 */
#include "story/StoryEffectManager.h"

#include "engine/anim/Animator.h"
#include "engine/ui/Canvas.h"
#include "story/PlayStoryResourceManager.h"

namespace Tessmoor::Rix::PlayStory {

StoryEffectManager::StoryEffectManager() = default;

void StoryEffectManager::PlayScreenAnimationEffect(int type, float delay) {
  Skip();
  m_PlayFullScreenEffectCoroutine = Start(ScreenAnimationEffect(type, delay));
}

Task<> StoryEffectManager::ScreenAnimationEffect(int type, float delay) {
  if (type == 0) co_return;
  if (delay > 0) co_await Seconds(delay);
  Node* effect = PlayStoryResourceManager::Instance()->InstantiateFullScreenEffect(type, &m_Canvas->GetNode());
  if (!effect) co_return;
  m_FullScreenEffect = effect;
  co_await WaitForEnd(effect->GetBelow<Animator>());
  Node::Destroy(m_FullScreenEffect.Get());
}

void StoryEffectManager::Skip() {
  // The task is stopped before the node goes, or one still in its delay would create its effect
  // after the skip.
  Stop(std::exchange(m_PlayFullScreenEffectCoroutine, {}));
  Node::Destroy(m_FullScreenEffect.Get());
}

}  // namespace Tessmoor::Rix::PlayStory
