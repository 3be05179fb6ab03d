/*
 * Turns a transition number from the story data into a black slide or a white fade on a single
 * RuleFade. Slides take their pattern from the sprites loaded in Init, so Init has to come first.
 */
#include "story/TransitionEffectManager.h"

#include "core/records/StoryData.h"
#include "engine/Resources.h"

namespace Tessmoor::Rix::PlayStory {

TransitionEffectManager::TransitionEffectManager() = default;

void TransitionEffectManager::Init() {
  textureDic = {{Horizontal::Left, Resources::FindSprite("Textures/Rule/NormalLeft")},
                {Horizontal::Right, Resources::FindSprite("Textures/Rule/NormalRight")}};
}

void TransitionEffectManager::PlayTransitionEffect(int effectType) {
  using Type = StoryLineData::TransitionEffectType;
  // Numbers without a case do nothing, so the present cover stays as it is.
  switch (Type(effectType)) {
    case Type::BlackSlideIn:
      m_Fade->ComeIn(Color::Black(), 0.5, textureDic[Horizontal::Left]);
      break;
    case Type::BlackSlideOut:
      m_Fade->GoOut(Color::Black(), 0.5, textureDic[Horizontal::Right]);
      break;
    case Type::WhiteFadeIn:
      m_Fade->ComeIn(Color::White(), 0.8);
      break;
    case Type::WhiteFadeOut:
      m_Fade->GoOut(Color::White(), 0.8);
      break;
    default:
      break;
  }
}

}  // namespace Tessmoor::Rix::PlayStory
