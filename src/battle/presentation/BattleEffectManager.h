#pragma once
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix::Battle {

/// The stage's title and a progress bar, while the battle is loaded.
class BattleTitleEffect {
 public:
  void Show() {}
  void Play(const std::string& episodeTitle) {}
  void Hide() {}
  void SetMaxLoadingProgress(int32_t max) {}
  void SetNowLoadingProgress(int32_t now, float time) {}
};

/// The banner that opens a battle.
class BattleStartEffect {
 public:
  void SetVisible(bool visible) {}
  void Play() {}
  bool IsFinish() const { return true; }
};

/// The battle's banners. They show nothing yet.
class BattleEffectManager : public SingletonComponent<BattleEffectManager> {
 public:
  void Init() {}
  BattleTitleEffect& battleTitleEffect() { return m_BattleTitleEffect; }
  BattleStartEffect& battleStartEffect() { return m_BattleStartEffect; }

 private:
  BattleTitleEffect m_BattleTitleEffect;
  BattleStartEffect m_BattleStartEffect;
};

}  // namespace Tessmoor::Rix::Battle
