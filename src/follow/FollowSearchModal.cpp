/*
 * Shows a found player in one window and the outcome of following in a second. Init() creates both
 * windows and must run before Show(), which fills the card before opening the first. The OK button
 * leads to OnFollowButton(), which either refuses with an error text or starts the follow call.
 */
#include "follow/FollowSearchModal.h"

#include "app/ModalManager.h"
#include "follow/FollowDataManager.h"

namespace Tessmoor::Rix::Follow {

using UI::ModalObject;

FollowSearchModal::FollowSearchModal() = default;

void FollowSearchModal::Init() {
  m_Player->Init();
  ModalManager& dialogs = *ModalManager::Instance();
  m_TextModalObject = dialogs.CreateSceneModal(NodeName() + "Confirm");
  m_TextModalObject->Init();
  m_TextModalObject->SetWindowSize(ModalObject::SizeType::Medium)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::OK)
      .SetButtonEvent(0, [this] { m_TextModalObject->Hide(); })
      .SetCloseEvent([this] { m_TextModalObject->Hide(); });
  m_ModalObject = dialogs.CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(ModalObject::SizeType::Medium)
      .SetDisplayTitle(true, "検索結果")
      .SetContents(*m_Contents)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::CancelOK)
      .SetButtonEvent({[this] { m_ModalObject->Hide(); }, [this] { OnFollowButton(); }})
      .SetCloseEvent([this] { m_ModalObject->Hide(); });
}

void FollowSearchModal::Show(PlayerPtr player) {
  m_Player->SetData(std::move(player));
  m_Player->UpdateItem();
  m_ModalObject->Show();
}

// Both outcomes reuse the same text window, so its title and message are set anew before each
// display.
void FollowSearchModal::SetMessage(const std::string& title, const std::string& message) {
  m_TextModalObject->SetDisplayTitle(true, title).SetMessageText(true, message);
}

void FollowSearchModal::OnFollowButton() {
  const PlayerPtr& player = m_Player->Data();
  // Checked before the call because the card, unlike a list row, offers its OK button whatever the
  // flags are.
  if (player->follow_flg || player->block_flg) {
    SetMessage("エラー", "このユーザーはすでにフォローしているか\nブロックされているためフォローできません");
    ModalManager& dialogs = *ModalManager::Instance();
    dialogs.Start(dialogs.ShowNext(m_TextModalObject));
    return;
  }
  // The result window closes without waiting for the call; the confirmation appears only once the
  // callback runs.
  Start(FollowDataManager::Follow::WWW(player, [this](const PlayerPtr&) {
    SetMessage("確認", "フォローしました");
    m_TextModalObject->Show();
  }));
  m_ModalObject->Hide();
}

}  // namespace Tessmoor::Rix::Follow
