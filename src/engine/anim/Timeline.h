#pragma once
#include "engine/Component.h"
#include "engine/anim/AnimatorFile.h"
#include "engine/anim/Moving.h"

namespace Engine {

/// Plays one long clip, once: a film made of nodes. It begins with its node, unless it is paused before its first
/// frame.
class Timeline : public Component, private Moving {
 public:
  Prop<std::string> file{this, "file"};  // see AnimatorFile::LoadTimeline

  void Play() { m_Playing = true; }
  void Pause() { m_Playing = false; }
  /// Seconds of game time. At the end it stays at the duration.
  double Time() const { return m_Time; }
  double Duration() const { return GetClip().length; }

  void OnEnable() override { StartMoving(Animators); }
  void OnDisable() override { StopMoving(); }

 private:
  void Move(double seconds) override;
  void Settle() override;
  const Clip& GetClip() const;

  mutable std::shared_ptr<const Clip> m_Clip;
  std::vector<Ref<Node>> m_Targets;
  double m_Time = 0;
  size_t m_NextCue = 0;
  bool m_Playing = true;
  bool m_Shown = false;
};

}  // namespace Engine
