/*
 * Turns the server's answers into rows of clans. An answer holds separate tables for players,
 * members, clans, sizes and grades, which `ShowClans` joins by id into one row per leader. Two of
 * the lists request their answer, while the search list takes the one already kept.
 */
#include "clan/list/ClanLists.h"

#include "clan/ClanDataManager.h"
#include "clan/ClanInfo.h"
#include "clan/member/ClanMemberList.h"

namespace Tessmoor::Rix::Clan {

/// An empty row when there is none.
template <class Row>
static Row RowWith(const std::vector<Row>& rows, int64_t Row::* key, int64_t id) {
  const auto found = std::ranges::find(rows, id, key);
  return found == rows.end() ? Row() : *found;
}

void ClanListBase::Init(ClanMemberList* clanMemberList, ClanInfo* clanInfo, ClanActions clanListFunctionFlow) {
  m_ClanMemberList = clanMemberList;
  m_ClanInfo = clanInfo;
  m_ClanListFunctionFlowList = std::move(clanListFunctionFlow);
  // Added first, so it has index 0 and is the key a new list starts with.
  AddSortFunc(ClanSortType::Rank, "ランク", [](const auto& row) { return row.m_ClanGrade; });
  AddSortFunc(ClanSortType::MemberCount, "人数", [](const auto& row) { return row.m_MemberCount; });
  // Comes after the keys, since without any it would return before setting up the sort buttons.
  ListController::Init();
}

void ClanListBase::ShowClans(const Wire::Clans& res) {
  DestroyAllNode();
  for (const Data::Player& leader : res.Player) {
    // Leader 7 with a member row of clan 3 gives id 3, which then selects the clan, its size and
    // its grade. Without a member row the id is 0.
    const int64_t id = RowWith(res.tClanMember, &Data::TClanMember::t_member_id, leader.id).t_clan_id;
    const Data::TClan clan = RowWith(res.tClan, &Data::TClan::id, id);
    // An id of 0 marks the empty row that `RowWith` returns when it finds nothing.
    if (clan.id == 0) continue;
    AddClanListNode(clan, leader.user_name, RowWith(res.tClanCapacity, &Data::TClanCapacity::t_clan_id, id).num,
                    RowWith(res.tClanGrade, &Data::TClanGrade::t_clan_id, id).grade);
  }
  SetListCountText(GetNodeListCount(), res.MaxCount);
  // Keeps the key and order that the player chose last, and has to follow the adding of rows.
  sortList();
}

void ClanListBase::AddClanListNode(const Data::TClan& tClan, const std::string& leaderName, int memberCount,
                                   int grade) {
  ClanListNode& row = AddNode();
  row.Init(m_ClanMemberList, m_ClanInfo, m_ClanListFunctionFlowList);
  row.Setup(tClan, leaderName, memberCount, grade);
}

Task<> ApplyList::Setup() {
  if (const auto answer = co_await ClanDataManager::GetSubscribeRequest::WWW()) ShowClans(*answer);
}

Task<> InviteList::Setup() {
  if (const auto answer = co_await ClanDataManager::GetReceiveInvitation::WWW()) ShowClans(*answer);
}

Task<> ClanSearchResultList::Setup() {
  const ClanDataManager& cache = *ClanDataManager::Instance();
  ShowClans(cache.m_SearchResponse);
  // The buttons exist only once `ShowClans` has made the rows. They are hidden for a player who is
  // already in a clan.
  for (const auto& row : m_NodeList) row->SetFunctionButtonDisp(!cache.IsClanEntry());
  // Nothing is awaited here; this makes the function a coroutine, as the `Task` it returns
  // requires.
  co_return;
}

}  // namespace Tessmoor::Rix::Clan
