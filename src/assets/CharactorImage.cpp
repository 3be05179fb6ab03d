/*
 * Shows a character's home picture once it is loaded and plays one of two voices at a tap. Setup
 * has to come first, since it stores the id that the voice needs and connects the button.
 */
#include "assets/CharactorImage.h"

#include "assets/ResourceManager.h"
#include "base/Random.h"
#include "core/definitions/RixDef.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix {

using RixDef::Voice::VoiceList;

static constexpr VoiceList m_VoiceNoList[] = {VoiceList::Home1, VoiceList::Home2};

CharactorImage::CharactorImage() = default;

void CharactorImage::OnCreate() { m_CharaImage->SetEnabled(false); }

Task<> CharactorImage::Setup(int64_t mCharaId) {
  m_CharaId = mCharaId;
  m_CharaImage->SetEnabled(false);
  ResourceManager& resources = *ResourceManager::Instance();
  co_await resources.SetPicture(m_CharaImage, PictureKind::CharaIllustHome, mCharaId);
  m_CharaImage->SetEnabled(true);
  Start(SoundManager::Instance()->PreloadVoice(mCharaId));  // ready for the first tap
  // Each Setup adds one more handler, so a second one would start two voices at one tap.
  m_Button->onClick.Add([this] { Start(PlayVoice(0)); });
}

Task<> CharactorImage::PlayVoice(int) {
  // The highest index, 1 for two voices; it follows the list when that grows.
  const int last = static_cast<int>(std::size(m_VoiceNoList)) - 1;
  co_await SoundManager::Instance()->PlayVoice(m_CharaId, m_VoiceNoList[Random::Range(0, last)], false);
}

}  // namespace Tessmoor::Rix
