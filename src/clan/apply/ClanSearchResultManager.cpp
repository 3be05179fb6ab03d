/*
 * Sets up the screen of search results: one list, whose rows can open the members and details of a
 * clan or apply to it. `Setup` sends no request, as the list shows the answer that
 * `ClanDataManager` kept from the search.
 */
#include "clan/apply/ClanSearchResultManager.h"

#include "clan/ClanInfo.h"
#include "clan/list/ClanFlows.h"
#include "clan/list/ClanLists.h"
#include "clan/member/ClanMemberList.h"

namespace Tessmoor::Rix::Clan {

ClanSearchResultManager::ClanSearchResultManager() = default;

void ClanSearchResultManager::Init() {
  ClanSubScreen::Init();
  m_ClanMemberList->Init();
  m_ClanInfo->Init();
  m_ClanApplyFlow->Init(m_ClanSearchResultList, Common::UI::ButtonType::btns_selector_blue_m, "申請");
  m_ClanApplyFlow->Setup();
  m_ClanSearchResultList->Init(m_ClanMemberList, m_ClanInfo, {m_ClanApplyFlow.Get()});
}

Task<> ClanSearchResultManager::Setup() { return m_ClanSearchResultList->Setup(); }

}  // namespace Tessmoor::Rix::Clan
