/*
 * Loads pictures by short path from asset bundles, keeps them in m_Resource and puts them on the
 * images that ask for them. LoadResource looks in that map first, so a stored path needs no second
 * bundle load. m_Image lists the images filled from here, and both release methods blank these
 * before dropping pictures. The icon preloads go to ResourceManager and touch neither container.
 */
#include "exchange/ExchangeResourceManager.h"

#include "assets/AssetBundleManager.h"
#include "assets/AssetName.h"
#include "assets/ImageRequest.h"
#include "assets/ResourceManager.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "engine/ui/Graphic.h"
#include "exchange/ExchangeDataManager.h"

namespace Tessmoor::Rix::Exchange {

Task<> ExchangeResourceManager::LoadBanner() {
  std::vector<std::string> paths;
  for (const Data::ExchangeShopData& shop : ExchangeDataManager::Instance()->m_ExchangeShopDataArray) {
    paths.push_back(shop.m_exchange.GetAssetPathForBanner());
  }
  co_await PreloadResourceImage(std::move(paths));
}

Task<> ExchangeResourceManager::LoadItemIcon(std::vector<Data::ExchangeShopItemData> items) {
  ResourceManager& resources = *ResourceManager::Instance();
  // For kTypeChara the id names a unit, whose master row gives the character that the icon belongs
  // to. An id without a row is skipped.
  const auto preload = [&](int type, int id) {
    if (type == RixDef::Item::kTypeChara) {
      const auto& unit = MasterDataManager::Instance()->GetMUnit(id);
      if (unit) resources.Start(resources.PreloadCharaIllustIcon(unit->mCharaId));
    } else if (type == RixDef::Item::kTypeArms) {
      resources.Start(resources.PreloadArmsIcon(id));
    } else {
      resources.Start(resources.PreloadItemIcon(id));
    }
  };
  for (const Data::ExchangeShopItemData& item : items) {
    const Data::MExchangeSheetItem& row = item.m_exchange_sheet_item;
    preload(row.m_item_type, row.m_item_id);
    preload(row.amount_m_item_type, row.amount_m_item_id);
  }
  co_await NextFrame();
}

Task<> ExchangeResourceManager::PreloadResourceImage(std::vector<std::string> paths) {
  for (const std::string& path : paths) {
    // The paths load one after the other, so a duplicate is found in the map once its first load
    // has stored a picture.
    if (!m_Resource.contains(path)) co_await LoadResource(path);
  }
}

Task<> ExchangeResourceManager::LoadResource(std::string path, Ref<Image> img) {
  // Made before the lookup and the wait, so that IsLatest can tell after a slow load whether the
  // image has been asked for again since.
  const ImageRequest request(img);
  if (const auto cached = m_Resource.find(path); cached != m_Resource.end()) {
    if (img) Fill(*img, cached->second);
    co_return;
  }
  const std::string name = AssetName(kRootPath + path, ".png");
  AssetBundleManager& bundles = *AssetBundleManager::Instance();
  const auto bundle = co_await bundles.LoadFromCacheOrDownload(name);
  if (!bundle) co_return;
  // An empty sprite is stored too, so a picture missing in its bundle isn't fetched again. Without
  // a bundle nothing is stored, and the next call tries again.
  const Sprite& sprite = m_Resource[path] = bundle->Take<Sprite>(name);
  if (request.IsLatest()) Fill(*img, sprite);
  co_await bundles.UnloadLater(bundle);
}

void ExchangeResourceManager::Fill(Image& image, const Sprite& sprite) {
  image.SetSprite(sprite);
  // Removes dead references and this image's earlier entry, so an image is listed at most once,
  // and not at all after an empty sprite.
  std::erase_if(m_Image, [&](const Ref<Image>& other) { return !other || other.Get() == &image; });
  if (sprite) m_Image.emplace_back(&image);
}

void ExchangeResourceManager::ReleaseImage(const std::vector<std::string>& paths) {
  for (const Ref<Image>& image : std::exchange(m_Image, {})) {
    if (image) image->SetSprite({});
  }
  for (const std::string& path : paths) m_Resource.erase(path);
}

void ExchangeResourceManager::ReleaseAll() {
  // With no paths this only blanks the images; the map is cleared after that.
  ReleaseImage({});
  m_Resource.clear();
}

}  // namespace Tessmoor::Rix::Exchange
