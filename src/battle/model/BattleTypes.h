#pragma once
// The words that all of the battle shares. A unit is handed around as a plain pointer or reference: it lives as long as
// its battle.
#include "core/definitions/RixDefBattle.h"
#include "core/definitions/TargetKind.h"

namespace Tessmoor::Rix::Battle {

class ArmsBase;
class BattleUnit;
class EventBase;
class SkillBase;
struct EventParam;
struct ReserveEventData;

using Units = std::vector<BattleUnit*>;
/// Columns from the left and rows from the bottom, both from 0.
using Cells = std::vector<Vec2>;

using RixDef::Battle::Timing;

NAMED_ENUM(UnitType, None, Player, Enemy)
NAMED_ENUM(UnitState, Ready, Alive, Dead, Revive, Escaped)
NAMED_ENUM(ControlType, None, Human, Npc)
namespace BattleNpcParam {
/// How a computer-controlled unit fights.
NAMED_ENUM(Personality, None, Combative, Fearful, Careful)
}  // namespace BattleNpcParam
/// What a unit remembers until the turn ends; the numbers are bits.
enum class UnitFlg : int32_t { Scapegoated };

/// What a cancel by damage knows of it: when each hit was dealt.
struct CancelDamagedData {
  std::vector<Timing> damagedTiming;
};
/// What a skill that answers to damage is told: the kind of damage.
struct EnableActiveDamaged {
  RixDef::Battle::DamageKind damageKind = RixDef::Battle::DamageKind::None;
};

}  // namespace Tessmoor::Rix::Battle
