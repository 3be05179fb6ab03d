/*
 * Carries out the actions behind the buttons of a clan's row. `StartFlow` remembers the clan and
 * opens the first dialog, `Send` makes the call with that clan's id, and `OnOutcome` takes the row
 * out once the matter is settled. Applying departs from this: its first step depends on the
 * player's own membership, its closing words on the answer, and its row stays.
 */
#include "clan/list/ClanFlows.h"

#include "clan/ClanDataManager.h"
#include "clan/ClanScreens.h"
#include "clan/list/ClanLists.h"

namespace Tessmoor::Rix::Clan {

void ClanListFunctionBase::Init(ClanListBase* listController, ButtonType type, std::string text) {
  m_ListController = listController;
  m_ButtonType = type;
  m_ButtonText = std::move(text);
}

void ClanListFunctionBase::StartFlow(const Data::TClan& tClan) {
  // A copy, since the row that owns `tClan` may be destroyed while the flow still needs it. It
  // must be set before the first step.
  m_t_clan = tClan;
  StartFlowImpl(FirstStep());
}

void ClanListFunctionBase::OnOutcome(const Outcome& outcome) {
  if (IsSettled(outcome)) m_ListController->DeleteNode(m_t_clan.id);
}

// The completion text is empty because `WordCompletion` sets it from the answer.
ClanApplyFlow::ClanApplyFlow() : ClanListFunctionBase({"加入申請", "このクランに加入申請を行いますか？", ""}) {}

void ClanApplyFlow::Setup() {
  AddDialog(WarningLeader, "リーダーは申請できません。\nリーダー権限を渡すか解散してから\n加入申請をしてください",
            UI::ModalObject::DefaultButtonsType::OK);
  ConfirmFlow::Setup();
}

ConfirmFlow::Flow ClanApplyFlow::FirstStep() {
  const ClanDataManager& cache = *ClanDataManager::Instance();
  // Without a clan, the question from the constructor is used.
  if (!cache.IsClanEntry()) return Confirm;
  if (cache.GetMyTClanMember().IsLeader()) return WarningLeader;
  GetModal(Confirm)->SetMessageText(
      true, "加入申請が承諾されると\n現在所属しているクランを脱退することになります。\nよろしいでしょうか？");
  return Confirm;
}

Task<Outcome> ClanApplyFlow::Send() {
  const auto answer = co_await ClanDataManager::Subscribe::WWW({m_t_clan.id});
  // An own member row in the answer means that the clan admitted the player at once: a count of 1
  // becomes true, 0 false. The words must be set before the outcome is returned.
  if (answer) WordCompletion(std::ranges::count(answer->tClanMember, OwnMemberId(), &Data::TClanMember::t_member_id));
  co_return answer.WithoutRecord();
}

void ClanApplyFlow::WordCompletion(bool isAdmitted) {
  UI::ModalObject& dialog = *GetModal(Complete);
  if (isAdmitted) {
    dialog.SetMessageText(true, "クランへの加入が完了しました。\nクランTOPに戻ります。");
    SetWayOut(Complete, LoadClanTop);
    return;
  }
  // The clan was listed as `Auto`, yet the answer has no own member row, so the application now
  // waits for approval and the text says that the setting has changed.
  dialog.SetMessageText(true, m_t_clan.GetClanSubscribe() == Data::ClanSubscribe::Auto
                                  ? "クランの設定が手動認証に変更されました。\n加入申請が完了しました。"
                                  : "クランへの加入申請が完了しました。");
  // Set anew in this branch too, because the dialog is reused and could still lead to the clan top
  // from an earlier admission.
  SetWayOut(Complete, [&dialog] { dialog.Hide(); });
}

ApplyCancelFlow::ApplyCancelFlow()
    : ClanListFunctionBase({"申請取り下げ", "クラン加入申請を取り下げますか？", "クラン加入申請を取り下げました"}) {}

Task<Outcome> ApplyCancelFlow::Send() { return ClanDataManager::SubscribeCancel::WWW({m_t_clan.id}); }

InvitationAgreementFlow::InvitationAgreementFlow()
    : ClanListFunctionBase({"勧誘承認", "クランからの勧誘を承認しますか？", "クランからの勧誘を承認しました"}) {}

void InvitationAgreementFlow::Setup() {
  ConfirmFlow::Setup();
  // Accepting makes the player a member, so the flow ends at the clan top and not on this list.
  SetWayOut(Complete, LoadClanTop);
}

Task<Outcome> InvitationAgreementFlow::Send() { return ClanDataManager::InvitationAgreement::WWW({m_t_clan.id}); }

InvitationRejectionFlow::InvitationRejectionFlow()
    : ClanListFunctionBase({"勧誘拒否", "クランからの勧誘を拒否しますか？", "クランからの勧誘を拒否しました"}) {}

Task<Outcome> InvitationRejectionFlow::Send() { return ClanDataManager::InvitationRejection::WWW({m_t_clan.id}); }

}  // namespace Tessmoor::Rix::Clan
