#pragma once
#include "engine/Tween.h"
#include "engine/ui/Graphic.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

/// The home screen's own header: the player's name, level and experience, and the way to the profile.
class HomeHeaderObject : public Component {
 public:
  static constexpr const char* kLvFormat = "Lv{0}";

  HomeHeaderObject();
  void Init();
  void Setup();
  void ReflectionGauge(int64_t current, int64_t max);
  void OnProfileButton() { isPushed = true; }
  void OnSubtutorialButton();

  bool isPushed = false;  // until the home screen acts on it

 private:
  Child<ButtonExtension> m_ProfileButton{this, "ProfileButton"};
  Child<ButtonExtension> m_SubtutorialButton{this, "SubtutorialBtn"};
  Child<Image> m_EntityImage{this, "ProfileButton/NameExp/Exp/Back/EntityImage"};
  Child<Text> m_NameText{this, "ProfileButton/NameExp/NameText"};
  Child<Text> m_LvText{this, "ProfileButton/NameExp/Exp/LvText"};
  Tween m_Gauge;
};

}  // namespace Tessmoor::Rix
