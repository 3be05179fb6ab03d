#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// Switches the particle effects of an object and of all below it on and off.
class ParticleManager : public SingletonComponent<ParticleManager> {
 public:
  void PlayAllParticle(Node& object) { SetParticleEnableAll(object, true); }
  void StopAllParticle(Node& object) { SetParticleEnableAll(object, false); }

 private:
  static void SetParticleEnableAll(Node& object, bool enable);
};

}  // namespace Tessmoor::Rix
