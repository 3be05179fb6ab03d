#pragma once
#include <functional>
#include <string>

#include "engine/ui/Button.h"

namespace Tessmoor::Rix {

/// The button of all screens: a click sound, a short growth while it is pressed, a long tap or a hold, and the rule
/// that only one element is pressed at a time (`UIExclusion`).
class ButtonExtension : public Button {
 public:
  static constexpr const char* kNoneBtnSePath = "";
  static constexpr const char* kDecisionBtnSePath = "Decision";
  static constexpr const char* kCloseBtnSePath = "Cancel";
  static constexpr float kPushScaleAdditiveSize = 0.05f;
  static constexpr float kPushScaleAdditiveSizeMax = 0.15f;
  static constexpr float kPushScaleBaseWidthSize = 180.0f;

  Prop<bool> AffectTimeScale{this, "affectTimeScale", false};  // timers in game time instead of real time
  Prop<bool> ScaleAnimation{this, "scaleAnimation", true};
  Prop<float> ScaleTime{this, "scaleTime", 0.04f};
  Prop<bool> LongTap{this, "longTap", false};
  Prop<float> LongTapTime{this, "longTapTime", 0.8f};
  Prop<bool> HoldTap{this, "holdTap", false};
  Prop<float> HoldTapTime{this, "holdTapTime", 0.8f};
  Prop<std::string> ButtonSePath{this, "se", kDecisionBtnSePath};
  Event<> onLongTap, onHoldTapDown, onHoldTapUp;
  Vec3 DefaultScale{1, 1, 1};

  /// The only click action from here on. An empty path keeps the sound.
  void SetButtonOnClick(std::function<void()> action, const std::string& path = "");
  void Clear() { onClick.Clear(); }
  bool IsPress() const { return m_IsPress; }
  float PressTime() const { return m_PressTime; }
  /// Scale 1 at once.
  void InitScale();
  /// From the pressed scale back to the one at rest.
  void ResetScale() { StartScaling(m_ScaleSize, DefaultScale); }
  void SetAutoScaleSize();
  void StartScaling(Vec3 from, Vec3 to);

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;
  void OnFrame() override;
  void OnPress(const PointerEvent&) override;
  void OnRelease(const PointerEvent&) override;
  void OnLeave(const PointerEvent&) override;
  void OnTap(const PointerEvent&) override;

 private:
  bool IsFree() const;  // nobody else holds the press
  void Press();
  void Release();
  void EndHold();
  void OnApplicationPause(bool paused);

  Vec3 m_ScaleSize{1.05f, 1.05f, 1}, m_TargetToScaleSize{1, 1, 1}, m_ScaleDiff;
  float m_PressTime = 0, m_ScaleAnimationTime = 0;
  bool m_IsPress = false, m_IsTap = false, m_DoScale = false;
  uint32_t m_PauseListener = 0;
};

/// A switch that sounds when it is pressed and can tell a long press.
class ToggleExtension : public Toggle {
 public:
  Prop<std::string> ButtonSePath{this, "se", ""};
  Prop<float> longPressIntervalSeconds{this, "longPressIntervalSeconds", 1.0f};
  Event<> onLongPress;

  void OnDisable() override;
  void OnFrame() override;
  void OnPress(const PointerEvent&) override;
  void OnRelease(const PointerEvent&) override;
  void OnLeave(const PointerEvent&) override;

 private:
  void Free();
  float m_PressingSeconds = 0;
  bool m_EnabledLongPressFlg = false;
};

}  // namespace Tessmoor::Rix
