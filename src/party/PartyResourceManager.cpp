/*
 * Finds a formation picture by its name in the atlas, which `Init` must have loaded; otherwise
 * every name throws.
 */
#include "party/PartyResourceManager.h"

namespace Tessmoor::Rix::Party {

Sprite PartyResourceManager::GetSprite(const std::string& name) const {
  const auto found = std::ranges::find(m_FormationAtlas, name, &Sprite::name);
  if (found == m_FormationAtlas.end()) throw std::invalid_argument("the formation has no picture " + name);
  return *found;
}

}  // namespace Tessmoor::Rix::Party
