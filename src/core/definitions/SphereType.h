#pragma once

namespace Tessmoor::Rix::Data {

/// What a cell of a sphere board raises: the values of its `addType`.
enum class SphereType : int32_t {
  Hp = 1,
  Patk,
  Pdef,
  Matk,
  Mdef,
  Agi,
  AutoSkill,
  CommandSkillSp1,
  CommandSkillSp2,
  CommandSkillSecret
};

}  // namespace Tessmoor::Rix::Data
