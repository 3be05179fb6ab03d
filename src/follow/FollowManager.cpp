/*
 * Runs the follow screen: prepares its pages, switches between them and opens its modals.
 * FollowController calls Init from Prepare, and its Setup fetches the data, shows the header and
 * then runs the manager's Setup. The tabs share followObject, while the unit list has an object of
 * its own; ReplaceContents swaps them and is the one place that sets nowPhase. What the pages need
 * to know of each other goes through SelectData.
 */
#include "follow/FollowManager.h"

#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "app/SubtutorialManager.h"
#include "assets/BackgroundManager.h"
#include "core/definitions/RixDef.h"
#include "core/player/DataManager.h"
#include "follow/FollowDataManager.h"
#include "follow/FollowNode.h"
#include "follow/FollowObject.h"
#include "follow/FollowSearchModal.h"
#include "follow/SupportUnitListObject.h"
#include "header/CommonHeaderManager.h"
#include "ui/UnitDetailModal.h"

namespace Tessmoor::Rix::Follow {

FollowManager::FollowManager() = default;

void FollowManager::Init() {
  SceneBaseManager::Init();
  m_TextModalObject = ModalManager::Instance()->CreateSceneModal(NodeName() + "TextModal");
  m_TextModalObject->Init();
  m_TextModalObject->SetCloseEvent([this] { m_TextModalObject->Hide(); });
  followSearchModal->Init();
  followObject->Init();
  supportUnitListObject->Init();
}

Task<> FollowManager::Setup() {
  co_await followObject->Setup();
  // The loading screen goes once the tabs are ready; the unit list is built after that, so the
  // player needn't wait for it.
  co_await LoadingManager::Instance()->HideAsync();
  co_await supportUnitListObject->CreateList();
  SubtutorialManager& help = *SubtutorialManager::Instance();
  if (!help.IsReadSubtutorial(Data::SubtutorialKind::Follow)) co_await help.Show(Data::SubtutorialKind::Follow);
  // Setup ends only when the help is no longer on display.
  co_await While([] { return SubtutorialManager::Instance()->IsDisp(); });
}

void FollowManager::ShowHeader() {
  using RixDef::Common::HeaderTitle;
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetImageHeaderTitle(HeaderTitle::Follow);
  header.SetBackBtnEvent([this] { OnBackButton(); });
  header.ShowButtonHeader();
}

void FollowManager::Show() { m_MainCanvas->SetEnabled(true); }

void FollowManager::Hide() {
  m_MainCanvas->SetEnabled(false);
  followObject->Hide();
}

Task<> FollowManager::OnReturn() {
  // The result is dropped here: if the fetch fails, the page is shown again with the data it has.
  co_await Controller->Reload();
  ShowHeader();
  // What was open on top may have changed the players as well as the units.
  co_await ReplaceContents(nowPhase);
  co_await SceneBaseManager::OnReturn();
}

void FollowManager::OnBackButton() {
  if (nowPhase == Phase::UnitList) {
    // Leaving the unit list without a choice returns to the places instead of closing the screen,
    // and the buddy mark must not linger.
    SelectData.isBuddy = false;
    Start(ReplaceContents(Phase::EditTab));
    return;
  }
  PopScene();
}

void FollowManager::OnDestroy() {
  // When the whole program shuts down, DataManager may be gone before this object, hence the
  // check.
  if (m_ReadFlg && DataManager::Instance()) DataManager::Instance()->UnitRead();
}

void FollowManager::UpdateItem() { followObject->UpdateItem(); }
void FollowManager::UpdateSelectItem(const TFollowPlayer& player) { followObject->UpdateSelectItem(nowPhase, player); }

Task<> FollowManager::ReplaceContents(Phase next) {
  // The same phase hides nothing, which lets OnReturn show the current page afresh. From FollowTab
  // to BlockTab followObject is hidden and shown again; from EditTab to UnitList it gives way to
  // the other object.
  if (next != nowPhase) nowPhase == Phase::UnitList ? supportUnitListObject->Hide() : followObject->Hide();
  // Set before Show, which takes no argument, so the page to open is known only from here.
  nowPhase = next;
  if (next == Phase::UnitList) {
    supportUnitListObject->Show();
  } else {
    co_await followObject->Show();
  }
}

void FollowManager::ShowFollowSearchModal(PlayerPtr player) { followSearchModal->Show(std::move(player)); }

void FollowManager::ShowBlockCheckModal(Ref<FollowNode> node) {
  // One modal serves each question, so title, text and buttons are set anew every time. The
  // actions follow the order of CancelOK: the first only closes, the second closes and starts the
  // block on the row.
  m_TextModalObject->SetDisplayTitle(true, "ブロック確認")
      .SetMessageText(
          true, "相手をブロックしますか？\n\n<color=#ff0000>※ブロックすると相手のフォローが解除されます。</color>")
      .SetDefaultButtons(UI::ModalObject::DefaultButtonsType::CancelOK)
      .SetWindowSize(UI::ModalObject::SizeType::Small)
      .SetButtonEvent({[this] { m_TextModalObject->Hide(); },
                       [this, node] {
                         m_TextModalObject->Hide();
                         node->Start(node->Block());
                       }});
  m_TextModalObject->Show();
}

Task<> FollowManager::ShowUnitDetailModal(UnitPtr main, UnitPtr buddy) {
  return ModalManager::Instance()->UnitDetailModal()->Show(std::move(main), std::move(buddy));
}

void FollowController::Prepare() { FollowManager::Instance()->Init(); }

Task<bool> FollowController::Reload() {
  const bool answered = co_await FollowDataManager::Instance()->Setup();
  // The background is shown even if the fetch failed; the caller gets the result afterwards.
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::Follow);
  co_return answered;
}

Task<> FollowController::Setup() {
  // On entering the screen the result goes to Need, whereas OnReturn carries on without it.
  Need(co_await Reload());
  // Comes before the manager's Setup, which takes the loading screen away, so the header is in
  // place by then.
  FollowManager::Instance()->ShowHeader();
  co_await FollowManager::Instance()->Setup();
}

}  // namespace Tessmoor::Rix::Follow
