/*
 * Builds the ranking rows and narrows them to a region. Setup prepares the choices, DataSetup
 * replaces the rows and applies the current choice, and the switch moves to the next choice and
 * filters again without asking the server.
 */
#include "war/ranking/RankingLists.h"

#include "clan/ClanInfo.h"
#include "clan/member/ClanMemberList.h"
#include "ui/DisplayExchangeObject.h"
#include "war/WarDataManager.h"

namespace Tessmoor::Rix::War {

template <class NodeType>
void RankingListBase<NodeType>::Setup() {
  m_FilterTypeList = {{"全勢力", 0}};
  for (const Data::MClanRegion& region : WarDataManager::Instance()->m_CommonData.m_clan_region_arr) {
    m_FilterTypeList.push_back({region.name, region.id});
  }
  // The choice outlasts a new Setup, so it is brought back into range if the list has shrunk:
  // index 5 of 4 entries becomes 1. The entry for all regions keeps the divisor above 0.
  m_FilterTypeIndex %= m_FilterTypeList.size();
  DisplayExchangeObject& button = *this->m_DisplayExchangeObject;
  button.Setup("", "");  // the choice isn't kept
  button.UpdateExchangeItem(m_FilterTypeList[m_FilterTypeIndex].name);
  button.AddEvent([this, &button] {
    m_FilterTypeIndex = (m_FilterTypeIndex + 1) % m_FilterTypeList.size();
    button.UpdateExchangeItem(m_FilterTypeList[m_FilterTypeIndex].name);
    FilterRankingList();
  });
}

template <class NodeType>
void RankingListBase<NodeType>::FilterRankingList() {
  const int32_t region = m_FilterTypeList[m_FilterTypeIndex].region_id;
  const int shown =
      this->FilterList([region](const NodeType& row) { return region == 0 || row.GetRegionId() == region; });
  this->SetListCountText(shown, WarDataManager::kRankingMax);
  this->m_ScrollView->SetVertical(1);
}

// The template's bodies are in this file alone, so both row types must be instantiated here.
template class RankingListBase<ClanRankingListNode>;
template class RankingListBase<MemberRankingListNode>;

void ClanRankingList::Setup(Ref<Clan::ClanMemberList> memberListModal, Ref<Clan::ClanInfo> infoModal) {
  RankingListBase::Setup();
  m_ClanMemberListModal = memberListModal;
  m_ClanInfoModal = infoModal;
}

Task<> ClanRankingList::DataSetup(std::vector<ClanRankingData> rows) {
  DestroyAllNode();
  for (const ClanRankingData& row : rows) co_await AddNode().Setup(m_ClanMemberListModal, m_ClanInfoModal, row);
  // Comes last, since the filter asks each row for its region.
  FilterRankingList();
}

Task<> MemberRankingList::DataSetup(std::vector<MemberRankingData> rows) {
  DestroyAllNode();
  for (const MemberRankingData& row : rows) co_await AddNode().Setup(row);
  FilterRankingList();
}

}  // namespace Tessmoor::Rix::War
