#pragma once
#include "base/SingletonComponent.h"
#include "engine/view/ImageEffect.h"

namespace Tessmoor::Rix::PlayStory {

/// Colours the whole stage, or shakes it. It stands on the stage's camera.
class ScreenEffectManager : public SingletonComponent<ScreenEffectManager> {
 public:
  ScreenEffectManager();
  void Init();
  /// `StoryLineData::ScreenEffectType`
  void PlayScreenEffect(int type);
  /// Ends the shaking.
  void Skip();

 private:
  Child<Greyscale> m_Greyscale{this, ""};
  Child<SepiaTone> m_SepiaTone{this, ""};
  Ref<Node> charaObj;
  Tween m_ScreenAnimation, m_CharaAnimation;
};

}  // namespace Tessmoor::Rix::PlayStory
