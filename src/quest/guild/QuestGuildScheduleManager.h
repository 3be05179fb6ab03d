/*
 * Declares the schedule's screen and its controller, which calls Init on creation and Setup
 * afterwards. Setup does all the work in one pass, and nothing of the week is kept in a member.
 */
#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix::Quest {
class PageTab;
}

namespace Tessmoor::Rix::Quest::Guild {

class ScheduleNode;

/// When the guild's quests are open: a tab for each day of a week.
class QuestGuildScheduleManager : public SceneBaseManager<QuestGuildScheduleManager> {
 public:
  // Tabs are made for at most this many days.
  static constexpr int kDays = 7;

  QuestGuildScheduleManager();
  Task<> Setup();

 private:
  // Gives the template to copy for a day, not the tab that is shown.
  const PageTab& TabFor(int32_t dayOfTheWeek) const;

  Child<Node> m_TabsNode{this, "MainCamera/MainCanvas/Tabs"}, m_TabContents{this, "MainCamera/MainCanvas/TabContents"};
  // The templates lie under m_TabsNode, where their copies are added too.
  Child<PageTab> m_DailyTab{this, "MainCamera/MainCanvas/Tabs/DailyTab"},
      m_DailyTabSunday{this, "MainCamera/MainCanvas/Tabs/DailyTabSunday"},
      m_DailyTabSaturday{this, "MainCamera/MainCanvas/Tabs/DailyTabSaturday"};
  Child<ScheduleNode> m_ScheduleNode{this, "MainCamera/MainCanvas/ScheduleNode"};
};

/// The guild's sounds play on.
class QuestGuildScheduleController : public BaseController {
 public:
  void OnCreate() override { QuestGuildScheduleManager::Instance()->Init(); }

 private:
  Task<> Setup() override { return QuestGuildScheduleManager::Instance()->Setup(); }
};

}  // namespace Tessmoor::Rix::Quest::Guild
