// Channels, tables, bundles and volumes. Music, effects and voices have source files of their own.
#include "media/SoundManager.h"

#include "assets/AssetBundleManager.h"
#include "assets/AssetName.h"
#include "base/Record.h"
#include "engine/Resources.h"
#include "storage/GameSettingManager.h"

namespace Tessmoor::Rix {

template struct Describes<SoundManager::BgmInfo>;

SoundManager::SoundManager() = default;

void SoundManager::OnCreate() {
  // An object that doesn't become the instance takes no channels and loads nothing.
  if (!BecomeInstance()) return;
  auto channels = [](const Child<Node>& group) {
    Channels found;
    // Without its node a group stays an empty list, which the play functions check for.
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
  for (const auto& [name, value] : AllOf<RixDef::Se::CommonSE>()) {
    // These go into the same table as downloaded effects, so PlaySe finds them by name and needs
    // no bundle.
    LoadPreset(m_SeDic, kCommonSeDataPath, std::string(name));
  }
}

SoundManager::Volumes SoundManager::Settings() {
  const GameSettingManager* settings = GameSettingManager::Instance();
  // Without settings each volume is 1, the default of Volumes.
  if (!settings) return {};
  return {settings->BgmVolume(), settings->SeVolume(), settings->VoiceVolume()};
}

Tween SoundManager::FadeTo(SoundChannel& channel, float volume, double seconds) {
  return Animate(channel, &SoundChannel::GetVolume, &SoundChannel::SetVolume, volume, seconds);
}

Tween SoundManager::FadeMusic(SoundChannel& channel, float volume, double seconds) {
  // A new target would bring music back that is on its way to silence. The caller gets an empty
  // tween instead.
  if (IsFadingOut(channel)) return {};
  Tween& fade = m_MusicFades[&channel];
  // The reference leads into the map, so the new fade takes the place of the one killed here.
  fade.Kill();
  return fade = FadeTo(channel, volume, seconds);
}

Tween SoundManager::RestoreMusic(const Ref<SoundChannel>& music, double seconds) {
  return music ? FadeMusic(*music, BgmVolume(), seconds) : Tween();
}

void SoundManager::Clear(SoundChannel& channel) {
  channel.Stop();
  channel.SetClip(nullptr);
}

bool SoundManager::IsFadingOut(const SoundChannel& channel) const {
  const auto found = m_FadeOuts.find(&channel);
  return found != m_FadeOuts.end() && found->second.IsPlaying();
}

void SoundManager::FadeOut(SoundChannel& channel, double seconds) {
  Tween& fade = m_FadeOuts[&channel];
  // A second call during a fade-out changes nothing: the first keeps its pace, even if the new
  // time is shorter. Once it is complete, the channel is stopped and its clip let go.
  if (!fade.IsPlaying()) fade = FadeTo(channel, 0, seconds).OnComplete([&channel] { Clear(channel); });
}

void SoundManager::EndFadeOut(SoundChannel& channel) {
  // Completing runs the clearing at once. Left pending, it would silence whatever begins on the
  // channel next.
  if (const auto found = m_FadeOuts.find(&channel); found != m_FadeOuts.end()) found->second.Complete();
}

Task<std::shared_ptr<Bundle>> SoundManager::OpenBundle(std::string path) {
  AssetBundleManager* store = AssetBundleManager::Instance();
  if (!store) co_return nullptr;
  co_return co_await store->LoadFromCacheOrDownload(path, nullptr, true);
}

Task<> SoundManager::LoadSound(Table& table, std::string name) {
  // Checked before the first wait, so a sound already in the table costs no bundle access.
  if (table.sounds.contains(name)) co_return;
  const std::string path = AssetName(table.folder + name), file = path + table.type;
  if (const std::shared_ptr<Bundle> bundle = co_await openBundle(file)) {
    // Many sounds can come from one bundle. It is listed once by name, for UnloadSoundAssetBundle
    // to hand back.
    if (!std::ranges::count(m_AssetBundleList, bundle->Name(), &Bundle::Name)) m_AssetBundleList.push_back(bundle);
    const Clip clip = co_await TakeAsync<Clip>(bundle, file);
    const auto info = bundle->Take<std::shared_ptr<TextAsset>>(path + ".json");
    table.Keep(name, clip, info ? info->bytes : "");
  }
  // Covers a missing bundle as well as a missing clip. A failure at 100.0 makes plays do without
  // the sound until 103.0, while a preload, which calls LoadSound directly, tries again at once.
  if (!table.sounds.contains(name)) table.missing[name] = World::Get().GetClock().realTime + kMissingPause;
}

Task<SoundManager::Sound> SoundManager::FindSound(Table& table, std::string name) {
  // The table is read in either case, so a sound that has arrived since the failure is still
  // found.
  if (!table.IsMissing(name)) co_await LoadSound(table, name);
  co_return table.Get(name);
}

void SoundManager::LoadPreset(Table& table, const std::string& folder, const std::string& name) {
  if (table.sounds.contains(name)) return;
  std::string info;
  Resources::Text(folder + name, info);
  table.Keep(name, SoundClip::Load(folder + name), info);
}

Task<> SoundManager::PreloadBgm(std::vector<std::string> bgm) {
  // One after the other: the next name is begun only when the one before has loaded or failed.
  for (const std::string& name : bgm) co_await LoadSound(m_BgmDataDic, name);
}

Task<> SoundManager::PreloadSe(std::vector<std::string> se) {
  for (const std::string& name : se) co_await LoadSound(m_SeDic, name);
}

SoundManager::Sound SoundManager::Table::Get(const std::string& name) const {
  const auto found = sounds.find(name);
  return found == sounds.end() ? nullptr : found->second;
}

bool SoundManager::Table::IsMissing(const std::string& name) const {
  const auto found = missing.find(name);
  return found != missing.end() && World::Get().GetClock().realTime < found->second;
}

void SoundManager::Table::Keep(const std::string& name, Clip clip, const std::string& info) {
  // With no entry made, LoadSound can tell that the sound is missing and note the pause.
  if (!clip) return;
  auto sound = std::make_shared<BgmData>(name, std::move(clip));
  sound->Info = FromJson<BgmInfo>(info);
  sounds[name] = std::move(sound);
}

void SoundManager::Table::Release(const std::vector<std::string>& names) {
  // The note of a failure goes too, so the next play asks for the sound again. Music that plays
  // keeps its data through playBgmData.
  for (const std::string& name : names) sounds.erase(name), missing.erase(name);
}

void SoundManager::ReleaseBgm(const std::vector<std::string>& bgmNames) { m_BgmDataDic.Release(bgmNames); }
void SoundManager::ReleaseSe(const std::vector<std::string>& seNames) { m_SeDic.Release(seNames); }

void SoundManager::ReleaseAll() {
  m_BgmDataDic.Clear();
  m_SeDic.Clear();
  // Emptied, not erased: a load that still runs holds a reference to its table.
  for (auto& [id, voices] : m_VoiceDic) voices.Clear();
  m_HoldVoiceList.clear();
}

void SoundManager::UnloadSoundAssetBundle() {
  AssetBundleManager* store = AssetBundleManager::Instance();
  // The list is emptied before the bundles are given back, so a second call finds none of them.
  // One that is no longer open is passed over.
  for (const auto& bundle : std::exchange(m_AssetBundleList, {})) {
    if (store && bundle->IsOpen()) store->UnloadAssetBundle(bundle);
  }
}

void SoundManager::ChangeBGMVolume(float volume, bool fade) {
  for (const auto& channel : m_BgmSouces) {
    // The share of the present music stays in force: a volume of 0.8 with a share of 0.5 gives
    // 0.4. A channel that fades out isn't touched.
    const Tween change = FadeMusic(*channel, volume * m_BgmShare, 0.5);
    // Completing the fade puts the volume at its target at once.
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
