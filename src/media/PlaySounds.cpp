#include "media/PlaySounds.h"

#include "media/SoundManager.h"
#include "storage/GameSettingManager.h"

namespace Tessmoor::Rix {

void PlayBGM::OnEnable() {
  if (!m_Bgm.Get()) return;
  SoundManager& sound = *SoundManager::Instance();
  const GameSettingManager* settings = GameSettingManager::Instance();
  // The channels only: the player's own setting is nothing that a scene may change.
  sound.ChangeBGMVolume(m_Volume * (settings ? settings->BgmVolume() : 1), false);
  Start(sound.PlayBgm(m_Bgm->get()->Name()));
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
