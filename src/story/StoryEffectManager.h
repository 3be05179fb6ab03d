#pragma once
#include "base/SingletonComponent.h"

namespace Engine {
class Canvas;
}

namespace Tessmoor::Rix::PlayStory {

/// Animated effects over the whole stage. Each plays once.
class StoryEffectManager : public SingletonComponent<StoryEffectManager> {
 public:
  StoryEffectManager();
  /// `type` is a `StoryLineData::ScreenAnimationEffectType`, `delay` are seconds.
  Task<> ScreenAnimationEffect(int type, float delay);
  void PlayScreenAnimationEffect(int type, float delay);
  /// Takes away the one on the screen, or the one that waits.
  void Skip();

 private:
  Child<Canvas> m_Canvas{this, ""};
  TaskHandle m_PlayFullScreenEffectCoroutine;
  Ref<Node> m_FullScreenEffect;
};

}  // namespace Tessmoor::Rix::PlayStory
