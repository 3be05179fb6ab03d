#include "assets/BackgroundManager.h"

#include "engine/Resources.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Screen.h"

namespace Tessmoor::Rix {

static constexpr const char* kDefaultBackgroundResourcePath = "Sprites/Common/default_bg";
static constexpr const char* kHomeBackgroundResourcePath = "Sprites/Background/Night";

BackgroundManager::BackgroundManager() = default;

void BackgroundManager::OnCreate() {
  if (BecomeInstance()) Hide();
}

void BackgroundManager::OnFrame() {
  // It fills a window of any shape without being distorted.
  const Vec2 units = Screen::Units();
  m_BackgroundImage->GetNode().SetScale(std::max(units.x / Screen::kWidth, units.y / Screen::kHeight));
}

Task<> BackgroundManager::SetBgImage(int imageId) {
  m_BackgroundImage->SetSprite(
      Resources::FindSprite(imageId == BgDefine::Home ? kHomeBackgroundResourcePath : kDefaultBackgroundResourcePath));
  co_return;
}

void BackgroundManager::SetShown(bool shown) {
  m_BackgroundCamera->SetEnabled(shown);
  m_BackgroundCanvas->SetEnabled(shown);
}

}  // namespace Tessmoor::Rix
