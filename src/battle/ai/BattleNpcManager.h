#pragma once
#include <source_location>

#include "base/SingletonComponent.h"
#include "battle/ai/AstarAlgorithm.h"
#include "battle/ai/BattleNpc.h"

namespace Tessmoor::Rix::Battle {

/// Decides what units do by themselves, and finds their ways over the field.
class BattleNpcManager : public SingletonComponent<BattleNpcManager> {
 public:
  using Personality = BattleNpcParam::Personality;
  using PathResult = AstarAlgorithm::Result;

  /// The unit needs its skills by then. Throws for a unit that is there already.
  void AddNpc(BattleUnit& unit, RixDef::Unit::Role role, Personality personality);
  /// All units of the battle, each with its own role and personality.
  void AddAllNpc();
  /// Null for a unit that wasn't added.
  BattleNpc* GetNpc(std::string_view uniqueTag) const;

  /// Every turn begins with the decision to stay and do nothing.
  void TurnStartInit(std::string_view activeUnitTag);
  /// Decides for the acting unit, whoever plays it.
  void Judge(std::string_view activeUnitTag);
  Vec2 GetSelectedMovePos() const { return m_Decision.movePos; }
  BattleUnit* GetSelectedTargetUnit() const { return m_Decision.targetUnit; }
  Vec2 GetSelectedTargetPos() const { return m_Decision.targetPos; }
  RixDef::Skill::Kind GetSelectedCommand() const { return m_Decision.command; }
  /// For the scripted turn of a tutorial battle.
  void SetSelectedTargetPos(Vec2 targetPos, std::source_location caller = std::source_location::current());

  // --- ways ---
  /// For the field as it is now.
  void AstarAlgorithmInit();
  /// Rivals never block a way, allies only if asked for. Start and goal are cells of the field.
  void CalcPath(bool isAllyNoEntry, const BattleUnit& npcUnit, Vec2 start, Vec2 goal);
  Task<> CalcPathPerFrame(bool isAllyNoEntry, const BattleUnit& npcUnit, Vec2 start, Vec2 goal, int32_t loopPerFrame);
  const PathResult& GetResultPath() const { return m_Astar.GetResult(); }

 private:
  void MarkNoEntry(bool isAllyNoEntry, const BattleUnit& npcUnit, Vec2 start, Vec2 goal);
  static int32_t GetSpotIdx(Vec2 pos);

  std::map<std::string, std::unique_ptr<BattleNpc>, std::less<>> m_NpcDic;
  NpcDecision m_Decision;
  AstarAlgorithm m_Astar;
  std::vector<AstarAlgorithm::MapSpot> m_MapSpot;  // column by column
};

}  // namespace Tessmoor::Rix::Battle
