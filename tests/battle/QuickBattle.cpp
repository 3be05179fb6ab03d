/*
 * Plays a whole battle without showing it, with both sides moved by the computer. The constructor
 * lays the field and places the data in the managers; each TakeTurn then lets waiting units enter,
 * opens the turn of the unit next in line, lets it choose, computes the action and settles what it
 * left behind. Its result says whether the battle goes on. The steps share no results directly:
 * they pass them on through the managers.
 */
#include "tests/battle/QuickBattle.h"

#include "battle/ai/BattleNpcManager.h"
#include "battle/flow/BattleStateManager.h"
#include "battle/input/TargetAim.h"
#include "battle/model/BattleTurn.h"

namespace Tessmoor::Rix::Battle {

using Command = RixDef::Skill::Kind;

// Each step stands for the state of the flow that has its name; `FightInit`, which computes the action, is the flow's
// own.

QuickBattle::QuickBattle(const BattleInitData& data)
    : m_Root(&Node::Make("QuickBattle")),
      m_Managers{m_Root.Get()},
      m_Npcs(Node::Make("BattleNpcManager", m_Root.Get()).Add<BattleNpcManager>()),
      m_Machine(Node::Make("BattleStateManager", m_Root.Get()).Add<BattleStateManager>()) {
  // Names all six members in the order of their declaration; a member added to BattleManagers must
  // be added here and in the other methods that unpack it.
  auto& [parent, entities, battle, field, units, scenarios] = m_Managers;
  battle.Init();
  units.Init();
  Cells obstacles;
  for (const Obstacle& obstacle : data.obstacle) obstacles.push_back(obstacle.pos);
  field.Start(field.MapInit(data.mapSize, obstacles));
  m_Npcs.AstarAlgorithmInit();
  battle.SetBattleData(data);
  if (!units.SetUnitList(data)) throw std::runtime_error("the battle's units don't fit together");
  m_Npcs.AddAllNpc();
  battle.SetEnemyAppearanceData(data.enemyAppearances);
  BattleTurn::SetOut(data);
  field.InitFieldEffect(data.fieldEffects);
  battle.SetPlayerControlType(ControlType::Npc);
}

QuickBattle::~QuickBattle() { Node::Destroy(m_Root.Get()); }

bool QuickBattle::TakeTurn() {
  Enter();
  auto& [parent, entities, battle, field, units, scenarios] = m_Managers;
  battle.SortWaitList();
  battle.AddTotalWait(battle.GetActiveUnitWaitData().Value);
  battle.SubtractionWaitList();
  units.TurnDecreaseRecast(RixDef::Battle::kDecreaseRecast);
  BattleTurn::Start();
  m_Npcs.TurnStartInit(battle.ActiveUnit()->UniqueTag());
  BattleTurn::CountActiveUnit();
  BattleTurn::FireStart();
  Choose();
  Act();
  Leave();
  return Judge();
}

void QuickBattle::Enter() {
  auto& [parent, entities, battle, field, units, scenarios] = m_Managers;
  Units entered;
  for (const SortieData& data : units.GetSortieAllData()) {
    BattleUnit& unit = *entered.emplace_back(units.GetUnit(data.uniqueTag));
    unit.SetUnitState(UnitState::Alive);
    // Placed one by one, so GetPopPos finds the cells of those who entered before taken.
    field.UpdateUnitPos(field.GetPopPos(data.pos), unit.UniqueTag());
  }
  units.ClearSortieData();
  units.ActiveSkill(Timing::UnitAppear, nullptr, entered);
  // BattleStart fires only while no turn has been counted, so after the entrance of the first
  // units.
  if (battle.nowTurnNum() >= 1) return;
  units.ActiveSkill(Timing::BattleStart, nullptr, units.GetAllUnits());
  units.ActiveArms(Timing::BattleStart);
}

void QuickBattle::Choose() {
  auto& [parent, entities, battle, field, units, scenarios] = m_Managers;
  BattleUnit& active = *battle.ActiveUnit();
  // Set first, because each early return below leaves the unit without a command.
  battle.SetSelectedCommandSkill(Command::None);
  m_Npcs.Judge(active.UniqueTag());
  units.ReflectAllDamageData();
  battle.ClearDamageAll();
  units.ReflectAllHealData();
  active.AttachedMapEffect();
  if (active.ExistsEventOr(UnitEventParam::kNotDisableActDebuff)) return;
  if (const Vec2 goal = m_Npcs.GetSelectedMovePos(); goal != field.GetUnitPos(active)) {
    // The reach is measured from where the turn began. A goal outside it ends the choice with
    // neither move nor command.
    if (!std::ranges::count(field.GetMovablePos(battle.turnStartData().activeUnitPos, active), goal)) return;
    field.UpdateUnitPos(goal, active.UniqueTag());
    active.AttachedMapEffect();
  }
  battle.SetSelectedCommandSkill(m_Npcs.GetSelectedCommand());
  if (battle.selectedCommandSkillKind() != Command::None) Aim();
}

void QuickBattle::Aim() {
  TargetAim aim;
  aim.Start(false);
  if (aim.IsNowhere()) return m_Managers.battle.SetSelectedCommandSkill(Command::None);
  // Bounded, so an aim that never settles becomes an exception and not an endless loop.
  for (int tries = 0; tries < 10; ++tries) {
    if (aim.Judge() == TargetAim::Finish::DecidedTarget) return aim.Decide();
  }
  throw std::runtime_error("the computer can't aim");
}

void QuickBattle::Act() {
  auto& [parent, entities, battle, field, units, scenarios] = m_Managers;
  // Reserved before the flow runs, so that FightInit computes the action and the flow halts ahead
  // of FightStart.
  m_Machine.ReservePause(EState::FightStart, StateMachine::RoutineParam::kRoutineNoneValue);
  m_Machine.ForceState(EState::FightInit);
  m_Machine.OnLateFrame();
  const Command kind = battle.selectedCommandSkillKind();
  if (kind != Command::None && field.GetThrustAwayUnitNum() > 0) field.ThrustAway(0);
  if (kind == Command::ActiveSpecial1 || kind == Command::ActiveSpecial2) battle.ActiveUnit()->EmptySkillRecast(kind);
}

void QuickBattle::Leave() {
  auto& [parent, entities, battle, field, units, scenarios] = m_Managers;
  units.ClearDefeatData();
  battle.TriggerEnemyAppearance();
  battle.ResolveEnemyAppearance();
  for (const ReviveData& data : units.GetReviveAllData()) units.GetUnit(data.uniqueTag)->SetUnitState(UnitState::Alive);
  units.ClearReviveData();
}

bool QuickBattle::Judge() {
  using Result = BattleManager::Result;
  BattleManager& battle = m_Managers.battle;
  // A win is asked for first, so it counts even if the conditions of defeat are met too.
  battle.battleResult = battle.IsFulfillWin() ? Result::Win : battle.IsFulfillLose() ? Result::Lose : Result::None;
  if (battle.battleResult != Result::None) return false;
  // A unit with a reattack set gets no new wait.
  if (!battle.reattackData().IsSet()) battle.AddWaitForActiveUnit();
  battle.RemoveWaitData();
  return true;
}

}  // namespace Tessmoor::Rix::Battle
