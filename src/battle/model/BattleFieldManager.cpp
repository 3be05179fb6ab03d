/*
 * Sets up the grid and answers where units stand, which of them a box touches and how far apart
 * boxes are. Positions of units aren't stored here: they are read through the entity manager or
 * the unit's own entity, while the unit manager runs the searches with the conditions built here.
 * Questions of overlap, the edge of the field included, come down to existFieldObjArea. MapInit
 * has to run before the rest, since the checks read the size, obstacles and chips that it sets.
 */
#include "battle/model/BattleFieldManager.h"

#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/model/IBattleView.h"

namespace Tessmoor::Rix::Battle {

using RixDef::Battle::kMapSizeMax;

Task<> BattleFieldManager::MapInit(Vec2 size, std::vector<Vec2> obstaclePos) {
  // Stored first, because IsPosFieldOut below measures the chips against it.
  m_MapSize = size;
  m_ObstacleList = std::move(obstaclePos);
  horizonY = {};
  mapchips.clear();
  for (int y = 0; y < kMapSizeMax.y; ++y) {
    // Rows are counted from 1, so y = 0 is odd and goes to index 1. With 7 rows the odd ones are y
    // = 0, 2, 4, 6 and the even ones 1, 3, 5. Both lists cover the largest grid, not just this
    // map.
    horizonY[y % 2 ? 0 : 1].push_back(y);
    // Chips are made for the largest grid, whatever the size of the map. Those beyond the map
    // become FieldOut below.
    for (int x = 0; x < kMapSizeMax.x; ++x) mapchips.emplace_back(Vec2{float(x), float(y)});
  }
  // Has to come before the loop, as ChangeBase already calls the view for the chips.
  IBattleView::Now().BuildMap(size);
  for (Mapchip& chip : mapchips) {
    if (IsPosFieldOut(chip.Pos())) chip.ChangeBase(Mapchip::BaseKind::FieldOut, false);
  }
  co_await NextFrame();
  // Read a frame after the map was built, so mapRectSize() is valid only once this task has
  // finished.
  m_MapRectSize = IBattleView::Now().MapRectSize();
}

void BattleFieldManager::TurnStartInit() {
  // Units still queued for a knock-back from before are dropped here.
  m_ThrustAwayUnits.clear();
  // With no active unit the start position of the previous turn stays.
  if (const BattleUnit* active = BattleManager::Instance()->ActiveUnit()) UpdateTurnStartPos(*active);
}

// --- where units stand ---

Vec2 BattleFieldManager::GetUnitPos(std::string_view uniqueTag) const {
  return BattleEntityManager::Instance()->GetUnitPos(uniqueTag);
}
Vec2 BattleFieldManager::GetUnitPos(const BattleUnit& unit) const {
  return unit.entityUnit ? unit.entityUnit->pos : Vec2{-1, -1};
}
Cells BattleFieldManager::GetUnitPos(const Units& units) const {
  Cells cells;
  for (const BattleUnit* unit : units) cells.push_back(GetUnitPos(*unit));
  return cells;
}
Cells BattleFieldManager::GetAliveUnitPos(UnitType side) const {
  return GetUnitPos(BattleUnitManager::Instance()->GetAliveUnits(side));
}
Cells BattleFieldManager::GetDeadUnitPos(UnitType side) const {
  // Goes by IsLeft and not by the opposite of IsAlive, so a unit that is reviving isn't listed.
  return GetUnitPos(BattleUnitManager::Instance()->GetUnits(
      [side](const BattleUnit& unit) { return unit.unitType == side && unit.IsLeft(); }));
}
void BattleFieldManager::UpdateUnitPos(Vec2 pos, std::string_view uniqueTag) {
  // An unknown tag is ignored. Only the entity changes; the view has to be told separately, as
  // ThrustAway does.
  if (auto unit = BattleEntityManager::Instance()->GetUnit(uniqueTag)) unit->pos = pos;
}

BattleUnit* BattleFieldManager::GetFieldUnit(Vec2 pos) const {
  if (IsPosFieldOut(pos)) return nullptr;
  return BattleUnitManager::Instance()->GetUnit([&](const BattleUnit& unit) {
    Vec2 lbPos = GetUnitPos(unit);
    // The last test drops units without a place. A unit of 2 x 2 at (-1, -1) would otherwise cover
    // the cell (0, 0).
    return !unit.IsLeft() && existFieldObjArea(pos, {1, 1}, lbPos, unit.objSize) && !IsPosFieldOut(lbPos);
  });
}
Units BattleFieldManager::GetFieldUnitArray(const Cells& posArray) const {
  Units units;
  // One entry for each cell, in the same order, so indices match those of posArray. A large unit
  // appears once for each of its cells that is asked for.
  for (Vec2 pos : posArray) units.push_back(GetFieldUnit(pos));
  return units;
}
Units BattleFieldManager::getUnitByPos(Vec2 pos) const {
  return BattleUnitManager::Instance()->GetUnits(
      [&](const BattleUnit& unit) { return existFieldObjArea(pos, {1, 1}, GetUnitPos(unit), unit.objSize); });
}
BattleUnit* BattleFieldManager::GetAliveUnitByPos(Vec2 pos) const {
  return BattleUnitManager::Instance()->GetUnit([&](const BattleUnit& unit) {
    return unit.IsAlive() && existFieldObjArea(pos, {1, 1}, GetUnitPos(unit), unit.objSize);
  });
}
bool BattleFieldManager::existsUnitArea(Vec2 lbPos, Vec2 size, const Match& match) const {
  // Only the lower left cell is tested against the field; the rest of the box may reach beyond it.
  if (IsPosFieldOut(lbPos)) return false;
  return BattleUnitManager::Instance()->GetUnit([&](const BattleUnit& unit) {
    return !unit.IsLeft() && existFieldObjArea(lbPos, size, GetUnitPos(unit), unit.objSize) && match(unit);
  });
}

// --- cells and boxes ---

bool BattleFieldManager::IsAreaFieldOut(Vec2 lbPos, Vec2 objSize) const {
  // The map is a rectangle, so a box lies wholly on it when two opposite corners do. On a map 10
  // wide, a box of 2 x 2 at (9, 0) has its other corner at (10, 1) and is out.
  return IsPosFieldOut(lbPos) || IsPosFieldOut(lbPos + objSize - Vec2{1, 1});
}
// Asks the list given to MapInit, not the base kind of the chip.
bool BattleFieldManager::IsObstaclePos(Vec2 pos) const { return std::ranges::count(m_ObstacleList, pos) > 0; }
bool BattleFieldManager::IsObstacleArea(Vec2 lbPos, Vec2 size) const {
  return std::ranges::any_of(m_ObstacleList, [=](Vec2 pos) { return isPointWithinRectagle(pos, lbPos, size); });
}

bool BattleFieldManager::existFieldObjArea(Vec2 lbPos0, Vec2 objSize0, Vec2 lbPos1, Vec2 objSize1) {
  // Boxes meet when their first and last cells overlap on both axes. A box 2 wide at x = 3 ends at
  // 3 + 2 - 1 = 4, so it meets one at x = 4 but not one at x = 5.
  return lbPos0.x <= lbPos1.x + objSize1.x - 1 && lbPos1.x <= lbPos0.x + objSize0.x - 1 &&
         lbPos0.y <= lbPos1.y + objSize1.y - 1 && lbPos1.y <= lbPos0.y + objSize0.y - 1;
}
bool BattleFieldManager::isPointWithinRectagle(Vec2 P, Vec2 lbPos, Vec2 rectSize) {
  return existFieldObjArea(P, {1, 1}, lbPos, rectSize);
}
bool BattleFieldManager::isPointWithinPolygon(Vec2 P, std::span<const Vec2> vertex) {
  if (vertex.size() < 3) return false;
  bool isLeft = false, isRight = false;
  for (size_t i = 0; i < vertex.size(); ++i) {
    // The sign tells on which side of the edge the point lies, and zero means on its line. A point
    // inside a convex shape never sees both signs, whichever way round the corners are given.
    float side = crossProduct(vertex[(i + 1) % vertex.size()] - vertex[i], P - vertex[i]);
    isLeft |= side > 0;
    isRight |= side < 0;
  }
  return !isLeft || !isRight;
}
bool BattleFieldManager::isPointWithinTriangle(Vec2 P, Vec2 A, Vec2 B, Vec2 C) {
  return isPointWithinPolygon(P, std::array{A, B, C});
}
bool BattleFieldManager::isPointWithinRect(Vec2 P, Vec2 A, Vec2 B, Vec2 C, Vec2 D) {
  return isPointWithinPolygon(P, std::array{A, B, C, D});
}

int32_t BattleFieldManager::CalcBoxDistance(Vec2 fromPos, Vec2 toPos) {
  return CalcBoxDistance(fromPos, {1, 1}, toPos, {1, 1});
}
int32_t BattleFieldManager::CalcBoxDistance(Vec2 fromPos, Vec2 fromSize, Vec2 toPos, Vec2 toSize) {
  constexpr Vec2 kOne = {1, 1};
  if (fromSize != kOne && toSize != kOne) {
    throw std::invalid_argument("fromSize is not Vector2.one, and toSize is not Vector2.one");
  }
  // Units that aren't on the field have a cell far beyond whole numbers.
  auto gap = [](float from, float fromLength, float to, float toLength) {
    constexpr float kFar = 1 << 20;
    // The larger of the two differences is the gap, and overlapping spans give 0. From x = 2 with
    // length 2 to x = 6 it is 6 - 3 = 3. The cap keeps the cast within int32_t, and the sum of
    // both axes too.
    return int32_t(std::min(std::max({to - (from + fromLength - 1), from - (to + toLength - 1), 0.0f}), kFar));
  };
  return gap(fromPos.x, fromSize.x, toPos.x, toSize.x) + gap(fromPos.y, fromSize.y, toPos.y, toSize.y);
}
int32_t BattleFieldManager::CalcBoxDistanceUnits(const BattleUnit& unit0, const BattleUnit& unit1) const {
  return CalcBoxDistance(GetUnitPos(unit0), unit0.objSize, GetUnitPos(unit1), unit1.objSize);
}
float BattleFieldManager::calcDotLineDistance(Vec2 P, Vec2 A, Vec2 B) {
  // The cross product is the area of the parallelogram over AB, and dividing by the length of AB
  // leaves its height. A and B have to differ.
  return std::abs(crossProduct(B - A, P - A)) / (B - A).Length();
}

namespace {

template <class F>
std::vector<int32_t> IndicesOf(const Cells& cells, F&& fits) {
  // Indices come in the order of the input, and equal cells each give their own.
  std::vector<int32_t> indices;
  for (size_t i = 0; i < cells.size(); ++i) {
    if (fits(cells[i])) indices.push_back(int32_t(i));
  }
  return indices;
}

bool Has(const std::vector<int32_t>& lines, float line) {
  return std::ranges::any_of(lines, [line](int32_t it) { return float(it) == line; });
}

}  // namespace

std::vector<int32_t> BattleFieldManager::GetTargeIdxInRange(float range, Vec2 pos, const Cells& targetPos) {
  // Units without a place are left out before the distance counts, however large the range is.
  return IndicesOf(targetPos, [=](Vec2 it) { return it != kFiledOutPos && IsTargetInRange(range, pos, it); });
}
std::vector<int32_t> BattleFieldManager::GetTargetIdxHorizon(const Rows& horizonY, const Cells& targetPos) {
  return IndicesOf(targetPos, [&](Vec2 it) { return Has(horizonY, it.y); });
}
std::vector<int32_t> BattleFieldManager::GetTargetIdxVertical(const Rows& verticalX, const Cells& targetPos) {
  return IndicesOf(targetPos, [&](Vec2 it) { return Has(verticalX, it.x); });
}

Cells BattleFieldManager::GetSelectableUnitPos(BattleUnit& unit, Vec2 pos, RixDef::Skill::Kind kind) const {
  SkillBase* skill = unit.GetSkillClass(SkillParam::Owner::Main, kind);
  // A missing skill and one that isn't an active skill both end in an empty list.
  const Data::ActiveSkill* active = skill ? skill->skillData.Active() : nullptr;
  return active ? GetSelectableUnitPos(unit, pos, *skill, active->SkillRange()) : Cells();
}
Cells BattleFieldManager::GetSelectableUnitPos(BattleUnit& activeUnit, Vec2 pos, SkillBase& skillClass,
                                               int32_t range) const {
  // One cell for each unit, its lower left, even when the unit is larger.
  return GetUnitPos(BattleUnitManager::Instance()->GetSelectableUnit(activeUnit, pos, skillClass, range));
}

}  // namespace Tessmoor::Rix::Battle
