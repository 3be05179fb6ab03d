/*
 * Declares the rows of the rankings. The base shows rank, name and score, and leaves the region to
 * the two kinds of row, which take it from the record they keep. The lists filter by that region,
 * so a row has to be set up before it is filtered.
 */
#pragma once
#include "clan/list/ListController.h"
#include "ui/ButtonExtension.h"
#include "ui/UnitListNode.h"
#include "war/WarCallRecords.h"

namespace Tessmoor::Rix::Clan {
class ClanInfo;
class ClanMemberList;
}  // namespace Tessmoor::Rix::Clan

namespace Tessmoor::Rix::War {

class WarGradeIcon;

/// A place in a ranking. Rows keep the server's order, and have no ids.
class RankingListNode : public Clan::ListNodeBase<int64_t> {
 public:
  int64_t GetId() const override { return 0; }
  // Compared with the chosen region when a list is filtered.
  virtual int32_t GetRegionId() const = 0;

 protected:
  RankingListNode();
  // The Setup of each derived row hides this one, so they call it by its full name.
  void Setup(int rank, const std::string& name, int64_t score);

 private:
  Child<Text> m_Rank{this, "Rank"};
  // At most one of these is active; for other places the text stands in for them.
  Child<Image> m_Rank1{this, "Rank1"}, m_Rank2{this, "Rank2"}, m_Rank3{this, "Rank3"};
  Child<Text> m_Score{this, "Score/Text"};
  Child<Text> m_Name{this, "Name"};
};

// A clan's row. Both dialogs are passed in and shared between rows.
class ClanRankingListNode : public RankingListNode {
 public:
  ClanRankingListNode();
  int32_t GetRegionId() const override { return m_ClanRankingData.t_clan.m_region_id; }
  Task<> Setup(Ref<Clan::ClanMemberList> memberListModal, Ref<Clan::ClanInfo> infoModal, ClanRankingData data);

 private:
  Child<WarGradeIcon> m_Grade{this, "ClanDetailButton/Grade"};
  Child<Text> m_MemberCountText{this, "ClanMember/ClanMemberCount/Text"};
  Child<ButtonExtension> m_ClanMemberButton{this, "ClanMember/ClanMemberButton"};
  Child<ButtonExtension> m_ClanInfoButton{this, "ClanDetailButton"};
  Child<Image> m_RegionIcon{this, "ClanDetailButton/RegionIcon"};
  Child<Node> m_Dissolution{this, "Dissolution"};
  ClanRankingData m_ClanRankingData;
};

// A member's row, whose button opens the player's profile.
class MemberRankingListNode : public RankingListNode {
 public:
  MemberRankingListNode();
  int32_t GetRegionId() const override { return m_MemberRankingData.m_region_id; }
  Task<> Setup(MemberRankingData data);

 private:
  Child<Common::UI::UnitListNode> m_UnitListNode{this, "CharaImage/UnitListNodeParent/UnitListNode"};
  Child<Image> m_RegionIcon{this, "CharaImage/RegionIcon"};
  Child<ButtonExtension> m_ProfileButton{this, "Buttons/DetailButton"};
  MemberRankingData m_MemberRankingData;
};

}  // namespace Tessmoor::Rix::War
