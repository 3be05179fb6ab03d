#include "story/BackgroundManager.h"

#include "story/PlayStoryResourceManager.h"
#include "ui/ScreenUtility.h"

namespace Tessmoor::Rix::PlayStory {

BackgroundManager::BackgroundManager() = default;

void BackgroundManager::Init() {
  const float rate = ScreenUtility::AspectRatioRate();
  if (rate <= ScreenUtility::kAspectRatio_2_1) {
    GetNode().SetScale(rate <= ScreenUtility::kAspectRatio_iPhoneX ? 1.15f : 1.1f);
  }
  // It fills a window of any shape, also while it shakes.
  const Vec2 units = Screen::Units() / GetNode().Scale().x;
  const float size = std::max({units.x / Screen::kWidth, units.y / Screen::kHeight, 1.0f}) * 1.025f;
  GetNode().SetSize(Vec2{Screen::kWidth, Screen::kHeight} * size);
  SetBackGroundEnable(false);
}

void BackgroundManager::PlayBg(const BackgroundData& bgData) {
  SetBackGroundEnable(bgData.id != -1);
  // One that can't be had leaves the former place, or the dark ground of the beginning.
  const Sprite place = PlayStoryResourceManager::Instance()->GetBackground(bgData.id);
  if (!place) return;
  bgImage->SetSprite(place);
  bgImage->SetColor(Color::White());
}

}  // namespace Tessmoor::Rix::PlayStory
