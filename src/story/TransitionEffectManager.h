#pragma once
#include "base/SingletonComponent.h"
#include "engine/view/RuleFade.h"

namespace Tessmoor::Rix::PlayStory {

/// Covers the stage from one place to the next. A cover stays until a line takes it away.
class TransitionEffectManager : public SingletonComponent<TransitionEffectManager> {
 public:
  enum class Horizontal { Left, Right };

  TransitionEffectManager();
  void Init();
  /// `StoryLineData::TransitionEffectType`
  void PlayTransitionEffect(int effectType);

 private:
  Child<RuleFade> m_Fade{this, ""};
  std::map<Horizontal, Sprite> textureDic;
};

}  // namespace Tessmoor::Rix::PlayStory
