#pragma once
#include "core/definitions/SceneNames.h"
#include "header/banner/BannerNode.h"
#include "header/banner/BaseSlider.h"

namespace Tessmoor::Rix::Banner {

/// The server's banners, one page at a time. Five nodes serve any number of them.
class BannerSlider : public BaseSlider {
 public:
  static constexpr int BANNER_COUNT = 5;
  /// On the home screen a tap only records the banner's scene; in the news it opens it.
  enum class ReadSceneType { Home, Info };

  void Setup(ReadSceneType type, std::vector<BannerData> banner_arr, float margin_x);

  SCENE transitionScene = SCENE::None;  // what was tapped

 private:
  void Init(float margin_x);
  void UpdateSlider();
  /// The banner that belongs so many pages beside the present one.
  const BannerData& BannerBeside(int pages) const;
  void Fill(Node& node, const BannerData& data);
  void OnBanner(const BannerData& data);

  ReadSceneType m_Type = ReadSceneType::Home;
  std::vector<BannerData> m_Banners;
};

}  // namespace Tessmoor::Rix::Banner
