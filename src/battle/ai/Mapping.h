#pragma once
#include "battle/model/BattleTypes.h"
#include "core/definitions/RixDefSkill.h"

namespace Tessmoor::Rix::Battle {

/// A score for each cell of the field.
struct MappingArray {
  int32_t width = 0, height = 0;
  std::vector<float> values;  // column by column

  float& operator[](Vec2 pos) { return values[size_t(pos.x) * height + size_t(pos.y)]; }
  float operator[](Vec2 pos) const { return const_cast<MappingArray&>(*this)[pos]; }
  bool operator==(const MappingArray&) const = default;
};

namespace MappingFunc {
/// All 0.
MappingArray CreateMappingArray();
/// `source` as it is when the sizes differ.
MappingArray AddMappingArray(MappingArray source, const MappingArray& add);
/// The first of the best: the smallest column, then the smallest row.
Vec2 GetMaxPos(const MappingArray& array);
}  // namespace MappingFunc

/// A criterion for the cell from which a unit acts.
struct Mapping {
  std::string_view name;
  MappingArray (*Calc)(BattleUnit& npcUnit, const BattleUnit* selectedTarget, RixDef::Skill::Kind selectedCommand);
};

extern const Mapping MappingMovable;           // cells that the unit can reach
extern const Mapping MappingRivalDistanceFar;  // far away from its rivals
extern const Mapping MappingRivalDistanceNear;
extern const Mapping MappingSelectableTarget;  // from where the command reaches the target

/// Where the movement of the unit's present turn is measured from: for the acting unit the cell on which it began.
Vec2 GetMoveStartPos(const BattleUnit& unit);

}  // namespace Tessmoor::Rix::Battle
