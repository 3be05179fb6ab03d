#include "assets/Types.h"

#include "assets/AssetBundleManager.h"
#include "assets/BackgroundManager.h"
#include "assets/BannerResourceManager.h"
#include "assets/CharaResourceManager.h"
#include "assets/CharactorImage.h"
#include "assets/CommonResourceManager.h"
#include "assets/DownloadDataManager.h"
#include "assets/InfoResourceManager.h"
#include "assets/LocalizeTextManager.h"
#include "assets/ParticleManager.h"
#include "assets/PrefabResourceManager.h"
#include "assets/ResourceManager.h"
#include "assets/SubTutorialResourceManager.h"

namespace Tessmoor::Rix {

void RegisterAssetTypes() {
  Types::Add<PrefabResourceManager>("PrefabResourceManager");
  Types::Add<AssetBundleManager>("AssetBundleManager");
  Types::Add<CharaResourceManager>("CharaResourceManager");
  Types::Add<LocalizeTextManager>("LocalizeTextManager");
  Types::Add<BackgroundManager>("BackgroundManager");
  Types::Add<BannerResourceManager>("BannerResourceManager");
  Types::Add<CommonResourceManager>("CommonResourceManager");
  Types::Add<ResourceManager>("ResourceManager");
  Types::Add<ParticleManager>("ParticleManager");
  Types::Add<SubTutorialResourceManager>("SubTutorialResourceManager");
  Types::Add<DownloadDataManager>("DownloadDataManager");
  Types::Add<InfoResourceManager>("InfoResourceManager");
  Types::Add<CharactorImage>("CharactorImage");
}

}  // namespace Tessmoor::Rix
