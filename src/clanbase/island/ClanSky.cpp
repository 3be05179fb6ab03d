/*
 * Loads the pictures of the sky layers and clouds and sets them moving, the sky in an endless
 * scroll and the clouds by an animation drawn by lot.
 */
#include "clanbase/island/ClanSky.h"

#include "assets/BackgroundManager.h"
#include "ui/RixRandom.h"

namespace Tessmoor::Rix::Clan {

using Common::RixRandom::MakeRandom;
using Kind = ClanResourceManager::ResourceKind;

void ClanSkyObject::Init(int sky) {
  m_SkyId = sky;
  m_Duration = sky == ClanResourceManager::Sky::FrontBack ? kFrontDuration : kBackDuration;
}

Task<> ClanSkyObject::Setup() {
  BackgroundManager::FixAspectRatio(m_SkyImage->GetNode());
  co_await ClanResourceManager::Instance()->SetResourceToImage(Kind::Sky, m_Picture.Get(), m_SkyId);
  // The sprite is there only after the load above. Without one the layer is switched off.
  m_SkyImage->picture = m_Picture->sprite.Get();
  m_SkyImage->SetEnabled(m_Picture->HasSprite());
  const auto scroll = [](RawImage& sky, float x) { sky.scroll = Vec2{x, 0}; };
  Animate(*m_SkyImage, [](RawImage&) { return 0.0f; }, scroll, 1.0f, m_Duration).SetEase(Ease::Linear).SetLoops(-1);
}

// Adds up the rates until they reach the number: 0.5 is above 0.2 but not above 0.55, which gives
// picture 2.
int ClanCloud::PictureOf(float lot) {
  static constexpr float kCloudImageRateList[] = {0.2f, 0.35f, 0.45f};
  int id = 0;
  float sum = 0;
  for (float rate : kCloudImageRateList) {
    ++id;
    if ((sum += rate) >= lot) break;
  }
  return id;
}

void ClanCloud::Init() {
  m_Animator->Play(MakeRandom(0, 2) == 0 ? "Stay1" : "Stay2");
  m_Animator->speed = MakeRandom(0.75f, 1.0f);
}

Task<> ClanCloud::Setup() {
  return ClanResourceManager::Instance()->SetResourceToImage(Kind::Cloud, m_Image.Get(),
                                                             PictureOf(MakeRandom(0.0f, 1.0f)));
}

}  // namespace Tessmoor::Rix::Clan
