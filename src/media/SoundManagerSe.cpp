// Sound effects and jingles: sixteen channels, taken in turn whether they are free or not.
#include "media/SoundManager.h"

namespace Tessmoor::Rix {

SoundChannel* SoundManager::NextSeChannel() {
  // Moves on before it takes: the first effect gets channel 1, and after 15 comes 0.
  seIdx = (seIdx + 1) % MaxSeChannel;
  return m_SeSouces.empty() ? nullptr : m_SeSouces[size_t(seIdx)].Get();
}

Task<> SoundManager::PlayOnce(SoundChannel* on, std::string se) {
  // Held as a Ref because the channel may be gone by the time the sound has loaded; it is checked
  // after the wait.
  const Ref<SoundChannel> channel = on;
  const Sound sound = co_await FindSound(m_SeDic, se);
  if (!sound || !channel) co_return;
  // A fade-out still running here would pull the new effect down and then stop it.
  EndFadeOut(*channel);
  channel->SetVolume(SeVolume());
  channel->PlayOneShot(sound->Clip);
  co_await While([channel] { return channel->IsPlaying(); });
}

Task<> SoundManager::PlaySe(std::string se) { co_await PlayOnce(NextSeChannel(), std::move(se)); }

Task<> SoundManager::PlayCommonSe(RixDef::Se::CommonSE commonSe) { return PlaySe(std::string(Name(commonSe))); }

Task<> SoundManager::PlayAcrossSceneSe(std::string se) { return PlayOnce(m_AcrossSceneSeSouce, std::move(se)); }

Task<> SoundManager::PlayLoopSe(std::string se) {
  // Unlike PlayOnce, this ends as soon as the sound has begun, and StopLoopSe ends the sound
  // itself.
  const Sound sound = co_await FindSound(m_SeDic, se);
  if (!sound || !m_LoopSeSouce) co_return;
  m_LoopSeSouce->SetVolume(SeVolume());
  m_LoopSeSouce->SetClip(sound->Clip);
  m_LoopSeSouce->Play();
}

void SoundManager::PauseLoopSe(bool pause) {
  if (pause) {
    m_LoopSeSouce->Pause();
  } else {
    m_LoopSeSouce->Play();
  }
}

void SoundManager::StopLoopSe() { Clear(*m_LoopSeSouce); }

Task<> SoundManager::PlayJingle(std::string jingle) {
  const Ref<SoundChannel> channel = NextSeChannel();
  Ref<SoundChannel> music;
  m_IsPlayJingle = true;
  // Also when the task ends with the screen that has started it.
  const Guard end([this, &music] {
    // The guard sees `music` by reference, as it is set only once the jingle is found. Until then
    // it is empty, and RestoreMusic leaves the volume alone.
    m_IsPlayJingle = false;
    RestoreMusic(music, 0.1);
  });
  const Sound sound = co_await FindSound(m_SeDic, jingle);
  if (!sound || !channel) co_return;
  music = NowBgmChannel();
  // A tenth of its usual level: a setting of 0.8 and a share of 0.5 give 0.4, lowered to 0.04.
  FadeMusic(*music, BgmVolume() * 0.1f, 0.1);
  EndFadeOut(*channel);
  // A jingle stands in for the music, so it follows the music's setting and not that of the
  // effects.
  channel->SetVolume(Settings().bgm);
  channel->PlayOneShot(sound->Clip);
  co_await While([channel] { return channel->IsPlaying(); });
}

void SoundManager::StopSeAll(bool isFade) {
  for (const auto& channel : m_SeSouces) {
    if (m_IsPlayJingle && channel->IsPlaying()) {
      RestoreMusic(NowBgmChannel(), 0.5);
      // Dropped at the first channel found playing, so the music is restored once and not for each
      // channel.
      m_IsPlayJingle = false;
    }
    if (isFade) {
      FadeOut(*channel, 0.3);
    } else {
      Clear(*channel);
    }
  }
}

}  // namespace Tessmoor::Rix
