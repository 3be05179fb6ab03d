/*
 * Binds battle classes to the text names under which they are registered, from managers and views
 * to the direction classes. One call to RegisterBattleTypes covers the whole set, because it ends
 * by calling the functions that register controls and widgets. The names are plain literals, so
 * the compiler does not notice when one stops matching its class.
 */
#include "battle/Types.h"

#include "battle/ai/BattleNpcManager.h"
#include "battle/direction/BattleDirectDataManager.h"
#include "battle/direction/BattleDirectManager.h"
#include "battle/direction/DirectionPreview.h"
#include "battle/flow/BattleAutoManager.h"
#include "battle/flow/BattleController.h"
#include "battle/flow/BattleNetworkManager.h"
#include "battle/flow/BattleStateManager.h"
#include "battle/flow/BattleStoryManager.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleEffectManager.h"
#include "battle/presentation/BattleImageManager.h"
#include "battle/presentation/BattleResourceManager.h"
#include "battle/presentation/BattleView.h"
#include "battle/presentation/MapEffect.h"
#include "battle/presentation/MapchipDisp.h"
#include "battle/presentation/UnitEffect.h"
#include "battle/ui/BattleButtonManager.h"
#include "battle/ui/BattleUIManager.h"
#include "battle/ui/BattleUIStateManager.h"
#include "battle/ui/Types.h"

namespace Tessmoor::Rix {

// A new class needs its header above and a line here, or in one of the two functions called at the
// end.
void RegisterBattleTypes() {
  using namespace Battle;
  Types::Add<BattleController>("Battle.BattleController");
  // No header above bears this class's name; its declaration arrives through another include, so
  // take care when removing one that looks unneeded.
  Types::Add<BattleSceneManager>("Battle.BattleSceneManager");
  Types::Add<BattleEntityManager>("Battle.BattleEntityManager");
  Types::Add<BattleManager>("Battle.BattleManager");
  Types::Add<BattleFieldManager>("Battle.BattleFieldManager");
  Types::Add<BattleUnitManager>("Battle.BattleUnitManager");
  Types::Add<BattleAnimationManager>("Battle.BattleAnimationManager");
  Types::Add<BattleNpcManager>("Battle.BattleNpcManager");
  Types::Add<BattleNetworkManager>("Battle.BattleNetworkManager");
  Types::Add<BattleStoryManager>("Battle.BattleStoryManager");
  Types::Add<BattleAutoManager>("Battle.BattleAutoManager");
  Types::Add<BattleStateManager>("Battle.BattleStateManager");
  Types::Add<BattleCameraManager>("Battle.BattleCameraManager");
  Types::Add<BattleImageManager>("Battle.BattleImageManager");
  Types::Add<BattleView>("Battle.BattleView");
  Types::Add<MapchipDisp>("Battle.MapchipDisp");
  Types::Add<BattleEffectManager>("Battle.BattleEffectManager");
  Types::Add<BattleResourceManager>("Battle.BattleResourceManager");
  Types::Add<MapEffect>("Battle.MapEffect");
  Types::Add<UnitEffect>("Battle.UnitEffect");
  // The using directive opens only Battle, so the nested namespace is spelled out. It is part of
  // the registered name as well, with dots in place of the colons.
  Types::Add<Direction::DirectionPreview>("Battle.Direction.DirectionPreview");
  Types::Add<Direction::BattleDirectManager>("Battle.Direction.BattleDirectManager");
  Types::Add<Direction::BattleDirectDataManager>("Battle.Direction.BattleDirectDataManager");
  // These two calls are what brings in the remaining types; without them, a caller of this
  // function alone would miss the controls and widgets.
  RegisterControlTypes();
  RegisterBattleWidgetTypes();
}

}  // namespace Tessmoor::Rix
