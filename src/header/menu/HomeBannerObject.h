#pragma once
#include "header/banner/BannerSlider.h"

namespace Tessmoor::Rix::Home {

/// The banners. A tapped one leaves its scene for HomeObjectGroup.
class HomeBannerObject : public Component {
 public:
  HomeBannerObject();
  void Setup(std::vector<BannerData> banner_arr) {
    bannerSlider->Setup(Banner::BannerSlider::ReadSceneType::Home, std::move(banner_arr), 0);
  }
  SCENE transitionScene() const { return bannerSlider->transitionScene; }
  void SetTransitionScene(SCENE scene) { bannerSlider->transitionScene = scene; }

 private:
  Child<Banner::BannerSlider> bannerSlider{this, "BannerSlider"};
};

}  // namespace Tessmoor::Rix::Home
