#pragma once
#include "war/WarScreens.h"

namespace Tessmoor::Rix::War {

class BattleInfoModal;
class EnemyListObject;
class WarTalkChara;

/// The choice of an opponent. It lies on the top screen, whose data tell it the region.
class WarEnemyListManager : public WarScreen<WarEnemyListManager> {
 public:
  WarEnemyListManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;

 private:
  Child<WarTalkChara> m_WarTalkChara{this, "MainCamera/MainCanvas/MainRoot/TalkChara"};
  Child<EnemyListObject> m_EnemyListObject{this, "MainCamera/MainCanvas/MainRoot/EnemyListObject"};
  Child<BattleInfoModal> m_BattleInfoModal{this, "BattleInfoModal"};
};

using WarEnemyListController = WarController<WarEnemyListManager>;

}  // namespace Tessmoor::Rix::War
