// Music: two channels that fade into each other.
#include "engine/Resources.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix {

SoundChannel* SoundManager::NowBgmChannel() const {
  return m_BgmSouces.empty() ? nullptr : m_BgmSouces[size_t(bgmIdx)].Get();
}

Task<> SoundManager::PlayBgm(std::string bgm) {
  co_await While([this] { return isCrossFadeBgm; });
  if (playBgmData && playBgmData->Name == bgm) co_return;
  const bool isKnown = m_BgmDataDic.contains(bgm);
  const std::shared_ptr<const BgmData> data = co_await FindBgm(bgm);
  if (!isKnown) {
    // Other music may have begun meanwhile.
    co_await While([this] { return isCrossFadeBgm; });
    if (playBgmData && playBgmData->Name == bgm) co_return;
  }
  if (!data || !data->Clip || m_BgmSouces.empty()) co_return;

  SoundChannel& old = *NowBgmChannel();
  bgmIdx = (bgmIdx + 1) % MaxBgmChannel;
  SoundChannel& channel = *NowBgmChannel();
  isCrossFadeBgm = true;
  FadeMusic(old, 0, 0.5).OnComplete([this, &old] {
    Clear(old);
    isCrossFadeBgm = false;
  });
  Clear(channel);
  channel.SetClip(data->Clip);
  LoopBgm(channel, *data);
  channel.Play();
  FadeMusic(channel, Settings().bgm, 0.5);
  playBgmData = data;
  co_await NextFrame();
}

void SoundManager::LoopBgm(SoundChannel& channel, const BgmData& data) {
  if (data.Info) channel.SetLoopRange(data.Info->LoopStartTime, data.Info->LoopEndTime);
}

void SoundManager::PlayPresetBgm(const std::string& bgm) {
  if (!m_BgmDataDic.contains(bgm)) {
    auto data = std::make_shared<BgmData>();
    data->Name = bgm;
    data->Clip = SoundClip::Load(kPresetBgmDataPath + bgm);
    std::string text;
    if (Resources::Text(kPresetBgmDataPath + bgm, text)) data->Info = ReadInfo(text);
    m_BgmDataDic[bgm] = data;
  }
  Start(PlayBgm(bgm));
}

void SoundManager::StopBgm(bool nullify) {
  SoundChannel* channel = NowBgmChannel();
  if (!channel) return;
  channel->Stop();
  if (!nullify) return;
  channel->SetClip(nullptr);
  playBgmData = nullptr;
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
