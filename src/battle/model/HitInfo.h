#pragma once
// What the player sees of one result: numbers, icons, HP.
#include "battle/model/IconEffectKind.h"
#include "battle/skills/SkillParam.h"

namespace Tessmoor::Rix::Battle::Direction {

struct HpInfo {
  int32_t current = 0;
  int32_t max = 0;

  /// As it will be once all recorded damage and heals are applied.
  static HpInfo Create(const BattleUnit& unit);
  static std::vector<HpInfo> Create(const Units& units);
};

struct NumEffectInfo {
  RixDef::Battle::NumEffect effectKind = RixDef::Battle::NumEffect::None;
  int32_t value = 0;

  /// Takes the other one's kind.
  void Add(const NumEffectInfo& src);

  bool IsDamage() const { return effectKind == RixDef::Battle::NumEffect::Damage || IsCriticalDamage(); }
  bool IsHeal() const { return effectKind == RixDef::Battle::NumEffect::Heal || IsCriticalHeal(); }
  bool IsCritical() const { return IsCriticalDamage() || IsCriticalHeal(); }
  bool IsCriticalDamage() const { return effectKind == RixDef::Battle::NumEffect::DamageCritical; }
  bool IsCriticalHeal() const { return effectKind == RixDef::Battle::NumEffect::HealCritical; }
};

struct IconEffectInfo {
  static constexpr int32_t kTurnNumNoDisp = -1;

  IconEffectKind::MoveKind moveKind = IconEffectKind::MoveKind::None;
  EventId id = EventId::None;  // None: only texts
  int32_t turnNum = 0;
  std::vector<IconEffectKind::TextKind> textKindList;
};

struct MapEffectInfo {
  RixDef::Battle::MapEffectId effectId = RixDef::Battle::MapEffectId::None;
  Vec2 pos{std::numeric_limits<float>::lowest(), std::numeric_limits<float>::lowest()};  // `kFiledOutPos`: no cell
};

/// A passive skill that has fired.
struct PassiveSkillActiveInfo {
  int64_t skillId = 0;
  std::string skillName;
  UnitType unitType = UnitType::None;
  SkillParam::Owner owner = SkillParam::Owner::None;
  std::string mainUnitTag;
};

/// What a pair of units announces of its passive skills that have fired: the main unit's, then the buddy's.
struct PassiveSkillActive {
  struct Disp {
    std::string skillName;
    SkillParam::Owner owner = SkillParam::Owner::None;
    std::string mainUnitTag;  // also for the buddy's skill
  };
  UnitType unitType = UnitType::None;
  std::vector<Disp> dispList;
};

/// What one unit shows. The presentation reads the very entries of the action record.
struct UnitData {
  static constexpr std::string_view kEmptyTag = "EmptyTag";

  std::string uniqueTag{kEmptyTag};
  RixDef::Battle::EffectKind effectKind = RixDef::Battle::EffectKind::None;
  NumEffectInfo numEffect;
  std::vector<IconEffectInfo> iconEffectList;
  HpInfo beforeHp;
  HpInfo afterHp;
};
using UnitDataPtr = std::shared_ptr<UnitData>;

}  // namespace Tessmoor::Rix::Battle::Direction
