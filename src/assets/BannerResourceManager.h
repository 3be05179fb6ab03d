#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// Pictures of banners.
class BannerResourceManager : public SingletonComponent<BannerResourceManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
};

}  // namespace Tessmoor::Rix
