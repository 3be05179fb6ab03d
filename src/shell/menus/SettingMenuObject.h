#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"

namespace Tessmoor::Rix::Setting {

/// The list of settings, for the settings screen and for the battle's menu. Each change is stored and acts at once.
///   list->Init();
///   list->SetActiveSettingObj(false, true, true, true, false);
///   list->Setup();
class SettingMenuObject : public Component {
 public:
  enum class Setting { None = 0, TextSpeed = 1, BgmVolume = 2, VoiceVolume = 3, SeVolume = 4, Fps = 5 };
  /// The rows by their names in the list.
  static const std::vector<std::pair<Setting, const char*>> kObjectNameTable;

  SettingMenuObject();
  void Init();
  /// There is no setting for the speed of texts: its switch has no effect.
  void SetActiveSettingObj(bool textSpeed, bool bgmVolume, bool voiceVolume, bool seVolume, bool fps);
  void SetActiveSettingObj(Setting setting, bool value);
  /// Shows the present values.
  void Setup();
  void SetEnabledVerticalScoll(bool enabled) { m_ScrollRect->vertical = enabled; }  // sic

 private:
  std::map<Setting, Ref<Node>> m_SettingObjectDic;  // a row that the layout lacks is none
  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  Ref<Slider> m_BgmSlider, m_SeSlider, m_VoiceSlider;
  Ref<Image> m_BgmOnImage, m_BgmOffImage, m_SeOnImage, m_SeOffImage, m_VoiceOnImage, m_VoiceOffImage;
  Ref<Toggle> m_HighFpsTgl, m_LowFpsTgl;
};

}  // namespace Tessmoor::Rix::Setting
