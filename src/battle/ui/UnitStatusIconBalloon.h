/*
 * Holds a status balloon's texts and its fade, driven through Show and Hide, which differ only in
 * the target alpha and the states passed to Fade.
 */
#pragma once

namespace Tessmoor::Rix::Battle {

/// Names and explains the status whose icon was tapped.
class UnitStatusIconBalloon : public Component {
 public:
  enum class Status { None, Showing, Showed, Hiding, Hided };  // sic

  UnitStatusIconBalloon();
  void Init() { m_AlphaGroup->alpha = 0; }
  void Reflect(const std::string& name, const std::string& description);
  void Show() { Fade(1, Status::Showing, Status::Showed); }
  void Hide() { Fade(0, Status::Hiding, Status::Hided); }
  void HideImmediately();
  // False as soon as a hide begins, though the balloon may still be partly visible.
  bool IsShow() const { return m_Status == Status::Showing || m_Status == Status::Showed; }
  /// By the node's switch.
  void SetVisible(bool visible) { SetActive(visible); }
  void SetWorldPosition(Vec3 position) { GetNode().SetWorldPosition(position); }

 private:
  void Fade(float alpha, Status meanwhile, Status then);

  Child<CanvasGroup> m_AlphaGroup{this, ""};
  Child<Text> m_NameText{this, "Name"}, m_DescriptionText{this, "Description"};
  // Init leaves this at None, which IsShow counts as hidden.
  Status m_Status = Status::None;
  Tween m_Fade;
};

}  // namespace Tessmoor::Rix::Battle
