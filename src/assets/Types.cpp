/*
 * Enters the asset classes into the Types registry, each under its class name as text. It only
 * registers and creates none of them.
 */
#include "assets/Types.h"

#include "assets/AssetBundleManager.h"
#include "assets/BackgroundManager.h"
#include "assets/BannerResourceManager.h"
#include "assets/CharaResourceManager.h"
#include "assets/CharactorImage.h"
#include "assets/CommonResourceManager.h"
#include "assets/InfoResourceManager.h"
#include "assets/LivingPicture.h"
#include "assets/LocalizeTextManager.h"
#include "assets/ParticleManager.h"
#include "assets/PrefabResourceManager.h"
#include "assets/ResourceManager.h"
#include "assets/SubTutorialResourceManager.h"

namespace Tessmoor::Rix {

void RegisterAssetTypes() {
  // The template argument and the text are separate, so the compiler doesn't notice when they
  // differ: a renamed class needs both changed. A new class needs its header among the includes
  // and a line here.
  Types::Add<AssetBundleManager>("AssetBundleManager");
  Types::Add<BackgroundManager>("BackgroundManager");
  Types::Add<BackgroundObject>("BackgroundObject");
  Types::Add<BannerResourceManager>("BannerResourceManager");
  Types::Add<CharaResourceManager>("CharaResourceManager");
  Types::Add<CharactorImage>("CharactorImage");
  Types::Add<CommonResourceManager>("CommonResourceManager");
  Types::Add<InfoResourceManager>("InfoResourceManager");
  Types::Add<LivingPicture>("LivingPicture");
  Types::Add<LocalizeTextManager>("LocalizeTextManager");
  Types::Add<ParticleManager>("ParticleManager");
  Types::Add<PrefabResourceManager>("PrefabResourceManager");
  Types::Add<ResourceManager>("ResourceManager");
  Types::Add<SubTutorialResourceManager>("SubTutorialResourceManager");
}

}  // namespace Tessmoor::Rix
