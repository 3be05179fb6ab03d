#pragma once
#include <string>
#include <vector>

#include "base/SingletonComponent.h"

namespace Tessmoor::Rix {

/// Switches all particle systems of a tree, inactive ones included, and tells whether any of them is still to be seen.
class ParticleManager : public SingletonComponent<ParticleManager> {
 public:
  void OnCreate() override { BecomeInstance(); }

  void PlayAllParticle(Node& go) { setParticleEnableAll(go, true); }
  void StopAllParticle(const std::vector<Node*>& goArray) {
    for (Node* go : goArray) setParticleEnableAll(*go, false);
  }
  /// Only those that emit, on nodes that are switched on themselves.
  bool IsAliveAllParticle(Node& go) const;
  static Task<> WaitForEndAllParticle(Ref<Node> go);

  // Only active nodes.
  void SetLayer(Node& go, int layer);
  void SetSotingLayer(Node& go, const std::string& sortingLayerName);  // sic

 private:
  void setParticleEnableAll(Node& go, bool flg);
};

}  // namespace Tessmoor::Rix
