#pragma once
#include "base/SingletonComponent.h"
#include "engine/Resources.h"

namespace Tessmoor::Rix::Party {

/// The pictures of the formation.
class PartyResourceManager : public SingletonComponent<PartyResourceManager> {
 public:
  void Init() { m_FormationAtlas = Resources::Atlas("Sprites/FormationAtlas"); }
  /// Throws for a name that the atlas doesn't have.
  Sprite GetSprite(const std::string& name) const;

 private:
  std::vector<Sprite> m_FormationAtlas;
};

}  // namespace Tessmoor::Rix::Party
