#pragma once
#include "app/SingletonComponent.h"
#include "core/SceneNames.h"
#include "engine/draw/Texture.h"

namespace Tessmoor::Rix {

/// Pictures from the asset host. For now there are none.
class ResourceManager : public SingletonComponent<ResourceManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
  Task<> PreloadArmsIcon(int mArmsEquipmentId) { return {}; }
  Task<> PreloadItemIcon(int mItemId) { return {}; }
  /// Empty when it isn't loaded.
  Sprite GetArmsIcon(int mArmsEquipmentId) const { return {}; }
  Sprite GetItemIcon(int mItemId) const { return {}; }
  /// Lets go of what only this screen needed.
  void ReleaseLocalResourceAll(SCENE scene) {}
};

}  // namespace Tessmoor::Rix
