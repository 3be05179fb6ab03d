/*
 * Holds the top screen's pictures by kind and counts the loads under way, so that a caller can
 * start many and wait for the count to reach zero. A picture has to be requested through
 * PreloadResourceImage before SetResourceToImage may use it.
 */
#include "gacha/top/GachaTopResourceManager.h"

#include "base/Text.h"

namespace Tessmoor::Rix::GachaTop {

// The order must match GachaResourceKind, because Of uses the kind as an index: ButtonOff is
// fourth in both and gets the "_off" path.
GachaTopResourceManager::GachaTopResourceManager()
    : m_Pictures{KeptPictures("Assets/Resources/Assetbundles/Gacha/Banner/{0}"),
                 KeptPictures("Assets/Resources/Assetbundles/Gacha/Title/{0}"),
                 KeptPictures("Assets/Resources/Assetbundles/Gacha/Button/{0}"),
                 KeptPictures("Assets/Resources/Assetbundles/Gacha/Button/{0}_off"),
                 KeptPictures("Assets/Resources/Assetbundles/Gacha/Num/{0}"),
                 KeptPictures("Assets/Resources/Assetbundles/Gacha/DrawButton/{0}")} {}

Task<> GachaTopResourceManager::PreloadResourceImage(ResourceKind kind, int imageId) {
  ++m_PreloadCnt;
  // Lowers the count on an exception too, so a load that throws can't leave IsCompletedPreload
  // false for good.
  const Guard done([this] { --m_PreloadCnt; });
  co_await Of(kind).Preload(imageId);
}

void GachaTopResourceManager::SetResourceToImage(ResourceKind kind, Image* image, int imageId) {
  if (!Of(kind).WasAskedFor(imageId)) {
    throw std::out_of_range(
        Fill("resourceDic.TryGetValue(imageId(={0})) is false (resourceKind:{1})", imageId, Name(kind)));
  }
  Start(Of(kind).SetToImage(image, imageId));
}

void GachaTopResourceManager::ReleaseAll() {
  for (KeptPictures& pictures : m_Pictures) pictures.Release();
}

}  // namespace Tessmoor::Rix::GachaTop
