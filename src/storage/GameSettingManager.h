#pragma once
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix {

/// The player's settings for this device: frame rate and volumes. Changes act and are stored at once.
class GameSettingManager : public SingletonComponent<GameSettingManager> {
 public:
  static constexpr char KEY_INIT_SETTING[] = "INIT_SETTING";
  static constexpr char KEY_FPS[] = "FPS";
  static constexpr char KEY_BGM_VOLUME[] = "BGM_VOLUME";
  static constexpr char KEY_SE_VOLUME[] = "SE_VOLUME";
  static constexpr char KEY_VOICE_VOLUME[] = "VOICE_VOLUME";

  enum class FPS { High = 60, Low = 30 };

  void OnCreate() override;

  FPS Fps() const { return fps; }
  // 0 is silent, 1 is full.
  float BgmVolume() const { return bgmVolume; }
  float GetBgmVolume() const { return bgmVolume; }
  float SeVolume() const { return seVolume; }
  float VoiceVolume() const { return voiceVolume; }

  void SetFps(FPS value);
  void SetBgmVolume(float volume);
  void SetSeVolume(float volume);
  void SetVoiceVolume(float volume);

 private:
  void Init();
  Task<> Apply();

  FPS fps = FPS::High;
  float bgmVolume = 1, seVolume = 1, voiceVolume = 1;
  bool IsInit = false;
};

}  // namespace Tessmoor::Rix
