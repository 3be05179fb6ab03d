#pragma once
// The ids of all status events and the small words of the event framework.
#include "battle/model/BattleTypes.h"

namespace Tessmoor::Rix::Battle::UnitEventParam {

#define NAMED_ID_ENUM(E, ...)                                     \
  enum class E : uint32_t { __VA_ARGS__ };                        \
  constexpr std::string_view EnumList(E) { return #__VA_ARGS__; } \
  inline std::string_view Name(E value) { return Rix::Detail::NameOf(value); }

/// Four bits of kind, then four groups of seven bits, of which one holds the event's number. Master rows and snapshots
/// keep these numbers. An event's class is named like its id; the members that end in Max are no events.
NAMED_ID_ENUM(Id, None = 0, BF_HpUp = 0x10000001, BF_PatkUp, BF_PdefUp, BF_MatkUp, BF_MdefUp, BF_AgiUp, BF_HealUp,
              BF_MoveUp, BF_Scapegoat, BF_Reflect, BF_Avoid, BF_Regene, BF_Maregene, BF_PatkBarrier, BF_MatkBarrier,
              BF_DebuffBarrier, BF_Surehit, BF_MapEffectUp, BF_ReceiveDamageDown, BF_Necromancy, BF_Hidden,
              BF_MountUpPatk, BF_MountUpMatk, BF_PhoenixMark, BF_Group0Max = 0x1000007F, DBF_HpDown = 0x20000001,
              DBF_PatkDown, DBF_MatkDown, DBF_PdefDown, DBF_MdefDown, DBF_AgiDown, DBF_HealDown, DBF_MoveDown,
              DBF_MapEffectDown, DBF_ReceiveDamageUp, DBF_DebuffRateUp, DBF_Group0Max = 0x2000007F,
              DBF_Poison = 0x20000080, DBF_Sleep = 0x20000100, DBF_Silent = 0x20000180, DBF_Stun = 0x20000200,
              DBF_Cursed = 0x20000280, DBF_Bleed = 0x20000300, DBF_Stone = 0x20000380, DBF_Numb = 0x20000400,
              DBF_DeadlyPoison = 0x20000480, DBF_DeadlyInjury = 0x20000500, DBF_CharmPdamage = 0x20000580,
              DBF_CharmMdamage = 0x20000600, DBF_Doom = 0x20000680, DBF_InfernoMark = 0x20000700,
              DBF_InvalidateAutoSkill = 0x20000780, DBF_Group1Max = 0x20003F80, DBF_Group2Max = 0x201FC000,
              DBF_Group3Max = 0x2FE00000, MAP_PatkUp = 0x30000001, MAP_PdefUp, MAP_MatkUp, MAP_MdefUp, MAP_Heal,
              MAP_PatkDown, MAP_PdefDown, MAP_MatkDown, MAP_MdefDown, MAP_Damage, MAP_AtkUp, MAP_DefUp,
              MAP_Group0Max = 0x3000007F, OTH_FinalDamageRateChange = 0x40000001, OTH_Reattack, OTH_AddMapEffect,
              OTH_GiveEventRateChange, OTH_TakeEventRateChange, OTH_ForceAttackBase, OTH_ReviveRateChange,
              OTH_DebuffTargetDamageUp, OTH_ReduceDamage, OTH_IgnoreReduceDamage, OTH_ReduceRecastUp,
              OTH_AttackRateChange, OTH_NextAttack, OTH_BomberPdamage, OTH_BomberMdamage, OTH_Drain,
              OTH_Group0Max = 0x4000007F)
#undef NAMED_ID_ENUM

NAMED_ENUM(Kind, None, Buff, Debuff, Map, Other)
struct KindRange {
  static constexpr int Nr = 5, Max = 15;
};
enum class Group : int32_t { Error = -2, None, No0, No1, No2, No3 };
struct GroupRange {
  static constexpr int Min = 0, Max = 3, Nr = 4;
};
enum class BitShift : int32_t { Group0 = 0, Group1 = 7, Group2 = 14, Group3 = 21, Kind = 28 };

/// Whose doings use up or cancel an event.
FLAG_ENUM(TriggerType, None = 0, AttachedUnit = 1, LinkedUnit = 2)
/// What can end an event before its time.
FLAG_ENUM(CancelTiming, None = 0, Attack = 1, Damaged = 2, Released = 4, Left = 8, Revive = 16, Stone = 32)
/// RegisterNextTurn: the turn of the registration uses no stack.
FLAG_ENUM(StackOption, None = 0, RegisterNextTurn = 1)
enum class Process : int32_t { None, Sleep, WakeUp };
/// Reserve waits for the unit's next attach point, AttachForce doesn't.
NAMED_ENUM(RegisterType, None, Reserve, AttachForce)

inline constexpr int32_t kStackNumInfinity = 2147483647;
inline constexpr int32_t kRndRate100 = 100;
inline constexpr int kIdBitTop = 31;
inline constexpr int kKindBit = 4;
inline constexpr int kKindNr = 4;
inline constexpr int kGroupBit = 7;
inline constexpr int EventNoMin = 1;
inline constexpr int EventNoMax = 127;
inline constexpr int kTriggerTypeNr = 2;
inline constexpr std::array<uint32_t, 4> kMaskIdBit = {127u, 127u << 7, 127u << 14, 127u << 21};

/// Who carries one of these can neither move nor choose a command.
inline constexpr std::array kNotDisableActDebuff = {Id::DBF_Stun, Id::DBF_Sleep, Id::DBF_Numb, Id::DBF_Stone};

using Ids = std::vector<Id>;

constexpr Kind MaskKind(Id id) { return Kind(uint32_t(id) >> 28); }
constexpr bool IsMatchKind(Id id, Kind kind) { return MaskKind(id) == kind; }
constexpr bool IsBuffId(Id id) { return IsMatchKind(id, Kind::Buff); }
constexpr bool IsDebuffId(Id id) { return IsMatchKind(id, Kind::Debuff); }
constexpr bool IsMapfId(Id id) { return IsMatchKind(id, Kind::Map); }  // sic
constexpr bool IsOtherId(Id id) { return IsMatchKind(id, Kind::Other); }
constexpr bool IsEnableKind(Kind kind) { return int(kind) >= 1 && int(kind) <= KindRange::Max; }
/// 0 for a group outside No0 to No3.
constexpr int MaskNo(Id id, Group group) {
  return group < Group::No0 || group > Group::No3
             ? 0
             : int((uint32_t(id) & kMaskIdBit[size_t(group)]) >> (kGroupBit * int(group)));
}
constexpr bool IsGroup(Id id, Group group) { return MaskNo(id, group) != 0; }

/// None when there is no such id.
Id CreateId(int eventNo, Kind kind, Group group);
/// In ascending order, those that end in Max included.
const Ids& GetIds(Kind kind);
inline const Ids& BuffIds() { return GetIds(Kind::Buff); }
inline const Ids& DebuffIds() { return GetIds(Kind::Debuff); }
inline const Ids& MapIds() { return GetIds(Kind::Map); }
inline const Ids& OtherIds() { return GetIds(Kind::Other); }
/// Which resistance of a unit counts against the event.
RixDef::Battle::DebuffStatusCategory GetDebuffCategory(Id id);
/// The buff against a debuff and the other way round; None for an id without one.
Id GetAntiId(Id id);

}  // namespace Tessmoor::Rix::Battle::UnitEventParam

namespace Tessmoor::Rix::Battle {
using EventId = UnitEventParam::Id;
using EventKind = UnitEventParam::Kind;
using UnitEventParam::CancelTiming;
using UnitEventParam::RegisterType;
using UnitEventParam::TriggerType;
}  // namespace Tessmoor::Rix::Battle
