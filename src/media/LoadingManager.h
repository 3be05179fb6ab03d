#pragma once
#include "app/CommonErrorModal.h"
#include "base/SingletonComponent.h"
#include "engine/Tween.h"
#include "media/LoadingParam.h"

namespace Engine {
class Canvas;
class CanvasGroup;
class Image;
}  // namespace Engine

namespace Tessmoor::Rix {

/// The full-screen overlay that blocks touches while the client waits, and the one error dialog above it.
/// There is no count: one hide takes it away, however often it was shown.
class LoadingManager : public SingletonComponent<LoadingManager> {
 public:
  static constexpr float kFadeDuration = 0.18f;

  LoadingManager();
  void OnCreate() override;
  /// Ends when the overlay is there; at once, changing nothing, when it is shown already.
  Task<> ShowAsync(LoadingParam loadingParam = LoadingParam::Default());
  Task<> HideAsync();
  bool IsShow() const { return m_IsShow; }
  bool IsLoadingAnimation() const { return m_IsLoadingAnimation; }
  void SetFadeAlpha(float alpha);
  /// Settles the overlay at once in the state that a running fade is heading for.
  void ResetAnimation();
  CommonErrorModal* GetErrorModal();

 private:
  friend class Overlay;
  enum class AnimationState { None, Showing, Hiding };

  void Init();
  Task<> ShowOverlay(LoadingParam param);
  Task<> HideOverlay();
  /// False when a newer fade has taken its place.
  Task<bool> Fade(AnimationState state, float alpha);
  void SetShown(bool shown);

  Child<Node> m_Loading{this, "LoadingCamera/NormalLoadingCanvas/Loading"};
  Child<Canvas> m_Canvas{this, "LoadingCamera/NormalLoadingCanvas"};
  Child<CanvasGroup> m_CanvasGroup{this, "LoadingCamera/NormalLoadingCanvas"};
  Child<Image> m_Image{this, "LoadingCamera/NormalLoadingCanvas/Image"};
  Child<CommonErrorModal> m_ErrorModal{this, "LoadingCamera/ErrorModalCanvas"};
  AnimationState m_AnimationState = AnimationState::None;
  Color m_ImageColor = Color::Black();
  Tween m_Fade;
  int m_Guards = 0;   // `Overlay` guards that keep the present showing
  int m_Showing = 0;  // rises with every show and hide: a guard of an earlier one has nothing to say
  int m_Hides = 0;    // under way
  bool m_IsInit = false;
  bool m_IsShow = false;
  bool m_IsLoadingAnimation = false;
};

}  // namespace Tessmoor::Rix
