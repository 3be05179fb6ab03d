#pragma once
#include <cstdint>

namespace Tessmoor::Rix::Battle {

/// Whom or what a skill can be aimed at.
enum class TargetKind : int32_t {
  None,
  Self,
  EnemySingle,
  EnemyArea,
  EnemyAll,
  AllyMemberSingle,
  AllyArea,
  AllyAll,
  EnemyHorizon,
  EnemyHorizonOdd,
  EnemyHorizonEven,
  Map,
  AllyMemberArea,
  AllyMemberAll,
  EnemyAreaFree,
  AllyAreaFree,
  AllyMemberAreaFree,
  AllySingle
};

}  // namespace Tessmoor::Rix::Battle
