/*
 * Fills the rows of the clan and member rankings. Both kinds pass rank, name and score to the
 * common part, and keep a copy of their record for the region filter and their buttons.
 */
#include "war/ranking/RankingListNode.h"

#include "clan/ClanCallRecords.h"
#include "clan/ClanInfo.h"
#include "clan/ClanScreens.h"
#include "clan/member/ClanMemberList.h"
#include "present/profile/ProfileDataManager.h"
#include "war/WarGradeIcon.h"
#include "war/WarScreens.h"

namespace Tessmoor::Rix::War {

RankingListNode::RankingListNode() = default;

void RankingListNode::Setup(int rank, const std::string& name, int64_t score) {
  // A score of 0 or less counts as unranked, whatever the rank. Rank 2 with score 50 gives place 2
  // and the second picture; with score 0 it gives place 0 and the text for unranked.
  const int place = score > 0 ? rank : 0;
  m_Rank1->SetActive(place == 1);
  m_Rank2->SetActive(place == 2);
  m_Rank3->SetActive(place == 3);
  m_Rank->SetActive(place < 1 || place > 3);
  m_Rank->SetText(score > 0 ? Fill("<size=18>{0}</size>\n<size=16>位</size>", rank) : "圏外");
  m_Name->SetText(name);
  m_Score->SetText(std::to_string(score));
}

ClanRankingListNode::ClanRankingListNode() = default;

Task<> ClanRankingListNode::Setup(Ref<Clan::ClanMemberList> memberListModal, Ref<Clan::ClanInfo> infoModal,
                                  ClanRankingData data) {
  RankingListNode::Setup(data.rank, data.t_clan.name, data.score);
  m_ClanRankingData = data;
  m_MemberCountText->SetText(Fill("{0}/{1}", std::max(data.member_num, 0), Clan::Wire::kMemberCapacity));
  // A clan without members counts as dissolved: it gets the mark, and neither button can be
  // pressed.
  const bool exists = data.member_num >= 1;
  m_Dissolution->SetActive(!exists);
  m_ClanInfoButton->SetInteractable(exists);
  m_ClanMemberButton->SetInteractable(exists);
  // Copies `data` and `infoModal`, because the coroutine's parameters are gone by the time of a
  // press.
  m_ClanInfoButton->SetButtonOnClick([=] {
    infoModal->DataSetup(data.t_clan, data.member_num, data.leader_name);
    infoModal->Show();
  });
  m_ClanMemberButton->SetButtonOnClick(
      [this, memberListModal] { Start(memberListModal->Show(m_ClanRankingData.t_clan.id)); });
  co_await SetRegionIcon(m_RegionIcon, data.t_clan.m_region_id);
  co_await m_Grade->SetGrade(data.grade);
}

MemberRankingListNode::MemberRankingListNode() = default;

Task<> MemberRankingListNode::Setup(MemberRankingData data) {
  RankingListNode::Setup(data.rank, data.player.user_name, data.score);
  m_MemberRankingData = data;
  m_UnitListNode->Init();
  m_UnitListNode->SetMCharaId(data.player.m_chara_id).Display(Common::UI::UnitListNode::UnitIcon);
  // Reads the kept record, not the parameter, for the same reason.
  m_ProfileButton->SetButtonOnClick(
      [this] { Profile::ProfileDataManager::OpenProfile(m_MemberRankingData.player.scramble_id); });
  co_await SetRegionIcon(m_RegionIcon, data.m_region_id);
}

}  // namespace Tessmoor::Rix::War
