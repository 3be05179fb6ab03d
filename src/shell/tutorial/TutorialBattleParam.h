#pragma once
#include "core/definitions/RixDefSkill.h"

namespace Tessmoor::Rix::Tutorial {

/// Who acts in a turn, and with what.
struct OrderData {
  std::string tUnitId;
  RixDef::Skill::Kind useSkill = RixDef::Skill::Kind::None;
};

/// What the lesson takes for granted of the battle that the server sends.
struct TutorialBattleParam {
  using Kind = RixDef::Skill::Kind;

  /// By the number of the turn. The third is the enemy's.
  static inline const std::map<int32_t, OrderData> kUnitOrder = {{1, {"119999993", Kind::None}},
                                                                 {2, {"119999991", Kind::ActiveSpecial2}},
                                                                 {3, {"800000003", Kind::ActiveNormal}},
                                                                 {4, {"119999992", Kind::ActiveSecret}}};
  // Where the first three go.
  static constexpr Vec2 kTryMovePos = {5, 0}, kTryCommandSkillMovePos = {5, 6}, kEnemyTurnPos = {5, 3};
  static constexpr char kEnemyTurnTargetUnitId[] = "119999992";
  /// The icon of the order that the player taps and holds.
  static constexpr int kActOrderIdx = 4;
  static constexpr char kUIRootPath[] = "BattlePrefab/UI/UICamera/Canvas/UIRoot/";
};

}  // namespace Tessmoor::Rix::Tutorial
