#pragma once
#include <functional>

#include "engine/Tween.h"
#include "engine/ui/Graphic.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

/// The plate with the screen's title and, where the screen has help slides, the button that shows them.
class ImageHeaderObject : public Component {
 public:
  ImageHeaderObject();
  void SetTitleText(const std::string& title) { m_TitleText->SetText(title + " "); }
  void Show();
  void Hide();
  bool IsShow() const { return m_IsShow; }
  void VisibleHelpBtn(bool visible, std::function<void()> action = nullptr);

 private:
  void Fade(float alpha);

  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Text> m_TitleText{this, "TitleUnderImage/TitleTextRoot/Title/TitleText"};
  Child<ButtonExtension> m_TitleHelpBtn{this, "TitleUnderImage/TitleTextRoot/Title/SubtutorialBtn"};
  Child<CanvasGroup> m_TitleHelpCanvasGroup{this, "TitleUnderImage/TitleTextRoot/Title/SubtutorialBtn"};
  bool m_IsShow = false;
  Tween m_Fade;
};

}  // namespace Tessmoor::Rix
