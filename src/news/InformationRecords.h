#pragma once
#include "core/records/BannerData.h"

namespace Tessmoor::Rix::Information {

/// The tabs of the news.
enum class Type : int32_t { ALL, EVENT, OTHER };

struct InformationData {
  int32_t id = 0;
  int32_t sort = 0;    // higher ones come first
  int32_t tag = 0;     // the number of its icon; 0: none
  int32_t filter = 0;  // Type
  std::string title;
  std::string date;
  bool newFlg = false;
};

struct PageData {
  std::vector<InformationData> infos;
  std::vector<BannerData> banners;
};

}  // namespace Tessmoor::Rix::Information
