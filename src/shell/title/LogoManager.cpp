/*
 * Fades the logo in and out once the splash has ended, starts the music beside it, blackens the
 * ground and moves on to the title scene.
 */
#include "shell/title/LogoManager.h"

#include "app/SceneMoves.h"
#include "core/definitions/RixDef.h"
#include "engine/platform/Device.h"
#include "engine/ui/UiTweens.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix {

LogoManager::LogoManager() = default;

Task<> LogoManager::Present() {
  co_await Until(&Device::IsSplashFinished);
  co_await Seconds(0.3);
  Start(PlayMusic());
  co_await FadeTo(*m_CorpLogoImage, 1, 0.8).SetDelay(0.8);
  co_await FadeTo(*m_CorpLogoImage, 0, 0.4).SetDelay(1.5);
  co_await Seconds(0.2);
  // Not awaited: the wait below lasts the same 0.8 seconds, so change both together.
  ColorTo(*m_CorpLogoBgImage, Color::Black(), 0.8);
  co_await Seconds(0.8);
  ReplaceScene("Title");
}

Task<> LogoManager::PlayMusic() {
  co_await Seconds(0.3);
  SoundManager::Instance()->PlayPresetBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Title01));
}

}  // namespace Tessmoor::Rix
