#pragma once
#include "core/records/BannerData.h"
#include "engine/ui/Graphic.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Banner {

/// One page of the banner slider.
class BannerNode : public Component {
 public:
  BannerNode();
  void Init();
  /// Shows the picture and, where wanted, the end date.
  void ReflectionData();

  BannerData data;
  Child<ButtonExtension> btn{this, ""};

 private:
  Task<> LoadPicture(std::string path);

  Child<RawImage> image{this, "RawImage"};
  Child<Text> m_EndDateText{this, "EndDateText"};
};

}  // namespace Tessmoor::Rix::Banner
