#pragma once
#include "clan/list/ListController.h"
#include "core/records/ClanRecords.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::Common::UI {
class UnitListNode;
}

namespace Tessmoor::Rix::Clan {

class ClanMemberListFunctionBase;
/// In the order of their buttons.
using MemberActions = std::vector<Ref<ClanMemberListFunctionBase>>;

/// What every row of a player shows: icon, role, name, power and, where the row has a place for it, the war's score.
class ClanMemberListNodeBase : public ListNodeBase<int64_t> {
 public:
  ClanMemberListNodeBase();
  int64_t GetId() const override { return m_Player.id; }
  virtual void Init();
  /// A row that the answer lacks is given as an empty one.
  void DataSetup(const Data::Player& player, const Data::TClanMember& tClanMember,
                 const Data::TClanBattleMemberPoint& tClanBattleMemberPoint,
                 const Data::PartyCombatPower& partyCombatPower);
  virtual void Setup();

  Data::Player m_Player;
  Data::PartyCombatPower m_PartyCombatPower;
  Data::TClanMember m_TClanMember;
  Data::TClanBattleMemberPoint m_TClanBattleMemberPoint;

 protected:
  void GotoProfile() const;

 private:
  Ref<Common::UI::UnitListNode> m_UnitListNode;
  Child<Node> m_IconNode{this, "Chara/IconNode"};
  Child<Image> m_LeaderImage{this, "Chara/Leader"};
  Child<Image> m_SubLeaderImage{this, "Chara/SubLeader"};
  Child<Text> m_UserNameText{this, "UserName"};
  Child<Text> m_PartyCombatPowerText{this, "PartyCombatPower/Text"};
  Child<Text> m_TClanBattleMemberPointText{this, "Score/Text", Optional};
};

/// A player in the clan's lists, with the way to the profile and a button for each action: "Prefabs/Clan/PlayerRow".
class ClanMemberListNode : public ClanMemberListNodeBase {
 public:
  ClanMemberListNode();
  void Init() override;
  using ClanMemberListNodeBase::Setup;
  void Setup(const MemberActions& functions);

 private:
  Child<Text> m_LvText{this, "LvText"};
  Child<Text> m_LoginText{this, "Login/Text"};
  Child<ButtonExtension> m_DetailButton{this, "Buttons/DetailButton"};
  Child<Common::UI::CommonButton> m_FunctionButtonTemplate{this, "Buttons/FunctionButton"};
};

}  // namespace Tessmoor::Rix::Clan
