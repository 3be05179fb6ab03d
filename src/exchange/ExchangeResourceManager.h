#pragma once
#include "base/SingletonComponent.h"
#include "core/records/ExchangeRecords.h"
#include "engine/draw/Texture.h"

namespace Engine {
class Image;
}

namespace Tessmoor::Rix::Exchange {

/// The shops' banners, each loaded once, and the preload of a line-up's icons. Short paths, such as "Banner/mana".
class ExchangeResourceManager : public SingletonComponent<ExchangeResourceManager> {
 public:
  static constexpr const char* kRootPath = "Assets/Resources/Assetbundles/Exchange/";

  Task<> LoadBanner();
  /// Ends in the next frame; the icons come later.
  Task<> LoadItemIcon(std::vector<Data::ExchangeShopItemData> items);
  Task<> PreloadResourceImage(std::vector<std::string> paths);
  /// Without a bundle the image stays as it is.
  Task<> LoadResource(std::string path, Ref<Image> img = nullptr);
  /// Clears all images that were filled from here, and forgets these pictures.
  void ReleaseImage(const std::vector<std::string>& paths);
  void ReleaseAll();

 private:
  void Fill(Image& image, const Sprite& sprite);

  std::map<std::string, Sprite> m_Resource;  // an empty one is missing in its bundle
  std::vector<Ref<Image>> m_Image;
};

}  // namespace Tessmoor::Rix::Exchange
