/*
 * Keeps one BattleNpc for each added unit, the decision for the current turn, and a grid on which
 * ways are searched. In a turn, TurnStartInit resets the decision, Judge may replace it, and the
 * getters read it. For ways, AstarAlgorithmInit has to build the grid before CalcPath or
 * CalcPathPerFrame marks the blocked cells and searches it.
 */
#include "battle/ai/BattleNpcManager.h"

#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {

void BattleNpcManager::AddNpc(BattleUnit& unit, RixDef::Unit::Role role, Personality personality) {
  auto npc = std::make_unique<BattleNpc>(unit, BattleNpcParam::CalcCategory(role, personality));
  // For a tag already in the map, emplace changes nothing: the earlier BattleNpc stays and the new
  // one is dropped before the throw.
  if (!m_NpcDic.emplace(unit.UniqueTag(), std::move(npc)).second) {
    throw std::invalid_argument("the unit decides for itself already: " + unit.UniqueTag());
  }
}

void BattleNpcManager::AddAllNpc() {
  for (BattleUnit* unit : BattleUnitManager::Instance()->GetAllUnits()) {
    AddNpc(*unit, unit->GetRole(), unit->personality);
  }
}

BattleNpc* BattleNpcManager::GetNpc(std::string_view uniqueTag) const {
  auto found = m_NpcDic.find(uniqueTag);
  return found == m_NpcDic.end() ? nullptr : found->second.get();
}

void BattleNpcManager::TurnStartInit(std::string_view activeUnitTag) {
  // Assigns a whole new decision, so fields not named here fall back to their defaults.
  m_Decision = {.movePos = BattleFieldManager::Instance()->GetUnitPos(activeUnitTag)};
}

void BattleNpcManager::Judge(std::string_view activeUnitTag) {
  BattleNpc* npc = GetNpc(activeUnitTag);
  // If the unit has no BattleNpc or no judge succeeds, the decision from TurnStartInit stands.
  // Without that call, the one from the previous turn would.
  if (npc && npc->JudgeMain()) m_Decision = npc->GetSelectedJudgeClass()->Decision();
}

void BattleNpcManager::SetSelectedTargetPos(Vec2 targetPos, std::source_location caller) {
  if (BattleManager::Instance()->IsTutorial()) {
    m_Decision.targetPos = targetPos;
  } else {
    BattleException::Throw("don't call without Tutorial Battle(caller:{0})", caller.function_name());
  }
}

void BattleNpcManager::AstarAlgorithmInit() {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  m_MapSpot.clear();
  for (int x = 0; x < int(field.mapSize().x); ++x) {
    for (int y = 0; y < int(field.mapSize().y); ++y) {
      const Vec2 pos = {float(x), float(y)};
      AstarAlgorithm::MapSpot& spot = m_MapSpot.emplace_back(AstarAlgorithm::MapSpot{GetSpotIdx(pos), pos});
      // This order settles ties, because the search prefers the spot opened first among equal
      // scores.
      for (Vec2 step : {Vec2{-1, 0}, {0, 1}, {1, 0}, {0, -1}}) {
        // Cells outside must be left out, as their numbers would wrap around: on a field 5 wide,
        // (-1, 1) gives 4, which is the cell (4, 0).
        if (!field.IsPosFieldOut(pos + step)) spot.linkIdx.push_back(GetSpotIdx(pos + step));
      }
    }
  }
  m_Astar.Init();
}

int32_t BattleNpcManager::GetSpotIdx(Vec2 pos) {
  // Numbers run row by row, unlike the order of m_MapSpot. On a field 5 wide and 4 high, (2, 1) is
  // number 7 but stands at index 9.
  return int32_t(pos.y) * int32_t(BattleFieldManager::Instance()->mapSize().x) + int32_t(pos.x);
}

void BattleNpcManager::MarkNoEntry(bool isAllyNoEntry, const BattleUnit& npcUnit, Vec2 start, Vec2 goal) {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  for (AstarAlgorithm::MapSpot& spot : m_MapSpot) {
    const BattleUnit* unit = field.GetAliveUnitByPos(spot.pos);
    // A living unit settles the matter alone: it blocks only if it is of the same side and allies
    // are to block. The obstacle test is for cells without one.
    spot.isNoEntry = unit ? isAllyNoEntry && unit->unitType == npcUnit.unitType : field.IsObstaclePos(spot.pos);
    // The goal may be occupied, and a closed goal would never be opened by the search.
    if (spot.pos == start || spot.pos == goal) spot.isNoEntry = false;
  }
}

void BattleNpcManager::CalcPath(bool isAllyNoEntry, const BattleUnit& npcUnit, Vec2 start, Vec2 goal) {
  MarkNoEntry(isAllyNoEntry, npcUnit, start, goal);
  m_Astar.Search(AstarAlgorithm::DisCalcKind::Manhattan, m_MapSpot, GetSpotIdx(start), GetSpotIdx(goal));
}

Task<> BattleNpcManager::CalcPathPerFrame(bool isAllyNoEntry, const BattleUnit& npcUnit, Vec2 start, Vec2 goal,
                                          int32_t loopPerFrame) {
  MarkNoEntry(isAllyNoEntry, npcUnit, start, goal);
  // The spots are passed by value, so marking m_MapSpot anew doesn't disturb a search spread over
  // frames.
  co_await m_Astar.SearchPerFrame(AstarAlgorithm::DisCalcKind::Manhattan, m_MapSpot, GetSpotIdx(start),
                                  GetSpotIdx(goal), loopPerFrame);
}

}  // namespace Tessmoor::Rix::Battle
