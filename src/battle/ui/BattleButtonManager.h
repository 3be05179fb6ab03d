#pragma once
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix::Battle {

/// Switches the battle's buttons. There are none yet.
class BattleButtonManager : public SingletonComponent<BattleButtonManager> {
 public:
  void Init() {}
  void EnableBtnAll() {}
  /// While the computer plays: only the menu, auto, speed and skip buttons.
  void AutoPlayOnEnable() {}
  /// Just before it does: only the auto button.
  void AutoPlayOnMarginEnable() {}
};

}  // namespace Tessmoor::Rix::Battle
