/*
 * Joins the dungeon's map button to the light that plays when it opens. The animation's end
 * reaches the button through a cue and an event: the cue in the effect calls
 * OnOpenAnimationEndEvent, which runs the actions added beforehand.
 */
#pragma once
#include "engine/anim/Cue.h"
#include "engine/anim/PlayedStates.h"

namespace Engine {
class Animator;
}
namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::Quest {

/// The light in which the dungeon's button opens.
class QuestInfinityOpenEffect : public Component {
 public:
  void AddOpenAnimationEndEvent(std::function<void()> action) { m_OpenAnimationEndEvent.Add(std::move(action)); }
  void OnOpenAnimationEndEvent() { m_OpenAnimationEndEvent(); }

 private:
  PlayedStates m_States{this, "", {"Open"}};
  // Tied to the "Open" state by name, so renaming that state means changing it here, in m_States
  // and in PlayOpenAnimation.
  Cue m_End{this, "OnOpenAnimationEndEvent", &QuestInfinityOpenEffect::OnOpenAnimationEndEvent, {"Open"}};
  Engine::Event<> m_OpenAnimationEndEvent;
};

/// The map's way into the dungeon, or a lock in its place.
class QuestInfinityButtonObject : public Component {
 public:
  QuestInfinityButtonObject();
  ButtonExtension& button() const { return *m_Button; }
  ButtonExtension& lockButton() const { return *m_LockButton; }
  void SetEnable(bool b);
  void PlayOpenAnimation(std::function<void()> animEndEvent);

 private:
  Child<ButtonExtension> m_Button{this, ""}, m_LockButton{this, "Lock"};
  Child<Image> m_ButtonImage{this, ""};
  Child<Animator> m_OpenEffectAnimator{this, "OpenEffect"};
  // On the same node as the animator above, so what that one plays can set off this component's
  // cue.
  Child<QuestInfinityOpenEffect> m_OpenEffect{this, "OpenEffect"};
};

}  // namespace Tessmoor::Rix::Quest
