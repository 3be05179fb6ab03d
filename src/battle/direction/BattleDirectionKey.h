#pragma once
// The keys of a direction file above the actions. An action's name and keys are those of its record in
// DirectionParameters.h.

namespace Tessmoor::Rix::Battle::Direction::BattleDirectionKey {

struct General {
  static constexpr char DirectVesion[] = "DirectVesion";  // sic
  static constexpr char BattleTarget[] = "BattleTarget", DirectionData[] = "DirectionData";
};
struct DirectionData {
  static constexpr char TotalTime[] = "TotalTime", DirectionSpeed[] = "DirectionSpeed", Elements[] = "Elements";
};
struct DirectionElementData {
  static constexpr char StartTime[] = "StartTime", ActionName[] = "ActionName", Parameter[] = "Parameter";
};
struct None {
  static constexpr char ActionName[] = "None";
};

}  // namespace Tessmoor::Rix::Battle::Direction::BattleDirectionKey
