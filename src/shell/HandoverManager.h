#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix::Handover {

/// Moves a player's data to this device. Its dialogs are not there yet.
class HandoverManager : public SingletonComponent<HandoverManager> {
 public:
  void Init(Node& title) {}
  void StartHandover();
};

}  // namespace Tessmoor::Rix::Handover
