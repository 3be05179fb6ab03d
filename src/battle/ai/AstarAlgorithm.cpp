/*
 * Searches linked spots for a way from start to goal, expanding the opened spot whose cost so far
 * plus estimated rest is lowest. Both public searches share their steps: searchInit copies the
 * spots into nodes and opens the start, searchLocal runs until it meets the goal or nothing is
 * open, and searchFinish builds m_Result. The open list carries the outcome between them: if
 * anything is left in it, the goal was found.
 */
#include "battle/ai/AstarAlgorithm.h"

#include "battle/model/BattleException.h"

namespace Tessmoor::Rix::Battle {

void AstarAlgorithm::Init() {
  m_OpenList.clear();
  m_Nodes.clear();
}

void AstarAlgorithm::Search(DisCalcKind disCalcKind, const std::vector<MapSpot>& mapSpot, int32_t startIdx,
                            int32_t goalIdx) {
  searchInit(disCalcKind, mapSpot, startIdx, goalIdx);
  while (!m_OpenList.empty() && !searchLocal()) {
  }
  searchFinish();
}

Task<> AstarAlgorithm::SearchPerFrame(DisCalcKind disCalcKind, std::vector<MapSpot> mapSpot, int32_t startIdx,
                                      int32_t goalIdx, int32_t loopPerFrame) {
  searchInit(disCalcKind, mapSpot, startIdx, goalIdx);
  int32_t loops = 0;
  while (!m_OpenList.empty() && !searchLocal()) {
    if (loops++ < loopPerFrame) continue;
    loops = 0;
    co_await NextFrame();
  }
  searchFinish();
}

void AstarAlgorithm::searchInit(DisCalcKind disCalcKind, const std::vector<MapSpot>& mapSpot, int32_t startIdx,
                                int32_t goalIdx) {
  if (disCalcKind == DisCalcKind::None) BattleException::Throw("disCalcKind == DisCalcKind.None");
  if (disCalcKind != DisCalcKind::Euclidean && disCalcKind != DisCalcKind::Manhattan) {
    BattleException::Throw("!kCalcDistanceFunc.ContainsKey (disCalcKind(={0}))", disCalcKind);
  }
  if (mapSpot.empty()) BattleException::Throw("mapSpot == null || mapSpot.Length <= 0");
  m_Distance = disCalcKind == DisCalcKind::Euclidean ? calcEuclideanDistance : calcManhattanDistance;
  Init();
  m_StartIdx = startIdx;
  m_GoalIdx = goalIdx;
  // All nodes go in before a pointer to one is taken: m_OpenList points into m_Nodes, and a
  // growing vector would move them.
  for (const MapSpot& spot : mapSpot) m_Nodes.push_back({spot});
  // Without a goal or a start among the spots the open list stays empty, and the result is
  // Unreachable.
  if (!FindNode(goalIdx)) return;
  if (Node* start = FindNode(startIdx)) {
    start->isSeen = true;
    m_OpenList.push_back(start);
  }
}

bool AstarAlgorithm::searchLocal() {
  // Of equal scores the first opened.
  auto best = std::ranges::min_element(m_OpenList, {}, &Node::score);
  const Node& now = **best;
  // The goal stays in the open list, which searchFinish reads as success.
  if (now.idx == m_GoalIdx) return true;
  // Drops only the pointer; `now` refers to the node in m_Nodes and stays valid.
  m_OpenList.erase(best);
  const Vec2 goalPos = FindNode(m_GoalIdx)->pos;
  for (int32_t idx : now.linkIdx) {
    Node* next = FindNode(idx);
    if (!next) {
      BattleException::Throw("nodeMapList.IndexOf (node => node.idx == idx(={0})) < 0", idx);
      continue;
    }
    // Once opened, a spot keeps its way, even if a cheaper one turns up.
    if (next->isNoEntry || next->isSeen) continue;
    next->isSeen = true;
    // On the way to (2, 1) by Manhattan distance, stepping from the start (0, 0) to (1, 0) gives
    // cost 1 and heuristic 2, a score of 3.
    next->cost = now.cost + m_Distance(now.pos, next->pos);
    next->heuristic = m_Distance(next->pos, goalPos);
    next->parenIdx = now.idx;
    m_OpenList.push_back(next);
  }
  return false;
}

void AstarAlgorithm::searchFinish() {
  m_Result = {Result::Kind::Unreachable, {}};
  if (m_OpenList.empty()) return;
  m_Result.kind = Result::Kind::Reachable;
  // Follows the parents back from the goal. The start keeps parenIdx -1, which ends the walk as
  // long as no spot has that number.
  for (const Node* node = FindNode(m_GoalIdx); node; node = FindNode(node->parenIdx))
    m_Result.path.push_back(node->pos);
  std::ranges::reverse(m_Result.path);
}

AstarAlgorithm::Node* AstarAlgorithm::FindNode(int32_t idx) {
  auto found = std::ranges::find(m_Nodes, idx, &Node::idx);
  return found == m_Nodes.end() ? nullptr : &*found;
}

}  // namespace Tessmoor::Rix::Battle
