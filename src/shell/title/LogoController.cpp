/*
 * Shows the logo once the storage permission is granted. Setup pauses, then AskForStorage
 * alternates between an explanation and a request until the permission is there, and only then
 * does the logo start. Explain builds its modal once and reuses it in later rounds.
 */
#include "shell/title/LogoController.h"

#include "app/ModalManager.h"
#include "assets/BackgroundManager.h"
#include "engine/platform/Permissions.h"
#include "header/CommonHeaderManager.h"
#include "media/LoadingManager.h"
#include "shell/title/LogoManager.h"

namespace Tessmoor::Rix {

void LogoController::Prepare() {
  BackgroundManager::Instance()->Hide();
  CommonHeaderManager::Instance()->Hide();
  LoadingManager::Instance()->Start(LoadingManager::Instance()->HideAsync());
  LogoManager::Instance()->Init();
}

Task<> LogoController::Setup() {
  co_await NextFrame();
  co_await Seconds(0.5);
  co_await AskForStorage();
  co_await LogoManager::Instance()->Present();
}

// Ends only with the permission granted. After NeverAskAgain mayAsk stays false, so the later
// rounds explain and then open the settings instead of asking.
Task<> LogoController::AskForStorage() {
  bool mayAsk = true;
  while (!Permissions::IsGranted(kStoragePermission)) {
    co_await Explain();
    if (mayAsk) {
      co_await Seconds(0.2);
      // The permission may have been granted during the explanation or the pause; then no request
      // is needed.
      if (Permissions::IsGranted(kStoragePermission)) break;
      mayAsk = co_await Permissions::Ask(kStoragePermission) != Permissions::Answer::NeverAskAgain;
    } else {
      co_await Permissions::OpenSettings();
    }
  }
}

Task<> LogoController::Explain() {
  if (!m_ConfirmModal) {
    m_ConfirmModal = ModalManager::Instance()->CreateSceneModal(NodeName() + "ConfirmModal");
    m_ConfirmModal->Init();
    m_ConfirmModal->SetWindowSize(UI::ModalObject::SizeType::Medium)
        .SetDefaultButtons(UI::ModalObject::DefaultButtonsType::OK)
        .SetDisplayCloseBtn(false)
        .SetDisplayTitle(true, "確認")
        .SetMessageText(true,
                        "ソルティナでは\nお客様のデータを安全に管理するため\n"
                        "「機器上の写真、メディア、ファイルへのアクセス」\nを利用しております。\n"
                        "データを安全に管理する目的以外では利用いたしません。\nゲームプレイ前に許可をお願いします。",
                        0.7f)
        .SetCloseEvent([this] { m_ConfirmModal->Hide(); });
  }
  // A fresh flag for each call, as the modal is reused. It is shared with the button's event,
  // which can outlive this coroutine.
  const auto accepted = std::make_shared<bool>(false);
  m_ConfirmModal->SetButtonEvent(0, [this, accepted] {
    *accepted = true;
    m_ConfirmModal->Hide();
  });
  // Only OK sets the flag. A modal closed in another way is shown again, once its closing
  // animation is over.
  while (!*accepted) {
    m_ConfirmModal->Show();
    co_await While([this] { return m_ConfirmModal->IsShow() || m_ConfirmModal->IsAnimation(); });
  }
}

}  // namespace Tessmoor::Rix
