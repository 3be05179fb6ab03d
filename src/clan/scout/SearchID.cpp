/*
 * Looks up a player by the public ID typed in and offers to invite the one found. onSearchButton
 * sends the number and passes the answer to ClanSearchIDResult::Show, which fills a member row and
 * opens the dialog; its OK button sends the invitation for that row. SearchID::Init also
 * initialises the result dialog, so that has to happen before the first search.
 */
#include "clan/scout/SearchID.h"

#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanScreens.h"
#include "clan/member/ClanMemberListNode.h"
#include "engine/Parse.h"
#include "engine/platform/Device.h"
#include "net/AppManager.h"

namespace Tessmoor::Rix::Clan {

using UI::ModalObject;

ClanSearchIDResult::ClanSearchIDResult() = default;

void ClanSearchIDResult::Init() {
  m_ClanMemberListNode->Init();
  m_ModalObject = &MakeDialog(NodeName(), "ID検索", ModalObject::SizeType::Free);
  // The handlers follow the order of CancelOK: the first hides, the second invites. The id is read
  // from the row at the moment of the tap, so the invitation goes to the player shown last.
  m_ModalObject->SetWindowSize(740, 400)
      .SetContents(GetNode())
      .SetDefaultButtons(ModalObject::DefaultButtonsType::CancelOK)
      .SetButtonEvent(
          {[this] { m_ModalObject->Hide(); }, [this] { Start(OnInvitationButton(m_ClanMemberListNode->GetId())); }});
  m_CompleteModal = &MakeMessageDialog(NodeName() + "Complete", "スカウト申請", "スカウト申請を送りました");
  m_SearchResultZeroModal = &MakeDialog(NodeName() + "SearchResultZeroModal", "ID検索", ModalObject::SizeType::Medium)
                                 .SetMessageText(true, "指定IDのユーザーはみつかりませんでした");
}

void ClanSearchIDResult::Show(const Wire::SearchUserID::Response& res) {
  if (res.Player.empty()) return m_SearchResultZeroModal->Show();
  // Only the first player is used, along with the first combat power. Without a power entry the
  // row gets a default one, so index 0 isn't read from an empty list.
  m_ClanMemberListNode->DataSetup(res.Player[0], {}, {},
                                  res.PartyCombatPower.empty() ? Data::PartyCombatPower() : res.PartyCombatPower[0]);
  m_ClanMemberListNode->Setup({});
  m_ModalObject->Show();
}

Task<> ClanSearchIDResult::OnInvitationButton(int64_t t_member_id) {
  // Stays until the coroutine ends and so covers the whole call.
  const Overlay overlay = co_await Overlay::Show();
  const auto answer =
      co_await ClanDataManager::Invitation::WWW({ClanDataManager::Instance()->m_TClanSelf.id, t_member_id});
  ModalManager& dialogs = *ModalManager::Instance();
  // Started on the manager and not awaited, so this coroutine can end and release the overlay
  // without waiting for the change of dialogs. A failed call shows its error dialog in place of
  // the success message.
  dialogs.Start(dialogs.ShowNext(answer ? m_CompleteModal : answer.errorModal));
}

SearchID::SearchID() = default;

void SearchID::Init(ClanSearchIDResult& result) {
  m_ClanSearchIDResult = &result;
  result.Init();
  const auto& own = AppManager::Instance()->TMember;
  // The own member may not be there, in which case the field stays empty. The number shown is the
  // scramble id, the kind the search takes, while an invitation is sent with the id from the
  // member row.
  m_MyIdText->SetText(own ? std::to_string(own->scramble_id) : "");
  m_ConfirmModal = &MakeMessageDialog(NodeName() + "Confirm", "確認", "コピーしました");
  m_CopyButton->Setup("コピー");
  m_CopyButton->button()->SetButtonOnClick([this] {
    // Reads the text at the tap, so it copies just what the field shows.
    Device::SetClipboard(m_MyIdText->GetText());
    m_ConfirmModal->Show();
  });
  m_SearchButton->Setup("検索");
  m_SearchButton->button()->SetButtonOnClick([this] { Start(onSearchButton()); });
}

Task<> SearchID::onSearchButton() {
  // Parsed before the overlay, so input that isn't a number ends here without a request.
  const auto scrambleId = ParseNumber<int64_t>(m_InputId->GetText());
  if (!scrambleId) co_return;  // nobody has such a number
  const Overlay overlay = co_await Overlay::Show();
  const auto answer = co_await ClanDataManager::SearchUserID::WWW({*scrambleId});
  // These two come with the common error dialog.
  const bool isTold =
      answer.Is(ClanError::ERROR_FOLLOW_ID_SEARCH_NOT_FIND) || answer.Is(ClanError::ERROR_FOLLOW_ID_SEARCH_NOT_MYSELF);
  if (answer) m_ClanSearchIDResult->Show(*answer);
  // For the two errors above this dialog is held back, or the player would be told twice.
  if (answer.errorModal && !isTold) answer.errorModal->Show();
}

}  // namespace Tessmoor::Rix::Clan
