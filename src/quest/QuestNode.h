#pragma once
#include "engine/anim/Cue.h"
#include "engine/anim/PlayedStates.h"
#include "ui/NodeExtensions.h"

namespace Engine {
class Animator;
}

namespace Tessmoor::Rix::Quest {

/// What the nodes of chapters, episodes and stages share: they fade out, and a new one opens with an animation.
class QuestNode : public Component {
 public:
  QuestNode();
  void SetAlpha(float alpha);
  void DeactiveAfterHide();
  /// Stays for later openings.
  void AddOpenAnimationEndEvent(std::function<void()> action) { m_OpenAnimationEndEvent.Add(std::move(action)); }
  virtual void OnOpenAnimationEndEvent() { m_OpenAnimationEndEvent(); }

 protected:
  /// Ends the fade before it.
  Tween Fade(float alpha);

  Child<CanvasGroup> MyCanvasGroup{this, ""};
  Child<Animator> m_Animator{this, ""};

 private:
  PlayedStates m_OpenState{this, "", {"Open"}};
  Cue m_OpenEnd{this, "OnOpenAnimationEndEvent", &QuestNode::OnOpenAnimationEndEvent, {"Open"}};
  Engine::Event<> m_OpenAnimationEndEvent;
  Tween m_Fade;
};

/// Node `index` of a list that is filled in order, switched on. The first is the template of those that are missing.
template <class T>
T& NodeAt(std::vector<Ref<T>>& nodes, size_t index) {
  if (index == nodes.size()) nodes.emplace_back(&AddCopy(*nodes.front()));
  nodes.at(index)->SetActive(true);
  return *nodes[index];
}

}  // namespace Tessmoor::Rix::Quest
