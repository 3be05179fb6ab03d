/*
 * Declares the row for one clan. It keeps the clan with its leader, size and grade, which serve
 * the texts, the button handlers and the sorting of the list that owns the row. A list calls
 * `Init` once and then `Setup` for each row that it adds.
 */
#pragma once
#include "clan/list/ListController.h"
#include "core/records/ClanRecords.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::War {
class WarGradeIcon;
}

namespace Tessmoor::Rix::Clan {

class ClanInfo;
class ClanListFunctionBase;
class ClanMemberList;
/// In the order of their buttons.
using ClanActions = std::vector<Ref<ClanListFunctionBase>>;

/// A clan in a list, with the ways to its members and its details, and a button for each action:
/// "Prefabs/Clan/ClanRow".
class ClanListNode : public ListNodeBase<int64_t> {
 public:
  ClanListNode();
  // The list finds a row to delete by this id and orders rows with equal sort keys by it, so
  // `Setup` has to run before either.
  int64_t GetId() const override { return m_TClan.id; }
  void Init(Ref<ClanMemberList> clanMemberList, Ref<ClanInfo> clanInfo, const ClanActions& clanListFunctionFlow);
  void Setup(const Data::TClan& clan, const std::string& leaderName, int memberCount, int grade);
  // Switches all the action buttons together; the member and detail buttons are not affected.
  void SetFunctionButtonDisp(bool b);

  Data::TClan m_TClan;
  std::string m_LeaderName;
  // Public along with the grade below, because the sort functions of `ClanListBase` read both.
  int m_MemberCount = 0;
  int m_ClanGrade = 0;

 private:
  Child<ButtonExtension> m_DetailButton{this, "ClanDetailButton"};
  Child<ButtonExtension> m_MemberButton{this, "Buttons/ClanMember/ClanMemberButton"};
  Child<Text> m_MemberCountText{this, "Buttons/ClanMember/ClanMemberCount/Text"};
  Child<Text> m_SubscribeText{this, "ClanSubscribe/Text"};
  Child<Text> m_PolicyText{this, "ClanPolicy/Text"};
  Child<Text> m_RankText{this, "ClanRank/Text"};
  Child<Text> m_NameText{this, "ClanNameText"};
  Child<Text> m_LeaderNameText{this, "ClanLeader/LeaderText"};
  Child<War::WarGradeIcon> m_WarGradeIcon{this, "ClanDetailButton/Grade"};
  Child<Image> m_RegionIcon{this, "ClanDetailButton/RegionIcon"};
  Child<Common::UI::CommonButton> m_ClanFunctionButtonTemplate{this, "Buttons/FunctionButton"};
  // Filled by `Init`, in the order of the actions.
  std::vector<Ref<ButtonExtension>> m_FunctionButtonList;
};

}  // namespace Tessmoor::Rix::Clan
