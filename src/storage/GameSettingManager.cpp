/*
 * Keeps the frame rate and volumes, loading them from the preferences when the object becomes the
 * instance. Each setter changes the field, writes the preference, starts a delayed flush and
 * passes the value on, so `Apply` brings loaded values into force through the same setters.
 */
#include "storage/GameSettingManager.h"

#include "engine/App.h"
#include "engine/Preferences.h"
#include "engine/ui/Input.h"
#include "media/SoundManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

/// A slider changes its value in every frame: the disk hears of it when the finger is off.
static Task<> Store() {
  co_await Until([] { return Input::Touches().empty(); });
  SaveDataManager::FlushPreferences();
}

void GameSettingManager::OnCreate() {
  if (BecomeInstance()) Init();
}

void GameSettingManager::Init() {
  if (std::exchange(IsInit, true)) return;
  if (Preferences::GetInt(KEY_INIT_SETTING) != 0) {
    // A first run that ended early has left no frame rate.
    fps = static_cast<FPS>(Preferences::GetInt(KEY_FPS, static_cast<int>(FPS::High)));
    bgmVolume = Preferences::GetReal(KEY_BGM_VOLUME);
    seVolume = Preferences::GetReal(KEY_SE_VOLUME);
    voiceVolume = Preferences::GetReal(KEY_VOICE_VOLUME);
  } else {
    // A first run reads nothing: the fields keep their defaults, and `Apply` writes them out.
    Preferences::SetInt(KEY_INIT_SETTING, 1);
  }
  Start(Apply());
}

Task<> GameSettingManager::Apply() {
  SetBgmVolume(bgmVolume);
  SetSeVolume(seVolume);
  SetVoiceVolume(voiceVolume);
  // `fps` is read after the wait, so a rate chosen during these 20 seconds is applied again, not
  // overwritten by the loaded one.
  co_await Seconds(20);
  SetFps(fps);
}

// The enum's value is the rate itself: `High` is stored and passed on as 60.
void GameSettingManager::SetFps(FPS value) {
  fps = value;
  Preferences::SetInt(KEY_FPS, static_cast<int>(value));
  Start(Store());
  if (App* app = App::Get()) app->SetFrameRate(static_cast<int>(value));
}

void GameSettingManager::SetBgmVolume(float volume) {
  bgmVolume = volume;
  Preferences::SetReal(KEY_BGM_VOLUME, volume);
  Start(Store());
  SoundManager::Instance()->ChangeBGMVolume(volume, false);
}
void GameSettingManager::SetSeVolume(float volume) {
  seVolume = volume;
  Preferences::SetReal(KEY_SE_VOLUME, volume);
  Start(Store());
  SoundManager::Instance()->ChangeSeVolume(volume);
}
void GameSettingManager::SetVoiceVolume(float volume) {
  voiceVolume = volume;
  Preferences::SetReal(KEY_VOICE_VOLUME, volume);
  Start(Store());
  SoundManager::Instance()->ChangeVoiceVolume(volume);
}

}  // namespace Tessmoor::Rix
