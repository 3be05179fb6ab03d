// Voices of the characters: two channels, and the lowering of all else while one speaks.
#include "core/units/UnitUtility.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix {

using Data::UnitUtility::ConvertClassChangeCharaId;  // another class, the same voices

SoundManager::Table& SoundManager::VoicesOf(int64_t charaId) {
  return m_VoiceDic.try_emplace(charaId, kVoiceDataPath + std::to_string(charaId) + "/", ".wav").first->second;
}

/// Side by side, and to their end also when who asked is gone: a character with half of its voices would keep to them.
Task<> SoundManager::LoadVoice(int64_t charaId, std::vector<std::string> voiceNameList) {
  std::erase(m_HoldVoiceList, charaId);
  m_HoldVoiceList.push_back(charaId);
  if (m_HoldVoiceList.size() > kMaxHoldVoiceCount) {
    VoicesOf(m_HoldVoiceList.front()).Clear();
    m_HoldVoiceList.erase(m_HoldVoiceList.begin());
  }
  std::vector<TaskHandle> loads;
  for (const std::string& name : voiceNameList) loads.push_back(Start(LoadSound(VoicesOf(charaId), name)));
  for (const TaskHandle& load : loads) co_await Ended(load);
}

Task<> SoundManager::PreloadVoice(int64_t mCharaId) {
  const int64_t id = ConvertClassChangeCharaId(mCharaId);
  if (std::ranges::count(m_PreloadVoiceList, id)) co_return;
  m_PreloadVoiceList.push_back(id);
  const Guard end([this, id] { std::erase(m_PreloadVoiceList, id); });
  if (!VoicesOf(id).sounds.empty()) co_return;
  std::vector<std::string> names;
  for (const auto& [name, value] : AllOf<RixDef::Voice::VoiceList>()) names.emplace_back(name);
  co_await LoadVoice(id, std::move(names));
}

Task<> SoundManager::PreloadVoicePageChara(int64_t mCharaId, std::vector<std::string> fileNameList) {
  return LoadVoice(ConvertClassChangeCharaId(mCharaId), std::move(fileNameList));
}

Task<> SoundManager::PlayVoice(int64_t mCharaId, RixDef::Voice::VoiceList voice, bool isOverlap) {
  return playVoiceImpl(ConvertClassChangeCharaId(mCharaId), std::string(Name(voice)), isOverlap);
}

Task<> SoundManager::PlayVoicePageChara(int64_t mCharaId, std::string fileName, bool isOverlap) {
  return playVoiceImpl(ConvertClassChangeCharaId(mCharaId), std::move(fileName), isOverlap);
}

Task<> SoundManager::playVoiceImpl(int64_t charaId, std::string fileName, bool isOverlap) {
  constexpr double kFadeTime = 0.4;
  // In real time: a paused battle lets its characters finish.
  auto setEffects = [this](float scale) {
    for (const auto& channel : m_SeSouces) {
      if (channel) FadeTo(*channel, Settings().se * scale, kFadeTime).SetRealTime();
    }
  };

  uint64_t tag = m_VoiceTag;  // its own once it sounds
  Ref<SoundChannel> music;
  bool isItsMark = !std::exchange(m_IsPlayVoice, true);  // one that never sounds leaves an earlier voice's mark alone
  // Also when the task ends with the screen that has started it.
  const Guard end([&, this] {
    if (m_VoiceTag != tag) return;  // it is up to the voice that came later
    if (isItsMark) m_IsPlayVoice = false;
    if (!music) return;
    RestoreMusic(music, kFadeTime).SetRealTime();
    setEffects(1);
  });
  Table& voices = VoicesOf(charaId);
  if (!voices.IsMissing(fileName)) co_await PreloadVoice(charaId);
  const Sound voice = voices.Get(fileName);
  if (!voice || m_VoiceSouces.empty()) co_return;

  const Ref<SoundChannel> channel = m_VoiceSouces[size_t(voiceIdx)];
  for (const auto& other : m_VoiceSouces) {
    if (other != channel && (isOverlap || !other->IsPlaying())) continue;
    EndFadeOut(*other);
    Clear(*other);
  }
  voiceIdx = (voiceIdx + 1) % MaxVoiceChannel;
  music = NowBgmChannel();
  FadeMusic(*music, BgmVolume() * kPlayVoiceForBgmVolumeScale, kFadeTime).SetRealTime();
  setEffects(kPlayVoiceForSeVolumeScale);
  tag = ++m_VoiceTag;
  m_IsPlayVoice = isItsMark = true;
  channel->SetVolume(Settings().voice);
  channel->SetClip(voice->Clip);
  channel->Play();
  co_await While([channel] { return channel->IsPlaying(); });
  channel->SetClip(nullptr);
}

void SoundManager::StopVoiceAll(bool isFade) {
  for (const auto& channel : m_VoiceSouces) {
    if (channel->IsPlaying()) {
      m_IsPlayVoice = false;
      RestoreMusic(NowBgmChannel(), 0.5);
      for (const auto& se : m_SeSouces) FadeTo(*se, Settings().se, 0.4);
    }
    if (isFade) {
      FadeOut(*channel, 0.2);
    } else {
      Clear(*channel);
    }
  }
}

}  // namespace Tessmoor::Rix
