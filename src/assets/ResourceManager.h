#pragma once
#include "app/SingletonComponent.h"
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
};

}  // namespace Tessmoor::Rix
