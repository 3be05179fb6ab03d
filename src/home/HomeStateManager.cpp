/*
 * Runs a visit to the home screen as five states, each made of routines whose Next picks what
 * follows. HomeInit loads the data, HomePreModal plays a pending story and builds the screen,
 * HomeModal goes through the dialogs one by one, HomeIdling polls for the player's choice, and
 * HomeFinish makes the move. Any state can end the visit through ToFinish, which stores the target
 * scene that HomeFinish insists on. The dialogs draw on the day's record in HomeDataManager; a
 * routine that marks something as seen must also save that record, or it returns with the next
 * load.
 */
#include "home/HomeStateManager.h"

#include "app/SubtutorialManager.h"
#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "assets/ResourceManager.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "home/BattleResume.h"
#include "home/HomeManager.h"
#include "home/HomeUIManager.h"
#include "media/SoundManager.h"
#include "net/AppManager.h"
#include "net/Liberation.h"
#include "news/InformationManager.h"
#include "statemachine/StateBase.h"
#include "storage/SaveDataManager.h"
#include "story/PlayStoryUtility.h"

namespace Tessmoor::Rix::Home {

namespace {

using Data::Liberation, Data::LiberationType, Data::SubtutorialKind;

// These helpers dereference the instance without a null test, so they may be called only while the
// home screen's managers exist.
HomeUIManager& Ui() { return *HomeUIManager::Instance(); }
HomeDataManager& Kept() { return *HomeDataManager::Instance(); }
// A reference to the kept record: changes through it take effect at once, but reach the device
// only with SaveReadData.
ReadData& Today() { return Kept().readData; }
SubtutorialManager& Help() { return *SubtutorialManager::Instance(); }
std::string Music() { return RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Home01); }
void ToFinish(TransitionScene::Ptr scene) { HomeStateManager::Instance()->ToFinish(std::move(scene)); }

template <class Routine>
using State = StateMachine::StateBase<HomeStateManager, EState, Routine>;

ROUTINE_ENUM(InitRoutine, ManagerInit, DataDownload, ResourceLoad, UpdateNotification);
ROUTINE_ENUM(PreModalRoutine, StoryPlay, BgmPlay, BgSet, SceneSetup, SubTutorial);
ROUTINE_ENUM(ModalRoutine, LoginBonus, KizunaBouns, RemoveLoginData, Ad, Info, Notify, ClanRelease, BattleContinue,
             ModalFinish);
ROUTINE_ENUM(IdlingRoutine, InputWait);
ROUTINE_ENUM(FinishRoutine, Wait);

class HomeInit : public State<InitRoutine> {
 public:
  HomeInit() { SetRoutines<ManagerInit, DataDownload, ResourceLoad, UpdateNotification>(); }

 private:
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::ManagerInit); }

  struct ManagerInit : RoutineBase {
    void StartDerived() override {
      CommonHeaderManager::Instance()->Init();
      HomeManager::Instance()->Init();
      Ui().Init();
      SaveDataManager::Instance()->BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_QUEST_SUPPORTER);
    }
    Task<> UpdateDerived() override { return CommonHeaderManager::Instance()->Setup(); }
    void Next() override { SetNextRoutine(ERoutine::DataDownload); }
  };
  struct DataDownload : RoutineBase {
    Task<> UpdateDerived() override {
      co_await CommonHeaderManager::Instance()->Reload();
      if (!AppManager::Instance()->IsNullTMember()) {
        // The header does without what the player owns; the screens that open from here don't.
        m_IsAnswered = co_await DataManager::Instance()->GetCommonData() && co_await Kept().Download();
        // A failed GetCommonData also skips the home download. Either failure leaves m_IsAnswered
        // false, and Next then leaves the screen.
        if (!m_IsAnswered) co_return;
      }
      co_await Help().GetSubtutorialWWW();
    }
    void Next() override {
      // Must be asked before m_IsAnswered, which is also false when there was no member and
      // therefore no download.
      if (AppManager::Instance()->IsNullTMember()) {
        ToFinish(TransitionScene::Create("Logo"));
      } else if (m_IsAnswered) {
        SetNextRoutine(ERoutine::ResourceLoad);
      } else {
        BaseController::LeaveWithoutAnswer();
      }
    }
    bool m_IsAnswered = false;
  };
  struct ResourceLoad : RoutineBase {
    Task<> UpdateDerived() override {
      SoundManager& sound = *SoundManager::Instance();
      const HomeData home = Kept().homeData;
      std::vector loads{StartCoroutine(sound.PreloadBgm({Music()}))};
      for (int64_t id : home->m_chara_id_arr) {
        loads.push_back(StartCoroutine(ResourceManager::Instance()->PreloadCharaIllustHome(id)));
      }
      for (int64_t id : home->m_chara_id_arr) loads.push_back(StartCoroutine(sound.PreloadVoice(id)));
      loads.push_back(StartCoroutine(Ui().DownloadImages(false)));
      // All loads have been started by now, so they overlap, and this wait lasts about as long as
      // the slowest one and not as long as their sum.
      for (const auto& load : loads) co_await load;
    }
    void Next() override { SetNextRoutine(ERoutine::UpdateNotification); }
  };
  struct UpdateNotification : RoutineBase {
    Task<> UpdateDerived() override {
      const auto stored = SaveDataManager::Instance()->Load<std::string>(SaveKeys::KEY_NOTIFICATION_DEVICE_TOKEN);
      std::string& known = AppManager::Instance()->TMember->notification_device_token;
      if (stored.empty() || stored == known) co_return;
      // The name refers to the field inside TMember, so this updates the member itself, and the
      // comparison above finds the same token already known next time.
      known = stored;
      co_await HomeDataManager::SetNotificationDeviceToken::WWW(stored);
    }
    void Next() override { SetNextState(EState::HomePreModal); }
  };
};

class HomePreModal : public State<PreModalRoutine> {
 public:
  HomePreModal() { SetRoutines<StoryPlay, BgmPlay, BgSet, SceneSetup, SubTutorial>(); }

 private:
  void StartDerived(Work&) override {
    CommonHeaderManager::Instance()->ShowHomeHeader();
    SetNextRoutine(ERoutine::StoryPlay);
  }

  struct StoryPlay : RoutineBase {
    // An id of 0 means that no story is waiting, and the visit goes straight on to the music.
    bool IsEnableUpdate() override { return Kept().homeData->play_story_id > 0; }
    Task<> UpdateDerived() override {
      using PlayStory::PlayStoryUtility;
      // The kept answer is const and shared, so the story is struck out in a copy. With id 12,
      // story becomes 12 and the copy holds 0; once the story is over, the copy replaces the
      // answer, which then names no story any more.
      auto rest = std::make_shared<HomeResponse>(*Kept().homeData);
      const int story = std::exchange(rest->play_story_id, 0);
      // Shared with the callback, which may outlive this routine's own variables. The wait below
      // needs it, because CallStory's return isn't taken as the end of the story.
      const auto isOver = std::make_shared<bool>();
      co_await PlayStoryUtility::CallStory(story, nullptr, [isOver] { *isOver = true; }, PlayStoryUtility::UseUI::All);
      co_await Until([isOver] { return *isOver; });
      Kept().homeData = rest;
      co_await PlayStoryUtility::KillStory(nullptr);
    }
    void Next() override { SetNextRoutine(ERoutine::BgmPlay); }
  };
  struct BgmPlay : RoutineBase {
    // Started on the sound manager and not awaited, so building the screen doesn't wait for the
    // music.
    void StartDerived() override { SoundManager::Instance()->Start(SoundManager::Instance()->PlayBgm(Music())); }
    void Next() override { SetNextRoutine(ERoutine::BgSet); }
  };
  struct BgSet : RoutineBase {
    Task<> UpdateDerived() override { return HomeUIManager::ShowHomeBg(); }
    void Next() override { SetNextRoutine(ERoutine::SceneSetup); }
  };
  struct SceneSetup : RoutineBase {
    Task<> UpdateDerived() override {
      co_await Ui().Setup();
      co_await Ui().SetData();
      Ui().ShowBeginnerMission();
      Ui().ShowCharacter();
      // Comes last so that the player first sees a finished screen. HomeManager::OnReturn leaves
      // the overlay alone during this state and relies on this call.
      co_await LoadingManager::Instance()->HideAsync();
    }
    void Next() override { SetNextRoutine(ERoutine::SubTutorial); }
  };
  struct SubTutorial : RoutineBase {
    Task<> UpdateDerived() override {
      if (!Help().IsReadSubtutorial(SubtutorialKind::Home)) {
        // Covers only the call that brings up the help. It ends with this scope, so the wait below
        // leaves the player free to tap the help away.
        const TouchBlock block;
        co_await Help().Show(SubtutorialKind::Home);
      }
      co_await While([] { return Help().IsDisp(); });
    }
    void Next() override { SetNextState(EState::HomeModal); }
  };
};

/// Taps reach the screen only while a dialog covers it: every other wait here lies under a touch block or the overlay.
class HomeModal : public State<ModalRoutine> {
 public:
  HomeModal() {
    SetRoutines<LoginBonus, KizunaBouns, RemoveLoginData, Ad, Info, Notify, ClanRelease, BattleContinue, ModalFinish>();
  }

 private:
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::LoginBonus); }

  struct LoginBonus : RoutineBase {
    Task<> UpdateDerived() override { return Ui().ShowLoginBonus(Today()); }
    void Next() override { SetNextRoutine(ERoutine::KizunaBouns); }
  };
  struct KizunaBouns : RoutineBase {
    Task<> UpdateDerived() override { return Ui().ShowKizunaBonus(Today()); }
    void Next() override { SetNextRoutine(ERoutine::RemoveLoginData); }
  };
  struct RemoveLoginData : RoutineBase {
    void StartDerived() override {
      // Both bonus routines are handed this record, so the list may be emptied only after the
      // second. If the visit is cut off before the save, the bonuses are still on the device and
      // show again that day.
      Today().loginDataList.clear();
      Kept().SaveReadData();
    }
    void Next() override { SetNextRoutine(ERoutine::Ad); }
  };
  struct Ad : RoutineBase {
    Task<> UpdateDerived() override { return Ui().ShowAd(); }
    void Next() override { SetNextRoutine(ERoutine::Info); }
  };
  // The news and the notice count as seen when they open: both have ways out that never come back here.
  struct Info : RoutineBase {
    bool IsEnableUpdate() override { return Today().infoFlg; }
    Task<> UpdateDerived() override {
      Today().infoFlg = false;
      Kept().SaveReadData();
      SoundManager::Instance()->StopVoiceAll(true);
      // The additive load keeps the home scene, and with it this routine, alive underneath. The
      // wait that follows also covers the overlay; otherwise the next dialog could open beneath
      // it.
      co_await TransitionSceneManager::Instance()->PushTransition(
          TransitionScene::Create("Information", LoadMode::Additive));
      // The screen's return takes the overlay away.
      co_await While(
          [] { return Information::InformationManager::Instance() || LoadingManager::Instance()->IsShow(); });
    }
    void Next() override { SetNextRoutine(ERoutine::Notify); }
  };
  struct Notify : RoutineBase {
    // The optional has to be tested before it is dereferenced, since the record holds no notice on
    // most paths through Merge.
    bool IsEnableUpdate() override { return Today().notify && Today().notify->IsValid(); }
    Task<> UpdateDerived() override {
      // The exchange empties the record first and hands over the old notice as a temporary that
      // lives until ShowNotify returns. The save that follows therefore stores a record without
      // it.
      Ui().ShowNotify(*std::exchange(Today().notify, {}));
      Kept().SaveReadData();
      co_await While([] { return Ui().IsShowNotifyModal(); });
    }
    void Next() override { SetNextRoutine(ERoutine::ClanRelease); }
  };
  struct ClanRelease : RoutineBase {
    bool IsEnableUpdate() override {
      // True only between the two steps: the clan is open, but its release hasn't been shown yet.
      return Liberation::IsDone(LiberationType::Clan) && !Liberation::IsDone(LiberationType::ClanAnimation);
    }
    Task<> UpdateDerived() override {
      {
        // The inner scope lifts the block before the dialog opens; held longer, it would keep the
        // player from answering.
        const TouchBlock block;
        co_await Liberation::Done(LiberationType::ClanAnimation);
      }
      // Unless the server has heard of it, the lock stays until the next visit.
      if (Liberation::IsDone(LiberationType::ClanAnimation)) co_await Ui().ShowClanRelease();
    }
    void Next() override { SetNextRoutine(ERoutine::BattleContinue); }
  };
  struct BattleContinue : RoutineBase {
    using BattleContinuePhase = BattleResume::Phase;
    using PushedBtn = ContinueModalObject::PushedBtn;

    Task<> UpdateDerived() override {
      {
        const TouchBlock block;
        m_BattleContinuePhase = co_await BattleResume::Find();
      }
      // m_PushedBtn stays None here, so Next treats this like a dialog closed without Ok and goes
      // on to ModalFinish.
      if (m_BattleContinuePhase == BattleContinuePhase::None) co_return;
      Ui().ShowBattleModal();
      // Polls the dialog, whose button reads None until the player has chosen.
      co_await Until([] { return Ui().GetPushedBtnContinueModal() != PushedBtn::None; });
      m_PushedBtn = Ui().GetPushedBtnContinueModal();
    }
    void Next() override {
      if (m_PushedBtn != PushedBtn::Ok) return SetNextRoutine(ERoutine::ModalFinish);
      // A battle that has its result must not be offered again.
      if (m_BattleContinuePhase != BattleContinuePhase::Battle) BattleResume::Forget();
      // The phase picks the scene: an unfinished battle and the two kinds of result each go
      // through SceneOf.
      ToFinish(TransitionScene::Create(BattleResume::SceneOf(m_BattleContinuePhase)));
    }
    BattleContinuePhase m_BattleContinuePhase = BattleContinuePhase::None;
    PushedBtn m_PushedBtn = PushedBtn::None;
  };
  // Has no work of its own; it is the single way from the dialogs to the idle state.
  struct ModalFinish : RoutineBase {
    void Next() override { SetNextState(EState::HomeIdling); }
  };
};

class HomeIdling : public State<IdlingRoutine> {
 public:
  HomeIdling() { SetRoutines<InputWait>(); }

 private:
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::InputWait); }

  struct InputWait : RoutineBase {
    Task<> UpdateDerived() override {
      Ui().ResetObjectGroup();
      while (!m_Scene) {
        // Yields before each check. Without it the loop would never give the frame back while
        // another scene is on top, as m_Scene can't change then.
        co_await NextFrame();
        // The home menu of a screen above has a watch of its own, and shares the quest entry page.
        if (TransitionSceneManager::Instance()->NowScene() == SCENE::Home) m_Scene = Ui().CheckTransitionScene();
      }
    }
    // The loop above ends only with a scene, so this never passes null to HomeFinish.
    void Next() override { ToFinish(m_Scene); }
    TransitionScene::Ptr m_Scene;
  };
};

/// The screen's end is its own: it has no next state.
class HomeFinish : public State<FinishRoutine> {
 public:
  HomeFinish() { SetRoutines<Wait>(); }

 private:
  void StartDerived(Work&) override {
    // Stops a direct switch to this state that bypassed ToFinish, before the missing scene reaches
    // the transition.
    if (!HomeManager::Instance()->transitionScene)
      throw std::logic_error("HomeManager.Instance.transitionScene == null");
    SetNextRoutine(ERoutine::Wait);
  }

  struct Wait : RoutineBase {
    Task<> UpdateDerived() override {
      SoundManager::Instance()->StopVoiceAll(true);
      return HomeObjectGroup::HomeTransitionScene(HomeManager::Instance()->transitionScene);
    }
  };
};

}  // namespace

HomeStateManager::HomeStateManager() { SetStates<HomeInit, HomePreModal, HomeModal, HomeIdling, HomeFinish>(); }

void HomeStateManager::ToFinish(TransitionScene::Ptr scene) {
  // Has to be stored before the state changes, because HomeFinish reads it as soon as it starts.
  HomeManager::Instance()->transitionScene = std::move(scene);
  SetNextState(EState::HomeFinish);
}

// Takes the loss of the screen's dialogs as the sign that the visit is over.
bool HomeStateManager::IsLeft() { return Get<HomeUIManager>()->HasLostDialogs(); }

void HomeStateManager::OnFrame() {
  // Ends the machine when a move came from outside the states; its routines would otherwise go on
  // waiting for dialogs that are gone.
  if (IsLeft()) Stop();
}

void HomeStateManager::OnLateFrame() {
  // No routine begins during a move: it could open a dialog or a screen over what follows.
  if (!IsLeft() && !TransitionSceneManager::Instance()->IsMoving()) StateMachineManager::OnLateFrame();
}

}  // namespace Tessmoor::Rix::Home
