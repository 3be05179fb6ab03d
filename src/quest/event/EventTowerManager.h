#pragma once
#include "app/SceneBaseManager.h"
#include "quest/event/TowerRecords.h"

namespace Tessmoor::Rix::Quest::Tower {

class EventTowerPage;
class EventTowerRewardPage;
class EventTowerTopPage;

/// An event's tower: its floors, today's challenges and their reset, its rewards and its overview.
class EventTowerManager : public SceneBaseManager<EventTowerManager> {
 public:
  /// Each tap counts in one of them only.
  enum class State {
    None,
    DownloadEventData,
    DownloadEventDataError,  // there is no page; only the way back is open
    BuildUpScene,
    DisplayOverview,
    DisplayTop,
    DisplayReward,
    ChangeDisplayAnimation,
    ShowRecoverChallengeCountModal,
    HideRecoverChallengeCountModal,
    RecoverChallengeCount,
    ShowRecoverChallengeCountResultModal,
    TransitionStageSelect,
  };

  EventTowerManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Show() override { SetShown(true); }
  void Hide() override { SetShown(false); }

 private:
  void SetShown(bool shown);
  /// Goes on only from this state.
  bool ChangeState(State from, State to);
  void ShowHeader();
  /// After a failure the page stays as it was.
  Task<> Reload();
  Task<> BuildUpScene();
  void ShowOverview(bool reportsRead);
  Task<> ChangeDisplay(State from, State to);
  void OnFloor(int32_t episodeId);
  void BackBtnEvent();

  void OnResetButton();
  Task<> CloseResetChallengeCountModal();
  Task<> RecoverChallengeCount();
  Task<> TellDayIsOver();

  Child<EventTowerTopPage> m_EventTowerTopPage{this, "MainCamera/MainCanvas/TopPage"};
  Child<EventTowerRewardPage> m_EventTowerRewardPage{this, "MainCamera/MainCanvas/RewardPage"};
  State m_State = State::None;
  int32_t m_MEventId = 0;
  std::optional<EventTowerData> m_EventTowerData;
};

class EventTowerController : public BaseController {
  void Prepare() override { EventTowerManager::Instance()->Init(); }
  Task<> Setup() override { return EventTowerManager::Instance()->Setup(); }
};

}  // namespace Tessmoor::Rix::Quest::Tower
