#pragma once
#include "base/Codec.h"

namespace Tessmoor::Rix {

/// A banner of the home screen or of the news.
struct BannerData {
  std::string imagePath;
  std::string closeDate;
  std::string homeLink;  // the scene that it leads to
  int32_t infoLink = 0;
  std::string transitionUrl;  // when set it opens this address instead
  bool displayDateFlg = false;
  bool useCache = false;
};

}  // namespace Tessmoor::Rix
