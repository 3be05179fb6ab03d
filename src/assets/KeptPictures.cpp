/*
 * Loads sprites out of asset bundles and keeps them by id, along with the images they were set on,
 * so that Release can empty both together.
 */
#include "assets/KeptPictures.h"

#include "assets/AssetBundleManager.h"
#include "assets/AssetName.h"
#include "assets/ImageRequest.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

Task<Sprite> LoadSprite(std::string path) {
  const std::string name = AssetName(std::move(path), ".png");
  const auto bundle = co_await AssetBundleManager::Instance()->LoadFromCacheOrDownload(name);
  const Sprite sprite = bundle ? bundle->Take<Sprite>(name) : Sprite();
  co_await Until([&] { return sprite.IsReady(); });
  co_return sprite;
}

Task<> KeptPictures::Preload(int id) {
  if (Has(id)) co_return;
  Sprite sprite = co_await LoadSprite(Fill(m_Path, id));
  // A failed load is stored as an empty sprite: WasAskedFor is then true, Has stays false and the
  // next Preload tries again.
  if (!Has(id)) m_Pictures[id] = std::move(sprite);  // another load may have been faster
}

Task<> KeptPictures::SetToImage(Ref<Image> image, int id) {
  const auto enter = [&] {
    // An image is listed once, however often its picture changes.
    if (std::ranges::find(m_Images, image) == m_Images.end()) m_Images.push_back(image);
  };
  const ImageRequest request(image);
  enter();
  co_await Preload(id);
  enter();  // all may have been released meanwhile
  request.Show(m_Pictures[id]);
}

void KeptPictures::Release() {
  // The list is emptied before the images are.
  for (const Ref<Image>& image : std::exchange(m_Images, {})) {
    if (image) image->SetSprite({});
  }
  m_Pictures.clear();
}

}  // namespace Tessmoor::Rix
