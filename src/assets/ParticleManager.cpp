#include "assets/ParticleManager.h"

#include "engine/particle/ParticleSystem.h"

namespace Tessmoor::Rix {

void ParticleManager::SetParticleEnableAll(Node& object, bool enable) {
  for (ParticleSystem* system : object.GetAllBelow<ParticleSystem>(true)) {
    system->emission = enable;
    system->SetActive(enable);
  }
}

}  // namespace Tessmoor::Rix
