#pragma once

namespace Tessmoor::Rix::Battle {

/// A wait as a clock: 1000 is once round. A second sector and hand show a wait that is about to be added.
class TotalWaitGaugeUI : public Component {
 public:
  TotalWaitGaugeUI();
  void SetWait(int32_t totalWait);
  void SetDiffVisible(bool visible);
  void SetDiffWait(int32_t nowTotalWait, int32_t diffTotalWait);
  /// Runs on from `totalWait`, round by round.
  void AddWaitWithAnimation(int32_t addWait, int32_t totalWait) { Start(addWaitAnimationLocal(addWait, totalWait)); }

 private:
  Task<> addWaitAnimationLocal(int32_t addWait, int32_t totalWait);
  /// Gauge and hand to a wait within the round, 1000 included.
  Task<> Sweep(int32_t wait, TurnWay way);

  Child<Image> m_Gauge{this, "WaitGauge"}, m_RoundGauge{this, "RoundWaitGauge"}, m_DiffGauge{this, "DiffWaitGauge"};
  Child<Node> m_ClockHand{this, "ClockHand"}, m_DiffClockHand{this, "DiffClockHand"};
};

}  // namespace Tessmoor::Rix::Battle
