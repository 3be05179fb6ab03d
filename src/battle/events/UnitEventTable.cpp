/*
 * Answers, for a status event id, which effect, floating labels and unit state go with it. The
 * three public functions all go through Find, which looks the id up in one constant table, so an
 * event's whole appearance is set in a single row. For an id without a row they give a null
 * pointer, an empty list and State::None. The table is built on first use and doesn't change
 * afterwards, so the pointers and references handed out stay valid while the program runs.
 */
#include "battle/events/UnitEventTable.h"

namespace Tessmoor::Rix::Battle::UnitEventTable {
namespace {

using I = EventId;
using E = RixDef::Battle::EffectKind;
using T = IconEffectKind::TextKind;
using S = RixDef::Unit::State;

// An absent effect isn't the same as E::None: FindUnitEffect gives null for the first and a
// pointer to None for the second. BF_Reflect has a label and a state but no effect, while
// BF_Scapegoat has E::None with neither label nor state.
struct Row {
  std::optional<E> effect;
  // One event may have several labels: BF_Necromancy lists six but has a single state. Events may
  // also share a label, as BF_PatkUp and BF_MountUpPatk do with PatkUp; their states tell them
  // apart.
  TextKinds texts;
  S state;
};

// Null for an id without a row, for example the map events, the Max members, DBF_MoveDown and
// OTH_NextAttack.
const Row* Find(EventId id) {
  // The map keeps one row per id, so listing an id twice would silently drop one of the two rows.
  static const std::unordered_map<I, Row> rows = {
      {I::BF_HpUp, {E::StatusUpBuff, {T::HpUp}, S::BuffHpUp}},
      {I::BF_PatkUp, {E::StatusUpBuff, {T::PatkUp}, S::BuffPatkUp}},
      {I::BF_PdefUp, {E::StatusUpBuff, {T::PdefUp}, S::BuffPdefUp}},
      {I::BF_MatkUp, {E::StatusUpBuff, {T::MatkUp}, S::BuffMatkUp}},
      {I::BF_MdefUp, {E::StatusUpBuff, {T::MdefUp}, S::BuffMdefUp}},
      {I::BF_AgiUp, {E::StatusUpBuff, {T::AgiUp}, S::BuffAgiUp}},
      {I::BF_HealUp, {E::StatusUpBuff, {T::HealUp}, S::BuffHealUp}},
      {I::BF_MoveUp, {E::StatusUpBuff, {T::MoveUp}, S::BuffMoveUp}},
      {I::BF_Scapegoat, {E::None, {}, S::None}},
      {I::BF_Reflect, {std::nullopt, {T::Reflect}, S::BuffReflect}},
      {I::BF_Avoid, {E::CommonBuff, {T::Avoid}, S::BuffAvoid}},
      {I::BF_Regene, {E::CommonBuff, {T::Regene}, S::BuffRegene}},
      {I::BF_Maregene, {std::nullopt, {T::Maregene}, S::BuffMaregene}},
      {I::BF_PatkBarrier, {E::ActBarrier, {T::PatkBarrier}, S::BuffPatkBarrier}},
      {I::BF_MatkBarrier, {E::ActBarrier, {T::MatkBarrier}, S::BuffMatkBarrier}},
      {I::BF_DebuffBarrier, {E::ActBarrier, {T::DebuffBarrier}, S::BuffDebuffBarrier}},
      {I::BF_Surehit, {E::ActBarrier, {T::Surehit}, S::BuffSurehit}},
      {I::BF_MapEffectUp, {E::StatusUpBuff, {T::MapEffectUp}, S::BuffMapEffectUp}},
      {I::BF_ReceiveDamageDown, {E::StatusUpBuff, {T::ReceiveDamageDown}, S::BuffDamageRateDown}},
      {I::BF_Necromancy,
       {E::StatusUpBuff, {T::HpUp, T::PatkUp, T::MatkUp, T::PdefUp, T::MdefUp, T::AgiUp}, S::BuffNecromancy}},
      {I::BF_Hidden, {E::CommonBuff, {T::Hidden}, S::BuffHidden}},
      {I::BF_MountUpPatk, {E::StatusUpBuff, {T::PatkUp}, S::BuffMountUpPatk}},
      {I::BF_MountUpMatk, {E::StatusUpBuff, {T::MatkUp}, S::BuffMountUpMatk}},
      {I::BF_PhoenixMark, {std::nullopt, {T::PhoenixMark}, S::BuffPhoenixMark}},
      {I::DBF_HpDown, {E::CommonDebuff, {T::HpDown}, S::DebufHpDown}},
      {I::DBF_PatkDown, {E::CommonDebuff, {T::PatkDown}, S::DebuffPatkDown}},
      {I::DBF_MatkDown, {E::CommonDebuff, {T::MatkDown}, S::DebuffMatkDown}},
      {I::DBF_PdefDown, {E::CommonDebuff, {T::PdefDown}, S::DebuffPdefDown}},
      {I::DBF_MdefDown, {E::CommonDebuff, {T::MdefDown}, S::DebuffMdefDown}},
      {I::DBF_AgiDown, {E::CommonDebuff, {T::AgiDown}, S::DebuffAgiDown}},
      {I::DBF_HealDown, {E::CommonDebuff, {T::HealDown}, S::DebuffHealDown}},
      {I::DBF_MapEffectDown, {E::CommonDebuff, {T::MapEffectDown}, S::DebuffMapEffectDown}},
      {I::DBF_ReceiveDamageUp, {E::CommonDebuff, {T::ReceiveDamageUp}, S::DebuffDamageRateUp}},
      {I::DBF_DebuffRateUp, {E::CommonDebuff, {T::DebuffRateUp}, S::DebuffDebuffRateUp}},
      {I::DBF_Poison, {E::Poison, {T::Poison}, S::DebuffPoison}},
      {I::DBF_Sleep, {E::Sleep, {T::Sleep}, S::DebuffSleep}},
      {I::DBF_Silent, {E::Silent, {T::Silent}, S::DebuffSilent}},
      {I::DBF_Stun, {E::Stun, {T::Stun}, S::DebuffStun}},
      {I::DBF_Cursed, {E::Cursed, {T::Cursed}, S::DebuffCursed}},
      {I::DBF_Bleed, {E::Bleed, {T::Bleed}, S::DebuffBleed}},
      {I::DBF_Stone, {E::Stone, {T::Stone}, S::DebuffStone}},
      {I::DBF_Numb, {E::Numb, {T::Numb}, S::DebuffNumb}},
      {I::DBF_DeadlyPoison, {E::DeadlyPoison, {T::DeadlyPoison}, S::DebuffDeadlyPoison}},
      {I::DBF_DeadlyInjury, {std::nullopt, {T::DeadlyInjury}, S::DebuffDeadlyInjury}},
      {I::DBF_CharmPdamage, {E::CommonDebuff, {T::CharmPdamage}, S::DebuffCharmPdamage}},
      {I::DBF_CharmMdamage, {E::CommonDebuff, {T::CharmMdamage}, S::DebuffCharmMdamage}},
      {I::DBF_Doom, {E::CommonDebuff, {T::Doom}, S::DebuffDoom}},
      {I::DBF_InfernoMark, {std::nullopt, {T::InfernoMark}, S::DebuffInfernoMark}},
      {I::DBF_InvalidateAutoSkill, {E::CommonDebuff, {T::InvalidateAutoSkill}, S::DebuffInvalidateAutoSkill}},
      {I::OTH_FinalDamageRateChange, {E::None, {}, S::None}},
      {I::OTH_Reattack, {E::None, {}, S::None}},
      {I::OTH_AddMapEffect, {E::AddMapEffect, {}, S::None}},
      {I::OTH_ReduceDamage, {E::StatusUpBuff, {T::ReceiveDamageDown}, S::None}},
      {I::OTH_BomberPdamage, {E::None, {}, S::None}},
      {I::OTH_BomberMdamage, {E::None, {}, S::None}},
      {I::OTH_Drain, {E::None, {}, S::None}},
  };
  auto found = rows.find(id);
  return found == rows.end() ? nullptr : &found->second;
}

}  // namespace

const RixDef::Battle::EffectKind* FindUnitEffect(EventId id) {
  const Row* row = Find(id);
  // The address is that of the value inside the table's own optional, not of a copy, so it
  // outlives this call. Null doesn't tell a missing row from a row with nullopt.
  return row && row->effect ? &*row->effect : nullptr;
}

const TextKinds& GetTextKinds(EventId id) {
  static const TextKinds none;
  const Row* row = Find(id);
  return row ? row->texts : none;
}

// State::None covers two cases: MAP_Heal has no row at all, while OTH_ReduceDamage has one with an
// effect and a label but no state.
RixDef::Unit::State GetValueStateTable(EventId id) {
  const Row* row = Find(id);
  return row ? row->state : S::None;
}

}  // namespace Tessmoor::Rix::Battle::UnitEventTable
