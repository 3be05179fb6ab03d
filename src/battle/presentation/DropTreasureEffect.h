#pragma once

namespace Tessmoor::Rix::Battle {

/// A chest that drops where a unit has fallen, and sends a light to the treasure counter.
class DropTreasureEffect : public Component {
 public:
  DropTreasureEffect();
  /// By the node's switch.
  void SetVisible(bool visible) { SetActive(visible); }
  bool isFinish() const { return m_IsFinish; }
  /// `pos` is the unit's place in the world. It switches its own node on and off, so someone else has to run it.
  Task<> Play(Vec3 pos);

 private:
  Child<Node> m_Chest{this, "btl_treasure_drop/chest"};
  Child<Node> m_Light{this, "btl_treasure_eff_up"};
  bool m_IsFinish = true;
};

}  // namespace Tessmoor::Rix::Battle
