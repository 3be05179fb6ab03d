/*
 * Declares the search result screen and its controller. The list, the dialogs and the apply flow
 * are children found by their paths, and `Init` connects them before `Setup` fills the list.
 */
#pragma once
#include "clan/ClanSubScreen.h"

namespace Tessmoor::Rix::Clan {

class ClanApplyFlow;
class ClanInfo;
class ClanMemberList;
class ClanSearchResultList;

/// The screen with the clans that a search has found.
class ClanSearchResultManager
    : public ClanSubScreen<ClanSearchResultManager, RixDef::Common::HeaderTitle::ClanSearchResult> {
 public:
  // Defined in the .cpp, where the child types are complete.
  ClanSearchResultManager();
  void Init() override;
  Task<> Setup();

 private:
  Child<ClanSearchResultList> m_ClanSearchResultList{this, "MainCamera/MainCanvas/ClanSearchResultList"};
  Child<ClanMemberList> m_ClanMemberList{this, "ClanMemberList"};
  Child<ClanInfo> m_ClanInfo{this, "ClanInfo"};
  Child<ClanApplyFlow> m_ClanApplyFlow{this, "ModalFlows"};
};

class ClanSearchResultController : public ClanSubScreenController<ClanSearchResultManager> {};

}  // namespace Tessmoor::Rix::Clan
