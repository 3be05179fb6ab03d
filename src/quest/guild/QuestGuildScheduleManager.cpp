/*
 * Builds the week's schedule: each day gets a tab, tied to a page that the scene already has, and
 * a row for each opening. The camera is off until the last banner has loaded, so the half-built
 * page is not seen.
 */
#include "quest/guild/QuestGuildScheduleManager.h"

#include "app/SceneMoves.h"
#include "header/CommonHeaderManager.h"
#include "quest/PageTab.h"
#include "quest/guild/GuildNodes.h"
#include "quest/guild/QuestGuildDataManager.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Quest::Guild {

QuestGuildScheduleManager::QuestGuildScheduleManager() = default;

const PageTab& QuestGuildScheduleManager::TabFor(int32_t dayOfTheWeek) const {
  // 0 is Sunday and 6 Saturday, with templates of their own; other values, such as 3, take the
  // common one.
  return dayOfTheWeek == 0 ? *m_DailyTabSunday : dayOfTheWeek == 6 ? *m_DailyTabSaturday : *m_DailyTab;
}

Task<> QuestGuildScheduleManager::Setup() {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.ShowCommonHeader();
  header.SetBackBtnEvent(PopScene);
  m_MainCamera->SetEnabled(false);
  // Held by value, as the answer it comes from is a temporary and the loop below waits in between.
  const auto days = Need(co_await QuestGuildDataManager::GetQuestGuildWeeklySchedule()).dailyDataList;

  // The limit keeps a longer answer from asking for an eighth page.
  for (int i = 0; i < std::min(int(days.size()), kDays); ++i) {
    const QuestGuildScheduleDailyData& day = days[size_t(i)];
    // Page names count from 1: the first day, i = 0, gets DailyScheduleNodeDay1.
    Node& page = *m_TabContents->Find(Fill("DailyScheduleNodeDay{0}", i + 1));
    PageTab& tab = AddCopy(TabFor(day.dayOfTheWeek), *m_TabsNode);
    tab.Setup(day.day, page);
    if (i == 0) tab.TurnOn();
    for (const QuestGuildScheduleData& opening : day.scheduleDataList) {
      co_await AddCopy(*m_ScheduleNode, *page.Find("Scroll View/Viewport/Content")).ReflectData(opening);
    }
  }
  header.SetImageHeaderTitle(RixDef::Common::HeaderTitle::QuestGuildTop);
  m_MainCamera->SetEnabled(true);
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Quest::Guild
