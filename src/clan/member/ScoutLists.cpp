/*
 * Loads players for the scout screen and builds a sortable list of rows from them. `Init` comes
 * first, as it stores the actions that each row later turns into buttons. `Setup` calls the
 * subclass's `Load` and rebuilds the rows only from a good answer; the subclasses differ in
 * nothing but the request.
 */
#include "clan/member/ScoutLists.h"

#include "app/ModalObject.h"
#include "clan/ClanDataManager.h"

namespace Tessmoor::Rix::Clan {

void ClanMemberListBase::Init(MemberActions clanMemberListFunctionFlow) {
  m_ClanMemberListFunctionFlowList = std::move(clanMemberListFunctionFlow);
  AddSortFunc(MemberSortType::Lv, "レベル", [](const auto& row) { return row.m_Player.lv; });
  AddSortFunc(MemberSortType::Power, "戦闘力", [](const auto& row) { return row.m_PartyCombatPower.combat_power; });
  ListController::Init();
}

Task<> ClanMemberListBase::Setup() {
  const auto answer = co_await Load();
  if (answer) SetupClanMemberListNode(*answer);
  // Checked apart from the answer, after any new rows are in place.
  if (answer.errorModal) answer.errorModal->Show();
}

void ClanMemberListBase::SetupClanMemberListNode(const Wire::Players& res) {
  DestroyAllNode();
  for (size_t i = 0; i < res.Player.size(); ++i) {
    ClanMemberListNode& row = AddNode();
    row.Init();
    // Powers belong to players by index. With 5 players and 3 powers, the rows at index 3 and 4
    // get a default record.
    row.DataSetup(res.Player[i], {}, {},
                  i < res.PartyCombatPower.size() ? res.PartyCombatPower[i] : Data::PartyCombatPower());
    row.Setup(m_ClanMemberListFunctionFlowList);
  }
  SetListCountText(GetNodeListCount(), res.MaxCount);
  sortList();
}

Task<Result<Wire::Players>> InviteMemberList::Load() { return ClanDataManager::GetSendInvitation::WWW(); }
Task<Result<Wire::Players>> RecommendMemberList::Load() { return ClanDataManager::RecommendMember::WWW(); }
Task<Result<Wire::Players>> ApplyMemberList::Load() { return ClanDataManager::GetSubscribe::WWW(); }

}  // namespace Tessmoor::Rix::Clan
