/*
 * Registers the smaller battle displays, such as bars, icons and effects, under their text names.
 * RegisterBattleTypes calls this function at its end, so start-up code that calls that one needs
 * no second call.
 */
#include "battle/Types.h"
#include "battle/direction/DisplayDamage.h"
#include "battle/presentation/BattleStartEffect.h"
#include "battle/presentation/BattleTitleEffect.h"
#include "battle/presentation/DropTreasureEffect.h"
#include "battle/presentation/IconEffect.h"
#include "battle/presentation/ResultEffect.h"
#include "battle/ui/HpBarDisp.h"
#include "battle/ui/OrderIconUI.h"
#include "battle/ui/PassiveSkillActiveDisp.h"
#include "battle/ui/TotalWaitGaugeUI.h"
#include "battle/ui/UnitLaneUI.h"
#include "battle/ui/UnitStatusIcon.h"
#include "battle/ui/UnitStatusIconBalloon.h"
#include "battle/ui/UnitStatusIconList.h"

namespace Tessmoor::Rix {

// Each name is "Battle." and the class as written here, with a dot for the colons. Renaming a
// class in C++ leaves its literal as it was, so the registered name changes only when the text is
// edited.
void RegisterBattleWidgetTypes() {
  using namespace Battle;
  Types::Add<BattleStartEffect>("Battle.BattleStartEffect");
  Types::Add<BattleTitleEffect>("Battle.BattleTitleEffect");
  Types::Add<Direction::DisplayDamage>("Battle.Direction.DisplayDamage");
  Types::Add<DropTreasureEffect>("Battle.DropTreasureEffect");
  Types::Add<OrderIconUI>("Battle.OrderIconUI");
  Types::Add<UnitLaneUI>("Battle.UnitLaneUI");
  Types::Add<HpBarDisp>("Battle.HpBarDisp");
  Types::Add<IconEffect>("Battle.IconEffect");
  Types::Add<PassiveSkillActiveDisp>("Battle.PassiveSkillActiveDisp");
  // This class has no header of its own name among the includes; it comes in through one of the
  // others.
  Types::Add<PassiveSkillActiveNode>("Battle.PassiveSkillActiveNode");
  Types::Add<ResultEffect>("Battle.ResultEffect");
  Types::Add<TotalWaitGaugeUI>("Battle.TotalWaitGaugeUI");
  Types::Add<UnitStatusIcon>("Battle.UnitStatusIcon");
  Types::Add<UnitStatusIconBalloon>("Battle.UnitStatusIconBalloon");
  Types::Add<UnitStatusIconList>("Battle.UnitStatusIconList");
}

}  // namespace Tessmoor::Rix
