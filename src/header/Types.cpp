/*
 * Adds the header's component types to the type table, each under a text name.
 */
#include "header/Types.h"

#include "header/CommonHeaderManager.h"
#include "header/CommonHeaderObject.h"
#include "header/CommonHomeMenuObject.h"
#include "header/HomeHeaderObject.h"
#include "header/ImageHeaderObject.h"
#include "header/banner/BannerNode.h"
#include "header/banner/BannerSlider.h"
#include "header/menu/CampaignIcon.h"
#include "header/menu/HomeBannerObject.h"
#include "header/menu/HomeBeginnerMissionObject.h"
#include "header/menu/HomeClanObject.h"
#include "header/menu/HomeMenuObject.h"
#include "header/menu/HomeQuestObject.h"
#include "header/menu/HomeSubMenuObject.h"
#include "header/quest/BgObject.h"
#include "header/quest/ButtonStrip.h"
#include "header/quest/QuestLandingPageObject.h"

namespace Tessmoor::Rix {

// Each name is the class name with its inner namespace in front, joined by a dot:
// Banner::BannerNode becomes "Banner.BannerNode", while a class directly in Tessmoor::Rix, such as
// CommonHeaderManager, has no prefix. The compiler does not compare the text with the type, so
// after a rename the old text stays until it is changed by hand.
void RegisterHeaderTypes() {
  Types::Add<Banner::BannerNode>("Banner.BannerNode");
  Types::Add<Banner::BannerSlider>("Banner.BannerSlider");
  Types::Add<Campaign::CampaignIcon>("Campaign.CampaignIcon");
  Types::Add<CommonHeaderManager>("CommonHeaderManager");
  Types::Add<CommonHeaderObject>("CommonHeaderObject");
  // Its base CommonMenuObject has no entry of its own, and neither has BaseSlider, the base of
  // BannerSlider.
  Types::Add<CommonHomeMenuObject>("CommonHomeMenuObject");
  Types::Add<Home::HomeBannerObject>("Home.HomeBannerObject");
  Types::Add<Home::HomeBeginnerMissionObject>("Home.HomeBeginnerMissionObject");
  Types::Add<Home::HomeClanObject>("Home.HomeClanObject");
  Types::Add<Home::HomeMenuObject>("Home.HomeMenuObject");
  Types::Add<Home::HomeQuestObject>("Home.HomeQuestObject");
  Types::Add<Home::HomeSubMenuObject>("Home.HomeSubMenuObject");
  Types::Add<HomeHeaderObject>("HomeHeaderObject");
  Types::Add<ImageHeaderObject>("ImageHeaderObject");
  Types::Add<QuestLandingPageObject>("QuestLandingPageObject");
  Types::Add<QuestLanding::BgObject>("QuestLanding.BgObject");
  Types::Add<QuestLanding::ButtonStrip>("QuestLanding.ButtonStrip");
}

}  // namespace Tessmoor::Rix
