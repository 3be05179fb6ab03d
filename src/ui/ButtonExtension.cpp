/*
 * Handles presses of buttons and toggles, of which UIExclusion lets one be held at a time. A
 * button's OnPress claims the exclusion and starts the growth; OnFrame then advances the press
 * time and the scale; OnRelease, OnLeave or a pause ends the press and starts the way back. OnTap
 * clicks only if neither a long tap nor a hold has used up the press. Toggles claim the same
 * exclusion but time their long press on their own.
 */
#include "ui/ButtonExtension.h"

#include "media/SoundManager.h"
#include "ui/UIExclusion.h"

namespace Tessmoor::Rix {

static void PlaySe(const std::string& name) {
  SoundManager* sound = SoundManager::Instance();
  if (!name.empty() && sound) sound->Start(sound->PlaySe(name));
}

bool ButtonExtension::IsFree() const { return !UIExclusion::IsExclusion() || UIExclusion::CompareExclusionObj(this); }

void ButtonExtension::SetButtonOnClick(std::function<void()> action, const std::string& path) {
  if (!path.empty()) ButtonSePath = path;
  onClick.Set(std::move(action));
}

void ButtonExtension::OnCreate() {
  Button::OnCreate();
  normal = pressed = Color::White();
  disabled = Color{0.5f, 0.5f, 0.5f, 1};
  DefaultScale = GetNode().Scale();
  m_PauseListener = Input::Paused().Add([this](bool paused) { OnApplicationPause(paused); });
}

// The listener captures this, so it must not outlive the button.
void ButtonExtension::OnDestroy() { Input::Paused().Remove(m_PauseListener); }

void ButtonExtension::OnEnable() { Button::OnEnable(); }

void ButtonExtension::OnDisable() {
  // Without this, a button switched off in the middle of a press would keep the others blocked.
  if (UIExclusion::CompareExclusionObj(this)) UIExclusion::UnsetExclusionObj();
}

void ButtonExtension::SetAutoScaleSize() {
  const float width = GetNode().Size().x, scale = GetNode().Scale().x;
  float grow = kPushScaleAdditiveSize;
  // Aims at the same growth for all widths, 0.05 * 180 = 9 units: at scale 1 a width of 360 grows
  // by 0.025, while 40 would get 0.225 and is held to 0.15 below. A width of 0 keeps the plain
  // 0.05, which avoids the division.
  if (width > 0) grow = kPushScaleAdditiveSize * kPushScaleBaseWidthSize / (width * scale);
  grow = std::min(grow, kPushScaleAdditiveSizeMax);
  m_ScaleSize = {scale * (1 + grow), scale * (1 + grow), 1};
}

void ButtonExtension::StartScaling(Vec3 from, Vec3 to) {
  if (!ScaleAnimation || !IsInteractable()) return;
  m_DoScale = true;
  m_TargetToScaleSize = to;
  m_ScaleDiff = to - from;
  // A release during the growth goes on from the mirrored time, so that the scale doesn't jump.
  if (m_ScaleAnimationTime != 0) {
    // Released 0.01 s into a growth of 0.04 s, the time becomes 0.03, and the button is a quarter
    // grown by either reckoning.
    m_ScaleAnimationTime = ScaleTime - std::clamp(m_ScaleAnimationTime, 0.0f, ScaleTime.Get());
  }
}

void ButtonExtension::InitScale() {
  GetNode().SetScale({1, 1, 1});
  m_DoScale = false;
  m_ScaleAnimationTime = 0;
}

void ButtonExtension::Press() {
  m_IsTap = true;
  SetAutoScaleSize();
  StartScaling(DefaultScale, m_ScaleSize);
  m_PressTime = 0;
  m_IsPress = true;
}

void ButtonExtension::Release() {
  if (!m_IsPress) return;
  StartScaling(m_ScaleSize, DefaultScale);
  m_PressTime = 0;
  m_IsPress = false;
}

void ButtonExtension::EndHold() {
  if (HoldTap && m_PressTime >= HoldTapTime) onHoldTapUp();
}

void ButtonExtension::OnPress(const PointerEvent& event) {
  if (!IsFree()) return;
  UIExclusion::SetExclusionObj(this);
  Button::OnPress(event);
  Press();
}

void ButtonExtension::OnRelease(const PointerEvent& event) {
  if (!IsFree()) return;
  UIExclusion::UnsetExclusionObj();
  Button::OnRelease(event);
  // EndHold comes first because it reads m_PressTime, which Release sets to 0.
  EndHold();
  Release();
}

void ButtonExtension::OnLeave(const PointerEvent& event) {
  if (!IsFree()) return;
  UIExclusion::UnsetExclusionObj();
  Button::OnLeave(event);
  EndHold();
  Release();
}

void ButtonExtension::OnTap(const PointerEvent&) {
  if (!m_IsTap || !IsInteractable() || !IsFree()) return;
  PlaySe(ButtonSePath);
  onClick();
}

void ButtonExtension::OnFrame() {
  const Clock& clock = World::Get().GetClock();
  const float delta = AffectTimeScale ? clock.delta : clock.realDelta;
  // The events below may destroy the button; self is then empty, and no member may be touched.
  const Ref<ButtonExtension> self = this;
  if (m_IsPress && IsInteractable()) {
    m_PressTime += delta;
    if (LongTap && m_PressTime >= LongTapTime) {
      m_IsTap = false;
      onLongTap();
      if (!self) return;
      // Ends the press while the finger may still be down, so that the long tap doesn't fire again
      // in the next frame.
      OnRelease({});
    }
    if (self && HoldTap && m_IsTap && m_PressTime >= HoldTapTime) {
      // Cleared first, so that a hold starts once per press. m_PressTime runs on, and EndHold
      // judges by it whether to report the end.
      m_IsTap = false;
      onHoldTapDown();
    }
    if (!self) return;
  }
  if (ScaleAnimation && m_DoScale) {
    m_ScaleAnimationTime += delta;
    if (m_ScaleAnimationTime >= ScaleTime) {
      GetNode().SetScale(m_TargetToScaleSize);
      m_DoScale = false;
      m_ScaleAnimationTime = 0;
    } else {
      GetNode().SetScale(m_TargetToScaleSize - m_ScaleDiff * (1 - m_ScaleAnimationTime / ScaleTime));
    }
  }
  if (!interactable) InitScale();
}

void ButtonExtension::OnApplicationPause(bool paused) {
  if (!paused || !m_IsPress) return;
  EndHold();
  Release();
  // Else a press that the system swallows would block every other button.
  if (UIExclusion::CompareExclusionObj(this)) UIExclusion::UnsetExclusionObj();
}

void ToggleExtension::OnPress(const PointerEvent& event) {
  if (UIExclusion::IsExclusion()) return;
  PlaySe(ButtonSePath);
  Toggle::OnPress(event);
  UIExclusion::SetExclusionObj(this);
}

void ToggleExtension::Free() {
  m_PressingSeconds = 0;
  m_EnabledLongPressFlg = true;
  if (UIExclusion::CompareExclusionObj(this)) UIExclusion::UnsetExclusionObj();
}

void ToggleExtension::OnRelease(const PointerEvent& event) {
  Toggle::OnRelease(event);
  Free();
}

void ToggleExtension::OnLeave(const PointerEvent& event) {
  // The press goes on outside of the toggle and ends with the finger, unless the toggle itself is gone.
  Toggle::OnLeave(event);
  if (!IsOn()) Free();
}

void ToggleExtension::OnFrame() {
  if (!UIExclusion::CompareExclusionObj(this) || !m_EnabledLongPressFlg) return;
  // Game time, which a button uses only with AffectTimeScale.
  m_PressingSeconds += World::Get().GetClock().delta;
  if (m_PressingSeconds < longPressIntervalSeconds) return;
  // Off until Free, so one press reports at most one long press.
  m_EnabledLongPressFlg = false;
  onLongPress();
}

void ToggleExtension::OnDisable() {
  if (UIExclusion::CompareExclusionObj(this)) UIExclusion::UnsetExclusionObj();
}

}  // namespace Tessmoor::Rix
