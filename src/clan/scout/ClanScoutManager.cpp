/*
 * Joins the lists of the scout screen to the flows that act on their members, and loads a list
 * when its tab is about to open. Init makes the connections, Setup adds the loading to the tabs,
 * fetches the badge and fills the first list.
 */
#include "clan/scout/ClanScoutManager.h"

#include "app/Waiting.h"
#include "clan/ClanDataManager.h"
#include "clan/member/MemberFlows.h"
#include "clan/member/ScoutLists.h"
#include "clan/scout/SearchID.h"
#include "ui/NoticeIcon.h"
#include "ui/TabObject.h"

namespace Tessmoor::Rix::Clan {

using Common::UI::ButtonType;

// Index 2 is left out, as no loading is tied to that tab.
static constexpr int kRecommendTab = 0, kSubscribeTab = 1, kInviteTab = 3;

ClanScoutManager::ClanScoutManager() = default;

void ClanScoutManager::Init() {
  ClanSubScreen::Init();
  // List and flow refer to each other: the list receives its flows first, and each flow is then
  // given the list in its own Init.
  m_ApplyMemberList->Init({m_RejectionFlow.Get(), m_AgreementFlow.Get()});
  m_AgreementFlow->Init(m_ApplyMemberList, ButtonType::btns_normal_blue_s, "承認");
  m_AgreementFlow->Setup();
  m_RejectionFlow->Init(m_ApplyMemberList, ButtonType::btns_normal_red_s, "拒否");
  m_RejectionFlow->Setup();

  m_InviteMemberList->Init({m_CancelFlow.Get()});
  m_CancelFlow->Init(m_InviteMemberList, ButtonType::btns_normal_red_s, "取り消す");
  m_CancelFlow->Setup();

  m_RecommendMemberList->Init({m_InvitationFlow.Get()});
  m_InvitationFlow->Init(m_RecommendMemberList, ButtonType::btns_normal_blue_s, "勧誘");
  m_InvitationFlow->Setup();

  m_SearchID->Init(*m_SearchIDResult);
}

Task<> ClanScoutManager::Setup() {
  m_TabObject->AddPreSwitchEvent(kRecommendTab, [this] { return UnderOverlay(m_RecommendMemberList->Setup()); });
  m_TabObject->AddPreSwitchEvent(kSubscribeTab, [this] { return UnderOverlay(SetupApplyMemberList()); });
  m_TabObject->AddPreSwitchEvent(kInviteTab, [this] { return UnderOverlay(m_InviteMemberList->Setup()); });
  const auto answer = co_await ClanDataManager::ClanAdminScout::WWW();
  // A failed call leaves the badge off.
  m_SubscribeBadge->SetBadge(answer && answer->subscribeBadge);
  // Loaded directly, without a tab switch; the event above serves later switches to this tab.
  co_await m_RecommendMemberList->Setup();
}

Task<> ClanScoutManager::SetupApplyMemberList() {
  co_await m_ApplyMemberList->Setup();
  // Cleared only when the list has been set up, so the badge stays on during the loading.
  m_SubscribeBadge->SetBadge(false);
}

}  // namespace Tessmoor::Rix::Clan
