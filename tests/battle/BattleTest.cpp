/*
 * Plays one unit's turn in steps on the managers and the real state machine: BeginTurn opens it,
 * Use computes a command, EndTurn finishes it. Each run stops at a reserved pause, so the state
 * stays FightInit.
 */
#include "BattleTest.h"

#include "battle/flow/BattleStates.h"
#include "battle/model/BattleTurn.h"

namespace Tessmoor::Rix::Battle {

void BattleTest::BeginTurn(BattleUnit& unit) {
  auto& waitList = entities.EntityData().battleSystem.waitList;
  // Puts the unit's entry first, whatever its wait, and keeps the others in their order.
  std::ranges::stable_partition(waitList, [&](const WaitData& wait) { return wait.UniqueTag == unit.UniqueTag(); });
  BattleTurn::Start();
  BattleTurn::CountActiveUnit();
  BattleTurn::FireStart();
  battle.SetSelectedCommandSkill(RixDef::Skill::Kind::None);
  m_IsCommandDone = false;
}

void BattleTest::Use(RixDef::Skill::Kind kind, const Units& targets) {
  battle.SetSelectedCommandSkill(kind);
  battle.AddTargetUnit(targets);
  Machine().ReservePause(EState::FightInit, int32_t(FightInitRoutine::TurnEndActive));
  Machine().ForceState(EState::FightInit);
  world.Step(0);
  ASSERT_EQ(Machine().NowState(), EState::FightInit);
  m_IsCommandDone = true;
}

void BattleTest::EndTurn() {
  // Without a Use, the command chosen so far is computed here, without targets.
  if (!m_IsCommandDone) Use(battle.selectedCommandSkillKind(), {});
  Machine().ReservePause(EState::FightStart, StateMachine::RoutineParam::kRoutineNoneValue);
  world.Step(0);
  ASSERT_EQ(Machine().NowState(), EState::FightInit);
  m_IsCommandDone = false;
}

BattleStateManager& BattleTest::Machine() {
  if (!m_Machine) m_Machine = &Node::Make("BattleStateManager").Add<BattleStateManager>();
  return *m_Machine;
}

}  // namespace Tessmoor::Rix::Battle
