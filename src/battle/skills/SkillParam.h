/*
 * Defines the vocabulary that skills share: the slots a unit can fill, the groups of skill ids,
 * the parameters a skill affects and the numbered skill classes. A slot packs owner and kind into
 * one number, and the mask functions take it apart again for the tests on kinds. Direct effects
 * are described as pointers to member functions of the unit manager, so they can be listed and
 * compared as data. Two small tables hold rates, one by parameter and one by skill class, and they
 * differ in what they give for a missing entry.
 */
#pragma once
// Which skills a unit can have, which classes of skills there are, and the words of the skill framework.
#include "battle/events/UnitEventParam.h"
#include "core/definitions/RixDefSkill.h"

namespace Tessmoor::Rix::Battle {

// Declarations are enough here, since these types appear in a vector alias and in the signature of
// a member pointer. Code that creates or reads an AffectedTargets needs the full definition of its
// element.
struct AffectedTargetBase;
class ActionRoot;
class BattleUnitManager;
// Can be declared ahead because its underlying type is fixed; the type given here has to match the
// one in the definition.
enum class ScenarioTiming : int32_t;

namespace SkillParam {

/// Main: the unit's own. Sub: lent by its buddy.
NAMED_ENUM(Owner, None, Main, Sub, Out = 16)

/// A slot for a skill of a unit: the skill's kind, and its owner from bit 8 on.
NAMED_ENUM(UniqueKind, None, MainAuto = 257, MainCommandNormal = 266, MainCommandSpecial1, MainCommandSpecial2,
           MainCommandSecret, MainCoop = 276, SubAuto = 513)
inline constexpr std::array kUniqueKindTable = {UniqueKind::MainAuto,
                                                UniqueKind::MainCommandNormal,
                                                UniqueKind::MainCommandSpecial1,
                                                UniqueKind::MainCommandSpecial2,
                                                UniqueKind::MainCommandSecret,
                                                UniqueKind::MainCoop,
                                                UniqueKind::SubAuto};
// Counts the real slots, seven without None. The slots' own numbers run up to 513, so an array of
// this size has to be indexed by a slot's position in the table, not by its value.
inline constexpr int UniqueKindNum = int(kUniqueKindTable.size());
// Both hold kind 1 and differ in the owner: 257 is 256 + 1 and 513 is 512 + 1.
inline constexpr std::array kUniqueKindAuto = {UniqueKind::MainAuto, UniqueKind::SubAuto};

// The low eight bits are the kind, so 266 gives 10, and both 257 and 513 give 1. A kind above 255
// would run into the owner's bits.
constexpr RixDef::Skill::Kind KindMask(UniqueKind uniqueKind) { return RixDef::Skill::Kind(int(uniqueKind) & 0xFF); }
// Reads four bits: 513 gives 2, which is Sub. Out is 16 and needs a fifth bit, so it can't be read
// back from a slot and would come out as None.
constexpr Owner OwnerMask(UniqueKind uniqueKind) { return Owner((int(uniqueKind) & 0xF00) >> 8); }
/// None when there is no such slot.
UniqueKind CreateUniqueKind(Owner owner, RixDef::Skill::Kind kind);
// Like the three tests below, this looks at the kind and drops the owner, so a lent skill is
// judged in the same way as the unit's own.
constexpr bool IsNormalSkill(UniqueKind uniqueKind) {
  return KindMask(uniqueKind) == RixDef::Skill::Kind::ActiveNormal;
}
// Which kinds count as active is decided by IsEnableKind, so the rule stays in one place with the
// definition of the kinds.
inline bool IsActiveSkill(UniqueKind uniqueKind) { return RixDef::ActiveSkillFunc::IsEnableKind(KindMask(uniqueKind)); }
constexpr bool IsPassiveSkill(UniqueKind uniqueKind) { return KindMask(uniqueKind) == RixDef::Skill::Kind::Passive; }
constexpr bool IsCoopSkill(UniqueKind uniqueKind) { return KindMask(uniqueKind) == RixDef::Skill::Kind::Coop; }

/// Whose doings can make a skill fire. BattleWhole: its timing alone decides.
NAMED_ENUM(ActiveTrigger, None, BattleWhole, Master, MasterMember, Rival)
/// Which units a skill may serve: on the field, with a debuff, dead.
FLAG_ENUM(ServantOption, None = 0, Field = 1, Debuff = 2, Dead = 4)
/// Whether a skill helps or harms its targets.
NAMED_ENUM(AffectedKind, None, Better, Worse)

NAMED_ENUM(ResetType, None, Master, MasterSide, Target)

/// Groups of skills by the thousands of a four-digit id.
namespace Group {
// The thousands 5 to 7 all belong to command skills, which is why the group has an upper end of
// its own. E_NR is the number of enumerators, not a bound for their values: CommandSkill is 5.
inline constexpr int32_t SKILL_ID_GROUP_MULTIPLE = 1000, CommandSkillMax = 7, E_NR = 4;
// The values are the thousands themselves, so CalcGroup can cast the quotient directly. 3 and 4
// have no group.
enum class E : int32_t { None, Normal, AutoSkill, CommandSkill = 5 };
// Each bit is 1 shifted by the group's number: 1 gives 2, 2 gives 4 and 5 gives 32. A new group
// needs both its number and the matching bit.
enum class Bit : uint32_t { None = 0, Normal = 2, AutoSkill = 4, CommandSkill = 32 };

// 1234 is Normal, 2000 is AutoSkill, and 5000 to 7999 are CommandSkill. Ids below 1000, from 3000
// to 4999 and from 8000 on give None, and so do negative ones.
constexpr E CalcGroup(int32_t id) {
  const int32_t group = id / SKILL_ID_GROUP_MULTIPLE;
  if (E(group) == E::Normal || E(group) == E::AutoSkill) return E(group);
  // Folds 5, 6 and 7 into the one value CommandSkill, so that 6500 gives 5 and not 6.
  return group >= int32_t(E::CommandSkill) && group <= CommandSkillMax ? E::CommandSkill : E::None;
}
// Expects the number of an E, not the raw thousands: 5 gives CommandSkill, but 6 would give 64,
// which has no name in Bit. Group 0 gives 1 rather than Bit::None. The mask keeps the shift below
// 32, as a larger one would be undefined.
constexpr Bit CalcGroupBit(int32_t group) { return Bit(1u << (group & 31)); }
}  // namespace Group

namespace SkillEffect {
/// What a skill changes.
enum class Bit : uint32_t {
  None = 0,
  // Current HP and maximum HP have separate bits, so a skill that changes both needs both of them.
  Hp = 1,
  HpMax = 2,
  Move = 4,
  Patk = 8,
  Matk = 16,
  Pdef = 32,
  Mdef = 64,
  Agi = 128,
  // The sum of the bits from HpMax to Agi, 2 + 4 + 8 + 16 + 32 + 64 + 128. Hp is left out. A new
  // status bit has to be added to this number by hand.
  AllStatus = 254,
  // Sets all 32 bits, including those without a name, so it also matches bits that are added
  // later.
  AllParam = 0xFFFFFFFF
};

/// A rate for each attack and defence. Other indices read 0 and aren't written.
class Rate {
 public:
  // Patk to Mdef are the indices of the array. Prev and Next lie just outside it, Min and Max are
  // its ends, and Nr is its size. Another rate means moving Max, Next and Nr along with it.
  enum class E : int32_t { Patk, Matk, Pdef, Mdef, Min = 0, Prev = -1, Next = 4, Max = 3, Nr = 4 };

  // Back to 0 for all four, the state of a new object.
  void Reset() { rate = {}; }
  // The cast turns a negative index into a huge one, so a single comparison covers both ends: Prev
  // (-1) and Next (4) both read 0.
  float GetRate(E index) const { return size_t(index) < rate.size() ? rate[size_t(index)] : 0; }
  void SetRate(E index, float value) {
    // An index out of range is dropped without any sign to the caller.
    if (size_t(index) < rate.size()) rate[size_t(index)] = value;
  }

 private:
  // Starts at 0 and takes its size from Nr, so the bounds checks above follow when Nr changes.
  std::array<float, size_t(E::Nr)> rate = {};
};
}  // namespace SkillEffect

/// A direct effect of skills: an operation of the unit manager such as `&BattleUnitManager::ReleaseDebuff`. It takes
/// the skill, the moment to show, the acting unit and an entry for each target, and tells for each whether it did
/// anything.
using AffectedTargets = std::vector<AffectedTargetBase>;
using AffectedUnitFunc = std::vector<bool> (BattleUnitManager::*)(ActionRoot& root, ScenarioTiming timing,
                                                                  BattleUnit& activeUnit,
                                                                  const AffectedTargets& targets);
/// The last one decides.
AffectedKind CheckAffectedUnitFunc(std::span<const AffectedUnitFunc> funcs);

/// A skill's class is named like its member here; the last two digits of the number are its target kind.
NAMED_ENUM(
    TypeId, None = 0, AS1000102_PatkNormalDamage = 1000102, AS1000202_MatkNormalDamage = 1000202,
    AS1000302_PatkNormalDamageBleed = 1000302, AS1000402_PatkDamage = 1000402, AS1000501_GatherPowerPatkUp = 1000501,
    AS1000602_PatkDamageStun = 1000602, AS1000701_ReleaseDebufSelf = 1000701, AS1000802_PatkAttackDouble = 1000802,
    AS1000902_PatkDamageCharm = 1000902, AS1001001_HpDownPatkUpSelf = 1001001, AS1001102_PatkUpByBuffNum = 1001102,
    AS1001202_PatkUpByDebuffNum = 1001202, AS1001303_PatkDamageBleedRange = 1001303,
    AS1001403_PatkDamageRange = 1001403, AS1001602_PatkAttackQuadruple = 1001602,
    AS1001702_PatkDamageThrustAway = 1001702, AS1001802_PatkDamagePdefMdefDown = 1001802,
    AS1001901_MoveUpNecromancy = 1001901, AS1002002_MatkNormalDamageBleed = 1002002,
    AS1002101_GatherPowerMatkUp = 1002101, AS1002202_MatkDamage = 1002202, AS1002302_MatkDamageStun = 1002302,
    AS1002405_HealMember = 1002405, AS1002502_MatkDamageCharm = 1002502, AS1002601_HpDownMatkUpSelf = 1002601,
    AS1002702_MatkUpByBuffNum = 1002702, AS1002802_MatkUpByDebuffNum = 1002802,
    AS1002903_MatkDamageBleedRange = 1002903, AS1003003_MatkDamageRange = 1003003,
    AS1003202_MatkAttackQuadruple = 1003202, AS1003302_MatkDamageThrustAway = 1003302,
    AS1003402_MatkDamagePdefMdefDown = 1003402, AS1003501_PatkUpSelf = 1003501, AS1003601_Avoid = 1003601,
    AS1003702_PatkAttackTriple = 1003702, AS1003804_PatkDamageAll = 1003804,
    AS1003903_PatkDamageNextTurnPatkDamageRange = 1003903, AS1004004_BlowUpBombAddPatkMatkDamage = 1004004,
    AS1004108_PatkDamageHorizon = 1004108, AS1004201_MatkUpSelf = 1004201, AS1004302_Drain = 1004302,
    AS1004404_MatkDamageAll = 1004404, AS1004503_MatkDamageRangeNextTurnMatkDamage = 1004503,
    AS1004608_MatkDamageHorizon = 1004608, AS1004701_AgiUpSelf = 1004701, AS1004902_Hidden = 1004902,
    AS1005002_PatkDamageByMovedBox = 1005002, AS1005102_PatkDamageDebuffTargetOnly = 1005102,
    AS1005307_AgiUpAll = 1005307, AS1005402_PatkPercentDamage = 1005402,
    AS1005502_PatkPercentDamageBonusReattack = 1005502, AS1005707_AvoidAll = 1005707, AS1005805_PatkUpMember = 1005805,
    AS1005905_AgiUpMember = 1005905, AS1006001_DamageDecreaseSelf = 1006001, AS1006105_HealMemberBySelfHp = 1006105,
    AS1006205_ScapegoatPercentDamage = 1006205, AS1006305_DamageDecreaseMember = 1006305,
    AS1006403_PatkDamageStunRange = 1006403, AS1006506_AgiUpRange = 1006506, AS1006606_DamageDecreaseRange = 1006606,
    AS1006702_PatkDamageByHp = 1006702, AS1006806_PatkUpRange = 1006806, AS1006907_PatkMatkUpSelfSide = 1006907,
    AS1007007_DamageDecreaseAllyAll = 1007007, AS1007104_PatkDamageStunAll = 1007104,
    AS1007203_PatkDamageThrustAwayRange = 1007203, AS1007204_PatkDamageThrustAwayAll = 1007204,
    AS1007307_DamageDecreaseHealUpAll = 1007307, AS1007403_PatkDamagePdefDownRange = 1007403,
    AS1007404_PatkDamagePdefDownAll = 1007404, AS1007501_HealSelf = 1007501, AS1007605_MatkUpMember = 1007605,
    AS1007706_MatkUpRange = 1007706, AS1007806_HealRange = 1007806, AS1007903_MatkDamageStunRange = 1007903,
    AS1008002_MatkDamageByHp = 1008002, AS1008104_MatkDamageStunAll = 1008104,
    AS1008203_MatkDamageThrustAwayRange = 1008203, AS1008204_MatkDamageThrustAwayAll = 1008204,
    AS1008303_MatkDamageMdefDownRange = 1008303, AS1008304_MatkDamageMdefDownAll = 1008304, AS1008405_Regene = 1008405,
    AS1008511_PlaceMapEffectHeal = 1008511, AS1008605_HealMember = 1008605, AS1008707_HealAllyAll = 1008707,
    AS1008807_HealUpAllyAll = 1008807, AS1008906_RegeneRange = 1008906, AS1009007_ReviveAll = 1009007,
    AS1009106_HpUpHealRange = 1009106, AS1009107_HpUpHealAll = 1009107, AS1009207_ReviveFullAll = 1009207,
    AS1009306_HealMiddleRegeneRange = 1009306, AS1009307_HealMiddleRegeneAll = 1009307,
    AS1009405_HpAtkDefAgiMoveUpHpMaxHeal = 1009405, AS1009505_AvoidRange = 1009505, AS1009605_SurehitSingle = 1009605,
    AS1009705_MoveUp = 1009705, AS1009805_DebuffBarrierSingle = 1009805, AS1009905_ReleaseDebuffSelf = 1009905,
    AS1010005_MapEffectChange = 1010005, AS1010105_DecreaseRecast = 1010105, AS1010206_ReleaseDebuffRange = 1010206,
    AS1010306_SurehitRange = 1010306, AS1010307_SurehitAll = 1010307, AS1010406_DebuffBarrierRange = 1010406,
    AS1010407_DebuffBarrierAll = 1010407, AS1010506_ReduceDebuffStackRange = 1010506,
    AS1010507_ReduceDebuffStackAll = 1010507, AS1010606_PatkMatkMoveUp = 1010606,
    AS1010706_ReleaseDebuffDebuffBarrierRange = 1010706, AS1010707_ReleaseDebuffDebuffBarrierAll = 1010707,
    AS1010806_DecreaseRecastMoveUpRange = 1010806, AS1010807_DecreaseRecastMoveUpAll = 1010807,
    AS1010906_AvoidAndReleaseAbnormalStatusRange = 1010906, AS1010907_AvoidAndReleaseAbnormalStatusAll = 1010907,
    AS1011004_DebuffRateUp = 1011004, AS1011102_PatkMatkDown = 1011102, AS1011202_PdefMdefDown = 1011202,
    AS1011302_AgiDown = 1011302, AS1011402_HealDown = 1011402, AS1011502_Silent = 1011502, AS1011602_Sleep = 1011602,
    AS1011702_Poison = 1011702, AS1011802_DeadlyPoison = 1011802, AS1011902_Cursed = 1011902, AS1012002_Stone = 1012002,
    AS1012102_Numb = 1012102, AS1012202_InvalidateAutoSkill = 1012202, AS1012302_Doom = 1012302,
    AS1012403_PatkMatkDownRange = 1012403, AS1012503_PdefMdefDownRange = 1012503, AS1012603_AgiDownRange = 1012603,
    AS1012702_IncreaseRecast = 1012702, AS1012804_ReleaseBuffAll = 1012804, AS1012903_SilentRange = 1012903,
    AS1013003_SleepRange = 1013003, AS1013103_PoisonRange = 1013103, AS1013203_DeadlyPoisonRange = 1013203,
    AS1013303_CursedRange = 1013303, AS1013403_StoneRange = 1013403, AS1013503_NumbRange = 1013503,
    AS1013604_IncreaseRecastAll = 1013604, AS1013704_SilentSleepPoisonCursedAll = 1013704,
    AS1013804_PatkMatkDownAll = 1013804, AS1013904_PdefMdefDownAll = 1013904, AS1016207_MatkBarrierAll = 1016207,
    PS2000101_HpMaxUp = 2000101, PS2000201_PatkUp = 2000201, PS2000301_PdefUp = 2000301, PS2000401_MatkUp = 2000401,
    PS2000501_MdefUp = 2000501, PS2000601_AgiUp = 2000601, PS2000701_AllStatusUp = 2000701,
    PS2000801_PatkPdefUp = 2000801, PS2000901_MatkMdefUp = 2000901, PS2001001_GiveDebuffRateUp = 2001001,
    PS2001101_HpMaxUpByMemberDead = 2001101, PS2001201_PatkUpByMemberDead = 2001201,
    PS2001301_PdefUpByMemberDead = 2001301, PS2001401_MatkUpByMemberDead = 2001401,
    PS2001501_MdefUpByMemberDead = 2001501, PS2001601_PatkUpByHpFull = 2001601, PS2001701_MatkUpByHpFull = 2001701,
    PS2001801_PatkUpByRivalDead = 2001801, PS2001901_MatkUpByRivalDead = 2001901,
    PS2002001_PatkDamageUpByRivalHp = 2002001, PS2002101_MatkDamageUpByRivalHp = 2002101,
    PS2002201_ReducePatkMatkRivalByNormalAtk = 2002201, PS2002301_ReducePdefMdefRivalByNormalAtk = 2002301,
    PS2002401_HealBySelfTurn = 2002401, PS2002501_HealByAttack = 2002501, PS2002601_ReduceWaitInBattleStart = 2002601,
    PS2002703_PatkDamageToPassActTurn = 2002703, PS2002803_MatkDamageToPassActTurn = 2002803,
    PS2002906_TurnEndMoveUpRateRange = 2002906, PS2003006_TurnEndPatkMatkUpRange = 2003006,
    PS2003106_TurnEndPdefMdefUpRange = 2003106, PS2003206_TurnEndPatkDamageBarrierRange = 2003206,
    PS2003306_TurnEndMatkDamageBarrierRange = 2003306, PS2003406_TurnEndResistAbnormalStatusRange = 2003406,
    PS2003503_TurnEndPatkMatkDownRange = 2003503, PS2003603_TurnEndPdefMdefDownRange = 2003603,
    PS2003701_ReduceDamage = 2003701, PS2003806_HealHpRateByDamageRange = 2003806, PS2003901_Revive = 2003901,
    PS2004006_PatkUpRangeBySelfDead = 2004006, PS2004106_PdefUpRangeBySelfDead = 2004106,
    PS2004206_MatkUpRangeBySelfDead = 2004206, PS2004306_MdefUpRangeBySelfDead = 2004306,
    PS2004406_DecreaseWaitRagngeBySelfDead = 2004406, PS2004507_DecreaseRecastBySelfDead = 2004507,
    CS3014002_PatkDamage = 3014002, CS3014104_PatkDamageAll = 3014104, CS3014202_PatkUpPatkDamage = 3014202,
    CS3014304_PatkUpPatkDamageAll = 3014304, CS3014402_PdefMdefDownPatkDamage = 3014402,
    CS3014504_PdefMdefDownPatkDamageAll = 3014504, CS3014602_MatkDamage = 3014602, CS3014704_MatkDamageAll = 3014704,
    CS3014802_MatkUpMatkDamage = 3014802, CS3014904_MatkUpMatkDamageAll = 3014904,
    CS3015002_PdefMdefDownMatkDamage = 3015002, CS3015104_PdefMdefDownMatkDamageAll = 3015104,
    CS3015205_StatusUp = 3015205, CS3015307_StatusUpAll = 3015307, CS3015402_StatusDown = 3015402,
    CS3015504_StatusDownAll = 3015504, CS3015605_HpUpMaxHeal = 3015605, CS3015707_HealMaxAll = 3015707,
    CS3015805_HealMaxAtkDefUpReleaseDebuff = 3015805, CS3015907_HealReleaseDebuffAll = 3015907,
    CS3016005_HealMaxAllNextAttack = 3016005, CS3016107_HealReduceWaitAll = 3016107)

/// Rates of damage by the class of a skill.
class DamageRate {
 public:
  /// 1 for a class without one.
  float GetRate(TypeId typeId) const;
  // Replaces an earlier rate of the class. A rate of 0 is stored like any other and is not the
  // same as having none, which counts as 1.
  void SetRate(TypeId typeId, float rate);
  // Afterwards GetRate gives 1 for each class again.
  void ClearRate();
  // Returns a copy of the stored rates without their classes; it is empty when none has been set,
  // although GetRate still gives 1 then.
  std::vector<float> GetRateValues() const;

 private:
  // Holds just the classes whose rate was set. Being sorted by class number, it gives
  // GetRateValues a fixed order that doesn't depend on the order of the calls to SetRate.
  std::map<TypeId, float> damageRateDic;
};

}  // namespace SkillParam
}  // namespace Tessmoor::Rix::Battle
