#pragma once

namespace Tessmoor::Rix {

class ButtonExtension;

namespace Battle {

/// The decide and cancel buttons while the player aims.
class DecideWindow : public Component {
 public:
  DecideWindow();
  void OnCreate() override;

  // Both forget earlier taps.
  void Show(bool isBlack) { SetShown(true, isBlack); }
  void Hide() { SetShown(false, false); }
  void SetInteractableDecideBtn(bool interactable);
  bool GetInteractableDecideBtn() const;

  bool isPushedDecideBtn = false, isPushedCancelBtn = false;

 private:
  void SetShown(bool buttons, bool black);

  Child<Image> m_Black{this, ""};
  Child<ButtonExtension> m_DecideBtn{this, "DecideBtn"}, m_CancelBtn{this, "CancelBtn"};
};

}  // namespace Battle
}  // namespace Tessmoor::Rix
