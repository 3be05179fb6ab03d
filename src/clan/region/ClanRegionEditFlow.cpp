/*
 * Leads the player's region choice through the region's story to the server call, and from there
 * to a message that reloads the clan's top screen. The constructor readies both views and that
 * message, Setup fills the choice and hands it Decide, and Decide starts the chain of TellStory,
 * clanRegionEditExec and, after a failed call, Recover. The tasks run on the owner and the
 * callbacks keep `this`, so the flow has to outlive both.
 */
#include "clan/region/ClanRegionEditFlow.h"

#include "app/CommonErrorModal.h"
#include "app/Waiting.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanScreens.h"
#include "media/LoadingManager.h"
#include "story/PlayStoryUtility.h"

namespace Tessmoor::Rix::Clan {

using PlayStory::PlayStoryUtility;

ClanRegionEditFlow::ClanRegionEditFlow(Component& owner, ClanRegionSelectTop& clanRegionSelectTop,
                                       ClanRegionDetailModal& clanRegionDetailModal, Image& fader)
    : m_Owner(owner),
      m_ClanRegionSelectTop(&clanRegionSelectTop),
      m_ClanRegionDetailModal(&clanRegionDetailModal),
      m_Fader(&fader) {
  m_ClanRegionSelectTop->Init();
  m_ClanRegionDetailModal->Init();
  m_CompleteModal = &MakeMessageDialog("Tessmoor.Rix.Clan.ClanRegionEditFlowComplete", "勢力変更", "");
  // There is no close button, and the back key gets index 0, the same index LoadClanTop is set
  // for, so leaving the message reloads the screen.
  m_CompleteModal->SetDisplayCloseBtn(false).SetBackKeyEventIdx(0).SetButtonEvent(0, LoadClanTop);
}

Task<bool> ClanRegionEditFlow::Setup(bool isExcludeSelfRegion, std::function<void()> onSelectCallback) {
  m_OnSelectCallback = std::move(onSelectCallback);
  const auto answer = co_await ClanDataManager::GetRegionSelectData::WWW({isExcludeSelfRegion});
  if (!answer) co_return false;
  co_await m_ClanRegionSelectTop->SetupChoice(answer->charaSelectDataList, m_ClanRegionDetailModal,
                                              [this] { Decide(); });
  co_return true;
}

void ClanRegionEditFlow::Decide() {
  // TellStory takes the region by value, so its coroutine keeps a copy whatever the ring selects
  // later.
  m_Owner.Start(TellStory(m_ClanRegionSelectTop->Selected().detail));
  if (m_OnSelectCallback) m_OnSelectCallback();
}

Task<> ClanRegionEditFlow::TellStory(ClanRegionSelectDetailData region) {
  co_await Overlay::Cover();
  // Copies the id, since `region` lives only as long as this coroutine and the story may end after
  // it.
  const auto atEnd = [this, id = region.regionId] { m_Owner.Start(clanRegionEditExec(id)); };
  co_await PlayStoryUtility::CallStory(
      region.welcomeStoryId, [this] { CoverScreen(); }, atEnd, PlayStoryUtility::UseUI::All);
}

void ClanRegionEditFlow::CoverScreen() {
  // Runs up to twice in one pass, from the story's callback and again from clanRegionEditExec. The
  // second time the detail is already hidden, hence the check.
  if (UI::ModalObject& detail = m_ClanRegionDetailModal->ModalObject(); detail.IsShow()) detail.Hide();
  m_Fader->SetActive(true);
}

Task<> ClanRegionEditFlow::clanRegionEditExec(int m_region_id) {
  CoverScreen();  // a story that couldn't be had has not done it
  co_await PlayStoryUtility::KillStory(nullptr);
  co_await Overlay::Cover();
  ClanDataManager& data = *ClanDataManager::Instance();
  auto request = ClanDataManager::Setting::Request::Of(data.GetTClan());
  // The request is built from the own clan, and only the region is replaced.
  request.m_region_id = m_region_id;
  const auto answer = co_await ClanDataManager::Setting::WWW(request);
  if (!answer) co_return co_await Recover(answer.errorModal);

  m_CompleteModal->SetMessageText(
      true, Fill("所属勢力を「{0}」にしました。\nクランTOPに戻ります。", data.GetMClanRegion().name));
  co_await LoadingManager::Instance()->HideAsync();
  m_CompleteModal->Show();
}

/// The screen has given up its header for the story, so it is loaded anew once the error has been read.
Task<> ClanRegionEditFlow::Recover(Ref<UI::ModalObject> errorModal) {
  const CommonErrorModal& commonError = *LoadingManager::Instance()->GetErrorModal();
  // Asked here and again after the wait below: once the common dialog is leaving, LoadClanTop must
  // not start a second move.
  if (commonError.IsLeaving()) co_return;
  m_Fader->SetActive(false);
  co_await LoadingManager::Instance()->HideAsync();
  // An error dialog handed over with the answer is shown here and reloads the screen when it has
  // hidden. Without one, the common dialog does the telling and the reload waits for it to close.
  if (errorModal) {
    errorModal->SetHideEndEvent(LoadClanTop);
    errorModal->Show();
    co_return;
  }
  co_await While([&] { return commonError.IsShow(); });
  if (!commonError.IsLeaving()) LoadClanTop();
}

}  // namespace Tessmoor::Rix::Clan
