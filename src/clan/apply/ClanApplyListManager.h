/*
 * Declares the screen for a player's pending invitations and applications, together with its
 * controller. `Init` has to run before `Setup`, because the lists that `Setup` fills get their
 * flows and dialogs there.
 */
#pragma once
#include "clan/ClanSubScreen.h"

namespace Tessmoor::Rix {
class NoticeIcon;
class TabObject;
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Clan {

class ApplyCancelFlow;
class ApplyList;
class ClanInfo;
class ClanMemberList;
class InvitationAgreementFlow;
class InvitationRejectionFlow;
class InviteList;

/// The screen on which a player without a clan answers invitations and takes applications back.
class ClanApplyListManager : public ClanSubScreen<ClanApplyListManager, RixDef::Common::HeaderTitle::ClanApplyList> {
 public:
  // Defined in the .cpp, where the child types that are only declared above are complete.
  ClanApplyListManager();
  void Init() override;
  // Finishes once the invitations have been asked for and shown.
  Task<> Setup();

 private:
  Task<> setupInviteList();

  Child<ApplyList> m_ApplyList{this, "MainCamera/MainCanvas/TabObject/TabContents/ApplyList"};
  Child<InviteList> m_InviteList{this, "MainCamera/MainCanvas/TabObject/TabContents/InviteList"};
  Child<ClanMemberList> m_ClanMemberList{this, "ClanMemberList"};
  Child<ClanInfo> m_ClanInfo{this, "ClanInfo"};
  Child<TabObject> m_TabObject{this, "MainCamera/MainCanvas/TabObject"};
  Child<NoticeIcon> m_ScoutBadge{this, "MainCamera/MainCanvas/TabObject/Tabs/ScoutTab/NoticeIcon"};
  // The three flows are separate components on the one node "ModalFlows".
  Child<ApplyCancelFlow> m_CancelFlow{this, "ModalFlows"};
  Child<InvitationAgreementFlow> m_AgreementFlow{this, "ModalFlows"};
  Child<InvitationRejectionFlow> m_RejectionFlow{this, "ModalFlows"};
};

class ClanApplyListController : public ClanSubScreenController<ClanApplyListManager> {};

}  // namespace Tessmoor::Rix::Clan
