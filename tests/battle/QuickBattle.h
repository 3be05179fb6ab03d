#pragma once
#include "tests/battle/BattleManagers.h"

namespace Tessmoor::Rix::Battle {

class BattleNpcManager;
class BattleStateManager;

/// A whole battle of the server's record without a window, with the computer on both sides. It takes some milliseconds,
/// and one seed gives the same battle as in the game's own scene.
class QuickBattle {
 public:
  /// The record's units fight themselves, so each battle needs a record of its own.
  explicit QuickBattle(const BattleInitData& data);
  ~QuickBattle();

  /// One turn, from the entry of those who are due. False when the battle is decided.
  bool TakeTurn();
  const BattleManagers& Managers() const { return m_Managers; }

 private:
  void Enter();
  void Choose();
  void Aim();
  void Act();
  void Leave();
  bool Judge();

  const Ref<Node> m_Root;
  BattleManagers m_Managers;
  BattleNpcManager& m_Npcs;
  BattleStateManager& m_Machine;
};

}  // namespace Tessmoor::Rix::Battle
