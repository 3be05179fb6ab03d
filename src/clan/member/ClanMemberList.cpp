/*
 * Fills a dialog with one row for each player of a clan, and turns the same dialog into a picker
 * for administration actions. `Init` has to run first, because it makes the dialog and finds the
 * pattern that `DataSetup` copies. `DataSetup` awaits the request, then joins four dictionaries of
 * the data manager by player id. The picker runs that same load and afterwards hides the rows that
 * don't qualify.
 */
#include "clan/member/ClanMemberList.h"

#include "app/Waiting.h"
#include "base/Extensions.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanScreens.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Clan {

ClanMemberList::ClanMemberList() = default;

void ClanMemberList::Init() {
  m_ModalObject = &MakeDialog(NodeName(), "メンバーリスト", UI::ModalObject::SizeType::Large).SetContents(GetNode());
  m_ClanMemberListNode = m_ScrollViewContent->GetBelow<ClanMemberListNode>(true);
  m_ClanMemberListNode->SetActive(false);
}

Task<bool> ClanMemberList::DataSetup(int64_t t_clan_id, MemberActions functions) {
  using DictionaryExtension::GetValueOrDefault;
  Overlay overlay = co_await Overlay::Show();
  const auto answer = co_await ClanDataManager::ClanMemberList::WWW({t_clan_id});
  // The old rows go before the answer is checked, which is why a failed load ends with none. The
  // exchange empties the vector first, so it holds no reference to a destroyed row.
  for (const auto& row : std::exchange(m_ClanMemberListNodeList, {})) Node::Destroy(&row->GetNode());
  if (!answer) co_return false;
  const ClanDataManager& cache = *ClanDataManager::Instance();
  for (const auto& [id, player] : cache.m_PlayerDic) {
    ClanMemberListNode& row = AddCopy(*m_ClanMemberListNode, *m_ScrollViewContent);
    row.Init();
    row.DataSetup(player, GetValueOrDefault(cache.m_TClanMemberDic, id),
                  GetValueOrDefault(cache.m_TClanBattleMemberPointDic, id),
                  GetValueOrDefault(cache.m_PartyCombatPowerDic, id));
    // Has to follow the row's `DataSetup`, since it writes out the records stored there.
    row.Setup(functions);
    m_ClanMemberListNodeList.emplace_back(&row);
  }
  co_await overlay.Hide();
  co_return true;
}

Task<> ClanMemberList::Show(int64_t t_clan_id) {
  if (co_await DataSetup(t_clan_id, {})) Show();
}

void ClanMemberList::Show() {
  m_ModalObject->Show();
  m_ScrollRect->StopInertia();
  m_ScrollRect->SetVertical(1);
}

// The picker.

static bool CanBePicked(ClanAdminMemberType type, const ClanMemberListNode& row) {
  // The own row is out for every type. `Exile` then takes anyone, while both assignments refuse
  // the leader. A sub-leader is refused only for `SubLeaderAssign` and can therefore still be made
  // leader.
  if (row.GetId() == OwnMemberId()) return false;
  if (type == ClanAdminMemberType::Exile) return true;
  const Data::TClanMember& member = row.m_TClanMember;
  return !member.IsLeader() && !(type == ClanAdminMemberType::SubLeaderAssign && member.IsSubLeader());
}

static std::pair<const char*, const char*> TitleAndDescription(ClanAdminMemberType type) {
  switch (type) {
    case ClanAdminMemberType::Exile:
      return {"クラン追放", "クランを追放するメンバーを選択してください"};
    case ClanAdminMemberType::LeaderAssign:
      return {"リーダー譲渡", "リーダーを譲渡するメンバーを選択してください"};
    case ClanAdminMemberType::SubLeaderAssign:
      return {"サブリーダー任命", "サブリーダーに任命するメンバーを選択してください"};
  }
  return {"", ""};
}

std::string ClanAdminMemberTypeExtension::GetName(ClanAdminMemberType type) { return TitleAndDescription(type).first; }

ClanAdminMemberList::ClanAdminMemberList() = default;

Task<bool> ClanAdminMemberList::DataSetup(ClanAdminMemberType type, int64_t t_clan_id, MemberActions functions) {
  // After a failure the title, the description and the text for an empty list stay as they were.
  if (!co_await ClanMemberList::DataSetup(t_clan_id, std::move(functions))) co_return false;
  bool isAnyLeft = false;
  for (const auto& row : m_ClanMemberListNodeList) {
    const bool stays = CanBePicked(type, *row);
    row->SetActive(stays);
    isAnyLeft |= stays;
  }
  // If the own row is the only one loaded, no row stays and the text appears.
  m_NothingText->SetActive(!isAnyLeft);
  setType(type);
  co_return true;
}

void ClanAdminMemberList::setType(ClanAdminMemberType type) {
  m_ModalObject->SetDisplayTitle(true, ClanAdminMemberTypeExtension::GetName(type));
  m_Description->SetText(TitleAndDescription(type).second);
}

// Only hides the row, which remains in the vector until the next `DataSetup` destroys it. An id
// without a row changes nothing.
void ClanAdminMemberList::DeleteNode(int64_t t_member_id) {
  for (const auto& row : m_ClanMemberListNodeList) {
    if (row->GetId() == t_member_id) row->SetActive(false);
  }
}

}  // namespace Tessmoor::Rix::Clan
