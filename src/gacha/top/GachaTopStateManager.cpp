/*
 * Runs the top screen as a chain of states. GachaTopInit fetches the player's data and the offers,
 * loads music and pictures and picks a gacha; FirstStory plays a story if one is due;
 * GachaTopIdling goes round between waiting for input, switching gachas and confirming a draw;
 * GachaTopFinish closes the screen. Within a state, a routine works in StartDerived and
 * UpdateDerived and names its follower in Next. Presses arrive as flags in GachaTopUIManager,
 * while the chosen gacha is shared through GachaManager.
 */
#include "gacha/top/GachaTopStateManager.h"

#include "app/SubtutorialManager.h"
#include "app/Waiting.h"
#include "assets/ResourceManager.h"
#include "core/player/DataManager.h"
#include "gacha/GachaDataManager.h"
#include "gacha/GachaStates.h"
#include "gacha/top/GachaTopManager.h"
#include "gacha/top/GachaTopResourceManager.h"
#include "gacha/top/GachaTopUIManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "story/PlayStoryUtility.h"

namespace Tessmoor::Rix::GachaTop {

namespace {

using Gacha::GachaData;
using Gacha::GachaDataManager;
using Gacha::GachaManager;
using DrawBtn = GachaTopUIManager::DrawBtn;
constexpr auto kHelp = Data::SubtutorialKind::Gacha;

GachaTopManager& Screen() { return *GachaTopManager::Instance(); }
GachaTopUIManager& Ui() { return *GachaTopUIManager::Instance(); }
const std::vector<GachaData>& GachaList() { return GachaDataManager::Instance()->GachaList; }
// Throws when nothing is selected, so it may be called only once a choice exists. It is a
// reference to the shared selection, so copy it if it has to outlast a change.
const GachaData& Selected() { return GachaManager::Instance()->selectedGachaData.value(); }

// Waits for the track to load but not for the playing, which runs on under SoundManager.
Task<> PlayMusic() {
  SoundManager& sound = *SoundManager::Instance();
  const std::string music = RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Gacha01);
  co_await sound.PreloadBgm({music});
  sound.Start(sound.PlayBgm(music));
}

void TellNothingOnOffer() {
  LoadingManager& overlay = *LoadingManager::Instance();
  overlay.GetErrorModal()
      ->Setup()
      .SetText("現在開催中の召喚はありません")
      .ViewButton(RixDef::ErrorModal::kButtonPatternTransition, "Home")
      .Show(nullptr, 0.2f);
  // GetData names no follower when there are no offers, so Idling, which otherwise takes the
  // overlay away, is not reached.
  overlay.Start(overlay.HideAsync());
}

Task<> PreloadPictures() {
  using Kind = GachaTopResourceManager::ResourceKind;
  GachaTopResourceManager& cache = *GachaTopResourceManager::Instance();
  const auto begin = [&](int id, std::initializer_list<Kind> kinds) {
    // Started without waiting, so these loads overlap. The wait at the end of PreloadPictures
    // covers them.
    for (const Kind kind : kinds) cache.Start(cache.PreloadResourceImage(kind, id));
  };
  for (const GachaData& gacha : GachaList()) {
    // Type and id each get the four kinds: a gacha of type 3 with id 120 starts eight loads, from
    // Banner 3 to ButtonOff 120.
    for (const int id : {gacha.m_gacha_type, gacha.m_gacha_id}) {
      begin(id, {Kind::Banner, Kind::Title, Kind::ButtonOn, Kind::ButtonOff});
    }
    if (gacha.IsTicket()) begin(RixDef::Gacha::kTicketButtonId, {Kind::ButtonOn, Kind::ButtonOff});
  }
  ResourceManager& resources = *ResourceManager::Instance();
  for (const GachaData& gacha : GachaList()) {
    // These are awaited one by one, so the loads started above go on meanwhile.
    co_await cache.PreloadResourceImage(Kind::DrawButton, gacha.single_button_image_id);
    co_await cache.PreloadResourceImage(Kind::DrawButton, gacha.multiple_button_image_id);
    co_await resources.PreloadCampaignResource(ResourceManager::CampaignResourceKind::GachaBannerCampaignMessage,
                                               gacha.campaign_message_image_id);
  }
  for (int number = 1; number <= GachaTopResourceManager::kNumMax; ++number) begin(number, {Kind::Num});
  // Campaign pictures are counted by ResourceManager and the rest by the cache, so both have to
  // report that they are done.
  co_await Until([&] { return resources.IsCompletedPreloadCampaignResource() && cache.IsCompletedPreload(); });
}

/// The one of the last visit as it stands now, else the first.
void SelectGacha() {
  GachaManager& choice = *GachaManager::Instance();
  const auto& list = GachaList();
  // Searching the new list by id takes over its present prices and step instead of the old copy.
  // Selected is asked only if a choice exists, as it would throw otherwise.
  const auto last =
      choice.selectedGachaData ? std::ranges::find(list, Selected().m_gacha_id, &GachaData::m_gacha_id) : list.end();
  // A gacha that is no longer offered gives way to the first. The list can't be empty here, since
  // GetData goes on only when it has entries.
  choice.SetSelectedGacha(last == list.end() ? list.at(0) : *last);
}

template <class Routine>
using State = Gacha::OrderedState<GachaTopStateManager, EState, Routine>;

ROUTINE_ENUM(InitRoutine, ManagerInit, GetData, LoadResource, SceneSetup);
ROUTINE_ENUM(StoryRoutine, Play);
ROUTINE_ENUM(IdlingRoutine, Init, SubTutorial, InputWait, DrawConfirm, SwitchGacha);

class GachaTopInit : public State<InitRoutine> {
 public:
  GachaTopInit() { SetRoutines<ManagerInit, GetData, LoadResource, SceneSetup>(); }

 private:
  struct ManagerInit : RoutineBase {
    void StartDerived() override {
      Screen().Init();  // first: it ends the dialogs of the last visit
      Ui().Init();
    }
    void Next() override { SetNextRoutine(ERoutine::GetData); }
  };
  struct GetData : RoutineBase {
    // Stays false if a request fails or nothing is on offer. Next then names no follower, and the
    // loading steps are not reached.
    bool hasOffers = false;

    Task<> UpdateDerived() override {
      const bool hasOwned = co_await DataManager::Instance()->GetCommonData();
      if (hasOwned) CommonHeaderManager::Instance()->UpdateItem();
      // The list of the last visit won't do: its prices may have changed with the draw.
      if (!hasOwned || !co_await GachaDataManager::Instance()->GetDataWWW()) {
        // Reached when either request fails. If the common data failed, the offers are not even
        // requested.
        co_await Gacha::UntilFreeToMove();
        GachaTopManager::OnBackButton();
      } else if (GachaList().empty()) {
        co_await GachaManager::Instance()->Setup();  // the hall lies behind the dialog
        TellNothingOnOffer();
      } else {
        co_await SubtutorialManager::Instance()->GetSubtutorialWWW();
        hasOffers = true;
      }
    }
    void Next() override {
      if (hasOffers) SetNextRoutine(ERoutine::LoadResource);
    }
  };
  struct LoadResource : RoutineBase {
    Task<> UpdateDerived() override {
      co_await PlayMusic();
      co_await PreloadPictures();
    }
    void Next() override { SetNextRoutine(ERoutine::SceneSetup); }
  };
  struct SceneSetup : RoutineBase {
    void StartDerived() override { GachaTopManager::ShowHeader(); }
    Task<> UpdateDerived() override {
      co_await Screen().Setup();
      // Must be done before Idling, whose first routine reads Selected.
      SelectGacha();
    }
    void Next() override {
      // A story id of 1 or more is played first; 0 leads straight to Idling.
      SetNextState(GachaDataManager::Instance()->storyId >= 1 ? EState::FirstStory : EState::Idling);
    }
  };
};

class FirstStory : public State<StoryRoutine> {
 public:
  FirstStory() { SetRoutines<Play>(); }

 private:
  struct Play : RoutineBase {
    void StartDerived() override { Screen().Hide(); }
    Task<> UpdateDerived() override {
      using PlayStory::PlayStoryUtility;
      // Shared with the callback, so the flag remains valid even if this routine is gone by the
      // time the story ends.
      const auto isEnded = std::make_shared<bool>(false);
      StartCoroutine(PlayStoryUtility::CallStory(
          GachaDataManager::Instance()->storyId, nullptr, [isEnded] { *isEnded = true; },
          PlayStoryUtility::UseUI::All));
      co_await Until([&] { return *isEnded; });
      // The cover comes before the story is removed, so that its removal isn't seen.
      co_await Overlay::Cover();
      co_await PlayStoryUtility::KillStory(nullptr);
      // The story had its own music, background and title.
      co_await PlayMusic();
      co_await GachaManager::Instance()->Setup();
    }
    void Next() override { SetNextState(EState::Idling); }
  };
};

class GachaTopIdling : public State<IdlingRoutine> {
 public:
  GachaTopIdling() { SetRoutines<Init, SubTutorial, InputWait, DrawConfirm, SwitchGacha>(); }

 private:
  struct Init : RoutineBase {
    Task<> UpdateDerived() override {
      // Waits until the panel has faded in, and only then lifts the loading overlay, so the player
      // doesn't see a half-filled screen.
      co_await Ui().ReflectDisplay(Selected());
      co_await LoadingManager::Instance()->HideAsync();
    }
    void Next() override { SetNextRoutine(ERoutine::SubTutorial); }
  };
  struct SubTutorial : RoutineBase {
    Task<> UpdateDerived() override {
      SubtutorialManager& help = *SubtutorialManager::Instance();
      if (!help.IsReadSubtutorial(kHelp)) co_await help.Show(kHelp);
      // The end of Show isn't taken as the end of the help: the routine waits until it is no
      // longer displayed, even if it had been read before.
      co_await While([&] { return help.IsDisp(); });
    }
    void Next() override { SetNextRoutine(ERoutine::InputWait); }
  };
  struct InputWait : RoutineBase {
    // A stale press of the details button would end the wait at once. The other two flags are left
    // alone, since DrawConfirm and SwitchGacha clear their own; a switch pressed while the draw
    // dialog opened is thus carried out after a cancel.
    void StartDerived() override { Ui().isPushedDetailBtn = false; }
    Task<> UpdateDerived() override {
      GachaTopManager::ShowHeader();
      // After a first story this brings back the screen that FirstStory hid.
      Screen().Show();
      co_await Until(
          [] { return Ui().isPushedSwitchBtn || Ui().pushedDrawBtn != DrawBtn::None || Ui().isPushedDetailBtn; });
    }
    void Next() override {
      // A switch goes before a draw, and a draw before the details. If switch and draw are both
      // set, SwitchGacha clears only its own flag, and the next round of InputWait moves on to
      // DrawConfirm.
      if (Ui().isPushedSwitchBtn) {
        SetNextRoutine(ERoutine::SwitchGacha);
      } else if (Ui().pushedDrawBtn != DrawBtn::None) {
        SetNextRoutine(ERoutine::DrawConfirm);
      } else {
        GachaTopStateManager::Instance()->ToFinish(FinishKind::Detail);
      }
    }
  };
  struct DrawConfirm : RoutineBase {
    // A copy, because a press during the opening of the dialog can change the shared selection,
    // and the draw must be the one the player was asked about.
    GachaData asked;
    ConfirmResult m_Result = ConfirmResult::None;

    void StartDerived() override {
      asked = Selected();
      // Kept in GachaManager because the button flag is cleared before the finish.
      GachaManager::Instance()->isMultiple = Ui().pushedDrawBtn == DrawBtn::Multiple;
      Ui().ShowDrawConfirm(asked, GachaManager::Instance()->isMultiple);
    }
    Task<> UpdateDerived() override {
      // The assignment inside the condition keeps the very answer that ended the wait, for Next to
      // use.
      co_await Until([this] { return (m_Result = Ui().GetConfirmResult()) != ConfirmResult::None; });
      // Cleared for either answer. If it stayed set after a cancel, InputWait would open the
      // dialog again at once.
      Ui().pushedDrawBtn = DrawBtn::None;
    }
    void Next() override {
      if (m_Result == ConfirmResult::Cancel) return SetNextRoutine(ERoutine::InputWait);
      GachaManager::Instance()->SetSelectedGacha(asked);  // whatever was pressed while the dialog opened
      GachaTopStateManager::Instance()->ToFinish(FinishKind::Draw);
    }
  };
  struct SwitchGacha : RoutineBase {
    Task<> UpdateDerived() override {
      // Held until the routine's work ends, so that touches don't interfere while the panels
      // change.
      const TouchBlock block;
      co_await Ui().ReflectDisplay(Selected());
      // Without this, InputWait would send the player straight back here.
      Ui().isPushedSwitchBtn = false;
    }
    void Next() override { SetNextRoutine(ERoutine::InputWait); }
  };
};

class GachaTopFinish : public Gacha::FinishState<GachaTopStateManager, EState> {
 public:
  GachaTopFinish() : FinishState("GachaTopStateManager") {}

 private:
  // A confirmed draw can arrive here with the paid dialog still open. For the details or a free
  // draw the call does no harm, as it hides the dialog only if it is shown.
  void StartDerived(Work& work) override {
    FinishState::StartDerived(work);
    Ui().HideItemPurchaseConfirm();
    Screen().Hide();
  }
};

}  // namespace

// The states stand in the order of EState, from GachaTopInit (1) to GachaTopFinish (4).
GachaTopStateManager::GachaTopStateManager() { SetStates<GachaTopInit, FirstStory, GachaTopIdling, GachaTopFinish>(); }

void GachaTopController::OnDestroy() {
  // During teardown the cache may already be gone, so its existence is checked before it is used.
  if (GachaTopResourceManager::IsInstance()) GachaTopResourceManager::Instance()->ReleaseAll();
}

}  // namespace Tessmoor::Rix::GachaTop
