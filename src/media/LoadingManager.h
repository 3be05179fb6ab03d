#pragma once
#include "app/CommonErrorModal.h"
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// The loading overlay, with which the one error dialog lives.
class LoadingManager : public SingletonComponent<LoadingManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
  Task<> HideAsync() { return {}; }
  CommonErrorModal* GetErrorModal() { return &GetNode().GetOrAdd<CommonErrorModal>(); }
};

}  // namespace Tessmoor::Rix
