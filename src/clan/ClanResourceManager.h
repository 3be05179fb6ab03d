#pragma once
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix {

/// Pictures of the clan screens.
class ClanResourceManager : public SingletonComponent<ClanResourceManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
  void ReleaseAll() {}
};

}  // namespace Tessmoor::Rix
