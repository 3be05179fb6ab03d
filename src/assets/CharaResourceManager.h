#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// Pictures and figures of characters.
class CharaResourceManager : public SingletonComponent<CharaResourceManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
};

}  // namespace Tessmoor::Rix
