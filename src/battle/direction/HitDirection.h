#pragma once
// The results of an action on their way to the screen.
#include "base/OrderedMap.h"
#include "battle/model/HitInfo.h"

namespace Tessmoor::Rix::Battle::Direction {

/// One action record, ready to be shown. Its units are the record's own entries.
struct HitDirection {
  RixDef::Battle::EffectKind effectKind = RixDef::Battle::EffectKind::None;
  std::vector<UnitDataPtr> m_DirectionUnitList = {};
  std::vector<PassiveSkillActiveInfo> passiveSkillActive = {};
  std::vector<MapEffectInfo> m_MapEffectList = {};
};

/// All results of one kind, which are shown together.
struct PlayHitDirection {
  struct Unit {
    RixDef::Battle::EffectKind effectKind = RixDef::Battle::EffectKind::None;
    NumEffectInfo numEffect;
    std::vector<IconEffectInfo> iconEffectList;
  };
  using Groups = OrderedMap<RixDef::Battle::EffectKind, PlayHitDirection>;

  /// The kinds that are played, in the order in which they first come. The records stay as they are.
  static Groups Group(const std::vector<HitDirection>& records);

  OrderedMap<std::string, Unit> unitDic;
  std::vector<PassiveSkillActive> passiveSkillActiveList;  // one for each pair
  std::vector<MapEffectInfo> mapEffectList;                // one for each cell
};

}  // namespace Tessmoor::Rix::Battle::Direction
