/*
 * Shows one character from the home data's list, plays its voice and swaps it for a neighbour on a
 * flick. Init must come first, as it records the resting position on which each new picture is
 * placed; Setup then picks and loads a character, and Show fades it in. A press is judged on
 * release by its length and sideways travel. isSlide is true from the start and during a slide,
 * and only the end of a fade-in clears it, so releases before that are ignored.
 */
#include "home/HomeCharacterObject.h"

#include "assets/ResourceManager.h"
#include "base/Random.h"
#include "engine/World.h"
#include "engine/ui/UiTweens.h"
#include "home/HomeDataManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Home {

static constexpr double kFadeTime = 0.2, kPause = 0.1;

HomeCharacterObject::HomeCharacterObject() = default;

void HomeCharacterObject::Init() {
  m_FirstPosition = charaObject->Position();
  Hide();
}

Task<> HomeCharacterObject::Setup() {
  isSetup = false;
  charaList = HomeDataManager::Instance()->homeData->m_chara_id_arr;
  if (!charaList.empty()) {
    charaIndex = Random::Range(0, int(charaList.size()) - 1);
    co_await setCharaImage();
  }
  isSetup = true;
}

void HomeCharacterObject::Show() {
  if (charaList.empty()) return;
  canvas->SetEnabled(true);
  CharaFadeIn();
}

void HomeCharacterObject::OnPointerDown(Vec2 position) {
  touchPosition = position;
  touchTime = World::Get().GetClock().time;
}

void HomeCharacterObject::OnPointerUp(Vec2 position) {
  const double held = World::Get().GetClock().time - touchTime;
  if (isSlide || held < TapTime) return;
  if (charaList.size() < 2) return PlayBackVoice();
  const float dx = position.x - touchPosition.x;
  // A finger moving left, say dx = -60, asks for the next character.
  charaSlideDirection = dx > 0 ? CharaSlideDirection::Left : CharaSlideDirection::Right;
  if (held < FlickTime && std::abs(dx) > FlickDistance) {
    Start(Slide());
  } else {
    PlayBackVoice();
  }
}

void HomeCharacterObject::PlayBackVoice() {
  using RixDef::Voice::VoiceList;
  static constexpr VoiceList voices[] = {VoiceList::Home1, VoiceList::Home2};
  Start(SoundManager::Instance()->PlayVoice(ShownId(), voices[Random::Range(0, 1)], false));
}

Task<> HomeCharacterObject::Slide() {
  isSlide = true;
  co_await CharaFadeOut();
  co_await Seconds(kPause);
  CharaFadeIn();
}

Task<> HomeCharacterObject::CharaFadeOut() {
  MoveXTo(*charaObject, charaObject->Position().x + Way(), kFadeTime);
  co_await FadeTo(*charaImage, 0, kFadeTime);
  // Going back adds size - 1 because the index is unsigned: with 4 characters, 0 becomes (0 + 3) %
  // 4 = 3.
  const size_t step = charaSlideDirection == CharaSlideDirection::Right ? 1 : charaList.size() - 1;
  charaIndex = (charaIndex + step) % charaList.size();
  co_await setCharaImage();
}

void HomeCharacterObject::CharaFadeIn() {
  PlayBackVoice();
  const Vec2 end = charaObject->Position();
  // For Right, Way() is -30: the picture starts 30 to the right of its place and moves left into
  // it.
  charaObject->SetPosition({end.x - Way(), end.y});
  MoveXTo(*charaObject, end.x, kFadeTime);
  FadeTo(*charaImage, 1, kFadeTime).OnComplete([this] { isSlide = false; });
}

Task<> HomeCharacterObject::setCharaImage() {
  ResourceManager& resources = *ResourceManager::Instance();
  co_await resources.PreloadCharaIllustHome(ShownId());
  charaObject->SetPosition(m_FirstPosition);
  resources.SetCharaIllustHomeByOffset(ShownId(), *charaImage);
}

}  // namespace Tessmoor::Rix::Home
