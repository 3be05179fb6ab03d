/*
 * Keeps one decorating sprite for each kind of page, loaded ahead so that it can be set on an
 * image without waiting.
 */
#include "assets/CharaResourceManager.h"

#include "assets/AssetName.h"
#include "assets/BannerResourceManager.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

static constexpr char kPageCharaPath[] = "Assets/Resources/Assetbundles/Sprite/PageChara/{0}";

Task<> CharaResourceManager::LoadResource(std::string path, std::function<void(Sprite)> callback) {
  return BannerResourceManager::LoadResource(std::move(path), std::move(callback));
}

Task<> CharaResourceManager::PreloadPageCharaResourceImage(PageCharaKind kind) {
  co_await LoadResource(Fill(kPageCharaPath, Name(kind)), [&](Sprite sprite) {
    Sprite& kept = m_PageCharaResourceDic[kind];
    // An empty sprite from a failed load counts as none, so a later preload can still fill the
    // entry.
    if (!kept) kept = std::move(sprite);
  });
}

void CharaResourceManager::SetPageCharaResourceToImage(PageCharaKind kind, Image& image) {
  const auto found = m_PageCharaResourceDic.find(kind);
  // After a failed preload the entry exists but is empty, and the image is given that empty
  // sprite.
  if (found != m_PageCharaResourceDic.end()) image.SetSprite(found->second);
}

}  // namespace Tessmoor::Rix
