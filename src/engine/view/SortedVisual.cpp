/*
 * Lists the visuals that are switched on, in the order of switching, and tells those drawn with a
 * flat canvas from those that stand alone.
 */
#include "engine/view/SortedVisual.h"

#include "engine/ui/Canvas.h"

namespace Engine {

static std::vector<SortedVisual*> s_All;

void SortedVisual::OnEnable() { s_All.push_back(this); }
void SortedVisual::OnDisable() { std::erase(s_All, this); }
const std::vector<SortedVisual*>& SortedVisual::All() { return s_All; }

bool SortedVisual::IsAlone() const {
  if (ownSorting) return true;
  const Canvas* canvas = Canvas::Of(GetNode());
  return !canvas || canvas->IsInSpace();
}

}  // namespace Engine
