/*
 * Declares the guild's screen and the controller that drives it: OnCreate leads to Init, and the
 * controller's Setup to the manager's. Show and Hide only switch the camera, so the nodes stay as
 * they are while the screen is out of sight.
 */
#pragma once
#include "app/SceneBaseManager.h"
#include "quest/guild/GuildRecords.h"

namespace Tessmoor::Rix {
class PageCharaObject;
namespace Common::UI {
class CommonButton;
}
namespace UI {
class ModalObject;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Quest::Guild {

class EventQuestNode;
class GuildQuestNode;

/// The adventurers' guild: the running events above the quests of the day. The list is fetched anew at every return.
class QuestGuildManager : public SceneBaseManager<QuestGuildManager> {
 public:
  // Defined in the source file, where the types that are only declared above are complete.
  QuestGuildManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Show() override { m_MainCamera->SetEnabled(true); }
  void Hide() override { m_MainCamera->SetEnabled(false); }

 private:
  Task<> ListReload(QuestGuildTopData top);
  Task<> PlayStory(int32_t storyId);
  Task<> PlayStoryEnd();
  void ConfirmOpenQuest(const QuestGuildData& questGuildData);
  // Takes a copy, because it is still needed after the wait for the call, when the dialog's action
  // may be gone.
  Task<> OpenStage(QuestGuildData questGuildData);
  Task<> LeaveDialogFor(int32_t episodeId);
  void OnTransitionQuestStage(int32_t episodeId);
  void ShowSchedule();

  Child<PageCharaObject> m_PageCharaObject{this, "MainCamera/MainCanvas/MainRoot/PageCharaObject"};
  Child<ScrollView> m_List{this, "MainCamera/MainCanvas/MainRoot/EventList"};
  // The same node as m_List, so its alpha fades the whole list.
  Child<CanvasGroup> m_ListCanvasGroup{this, "MainCamera/MainCanvas/MainRoot/EventList"};
  // A template: ListReload copies it for each event, and m_GuildQuestNode likewise for each quest.
  Child<EventQuestNode> m_EventQuestNode{this, "MainCamera/MainCanvas/MainRoot/EventQuestNode"};
  Child<GuildQuestNode> m_GuildQuestNode{this, "MainCamera/MainCanvas/MainRoot/GuildQuestNode"};
  Child<Common::UI::CommonButton> m_ScheduleBtn{this, "MainCamera/MainCanvas/MainRoot/ScheduleBtn"};
  // Null until Init has created it; OpenStage relies on it.
  Ref<UI::ModalObject> m_TextModal;
};

/// Sounds of the screen before play on.
class QuestGuildController : public BaseController {
 public:
  void OnCreate() override { QuestGuildManager::Instance()->Init(); }

 private:
  Task<> Setup() override { return QuestGuildManager::Instance()->Setup(); }
};

}  // namespace Tessmoor::Rix::Quest::Guild
