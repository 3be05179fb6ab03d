/*
 * Plays one of two effects over a dialog and keeps a flag that tells whether one is running. Init
 * makes both effects and leaves them inactive, so it has to come before either start call. A start
 * call turns the canvas on, shows its effect, waits for the end and then takes both away again.
 */
#include "unit/arms/ArmsAnimation.h"

#include "assets/PrefabResourceManager.h"
#include "core/definitions/RixDef.h"
#include "engine/anim/Animator.h"

namespace Tessmoor::Rix::UI::Arms {

namespace Prefab = RixDef::PrefabDefine::Common;

constexpr Vec2 kLvUpAnimationPos{-245, 56}, kEvolveAnimationPos{-368, 141};

ArmsAnimation::ArmsAnimation() = default;

void ArmsAnimation::Init() {
  SetPlaying(false);
  m_LvUpAnimation = CreateEffect(Prefab::kLevelUpAnimation, kLvUpAnimationPos);
  m_EvolveAnimation = CreateEffect(Prefab::kArmsEvolveAnimation, kEvolveAnimationPos);
}

Animator* ArmsAnimation::CreateEffect(std::string_view name, Vec2 position) {
  Animator* effect = PrefabResourceManager::Instance()->InstantiatePrefabComponent<Animator>(
      PrefabTag::Common, Prefab::kUnitAndArmsEffectPath, name, &GetNode());
  effect->GetNode().SetPosition(position);
  effect->GetNode().SetLayerBelow(GetNode().Layer());
  effect->SetActive(false);
  return effect;
}

Task<> ArmsAnimation::StartLvUpAnimation() { return Play(m_LvUpAnimation); }
Task<> ArmsAnimation::StartEvolveAnimation() { return Play(m_EvolveAnimation); }

void ArmsAnimation::SetPlaying(bool isPlaying) {
  m_IsAnimation = isPlaying;
  m_Canvas->SetEnabled(isPlaying);
  m_CanvasGroup->alpha = isPlaying ? 1.0f : 0.0f;
}

Task<> ArmsAnimation::Play(Ref<Animator> effect) {
  SetPlaying(true);
  effect->SetActive(true);
  co_await WaitForEnd(effect);
  effect->SetActive(false);
  // The flag drops only after the effect is inactive, so whoever polls IsAnimation goes on with
  // nothing left on screen.
  SetPlaying(false);
}

}  // namespace Tessmoor::Rix::UI::Arms
