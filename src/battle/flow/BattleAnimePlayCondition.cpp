/*
 * Decides by effect kind whether a result is played on a unit: some kinds regardless of the unit,
 * the other accepted ones only while it lives.
 */
#include "battle/flow/BattleAnimePlayCondition.h"

#include "battle/model/BattleException.h"

namespace Tessmoor::Rix::Battle {

bool BattleAnimePlayCondition::IsPlay(RixDef::Battle::EffectKind kind, const BattleUnit& unit) {
  using K = RixDef::Battle::EffectKind;
  switch (kind) {
    case K::None:
    case K::ActiveSkill:
    case K::CommandSkillHp:
    case K::TurnEndHp:
    case K::Revive:
    case K::BleedDamage:
    case K::PoisonDamage:
    case K::DeadlyPoisonDamage:
    case K::DoomDamage:
    case K::MapDamage:
    case K::CharmExplosion:
    case K::AddMapEffect:
      return true;
    case K::BomberExplosion:
      // A unit that is leaving in this turn still shows its explosion, though it no longer counts
      // as alive.
      return unit.IsAlive() || unit.IsNowTurnLeave();
    // These two are defined kinds, yet they skip the check in default and end in the exception,
    // like an undefined value.
    case K::TurnEndReviveHp:
    case K::Hidden:
      break;
    default:
      if (IsDefined(kind)) return unit.IsAlive();
  }
  BattleException::Throw("kConditionFuncTable.ContainsKey (kind(={0})) is false", kind);
  return false;
}

}  // namespace Tessmoor::Rix::Battle
