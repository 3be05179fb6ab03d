/*
 * Builds the battle vocabulary at compile time: enums, their ranges, and tables that lead from one
 * enum to another. An ailment becomes a status event by arithmetic on its number, and the event
 * then leads to a category through a table; states get their rank from packed integers. Much of
 * this rests on the order of enumerators, so a member inserted in the middle shifts event ids and
 * range bounds together. Append instead, and adjust the matching Range struct and table size.
 */
#pragma once
// How battles name timings, damage, ailments and effects, and what a unit is made of: stats, roles, elements, states.
#include <array>

#include "base/Decimal.h"
#include "base/FixedMap.h"
#include "base/NamedEnum.h"

namespace Tessmoor::Rix::Battle::UnitEventParam {
// The fixed underlying type makes this declaration enough to store, cast and compare ids here
// without the list of enumerators.
enum class Id : uint32_t;  // the packed ids of status events
}

namespace Tessmoor::Rix::RixDef {

namespace Battle {
using EventId = Rix::Battle::UnitEventParam::Id;

inline constexpr Vec2 kMapSizeMax = {10, 7};
inline constexpr int kUnitNumMax = 15;
// This is minus two to the 31st, which a float holds exactly, so a position set to it can be
// tested with ==.
inline constexpr Vec2 kFieldOutPos = {-2147483648.0f, -2147483648.0f};
inline constexpr int kDecreaseRecast = 1;
inline constexpr int kTutorialStageId = 80000001;
inline constexpr int kDamageDecimals = 0;
inline constexpr Utility::RoundKind kRound = Utility::RoundKind::Ceiling;
// Scales a percentage to the 0 to 9999 draw of CriticalRnd: 10 percent becomes a limit of 1000.
inline constexpr int kCriticalRndFactor = 100;
inline constexpr int kCriticalRndRate = 10;  // percent
inline constexpr float kCriticalNormalRate = 1.5f;
inline constexpr float kCriticalOtherRate = 1.3f;

enum class BattleType : int32_t { None, Normal, War, Tutorial };
NAMED_ENUM(Timing, None, BattleStart, UnitAppear, EveryTurnStart, SelfTurnStart, BeforeCommandActive,
           BeforeCommandTarget, ActCommand, AfterCommandActive, AfterCommandTarget, SelfAfterBuffProcess, Attack,
           Damaged, HpReflectedActive, HpReflectedTarget, Dead, Kill, EveryTurnEnd, SelfTurnEnd, FightInitFinitialize)
FLAG_ENUM(DamageKind, None = 0, ActiveSkill = 1, PassiveSkill = 2, BuffDebuff = 4, MapEffect = 8, Other = 16, Next = 17,
          All = 31)
FLAG_ENUM(HealKind, None = 0, Skill = 1, BuffDebuff = 2, MapEffect = 4, Next = 5, All = 7)

NAMED_ENUM(DebuffStatus, None, Poison, Sleep, Silent, Stun, Cursed, Bleed, Stone, Numb, DeadlyPoison, DeadlyInjury,
           CharmPdamage, CharmMdamage, Doom, InfernoMark, InvalidateAutoSkill)
struct DebuffStatusRange {
  // Runs from Poison (1) to InvalidateAutoSkill (15). Max also sizes kDebuffEventIdTable, so an
  // ailment added at the end has to raise both Max and Next.
  static constexpr int Prev = 0, Min = 1, Max = 15, Next = 16;
};

// The numbers agree with DebuffStatus up to Numb, but a cast is no substitute for
// kDebuffCategoryTable: DeadlyPoison is 9 there and belongs to Poison, and DeadlyInjury is 10 and
// belongs to Bleed.
NAMED_ENUM(DebuffStatusCategory, None, Poison, Sleep, Silent, Stun, Cursed, Bleed, Stone, Numb)
struct DebuffStatusCategoryRange {
  // Nr equals Max because counting starts at 1; None is outside the range.
  static constexpr int Prev = 0, Min = 1, Max = 8, Next = 9, Nr = 8;
};

enum class NumEffect : int32_t { None, Damage, DamageCritical, Heal, HealCritical };
// Separate bits, so one value can name several barriers: 3 is Patk and Matk together.
FLAG_ENUM(BarrierKind, None = 0, Patk = 1, Matk = 2, Debuff = 4)
NAMED_ENUM(MapEffectId, None, StateAttackUp, StateDefenseUp, StateHeal, StateDamage, StateStop, PlaceMapEffect)
enum class AutoPlayKind : int32_t { None, On, OnMargin, OnReserve, Off, OffReserve };

/// What a recorded hit shows.
NAMED_ENUM(EffectKind, None, ActiveSkill, CommandSkillHp, TurnEndHp, TurnEndReviveHp, Revive, CommonBuff, StatusUpBuff,
           Hidden, AttachBarrier, CommonDebuff, Silent, Stone, Sleep, Numb, Poison, DeadlyPoison, Cursed, Bleed, Stun,
           BleedDamage, PoisonDamage, DeadlyPoisonDamage, DoomDamage, MapDamage, CommonHeal, RegeneHeal, MapHeal,
           ReleaseBuff, ReleaseDebuff, CharmExplosion, BomberExplosion, Miss, ActBarrier, AddMapEffect)

NAMED_ENUM(UnitEffectId, None = -1, DefeatEffect, DefeatEffectLoop, HitRegenerate, HitHighRegenerate, HitHidden,
           HitSilence, HitPetrifaction, HitPoison, HitDeadlyPoison, HitStun, HitCurse, HitBleeding, HitMajorBleeding,
           HitSleep, HitPalsy, HitRevive, HitHeal, HitBuffRed, HitBuffYellow, HitEthna, HitDispel, HitDebuff, HitMiss,
           HitBarrier, HitExplosion, StateRegenerate = 31, StateHighRegenerate, StateHidden, StateSilence,
           StatePetrifaction, StatePoison, StateDeadlyPoison, StateStun, StateCurse, StateBleeding, StateMajorBleeding,
           StateSleep, StateAvoid, Cutin1_1 = 100, Cutin2_1 = 110)

/// The status event of an ailment: `DBF_Poison` for Poison and so on.
constexpr EventId GetDebuffEventId(DebuffStatus status) { return EventId(0x20000080 + 0x80 * (int(status) - 1)); }
// Runs during compilation and pairs each ailment with its event in enum order, from Poison at
// 0x20000080 in steps of 0x80 to InvalidateAutoSkill at 0x20000780.
inline constexpr auto kDebuffEventIdTable = [] {
  FixedMap<DebuffStatus, EventId, DebuffStatusRange::Max> table;
  for (int i = 0; i < DebuffStatusRange::Max; ++i) {
    // The offset skips None: entry 0 is Poison. For None the arithmetic would give 0x20000000,
    // which is no ailment's event.
    DebuffStatus status = DebuffStatus(DebuffStatusRange::Min + i);
    table.entries[i] = {status, GetDebuffEventId(status)};
  }
  return table;
}();

/// Ailments without a category have no entry.
inline constexpr FixedMap<EventId, DebuffStatusCategory, 10> kDebuffCategoryTable = {{
    {GetDebuffEventId(DebuffStatus::Poison), DebuffStatusCategory::Poison},
    {GetDebuffEventId(DebuffStatus::DeadlyPoison), DebuffStatusCategory::Poison},
    {GetDebuffEventId(DebuffStatus::Sleep), DebuffStatusCategory::Sleep},
    {GetDebuffEventId(DebuffStatus::Silent), DebuffStatusCategory::Silent},
    {GetDebuffEventId(DebuffStatus::Stun), DebuffStatusCategory::Stun},
    {GetDebuffEventId(DebuffStatus::Cursed), DebuffStatusCategory::Cursed},
    {GetDebuffEventId(DebuffStatus::Bleed), DebuffStatusCategory::Bleed},
    {GetDebuffEventId(DebuffStatus::DeadlyInjury), DebuffStatusCategory::Bleed},
    {GetDebuffEventId(DebuffStatus::Stone), DebuffStatusCategory::Stone},
    {GetDebuffEventId(DebuffStatus::Numb), DebuffStatusCategory::Numb},
}};

/// Whether the hit direction plays records of the kind. None and Hidden have no entry.
inline constexpr auto kIsHitEffectKindTable = [] {
  // 33 is the 34 kinds from ActiveSkill to AddMapEffect less Hidden. A further kind needs a larger
  // size, or the loop writes past the end and constant evaluation fails to compile.
  FixedMap<EffectKind, bool, 33> table;
  // Counts filled entries apart from the kind, since the skipped Hidden would otherwise leave a
  // hole: StatusUpBuff (7) goes to entry 6 and AttachBarrier (9) to entry 7.
  int at = 0;
  for (int kind = int(EffectKind::ActiveSkill); kind <= int(EffectKind::AddMapEffect); ++kind) {
    if (EffectKind(kind) == EffectKind::Hidden) continue;
    // False for the first four kinds, ActiveSkill to TurnEndReviveHp, and true from Revive on.
    // Moving an enumerator across that border changes its answer.
    table.entries[at++] = {EffectKind(kind), kind > int(EffectKind::TurnEndReviveHp)};
  }
  return table;
}();

/// A draw with a chance of `rndRate` percent and a little: 0 still hits once in 10000 draws.
bool CriticalRnd(float rndRate);
std::vector<EffectKind> CreateEffectKindArray(EffectKind kind, int length);
// The view points at a string literal, so it stays valid for the whole run and needs no copy.
std::string_view GetStatusAilmentName(DebuffStatusCategory debuffStatusCategory);
}  // namespace Battle

namespace BattleEffect {
// The two longer prefixes below start with this one, so a test for it alone matches both and
// cannot tell on from off.
inline constexpr std::string_view kUnitEffectFlipPrefix = "Flip_";
inline constexpr std::string_view kUnitEffectFlipOn = "Flip_On_";
inline constexpr std::string_view kUnitEffectFlipOff = "Flip_Off_";
}  // namespace BattleEffect

namespace BattleUI {
inline constexpr float kHpBarAnime = 0.35f;
/// Which status events a unit's icon list shows as one group: buffs, and ailments that lower a stat.
extern const std::array<bool (*)(Battle::EventId), 2> kGroupConditionFuncDeafult;  // sic

namespace Unit {
inline constexpr Vec2 kStatusIconNum = {4, 1};
inline constexpr Vec2 kStatusIconSpace = {1, 1};
}  // namespace Unit
}  // namespace BattleUI

namespace Unit {
NAMED_ENUM(ParamKind, None = -1, Hp, Patk, Pdef, Matk, Mdef, Agi, Move)
struct ParamKindRange {
  // Counting starts at 0 here, unlike in the ailment ranges, so a ParamKind from Min to Max can
  // index an array of Nr elements directly; None (-1) cannot.
  static constexpr int Prev = -1, Min = 0, Max = 6, Next = 7, Nr = 7;
};
// Each bit is 1 shifted left by the ParamKind of the same name: Pdef is kind 2 and bit 4, Move is
// kind 6 and bit 64. The two lists have to stay in step.
FLAG_ENUM(ParamBit, None = 0, Hp = 1, Patk = 2, Pdef = 4, Matk = 8, Mdef = 16, Agi = 32, Move = 64)
struct ParamBitRange {
  // Bounds for single bits. Numbers between them, such as 3, combine several stats, so a walk over
  // the bits doubles its value each time and does not add 1.
  static constexpr int Min = 1, Max = 64, Next = 65;
};
NAMED_ENUM(Role, None, PatkClose, MatkClose, PatkFar, MatkFar, PatkDefence, MatkDefence, Heal, Support)
NAMED_ENUM(Attribute, None, Fire, Water, Ground, Wind, Shine, Dark, Unattributed)
struct AttributeRange {
  // Fire (1) to Dark (6). None and Unattributed lie just outside, at ElementPrev and ElementNext.
  static constexpr int ElementPrev = 0, ElementMin = 1, ElementMax = 6, ElementNext = 7, ElementNr = 6;
};
enum class ResistKind : int32_t { None, Resist, Weak };

/// What can be seen of a unit's condition.
NAMED_ENUM(State, None, BuffHpUp, BuffPatkUp, BuffMatkUp, BuffPdefUp, BuffMdefUp, BuffAgiUp, BuffHealUp, BuffMoveUp,
           BuffReflect, BuffAvoid, BuffRegene, BuffMaregene, BuffHidden, BuffSurehit, BuffPatkBarrier, BuffMatkBarrier,
           BuffDebuffBarrier, BuffMapEffectUp, BuffDamageRateDown, BuffNecromancy, BuffMountUpPatk, BuffMountUpMatk,
           BuffPhoenixMark, DebufHpDown, DebuffPatkDown, DebuffMatkDown, DebuffPdefDown, DebuffMdefDown, DebuffAgiDown,
           DebuffHealDown, DebuffMoveDown, DebuffMapEffectDown, DebuffDamageRateUp, DebuffSilent, DebuffStone,
           DebuffSleep, DebuffNumb, DebuffPoison, DebuffDeadlyPoison, DebuffStun, DebuffCursed, DebuffBleed,
           DebuffCharmPdamage, DebuffCharmMdamage, DebuffDeadlyInjury, DebuffDoom, DebuffInfernoMark,
           DebuffDebuffRateUp, DebuffInvalidateAutoSkill)

inline constexpr int kMaxRare = 5;
inline constexpr int kSkillMaxCount = 4;
inline constexpr int kSkillMaxLv = 6;
inline constexpr int kClassChangeItemMax = 4;
inline constexpr float kBuddyAddRate = 0.3f;
// 127 is the sum of the seven bits from Hp (1) to Move (64); a new stat bit would have to be added
// here.
inline constexpr ParamBit kParamBitAllStatus = ParamBit(127);
// 127 less the 64 of Move.
inline constexpr ParamBit kParamBitStatusWithoutMove = ParamBit(63);
// With these shifts the type and the priority get four bits each, and the group takes the bits
// above them.
inline constexpr int kGroupShift = 8;
inline constexpr int kTypeShift = 4;
inline constexpr int kPriority = 0;

// Packs the three so that plain integer comparison looks at the group first, then the type, then
// the priority: (1, 6, 2) gives 256 + 96 + 2 = 354. Type and priority must stay within 0 to 15,
// since a type of 16 would spill into the group's bits and read as group 1.
constexpr int calcPriority(int group, int type, int priority) {
  return (group << kGroupShift) | (type << kTypeShift) | priority;
}
// Stone alone is in group 2, so its 529 exceeds each group 1 entry, the highest being BuffHidden
// with 369. Within a type the last number decides: DeadlyPoison has 290, Poison 289.
inline constexpr FixedMap<State, int, 13> kStatePriorityTable = {{
    {State::BuffRegene, calcPriority(1, 1, 1)},
    {State::BuffMaregene, calcPriority(1, 1, 2)},
    {State::DebuffPoison, calcPriority(1, 2, 1)},
    {State::DebuffDeadlyPoison, calcPriority(1, 2, 2)},
    {State::DebuffBleed, calcPriority(1, 3, 1)},
    {State::DebuffDeadlyInjury, calcPriority(1, 3, 2)},
    {State::DebuffCursed, calcPriority(1, 4, 1)},
    {State::DebuffSilent, calcPriority(1, 5, 1)},
    {State::DebuffStun, calcPriority(1, 6, 1)},
    {State::DebuffSleep, calcPriority(1, 6, 2)},
    {State::DebuffNumb, calcPriority(1, 6, 3)},
    {State::BuffHidden, calcPriority(1, 7, 1)},
    {State::DebuffStone, calcPriority(2, 1, 1)},
}};

/// The text of None for a role without one.
std::string_view GetRoleName(Role role);
std::string_view GetAttributeName(Attribute attr);
}  // namespace Unit

namespace UnitState {
/// 0 for a state without one.
int GetStatePriority(Unit::State state);
}  // namespace UnitState

namespace UnitAttribute {
constexpr bool IsElement(Unit::Attribute attribute) {
  // Relies on the six elements being numbered without a gap; None (0) and Unattributed (7) fail.
  return int(attribute) >= Unit::AttributeRange::ElementMin && int(attribute) <= Unit::AttributeRange::ElementMax;
}
}  // namespace UnitAttribute

}  // namespace Tessmoor::Rix::RixDef
