#pragma once
#include "clan/ClanResourceManager.h"
#include "engine/anim/Animator.h"
#include "engine/anim/PlayedStates.h"

namespace Tessmoor::Rix::Clan {

/// A layer of the sky, which passes by for ever.
class ClanSkyObject : public Component {
 public:
  static constexpr float kFrontDuration = 50, kBackDuration = 150;  // seconds for its width

  /// One of `ClanResourceManager::Sky`.
  void Init(int sky);
  Task<> Setup();

 private:
  Child<RawImage> m_SkyImage{this, "Image"};
  Child<Image> m_Picture{this, "Image"};  // switched off: it only receives what the other one shows
  int m_SkyId = 0;
  float m_Duration = kBackDuration;
};

/// A cloud by the island. Its picture, way and pace are drawn by lot.
class ClanCloud : public Component {
 public:
  /// For a number from 0 to 1.
  static int PictureOf(float lot);

  void Init();
  Task<> Setup();

 private:
  Child<Animator> m_Animator{this, ""};
  PlayedStates m_States{this, "", {"Stay1", "Stay2"}};
  Child<Image> m_Image{this, "Image"};
};

}  // namespace Tessmoor::Rix::Clan
