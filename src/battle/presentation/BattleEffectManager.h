#pragma once
#include "base/SingletonComponent.h"
#include "battle/presentation/BattleTitleEffect.h"

namespace Tessmoor::Rix::Battle {

/// The way to the title banner. The template "Prefabs/Battle/BattleEffectManager" has both, and a camera of their own.
class BattleEffectManager : public SingletonComponent<BattleEffectManager> {
 public:
  void Init() { m_BattleTitleEffect = GetNode().GetBelow<BattleTitleEffect>(true); }
  BattleTitleEffect& battleTitleEffect() const { return *m_BattleTitleEffect; }

 private:
  Ref<BattleTitleEffect> m_BattleTitleEffect;
};

}  // namespace Tessmoor::Rix::Battle
