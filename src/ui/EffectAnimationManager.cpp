/*
 * Plays the loaded effects in the order of their paths, showing each one while its animator runs.
 * Load replaces the earlier copies and keeps the new ones inactive; Play starts a task that checks
 * the current animator once a frame.
 */
#include "ui/EffectAnimationManager.h"

#include "base/Record.h"
#include "engine/Resources.h"
#include "engine/anim/Animator.h"

namespace Tessmoor::Rix {

template struct Describes<EffectAnimationData>;

static Animator* AnimatorOf(const Ref<Node>& effect) {
  Node* first = effect ? effect->ChildAt(0) : nullptr;
  return first ? first->Get<Animator>() : nullptr;
}

void EffectAnimationManager::Load(Node& parent, const std::vector<std::string>& pathArray) {
  for (const auto& effect : m_AnimationList) Node::Destroy(effect.Get());
  m_AnimationList.clear();
  for (const std::string& path : pathArray) {
    Node* effect = Resources::Template(path);
    if (!effect) continue;
    m_AnimationList.emplace_back(&Node::Instantiate(*effect, &parent));
    m_AnimationList.back()->SetActive(false);
  }
}

void EffectAnimationManager::Play() { m_Playing = Start(PlayAll()); }

Task<> EffectAnimationManager::PlayAll() {
  m_IsFinish = false;
  // A copy, because Load may clear the member list while this task waits for a frame.
  const std::vector<Ref<Node>> effects = m_AnimationList;
  for (const auto& effect : effects) {
    if (!effect) continue;
    effect->SetActive(true);
    // Looked up again after each wait, since the effect may be gone by then. Setting the speed
    // here lets Pause and CancelPause act within a frame.
    while (Animator* animator = AnimatorOf(effect)) {
      animator->speed = m_Speed;
      if (animator->NormalizedTime() >= 1) break;
      co_await NextFrame();
    }
    if (effect) effect->SetActive(false);
  }
  m_IsFinish = true;
}

void EffectAnimationManager::Stop() {
  for (const auto& effect : m_AnimationList) {
    if (!effect) continue;
    effect->SetActive(true);  // begins its animation anew
    effect->SetActive(false);
  }
  Component::Stop(std::exchange(m_Playing, {}));
}

}  // namespace Tessmoor::Rix
