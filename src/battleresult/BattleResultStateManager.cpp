/*
 * Runs the result screen as a chain of states, from fetching the record to leaving for the next
 * scene. A state consists of routines: `StartDerived` acts once, `UpdateDerived` is a task that
 * waits for animations and taps, and `Next` names the following routine or state. The states keep
 * no data of their own; they share the record in `BattleResultDataManager` and the panels of
 * `BattleResultManager`. The order matters, since later states rely on the record, the loaded
 * resources and the filled panels.
 */
#include "battleresult/BattleResultStateManager.h"

#include "app/ItemModalObject.h"
#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "app/TouchManager.h"
#include "app/TransitionSceneManager.h"
#include "battleresult/BattleResultManager.h"
#include "battleresult/BattleResultUtility.h"
#include "media/SoundManager.h"
#include "shell/tracking/FoxManager.h"
#include "statemachine/StateBase.h"
#include "storage/SaveDataManager.h"
#include "story/StoryPrepareData.h"

namespace Tessmoor::Rix::BattleResult {

namespace {

BattleResultManager& Screen() { return *BattleResultManager::Instance(); }
BattleResultObject& MainPanel() { return Screen().resultObject(); }
// Valid only after `GetResult` has found a record and until `ResultEnd` deletes it.
const ResultData& Result() { return *BattleResultDataManager::Instance()->resultData(); }
bool IsClicked() { return TouchManager::Instance()->IsClicked(); }

/// Every state begins with its first routine.
template <class Routine>
class State : public StateMachine::StateBase<BattleResultStateManager, EState, Routine> {
 protected:
  void StartDerived(StateMachine::EmptyWork&) override { this->SetNextRoutine(Routine(0)); }
};

ROUTINE_ENUM(InitRoutine, ManagerInit, GetResult, LoadResource, SceneSetup);
ROUTINE_ENUM(MissionRoutine, Show, Idling);
ROUTINE_ENUM(ShowRoutine, Show);
ROUTINE_ENUM(EndRoutine, TransitionScene);

// The level is reported after any battle, risen or not. A story quest counts as a chapter clear
// only if the second part of the scene to go back to is "Chapter"; an infinite quest reports its
// stage number.
void ReportProgress(const ResultData& result) {
  Common::FoxManager& fox = *Common::FoxManager::Instance();
  fox.EventMeasureLevelUp(result.player.after_lv);
  if (result.stage_quest_kind == RixDef::Quest::kKindStory) {
    const auto parts = BattleResultUtility::Split(result.back_scene_name);
    if (parts.size() > 1 && parts[1] == "Chapter") fox.EventMeasureChapterClear(result.chapter_no);
  } else if (result.stage_quest_kind == RixDef::Quest::kKindInfinite) {
    fox.EventMeasureDungeonClear(result.stage_no);
  }
}

class ResultInit : public State<InitRoutine> {
 public:
  ResultInit() { SetRoutines<ManagerInit, GetResult, LoadResource, SceneSetup>(); }

 private:
  struct ManagerInit : RoutineBase {
    void StartDerived() override { Screen().Init(); }
    void Next() override { SetNextRoutine(ERoutine::GetResult); }
  };
  // Setup can fail, or succeed without a record; both ways lead out of the scene. `Next` then
  // finds no record and names no routine, so the ones that dereference it aren't entered.
  struct GetResult : RoutineBase {
    Task<> UpdateDerived() override {
      BattleResultDataManager& data = *BattleResultDataManager::Instance();
      if (!co_await data.Setup()) {
        BaseController::LeaveWithoutAnswer();
      } else if (!data.resultData()) {
        ReplaceScene("Logo");
      } else {
        ReportProgress(Result());
      }
    }
    void Next() override {
      if (BattleResultDataManager::Instance()->resultData()) SetNextRoutine(ERoutine::LoadResource);
    }
  };
  // Has to end before `SceneSetup`, which builds the nodes for these units.
  struct LoadResource : RoutineBase {
    Task<> UpdateDerived() override {
      co_await BattleResultResourceManager::Instance()->PreloadUnits();
      co_await BattleResultResourceManager::Instance()->PreloadSe();
    }
    void Next() override { SetNextRoutine(ERoutine::SceneSetup); }
  };
  struct SceneSetup : RoutineBase {
    Task<> UpdateDerived() override { return Screen().Setup(); }
    void Next() override { SetNextState(EState::MissionModal); }
  };

  // The overlay goes only when the scene is set up. The task is started on the screen, and the
  // state doesn't wait for it.
  void FinishDerived(Work&) override { Screen().Start(LoadingManager::Instance()->HideAsync()); }
};

class MissionModal : public State<MissionRoutine> {
 public:
  MissionModal() { SetRoutines<Show, Idling>(); }

 private:
  struct Show : RoutineBase {
    void StartDerived() override { Screen().missionObject().Show(); }
    Task<> UpdateDerived() override {
      BattleResultMissionObject& panel = Screen().missionObject();
      // Gives the reveal time to begin before its flag is first read.
      co_await Seconds(0.3);
      while (panel.IsPlayAnimation()) {
        // `FinishEffect` clears the playing flag, so the loop ends after one more frame.
        if (panel.isTouched) panel.FinishEffect();
        co_await NextFrame();
      }
      panel.ResetIsTouched();  // the tap that has skipped doesn't also leave
      co_await Seconds(0.4);
      panel.ShowTouchScreen();
    }
    void Next() override { SetNextRoutine(ERoutine::Idling); }
  };
  struct Idling : RoutineBase {
    Task<> UpdateDerived() override {
      co_await Until([] { return Screen().missionObject().isTouched; });
      // The mission panel is gone before the main panel is shown by the next state.
      co_await Screen().missionObject().HideTransitionAnimation();
    }
    void Next() override { SetNextState(EState::PlayerExp); }
  };
};

class PlayerExp : public State<ShowRoutine> {
 public:
  PlayerExp() { SetRoutines<Show>(); }

 private:
  struct Show : RoutineBase {
    void StartDerived() override {
      // A tap on a mission's reward may have left the item dialog open, and it would lie over the
      // main panel.
      if (auto* item = ModalManager::Instance()->ItemModal(); item->IsShow()) item->Hide();
      MainPanel().Show();
    }
    Task<> UpdateDerived() override {
      while (!MainPanel().IsFinishedPlayerExpBar()) {
        // Only asks the gauge to finish; the `UpdateBar` below still runs once more before the
        // condition is checked again.
        if (IsClicked()) MainPanel().FinishPlayerExpBar();
        co_await MainPanel().UpdateBar();
      }
    }
    // From level 12 to 12 the number is 0 and the dialog is skipped; from 12 to 14 it is 2, and
    // one dialog covers both levels.
    void Next() override { SetNextState(MainPanel().GetLevelUpNum() < 1 ? EState::UnitExp : EState::PlayerLvUpModal); }
  };
};

class PlayerLvUpModal : public State<ShowRoutine> {
 public:
  PlayerLvUpModal() { SetRoutines<Show>(); }

 private:
  struct Show : RoutineBase {
    void StartDerived() override { Screen().playerLevelUpModal().Show(); }
    Task<> UpdateDerived() override {
      co_await Until(IsClicked);
      Screen().playerLevelUpModal().Hide();
    }
    void Next() override { SetNextState(EState::UnitExp); }
  };

  // The panel has shown the old level so far. Without a level up this state is skipped, and the
  // old level is still right.
  void FinishDerived(Work&) override { MainPanel().SetPlayerLv(Result().player.after_lv); }
};

class UnitExp : public State<ShowRoutine> {
 public:
  UnitExp() { SetRoutines<Show>(); }

 private:
  struct Show : RoutineBase {
    Task<> UpdateDerived() override {
      // The id is 0 without an MVP, and then no voice is played. The voice runs alongside the
      // bars.
      if (const int64_t mvp = BattleResultDataManager::Instance()->MvpMCharaId) {
        StartCoroutine(SoundManager::Instance()->PlayVoice(mvp, RixDef::Voice::VoiceList::Win1, false));
      }
      MainPanel().ShowUnits();
      co_await Seconds(0.5);
      // Clicks are looked at between two rounds of `UnitUpdateBar`, and one click completes the
      // bars of all units together. Without nodes the loop is skipped.
      while (!MainPanel().IsFinishedUnitExpBar()) {
        if (IsClicked()) MainPanel().FinishUnitExpBar();
        co_await MainPanel().UnitUpdateBar();
      }
    }
    void Next() override { SetNextState(EState::UnitLvUpModal); }
  };
};

class UnitLvUpModal : public State<ShowRoutine> {
 public:
  UnitLvUpModal() { SetRoutines<Show>(); }

 private:
  struct Show : RoutineBase {
    Task<> UpdateDerived() override {
      BattleResultObject& panel = MainPanel();
      // Main units come first and sub units after them, with one dialog open at a time.
      for (int i = 0; i < panel.GetUnitNodeNum(); ++i) co_await showUnitLevelUp(panel.GetUnitNode(i)->Main());
      for (int i = 0; i < panel.GetUnitNodeNum(); ++i) co_await showUnitLevelUp(panel.GetUnitNode(i)->Sub());
      co_await Seconds(0.2);
      co_await panel.WaitForTap();
      // Clears the main panel away before the rewards appear.
      co_await panel.HideTransitionAnimation();
    }
    static Task<> showUnitLevelUp(const UnitExpArea& area) {
      // Units that haven't gained a level get no dialog.
      if (area.LevelUpNum() < 1) co_return;
      UnitLevelUpModalObject& dialog = Screen().unitLevelUpModal();
      dialog.SetData(area.unit().before, area.unit().after);
      dialog.Show();
      // Relies on `IsShow` being true as soon as `Show` returns; otherwise the wait would end at
      // once and the next unit would take over the dialog.
      co_await While([&] { return dialog.IsShow(); });
      // Keeps a voice that is still playing from running on into the next dialog.
      SoundManager::Instance()->StopVoiceAll(true);
    }
    void Next() override { SetNextState(EState::Reward); }
  };
};

class Reward : public State<ShowRoutine> {
 public:
  Reward() { SetRoutines<Show>(); }

 private:
  struct Show : RoutineBase {
    void StartDerived() override { Screen().resultRewardObject().Show(); }
    Task<> UpdateDerived() override {
      // Taps are waited for only after this pause, so the drops have time to start coming out.
      co_await Seconds(0.8);
      co_await Screen().resultRewardObject().WaitForTap();
      StartCoroutine(SoundManager::Instance()->PlaySe(ButtonExtension::kDecisionBtnSePath));
    }
    // The reward panel isn't hidden here; it stays behind the supporter dialog. Without a
    // supporter the flow goes straight to its end.
    void Next() override { SetNextState(Result().supporter ? EState::SupporterModal : EState::ResultEnd); }
  };
};

class SupporterModal : public State<ShowRoutine> {
 public:
  SupporterModal() { SetRoutines<Show>(); }

 private:
  struct Show : RoutineBase {
    void StartDerived() override { Screen().SupporterShow(); }
    Task<> UpdateDerived() override {
      // This goes on waiting while the supporter's profile is open, and `OnReturn` starts the
      // dialog again. The state ends once the dialog reports that it is closed.
      co_await Until([] { return Screen().IsCloseSupporter(); });
    }
    void Next() override { SetNextState(EState::ResultEnd); }
  };
};

// The last state, so its routine names no successor: it changes the scene. A story id below 1
// means that no story follows the battle.
class ResultEnd : public State<EndRoutine> {
 public:
  ResultEnd() { SetRoutines<TransitionScene>(); }

 private:
  struct TransitionScene : RoutineBase {
    void StartDerived() override {
      if (Result().m_story_id < 1) {
        // Must come before the deletion, because it still reads the record.
        BattleResultUtility::BackScene(Result());
        BattleResultDataManager::DeleteResultData();
        return;
      }
      // The record stays: the story finds its way back by it.
      const Story::StoryPrepareData story{.storyId = Result().m_story_id, .callScene = Story::CallScene::BattleAfter};
      // Saved before the scene change, so that the story scene can find its id and where it was
      // called from.
      SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_STORY_PREPARE_DATA, story);
      ReplaceScene("Story");
    }
  };
};

}  // namespace

// Lists the states in the order of `EState`, from `ResultInit` to `ResultEnd`; the other values of
// the enum have no class here.
BattleResultStateManager::BattleResultStateManager() {
  SetStates<ResultInit, MissionModal, PlayerExp, PlayerLvUpModal, UnitExp, UnitLvUpModal, Reward, SupporterModal,
            ResultEnd>();
}

}  // namespace Tessmoor::Rix::BattleResult
