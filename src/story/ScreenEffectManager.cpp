/*
 * Plays the effect of a line on the whole stage: a colour filter, or a shake of background and
 * characters. `Init` must find the characters' node before the first effect. Each new effect first
 * finishes the shake before it.
 */
#include "story/ScreenEffectManager.h"

#include "core/records/StoryData.h"
#include "story/BackgroundManager.h"

namespace Tessmoor::Rix::PlayStory {

ScreenEffectManager::ScreenEffectManager() = default;

void ScreenEffectManager::Init() { charaObj = GetNode().FindDeep("Characters"); }

void ScreenEffectManager::PlayScreenEffect(int type) {
  using Type = StoryLineData::ScreenEffectType;
  Skip();  // else it would go on in the new line
  BackgroundManager& background = *BackgroundManager::Instance();
  background.SetDefaultPos();
  charaObj->SetLocalPosition({0, 0, 0});
  const auto shake = [](NodeArg node, float strength) { return Shake(node, 0.3, strength, 100, 270).SetDelay(0.5); };
  switch (Type(type)) {
    case Type::Normal:
    case Type::Grayscale:
    case Type::SepiaTone:
      // Each of the three sets both filters, so one replaces the other and `Normal` clears both. A
      // shake leaves them as they are.
      m_Greyscale->SetEnabled(Type(type) == Type::Grayscale);
      m_SepiaTone->SetEnabled(Type(type) == Type::SepiaTone);
      break;
    case Type::Shake:
      m_ScreenAnimation = shake(background, 10);
      m_CharaAnimation = shake(charaObj, 100);
      break;
    default:
      break;
  }
}

void ScreenEffectManager::Skip() {
  // The field is emptied before the shake is completed, so a second `Skip` doesn't complete it
  // again.
  std::exchange(m_ScreenAnimation, {}).Complete();
  std::exchange(m_CharaAnimation, {}).Complete();
}

}  // namespace Tessmoor::Rix::PlayStory
