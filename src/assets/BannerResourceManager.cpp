/*
 * Loads banners by id through KeptPictures or by server path through HttpManager, and keeps both
 * sorts until they are released. LoadResource stands apart: it keeps nothing and hands the sprite
 * to its callback.
 */
#include "assets/BannerResourceManager.h"

#include "engine/ui/Graphic.h"
#include "net/HttpManager.h"

namespace Tessmoor::Rix {

Task<> BannerResourceManager::LoadResource(std::string path, std::function<void(Sprite)> callback) {
  callback(co_await LoadSprite(std::move(path)));
}

Task<> BannerResourceManager::PreloadResourceImage(ResourceKind, int imageId) {
  return m_EventOrGuild.Preload(imageId);
}

Task<> BannerResourceManager::SetResourceToImage(ResourceKind, Ref<Image> image, int imageId) {
  return m_EventOrGuild.SetToImage(image, imageId);
}

// The kind isn't looked at, since one store serves them all.
void BannerResourceManager::ReleaseImage(ResourceKind) { m_EventOrGuild.Release(); }

void BannerResourceManager::ReleaseAll() {
  ReleaseImage(ResourceKind::EventOrGuild);
  m_ServerBannerImageDic.clear();
}

Task<> BannerResourceManager::LoadServerBannerResource(std::string imagePath,
                                                       std::function<void(std::shared_ptr<Texture>)> callback) {
  const auto found = m_ServerBannerImageDic.find(imagePath);
  std::shared_ptr<Texture> banner = found == m_ServerBannerImageDic.end() ? nullptr : found->second;
  // A failed download leaves no entry, so the next call asks the server again. Two calls for one
  // path may both download; emplace then gives both the texture that arrived first.
  if (!banner) {
    co_await HttpManager::Instance()->GetImage(
        imagePath, [&](std::shared_ptr<Texture> texture) { banner = std::move(texture); }, true);
    // The first answer stays.
    if (banner) banner = m_ServerBannerImageDic.emplace(imagePath, banner).first->second;
  }
  callback(banner);
}

}  // namespace Tessmoor::Rix
