/*
 * Runs the screen of an event's tower as a state machine: a tap acts only if the current state
 * allows it, and it moves the state on before any waiting starts. Entry and return both go through
 * Reload, which fetches the event's data and lets BuildUpScene fill the two pages from it. Fades,
 * the overview, the reset of the challenges and the way to a floor each leave DisplayTop for a
 * state of their own. Their last step has to set a state that takes taps again, or the screen
 * would stay deaf.
 */
#include "quest/event/EventTowerManager.h"

#include "app/CommonErrorModal.h"
#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "app/SubtutorialManager.h"
#include "app/Waiting.h"
#include "assets/BackgroundManager.h"
#include "assets/ResourceManager.h"
#include "core/player/DataManager.h"
#include "core/units/ItemUtil.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "net/Url.h"
#include "net/WebRequestExtensions.h"
#include "quest/QuestStageUtility.h"
#include "quest/event/EventTowerPages.h"
#include "quest/event/EventUtility.h"
#include "ui/ItemPurchaseConfirmModal.h"

namespace Tessmoor::Rix::Quest::Tower {

using enum EventTowerManager::State;

static constexpr char kResetChallengeCountModalTitle[] = "挑戦回数リセット";
static constexpr char kResetChallengeCountModalBody[] = "{0}を消費して\nクエスト挑戦回数をリセットしますか？";
static constexpr char kResetChallengeCountResultModalBody[] = "クエスト挑戦回数をリセットしました";

EventTowerManager::EventTowerManager() = default;

void EventTowerManager::Init() {
  SceneBaseManager::Init();
  m_MEventId = EventUtility::GetMEventId();
  m_EventTowerTopPage->Init({.onReset = [this] { OnResetButton(); },
                             .onRewardList = [this] { Start(ChangeDisplay(DisplayTop, DisplayReward)); },
                             .onOverview = [this] { ShowOverview(false); },
                             .onFloor = [this](int32_t episodeId) { OnFloor(episodeId); }});
  // Both pages start invisible and without taps; BuildUpScene turns the top page on once it has
  // been filled.
  m_EventTowerTopPage->SetShown(false);
  m_EventTowerRewardPage->SetShown(false);
}

Task<> EventTowerManager::Setup() {
  // Without an event id there is nothing to ask the server for, so the scene is replaced before
  // any request.
  if (m_MEventId < 1) co_return ReplaceScene("QuestGuild");
  co_await OnReturn();
  // The data is empty when the first load has failed. Otherwise the overview opens by itself as
  // long as it hasn't been read.
  if (m_EventTowerData &&
      !SubtutorialManager::Instance()->IsReadSubtutorial(m_EventTowerData->m_event.unique_event_id)) {
    ShowOverview(true);
  }
}

Task<> EventTowerManager::OnReturn() {
  ShowHeader();
  co_await Reload();
  co_await LoadingManager::Instance()->HideAsync();
  // What counts is whether there is data, not whether this load succeeded. A failed reload with
  // older data goes back to DisplayTop and the old page; only a screen that never had data ends in
  // the error state.
  m_State = m_EventTowerData ? DisplayTop : DownloadEventDataError;
}

void EventTowerManager::SetShown(bool shown) {
  m_MainCamera->SetEnabled(shown);
  m_MainCanvas->SetEnabled(shown);
}

bool EventTowerManager::ChangeState(State from, State to) {
  // The test and the change happen with no wait between them, so of two quick taps the second
  // finds the state already changed and is turned away.
  if (m_State != from) return false;
  m_State = to;
  return true;
}

void EventTowerManager::ShowHeader() {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.ShowCommonHeader();
  header.SetImageHeaderTitle(RixDef::Common::HeaderTitle::QuestGuildTop);
  header.SetBackBtnEvent([this] { BackBtnEvent(); });
}

Task<> EventTowerManager::Reload() {
  // No tap starts from this state, so the page rests during the download. Reload doesn't set a
  // state that takes taps, neither on success nor on failure; its caller has to.
  m_State = DownloadEventData;
  if (!co_await DataManager::Instance()->GetCommonData()) co_return;
  auto answer =
      co_await FetchByPost<EventTowerData>(Data::Url::Event::GetTowerEventDataUrl, EventDataRequest{m_MEventId});
  // The old data is replaced only by a complete answer, which is what keeps the page usable after
  // a failure.
  if (!answer) co_return;
  m_EventTowerData = std::move(answer);
  co_await BuildUpScene();
}

Task<> EventTowerManager::BuildUpScene() {
  // The prefix is needed here, because inside the class the bare name means the method.
  m_State = State::BuildUpScene;
  // This is a copy, so it stays valid over the waits below even if the stored data is replaced.
  const Data::M_event event = m_EventTowerData->m_event;
  co_await ResourceManager::Instance()->PreloadEventOverview(event.unique_event_id, event.overview_slide_count);
  co_await m_EventTowerTopPage->Setup(event.unique_event_id);
  if (!event.bgm.empty()) {
    // The track is loaded before it is played, and an event without one leaves the current music
    // alone.
    co_await SoundManager::Instance()->PreloadBgm({event.bgm});
    Start(SoundManager::Instance()->PlayBgm(event.bgm));
  }
  if (event.background_id > 0) Start(BackgroundManager::Instance()->SetBgImage(event.background_id));
  BackgroundManager::Instance()->Show();
  m_EventTowerTopPage->ShowChallengeCount(*m_EventTowerData);
  m_EventTowerTopPage->CreateEpisodeList(*m_EventTowerData);
  m_EventTowerTopPage->SetShown(true);
  m_EventTowerRewardPage->CreateRewardList(m_EventTowerData->reward_data);
}

void EventTowerManager::ShowOverview(bool reportsRead) {
  const int32_t uniqueEventId = m_EventTowerData->m_event.unique_event_id;
  std::vector<Sprite> slides = ResourceManager::Instance()->GetEventGuildOverviews(uniqueEventId);
  // The order of the tests matters: with no slides the state isn't touched, so the page stays open
  // to taps.
  if (slides.empty() || !ChangeState(DisplayTop, DisplayOverview)) return;
  SubtutorialManager& help = *SubtutorialManager::Instance();
  help.ShowEventOverview(std::move(slides), [=, &help, self = Ref<EventTowerManager>(this)] {
    // The state goes back to DisplayTop however the overview was opened, but it is reported as
    // read only when it had opened by itself. The Ref covers a screen that is gone before the
    // overview closes.
    if (self && self->ChangeState(DisplayOverview, DisplayTop) && reportsRead) {
      help.Start(help.ReadSubtutorialWWW(uniqueEventId));
    }
  });
}

Task<> EventTowerManager::ChangeDisplay(State from, State to) {
  if (!ChangeState(from, ChangeDisplayAnimation)) co_return;
  // Both pages fade at the same time. The state in between lasts as long as the fade, so neither
  // page's buttons nor the way back act until it is over.
  to == DisplayTop ? m_EventTowerTopPage->Show() : m_EventTowerTopPage->Hide();
  to == DisplayTop ? m_EventTowerRewardPage->Hide() : m_EventTowerRewardPage->Show();
  co_await Seconds(EventTowerPage::kFadeSeconds);
  m_State = to;
}

void EventTowerManager::OnFloor(int32_t episodeId) {
  // The state stays at TransitionStageSelect while the stages are open, and OnReturn sets it anew.
  // A second tap thus can't add the stages twice.
  if (!ChangeState(DisplayTop, TransitionStageSelect)) return;
  Hide();
  QuestStageUtility::AddSceneQuestEventStage(EventType::Tower, episodeId);
}

void EventTowerManager::BackBtnEvent() {
  // The first branch leaves the state at the reward page or in the fade, never at DisplayTop, so
  // one tap doesn't also leave the scene. In the other states the way back does nothing.
  if (m_State == DisplayReward) Start(ChangeDisplay(DisplayReward, DisplayTop));
  if (m_State == DisplayTop || m_State == DownloadEventDataError) ReplaceScene("QuestGuild");
}

// --- the reset of today's challenges ---

void EventTowerManager::OnResetButton() {
  if (!ChangeState(DisplayTop, ShowRecoverChallengeCountModal)) return;
  const int32_t itemId = m_EventTowerData->m_event.recover_m_item_id, type = Data::ItemUtil::GetItemType(itemId);
  ItemPurchaseConfirmModal& dialog = *ModalManager::Instance()->ItemPurchaseConfirmModal();
  dialog.ResetButtonAction()
      .SetTitle(kResetChallengeCountModalTitle)
      .SetBody(Fill(kResetChallengeCountModalBody, Data::ItemUtil::GetItemName(itemId, type)))
      .SetCancelCloseButtonEvent([this] { Start(CloseResetChallengeCountModal()); })
      .SetConsumptionItem({{type, itemId, 1}})
      .SetOkButtonAction([this] { Start(RecoverChallengeCount()); })
      .Show();
}

Task<> EventTowerManager::CloseResetChallengeCountModal() {
  if (!ChangeState(ShowRecoverChallengeCountModal, HideRecoverChallengeCountModal)) co_return;
  // The page takes taps again only when the dialog is really gone, so a tap can't reach a floor
  // behind it.
  co_await While([] { return ModalManager::Instance()->ItemPurchaseConfirmModal()->IsShow(); });
  m_State = DisplayTop;
}

Task<> EventTowerManager::RecoverChallengeCount() {
  if (!ChangeState(ShowRecoverChallengeCountModal, State::RecoverChallengeCount)) co_return;
  ModalManager::Instance()->ItemPurchaseConfirmModal()->Hide();
  Overlay overlay = co_await Overlay::Show();
  auto con = Connection::Make(Data::Url::Event::RecoverChallnageCountUrl);
  con->SetSendData(RecoverChallengeCountRequest{m_MEventId, false});
  co_await HttpManager::Instance()->WWW(con);

  if (con->GetResponseStatus() == ResponseStatus::SUCCESS) {
    // The item and the count are brought up to date here instead of being loaded again. The count
    // has to be 0 before the rebuild, which reads it to decide whether the floors are open.
    DataManager::Instance()->ConsumptionItem(m_EventTowerData->m_event.recover_m_item_id, 1);
    m_EventTowerData->today_challenge_count = 0;
    co_await BuildUpScene();
    // This comes after the rebuild because BuildUpScene sets a state of its own. The callback of
    // the message then gives the page back.
    m_State = ShowRecoverChallengeCountResultModal;
    ModalManager::Instance()->ShowSimpleTextModal(
        kResetChallengeCountModalTitle, kResetChallengeCountResultModalBody, [this] { m_State = DisplayTop; }, true,
        UI::ModalObject::SizeType::DoubleSmall);
    co_return;
  }
  // The overlay goes first so that it doesn't cover the dialog that may follow.
  co_await overlay.Hide();
  if (int(con->GetResponseStatus()) == ResponseStatusExtension::Event::kErrorEventNotResetWasDayOver) {
    co_await TellDayIsOver();
  }
  // Each failure ends here. It is needed after a reload too, which leaves the state at the
  // download or the build.
  m_State = DisplayTop;
}

Task<> EventTowerManager::TellDayIsOver() {
  using namespace WebRequestExtensions;
  CommonErrorModal& dialog = *LoadingManager::Instance()->GetErrorModal();
  dialog.Setup()
      .ViewButton(GetErrorModalButtonPattern(), "")
      .SetTitle(GetErrorModalTitle())
      .SetText(GetErrorModalMessage())
      .Show(nullptr, 0.2f);
  co_await While([&] { return dialog.IsShow(); });
  // If the dialog is already leading away from the scene, new data would be of no use. Otherwise
  // the reload fetches the counts of the new day.
  if (!dialog.IsLeaving()) co_await UnderOverlay(Reload());
}

}  // namespace Tessmoor::Rix::Quest::Tower
