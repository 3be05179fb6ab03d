/*
 * Picks random numbers for the display, sets motions on figures that may be missing, and puts
 * copies of effect templates onto a canvas at a place in the world.
 */
#include "battle/presentation/ViewTools.h"

#include <random>

#include "engine/figure/Figure.h"
#include "engine/view/Space.h"

namespace Tessmoor::Rix::Battle {

// `count` must be above 0, as it is the divisor. The source has a fixed seed, so each run of the
// program draws the same sequence.
size_t ViewRandom(size_t count) {
  static std::minstd_rand source;
  return source() % count;
}

void SetMotion(Figure* sa, const std::string& name, bool loop) {
  if (sa && sa->HasMotion(name)) sa->SetMotion(name, loop);
}

Node& InstantiateEffect(const Node& source, Canvas& canvas, Vec3 pos, int order) {
  Node& effect = Node::Instantiate(source, &canvas.GetNode());
  effect.SetLayerBelow(canvas.GetNode().Layer());
  for (SortedVisual* piece : effect.GetAllBelow<SortedVisual>(true)) piece->SetSorting(canvas.sortingLayer, order);
  // Turn and place are set in world terms after the copy has its parent, so the canvas's own turn
  // and position do not shift it.
  SetWorldTurn(effect, {});
  effect.SetWorldPosition(pos);
  effect.SetActive(true);
  return effect;
}

}  // namespace Tessmoor::Rix::Battle
