#include "story/BackgroundManager.h"

#include "story/PlayStoryResourceManager.h"
#include "ui/ScreenUtility.h"

namespace Tessmoor::Rix::PlayStory {

BackgroundManager::BackgroundManager() = default;

void BackgroundManager::OnFrame() {
  const float rate = ScreenUtility::AspectRatioRate();
  const float scale = rate > ScreenUtility::kAspectRatio_2_1       ? 1
                      : rate > ScreenUtility::kAspectRatio_iPhoneX ? 1.1f
                                                                   : 1.15f;
  GetNode().SetScale(scale);
  // It fills a window of any shape, also while it shakes.
  GetNode().SetSize(Vec2{Screen::kWidth, Screen::kHeight} * (std::max(Screen::Cover() / scale, 1.0f) * 1.025f));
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
