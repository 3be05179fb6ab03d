/*
 * Builds the managers of one battle, each as a component on a node of its own, and hands out
 * references to them.
 */
#pragma once
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {

/// The managers of a battle's rules in the present world.
struct BattleManagers {
  // Stays the first member: the initializers below pass it to Node::Make, and members are
  // initialized in the order of their declaration.
  Node* parent = nullptr;
  BattleEntityManager& entities = Make<BattleEntityManager>("BattleEntityManager");
  BattleManager& battle = Make<BattleManager>("BattleManager");
  BattleFieldManager& field = Make<BattleFieldManager>("BattleFieldManager");
  BattleUnitManager& units = Make<BattleUnitManager>("BattleUnitManager");
  BattleAnimationManager& scenarios = Make<BattleAnimationManager>("BattleAnimationManager");

 private:
  template <class T>
  T& Make(const char* name) const {
    return Node::Make(name, parent).Add<T>();
  }
};

}  // namespace Tessmoor::Rix::Battle
