#include "media/PlaySounds.h"

#include "media/SoundManager.h"

namespace Tessmoor::Rix {

void PlayBGM::OnEnable() {
  // The player's own setting is nothing that a scene may change.
  if (m_Bgm.Get()) Start(SoundManager::Instance()->PlayBgm(m_Bgm->get()->Name(), m_Volume));
}

Task<> PlaySE::Play() {
  SoundManager& sound = *SoundManager::Instance();
  co_await sound.PreloadSe({m_SePath});
  Start(sound.PlaySe(m_SePath));
}

Task<> PlayVoice::Play() {
  SoundManager& sound = *SoundManager::Instance();
  co_await sound.PreloadVoicePageChara(m_MCharaId, {m_VoiceName});
  Start(sound.PlayVoicePageChara(m_MCharaId, m_VoiceName, false));
}

}  // namespace Tessmoor::Rix
