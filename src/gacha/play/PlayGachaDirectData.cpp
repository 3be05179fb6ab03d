/*
 * Registers the script's records for reading and turns a move's relative steps into points.
 */
#include "gacha/play/PlayGachaDirectData.h"

#include "base/Record.h"

namespace Tessmoor::Rix {

using A = GachaResult::PlayGachaDirectAction;
// The remaining parameter names are aliases of types in this list, so they need no entry.
template struct Describes<A::ShowEffectParam, A::MoveEffectParam, A::ScaleEffectParam, A::HideEffectParam,
                          A::ShowCharaParam, A::ChangeCharaMotionParam, A::ShowBallParam, A::PlaySeParam, A,
                          GachaResult::PlayGachaDirectData>;

std::vector<Vec3> GachaResult::Waypoints(Vec3 start, const A::MoveEffectParam& move) {
  if (std::min(move.PosY.size(), move.PosZ.size()) < move.PosX.size()) return {};
  std::vector<Vec3> points;
  for (size_t i = 0; i < move.PosX.size(); ++i) {
    // The steps add up: from x = 1, PosX {2, 3} gives 3 and then 6.
    start = start + Vec3(float(move.PosX[i]), float(move.PosY[i]), float(move.PosZ[i]));
    points.push_back(start);
  }
  return points;
}

}  // namespace Tessmoor::Rix
