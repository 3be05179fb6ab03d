/*
 * Switches, watches and sorts all particle systems below a node together.
 */
#include "assets/ParticleManager.h"

#include "engine/particle/ParticleSystem.h"

namespace Tessmoor::Rix {

void ParticleManager::setParticleEnableAll(Node& go, bool flg) {
  for (ParticleSystem* system : go.GetAllBelow<ParticleSystem>(true)) {
    // Both are set, as IsAliveAllParticle looks at emission as well as at the active state.
    system->emission = flg;
    system->SetActive(flg);
  }
}

bool ParticleManager::IsAliveAllParticle(Node& go) const {
  // One living system is enough for true; with none below the node it is false.
  return std::ranges::any_of(go.GetAllBelow<ParticleSystem>(true), [](ParticleSystem* system) {
    return system->emission && system->GetNode().IsActiveSelf() && system->IsAlive();
  });
}

Task<> ParticleManager::WaitForEndAllParticle(Ref<Node> go) {
  std::vector<Ref<ParticleSystem>> systems;
  for (ParticleSystem* system : go->GetAllBelow<ParticleSystem>()) systems.emplace_back(system);
  for (const auto& system : systems) {
    // They run at the same time, so waiting in turn takes as long as the longest. A system
    // destroyed meanwhile counts as ended.
    co_await While([&system] { return system && system->IsAlive(); });
  }
}

void ParticleManager::SetLayer(Node& go, int layer) {
  for (ParticleSystem* system : go.GetAllBelow<ParticleSystem>()) system->GetNode().SetLayer(layer);
}

void ParticleManager::SetSotingLayer(Node& go, const std::string& sortingLayerName) {
  // The order is handed back unchanged, so only the layer's name is new.
  for (ParticleSystem* system : go.GetAllBelow<ParticleSystem>()) system->SetSorting(sortingLayerName, system->order);
}

}  // namespace Tessmoor::Rix
