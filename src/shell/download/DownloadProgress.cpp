// The download scene's progress bar: a label with dots, a percentage, and a bar that moves smoothly while the counts
// come in steps.
#include "assets/AssetBundleManager.h"
#include "core/master/MasterDataManager.h"
#include "engine/ui/Layout.h"
#include "engine/ui/UiTweens.h"
#include "shell/download/DownloadController.h"

namespace Tessmoor::Rix::Download {

static constexpr int kDots = 5;
static constexpr double kFadeTime = 0.1;

// Reads the bar and not the counts, so the number follows the smooth movement: 30 of 120 gives
// 25.00. It runs without end until its handle is stopped.
Task<> DownloadController::TextUpdate() {
  while (true) {
    const float part = m_PercentSlider->value / m_PercentSlider->most;
    char text[16];
    std::snprintf(text, sizeof text, "%.2f", part * 100);
    m_PercentText->SetText(text);
    co_await Seconds(0.1);
  }
}

Task<> DownloadController::AssetBundleDownloadProgress() {
  while (true) {
    co_await Seconds(1);
    // Slightly shorter than the one-second step, so each move is over before the next begins.
    MoveBar(static_cast<float>(AssetBundleManager::Instance()->GetDownloadedSize()), 0.98);
    // Has to follow MoveBar, which makes a new tween; even speed joins the moves without a visible
    // jerk.
    m_Tweener.SetEase(Ease::Linear);
  }
}

Task<> DownloadController::MasterDataDownloadProgress() {
  while (true) {
    co_await Seconds(1);
    MoveBar(static_cast<float>(MasterDataManager::Instance()->LoadCount()), 0.98);
  }
}

void DownloadController::StopProgress(TaskHandle& updater) {
  // The task is stopped first, or it could start another move after Complete.
  Stop(updater);
  updater = {};
  m_Tweener.Complete();
}

void DownloadController::MoveBar(float value, double seconds) {
  // Jumps to the old target, so two tweens never pull at the bar together.
  m_Tweener.Complete();
  m_Tweener = SlideTo(*m_PercentSlider, value, seconds);
}

void DownloadController::SetBar(float value, float most) {
  m_PercentSlider->most = most;
  m_PercentSlider->value = value;
  m_PercentSlider->Refresh();
  m_PercentText->SetText("0.00");
}

void DownloadController::FillBar() {
  SetBar(1, 1);
  // After SetBar, which writes 0.00.
  m_PercentText->SetText("100.00");
  StopDots();
}

void DownloadController::ShowLabel(const char* label) {
  m_LabelText->SetText(label);
  // The new label has another width, so the dots beside it are placed again at once.
  Layout::Now(*m_DownloadingLayoutGroup);
  FadeTo(*m_LabelText, 1, kFadeTime);
  FadeTo(*m_DotAnimationText, 1, kFadeTime);
  StopDots();
  // Counts from 0 to 5 in 1.5 seconds, one dot each 0.3 seconds, and repeats until StopDots.
  m_DotAnimation = Animate(
                       *this, [](DownloadController& c) { return c.m_VisibleDots; },
                       [](DownloadController& c, int count) {
                         c.m_VisibleDots = count;
                         c.m_DotAnimationText->ShowOnly(count);
                       },
                       kDots, 1.5)
                       .SetEase(Ease::Linear)
                       .SetLoops(-1);
}

void DownloadController::StopDots() {
  // Killed before the reset, or the animation would write its own count again.
  m_DotAnimation.Kill();
  m_VisibleDots = 0;
  m_DotAnimationText->ShowOnly(0);
}

Task<> DownloadController::FadeLabelOut() {
  FadeTo(*m_LabelText, 0, kFadeTime);
  FadeTo(*m_DotAnimationText, 0, kFadeTime);
  // Longer than the 0.1 second fade, so the label is gone before the caller goes on.
  co_await Seconds(0.2);
}

}  // namespace Tessmoor::Rix::Download
