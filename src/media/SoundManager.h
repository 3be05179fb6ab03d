#pragma once
// All that the client plays. A screen gets its sounds while it is set up, and plays them when they are due:
//
//   SoundManager& sound = *SoundManager::Instance();
//   co_await sound.PreloadBgm({RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Quest01)});
//   Start(sound.PlayBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Quest01)));
//   Start(sound.PlaySe("UI/Common/Switch"));
//
// A task that plays ends with its sound. If it is ended earlier, the sound goes on all the same.
#include <functional>
#include <string>
#include <unordered_map>
#include <vector>

#include "base/SingletonComponent.h"
#include "core/definitions/RixDef.h"
#include "engine/Tween.h"
#include "engine/bundle/Bundle.h"
#include "engine/sound/SoundChannel.h"

namespace Tessmoor::Rix {

/// Music, sound effects, jingles and voices. A sound that can't be had is silence, never an error.
class SoundManager : public SingletonComponent<SoundManager> {
 public:
  static constexpr const char* kBgmDataPath = "Assets/Resources/Assetbundles/Sounds/bgm/";
  static constexpr const char* kSeDataPath = "Assets/Resources/Assetbundles/Sounds/SE/";
  static constexpr const char* kVoiceDataPath = "Assets/Resources/Assetbundles/CharaVoice/";  // character id/name
  static constexpr const char* kPresetBgmDataPath = "Sounds/bgm/";
  static constexpr const char* kCommonSeDataPath = "Sounds/Se/";
  static constexpr int MaxBgmChannel = 2, MaxSeChannel = 16, MaxVoiceChannel = 2;
  static constexpr size_t kMaxHoldVoiceCount = 30;  // characters
  static constexpr float kPlayVoiceForBgmVolumeScale = 0.7f, kPlayVoiceForSeVolumeScale = 0.92f;
  static constexpr double kMissingPause = 3;  // seconds

  /// Where music turns back to, and from where: seconds into the clip.
  struct BgmInfo {
    double LoopStartTime = 0, LoopEndTime = 0;
  };
  struct BgmData {
    std::string Name;
    std::shared_ptr<SoundClip> Clip;
    std::optional<BgmInfo> Info;  // without it the whole clip repeats
  };

  SoundManager();
  void OnCreate() override;
  /// Gives the bundle that holds an asset, or null. The asset store's; tests may set their own.
  std::function<Task<std::shared_ptr<Bundle>>(std::string path)> openBundle = OpenBundle;

  // Loading. Tables keep what was loaded until it is released. What can't be had is tried again the next time; a play
  // that follows at once doesn't ask.
  void PreloadCommonSe();
  Task<> PreloadBgm(std::vector<std::string> bgm);
  Task<> PreloadSe(std::vector<std::string> se);
  bool IsLoadSe(const std::string& se) const { return m_SeDic.sounds.contains(se); }
  void ReleaseBgm(const std::vector<std::string>& bgmNames);
  void ReleaseSe(const std::vector<std::string>& seNames);
  void ReleaseAll();
  void UnloadSoundAssetBundle();

  // Volumes: the player's settings.
  void ChangeBGMVolume(float volume, bool fade);
  void ChangeSeVolume(float volume);
  void ChangeVoiceVolume(float volume);

  // Music.
  /// Fades over to it. Music that plays already isn't begun anew, also when it was paused or stopped and remembered.
  /// `share` is how much of the player's volume it gets.
  Task<> PlayBgm(std::string bgm, float share = 1);
  /// Music that comes with the program.
  void PlayPresetBgm(const std::string& bgm);
  /// It fades out. With `nullify` it is also forgotten, so that the same name starts again.
  void StopBgm(bool nullify);
  void PauseBgm(bool pause);

  // Effects, by their path below the effects' folder.
  Task<> PlaySe(std::string se);
  Task<> PlayCommonSe(RixDef::Se::CommonSE commonSe);
  /// Goes on until it is stopped.
  Task<> PlayLoopSe(std::string se);
  void PauseLoopSe(bool pause);
  void StopLoopSe();
  /// Outlasts a change of screens.
  Task<> PlayAcrossSceneSe(std::string se);
  /// A short piece over the music, which is lowered meanwhile.
  Task<> PlayJingle(std::string jingle);
  bool IsPlayJingle() const { return m_IsPlayJingle; }
  /// All but the looping one and the one that outlasts screens.
  void StopSeAll(bool isFade);

  // Voices. Music and effects are lowered while one speaks. With `isOverlap` it may speak beside another.
  Task<> PreloadVoice(int64_t mCharaId);
  Task<> PreloadVoicePageChara(int64_t mCharaId, std::vector<std::string> fileNameList);
  Task<> PlayVoice(int64_t mCharaId, RixDef::Voice::VoiceList voice, bool isOverlap);
  Task<> PlayVoicePageChara(int64_t mCharaId, std::string fileName, bool isOverlap);
  bool IsPlayVoice() const { return m_IsPlayVoice; }
  void StopVoiceAll(bool isFade);

 private:
  using Clip = std::shared_ptr<SoundClip>;
  using Sound = std::shared_ptr<const BgmData>;
  using Channels = std::vector<Ref<SoundChannel>>;
  /// Sounds of one kind, by their path below its folder.
  struct Table {
    std::string folder;
    const char* type;
    std::unordered_map<std::string, Sound> sounds = {};
    std::unordered_map<std::string, double> missing = {};  // until when plays do without

    Sound Get(const std::string& name) const;
    bool IsMissing(const std::string& name) const;
    /// Nothing without a clip. `info` is the text of its `BgmInfo`, or empty.
    void Keep(const std::string& name, Clip clip, const std::string& info);
    void Release(const std::vector<std::string>& names);
    void Clear() { sounds.clear(), missing.clear(); }
  };

  /// The player's settings.
  struct Volumes {
    float bgm = 1, se = 1, voice = 1;
  };
  static Volumes Settings();

  static Tween FadeTo(SoundChannel& channel, float volume, double seconds);
  /// In place of the channel's fade that still runs: two would pull it to and fro. Music that fades out stays on its
  /// way.
  Tween FadeMusic(SoundChannel& channel, float volume, double seconds);
  /// Fades out, then stops the channel and clears its clip. A sound that begins there meanwhile does that first.
  void FadeOut(SoundChannel& channel, double seconds);
  void EndFadeOut(SoundChannel& channel);
  bool IsFadingOut(const SoundChannel& channel) const;
  static void Clear(SoundChannel& channel);

  static Task<std::shared_ptr<Bundle>> OpenBundle(std::string path);
  /// Puts the sound into its table, unless it is there.
  Task<> LoadSound(Table& table, std::string name);
  /// For a play. Null when it can't be had.
  Task<Sound> FindSound(Table& table, std::string name);
  /// What comes with the program.
  static void LoadPreset(Table& table, const std::string& folder, const std::string& name);
  Task<> LoadVoice(int64_t charaId, std::vector<std::string> voiceNameList);
  Table& VoicesOf(int64_t charaId);

  SoundChannel* NowBgmChannel() const;
  /// Whether music still fades out.
  bool isCrossFadeBgm() const;
  /// Takes the other one. What sounds on the present one fades out.
  SoundChannel& NextBgmChannel(double seconds);
  float BgmVolume() const { return Settings().bgm * m_BgmShare; }
  /// Gives music its volume back after something has sounded over it.
  Tween RestoreMusic(const Ref<SoundChannel>& music, double seconds);
  SoundChannel* NextSeChannel();
  float SeVolume() const { return Settings().se * (m_IsPlayVoice ? kPlayVoiceForSeVolumeScale : 1); }
  Task<> PlayOnce(SoundChannel* channel, std::string se);
  Task<> playVoiceImpl(int64_t charaId, std::string fileName, bool isOverlap);

  Child<Node> m_Bgm{this, "Bgm"}, m_Se{this, "Se"}, m_Voice{this, "Voice"};
  Child<SoundChannel> m_LoopSeSouce{this, "LoopSe"}, m_AcrossSceneSeSouce{this, "AcrossSceneSe"};  // sic
  std::unordered_map<const SoundChannel*, Tween> m_FadeOuts, m_MusicFades;
  std::vector<std::shared_ptr<Bundle>> m_AssetBundleList;  // from which sounds came

  Table m_BgmDataDic{kBgmDataPath, ".mp3"};
  Channels m_BgmSouces;  // sic, as the ones below
  int bgmIdx = 0;        // the present one; the other is silent or fades out
  Sound playBgmData;
  float m_BgmShare = 1;

  Table m_SeDic{kSeDataPath, ".wav"};
  Channels m_SeSouces;
  int seIdx = 0;  // taken last
  bool m_IsPlayJingle = false;

  std::unordered_map<int64_t, Table> m_VoiceDic;  // no table goes: loads refer to them
  Channels m_VoiceSouces;
  int voiceIdx = 0;  // taken next
  std::vector<int64_t> m_PreloadVoiceList;
  std::vector<int64_t> m_HoldVoiceList;  // loaded last at the end
  bool m_IsPlayVoice = false;
  uint64_t m_VoiceTag = 0;  // of the voice that began last
};

}  // namespace Tessmoor::Rix
