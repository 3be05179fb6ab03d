#include "assets/BannerResourceManager.h"

#include "assets/AssetBundleManager.h"
#include "assets/AssetName.h"
#include "engine/ui/Graphic.h"
#include "net/HttpManager.h"

namespace Tessmoor::Rix {

static constexpr const char* assetPath[] = {"Assets/Resources/Assetbundles/Banner/Guerrilla/{0}"};

Task<> BannerResourceManager::LoadResource(std::string path, std::function<void(Sprite)> callback) {
  const std::string name = AssetName(path, ".png");
  const auto bundle = co_await AssetBundleManager::Instance()->LoadFromCacheOrDownload(name);
  callback(bundle ? bundle->Take<Sprite>(name) : Sprite());
}

Task<> BannerResourceManager::PreloadResourceImage(ResourceKind kind, int imageId) {
  if (m_Kinds[kind].pictures.contains(imageId)) co_return;
  co_await LoadResource(Fill(assetPath[static_cast<size_t>(kind)], imageId),
                        [&](Sprite sprite) { m_Kinds[kind].pictures[imageId] = std::move(sprite); });
}

Task<> BannerResourceManager::SetResourceToImage(ResourceKind kind, Ref<Image> image, int imageId) {
  std::vector<Ref<Image>>& images = m_Kinds[kind].images;
  if (std::ranges::find(images, image) == images.end()) images.push_back(image);
  co_await PreloadResourceImage(kind, imageId);
  if (image) image->SetSprite(m_Kinds[kind].pictures[imageId]);
}

void BannerResourceManager::ReleaseImage(ResourceKind kind) {
  for (const Ref<Image>& image : std::exchange(m_Kinds[kind], {}).images) {
    if (image) image->SetSprite({});
  }
}

void BannerResourceManager::ReleaseAll() {
  ReleaseImage(ResourceKind::EventOrGuild);
  m_ServerBannerImageDic.clear();
}

Task<> BannerResourceManager::LoadServerBannerResource(std::string imagePath,
                                                       std::function<void(std::shared_ptr<Texture>)> callback) {
  auto found = m_ServerBannerImageDic.find(imagePath);
  if (found == m_ServerBannerImageDic.end()) {
    std::shared_ptr<Texture> loaded;
    co_await HttpManager::Instance()->GetImage(
        imagePath, [&](std::shared_ptr<Texture> texture) { loaded = std::move(texture); }, true);
    found = m_ServerBannerImageDic.emplace(imagePath, std::move(loaded)).first;  // the first answer stays
  }
  callback(found->second);
}

}  // namespace Tessmoor::Rix
