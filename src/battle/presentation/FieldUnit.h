#pragma once
#include "battle/model/BattleUnit.h"

namespace Tessmoor::Rix::Battle {

/// The figures of units on the field. There are none yet.
class FieldUnit {
 public:
  static void Instantiate(BattleUnit& unit) {}
  static void InstantiateSubUnit(BattleUnit& mainUnit, BattleUnit& subUnit) {}
  /// The marks of what ails or helps the unit.
  static void GenerateStateObject(BattleUnit& unit) {}

  /// Stands on its cell.
  static void Idling(const BattleUnit& unit, Vec2 pos, float time) {}
  /// Runs in from the side.
  static void Sortie(const BattleUnit& unit, Vec2 pos, float offset, float time) {}
  static void PlayMotion(const BattleUnit& unit, std::string_view motion) {}

  static void VisibleUnitState(bool visible, const Units& units) {}
  /// Motions and marks follow what the units carry.
  static void ReflectUnitStateMotion(bool isForce = false) {}
};

/// How figures fade, fall and flee. Tasks end with what they show.
class UnitEffect {
 public:
  static void Alpha(const BattleUnit& unit, float value, float time) {}
  static void White(const BattleUnit& unit, float time) {}
  static Task<> Escape(BattleUnit& unit) { return {}; }
  static void DefeatLoop(const BattleUnit& unit) {}
  static Task<> Defeat(BattleUnit& unit) { return {}; }
  static Task<> DefeatEnemy(Units units) { return {}; }
};

}  // namespace Tessmoor::Rix::Battle
