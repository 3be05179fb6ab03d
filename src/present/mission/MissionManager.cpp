/*
 * Prepares the mission screen, and carries a reward from the button to the message. The controller
 * loads player data, missions and item icons in turn before the manager builds the rows. `Receive`
 * sends the request that fits the tab; the data manager stores the new list, and
 * `ShowMissionModal` redraws the page from it and shows the server's text.
 */
#include "present/mission/MissionManager.h"

#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "assets/BackgroundManager.h"
#include "assets/ResourceManager.h"
#include "base/CoroutineSequence.h"
#include "core/definitions/RixDef.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "present/mission/MissionDataManager.h"
#include "present/mission/MissionObject.h"

namespace Tessmoor::Rix::Mission {

void MissionModal::Init() {
  using UI::ModalObject;
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  // One handler for both ways of closing, the close event and the OK button.
  const auto close = [this] { m_ModalObject->Hide(); };
  m_ModalObject->SetWindowSize(ModalObject::SizeType::MediumSmall)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::OK)
      .SetDisplayTitle(true, "受け取り確認")
      .SetCloseEvent(close)
      .SetButtonEvent(0, close);
}

void MissionModal::Show(const std::string& message) {
  m_ModalObject->SetMessageText(true, message, 0.7f);
  m_ModalObject->Show();
}

MissionManager::MissionManager() = default;

void MissionManager::Init() {
  SceneBaseManager::Init();
  missionObject->Init();
  missionModal->Init();
}

// Ends in `OnReturn`, so the first entry and each later return set header, background and music in
// the same way.
Task<> MissionManager::Setup() {
  co_await missionObject->Setup();
  co_await OnReturn();
}

Task<> MissionManager::OnReturn() {
  using RixDef::Common::HeaderTitle;
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetImageHeaderTitle(HeaderTitle::Mission);
  header.SetBackBtnEvent([this] { OnBackButton(); });
  header.ShowButtonHeader();
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::Mission);
  Start(SoundManager::Instance()->PlayBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Home01)));
  co_await SceneBaseManager::OnReturn();
}

void MissionManager::OnBackButton() {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  // The task is started on the header, so it does not hang on this manager.
  header.Start(header.ExecBackSceneEvent());
}

Task<> MissionManager::UpdateItem() { return missionObject->UpdateItem(); }

// The overlay stays up from the request until the modal is open, so no second claim can be tapped
// in between. When the call fails, `message` stays empty: no modal opens and the page keeps its
// rows.
Task<> MissionManager::Receive(Tab tab, int32_t clearCategory) {
  using M = MissionDataManager;
  Overlay overlay = co_await Overlay::Show();
  std::optional<std::string> message;
  if (tab == Tab::DailyTab) {
    if (auto answer = co_await M::DailyRecieve::WWW({clearCategory})) message = std::move(answer->message);
  } else {
    if (auto answer = co_await M::TotalRecieve::WWW({clearCategory})) message = std::move(answer->message);
  }
  if (message) co_await ShowMissionModal(tab, std::move(*message));
  co_await overlay.Hide();
}

Task<> MissionManager::ShowMissionModal(Tab tab, std::string message) {
  // A duration of 0 hides the pages at once, so the rows change unseen; they fade in again behind
  // the modal.
  missionObject->SetTabDOFade(0, 0);
  co_await missionObject->Redraw(tab);
  missionModal->Show(message);
  missionObject->SetTabDOFade(1, 0.18f);
}

void MissionController::Prepare() {
  // The header stays hidden during loading, until `OnReturn` shows it.
  CommonHeaderManager::Instance()->Hide();
  MissionManager::Instance()->Init();
}

Task<> MissionController::Setup() {
  Need(co_await DataManager::Instance()->GetCommonData());
  Need(co_await MissionDataManager::GetData::WWW());
  // The icons are all inserted at position 0, so they load side by side and `Play` lasts as long
  // as the slowest.
  const auto pictures = Common::CoroutineSequence::Create(this);
  ResourceManager& resources = *ResourceManager::Instance();
  const MissionDataManager& data = *MissionDataManager::Instance();
  for (const TMission& mission : data.tMissionDailyList)
    pictures->Insert(0, resources.PreloadItemIcon(mission.m_item_id));
  for (const TMission& mission : data.tMissionTotalList)
    pictures->Insert(0, resources.PreloadItemIcon(mission.m_item_id));
  co_await pictures->Play();
  // Comes last because the rows are built from the lists and icons loaded above.
  co_await MissionManager::Instance()->Setup();
}

}  // namespace Tessmoor::Rix::Mission
