/*
 * Shows a wait as a sector and a hand on a clock face, where a gauge holds the part within a round
 * of 1000. SetWait jumps to a value, the diff methods lay a preview over it, and the animation
 * sweeps sector and hand together, round by round.
 */
#include "battle/ui/TotalWaitGaugeUI.h"

namespace Tessmoor::Rix::Battle {
namespace {

constexpr int32_t kRound = 1000;
constexpr int32_t kMostRoundsShown = 99;
constexpr float kStepTime = 0.2f;

float FillOf(int32_t wait) { return float(wait % kRound) / kRound; }
/// Clockwise from the top.
Vec3 TurnOf(int32_t wait) { return {0, 0, 360 - FillOf(wait) * 360}; }

}  // namespace

TotalWaitGaugeUI::TotalWaitGaugeUI() = default;

void TotalWaitGaugeUI::SetWait(int32_t totalWait) {
  m_Gauge->SetFill(FillOf(totalWait));
  m_ClockHand->SetTurn(TurnOf(totalWait));
}

void TotalWaitGaugeUI::SetDiffVisible(bool visible) {
  m_DiffGauge->SetEnabled(visible);
  m_RoundGauge->SetEnabled(visible);
  m_DiffClockHand->SetActive(visible);
}

void TotalWaitGaugeUI::SetDiffWait(int32_t nowTotalWait, int32_t diffTotalWait) {
  // Needs to come after SetDiffVisible(true), which switches the round gauge on whatever the size
  // of the diff.
  m_RoundGauge->SetEnabled(diffTotalWait >= kRound);
  m_DiffGauge->GetNode().SetTurn(TurnOf(nowTotalWait));
  m_DiffGauge->SetFill(FillOf(diffTotalWait));
  m_DiffClockHand->SetTurn(TurnOf(nowTotalWait + diffTotalWait));
}

Task<> TotalWaitGaugeUI::addWaitAnimationLocal(int32_t addWait, int32_t totalWait) {
  const int32_t to = totalWait + addWait;
  // From 1800, adding 500 gives 2300, so 2 - 1 = 1 full round and then a sweep to 300. A huge wait
  // is cut to 100 rounds.
  const int32_t rounds = std::min(to / kRound - totalWait / kRound, kMostRoundsShown + 1);
  for (int32_t i = 0; i < rounds; ++i) {
    co_await Sweep(kRound, i == 0 ? TurnWay::Shortest : TurnWay::Full);
    m_Gauge->SetFill(0);
    m_ClockHand->SetTurn({});
  }
  co_await Sweep(to % kRound, rounds == 0 ? TurnWay::Shortest : TurnWay::Full);
}

Task<> TotalWaitGaugeUI::Sweep(int32_t wait, TurnWay way) {
  const float share = float(wait) / kRound;
  TurnTo(m_ClockHand, {0, 0, -360 * share}, kStepTime, way).SetEase(Ease::Linear);
  co_await FillTo(*m_Gauge, share, kStepTime).SetEase(Ease::Linear);
}

}  // namespace Tessmoor::Rix::Battle
