/*
 * Holds the tab pages with their badges, the player's currencies and the time left today. `Init`
 * has to run before `Setup`, which fills the pages and opens the daily one. After new mission
 * data, `UpdateItem` refreshes all pages and `Redraw` just one; both then renew the badges and the
 * currency texts.
 */
#include "present/mission/MissionObject.h"

#include "base/Text.h"
#include "core/player/UserItemManager.h"
#include "engine/ui/UiTweens.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "present/mission/MissionDataManager.h"
#include "present/mission/MissionTab.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix::Mission {

MissionObject::MissionObject() = default;

void MissionObject::Init() {
  tabContentDic.Bind(GetNode());
  // `Bind` comes first because the loop reads the pages it finds. The page's name leads to its
  // badge: a page "DailyTab" has "Tabs/DailyTab/NoticeImage".
  for (const auto& [tab, page] : tabContentDic) tabNoticeDic[tab] = Find("Tabs/" + page->NodeName() + "/NoticeImage");
}

Task<> MissionObject::Setup() {
  tabContentDic.OnChosen([this](Tab tab) { Start(OnTabGroup(true, tabContentDic.at(tab), true)); });
  for (const auto& [tab, page] : tabContentDic) co_await page->Setup();
  UpdateNoticeIcon();
  // Opened without the click sound, since the player has not tapped anything.
  co_await OnTabGroup(true, tabContentDic.at(Tab::DailyTab), false);
  UpdateParam();
}

// Choosing the tab that is already open does nothing. The name is stored before the first wait, so
// a later choice can be noticed: if the player goes from daily to achievements and back while a
// page is set up, the overtaken call ends without showing its page or playing the sound.
Task<> MissionObject::OnTabGroup(bool activeState, Ref<MissionTab> tab, bool playSe) {
  if (tab->NodeName() == m_NowTabName) co_return;
  m_NowTabName = tab->NodeName();
  if (!activeState) co_return;
  for (const auto& [kind, page] : tabContentDic) {
    if (page != tab) {
      page->Hide();
      continue;
    }
    // Set up again at each choice, so the page has the newest missions before it is seen.
    co_await page->Setup();
    // Another tab may have been chosen meanwhile.
    if (m_NowTabName != tab->NodeName()) co_return;
    page->Show();
  }
  if (playSe) co_await SoundManager::Instance()->PlayCommonSe(RixDef::Se::CommonSE::Tabclick);
}

// Caps the number at `ICON_LIMIT_COUNT` and hides the badge at 0. It returns the capped number,
// not the full count.
int MissionObject::SetBadge(Tab tab, int64_t count) {
  const int shown = static_cast<int>(std::min<int64_t>(count, ICON_LIMIT_COUNT));
  Node& badge = *tabNoticeDic.at(tab);
  badge.SetActive(shown > 0);
  badge.Find<Text>("Text")->SetText(std::to_string(shown));
  return shown;
}

void MissionObject::UpdateNoticeIcon() {
  const MissionDataManager& data = *MissionDataManager::Instance();
  // The header gets the sum of the two capped numbers, so it agrees with what the badges show.
  const int waiting =
      SetBadge(Tab::DailyTab, std::ranges::count_if(data.tMissionDailyList, &TMission::IsWaiting)) +
      SetBadge(Tab::AchievementTab, std::ranges::count_if(data.tMissionTotalList, &TMission::IsWaiting));
  CommonHeaderManager::Instance()->GetCommonHomeMenuObject()->UpdateMissionObject(waiting);
}

void MissionObject::UpdateParam() {
  const UserItemManager& owned = *UserItemManager::Instance();
  diaText->SetText(std::to_string(owned.GetDia()));
  manaText->SetText(std::to_string(owned.GetMana()));
  gilText->SetText(std::to_string(owned.GetGil()));
  freeExpText->SetText(std::to_string(owned.GetFreeExp()));
}

void MissionObject::OnFrame() {
  // Rounded down to whole minutes: 3:25:40 left is shown as 03:25.
  const auto minutes = std::chrono::floor<std::chrono::minutes>(UnixTime::GetRemainingDateLineToday());
  // Once the day has changed, the text waits for the next answer of the server.
  if (UnixTime::GetRemainingDateLineToday() <= TimeSpan::zero()) return;
  const std::string text = DateTime(minutes).Format("HH:mm");
  // The text changes once a minute at most, so the other frames stop here.
  if (text == dateTime) return;
  dateTime = text;
  dateTimeText->SetText(Fill("残り{0}", text));
}

Task<> MissionObject::UpdateItem() {
  for (const auto& [tab, page] : tabContentDic) co_await page->Setup();
  UpdateNoticeIcon();
  UpdateParam();
}

// Enough after a claim, which replaces the list of this one tab; the badges and currencies can
// change with it.
Task<> MissionObject::Redraw(Tab tab) {
  co_await tabContentDic.at(tab)->Setup();
  UpdateNoticeIcon();
  UpdateParam();
}

void MissionObject::SetTabDOFade(float alpha, float duration) {
  // Fades every page, hidden ones too, so whichever tab is chosen next has the same alpha.
  for (const auto& [tab, page] : tabContentDic) FadeTo(*page->Component::Get<CanvasGroup>(), alpha, duration);
}

}  // namespace Tessmoor::Rix::Mission
