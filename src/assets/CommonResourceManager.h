#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// Pictures that many screens share.
class CommonResourceManager : public SingletonComponent<CommonResourceManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
};

}  // namespace Tessmoor::Rix
