/*
 * Builds the three scene dialogs of a handover: notice, login and confirmation. Each leaves the
 * player's answer in a public field that HandoverProcess polls, and the confirmation also loads a
 * unit picture in the background.
 */
#include "shell/account/HandoverModals.h"

#include "app/ModalManager.h"
#include "assets/QuietDownloads.h"
#include "assets/ResourceManager.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Handover {

using UI::ModalObject;

const char* const HandoverNoticeModal::kMessage =
    "異なるOS間（iOS⇔Android）で引継ぎを行う場合\n未使用の有償神煌石は引継がれません\n"
    "異なるOS間で引継ぎを行った際に消滅した神煌石は\n補てんの対象外となりますのであらかじめご了承ください\n\n"
    "※iCloud及びGoogle等各種データバックアップでは\n　データ引継ぎは行えません";

void HandoverNoticeModal::Init() {
  Take(ModalManager::Instance()->CreateSceneModal(NodeName()), ModalObject::DefaultButtonsType::OK)
      .SetWindowSize(kSize.x, kSize.y)
      .SetDisplayTitle(true, "注意事項")
      .SetMessageText(true, kMessage, 0.7f)
      .SetBackKeyEventIdx(0)
      .SetButtonEvent(0, [this] { isPushedOk = true; });
}

// The flag is cleared before showing, since the OK button only ever sets it and an old press would
// end the next wait at once.
void HandoverNoticeModal::Show() {
  isPushedOk = false;
  AccountDialog::Show();
}

HandoverModal::HandoverModal() = default;

void HandoverModal::Init() {
  TakeLogin(ModalManager::Instance()->CreateSceneModal(NodeName()), "テスムーアID引継ぎ");
  modalObject()->SetWindowSize(660, 240);
}

HandoverConfirmModal::HandoverConfirmModal() = default;

void HandoverConfirmModal::Init() {
  // Makes one handler per button; the inner lambda copies the button because the parameter is gone
  // by the time of the press.
  auto push = [this](Btn button) {
    return [this, button] {
      pushedBtn = button;
      Hide();
    };
  };
  Take(ModalManager::Instance()->CreateSceneModal(NodeName()), ModalObject::DefaultButtonsType::CancelOK)
      .SetWindowSize(660, 360)
      .SetDisplayTitle(true, "テスムーアID引継ぎ確認")
      .SetContents(GetNode())
      .SetButtonEvent({push(Btn::Cancel), push(Btn::Ok)});
}

void HandoverConfirmModal::Setup(const ResponseHandoverConfirm& player) {
  // An earlier load is stopped first, so a slow picture of the previous player can't replace the
  // new one.
  Stop(m_IconTask);
  m_IconTask = Start(ShowUnitIcon(player.handoverMCharaId));
  m_PlayerNameText->SetText(player.handoverPlayerName);
  m_PlayerLvText->SetText(std::to_string(player.handoverPlayerLv));
  m_LastLoginText->SetText(player.handoverLastLogin);
}

Task<> HandoverConfirmModal::ShowUnitIcon(int64_t mCharaId) {
  m_UnitListNode->Init();  // its empty base, until the picture is there
  ResourceManager& resources = *ResourceManager::Instance();
  // Lives in the coroutine's frame and so spans the wait for the preload below.
  const QuietDownloads quiet;
  co_await resources.PreloadCharaIllustIcon(mCharaId);
  // The preload may end without a picture; then the empty base stays.
  if (resources.GetCharaIllustIcon(mCharaId)) {
    m_UnitListNode->SetMCharaId(mCharaId).Display(Common::UI::UnitListNode::UnitIcon);
  } else {
    resources.UnloadCharaIllustIcon(mCharaId);  // the game asks for it anew, after its download
  }
}

}  // namespace Tessmoor::Rix::Handover
