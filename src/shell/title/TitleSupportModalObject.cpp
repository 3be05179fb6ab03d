/*
 * Builds the support dialog and binds its four buttons: two open another scene over the title, and
 * two hand over to the confirmation questions of TitleManager. Init creates the window; Setup
 * fetches the TitleManager instance, which has to exist by then.
 */
#include "shell/title/TitleSupportModalObject.h"

#include "app/ModalManager.h"
#include "app/TransitionSceneManager.h"
#include "shell/title/TitleManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

using Common::UI::CommonButton;

TitleSupportModalObject::TitleSupportModalObject() = default;

void TitleSupportModalObject::Init() {
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::LightSmall)
      .SetDisplayTitle(true, "サポート")
      .SetContents(GetNode())
      .SetCloseEvent([this] { Hide(); });
}

void TitleSupportModalObject::Setup() {
  const auto setup = [](CommonButton& button, const char* label, std::function<void()> action) {
    button.Setup(Common::UI::ButtonType::btns_common_dp_ll, label);
    button.button()->SetButtonOnClick(std::move(action));
  };
  // The pushes run on the title: this dialog and the screen under it go away on the way.
  TitleManager& title = *TitleManager::Instance();
  setup(*m_InfoButton, "お知らせ", [this, &title] { title.Start(OpenInformation()); });
  setup(*m_ContactButton, "お問い合わせ", [this, &title] { title.Start(OpenContact()); });
  setup(*m_CacheDeleteButton, "キャッシュデータ削除", [&title] { title.ShowCacheDeleteConfModal(); });
  setup(*m_AssetDeleteButton, "DLデータ削除", [&title] { title.ShowAssetDeleteConfModal(); });
}

Task<> TitleSupportModalObject::OpenInformation() {
  // The title and this dialog stay until the push has been awaited, whereas OpenContact hides them
  // first.
  co_await TransitionSceneManager::Instance()->PushTransition(
      TransitionScene::Create("Information", LoadMode::Additive));
  Hide();
  TitleManager::Instance()->Hide();
}

Task<> TitleSupportModalObject::OpenContact() {
  TitleManager::Instance()->Hide();
  Hide();
  // Written before the push, so that the flag is already set when the contact scene loads.
  // TitleManager::OpenDownload sets it back to false on the way into the game.
  SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_BINARY_FROM_TITLE_FLG, true);
  co_await TransitionSceneManager::Instance()->PushTransition(TransitionScene::Create("Contact", LoadMode::Additive));
}

}  // namespace Tessmoor::Rix
