#pragma once
#include "battle/model/BattleTypes.h"
#include "engine/Task.h"

namespace Tessmoor::Rix::Battle {

/// Finds a way over numbered spots with links between them.
class AstarAlgorithm {
 public:
  struct MapSpot {
    int32_t idx = 0;
    Vec2 pos;
    bool isNoEntry = false;
    std::vector<int32_t> linkIdx;  // the neighbours, in the order in which they are tried
  };
  enum class DisCalcKind : int32_t { None, Euclidean, Manhattan };
  struct Result {
    enum class Kind : int32_t { None, Reachable, Unreachable };
    Kind kind = Kind::None;
    Cells path;  // with the start and the goal; empty when there is no way
  };

  void Init();
  void Search(DisCalcKind disCalcKind, const std::vector<MapSpot>& mapSpot, int32_t startIdx, int32_t goalIdx);
  /// The same with at most `loopPerFrame` + 1 spots looked at in a frame. Only one search runs at a time.
  Task<> SearchPerFrame(DisCalcKind disCalcKind, std::vector<MapSpot> mapSpot, int32_t startIdx, int32_t goalIdx,
                        int32_t loopPerFrame);
  /// Of the latest search that has ended.
  const Result& GetResult() const { return m_Result; }

  static float calcEuclideanDistance(Vec2 pos0, Vec2 pos1) { return (pos0 - pos1).Length(); }
  static float calcManhattanDistance(Vec2 pos0, Vec2 pos1) {
    return std::abs(pos0.x - pos1.x) + std::abs(pos0.y - pos1.y);
  }

 private:
  struct Node : MapSpot {
    float cost = 0;         // of the way from the start
    float heuristic = 0;    // of the way to the goal, estimated
    int32_t parenIdx = -1;  // sic; where the way comes from
    bool isSeen = false;    // has been opened

    float score() const { return cost + heuristic; }
  };

  void searchInit(DisCalcKind disCalcKind, const std::vector<MapSpot>& mapSpot, int32_t startIdx, int32_t goalIdx);
  /// Looks at the most promising spot. True when it is the goal.
  bool searchLocal();
  void searchFinish();
  /// Null when there is none.
  Node* FindNode(int32_t idx);

  float (*m_Distance)(Vec2, Vec2) = nullptr;
  std::vector<Node> m_Nodes;
  std::vector<Node*> m_OpenList;  // as they were opened
  int32_t m_StartIdx = 0;
  int32_t m_GoalIdx = 0;
  Result m_Result;
};

}  // namespace Tessmoor::Rix::Battle
