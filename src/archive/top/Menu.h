#pragma once

namespace Tessmoor::Rix::Archive {

/// A panel of buttons that fades in and out.
class Menu : public Component {
 public:
  static constexpr double kFadeTime = 0.12;

  Menu();
  void Init(bool isTopMenu);
  void Show();
  /// `nextMenu` comes when this one has gone.
  void Hide(Menu* nextMenu);
  bool IsShow() const { return isShow; }
  /// From the start for the top menu, and until it begins to go.
  bool TakesTaps() const { return GetNode().IsActiveSelf() && m_CanvasGroup->blocksTaps; }
  Node& Buttons() const { return *m_Content; }

 private:
  void Fade(bool show);

  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Node> m_Content{this, "ScrollView/Viewport/Content"};
  Tween m_Fade;
  bool isShow = false;
};

}  // namespace Tessmoor::Rix::Archive
