/*
 * Joins the lists of invitations and applications to the member list and clan details that they
 * share, and to the flows behind their row buttons. The screen opens with the invitations loaded;
 * the applications are asked for when their tab is chosen.
 */
#include "clan/apply/ClanApplyListManager.h"

#include "app/Waiting.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanInfo.h"
#include "clan/list/ClanFlows.h"
#include "clan/list/ClanLists.h"
#include "clan/member/ClanMemberList.h"
#include "ui/NoticeIcon.h"
#include "ui/TabObject.h"

namespace Tessmoor::Rix::Clan {

using Common::UI::ButtonType;

static constexpr int kInvitationsTab = 0, kApplicationsTab = 1;

ClanApplyListManager::ClanApplyListManager() = default;

void ClanApplyListManager::Init() {
  ClanSubScreen::Init();
  m_ClanMemberList->Init();
  m_ClanInfo->Init();
  // A flow needs its list to take a settled row out, and the list needs its flows to make each
  // row's buttons, so both are wired here before `Setup` adds a row.
  m_CancelFlow->Init(m_ApplyList, ButtonType::btns_normal_red_s, "取り消し");
  m_CancelFlow->Setup();
  m_AgreementFlow->Init(m_InviteList, ButtonType::btns_normal_blue_s, "承認");
  m_AgreementFlow->Setup();
  m_RejectionFlow->Init(m_InviteList, ButtonType::btns_normal_red_s, "拒否");
  m_RejectionFlow->Setup();
  m_ApplyList->Init(m_ClanMemberList, m_ClanInfo, {m_CancelFlow.Get()});
  // The order in the braces is the order of the buttons on a row.
  m_InviteList->Init(m_ClanMemberList, m_ClanInfo, {m_RejectionFlow.Get(), m_AgreementFlow.Get()});
}

Task<> ClanApplyListManager::Setup() {
  m_TabObject->AddPreSwitchEvent(kInvitationsTab, [this] { return UnderOverlay(setupInviteList()); });
  m_TabObject->AddPreSwitchEvent(kApplicationsTab, [this] { return UnderOverlay(m_ApplyList->Setup()); });
  const auto answer = co_await ClanDataManager::ClanApply::WWW();
  // A failed answer counts as no badge.
  m_ScoutBadge->SetBadge(answer && answer->scoutBadge);
  co_await setupInviteList();
}

Task<> ClanApplyListManager::setupInviteList() {
  co_await m_InviteList->Setup();
  // Comes after the wait, so the badge stays up while the invitations load.
  m_ScoutBadge->SetBadge(false);
}

}  // namespace Tessmoor::Rix::Clan
