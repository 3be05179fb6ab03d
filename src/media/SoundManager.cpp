// Channels, tables, bundles and volumes. Music, effects and voices have source files of their own.
#include "media/SoundManager.h"

#include "assets/AssetBundleManager.h"
#include "assets/AssetName.h"
#include "base/Record.h"
#include "storage/GameSettingManager.h"

namespace Tessmoor::Rix {

template struct Describes<SoundManager::BgmInfo>;

SoundManager::SoundManager() = default;

void SoundManager::OnCreate() {
  if (!BecomeInstance()) return;
  auto channels = [](const Child<Node>& group) {
    Channels found;
    if (!group) return found;
    for (SoundChannel* channel : group->GetAllBelow<SoundChannel>(true)) found.push_back(channel);
    return found;
  };
  m_BgmSouces = channels(m_Bgm);
  m_SeSouces = channels(m_Se);
  m_VoiceSouces = channels(m_Voice);
  PreloadCommonSe();
}

void SoundManager::PreloadCommonSe() {
  for (const auto& [member, value] : AllOf<RixDef::Se::CommonSE>()) {
    const std::string name(member);
    if (!m_SeDic.contains(name)) m_SeDic[name] = SoundClip::Load(kCommonSeDataPath + name);
  }
}

SoundManager::Volumes SoundManager::Settings() {
  const GameSettingManager* settings = GameSettingManager::Instance();
  if (!settings) return {};
  return {settings->BgmVolume(), settings->SeVolume(), settings->VoiceVolume()};
}

Tween SoundManager::FadeTo(SoundChannel& channel, float volume, double seconds) {
  return Animate(channel, &SoundChannel::GetVolume, &SoundChannel::SetVolume, volume, seconds);
}

Tween SoundManager::FadeMusic(SoundChannel& channel, float volume, double seconds) {
  Tween& fade = m_MusicFades[&channel];
  fade.Kill();
  return fade = FadeTo(channel, volume, seconds);
}

Tween SoundManager::RestoreMusic(const Ref<SoundChannel>& music, double seconds) {
  return music && music.Get() == NowBgmChannel() ? FadeMusic(*music, Settings().bgm, seconds) : Tween();
}

void SoundManager::Clear(SoundChannel& channel) {
  channel.Stop();
  channel.SetClip(nullptr);
}

void SoundManager::FadeOut(SoundChannel& channel, double seconds) {
  Tween& fade = m_FadeOuts[&channel];
  if (!fade.IsPlaying()) fade = FadeTo(channel, 0, seconds).OnComplete([&channel] { Clear(channel); });
}

void SoundManager::EndFadeOut(SoundChannel& channel) {
  if (const auto found = m_FadeOuts.find(&channel); found != m_FadeOuts.end()) found->second.Complete();
}

Task<std::shared_ptr<Bundle>> SoundManager::OpenBundle(std::string path) {
  AssetBundleManager* store = AssetBundleManager::Instance();
  if (!store) co_return nullptr;
  co_return co_await store->LoadFromCacheOrDownload(path);
}

void SoundManager::Remember(Bundles& list, const std::shared_ptr<Bundle>& bundle) {
  const bool known = std::ranges::any_of(list, [&](const auto& other) { return other->Name() == bundle->Name(); });
  if (!known) list.push_back(bundle);
}

std::optional<SoundManager::BgmInfo> SoundManager::ReadInfo(const std::string& text) {
  const auto rows = ReadRows<BgmInfo>("[" + text + "]");
  if (!rows || rows->empty()) return {};
  return rows->front();
}

Task<std::shared_ptr<const SoundManager::BgmData>> SoundManager::LoadBgm(std::string bgm) {
  const std::string path = AssetName(kBgmDataPath + bgm);
  const std::shared_ptr<Bundle> bundle = co_await openBundle(path + ".mp3");
  if (!bundle) co_return nullptr;
  auto data = std::make_shared<BgmData>();
  data->Name = bgm;
  data->Clip = co_await TakeAsync<Clip>(bundle, path + ".mp3");
  const auto text = co_await TakeAsync<std::shared_ptr<TextAsset>>(bundle, path + ".json");
  if (text) data->Info = ReadInfo(text->bytes);
  Remember(m_BgmAssetBundleList, bundle);
  co_return data;
}

Task<std::shared_ptr<const SoundManager::BgmData>> SoundManager::FindBgm(std::string bgm) {
  const auto known = m_BgmDataDic.find(bgm);
  if (known != m_BgmDataDic.end()) co_return known->second;
  const auto data = co_await LoadBgm(bgm);
  if (data && data->Clip) m_BgmDataDic[bgm] = data;
  co_return data;
}

Task<SoundManager::Clip> SoundManager::LoadSe(std::string sePath) {
  const std::string path = AssetName(sePath + ".wav");
  const std::shared_ptr<Bundle> bundle = co_await openBundle(path);
  if (!bundle) co_return nullptr;
  const Clip clip = co_await TakeAsync<Clip>(bundle, path);
  Remember(m_SeAssetBundleList, bundle);
  co_return clip;
}

Task<> SoundManager::LoadVoice(int64_t charaId, std::vector<std::string> voiceNameList) {
  std::vector<std::pair<std::string, std::shared_ptr<BundleRequest<Clip>>>> requests;
  std::shared_ptr<Bundle> bundle;
  for (const std::string& name : voiceNameList) {
    if (m_VoiceDic[charaId].contains(name)) continue;
    const std::string path = AssetName(kVoiceDataPath + std::to_string(charaId) + "/" + name + ".wav");
    bundle = co_await openBundle(path);
    if (bundle) requests.emplace_back(name, bundle->Load<Clip>(path));
  }
  for (const auto& [name, request] : requests) {
    co_await Until([request] { return request->IsDone(); });
  }
  for (const auto& [name, request] : requests) {
    if (request->Get()) m_VoiceDic[charaId][name] = request->Get();
  }
  std::erase(m_HoldVoiceList, charaId);
  m_HoldVoiceList.push_back(charaId);
  if (m_HoldVoiceList.size() > kMaxHoldVoiceCount) {
    m_VoiceDic.erase(m_HoldVoiceList.front());
    m_HoldVoiceList.erase(m_HoldVoiceList.begin());
  }
  if (bundle) Remember(m_VoiceAssetBundleList, bundle);
}

Task<> SoundManager::PreloadBgm(std::vector<std::string> bgm) {
  for (const std::string& name : bgm) {
    co_await FindBgm(name);
  }
}

Task<> SoundManager::PreloadSe(std::vector<std::string> se) {
  for (const std::string& name : se) {
    co_await FindSe(name);
  }
}

void SoundManager::ReleaseBgm(const std::vector<std::string>& bgmNames) {
  for (const std::string& name : bgmNames) m_BgmDataDic.erase(name);
}

void SoundManager::ReleaseSe(const std::vector<std::string>& seNames) {
  for (const std::string& name : seNames) m_SeDic.erase(name);
}

void SoundManager::ReleaseAll() {
  m_BgmDataDic.clear();
  m_SeDic.clear();
  m_VoiceDic.clear();
  m_HoldVoiceList.clear();
}

void SoundManager::UnloadSoundAssetBundle() {
  AssetBundleManager* store = AssetBundleManager::Instance();
  for (Bundles* list : {&m_BgmAssetBundleList, &m_SeAssetBundleList, &m_VoiceAssetBundleList}) {
    for (const auto& bundle : *list) {
      if (store && bundle->IsOpen()) store->UnloadAssetBundle(bundle);
    }
    list->clear();
  }
}

void SoundManager::ChangeBGMVolume(float volume, bool fade) {
  for (const auto& channel : m_BgmSouces) {
    if (isCrossFadeBgm && channel.Get() != NowBgmChannel()) continue;  // on its way out
    const Tween change = FadeMusic(*channel, volume, 0.5);
    if (!fade) change.Complete();
  }
}

void SoundManager::ChangeSeVolume(float volume) {
  for (const auto& channel : m_SeSouces) channel->SetVolume(volume);
}

void SoundManager::ChangeVoiceVolume(float volume) {
  for (const auto& channel : m_VoiceSouces) channel->SetVolume(volume);
}

}  // namespace Tessmoor::Rix
