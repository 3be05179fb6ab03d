/*
 * Carries out the actions behind the buttons of a player's row: a confirmation, a request and a
 * reaction to its outcome. The player's id is the state that ties these steps together. The scout
 * flows take a settled player out of their list through its controller. The administration flows
 * hold the picker instead, where an exile hides the row and a role change leads away from the
 * screen.
 */
#include "clan/member/MemberFlows.h"

#include "clan/ClanDataManager.h"
#include "clan/ClanScreens.h"
#include "clan/member/ClanMemberList.h"
#include "clan/member/ScoutLists.h"

namespace Tessmoor::Rix::Clan {

void ClanMemberListFunctionBase::Init(ClanMemberListBase* listController, ButtonType type, std::string text) {
  m_ListController = listController;
  m_ButtonType = type;
  m_ButtonText = std::move(text);
}

void ClanMemberListFunctionBase::StartFlow(int64_t t_member_id) {
  // One flow object serves all the rows of a list, so the id is stored before the dialog starts;
  // `Send` and `OnOutcome` read it from here.
  m_t_member_id = t_member_id;
  StartFlowImpl(Confirm);
}

void ClanMemberListFunctionBase::OnOutcome(const Outcome& outcome) {
  // The controller is null for the administration flows, which makes this a no-op for them.
  if (m_ListController && IsSettled(outcome)) m_ListController->DeleteNode(m_t_member_id);
}

Wire::OfClanAndMember ClanMemberListFunctionBase::OwnClanAndTarget() const {
  return {ClanDataManager::Instance()->m_TClanSelf.id, m_t_member_id};
}

// On the scout screen.

InvitationFlow::InvitationFlow()
    : ClanMemberListFunctionBase({"スカウト申請", "このユーザーにスカウト申請しますか？", "スカウト申請を送りました"}) {
}

Task<Outcome> InvitationFlow::Send() { return ClanDataManager::Invitation::WWW(OwnClanAndTarget()); }

// The error for the invitation count says nothing final about this player, so the row stays. Other
// outcomes are judged by `IsSettled` in the base.
void InvitationFlow::OnOutcome(const Outcome& outcome) {
  // The player can still be invited when another invitation has been taken back.
  if (!outcome.Is(ClanError::ERROR_CLAN_SEND_INVITE_COUNT)) ClanMemberListFunctionBase::OnOutcome(outcome);
}

InviteCancelFlow::InviteCancelFlow()
    : ClanMemberListFunctionBase(
          {"スカウト申請取り消し", "このユーザーのスカウト申請を取り消しますか？", "スカウト申請を取り消しました"}) {}

// The member's id is enough here, whereas the other scout requests also carry the own clan's id.
Task<Outcome> InviteCancelFlow::Send() { return ClanDataManager::InvitationCancel::WWW({m_t_member_id}); }

SubscribeRejectionFlow::SubscribeRejectionFlow()
    : ClanMemberListFunctionBase({"加入申請拒否", "このユーザーの加入申請を拒否しますか？", "加入申請を拒否しました"}) {
}

Task<Outcome> SubscribeRejectionFlow::Send() { return ClanDataManager::SubscribeRejection::WWW(OwnClanAndTarget()); }

SubscribeAgreementFlow::SubscribeAgreementFlow()
    : ClanMemberListFunctionBase({"加入申請承認", "このユーザーの加入申請を承認しますか？", "加入申請を承認しました"}) {
}

Task<Outcome> SubscribeAgreementFlow::Send() {
  const auto answer = co_await ClanDataManager::SubscribeAgreement::WWW(OwnClanAndTarget());
  // When the approval has filled the clan, the completion dialog gets another text and a button to
  // the top screen. This happens before the outcome is handed back, and a failed answer skips it.
  if (answer && std::ssize(answer->tClanMember) >= ClanDataManager::kMemberCapacity) {
    GetModal(Complete)
        ->SetMessageText(true, "加入申請を承認しました。\n最大人数に達したため\nクランTOPに戻ります")
        .SetButtonEvent(0, LoadClanTop);
  }
  co_return answer.WithoutRecord();
}

// In the picker of the administration screen.

void ClanAdminMemberListFunctionBase::Init(ClanAdminMemberList* clanAdminMemberListModal, ButtonType type,
                                           std::string text) {
  // The picker is no `ClanMemberListBase`, so the base gets no controller and the picker is kept
  // separately.
  ClanMemberListFunctionBase::Init(nullptr, type, std::move(text));
  m_ClanAdminMemberListModal = clanAdminMemberListModal;
}

void ClanAdminMemberListFunctionBase::StartFlow(int64_t t_member_id) {
  m_t_member_id = t_member_id;
  // Passing the picker's dialog is the one difference from the base. It requires that both this
  // flow's `Init` and the picker's `Init` have run.
  StartFlowImpl(Confirm, m_ClanAdminMemberListModal->ModalObject());
}

ClanExileFlow::ClanExileFlow()
    : ClanAdminMemberListFunctionBase({.title = "クラン追放",
                                       .confirm = "このメンバーを追放しますか？",
                                       .complete = "このメンバーを追放しました",
                                       .confirm2 = "本当に追放してよろしいですか？"}) {}

Task<Outcome> ClanExileFlow::Send() { return ClanDataManager::Exile::WWW({m_t_member_id}); }

void ClanExileFlow::OnOutcome(const Outcome& outcome) {
  // Only a success hides the row; after an error the member can still be picked.
  if (outcome) m_ClanAdminMemberListModal->DeleteNode(m_t_member_id);
}

void RoleAssignFlow::Setup() {
  ConfirmFlow::Setup();
  SetWayOut(Confirm, [this] { Start(ModalManager::Instance()->ShowPrev(1)); });
  SetWayOut(Complete, LoadClanTop);
}

// Both role flows share this request and differ just in the role and the wording given to the
// constructor.
Task<Outcome> RoleAssignFlow::Send() { return ClanDataManager::Authority::WWW({m_t_member_id, int32_t(m_Role)}); }

ClanLeaderAssignFlow::ClanLeaderAssignFlow()
    : RoleAssignFlow(Data::ClanRole::Leader, {"リーダー譲渡", "このメンバーをリーダーにしますか？",
                                              "このメンバーをリーダーにしました。\nクランTOPに戻ります。"}) {}

ClanSubLeaderAssignFlow::ClanSubLeaderAssignFlow()
    : RoleAssignFlow(Data::ClanRole::SubLeader, {"サブリーダー任命", "このメンバーをサブリーダーにしますか？",
                                                 "このメンバーをサブリーダーにしました。\nクランTOPに戻ります。"}) {}

}  // namespace Tessmoor::Rix::Clan
