#pragma once
#include "app/SceneBaseManager.h"
#include "battleresult/BattleResultMissionObject.h"
#include "battleresult/BattleResultObject.h"
#include "battleresult/BattleResultPlayerLevelUp.h"
#include "battleresult/BattleResultRewardObject.h"
#include "battleresult/BattleResultSupporterModal.h"
#include "battleresult/UnitLevelUpModalObject.h"

namespace Tessmoor::Rix::BattleResult {

/// The screen after a won battle. It owns the panels; `BattleResultStateManager` shows them in turn.
class BattleResultManager : public SceneBaseManager<BattleResultManager> {
 public:
  BattleResultManager();

  void Init() override;
  Task<> Setup();
  // Only the supporter's profile is ever opened above it, and the rewards are what is seen then.
  void Show() override { m_ResultRewardObject->Show(); }
  void Hide() override { m_ResultRewardObject->Hide(); }
  Task<> OnReturn() override;

  void SupporterShow() { supporterModal->StartFlow(); }
  /// Never when the dialogs have gone ahead of the screen, as on the way to the title.
  bool IsCloseSupporter() const { return supporterModal.Get() && supporterModal->isClose(); }

  BattleResultObject& resultObject() const { return *m_ResultObject; }
  BattleResultRewardObject& resultRewardObject() const { return *m_ResultRewardObject; }
  BattleResultMissionObject& missionObject() const { return *m_MissionObject; }
  BattleResultPlayerLevelUp& playerLevelUpModal() const { return *m_PlayerLevelUpModal; }
  UnitLevelUpModalObject& unitLevelUpModal() const { return *m_UnitLevelUpModal; }

 private:
  Task<> UpdateItem();

  Child<BattleResultObject> m_ResultObject{this, "MainCamera/MainCanvas/Result"};
  Child<BattleResultRewardObject> m_ResultRewardObject{this, "MainCamera/MainCanvas/Reward"};
  Child<BattleResultMissionObject> m_MissionObject{this, "MainCamera/MainCanvas/Mission"};
  Child<BattleResultPlayerLevelUp> m_PlayerLevelUpModal{this, "MainCamera/MainCanvas/PlayerOverlay/PlayerLevelUp"};
  Child<UnitLevelUpModalObject> m_UnitLevelUpModal{this, "MainCamera/MainCanvas/UnitOverlay/UnitLevelUp"};
  Child<BattleResultSupporterModal> supporterModal{this, "MainCamera/MainCanvas/SupporterModal"};
};

/// Loads what has to be there the moment it is shown.
class BattleResultResourceManager : public SingletonComponent<BattleResultResourceManager> {
 public:
  Task<> PreloadUnits();
  Task<> PreloadSe();
};

}  // namespace Tessmoor::Rix::BattleResult
