#pragma once
#include "battle/ai/JudgeBase.h"

namespace Tessmoor::Rix::Battle {

/// A normal attack that defeats somebody, the healthiest that it can.
class ActiveNormalKill : public JudgeBase {
 public:
  ActiveNormalKill(BattleUnit& npcUnit, Personality personality)
      : JudgeBase(npcUnit, personality, Kind::ActiveNormal, MappingRivalDistanceFar) {}

 protected:
  Choice SelectTarget() override;
};

/// A normal attack on the weakest.
class ActiveNormalUse : public JudgeBase {
 public:
  ActiveNormalUse(BattleUnit& npcUnit, Personality personality)
      : JudgeBase(npcUnit, personality, Kind::ActiveNormal, MappingRivalDistanceFar) {}

 protected:
  Choice SelectTarget() override;
};

/// Walks towards the nearest rival.
class Wait : public JudgeBase {
 public:
  Wait(BattleUnit& npcUnit, Personality personality)
      : JudgeBase(npcUnit, personality, Kind::None, MappingRivalDistanceNear) {}

 protected:
  Choice SelectTarget() override;

 private:
  Vec2 GetNearestRivalPos() const;
  /// As far as it gets on the way to the goal. None when there is no way.
  std::optional<Vec2> GetPosOnPath(bool isAllyNoEntry, Vec2 goal) const;
};

}  // namespace Tessmoor::Rix::Battle
