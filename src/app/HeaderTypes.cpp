/*
 * Pairs component classes with the text names under which Types knows them. There is one call for
 * each class and no other state, so a new class needs its include above and its line here.
 */
#include "app/HeaderTypes.h"

#include "app/CommonHeaderManager.h"
#include "app/CommonHeaderObject.h"
#include "app/HomeHeaderObject.h"
#include "app/ImageHeaderObject.h"
#include "app/SubTutorialSlider.h"
#include "app/SubTutorialSliderNode.h"
#include "app/SubtutorialManager.h"
#include "app/SubtutorialObject.h"
#include "home/HomeQuestObject.h"
#include "quest/QuestLandingPageObject.h"

namespace Tessmoor::Rix {

// A name is the class as written here with a dot for each ::, so Home::HomeMenuObject becomes
// "Home.HomeMenuObject", and a class straight in this namespace has no prefix. The text doesn't
// follow when a class is renamed in C++, so whatever uses the text has to be changed along with
// it.
void RegisterHeaderTypes() {
  Types::Add<CommonHeaderManager>("CommonHeaderManager");
  Types::Add<CommonHeaderObject>("CommonHeaderObject");
  Types::Add<CommonHomeMenuObject>("CommonHomeMenuObject");
  Types::Add<HomeHeaderObject>("HomeHeaderObject");
  Types::Add<ImageHeaderObject>("ImageHeaderObject");
  Types::Add<QuestLandingPageObject>("QuestLandingPageObject");
  Types::Add<SubtutorialManager>("SubtutorialManager");
  Types::Add<SubtutorialObject>("SubtutorialObject");
  Types::Add<SubTutorialSlider>("SubTutorialSlider");
  Types::Add<SubTutorialSliderNode>("SubTutorialSliderNode");
  Types::Add<Banner::BannerNode>("Banner.BannerNode");
  Types::Add<Banner::BannerSlider>("Banner.BannerSlider");
  Types::Add<Campaign::CampaignIcon>("Campaign.CampaignIcon");
  Types::Add<Clan::ClanInfoBoardBase>("Clan.ClanInfoBoardBase");
  Types::Add<Home::HomeBannerObject>("Home.HomeBannerObject");
  Types::Add<Home::HomeBeginnerMissionObject>("Home.HomeBeginnerMissionObject");
  Types::Add<Home::HomeClanObject>("Home.HomeClanObject");
  Types::Add<Home::HomeMenuObject>("Home.HomeMenuObject");
  Types::Add<Home::HomeQuestObject>("Home.HomeQuestObject");
  Types::Add<Home::HomeSubMenuObject>("Home.HomeSubMenuObject");
  Types::Add<LeftArrow>("LeftArrow");
  Types::Add<RightArrow>("RightArrow");
  Types::Add<NoticeIcon>("NoticeIcon");
}

}  // namespace Tessmoor::Rix
