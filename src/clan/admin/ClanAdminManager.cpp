/*
 * Runs the screen on which a clan is administered. Its controller calls Init, Setup and OnReturn
 * in that order: Init wires the parts together, Setup prepares the flows and then the buttons, and
 * OnReturn brings the screen up and loads the scout badge. The region flow reports its end through
 * m_State, which changes what the next OnReturn does.
 */
#include "clan/admin/ClanAdminManager.h"

#include "app/SceneMoves.h"
#include "clan/ClanDataManager.h"
#include "clan/admin/ClanSettingsEdit.h"
#include "clan/admin/LeaveFlows.h"
#include "clan/apply/ClanSearch.h"
#include "clan/member/MemberFlows.h"
#include "clan/region/ClanRegionEditFlow.h"
#include "header/CommonHeaderManager.h"

namespace Tessmoor::Rix::Clan {

ClanAdminManager::ClanAdminManager() = default;
ClanAdminManager::~ClanAdminManager() = default;

void ClanAdminManager::Init() {
  using Common::UI::ButtonType;
  ClanSubScreen::Init();
  m_ClanAdminMemberList->Init();
  m_ClanExileFlow->Init(m_ClanAdminMemberList, ButtonType::btns_selector_red_m, "追放");
  m_ClanLeaderAssignFlow->Init(m_ClanAdminMemberList, ButtonType::btns_selector_blue_m, "譲渡");
  m_ClanSubLeaderAssignFlow->Init(m_ClanAdminMemberList, ButtonType::btns_selector_blue_m, "任命");
  m_ClanSearch->Init();
  m_ClanNameEdit->Init();
  m_ClanCommentEdit->Init();
  m_ClanPolicyEdit->Init();
  // Made by hand and not found as a child, since it takes the screen and three of its parts by
  // reference. Those parts have to outlive it.
  m_ClanRegionEditFlow =
      std::make_unique<ClanRegionEditFlow>(*this, *m_ClanRegionSelectTop, *m_ClanRegionDetail, *m_Fader);
}

Task<> ClanAdminManager::Setup() {
  // What follows reads the player's member record and the clan's id, so the player must be in a
  // clan.
  Need(ClanDataManager::Instance()->IsClanEntry());
  co_await ShowClanRoom();
  // Must be finished before setupButtons, which reads the m_HasRegions set here.
  co_await setupModalFlow();
  setupButtons();
}

Task<> ClanAdminManager::setupModalFlow() {
  m_ClanSearch->Setup();
  m_HasRegions = co_await m_ClanRegionEditFlow->Setup(true, [this] { m_State = State::RegionSelectComplete; });
  m_ClanEscapeFlow->Setup();
  m_ClanDissolutionFlow->Setup();
  m_ClanLeaderAssignFlow->Setup();
  m_ClanSubLeaderAssignFlow->Setup();
  m_ClanExileFlow->Setup();
}

void ClanAdminManager::setupButtons() {
  using Type = ClanAdminMemberType;
  const ClanDataManager& data = *ClanDataManager::Instance();
  const bool leads = data.GetMyTClanMember().IsLeader();
  const bool manages = leads || data.GetMyTClanMember().IsSubLeader();
  // The type and the pointer are captured by value, because the tap comes after this method has
  // returned.
  const auto pick = [this](Type type, ClanAdminMemberListFunctionBase* action) {
    return [this, type, action] { Start(showMemberList(type, action)); };
  };
  // The role is read once, here. A plain member can press only search and escape; a sub-leader
  // also the sub-leader button and, while the clan has room, scout. A leader can press all but
  // escape, with scout again needing room and region needing m_HasRegions.
  const struct {
    CommonButton* button;
    const char* text;
    bool interactable;
    std::function<void()> onClick;
  } rows[] = {
      {m_NameButton, "クラン名変更", leads, [this] { m_ClanNameEdit->Show(); }},
      {m_CommentButton, "コメント編集", leads, [this] { m_ClanCommentEdit->Show(); }},
      {m_PolicyButton, "方針変更", leads, [this] { m_ClanPolicyEdit->Show(); }},
      {m_ScoutButton, "スカウト", manages && !data.IsCapacityLimit(), [] { PushScene("ClanScout"); }},
      {m_AuthorityButton, "リーダー譲渡", leads, pick(Type::LeaderAssign, m_ClanLeaderAssignFlow)},
      {m_SubLeaderButton, "サブリーダー任命", manages, pick(Type::SubLeaderAssign, m_ClanSubLeaderAssignFlow)},
      {m_ExileButton, "クラン追放", leads, pick(Type::Exile, m_ClanExileFlow)},
      {m_SearchButton, "クラン検索", true, [this] { m_ClanSearch->Show(); }},
      {m_EscapeButton, "クラン脱退", !leads, [this] { m_ClanEscapeFlow->StartFlow(); }},
      {m_RegionButton, "勢力変更", leads && m_HasRegions, [this] { m_ClanRegionEditFlow->Start(); }},
      {m_DissolutionButton, "クラン解散", leads, [this] { m_ClanDissolutionFlow->StartFlow(); }},
  };
  for (const auto& row : rows) {
    row.button->Setup(row.text);
    row.button->SetInteractable(row.interactable);
    row.button->button()->SetButtonOnClick(row.onClick);
  }
}

Task<> ClanAdminManager::OnReturn() {
  if (m_State == State::RegionSelectComplete) {
    // Back from the welcome story: the overlay stays for the call that follows.
    Show();
    // ClanSubScreen::OnReturn would show the header again, so this path returns before it.
    CommonHeaderManager::Instance()->Hide();
    co_return;
  }
  const auto answer = co_await ClanDataManager::ClanAdmin::WWW();
  // A failed call clears the badge and doesn't keep its last state.
  m_ScoutBadge->SetBadge(answer && answer->scoutBadge);
  co_await ClanSubScreen::OnReturn();
}

Task<> ClanAdminManager::showMemberList(ClanAdminMemberType type, Ref<ClanAdminMemberListFunctionBase> action) {
  const int64_t clan = ClanDataManager::Instance()->GetTClan().id;
  // The list stays hidden if its data could not be set up.
  if (co_await m_ClanAdminMemberList->DataSetup(type, clan, {action.Get()})) m_ClanAdminMemberList->Show();
}

}  // namespace Tessmoor::Rix::Clan
