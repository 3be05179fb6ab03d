#pragma once
// The kinds of skills, what computer-controlled units know of them, and what can be asked of a kind.
#include <array>

#include "base/NamedEnum.h"
#include "core/definitions/TargetKind.h"

namespace Tessmoor::Rix::RixDef {

namespace Skill {
NAMED_ENUM(Kind, None, Passive, ActiveNormal = 10, ActiveSpecial1, ActiveSpecial2, ActiveSecret, Coop = 20)
struct KindRange {
  static constexpr int ActivePrev = 9, ActiveMin = 10, ActiveMax = 13, ActiveNext = 14, ActiveNr = 4;
};

inline constexpr int kLevelMax = 3;
inline constexpr int kActiveSkillNum = KindRange::ActiveNr;
/// What a player can choose as a command.
inline constexpr std::array kSelectableSkillTable = {Kind::ActiveNormal, Kind::ActiveSpecial1, Kind::ActiveSpecial2,
                                                     Kind::ActiveSecret, Kind::Coop};
inline constexpr int kSelectableSkillNum = int(kSelectableSkillTable.size());
inline constexpr std::array kRecastSkillTable = {Kind::ActiveSpecial1, Kind::ActiveSpecial2};

namespace Category {
NAMED_ENUM(Kind, None, Attack, Heal, Support)
}

/// An id is a decimal number of four fields.
namespace AiCategory {
inline constexpr int kSkillKeta = 1000000;
inline constexpr int kKindKeta = 10000;
inline constexpr int kTargetKeta = 100;
inline constexpr int kOptionKeta = 1;

enum class Skill : int32_t { None, Command, Secret, Coop };
enum class Kind : int32_t {
  None,
  Attack,
  Heal,
  Buff,
  Debuff,
  DebuffRelease,
  Condition,
  Necromancy,
  DeathBlow,
  SelfSacrifice,
  Scapegoat,
  SetMapEffect,
  HealSmall,
  Revive,
  PowerUp,
  BuffRelease,
  PowerDown,
  StatusUp,
  StatusDown
};
enum class Target : int32_t { None, Self, Single, Range, All };
enum class Option : int32_t {
  None,
  Bomb,
  BuffNum,
  DebuffNum,
  Explode,
  Move,
  Inferno,
  Escape,
  Surehit,
  MapEffect,
  Recast,
  Absorb
};

NAMED_ENUM(Id, None = 0, AttackSingle = 1010200, DebuffSingle = 1040200, BuffSelf = 1030100,
           DebuffReleaseSelf = 1050100, AttackSingleBomb = 1010201, ConditionBuffNum = 1060002,
           ConditionDebuffNum = 1060003, DebuffRange = 1040300, AttackRange = 1010300, Necromancy = 1070000,
           HealSingleSmall = 1120200, AttackAll = 1010400, SecretConditionExplode = 2060004, AbsorbHp = 1020111,
           HealSelf = 1020100, AttackSingleMove = 1010205, DebuffAll = 1040400, BuffAll = 1030400, DeathBlow = 1080000,
           SecretConditionInferno = 2060006, BuffSingle = 1030200, SelfSacrifice = 1090000, ScapegoatSingle = 1100200,
           BuffRange = 1030300, All = 1000400, HealRange = 1020300, HealSingle = 1020200, SetMapEffect = 1110000,
           HealAll = 1020400, Revive = 1130000, BuffSingleAvoid = 1030207, BuffSingleSurehit = 1030208,
           DebuffReleaseSingle = 1050200, DebuffReleaseRange = 1050300, BuffMapEffect = 1030009,
           BuffSingleRecast = 1030210, BuffAllSurehit = 1030408, BuffRangeSurehit = 1030308, DebuffReleaseAll = 1050400,
           PowerUpAll = 1140400, PowerUpRange = 1140300, DebuffSingleRecast = 1040210, BuffReleaseAll = 1150400,
           PowerDownAll = 1160400, SecretStatusUp = 2170000, SecretStatusDown = 2180000, SecretHealSingle = 2020200,
           SecretHealAll = 2020400, CoopAttackSingle = 3010200, CoopAttackAll = 3010400, CoopStausUp = 3170000,
           CoopStausDown = 3180000, CoopHealSingle = 3020200, CoopHealAll = 3020400)
}  // namespace AiCategory
}  // namespace Skill

namespace ActiveSkillFunc {
bool IsEnableKind(Skill::Kind kind);
bool IsCoopSkill(Skill::Kind kind);
/// Whether the kind uses the secret gauge.
bool IsSecretGaugeSkill(Skill::Kind kind);
/// The kind's slot: 0 to 3, 10 for Coop, -1 for none.
int TranslateKindIdx(Skill::Kind kind);
Skill::Kind TranslateKind(int idx);
}  // namespace ActiveSkillFunc

namespace SkillFunc {
using TargetKind = Rix::Battle::TargetKind;

/// Throws outside 0 to 12. Only 0 to 3 and 10 give a real kind.
Skill::Kind TranslateSkillKind(int idx);
bool IsAttackSkill(Skill::Category::Kind category);
bool IsPassiveSkill(Skill::Kind kind);
bool IsActvieSkill(Skill::Kind kind);  // sic
bool IsSelectableSkill(Skill::Kind kind);
bool IsRecastSkill(Skill::Kind kind);

bool IsTargetKindSingle(TargetKind targetKind);
bool IsTargetKindArea(TargetKind targetKind);
bool IsTargetKindAll(TargetKind targetKind);
/// Whether the user can be among the targets.
bool IsTargetKindSelf(TargetKind targetKind);
bool IsTargetKindHorizon(TargetKind targetKind);
bool IsTargetKindEnemy(TargetKind targetKind);
/// All that is neither the map nor an enemy kind, None too.
bool IsTargetKindAlly(TargetKind targetKind);
/// Whether choosing a target shows the whole field.
bool IsAllViewInTargetSelect(TargetKind targetKind);
bool IsTargetKindFree(TargetKind targetKind);
bool IsTargetForUnit(TargetKind targetKind);
}  // namespace SkillFunc

}  // namespace Tessmoor::Rix::RixDef
