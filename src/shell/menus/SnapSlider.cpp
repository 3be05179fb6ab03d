/*
 * Draws a stepped volume slider with pictures from a shared atlas and tracks whether it is
 * pressed. UpdateItem turns the value into picture names and asks the resource manager for them.
 */
#include "shell/menus/SnapSlider.h"

#include "base/Text.h"
#include "engine/Resources.h"

namespace Tessmoor::Rix::Setting {

void SnapSlider::OnPress(const PointerEvent& event) {
  isPress = IsExclusion = true;
  Slider::OnPress(event);
}

SnapSliderObject::SnapSliderObject() = default;

// At 3.7 the step is 3, so the bar gets gage_volume_on3 and the rest the "on" look. At 0.5 nothing
// changes. At 0 the bar is disabled and the "off" pictures appear.
void SnapSliderObject::UpdateItem() {
  SettingResourceManager& pictures = *SettingResourceManager::Instance();
  const float value = m_Slider->value;
  const int step = static_cast<int>(value);
  if (step != 0) m_On->SetSprite(pictures.Get(Fill("gage_volume_on{0}", step)));
  if (value != 0 && value < 1) return;
  const std::string state = value == 0 ? "off" : "on";
  m_Handle->SetSprite(pictures.Get("tab_volume_" + state));
  m_VolumeImage->SetSprite(pictures.Get("icon_volume_" + state));
  m_On->SetEnabled(value != 0);
}

void SettingResourceManager::Load() {
  for (const Sprite& sprite : Resources::Atlas("Sprites/Setting/SettingAtlas")) m_Sprites[sprite.name] = sprite;
}

Sprite SettingResourceManager::Get(const std::string& name) {
  // Reloads after ReleaseAll. An unknown name gives an empty sprite.
  if (m_Sprites.empty()) Load();
  const auto found = m_Sprites.find(name);
  return found == m_Sprites.end() ? Sprite() : found->second;
}

}  // namespace Tessmoor::Rix::Setting
