/*
 * Binds the parts of the scout screen to their places in the node tree and declares the steps that
 * fill them. Init ties the lists to their flows, and Setup then hangs the loading on the tabs and
 * fills the first list.
 */
#pragma once
#include "clan/ClanSubScreen.h"

namespace Tessmoor::Rix {
class NoticeIcon;
class TabObject;
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Clan {

class ApplyMemberList;
class ClanSearchIDResult;
class InvitationFlow;
class InviteCancelFlow;
class InviteMemberList;
class RecommendMemberList;
class SearchID;
class SubscribeAgreementFlow;
class SubscribeRejectionFlow;

/// The screen on which the leaders of a clan invite players and answer applications.
class ClanScoutManager : public ClanSubScreen<ClanScoutManager, RixDef::Common::HeaderTitle::ClanScout> {
 public:
  // Defined in the .cpp, which includes the headers of the member types that are only declared
  // above.
  ClanScoutManager();
  void Init() override;
  Task<> Setup();

 private:
  // Wraps the list's own Setup because opening this tab also clears the badge.
  Task<> SetupApplyMemberList();

  Child<ApplyMemberList> m_ApplyMemberList{this, "MainCamera/MainCanvas/TabObject/TabContents/ApplyMemberList"};
  Child<InviteMemberList> m_InviteMemberList{this, "MainCamera/MainCanvas/TabObject/TabContents/InviteMemberList"};
  Child<RecommendMemberList> m_RecommendMemberList{this,
                                                   "MainCamera/MainCanvas/TabObject/TabContents/RecommendMemberList"};
  Child<SearchID> m_SearchID{this, "MainCamera/MainCanvas/TabObject/TabContents/SearchID"};
  // Lies directly below the screen's node and not among the tab contents, as it becomes the
  // content of a dialog.
  Child<ClanSearchIDResult> m_SearchIDResult{this, "ClanSearchIDResult"};
  Child<TabObject> m_TabObject{this, "MainCamera/MainCanvas/TabObject"};
  // Belongs to the tab's button and not to its page, so it can be seen while another page is open.
  Child<NoticeIcon> m_SubscribeBadge{this, "MainCamera/MainCanvas/TabObject/Tabs/SubscribeTab/NoticeIcon"};
  // The four flows sit on one node and are told apart by their type alone.
  Child<SubscribeAgreementFlow> m_AgreementFlow{this, "ModalFlows"};
  Child<SubscribeRejectionFlow> m_RejectionFlow{this, "ModalFlows"};
  Child<InviteCancelFlow> m_CancelFlow{this, "ModalFlows"};
  Child<InvitationFlow> m_InvitationFlow{this, "ModalFlows"};
};

class ClanScoutController : public ClanSubScreenController<ClanScoutManager> {};

}  // namespace Tessmoor::Rix::Clan
