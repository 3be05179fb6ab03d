#pragma once
#include "clanbase/ClanMenuBase.h"
#include "core/records/ClanRecords.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Clan {

/// A page in the window of the clan menu.
class ClanMenuPage : public ClanMenuBase {
 public:
  /// Fills it anew.
  virtual Task<> Setup() = 0;
};

/// A facility with its level and its bonus.
class ClanCircleInfo : public Component {
 public:
  Task<> Setup(int m_clan_circle_id);

 private:
  Child<Image> m_Icon{this, "Icon"};
  Child<Text> m_Name{this, "Name"};
  Child<Text> m_Lv{this, "Lv/Text"};
  Child<Text> m_Description{this, "Description"};
};

/// The six facilities.
class ClanMenuBaseInfo : public ClanMenuPage {
 public:
  Task<> Setup() override;
};

/// A member of the own clan.
class ClanMemberNode : public Component {
 public:
  ClanMemberNode();
  void Init();
  void DataSetup(const Data::Player& player, const Data::PartyCombatPower& partyCombatPower,
                 const Data::TClanMember& tClanMember, const Data::TClanBattleMemberPoint& tClanBattleMemberPoint);
  void GotoProfile() const;

 private:
  Child<Common::UI::UnitListNode> m_UnitListNode{this, "CharaIcon/UnitListNode"};
  Child<Text> m_Lv{this, "CharaIcon/Lv"};
  Child<Image> m_Role{this, "CharaIcon/Role"};
  Child<Text> m_Name{this, "Name/Text"};
  Child<Text> m_Login{this, "Status/Login/Text"};
  Child<Text> m_Gil{this, "Status/Gil/Text"};
  Child<Text> m_Score{this, "Status/Score/Text"};
  Child<Text> m_Power{this, "Status/Power/Text"};
  Child<Button> m_ProfileBtn{this, "ProfileBtn"};
  int64_t m_ScrambleId = 0;
};

/// The members, in the server's order.
class ClanMenuMember : public ClanMenuPage {
 public:
  Task<> Setup() override;

 private:
  Child<ClanMemberNode> m_ClanMemberNode{this, "ScrollView/Viewport/Content/ClanMemberNode"};
};

/// A line of the activity log.
class ClanActivityNode : public Component {
 public:
  void Setup(const Data::TClanActivity& activity);

 private:
  Child<Text> m_LoginText{this, "LoginText"};
  Child<Text> m_CommentText{this, "CommentText"};
};

/// What has happened in the clan, the newest first. The device remembers the newest entry that it has shown.
class ClanMenuActivity : public ClanMenuPage {
 public:
  Task<> Setup() override;

 private:
  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  Child<ClanActivityNode> m_ClanActivityNode{this, "ScrollView/Viewport/Content/ClanActivityNode"};
};

}  // namespace Tessmoor::Rix::Clan
