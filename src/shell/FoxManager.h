#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix::Common {

/// Tells the advertising service where a new player came from.
class FoxManager : public SingletonComponent<FoxManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
};

}  // namespace Tessmoor::Rix::Common
