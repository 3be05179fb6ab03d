// Small pictures that announce a running campaign.
#include "assets/ResourceManager.h"

namespace Tessmoor::Rix {

Task<> ResourceManager::LoadCampaignResource(std::string path, std::function<void(Sprite)> callback) {
  callback(co_await LoadSprite(std::move(path)));
}

// A picture already there returns before the count is raised. Otherwise the guard lowers it again
// however the coroutine ends, so a failed load can't leave IsCompletedPreloadCampaignResource
// false for good.
Task<> ResourceManager::PreloadCampaignResource(CampaignResourceKind resourceKind, int id, Done action) {
  if (CampaignOf(resourceKind).Has(id)) co_return;
  ++m_PreloadCnt;
  const Guard end([this] { --m_PreloadCnt; });
  co_await CampaignOf(resourceKind).Preload(id);
  if (action) action();
}

Task<> ResourceManager::SetCampaignResourceToImage(CampaignResourceKind resourceKind, Ref<Image> image, int id) {
  // Counted even when the picture is already kept, until SetToImage has ended.
  ++m_PreloadCnt;
  const Guard end([this] { --m_PreloadCnt; });
  co_await CampaignOf(resourceKind).SetToImage(image, id);
}

void ResourceManager::ReleaseCampaignResource(CampaignResourceKind resourceKind) { CampaignOf(resourceKind).Release(); }

}  // namespace Tessmoor::Rix
