/*
 * Fades the modal and the dim layer behind it in and out together. `m_IsShow` turns at the start
 * of each fade, so a second `Show` or `Hide` does nothing, and code waiting on `IsShow` goes on
 * while the modal still fades.
 */
#include "present/beginner/BeginnerMissionRewardResultModal.h"

#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix::BeginnerMission {

BeginnerMissionRewardResultModal::BeginnerMissionRewardResultModal() = default;

void BeginnerMissionRewardResultModal::Init() {
  // `Show` and `Hide` use this image, so `Init` has to come first.
  m_Overlay = GetNode().Parent()->Get<Image>();
  m_Canvas->SetEnabled(false);
  m_Overlay->SetEnabled(false);
  m_RewardText->SetText("");
  m_Button->Setup(Common::UI::ButtonType::btns_selector_blue_s, "OK", 0, 18);
  m_Button->button()->SetButtonOnClick([this] { Hide(); });
}

void BeginnerMissionRewardResultModal::Show() {
  if (m_IsShow) return;
  m_IsShow = true;
  // A closing fade may still run; its completion would switch off the canvas that is enabled
  // below.
  m_Fade.Kill();
  m_OverlayFade.Kill();
  m_Overlay->SetEnabled(true);
  m_Canvas->SetEnabled(true);
  m_CanvasGroup->alpha = 0;
  m_Overlay->SetAlpha(0);
  m_Fade = FadeTo(*m_CanvasGroup, 1, 0.18).SetRealTime();
  m_OverlayFade = FadeTo(*m_Overlay, 0.5f, 0.18).SetRealTime();
}

void BeginnerMissionRewardResultModal::Hide() {
  if (!m_IsShow) return;
  m_IsShow = false;
  m_Fade.Kill();
  m_OverlayFade.Kill();
  m_Fade = FadeTo(*m_CanvasGroup, 0, 0.1).SetRealTime();
  // Canvas and dim layer stay enabled until the fade is over, or it would not be seen.
  m_OverlayFade = FadeTo(*m_Overlay, 0, 0.1).SetRealTime().OnComplete([this] {
    m_Canvas->SetEnabled(false);
    m_Overlay->SetEnabled(false);
    GetNode().SetScale(1);
  });
}

}  // namespace Tessmoor::Rix::BeginnerMission
