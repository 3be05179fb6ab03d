#pragma once
#include "battle/model/BattleTypes.h"
#include "core/records/UnitRecords.h"

namespace Tessmoor::Rix::Battle {

/// A skill's master record, which belongs to a unit, and whether it is one that is chosen as a command.
class SkillRecord {
 public:
  SkillRecord() = default;
  SkillRecord(const Data::PassiveSkill& skill) : m_Common(&skill) {}
  SkillRecord(const Data::ActiveSkill& skill) : m_Common(&skill), m_Active(&skill) {}
  SkillRecord(const Data::ActiveSkill* skill) : m_Common(skill), m_Active(skill) {}

  explicit operator bool() const { return m_Common; }
  const Data::SkillCommon* operator->() const { return m_Common; }
  const Data::SkillCommon& operator*() const { return *m_Common; }
  /// Null for a passive skill.
  const Data::ActiveSkill* Active() const { return m_Active; }

 private:
  const Data::SkillCommon* m_Common = nullptr;
  const Data::ActiveSkill* m_Active = nullptr;
};

}  // namespace Tessmoor::Rix::Battle
