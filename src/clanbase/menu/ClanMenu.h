#pragma once
#include "clanbase/ClanMenuBase.h"
#include "ui/NoticeIcon.h"

namespace Tessmoor::Rix::Clan {

class ClanBoard;
class ClanMenuActivity;
class ClanMenuBaseInfo;
class ClanMenuMember;
class ClanMenuPage;

/// What the hall opens: three pages, the board and the way to the administration.
class ClanMenu : public ClanMenuBase {
 public:
  ClanMenu();
  void Init() override;
  /// From what the client knows of the clan; it calls nothing.
  Task<> Setup();
  void SetupNotice();
  /// With the page that was open last. It always fades.
  void Show(bool isSoon = false) override;
  void Hide(bool = false) override { ClanMenuBase::Hide(false); }

 private:
  void LeavePageFor(ClanMenuPage& page);
  Task<> LoadPage(Ref<ClanMenuPage> page);
  Task<> ShowBaseInfo();
  Task<> ShowMember();
  Task<> ShowActivity();
  Task<> ShowBoard();

  Child<ClanMenuBaseInfo> m_ClanMenuBaseInfo{this, "BaseInfo"};
  Child<ClanMenuActivity> m_ClanMenuActivity{this, "ActivityPage"};
  Child<ClanMenuMember> m_ClanMenuMember{this, "MemberPage"};
  Child<Button> m_ManageButton{this, "MenuButtons/Manage"};
  Child<Button> m_ActivityButton{this, "MenuButtons/Activity"};
  Child<Button> m_MemberButton{this, "MenuButtons/Member"};
  Child<Button> m_BoardButton{this, "MenuButtons/Board"};
  Child<Button> m_BaseButton{this, "MenuButtons/Base"};
  Child<NoticeIcon> m_ManageBadge{this, "MenuButtons/Manage/NoticeIcon"};
  Child<NoticeIcon> m_ActivityBadge{this, "MenuButtons/Activity/NoticeIcon"};
  Child<NoticeIcon> m_BoardBadge{this, "MenuButtons/Board/NoticeIcon"};
  Child<Text> m_MemberCountText{this, "MenuButtons/Member/Text"};
  Ref<ClanBoard> m_ClanBoard;
  Ref<ClanMenuPage> m_CurrentMenu;
};

}  // namespace Tessmoor::Rix::Clan
