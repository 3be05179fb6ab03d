#pragma once

namespace Tessmoor::Rix::QuestLanding {

/// A column of buttons that comes to rest with one of them in the middle. The others give way to the side.
class ButtonStrip : public ScrollView {
 public:
  static constexpr float kNodeMoveXLength = 100;  // at most

  /// A button has arrived in the middle; by its place among the content's children.
  Event<int> onArrive;

  /// Begins with this button in the middle.
  void Init(int index);
  void TargetScrollPosToButton(int index);

  void OnDragBegin(const PointerEvent& event) override;
  void OnDragEnd(const PointerEvent& event) override;
  bool OnWheel(Vec2 steps) override;

 private:
  /// Where the content stands with this button in the middle.
  float ConvScrollPosY(int index) const;
  /// Of two that are as near, the upper one.
  int Nearest() const;
  void MoveContent(float y);

  std::vector<float> m_BaseButtonX;
  float m_ScrollOriginPosY = 0;
  int m_Target = 0;  // the button in the middle, or on its way there
  Tween m_Move;
};

}  // namespace Tessmoor::Rix::QuestLanding
