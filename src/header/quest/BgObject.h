#pragma once

namespace Tessmoor::Rix::QuestLanding {

/// One of the two pictures behind the quest entry page, which fade into each other.
class BgObject : public Component {
 public:
  static constexpr float kCrossFadeDuration = 0.3f;

  BgObject();
  void SetSprite(const Sprite& sprite);
  void SetLock(bool isDisp, const std::string& text);
  void Show() { Fade(1, kCrossFadeDuration); }
  void Hide(bool isSoon) { Fade(0, isSoon ? 0 : kCrossFadeDuration); }

 private:
  void Fade(float alpha, float seconds);

  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Image> m_BgImage{this, ""};
  Child<Node> m_Lock{this, "Lock"};
  Child<Text> m_LockText{this, "Lock/Text"};
  Tween m_Fade;
};

}  // namespace Tessmoor::Rix::QuestLanding
