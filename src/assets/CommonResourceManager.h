#pragma once
#include "base/SingletonComponent.h"
#include "engine/draw/Texture.h"

namespace Engine {
class Image;
}

namespace Tessmoor::Rix {

/// The small built-in pictures that many screens share: rarities, roles, arms types, states, currencies. The setters do
/// nothing without an image, and raise an error for a picture that doesn't exist; the getters then give an empty one.
class CommonResourceManager : public SingletonComponent<CommonResourceManager> {
 public:
  void OnCreate() override;
  void OnDestroy() override { ReleaseAll(); }

  void SetResourceToRareImage(Image* image, int rare, bool isClassChange) const;
  void SetResourceToRoleImage(Image* image, int role) const;
  Sprite GetArmsTypeIcon(int armsType) const;
  Sprite GetArmsTypeIconLarge(int armsType) const;
  Sprite GetUnitStatusIcon(int iconNo) const;
  void SetResourceToSortImage(Image* image, bool isDesc) const;
  void SetResourceToSelectNoImage(Image* image, int no) const;
  void SetResourceToMiniItemIcon(Image* image, int itemId) const;
  /// The icon beside an amount: currencies at once, character pieces and tickets that pay when their picture is loaded.
  /// Others have none, and their image stays off.
  void SetAmountIcon(Image* image, int itemType, int itemId);
  void ReleaseAll() { commonDic.clear(); }

 private:
  Sprite Find(const std::string& name) const;
  void Set(Image* image, const std::string& name, bool nativeSize) const;
  Task<> ShowWhenLoaded(Ref<Image> image, int itemType, int itemId);

  std::unordered_map<std::string, Sprite> commonDic;
};

}  // namespace Tessmoor::Rix
