#pragma once
#include "engine/Component.h"
#include "engine/ui/Canvas.h"

namespace Tessmoor::Rix {

/// A screen manager as the scene stack sees it.
class ISceneBase {
 public:
  virtual ~ISceneBase() = default;
  virtual void Init() = 0;
  /// A screen above this one was closed.
  virtual Task<> OnReturn() = 0;
  virtual void OnAndroidBackBtn() = 0;
  /// Whether the class has a back-key action of its own.
  virtual bool HasAndroidBackBtn() const = 0;
  virtual void Show() = 0;
  virtual void Hide() = 0;
  virtual Node* GetModalRootTransform() = 0;
  virtual Camera* GetMainCamera() = 0;
};

}  // namespace Tessmoor::Rix
