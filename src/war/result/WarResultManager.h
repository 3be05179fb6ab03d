#pragma once
#include "app/TouchScreen.h"
#include "ui/ButtonExtension.h"
#include "war/WarScreens.h"
#include "war/result/WarResultPanels.h"

namespace Tessmoor::Rix::War::Result {

/// The result that the battle, or the offer to resume it, has left in the cache.
class WarResultDataManager : public SingletonComponent<WarResultDataManager> {
 public:
  Task<> Setup();

  std::optional<WarResultData> m_ResultData;
};

/// The three panels, one after the other. Only then a tap leads on.
class WarResultObject : public Component {
 public:
  WarResultObject();
  void Init();
  Task<> Setup(WarResultData data);
  Task<> PlayResult();

 private:
  Child<Animator> m_ScreenFireAnimator{this, "ScreenFire"};
  PlayedStates m_States{this, "ScreenFire", {"ScreenFire"}};
  Child<WarResultClanScore> m_WarResultClanScore{this, "ClanScore"};
  Child<WarResultRegionScore> m_WarResultRegionScore{this, "RegionScore"};
  Child<WarResultMemberScore> m_WarResultMemberScore{this, "MemberScore"};
  Child<ButtonExtension> m_WarTopButton{this, "WarTopButton"};
  Child<Common::TouchScreen> m_TouchScreen{this, "TouchScreen"};
};

/// What a battle of the war has brought.
class WarResultManager : public SceneBaseManager<WarResultManager> {
 public:
  WarResultManager();
  void Init() override;
  Task<> Setup();
  Task<> PlayResult() { return m_WarResultObject->PlayResult(); }

 private:
  Child<WarResultObject> m_WarResultObject{this, "MainCamera/MainCanvas/MainRoot"};
};

class WarResultController : public BaseController {
  void Prepare() override { WarResultManager::Instance()->Init(); }
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::War::Result
