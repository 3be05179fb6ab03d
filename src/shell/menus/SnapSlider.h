#pragma once
#include <map>

#include "base/SingletonComponent.h"
#include "engine/ui/Button.h"

namespace Tessmoor::Rix::Setting {

/// A slider that knows whether it is pressed, and whether any is.
class SnapSlider : public Slider {
 public:
  bool IsPress() const { return isPress; }
  inline static bool IsExclusion = false;

  void OnPress(const PointerEvent& event) override;
  void OnRelease(const PointerEvent&) override { isPress = IsExclusion = false; }
  void OnLeave(const PointerEvent&) override { isPress = IsExclusion = false; }

 private:
  bool isPress = false;
};

/// The look of a volume slider with steps from 0 to 10. The layout may have its slider call `UpdateItem`.
class SnapSliderObject : public Component {
 public:
  SnapSliderObject();
  void UpdateItem();

 private:
  Child<SnapSlider> m_Slider{this, ""};
  Child<Image> m_VolumeImage{this, "VolumeImage"};
  Child<Image> m_Background{this, "Background"};
  Child<Image> m_On{this, "Background/On"};
  Child<Image> m_Handle{this, "Handle Slide Area/Handle"};
};

/// The pictures of the volume sliders, by name.
class SettingResourceManager : public SingletonComponent<SettingResourceManager> {
 public:
  void OnCreate() override { Load(); }
  Sprite Get(const std::string& name);
  void ReleaseAll() { m_Sprites.clear(); }

 private:
  void Load();
  std::map<std::string, Sprite> m_Sprites;
};

}  // namespace Tessmoor::Rix::Setting
