#pragma once
// What happened in a battle, kept for its result.
#include <variant>

#include "battle/events/UnitEventParam.h"
#include "battle/skills/SkillParam.h"
#include "core/records/UnitRecords.h"

namespace Tessmoor::Rix::Battle {

/// A turn has started.
struct SystemLog {
  struct Data {
    int32_t turnNum = 0;
    std::string uniqueTag;  // whose turn
  } data;
};

/// Written for every action, also when the unit stayed.
struct MoveLog {
  std::string unitTag;
  Vec2 beforePos;
  Vec2 afterPos;
};

/// A skill of any kind has fired.
struct SkillActiveLog {
  std::string activeUnitTag;
  int64_t skillId = 0;
  SkillParam::UniqueKind uniqueKind = SkillParam::UniqueKind::None;
};

/// A unit has caught a buff, a debuff or a map effect.
struct EventRegisterLog {
  EventId eventId = EventId::None;
  std::string unitTag;
};

/// One damage record has been applied.
struct DamageLog {
  struct Data {
    RixDef::Battle::DamageKind kind = RixDef::Battle::DamageKind::None;  // what was asked to be applied: mostly All
    Rix::Data::DamageAttribute::E damageAttribute = Rix::Data::DamageAttribute::E::None;
    int64_t id = 0;
    std::string attackUnitTag;
    std::vector<std::string> targetUnitTag;
    std::vector<int32_t> damage;  // for each target
  } data;

  int32_t GetAttackAppliedDamage() const;
  int32_t GetTargetReceiveDamage(std::string_view uniqueTag) const;
};

/// Follows every damage log, also when nobody died.
struct DeadLog {
  std::string attackUnitTag;
  std::vector<std::string> targetUnitTag;

  int32_t GetKillNum() const { return int32_t(targetUnitTag.size()); }
};

/// One heal record has been applied.
struct HealLog {
  struct Data {
    RixDef::Battle::HealKind kind = RixDef::Battle::HealKind::None;
    int64_t id = 0;
    std::string attackUnitTag;
    std::vector<std::string> targetUnitTag;
    std::vector<int32_t> heal;  // for each target
  } data;

  int32_t GetAttackGiveHeal() const;
  int32_t GetTargetReceiveHeal(std::string_view uniqueTag) const;
};

struct ReviveLog {
  std::string activeUnitTag;
  std::vector<std::string> targetUnitTag;

  int32_t GetReviveNum() const { return int32_t(targetUnitTag.size()); }
};

/// An entry of the battle's log.
struct EventLogBase {
  int32_t no = 0;  // from 1; not saved
  std::variant<SystemLog, DamageLog, DeadLog, EventRegisterLog, HealLog, MoveLog, ReviveLog, SkillActiveLog> log;

  /// Null when it tells of something else.
  template <class Log>
  const Log* As() const {
    return std::get_if<Log>(&log);
  }
};

}  // namespace Tessmoor::Rix::Battle
