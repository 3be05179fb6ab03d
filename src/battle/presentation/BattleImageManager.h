#pragma once
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix::Battle {

/// The field and what lies behind it. There is nothing yet.
class BattleImageManager : public SingletonComponent<BattleImageManager> {
 public:
  void Init() {}
  void SetBackgroundImage(int32_t backgroundId) {}
  void MoveBackgroundByBattleCamera() {}

  Vec2 m_BgTopDefaultPos;
};

}  // namespace Tessmoor::Rix::Battle
