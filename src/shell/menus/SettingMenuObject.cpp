/*
 * Connects the rows of the settings list to the game's setting manager. Init looks up rows and
 * controls, and Setup puts the stored values into them before it attaches listeners. From then on
 * each change goes straight from the control to the manager, and the row's icons or captions
 * follow.
 */
#include "shell/menus/SettingMenuObject.h"

#include "shell/menus/ToggleLabel.h"
#include "storage/GameSettingManager.h"

namespace Tessmoor::Rix::Setting {

using Settings = GameSettingManager;

const std::vector<std::pair<SettingMenuObject::Setting, const char*>> SettingMenuObject::kObjectNameTable{
    {Setting::TextSpeed, "SettingTextSpeedObject"},
    {Setting::BgmVolume, "SettingBgmVolumeObject"},
    {Setting::VoiceVolume, "SettingVoiceVolumeObject"},
    {Setting::SeVolume, "SettingSeVolumeObject"},
    {Setting::Fps, "SettingFpsObject"},
};

SettingMenuObject::SettingMenuObject() = default;

// Setup dereferences the sliders, images and toggles found here, so the layout needs them all. A
// missing row in the dictionary is tolerated.
void SettingMenuObject::Init() {
  const Node& rows = *m_ScrollRect->content;
  for (const auto& [setting, name] : kObjectNameTable) m_SettingObjectDic[setting] = rows.Find(name);
  m_BgmSlider = rows.Find<Slider>("SettingBgmVolumeObject/Slider");
  m_BgmOnImage = rows.Find<Image>("SettingBgmVolumeObject/VolumeOnImage");
  m_BgmOffImage = rows.Find<Image>("SettingBgmVolumeObject/VolumeOffImage");
  m_SeSlider = rows.Find<Slider>("SettingSeVolumeObject/Slider");
  m_SeOnImage = rows.Find<Image>("SettingSeVolumeObject/VolumeOnImage");
  m_SeOffImage = rows.Find<Image>("SettingSeVolumeObject/VolumeOffImage");
  m_VoiceSlider = rows.Find<Slider>("SettingVoiceVolumeObject/Slider");
  m_VoiceOnImage = rows.Find<Image>("SettingVoiceVolumeObject/VolumeOnImage");
  m_VoiceOffImage = rows.Find<Image>("SettingVoiceVolumeObject/VolumeOffImage");
  m_HighFpsTgl = rows.Find<Toggle>("SettingFpsObject/High");
  m_LowFpsTgl = rows.Find<Toggle>("SettingFpsObject/Low");
}

// Ignores its first argument, so the text speed row stays as the layout has it. The overload for a
// single setting can still switch that row.
void SettingMenuObject::SetActiveSettingObj(bool, bool bgmVolume, bool voiceVolume, bool seVolume, bool fps) {
  SetActiveSettingObj(Setting::BgmVolume, bgmVolume);
  SetActiveSettingObj(Setting::VoiceVolume, voiceVolume);
  SetActiveSettingObj(Setting::SeVolume, seVolume);
  SetActiveSettingObj(Setting::Fps, fps);
}

void SettingMenuObject::SetActiveSettingObj(Setting setting, bool value) {
  if (const auto row = m_SettingObjectDic.find(setting); row != m_SettingObjectDic.end() && row->second) {
    row->second->SetActive(value);
  }
}

static void SetupVolume(Slider& slider, Image& on, Image& off, float volume, void (Settings::*store)(float)) {
  // The images are captured by reference and must live as long as the slider's listener. A volume
  // of 0.1 shows the "on" image, 0 the "off" one.
  auto show = [&on, &off](float value) {
    on.SetActive(value > 0);
    off.SetActive(value <= 0);
  };
  // Before there is a listener: showing a value doesn't store it.
  slider.onChange.Clear();
  slider.Set(volume);
  // Add doesn't replace earlier listeners; the Clear above keeps a second Setup from storing each
  // change twice.
  slider.onChange.Add([show, store](float value) {
    show(value);
    (Settings::Instance()->*store)(value);
  });
  // Set ran without a listener, so the icons are brought in line by hand, from the value the
  // slider holds.
  show(slider.value);
}

// Only the toggle that turns on stores its rate; the one that turns off is just repainted. The
// call at the end paints the first state, and for the chosen toggle stores the rate again.
static void SetupFps(Toggle& toggle, Settings::FPS fps) {
  auto repaint = [&toggle, fps](bool isOn) {
    if (isOn) Settings::Instance()->SetFps(fps);
    PaintToggleLabel(toggle);
  };
  toggle.onChange.Set(repaint);
  repaint(toggle.isOn);
}

void SettingMenuObject::Setup() {
  const Settings& settings = *Settings::Instance();
  SetupVolume(*m_BgmSlider, *m_BgmOnImage, *m_BgmOffImage, settings.BgmVolume(), &Settings::SetBgmVolume);
  SetupVolume(*m_SeSlider, *m_SeOnImage, *m_SeOffImage, settings.SeVolume(), &Settings::SetSeVolume);
  SetupVolume(*m_VoiceSlider, *m_VoiceOnImage, *m_VoiceOffImage, settings.VoiceVolume(), &Settings::SetVoiceVolume);
  // Both toggles lose their listeners before one is turned on, so a repeated Setup doesn't run the
  // old ones. A stored rate other than High selects Low.
  m_HighFpsTgl->onChange.Clear();
  m_LowFpsTgl->onChange.Clear();
  (settings.Fps() == Settings::FPS::High ? m_HighFpsTgl : m_LowFpsTgl)->Set(true);
  SetupFps(*m_HighFpsTgl, Settings::FPS::High);
  SetupFps(*m_LowFpsTgl, Settings::FPS::Low);
}

}  // namespace Tessmoor::Rix::Setting
