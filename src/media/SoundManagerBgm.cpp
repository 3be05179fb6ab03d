// Music: two channels that fade into each other.
#include "media/SoundManager.h"

namespace Tessmoor::Rix {

SoundChannel* SoundManager::NowBgmChannel() const {
  return m_BgmSouces.empty() ? nullptr : m_BgmSouces[size_t(bgmIdx)].Get();
}

bool SoundManager::isCrossFadeBgm() const {
  return std::ranges::any_of(m_BgmSouces, [this](const auto& channel) { return IsFadingOut(*channel); });
}

SoundChannel& SoundManager::NextBgmChannel(double seconds) {
  SoundChannel& old = *NowBgmChannel();
  // The fade that raises music is kept in another map than the fade-outs, so FadeOut wouldn't
  // replace it and both would set the volume.
  m_MusicFades[&old].Kill();
  FadeOut(old, seconds);
  bgmIdx = (bgmIdx + 1) % MaxBgmChannel;
  return *NowBgmChannel();
}

Task<> SoundManager::PlayBgm(std::string bgm, float share) {
  // Asked anew after each wait, since another call may have changed the music in the meantime.
  const auto isPlaying = [&] { return playBgmData && playBgmData->Name == bgm; };
  const Sound data = isPlaying() ? playBgmData : co_await FindSound(m_BgmDataDic, bgm);
  if (!data || m_BgmSouces.empty()) co_return;
  // With two channels, the next one may still be fading out, and the end of that fade would clear
  // the new clip. Music that has become the present one needn't wait.
  co_await While([&] { return isCrossFadeBgm() && !isPlaying(); });
  const bool isShareNew = std::exchange(m_BgmShare, share) != share;
  if (isPlaying()) {
    if (isShareNew) RestoreMusic(NowBgmChannel(), 0.5);
    co_return;
  }
  SoundChannel& channel = NextBgmChannel(0.5);
  Clear(channel);
  channel.SetClip(data->Clip);
  if (data->Info) channel.SetLoopRange(data->Info->LoopStartTime, data->Info->LoopEndTime);
  // Begins silent and rises in the half second in which the old music falls.
  channel.SetVolume(0);
  channel.Play();
  FadeMusic(channel, BgmVolume(), 0.5);
  playBgmData = data;
  co_await NextFrame();
}

void SoundManager::PlayPresetBgm(const std::string& bgm) {
  LoadPreset(m_BgmDataDic, kPresetBgmDataPath, bgm);
  // Checked first, so that a name the program lacks isn't looked for in the bundles.
  if (m_BgmDataDic.Get(bgm)) Start(PlayBgm(bgm));
}

void SoundManager::StopBgm(bool nullify) {
  if (m_BgmSouces.empty()) return;
  // The index moves on to the other channel while the old one fades, so a later PauseBgm doesn't
  // reach the music that is ending.
  NextBgmChannel(0.3);
  if (nullify) playBgmData = nullptr;
}

void SoundManager::PauseBgm(bool pause) {
  SoundChannel* channel = NowBgmChannel();
  if (!channel) return;
  if (pause) {
    channel->Pause();
  } else {
    channel->Play();
  }
}

}  // namespace Tessmoor::Rix
