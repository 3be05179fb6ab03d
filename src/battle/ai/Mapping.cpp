/*
 * Scores the cells of the field by separate criteria, so that a judge can add the scores and take
 * the best cell. A criterion starts from an array of zeros as large as the map and adds points for
 * the cells it favours; the constants below weigh the criteria against each other. AddMappingArray
 * and GetMaxPos then combine the arrays and turn the best index back into a cell.
 */
#include "battle/ai/Mapping.h"

#include "battle/model/BattleException.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {

using RixDef::Skill::Kind;

namespace MappingFunc {

MappingArray CreateMappingArray() {
  const Vec2 size = BattleFieldManager::Instance()->mapSize();
  return {int32_t(size.x), int32_t(size.y), std::vector<float>(size_t(size.x) * size_t(size.y))};
}

MappingArray AddMappingArray(MappingArray source, const MappingArray& add) {
  // Comparing the number of values would not do: 4 x 6 and 6 x 4 both have 24, but the same index
  // means different cells.
  if (source.width != add.width || source.height != add.height) return source;
  std::ranges::transform(source.values, add.values, source.values.begin(), std::plus());
  return source;
}

Vec2 GetMaxPos(const MappingArray& array) {
  auto best = std::ranges::max_element(array.values);
  // A map without cells has no maximum; the caller then gets the position that stands for off the
  // field.
  if (best == array.values.end()) return BattleFieldManager::kFiledOutPos;
  const int32_t at = int32_t(best - array.values.begin());
  // Reverses the column-by-column index: with height 6, index 15 is column 15 / 6 = 2, row 15 % 6
  // = 3.
  return {float(at / array.height), float(at % array.height)};
}

}  // namespace MappingFunc

Vec2 GetMoveStartPos(const BattleUnit& unit) {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  return BattleManager::Instance()->IsActiveUnit(unit) ? field.TurnStartPos() : field.GetUnitPos(unit);
}

namespace {

// A rival adds at most 1 to a distance score, so with fewer than ten rivals being reachable
// outweighs distance.
constexpr float kMovableValue = 10;
constexpr float kTargetValue = 10;
constexpr float kSamePosValue = 2;

Cells GetMovablePos(BattleUnit& unit) {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  Cells cells = field.GetMovablePos(GetMoveStartPos(unit), unit);
  // These must go before the cells are used as indices, since MappingArray checks no bounds.
  std::erase_if(cells, [&](Vec2 cell) { return field.IsPosFieldOut(cell); });  // where a unit without a place is
  return cells;
}

MappingArray CalcMovable(BattleUnit& npcUnit, const BattleUnit*, Kind) {
  MappingArray array = MappingFunc::CreateMappingArray();
  for (Vec2 cell : GetMovablePos(npcUnit)) array[cell] = kMovableValue;
  return array;
}

/// Each rival counts as its share of the largest distance on the field.
template <bool isNear>
MappingArray CalcRivalDistance(BattleUnit& npcUnit, const BattleUnit*, Kind) {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  const int32_t distanceMax = field.mapBoxDistanceMax();
  MappingArray array = MappingFunc::CreateMappingArray();
  // Dividing 0 by 0 below would give NaN, which would spread into the summed scores.
  if (distanceMax == 0) return array;
  for (const BattleUnit* rival : BattleUnitManager::Instance()->GetRivalAllAliveUnits(npcUnit)) {
    const Vec2 rivalPos = field.GetUnitPos(*rival);
    for (int x = 0; x < array.width; ++x) {
      for (int y = 0; y < array.height; ++y) {
        const Vec2 cell = {float(x), float(y)};
        // The candidate cell is measured as a single cell, whatever the size of the acting unit,
        // while the rival counts with its full size.
        const int32_t distance = BattleFieldManager::CalcBoxDistanceUnits(cell, {1, 1}, rivalPos, rival->objSize);
        // With a largest distance of 20, a rival 5 away adds 15 / 20 = 0.75 for near and 5 / 20 =
        // 0.25 for far.
        array[cell] += float(isNear ? distanceMax - distance : distance) / float(distanceMax);
      }
    }
  }
  return array;
}

MappingArray CalcSelectableTarget(BattleUnit& npcUnit, const BattleUnit* selectedTarget, Kind selectedCommand) {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  MappingArray array = MappingFunc::CreateMappingArray();
  // A unit that only moves has nothing to reach, so this criterion leaves its sum unchanged.
  if (selectedCommand == Kind::None) return array;
  if (!selectedTarget) {
    BattleException::Throw("selectedCommand(={0}) != RixDef.Skill.Kind.None, but selectedTarget == null",
                           selectedCommand);
    return array;
  }
  SkillBase* skill = npcUnit.GetSkillClass(SkillParam::Owner::Main, selectedCommand);
  const Data::ActiveSkill* record = skill ? skill->skillData.Active() : nullptr;
  if (!record) return array;
  if (RixDef::SkillFunc::IsTargetKindAll(record->TargetKind())) {
    const Vec2 pos = field.GetUnitPos(npcUnit);
    // For these kinds reach is not tested cell by cell; the points go to the cell where the unit
    // stands, which favours staying.
    if (!field.IsPosFieldOut(pos)) array[pos] += kTargetValue;
    return array;
  }
  const bool isSingle = RixDef::SkillFunc::IsTargetKindSingle(record->TargetKind());
  const Vec2 start = GetMoveStartPos(npcUnit);
  for (Vec2 cell : GetMovablePos(npcUnit)) {
    const Units units = BattleUnitManager::Instance()->GetSelectableUnit(npcUnit, cell, *skill, record->SkillRange());
    // However many units a cell reaches, it gets nothing unless the chosen target is among them.
    if (std::ranges::none_of(units, [&](const BattleUnit* unit) { return unit->IsSame(*selectedTarget); })) continue;
    if (cell == start) array[cell] += kSamePosValue;
    // A cell that reaches three units gets 30, or 32 if the turn began there, so staying never
    // outweighs one more unit. For a single target the count doesn't matter.
    array[cell] += isSingle ? kTargetValue : float(units.size()) * kTargetValue;
  }
  return array;
}

}  // namespace

// Judges keep the addresses of these objects and file scores under their names, so two criteria of
// one judge need different names.
const Mapping MappingMovable = {"MappingMovable", CalcMovable};
const Mapping MappingRivalDistanceFar = {"MappingRivalDistanceFar", CalcRivalDistance<false>};
const Mapping MappingRivalDistanceNear = {"MappingRivalDistanceNear", CalcRivalDistance<true>};
const Mapping MappingSelectableTarget = {"MappingSelectableTarget", CalcSelectableTarget};

}  // namespace Tessmoor::Rix::Battle
