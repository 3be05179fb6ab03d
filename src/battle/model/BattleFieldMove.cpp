// Rings, placement, movement ranges and knock-back.
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/model/IBattleView.h"

namespace Tessmoor::Rix::Battle {
namespace {

/// From the smallest distance to the largest; equal ones keep their order.
template <class F>
Units ByDistance(const Units& units, F&& distanceOf) {
  std::vector<std::pair<int32_t, size_t>> order;
  for (size_t i = 0; i < units.size(); ++i) order.emplace_back(distanceOf(*units[i]), i);
  std::ranges::sort(order);
  Units sorted;
  for (auto [distance, i] : order) sorted.push_back(units[i]);
  return sorted;
}

}  // namespace

Cells BattleFieldManager::getPosArray(Vec2 pos, int32_t range, bool isFill) const {
  Cells cells;
  if (range < 1) return cells;
  auto add = [&](int x, int y) {
    Vec2 cell = pos + Vec2{float(x), float(y)};
    if (!IsPosFieldOut(cell)) cells.push_back(cell);
  };
  for (int i = -range; i <= range; ++i) {
    const int r = range - std::abs(i);
    if (isFill) {
      for (int j = -r; j <= r; ++j) add(i, j);
    } else {
      add(i, r);
      if (r) add(i, -r);
    }
  }
  return cells;
}

Cells BattleFieldManager::GetNearestEmptyPos(Vec2 pos) const {
  for (int range = 1; range <= mapEdgeLegthMax(); ++range) {
    Cells cells = GetDonutPos(pos, range);
    std::erase_if(cells, [this](Vec2 cell) { return !IsEmptyPos(cell); });
    if (!cells.empty()) return cells;
  }
  return {};
}

Vec2 BattleFieldManager::GetPopPos(Vec2 pos) const {
  // Who is called to a cell off the field comes in at its edge.
  pos = {std::max(std::min(pos.x, mapEdgePos().x), 0.0f), std::max(std::min(pos.y, mapEdgePos().y), 0.0f)};
  if (IsEmptyPos(pos)) return pos;
  Cells cells = GetNearestEmptyPos(pos);
  return cells.empty() ? pos : cells[0];
}

// --- movement ---

struct BattleFieldManager::MoveWalk {
  const BattleUnit& unit;
  Cells cells;                      // found so far
  std::map<int, int32_t> bestMove;  // by cell: the most steps that were left on a finished visit
};

Cells BattleFieldManager::GetMovablePos(Vec2 pos, BattleUnit& unit) const {
  const int32_t move = unit.Move();
  MoveWalk walk{unit};
  if (move >= CalcBoxDistance(pos, {1, 1}, GetUnitPos(unit), unit.objSize)) walk.cells.push_back(GetUnitPos(unit));
  getMovablePosLocal(walk, pos, move);
  return std::move(walk.cells);
}

void BattleFieldManager::getMovablePosLocal(MoveWalk& walk, Vec2 lbPos, int32_t move) const {
  const BattleUnit& unit = walk.unit;
  if (move < 0 || IsAreaFieldOut(lbPos, unit.objSize)) return;
  // A visit with no more steps left than a finished one finds nothing new. One that is still running doesn't count:
  // what it has yet to find would come in another order.
  const int cell = int(lbPos.y) * int(m_MapSize.x) + int(lbPos.x);
  if (auto best = walk.bestMove.find(cell); best != walk.bestMove.end() && move <= best->second) return;

  auto isHeldBy = [&](UnitType side) {
    return existsUnitArea(lbPos, unit.objSize,
                          [&](const BattleUnit& it) { return it.unitType == side && !it.IsSame(unit); });
  };
  if (isHeldBy(unit.AntiUnitType())) return;
  if (!isHeldBy(unit.unitType)) {  // allies let it pass
    if (IsObstacleArea(lbPos, unit.objSize)) return;
    if (!std::ranges::count(walk.cells, lbPos)) walk.cells.push_back(lbPos);
  }
  for (Vec2 step : {Vec2{-1, 0}, {1, 0}, {0, -1}, {0, 1}}) getMovablePosLocal(walk, lbPos + step, move - 1);
  walk.bestMove[cell] = move;
}

Units BattleFieldManager::GetUnitsInClosestOrder(Vec2 pos, Vec2 objSize, UnitType unitType) const {
  return ByDistance(BattleUnitManager::Instance()->GetAliveUnits(unitType), [&](const BattleUnit& unit) {
    return CalcBoxDistance(pos, objSize, GetUnitPos(unit), unit.objSize);
  });
}

BattleUnit* BattleFieldManager::GetNearestUnit(Vec2 pos, UnitType unitType, int32_t) const {
  BattleUnit* nearest = nullptr;
  float best = 99;
  for (BattleUnit* unit : BattleUnitManager::Instance()->GetFieldUnit(unitType)) {
    float distance = (GetUnitPos(*unit) - pos).Length();
    if (distance >= best) continue;
    best = distance;
    nearest = unit;
  }
  return nearest;
}

// --- knock-back ---

void BattleFieldManager::ThrustAwayAdd(const Units& targetUnits) {
  m_ThrustAwayUnits.insert(m_ThrustAwayUnits.end(), targetUnits.begin(), targetUnits.end());
}

bool BattleFieldManager::IsThrustAway(const BattleUnit& targetUnit) const {
  return std::ranges::any_of(m_ThrustAwayUnits, [&](const BattleUnit* unit) { return unit->IsSame(targetUnit); });
}

void BattleFieldManager::ThrustAwayRemove(const Units& targetUnits) {
  std::erase_if(m_ThrustAwayUnits, [&](const BattleUnit* unit) {
    return std::ranges::any_of(targetUnits, [unit](const BattleUnit* it) { return it->IsSame(*unit); });
  });
}

bool BattleFieldManager::isEnableThrustAway(const BattleUnit& unit, Vec2 pos) const {
  const BattleUnit* standing = GetFieldUnit(pos);
  return (!standing || standing->IsSame(unit)) && !IsObstaclePos(pos);
}

void BattleFieldManager::ThrustAway(float duration) {
  // The farthest first, one after the other: the next one finds it in its new place.
  const Units units = ByDistance(m_ThrustAwayUnits, [this](const BattleUnit& unit) {
    return -CalcBoxDistance(m_ThrustAwayCenter, GetUnitPos(unit));
  });
  for (BattleUnit* unit : units) {
    Vec2 pos = GetThrustAwayPos(*unit);
    UpdateUnitPos(pos, unit->UniqueTag());
    unit->AttachedMapEffect();
    IBattleView::Now().ThrustAway(*unit, pos, duration);
  }
}

Vec2 BattleFieldManager::GetThrustAwayPos(const BattleUnit& unit) const {
  const Vec2 pos = GetUnitPos(unit);
  const Vec2 back = m_ThrustAwayCenter - pos;
  if (back == Vec2{}) return pos;
  // The border of the map that lies behind the unit, as seen from the centre.
  const Vec2 edge = mapEdgePos();
  const std::array<Vec2, 4> corners = {Vec2{0, 0}, Vec2{0, edge.y}, edge, Vec2{edge.x, 0}};
  Vec2 B = corners[3], C = corners[0];
  for (size_t k = 0; k < 4; ++k) {
    if (!isPointWithinTriangle(pos, m_ThrustAwayCenter, corners[k], corners[(k + 1) % 4])) continue;
    B = corners[k];
    C = corners[(k + 1) % 4];
    break;
  }
  Vec2 start;
  const Vec2 border = C - B;
  if (crossProduct(border, back) == 0) {
    start = border.x * back.x + border.y * back.y > 0 ? B : C;
  } else {
    const Vec2 away = pos - m_ThrustAwayCenter;
    start = m_ThrustAwayCenter + away * (crossProduct(border, B - m_ThrustAwayCenter) / crossProduct(border, away));
  }
  // From there back towards the centre, to the first free cell.
  const Vec2 step = back / back.Length();
  for (int s = 0;; ++s) {
    Vec2 cell = {std::nearbyint(start.x + float(s) * step.x), std::nearbyint(start.y + float(s) * step.y)};
    if (IsPosFieldOut(cell)) return pos;
    if (isEnableThrustAway(unit, cell)) return cell;
  }
}

}  // namespace Tessmoor::Rix::Battle
