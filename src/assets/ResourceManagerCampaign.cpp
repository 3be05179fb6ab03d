// Small pictures that announce a running campaign.
#include "assets/AssetBundleManager.h"
#include "assets/AssetName.h"
#include "assets/ResourceManager.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

static constexpr const char* CampaignAssetPath[] = {
    "Assets/Resources/Assetbundles/Campaign/CampaignIcon/{0}",
    "Assets/Resources/Assetbundles/Campaign/QuestGuild/BonusBanner/{0}",
    "Assets/Resources/Assetbundles/Campaign/Gacha/CampaignMessage/{0}",
};

Task<> ResourceManager::LoadCampaignResource(std::string path, std::function<void(Sprite)> callback) {
  const std::string name = AssetName(path, ".png");
  const BundlePtr bundle = co_await AssetBundleManager::Instance()->LoadFromCacheOrDownload(name);
  callback(bundle ? bundle->Take<Sprite>(name) : Sprite());  // the bundle stays loaded for the next one
}

Task<> ResourceManager::PreloadCampaignResource(CampaignResourceKind resourceKind, int id, Done action) {
  ++m_PreloadCnt;
  const Guard end([this] { --m_PreloadCnt; });
  Campaign& campaign = CampaignOf(resourceKind);
  if (campaign.pictures.contains(id)) co_return;
  co_await LoadCampaignResource(Fill(CampaignAssetPath[static_cast<size_t>(resourceKind)], id),
                                [&](Sprite sprite) { campaign.pictures[id] = std::move(sprite); });
  if (action) action();
}

Task<> ResourceManager::SetCampaignResourceToImage(CampaignResourceKind resourceKind, Ref<Image> image, int id) {
  Campaign& campaign = CampaignOf(resourceKind);
  auto enter = [&] {
    if (std::ranges::find(campaign.images, image) == campaign.images.end()) campaign.images.push_back(image);
  };
  enter();
  if (!campaign.pictures.contains(id)) co_await PreloadCampaignResource(resourceKind, id);
  if (!image) co_return;
  enter();  // its kind may have been released meanwhile
  image->SetSprite(campaign.pictures[id]);
}

void ResourceManager::ReleaseCampaignResource(CampaignResourceKind resourceKind) {
  Campaign& campaign = CampaignOf(resourceKind);
  for (const Ref<Image>& image : std::exchange(campaign.images, {})) {
    if (image) image->SetSprite({});
  }
  campaign.pictures.clear();
}

}  // namespace Tessmoor::Rix
