#include "war/WarScreens.h"

#include "assets/BackgroundManager.h"
#include "clan/ClanResourceManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::War {

Task<> ShowBattlefield() { co_await BackgroundManager::Instance()->ShowImage(BgDefine::War); }

Task<> PlayWarMusic() {
  return SoundManager::Instance()->PlayBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Siege01));
}

void SetTitle(HeaderTitle title) { CommonHeaderManager::Instance()->SetImageHeaderTitle(title); }

Task<> SetRegionIcon(Ref<Image> image, int32_t regionId) {
  if (regionId <= 0) co_return;
  co_await ClanResourceManager::Instance()->SetResourceToImage(ClanResourceManager::ResourceKind::RegionIcon, image,
                                                               regionId);
}

}  // namespace Tessmoor::Rix::War
