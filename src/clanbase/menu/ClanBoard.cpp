/*
 * Shows the clan's posts and lets members write, like and delete them. `UpdateBoard` fetches the
 * posts and builds a row for each, and posting and deleting end in it, so that the list comes from
 * the server again. A like is the exception: the row corrects its own count. Rows hand deleting
 * and the list of likers to the board, which owns the dialogs for them.
 */
#include "clanbase/menu/ClanBoard.h"

#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "base/Text.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanScreens.h"
#include "clanbase/ClanMenuBase.h"
#include "storage/UnixTime.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Clan {

using UI::ModalObject;

/// Above the board, which stays as it is.
static void ShowError(const Ref<ModalObject>& errorModal) {
  // An answer may have failed without bringing a dialog; then nothing is shown.
  if (errorModal) ModalManager::Instance()->ShowOverlaid(*errorModal);
}

ClanBoardNode::ClanBoardNode() = default;

void ClanBoardNode::Init(ClanBoard& board) {
  m_UnitListNode->Init();
  m_NiceButton->onClick.Set([this] { Start(clickNiceButton()); });
  // The id is read at the click, not here, so `Init` may run before `SetData`.
  m_NiceTextButton->onClick.Set([this, &board] { Start(board.ClickNiceTextButton(m_TClanBoard.id)); });
  m_DeleteButton->onClick.Set([this, &board] { board.ClickDeleteButton(m_TClanBoard.id); });
}

// Needs both `SetData` calls before it, or at least the one for the post when its author is
// unknown.
void ClanBoardNode::Setup(int64_t boardCheckLastUnixTime) {
  using Icon = Common::UI::UnitListNode;
  m_UnitListNode->SetMCharaId(m_Player.m_chara_id).Display(m_Player.m_chara_id > 0 ? Icon::UnitIcon : Icon::None);
  m_NameText->SetText(m_Player.user_name);
  m_CommentText->SetText(m_TClanBoard.comment);
  std::string created = m_TClanBoard.created;
  // Works on a copy, since the date is parsed from the original further down: "2020-01-31" is
  // shown as "2020/01/31".
  std::ranges::replace(created, '-', '/');
  m_CreatedText->SetText(created);
  ShowNiceCount();

  const ClanDataManager& data = *ClanDataManager::Instance();
  // The author may delete, and so may the leader. The own member record is asked for only once it
  // is clear that the player is in a clan.
  m_DeleteButton->SetActive(m_TClanBoard.t_member_id == OwnMemberId() ||
                            (data.IsClanEntry() && data.GetMyTClanMember().IsLeader()));
  const auto time = DateTime::Parse(m_TClanBoard.created);  // in Japan
  // Taking off the offset turns Japanese time into UTC, so 09:00 there is compared as 00:00. A
  // post from the very second of the last check counts as new, and a date that can't be parsed
  // gives no mark.
  m_NewIcon->SetEnabled(time &&
                        UnixTime::FromDateTime(*time) - UnixTime::UnixTimeTimeZoneOffset >= boardCheckLastUnixTime);
}

/// The same call takes a like back.
Task<> ClanBoardNode::clickNiceButton() {
  const Overlay overlay = co_await Overlay::Show();
  const auto answer = co_await ClanDataManager::BoardNice::WWW({m_TClanBoard.id});
  if (!answer) co_return co_await ModalManager::Instance()->ShowNext(answer.errorModal);
  // Keeps the row in step without a reload: if the own id was in the list it is taken out,
  // otherwise it is added. Three likes with the player's own among them become two.
  if (std::erase(m_TClanBoard.nice_t_member_id, OwnMemberId()) == 0)
    m_TClanBoard.nice_t_member_id.push_back(OwnMemberId());
  ShowNiceCount();
}

ClanBoard::ClanBoard() = default;

void ClanBoard::Init() {
  m_ModalObject = &MakeDialog(NodeName(), "掲示板", ModalObject::SizeType::Large).SetContents(GetNode());
  // Scrolls once more when the dialog has opened, as the posts are laid out before it is shown.
  m_ModalObject->AddShowEndEvent([this] { updateVerticalPosition(); });
  ClearRows(*m_ClanBoardNode);

  m_PostButton->Setup(Common::UI::ButtonType::btns_normal_m, "書き込む");
  // Stays off until something has been typed.
  m_PostButton->SetInteractable(false);
  m_PostButton->button()->SetButtonOnClick([this] { Start(ClickPostButton()); });
  m_PostInput->onChange.Set([this](const std::string& text) { m_PostButton->SetInteractable(!text.empty()); });

  m_DeleteConfirmModal = &MakeMessageDialog("DeleteConfirmModal", "", "書き込みを削除しますか？",
                                            ModalObject::DefaultButtonsType::CancelOK);
  m_DeleteConfirmModal->SetWindowSize(ModalObject::SizeType::DoubleSmall);
  m_NiceMemberListModal = &MakeMessageDialog("NiceMemberListModal", "「いいね」を行ったメンバー", "");
  m_NiceMemberListModal->SetWindowSize(ModalObject::SizeType::Medium);
  m_NiceMemberListModal->Find<Text>("Contents/WindowMessage")->leastSize = 11;  // a whole clan has to fit
}

void ClanBoard::Show() { m_ModalObject->Show(); }

Task<bool> ClanBoard::UpdateBoard() {
  Overlay overlay = co_await Overlay::Show();
  const auto answer = co_await ClanDataManager::Board::WWW({.page = 0});
  // Comes before the check for an error, so a failed load leaves an empty list and not the old
  // posts.
  ClearRows(*m_ClanBoardNode);
  // An empty board and a failed load both have no rows, but only the first gets this text.
  m_NothingText->SetActive(answer && answer->tClanBoard.empty());
  if (!answer) {
    ShowError(answer.errorModal);
    co_return false;
  }
  for (const Data::TClanBoard& post : answer->tClanBoard) {
    ClanBoardNode& row = AddCopy(*m_ClanBoardNode);
    row.Init(*this);
    const auto author = std::ranges::find(answer->Player, post.t_member_id, &Data::Player::id);
    // A post whose author is not in the answer still gets its row, with the default player.
    if (author != answer->Player.end()) row.SetData(*author);
    row.SetData(post);
    row.Setup(answer->boardCheckLastUnixTime);
  }
  // The new rows need a frame to be laid out; scrolling at once would use the old height.
  co_await EndOfFrame();
  updateVerticalPosition();
  co_await overlay.Hide();
  co_return true;
}

Task<> ClanBoard::ClickPostButton() {
  const Overlay overlay = co_await Overlay::Show();
  const auto answer = co_await ClanDataManager::BoardPost::WWW({m_PostInput->GetText()});
  if (!answer) co_return ShowError(answer.errorModal);
  // Emptied only after success, so that a failed post keeps its text for another try.
  m_PostInput->SetText("");
  co_await UpdateBoard();
}

void ClanBoard::ClickDeleteButton(int64_t id) {
  // Set anew at each tap, because one dialog serves all rows and has to delete the post tapped
  // last.
  m_DeleteConfirmModal->SetButtonEvent(1, [this, id] { Start(deleteExec(id)); });
  ModalManager::Instance()->ShowOverlaid(*m_DeleteConfirmModal);
}

Task<> ClanBoard::deleteExec(int64_t id) {
  const Overlay overlay = co_await Overlay::Show();
  const auto answer = co_await ClanDataManager::BoardDelete::WWW({id});
  if (!answer) co_return ShowError(answer.errorModal);
  co_await UpdateBoard();
  // Reached only when the deletion went through; after an error the question stays open.
  m_DeleteConfirmModal->Hide();
}

Task<> ClanBoard::ClickNiceTextButton(int64_t id) {
  const Overlay overlay = co_await Overlay::Show();
  const auto answer = co_await ClanDataManager::BoardNicePlayer::WWW({id});
  if (!answer) co_return ShowError(answer.errorModal);
  std::string names;
  for (const Data::Player& player : answer->Player) names += AsTyped(player.user_name) + "\n";
  m_NiceMemberListModal->SetMessageText(true, names.empty() ? "いいねを行ったメンバーはいません。" : names);
  ModalManager::Instance()->ShowOverlaid(*m_NiceMemberListModal);
}

}  // namespace Tessmoor::Rix::Clan
