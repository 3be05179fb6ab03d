#pragma once
#include "app/TransitionScene.h"
#include "header/menu/HomeBannerObject.h"
#include "header/menu/HomeBeginnerMissionObject.h"
#include "header/menu/HomeClanObject.h"
#include "header/menu/HomeMenuObject.h"
#include "header/menu/HomeSubMenuObject.h"

namespace Tessmoor::Rix::Home {

/// The panels from which the player leaves the home screen or the home menu. Taps on them only set flags; whoever owns
/// the group asks it once a frame what scene to open, and resets it.
class HomeObjectGroup {
 public:
  HomeObjectGroup() = default;
  HomeObjectGroup(HomeMenuObject* menu, HomeSubMenuObject* subMenu, HomeBeginnerMissionObject* beginnerMission,
                  HomeBannerObject* banner, HomeClanObject* clan)
      : menuObject(menu),
        subMenuObject(subMenu),
        beginnerMissionObject(beginnerMission),
        bannerObject(banner),
        clanObject(clan) {}

  /// Null when nothing was pressed. Of several presses the most important one wins.
  TransitionScene::Ptr CheckTransitionScene() const;
  static Task<> HomeTransitionScene(TransitionScene::Ptr scene);
  void Reset() const;

  Ref<HomeMenuObject> menuObject;
  Ref<HomeSubMenuObject> subMenuObject;
  Ref<HomeBeginnerMissionObject> beginnerMissionObject;
  Ref<HomeBannerObject> bannerObject;
  Ref<HomeClanObject> clanObject;
};

}  // namespace Tessmoor::Rix::Home
