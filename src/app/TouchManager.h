#pragma once
#include "base/SingletonComponent.h"

namespace Engine {
class Camera;
class Image;
class ParticleSystem;
}  // namespace Engine

namespace Tessmoor::Rix {

/// Taps and slides for the screens that ask, the app-wide touch block, and the back key.
class TouchManager : public SingletonComponent<TouchManager> {
 public:
  static constexpr float kClickTime = 0.2f;  // a shorter touch is a tap, a longer drag a slide
  static constexpr float DEFAULT_POS_Z = 250;
  static constexpr float kBackKeyIntervalDefaultTime = 1.0f;
  static constexpr float kBackKeyIntervalAwakeSceneTime = 2.0f;
  enum class EffectTouchPhase { Began, Moved, Stationary, Ended, Canceled, None = 99 };
  struct SlidePos {
    Vec3 fromStart, perFrame;
  };

  TouchManager();
  void OnCreate() override;
  void OnFrame() override;
  /// One switch for the whole app: the last call wins.
  void SetTouchEnable(bool enable);
  bool IsTouchEnable() const;
  /// The back key rests while a screen begins.
  void ResetBackKeyIntervalAwakeScene() { m_BackKeyInterval = kBackKeyIntervalAwakeSceneTime; }

  bool IsClicked() const;
  /// The same for a touch that began on a button.
  bool IsClickedBtn() const { return m_IsClickedBtn && IsClicked(); }
  bool IsTouchBegan() const { return Phase() == EffectTouchPhase::Began; }
  bool IsTouchEnded() const { return Phase() == EffectTouchPhase::Ended; }
  bool IsSlide() const;
  void SetIsEnableDrag(bool enable) { m_IsEnableDrag = enable; }
  /// In window pixels; zero when nothing touches.
  Vec3 GetTouchPosition() const;
  Vec3 GetTouchPositionScreenToWorldPoint() const;
  Vec3 GetSlideDistanceFromStart() const { return m_SlidePos.fromStart; }
  Vec3 GetSlideDistancePerFrame() const { return m_SlidePos.perFrame; }

 private:
  friend class TouchBlock;
  static EffectTouchPhase Phase();
  float SinceBegan() const;
  void StepEffect();
  void StepDrag();
  void StepBackKey();
  bool OnBackKey();

  Vec3 m_TouchStartPos, m_PreTouchPos;
  int m_Blocks = 0;  // live `TouchBlock` guards
  bool m_IsEnableDrag = true;
  bool m_IsDrag = false;
  double m_OnBeganTime = 0;  // game time
  SlidePos m_SlidePos;
  bool m_IsClickedBtn = false;
  Child<Image> m_TouchBlockImage{this, "TouchEffectCamera/TouchEffectCanvas/TouchBlockImage"};
  Child<Camera> effectCamera{this, "TouchEffectCamera"};
  Child<ParticleSystem> effect{this, "TouchEffectCamera/TouchEffectCanvas/Effect"};
  Child<ParticleSystem> m_Ring{this, "TouchEffectCamera/TouchEffectCanvas/Effect/Ring"};  // where a finger comes down
  float m_BackKeyInterval = kBackKeyIntervalDefaultTime;
};

}  // namespace Tessmoor::Rix
