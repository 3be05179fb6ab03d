#pragma once
#include "app/CommonErrorModal.h"
#include "app/SingletonComponent.h"
#include "media/LoadingParam.h"

namespace Tessmoor::Rix {

/// The full-screen overlay that blocks touches while the client waits, and the one error dialog above it.
class LoadingManager : public SingletonComponent<LoadingManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
  Task<> ShowAsync(LoadingParam loadingParam = LoadingParam::Default()) { return {}; }
  Task<> HideAsync() { return {}; }
  bool IsShow() const { return false; }
  bool IsLoadingAnimation() const { return false; }
  void SetFadeAlpha(float alpha) {}
  void ResetAnimation() {}
  CommonErrorModal* GetErrorModal() { return &GetNode().GetOrAdd<CommonErrorModal>(); }
};

}  // namespace Tessmoor::Rix
