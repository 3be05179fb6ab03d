/*
 * Switches between the pages of the hall's menu and opens the board on top of them.
 * `m_CurrentMenu` is the page in view; `LeavePageFor` hides it and puts the next in its place, so
 * `Show` has to have chosen a first page before a page button is used. The badges come from
 * `SetupNotice`, and opening the activity page or the board clears its own.
 */
#include "clanbase/menu/ClanMenu.h"

#include "app/Waiting.h"
#include "clan/ClanDataManager.h"
#include "clanbase/ClanTopManager.h"
#include "clanbase/menu/ClanBoard.h"
#include "clanbase/menu/ClanMenuPages.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Clan {

ClanMenu::ClanMenu() = default;

void ClanMenu::Init() {
  ClanMenuBase::Init();
  m_ClanMenuBaseInfo->Init();
  m_ClanMenuActivity->Init();
  m_ClanMenuMember->Init();
  // The board lies outside this menu's node, so it is looked up from the manager.
  m_ClanBoard = ClanTopManager::Instance()->GetNode().GetBelow<ClanBoard>();
  m_ClanBoard->Init();
  m_ManageButton->onClick.Set([] { ClanTopManager::Instance()->TransitionClanAdmin(); });
  m_ActivityButton->onClick.Set([this] { Start(ShowActivity()); });
  m_MemberButton->onClick.Set([this] { Start(ShowMember()); });
  m_BoardButton->onClick.Set([this] { Start(ShowBoard()); });
  m_BaseButton->onClick.Set([this] { Start(ShowBaseInfo()); });
}

Task<> ClanMenu::Setup() {
  SetupNotice();
  co_await m_ClanMenuMember->Setup();
  co_await m_ClanMenuBaseInfo->Setup();
  m_MemberCountText->SetText(
      Fill("{0}/{1}", ClanDataManager::Instance()->m_TClanMemberDicSelf.size(), ClanDataManager::kMemberCapacity));
}

void ClanMenu::SetupNotice() {
  const ClanDataManager& data = *ClanDataManager::Instance();
  const int64_t seen = SaveDataManager::Instance()->BinaryLoad<int64_t>(SaveKeys::KEY_BINARY_CLAN_ACTIVITY_ID);
  m_ManageBadge->SetBadge(data.m_ClanAdminBadge);
  // On while the newest activity has a higher id than the one saved on the device.
  m_ActivityBadge->SetBadge(data.m_ActivityID > seen);
  m_BoardBadge->SetBadge(data.m_ClanBoardBadge);
}

void ClanMenu::Show(bool) {
  // Only the first time; afterwards the page left open is still the current one.
  if (!m_CurrentMenu) {
    m_CurrentMenu = m_ClanMenuBaseInfo.Get();
    m_CurrentMenu->Show(true);
  }
  ClanMenuBase::Show(false);
}

void ClanMenu::LeavePageFor(ClanMenuPage& page) {
  m_CurrentMenu->Hide();
  m_CurrentMenu = &page;
}

Task<> ClanMenu::LoadPage(Ref<ClanMenuPage> page) {
  // Hides the old page before the load, and the new one appears only when `Setup` has filled it.
  LeavePageFor(*page);
  Overlay overlay = co_await Overlay::Show();
  co_await page->Setup();
  page->Show();
  co_await overlay.Hide();
}

Task<> ClanMenu::ShowBaseInfo() { return LoadPage(m_ClanMenuBaseInfo.Get()); }

Task<> ClanMenu::ShowActivity() {
  co_await LoadPage(m_ClanMenuActivity.Get());
  m_ActivityBadge->SetBadge(false);
}

Task<> ClanMenu::ShowMember() {
  LeavePageFor(*m_ClanMenuMember);
  const TouchBlock block;  // another page, asked for meanwhile, would lie on this one
  // The member page may be the one just hidden. It has to be gone before it is shown again.
  co_await While([this] { return m_ClanMenuMember->IsShow(); });
  m_ClanMenuMember->Show();
}

Task<> ClanMenu::ShowBoard() {
  // If the load fails, the board stays closed and its badge stays on.
  if (!co_await m_ClanBoard->UpdateBoard()) co_return;
  m_ClanBoard->Show();
  m_BoardBadge->SetBadge(false);
}

}  // namespace Tessmoor::Rix::Clan
